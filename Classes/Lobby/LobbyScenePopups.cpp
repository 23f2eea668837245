/*
 * Answers what happens to popups over the lobby: the handlers run when a bonus or a notification
 * closes, and when gifts or a special bonus are to be shown. The lobby engine holds one flag for
 * each of these two requests. The attempt methods read the flags, and the enable methods clear
 * them once the popup is done with and have waiting messages checked again. VIP status popups have
 * a switch of their own, which is turned on again after a bonus. The last part passes calls on to
 * the VIP overlays and masks, which may not exist.
 */
#include "Classes/App/IocContainer.h"
#include "Classes/Features/DailyBonus/DailyBonusNodeController.h"
#include "Classes/Features/Promotions/PromotionsSchemeHandler.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/SpecialBonus/SpecialBonusNodeController.h"
#include "Classes/Features/VIPStatus/VIPStatusController.h"
#include "Classes/GUI/Base/HUDController.h"
#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/GUI/Popups/NotificationPopupLayerInfo.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Lobby/ChallengeTimeUpNotice.h"
#include "Classes/Lobby/LobbySceneLayer.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Director/Director.h"

// The popups that other parts of the game ask the lobby for, and what lies over it.

using engine::String;

static DynamicPopupsController* messages() {
    return locator()->getControllers()->getDynamicPopupsController();
}

static VIPStatusController* vipStatus() {
    return locator()->getControllers()->getVIPStatusController();
}

// ---- Bonuses

void LobbySceneLayer::restartMusic() {
    // The channel is stopped first, so that whatever plays on it ends before the lobby's own music
    // is asked for.
    getBackgroundMusicChannel()->stop();
    playBackgroundMusic();
}

// Lets VIP status popups come again at once, without the delay that follows a special bonus. The
// HUD may have no daily bonus element, and then there is only nothing to refresh.
void LobbySceneLayer::dailyBonusPopupLayerClosed() {
    vipStatus()->setEnabledPendingPopups(true);
    if (auto* element = getHUDController()->getDailyBonusNodeController())
        element->updateState();
    timeUpNotice->showChallengeTimeUpPopup();
    restartMusic();
}

void LobbySceneLayer::speedBonusCloseClicked() {
    TopInformationBarSceneLayer::speedBonusCloseClicked();
    enablePendingMessagesAfterSpecialBonus();
    // The call before this one checks messages only if the engine's special bonus flag was still
    // set. This one has them checked when the flag was already clear.
    messages()->checkPendingMessages();
}

void LobbySceneLayer::onAllSpeedBonusPopupsAreClosed() {
    TopInformationBarSceneLayer::onAllSpeedBonusPopupsAreClosed();
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    // The multiplier goes back to 0 before the HUD element updates, so the element can't pick up
    // the old value. Without a player or game data this step is left out and the rest still runs.
    if (player && player->getGameData())
        player->getGameData()->setSpecialBonusMultiplier(0);
    if (auto* element = getHUDController()->getSpecialBonusNodeController())
        element->updateState();
    enablePendingMessagesAfterSpecialBonus();
    timeUpNotice->showChallengeTimeUpPopup();
    restartMusic();
}

// ---- What the lobby engine asks for

void LobbySceneLayer::attemptCollectGiftsPopupShowing() {
    auto* engine = locator()->getLobbyEngine();
    const auto* requests = locator()->getActivePlayerService()->getPendingRequest();
    // While the lobby isn't running the flag stays set, so a later attempt can still answer the
    // request.
    if (!isRunning() || !engine->getNeedsToDisplayCollectGiftsInLobby())
        return;
    // The order of the tests matters: the popup is tried only with a list that exists and has
    // entries. If it is presented, the flag stays set until
    // enablePendingMessagesAfterCollectingGifts clears it; otherwise it is cleared here, as no
    // popup will close later to do it.
    if (!requests || requests->isEmpty() || !locator()->getGUIManager()->presentCollectGiftsPopup(this))
        engine->setNeedsToDisplayCollectGiftsInLobby(false);  // the next ones come all the same
}

void LobbySceneLayer::attemptSpecialBonusPopupShowing() {
    // The flag isn't cleared here but when the popup closes. A special bonus popup that is already
    // up keeps a second one from opening.
    if (!isRunning() || !locator()->getLobbyEngine()->getNeedsToDisplaySpecialBonusInLobby() ||
        BasePopupLayer::isBasePopupLayerTypePresented(PopupLayerType::SpecialBonus))
        return;
    // The unavailable popup gets the same Question number that notificationPopupLayerCloseClicked
    // looks for in the payload, which is how closing it leads to clearing the flag.
    if (locator()->getActivePlayerService()->isSpecialBonusAvailable())
        showSpeedBonusPopup();
    else
        showSpecialBonusUnavailablePopup(static_cast<int>(Question::SpecialBonus), this);
}

/// By a notification, for one, while the player was in a game.
void LobbySceneLayer::showWhatWasAskedFor() {
    attemptCollectGiftsPopupShowing();
    // Availability is asked before the attempt, so that a bonus already taken drops the request
    // quietly instead of bringing up the unavailable popup.
    if (locator()->getActivePlayerService()->isSpecialBonusAvailable())
        attemptSpecialBonusPopupShowing();
    else  // he has had it there
        locator()->getLobbyEngine()->setNeedsToDisplaySpecialBonusInLobby(false);
}

// ---- Letting messages come again

