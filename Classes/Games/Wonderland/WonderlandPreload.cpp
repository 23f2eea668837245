/*
 * Describes the Wonderland loading screen as constant tables of pictures, some with parts of their
 * own, and gives the moving ones a motion function. A motion gets the stage, meaning the picture,
 * the screen and the number of the copy; it may set a starting state on the picture and returns an
 * endless action, or null where that state is enough. The tables build on one another: the head is
 * a part of Alice, and Alice is one of the pictures handed to the preload at the end.
 */
#include "Classes/Games/Wonderland/WonderlandSceneLayer.h"
#include "Classes/Utils/Text/MathUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::Action;
using engine::DelayTime;
using engine::Point;
using engine::Repeat;
using engine::ScaleTo;
using engine::Sequence;

namespace {

constexpr float aliceScale = 0.9f;

/// Places inside Alice are measured by the screen's height, which is two thirds of its width.
constexpr Point byHeight(float x, float y) {
    // An x of 0.15 heights becomes 0.1 widths; y is in heights already.
    return {x * 2 / 3, y};
}

/// Up without an end: each piece follows the other.
Action* scrollUp(const PreloadStage& stage) {
    const float height = stage.picture->getSizeScaled().height;
    // Copy 0 moves from 0 to its height while copy 1 moves from one height below up to 0. When
    // both jump back, each picture stands where the other has just been, so no seam shows.
    const Point start{stage.screen.width / 2, -height * static_cast<float>(stage.copy)};
    return Repeat::create(Sequence::create({engine::Place::create(start), engine::MoveBy::create(1, {0, height})}));
}

/// Things that Alice passes, each at a pace of its own.
Action* driftUp(const PreloadStage& stage) {
    constexpr float copies = 6, shortest = 1.5f;
    const auto [width, height] = stage.screen;
    const Point start{0.3f * height + 0.4f * width * static_cast<float>(stage.copy) / copies, 0};
    // One random time serves both as the wait and as the drift, so slow things also stay away
    // longer.
    const float seconds = MathUtils::getRandomFloatNumber(4, 100) + shortest;
    // The sequence begins with a wait, so the first place must be set here. Copy 3 starts at 0.3
    // heights plus 0.2 widths.
    stage.picture->setPosition(start);
    return Repeat::create(
        Sequence::create({DelayTime::create(seconds), engine::RotateTo::create(0, 0), engine::Place::create(start),
                          engine::Spawn::create({engine::MoveBy::create(seconds, {0, 1.5f * height}),
                                                 engine::RotateBy::create(seconds, stage.copy % 2 == 1 ? 15 : -15)})}));
}

Action* placeAlice(const PreloadStage& stage) {
    stage.picture->setScale(aliceScale);
    return nullptr;
}

// Only the height changes: it goes to the given part of itself and back, while the width is held.
Action* stretch(float height, float there, float back, float width, float part) {
    return Repeat::create(
        Sequence::create({ScaleTo::create(there, {width, height * part}), ScaleTo::create(back, {width, height})}));
}

Action* breathe(const PreloadStage& stage) {
    // Starts at 1, so the first stretch also shrinks the head to its width of 0.9; from then on
    // its height goes between 0.927 and 0.9.
    stage.picture->setScale(1);
    return stretch(aliceScale, 0.3f, 0.3f, aliceScale, 1.03f);
}

Action* flutter(const PreloadStage& stage) {
    // The scale found now is the one to return to, so it must be set before the motion is made.
    return stretch(stage.picture->getScaleY(), 0.4f, 0.3f, stage.picture->getScaleX(), 0.9f);
}

Action* billow(const PreloadStage& stage) {
    return stretch(stage.picture->getScaleY(), 0.5f, 0.5f, stage.picture->getScaleX(), 1.05f);
}

Action* blink(const PreloadStage& stage) {
    constexpr float lid = 0.05f;
    const float width = stage.picture->getScaleX(), height = stage.picture->getScaleY();
    return Repeat::create(Sequence::create({DelayTime::create(2), ScaleTo::create(lid, {width / 2, 0}),
                                            DelayTime::create(0.1f), ScaleTo::create(lid, {width, height})}));
}

template <int milliseconds>
Action* swing(const PreloadStage&) {
    // The time is a template argument because the table holds plain functions that take just the
    // stage.
    constexpr float seconds = milliseconds / 1000.0f;
    return Repeat::create(
        Sequence::create({engine::RotateTo::create(seconds, -5), engine::RotateTo::create(seconds, 0)}));
}

#define PICTURE(name) "alice_in_wonderland_preload_" name ".png"

constexpr PreloadPicture head[] = {
    {.name = PICTURE("alice_head"), .height = 0.425f, .anchor = {0.35f, 0}},
    {.name = PICTURE("alice_eyes"), .place = byHeight(-0.005f, 0.106f), .height = 0.045f, .motion = blink},
};
constexpr PreloadPicture alice[] = {
    {.name = PICTURE("alice_ribbons"),
     .place = byHeight(0.15f, -0.05f),
     .height = 0.53f,
     .anchor = {0.5f, 0},
     .motion = flutter},
    {.place = byHeight(0.115f, 0.11f), .motion = breathe, .parts = head},
    {.name = PICTURE("alice_body"), .height = 0.4f, .anchor = {0.65f, 0.35f}, .motion = billow},
    {.name = PICTURE("alice_hands"),
     .place = byHeight(0.11f, 0.115f),
     .height = 0.34f,
     .anchor = {0.38f, 0.15f},
     .motion = swing<450>},
    {.name = PICTURE("alice_legs"),
     .place = byHeight(-0.068f, 0.075f),
     .height = 0.32f,
     .anchor = {1, 1},
     .motion = swing<500>},
};
constexpr PreloadPicture pictures[] = {
    {.name = PICTURE("background"), .height = 1, .anchor = {0.5f, 0}, .motion = scrollUp, .copies = 2},
    {.name = PICTURE("item%d"), .height = 0.2f, .anchor = {0, 1}, .motion = driftUp, .copies = 6},
    {.place = {0.535f, 0.38f}, .motion = placeAlice, .parts = alice},
    {.name = PICTURE("mask"), .place = {0.5f, 0.5f}, .height = 1.02f},
};

}  // namespace

// The header's extern declaration gives this constant external linkage; without that include it
// would be private to this unit.
const PicturePreload wonderlandPreload{pictures,
                                       {.font = "Alice in Wonderland", .place = {0.5f, 0.175f}, .height = 0.1f}};
