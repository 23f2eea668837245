#include "Classes/Model/Player/ActivePlayerService.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GameZone.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Games/OpenGame.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Parsers/CampaignDataParser.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Classes/Model/Player/DynamicBonus.h"
#include "Classes/Model/Player/GameRank.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Classes/Model/Player/RequestNumbers.h"
#include "Classes/Model/Results/CallResults.h"
#include "Classes/Model/Rounds/GameplayEngine.h"
#include "Classes/Model/Social/PendingRequest.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Device/NDKHelper.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Time/RealTimeClock.h"
#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Base/Values.h"
#include "Engine/Director/Director.h"
#include "Engine/Files/NotificationCenter.h"
#include "Engine/Math/Truncated.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::Array;
using engine::Dictionary;
using engine::String;

static constexpr const char* selectorsGroup = "ActivePlayerServiceSelectors";
static constexpr const char* dailyBonusName = "DailyBounsLoginClasicSlot";
static constexpr const char* storeBonusName = "CoinStoreBonus";
static constexpr const char* specialBonusName = "_SpecialBonusRealTimeClockKey_";

static GameplayEngine* findGameplayEngine() {
    return locator()->getOpenGame()->findGameplayEngine();
}

ActivePlayerService::ActivePlayerService()
    : userIdBeforeLaunch(SettingsManager::getRestoredUserId()->longLongValue()),
      dynamicBonusTimers(Dictionary::create()) {
    engine::NotificationCenter::sharedNotificationCenter()->addObserver(
        this, &ActivePlayerService::applicationBecameActiveUpdated, "applicationBecomeActiveNotification");
    listenToDailyBonus();
}

ActivePlayerService::~ActivePlayerService() {
    NDKHelper::RemoveSelectorsInGroup(selectorsGroup);
    engine::NotificationCenter::sharedNotificationCenter()->removeAllObservers(this);
    for (const auto& timer : *dynamicBonusTimers)
        engine::cast<RealTimeClock>(timer.value)->setTicking(false);
}

// ---- The player

long long ActivePlayerService::getUserIdThreadSafe() {
    const std::lock_guard lock(playerLock);
    return activePlayer ? activePlayer->getUserId() : 0;
}

bool ActivePlayerService::updateActivePlayer(ZuvPlayer* player, bool immediate) {
    if (!player || player->getUserId() < 0)  // an answer without a player reads as one without an id
        return false;
    const auto previous = activePlayer;
    if (previous && player->getRequest() != 0 && player->getRequest() < previous->getRequest())
        doubt();
    else
        takeOver(player);
    if (previous)
        notifyListenersAboutPlayerUpdate(previous, activePlayer, immediate);
    if (SettingsManager::isUserConnectedToFacebook())
        handleSCNGraphActions(player);
    return true;
}

void ActivePlayerService::doubt() {
    doubtedSince = RequestNumbers::getLast();
}

void ActivePlayerService::missAnswer() {
    doubt();
    isAnswerMissed = true;
}

void ActivePlayerService::hearOf(const ZuvPlayer* player) {
    if (!activePlayer)
        return;
    if (activePlayer->getBalanceRequest() < player->getBalanceRequest())
        doubtedSince = std::max(doubtedSince.value_or(0), player->getBalanceRequest() - 1);
    else if (activePlayer->getBalanceRequest() > player->getBalanceRequest() &&
             activePlayer->getCredits() != player->getCredits())
        missAnswer();  // the two were under way together: the server may have done the earlier one last
}

/// What has changed here since the request may be missing in an answer that a popup has kept for a while.
void ActivePlayerService::takeOver(ZuvPlayer* player) {
    const bool changesBalance = activePlayer && player->getCredits() != activePlayer->getCredits();
    if (!player->isCopied() && player->getBalanceRequest() > doubtedSince.value_or(0)) {
        doubtedSince = std::nullopt;
        isAnswerMissed = false;
    } else if (changesBalance && player->isCopied()) {
        doubt();
    } else if (changesBalance) {
        missAnswer();  // his balance is from before something that is in sight already
    }
    setActivePlayer(player);
}

