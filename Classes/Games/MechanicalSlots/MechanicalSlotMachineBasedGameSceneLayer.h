/*
 * Joins the reels and wins of the base classes with two helpers, MechanicalInfoBar and
 * RoundScenery, into a complete scene. The settings are read through generated getters and choose
 * between variants of the layout and of the round, so a new variant usually starts with a getter
 * here and a branch in the method that uses it. Overrides of the round's steps hook into the
 * base's sequence, and the private methods do the parts that are particular to this class. The
 * fields at the end are the state shared by these steps.
 */
#pragma once

#include "Classes/Games/MechanicalSlots/MechanicalInfoBar.h"
#include "Classes/Games/MechanicalSlots/MechanicalWinsSceneLayer.h"
#include "Classes/Games/MechanicalSlots/RoundScenery.h"

/// The scene of all mechanical slot machines. They differ in their configurations, layouts and pictures alone: a game
/// names this scene under "Reskinning", and its pack brings the configuration of generic_mechanicalslots.
///
/// Their layouts have a fifth page, for what lies above everything else of the game.
class MechanicalSlotMachineBasedGameSceneLayer : public MechanicalWinsSceneLayer {
public:
    // The info bar is added only if the base succeeds; on false the scene must not be used.
    bool init(GameController* controller) override;

    // ---- Where things lie. A node that is moved keeps its place on the screen

    engine::Layer* getTopAnimationsLayer() const { return scenery ? scenery->getTopAnimationsLayer() : nullptr; }
    // Has an effect only on a device with an inset.
    MECHANICAL_SETTING(bool, shouldScaleTopAnimationsLayer, getBool, false, "ShouldScaleTopAnimationsLayer")
    MECHANICAL_SETTING(bool, needPlaceIndicatorsOnForeground, getBool, false, "NeedPlaceIndicatorsOnForeground")
    MECHANICAL_SETTING(bool, needPlaceAnticipationOnForeground, getBool, false, "NeedPlaceAnticipationOnForeground")
    MECHANICAL_SETTING(bool, needPlaceAnticipationOnBackground, getBool, false, "NeedPlaceAnticipationOnBackground")
    MECHANICAL_SETTING(bool, needPlaceReelShadowOnMistLayer, getBool, false, "NeedPlaceReelShadowOnMistLayer")
    MECHANICAL_NODE(ReelsShadowContainer, ForegroundLayer, "ReelsShadowContainerTagPath")
    MECHANICAL_SETTING(engine::Array*, getGradientLayerTagPath, getTagPath, nullptr, "GradientLayerTagPath")
    GAME_SETTING(int, getLinesOrder, getInt, 8, "Game", "Line", "LinesOrder")
    MECHANICAL_SETTING(int, getLotteryAppearedAnimationZOrder, getInt, 6, "LotteryAppearedAnimationZOrder")
    MECHANICAL_SETTING(bool, needConfigureAnimatedIconsLayers, getBool, false, "NeedConfigureAnimatedIconsLayers")
    MECHANICAL_SETTING(bool, useIconAnimatonOverFreePannel, getBool, false, "UseIconAnimatonOverFreePannel")
    MECHANICAL_SETTING(bool, shouldGameSlideWithTournamentBar, getBool, true, "ShouldGameSlideWithTournamentBar")
    MECHANICAL_SETTING(bool, shiftTopAnimatonLayerDuringTournament, getBool, false,
                       "ShiftTopAnimatonLayerDuringTournament")
    engine::Array* getLayersToMoveDuringTournamentBarShifting() const override;

    // ---- The reels' backgrounds, each with its reel as its tag

    MECHANICAL_NODE(ReelsBgContainer, LayerGame, "ReelsBgContainerTagPath")
    MECHANICAL_SETTING(bool, hasBlurredReels, getBool, false, "HasBlurredReels")

    // ---- The course of a round

