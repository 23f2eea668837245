/*
 * Keeps one cashback state for the lobby and one for the games, merges in what the server's
 * answers bring and tells the listeners of each change. listen() comes first: it makes the mini
 * game launcher and registers for the answers. tryInit() then reads the configurations and starts
 * update(), which polls once a login has been answered. The poll times, request times and reminder
 * seconds are shared by the answer handlers and update(), so the order in which a handler writes
 * them decides whether another poll goes out.
 */
#include "Classes/Features/SocialCashback/SocialCashbackControllerImpl.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/SocialCashback/SocialCashbackIconsFakingQueue.h"
#include "Classes/Features/SocialCashback/SocialCashbackIconsLoadingQueue.h"
#include "Classes/Features/SocialCashback/SocialCashbackMiniGameLauncher.h"
#include "Classes/GUI/Screens/TopSceneLayerUtils.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Parsers/SocialCashbackParser.h"
#include "Classes/Server/AuthorizationService.h"
#include "Classes/Server/FeatureServices.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Server/SpinServices.h"
#include "Classes/Utils/Device/LocalNotificationScheduler.h"
#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Base/Log.h"
#include "Engine/Director/Director.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::log;
using engine::String;
using Listener = SocialCashbackControllerListener;

/// What a poll asks for.
enum PollMask { LobbyCashback = 1, KeepAlive = 4 };

// Scheduling and cancelling both use this type, and cancelling finds the reminder by nothing else.
static constexpr int notificationType = 6;

/// An operation that the listeners have from a base.
template <class Base, class... Arguments>
static auto inherited(void (Base::*method)(Arguments...)) -> void (Listener::*)(Arguments...) {
    // `&Listener::x` has the type of the class that declares x, so for an inherited operation it
    // points into the base. The implicit conversion on return makes it a pointer into Listener.
    return method;
}

static engine::Scheduler* scheduler() {
    return engine::Director::sharedDirector()->getScheduler();
}

static bool isInLobby() {
    return TopSceneLayerUtils::getLobbySceneWhenCurrent();
}

SocialCashbackControllerImpl::SocialCashbackControllerImpl() = default;
SocialCashbackControllerImpl::~SocialCashbackControllerImpl() = default;

void SocialCashbackControllerImpl::listen() {
    // Made before the registrations, because updateCashback() uses the launcher without a null
    // check when an answer carries a mini game with an id. startMiniGame(), cancelMiniGameStart()
    // and reset() rely on it in the same way.
    miniGameLauncher = SocialCashbackMiniGameLauncher::create(this);
    auto* services = locator()->getRemoteEngineServices();
    services->getOpenZoneService()->registerListener(DELEGATE(this, onOpenZoneResultReceived));
    services->getSettleGameLotteryRewardService()->registerListener(
        DELEGATE(this, onSettleGameLotteryRewardResultReceived));
    services->getPollDataService()->registerListener(DELEGATE(this, onPollDataResultReceived));
    services->getPlayLotteryService()->registerListener(DELEGATE(this, onPlayLotteryResultReceived));
    services->getSettleSocialCashbackMiniGameService()->registerListener(DELEGATE(this, onMiniGameSettled));
    services->getAuthorizationService()->registerListener(DELEGATE(this, onLoginCompleted));
}

bool SocialCashbackControllerImpl::tryInit() {
    // exchange() sets the flag and gives its old value, so the first call goes on to init() and
    // later ones return false.
    if (std::exchange(initialised, true))
        return false;
    init();
    return true;
}

void SocialCashbackControllerImpl::init() {
    // Without a bundle both configurations stay null. update() is scheduled all the same but finds
    // nothing due, since both due checks need their configuration.
    const auto* bundle = locator()->getGamesModel()->getGamesBundle();
    if (const auto* configurations = bundle ? bundle->getGameConfigurationsBundle() : nullptr) {
        configuration = SocialCashbackParser::parseConfiguration(
            configurations->getDictionary("SocialCashbackConfiguration", nullptr));
        keepAliveConfiguration = SocialCashbackParser::parseKeepAliveConfiguration(
            configurations->getDictionary("KeepAliveConfiguration", nullptr));
        iconsLoadingQueue.forget();  // the login has asked for it already, when nobody knew whether there is one
    }
    scheduler()->scheduleUpdateForTarget(this, 0, false);
}

// ---- Polls

