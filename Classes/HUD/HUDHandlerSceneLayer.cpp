/*
 * Answers presses on the elements of a scene's HUD and follows up what they lead to.
 * bindHUDCallbacks ties the elements of the HUDController to handlers; these track the press where
 * needed, some stop when there is no connection, and then they open a popup through GUIManager or
 * a feature's controller. The gift methods keep the player's pending requests in step with the
 * server, with a fresh fetch when accepting fails. A HUD need not have every element, so the code
 * that looks one up checks it for null and has a way to go on without it.
 */
#include "Classes/HUD/HUDHandlerSceneLayer.h"

#include <limits>

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Features/Challenges/ChallengeModel.h"
#include "Classes/Features/Challenges/ChallengesDataController.h"
#include "Classes/Features/Challenges/ChallengesNodeController.h"
#include "Classes/Features/Challenges/ChallengesTracking.h"
#include "Classes/Features/DailyBonus/DailyBonusNodeController.h"
#include "Classes/Features/FacebookConnect/FacebookNodeController.h"
#include "Classes/Features/Gifts/GiftsNodeController.h"
#include "Classes/Features/Loyalty/LoyaltyNodeController.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/Features/PunchProgram/PunchNodeController.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/Purchases/BuyCoinsNodeController.h"
#include "Classes/Features/SpecialBonus/SpecialBonusNodeController.h"
#include "Classes/Features/VIPStatus/VIPStatusController.h"
#include "Classes/GUI/Base/HUDController.h"
#include "Classes/GUI/NodeControllers/BalanceNodeController.h"
#include "Classes/GUI/NodeControllers/FavouriteGamesNodeController.h"
#include "Classes/GUI/NodeControllers/LevelNodeController.h"
#include "Classes/GUI/Popups/NotificationPopupLayerInfo.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/HUD/BaseBarInfoLayer.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Classes/Model/Social/GameUserShort.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/Analytics/InterfacePolicies.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/FriendsServices.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Engine/Base/Log.h"
#include "Engine/Director/Director.h"

using engine::Object;

HUDHandlerSceneLayer::HUDHandlerSceneLayer() = default;
HUDHandlerSceneLayer::~HUDHandlerSceneLayer() = default;

bool HUDHandlerSceneLayer::init() {
    if (!BaseSceneLayer::init())
        return false;
    // Done only after the base init has succeeded, so a scene that failed to start is not
    // registered as an observer.
    locator()->getControllers()->getDynamicPopupsController()->addObsever(this);
    return true;
}

// ---- The elements

HUDController* HUDHandlerSceneLayer::getHUDController() const {
    // Made on demand by lazyHUDController and kept in hudController: the elements that get their
    // callbacks in bindHUDCallbacks must be the same ones that the handlers ask for later.
    return lazyAssignmentFunc(hudController, this, &HUDHandlerSceneLayer::lazyHUDController);
}

HUDController* HUDHandlerSceneLayer::lazyHUDController() const {
    return HUDController::create();
}

