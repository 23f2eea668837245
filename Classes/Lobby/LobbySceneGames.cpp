/*
 * Responds to the lobby's list of games: turning its pages, choosing a game, failed downloads,
 * free rounds and banners. A choice from the list or from attemptOpenGame() goes through
 * gameSelectorLayerSelectedGameZone(), which acts on the game's status. A locked game takes a
 * detour through the premium service, whose answer arrives in onPremiumGameStatusUpdated() and, if
 * access is granted, leads back to attemptOpenGame(). While the player is choosing a game for free
 * rounds, freeRounds gets the choice before the launcher does.
 */
#include <filesystem>
#include <limits>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameRulePolicy.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/Features/OpeningGames/PremiumGamesService.h"
#include "Classes/Features/VIPStatus/VIPStatusController.h"
#include "Classes/GUI/Popups/NotificationPopupLayerInfo.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/HUD/TopInfoBarLayer.h"
#include "Classes/Lobby/BottomBarLayer.h"
#include "Classes/Lobby/LobbyBanners.h"
#include "Classes/Lobby/LobbyPageControls.h"
#include "Classes/Lobby/LobbySceneLayer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Classes/Model/Product.h"
#include "Classes/Resources/GameResourcesLoader.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Files/FileUtils.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Base/Log.h"

// The lobby's list of games, and the choice of one.

using engine::Array;
using engine::Point;
using engine::String;

static GamesModel* model() {
    return locator()->getGamesModel();
}

// ---- Turning its pages

void LobbySceneLayer::gameSelectorLayerWillSwitchPage(unsigned page) {
    // A page reported while the GUI is being built isn't the player's doing and must not replace
    // the remembered one.
    if (isBuildingGUI)
        return;
    locator()->getLobbyEngine()->setLastViewedGameSelectorPageIndex(static_cast<int>(page));
    if (pageControls)
        pageControls->setCurrentPage(page);
    gameSelectorLayerLeftArrowUpdate(page == 0);
}

void LobbySceneLayer::gameSelectorLayerLeftArrowUpdate(bool isFirstPage) {
    // What changes here is the VIP counter, which belongs to the first page only.
    if (isFirstPage)
        showVIPCounterIfNeedTo();
    else
        setVIPCounterVisible(false, 0);
}

void LobbySceneLayer::gameSelectorLayerDidScroll(float offset) {
    // The offset may come with a negative sign, but the controls count from 0 to 1: -0.3 is passed
    // on as 0.3.
    if (!isBuildingGUI && pageControls)
        pageControls->scrolled(std::abs(offset));
}

void LobbySceneLayer::onZoomOutBtnClicked(engine::Object*) {
    TargetAppUtils::presentMiniLobbyPopupLayer(this);
    locator()->getVizidTracker()->trackEvent("lobby_minlobby_click");
}

// ---- Choosing a game

void LobbySceneLayer::gameSelectorLayerSelectedGameZone(GameZone* zone, GameZoneStatus status, int) {
    if (!zone)
        return;
    if (status == GameZoneStatus::Locked) {
        // Stored before the request, because findPremiumGame() reads it when the answer comes. The
        // answer itself doesn't name the game.
        SettingsManager::setWantedPremiumGame(zone->getZoneId());
        return locator()->getPremiumGamesService()->updatePremiumGameStatus(
            zone->getZoneData() ? zone->getZoneData()->getPremiumAccessType() : PremiumAccessType::None,
            DELEGATE(this, onPremiumGameStatusUpdated));
    }
    if (status == GameZoneStatus::UpdateRequired)
        return locator()->getGUIManager()->presentUpdateAppPopupLayer(-1, nullptr);
    // With any other status the choice has no effect.
    if (status == GameZoneStatus::Available)
        selectAvailableGame(zone);
}

void LobbySceneLayer::selectAvailableGame(GameZone* zone) {
    // The order matters: if the connection popup is shown, freeRounds isn't asked at all. When
    // neither takes the choice, the game is launched as usual.
    if (freeRounds->getIsFreeRoundsGameModeEnabled() &&
        (showConnectionIssuesPopupIfNeedTo() || freeRounds->chooseGame(zone)))
        return;
    locator()->getControllers()->getGameZoneLauncher()->launch(zone, false);
    updatePendingRequests();
}

/// The one that the player has asked for, perhaps before a restart: the mail's link has brought him back.
static GameZone* findPremiumGame() {
    // Falls back on the last premium game in the list when the wanted one isn't found. With
    // premium games 7, 12 and 15, a wanted 12 ends the search at 12, while a wanted 99 yields 15.
    // Null only if there is no premium game.
    GameZone* premium = nullptr;
    const auto* zones = model()->getGamesBundle()->getPlainGameZonesList();
    for (auto* zone : zones ? zones->all<GameZone>() : std::vector<GameZone*>()) {
        if (zone->isPremiumGame())
            premium = zone;
        if (premium && premium->getZoneId() == SettingsManager::getWantedPremiumGame())
            break;
    }
    return premium;
}

void LobbySceneLayer::onPremiumGameStatusUpdated(PremiumAccessType, bool granted) {
    // A refusal asks for the email's verification but doesn't end the method: the download below
    // is queued all the same.
    if (!granted)
        locator()->getGUIManager()->presentEmailVerificationFormPopup(
            locator()->getCurrentSessionDataService()->getPlayerEmailStatus());
    GameZone* premium = findPremiumGame();
    if (!premium)
        return;
    // Default games and those already downloaded need no place in the queue.
    if (!locator()->getGameRulePolicy()->isGameDefault(premium) && !GameResourcesLoader::isGameDownloaded(premium))
        locator()->getResourcesDownloadQueue()->addOrBringWithHighestPriority(premium);
    // The empty status makes attemptOpenGame() ask the rule policy again, as the earlier one was
    // from before access was granted.
    if (granted)
        attemptOpenGame(premium->getZoneId(), {});
}

