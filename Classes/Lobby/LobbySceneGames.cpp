#include <filesystem>
#include <limits>

#include "Classes/App/Analytics/GATracker.h"
#include "Classes/App/Analytics/VizidTracker.h"
#include "Classes/App/Device/DeviceManager.h"
#include "Classes/App/Device/DeviceTypeRulePolicy.h"
#include "Classes/App/IocContainer.h"
#include "Classes/App/Player/CurrentSessionDataService.h"
#include "Classes/App/Screens/GUIManager.h"
#include "Classes/App/Social/SocialService.h"
#include "Classes/App/TargetAppUtils.h"
#include "Classes/Features/Campaigns/CampaignUtils.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/VIPStatus/VIPStatusController.h"
#include "Classes/GUI/Popups/NotificationPopupLayerInfo.h"
#include "Classes/HUD/TopInfoBarLayer.h"
#include "Classes/Lobby/BottomBarLayer.h"
#include "Classes/Lobby/LobbySceneLayer.h"
#include "Classes/Lobby/OpeningGames/GameRulePolicy.h"
#include "Classes/Lobby/OpeningGames/GameZoneLauncher.h"
#include "Classes/Lobby/OpeningGames/PremiumGamesService.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/GameInventory.h"
#include "Classes/Model/Product.h"
#include "Classes/Resources/GameResourcesLoader.h"
#include "Classes/Server/Results/CallResults.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Files/FileUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Base/Log.h"

// The lobby's list of games, the choice of one for free rounds, and banners.

using engine::Array;
using engine::Point;
using engine::String;

static GamesModel* model() {
    return locator()->getGamesModel();
}

// ---- What the list asks

Array* LobbySceneLayer::gameZonesForCollection(GameIconsCollection* collection) {
    const auto* bundle = model()->getGamesBundle();
    return dynamic_cast<GameIconsPageableCollection*>(collection) ? bundle->getGameZones()
                                                                  : bundle->getSortedGamesZones();
}

Array* LobbySceneLayer::splitGameZonesToPages(GameIconsCollection*, Array*) {
    return model()->getGamesBundle()->getSortedGamesZonesByPages();
}

static const AppConfiguration* listConfiguration() {
    return locator()->getAppConfiguration()->getSubConfiguration("Lobby", "InfiniteGameSelector");
}

float LobbySceneLayer::getCollectionIconDistanceFactor(GameIconsCollection*) {
    return StringUtils::getFloat(listConfiguration()->findString("IconsSpacingFactor"), 0);
}

Point LobbySceneLayer::getCollectionCenterOffset(GameIconsCollection*) {
    const float designHeight = locator()->getDeviceTypeRulePolicy()->isTablet() ? 768 : 640;
    const Point offset = listConfiguration()->getPoint({}, "LensFocusOffset");
    return offset * (getContentSize().height / designHeight);
}

// ---- Turning its pages

void LobbySceneLayer::gameSelectorLayerWillSwitchPage(unsigned page) {
    if (isBuildingGUI)
        return;
    locator()->getLobbyEngine()->setLastViewedGameSelectorPageIndex(static_cast<int>(page));
    if (pageControlLayer)
        pageControlLayer->setCurrentPage(page);
    gameSelectorLayerLeftArrowUpdate(page == 0);
}

void LobbySceneLayer::gameSelectorLayerLeftArrowUpdate(bool isFirstPage) {
    if (isFirstPage)
        showVIPCounterIfNeedTo();
    else
        setVIPCounterVisible(false, 0);
}

void LobbySceneLayer::pageControlLayerSwitchedPage(PageControlLayer*, unsigned page) {
    if (auto* pages = getPages())
        pages->switchToRoom(static_cast<float>(page), true);
}

void LobbySceneLayer::gameSelectorLayerDidScroll(float offset) {
    if (isBuildingGUI)
        return;
    if (lobbyScrollBar && !lobbyScrollBar->isDragged())
        lobbyScrollBar->setHandleOffset(std::abs(offset));
    if (scrollBarSwitcher)
        scrollBarSwitcher->tableScrolled(std::abs(offset));
}

void LobbySceneLayer::scrollBarDragStarted(ScrollBar*) {
    if (scrollBarSwitcher)
        scrollBarSwitcher->barDragStarted();
    if (auto* pages = getPages())
        pages->setPagingEnabled(false);
}

void LobbySceneLayer::scrollBarDragged(ScrollBar* bar) {
    if (games)
        games->scrollToRelativeContentOffset(bar->getHandlePosition());
}

void LobbySceneLayer::scrollBarDragEnded(ScrollBar*) {
    if (scrollBarSwitcher)
        scrollBarSwitcher->barDragEnded();
    if (auto* pages = getPages())
        pages->setPagingEnabled(true);
}

