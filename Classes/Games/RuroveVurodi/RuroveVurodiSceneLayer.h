#pragma once

#include "Classes/Play/SlotMachine/ClassicSlotMachineSceneLayer.h"

/// Sharpshooter Belle: the Wild West. A cowgirl stands beside the reels: she draws her gun when they spin, cheers at
/// bonus symbols, and in free rounds she shoots symbols wild.
class RuroveVurodiSceneLayer : public ClassicSlotMachineSceneLayer {
public:
    // ---- The cowgirl

    enum class GirlAnimType { Win = 1, Shooting = 2, ReelGun = 3 };
    /// Whatever she does; then she waits.
    void playCawgirlAnim(GirlAnimType type);
    /// Some seconds later she does something by herself, never the same twice.
    void performCawgirlIdleAnim();

    // ---- Shots

    MACHINE_LAYER(ShotsLayer, 13)
    bool needWildCardAnimation() const override { return getGameplayEngine()->isScatterRound(); }
    void showWildCardAnimation() override;

    // ---- Rounds

    void createGUI() override;
    void didStartNewRound() override;
    void showBonusAnimation() override;
    void showScatterAnimation() override;
    engine::String* getSoundOfLine(const WinningLine* line) const override;
    bool isLineHeard(int iteration) const override { return iteration == 0; }
    engine::String* getSoundOfOtherLines(const WinningLine*) const override { return nullptr; }
    int getMaxLengthForBet() const override { return 6; }
    engine::String* getBonusShareCouponName() const override;
    engine::String* getMultipleInARowCouponName() const override;

private:
    using Base = ClassicSlotMachineSceneLayer;

    engine::Sprite* getCowgirl() const;
    void playCawgirlIdls();
    void playThumbleweedAnim();
    void shoot(int reel, int row);
    void endShots(float);

    int lastIdle = 0;
    int idlesSinceTumbleweed = 0;
};