bool SocialCashbackControllerImpl::isKeepAliveDue(double now) const {
    // The first keep-alive after a spin waits for the idle time, the following ones for the
    // frequency. With 300 s and 60 s, a spin at 1000 makes one due after 1300, and its answer at
    // 1302 makes the next due after 1362. Before any activity the time is 0, so one is due at
    // once.
    return keepAliveConfiguration && keepAliveConfiguration->isKeepAliveEnabled() &&
           now - lastActivityTime > (keepAliveStarted ? keepAliveConfiguration->getFrequencySeconds()
                                                      : keepAliveConfiguration->getStartWhenIdleSeconds());
}

// Outside the lobby a poll is put off, not dropped: the last time stays as it is, so an overdue
// poll goes out once the lobby is current again.
bool SocialCashbackControllerImpl::isLobbyPollDue(double now) const {
    return configuration && configuration->isSocialCashbackEnabled() &&
           now - lastLobbyPollTime > configuration->getLobbyPollingFrequencyInSeconds() && isInLobby();
}

/// An answer that doesn't come isn't waited for any longer.
static void giveUp(Optional<double>& requestTime, double now) {
    // In seconds. A request made at 1000 is cleared by the first update after 1060, which lets
    // update() ask again.
    constexpr double patience = 60;
    if (requestTime.hasValue() && now - requestTime.value() > patience)
        requestTime = {};
}

void SocialCashbackControllerImpl::update(float) {
    // Holds all polls back until onLoginCompleted() has set a time that is at least as late as the
    // engine's latest authorization.
    if (!loginTime.hasValue() || locator()->getLobbyEngine()->getAuthorizationTimestamp() > loginTime.value())
        return;
    const double now = TimeUtils::getCurrentTime();
    // This wait after a login holds for forced polls too, as they also go through update().
    if (configuration && now - loginTime.value() < configuration->getLobbyPollingWaitIntervalInSeconds())
        return;
    giveUp(keepAliveRequestTime, now);
    giveUp(lobbyPollRequestTime, now);

    // Both requests share one call: when both are due, the mask is 4 | 1 = 5.
    long mask = 0;
    const String* parameters = nullptr;
    AbstractVoidDelegate1<PollDataResult*>* callback = nullptr;
    if (!keepAliveRequestTime.hasValue() && isKeepAliveDue(now)) {
        // Marks the request as pending, so the following updates don't repeat it before the answer
        // or giveUp() clears it.
        keepAliveRequestTime = now;
        keepAliveStarted = true;
        parameters = String::create("{\"ProvideSocialCashbackGraceReminderPeriod\":true}");
        mask |= KeepAlive;
    }
    if (!lobbyPollRequestTime.hasValue() && isLobbyPollDue(now)) {
        lobbyPollRequestTime = now;
        // Set for lobby polls only; the answer to a keep-alive is taken by
        // onPollDataResultReceived(), which listen() has registered.
        callback = DELEGATE(this, onLobbyCashbackPolled);
        mask |= LobbyCashback;
    }
    if (mask)
        locator()->getRemoteEngineServices()->getPollDataService()->pollData(mask, parameters, callback);
}

// Zeroed times pass the interval checks, and update() then asks within this call. The other
// conditions still apply: an answered login, the wait after it, the lobby being current and no
// request pending. If one of them blocks the poll, the zeroed time lets a later update() send it.
void SocialCashbackControllerImpl::forcePollLobbyCashback(bool alsoKeepAlive) {
    lastLobbyPollTime = 0;
    if (alsoKeepAlive)
        lastActivityTime = 0;
    update(0);
}

void SocialCashbackControllerImpl::onPollDataResultReceived(PollDataResult* result) {
    // The strong reference keeps the answer alive while the calls below run update(), which may
    // start another poll.
    const StrongPointer<PollDataCallback> answer = result ? result->getCallback() : nullptr;
    if (!answer)
        return;
    if (answer->getKeepAlive()) {
        // The request is cleared and the activity time renewed before the seconds are passed on,
        // because that call runs update(). With the old activity time it would find a keep-alive
        // due again and send one at once.
        keepAliveRequestTime = {};
        lastActivityTime = TimeUtils::getCurrentTime();
        updateGoalResetGraceReminderSeconds(answer->getKeepAlive()->getGoalResetGraceReminderSeconds());
    }
    // When an answer has both parts, the seconds of this one are stored last and stay.
    if (answer->getData())
        updateGoalResetGraceReminderSeconds(answer->getData()->getGoalResetGraceReminderSeconds());
}

void SocialCashbackControllerImpl::onLobbyCashbackPolled(PollDataResult* result) {
    // An answer that comes after giveUp() has cleared its request, with no new one made since, is
    // dropped.
    if (!lobbyPollRequestTime.hasValue())
        return;
    lobbyPollRequestTime = {};
    const auto* answer = result ? result->getCallback() : nullptr;
    onLobbyCashbackReceived(answer ? answer->getSocialCashback() : nullptr, true);
}

