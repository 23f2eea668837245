/*
 * Plays a picking bonus step by step. A click in limboPlayerClicked locks the menu, takes the
 * option that the server has settled and starts the walker; from there callbacks carry the pick
 * through attempt, walkingSkeletonStopped and showReward, and then back to the base class. The
 * menu, the waiting figures, the walking ones and the reward labels are matched by child index
 * alone, so the layout must keep them in one order. onBonusStepActivated brings the figures back
 * for the next pick.
 */
#include "Classes/Games/ZuraraDevorUdeve/ZuraraDevorUdeveBonusSceneLayer.h"

#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/TimelineRun.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::MenuItem;
using engine::Node;
using engine::String;
using Base = SimpleBaseSelectionBonusSceneLayer;
using Scene = ZuraraDevorUdeveBonusSceneLayer;

static std::vector<Node*> childrenOf(const Node* node) {
    return node ? node->getChildren()->all<Node>() : std::vector<Node*>();
}

static Node* childOf(const Node* node, int place) {
    return node ? node->getChildren()->at<Node>(static_cast<std::size_t>(place)) : nullptr;
}

/// Of a layout, or of a label alone.
static void fadeTo(Node* node, int opacity, float delay = 0) {
    constexpr float seconds = 0.5f;
    // The fade goes to the direct children one by one; what lies deeper in the layout is not
    // visited. A null node has no children here.
    for (auto* part : childrenOf(node))
        part->runDelayedAction(engine::FadeTo::create(seconds, opacity), delay);
    if (engine::cast<engine::Label>(node))
        node->runDelayedAction(engine::FadeTo::create(seconds, opacity), delay);
}

// ---- Pages

void Scene::initClickListeners() {
    Base::initClickListeners();
    for (auto* button : childrenOf(getLimboPlayersMenu()))
        bindButton(button, this, &Scene::limboPlayerClicked);
}

void Scene::onPrepareUIComplete() {
    assignLocalizedStringsToChildLabels();
    for (auto* player : childrenOf(getLimboPlayersCCBs()))
        CCBUtils::runTimeline(player, "Default Timeline");
    for (auto* player : childrenOf(getWalkingPlayersCCBs()))
        player->setVisible(false);
    // The two factors multiply to 1, so the label is back at its own size after 1.2 + 1.5 = 2.7
    // seconds and does not grow from round to round.
    if (auto* label = getPickPlayerLabel())
        label->runAction(engine::Repeat::create(
            engine::Sequence::create({engine::ScaleBy::create(1.2f, 1.2f), engine::ScaleBy::create(1.5f, 1 / 1.2f)})));
    // No pick is possible until startGameplay or onBonusStepActivated turns the menu on.
    setLimboPlayersEnabled(false);
    getBackgroundMusicChannel()->play(String::create("zuraradevorudeve_music_Bonus.mp3"));
}

void Scene::startGameplay() {
    // Only a bonus that resumes after its first step has to put the gate in place; at step 0
    // nothing runs.
    if (const int step = getStepIndex(getBonusStep()); step > 0)
        runGate("Recovery Timeline");
    fadeTo(getPickPlayerLabel(), 255);
    setLimboPlayersEnabled(true);
}

void Scene::onBonusStepActivated() {
    // The last walker leaves as all the waiting figures return, among them the one that
    // limboPlayerClicked faded out.
    fadeTo(walker, 0);
    for (auto* player : childrenOf(getLimboPlayersCCBs()))
        fadeTo(player, 255);
    runGate("Switch Timeline");
    fadeTo(getPickPlayerLabel(), 255);
    setLimboPlayersEnabled(true);
}

void Scene::onCongratulationScreenShown() {
    Base::onCongratulationScreenShown();
    getBackgroundMusicChannel()->stop();
    playSoundEffect("zuraradevorudeve_sfx_bonus_SummaryWindow.wav");
}

String* Scene::constructWinCalculateDescriptionValue() {
    return describeMultipliers({.both = "zuraradevorudeve_bonus_congrats_formula_description_WBSB",
                                .scatter = "zuraradevorudeve_bonus_congrats_formula_description_WBS",
                                .bonus = "zuraradevorudeve_bonus_congrats_formula_description_WBB",
                                .none = "zuraradevorudeve_bonus_congrats_formula_description_WB"});
}

// ---- A pick

void Scene::setLimboPlayersEnabled(bool enabled) {
    for (auto* button : childrenOf(getLimboPlayersMenu()))
        if (auto* item = engine::cast<MenuItem>(button))
            item->setTouchEnabled(enabled);
}

