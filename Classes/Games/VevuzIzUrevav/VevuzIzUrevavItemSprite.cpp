/*
 * Gives a plant its films and its ways to leave the field. Growing, dropping and idling are series
 * of frames, whose paths take the item's name and the frame's number. A plant leaves either by
 * drifting off along a curve in disappear or by shrinking on the spot in destroy.
 */
#include "Classes/Games/VevuzIzUrevav/VevuzIzUrevavItemSprite.h"

#include "Classes/Utils/Text/MathUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::Point;
using engine::ScaleTo;

// One frame lasts 0.03 seconds, so the 12 frames take 0.36.
static constexpr AnimatedItemSprite::Motion motion{
    .idle = {.framePathFormat = "%s_idle/%02d.png", .framesCount = 12, .framesPerSecond = 1 / 0.03f, .firstFrame = 0}};
static constexpr float smallest = 0.1f;

VevuzIzUrevavItemSprite::VevuzIzUrevavItemSprite() : AnimatedItemSprite(motion) {}

engine::Action* VevuzIzUrevavItemSprite::getAdditionalAppearingAction(float) {
    return play({.framePathFormat = "%s_grow/%02d.png", .framesCount = 25, .framesPerSecond = 50, .firstFrame = 0});
}

engine::Action* VevuzIzUrevavItemSprite::getPostFallingAction(bool appearing, float) {
    // A plant that has just appeared gets no drop film, as it has its growing film already.
    return appearing ? nullptr
                     : play({.framePathFormat = "%s_drop/%02d.png",
                             .framesCount = 16,
                             .framesPerSecond = 50,
                             .firstFrame = 0});
}

void VevuzIzUrevavItemSprite::disappear(float, float duration) {
    constexpr int steps = 20;
    const Point place = getPosition();
    // Both heights are random, so that plants leaving together take different paths.
    const float rise = MathUtils::getRandomFloatNumber(300, steps), end = MathUtils::getRandomFloatNumber(200, steps);
    runAction(engine::Spawn::create(
        {engine::BezierTo::create(2 * duration,
                                  {place + Point{-150, rise}, place + Point{-50, 100}, place + Point{-100, end}}),
         ScaleTo::create(2 * duration, smallest)}));
}

void VevuzIzUrevavItemSprite::highlightBeforeDestruction(float delay, float) {
    setHighlighted(true);
    performIdleAnimation(delay, 1, true);
}

void VevuzIzUrevavItemSprite::destroy(float delay, float duration) {
    // Shrinking stops at a tenth of the size, so the sprite still has to be hidden.
    runDelayedAction(engine::Sequence::create({ScaleTo::create(duration, smallest), engine::SetVisible::create(false)}),
                     delay);
}
