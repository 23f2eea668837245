#pragma once

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

/// Reels with symbols that are larger than a cell: some stand on two rows, and Snow White may lie on two reels. Then
/// the middle reel stops last, as there the Prince can come, who kisses her awake.
class DeveDazazReelsSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    // ---- Large symbols. Their whole pictures have the symbol's name with "_full"

#define LARGE_SYMBOL_SETTING(getter, key) \
    GAME_SETTING(engine::Array*, getter, getArray, engine::Array::create(), "Game", "SlotMachine", key)
    LARGE_SYMBOL_SETTING(getHighIconNames, "HighIconNames")
    LARGE_SYMBOL_SETTING(getWideIconNames, "WideIconNames")
    /// Where the picture's lower and its upper half stand right in a cell.
    LARGE_SYMBOL_SETTING(getIconBigStaticAnchorPoint, "IconBigStaticAnchorPoint")
    /// The same for its halves from the left.
    LARGE_SYMBOL_SETTING(getIconBigWideStaticAnchorPoint, "IconBigWideStaticAnchorPoint")
#undef LARGE_SYMBOL_SETTING
    void updateLastLotteriesReceivedSprites() override;
    engine::Sprite* getFrameAnimationIcon(int reel, int row) override;
    bool shouldHideSymbolUnderAnimation(int reel, int row) const override { return !findLargeSymbol(reel, row); }
    /// She doesn't pass by.
    engine::String* getRandomIconName(int reel) const override;

    // ---- She lies there

    /// As the zone's data has it, or the result.
    bool isSnowDead() const { return snowDead; }
    PlayerZoneData* getPlayerZoneData() const;
    bool isMiddleReelAwaited() const { return snowDead || kissPending; }

    // ---- How the reels stop

#define REEL_SETTING(getter, missing, key) GAME_SETTING(float, getter, getFloat, missing, "Game", "SlotMachine", key)
#define GAP_SETTING(name, missing) \
    REEL_SETTING(getReelStoppingGapInNonStoppingMode_##name, missing, "ReelStoppingGapInNonStoppingMode_" #name)
    GAP_SETTING(NormalOtherReelGoingCrazy, 1)
    GAP_SETTING(NormalOtherReelGoingCrazyAdditiionFixed, 0.7f)
    GAP_SETTING(NormalOtherReelGoingCrazyAdditiionToEachNextReel, 0.2f)
    GAP_SETTING(NormalReelDecelerationFirstReel, 1)
    GAP_SETTING(NormalReelDecelerationFirstReelHorizontal, 1)
    GAP_SETTING(NormalReelDecelerationOtherReel, 1)
#undef GAP_SETTING
    REEL_SETTING(getDelayAfterSpinStartBeforeStopRoundAnimationMinimalNormal, 0.813f,
                 "DelayAfterSpinStartBeforeStopRoundAnimationMinimal")
    REEL_SETTING(getDelayAfterSpinStartBeforeStopRoundAnimationMinimalHorizontal, 0.313f,
                 "DelayAfterSpinStartBeforeStopRoundAnimationMinimalHorizontal")
    REEL_SETTING(getGoingCrazyModeSpeedFactorAdditional, 2, "GoingCrazyModeSpeedFactorAdditional")
    REEL_SETTING(getReelBounceDurationForOldSlotMahineGame, 0.09f, "ReelBounceDurationForOldSlotMahineGame")
#undef REEL_SETTING
    GAME_SETTING(float, getsnowDeadGap, getFloat, 0.5f, "Game", "Line", "snowDeadGap")
    GAME_SETTING(float, getSlotMachineReelStopDelayCoefficient, getFloat, 1, "Game", "SlotMachineReelStopProperties",
                 "SlotMachineReelStopDelayCoefficient")
    void setGoingCrazyCustomMode(bool on);
    int slotMachineGetReelToFollowForReel(Machine* machine, int reel) override;
    float getDelayAfterSpinStartBeforeStopRoundAnimationMinimal() const override;
    float getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const override;
    float slotMachineGetReelDeceleration(Machine* machine, int reel) override;
    float slotMachineGetReelBounceDuration(Machine*, int) override {
        return getReelBounceDurationForOldSlotMahineGame();
    }
    float getGoingCrazyModeSpeedFactor(int reel) const override;
    bool goingCrazyStartsOnMultipleReels() const override { return !isMiddleReelAwaited(); }
    bool willReelGoCrazy(int reel) const override;
    void slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) override;
    void onExit() override;

protected:
    ::SlotMachineLayer* createSlotMachine(int reelsCount) override;
    /// Both are cells of the result, as all others that have changed; reloadLargeSymbols() shows them.
    void renameSymbol(int reel, int row, const char* name);
    void reloadLargeSymbols();
    void setSnowDead(bool lies) { snowDead = lies; }
    void endKiss() { kissPending = false; }

private:
    const IconMask::Run* findLargeSymbol(int reel, int row) const;
    engine::Sprite* placeLargeSymbol(engine::Sprite* picture, const IconMask::Run& run, int place) const;

    std::vector<IconMask::Run> largeSymbols;
    bool snowDead = false;
    bool kissPending = false;
};
