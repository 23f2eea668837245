/*
 * Runs a bonus in which shells are opened for picks. A click locks the shells and passes the
 * button on; showSelectionResultAnimation then opens it and either lets the game go on, reveals
 * the missed options when no lives are left, or opens everything and goes to the summary. The
 * steps share the selected node, the selected lottery and the list of closed buttons, which
 * shrinks with each opened shell. Both selections must be set before animateShell, which reads
 * them and answers a duration that the following steps are timed by.
 */
#include "Classes/Games/Shared/RererazeVadeBonusSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::String;
using Scene = RererazeVadeBonusSceneLayer;

// The label in a shell and the holder of the companions are found by this tag too.
constexpr int animatedTag = 5;  // of a page's node with a timeline
// findContent goes up half of this, so a change here moves both the shell and its label.
constexpr int shellLevels = 4;  // from its button up

static bool isAllPicks(const GameLottery* option) {
    const auto* type = option->getRewardTypeString();
    return type && type->getText() == "AllPicks";
}

/// Null above the scene.
static Node* findAncestor(Node* node, int levels) {
    // Zero levels give the node itself, and a null node stays null.
    for (; node && levels > 0; --levels)
        node = node->getParent();
    return node;
}

/// What lies in the shell is written there.
static Node* findContent(Node* button) {
    const auto* holder = findAncestor(button, shellLevels / 2);
    return holder ? holder->getChildByTag(animatedTag) : nullptr;
}

// The value loses its fraction before it is formatted: 12.7 is written as 12.
static String* fill(const String* format, double value) {
    return String::create(engine::formatText(format->getText(), static_cast<long long>(value)));
}

static void run(Node* node, const char* timeline) {
    if (node)
        CCBUtils::runTimeline(node, timeline);
}

static Node* findAnimated(const Node* page) {
    return page ? page->getChildByTag(animatedTag) : nullptr;
}

Node* Scene::findShell(Node* button) {
    return findAncestor(button, shellLevels);
}

// ---- Pages

void Scene::inflatePagesToLayers() {
    setBackgroundLayer(addPage(0, 2));
    setWelcomeLayer(addPage(1, 12));
    // Hidden as soon as it is added, so that it does not show before its time.
    hidePage(getWelcomeLayer());
    auto* shells = addPage(2, 5);
    shells->setCascadeOpacityEnabled(true);
    setGameLayer(shells);
    setCongratulationsLayer(addPage(3, 13));
    setForegroundLayer(addPage(4, 14));
    // Has to come after setForegroundLayer, since runForeground looks for its node there and does
    // nothing without the layer.
    runForeground("Show Bonus Mermaid Timeline");
}

void Scene::runForeground(const char* timeline) const {
    constexpr int mermaid = 1000;
    run(getForegroundLayer() ? getForegroundLayer()->getChildByTag(mermaid) : nullptr, timeline);
}

void Scene::onPrepareUIComplete() {
    getBackgroundMusicChannel()->play(getBonusBackgroundMusic());
}

void Scene::initClickListeners() {
    // The list must exist before the loop fills it and enableShells walks it. Its order is that of
    // the shells in the container, which onStateRecovered relies on.
    setShellButtons(engine::Array::create());
    if (getShellsContainer())
        for (const auto* shell : getShellsContainer()->getChildren()->all<Node>())
            if (auto* button = engine::cast<engine::SpriteMenuItem>(
                    NodeUtils::getChildByTagPath(shell, getShellButtonTagPath()))) {
                button->setTarget(this, &Scene::shellClicked);
                getShellButtons()->addObject(button);
            }
    // They stay locked until onGameplayStarted or onRoundActivated unlocks them.
    enableShells(false);
    bindButton(getStartButton(), this, &Scene::startButtonClicked);
    bindButton(getBackButton(), this, &Scene::backButtonClicked);
}

void Scene::onWelcomeScreenShown() {
    playSoundEffect(getSoundEffect_WelcomePopup());
    const auto* picks = searchSelectedByServerGameLottery(getBonusStep());
    // The label's own text from the layout is the format. Writing the result replaces it, so the
    // place for the number is gone afterwards.
    if (auto* label = getWelcomeDescriptionLabel(); label && picks)
        setText(label, fill(String::create(label->getString()), picks->getRewardValue()));
    run(findAnimated(getWelcomeLayer()), "Run");
}

void Scene::startButtonClicked(engine::Object*) {
    // When no lives could be chosen the button stays enabled and can be pressed again.
    if (!chooseLives())
        return;
    getStartButton()->setTouchEnabled(false);
    handleLivesSelectionComplete();
    playSoundEffect(getSoundEffect_WelcomeStartButton());
}

// ---- Shells

void Scene::enableShells(bool enabled) {
    // Reaches only closed shells. Opened ones have left the list, so unlocking the rest does not
    // make them clickable again.
    for (auto* button : getShellButtons()->all<engine::MenuItem>())
        button->setTouchEnabled(enabled);
}

