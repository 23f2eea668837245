#pragma once

#include "Classes/Play/Bonus/RoundsBonusSceneLayer.h"

/// The base of bonus games whose rounds the player starts one by one, and whose wins add up. Each step has its result
/// from the start, which is marked once it has been played. A multiplier leads to the next round; anything else ends
/// the game.
class MultipleSingleSelectionBonusSceneLayer : public RoundsBonusSceneLayer {
public:
    void initBonusRound();
    void playRound() override;
    virtual void didPlayRound() {}
    double getCurrentRoundWinValue() const { return getSelectedValue(); }
    /// After the last round it leads to the summary.
    void handlePlayNextRoundSelection(engine::Node* button) override;
    void didStopRoundAnimations() override;
    void willShowRoundWinResult() override;
    void didHideRoundWinResult() override { enableGameButtons(true); }
    void didHideIntroAnimation() override { enableGameButtons(true); }

    bool shouldRecoverState() const override;
    void recoverBonusState() override;
    void didRecoverBonusState() override;

    // ---- Labels

    void didLoadGameUI() override;
    void updateAllRoundsCountLabelWithValue(int count) override;
    void updateCurrentRoundNumberLabelWithValue(int round) override;
    void updateLeftRoundsCountLabelWithValue(int count) override;
    void updateCurrentRoundWinLabelWithValue(double value) override;
    virtual void updateWinLabelWithValue(double value);
    BONUS_NODE(engine::Label, WinLabel, GameplayLayer, "GameplayLayer", "WinLabel")
    BONUS_TEXT(BonusGameplayLayerFormatAllRoundsCount, "")
    BONUS_TEXT(BonusGameplayLayerFormatCurrentRoundNumber, "")
    BONUS_TEXT(BonusGameplayLayerFormatLeftRoundsCount, "")
    BONUS_TEXT(BonusGameplayLayerFormatCurrentRoundWin, "")
    BONUS_TEXT(BonusGameplayLayerFormatWin, "")

    // ---- The summary

    void showSummaryLayer() override;
    void playGameSummaryCounterEffect(float = 0) { playSoundEffect(getSoundEffect_SummaryCounter()); }
    void handleExitGameSelection(engine::Node* button) override;
    BONUS_NODE(engine::Label, SummaryAccumulatedMultiplierWinValueLabel, SummaryLayer, "SummaryLayer",
               "SummaryAccumulatedMultiplierWinValueLabel")
    BONUS_NODE(engine::Label, SummaryBonusWinValueLabel, SummaryLayer, "SummaryLayer", "SummaryBonusWinValueLabel")
    engine::Label* getBonusWinLabel() const override { return getSummaryBonusWinValueLabel(); }
    BONUS_TEXT(BonusSummaryLayerFormatWin, "")
    BONUS_TEXT(BonusSummaryLayerFormatBonusWin, "%s")
    const engine::String* getBonusWinFormat() const override {
        return getLocalizedString_BonusSummaryLayerFormatBonusWin();
    }
    BONUS_SOUND(getSoundEffect_SummaryCounter, "SoundEffect_SummaryCounter")

    // ---- Settings

    GAME_SETTING_OVERRIDE(bool, getShouldShowWelcomeLayer, getBool, false, "Bonus", "GameplayLayer",
                          "ShouldShowWelcomePopup")
    GAME_SETTING_OVERRIDE(float, getSummaryLayerCounterDelay, getFloat, 0, "Bonus", "SummaryLayer",
                          "SummaryLayerCounterDelay")

private:
    void openSummary(float) { showSummaryLayer(); }
};
