/*
 * Runs a bonus game whose steps take several picks. createGUI() prepares the pages and buttons,
 * then opens the welcome page, the summary or the game itself, depending on how far the bonus has
 * come. A touched item leads through handleItemSelection() to sendSettleBonus(); after showing the
 * result, the game calls proceedToNextRound(), which marks the option and either stays in the step
 * or leaves it. The selected option links these calls, so it has to stay set between them.
 */
#include "Classes/Play/Bonus/MultipliedGroupSelectionBonusSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Engine/Text/Label.h"

using engine::String;
using Scene = MultipliedGroupSelectionBonusSceneLayer;

void Scene::createGUI() {
    PagedBonusSceneLayer::createGUI();
    inflatePagesToLayers();
    initCurrentBonusStep();
    initClickListeners();
    hideCongratulationsPage();
    hideMultiplierSelectionPage();
    hideWelcomePage();
    onPrepareUIComplete();
    // Only a bonus that is neither settled nor under way begins with the welcome page. A settled
    // one passes through onStateRecovered() too, even if there was nothing to recover, before its
    // summary shows. A missing step means that all were played.
    if (!isBonusSettled() && !shouldRecoverState())
        return showWelcomePage();
    onStateRecovered();
    if (isBonusSettled() || !getBonusStep())
        return showCongratulationsPage();
    showGameplayPage();
    onGameplayStarted();
}

// ---- Pages

void Scene::onPrepareUIComplete() {
    assignLocalizedStringsToChildLabels();
    NodeUtils::adjustChildLabelVisualQuality(this, true, true, false);
    getBackgroundMusicChannel()->play(getBackgroundSound());
}

void Scene::showWelcomePage() {
    // Touches on the game stay off below the welcome page until startButtonClicked() turns them on
    // again.
    if (getGameplayLayer())
        getGameplayLayer()->setTouchEnabled(false);
    playSoundEffect(getWelcomeSound());
    PagedBonusSceneLayer::showWelcomePage();
}

void Scene::showCongratulationsPage() {
    playSoundEffect(getCongratulationsSound());
    PagedBonusSceneLayer::showCongratulationsPage();
}

String* Scene::constructWinCalcDescrValue() {
    constexpr const char* formats[2][2] = {
        {"%s_bonus_congrats_formula_description_Regular", "%s_bonus_congrats_formula_description_BonusMult"},
        {"%s_bonus_congrats_formula_description_ScatterMult",
         "%s_bonus_congrats_formula_description_ScatterBonusMult"}};
    const auto* zone = getGameplay() ? getGameplay()->getGameZone() : nullptr;
    // A multiplier of 1 counts as none. With a scatter multiplier of 3 and a bonus multiplier of 1
    // the indexes are [1][0], which picks the text for the scatter multiplier alone.
    const char* format = formats[getScatterMultiplier() > 1][getBonusMultiplier() > 1];
    return locator()->getLocalizer()->getString(
        String::create(engine::formatText(format, zone ? zone->getName() : nullptr)));
}

// ---- Buttons

void Scene::initClickListeners() {
    const auto isInLayout = [this](const char* page, const char* node) {
        return getConfiguration()->getTagPath(nullptr, "Bonus", page, node);
    };
    if (isInLayout("WelcomePage", "startButtonTagPath"))  // others begin by themselves
        bindButton(findNode<engine::Node>(getWelcomeLayer(), "WelcomeLayer", "WelcomePage", "startButtonTagPath"), this,
                   &Scene::startButtonClicked);
    // Without a configured menu the list is empty and the loop does nothing. The items start
    // visible but untouchable, so the game has to enable them when picks may begin. The hook comes
    // last, which lets a game change these defaults.
    for (auto* button :
         isInLayout("GameplayPage", "gameplayItemsMenuTagPath") ? getSelectionItemButtonsArr() : Buttons()) {
        button->setTarget(this, &Scene::selectionItemClicked);
        button->setVisible(true);
        button->setTouchEnabled(false);
        additionalConfigForEachSelectionBtn(button);
    }
    for (auto* button : isInLayout("MultiplierSelectionPage", "multiplierItemsMenuTagPath")
                            ? getMultiplierItemButtonsArr()
                            : Buttons()) {
        button->setTarget(this, &Scene::multiplierItemClicked);
        button->setTouchEnabled(false);
        additionalConfigForEachMultiplierBtn(button);
    }
    bindButton(findSummaryNode("exitButtonTagPath"), this, &Scene::exitButtonClicked);
}

Scene::Buttons Scene::getButtons(const engine::Node* menu) {
    return menu ? menu->getChildren()->all<engine::SpriteMenuItem>() : Buttons();
}

void Scene::enable(const Buttons& buttons, bool enabled) {
    for (auto* button : buttons)
        button->setTouchEnabled(enabled);
}

void Scene::startButtonClicked(engine::Object*) {
    stopSoundEffect(getWelcomeSound());
    hideWelcomePage();
    if (getGameplayLayer())
        getGameplayLayer()->setTouchEnabled(true);
    showGameplayPage();
    onGameplayStarted();
}

void Scene::selectionItemClicked(engine::Object* button) {
    setSelectedButton(engine::cast<engine::MenuItem>(button));
    handleItemSelection();
}

void Scene::onExitButtonClicked() {
    stopSoundEffect(getCongratulationsSound());
    exitGame();
}

// ---- Picks

bool Scene::handleItemSelection() {
    // The touched item doesn't matter here: if the first of three options is marked, the second
    // comes next, whichever item was touched. As the mark is set only in proceedToNextRound(),
    // that has to run between two picks, or the same option is found again. A refused pick clears
    // the selected option.
    auto* option = getBonusStep() ? searchNextUnselectedLottery(getBonusStep()->getOptions()) : nullptr;
    setSelectedLottery(refusesPicks() ? nullptr : option);
    if (!getSelectedLottery())
        return false;
    logSelectedLottery(getSelectedLottery());
    sendSettleBonus();
    return true;
}

void Scene::sendSettleBonus() {
    if (!getSelectedLottery())
        return;
    const int step = getStepIndex(getBonusStep());
    // An option with the number 17 goes out as its place within the first step, but as 17 in a
    // later one.
    settleBonus(step == 0 ? getOptionIndex(getBonusStep(), getSelectedLottery()) : getSelectedLottery()->getId(), step);
}

void Scene::proceedToNextRound() {
    if (!getSelectedLottery() || !getBonusStep())
        return;
    getSelectedLottery()->setIsSelected(true);
    // The mark has to be set before both questions. Even if the game wants another round, the step
    // ends once no option is left: with three options, the third pick always leads to leaveStep().
    if (shouldStartNewRound() && searchNextUnselectedLottery(getBonusStep()->getOptions()))
        onNewRoundStarted();
    else
        scheduleOnce(&Scene::leaveStep, getDelayForProceedToNextBonusStep());
}

void Scene::proceedToNextBonusStep() {
    engine::log("Get SelectionBonus Count = %d", getStepsCount());
    if (activateNextStep())
        onNewStepStarted();
    else
        showCongratulationsPage();
}