void SocialCashbackControllerImpl::onLobbyCashbackReceived(SocialCashback* cashback, bool replace) {
    // Set even when no cashback came, so that a failed or empty poll waits a whole interval before
    // the next one. The known state is kept in that case.
    lastLobbyPollTime = TimeUtils::getCurrentTime();
    if (!cashback)
        return;
    // With `replace` the old state is withheld, and updateCashback() returns a copy of the new one
    // without merging.
    lobbySocialCashback = updateCashback(replace ? nullptr : lobbySocialCashback.getObject(), cashback);
    notifyListenersCashbackChanged(false);
}

// ---- What other answers bring

void SocialCashbackControllerImpl::onLoginCompleted(AuthorizationResult* result) {
    // In seconds; used while there is no configuration to give the interval.
    constexpr double usualInterval = 120;
    // Lets update() poll and restarts the wait that it keeps after a login.
    loginTime = TimeUtils::getCurrentTime();
    if (result) {
        onLobbyCashbackReceived(result->getSocialCashback(), true);
        if (result->isSuccess() && result->getSocialCashbackIcons()) {
            if (auto* queue = getIconsLoadingQueue()) {
                queue->acceptNewIconsList(result->getSocialCashbackIcons());
                queue->hasAvailableIcons();  // else it asks for more
            }
            return;
        }
    } else {
        // A login without a result also restarts the lobby's polling interval, as
        // onLobbyCashbackReceived() does in the other branch.
        lastLobbyPollTime = loginTime.value();
    }
    // Reached when the login failed or brought no list of icons. The queue is then asked once,
    // after the interval.
    scheduler()->scheduleSelectorOnce(
        &SocialCashbackControllerImpl::tryPollingLobbyIcons, this,
        configuration ? configuration->getPlayerIconsPollingIntervalInSeconds() : usualInterval, false);
}

void SocialCashbackControllerImpl::tryPollingLobbyIcons(float) {
    // The result isn't needed: an empty queue starts a poll of its own when asked.
    if (auto* queue = getIconsLoadingQueue())
        queue->hasAvailableIcons();
}

void SocialCashbackControllerImpl::onOpenZoneResultReceived(OpenZoneResult* result) {
    const auto* game = result ? result->getGameplayData() : nullptr;
    // A zone brings its whole state, so nothing of the previous game is merged in. The listeners
    // are told even if it brings none.
    gameSocialCashback = updateCashback(nullptr, game ? game->getSocialCashback() : nullptr);
    notifyListenersCashbackChanged(true);
}

void SocialCashbackControllerImpl::onSettleGameLotteryRewardResultReceived(SettleGameLotteryRewardResult* result) {
    auto* cashback = result ? result->getSocialCashback() : nullptr;
    // Merged part by part into the game's state. Without a cashback in the answer the state stays
    // and the listeners aren't told.
    auto* merged = cashback ? updateCashback(gameSocialCashback, cashback) : nullptr;
    if (!merged)
        return;
    gameSocialCashback = merged;
    notifyListenersCashbackChanged(true);
}

void SocialCashbackControllerImpl::onPlayLotteryResultReceived(PlayLotteryResult*) {
    // A spin makes the next keep-alive wait for the longer or shorter idle time again instead of
    // the frequency.
    keepAliveStarted = false;
    lastActivityTime = TimeUtils::getCurrentTime();
}

void SocialCashbackControllerImpl::onMiniGameSettled(ServerAPIResult*) {
    forcePollLobbyCashback(false);
}

// ---- The states

/// `old` with what has changed.
static SocialCashback* compose(const SocialCashback* old, const SocialCashback* changed) {
    // Changes are made on a copy, so `old` stays as it was. A part that is null in `changed`
    // counts as unchanged: with only received points in it, the instance and the profile are kept.
    auto* result = copied(old);
    if (changed->getInstance() && !areEqual(changed->getInstance(), old->getInstance())) {
        result->setInstance(copied(changed->getInstance()));
        result->setReceivedPoints(nullptr);  // the old ones have led to the old instance
    }
    if (changed->getProfile() && !areEqual(changed->getProfile(), old->getProfile()))
        result->setProfile(copied(changed->getProfile()));
    // Must follow the step for the instance, which clears the points; a new instance that comes
    // with new points so ends up with the new ones. Pointers are compared here, so equal points in
    // another object are copied as well.
    if (changed->getReceivedPoints() && changed->getReceivedPoints() != old->getReceivedPoints())
        result->setReceivedPoints(copied(changed->getReceivedPoints()));
    return result;
}

