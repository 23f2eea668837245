/*
 * Drives a wheel and a needle that are nodes of someone else's layout. Both are handed over before
 * the first spin, and the frame updates matter only between the call for a stop and the wheel's
 * rest.
 */
#pragma once

#include "Classes/Features/SpecialBonus/RouletteWheelSprite.h"
#include "Engine/Nodes/Sprite.h"

/// The prize wheel of the sevens, with a needle that its pegs push aside.
class ZodizU3DuvevBonusWheelSprite : public RouletteWheelSprite {
public:
    SIMPLE_CREATE(ZodizU3DuvevBonusWheelSprite)

    engine::Sprite* getNeedle() const { return needle; }
    void setNeedle(engine::Sprite* sprite) { needle = sprite; }
    PLAIN_FLAG(ShouldPlayNeedleSound, false)

    void spin(bool flag) override;
    // Answers 0 when no stop has begun; the caller then finishes the spin itself.
    float stopSpinningAtIndex(int index) override;
    void update(float elapsed) override { performNeedleJump(elapsed); }

protected:
    float getRotationDuration() const override { return 2; }
    float getBounceDuration() const override { return 0.6f; }
    void spinningFinished() override;

private:
    void runNeedle();
    void performNeedleJump(float elapsed);
    void playNeedleSound();

    WeakPointer<engine::Sprite> needle;
    float lastJumpAngle = 0;
    // Seconds since then.
    float sinceLastJump = 0;
    float sinceStop = 0;
};
