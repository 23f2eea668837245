/*
 * Drives the in-game challenge button, which shows either the open goal that counts in this game
 * or the challenge as a whole. updateState picks the view, and the flag gameGoalShown that it sets
 * decides what progress updates and animations act on. Player and challenge updates go through
 * onProgress, which moves the bar first and then may choose the view again. Round events run apart
 * from this: two timers that cancel each other turn them into the "Active" and "Default"
 * timelines.
 */
#include "Classes/Features/Challenges/ChallengesInGameNodeController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Challenges/ChallengesUtils.h"
#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/GUI/Base/OptionalNode.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Rounds/GameEventsDispatcher.h"
#include "Classes/Model/Rounds/QuellarGameEventManager.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Nodes/ProgressTimer.h"

using Challenges::leading;
using engine::ProgressTimer;
using engine::String;

// Percentages run from 0 to 100. A bar that shows this value makes updateState leave the game's
// goal for the whole challenge.
static constexpr float complete = 100;

// Both round callbacks are registered before the base class is set up, so they are in place
// whatever its init returns. The destructor has to remove the same two.
bool ChallengesInGameNodeController::init(engine::Node* root, AppConfiguration* section, Callback* callback,
                                          String* sound, EventMessage* newMessage) {
    const auto* events = QuellarGameEventManager::sharedManager();
    auto* dispatcher = GameEventsDispatcher::sharedInstance();
    dispatcher->addCallbackForEvent(DELEGATE(this, onCampaignTriggerLocked), events->ROUND_STARTED);
    dispatcher->addCallbackForEvent(DELEGATE(this, onCampaignTriggerUnlocked), events->ROUND_FINISHED);
    return ChallengeIndicatorController::init(root, section, callback, sound, newMessage);
}

// Takes back the registrations of init, so that no round event is sent to an object that is gone.
ChallengesInGameNodeController::~ChallengesInGameNodeController() {
    auto* dispatcher = GameEventsDispatcher::sharedInstance();
    dispatcher->removeCallbackForAllEvents(DELEGATE(this, onCampaignTriggerLocked));
    dispatcher->removeCallbackForAllEvents(DELEGATE(this, onCampaignTriggerUnlocked));
}

// ---- The goal of this game

/// Goals name games; one that is in several rooms goes by the game that they have in common.
static int currentGameId() {
    const auto* session = locator()->getControllers()->getGameZoneLauncher()->getGameController();
    const auto* zone = session ? session->getGameZone() : nullptr;
    // Without a session or zone the id is -1, which getCurrentGoal rejects by asking for ids above
    // 0.
    if (!zone)
        return -1;
    // A zone 57 with parent 12 counts as game 12; with parent 0 it counts as 57.
    return zone->getParentZoneId() > 0 ? zone->getParentZoneId() : zone->getZoneId();
}

ChallengesInGameNodeController::Goal* ChallengesInGameNodeController::getCurrentGoal(const engine::Array* goals) {
    const int game = currentGameId();
    Goal* current = nullptr;
    // The loops don't stop at a match, so when goals 1 and 3 both name this game, goal 3 is
    // returned.
    for (auto* goal : leading<Goal>(goals))
        for (const auto* id : leading<String>(goal->getZoneIds()))
            if (game > 0 && id->intValue() == game)
                current = goal;
    return current;
}

// This is what the bar shows at the moment, which lags behind the real progress while ProgressTo
// runs. Before a bar exists it is 0, so a first goal can be shown.
float ChallengesInGameNodeController::getShownPercentage() const {
    return progressBar ? progressBar->getPercentage() : 0;
}

// ---- What it shows

void ChallengesInGameNodeController::updateState() {
    // Without a challenge nothing is touched, and the nodes and gameGoalShown keep their last
    // state.
    const auto* challenge = findChallenge();
    if (!challenge)
        return;
    auto* open = engine::Array::create();
    // Only goals that haven't ended can take over the button.
    for (auto* goal : leading<Goal>(challenge->getChallengeGoals()))
        if (!goal->isEnded())
            open->addObject(goal);
    // Once the bar has filled up the goal is dropped here, even if it isn't marked as ended yet.
    const auto* gameGoal = getShownPercentage() < complete ? getCurrentGoal(open) : nullptr;
    gameGoalShown = gameGoal != nullptr;

    const bool enabled = isRunning(challenge);
    setButtonEnabled(enabled);
    show(getDisabledNode(), !enabled);
    show(getDefaultNode(), enabled && !gameGoalShown);
    show(getGameNode(), enabled && gameGoalShown);
    if (gameGoal)
        showGameGoal(gameGoal);
    else
        showWholeChallenge(challenge);
    watchCountdown();
}