void ActivePlayerService::setActivePlayer(ZuvPlayer* player) {
    const auto previous = activePlayer;
    if (player != activePlayer) {
        const std::lock_guard lock(playerLock);
        activePlayer = player;
    }
    if (player->getCrossPlatformUserId() >= 0)
        locator()->getCurrentSessionDataService()->setCrossPlatformUserId(player->getCrossPlatformUserId());
    if (previous && previous->getBetOptions() && !player->getBetOptions())
        player->setBetOptions(previous->getBetOptions());
    updatePlayerMaxBet();
    updatePremiumXPRationDuration();
    updatePremiumTurboBonusDuration();
    if (!player->isCopied())
        bonusTimesSince = player->getTimestamp();
    updateSecondsToSpecialBonusActivation();
    notifyListenersAboutPlayerUpdate(previous, player, false);
    updateDynamicBonusTimers();
    engine::NotificationCenter::sharedNotificationCenter()->postNotification("userInfoChanged");
    sendFactsForCrashReports();
}

void ActivePlayerService::notifyListenersAboutPlayerUpdate(ZuvPlayer* previous, ZuvPlayer* current, bool immediate) {
    playerListeners.notify(&ActivePlayerUpdateListener::activePlayerUpdated, previous, current, immediate);
}

template <class Change>
void ActivePlayerService::changePlayer(Change change) {
    if (!activePlayer)
        return;
    const StrongPointer<ZuvPlayer> before = activePlayer->copy();
    change(*activePlayer);
    notifyListenersAboutPlayerUpdate(before, activePlayer, false);
}

void ActivePlayerService::increasePlayerExperience(double experience) {
    changePlayer([&](ZuvPlayer& player) { player.setXP(player.getXP() + experience); });
}

void ActivePlayerService::increasePlayerBalance(double credits) {
    changePlayer([&](ZuvPlayer& player) { player.setCredits(player.getCredits() + credits); });
    doubt();
}

void ActivePlayerService::showPaidCoins(double credits, std::int64_t request) {
    if (request == 0 || (activePlayer && activePlayer->getBalanceRequest() < request))
        increasePlayerBalance(credits);
}

void ActivePlayerService::updatePlayerRank(String* rank, int rankStatusId, int loyaltyStatusId, double loyaltyPoints) {
    if (!activePlayer)
        return;
    changePlayer([&](ZuvPlayer& player) {
        player.setRank(rank);
        player.setLoyaltyStatusId(loyaltyStatusId);
        player.setLoyaltyPoints(loyaltyPoints);
        player.setRankStatusId(rankStatusId);
    });
    trackRank(rank);
}

void ActivePlayerService::updatePlayerTournamentRewards(Array* rewards) {
    changePlayer([&](ZuvPlayer& player) { player.setTournamentRewards(rewards); });
}

void ActivePlayerService::updatePlayerCampaignData(Dictionary* data) {
    if (!activePlayer)
        return;
    activePlayer->setCampaignData(CampaignDataParser::parse(data));
    activePlayer->setCampaignDataDict(data);
}

void ActivePlayerService::updatePlayerBetOptions(Array* options) {
    if (!options || !activePlayer)
        return;
    activePlayer->setBetOptions(options);
    if (auto* engine = findGameplayEngine())
        engine->updateBetsRange();
}

void ActivePlayerService::updatePlayerSecondsLeftToSpecialBonusActivation(long long fromLastBonus,
                                                                          long long toNextBonus,
                                                                          long long turboMembership,
                                                                          long long turboIntervalMinutes) {
    changePlayer([&](ZuvPlayer& player) {
        player.setSecondsFromLastBonus(fromLastBonus);
        player.setSecondsToNextBonus(toNextBonus);
        player.setTurboBonusMembershipSecondsLeft(turboMembership);
        if (auto* data = player.getGameData())
            data->setTurboBonusMembershipIntervalMinutes(turboIntervalMinutes);
        updatePremiumTurboBonusDuration();
        bonusTimesSince = TimeUtils::getCurrentTime();
        updateSecondsToSpecialBonusActivation();
    });
}

// ---- Questions

bool ActivePlayerService::isSpecialBonusAvailable() const {
    return activePlayer && activePlayer->getSecondsToNextBonus() <= 0;
}

DynamicBonus* ActivePlayerService::dynamicBonuseForName(const String* name) const {
    const auto* data = activePlayer ? activePlayer->getGameData() : nullptr;
    const auto* bonuses = data ? data->getDynamicBonuses() : nullptr;
    if (!bonuses || !name)
        return nullptr;
    for (auto* bonus : bonuses->all<DynamicBonus>())
        if (name->isEqual(bonus->getKey()))
            return bonus;
    return nullptr;
}

