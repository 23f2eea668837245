/*
 * Builds the four pages and leads from the welcome page through the intro to the rounds, or
 * straight to the summary when the bonus is settled. Pages change through show and hide methods
 * with hooks around them, and timed steps go through scheduleOnce(). The current step of the bonus
 * is the current round. Starting a round plays it at once and schedules the end of its animations;
 * moving to the next round, or to the summary after play, is left to the game.
 */
#include "Classes/Play/Bonus/RoundsBonusSceneLayer.h"

#include <algorithm>

#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Random.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::String;
using Scene = RoundsBonusSceneLayer;

void Scene::createGUI() {
    PagedBonusSceneLayer::createGUI();
    // The pages have to exist before the listeners, as the buttons are looked up on them.
    initGameLayers();
    initGameListeners();
    didLoadGameUI();
    // This hides the rounds' page too, so the hide hooks of all three pages run here before any of
    // them was shown.
    hideSummaryLayer();
    hideWelcomeLayer();
    // A settled bonus and an interrupted one both recover their state first. The settled one then
    // stops at the summary, while the interrupted one skips the welcome page and opens the rounds.
    const bool hasPlayed = isBonusSettled() || shouldRecoverState();
    if (hasPlayed)
        recoverBonusState();
    if (isBonusSettled())
        return showSummaryLayer();
    updateAllRoundsCountLabelWithValue(getAllRoundsCount());
    if (!hasPlayed && getShouldShowWelcomeLayer())
        showWelcomeLayer();
    else
        openGameplay();
}

void Scene::initGameLayers() {
    setBackgroundLayer(addPage(0, 2));
    setWelcomeLayer(addPage(1, 8));
    auto* rounds = addPage(2, 5);
    // Lets a change of the page's opacity reach the nodes on it.
    rounds->setCascadeOpacityEnabled(true);
    setGameplayLayer(rounds);
    setSummaryLayer(addPage(3, 13));
    assignLocalizedStringsToChildLabels();
}

void Scene::didLoadGameUI() {
    getBackgroundMusicChannel()->play(getSoundMusic_Background());
}

// ---- From page to page

void Scene::showWelcomeLayer() {
    willShowWelcomeLayer();
    showPage(getWelcomeLayer());
    runDefaultTimeline(getWelcomeCCB());
}

void Scene::hideWelcomeLayer() {
    hidePage(getWelcomeLayer());
    didHideWelcomeLayer();
}

void Scene::showGameplayLayer() {
    willShowGameplayLayer();
    showPage(getGameplayLayer());
}

void Scene::hideGameplayLayer() {
    hidePage(getGameplayLayer());
    didHideGameplayLayer();
}

void Scene::showSummaryLayer() {
    willShowSummaryLayer();
    showPage(getSummaryLayer());
    runDefaultTimeline(getSummaryCCB());
    // Starts from 0, matching the "0" that willShowSummaryLayer() has put into the label, and
    // turns its values into text with constructWinAmountValue().
    countUp(getBonusWinLabel(), 0, calculateWinSum(), getWinValueIncreaseDuration(), this,
            &Scene::constructWinAmountValue, getSummaryLayerCounterDelay());
}

void Scene::willShowSummaryLayer() {
    getBackgroundMusicChannel()->stop();
    // Without a configured path there is no checkbox to look up, and the hook isn't called.
    if (const auto* path = getShareCheckboxTagPath(); path && !path->isEmpty())
        onShareCheckboxLocated(getShareCheckbox(), shareCheckboxIsPreChecked());
    setText(getBonusWinLabel(), String::create("0"));
    playSoundEffect(getSoundEffect_Summary());
}

void Scene::hideSummaryLayer() {
    hideGameplayLayer();
    hidePage(getSummaryLayer());
    didHideSummaryLayer();
}

void Scene::openGameplay() {
    showGameplayLayer();
    // The intro starts while the argument is worked out, and its length becomes the delay. The
    // base's intro lasts 0 seconds and its hideIntroAnimation() is empty, so a game continues from
    // its own override.
    scheduleOnce(&Scene::leaveIntro, showIntroAnimation());
}

float Scene::showIntroAnimation() {
    willShowIntroAnimation();
    return 0;
}

// ---- Buttons

void Scene::initGameListeners() {
    setTargetForStartGameButton(getStartGameButton());
    setTargetForExitGameButton(getExitGameButton());
}

void Scene::setTargetForStartGameButton(engine::MenuItem* button) {
    if (button)
        button->setTarget(this, &Scene::startGameClicked);
}

void Scene::setTargetForExitGameButton(engine::MenuItem* button) {
    if (button)
        button->setTarget(this, &Scene::exitGameClicked);
}

void Scene::handleStartGameSelection(Node*) {
    hideWelcomeLayer();
    openGameplay();
}

void Scene::handleExitGameSelection(Node*) {
    exitGame();
    stopSoundEffect(getSoundEffect_Summary());
}

// ---- Rounds

int Scene::getCurrentRoundNumber() const {
    // A negative index, as for a step that isn't found, reads as round 0.
    return std::max(getStepIndex(getBonusStep()), 0);
}

int Scene::getLeftRoundsCount() const {
    // With five rounds and the current number 1, three are left. Without a step the number would
    // read as 0 and four would seem left, hence the separate 0.
    return getBonusStep() ? getAllRoundsCount() - getCurrentRoundNumber() - 1 : 0;
}

void Scene::activateNextBonusRound() {
    if (activateNextStep())
        didActivateBonusRound();
}

void Scene::startPlayRound() {
    // The round is settled before its animations start, so they can show a result that is already
    // fixed.
    playRound();
    enableGameButtons(false);
    startRoundAnimations();
    updateCurrentRoundNumberLabelWithValue(getCurrentRoundNumber());
    // The delay comes from the configuration, not from the animations, so the two have to match;
    // it is 0 when the setting is missing.
    scheduleOnce(&Scene::leaveRound, getRoundAnimationDuration());
}

std::vector<int> Scene::drawNumbers(const GameLottery* option, const String* field) {
    const auto* data =
        option && option->getExtraData() ? StringUtils::convertJsonToDict(option->getExtraData()) : nullptr;
    const auto* lists = data && field ? data->get<engine::Array>(field->getText()) : nullptr;
    const unsigned count = lists ? lists->count() : 0;
    // Four lists give an index from 0 to 2, and two lists always give 0. A single list is taken
    // directly, as the remainder by count - 1 would divide by zero.
    const auto* list = lists ? lists->at<String>(count > 1 ? engine::lrand48() % (count - 1) : 0) : nullptr;
    std::vector<int> numbers;
    // "3,4" becomes 3 and 4. Missing data, a missing field or an empty text leaves the result
    // empty, so callers must expect no numbers.
    if (list && !list->getText().empty())
        for (const auto* number : StringUtils::splitString(list, ',')->all<String>())
            numbers.push_back(number->intValue());
    return numbers;
}

// ---- Texts and timelines

String* Scene::constructWinAmountValue(double value) {
    const auto* number = StringUtils::formatAmount(value);
    // The amount is formatted first and then put into the game's own text, which must not be null
    // here.
    return String::create(engine::formatText(getBonusWinFormat()->getText(), number));
}

float Scene::runTimeline(Node* node, const String* name) const {
    return node ? CCBUtils::runTimeline(node, name, false) : 0;
}
