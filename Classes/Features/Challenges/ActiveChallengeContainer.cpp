/*
 * Runs one challenge on the client: it takes in what the server says of it, counts down to its end
 * and to its next time, and tells listeners through the campaign controller. An update refreshes
 * the profile, empties the cached figures, sees to the clocks and then notifies. Messages that
 * arrive for the challenge are collected, so that their banners and popups can be taken away
 * later. When a daily mission runs out, the server is asked for the next one, and the player it
 * returns is passed to the message relay.
 */
#include "Classes/Features/Challenges/ActiveChallengeContainer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Challenges/ChallengesUtils.h"
#include "Classes/Features/DynamicPopups/DynamicBannersController.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/FeatureServices.h"
#include "Classes/Utils/Time/RealTimeClock.h"

using engine::Array;

namespace Challenges::Containers {

static constexpr double wholeSeconds = 1;
static constexpr double everyChange = -1;

ActiveChallengeContainer::~ActiveChallengeContainer() {
    // Either clock may be missing: none is made while there are no seconds to count, and the
    // second one is only for daily missions.
    for (RealTimeClock* clock : {timer.getObject(), nextOccurrenceTimer.getObject()})
        if (clock)
            clock->setTicking(false);  // else the scheduler keeps it to its end
}

// The controller holds the cache weakly, so this container has to keep both. The closing call has
// no update to merge: it fills the cache and starts the clocks from the profile as it stands.
bool ActiveChallengeContainer::init(Model::ChallengeProfile* profile) {
    if (!profile) {
        REPORT_ASSERTION("challengeProfile may not be NULL!");
        return false;
    }
    challengeProfile = profile;
    dataCache = CampaignAdapters::ChallengeDataCache::create();
    campaignController = CampaignAdapters::PuppetCampaignController::create(dataCache.getObject());
    locator()->getEventMessagesRelay()->addListener(this);
    updateAndNotify(nullptr);
    return true;
}

void ActiveChallengeContainer::updateAndNotify(const engine::Dictionary* update) {
    if (update)
        challengeProfile->updateWithJson(update);
    dataCache->setChallenge(challengeProfile);
    // Has to come before the notification. The profile is changed in place, so nothing else tells
    // the cache that its figures are old, and listeners would read the previous ones.
    dataCache->reset();
    startTimer();
    const bool comesAgain = challengeProfile->isChallengeDailyMissionConfig();
    if (comesAgain)
        startNextOccurrenceTimer();
    campaignController->notifyListenersAbout_DataUpdated();
    // A daily mission stops here even when it has ended, because it comes back; timerElapsed()
    // reports its finish. Another challenge that has ended reports its finish with each update.
    if (comesAgain || !challengeProfile->isEnded())
        return;
    campaignController->notifyListenersAbout_CampaignFinished();
    cleanupBanner();
}

// ---- The countdowns

/// A mission that comes back under its old id counts down once more. One that still counts goes on.
static bool isAgain(RealTimeClock* clock, double seconds) {
    if (clock && !clock->isTicking())
        clock->setSecondsLeft(seconds);
    // True for a clock that still runs as well, so the callers create a clock and register its
    // callbacks only once.
    return clock != nullptr;
}

void ActiveChallengeContainer::startTimer() {
    if (challengeProfile->getSecondsLeft() <= 0 || isAgain(timer, challengeProfile->getSecondsLeft()))
        return;
    timer = RealTimeClock::create(challengeProfile->getSecondsLeft(), wholeSeconds, everyChange);
    timer->registerTimeTickedCallback(DELEGATE(this, timerTicked));
    timer->registerTimeElapsedCallback(DELEGATE(this, timerElapsed));
    campaignController->setTimer(timer);
}

void ActiveChallengeContainer::startNextOccurrenceTimer() {
    const bool isKnown = challengeProfile->getSecondsLeftToNextOccurrence() > 0;
    // With 7200 seconds to the next occurrence the clock gets 7200. With 0 there and 3600 seconds
    // left of the challenge, it gets 3600.
    const double seconds =
        isKnown ? challengeProfile->getSecondsLeftToNextOccurrence() : challengeProfile->getSecondsLeft();
    if (seconds <= 0 || isAgain(nextOccurrenceTimer, seconds))
        return;
    nextOccurrenceTimer = RealTimeClock::create(seconds, wholeSeconds, everyChange);
    // A clock that borrowed the challenge's own seconds ends along with the main timer, whose
    // handler already asks for the next time. A callback here would ask twice.
    if (isKnown)
        nextOccurrenceTimer->registerTimeElapsedCallback(DELEGATE(this, nextOccurrenceTimerElapsed));
    campaignController->setNextOccurrenceTimer(nextOccurrenceTimer);
}

void ActiveChallengeContainer::timerTicked(double secondsLeft) {
    campaignController->notifyListenersAbout_TimerTicked(secondsLeft);
}

// Listeners hear of the end first, while the messages are still there; only then are these removed
// and the next time requested.
void ActiveChallengeContainer::timerElapsed() {
    const StrongPointer<ActiveChallengeContainer> kept = this;  // a listener may have it dropped
    engine::log("[%s] Challenge (%lld) timer elapsed", __func__, challengeProfile->getId());
    campaignController->notifyListenersAbout_TimerElapsed();
    campaignController->notifyListenersAbout_CampaignFinished();
    cleanupMessages();
    initNextCampaign();
}

void ActiveChallengeContainer::nextOccurrenceTimerElapsed() {
    cleanupMessages();
    initNextCampaign();
}

// ---- Its messages

void ActiveChallengeContainer::onEventMessagesArrived(ZuvPlayer*, Array* arrived) {
    for (auto* message : leading<EventMessage>(arrived)) {
        if (Utils::getChallengeID(message->getData()) != challengeProfile->getId())
            continue;
        if (!messages)
            messages = Array::create();
        if (!messages->containsObject(message))
            messages->addObject(message);
    }
}

void ActiveChallengeContainer::cleanupBanner() {
    // The member is emptied before the loop, so a call that leads back here finds nothing to
    // remove again. Popups stay queued, unlike in cleanupMessages().
    const StrongPointer<Array> old = std::exchange(messages, nullptr);
    for (auto* message : leading<EventMessage>(old))
        locator()->getControllers()->getDynamicBannersController()->remove(message);
}

void ActiveChallengeContainer::cleanupMessages() {
    auto* queue = locator()->getControllers()->getDynamicPopupsController();
    const StrongPointer<Array> old = std::exchange(messages, nullptr);
    for (auto* message : leading<EventMessage>(old)) {
        locator()->getControllers()->getDynamicBannersController()->remove(message);
        // A message that is not in the queue has only its banner to lose.
        if (!queue->contain(message))
            continue;
        queue->dismissCurrentPopup(message, false);
        queue->cleanupMessage(message);
    }
}

// ---- The next time

void ActiveChallengeContainer::initNextCampaign() {
    // Other challenges end for good. The answer arrives later, in initializeChallenge().
    if (challengeProfile->getId() > 0 && challengeProfile->isChallengeDailyMissionConfig())
        locator()->getRemoteEngineServices()->getInitializeChallengeService()->initializeChallengeReward(
            DELEGATE(this, initializeChallenge));
}

// Without a result or a player nothing changes, and no new request is made from here.
void ActiveChallengeContainer::initializeChallenge(ServerAPIResult* result) {
    auto* player = result ? result->getPlayer() : nullptr;
    if (!player)
        return;
    auto* policy = locator()->getDynamicPopupsGameplayVisualPolicy();
    // Pending mode has to span both the player's update and the relay's work. No return lies
    // between the two switches, so it is turned off again.
    policy->enablePendingMessages(DynamicPopupsGameplayVisualPolicy::ProcessType::Normal);
    locator()->getActivePlayerService()->updateActivePlayer(player, false);
    locator()->getEventMessagesRelay()->processArrivedMessages(player);
    policy->disablePendingMessages();
}

// A null goal is reported, then stored, which makes the result false.
bool ActiveChallengeGoalContainer::init(Model::ChallengeGoal* newGoal) {
    if (!newGoal)
        REPORT_ASSERTION("challengeGoal may not be NULL!");
    goal = newGoal;
    return goal != nullptr;
}

}  // namespace Challenges::Containers