DynamicBonus* ActivePlayerService::findDailyBonus() const {
    return dynamicBonuseForName(String::create(dailyBonusName));
}

bool ActivePlayerService::isDailyBonusAvailable() const {
    const auto* bonus = findDailyBonus();
    return bonus && bonus->getIsEligible();
}

double ActivePlayerService::secondsSinceLastDailyBonusClaimed() const {
    const auto* bonus = findDailyBonus();
    return bonus ? bonus->secondsSinceLastClaim() : -1;
}

bool ActivePlayerService::isGameDataFlagActive(const String* name) const {
    const auto* data = activePlayer ? activePlayer->getGameData() : nullptr;
    const auto* flags = data ? data->getRawJson() : nullptr;
    return flags && name && StringUtils::getBool(flags->objectForKey(name->getText()), false);
}

Array* ActivePlayerService::getPlayerMessageBanners() const {
    auto* banners = Array::create();
    if (const auto* messages = activePlayer ? activePlayer->getMessages() : nullptr)
        for (const auto* message : messages->all<EventMessage>())
            if (message->getData())
                banners->addObject(message->getData()->getBanner());
    return banners;
}

// ---- Bets

bool ActivePlayerService::isSegmentedBets() const {
    const auto* options = activePlayer ? activePlayer->getBetOptions() : nullptr;
    return options && !options->isEmpty();
}

Array* ActivePlayerService::getBetOptions() const {
    if (isSegmentedBets())
        return activePlayer->getBetOptions();
    const auto* profile = locator()->getGamesModel()->getGamesBundle()->getEconomyProfile();
    return profile ? profile->getBetLineOptions() : nullptr;
}

void ActivePlayerService::updatePlayerMaxBet() {
    if (!activePlayer || isSegmentedBets())
        return;
    const auto* bundle = locator()->getGamesModel()->getGamesBundle();
    const auto* rank = bundle->getGameRankByUserLevel(activePlayer->getRankNumber());
    const auto* status = bundle->getLoyaltyStatusForActivePlayer();
    const double multiplier = status ? status->getMaxBetMultiplier() : 0;
    double scaled = rank ? std::trunc(rank->getMaxBet()) : 0;
    if (multiplier != 0)
        scaled *= multiplier;
    const long long maxBet = engine::truncated(scaled);
    if (maxBet >= 1)
        activePlayer->setDefaultTotalBet(maxBet);
}

double ActivePlayerService::getBetOptionPlayerMaxBet() const {
    if (const auto* engine = findGameplayEngine())
        return engine->getMaxTotalBet();
    const auto* options = getBetOptions();
    const auto* last = options ? engine::cast<engine::CCNumber>(options->lastObject()) : nullptr;
    const double bet = last ? last->getDoubleValue() : 1;
    const auto* zone = locator()->getOpenGame()->getLastLaunchedGameZone();
    const int cards = zone && zone->getZoneData() ? zone->getZoneData()->getMaxCards() : 0;
    return cards >= 2 ? bet * cards : bet;
}

// ---- The special bonus

void ActivePlayerService::setTicking(engine::TimerSelector tick, bool ticking) {
    auto* scheduler = engine::Director::sharedDirector()->getScheduler();
    scheduler->unscheduleSelector(tick, this);
    if (ticking)
        scheduler->scheduleSelector(tick, this, 1, false);
}

long long ActivePlayerService::getSpecialBonusRenewingIntervalInMinutes() const {
    const auto* configurations = locator()->getGamesModel()->getGamesBundle()->getGameConfigurationsBundle();
    const auto* text = configurations ? configurations->getString("BonusMinutesInterval", nullptr) : nullptr;
    const long long interval = text ? text->longLongValue() : 0;
    const auto* data = activePlayer ? activePlayer->getGameData() : nullptr;
    const long long turbo = data ? data->getTurboBonusMembershipIntervalMinutes() : 0;
    return premiumTurboBonusDuration > 0 && turbo > 0 && turbo < interval ? turbo : interval;
}