void Scene::limboPlayerClicked(engine::Object* button) {
    constexpr float untilGone = 0.5f;
    playSoundEffect("zuraradevorudeve_sfx_bonus_choose_Character.wav");
    if (refusesPicks())
        return;
    // Locked before any timeline starts, so that a second figure cannot be picked while the first
    // one walks.
    setLimboPlayersEnabled(false);
    // The button plays no part in the result: it decides only which figure shows it. The option
    // must be set before prepareRewards and attempt, which read it.
    setSelectedLottery(searchSelectedByServerGameLottery(getBonusStep()));
    logSelectedLottery(getSelectedLottery());
    sendSettleBonus();
    // This index finds the waiting figure, the walking one and the reward label that stays empty.
    const int place = static_cast<int>(getLimboPlayersMenu()->getChildren()->indexOfObject(button));
    prepareRewards(place);
    CCBUtils::runTimeline(childOf(getLimboPlayersCCBs(), place), "Selection Aknowledged Timeline");
    fadeTo(childOf(getLimboPlayersCCBs(), place), 0, untilGone);
    fadeTo(getPickPlayerLabel(), 0);
    CCBUtils::runTimeline(getRewardsCCB(), "Show motivation");
    walker = childOf(getWalkingPlayersCCBs(), place);
    TimelineRun::start(walker, "Default Timeline", this, &Scene::attempt);
    if (walker) {
        walker->setVisible(true);
        // The sprites start from nothing and fade in half a second later, just when the waiting
        // figure begins to fade out, so that one takes the place of the other.
        for (auto* part : walker->getChildren()->all<engine::Sprite>())
            part->setOpacity(0);
        fadeTo(walker, 255, untilGone);
    }
}

/// The others stand below what they would have brought.
void Scene::prepareRewards(int place) {
    const String nothing;
    const auto labels = childrenOf(getUnselectedRewardsContainer());
    auto left = getOptionsLeft();
    // The picked place stays empty and the options left fill the others in turn: with place 1 and
    // options A, B, C, the labels read A, nothing, B, C. Labels beyond the last option are blanked
    // too.
    for (std::size_t other = 0; other < labels.size(); ++other) {
        setText(labels[other], &nothing);
        if (static_cast<int>(other) == place || left.empty())
            continue;
        const String reward(describeOption(left.front()));
        setText(labels[other], &reward);
        left.erase(left.begin());
    }
    if (!getSelectedLottery())
        return;
    const String reward(describeOption(getSelectedLottery()));
    setText(getSelectedRewardLabel(), &reward);
    // countReward faded this label out after an earlier success, so its opacity has to be
    // restored.
    if (auto* label = getSelectedRewardLabel())
        label->setOpacity(255);
}

void Scene::runGate(const char* timeline, float delay) {
    // The step's index ends the name: "Attempt Timeline" at step 2 becomes "Attempt Timeline 2".
    const std::string name = std::string(timeline) + " " + std::to_string(getStepIndex(getBonusStep()));
    runTimelineDelayed(getGateCCB(), String::create(name), delay);
}

/// He stands before the bar.
void Scene::attempt() {
    const bool passes = hasSelectedMultiplier();
    playSoundEffect(
        passes ? "zuraradevorudeve_sfx_bonus_choose_Good.wav" : "zuraradevorudeve_sfx_bonus_choose_Fail.wav",
        passes ? 1.4f : 0.5f);
    // The gate's delay counts from the same moment as the walker's timeline below, so a change to
    // one needs a look at the other.
    runGate(passes ? "Attempt Timeline" : "Game Over Timeline", passes ? 3.5f : 2.5f);
    TimelineRun::start(walker, passes ? "Success Timeline" : "Failure Timeline", this, &Scene::walkingSkeletonStopped);
}

void Scene::walkingSkeletonStopped() {
    constexpr float untilReward = 0.5f;
    scheduleOnce(&Scene::showReward, untilReward);
}

/// What he has won goes over to the total.
void Scene::countReward() {
    constexpr float untilCounted = 1, counting = 1;
    const double value = getSelectedValue();
    // Both labels count in the same second: with a reward of 5 and a total of 10, this one goes
    // from 5 to 0 while the total goes from 10 to 15.
    countUp(getSelectedRewardLabel(), value, -value, counting, untilCounted);
    if (auto* label = getSelectedRewardLabel())
        label->runDelayedAction(engine::FadeOut::create(counting), untilCounted);
    countUp(getWinLabel(), getWinValue(), value, counting, untilCounted);
    // Raised only after countUp has been given the old total as its start.
    setWinValue(getWinValue() + value);
}

void Scene::showReward(float) {
    const bool passes = hasSelectedMultiplier();
    if (passes)
        countReward();
    // Success and failure both end in the same callback; only success has added to the total
    // before.
    TimelineRun::start(getRewardsCCB(), passes ? "Success Timeline" : "Failure Timeline", this,
                       &Scene::animatingRewardsFinished);
}
