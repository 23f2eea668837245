#include "Classes/App/Analytics/VizidTracker.h"
#include "Classes/App/IocContainer.h"
#include "Classes/App/Player/CurrentSessionDataService.h"
#include "Classes/App/Screens/GUIManager.h"
#include "Classes/App/Sound/BackgroundMusic.h"
#include "Classes/Features/Campaigns/CampaignDataCache.h"
#include "Classes/Features/DailyBonus/DailyBonusNodeController.h"
#include "Classes/Features/Promotions/PromotionsSchemeHandler.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/PunchProgram/PunchProgramUtils.h"
#include "Classes/Features/Purchases/PurchaseTransactionManager.h"
#include "Classes/Features/SpecialBonus/SpecialBonusNodeController.h"
#include "Classes/Features/VIPStatus/VIPStatusController.h"
#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/GUI/Popups/NotificationPopupLayerInfo.h"
#include "Classes/HUD/HUDController.h"
#include "Classes/Lobby/LobbySceneLayer.h"
#include "Classes/Lobby/OpeningGames/GameZoneLauncher.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Resources/PlayerServiceResourcesQueueMediator.h"
#include "Classes/Server/PlayerServices.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Base/Log.h"
#include "Engine/Director/Director.h"
#include "Engine/Files/NotificationCenter.h"

// The popups that greet the player: one after the other, each when the one before it is gone.

using engine::String;
using Priority = kLobbyPopupPriority;
namespace Booster = BoosterMultiplier::Logic;

static constexpr const char* dismissal = "DismissPopupLayerNotification";

static IocContainer_::Controllers* controllers() {
    return locator()->getControllers();
}

static DynamicPopupsController* messages() {
    return controllers()->getDynamicPopupsController();
}

static VIPStatusController* vipStatus() {
    return controllers()->getVIPStatusController();
}

static PunchProgramController* punchProgram() {
    return controllers()->getPunchProgramController();
}

static bool isEmpty(const engine::Array* array) {
    return !array || array->isEmpty();
}

// ---- The queue

void LobbySceneLayer::scheduleAttemptPopups() {
    constexpr double delay = 0.5;
    if (attemptPopupsSchedule.isScheduled())
        return;
    attemptPopupsSpinner.show("Attempt Popups scheduled");
    attemptPopupsSchedule.scheduleOnce(delay);
}

void LobbySceneLayer::attemptPopupsScheduled(float) {
    attemptPopupsSchedule.markUnscheduled();
    attemptPopupsSpinner.hide();
    if (isRunning())
        attemptPopups();
}

void LobbySceneLayer::attemptPopups() {
    constexpr double secondsBetweenLooks = 0.3;
    if (locator()->getGUIManager()->getPopupsInQueueNumber() > 0)  // the player reads it first
        return scheduleOnce(&LobbySceneLayer::attemptPopupsAgain, secondsBetweenLooks);
    unschedule(&LobbySceneLayer::attemptPopupsAgain);
    claimFreeRoundsCouponIfAvailable();
    fruitlessPriorities.clear();
    punchProgram()->updateState();  // what was put aside in a game is due again
    hasPunchPopups = punchProgram()->hasPendingPopups();
    if (vipStatus()->isVIPStatusActive())
        locator()->getPlayerServiceResourcesQueueMediator()->checkForGameResourcePacksToBePreloaded(
            locator()->getActivePlayerService()->getActivePlayer(), true, true);
    messages()->addAdListener(this);
    auto* notifications = engine::NotificationCenter::sharedNotificationCenter();
    notifications->removeObserver(this, dismissal);
    notifications->addObserver(this, &LobbySceneLayer::dismissPopupObserver, dismissal);
    loopPopups();
}

