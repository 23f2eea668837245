#pragma once

#include "Classes/Play/Bonus/RoundsBonusSceneLayer.h"

/// The base of bonus games whose rounds each bring an offer, in the place of the one before. A round plays by itself;
/// then the player takes the offer, or goes on while it is a multiplier and rounds are left. The option of a step that
/// the server has marked is its offer.
class MultipleUserSelectionBonusSceneLayer : public RoundsBonusSceneLayer {
public:
    /// The first of the zone's options for bonus games, where that is a list.
    PLAIN_OBJECT(engine::Array, BonusOptions)
    using RoundsBonusSceneLayer::init;
    bool init(GameController* newController) override;

    void didHideIntroAnimation() override;
    /// The first step that hasn't been played; the last one when all were.
    void activateCurrentBonusRound();
    void playRound() override;
    void didStopRoundAnimations() override { showRoundWinResult(); }
    void willShowRoundWinResult() override;

    void takePrizeClicked(engine::Object* button) { handleTakePrizeSelection(static_cast<engine::Node*>(button)); }
    void handlePlayNextRoundSelection(engine::Node* button) override;
    virtual void handleTakePrizeSelection(engine::Node* button);
    /// Tells the server with the option -1 for the next step; where that is the last one, the server doesn't wait.
    void takePrize();
    /// The summary is on its way.
    virtual void didTakePrize() {}

    void recoverBonusState() override;

    // ---- Labels

    void updateAllRoundsCountLabelWithValue(int count) override;
    void updateCurrentRoundNumberLabelWithValue(int round) override;
    void updateLeftRoundsCountLabelWithValue(int count) override;
    /// With the offer, whatever the argument.
    void updateCurrentRoundWinLabelWithValue(double) override;
    BONUS_TEXT(BonusGameplayAllRoundsCountFormat, "")
    BONUS_TEXT(BonusGameplayCurrentRoundNumberFormat, "")
    BONUS_TEXT(BonusGameplayLeftRoundsCountFormat, "")
    BONUS_TEXT(BonusGameplayCurrentRoundWinFormat, "")

    // ---- Welcome and summary

    void showWelcomeLayer() override;
    void showSummaryLayer() override;
    BONUS_NODE(engine::Node, WelcomeCirclesCCB, WelcomeLayer, "WelcomeLayer", "WelcomeCirclesCCB")
    BONUS_NODE(engine::Node, SummaryCirclesCCB, SummaryLayer, "SummaryLayer", "SummaryCirclesCCB")
    BONUS_NODE(engine::Label, WinLabel, SummaryLayer, "SummaryLayer", "WinLabel")
    engine::Label* getBonusWinLabel() const override { return getWinLabel(); }
    BONUS_TEXT(BonusSummaryWinFormat, "%s")
    const engine::String* getBonusWinFormat() const override { return getLocalizedString_BonusSummaryWinFormat(); }

protected:
    /// What it pays for a bet on all lines; the server counts by the bet on one.
    double getOfferedValue() const;

private:
    void openSummary(float) { showSummaryLayer(); }
};