void ActivePlayerService::updateSecondsToSpecialBonusActivation() {
    constexpr long long century = 60LL * 24 * 365 * 100;  // in minutes
    const long long interval = std::clamp(getSpecialBonusRenewingIntervalInMinutes(), 0LL, century) * 60;
    long long fromLast = activePlayer ? activePlayer->getSecondsFromLastBonus() : 0;
    if (fromLast >= 0)  // a popup may have kept the player for a while
        fromLast += std::max(static_cast<long long>(TimeUtils::getCurrentTime() - bonusTimesSince), 0LL);
    const bool runs =
        fromLast >= 0 && fromLast < interval && !(activePlayer && activePlayer->getSecondsToNextBonus() == 0);
    secondsToSpecialBonusActivation = runs ? interval - fromLast : 0;
    setTicking(&ActivePlayerService::specialBonusTimerSecondPassed, runs);
    bonusListeners.notify(runs ? &SpecialBonusActivationListener::specialBonusTimerStarted
                               : &SpecialBonusActivationListener::specialBonusTimerFinished);
    getSpecialBonusTimer()->setSecondsLeft(static_cast<double>(secondsToSpecialBonusActivation));
}

void ActivePlayerService::specialBonusTimerSecondPassed(float) {
    --secondsToSpecialBonusActivation;
    reportSpecialBonusSeconds();
}

void ActivePlayerService::applicationBecameActiveUpdated(engine::Object* secondsAway) {
    if (secondsToSpecialBonusActivation == 0)
        return;
    const auto* text = engine::cast<String>(secondsAway);
    const long long seconds = text ? text->longLongValue() : 0;
    secondsToSpecialBonusActivation = seconds < 0 ? 0 : std::max(0LL, secondsToSpecialBonusActivation - seconds);
    reportSpecialBonusSeconds();
}

void ActivePlayerService::reportSpecialBonusSeconds() {
    bonusListeners.notify(&SpecialBonusActivationListener::specialBonusTimerUpdated, secondsToSpecialBonusActivation);
    if (secondsToSpecialBonusActivation != 0)
        return;
    setTicking(&ActivePlayerService::specialBonusTimerSecondPassed, false);
    bonusListeners.notify(&SpecialBonusActivationListener::specialBonusTimerFinished);
}

// ---- Memberships

void ActivePlayerService::updatePremiumTurboBonusDuration() {
    premiumTurboBonusDuration = activePlayer ? activePlayer->getTurboBonusMembershipSecondsLeft() : 0;
    if (premiumTurboBonusDuration <= 0)
        return;
    setTicking(&ActivePlayerService::premiumTurboBonusTimerSecondPassed, true);
    bonusListeners.notify(&SpecialBonusActivationListener::premiumTurboModeStarted);
}

void ActivePlayerService::premiumTurboBonusTimerSecondPassed(float) {
    if (--premiumTurboBonusDuration > 0)
        return;
    setTicking(&ActivePlayerService::premiumTurboBonusTimerSecondPassed, false);
    if (premiumTurboBonusDuration == 0)
        bonusListeners.notify(&SpecialBonusActivationListener::premiumTurboModeEnded);
}

void ActivePlayerService::updatePremiumXPRationDuration() {
    premiumXPRationDuration = activePlayer ? activePlayer->getPremiumXPRationSecondsLeft() : 0;
    if (premiumXPRationDuration > 0)
        setTicking(&ActivePlayerService::premiumXPRationTimerSecondPassed, true);
}

void ActivePlayerService::premiumXPRationTimerSecondPassed(float) {
    if (--premiumXPRationDuration > 0)
        return;
    setTicking(&ActivePlayerService::premiumXPRationTimerSecondPassed, false);
    if (premiumXPRationDuration == 0)
        notifyListenersAboutPlayerUpdate(activePlayer, activePlayer, false);
}

// ---- Dynamic bonuses

RealTimeClock* ActivePlayerService::getDynamicBonusTimer(const std::string& name) {
    if (auto* timer = dynamicBonusTimers->get<RealTimeClock>(name))
        return timer;
    auto* timer = RealTimeClock::create(0, 1, -1);
    dynamicBonusTimers->setObject(timer, name);
    timer->setTicking(true);
    if (name == dailyBonusName)
        timer->registerTimeElapsedCallback(DELEGATE(this, onDailyBonusTimerExpired));
    if (name == storeBonusName)
        timer->registerTimeElapsedCallback(DELEGATE(this, onStoreBonusTimerExpired));
    return timer;
}

RealTimeClock* ActivePlayerService::getDailyBonusTimer() {
    return getDynamicBonusTimer(dailyBonusName);
}