void LobbySceneLayer::loopPopups(float) {
    constexpr float secondsBetweenLooks = 0.5f;
    looksInVain = 0;
    lobbyPopupPriority = selectNextPopup();
    if (lobbyPopupPriority == Priority::None || lobbyPopupPriority > Priority::CollectGifts)
        pendingMessagesLock = nullptr;
    if (lobbyPopupPriority != Priority::None) {
        schedule(&LobbySceneLayer::watchForNothing, secondsBetweenLooks);
        return showNextPopups();
    }
    unschedule(&LobbySceneLayer::watchForNothing);
    engine::NotificationCenter::sharedNotificationCenter()->removeObserver(this, dismissal);
    locator()->getLobbyEngine()->setIsLoginSequence(false);
    messages()->checkPendingMessages();
    vipStatus()->setEnabledPendingPopups(true);
}

/// Once in an entry.
bool LobbySceneLayer::takePunchPopups() {
    return !freeRoundsGameModeEnabled && std::exchange(hasPunchPopups, false);
}

/// A feature that was asked for its popup may have none after all: the queue goes on without it.
void LobbySceneLayer::watchForNothing(float) {
    constexpr int patience = 3;
    static constexpr Priority asked[] = {Priority::ClaimCoupon,   Priority::CollectGifts, Priority::ServerPopups,
                                         Priority::BoosterMissions, Priority::PunchProgram, Priority::PunchReminder};
    const auto* manager = locator()->getGUIManager();
    const bool isWaiting = manager->getPopupsInQueueNumber() > 0 || manager->isOverlaySpinnerShown() ||
                           locator()->getPromotionsSchemeHandler()->isHandlingCoupon() || messages()->isDisplayed() ||
                           messages()->isInterstitialPlaying() ||
                           CollectedCoinsAnimationLayer::animatingTimeLeft() > 0 ||
                           std::ranges::find(asked, lobbyPopupPriority) == std::end(asked);
    looksInVain = isWaiting ? 0 : looksInVain + 1;
    if (looksInVain < patience)
        return;
    fruitlessPriorities.insert(lobbyPopupPriority);
    loopPopups();
}

Priority LobbySceneLayer::selectNextPopup() {
    const auto mayCome = [this](Priority priority) { return !fruitlessPriorities.contains(priority); };
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    const auto* promotions = locator()->getPromotionsSchemeHandler();
    const bool isRaffleFirst = PunchProgramUtils::shouldShowPunchProgramRaffleBeforePromotions();
    if (vipStatus()->shouldShowWelcomeMessage())
        return Priority::VIPWelcome;
    if (player && player->getVisits() == 2 && isRunning() && isFirstTimeLevelStatus)
        return Priority::FirstTimeLevelStatus;
    if (shouldShowDailyBonusPopup())
        return Priority::DailyBonus;
    if (mayCome(Priority::ClaimCoupon) && isRunning() && !isEmpty(promotions->getPendingCoupons()))
        return Priority::ClaimCoupon;
    if (mayCome(Priority::CollectGifts) && isRunning() && promotions->isHandlingGift())
        return Priority::CollectGifts;
    if (vipStatus()->hasPendingPopups())
        return Priority::VIPExtension;
    if (isRaffleFirst && takePunchPopups())
        return Priority::PunchProgram;
    if (mayCome(Priority::ServerPopups) && messages()->hasPendingMessages())
        return Priority::ServerPopups;
    if (messages()->hasCachingMessages())
        return Priority::ServerPopupsCaching;
    if (shouldShowTournamentWinnerPopups())
        return Priority::TournamentWinners;
    if (mayCome(Priority::BoosterMissions) &&
        controllers()->getBoosterMultiplierController()->hasPendingPopups(Booster::All))
        return Priority::BoosterMissions;
    if (!isRaffleFirst && takePunchPopups())
        return Priority::PunchProgram;
    return mayCome(Priority::PunchReminder) && hasPunchReminderPopups() ? Priority::PunchReminder : Priority::None;
}

