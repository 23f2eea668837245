/*
 * Sets up a slot machine that keeps its look in the configuration and changes the course of a
 * round through overrides that the base class calls. Each setting names a getter, a default and
 * the path of keys under which the value is looked up. Effects for winning, landing and free
 * rounds are written out elsewhere, while overrides with a body here just fix an answer or leave a
 * step of the base out.
 */
#pragma once

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

/// Doors of Fortune: a show with three doors. All symbols but those that win are in the shade until the next spin.
class RovuvoDirUzadSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    // ---- The shade

    GAME_SETTING(bool, shouldShadeIconsOnWin, getBool, false, "Game", "ShouldShadeIconsOnWin")
    void shadeAllIcons(bool shade);
    GAME_SETTING_OVERRIDE(int, getMistLayerTag, getInt, 460, "Game", "MistLayerTag")
    void willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) override;
    // Shades again for each line, which is harmless because the shade is a fixed colour.
    void willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) override;
    void showBonusAnimation() override;
    void showScatterAnimation() override;
    // The counterpart of the shading overrides above: it makes all cells visible and bright again.
    void didStartNewRound() override;

    // ---- Symbols that have landed

    GAME_SETTING(float, getIconAppearedZoomingAnimationActionDuration, getFloat, 0.15f, "Game", "SlotMachine",
                 "IconAppearedZoomingAnimationActionDuration")
    GAME_SETTING(float, getIconAppearedZoomingAnimationScaleX, getFloat, 1.2f, "Game", "SlotMachine",
                 "IconAppearedZoomingAnimationScaleX")
    GAME_SETTING(float, getIconAppearedZoomingAnimationScaleY, getFloat, 1.2f, "Game", "SlotMachine",
                 "IconAppearedZoomingAnimationScaleY")
    GAME_SETTING(float, getIconAppearedZoomingAnimationActionRate, getFloat, 3, "Game", "SlotMachine",
                 "IconAppearedZoomingAnimationActionRate")
    void slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) override;
    // Called when a reel is about to bounce. Bonus symbols need this way of their own, because the
    // override below lets only scatters through.
    void showBonusLotteryAppearedOnReelAndPlaySound(int reel);
    /// Scatters alone.
    void showLotteriesAppearedOnReelAndPlaySound(int kind, int reel, const engine::String* sound) override;
    GAME_SETTING(engine::String*, getScatterLotteryAppearingData, getString, nullptr, "Game", "SlotMachine",
                 "ScatterLotteryAppearingData")
    engine::Node* createScatterAppearedAnimation() override;
    engine::String* getRandomIconName(int reel) const override;

    // ---- The win

    engine::Sprite* getLine(const WinningLine* line) override;
    // Iterations count from 0, so a line is heard when it is first shown and stays silent in the
    // repeats.
    bool isLineHeard(int iteration) const override { return iteration == 0; }
    // As symbols are hidden for their animations, the cells have to be made visible again later,
    // which didStartNewRound and showMegaWinPopup do.
    bool shouldHideSymbolUnderAnimation(int, int) const override { return true; }
    GAME_SETTING(engine::Size, getBonusAnimatedIconSize, getSize, getIconSize(), "Game", "SlotMachine",
                 "BonusAnimatedIconSize")
    using ConfigurableSlotMachineBasedSceneLayer::createBonusAnimation;
    // Declaring this name would hide the base's other overloads of it, hence the using line above.
    engine::Node* createBonusAnimation() override;
    GAME_SETTING_OVERRIDE(float, getUpdateWinDelayIfMegawinAppeares, getFloat, 2, "Game", "SlotMachine",
                          "MechanicalConfiguration", "UpdateWinDelayIfMegawinAppeares")
    GAME_SOUND(getSoundWinCounterExtended, nullptr, "sound for win value extended")
    void animateWinUpdate() override;
    // True for a win in a paid round that isn't a mega win. It is asked only if no free or
    // autoplay round follows.
    bool shouldPlayExtendedSound() const;
    void showMegaWinPopup() override;
    // Left empty on purpose of the override: the base's popup for several wins in a row doesn't
    // appear.
    void showMultipleInARowWinPopup() override {}
    const char* getBigWinPublishEvent() const override { return "Megawin"; }
    engine::String* getBonusShareCouponName() const override;

    // ---- Free rounds

    /// Gives way to their display, on tablets.
    GAME_SETTING(int, getLogoNodeTag, getInt, 32, "Game", "LogoNodeTag")
    Nodes getNodesHiddenByInfoLayer() const override;
    // Null unless configured, and then no timeline is run when the free rounds are shown.
    GAME_SETTING(engine::String*, getUpdateScatterInfoTimeline, getString, nullptr, "Game", "Timelines",
                 "UpdateScatterInfoTimeline")
    GAME_NODE(engine::Label, FreeSpinsCurrentTotalWinLabel, InfoLayer, "Features", "FreeSpinsCurrentTotalWin",
              "FreeSpinsCurrentTotalWinLabel")
    void showFreeRoundsInfo() override;
    int getMaxLengthFormulaWinValueForSingleRound() const override { return 0; }

    bool shouldSilenceWhenReelsStand() const override { return false; }
    // Does nothing, not even the base's work. The effects of landing start in
    // slotMachineReelWillStartBouncing.
    void slotMachineReelWillStop(::SlotMachineLayer*, int) override {}

protected:
    void configureLayers() override;
    bool shouldRestoreContainerNodesVisibilityOnEnterTranstition() const override { return true; }
};