RealTimeClock* ActivePlayerService::getSpecialBonusTimer() {
    return getDynamicBonusTimer(specialBonusName);
}

void ActivePlayerService::removeDynamicBonusTimer(const std::string& name) {
    if (auto* timer = dynamicBonusTimers->get<RealTimeClock>(name))
        timer->setTicking(false);
    dynamicBonusTimers->removeObjectForKey(name);
}

void ActivePlayerService::startDailyBonusTimer(DynamicBonus* dailyBonus) {
    if (!dailyBonus)
        return REPORT_ASSERTION("dailyBonus may not be NULL");
    auto* timer = getDailyBonusTimer();
    if (dailyBonus->getIsEligible()) {
        timer->setSecondsLeft(1);
        timer->setSecondsLeft(0);  // reports the end
    } else if (const double seconds = dailyBonus->secondsTimeLeftForNextCollection(); seconds > 0) {
        timer->setSecondsLeft(seconds);
    }
}

void ActivePlayerService::updateDynamicBonusTimers() {
    const auto* data = activePlayer ? activePlayer->getGameData() : nullptr;
    const auto* bonuses = data ? data->getDynamicBonuses() : nullptr;
    if (!bonuses)
        return;
    for (auto* bonus : bonuses->all<DynamicBonus>()) {
        if (!bonus->getKey())
            continue;
        const std::string name = bonus->getKey()->getText();
        if (name == dailyBonusName)
            startDailyBonusTimer(bonus);
        const double seconds = bonus->secondsTimeLeftForNextCollection();
        if (name != storeBonusName || seconds == 0 || restartsStoreBonusTimer)
            getDynamicBonusTimer(name)->setSecondsLeft(seconds);
    }
    restartsStoreBonusTimer = false;
}

void ActivePlayerService::onDailyBonusTimerExpired() {
    if (!isDailyBonusAvailable())
        askForPlayer();
}

void ActivePlayerService::onStoreBonusTimerExpired() {
    storeListeners.notify(&StoreBonusListener::storeBonusTimerFinished);
}

void ActivePlayerService::onDailyBonusResultReceived(DynamicBonusResult* result) {
    if (result->isSuccess())
        startDailyBonusTimer(findDailyBonus());
}

// ---- Pending requests

void ActivePlayerService::setPendingRequest(Array* requests) {
    pendingRequests = requests;
    sendPendingRequestChanged();
}

bool ActivePlayerService::removePendingRequest(const String* requestId) {
    if (!pendingRequests || !requestId)
        return false;
    for (auto* request : pendingRequests->all<PendingRequest>())
        if (requestId->isEqual(request->getRequestId())) {
            deletePendingRequest(request);
            return true;
        }
    return false;
}

bool ActivePlayerService::removePendingRequest(PendingRequest* request) {
    if (request && request->getRequestId())
        return removePendingRequest(request->getRequestId());
    if (!pendingRequests || !request || !pendingRequests->containsObject(request))
        return false;
    deletePendingRequest(request);
    return true;
}

void ActivePlayerService::deletePendingRequest(PendingRequest* request) {
    if (!pendingRequests)
        return;
    const StrongPointer<PendingRequest> held = request;
    changePlayer([&](ZuvPlayer&) {
        while (pendingRequests->containsObject(request))
            pendingRequests->removeObject(request);
    });
    sendPendingRequestChanged();
}

void ActivePlayerService::sendPendingRequestChanged() {
    auto* parameters = Dictionary::create();
    parameters->setObject(String::create(std::to_string(pendingRequests ? pendingRequests->count() : 0)),
                          "requests_count");
    SendMessageForAnswer(selectorsGroup, "handlePendingRequestChanged",
                         &ActivePlayerService::hanldePendingRequestChangedResponse, this, parameters);
    requestListeners.notify(&PendingRequestChangingListener::pendingRequestChanged, pendingRequests.getObject());
}

// ---- The rest

void ActivePlayerService::setCrashlyticsKeys(String* key, String* value) {
    if (!key || !value)
        return;
    auto* keys = Dictionary::create();
    keys->setObject(value, key->getText());
    setCrashlyticsKeys(keys);
}

void ActivePlayerService::setCrashlyticsKeys(Dictionary* keys) {
    SendMessageWithParams("addCrashlyticsKeys", keys);
}