void LobbySceneLayer::showNextPopups() {
    constexpr double secondsBetweenLooks = 0.3;
    auto* promotions = locator()->getPromotionsSchemeHandler();
    switch (lobbyPopupPriority) {
        case Priority::VIPWelcome:
            return showVIPWelcomeLayer();
        case Priority::VIPExtension:
            vipStatus()->setEnabledPendingPopups(true);
            return goOnWithoutPopup(secondsBetweenLooks);  // it may have to wait for a gift
        case Priority::FirstTimeLevelStatus:
            attemptFirstTimeLevelStatusShowing();
            return goOnWithoutPopup();
        case Priority::DailyBonus:
            attemptDailyBonusPopup();
            promotions->checkForNextPendingCoupon();
            return goOnWithoutPopup();
        case Priority::ClaimCoupon:
            return promotions->checkForNextPendingCoupon();
        case Priority::CollectGifts:
            promotions->checkForNextPendingGifts();
            fruitlessPriorities.insert(lobbyPopupPriority);  // once in an entry
            return goOnWithoutPopup();
        case Priority::ServerPopups:
            if (!freeRoundsGameModeEnabled)
                messages()->checkPendingMessages();
            return;
        case Priority::ServerPopupsCaching:
            return scheduleOnce(&LobbySceneLayer::loopPopups, secondsBetweenLooks);
        case Priority::TournamentWinners:
            attemptTournamentWinnerPopupsShowing();
            return goOnWithoutPopup();
        case Priority::BoosterMissions:
            return controllers()->getBoosterMultiplierController()->showPopupsIfAvailable(Booster::All);
        case Priority::PunchProgram:
            return punchProgram()->loadPunchProgramPopupIfAvailable();
        case Priority::PunchReminder:
            punchProgram()->showPunchProgramReminderPopup();
            return goOnWithoutPopup();  // it is a bubble
        case Priority::None:
            return;
    }
}

/// Where no popup came, none will tell of its end.
void LobbySceneLayer::goOnWithoutPopup(double delay) {
    if (locator()->getGUIManager()->getPopupsInQueueNumber() == 0)
        scheduleOnce(&LobbySceneLayer::loopPopups, delay);
}

/// Also when the programme couldn't be asked for.
void LobbySceneLayer::onPunchProgramPopupsCompleted() {
    if (isRunning() && lobbyPopupPriority == Priority::PunchProgram)
        goOnWithoutPopup();
}

void LobbySceneLayer::dismissPopupObserver(engine::Object* popup) {
    if (isRunning() && dynamic_cast<BasePopupLayer*>(popup) && goesOnAfter(popup))
        scheduleOnce(&LobbySceneLayer::loopPopups, std::max(0.0, CollectedCoinsAnimationLayer::animatingTimeLeft()));
}

/// Some features show several popups. The one that goes is still in the queue.
bool LobbySceneLayer::goesOnAfter(engine::Object* popup) const {
    const bool isLast = locator()->getGUIManager()->getPopupsInQueueNumber() == 1;
    switch (lobbyPopupPriority) {
        case Priority::VIPWelcome:
            return false;  // the introduction goes on after its popup
        case Priority::FirstTimeLevelStatus:
        case Priority::ClaimCoupon:
        case Priority::CollectGifts:
            return isLast;
        case Priority::DailyBonus:
            return isLast || dynamic_cast<BasePopupLayer*>(popup)->getPopupType() == PopupLayerType::ConnectOffer;
        case Priority::ServerPopups:
            return !messages()->hasPendingMessages();
        default:
            return true;
    }
}

// ---- The daily bonus

/// A game that only waits for its pack doesn't open yet.
static bool isGameOpening() {
    auto* zone = controllers()->getGameZoneLauncher()->getLaunchingGameZone();
    return zone && !locator()->getResourcesDownloadQueue()->containWaitingOrProcessing(zone);
}

/// Players who come back after a month are greeted otherwise; their bonus waits behind its button.
static bool hasBeenHereLately() {
    constexpr double month = 30 * 24 * 60 * 60, never = -1;
    const double seconds = locator()->getActivePlayerService()->secondsSinceLastDailyBonusClaimed();
    return seconds == never || seconds < month;
}