// An element that this HUD lacks is skipped. The lambda takes CallbackableProtocol, the base that
// the different node controllers share, so a new element needs only one more line here.
void HUDHandlerSceneLayer::bindHUDCallbacks() {
    const auto bind = [](CallbackableProtocol* element, CallbackableProtocol::Callback* callback) {
        if (element)
            element->setCallback(callback);
    };
    const auto* hud = getHUDController();
    bind(hud->getBalanceNodeController(), DELEGATE(this, onBalanceBtnClicked));
    bind(hud->getLevelNodeController(), DELEGATE(this, onLevelBtnClicked));
    bind(hud->getFacebookNodeController(), DELEGATE(this, onFacebookBtnClicked));
    bind(hud->getBuyCoinsNodeController(), DELEGATE(this, onBuyCoinsBarClicked));
    bind(hud->getLoyaltyNodeController(), DELEGATE(this, onLoyaltyStatusBtnClicked));
    bind(hud->getBackToLobbyNodeController(), DELEGATE(this, onBackToLobbyBtnClicked));
    bind(hud->getMenuNodeController(), DELEGATE(this, onMenuBtnClicked));
    bind(hud->getSettingsNodeController(), DELEGATE(this, onSettinsBtnClicked));
    bind(hud->getZoomOutNodeController(), DELEGATE(this, onZoomOutBtnClicked));
    bind(hud->getLeaderboardNodeController(), DELEGATE(this, onLeaderboardBtnClicked));
    bind(hud->getRecentGamesNodeController(), DELEGATE(this, onRecentGamesBtnClicked));
    bind(hud->getFavouriteGamesNodeController(), DELEGATE(this, onFavouriteGamesBtnClicked));
    bind(hud->getDailyBonusNodeController(), DELEGATE(this, onDailyBonusBtnClicked));
    bind(hud->getPunchNodeController(), DELEGATE(this, onPunchBtnClicked));
    bind(hud->getSpecialBonusNodeController(), DELEGATE(this, onSpecialBonusBtnClicked));
    bind(hud->getGiftsNodeController(), DELEGATE(this, onGiftsBtnClicked));
    bind(hud->getFriendsNodeController(), DELEGATE(this, onFriendsBtnClicked));
    bind(hud->getChallengesNodeController(), DELEGATE(this, onChallengesBtnClicked));
}

// ---- The presses

bool HUDHandlerSceneLayer::showConnectionIssuesPopupIfNeedTo() {
    // True means that the popup has been put up and the caller must drop its own action. Any
    // connection type other than offline lets the caller go on.
    if (locator()->getDeviceManager()->getInternetConnectionType() != InternetConnectionTypeOffline)
        return false;
    locator()->getGUIManager()->presentConnectionIssuesPopup(nullptr);
    return true;
}

void HUDHandlerSceneLayer::onBalanceBtnClicked(Object*) {
    handleBuyCoinsBtnClick();
}

void HUDHandlerSceneLayer::onLevelBtnClicked(Object*) {
    showLevelInfoPopup();
}

void HUDHandlerSceneLayer::onFacebookBtnClicked(Object*) {
    // The debug panel gets the first chance at this press; when it opens, nothing else happens.
    if (locator()->getControllers()->getDebugInfoController()->showDebugPanelIfAllowed())
        return;
    // The order matters: a connected player is turned away first, so he does not see the
    // connection popup for a press that has nothing to do.
    if (SettingsManager::isUserConnectedToFacebook() || showConnectionIssuesPopupIfNeedTo())
        return;
    // Reached only when a login is really started, so the event does not count presses that were
    // turned away above.
    locator()->getGATracker()->trackEvent("Settings", "Facebook Connect", "Connect");
    locator()->getSocialService()->reloginToFacebook(true);
}

void HUDHandlerSceneLayer::onBuyCoinsBarClicked(Object* sender) {
    const auto* element = engine::cast<BuyCoinsNodeController>(sender);
    if (!element)
        return;
    // One element carries two buttons, and it remembers which was pressed. A mode other than these
    // two is ignored.
    if (element->getPressedButton() == BuyCoinsNodeController::ModeType::BuyCoins)
        handleBuyCoinsBtnClick();
    else if (element->getPressedButton() == BuyCoinsNodeController::ModeType::Sale)
        handleSaleBtnClick();
}

void HUDHandlerSceneLayer::onLoyaltyStatusBtnClicked(Object*) {
    LoyaltyTracking::trackLoyaltyEvent(LoyaltyTracking::Tracking_Event_Loyalty::IconClick);
    showStatusLevelPopup();
}

void HUDHandlerSceneLayer::onLeaderboardBtnClicked(Object*) {
    locator()->getGUIManager()->presentLeaderboardsPopup();
}

void HUDHandlerSceneLayer::onRecentGamesBtnClicked(Object*) {
    locator()->getGUIManager()->presentRecentGamesPopupLayer();
}