// The result isn't always a fresh object: without a new state it is the old one itself, and for
// equal states it is the new one itself. Callers store it before they notify.
SocialCashback* SocialCashbackControllerImpl::updateCashback(SocialCashback* oldCashback, SocialCashback* newCashback) {
    const auto* instance = newCashback ? newCashback->getInstance() : nullptr;
    const auto* miniGame = instance ? instance->getMiniGame() : nullptr;
    // Comes before any comparison, so the pictures are asked for with each state whose mini game
    // has an id, even an unchanged one.
    if (miniGame && miniGame->getId() && !miniGame->getId()->isEmpty())
        miniGameLauncher->downloadMiniGameIcons(miniGame);
    if (!oldCashback) {
        log("%s : oldCashback == NULL; result = newCashback->copy()", __func__);
        return copied(newCashback);
    }
    if (!newCashback) {
        log("%s : oldCashback != NULL; newCashback == NULL; result = oldCashback", __func__);
        return oldCashback;
    }
    // This runs update(), so a poll may go out before the caller has stored the merged state.
    updateGoalResetGraceReminderSeconds(newCashback->getGoalResetGraceReminderSeconds());
    if (areEqual(oldCashback, newCashback)) {
        log("%s : oldCashback != NULL; newCashback != NULL; oldCashback == newCashback; result = newCashback",
            __func__);
        return newCashback;
    }
    log("%s : oldCashback != NULL; newCashback != NULL; oldCashback != newCashback; composing result", __func__);
    return compose(oldCashback, newCashback);
}

// Reads the states through the getters, so the new one must be stored before this is called.
void SocialCashbackControllerImpl::notifyListenersCashbackChanged(bool inGame) {
    if (inGame)
        listeners.notify(&Listener::gameSocialCashbackUpdated, getGameSocialCashback());
    else
        listeners.notify(&Listener::lobbySocialCashbackUpdated, getLobbySocialCashback());
}

static float progressOf(const SocialCashback* cashback) {
    // A missing instance or a total of 0 or less gives 0, which also avoids a division by zero.
    // The ratio isn't capped: 240 points of 120 give 2.
    const auto* instance = cashback ? cashback->getInstance() : nullptr;
    return instance && instance->getTotalPoints() > 0
               ? static_cast<float>(instance->getAccumulatedPoints() / instance->getTotalPoints())
               : 0;
}

float SocialCashbackControllerImpl::getMaxSocialPointsProgress() const {
    // The state that is further on counts; the leading 0 keeps the result from being negative.
    return std::max({0.0f, progressOf(gameSocialCashback), progressOf(lobbySocialCashback)});
}

double SocialCashbackControllerImpl::getWarningLevelThreshold() const {
    // Brings the percentage to the scale of getMaxSocialPointsProgress(), where 100 percent is 1.
    // Without a configuration the threshold is half.
    return configuration ? configuration->getAlertOnExitThresholdPercentage() / 100 : 0.5;
}

// ---- The reminder

void SocialCashbackControllerImpl::updateGoalResetGraceReminderSeconds(double seconds) {
    goalResetGraceReminderSeconds = seconds;
    graceReminderTimestamp = TimeUtils::getCurrentTime();
    // Runs within the call, so callers must have put their own request and activity times in order
    // before.
    update(0);
}

void SocialCashbackControllerImpl::showSocialCashbackNotification() {
    // A negative value means that the server hasn't told the seconds yet, so there is no time to
    // remind at.
    if ((!gameSocialCashback && !lobbySocialCashback) || goalResetGraceReminderSeconds < 0)
        return;
    const double now = TimeUtils::getCurrentTime();
    const double since = std::max(graceReminderTimestamp, lastActivityTime);
    auto* info = LocalNotificationInfo::create();
    // Counts from the later of the seconds' arrival and the last activity. With 600 s received at
    // 1000 and a spin at 1200, a call at 1500 gives 600 - 300 = 300 s; a call at 2000 would give
    // -200 and is raised to 0.
    info->setDelay(std::max(0.0, goalResetGraceReminderSeconds - (now - since)));
    info->setType(notificationType);
    if (const auto* general = IocContainer::findGeneralConfiguration()) {
        info->setSmallImageUrl(general->getSocialCashbackSmallImageUrl());
        info->setLargeImageUrl(general->getSocialCashbackLargeImageUrl());
    }
    // The switch stops only the scheduling; the log line below is written either way.
    if (ConfigurationUtils::isLocalNotificationsSocialCashbackEnable())
        locator()->getLocalNotificationScheduler()->schedule(info);
    log("%s, notification scheduled to appear in %5.3fs [graceReminder = %5.3f, currentTime = %5.3f, "
        "reminderTimestamp = %5.3f, keepAliveTimestamp = %5.3f].",
        __func__, info->getDelay(), goalResetGraceReminderSeconds, now, graceReminderTimestamp, lastActivityTime);
}