void LobbySceneLayer::attemptOpenGame(long zoneId, Optional<GameZoneStatus> status) {
    auto* zone = model()->getGameZoneWithZoneId(static_cast<int>(zoneId));
    // An unknown id is only logged; the player sees nothing of it.
    if (!zone)
        return engine::log("attemptOpenGame with zoneId %ld IS NULL", zoneId);
    // Scrolling needs the list, choosing doesn't: without a GUI the game is still selected below.
    if (isGUICreated() && games)
        games->scrollToGameZoneID(zoneId, !GameResourcesLoader::isGameDownloaded(zone));
    // A status given by the caller is taken as it is, without asking the policy. The handler
    // ignores its last argument, so -1 merely fills the place.
    gameSelectorLayerSelectedGameZone(
        zone, status.hasValue() ? status.value() : locator()->getGameRulePolicy()->getGameZoneStatus(zone), -1);
}

void LobbySceneLayer::gameSelectorLayerLayerLongTouch(GameZone* zone) {
    // Removal is offered for available games only; a long touch on others does nothing.
    if (locator()->getGameRulePolicy()->isGameAvailable(zone))
        TargetAppUtils::presentGameRemovalPopup(zone);
}

static double getFreeMegabytes() {
    constexpr double megabyte = 1024 * 1024;
    // With an error code the query reports failure instead of throwing.
    std::error_code error;
    const auto space = std::filesystem::space(FileUtils::getWritablePath()->getText(), error);
    // Unknown space counts as unlimited, so a failed query never leads to the popup about low
    // memory.
    return error ? std::numeric_limits<double>::max() : static_cast<double>(space.available) / megabyte;
}

void LobbySceneLayer::onDownloadFailed(GameZone*, GamePackDownloadCompleteCode code, int, String*, double megabytes) {
    const double free = getFreeMegabytes();
    engine::log("available space on device is %Lg, package size is %g, result code %d", static_cast<long double>(free),
                megabytes, static_cast<int>(code));
    // Only a lack of space is explained to the player. A package of 80 MB with 200 free failed for
    // some other reason and is just logged; with 50 free, or exactly 80, the popup comes. It is
    // also left out when the lobby isn't running.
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

void LobbySceneLayer::onFreeRoundsChoiceChanged(bool isChoosing) {
    // Either bar may be missing, so each is checked by itself.
    if (auto* bar = getBottomBar())
        bar->setCovered(isChoosing);
    if (auto* bar = getTopInfoBarLayer())
        bar->setCovered(isChoosing);
    // The counter gives way during the choice and comes back by the usual rule afterwards.
    if (isChoosing)
        setVIPCounterVisible(false, 0);
    else
        showVIPCounterIfNeedTo();
}

void LobbySceneLayer::showFreeRoundsSelection() {
    auto* manager = locator()->getGUIManager();
    // Open popups go first, so that none is left over the lobby when the choice begins.
    manager->dismissAllPopupLayers(0);
    locator()->getControllers()->getDynamicPopupsController()->markPopupsForBackToLobby();
    // Without a GUI the choice can't be started, but the return to the lobby still takes place.
    if (isGUICreated()) {
        claimFreeRoundsCouponIfAvailable();
        freeRounds->enableChooseFreeRoundsGameMode(true);  // a day's gift comes without a coupon
    }
    manager->goBackToLobby();
    // Cleared with or without a GUI, so no request for the coupon's display is left over.
    locator()->getLobbyEngine()->setNeedsToDisplayClaimCouponInLobby(false);
}

void LobbySceneLayer::claimFreeRoundsCouponIfAvailable() {
    if (isGUICreated())
        freeRounds->claimFreeRoundsCouponIfAvailable();
}

void LobbySceneLayer::onCouponClaimed(GameCoupon* coupon) {
    if (coupon->isFreeRoundsRewardType())
        showFreeRoundsSelection();
    // Checked whatever the reward was, so a coupon for free rounds can also confirm the email.
    const auto* player = coupon->getPlayer();
    // The action alone isn't enough: the player's data in the coupon must also say that the email
    // is verified. Player and game data may be missing, hence the checks in this order.
    if (textOf(coupon->getAction()) == "EmailVerificationCompleted" && player && player->getGameData() &&
        player->getGameData()->isEmailVerified())
        locator()->getPremiumGamesService()->updatePremiumGameStatus(PremiumAccessType::VerifiedEmail,
                                                                     DELEGATE(this, onPremiumGameStatusUpdated));
}

void LobbySceneLayer::giftsPopupSentGift(Array* friends, ServerAPIResultCode code) {
    const bool isSent = code == ServerAPIResultCode::Success;
    if (isSent)
        updatePendingRequests();
    // Without receivers there is no single state to set, so the friends are updated as a whole,
    // after a failure too.
    if (!friends || friends->isEmpty())
        return updateGameFriends();
    // After a failure the receivers are set back to CanReceive, so a gift that didn't go out
    // doesn't count as today's.
    for (auto* user : friends->all<GameUserShort>())
        user->setGiftState(isSent ? GiftReceiverState::ReceivedToday : GiftReceiverState::CanReceive);
}

void LobbySceneLayer::gameSelectorLayerBannerClicked(EventMessage* message) {
    auto* status = locator()->getControllers()->getVIPStatusController();
    // An offer to extend the VIP status for money opens that popup with its product; all other
    // messages are left to the banners.
    if (status->isPaidExtentionMessage(message))
        showVIPStatusPopup(VIPStatusPopupType::PaidExtension, message, status->getProduct(message));
    else
        banners->open(message);
}
