#pragma once

#include "Classes/Games/Shared/ScatterStages.h"

/// Emerald Road: the way to the emerald city. As soon as one wild card wins, all of them grow over their reels. Before
/// scatter rounds the player picks their number and their multiplier.
class VeravuRiDiSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    // ---- Wild cards that grow

    RoundActions getRoundActions() override;
    bool needWildCardAnimation() const override { return getActiveWildCardCoordinates()->hasElements(); }
    void showWildCardAnimation() override;
    GAME_SETTING_OVERRIDE(float, getWildCardAnimationDelay, getFloat, 0, "Game", "WildCard",
                          "WildCardAnimationDuration")
    /// None, or all of them.
    Pairs* getActiveWildCardCoordinates() const override;
    /// Not the reels under grown ones.
    Pairs* getCoordinatesOfIconsToHighlight(const WinningLine* line) const override;
    MACHINE_LAYER(WildCardAnimationLayer, 7)  // over the mist, so that they shine while their lines show
    void stopAllAnimations() override;
    void stop() override;
    void didFinishStoppingRoundAnimation() override;

    // ---- Picks before scatter rounds

    void didHandleScatter() override;

    // ---- How the reels move

    /// Bonus symbols don't come on the outer ones, so there is nothing to wait for.
    bool canBeLotteryOnReel(int kind, int reel) const override {
        return kind != LotteryKind::Bonus || (reel > 0 && reel < getReelsCount() - 1);
    }
    bool shouldIgnoreGoingCrazyActivatingPayRule(const engine::String* payRule, int reel) const override {
        return engine::String("Bonus").isEqual(payRule) && !canBeLotteryOnReel(LotteryKind::Bonus, reel);
    }
    float slotMachineGetMaxReelSpeed(Machine*, int reel) override { return 35 * getGoingCrazyModeSpeedFactor(reel); }
    float slotMachineGetReelAcceleration(Machine*, int reel) override {
        return 4 * getGoingCrazyModeAccelerationFactor(reel);
    }
    float slotMachineGetReelDeceleration(Machine*, int reel) override { return 8 * getGoingCrazyModeSpeedFactor(reel); }

    // ---- Wins

    GAME_SETTING(bool, lineDrawerMistEnabled, getBool, true, "Game", "SlotMachine", "LineDrawerMistEnabled")
    engine::Node* lineDrawerGetMistLayer() override;
    engine::Action* lineDrawerGetBlink() override;
    engine::Action* lineDrawerGetSinglelineBlink() override;
    engine::Sprite* makeAnimationWithString(const engine::String* descriptor, engine::Size size,
                                            engine::Size animatedSize, unsigned repeats) override;
    bool isLineHeard(int iteration) const override { return iteration == 0; }
    engine::String* getSoundOfLine(const WinningLine*) const override { return getSoundWin(); }
    BaseMegaWinPopupLayer* createWinPopup(WinSize size) override;
    float getWinPopupFadeDuration(WinSize size) const override { return size == WinSize::Mega ? 0.5f : 0; }

    GAME_NODE(engine::Node, ReelsSeparatorsNode, LayerGame, "TagPaths", "ReelsSeparatorsNode")
    void setPayTableVisible(bool visible) override;
    void createGUI() override;

private:
    void growWildCard(int reel, int row);
    void setAllLastIconReceivedVisible() const;

    WeakPointer<ScatterStages> scatterStages;
    bool isWildCardAnimationRunning = false;
};
