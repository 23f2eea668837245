/*
 * Describes an animated loading screen as tables of pictures, some with a function that makes
 * their motion. Such a function gets a stage with the screen's size, the picture and the number of
 * the copy, and answers an action that repeats endlessly. Creatures are groups: the group hops,
 * while its parts blink, wave or clap within it. Motions by an offset have to come back to their
 * start, or the repetition would carry the picture away.
 */
#include "Classes/Games/VuzovuDirurur/VuzovuDirururPreload.h"

#include "Classes/Utils/Text/MathUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::Action;
using engine::DelayTime;
using engine::MoveBy;
using engine::Point;
using engine::Repeat;
using engine::RotateTo;
using engine::ScaleTo;
using engine::Sequence;
using engine::SetVisible;
using engine::Spawn;

namespace {

using Stage = PreloadStage;

// Turns parts of the screen into points, so that the layout holds for other sizes: 0.5 and 0.75 on
// a screen of 960 by 640 give 480 and 480.
Point partOf(const Stage& stage, float x, float y) {
    return {x * stage.screen.width, y * stage.screen.height};
}

Action* there(const Stage& stage, float seconds, float x, float y) {
    return MoveBy::create(seconds, partOf(stage, x, y));
}

// ---- Creatures hop, fall back quickly and are squashed; the second hop is higher

struct Hop {
    // Way of the hop, in parts of the screen.
    float x, height;
    // Seconds. Recovery is the time to get back from the last squash, and runs along with the
    // rise.
    float rise, recovery, fall, squash;
};

Action* hop(const Stage& stage, const Hop& one) {
    // The fall is the exact opposite of the rise, so that the creature lands where it started. It
    // ends squashed, and the rise of the next hop stretches it to 1 again.
    return Sequence::create(
        {Spawn::create({there(stage, one.rise, one.x, one.height), ScaleTo::create(one.recovery, 1)}),
         there(stage, one.fall, -one.x, -one.height), ScaleTo::create(one.squash, {0.9f, 0.8f})});
}

Action* hopOrange(const Stage& stage) {
    // One round takes 2.95 s: 1.1 for the low hop and 1.85 for the high one.
    return Repeat::create(Sequence::create(
        {hop(stage, {-0.01f, 0.05f, 0.5f, 0.5f, 0.1f, 0.5f}), hop(stage, {-0.02f, 0.1f, 1, 0.5f, 0.15f, 0.7f})}));
}

Action* hopPink(const Stage& stage) {
    // One round takes 3.425 s, unlike the orange one's, so the two don't keep hopping in step.
    return Repeat::create(Sequence::create(
        {hop(stage, {0.01f, 0.06f, 0.7f, 0.5f, 0.125f, 0.5f}), hop(stage, {0.02f, 0.13f, 1.2f, 0.6f, 0.2f, 0.7f})}));
}

// ---- Faces and hands

Action* blink(float pause) {
    // The picture shows for just 0.2 s after each pause. It is hidden at both ends of the round,
    // so nothing flickers when it repeats.
    return Repeat::create(
        Sequence::create({SetVisible::create(false), DelayTime::create(pause), SetVisible::create(true),
                          DelayTime::create(0.2f), SetVisible::create(false)}));
}

Action* blinkOrange(const Stage&) {
    return blink(2.1f);
}

Action* blinkPink(const Stage&) {
    return blink(1.5f);
}

Action* waveSlowly(const Stage& stage) {
    return Repeat::create(Sequence::create({there(stage, 0.8f, -0.01f, 0.02f), there(stage, 0.8f, 0.01f, -0.02f)}));
}

Action* clap(const Stage& stage, float x, float y) {
    constexpr float seconds = 0.25f;
    // There and back takes 0.5 s; two claps and the rest make a round of 2 s. Both hands get their
    // times from here and so stay together.
    auto* once = Sequence::create({there(stage, seconds, x, y), there(stage, seconds, -x, -y)});
    return Repeat::create(Sequence::create({Repeat::create(once, 2), DelayTime::create(1)}));
}

Action* clapLeft(const Stage& stage) {
    return clap(stage, -0.01f, -0.04f);
}

Action* clapRight(const Stage& stage) {
    // The opposite of the left hand's way, so that the hands move apart and meet again.
    return clap(stage, 0.01f, 0.04f);
}

Action* swingHook(const Stage&) {
    // These are angles, not steps, so the round ends at 0 whatever came before. The hook's anchor
    // lies left of its picture, and it swings about that point.
    return Repeat::create(
        Sequence::create({RotateTo::create(0.5f, 75), RotateTo::create(0.5f, -10), RotateTo::create(0.2f, 0)}));
}

Action* twirlMoustache(const Stage&) {
    // 1100 degrees are three turns and 20 degrees more. RotateTo takes that rest back, so that it
    // doesn't add up from round to round.
    return Repeat::create(
        Sequence::create({engine::RotateBy::create(0.5f, 1100), RotateTo::create(0.3f, 0), DelayTime::create(0.5f)}));
}

// ---- Stars

/// On the pink one's fur, one after the other.
Action* glitter(const Stage& stage) {
    static constexpr Point places[] = {{-0.07f, 0.06f}, {0.04f, 0.1f}, {0.01f, -0.04f}};
    // There must be a place for each copy: the picture's count of copies and this array have to
    // change together.
    const Point place = places[stage.copy];
    stage.picture->setPosition(partOf(stage, place.x, place.y));
    // The wait of 0, 0.3 or 0.6 s is outside the repetition. It comes once, and the stars stay
    // that far apart as their rounds are equally long.
    return Sequence::create({DelayTime::create(0.3f * static_cast<float>(stage.copy)),
                             Repeat::create(Sequence::create({engine::FadeIn::create(0.5f),
                                                              engine::FadeOut::create(0.5f), DelayTime::create(1)}))});
}

/// Each flies its own way again and again.
Action* fly(const Stage& stage) {
    constexpr float seconds = 2;
    const float radius = 0.25f * stage.screen.height;
    // The circle spans the upper half: on a screen 640 high its middle is at 480 and its radius
    // 160, so it reaches from 320 to 640.
    const Point middle = partOf(stage, 0.5f, 0.75f);
    // Drawn once for each copy, when its action is made. A star thus repeats its own path, and
    // only the copies differ.
    const Point start = middle + GamePreloadSceneLayer::getRandomCirclePoint(radius);
    const Point end = middle + GamePreloadSceneLayer::getRandomCirclePoint(radius);
    // Fading in, staying and fading out add up to the 2 s of the flight, so the star is unseen
    // when Place puts it back at the start. The random pause keeps the copies from moving in step.
    return Repeat::create(Sequence::create(
        {engine::Place::create(start),
         Spawn::create({engine::MoveTo::create(seconds, end), engine::RotateBy::create(1, 360),
                        Sequence::create(
                            {engine::FadeIn::create(0.3f), DelayTime::create(1.5f), engine::FadeOut::create(0.2f)})}),
         DelayTime::create(MathUtils::getRandomFloatNumber(seconds, MathUtils::kDefaultRandomizerPrecision))}));
}

// ---- The pictures

#define PICTURE(name) "vuzovudirurur_preload_" name ".png"
// Written in full, since PICTURE would put this game's prefix before it.
constexpr const char* star = "top_bar/white_star.png";

// Places here are relative to the creature, whose own place and hop are in the table of pictures
// below.
constexpr PreloadPicture orange[] = {
    {.name = PICTURE("orange_poof"), .height = 0.325f},
    {.name = PICTURE("orange_poof_eye"), .place = {-0.042f, 0.022f}, .height = 0.09f, .motion = blinkOrange},
    {.name = PICTURE("left_hand"), .place = {-0.01f, -0.08f}, .height = 0.05f, .motion = waveSlowly},
    {.name = PICTURE("hook_hand"),
     .place = {0.03f, -0.03f},
     .height = 0.05f,
     .anchor = {-0.15f, 0.5f},
     .motion = swingHook},
    {.name = PICTURE("moustache"), .place = {0.005f, -0.03f}, .height = 0.05f, .motion = twirlMoustache},
};

// The stars start with an opacity of 0, so that those still waiting in glitter aren't seen.
constexpr PreloadPicture pink[] = {
    {.name = PICTURE("pink_poof"), .height = 0.375f},
    {.name = PICTURE("pink_poof_eye"), .place = {0.0525f, 0.036f}, .height = 0.11f, .motion = blinkPink},
    {.name = PICTURE("left_hand"), .place = {-0.05f, -0.08f}, .height = 0.05f, .motion = clapLeft},
    {.name = PICTURE("right_hand"), .place = {0.05f, -0.08f}, .height = 0.05f, .motion = clapRight},
    {.name = star, .height = 0.1f, .motion = glitter, .copies = 3, .opacity = 0},
};

// Entries for the creatures have no picture of their own, just parts that move along with them.
constexpr PreloadPicture pictures[] = {
    {.name = PICTURE("background"), .place = {0.6f, 0.5f}, .height = 1, .anchor = {0.5625f, 0.5f}},  // in the middle
    {.place = {0.45f, 0.47f}, .motion = hopOrange, .parts = orange},
    {.name = PICTURE("left_flower"), .place = {0.3f, 0.35f}, .height = 0.4f},
    {.name = PICTURE("right_flower"), .place = {0.8f, 0.3f}, .height = 0.3f},
    {.place = {0.62f, 0.4f}, .motion = hopPink, .parts = pink},
    {.name = star, .height = 0.04f, .motion = fly, .copies = 20, .opacity = 0},
    {.name = PICTURE("percentage_background"), .place = {0.55f, 0.1f}, .height = 0.33f},
};

}  // namespace

// The text has the same x as the percentage background, 0.55, so the two should be moved together.
// The header's extern gives this constant external linkage; without that declaration it would be
// visible only here.
const PicturePreload vuzovuDirururPreload = {pictures, {"BlablaHawk.ttf", {0.55f, 0.125f}, 0.1f}};