void LobbySceneLayer::onZoomOutBtnClicked(engine::Object*) {
    TargetAppUtils::presentMiniLobbyPopupLayer(this);
    locator()->getVizidTracker()->trackEvent("lobby_minlobby_click");
}

// ---- Choosing a game

void LobbySceneLayer::gameSelectorLayerSelectedGameZone(GameZone* zone, GameZoneStatus status, int) {
    if (!zone)
        return;
    if (status == GameZoneStatus::Locked)
        return locator()->getPremiumGamesService()->updatePremiumGameStatus(
            zone->getZoneData() ? zone->getZoneData()->getPremiumAccessType() : PremiumAccessType::None,
            DELEGATE(this, onPremiumGameStatusUpdated));
    if (status == GameZoneStatus::UpdateRequired)
        return locator()->getGUIManager()->presentUpdateAppPopupLayer(-1, nullptr);
    if (status == GameZoneStatus::Available)
        selectAvailableGame(zone);
}

void LobbySceneLayer::selectAvailableGame(GameZone* zone) {
    if (freeRoundsGameModeEnabled) {
        if (showConnectionIssuesPopupIfNeedTo())
            return;
        enableChooseFreeRoundsGameMode(false);
        if (const auto* gift = getFreeRoundsGift()) {
            setFreeRoundsGame(zone);
            giftSpinner.show("Attempting to accept gift");
            return locator()->getLobbyEngine()->acceptGift(gift->getRequestId(), zone->getZoneId(),
                                                           DELEGATE(this, acceptGiftSucceded));
        }
        if (getGameCoupon() && getGameCoupon()->isFreeRoundsRewardType())
            setGameCoupon(nullptr);
    }
    locator()->getControllers()->getGameZoneLauncher()->launch(zone, false);
    updatePendingRequests();
}

void LobbySceneLayer::onPremiumGameStatusUpdated(PremiumAccessType, bool granted) {
    if (!granted)
        locator()->getGUIManager()->presentEmailVerificationFormPopup(
            locator()->getCurrentSessionDataService()->getPlayerEmailStatus());
    GameZone* premium = nullptr;
    if (const auto* zones = model()->getGamesBundle()->getPlainGameZonesList())
        for (auto* zone : zones->all<GameZone>())
            if (zone->isPremiumGame())
                premium = zone;
    if (!premium)
        return;
    if (!locator()->getGameRulePolicy()->isGameDefault(premium) && !GameResourcesLoader::isGameDownloaded(premium))
        locator()->getResourcesDownloadQueue()->addOrBringWithHighestPriority(premium);
    if (granted)
        attemptOpenGame(premium->getZoneId(), {});
}

void LobbySceneLayer::attemptOpenGame(long zoneId, Optional<GameZoneStatus> status) {
    auto* zone = model()->getGameZoneWithZoneId(static_cast<int>(zoneId));
    if (!zone)
        return engine::log("attemptOpenGame with zoneId %ld IS NULL", zoneId);
    if (isGUICreated() && games)
        games->scrollToGameZoneID(zoneId, !GameResourcesLoader::isGameDownloaded(zone));
    gameSelectorLayerSelectedGameZone(
        zone, status.hasValue() ? status.value() : locator()->getGameRulePolicy()->getGameZoneStatus(zone), -1);
}

void LobbySceneLayer::gameSelectorLayerLayerLongTouch(GameZone* zone) {
    if (locator()->getGameRulePolicy()->isGameAvailable(zone))
        TargetAppUtils::presentGameRemovalPopup(zone);
}

static double getFreeMegabytes() {
    constexpr double megabyte = 1024 * 1024;
    std::error_code error;
    const auto space = std::filesystem::space(FileUtils::getWritablePath()->getText(), error);
    return error ? std::numeric_limits<double>::max() : static_cast<double>(space.available) / megabyte;
}

void LobbySceneLayer::onDownloadFailed(GameZone*, GamePackDownloadCompleteCode code, int, String*, double megabytes) {
    const double free = getFreeMegabytes();
    engine::log("available space on device is %Lg, package size is %g, result code %d", static_cast<long double>(free),
                megabytes, static_cast<int>(code));
    if (megabytes < free || !isRunning())
        return;
    const auto text = [](const char* key) { return String::create(locator()->getLocalizer()->getString2Safe(key)); };
    auto* info = NotificationPopupLayerInfo::create();
    info->setTitle(text("MemoryTooLowPopupTitle"));
    info->setMessage(text("MemoryTooLowPopupMessage"));
    info->setAcceptButtonTitle(text("MemoryTooLowPopupButton"));
    info->setAcceptButtonGreen(true);
    locator()->getGUIManager()->presentNotificationPopupLayer(false, info, nullptr);
}

