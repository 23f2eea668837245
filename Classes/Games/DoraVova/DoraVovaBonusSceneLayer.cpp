/*
 * Runs a bonus in three stages: the player picks a sledge for lives, breaks crystals during a
 * ride, and sees a summary. Each broken crystal takes an option of the bonus step, which either
 * costs a life at once or sends a reward flying to the multiplier counter. The ride ends when no
 * options are left, or when no lives are left and the last reward has landed and the last crystal
 * has broken. The shown counters are kept apart from the real values, so that they can lag behind
 * and count up.
 */
#include "Classes/Games/DoraVova/DoraVovaBonusSceneLayer.h"

#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Text/Label.h"

using engine::Label;
using engine::Node;
using engine::String;
using Base = SimpleBaseStrikeBonusSceneLayer;
using Scene = DoraVovaBonusSceneLayer;

static String* describe(const String* format, const GameLottery* option) {
    // The format takes an integer, so a fraction is cut off: 2.5 is shown as 2.
    return String::create(engine::formatText(format->getText(), static_cast<int>(option->getRewardValue())));
}

Label* Scene::findLabelIn(const Node* node, const engine::Array* path) const {
    return node && path ? engine::cast<Label>(NodeUtils::getChildByTagPath(node, path)) : nullptr;
}

// ---- The pages lie in one layout

void Scene::inflatePagesToLayers() {
    const auto* root = addWholeLayout();
    takePages([&](const char* name) { return findPage(root, name); });
    // All pages come from one layout and would otherwise show together.
    hidePage(getWelcomeLayer());
    hidePage(getGameLayer());
    hidePage(getCrystalsTestNode());
    if (const auto* crystals = getCrystalsPoolNode())
        for (auto* crystal : crystals->getChildren()->all<Node>())
            crystal->setVisible(false);
}

void Scene::initClickListeners() {
    constexpr float edge = 0.28f;
    Base::initClickListeners();
    if (!getWelcomeSledgesMenu())
        return;
    const auto sledges = getWelcomeSledgesMenu()->getChildren()->all<engine::MenuItem>();
    for (auto* sledge : sledges) {
        bindButton(sledge, this, &Scene::sleighButtonClicked);
        // The last sledge keeps its full touch area; the others get a smaller one.
        if (sledge != sledges.back())
            sledge->setTouchAreaRelatively(edge, edge, 1 - edge, 1 - edge);
    }
}

void Scene::onPrepareUIComplete() {
    getBackgroundMusicChannel()->play(getBackgroundMusic());
}

void Scene::onWelcomeScreenShown() {
    playSoundEffect(getSound_WelcomePopup());
}

void Scene::onGameCompleted() {
    Base::onGameCompleted();
    getBackgroundMusicChannel()->stop();
}

// ---- The choice of a sledge

void Scene::sleighButtonClicked(engine::Object* sender) {
    // The choice comes last in this condition, so no option is used up when there is nowhere to
    // show the rewards.
    const auto* places = getWelcomeLivesRewardsNode();
    if (!places || places->getChildren()->isEmpty() || !chooseLives())
        return;
    playSoundEffect(getSound_SledgePicked());
    const auto rewardNodes = places->getChildren()->all<Node>();
    const auto others = getOptionsLeft();
    // One index runs over the reward nodes, the other over the options not taken. If the second of
    // three sledges is taken, the nodes get others[0], the selected option and others[1].
    std::size_t place = 0, next = 0;
    for (auto* sledge : getWelcomeSledgesMenu()->getChildren()->all<engine::MenuItem>()) {
        // Done before anything can be skipped, so that no sledge can be picked twice.
        sledge->setEnabled(false);
        const bool isTaken = sledge == sender;
        const auto* option = isTaken ? getSelectedLottery() : next < others.size() ? others[next++] : nullptr;
        Node* reward = place < rewardNodes.size() ? rewardNodes[place++] : nullptr;
        if (!option || !reward)
            continue;
        setText(findLabelIn(reward, getWelcomeRewardLabelTagPath()), describe(getLivesPickRewardFormat(), option));
        if (isTaken)
            run(reward, getRevealLivesTimelineName());
        else if (getUnrevealLivesTimelineName())
            runTimelineDelayed(reward, getUnrevealLivesTimelineName(), getLivesPickUnselectionDelay());
    }
    updateLives(getLives());
    scheduleOnce(&Scene::startRide, getWelcomeLayerHidingDelay());
}

void Scene::startRide(float) {
    sendSettleBonus();  // once more, as the server knows it
    handleLivesSelectionComplete();
}

// ---- The ride

std::vector<Node*> Scene::getWolves() const {
    return getWolvesContainerNode() ? getWolvesContainerNode()->getChildren()->all<Node>() : std::vector<Node*>();
}

