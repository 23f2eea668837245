/*
 * Turns the prize wheel and moves its needle to match. While the wheel runs fast the needle swings
 * in a timed loop that knows nothing of the wheel's angle. Once a stop is asked for, the frame
 * updates compare the angle with that of the last knock and push the needle when it has gone far
 * enough, until spinningFinished ends them.
 */
#include "Classes/Games/ZodizU3Duvev/ZodizU3DuvevBonusWheelSprite.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::CallFunction;
using engine::RotateTo;
using engine::Sequence;
using Wheel = ZodizU3DuvevBonusWheelSprite;

static constexpr int swingTag = 9782;

static void playSound(const char* name) {
    locator()->getAudioEngine()->playSoundEffectGroup(name);
}

void Wheel::spin(bool flag) {
    // Actions left from the spin before would otherwise go on pulling at the same rotations.
    for (auto* node : {getWheelSprite(), static_cast<engine::Node*>(getNeedle())})
        if (node)
            node->stopAllActions();
    setSpinning(false);
    RouletteWheelSprite::spin(flag);
    playSound("zodizu3duvev_sfx_Bonus_WheelStartSnd.wav");
    if (getNeedle())
        getNeedle()->runAction(
            Sequence::create({RotateTo::create(0.2f, 20), RotateTo::create(0.2f, 0), engine::DelayTime::create(0.2f),
                              CallFunction::create(this, &Wheel::runNeedle)}));
}

/// As long as the wheel turns fast.
void Wheel::runNeedle() {
    constexpr float seconds = 0.09f;
    if (!getNeedle())
        return;
    auto* swing =
        engine::Repeat::create(Sequence::create({CallFunction::create(this, &Wheel::playNeedleSound),
                                                 RotateTo::create(seconds, -45), RotateTo::create(seconds, -20)}));
    swing->setTag(swingTag);
    getNeedle()->runAction(swing);
}

float Wheel::stopSpinningAtIndex(int index) {
    const float seconds = RouletteWheelSprite::stopSpinningAtIndex(index);
    if (seconds <= 0)
        return 0;
    playSound("zodizu3duvev_sfx_Bonus_WheelStopSnd.wav");
    lastJumpAngle = getWheelSprite()->getRotation();
    sinceLastJump = sinceStop = 0;
    scheduleUpdate();
    return seconds;
}

/// While the wheel slows down each peg is seen alone.
void Wheel::performNeedleJump(float elapsed) {
    constexpr float betweenPegs = 14, untilSlow = 1;
    if (!getNeedle() || !getWheelSprite())
        return;
    // Done in each frame, not once: the swing starts 0.6 seconds after the spin, so a stop asked
    // for earlier would still see it begin.
    getNeedle()->stopActionByTag(swingTag);
    const float angle = getWheelSprite()->getRotation();
    if (angle == lastJumpAngle)
        return;
    sinceLastJump += elapsed;
    sinceStop += elapsed;
    const bool isSlow = sinceStop >= untilSlow;
    const float seconds = isSlow ? 0.15f : 0.06f;
    // Besides the 14 degrees, a knock needs the time of the one before it, 0.3 seconds when slow
    // and 0.12 before that, so that two never overlap. A wheel that swings back gives a negative
    // difference and no knock.
    if (angle - lastJumpAngle <= betweenPegs || sinceLastJump < 2 * seconds)
        return;
    lastJumpAngle = angle;
    sinceLastJump = 0;
    getNeedle()->runAction(
        Sequence::create({RotateTo::create(seconds, -20), RotateTo::create(seconds, isSlow ? 0.0f : -25.0f)}));
    playNeedleSound();
}

void Wheel::playNeedleSound() {
    if (isShouldPlayNeedleSound())
        playSound("SB_tick.wav");
}

void Wheel::spinningFinished() {
    unscheduleUpdate();
    RouletteWheelSprite::spinningFinished();
}