// ---- Free rounds: the player chooses a game for them

void LobbySceneLayer::enableChooseFreeRoundsGameMode(bool enable) {
    if (std::exchange(freeRoundsGameModeEnabled, enable) == enable)
        return;
    if (auto* bar = getBottomBar())
        bar->setCovered(enable);
    if (auto* bar = getTopInfoBarLayer())
        bar->setCovered(enable);
    if (enable) {
        PendingMessagesLocker::acquireLock();
        setVIPCounterVisible(false, 0);
    } else {
        PendingMessagesLocker::releaseLock();
        showVIPCounterIfNeedTo();
        locator()->getLobbyEngine()->displayNextClaimedCoupon();
    }
}

void LobbySceneLayer::showFreeRoundsSelection() {
    auto* manager = locator()->getGUIManager();
    manager->dismissAllPopupLayers(0);
    locator()->getControllers()->getDynamicPopupsController()->markPopupsForBackToLobby();
    claimFreeRoundsCouponIfAvailable();
    manager->goBackToLobby();
    locator()->getLobbyEngine()->setNeedsToDisplayClaimCouponInLobby(false);
}

void LobbySceneLayer::claimFreeRoundsCouponIfAvailable() {
    if (!getGameCoupon() || !getGameCoupon()->isFreeRoundsRewardType() || !isGUICreated())
        return;
    if (!locator()->getLobbyEngine()->getIsLoginSequence())
        locator()->getGUIManager()->dismissAllPopupLayers(0);
    enableChooseFreeRoundsGameMode(true);
}

void LobbySceneLayer::claimCouponPopupLayerCollectClicked(engine::Object*, ::GameCoupon* coupon) {
    if (!coupon)
        return;
    setGameCoupon(coupon);
    auto* player = coupon->getPlayer();
    if (player)
        locator()->getActivePlayerService()->updateActivePlayer(player, false);
    enablePendingMessagesAfterCouponClaiming();
    if (coupon->isFreeRoundsRewardType())
        showFreeRoundsSelection();
    if (textOf(coupon->getAction()) == "EmailVerificationCompleted" && player && player->getGameData() &&
        player->getGameData()->isEmailVerified())
        locator()->getPremiumGamesService()->updatePremiumGameStatus(PremiumAccessType::VerifiedEmail,
                                                                     DELEGATE(this, onPremiumGameStatusUpdated));
    if (auto* program = locator()->getControllers()->getPunchProgramController(); program->shouldShowWelcomeRank())
        program->loadPunchProgramPopupIfAvailable();
}

// ---- Gifts

static void trackGift(const std::string& label) {
    locator()->getGATracker()->trackEvent("Collect Gift", "Gift Accept Succeed", label.c_str());
}

static const char* labelOf(const PendingRequest* gift) {
    switch (gift ? gift->getGiftType() : GiftType::FreeCoins) {
        case GiftType::Free5Spins:
            return "Free 5 Rounds";
        case GiftType::Free10Spins:
            return "Free 10 Rounds";
        case GiftType::Free15Spins:
            return "Free 15 Rounds";
        case GiftType::Free20Spins:
            return "Free 20 Rounds";
        case GiftType::FreeSpins:
            return "Free Rounds";
        default:
            return "Free Coins";
    }
}

void LobbySceneLayer::giftsPopupCollectedGift(PendingRequest* request) {
    const StrongPointer<PendingRequest> kept = request;
    auto* engine = locator()->getLobbyEngine();
    if (request->getGiftType() == GiftType::FreeCoins) {
        engine->acceptGift(request->getRequestId(), DELEGATE(this, acceptGiftSucceded));
    } else {
        if (!engine->getIsLoginSequence())
            locator()->getGUIManager()->dismissAllPopupLayers(0);
        setFreeRoundsGift(request);
        enableChooseFreeRoundsGameMode(true);
    }
    locator()->getActivePlayerService()->removePendingRequest(request);
}

void LobbySceneLayer::acceptGiftSucceded(AcceptGiftResult* result) {
    const bool isSuccess = result && result->isSuccess();
    const auto* inventory = isSuccess ? result->getGameInventory() : nullptr;
    const auto* product = isSuccess ? result->getProduct() : nullptr;
    if (!product && inventory)
        product = model()->getGamesBundle()->getProductById(inventory->getId());
    const bool isFreeRounds =
        product && (product->getFreePlaysFromProductData() > 0 || textOf(product->getTypeName()) == "FreeMoves");
    giftSpinner.hide();
    if (!isSuccess)
        return giftNotAccepted(result);
    if (isFreeRounds) {
        trackGift(engine::format("Free %d Rounds", product->getFreePlaysFromProductData()));
        playFreeRounds();
    } else if (product && (product->getCreditsFromProductData() > 0 || textOf(product->getName()) == "FreeCoins")) {
        trackGift("Free Coins");
    } else {
        fallbackToOldAcceptGiftMethod();
    }
}

