/*
 * Follows the games bundle's campaign on behalf of its listeners. A player's update drops the kept
 * progress and tells them either of new data or of the end, while a clock passes on its ticks and
 * its elapsing. Both ways to the end meet in one method, and a flag limits it to one report until
 * an update finds the campaign available again. Messages bound to the campaign are gathered as
 * they arrive, may supply the clock's time and are taken off the banners at the end. reset()
 * replaces the cache and the clock but leaves the messages and the flag.
 */
#include "Classes/Features/Campaigns/CampaignDataControllerImpl.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Campaigns/CampaignDataCacheImpl.h"
#include "Classes/Features/Campaigns/CampaignUtils.h"
#include "Classes/Features/Challenges/ChallengeModel.h"
#include "Classes/Features/DynamicPopups/DynamicBannersController.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/Model/Games/GameZone.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Server/FeatureServices.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Time/RealTimeClock.h"
#include "Engine/Base/Values.h"

using engine::Array;

static CampaignDataManager* presentCampaign() {
    const auto* bundle = locator()->getGamesModel()->getGamesBundle();
    return bundle ? bundle->getCampaignDataManager() : nullptr;
}

CampaignDataControllerImpl::CampaignDataControllerImpl() = default;

CampaignDataControllerImpl::~CampaignDataControllerImpl() = default;

bool CampaignDataControllerImpl::init() {
    locator()->getActivePlayerService()->addListener(this);
    locator()->getEventMessagesRelay()->addListener(this);
    return true;
}

void CampaignDataControllerImpl::reset(ZuvPlayer* player) {
    // The cache goes before the clock is set, since setting it can reach listeners, and they would
    // otherwise read the old campaign.
    cache = nullptr;
    dropTimer();
    const auto* campaign = presentCampaign();
    const auto* progress = player ? player->getCampaignData() : nullptr;
    // A campaign of 3600 seconds that began 600 seconds ago for this player gets 3000. A length
    // below 1 means no end, and then no clock is made here.
    if (campaign && progress && campaign->getSecondsLength() >= 1)
        updateTimer(campaign->getSecondsLength() - progress->getSecondsSinceCampaignStartTime());
}

CampaignDataCacheImpl* CampaignDataControllerImpl::lazyCache() {
    // Without a campaign a cache is still made around null, so callers need no test for a missing
    // cache. It stays until reset(), even if the bundle has another campaign by then.
    if (!cache)
        cache = CampaignDataCacheImpl::create(presentCampaign());
    return cache;
}

CampaignDataCache* CampaignDataControllerImpl::getCampaignDataCache() {
    return lazyCache();
}

// ---- Whether there is a campaign

bool CampaignDataControllerImpl::isCampaignAvailable() {
    auto* data = lazyCache();
    const auto* campaign = data->getCampaignDataManager();
    if (!campaign)
        return false;
    // Only a clock that has stopped marks the end; a campaign without a clock is not over.
    const bool isOver = timer && !timer->isTicking();
    const bool isAvailable =
        campaign->isActive() &&
        locator()->getDeviceTypeRulePolicy()->isSuitablePlatformBit(campaign->getPlatformBitmap()) && !isOver &&
        data->hasUnfinishedGoals() && !data->isCampaignPassed();
    // The test above has computed and kept the goal index. Letting go of it makes the next
    // question read the player's progress anew.
    data->reset();
    return isAvailable;
}

static bool isPlayerDeveloper() {
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    const auto* data = player ? player->getGameData() : nullptr;
    return data && (player->getIsDeveloper() || data->getIsDeveloper());
}

/// Whether the last game belongs to the campaign.
static bool isInZones(const Array* zoneIds) {
    // No list, or an empty one, means that the campaign runs in all zones. With a list, a zone
    // must have been launched and be in it.
    if (!zoneIds || zoneIds->isEmpty())
        return true;
    const auto* zone = locator()->getControllers()->getGameZoneLauncher()->getLastLaunchedGameZone();
    const auto ids = zoneIds->all<engine::CCNumber>();
    return zone && std::any_of(ids.begin(), ids.end(),
                               [zone](const auto* id) { return id->getIntValue() == zone->getZoneId(); });
}

bool CampaignDataControllerImpl::shouldShowCounter() {
    const auto* campaign = lazyCache()->getCampaignDataManager();
    if (!campaign || !CampaignUtils::isCounterAllowedOnCurrentScene() || !isCampaignAvailable())
        return false;
    const auto* counter = campaign->getCounter();
    // A sandbox counter is for developers only. A campaign without a counter passes this test, so
    // true does not promise that there is a counter.
    return (!counter || !counter->isSandbox() || isPlayerDeveloper()) && isInZones(campaign->getZoneIds());
}

// ---- News

