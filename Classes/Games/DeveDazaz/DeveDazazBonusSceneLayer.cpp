/*
 * Runs a bonus round of picking apples that are either won or poisoned. It starts by itself once
 * the welcome animation ends; the apples then appear one after the other and are enabled together.
 * A picked apple is eaten first, and only afterwards does the win grow or the sleep begin. Which
 * summary page ends the game is settled when the pages are built, from the options of step 1.
 */
#include "Classes/Games/DeveDazaz/DeveDazazBonusSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/TimelineRun.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Text/Label.h"

using engine::Array;
using engine::Node;
using engine::String;
using Base = PicksBonusSceneLayer;
using Scene = DeveDazazBonusSceneLayer;

static constexpr const char* transformation = "run transformation";

// A missing node or timeline counts as 0 seconds, so callers can add up durations without checks.
static float run(Node* node, const String* timeline) {
    return node && timeline ? CCBUtils::runTimeline(node, timeline, false) : 0;
}

static float runTransformation(Node* node) {
    return node ? CCBUtils::runTimeline(node, transformation) : 0;
}

// ---- Pages

bool Scene::isPoisonedBeforeLastApple() const {
    // A strike in the last place does not count: win, strike, win is poisoned, while win, win,
    // strike is not. The check for an empty list guards pop_back.
    const auto* apples = getStep(1);
    auto options = apples ? apples->getOptions()->all<GameLottery>() : std::vector<GameLottery*>();
    if (!options.empty())
        options.pop_back();
    return std::ranges::any_of(options, &GameLottery::isStrike);
}

void Scene::inflatePagesToLayers() {
    constexpr int poisonedSummary = 3, plainSummary = 4;
    // This must be known before the congratulations page is added, since it chooses the layout;
    // the summary's sounds and animations follow the same flag later.
    isPoisonedSummary = isPoisonedBeforeLastApple();
    setBackgroundLayer(addPage(0, 2));
    setWelcomeLayer(addPage(1, 12));
    setGameLayer(addPage(2, 5));
    setCongratulationsLayer(addPage(isPoisonedSummary ? poisonedSummary : plainSummary, 13));
    // Opacity set on the layer then reaches its children too, so the page can fade as a whole.
    NodeUtils::enableCascadeOpacityInTree(getGameLayer(), true);
    hidePage(getBackgroundLayer());
    hidePage(getGameLayer());
}

Array* Scene::getShareCheckboxTagPath() const {
    return getConfiguration()->getTagPath(
        Array::create({String::create("9"), String::create("8"), String::create("29102"), String::create("29103")}),
        "Bonus", "ShareCheckboxTagPath");
}

void Scene::initClickListeners() {
    Base::initClickListeners();
    bindButton(getBackButton(), this, &Scene::exitGameClicked);
}

void Scene::onPrepareUIComplete() {
    assignLocalizedStringsToChildLabels();
    getBackgroundMusicChannel()->play(getBackgroundMusic());
}

void Scene::onWelcomeScreenShown() {
    playSoundEffect(getSoundPopupWelcome());
    playSoundEffect(getSoundEvilQueenSpeakWithMirror());
    // No button starts the game here: the end of this timeline does.
    TimelineRun::start(getEvilQueenAnimationNode(), transformation, this, &Scene::handleGameStarted);
}

void Scene::handleGameStarted() {
    chooseLives();
    handleLivesSelectionComplete();
}

void Scene::onCongratulationScreenShown() {
    if (isPoisonedSummary)
        playSoundEffect(getSoundPopupSummaryPoisoned());
    playSoundEffect(getSoundPopupSummary());
    playSoundEffect(getSoundCounterWin());
    runTransformation(getCongratulationsLayerCCB());
    // The prince appears only after the rotation has finished, while the win below starts counting
    // at once.
    if (isPoisonedSummary)
        TimelineRun::start(getDeveDazazPoisonedCongratulationsCCB(), getDeveDazazPoisonedRotationTimelineName(), this,
                           &Scene::showPrinceCongratulationAnimation);
    countSummaryUp(getFinalWinIncreaseDuration());
}

void Scene::showPrinceCongratulationAnimation() {
    showPage(getPrinceCongratulationsLayerCCB());
    runTransformation(getPrinceCongratulationsLayerCCB());
}

void Scene::exitGameClicked(engine::Object* button) {
    // Touch goes off first, so a second tap cannot close the game twice.
    static_cast<engine::MenuItem*>(button)->setTouchEnabled(false);
    playSoundEffect(getSoundPopupSummaryClose());
    backToGameClicked();
}

// ---- Apples

/// The apple has a menu with its button.
static Node* appleOf(const Node* button) {
    // The way up undoes the path in getItems: from the button to its menu, to the node tagged 13,
    // to the apple itself.
    return button->getParent()->getParent()->getParent();
}

std::vector<Node*> Scene::getItems() const {
    constexpr int apple = 13, menu = 1;
    std::vector<Node*> buttons;
    const auto* apples = getApplesContainerNode();
    // The apples are expected to carry the tags 0 to count - 1. One without a button is skipped,
    // which moves the later ones forward in the result.
    for (int tag = 0; apples && tag < static_cast<int>(apples->getChildren()->count()); ++tag) {
        const Node* place = NodeUtils::getChildByTagPath(apples, tag, apple, menu);
        if (auto* button = place ? place->getChildren()->at<Node>(0) : nullptr)
            buttons.push_back(button);
    }
    return buttons;
}