bool LobbySceneLayer::shouldShowDailyBonusPopup() const {
    return !DEBUG_SKIP_DAILY_BONUS && locator()->getActivePlayerService()->isDailyBonusAvailable() &&
           locator()->getLobbyEngine()->getShouldDisplayDailyBonusPopup() && !SettingsManager::isLaunchedFirstTime() &&
           !locator()->getPurchaseTransactionManager()->isBusy() && !isGameOpening() && !isDailyBonusShown &&
           hasBeenHereLately();
}

bool LobbySceneLayer::attemptDailyBonusPopup() {
    if (!shouldShowDailyBonusPopup())
        return false;
    showDailyBonusPopup();
    isDailyBonusShown = true;
    return true;
}

void LobbySceneLayer::restartMusic() {
    getBackgroundMusicChannel()->stop();
    playBackgroundMusic();
}

void LobbySceneLayer::showChallengeTimeUpPopup() {
    if (std::exchange(shouldShowChallengeTimeUpPopupAfterBonus, false))
        locator()->getGUIManager()->presentChallengeTimeUpPopupLayer(nullptr);
}

void LobbySceneLayer::dailyBonusPopupLayerClosed() {
    vipStatus()->setEnabledPendingPopups(true);
    if (auto* element = getHUDController()->getDailyBonusNodeController())
        element->updateState();
    showChallengeTimeUpPopup();
    restartMusic();
}

// ---- Winners of tournaments

bool LobbySceneLayer::shouldShowTournamentWinnerPopups() const {
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    return player && !isEmpty(player->getTournamentRewards()) && isRunning() && !messages()->hasLoudCachingMessages() &&
           !messages()->hasPendingMessages() && !messages()->isDisplayed() &&
           !locator()->getPurchaseTransactionManager()->isBusy() && !isGameOpening();
}

bool LobbySceneLayer::attemptTournamentWinnerPopupsShowing() {
    if (!shouldShowTournamentWinnerPopups())
        return false;
    controllers()->getTournamentsController()->showTournamentResultsIfAvailable(nullptr);
    return true;
}

bool LobbySceneLayer::hasPunchReminderPopups() const {
    const auto* program = punchProgram()->getPunchProgram();
    return punchProgram()->getProgessRemindersMessage() && program && program->getActivePunchCard();
}

// ---- What the lobby engine asks for

void LobbySceneLayer::attemptCollectGiftsPopupShowing() {
    auto* engine = locator()->getLobbyEngine();
    if (!isRunning() || !engine->getNeedsToDisplayCollectGiftsInLobby())
        return;
    if (isEmpty(locator()->getActivePlayerService()->getPendingRequest()) ||
        !locator()->getGUIManager()->presentCollectGiftsPopup(this))
        engine->setNeedsToDisplayCollectGiftsInLobby(false);  // the next ones come all the same
}

void LobbySceneLayer::attemptFirstTimeLevelStatusShowing() {
    locator()->getGUIManager()->presentStatusUpgradePopupLayer(-1, nullptr);
    isFirstTimeLevelStatus = false;
}

static bool isSpecialBonusShown() {
    return BasePopupLayer::isBasePopupLayerTypePresented(PopupLayerType::SpecialBonus);
}

void LobbySceneLayer::attemptSpecialBonusPopupShowing() {
    if (!isRunning() || !locator()->getLobbyEngine()->getNeedsToDisplaySpecialBonusInLobby() || isSpecialBonusShown())
        return;
    if (locator()->getActivePlayerService()->isSpecialBonusAvailable())
        showSpeedBonusPopup();
    else
        showSpecialBonusUnavailablePopup(static_cast<int>(Question::SpecialBonus), this);
}

bool LobbySceneLayer::shouldShowClaimCouponPopup() {
    const auto* engine = locator()->getLobbyEngine();
    return engine->getNeedsToDisplayClaimCouponInLobby() && !freeRoundsGameModeEnabled &&
           engine->getClaimCouponToDisplayInLobby();
}

