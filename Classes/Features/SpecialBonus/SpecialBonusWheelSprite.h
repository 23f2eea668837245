#pragma once

#include "Classes/Features/SpecialBonus/RouletteWheelSprite.h"
#include "Engine/Nodes/Sprite.h"

/// The wheel of the special bonus: it spins very fast, and its pegs knock a needle at the top.
///
/// The first sector, 0, lies just right of the top.
class SpecialBonusWheelSprite : public RouletteWheelSprite {
public:
    SIMPLE_CREATE(SpecialBonusWheelSprite)
    bool init() override;
    void spin(bool flag) override;
    float stopSpinningAtIndex(int index) override;
    void update(float elapsed) override;

    virtual engine::Sprite* getNeedle() const { return needle; }
    virtual void setNeedle(engine::Sprite* sprite) { needle = sprite; }
    virtual bool getShouldPlayNeedleSound() const { return needleSounds; }
    virtual void setShouldPlayNeedleSound(bool play) { needleSounds = play; }

protected:
    void onWheelBounce() override;
    float getRotationDuration() const override { return 6.5f; }

private:
    /// The needle gives way once more, where a peg comes past it.
    void runLastAnticipation();

    WeakPointer<engine::Sprite> needle;
    bool needleSounds = true;
    int needleTickCount = 0;  // frames that the needle has been on a peg
    float settleSide = -1;    // from where the wheel swings onto its sector
};