void Scene::onGameplayStarted() {
    // The first two wolves in the container form the first row; the rest get the timeline of the
    // second.
    constexpr int firstRow = 2;
    // The choice of the sledge has already shown the lives, so unless they have changed since,
    // this counts by zero and just plays the timeline.
    updateLives(getLives());
    updateMultiplier(getWinValue());
    run(getMovingLandscapeCCB(), getLandscapeLoopTimelineName());
    int number = 0;
    for (auto* wolf : getWolves())
        run(wolf, number++ < firstRow ? getFirstRowWolfTimelineName() : getSecondRowWolfTimelineName());
    run(getSledgeRiderCCB(), getRiderLoopTimelineName());
    startLaunchingCrystals();
}

// ---- The counters

Label* Scene::getLivesHUDLabel() const {
    return findLabelIn(getLivesHUDLabelCCB(), getHUDLabelTagPath());
}

Label* Scene::getMultiplierHUDLabel() const {
    return findLabelIn(getMultiplierHUDLabelCCB(), getHUDLabelTagPath());
}

float Scene::count(Node* counter, Label* label, double from, double to) {
    // The timeline's length sets the pace of the counting, so both finish together.
    const float seconds = run(counter, getHUDValueUpdateTimelineName());
    countUp(label, from, to - from, seconds);
    return seconds;
}

float Scene::updateLives(long long lives) {
    // The exchange stores the new number and hands over the old one. Going from 3 lives to 2
    // counts from 3 by -1.
    return count(getLivesHUDLabelCCB(), getLivesHUDLabel(), static_cast<double>(std::exchange(shownLives, lives)),
                 static_cast<double>(lives));
}

float Scene::updateMultiplier(double multiplier) {
    return count(getMultiplierHUDLabelCCB(), getMultiplierHUDLabel(), std::exchange(shownMultiplier, multiplier),
                 multiplier);
}

// ---- Crystals

long long Scene::getLivesOf(const GameLottery* option) const {
    return option->isStrike() ? -1 : 0;
}

double Scene::getWinOf(const GameLottery* option) const {
    return option->isStrike() ? 0 : option->getRewardValue();
}

bool Scene::crystalReleased(Node* crystal) {
    const auto* picks = getBonusStep();
    // With no option left there is nothing to put into the crystal, so it doesn't break and the
    // ride is over.
    if (!picks || !searchNextUnselectedLottery(picks->getOptions())) {
        endRide();
        return false;
    }
    if (!handleSelection(crystal))
        return false;
    auto* option = getSelectedLottery();
    // Marked so that the next search for an unselected option passes over it.
    option->setIsSelected(true);
    // Held until crystalDetonated, which decides whether a reward flies.
    rewards[crystal] = option;
    setText(findLabelIn(crystal, getCrystalRewardLabelTagPath()),
            option->isStrike() ? getCrystalPickStrikeFormat() : describe(getCrystalPickMultiplierFormat(), option));
    playSoundEffect(option->isStrike() ? getSound_Gem_Strike() : getSound_Gem_Multiplier());
    // A lost life shows at once; a multiplier shows when its label has flown to the counter.
    if (option->isStrike())
        updateLives(getLives());
    // The ride itself goes on until endWithoutLives finds that nothing is flying or breaking.
    if (getLives() < 1)
        stopLaunchingCrystals();
    return true;
}

void Scene::crystalDetonated(Node* crystal, float seconds) {
    // Emptying the entry makes sure that a reward is paid once. A crystal without an entry gets an
    // empty one here and is then ignored.
    const auto option = std::exchange(rewards[crystal], nullptr);
    if (!option || option->isStrike())
        return;
    // Queued before the flight starts, so that the ride can't end while the reward is on its way.
    flyingRewards.push_back(option->getRewardValue());
    flyToCounter(findLabelIn(crystal, getCrystalRewardLabelTagPath()), getMultiplierHUDLabel(), {.duration = seconds},
                 &Scene::rewardArrived);
}

void Scene::rewardArrived() {
    const double reward = flyingRewards.front();
    // Removed before endWithoutLives, which needs the queue to be empty after the last arrival.
    // Rewards are taken in order of departure, whichever label lands, and the total comes out the
    // same.
    flyingRewards.pop_front();
    endWithoutLives(updateMultiplier(shownMultiplier + reward));
}

void Scene::endWithoutLives(float delay) {
    // Asked after each arrival and each explosion; whichever comes last finds all three conditions
    // met. The delay lets the counter finish first.
    if (getLives() < 1 && flyingRewards.empty() && !areCrystalsBreaking())
        scheduleOnce(&Scene::endRide, delay);
}

void Scene::endRide(float) {
    stopLaunchingCrystals();
    // May be reached both by a crystal without an option and by the timer, but the summary must
    // open once.
    if (!std::exchange(isOver, true))
        showCongratulationsPage();
}

// ---- The summary

void Scene::onCongratulationScreenShown() {
    CCBUtils::stopTimeline(getMovingLandscapeCCB());
    for (auto* wolf : getWolves())
        CCBUtils::stopTimeline(wolf);
    CCBUtils::stopTimeline(getSledgeRiderCCB());
    hidePage(getGameLayer());
    playSoundEffect(getSound_SummaryPopup());
    countSummaryUp(getCongratsWinIncreaseDuration());
}