void LobbySceneLayer::enablePendingMessagesAfterCollectingGifts() {
    // The flag doubles as a guard: a second call for the same request finds it clear and checks no
    // messages.
    auto* engine = locator()->getLobbyEngine();
    if (!engine->getNeedsToDisplayCollectGiftsInLobby())
        return;
    engine->setNeedsToDisplayCollectGiftsInLobby(false);
    messages()->checkPendingMessages();
}

// Both the close click and the closing of all speed bonus popups come here. The first call clears
// the flag, so the second doesn't check messages on its account, but the VIP switch is scheduled
// either way.
void LobbySceneLayer::enablePendingMessagesAfterSpecialBonus() {
    constexpr double delay = 0.8;
    auto* engine = locator()->getLobbyEngine();
    if (engine->getNeedsToDisplaySpecialBonusInLobby()) {
        engine->setNeedsToDisplaySpecialBonusInLobby(false);
        messages()->checkPendingMessages();
    }
    scheduleOnce(&LobbySceneLayer::enableVIPStatusPendingMessagesAfterCollectingGifts, delay);
}

// Scheduled 0.8 seconds after a special bonus, in spite of its name. The switch may have been
// turned on in the meantime, for example by the daily bonus closing, and is then left alone.
void LobbySceneLayer::enableVIPStatusPendingMessagesAfterCollectingGifts(float) {
    if (!vipStatus()->getEnabledPendingPopups())
        vipStatus()->setEnabledPendingPopups(true);
}

// Only the exit question treats a yes differently, by ending the director. Any other popup, and
// one without info, is handled as if it had been closed.
void LobbySceneLayer::notificationPopupLayerAcceptClicked(NotificationPopupLayer* popup,
                                                          NotificationPopupLayerInfo* info) {
    if (info && info->getPayload() == static_cast<int>(Question::Exit))
        engine::Director::sharedDirector()->end();
    else
        notificationPopupLayerCloseClicked(popup, info);
}

void LobbySceneLayer::notificationPopupLayerCancelClicked(NotificationPopupLayer* popup,
                                                          NotificationPopupLayerInfo* info) {
    // For the exit question this does nothing, since the close handler has no case for it, and the
    // game goes on.
    notificationPopupLayerCloseClicked(popup, info);
}

// The payload tells which question the popup asked, and so which messages to let through. Null
// info or another payload changes nothing.
void LobbySceneLayer::notificationPopupLayerCloseClicked(NotificationPopupLayer*, NotificationPopupLayerInfo* info) {
    if (info && info->getPayload() == static_cast<int>(Question::SpecialBonus))
        enablePendingMessagesAfterSpecialBonus();
    else if (info && info->getPayload() == static_cast<int>(Question::Coupon))
        coupons->enablePendingMessagesAfterCouponClaiming();
}

void LobbySceneLayer::onMessageDisplayed(EventMessage*) {
    // std::exchange returns the old value while it sets the new one, so only the first message on
    // this layer is tracked.
    if (!std::exchange(hasReportedUnlockedUI, true))
        locator()->getVizidTracker()->trackTimestampEvent("ui_unlocked", TimeUtils::getCurrentEpochTimestamp());
}

// ---- What lies over the lobby

void LobbySceneLayer::showVIPWelcomeLayer() {
    if (vipOverlays)
        vipOverlays->showVIPWelcomeLayer();
}

void LobbySceneLayer::showVIPShowFeaturesLayer(engine::Object* sender) {
    if (vipOverlays)
        vipOverlays->showVIPShowFeaturesLayer(sender);
}

void LobbySceneLayer::onVIPIntroClosed(float seconds) {
    greetings->loopPopupsLater(seconds);
    showTopThreeLayer(MaskKind::NewPlayer);
}

void LobbySceneLayer::VIPStatusFinished() {
    TopInformationBarSceneLayer::VIPStatusFinished();
    if (vipOverlays)
        vipOverlays->VIPStatusFinished();
}

void LobbySceneLayer::showVIPStatusPopup(VIPStatusPopupType type, EventMessage* message, Product* product) {
    constexpr double delay = 0.3;
    const auto* promotions = locator()->getPromotionsSchemeHandler();
    // During a gift, a coupon or a special bonus the request is dropped, not kept for later:
    // neither the popup nor the counter is asked for.
    if (promotions->isHandlingGift() || promotions->isHandlingCoupon() ||
        locator()->getCurrentSessionDataService()->isOnSpecialBonus())
        return;
    TopInformationBarSceneLayer::showVIPStatusPopup(type, message, product);
    scheduleOnce(&LobbySceneLayer::showVIPCounterLater, delay);
}

bool LobbySceneLayer::showVIPCounterIfNeedTo() {
    const bool isDue = TopInformationBarSceneLayer::showVIPCounterIfNeedTo();
    // A false answer is passed on too, so this call also hides the counter when it is no longer
    // due.
    setVIPCounterVisible(isDue, 0);
    return isDue;
}

void LobbySceneLayer::setVIPCounterVisible(bool visible, float delay) {
    if (vipOverlays)
        vipOverlays->setVIPCounterVisible(visible, delay);
}

void LobbySceneLayer::showTopThreeLayer(MaskKind kind) {
    if (masks)
        masks->showTopThreeLayer(kind);
}

void LobbySceneLayer::dissmissTopThreeAction() {
    if (masks)
        masks->dissmissTopThreeAction();
}