void HUDHandlerSceneLayer::onFavouriteGamesBtnClicked(Object*) {
    locator()->getVizidTracker()->trackEvent("lobby_favorites_click");
    locator()->getGUIManager()->presentFavouriteGamesPopupLayer();
}

void HUDHandlerSceneLayer::onDailyBonusBtnClicked(Object*) {
    if (showConnectionIssuesPopupIfNeedTo())
        return;
    // Tracked after the connection check, so presses without a connection are not counted, unlike
    // those on the special bonus.
    locator()->getVizidTracker()->trackEvent("daily_bonus_click");
    showDailyBonusPopup();
}

void HUDHandlerSceneLayer::onPunchBtnClicked(Object*) {
    if (showConnectionIssuesPopupIfNeedTo())
        return;
    locator()->getVizidTracker()->trackEvent("punch_click");
    // The click has been counted by now, even if the player's rank then keeps the popup shut.
    if (locator()->getControllers()->getPunchProgramController()->isRankSuitable())
        showPunchPopup();
}

void HUDHandlerSceneLayer::onSpecialBonusBtnClicked(Object*) {
    // Tracked before the connection check, so presses without a connection count as well.
    locator()->getGATracker()->trackEvent("Special Bonus", "Special Bonus Click");
    if (showConnectionIssuesPopupIfNeedTo())
        return;
    // A game launch still under way is given up before the popup opens, as in showDailyBonusPopup.
    locator()->getControllers()->getGameZoneLauncher()->cancelLaunching();
    showSpeedBonusPopup();
}

void HUDHandlerSceneLayer::onGiftsBtnClicked(Object*) {
    if (showConnectionIssuesPopupIfNeedTo())
        return;
    // This layer is passed along so that the popup can report back to the giftsPopup methods
    // further down.
    TargetAppUtils::presentGiftsPopupLayer(this);
    locator()->getVizidTracker()->trackEvent("lobby_gifts_click");
}

// Opens the same popup as onLeaderboardBtnClicked, but only with a connection; the click is
// counted either way.
void HUDHandlerSceneLayer::onFriendsBtnClicked(Object*) {
    locator()->getGATracker()->trackEvent("Leaderboard", "Leaderboard Click");
    if (!showConnectionIssuesPopupIfNeedTo())
        locator()->getGUIManager()->presentLeaderboardsPopup();
}

void HUDHandlerSceneLayer::onChallengesBtnClicked(Object* sender) {
    constexpr double secondsBetweenPresses = 1;
    if (!getHUDController()->getChallengesNodeController())
        return engine::log("ERROR getHUDController()->getChallengesNodeController()");
    // Holds back quick repeated presses: the pressed button is disabled at once, and
    // reEnableButton is scheduled for one second later. A sender of another type, or one without
    // an active button, skips this and still opens the message.
    if (auto* element = engine::cast<ChallengesNodeController>(sender); element && element->getActiveBtn()) {
        element->getActiveBtn()->setEnabled(false);
        scheduleOnce(&HUDHandlerSceneLayer::reEnableButton, element, secondsBetweenPresses);
    }
    auto* challenge = Challenges::Utils::getNewChallengeProfileType();
    auto* message = getHUDController()->getChallengesNodeController()->getMessage();
    // The element's own message is used only if it is an info message; otherwise one is built from
    // the new challenge. If that gives nothing either, the press ends without a popup.
    if (!message || !message->isChallangeInfoMessage())
        message = Challenges::Utils::buildMessageForVisual(challenge, engine::String::create("Info"));
    if (!message)
        return;
    namespace Tracking = Challenges::Utils::VizidTracking;
    // The click is tracked only for a challenge that the data controller knows by its id; the
    // message is shown regardless.
    if (challenge && locator()->getControllers()->getChallengesDataController()->getChallenge(challenge->getId()))
        Tracking::trackIndicatorClick(message, challenge, Tracking::Place::Lobby, 0);
    // Has to be set before showMissionBash, which should get the message already marked as asked
    // for by the player.
    message->setGeneratedByUser(true);
    locator()->getGUIManager()->showMissionBash(message);
}

