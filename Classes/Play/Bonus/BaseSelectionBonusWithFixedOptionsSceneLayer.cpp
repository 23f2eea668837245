/*
 * Plays a bonus game in which each step has a page of items to pick from. createGUI() builds the
 * pages, resumes at the first unplayed step and shows either the summary or the launch animation.
 * A pick goes through handleItemSelection(), which puts the option marked by the server under the
 * touched item; leaveResult() and leaveStep() then lead on to the next step or to the end. Lookups
 * of items and pages start from the current step and the selected option, so both must be set
 * before anything is animated.
 */
#include "Classes/Play/Bonus/BaseSelectionBonusWithFixedOptionsSceneLayer.h"

#include <algorithm>

#include "Engine/Text/Label.h"

using engine::Node;
using engine::SpriteMenuItem;
using Scene = BaseSelectionBonusWithFixedOptionsSceneLayer;

namespace tags {
constexpr int menu = 1, startButton = 100, firstItem = 200, backButton = 302;
// Direct children of the summary page, while the back button sits in that page's menu.
constexpr int win = 300, calculation = 301, description = 303;
}  // namespace tags

static Node* findInMenu(const Node* page, int tag) {
    return page ? NodeUtils::getChildByTagPath(page, tags::menu, tag) : nullptr;
}

void Scene::createGUI() {
    BaseGameBonusSceneLayer::createGUI();
    inflatePagesToLayers();
    auto* next = searchNextUnplayedStep();
    // With no step left to play, the last one stays current. This has to come before the page
    // reset and the win recovery, which both work from the current step.
    setCurrentBonusStep(next ? next : getStep(getStepsCount() - 1));
    bindButtons();
    resetCurrentGameplayPage();
    recoverWinValue();
    hideAllPages();
    onInitialized();
    if (isOver())
        showGameResultScreen();
    else
        showLaunchAnimation();
}

void Scene::bindButtons() {
    bindButton(findInMenu(getWelcomeLayer(), tags::startButton), this, &Scene::startGameClicked);
    // Items of all steps are bound here at once, so leaveStep() only has to switch pages. The
    // pages must exist by now.
    for (int step = 0; step < getStepsCount(); ++step)
        for (unsigned option = 0; getStep(step)->getOptions() && option < getStep(step)->getOptions()->count();
             ++option)
            bindButton(getOptionNode(static_cast<int>(option), step), this, &Scene::gameItemClicked);
    bindButton(findInMenu(getCongratulationsLayer(), tags::backButton), this, &Scene::backToGameClicked);
}

void Scene::recoverWinValue() {
    // Adds up what earlier visits won. If steps 0 and 1 were played for 2 and 3 and step 2 is
    // next, the index is 2 and the sum 5. The sum is added to the win value, so a second call
    // would count it twice.
    const int finished = isOver() ? getStepsCount() : getCurrentBonusStepIndex();
    for (int step = 0; step < finished; ++step)
        if (const auto* option = getStep(step)->getSelected(); option && option->isMultiplier())
            setWinValue(getWinValue() + option->getRewardValue());
    setText(getWinLabel(), constructTotalWinValue());
}

// ---- Items

int Scene::getCurrentOptionIndex() const {
    return getOptionIndex(getCurrentBonusStep(), getSelectedLottery());
}

int Scene::getOptionNodeTag(int option, int step) const {
    return getNodeTag(tags::firstItem, option, step);
}

/// Below 0 for a node that isn't an item.
static int numberOf(const Node* item) {
    // Lower tags all become -1. Unclamped, tag 100 would give -100, and with 10 tags per step the
    // remainder 0 would pass for the first option.
    return item ? std::max(item->getTag() - tags::firstItem, -1) : -1;
}

// Each step owns a block of getTagsPerStep() tags: with 10 per step, tag 213 is number 13, which
// is option 3 of step 1.
int Scene::calculateOptionIndexFromSelectedItem(const Node* item) const {
    return numberOf(item) % getTagsPerStep();
}

int Scene::calculateBonusStepIndexFromSelectedItem(const Node* item) const {
    // Integer division rounds towards zero, so -1 / 10 would name step 0; hence the separate
    // check.
    return numberOf(item) < 0 ? -1 : numberOf(item) / getTagsPerStep();
}

SpriteMenuItem* Scene::getOptionNode(int option, int step) const {
    auto* node = findInMenu(searchGameplayLayerForStep(step), getOptionNodeTag(option, step));
    // An option that isn't in the step has index -1 and must give null, whatever node its computed
    // tag happens to hit.
    return option < 0 ? nullptr : engine::cast<SpriteMenuItem>(node);
}

SpriteMenuItem* Scene::getOptionNodeForLotteryFromCurrentStep(const GameLottery* option) const {
    return getOptionNode(getOptionIndex(getCurrentBonusStep(), option), getCurrentBonusStepIndex());
}

