/*
 * Plays a bonus game in rounds, where a round is one step with its selected option. The button
 * handler starts the first round, the next one, or the summary; playRound takes the step's
 * selection, reports it and adds its value to the win, and didStopRoundAnimations then shows the
 * round's result or schedules the summary. After a restart the played steps are summed up again
 * without being reported.
 */
#include "Classes/Play/Bonus/MultipleSingleSelectionBonusSceneLayer.h"

#include "Engine/Text/Label.h"

using engine::Node;
using Scene = MultipleSingleSelectionBonusSceneLayer;

// ---- Rounds

void Scene::handlePlayNextRoundSelection(Node*) {
    if (refusesPicks())
        return;
    // No step yet means that the game hasn't begun. recoverBonusState leaves the last played step
    // set, so after a restart this goes on from there instead of starting over.
    if (!getBonusStep()) {
        initBonusRound();
    } else if (hasSelectedMultiplier() && getLeftRoundsCount() > 0) {
        activateNextBonusRound();
    } else {
        enableGameButtons(false);
        return showSummaryLayer();
    }
    startPlayRound();
}

void Scene::initBonusRound() {
    setBonusStep(getStep(0));
    didActivateBonusRound();
}

void Scene::playRound() {
    setSelectedLottery(getBonusStep() ? getBonusStep()->getSelected() : nullptr);
    if (getSelectedLottery())
        sendSettleBonusWithOptionID(getSelectedLottery()->getId());
    setWinValue(getWinValue() + getSelectedValue());
    didPlayRound();
}

void Scene::didStopRoundAnimations() {
    if (hasSelectedMultiplier())
        showRoundWinResult();
    else
        scheduleOnce(&Scene::openSummary, getSummaryLayerDelay());
}

// ---- After a restart

static bool isPlayed(const BonusStep* step) {
    return step && step->getSelected() && step->getSelected()->getIsSelected();
}

bool Scene::shouldRecoverState() const {
    return isPlayed(getStep(0));
}

void Scene::recoverBonusState() {
    // Stops at the first step that is missing or not played. Values of 5 and 10 in steps 0 and 1
    // give a win of 15.
    for (int round = 0; isPlayed(getStep(round)); ++round) {
        setBonusStep(getStep(round));
        setSelectedLottery(getBonusStep()->getSelected());
        setWinValue(getWinValue() + getSelectedValue());
    }
    didRecoverBonusState();
}

void Scene::didRecoverBonusState() {
    updateCurrentRoundNumberLabelWithValue(getCurrentRoundNumber());
    updateWinLabelWithValue(getWinValue());
}

// ---- Labels

void Scene::didLoadGameUI() {
    RoundsBonusSceneLayer::didLoadGameUI();
    updateAllRoundsCountLabelWithValue(0);
    updateCurrentRoundNumberLabelWithValue(0);
    updateLeftRoundsCountLabelWithValue(0);
    updateCurrentRoundWinLabelWithValue(0);
    updateWinLabelWithValue(0);
}

// playRound has already added this round to the win; the label catches up here.
void Scene::willShowRoundWinResult() {
    updateCurrentRoundWinLabelWithValue(getCurrentRoundWinValue());
    updateWinLabelWithValue(getWinValue());
    updateLeftRoundsCountLabelWithValue(getLeftRoundsCount());
}

void Scene::updateAllRoundsCountLabelWithValue(int count) {
    writeValue(getAllRoundsCountLabel(), getLocalizedString_BonusGameplayLayerFormatAllRoundsCount(), count);
}

// Rounds are counted from 0 and shown from 1, so the 0 from didLoadGameUI reads as round 1.
void Scene::updateCurrentRoundNumberLabelWithValue(int round) {
    writeValue(getCurrentRoundNumberLabel(), getLocalizedString_BonusGameplayLayerFormatCurrentRoundNumber(),
               round + 1);
}

void Scene::updateLeftRoundsCountLabelWithValue(int count) {
    writeValue(getLeftRoundsCountLabel(), getLocalizedString_BonusGameplayLayerFormatLeftRoundsCount(), count);
}

void Scene::updateCurrentRoundWinLabelWithValue(double value) {
    writeValue(getCurrentRoundWinLabel(), getLocalizedString_BonusGameplayLayerFormatCurrentRoundWin(),
               static_cast<long long>(value));
}

void Scene::updateWinLabelWithValue(double value) {
    // Zero is written bare, without the localized format. Other values lose their fraction, so
    // 12.9 is shown as 12.
    if (value == 0)
        return setText(getWinLabel(), engine::String::create("0"));
    writeValue(getWinLabel(), getLocalizedString_BonusGameplayLayerFormatWin(), static_cast<long long>(value));
}

// ---- The summary

void Scene::showSummaryLayer() {
    RoundsBonusSceneLayer::showSummaryLayer();
    writeValue(getSummaryAccumulatedMultiplierWinValueLabel(), getLocalizedString_BonusSummaryLayerFormatWin(),
               static_cast<long long>(getWinValue()));
    scheduleOnce(&Scene::playGameSummaryCounterEffect, getSummaryLayerCounterDelay());
}

void Scene::handleExitGameSelection(Node* button) {
    RoundsBonusSceneLayer::handleExitGameSelection(button);
    stopSoundEffect(getSoundEffect_SummaryCounter());
}