/// Whom the server wasn't reached for chooses the game again.
void LobbySceneLayer::giftNotAccepted(const AcceptGiftResult* result) {
    locator()->getGUIManager()->presentConnectionIssuesPopup(nullptr);
    updatePendingRequests();  // it may still be there
    if (!getFreeRoundsGift())
        return;
    setFreeRoundsGame(nullptr);
    if (result && result->getResultCode() == ServerAPIResultCode::ServerNotReached)
        enableChooseFreeRoundsGameMode(true);
    else
        setFreeRoundsGift(nullptr);
}

/// The server doesn't say what the gift was.
void LobbySceneLayer::fallbackToOldAcceptGiftMethod() {
    trackGift(labelOf(getFreeRoundsGift()));
    playFreeRounds();
}

void LobbySceneLayer::playFreeRounds() {
    const StrongPointer<GameZone> zone = getFreeRoundsGame();
    setFreeRoundsGame(nullptr);
    setFreeRoundsGift(nullptr);
    if (zone)
        locator()->getControllers()->getGameZoneLauncher()->launch(zone, false);
}

void LobbySceneLayer::giftsPopupSentGift(Array* friends, ServerAPIResultCode code) {
    const bool isSent = code == ServerAPIResultCode::Success;
    if (isSent)
        updatePendingRequests();
    if (!friends || friends->isEmpty())
        return updateGameFriends();
    for (auto* user : friends->all<GameUserShort>())
        user->setGiftState(isSent ? GiftReceiverState::ReceivedToday : GiftReceiverState::CanReceive);
}

// ---- Banners

void LobbySceneLayer::gameSelectorLayerBannerClicked(EventMessage* message) {
    auto* status = locator()->getControllers()->getVIPStatusController();
    if (status->isPaidExtentionMessage(message))
        return showVIPStatusPopup(VIPStatusPopupType::PaidExtension, message, status->getProduct(message));
    const auto* data = message ? message->getData() : nullptr;
    if (!data || CampaignUtils::attemptCampaignBannerClick(data))
        return;
    const auto* banner = data->getBanner();
    std::string action = banner ? textOf(banner->getActionType()) : "";
    if (action.empty() && data->getTournamentData())
        action = "Tournament";
    if (!action.empty())
        handleBannerAction(action, message);
}

void LobbySceneLayer::handleBannerAction(const std::string& action, EventMessage* message) {
    auto* social = locator()->getSocialService();
    if (action == "PaymentPage") {
        showPaymentPage();
    } else if (action == "Game") {
        openBannerGame(message->getData());
    } else if (action == "ExternalURL") {
        auto* url = message->getData()->getBanner()->getURL();
        if (!url)
            return engine::log("Application opens empty URL");
        engine::log("Application opens URL: %s", url->getCString());
        social->openUrl(url);
    } else if (action == "Tournament") {
        if (!showConnectionIssuesPopupIfNeedTo())
            locator()->getGUIManager()->presentLeaderboardsPopup();
    } else if (action == "RateUs") {
        social->rateApp();
        SettingsManager::denyRateUsPopup(true);
    } else if (action == "FBConnect") {
        if (!showConnectionIssuesPopupIfNeedTo())
            social->reloginToFacebook(true);
    } else if (action == "FBGiveSharePermissions") {
        if (!showConnectionIssuesPopupIfNeedTo())
            social->requestPublishPermissions(this, &LobbySceneLayer::permissionsReceived);
    } else {
        locator()->getControllers()->getDynamicPopupsController()->showMessageWithReason(
            message, EventMessageShowReason::LobbyBanner, false);
    }
}

void LobbySceneLayer::showPaymentPage() {
    if (auto* message = locator()->getControllers()->getDynamicPopupsController()->showSaleMessageForPaymentPage())
        locator()->getGATracker()->trackBuyCoinsOpenForBuyButton(message);
}

void LobbySceneLayer::openBannerGame(const EventMessageData* data) {
    auto* zone = model()->getGameZoneWithZoneId(data->getOpenGameZoneID());
    if (!zone)
        return;
    auto* source = String::create("Banner");
    locator()->getVizidTracker()->trackGameIconClick(zone, source);
    locator()->getVizidTracker()->getEventData("opengame")->setObject(source, "Source");
    if (games)
        games->scrollToGameZoneID(zone->getZoneId(), !GameResourcesLoader::isGameDownloaded(zone));
    gameSelectorLayerSelectedGameZone(zone, locator()->getGameRulePolicy()->getGameZoneStatus(zone), -1);
}
