/*
 * Plays a bonus of one pick per step, from the welcome page to the summary. A touch takes the
 * option that the server has marked in the current step, settles it and adds its value to the win.
 * When the game reports that its animation is done, leaveStep() either activates the next step or
 * shows the summary. On creation the win is rebuilt from the finished steps, and the state decides
 * which page comes first.
 */
#include "Classes/Play/Bonus/SimpleBaseSelectionBonusSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Text/Label.h"

using Scene = SimpleBaseSelectionBonusSceneLayer;

void Scene::createGUI() {
    PagedBonusSceneLayer::createGUI();
    inflatePagesToLayers();
    initClickListeners();
    // The current step must be known before recoverWinValue(), which adds up the steps before it.
    initCurrentBonusStep();
    recoverWinValue();
    onPrepareUIComplete();
    if (isOver()) {
        // Hides the page directly, so onWelcomeScreenHidden() isn't called for a game that is
        // already over.
        hidePage(getWelcomeLayer());
        return showCongratulationsPage();
    }
    hideCongratulationsPage();
    if (!shouldRecoverState())
        return showWelcomePage();
    onStateRecovered();
    showGameplayPage();
    hideWelcomePage();
    startGameplay();
}

// ---- Buttons and labels

/// In the page itself, or on its board.
static engine::Menu* findMenu(const engine::Node* page) {
    constexpr int tag = 1;
    engine::Node* found = page ? page->getChildByTag(tag) : nullptr;
    // Follows the same tag downwards until a menu turns up: page, board, menu. It ends with null
    // when a level has no such child, so the cast below meets either null or a menu.
    while (found && !engine::cast<engine::Menu>(found))
        found = found->getChildByTag(tag);
    return static_cast<engine::Menu*>(found);
}

engine::Menu* Scene::getWelcomeMenu() const {
    return findMenu(getWelcomeLayer());
}

engine::Menu* Scene::getCongratulationsMenu() const {
    return findMenu(getCongratulationsLayer());
}

void Scene::initClickListeners() {
    if (const auto* menu = getWelcomeMenu())
        bindButton(menu->getChildByTag(buttons.start), this, &Scene::startGameplayClicked);
    if (const auto* menu = getCongratulationsMenu())
        bindButton(menu->getChildByTag(buttons.back), this, &Scene::backToGameClicked);
}

void Scene::setTargetOfStartGameplayButton(engine::MenuItem* button) {
    if (button)
        button->setTarget(this, &Scene::startGameplayClicked);
}

void Scene::setTargetOfBackToGameButton(engine::MenuItem* button) {
    if (button)
        button->setTarget(this, &Scene::backToGameClicked);
}

void Scene::startGameplayClicked(engine::Object*) {
    onWelcomeButtonPressed();
    proceedToGameplay(0);
}

void Scene::backToGameClicked(engine::Object*) {
    onCongratulationButtonPressed();
    exitGame();
}

// ---- From page to page

void Scene::hideWelcomePage() {
    hidePage(getWelcomeLayer());
    onWelcomeScreenHidden();
}

void Scene::proceedToGameplay(float delay) {
    // The page changes from the scheduler even with a delay of 0, not within the click itself.
    scheduleOnce(&Scene::openGameplay, delay);
}

void Scene::openGameplay(float) {
    hideWelcomePage();
    showGameplayPage();
    startGameplay();
}

void Scene::handleAnimatingResultComplete(float delay) {
    scheduleOnce(&Scene::leaveStep, delay);
}

void Scene::leaveStep(float) {
    // The order matters: activateNextStep() changes the current step, so it runs just for an
    // option that leads on. If it finds no further step, the summary follows as well.
    if (!leadsOn(getSelectedLottery()) || !activateNextStep())
        return showCongratulationsPage();
    onBonusStepActivated();
}

// ---- Picks

bool Scene::handleSelection(engine::Node* item) {
    if (refusesPicks())
        return false;
    // The touched item has no say in the result. The option has to be set before the lines below,
    // which log it, settle it and add its value.
    setSelectedLottery(searchSelectedByServerGameLottery(getBonusStep()));
    logSelectedLottery(getSelectedLottery());
    sendSettleBonus();
    updateWinValue(item, getWinLabelDelay());
    return true;
}

void Scene::updateWinValue(engine::Node*, float delay) {
    // The count starts from the old win, so this comes before the addition. With 100 won and a
    // pick worth 50, it starts at 100 and the stored win becomes 150.
    countWinUp(getWinValue(), delay);
    setWinValue(getWinValue() + getSelectedValue());
}

void Scene::updateWinValue() {
    if (auto* label = getWinLabel())
        setText(label, StringUtils::formatRewardValue(getWinValue()));
    else
        engine::log("\n\n\n\nYOU SHOULD override 'getWinLabel' METHOD!!!\n\n\n\n");
}

std::string Scene::describeOption(const GameLottery* option) {
    // The option must not be null; a missing text gives an empty string.
    const auto* text = option->isMultiplier()
                           ? StringUtils::formatRewardValue(option->getRewardValue())
                           : locator()->getLocalizer()->getString("poofies_bonus_game_over_line_breake_title");
    return text ? text->getText() : "";
}

void Scene::recoverWinValue() {
    // With the third of five steps current, index 2, steps 0 and 1 are added; a finished game adds
    // all five. Steps without a selected option are skipped. The sum goes on top of the stored
    // win, so a second call would count it twice.
    const int finished = isOver() ? getStepsCount() : getStepIndex(getBonusStep());
    for (int index = 0; index < finished; ++index)
        if (const auto* option = getStep(index)->getSelected())
            setWinValue(getWinValue() + option->getRewardValue());
    updateWinValue();
}