    GAME_SOUND(getSoundStartSpin, nullptr, "sound for start spin")
    /// They take turns.
    GAME_SETTING(engine::Array*, getSoundStartSpinArray, getArray, nullptr, "Game", "Audio",
                 "sound array for start spin")
    void createGUI() override;
    void updateGUI() override;
    void onEnterTransitionDidFinish() override;
    void willStartNewRound() override;
    void didStartNewRound() override;
    // Tells the music after the base has stopped, by an event other than that of
    // slotMachineStopped.
    void stop() override;
    void slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) override;
    void slotMachineStopped(::SlotMachineLayer* machine) override;
    void doUncommonOperationsAfterSlotMachineStopped() override;
    void didFinishStoppingRoundAnimation() override;
    void showWinningLinesAnimation() override;
    // The default argument lets it be called directly as well as by a timer, which passes the
    // elapsed time.
    void animateWinUpdateDelayed(float = 0) override;
    void showBonusAnimation() override;
    // Leads to didFinishScatterAnimation by way of endScatterAnimation when the scenery takes
    // over.
    void showScatterAnimation() override;
    // Each action does its work when it is called and gives back how long it lasts.
    RoundActions getRoundActions() override;
    bool countsWinOfEachMatrixState() const override { return true; }

    // ---- Free rounds

    void setInfoLayerVisible(bool visible) override;
    void showFreeRoundsInfo() override;
    void scatterRoundsWelcomePopupDidClose() override;
    GAME_SETTING(bool, autocloseScatterInScatter, getBool, false, "Game", "Popup", "ScatterInScatter",
                 "AutocloseScatterInScatter")
    GAME_SETTING(float, getScatterInScatterDuration, getFloat, 5, "Game", "Popup", "ScatterInScatter",
                 "ScatterInScatterDuration")
    void handleScatterInScatter() override;
    // Cancels the timer first. That timer closes whatever popup is on top, so it must not outlive
    // the one that it was set for.
    void didHandleScatterInScatter() override;
    // Closes the popup and then reports the end itself, without waiting for the player.
    void dismissTopPopupLayer(float = 0);
    MECHANICAL_SETTING(bool, scatterSummaryPopupDisabledShortening, getBool, false,
                       "ScatterSummaryPopupDisabledShortening")
    int getMaxLengthFormulaWinValueForSingleRound() const override;
    void freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) override;
    // Replaces the base's handling instead of adding to it, so the event that it dispatches at the
    // end is needed for the game to go on.
    void didHandleFreeRoundsSummary(bool hasShareCheckbox) override;

    // ---- Coupons for friends

    GAME_SETTING_OVERRIDE(bool, hasMegawinTicker, getBool, false, "Game", "Popup", "PublishCoupons", "HasMegawinTicker")
    MECHANICAL_SETTING(bool, useDefaultFreeRoundsShareCoupon, getBool, true, "DefaultFreeRoundsShareCoupon")
    bool shareFreeRoundsCoupon() override;
    // Switches the name and the atlas tag together. Both custom values are null unless they are
    // configured, and are returned as they are.
    MECHANICAL_SETTING(bool, needCustomBonusShareCoupon, getBool, false, "NeedCustomBonusShareCoupon")
    GAME_SETTING(engine::String*, getCustomBonusShareCouponName, getString, nullptr, "Game", "Popup", "PublishCoupons",
                 "CustomBonusShareCouponName")
    GAME_SETTING(engine::String*, getCustomBonusPublishCouponAtlasDescriptorTag, getString, nullptr, "Game", "Popup",
                 "PublishCoupons", "CustomBonusPublishCouponAtlasDescriptorTag")
    engine::String* getBonusShareCouponName() const override;
    engine::String* getBonusPublishCouponAtlasDescriptorTag() const override;

protected:
    void createLayers() override;
    // Moves only layers that exist by then; the top layer comes from createLayers, which therefore
    // has to run earlier.
    void configureLayers() override;

private:
    void setZOrdersOnBGLayerAccordingToTags();
    // Relies on the tags in the layout, then applies the exceptions that the configuration asks
    // for.
    void placeLayers();
    void playStartSounds();
    // Adds the win to the info bar and, if the bonus counts as a scatter reward, to the gameplay.
    void countBonusWin();
    // Gives didFinishScatterAnimation the signature that a timer needs.
    void endScatterAnimation(float) { didFinishScatterAnimation(); }

    // Exists from the end of init.
    StrongPointer<MechanicalInfoBar> infoBar;
    // Exists from the end of createLayers; only getTopAnimationsLayer() may be asked earlier.
    StrongPointer<RoundScenery> scenery;
    // Weak, so that remembering the round doesn't keep it alive. Once that round is gone, a new
    // one can't be mistaken for it.
    WeakPointer<Round> roundWithCountedBonus;
    // Grows by one with each sound taken from the array and is reduced to an index only when used,
    // so the array may have any length.
    std::size_t startSpinSoundCounter = 0;
};