void LobbySceneLayer::attemptClaimCouponPopupShowing() {
    if (!shouldShowClaimCouponPopup())
        return;
    auto* engine = locator()->getLobbyEngine();
    const StrongPointer<::GameCoupon> coupon = engine->getClaimCouponToDisplayInLobby();
    engine->setClaimCouponToDisplayInLobby(nullptr);
    engine::log("Coupon status: %s", textOf(coupon->getStatus()).c_str());
    if (textOf(coupon->getStatus()) != "Accepted") {
        locator()->getGUIManager()->presentClaimCouponNotificationPopupLayer(true, getRefusal(coupon));
        enablePendingMessagesAfterCouponClaiming();
    } else if (!presentCoupon(coupon)) {
        claimCouponPopupLayerCollectClicked(nullptr, coupon);  // nothing to see, but the player has it
    }
}

String* LobbySceneLayer::getRefusal(const ::GameCoupon* coupon) const {
    const auto* localizer = locator()->getLocalizer();
    const std::string key = "ClaimCoupon_" + textOf(coupon->getStatus());
    const char* text = localizer->getCString(key.c_str());
    return StringUtils::uppercaseString(
        String::create(text ? text : localizer->getString2Safe("ClaimCoupon_Invalid")));
}

/// False when there is no popup for it.
bool LobbySceneLayer::presentCoupon(::GameCoupon* coupon) {
    auto* manager = locator()->getGUIManager();
    if (textOf(coupon->getAction()) == "EmailVerificationCompleted") {
        manager->presentEmailVerificationClaimCouponPopupLayer(true, coupon, this);
        return true;
    }
    if (vipStatus()->isVIPStatusActive() && coupon->isFreeCoinsRewardType())
        return manager->presentClaimCouponPopupNextLayer(true, coupon, this);
    if (coupon->isPunchRewardType())
        return manager->presentPunchAddedPopupLayer(coupon, nullptr);
    if (coupon->isLevelUpRewardType() || coupon->isFreeRoundsRewardType())
        return manager->presentClaimCouponPopupLayer(true, coupon, this);
    return manager->presentClaimCouponPopupNextLayer(true, coupon, this);
}

// ---- Letting messages come again

void LobbySceneLayer::enablePendingMessagesAfterCollectingGifts() {
    auto* engine = locator()->getLobbyEngine();
    if (!engine->getNeedsToDisplayCollectGiftsInLobby())
        return;
    engine->setNeedsToDisplayCollectGiftsInLobby(false);
    messages()->checkPendingMessages();
}

void LobbySceneLayer::enablePendingMessagesAfterCouponClaiming() {
    auto* engine = locator()->getLobbyEngine();
    if (!engine->getNeedsToDisplayClaimCouponInLobby() || freeRoundsGameModeEnabled)
        return;
    engine->setNeedsToDisplayClaimCouponInLobby(false);
    messages()->checkPendingMessages();
}

void LobbySceneLayer::enablePendingMessagesAfterSpecialBonus() {
    constexpr double delay = 0.8;
    auto* engine = locator()->getLobbyEngine();
    if (engine->getNeedsToDisplaySpecialBonusInLobby()) {
        engine->setNeedsToDisplaySpecialBonusInLobby(false);
        messages()->checkPendingMessages();
    }
    scheduleOnce(&LobbySceneLayer::enableVIPStatusPendingMessagesAfterCollectingGifts, delay);
}

void LobbySceneLayer::enableVIPStatusPendingMessagesAfterCollectingGifts(float) {
    if (!vipStatus()->getEnabledPendingPopups())
        vipStatus()->setEnabledPendingPopups(true);
}

void LobbySceneLayer::notificationPopupLayerAcceptClicked(NotificationPopupLayer* popup,
                                                          NotificationPopupLayerInfo* info) {
    if (info && info->getPayload() == static_cast<int>(Question::Exit))
        engine::Director::sharedDirector()->end();
    else
        notificationPopupLayerCloseClicked(popup, info);
}

