/*
 * Shifts the reels of a respin scene by a fixed offset and ties a rocket, a decoration and sounds
 * to the base's round events. The respin title follows the respin name, and the icon background
 * follows the frame position, so a change to the first of each pair moves the second too.
 */
#pragma once

#include "Classes/Games/Shared/RespinsSceneLayer.h"

/// Rocket Party: the party among the stars. Its respins begin with a rocket, also those for four equal symbols in a
/// row.
class DaduroVaVudiSceneLayer : public RespinsSceneLayer {
public:
    GAME_NODE(engine::Node, RocketAnimation, ForegroundLayer, "Popup", "Messages", "RocketAnimation")
    GAME_SETTING(engine::Point, getIconBackgroundAnimationPositionCorrection, getPoint, engine::Point(), "Game",
                 "SlotMachine", "IconBackgroundAnimationPositionCorrection")

    void createGUI() override;
    void didStartNewRound() override;
    void didHandleScatter() override;
    void freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) override;

    engine::String* getRespinName() const override;
    engine::String* getRespinTitleName() const override { return getRespinName(); }
    void willShowMessageRespin() override { launchRocket(); }

    // One of some, by lot.
    void showMegaWinPopup() override;
    // The scheduler needs the float; it calls this half a second after showMegaWinPopup().
    void playMegaWinVocal(float = 0);
    engine::String* getSoundGoingCrazy() const override;

    engine::String* getMultipleInARowCouponName() const override { return getMultipleInARowShareCouponNameFormat(); }
    void showMultipleInARowWinPopup() override;

    // The reels stand a little aside.
    engine::Point slotMachineGetReelPositionOffset(Machine*, int) override { return {-7, 5}; }
    engine::Rect slotMachineGetReelRect(::SlotMachineLayer* machine, int reel) override;
    engine::Point getFramePosition(int reel, int row) override {
        return getFramePositionWithoutReelCorrection(reel, row);
    }
    engine::Point getIconBackgroundAnimationPosition(int reel, int row) override {
        // The correction is subtracted: a frame at (100, 80) and a correction of (4, -2) give (96,
        // 82).
        return getFramePosition(reel, row) - getIconBackgroundAnimationPositionCorrection();
    }
    int getSubstrateLayerZOrder() const override;

private:
    void launchRocket();
    void setPartyVisible(bool visible);
};
