/*
 * Plays a bonus game in which a round's offer replaces the one before. The end of the intro
 * activates a step and starts its round; playRound() then takes the option that the server has
 * marked, reports it and keeps its value as the win. Once the result shows, the player either goes
 * on to the next round or takes the prize, which leads to the summary after a delay.
 */
#include "Classes/Play/Bonus/MultipleUserSelectionBonusSceneLayer.h"

#include <algorithm>

#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Engine/Text/Label.h"

using engine::Node;
using Scene = MultipleUserSelectionBonusSceneLayer;

bool Scene::init(GameController* newController) {
    if (!RoundsBonusSceneLayer::init(newController))
        return false;
    const auto* data = getGameplay() ? getGameplay()->getGameplayData() : nullptr;
    if (data && data->getBonusOptions())
        setBonusOptions(data->getBonusOptions()->at<engine::Array>(0));
    return true;
}

// ---- Rounds

void Scene::didHideIntroAnimation() {
    activateCurrentBonusRound();
    startPlayRound();
}

void Scene::activateCurrentBonusRound() {
    initCurrentBonusStep();
    didActivateBonusRound();
}

void Scene::playRound() {
    setSelectedLottery(searchSelectedByServerGameLottery(getBonusStep()));
    // A step that already has a selected option was settled earlier, which can be so when the last
    // step is activated again after a restart. Its round plays once more, but no second settle is
    // sent.
    const bool isPlayedAgain = getBonusStep() && getBonusStep()->getSelected();
    if (getSelectedLottery() && !isPlayedAgain)
        sendSettleBonusWithOptionID(getSelectedLottery()->getId());
    setWinValue(getSelectedValue());
}

void Scene::willShowRoundWinResult() {
    enableGameButtons(true);
    updateCurrentRoundWinLabelWithValue(getWinValue());
    updateLeftRoundsCountLabelWithValue(getLeftRoundsCount());
}

void Scene::recoverBonusState() {
    // A later offer overwrites an earlier one, so the last played step decides: with offers of 200
    // and 500 and a third step unplayed, 500 stays.
    for (int round = 0; round < getAllRoundsCount(); ++round)
        if (const auto* offer = getStep(round)->getSelected())
            setWinValue(offer->getRewardValue());
    didRecoverBonusState();
}

// ---- What the player decides

void Scene::handlePlayNextRoundSelection(Node*) {
    if (refusesPicks() || !hasSelectedMultiplier() || getLeftRoundsCount() < 1)
        return;
    hideRoundWinResult();
    activateNextBonusRound();
    startPlayRound();
}

void Scene::handleTakePrizeSelection(Node*) {
    if (refusesPicks())
        return;
    // The step has to move on first: the refusal is meant for the step after the taken offer, and
    // takePrize() counts the rounds left from there.
    activateNextBonusRound();
    takePrize();
    getBackgroundMusicChannel()->stop();
    enableGameButtons(false);
    scheduleOnce(&Scene::openSummary, getSummaryLayerDelay());
    didTakePrize();
}

void Scene::takePrize() {
    constexpr long noOption = -1;
    if (getLeftRoundsCount() > 0)
        sendSettleBonusWithOptionID(noOption);
}

// ---- Labels

double Scene::getOfferedValue() const {
    const auto* zone = getGameplay() ? getGameplay()->getGameZone() : nullptr;
    const int lines = zone && zone->getZoneData() ? zone->getZoneData()->getMaxCards() : 1;
    // The lower bound of 1 prevents a division by zero. A reward of 450 with 20 lines gives 22.5,
    // which the round's win label cuts to 22.
    return getSelectedValue() / std::max(lines, 1);
}

void Scene::updateAllRoundsCountLabelWithValue(int count) {
    writeValue(getAllRoundsCountLabel(), getLocalizedString_BonusGameplayAllRoundsCountFormat(), count);
}

void Scene::updateCurrentRoundNumberLabelWithValue(int round) {
    writeValue(getCurrentRoundNumberLabel(), getLocalizedString_BonusGameplayCurrentRoundNumberFormat(), round);
}

void Scene::updateLeftRoundsCountLabelWithValue(int count) {
    writeValue(getLeftRoundsCountLabel(), getLocalizedString_BonusGameplayLeftRoundsCountFormat(), count);
}

void Scene::updateCurrentRoundWinLabelWithValue(double) {
    writeValue(getCurrentRoundWinLabel(), getLocalizedString_BonusGameplayCurrentRoundWinFormat(),
               static_cast<long long>(getOfferedValue()));
}

// ---- Welcome and summary

void Scene::showWelcomeLayer() {
    RoundsBonusSceneLayer::showWelcomeLayer();
    runDefaultTimeline(getWelcomeCirclesCCB());
}

void Scene::showSummaryLayer() {
    RoundsBonusSceneLayer::showSummaryLayer();
    runDefaultTimeline(getSummaryCirclesCCB());
}
