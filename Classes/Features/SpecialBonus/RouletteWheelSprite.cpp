/*
 * Moves a prize wheel by running rotation actions on its node. A spin winds up and then turns
 * without end until stopSpinningAtIndex replaces that motion with one measured to end on the
 * chosen sector. The spinning flag guards this order: a second spin is ignored while it is set,
 * and a stop is ignored while it isn't. It is cleared when the last turn ends, just before the
 * delegate is told.
 */
#include "Classes/Features/SpecialBonus/RouletteWheelSprite.h"

#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"

using engine::CallFunction;
using engine::DelayTime;
using engine::Ease;
using engine::Repeat;
using engine::RotateBy;
using engine::Sequence;

bool RouletteWheelSprite::init() {
    spinning = false;
    return true;
}

float RouletteWheelSprite::getSectorAngle() const {
    const auto* owner = getDelegate();
    // Twelve sectors give 30 degrees each. Without a delegate, or with a count below 1, the whole
    // circle is one sector, which avoids a division by zero.
    return 360 / static_cast<float>(std::max(owner ? owner->numberOfSectors() : 1, 1));
}

void RouletteWheelSprite::runAlone(engine::Action* action) const {
    getWheelSprite()->stopAllActions();
    getWheelSprite()->runAction(action);
}

void RouletteWheelSprite::spin(bool) {
    constexpr float windBack = -10;
    if (spinning || !getWheelSprite())
        return;
    spinning = true;
    // The wheel swings back 10 degrees and pauses before it takes off.
    runAlone(Sequence::create({RotateBy::create(0.3f, windBack), DelayTime::create(0.1f),
                               CallFunction::create(this, &RouletteWheelSprite::startEndlessSpin)}));
}

void RouletteWheelSprite::startEndlessSpin() {
    constexpr float seconds = 3;
    if (!getWheelSprite())
        return;
    auto* turning = Repeat::create(RotateBy::create(seconds, veryFast ? 3000.0f : 1100.0f));
    turning->setTag(spinActionTag);
    getWheelSprite()->runAction(turning);
}

void RouletteWheelSprite::spinWithMultiplierWheel() {
    constexpr int steps = 23;
    constexpr float secondsOfStep = 1.0f / 15;
    if (spinning || !getWheelSprite())
        return;
    spinning = true;
    auto* turns = engine::Array::create();
    // The steps grow from 2 to about 31.3 degrees, each in a fifteenth of a second: from 30 to 470
    // degrees per second, close to the 480 of the endless turn that follows.
    for (int step = 0; step < steps; ++step)
        turns->addObject(RotateBy::create(secondsOfStep, 2 + static_cast<float>(step) * 30 / 22.5f));
    turns->addObject(Repeat::create(RotateBy::create(1, 480.0f)));
    runAlone(Sequence::create(turns));
}

void RouletteWheelSprite::startInitialSlowSpin() {
    if (spinning || !getWheelSprite())
        return;
    // Leaves the spinning flag unset, so a real spin can still take over.
    auto* turning = Repeat::create(RotateBy::create(1, 30.0f));
    turning->setTag(spinActionTag);
    getWheelSprite()->runAction(turning);
}

float RouletteWheelSprite::stopSpinningAtIndex(int index) {
    constexpr int turns = 2;
    if (!getWheelSprite() || !spinning)
        return 0;
    const float sector = getSectorAngle();
    const auto beyond = static_cast<float>(engine::lrand48() % std::max(static_cast<int>(2 * sector / 3), 1));
    const int angle = static_cast<int>(getWheelSprite()->getRotation()) % 360;
    // With 12 sectors, index 3 and the wheel at 20 degrees, this is 15 + 360 - 90 - 20 = 265,
    // which brings the middle of the sector to the top.
    float way = sector / 2 + 360 - static_cast<float>(index) * sector - static_cast<float>(angle);
    if (way <= 0)
        way += 360;
    const auto turnTo = [](float seconds, float degrees) {
        return Ease::create(RotateBy::create(seconds, degrees), engine::easing::sineOut);
    };
    // Overshoots by a random 0 to 19 degrees for sectors of 30, then swings back by the same
    // amount, so the sector's middle is still exact.
    auto* stop = Sequence::create({turnTo(getRotationDuration(), beyond + way + turns * 360), DelayTime::create(0.1f),
                                   CallFunction::create(this, &RouletteWheelSprite::onWheelBounce),
                                   turnTo(getBounceDuration(), -beyond),
                                   CallFunction::create(this, &RouletteWheelSprite::spinningFinished)});
    runAlone(stop);
    return stop->getDuration();
}

void RouletteWheelSprite::spinningFinished() {
    // Cleared first, so the delegate can start another spin from its callback.
    spinning = false;
    if (delegate)
        delegate->spinningFinished();
}
