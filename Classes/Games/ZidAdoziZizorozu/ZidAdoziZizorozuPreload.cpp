/*
 * Describes the loading screen's dragon as a table of pictures with endless motions, and the look
 * of the text beside it. Neck, head, jaw, ears and fire are separate pictures that hold together
 * only because their actions share the same four durations and so the same round of 4.75 s. The
 * wings beat in a quicker rhythm of their own. Places and distances are parts of the screen, so
 * the parts keep their arrangement at other sizes.
 */
#include "Classes/Games/ZidAdoziZizorozu/ZidAdoziZizorozuPreload.h"

#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::Action;
using engine::DelayTime;
using engine::Point;
using engine::Repeat;
using engine::RotateTo;
using engine::ScaleTo;
using engine::Sequence;
using engine::Spawn;

namespace {

using Stage = PreloadStage;

// All of them take turns in the same time: the head goes down, stays there, comes back, and the dragon rests.
constexpr float lowering = 0.25f, fire = 1, raising = 0.5f, rest = 3;

// Turns parts of the screen's width and height into a point, in the same measure as the places in
// the table.
Point partOf(const Stage& stage, float x, float y) {
    return {x * stage.screen.width, y * stage.screen.height};
}

// The height goes to its negative and back, which mirrors the wing about its lower edge, where the
// table puts the anchor. Each wing keeps its own size, as the scale is read first. A beat takes
// 0.25 s.
Action* flap(const Stage& stage) {
    const Point scale = {stage.picture->getScaleX(), stage.picture->getScaleY()};
    return Repeat::create(
        Sequence::create({ScaleTo::create(0.1f, {scale.x, -scale.y}), ScaleTo::create(0.15f, {scale.x, scale.y})}));
}

// Ends at 20, the neck's rotation in the table, so that the first round starts like all others.
Action* bend(const Stage&) {
    return Repeat::create(Sequence::create({RotateTo::create(lowering, -15), DelayTime::create(fire),
                                            RotateTo::create(raising, 20), DelayTime::create(rest)}));
}

/// With the head.
Action* nod(const Stage& stage, float lowered, float raised) {
    // Goes there and back by the same way, so a round ends where it began. On a screen of 1000 by
    // 800 it is 22.5 by 34. Parts that nod must share it, or the head would come apart.
    const Point way = partOf(stage, 0.0225f, 0.0425f);
    return Repeat::create(Sequence::create(
        {Spawn::create({engine::MoveBy::create(lowering, way * -1), RotateTo::create(lowering, lowered)}),
         DelayTime::create(fire),
         Spawn::create({engine::MoveBy::create(raising, way), RotateTo::create(raising, raised)}),
         DelayTime::create(rest)}));
}

// The raised angle in this and the other nods equals the picture's rotation in the table. Change
// both together, or the first round starts from another angle than the rest.
Action* nodRightEar(const Stage& stage) {
    return nod(stage, -2, -20);
}

// Turns against the head: from 20 to 0, while the head goes from -20 to 0.
Action* nodJaw(const Stage& stage) {
    return nod(stage, 0, 20);
}

Action* nodHead(const Stage& stage) {
    return nod(stage, 0, -20);
}

Action* nodLeftEar(const Stage& stage) {
    return nod(stage, 2, -20);
}

/// Grows at the mouth, and flies off.
Action* breathe(const Stage& stage) {
    // The table gives the fire no height, so its full size is set here, at 0.275 of the screen's.
    const float own = stage.picture->getContentSize().height;
    const float scale = own > 0 ? 0.275f * stage.screen.height / own : 1;
    stage.picture->setScale(0);
    // Each round has to put the fire back at the mouth, because the last one left it where it flew
    // to. The jump isn't seen, as the scale is 0 by then.
    return Repeat::create(Sequence::create(
        {engine::Place::create(partOf(stage, 0.6f, 0.865f)), ScaleTo::create(lowering, scale), DelayTime::create(fire),
         Spawn::create({engine::MoveTo::create(raising, partOf(stage, 0.45f, 0.63f)), ScaleTo::create(raising, 0)}),
         DelayTime::create(rest)}));
}

// Joins literals while compiling, so it takes only a literal, and a pattern such as "fire_%d"
// passes through whole.
#define PICTURE(name) "zidadozizizorozu_preload_" name ".png"

constexpr PreloadPicture pictures[] = {
    {.name = PICTURE("background"), .place = {0.5f, 0.5f}, .height = 1},
    {.name = PICTURE("wing"),
     .place = {0.645f, 0.78f},
     .height = 0.15f,
     .anchor = {0, 0},
     .motion = flap,
     .rotation = -12,
     .opacity = 150},
    {.name = PICTURE("body"), .place = {0.67f, 0.67f}, .height = 0.25f},
    {.name = PICTURE("wing"), .place = {0.65f, 0.78f}, .height = 0.16f, .anchor = {0, 0}, .motion = flap},
    {.name = PICTURE("neck"),
     .place = {0.62f, 0.775f},
     .height = 0.13f,
     .anchor = {0.75f, 0.05f},
     .motion = bend,
     .rotation = 20},
    {.film = {.framePathFormat = PICTURE("fire_%d"), .framesCount = 3, .framesPerSecond = 15, .firstFrame = 0},
     .place = {0.6f, 0.865f},
     .anchor = {1, 1},
     .motion = breathe,
     .rotation = -7},
    {.name = PICTURE("ear"),
     .place = {0.59f, 0.89f},
     .height = 0.05f,
     .anchor = {0, 0.6f},
     .motion = nodRightEar,
     .rotation = -20,
     .opacity = 150},
    {.name = PICTURE("chap"),
     .place = {0.61f, 0.875f},
     .height = 0.072f,
     .anchor = {0.75f, 0.95f},
     .motion = nodJaw,
     .rotation = 20},
    {.name = PICTURE("head"),
     .place = {0.61f, 0.875f},
     .height = 0.065f,
     .anchor = {0.85f, 0.4f},
     .motion = nodHead,
     .rotation = -20},
    {.name = PICTURE("ear"),
     .place = {0.605f, 0.89f},
     .height = 0.056f,
     .anchor = {0, 0.6f},
     .motion = nodLeftEar,
     .rotation = -20},
};

}  // namespace

// The header's extern declaration has to come before this, since a const object would otherwise be
// visible in this file only.
const PicturePreload zidAdoziZizorozuPreload = {pictures,
                                                {.font = "BlablaHawk.ttf",
                                                 .place = {0.55f, 0.575f},
                                                 .height = 0.075f,
                                                 .fill = {240, 192, 62},
                                                 .stroke = {82, 48, 9},
                                                 .strokeSize = 0.04f}};
