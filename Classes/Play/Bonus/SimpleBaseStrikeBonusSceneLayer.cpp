/*
 * Plays a bonus of two steps: step 0 chooses the number of lives, and step 1 holds the options
 * that the picks use up. handleSelection() settles a pick and changes win and lives at once, while
 * the labels follow as the animation goes on. After that, proceedToNextRound() marks the option as
 * used and either opens the next round or shows the summary. After a restart, win and lives are
 * worked out again from the options marked as selected.
 */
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
    if (shouldRecoverState())
        proceedToNextBonusStep();  // also where nobody settles the choice
    recoverWinValue();
    recoverLivesValue();
    onPrepareUIComplete();
    locateShareCheckbox(getCongratulationsLayer());
    assignLocalizedStringsToChildLabels();
    hideCongratulationsPage();
    // A new game waits on the welcome page for the choice of lives; a recovered one has made it
    // and goes on with the picks.
    if (!shouldRecoverState())
        return showWelcomePage();
    onStateRecovered();
    openPicks();
}

void Scene::openPicks() {
    hideWelcomePage();
    if (!hasPicksLeft())
        return showCongratulationsPage();  // the last one was made before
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
    // Without this the page's children would keep their own opacity during the fade. The action
    // runs on after the method returns, so openPicks() shows the next page while this one fades.
    NodeUtils::enableCascadeOpacityInTree(page, true);
    page->runAction(engine::Sequence::create({engine::FadeOut::create(seconds), engine::SetVisible::create(false)}));
}

// ---- The choice of lives

GameLottery* Scene::getLivesChoice() const {
    const auto* options = getStep(0) ? getStep(0)->getOptions() : nullptr;
    auto* marked = searchSelectedLottery(options);
    // Without a marked option the first one counts as the choice. The result is null when the step
    // or its options are missing.
    return marked || !options ? marked : options->at<GameLottery>(0);
}

bool Scene::chooseLives() {
    auto* choice = getLivesChoice();
    // Refuses a choice after step 0, and a second tap on a choice that is already set but whose
    // step hasn't been left yet.
    if (getStepIndex(getBonusStep()) != 0 || (choice && choice == getSelectedLottery()) || refusesPicks())
        return false;
    // Comes first, as getSelectedValue() on the next line reads the selected option.
    setSelectedLottery(choice);
    setLives(static_cast<long long>(getSelectedValue()));
    sendSettleBonus();
    return true;
}

void Scene::handleLivesSelectionComplete() {
    if (getStepIndex(getBonusStep()) > 0)
        return;  // a second tap
    proceedToNextBonusStep();
    updateLivesValue();
    openPicks();
}

void Scene::handleLivesSelectionComplete(float delay) {
    scheduleOnce(&Scene::openGameplay, delay);
}

void Scene::proceedToNextBonusStep() {
    // Moves on from step 0 alone, so a repeated call can't go past the picks.
    if (getStepIndex(getBonusStep()) == 0)
        activateNextStep();
}

// ---- Picks

long long Scene::getLivesOf(const GameLottery* option) const {
    const auto value = static_cast<long long>(option->getRewardValue());
    // The pick's own cost is included: an option with 3 extra lives gives 2, and a multiplier
    // gives -1.
    if (everyPickCostsALife())
        return (option->isExtraSelection() || option->isExtraStrikes() ? value : 0) - 1;
    // Where picks are free, a multiplier changes nothing, extra strikes add their value, and
    // anything else takes one life.
    if (option->isMultiplier())
        return 0;
    return option->isExtraStrikes() ? value : -1;
}

double Scene::getWinOf(const GameLottery* option) const {
    return option->isMultiplier() ? option->getRewardValue() : 0;
}

bool Scene::hasPicksLeft() const {
    const auto* picks = getStep(1);
    // Lives alone decide when there is no second step; otherwise an unselected option must remain
    // too.
    return getLives() > 0 && (!picks || searchNextUnselectedLottery(picks->getOptions()));
}

bool Scene::handleSelection(engine::Node* item) {
    auto* option = getBonusStep() ? searchNextUnselectedLottery(getBonusStep()->getOptions()) : nullptr;
    // An option stays unselected until its round ends, unless a subclass marks it sooner. The
    // search therefore finds the same one again during its animation, and this turns a second tap
    // away.
    const bool isShowingIt = option && option == getSelectedLottery();
    if (!option || isShowingIt || getLives() < 1 || refusesPicks())
        return false;  // or the summary is on its way
    setSelectedNode(engine::cast<engine::SpriteMenuItem>(item));
    setSelectedLottery(option);
    logSelectedLottery(option);
    sendSettleBonus();
    // Win and lives have to be final before the animation starts, as it may ask hasPicksLeft()
    // whether this was the last pick.
    setWinValue(getWinValue() + getWinOf(option));
    setLives(getLives() + getLivesOf(option));
    showSelectionResultAnimation();
    return true;
}

void Scene::handleAnimatingResultComplete(float delay) {
    // A new call replaces the pending one, so quick picks don't leave the round twice.
    unschedule(&Scene::leaveRound);
    scheduleOnce(&Scene::leaveRound, delay);
}

void Scene::proceedToNextRound() {
    if (!getSelectedLottery() || !getBonusStep())
        return;
    // Must come before hasPicksLeft(), which would otherwise still find this option unselected.
    getSelectedLottery()->setIsSelected(true);
    if (hasSelectedMultiplier())
        increaseAndUpdateWinValue();
    else
        updateLivesValue();
    if (hasPicksLeft())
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
    // The pick's win is already in the total, so it is taken off again to get the start: a total
    // of 150 with a pick of 50 counts from 100.
    countWinUp(getWinValue() - (getSelectedLottery() ? getWinOf(getSelectedLottery()) : 0), 0);
}

void Scene::writeLives(long long count) {
    setText(getLivesLabel(), engine::String::create(engine::formatText(getLivesLabelFormat(), count)));
}

void Scene::updateLivesValue() {
    writeLives(getLives());
}

void Scene::showPaidLife() {
    // Takes the pick's change back and charges just its cost. With 3 lives and an option of 2
    // extra ones, the stored count is 4 and the label shows 4 - 1 - 1 = 2; updateLivesValue()
    // later writes the 4.
    writeLives(getLives() - getLivesOf(getSelectedLottery()) - 1);
}

void Scene::recoverWinValue() {
    const auto* picks = getStep(1);
    // Adds to the stored win, so it must run once. Options that aren't multipliers add 0.
    for (const auto* option : searchSelectedLotteries(picks ? picks->getOptions() : nullptr)->all<GameLottery>())
        setWinValue(getWinValue() + getWinOf(option));
    updateWinValue();
}

void Scene::recoverLivesValue() {
    if (!shouldRecoverState())
        return;
    const auto* choice = getLivesChoice();
    // Starts from the chosen number and replays each used option. Where every pick costs a life, a
    // choice of 3 followed by 2 extra lives and a multiplier gives 3 + 1 - 1 = 3.
    setLives(choice ? static_cast<long long>(choice->getRewardValue()) : 0);
    const auto* picks = getStep(1);
    for (const auto* option : searchSelectedLotteries(picks ? picks->getOptions() : nullptr)->all<GameLottery>())
        setLives(getLives() + getLivesOf(option));
    updateLivesValue();
}