void HUDHandlerSceneLayer::reEnableButton(Object* element) {
    // A static cast is enough, since onChallengesBtnClicked schedules this with an element it has
    // already cast to the type.
    static_cast<ChallengesNodeController*>(element)->setEnabled(true);
}

// ---- What they lead to

void HUDHandlerSceneLayer::goBackToLobby() {
    locator()->getVizidTracker()->trackVipEventName("back_to_lobby");
    // The launcher does the actual return and is given didGetBackToLobby to call back.
    locator()->getControllers()->getGameZoneLauncher()->goBackToLobby(this, &HUDHandlerSceneLayer::didGetBackToLobby);
    // The mark is cleared on each way back, so it does not carry over from this game to the next
    // one.
    locator()->getCurrentSessionDataService()->setVIPPaidExtentionMessageShown(false);
}

void HUDHandlerSceneLayer::showBackToLobbyPopup() {
    constexpr float seconds = 6, designHeight = 768;
    // The hint is built once and reused; its place is worked out anew on each call, as the button
    // may have moved.
    if (!backToLobbyHint) {
        auto* hint = BaseBarInfoLayer::create(engine::String::create("BackToLobbyPopup.ccbi"));
        // An anchor above 1 lies over the hint's top edge, so the hint hangs below the point it is
        // placed at: at a height of 200 its top is 0.103 * 200 = 20.6 lower.
        hint->setAnchorPoint(0.744f, 1.103f);
        // Scales with the window's height: 1536 / 768 = 2.
        hint->setScale(engine::Director::sharedDirector()->getWinSize().height / designHeight);
        addChild(hint, std::numeric_limits<int>::max());
        backToLobbyHint = hint;
    }
    const auto* button = getHUDController()->getBackToLobbyNodeController();
    engine::Point place;
    if (const auto* node = button ? button->getRootNode() : nullptr) {
        const engine::Size size = node->getContentSize();
        // Button and hint have different parents, so the button's centre goes through world space
        // into this layer's space. Without a button the place stays a default Point.
        place = convertToNodeSpace(node->convertToWorldSpace({size.width / 2, size.height / 2}));
    }
    backToLobbyHint->setPosition(place);
    backToLobbyHint->showForSeconds(seconds);
}

void HUDHandlerSceneLayer::setBackButtonEnabled(bool enabled) {
    auto* button = getHUDController()->getBackToLobbyNodeController();
    if (!button)
        return;
    const int required = locator()->getCurrentSessionDataService()->getRoundsRequiredToLeaveGame();
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    // Asking to enable is not enough while rounds are required: with 10 required, a player with 9
    // rounds keeps a disabled button and one with 10 gets it enabled. No player counts as too few
    // rounds, and a requirement below 1 is no requirement.
    button->setEnabled(enabled && (required < 1 || (player && player->getTotalRounds() >= required)));
}

void HUDHandlerSceneLayer::showDailyBonusPopup() {
    auto* manager = locator()->getGUIManager();
    locator()->getControllers()->getVIPStatusController()->setEnabledPendingPopups(false);
    locator()->getControllers()->getGameZoneLauncher()->cancelLaunching();
    // The need for the spinner goes up and down by one around the call, so a return added between
    // the two would leave it on.
    manager->incrementOverlaySpinnerNecessarity("Will show Daily Bonus");
    const bool isShown = manager->presentDailyBonusPopup(this);
    manager->decrementOverlaySpinnerNecessarity("Daily Bonus shown");
    // With no popup on the screen nothing would report its closing, so the follow-up is called
    // directly.
    if (!isShown)
        dailyBonusPopupLayerClosed();  // he has had it already
}

