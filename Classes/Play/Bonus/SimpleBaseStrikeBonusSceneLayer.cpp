#include "Classes/Play/Bonus/SimpleBaseStrikeBonusSceneLayer.h"

#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::Label;
using Scene = SimpleBaseStrikeBonusSceneLayer;

namespace tags {
constexpr int menu = 1, backButton = 704;
constexpr int lives = 601;
}  // namespace tags

void Scene::createGUI() {
    PagedBonusSceneLayer::createGUI();
    inflatePagesToLayers();
    initClickListeners();
    initCurrentBonusStep();
    recoverWinValue();
    recoverLivesValue();
    onPrepareUIComplete();
    locateShareCheckbox(getCongratulationsLayer());
    assignLocalizedStringsToChildLabels();
    hideCongratulationsPage();
    if (!shouldRecoverState())
        return showWelcomePage();
    onStateRecovered();
    hideWelcomePage();
    if (getLives() < 1 || (getStep(1) && !searchNextUnselectedLottery(getStep(1)->getOptions())))
        return showCongratulationsPage();  // the last pick was made before
    showGameplayPage();
    onGameplayStarted();
}

void Scene::initClickListeners() {
    const auto* page = getCongratulationsLayer();
    if (const auto* menu = page ? page->getChildByTag(tags::menu) : nullptr)
        bindButton(menu->getChildByTag(tags::backButton), this, &Scene::backToGameClicked);
}

void Scene::hideWelcomePage() {
    constexpr float seconds = 0.3f;
    auto* page = getWelcomeLayer();
    if (!page)
        return;
    NodeUtils::enableCascadeOpacityInTree(page, true);
    page->runAction(engine::Sequence::create({engine::FadeOut::create(seconds), engine::SetVisible::create(false)}));
}

// ---- The choice of lives

void Scene::handleLivesSelectionComplete() {
    sendSettleBonus();
    proceedToNextBonusStep();
    updateLivesValue();
    hideWelcomePage();
    showGameplayPage();
    onGameplayStarted();
}

void Scene::handleLivesSelectionComplete(float delay) {
    scheduleOnce(&Scene::openGameplay, delay);
}

void Scene::proceedToNextBonusStep() {
    if (getStepIndex(getBonusStep()) == 0)
        activateNextStep();
}

// ---- Picks

long long Scene::getLivesOf(const GameLottery* option) const {
    if (option->isMultiplier())
        return 0;
    return option->isExtraStrikes() ? static_cast<long long>(option->getRewardValue()) : -1;
}

void Scene::handleSelection(engine::Node* item) {
    if (refusesPicks())
        return;
    auto* option = getBonusStep() ? searchNextUnselectedLottery(getBonusStep()->getOptions()) : nullptr;
    if (!option)
        return;  // the summary is on its way
    setSelectedNode(engine::cast<engine::SpriteMenuItem>(item));
    setSelectedLottery(option);
    logSelectedLottery(option);
    sendSettleBonus();
    if (option->isMultiplier())
        setWinValue(getWinValue() + option->getRewardValue());
    setLives(getLives() + getLivesOf(option));
    showSelectionResultAnimation();
}

void Scene::handleAnimatingResultComplete(float delay) {
    scheduleOnce(&Scene::leaveRound, delay);
}

void Scene::proceedToNextRound() {
    if (!getSelectedLottery() || !getBonusStep())
        return;
    getSelectedLottery()->setIsSelected(true);
    if (hasSelectedMultiplier())
        increaseAndUpdateWinValue();
    else
        updateLivesValue();
    if (getLives() >= 1 && searchNextUnselectedLottery(getBonusStep()->getOptions()))
        onRoundActivated();
    else
        showCongratulationsPage();
}

// ---- Win and lives

Label* Scene::getLivesLabel() const {
    return findLabel(getAnimationLayer(), tags::lives);
}

void Scene::updateWinValue() {
    setText(getWinLabel(), StringUtils::formatRewardValue(getWinValue()));
}

void Scene::increaseAndUpdateWinValue() {
    countWinUp(getWinValue() - getSelectedValue(), 0);
}

void Scene::updateLivesValue() {
    setText(getLivesLabel(), engine::String::create(engine::formatText(getLivesLabelFormat(), getLives())));
}

void Scene::recoverWinValue() {
    const auto* picks = getStep(1);
    for (const auto* option : searchSelectedLotteries(picks ? picks->getOptions() : nullptr)->all<GameLottery>())
        if (option->isMultiplier())
            setWinValue(getWinValue() + option->getRewardValue());
    updateWinValue();
}

void Scene::recoverLivesValue() {
    if (!getStep(0) || !getStep(0)->getSelected())
        return;
    const auto* choice = searchSelectedByServerGameLottery(getStep(0));
    setLives(choice ? static_cast<long long>(choice->getRewardValue()) : 0);
    const auto* picks = getStep(1);
    for (const auto* option : searchSelectedLotteries(picks ? picks->getOptions() : nullptr)->all<GameLottery>())
        setLives(getLives() + getLivesOf(option));
    updateLivesValue();
}