void Scene::selectShell(engine::SpriteMenuItem* button) {
    setSelectedNode(button);
    if (!button)
        return;
    // Needed although shellClicked locks all shells: once out of the list, this button is no
    // longer reached by enableShells.
    button->setTouchEnabled(false);
    getShellButtons()->removeObject(button);
}

engine::SpriteMenuItem* Scene::getLastShell() const {
    return engine::cast<engine::SpriteMenuItem>(getShellButtons()->lastObject());
}

void Scene::shellClicked(engine::Object* button) {
    constexpr float untilMist = 0.4f;
    playSoundEffect(getSoundEffect_ChooseShell());
    playSoundEffect(getSoundEffect_PinkMist(), untilMist);
    if (refusesPicks())
        return;
    selectShell(engine::cast<engine::SpriteMenuItem>(button));
    // After the selection is made, so this locks the shells that remain; onRoundActivated opens
    // them for the next pick.
    enableShells(false);
    handleSelection(getSelectedNode());
}

void Scene::showSelectionResultAnimation() {
    constexpr float untilOpen = 2;
    const auto* option = getSelectedLottery();
    const bool isExtra = option->isExtraSelection(), isAll = isAllPicks(option);
    showPaidLife();
    playSoundEffect(isExtra                  ? getSoundEffect_ExtraPicksRevealed()
                    : isAll                  ? getSoundEffect_AllPicksRevealed()
                    : option->isMultiplier() ? getSoundEffect_PrizeRevealed()
                                             : nullptr,
                    untilOpen);
    if (getLives() == 0)
        playSoundEffect(getSoundEffect_NoMorePicks(), untilOpen);

    // The waiting times add up. With a timeline of 2 seconds and the default settings, the shell
    // takes 2 + 0.8 = 2.8; on the last pick the reveal adds 4, and the result counts as complete
    // after 6.8.
    float seconds = animateShell();
    // This way skips handleAnimatingResultComplete: openAllShells runs once the shell is open and
    // itself schedules the summary.
    if (isAll)
        return scheduleOnce(&Scene::openAllShells, seconds);
    if (getLives() == 0)
        seconds += animateShellsForNoPicksDelayed(seconds);
    handleAnimatingResultComplete(seconds);
}

// The first matching kind wins, with all picks tested first. An option of no known kind leaves the
// label as it is.
void Scene::writeContent(Node* button, const GameLottery* option) const {
    auto* label = findContent(button);
    if (isAllPicks(option))
        setText(label, getLocalizedString_BonusGameplayAllPicks());
    else if (option->isExtraSelection())
        setText(label, fill(getLocalizedString_BonusGameplayAddPicksFormat(), option->getRewardValue()));
    else if (option->isMultiplier())
        setText(label, fill(getLocalizedString_BonusGameplayWinPrizeFormat(), option->getRewardValue()));
}

Node* Scene::findCompanion(const Node* shell) const {
    const auto* companions = findAnimated(getGameLayer());
    // Shell and companion are paired by equal tags, so a shell whose tag is missing there simply
    // has none.
    return companions ? companions->getChildByTag(shell->getTag()) : nullptr;
}

float Scene::animateShell() {
    auto* button = getSelectedNode();
    auto* shell = findShell(button);
    if (!shell)
        return 0;
    const bool isAll = isAllPicks(getSelectedLottery());
    writeContent(button, getSelectedLottery());
    // The timeline's name is made of the item name, for instance ShellSelection or
    // ShellSelectionAllPicksType, and the layout has to use the same names.
    const float seconds =
        CCBUtils::runTimeline(shell, (getItemName() + (isAll ? "SelectionAllPicksType" : "Selection")).c_str());
    run(findCompanion(shell), "Run");
    // All picks changes no counter by itself, so its label stays in the shell.
    if (!isAll)
        moveContent(button, seconds);
    return seconds + getRewardLabelMoveAnimationDuration();
}

/// A copy of the label flies to the counter that it changes.
void Scene::moveContent(Node* button, float delay) {
    constexpr float rate = 2, shrinking = 0.5f;
    const auto* label = engine::cast<engine::Label>(findContent(button));
    if (!label)
        return;
    const Node* counter = hasSelectedMultiplier()                    ? getTotalWinLabel()
                          : getSelectedLottery()->isExtraSelection() ? getPicksLabel()
                                                                     : nullptr;
    // The copy moves within the game layer, so the position of the counter's parent has to be
    // valid in that layer's coordinates.
    const engine::Point target = counter ? counter->getParent()->getPosition() : engine::Point();
    const float seconds = getRewardLabelMoveAnimationDuration();
    auto* copy = NodeUtils::cloneLabelIntoAncestor(label, getGameLayer());
    // Out of the shell the copy no longer inherits its scale and gets it directly. ScaleBy then
    // halves that: 0.8 ends as 0.4.
    copy->setScale(findShell(button)->getScale());
    // Hidden until the shell's timeline is over, or it would cover the label while the shell still
    // opens. The sequence removes it at the end.
    copy->setVisible(false);
    copy->runAction(engine::Sequence::create(
        {engine::DelayTime::create(delay), engine::SetVisible::create(true),
         engine::Spawn::create(
             {engine::Ease::create(engine::MoveTo::create(seconds, target), engine::easing::inOut, rate),
              engine::ScaleBy::create(seconds, shrinking)}),
         engine::RemoveSelf::create()}));
}

