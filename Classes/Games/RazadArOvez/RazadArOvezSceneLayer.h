#pragma once

#include "Classes/Play/SlotMachine/ClassicSlotMachineSceneLayer.h"

/// Haunted Manor: a haunted manor. Its first and last reel stand lower than the others, and ghosts rise when the bonus
/// game comes.
class RazadArOvezSceneLayer : public ClassicSlotMachineSceneLayer {
public:
#define MANOR_REELS(Name, missing) GAME_SETTING(float, get##Name, getFloat, missing, "Game", "SlotMachine", #Name)

    // ---- The lower reels

    engine::Point slotMachineGetReelPositionOffset(Machine*, int reel) override;
    engine::Rect getReelRect(int reel) const override;
    bool slotMachineShouldReelsClipToBounds(::SlotMachineLayer*) override { return true; }

    // ---- How the reels move

    MANOR_REELS(ReelStoppingGapInNonStoppingMode_NormalOtherReelGoingCrazy, 1.0f)
    MANOR_REELS(ReelStoppingGapInNonStoppingMode_NormalOtherReelGoingCrazyAdditiionFixed, 0.7f)
    MANOR_REELS(ReelStoppingGapInNonStoppingMode_NormalOtherReelGoingCrazyAdditiionToEachNextReel, 0.2f)
    MANOR_REELS(ReelStoppingGapInNonStoppingMode_NormalReelDecelerationFirstReel, 1.0f)
    MANOR_REELS(ReelStoppingGapInNonStoppingMode_NormalReelDecelerationOtherReel, 1.0f)
    MANOR_REELS(ReelBounceDuration, 0.3f)
    float getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const override;
    float slotMachineGetMaxReelSpeed(Machine*, int reel) override { return getGoingCrazyModeSpeedFactor(reel) * 35; }
    float getGoingCrazyModeSpeedFactor(int reel) const override { return 2 * Base::getGoingCrazyModeSpeedFactor(reel); }
    float slotMachineGetReelDeceleration(Machine* machine, int reel) override;
    float slotMachineGetReelBounceDuration(Machine*, int) override { return getReelBounceDuration(); }
#undef MANOR_REELS

    // ---- Ghosts rise over the control bar

    void showBonusAnimation() override;
    float getBonusAnimationDuration() const override;

    // ---- Messages and sounds

    GAME_NODE(engine::Node, InfoPanelScatterInScatterFloating, ForegroundLayer, "InfoPanel",
              "InfoPanelScatterInScatterFloating")
    void handleScatterInScatter() override;
    /// A pay rule's blanks are "_" in the name of the file.
    engine::String* getSoundOfLine(const WinningLine* line) const override;
    engine::String* getAutoPlayPanelPlayButtonTitle() override;
    engine::String* getAutoPlayPanelStopButtonTitle() override;

protected:
    void configureLayers() override;

private:
    using Base = ClassicSlotMachineSceneLayer;

    bool isLowerReel(int reel) const { return reel == 0 || reel == getReelsCount() - 1; }
    float getLowering() const;

    float bonusFlightDelay = 0;
};