SpriteMenuItem* Scene::getOptionNodeForSelectedLottery() const {
    return getOptionNodeForLotteryFromCurrentStep(getSelectedLottery());
}

GameLottery* Scene::getSelectedGameLottery(const Node* item) const {
    const auto* step = getStep(calculateBonusStepIndexFromSelectedItem(item));
    return step ? step->getOptions()->at<GameLottery>(
                      static_cast<std::size_t>(calculateOptionIndexFromSelectedItem(item)))
                : nullptr;
}

void Scene::setItemsEnabled(bool enabled) {
    // The picked item keeps its state. handleItemSelection() calls this before it stores the new
    // selection, so there the touched item is disabled as well.
    const auto* selected = getOptionNodeForSelectedLottery();
    for (int option = 0; option < getOptionsCount(); ++option)
        if (auto* item = getOptionNode(option, getCurrentBonusStepIndex()); item && item != selected)
            item->setEnabled(enabled);
}

// ---- Pages

engine::Layer* Scene::searchGameplayLayerForStep(int index) const {
    return getGameLayers() && index >= 0 ? getGameLayers()->at<engine::Layer>(static_cast<std::size_t>(index))
                                         : nullptr;
}

engine::Layer* Scene::getGameplayLayerForCurrentStep() const {
    return searchGameplayLayerForStep(getCurrentBonusStepIndex());
}

void Scene::resetCurrentGameplayPage() {
    for (int option = 0; option < getOptionsCount(); ++option)
        showPage(getOptionNode(option, getCurrentBonusStepIndex()));
}

void Scene::setAllGameplayPagesVisible(bool visible) {
    if (getGameLayers())
        for (auto* page : getGameLayers()->all<engine::Layer>())
            page->setVisible(visible);
}

void Scene::showGameplayLayerForStep(const BonusStep* step) {
    setAllGameplayPagesVisible(false);
    showPage(searchGameplayLayerForStep(getStepIndex(step)));
}

void Scene::hideAllPages() {
    hidePage(getWelcomeLayer());
    hidePage(getCongratulationsLayer());
    setAllGameplayPagesVisible(false);
}

void Scene::showWelcomePage() {
    hideAllPages();
    showPage(getWelcomeLayer());
    onWellcomeScreenShown();
}

void Scene::startGameplay() {
    hideAllPages();
    showGameplayLayerForCurrentStep();
    onGameplayScreenShown();
}

void Scene::showCongratulationsPage() {
    hideAllPages();
    showPage(getCongratulationsLayer());
    onCongratulationScreenShown();
}

void Scene::showGameResultScreen() {
    if (const auto* page = getCongratulationsLayer()) {
        setText(page->getChildByTag(tags::win), constructWinValue());
        setText(page->getChildByTag(tags::calculation), constructWinCalculateValue());
        setText(page->getChildByTag(tags::description), constructWinCalculateDescriptionValue());
    }
    showCongratulationsPage();
}

void Scene::startGameClicked(engine::Object* button) {
    static_cast<SpriteMenuItem*>(button)->setEnabled(false);
    showGameplayStartAnimation();
}

void Scene::backToGameClicked(engine::Object* button) {
    static_cast<SpriteMenuItem*>(button)->setEnabled(false);
    showExitAnimation();
}

// ---- Picks

void Scene::gameItemClicked(engine::Object* item) {
    handleItemSelection(static_cast<SpriteMenuItem*>(item));
}

void Scene::handleItemSelection(Node* item) {
    auto* option = searchSelectedByServerGameLottery(getCurrentBonusStep());
    if (refusesPicks() || !option)
        return;
    setItemsEnabled(false);
    // Items are found by their option's place in the array. If item 0 is touched and the server
    // marked option 2, the two trade places, and the selected option then leads to the touched
    // item.
    if (auto* touched = getSelectedGameLottery(item); touched && touched != option)
        swapLotteries(getCurrentBonusStep()->getOptions(), touched, option);
    setSelectedLottery(option);
    logSelectedLottery(option);
    if (option->isMultiplier())
        setWinValue(getWinValue() + option->getRewardValue());
    // The game goes on without waiting for the answer.
    settleBonus(option->getId(), getCurrentBonusStepIndex());
    animateSelectionResult();
}

void Scene::leaveResult() {
    updateDisplayedWinValue();
    if (hasSelectedMultiplier())
        animateStepExit();
    else
        showCongratulationAnimation();
    onAnimatingResultComplete();
}

void Scene::leaveStep() {
    auto* next = getStep(getCurrentBonusStepIndex() + 1);
    // After the last step a multiplier gets the regular ending, and any other option goes straight
    // to the congratulation.
    if (!next)
        return hasSelectedMultiplier() ? showGameplayEndAnimation() : showCongratulationAnimation();
    // The calls below act on the current step, so it has to change first.
    setCurrentBonusStep(next);
    showGameplayLayerForCurrentStep();
    resetCurrentGameplayPage();
    animateStepEnter();
    onAnimatingStepExitComplete();
}