void HUDHandlerSceneLayer::showPunchPopup() {
    locator()->getControllers()->getPunchProgramController()->showPunchProgramPopup();
}

void HUDHandlerSceneLayer::showSpecialBonusUnavailablePopup(int payload, NotificationPopupLayerDelegate* delegate) {
    const auto text = [](const char* key) {
        return engine::String::create(locator()->getLocalizer()->getString2Safe(key));
    };
    auto* info = NotificationPopupLayerInfo::create();
    info->setMessage(text("special_bonus_unavailable_excuse"));
    info->setAcceptButtonTitle(text("special_bonus_unavailable_ok"));
    info->setAcceptButtonGreen(true);
    // The payload is not read here; it only travels with the info to the popup.
    info->setPayload(payload);
    locator()->getGUIManager()->presentNotificationPopupLayer(true, info, delegate);
}

void HUDHandlerSceneLayer::showStatusLevelPopup() {
    locator()->getGUIManager()->presentStatusLevelPopupLayer(false);
}

void HUDHandlerSceneLayer::handleBuyCoinsBtnClick() {
    locator()->getGATracker()->trackBuyCoinsClick();
    // The click is tracked before this call and the opening after it, because the sale message
    // that the second event needs is the result of showing the page.
    auto* message = locator()->getControllers()->getDynamicPopupsController()->showSaleMessageForPaymentPage();
    locator()->getGATracker()->trackBuyCoinsOpenForBuyButton(message);
}

void HUDHandlerSceneLayer::handleSaleBtnClick() {
    auto* element = getHUDController()->getBuyCoinsNodeController();
    auto* message = element ? element->getSaleMessage() : nullptr;
    // Without a sale message nothing is shown and nothing is tracked.
    if (!message)
        return;
    locator()->getControllers()->getDynamicPopupsController()->showMessageWithReason(
        message, EventMessageShowReason::Default, false);
    locator()->getGATracker()->trackGeneralSaleStar(message, engine::String::create("Click"));
}

void HUDHandlerSceneLayer::showLevelInfoPopup() {
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    // The layer is asked for only when there is a player with a rank above 0; a subclass may also
    // have no layer to give, hence the second check.
    auto* layer = player && player->getRankNumber() > 0 ? getLevelInfoLayer() : nullptr;
    if (layer)
        layer->show();
}

void HUDHandlerSceneLayer::showSettingsPopup() {
    locator()->getGATracker()->trackEvent("Settings", "Settings Popup");
    locator()->getGUIManager()->presentSettingsPopup();
}

void HUDHandlerSceneLayer::showMenuLayer() {
    auto* menu = getMenuLayer();
    if (!menu)
        return;
    // The same button opens and closes the menu, so the state on the screen decides.
    if (menu->isOnScreen())
        menu->hide(true);
    else
        menu->show();
}

// ---- Gifts

void HUDHandlerSceneLayer::giftsPopupWillSendGift(engine::Array* friends) {
    // Changes the friend objects in the given array themselves, so whoever else holds them sees
    // the Sending state too.
    for (auto* receiver : friends->all<GameUserShort>())
        receiver->setGiftState(GiftReceiverState::Sending);
}

/// Free rounds are placed from the lobby: such a gift waits for it.
void HUDHandlerSceneLayer::giftsPopupCollectedGift(PendingRequest* request) {
    // Only free coins are accepted on the spot. Other gifts are marked as waiting and are not
    // removed from the player's pending requests here.
    if (request->getGiftType() != GiftType::FreeCoins)
        return request->setAcceptanceState(PendingRequest::AcceptanceState::Waiting);
    // The id is read and sent off before the request is removed, since removing it may drop the
    // last hold on it. The list is shortened without waiting for the answer; giftAccepted repairs
    // it if the server refuses.
    locator()->getLobbyEngine()->acceptGift(request->getRequestId(), DELEGATE(this, giftAccepted));
    locator()->getActivePlayerService()->removePendingRequest(request);
}