void LobbySceneLayer::notificationPopupLayerCancelClicked(NotificationPopupLayer* popup,
                                                          NotificationPopupLayerInfo* info) {
    notificationPopupLayerCloseClicked(popup, info);
}

void LobbySceneLayer::notificationPopupLayerCloseClicked(NotificationPopupLayer*, NotificationPopupLayerInfo* info) {
    if (info && info->getPayload() == static_cast<int>(Question::SpecialBonus))
        enablePendingMessagesAfterSpecialBonus();
    else if (info && info->getPayload() == static_cast<int>(Question::Coupon))
        enablePendingMessagesAfterCouponClaiming();
}

// ---- When other popups are gone

void LobbySceneLayer::speedBonusCloseClicked() {
    TopInformationBarSceneLayer::speedBonusCloseClicked();
    enablePendingMessagesAfterSpecialBonus();
    messages()->checkPendingMessages();
}

void LobbySceneLayer::onAllSpeedBonusPopupsAreClosed() {
    TopInformationBarSceneLayer::onAllSpeedBonusPopupsAreClosed();
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    if (player && player->getGameData())
        player->getGameData()->setSpecialBonusMultiplier(0);
    if (auto* element = getHUDController()->getSpecialBonusNodeController())
        element->updateState();
    enablePendingMessagesAfterSpecialBonus();
    showChallengeTimeUpPopup();
    restartMusic();
}

void LobbySceneLayer::onAllPendingMessagesDisplayed() {
    TopInformationBarSceneLayer::onAllPendingMessagesDisplayed();
    if (!locator()->getLobbyEngine()->getIsLoginSequence())
        attemptTournamentWinnerPopupsShowing();
}

void LobbySceneLayer::onLoudMessagesCached() {
    if (!attemptDailyBonusPopup())
        attemptTournamentWinnerPopupsShowing();
}

void LobbySceneLayer::onMessageDisplayed(EventMessage*) {
    if (!std::exchange(hasReportedUnlockedUI, true))
        locator()->getVizidTracker()->trackTimestampEvent("ui_unlocked", TimeUtils::getCurrentEpochTimestamp());
}

void LobbySceneLayer::onAdCompleted(EventMessage*) {
    loopPopups();
    messages()->removeAdListener(this);
}

void LobbySceneLayer::attemptBonusOrWinners() {
    if (!attemptDailyBonusPopup() && !locator()->getLobbyEngine()->getIsLoginSequence())
        attemptTournamentWinnerPopupsShowing();
}

void LobbySceneLayer::onPurchaseCancelled(PurchaseTransaction*) {
    attemptBonusOrWinners();
}

void LobbySceneLayer::onPurchaseComplete(PurchaseTransaction*) {
    constexpr int defaultDelay = 4000;  // milliseconds
    attemptBonusOrWinners();
    const auto* configurations = locator()->getGamesModel()->getGamesBundle()->getGameConfigurationsBundle();
    const int delay =
        configurations ? configurations->getInt("PurchaseTransactionPollingMobileDelayMS", defaultDelay) : defaultDelay;
    scheduleOnce(&LobbySceneLayer::callPlayerUpdateDelayed, delay / 1000.0);
    showVIPCounterIfNeedTo();
}

void LobbySceneLayer::callPlayerUpdateDelayed(float) {
    locator()->getRemoteEngineServices()->getUpdatePlayerService()->updatePlayer(
        String::create("PurchaseTransactionPollingMobile"), true, DELEGATE(this, onUpdatedPlayerReceived));
}

void LobbySceneLayer::onWelcomeBonusPopupClosed() {
    if (isTopScene())
        scheduleAttemptPopups();
    else
        pendingMessagesLock = nullptr;
}

void LobbySceneLayer::onCampaignTimerElapsed(CampaignDataCache* cache) {
    if (!cache || !cache->hasUnfinishedGoals())
        return;
    shouldShowChallengeTimeUpPopupAfterBonus = true;
    if (!isSpecialBonusShown() && vipStatus()->getEnabledPendingPopups())
        showChallengeTimeUpPopup();
}