void ChallengesInGameNodeController::showGameGoal(const Goal* goal) {
    showPrize(getGamePrizeLabel(), goal->getRewardTypeName(), goal->getRewardValue());
    // The sprite is converted once. Later calls only renew the prize, and the bar then moves
    // through onProgress.
    if (progressBar || !getGameProgressNode())
        return;
    progressBar = NodeUtils::convertSpriteToProgressTimer(getGameProgressNode());
    // With the midpoint at the left edge and change along x alone, the bar grows from left to
    // right at full height.
    progressBar->setMidpoint({0, 0.5f});
    progressBar->setBarChangeRate({1, 0});
    progressBar->setType(ProgressTimer::Type::Bar);
    // Starting at 0 lets updateProgress animate the bar up to the progress made so far.
    progressBar->setPercentage(0);
    updateProgress();
}

void ChallengesInGameNodeController::showWholeChallenge(const Profile* challenge) {
    showPrize(getDefaultPrizeLabel(), challenge->getRewardTypeName(), challenge->getRewardValue());
    if (getGamePrizeLabel())
        getGamePrizeLabel()->setScale(1);
    showGoals(getDefaultGoalsNode(), challenge);
    showCountdown(isInLayout(getConfiguration(), "DefaultCompondNode") ? getDefaultCompondNode() : nullptr,
                  getDefaultTimerLabel(), getDefaultPrizeNode());
}

void ChallengesInGameNodeController::onProgress() {
    if (gameGoalShown)
        updateProgress();
    // updateProgress may just have set progressComplete. The view then stays as it is, so that the
    // bar can run to its end instead of vanishing with the ended goal; a later updateState, such
    // as after a dismissed message, changes it.
    if (!progressComplete)
        updateState();
}

void ChallengesInGameNodeController::updateProgress() {
    constexpr float growth = 0.5f;
    const auto* challenge = findChallenge();
    if (!challenge)
        return;
    // All goals are searched here, ended ones too, so a goal that was just reached still gets its
    // full bar.
    const auto* goal = getCurrentGoal(challenge->getChallengeGoals());
    const double target = goal ? goal->getNormalizedGoalValue() : 0;
    // Progress 30 of 40 gives 75, and 50 of 40 is held at 100. No goal or a target of 0 gives 0,
    // which also avoids dividing by zero.
    const auto percent =
        target > 0 ? static_cast<float>(std::clamp(goal->getProgress() * complete / target, 0.0, 100.0)) : 0;
    // The comparison is with the percentage on screen. If that is right already, neither the
    // animation nor progressComplete changes.
    if (progressBar && progressBar->getPercentage() != percent) {
        // An earlier ProgressTo would otherwise keep pulling the bar to its old target.
        progressBar->stopAllActions();
        progressBar->runAction(engine::ProgressTo::create(growth, percent));
        progressComplete = percent >= complete;
    }
    // The label jumps to the new value at once and cuts off decimals: 2 of 3 reads 66%, and 99.9
    // doesn't yet read 100%.
    if (getGameProgressLabel())
        getGameProgressLabel()->setString(engine::format("%d%%", static_cast<int>(percent)));
}

// ---- Rounds

void ChallengesInGameNodeController::onCampaignTriggerLocked(const GameEvent*) {
    constexpr double atOnce = 0.01;
    // A round that starts before the delay of the last one is over cancels the return to rest, so
    // the animation goes on across quick rounds.
    rotationEnd.stop();
    rotationStart.startOnce(atOnce);
    roundRunning = true;
}

void ChallengesInGameNodeController::onCampaignTriggerUnlocked(const GameEvent*) {
    constexpr float usualDelay = 10;
    float delay = usualDelay;
    const auto* visuals =
        Challenges::Utils::getVisualForType(findChallenge(), Challenges::Model::ChallengeVisualVersionType::Indicator);
    // The first game indicator among the visuals sets the delay, even to 0; without one it stays
    // 10. No challenge is fine too, as getVisualForType then returns an empty list.
    for (const auto* visual : leading<Challenges::Model::ChallengeVisual>(visuals))
        if (visual->isGameIndicator()) {
            delay = visual->getIdleRotationStartDelay();
            break;
        }
    roundRunning = false;
    // A very short round could end before its start timer fires, which would set off the animation
    // after the round.
    rotationStart.stop();
    rotationEnd.startOnce(delay);
}

void ChallengesInGameNodeController::onAnimationRotationStarted(float) {
    // The flag changes and is tested in one step, so "Active" starts once for a series of rounds
    // and not again for each.
    if (!std::exchange(rotationActive, true))
        showAnimation("Active");
}

void ChallengesInGameNodeController::onAnimationRotationFinished(float) {
    // Plays "Default" only if "Active" was played before.
    if (std::exchange(rotationActive, false))
        showAnimation("Default");
}

void ChallengesInGameNodeController::showAnimation(const char* name) {
    auto* node = gameGoalShown ? getGameRotatedNode() : getDefaultRotatedNode();
    if (!node)
        return;
    node->stopAllActions();
    CCBUtils::runTimeline(node, String::create(name), false);
}