void HUDHandlerSceneLayer::giftAccepted(AcceptGiftResult* result) {
    // A missing result counts as a failure. Success needs no work, because the request was removed
    // when it was sent.
    if (!result || !result->isSuccess())
        updatePendingRequests();  // it is still there
}

void HUDHandlerSceneLayer::giftsPopupCanceledGift(PendingRequest* request) {
    locator()->getActivePlayerService()->removePendingRequest(request);
}

void HUDHandlerSceneLayer::giftsPopupGiftedBack() {
    updateGameFriends();
}

// ---- News of the server

void HUDHandlerSceneLayer::updateGameFriends() {
    // Friends are fetched only for a player connected to Facebook; for others the call does
    // nothing.
    if (SettingsManager::isUserConnectedToFacebook())
        locator()->getLobbyEngine()->getFriendsInGame(nullptr);
}

void HUDHandlerSceneLayer::updatePendingRequests() {
    // The answer comes later, in onPendingRequestsReceived.
    locator()->getRemoteEngineServices()->getGetPendingRequestsService()->getPendingRequests(
        DELEGATE(this, onPendingRequestsReceived));
}

void HUDHandlerSceneLayer::onPendingRequestsReceived(GetPendingRequestsResult* result) {
    // A failed fetch leaves the player's present list as it was instead of emptying it.
    if (result->isSuccess())
        locator()->getActivePlayerService()->setPendingRequest(result->getPendingRequests());
}

// ---- Places on the screen

engine::Rect HUDHandlerSceneLayer::lazyCollectedCoinsDestinationRect() const {
    const auto* balance = getHUDController()->getBalanceNodeController();
    // Coins fly to the coin picture of the balance element when there is one; the rest is the
    // fallback for a HUD without it.
    if (const auto* coin = balance ? balance->getCoinCCB() : nullptr)
        return NodeUtils::getWorldRect(coin);
    static constexpr float side = 28;
    // The square grows with the window: at a height of 768 and a scale of 1 its side is 28 * 768 /
    // 640 = 33.6. Its origin is half way across this layer and at 95% of its height.
    const float points = engine::Director::sharedDirector()->getWinSize().height / 640;
    return {convertToWorldSpace({0.5f * getContentSize().width, 0.95f * getContentSize().height}),
            {side * getScaleX() * points, side * getScaleY() * points}};
}

engine::Point HUDHandlerSceneLayer::getLevelInfoLayerDisplayPoint() const {
    const auto* level = getHUDController()->getLevelNodeController();
    const auto* label = level ? level->getLevelLabel() : nullptr;
    if (!label || !label->getParent())
        return {};
    // Half of the scaled width is added to the label's position: at 40 with a width of 60 this
    // gives 70. The y of 0 is that of the parent's space, not the label's own.
    const float x = label->getPositionX() + label->getSizeScaled().width / 2;
    return convertToNodeSpace(label->getParent()->convertToWorldSpace({x, 0}));
}

engine::Point HUDHandlerSceneLayer::getMenuLayerDisplayPoint() const {
    const auto* menu = getHUDController()->getMenuNodeController();
    const auto* node = menu ? menu->getRootNode() : nullptr;
    if (!node || !node->getParent())
        return {};
    // Takes the x of the root node itself, with no shift by its width, and again y 0 of the
    // parent.
    return convertToNodeSpace(node->getParent()->convertToWorldSpace({node->getPositionX(), 0}));
}

// The result stays in world coordinates, unlike the two points above, which are in this layer's
// space. A missing label or parent gives a default Point.
engine::Point HUDHandlerSceneLayer::getExtraXpInfoDestinationPointInWorldCoord() const {
    const auto* level = getHUDController()->getLevelNodeController();
    const auto* label = level ? level->getXPProgressLabel() : nullptr;
    return label && label->getParent() ? label->getParent()->convertToWorldSpace(label->getPosition())
                                       : engine::Point();
}