void Scene::handleAllPicksRewardType() {
    constexpr float untilSummary = 0.5f;
    // Marks the all picks option itself as taken, so that the search below does not find it again.
    getSelectedLottery()->setIsSelected(true);
    playSoundEffect(getSoundEffect_PinkMist());
    playSoundEffect(getSoundEffect_AllPrizesAwarded());
    const double before = getWinValue();
    float seconds = 0;
    // Ends because each option found is marked as selected. Options are dealt to closed shells
    // from the end of the list. Only multipliers add to the win: 5 before, with prizes of 2 and 3,
    // makes 10. The shells open at the same time, so the last duration stands for the wait.
    while (auto* option = searchNextUnselectedLottery(getBonusStep()->getOptions())) {
        setSelectedLottery(option);
        selectShell(getLastShell());
        if (option->isMultiplier())
            setWinValue(getWinValue() + option->getRewardValue());
        seconds = animateShell();
        option->setIsSelected(true);
    }
    showAllPrizes(before, seconds);
    playSoundEffect(getSoundEffect_AllPicksRevealed(), seconds);
    scheduleOnce(&Scene::openSummary, seconds + untilSummary);
}

float Scene::animateShellsForNoPicksDelayed(float delay) {
    auto* timeline = String::create(getItemName() + "sSelectionNoPicks");
    // Keeps the option just opened out of the missed ones.
    getSelectedLottery()->setIsSelected(true);
    // The prize counts up when the flying label has arrived, at the moment the other shells begin
    // to open.
    scheduleOnce(&Scene::countPrizeUp, delay);
    // These options are only shown: they are neither marked as selected nor added to the win. If
    // the shells run out first, the remaining options are dropped.
    for (const auto* option : searchUnselectedLotteries(getBonusStep()->getOptions())->all<GameLottery>()) {
        auto* button = getLastShell();
        auto* shell = findShell(button);
        if (!shell)
            break;
        getShellButtons()->removeObject(button);
        writeContent(button, option);
        // Stops whatever the shell still runs, before the reveal is scheduled on it.
        shell->stopAllActions();
        runTimelineDelayed(shell, timeline, delay);
        runTimelineDelayed(findCompanion(shell), String::create("Run"), delay);
    }
    // A setting, not the measured length of the timelines, so it has to be long enough for them.
    return getShellsForNoPicksAnimationDuration();
}

void Scene::onStateRecovered() {
    constexpr float untilMist = 0.3f, untilPrizes = 0.8f;
    const auto* shells = getStep(1);
    for (auto* option : searchSelectedLotteries(shells ? shells->getOptions() : nullptr)->all<GameLottery>()) {
        setSelectedLottery(option);
        // Index 0 is a different shell each time, because selectShell removes the one before.
        // Three recovered picks open the first three shells, whichever the player had touched.
        selectShell(getShellButtons()->at<engine::SpriteMenuItem>(0));
        animateShell();
    }
    playSoundEffect(getSoundEffect_PinkMist(), untilMist);
    playSoundEffect(getSoundEffect_AllPrizesAwarded(), untilPrizes);
}

// ---- Counters

void Scene::writeTotalWin() {
    setText(getTotalWinLabel(), fill(getLocalizedString_BonusGameplayWinMultiplierFormat(), getWinValue()));
}

void Scene::updateWinValue() {
    writeTotalWin();
    // Kept in step with the label, as the next count starts from here.
    shownWinPrize = static_cast<long long>(calculateWinSum());
    setText(getWinPrizeLabel(), convertToAmountString(calculateWinSum()));
}

void Scene::increaseAndUpdateWinValue() {
    constexpr float delay = 0.1f, seconds = 0.4f;
    writeTotalWin();
    // Read before shownWinPrize is overwritten. From 500 to 800 the label starts at 500 and gains
    // 300 within 0.4 seconds, after a pause of 0.1.
    const auto from = static_cast<double>(shownWinPrize);
    shownWinPrize = static_cast<long long>(calculateWinSum());
    countUp(getWinPrizeLabel(), from, static_cast<double>(shownWinPrize) - from, seconds, this,
            &Scene::convertToWinValueStringFormat, delay);
}

// ---- The end

void Scene::onCongratulationScreenShown() {
    constexpr float seconds = 5.7f;
    playSoundEffect(getSoundEffect_SummaryPopup());
    countSummaryUp(seconds);
    run(findAnimated(getCongratulationsLayer()), "Run");
}

void Scene::backButtonClicked(engine::Object*) {
    // The player may leave before the summary's 5.7 seconds are over, so the label's actions and
    // the sounds are stopped before the exit.
    if (getCongratulationsWinLabel())
        getCongratulationsWinLabel()->stopAllActions();
    locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
    exitGame();
}

void Scene::onGameCompleted() {
    runForeground("Hide Bonus Mermaid Timeline");
}