void SocialCashbackControllerImpl::cancelSocialCashbackNotification() {
    locator()->getLocalNotificationScheduler()->cancelAllWithType(notificationType);
}

// ---- Pictures of players

SocialCashbackIconsQueue* SocialCashbackControllerImpl::getIconsLoadingQueue() const {
    if (!configuration)
        return nullptr;  // it may still come
    return lazyAssignmentFunc(iconsLoadingQueue, this, &SocialCashbackControllerImpl::lazyIconsLoadingQueue);
}

SocialCashbackIconsQueue* SocialCashbackControllerImpl::lazyIconsLoadingQueue() const {
    // The configuration is checked here too, since this method is public and can be called without
    // the getter.
    if (!configuration || !configuration->isSocialCashbackEnabled())
        return nullptr;
    return SocialCashbackIconsLoadingQueue::create(
        static_cast<float>(configuration->getPlayerIconsPollingIntervalInSeconds()),
        configuration->getPlayerIconsDownloadingQueueSize(), configuration->getPlayerIconsDownloadedQueueSize(),
        static_cast<float>(configuration->getPlayerIconsDownloadBulkIntervalInSeconds()),
        configuration->getPlayerIconsDownloadBulkSize());
}

SocialCashbackIconsQueue* SocialCashbackControllerImpl::getIconsFakingQueue() const {
    return lazyAssignmentFunc(iconsFakingQueue, this, &SocialCashbackControllerImpl::lazyIconsFakingQueue);
}

SocialCashbackIconsQueue* SocialCashbackControllerImpl::lazyIconsFakingQueue() const {
    return SocialCashbackIconsFakingQueue::create();
}

void SocialCashbackControllerImpl::getReceivedPointsIcon(IconDelegate* delegate) {
    auto* real = getIconsLoadingQueue();
    // Asking an empty real queue also makes it try to poll, so real pictures can follow while a
    // made-up one serves this request.
    if (real && real->hasAvailableIcons())
        return real->getNewIcon(delegate);
    if (auto* fake = getIconsFakingQueue(); fake && fake->hasAvailableIcons())
        return fake->getNewIcon(delegate);
    // Neither queue has a picture now; the real one keeps the delegate until an icon arrives.
    if (real)
        return real->getNewIcon(delegate);
    // With no queue to wait for, null is the answer, so the delegate isn't left without one.
    if (delegate)
        delegate->execute(nullptr);
}

// ---- The mini game

bool SocialCashbackControllerImpl::isMiniGameLoaded() const {
    // The launcher is null until listen() has run.
    return miniGameLauncher && miniGameLauncher->isMiniGameLoaded();
}

bool SocialCashbackControllerImpl::isMiniGameLoading() const {
    return miniGameLauncher && miniGameLauncher->isMiniGameLoading();
}

void SocialCashbackControllerImpl::startMiniGame(SocialCashbackMiniGame* miniGame) {
    if (!miniGameLauncher->getLaunchedMiniGame())  // its button may be pressed twice
        miniGameLauncher->startMiniGame(miniGame, isInLobby());
}

void SocialCashbackControllerImpl::reset() {
    // The listeners aren't told, and the configurations, the login time and the poll times stay.
    gameSocialCashback = lobbySocialCashback = nullptr;
    miniGameLauncher->reset();
}

void SocialCashbackControllerImpl::cancelMiniGameStart() {
    miniGameLauncher->setMiniGameToLaunch(nullptr);
}

void SocialCashbackControllerImpl::socialCashbackMiniGameFinished(SocialCashbackMiniGameWinMode mode, double amount) {
    // Both states are dropped before the listeners hear of the end, so one that asks the getters
    // doesn't find the finished cashback. The forced poll is what brings the next state.
    gameSocialCashback = nullptr;
    lobbySocialCashback = nullptr;
    forcePollLobbyCashback(false);
    listeners.notify(inherited(&Listener::socialCashbackMiniGameFinished), mode, amount);
}

void SocialCashbackControllerImpl::socialCashbackMiniGameDownloadUpdated(float progress) {
    listeners.notify(inherited(&Listener::socialCashbackMiniGameDownloadUpdated), progress);
}

void SocialCashbackControllerImpl::socialCashbackMiniGameDownloadFinished() {
    listeners.notify(inherited(&Listener::socialCashbackMiniGameDownloadFinished));
}
