/*
 * Drives a popup of challenge goals and the animations that follow a collected reward. createGUI
 * shows the progress from before the newly completed goals and either starts the machine's idle
 * glow or announces the completed goal. Collecting schedules one of two sequences, for a single
 * goal or for the whole challenge, whose steps start at delays taken from the configuration.
 * Nodes, timelines and particles are mostly optional, and a step without its node does little or
 * nothing. Scheduled calls have the popup as their target, so closing it or deleting its GUI has
 * to unschedule them.
 */
#include "Classes/Features/CampaignGames/ChallengesController/PopupController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/CampaignGames/Campaign/Sounds.h"
#include "Classes/Features/DynamicPopups/DynamicTemplatePopupLayer.h"
#include "Classes/GUI/Base/OptionalNode.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Server/Analytics/VizidTracking.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/ProgressTimer.h"

using Challenges::Model::ChallengeGoal;
using engine::Array;
using engine::Node;
using engine::String;

namespace DynamicTemplateControllers::ChallengesController {

static engine::Scheduler* scheduler() {
    return engine::Director::sharedDirector()->getScheduler();
}

static void runTimeline(Node* node, const char* name) {
    if (node)
        CCBUtils::runTimeline(node, String::create(name), false);
}

static void setVisible(Node* node, bool visible) {
    if (node)
        node->setVisible(visible);
}

// A missing constant reads as 0, which runSequence takes as a step to leave out.
float PopupController::getConstant(const char* key) const {
    return getConfiguration()->getFloat(0, "Constants", key);
}

void PopupController::runConfiguredTimeline(Node* node, const char* key) const {
    // The name is looked up just when there is a node to run it on, and without a configured name
    // nothing is run.
    if (auto* name = node ? getConfiguration()->getString(nullptr, "Timelines", key) : nullptr)
        CCBUtils::runTimeline(node, name, false);
}

void PopupController::playSound(const char* key) const {
    Campaign::Sounds::play(getConfiguration(), key);
}

// ---- The board

bool PopupController::init(EventMessage* message) {
    if (!MissionsPopupController::init(message))
        return false;
    // Silences other effects after the base class has accepted the message, so a failed init
    // leaves the sound as it was.
    locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
    return true;
}

void PopupController::createGUI() {
    injectClickHandler(getCloseNode_Menu(), DELEGATE(this, onClosePopup_Clicked));
    // The layout is asked first, since this button isn't part of every one.
    if (isInLayout(getConfiguration(), "TestNode_Menu"))
        injectClickHandler(getTestNode_Menu(), DELEGATE(this, onTestPopup_Clicked));
    injectMissionHandler("TagPath_MissionCollect", DELEGATE(this, onCollectPopup_Clicked));
    injectMissionHandler("TagPath_MissionGoToSlot", DELEGATE(this, onInfoPopup_GoToSlot));
    const int completedGoals = countCompletedGoals();
    offerRewards(completedGoals);
    updateCloseButton();
    // Shows the state before the new goals. With 5 ended goals, 2 of them just completed, 3 items
    // light up here; runHiglightIndicator later lights 5 and marks the fifth as new.
    showIndicatorItems(getEndedGoals() - completedGoals, false);
    // The coins have to be gathered and hidden here, as the later coin steps go through the array
    // this fills.
    prepearCoinAnimation();
    Campaign::Sounds::playMusic(getConfiguration(), "Music_Background", getBackgroundMusicChannel());
    // Without a newly completed goal the machine glows and repeats its sound; with one it is kept
    // still so that the completion stands out.
    if (completedGoals < 1)
        return runDefaultMachineAnimation();
    stopDefaultMachineAnimation();
    playSound("Goal_Completed");
}

void PopupController::deleteGUI() {
    // The repeating glow and any pending animation would otherwise still be called on this object.
    scheduler()->unscheduleAllForTarget(this);
}

// A missing message, missing data or a missing list counts as no completed goals.
int PopupController::countCompletedGoals() const {
    const auto* data = getEventMessage() ? getEventMessage()->getData() : nullptr;
    const auto* goals = data ? data->getCompletedGoals() : nullptr;
    return goals ? static_cast<int>(goals->count()) : 0;
}

int PopupController::getTotalGoals() const {
    const auto* goals = getChallenge() ? getChallenge()->getChallengeGoals() : nullptr;
    return goals ? static_cast<int>(goals->count()) : 0;
}

int PopupController::getEndedGoals() const {
    // A total of 0 also covers a missing challenge or list, so the lines below can use both
    // unchecked.
    if (getTotalGoals() == 0)
        return 0;
    const auto goals = getChallenge()->getChallengeGoals()->all<ChallengeGoal>();
    return static_cast<int>(
        std::count_if(goals.begin(), goals.end(), [](const ChallengeGoal* goal) { return goal->isEnded(); }));
}

// Lights the first items up to the count and leaves the others untouched. With a count of 3 and
// markLast, items 1 and 2 run the usual timeline, and item 3 runs the final one with its sound.
void PopupController::showIndicatorItems(int count, bool markLast) {
    for (auto* item : childrenOf(getIndicatorItemsNode())) {
        if (count < 1)
            return;
        // The decrement stands left of the && so that it happens for each item, whether or not
        // markLast is set.
        const bool isNew = count-- == 1 && markLast;
        if (isNew)
            playSound("Goal_Indicator_Marked");
        const char* key = isNew ? "ShowIndicatorFinalTimeline" : "IndicatorShownTimeline";
        auto* timeline = getConfiguration()->getString(nullptr, "Timelines", key);
        if (!timeline)
            continue;
        CCBUtils::runTimeline(item, timeline, false);
        CCBUtils::runRecursive(item, timeline);
    }
}

// ---- Clicks

void PopupController::onCollectPopup_Clicked(engine::Object* sender, engine::CallAction* continuation) {
    // Without a reward, or when collectReward declines, neither the sound nor an animation
    // follows.
    if (!hasRewards() || !collectReward(sender, continuation))
        return;
    playSound("Collect_Button");
    // Rewards are checked again because one was just collected. The end animation needs every goal
    // ended and no reward left; in any other case the animation for a single goal runs.
    if (getEndedGoals() == getTotalGoals() && !hasRewards())
        scheduler()->scheduleSelectorOnce(&PopupController::showEndAnimationScheduled, this,
                                          getConstant("ChallengeCompletedDelay"), false);
    else
        scheduler()->scheduleSelectorOnce(&PopupController::showCollectAnimationScheduled, this,
                                          getConstant("GoalCompletedDelay"), false);
}

void PopupController::onInfoPopup_GoToSlot(engine::Object*, engine::CallAction* continuation) {
    // While a reward waits to be collected, the click does nothing.
    if (continuation && !hasRewards())
        continuation->execute();
}

void PopupController::onClosePopup_Clicked(engine::Object*, engine::CallAction* continuation) {
    // Holds on to the popup, since the continuation may let go of it and it is still needed for
    // the unscheduling below.
    const StrongPointer<PopupController> kept = this;
    VizidTracking::Campaign::Popup::trackClosed(getEventMessage());
    if (continuation)
        continuation->execute();
    scheduler()->unscheduleAllForTarget(this);
}

void PopupController::onTestPopup_Clicked(engine::Object*, engine::CallAction*) {
    showEndAnimation();
}

// ---- Sequences

void PopupController::runSequence(std::initializer_list<Step> steps) {
    if (!getRootNode())
        return;
    // The steps run side by side, and each delay counts from the start of the sequence: delays of
    // 0.5 and 2 fire at 0.5 and 2, not at 2.5.
    auto* calls = Array::create();
    // A delay of 0 or less drops the step instead of running it at once, so the configuration can
    // switch steps off.
    for (const auto& [key, run] : steps)
        if (const float delay = getConstant(key); delay > 0)
            calls->addObject(
                engine::Sequence::create({engine::DelayTime::create(delay), engine::CallFunction::create(this, run)}));
    // With every step switched off there is nothing to spawn.
    if (!calls->isEmpty())
        getRootNode()->runAction(engine::Spawn::create(calls));
}

void PopupController::showCollectAnimation() {
    using This = PopupController;
    updateCloseButton();
    // The last entry brings back the idle glow and its repeating sound, which createGUI stopped
    // for the completed goal.
    runSequence({
        {"GoalCompletedHideGoalHighlightDelay", &This::hideGoalHighlight},
        {"GoalCompletedHiglightIndicatorDelay", &This::runHiglightIndicator},
        {"GoalCompletedIndicatorRayDelay", &This::runIndicatorRay},
        {"GoalCompletedRightHalfHandleDelay", &This::runRightHalfHandle},
        {"GoalCompletedHighligtGrandPrizeDelay", &This::runHighligtGrandPrizeAnimation},
        {"GoalCompletedDoubledMachineDelay", &This::runDoubledMachineAnimation},
        {"GoalCompletedFinishDelay", &This::runDefaultMachineAnimation},
    });
}

void PopupController::showEndAnimation() {
    using This = PopupController;
    // The order of the entries doesn't set the order in time. The stop of the Gloal waterfall
    // stands above its start, for example, and the constants decide when each happens.
    runSequence({
        {"ChallengeCompletedHighlightDelay", &This::hideGoalHighlight},
        {"ChallengeCompletedMegaprizeContainerDelay", &This::startMachineShowing},
        {"ChallengeCompletedIndicatorRayDelay", &This::runFinalIndicatorRay},
        {"ChallengeCompletedRightHandleDelay", &This::runRightHandle},
        {"ChallengeCompletedHiglightIndicatorDelay", &This::runHiglightIndicator},
        {"ChallengeCompletedWaterfallParticlesDelay", &This::runWaterfallParticles},
        {"ChallengeCompletedCoinFullDelay", &This::runCoinFullAnimation},
        {"ChallengeCompletedStopWaterfallActionDelay", &This::stopWaterfallParticles},
        {"ChallengeCompletedBoomActionDelay", &This::runBoomParticles},
        {"ChallengeCompletedFinalGrandPrizeActionDelay", &This::runFinalGrandPrizeAnimation},
        {"ChallengeCompletedHideCoinActionDelay", &This::hideCoinAnimation},
        {"ChallengeCompletedCollectActionDelay", &This::collectChallenges},
        {"ChallengeCompletedDismissActionDelay", &This::dismiss},
        {"ChallengeCompletedStopGloalWaterfallActionDelay", &This::stopGloalWaterfallLayerParticles},
        {"ChallengeCompletedStartGloalWaterfallActionDelay", &This::runGloalWaterfallLayerParticles},
        {"ChallengeCompletedMegaprizeHideActionDelay", &This::runFinalMegaprizeHide},
    });
}

void PopupController::hideGoalHighlight() {
    setVisible(getSelectedMissionContainerNode(), false);
}

void PopupController::runHiglightIndicator() {
    // Counts the newly completed goals too, unlike the call in createGUI, and marks the last item
    // as new.
    showIndicatorItems(getEndedGoals(), true);
}

void PopupController::runIndicatorRay() {
    runTimeline(getIndicatorRayNode(), "Highlight");
}

void PopupController::runFinalIndicatorRay() {
    runTimeline(getIndicatorRayNode(), "Final");
}

void PopupController::runRightHalfHandle() {
    playSound("Handle_Moves");
    runTimeline(getRightHandleNode(), "HalfShow");
}

void PopupController::runRightHandle() {
    playSound("Handle_Moves");
    runTimeline(getRightHandleNode(), "Show");
    playSound("Coins_Fall_With_Music");
}

void PopupController::runHighligtGrandPrizeAnimation() {
    runTimeline(getGrandPrizeNode(), "Highlight");
}

void PopupController::runFinalGrandPrizeAnimation() {
    runTimeline(getGrandPrizeNode(), "Final");
}

void PopupController::runDoubledMachineAnimation() {
    runTimeline(getIndicatorFrame(), "Double");
}

// ---- The machine

void PopupController::runDefaultMachineAnimation() {
    constexpr float usualPeriod = 10;
    const float period = getConstant("DefaultMachineGlowDuration");
    // The first run is made directly and the schedule adds the repeats. A missing or negative
    // period falls back to 10.
    runDefaultMachineSound();
    scheduler()->scheduleSelector(&PopupController::runDefaultMachineSound, this, period > 0 ? period : usualPeriod,
                                  false);
}

// The parameter is there for the scheduler's signature and isn't used.
void PopupController::runDefaultMachineSound(float) {
    for (auto* node : {getOuterFrameCCBFile(), getPrizeAnimNode(), getGrandPrizeNode()})
        runTimeline(node, "Default");
    playSound("Missions_Main_Machine");
}

void PopupController::stopDefaultMachineAnimation() {
    if (const char* sound = Campaign::Sounds::find(getConfiguration(), "Missions_Main_Machine"))
        locator()->getAudioEngine()->stopSoundEffect(sound);
    // Without this the next repeat would start the timelines and the sound again.
    scheduler()->unscheduleSelector(&PopupController::runDefaultMachineSound, this);
    // The same three nodes that runDefaultMachineSound animates; any other actions on them are
    // stopped as well.
    for (auto* node : {getOuterFrameCCBFile(), getPrizeAnimNode(), getGrandPrizeNode()})
        if (node)
            node->stopAllActions();
}

void PopupController::startMachineShowing() {
    playSound("Challenge_Completed");
    // The container is spared because it plays the completion timeline at the end of this method,
    // while its siblings fade away.
    for (auto* child : childrenOf(getMainNode()))
        if (child != getMegaprizeContainerNode())
            NodeUtils::fadeAllChildren(child, getConstant("StartMachineShowingDuration"), -1, 0);
    const float delay = getConstant("StartMachineProgressHideDelay");
    if (getMainNode())
        NodeUtils::foreachRecursively(getMainNode(), [delay](Node* node) {
            if (dynamic_cast<engine::ProgressTimer*>(node))  // these don't fade with the others
                node->runAction(
                    engine::Sequence::create({engine::DelayTime::create(delay), engine::SetVisible::create(false)}));
            return true;
        });
    runConfiguredTimeline(getMegaprizeContainerNode(), "CompletionMachineTimeline");
}

void PopupController::runFinalMegaprizeHide() {
    // No step of the end sequence stops the explosion by itself, so it ends here together with the
    // prize.
    if (auto* particles = getBoomParticles())
        particles->stopSystem();
    setVisible(getBoomLayer(), false);
    runConfiguredTimeline(getMegaprizeContainerNode(), "CompletionMachineHideTimeline");
}

void PopupController::collectChallenges() {
    // Runs as a timed step of the end animation, so the reward is settled without another click.
    // Without a challenge there is no id to settle.
    if (getChallenge())
        DynamicTemplatePopupLayer::actionSettleChallengeReward(getPrizeCollectItem(), getChallenge()->getId(), nullptr,
                                                               getEventMessage(), nullptr);
}

// ---- Coins

void PopupController::runWaterfallParticles() {
    // Without particles the layer stays as it was and no sound is played.
    auto* particles = getWaterfallParticles();
    if (!particles)
        return;
    // Restarts the particles, so the effect can be shown again after a stop.
    particles->resetSystem();
    setVisible(getWaterfallLayer(), true);
    playSound("Coins_Fall");
}

void PopupController::stopWaterfallParticles() {
    if (auto* particles = getWaterfallParticles())
        particles->stopSystem();
    // Hides particles that are still in flight, and happens even if there is no particle system.
    setVisible(getWaterfallLayer(), false);
}

void PopupController::runGloalWaterfallLayerParticles() {
    if (auto* particles = getGloalWaterfallCCB()) {
        particles->resetSystem();
        setVisible(getGloalWaterfallLayer(), true);
    }
    // Unlike the other two effects, the sound is played here even without particles.
    playSound("Coins_Fall");
}

void PopupController::stopGloalWaterfallLayerParticles() {
    if (auto* particles = getGloalWaterfallCCB())
        particles->stopSystem();
    setVisible(getGloalWaterfallLayer(), false);
}

void PopupController::runBoomParticles() {
    auto* particles = getBoomParticles();
    if (!particles)
        return;
    particles->resetSystem();
    setVisible(getBoomLayer(), true);
    playSound("Explosion");
}

void PopupController::prepearCoinAnimation() {
    // A new array each time, so that preparing again doesn't list coins twice. The coins keep the
    // order of their groups, which is the order they appear in.
    coins = Array::create();
    for (const auto* group : childrenOf(getCoinsCCBNode()))
        for (auto* coin : childrenOf(group)) {
            // startCoinAnimation makes them visible again one after another.
            coin->setVisible(false);
            coins->addObject(coin);
        }
}

void PopupController::runCoinFullAnimation() {
    // The coins were hidden singly, so showing their parent doesn't reveal them yet.
    setVisible(getCoinsCCBNode(), true);
    startCoinAnimation(0, 3, 1.0f / 30);
}

void PopupController::startCoinAnimation(float startDelay, int groupSize, float step) {
    float delay = startDelay;
    int number = 0;
    for (auto* coin : coins->all<Node>()) {
        coin->runAction(engine::Sequence::create({engine::DelayTime::create(delay), engine::SetVisible::create(true)}));
        // The delay grows after coins 0, 3, 6 and so on when groupSize is 3. Coin 0 thus appears
        // alone at startDelay, coins 1 to 3 one step later and coins 4 to 6 after two steps.
        // groupSize must not be 0, as it is the divisor.
        if (number++ % groupSize == 0)
            delay += step;
    }
}

void PopupController::hideCoinAnimation() {
    const float duration = getConstant("HideCoinDuration");
    // Fades the opacity to 0 and leaves the visible flag set, so showing the coins again would
    // need their opacity restored.
    for (auto* coin : coins->all<Node>())
        coin->runAction(engine::FadeTo::create(duration, 0));
}

}  // namespace DynamicTemplateControllers::ChallengesController