void CampaignDataControllerImpl::activePlayerUpdated(ZuvPlayer*, ZuvPlayer*, bool) {
    // Nothing has asked for the campaign since the last reset(), so there is nothing to refresh
    // and the listeners are not told.
    if (!cache)
        return;
    // This must come before the availability test, which would otherwise judge by the goal index
    // of the previous progress.
    cache->reset();
    if (!isCampaignAvailable())
        return notifyListenersAbout_CampaignFinished();
    // The flag is set before the call, so that an end that comes up while the listeners are being
    // told is still reported.
    running = true;
    listeners.notify(&CampaignDataControllerListener::onCampaignDataUpdated, getCampaignDataCache());
}

void CampaignDataControllerImpl::onEventMessagesArrived(ZuvPlayer*, Array* arrived) {
    if (!arrived || !isCampaignAvailable())
        return;
    EventMessage* latest = nullptr;
    for (auto* element : *arrived) {
        auto* message = engine::cast<EventMessage>(element);
        // A foreign element ends the search, but a message found before it still counts.
        if (!message)
            break;
        if (message->getData() && message->getData()->isBindToCampaign())
            latest = message;
    }
    if (!latest)
        return;
    if (!messages)
        messages = Array::create();
    // A message that arrives again keeps its place, so the last element is the one added most
    // recently, which showInfoMessage() uses.
    if (!messages->containsObject(latest))
        messages->addObject(latest);
    // A clock that is already ticking takes precedence; the message's time only fills in when none
    // runs.
    if ((!timer || !timer->isTicking()) && latest->getSecondsLeft() >= 1)
        updateTimer(latest->getSecondsLeft());
}

// ---- The time

void CampaignDataControllerImpl::dropTimer() {
    if (!timer)
        return;
    // Someone else may still hold the clock, as updateTimer() does during its calls, so it is
    // unhooked and stopped before this reference goes. Otherwise it could go on calling this
    // object.
    timer->unregisterTimeTickedCallback(DELEGATE(this, onTimerTicked));
    timer->unregisterTimeElapsedCallback(DELEGATE(this, onTimerElapsed));
    timer->setTicking(false);
    timer = nullptr;
}

void CampaignDataControllerImpl::updateTimer(long long seconds) {
    const auto left = static_cast<double>(seconds);
    // An existing clock is used again with its callbacks, so they are registered once per clock.
    if (!timer) {
        timer = RealTimeClock::create(left, 1, -1);
        timer->registerTimeTickedCallback(DELEGATE(this, onTimerTicked));
        timer->registerTimeElapsedCallback(DELEGATE(this, onTimerElapsed));
    }
    const StrongPointer<RealTimeClock> clock = timer;  // a listener may reset the campaign
    clock->setTicking(true);
    clock->setSecondsLeft(1);  // or an end that was reported once would stay silent
    // The real time comes last and replaces the 1. If a listener has dropped the timer meanwhile,
    // this reaches a clock whose callbacks are already gone.
    clock->setSecondsLeft(left);
}

void CampaignDataControllerImpl::onTimerTicked(double secondsLeft) {
    listeners.notify(&CampaignDataControllerListener::onCampaignTimerTicked, secondsLeft);
}

void CampaignDataControllerImpl::onTimerElapsed() {
    notifyListenersAbout_CampaignFinished();
}

void CampaignDataControllerImpl::notifyListenersAbout_CampaignFinished() {
    // The flag is cleared before the listeners are called, so an end found by both the clock and
    // an update, or again from within a listener, is reported once.
    if (!std::exchange(running, false))
        return;
    listeners.notify(&CampaignDataControllerListener::onCampaignFinished);
    // The id has to be read before cleanupMessages() lets go of the messages. The array is created
    // just before its first message is added, so a first element exists whenever the array does.
    const auto* first = messages ? messages->at<EventMessage>(0) : nullptr;
    const long long challengeId = first ? Challenges::Utils::getChallengeID(first->getData()) : -1;
    cleanupMessages();
    if (challengeId >= 1)
        locator()->getRemoteEngineServices()->getInitializeChallengeService()->initializeChallengeReward(
            DELEGATE(this, initializeChallenge));
}

void CampaignDataControllerImpl::initializeChallenge(ServerAPIResult* result) {
    // Messages in the answer go through the relay, which this object listens to, so they can come
    // back through onEventMessagesArrived().
    if (result && result->getPlayer())
        locator()->getEventMessagesRelay()->processArrivedMessages(result->getPlayer());
}

// ---- Messages

void CampaignDataControllerImpl::cleanupMessages() {
    // The member is emptied first, so code reached from remove() finds no messages, while the
    // local pointer keeps them alive through the loop.
    const StrongPointer<Array> old = std::exchange(messages, nullptr);
    if (!old)
        return;
    for (auto* message : old->all<EventMessage>())
        locator()->getControllers()->getDynamicBannersController()->remove(message);
}

EventMessage* CampaignDataControllerImpl::getInfoMessage() const {
    return messages ? engine::cast<EventMessage>(messages->lastObject()) : nullptr;
}

void CampaignDataControllerImpl::showInfoMessage(EventMessageShowReason reason) {
    if (auto* message = getInfoMessage())
        locator()->getControllers()->getDynamicPopupsController()->showMessageWithReason(message, reason, false);
}