void Scene::onGameplayStarted() {
    constexpr float between = 0.5f;
    showPage(getBackgroundLayer());
    playSoundEffect(getSoundEvilQueenChooseApple(), getEvilQueenChooseAppleSoundDelay());
    runTransformation(getDeveDazazCCB());
    float delay = 0, sum = 0;
    for (const auto* button : getItems()) {
        // An apple opened before a restart does not appear again, but it still takes up its half
        // second.
        if (!isOpen(button))
            runTimelineDelayed(appleOf(button), getDeveDazazAppleAppeareTimelineName(), delay);
        sum += delay;
        delay += between;
    }
    // The wait is a third of all delays added together, not the last delay: seven apples have
    // delays from 0 to 3 s, in sum 10.5 s, and become ready after 3.5 s.
    scheduleOnce(&Scene::prepareAppleButtonForChoosing, sum / 3);
}

void Scene::prepareAppleButtonForChoosing(float) {
    for (const auto* button : getItems())
        if (!isOpen(button))
            runTransformation(appleOf(button));
    enableItems(true);
}

bool Scene::hasPicksLeft() const {
    const auto* apples = getStep(1);
    // Picking also ends when no more unopened apples remain than there are lives: with two lives,
    // three apples allow another pick and two do not.
    return Base::hasPicksLeft() &&
           (!apples || searchUnselectedLotteries(apples->getOptions())->count() > static_cast<unsigned>(getLives()));
}

double Scene::getWinOf(const GameLottery* option) const {
    const auto* consolation = getStep(2) ? getStep(2)->getOptions()->at<GameLottery>(0) : nullptr;
    // A losing option with index 0 in step 1 is worth the first reward of step 2, if that step
    // exists. Other options have the base's value.
    if (!option->isMultiplier() && consolation && getOptionIndex(getStep(1), option) == 0)
        return consolation->getRewardValue();
    return Base::getWinOf(option);
}

static String* describe(const GameLottery* option) {
    return StringUtils::formatAmount(option->getRewardValue());
}

float Scene::openItem(Node* button, const GameLottery* option, Opening opening) {
    Node* apple = appleOf(button);
    // An apple opened earlier simply vanishes, without sound or eating, and takes no time.
    if (opening == Opening::Recovered) {
        apple->setVisible(false);
        return 0;
    }
    if (opening == Opening::Missed) {
        // The values of the apples left over are revealed only after a losing pick.
        if (!hasSelectedMultiplier()) {
            setText(NodeUtils::getChildByTagPath(apple, 13, 6, 7), describe(option));
            run(apple, getDeveDazazAsleepTimelineName());
        }
        return 0;
    }
    playSoundEffect(option->isMultiplier() ? getSoundAppleWin() : getSoundAppleLose());
    run(apple, getDeveDazazAppleDisappeareTimelineName());
    return eat(getSelectedLottery());
}

/// Answers when she has done with it.
float Scene::eat(const StrongPointer<GameLottery>& option) {
    const float eating = run(getDeveDazazCCB(), getDeveDazazEatingAppleTimelineName());
    runDelayedAction(
        engine::CallClosure::create([this, option] { option->isMultiplier() ? enjoy(option) : fallAsleep(); }), eating);
    const auto* then = option->isMultiplier() ? getDeveDazazVictoryTimelineName() : getDeveDazazPoisonedTimelineName();
    return eating + CCBUtils::getTimelineDuration(getDeveDazazCCB(), then);
}

void Scene::enjoy(const GameLottery* option) {
    run(getDeveDazazCCB(), getDeveDazazVictoryTimelineName());
    setText(getWinValueFromAppleLabel(), describe(option));
    // The win grows here and not in openItem, so the counter moves only after the apple is eaten.
    Base::increaseAndUpdateWinValue();
}

void Scene::fallAsleep() {
    const auto* engine = getController() ? getController()->getGameplayEngine() : nullptr;  // he may log in anew
    auto* zone = engine ? engine->getPlayerZone() : nullptr;
    // The flag is set in the player's zone data, not in this scene. If any link on the way there
    // is missing it is left out, and the falling asleep goes on regardless.
    if (zone && zone->getPlayerZoneData())
        zone->getPlayerZoneData()->setIconTurnHorizontal(true);
    run(getDeveDazazCCB(), getDeveDazazPoisonedTimelineName());
    setText(getWinValueFromAppleLabel(), String::create());  // the last one's
    updateWinValue();                                        // there may be a consolation
}

// This mirrors openItem: after a win the left apples run nothing and only the page's delay counts;
// after a loss they run the sleep timeline, measured on the first apple.
float Scene::getMissedItemsDuration() const {
    if (hasSelectedMultiplier())
        return getCongratsPageDelay();
    const auto buttons = getItems();
    return buttons.empty() ? 0
                           : CCBUtils::getTimelineDuration(appleOf(buttons.front()), getDeveDazazAsleepTimelineName());
}
