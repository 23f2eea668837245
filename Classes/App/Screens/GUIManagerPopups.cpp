/*
 * Gets popups from nodeFactory and hands them to presentPopupLayer, choosing for each its place in
 * the queue. Methods that return nothing pass over a popup that wasn't made; those that return
 * bool go through presentIfMade and report whether there was one; those that return the popup let
 * the caller follow it, with null for none. Some calls do more: opened coupons are reported to
 * analytics, and a special bonus raises a session flag that specialBonusPopupLayerDidClose has to
 * clear.
 */
#include "Classes/GUI/Screens/GUIManager.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Gifts/GiftSendingPopupLauncher.h"
#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/GUI/Popups/NotificationPopupLayerInfo.h"
#include "Classes/GUI/Screens/GUINodeFactory.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Text/TextFields.h"

// Each popup, by its name: which one it is, and whether it comes before those that wait.

static constexpr bool atFront = true;

// Goes ahead of whatever is queued. If the factory makes no popup, presentPopupLayer ignores the
// null and the caller isn't told.
void GUIManager::presentConnectionIssuesPopup(ConnectionIssuePopupLayerDelegate* delegate) {
    presentPopupLayer(nodeFactory->createConnectionIssuePopup(delegate), atFront);
}

void GUIManager::presentReconnectPopupLayer(ReconnectPopupLayerDelegate* delegate) {
    presentPopupLayer(nodeFactory->createReconnectPopupLayer(delegate), atFront);
}

// forced shapes the popup in the factory; it has no say in the queue, where this popup goes to the
// front in both cases.
void GUIManager::presentNewVersionPopupLayer(bool forced, NewVersionPopupLayerDelegate* delegate) {
    presentPopupLayer(nodeFactory->createNewVersionPopupLayer(forced, delegate), atFront);
}

// The caller picks the place. Mind the order of arguments: front comes first here but last in
// presentPopupLayer.
void GUIManager::presentNotificationPopupLayer(bool front, NotificationPopupLayerInfo* info,
                                               NotificationPopupLayerDelegate* delegate) {
    presentPopupLayer(nodeFactory->createNotificationPopupLayer(info, delegate), front);
}

// A ready-made notification: it fills in the texts, the button and the payload, then takes the
// same path as presentNotificationPopupLayer. A change to that path therefore reaches this popup
// too.
void GUIManager::presentUpdateAppPopupLayer(int payload, NotificationPopupLayerDelegate* delegate) {
    auto* info = NotificationPopupLayerInfo::create();
    info->setMessage(locator()->getLocalizer()->getString("Lobby_UpdateAppMessage"));
    info->setAcceptButtonTitle(locator()->getLocalizer()->getString("Lobby_UpdateAppButton"));
    info->setAcceptButtonGreen(true);
    info->setPayload(payload);
    // The accept button gets the social service's rate-app callback, separately from delegate,
    // which goes to the popup itself.
    info->setAcceptCallback(locator()->getSocialService()->getRateAppCallback());
    presentNotificationPopupLayer(atFront, info, delegate);
}

void GUIManager::presentChallengeTimeUpPopupLayer(ChallengeTimeUpPopupLayerDelegate* delegate) {
    presentPopupLayer(nodeFactory->createChallengeTimeUpPopupLayer(delegate), atFront);
}

// Waits behind the popups already queued, so it doesn't cover one the player is reading. In an
// empty queue it becomes the head at once.
void GUIManager::presentLowBalancePopup(LowBalancePopupLayerDelegate* delegate) {
    presentPopupLayer(nodeFactory->createLowBalancePopup(delegate), !atFront);
}

void GUIManager::presentGameResourceRemovalPopupLayer(GameZone* zone) {
    presentPopupLayer(nodeFactory->createGameResourceRemovalPopup(zone), atFront);
}

void GUIManager::presentAddRemovePopupLayer(GameZone* zone) {
    presentPopupLayer(nodeFactory->createAddRemovePopupLayer(zone), atFront);
}

void GUIManager::presentHintsPopupLayer() {
    // The 0 is the duration in seconds, which picks the three-argument overload, so the popup
    // doesn't get the usual 0.4.
    presentPopupLayer(nodeFactory->createHintsPopupLayer(), 0, atFront);
}

void GUIManager::presentFacebookConnectGetCoinsPopup(FacebookConnectGetCoinsPopupDelegate* delegate) {
    presentPopupLayer(nodeFactory->createFacebookConnectGetCoinsPopup(delegate), atFront);
}

void GUIManager::presentAdvantagesOfConnectToFacebookPopup() {
    presentPopupLayer(nodeFactory->createAdvantagesOfConnectToFacebookPopup(), atFront);
}

void GUIManager::presentDisconnectFromFacebookConfirmationPopup() {
    presentPopupLayer(nodeFactory->createDisconnectFromFacebookConfirmationPopup(), atFront);
}

void GUIManager::presentFacebookWinnerBragPopup(FacebookWinnerBragPopupDelegate* delegate) {
    // Joins the end of the queue, unlike the other Facebook popups here, which go to the front.
    presentPopupLayer(nodeFactory->createFacebookWinnerBragPopup(delegate), !atFront);
}

void GUIManager::presentWantFreeCoinsPopup(WantFreeCoinsPopupLayerDelegate* delegate) {
    presentPopupLayer(nodeFactory->createWantFreeCoins(delegate), !atFront);
}

void GUIManager::presentWelcomeBonusPopupLayer(WelcomeBonusPopupLayerDelegate* delegate, bool playWelcomeAnimation,
                                               float dismissDelay) {
    // dismissDelay is passed to the factory and is not the presentation duration; that stays at
    // the default of the two-argument presentPopupLayer.
    presentPopupLayer(nodeFactory->createWelcomeBonusPopupLayer(delegate, playWelcomeAnimation, dismissDelay),
                      !atFront);
}

void GUIManager::presentSupportPopupLayer() {
    presentPopupLayer(nodeFactory->createSupportPopupLayer(), atFront);
}

void GUIManager::presentEmailVerificationFormPopup(PlayerEmailStatus* status) {
    presentPopupLayer(nodeFactory->createEmailVerificationFormPopup(status), atFront);
}

// front decides the place in the queue alone; the factory doesn't get it, so the popup is built
// the same way for both values.
void GUIManager::presentEmailVerificationClaimCouponPopupLayer(bool front, GameCoupon* coupon,
                                                               ClaimCouponPopupLayerDelegate* delegate) {
    presentPopupLayer(nodeFactory->createEmailVerificationClaimCouponPopupLayer(coupon, delegate), front);
}

void GUIManager::presentClaimCouponNotificationPopupLayer(bool front, engine::String* message) {
    presentPopupLayer(nodeFactory->createClaimCouponNotification(message), front);
}

void GUIManager::presentDailyGiftsPopupLayer(GiftsPopupDelegate* delegate) {
    presentPopupLayer(nodeFactory->createDailyGiftsPopupLayer(delegate), atFront);
}

// A purchase that went through is shown ahead of the queue, as is a rejected one; pending and
// cancelled ones wait their turn.
void GUIManager::presentInAppPopupCongratulations(InAppPopupDelegate* delegate, long long coins) {
    presentPopupLayer(nodeFactory->createInAppPopupCongratulations(delegate, coins), atFront);
}

void GUIManager::presentInAppPopupCongratulationsMultiplier(InAppPopupDelegate* delegate, long long coins) {
    presentPopupLayer(nodeFactory->createInAppPopupCongratulationsMultiplier(delegate, coins), atFront);
}

// The popup is returned so that the caller can act on it later, for example dismiss it. It is null
// when the factory made none, and nothing was queued then.
BasePopupLayer* GUIManager::presentInAppPopupPending(InAppPopupDelegate* delegate, long long coins) {
    auto* popup = nodeFactory->createInAppPopupPending(delegate, coins);
    presentPopupLayer(popup, !atFront);
    return popup;
}

void GUIManager::presentInAppPopupRejected(InAppPopupDelegate* delegate, engine::String* text, long long coins) {
    presentPopupLayer(nodeFactory->createInAppPopupRejected(delegate, text, coins), atFront);
}

// Takes the same arguments as the rejected popup but goes to the end of the queue.
void GUIManager::presentInAppPopupCanceled(InAppPopupDelegate* delegate, engine::String* text, long long coins) {
    presentPopupLayer(nodeFactory->createInAppPopupCanceled(delegate, text, coins), !atFront);
}

void GUIManager::presentPurchaseConfirmation(PurchaseTransaction* transaction,
                                             PurchaseConfirmationPopupLayerDelegate* delegate) {
    presentPopupLayer(nodeFactory->createPurchaseConfirmation(transaction, delegate), atFront);
}

// The result tells whether the factory made a popup, not whether it can be seen: one that waits in
// the queue, or is held by popupsLock, gives true as well. Null is harmless here, since
// presentPopupLayer ignores it.
bool GUIManager::presentIfMade(BasePopupLayer* popup, bool front) {
    presentPopupLayer(popup, front);
    return popup;
}

bool GUIManager::presentSettingsPopup() {
    // The place is an argument of its own, so the settings wait behind other popups while the
    // leaderboards below come first.
    return presentIfMade(nodeFactory->createSettingsPopup(), !atFront);
}

bool GUIManager::presentLeaderboardsPopup() {
    return presentIfMade(nodeFactory->createLeaderboardsPopup(), atFront);
}

bool GUIManager::presentGiftsPopup(GiftsPopupDelegate* delegate, long long friendId) {
    // friendId goes to the factory unchecked; no value of it is treated as special here.
    return presentIfMade(nodeFactory->createGiftsPopup(delegate, friendId), atFront);
}

bool GUIManager::presentCollectGiftsPopup(GiftsPopupDelegate* delegate) {
    return presentIfMade(nodeFactory->createCollectGiftsPopup(delegate), atFront);
}

void GUIManager::presentGiftSendingPopup(GiftsPopupDelegate* delegate, bool disableCollectGifts, GiftType giftType) {
    // The launcher takes over from here: this method pushes no popup itself and has no result, so
    // the caller can't learn whether one appeared.
    GiftSendingPopupLauncher::create(delegate, disableCollectGifts, giftType);
}

// Sends one analytics event with the coupon's reward type as its label. coupon is read without a
// test, so it must not be null. The text made by textOf is a temporary that lives until the call
// ends, long enough for c_str.
static void trackOpenedCoupon(const GameCoupon* coupon, const char* category = "Coupon",
                              const char* action = "Coupon open") {
    locator()->getGATracker()->trackEvent(category, action, textOf(coupon->getRewardTypeString()).c_str());
}

bool GUIManager::presentClaimCouponPopupLayer(bool front, GameCoupon* coupon, ClaimCouponPopupLayerDelegate* delegate) {
    const bool isPresented = presentIfMade(nodeFactory->createClaimCouponPopupLayer(coupon, delegate), front);
    // Uses the default category and action, so this coupon and the next-layer one are counted
    // together.
    trackOpenedCoupon(coupon);
    return isPresented;
}

bool GUIManager::presentClaimCouponPopupNextLayer(bool front, GameCoupon* coupon,
                                                  ClaimCouponPopupLayerDelegate* delegate) {
    // Turned down before a popup is built or an event is sent: a value of 0 or -5 returns false,
    // while 50 goes on.
    if (coupon->getRewardValue() <= 0)
        return false;
    const bool isPresented = presentIfMade(nodeFactory->createClaimCouponPopupNextLayer(coupon, delegate), front);
    trackOpenedCoupon(coupon);
    return isPresented;
}

bool GUIManager::presentVipClaimCouponPopupLayer(bool front, GameCoupon* coupon,
                                                 ClaimCouponPopupLayerDelegate* delegate) {
    const bool isPresented = presentIfMade(nodeFactory->createVipClaimCouponPopupLayer(coupon, delegate), front);
    // VIP coupons have their own category and action, which keeps them apart from the ordinary
    // ones in the statistics.
    trackOpenedCoupon(coupon, "VipCoupon", "VipCoupon open");
    return isPresented;
}

bool GUIManager::presentSocialCashbackWarningPopupLayer(SocialCashbackWarningPopupLayerSettings* settings) {
    // The warning goes to the front, and settings is handed to the factory as it came.
    return presentIfMade(nodeFactory->createSocialCashbackWarningPopupLayer(settings), atFront);
}

bool GUIManager::presentSocialCashbackInfoPopup() {
    return presentIfMade(nodeFactory->createSocialCashbackInfoPopup(), atFront);
}

bool GUIManager::presentRecentGamesPopupLayer() {
    // Recent games, like the favourites below, wait their turn: opening the list doesn't push
    // aside a popup that is already there.
    return presentIfMade(nodeFactory->createRecentGamesPopupLayer(), !atFront);
}

bool GUIManager::presentFavouriteGamesPopupLayer() {
    return presentIfMade(nodeFactory->createFavouriteGamesPopupLayer(), !atFront);
}

// One of four overloads told apart by their arguments; this one is picked by a mission pointer in
// first place. Each calls the factory overload that matches and presents at the front.
bool GUIManager::presentMiniLobbyPopupLayer(BoosterMultiplier::Logic::MissionEntity* mission,
                                            GameIconsCollectionDelegate* delegate) {
    return presentIfMade(nodeFactory->createMiniLobbyPopupLayer(mission, delegate), atFront);
}

// The overload for a mode with a number of free spins. The number is passed on without a range
// check.
bool GUIManager::presentMiniLobbyPopupLayer(MiniLobbyPopupMode mode, int freeSpins,
                                            GameIconsCollectionDelegate* delegate) {
    return presentIfMade(nodeFactory->createMiniLobbyPopupLayer(mode, freeSpins, delegate), atFront);
}

bool GUIManager::presentMiniLobbyPopupLayer(MiniLobbyPopupMode mode, GameIconsCollectionDelegate* delegate) {
    return presentIfMade(nodeFactory->createMiniLobbyPopupLayer(mode, delegate), atFront);
}

// Neither mode nor mission is given, so what to show is left to the factory's overload for a lone
// delegate.
bool GUIManager::presentMiniLobbyPopupLayer(GameIconsCollectionDelegate* delegate) {
    return presentIfMade(nodeFactory->createMiniLobbyPopupLayer(delegate), atFront);
}

bool GUIManager::presentDailyBonusPopup(DailyBonusPopupLayerDelegate* delegate) {
    // The order matters: the factory is called last, so no popup is built when the debug switch is
    // on or no bonus is available. False can thus mean any of three things: switched off, not
    // available, or not made.
    return !DEBUG_SKIP_DAILY_BONUS && locator()->getActivePlayerService()->isDailyBonusAvailable() &&
           presentIfMade(nodeFactory->createDailyBonusPopup(delegate), atFront);
}

bool GUIManager::presentStatusUpgradePopupLayer(int level, StatusUpgradePopupLayerDelegate* delegate) {
    // Waits in the queue, so a popup that is up when the level is reached isn't covered.
    return presentIfMade(nodeFactory->createStatusUpgradePopupLayer(level, delegate), !atFront);
}

bool GUIManager::presentIncompleteRoundPopup(IncompleteRoundPopupLayerDelegate* delegate) {
    return presentIfMade(nodeFactory->createIncompleteRoundPopup(delegate), !atFront);
}

bool GUIManager::presentOutOfCoinsBonusPopup(OutOfCoinsBonusPopupLayerDelegate* delegate) {
    // This and the plain out-of-coins popup both join the end, so when both are requested they
    // appear in the order of the calls.
    return presentIfMade(nodeFactory->createOutOfCoinsBonusPopup(delegate), !atFront);
}

bool GUIManager::presentOutOfCoinsPopup(OutOfCoinsPopupLayerDelegate* delegate) {
    return presentIfMade(nodeFactory->createOutOfCoinsPopup(delegate), !atFront);
}

bool GUIManager::presentLevelClearedPopup(int level, LevelClearedPopupLayerDelegate* delegate, bool closesItself) {
    // closesItself is a matter for the popup alone. Closing should still run through
    // dismissPopupLayer, which keeps the fade and the listeners in step with the queue.
    return presentIfMade(nodeFactory->createLevelClearedPopup(level, delegate, closesItself), !atFront);
}

// The popup gets two helpers, delegate and dataSource. Both are raw pointers passed straight to
// the factory, so the caller has to see to their lifetime.
bool GUIManager::presentScatterRoundsWelcomePopup(QuellarGameConfiguration* game,
                                                  ScatterRoundsWelcomePopupLayerDelegate* delegate,
                                                  ScatterRoundsWelcomePopupLayerDataSource* dataSource) {
    return presentIfMade(nodeFactory->createScatterRoundsWelcomePopup(game, delegate, dataSource), !atFront);
}

bool GUIManager::presentScatterRoundsInScatterPopup(QuellarGameConfiguration* game,
                                                    ScatterRoundsInScatterPopupLayerDelegate* delegate,
                                                    ScatterRoundsInScatterPopupLayerDataSource* dataSource) {
    return presentIfMade(nodeFactory->createScatterRoundsInScatterPopup(game, delegate, dataSource), !atFront);
}

bool GUIManager::presentFreeSpinsCongratulationsPopup(const FreeRoundsSummary& summary,
                                                      FreeSpinsSummaryPopupLayerDelegate* delegate) {
    // Summaries of free rounds wait behind earlier popups. The summary comes by reference; this
    // method keeps no copy of it.
    return presentIfMade(nodeFactory->createFreeSpinsCongratulationsPopup(summary, delegate), !atFront);
}

bool GUIManager::presentScatterCongratulationsPopup(const FreeRoundsSummary& summary,
                                                    FreeSpinsSummaryPopupLayerDelegate* delegate) {
    return presentIfMade(nodeFactory->createScatterCongratulationsPopup(summary, delegate), !atFront);
}

BasePopupLayer* GUIManager::presentDadadoInGamePopup(DadadoInGamePopupLayerDelegate* delegate,
                                                     DadadoInGamePopupType type) {
    auto* popup = nodeFactory->createDadadoInGamePopup(delegate, type);
    // Here 0 is the duration and !atFront the place: the popup doesn't get the usual 0.4 seconds,
    // but still waits its turn.
    presentPopupLayer(popup, 0, !atFront);
    return popup;
}

bool GUIManager::presentStatusLevelPopupLayer(bool front) {
    // The caller decides the place, unlike for the status upgrade popup, which always waits.
    return presentIfMade(nodeFactory->createStatusLevelPopupLayer(), front);
}

BasePopupLayer* GUIManager::presentDynamicPopup(EventMessage* message, engine::Array* products) {
    auto* popup = nodeFactory->createDynamicPopup(message, products);
    // Comes to the front unless a level-cleared popup is presented. With one up, true is negated
    // to false and this popup queues behind it, so the player's level message isn't pushed aside.
    presentPopupLayer(popup, !BasePopupLayer::isBasePopupLayerTypePresented(PopupLayerType::LevelCleared));
    return popup;
}

BasePopupLayer* GUIManager::presentDynamicGiftPopupLayer(EventMessage* message, engine::Object* sender) {
    auto* popup = nodeFactory->createDynamicGiftPopupLayer(message, sender);
    // Goes to the front in every case, without the level-cleared test that presentDynamicPopup
    // makes.
    presentPopupLayer(popup, atFront);
    return popup;
}

bool GUIManager::presentBonusDistributionPopupLayer(EventMessage* message, engine::Object* sender) {
    // Same arguments as the dynamic gift popup, but the caller learns just whether a popup was
    // made, not which.
    return presentIfMade(nodeFactory->createBonusDistributionPopupLayer(message, sender), atFront);
}

bool GUIManager::presentVipWelcomeBonusPopupLayer(NPEWelcomeBonusPopupLayerDelegate* delegate) {
    // The VIP popups in this group all go to the front, ahead of what was queued before them.
    return presentIfMade(nodeFactory->createVipWelcomeBonusPopupLayer(delegate), atFront);
}

bool GUIManager::presentVipExpirationEndsPopupLayer(NPEExpirationEndsDelegate* delegate) {
    return presentIfMade(nodeFactory->createVipExpirationEndsPopupLayer(delegate), atFront);
}

bool GUIManager::presentVipExtendFreePopupLayer(Product* product, NPEExtendFreeDelegate* delegate) {
    return presentIfMade(nodeFactory->createVipExtendFreePopupLayer(product, delegate), atFront);
}

bool GUIManager::presentVipExtendOfferPopupLayer(EventMessage* message, Product* product,
                                                 NPEExtendOfferDelegate* delegate) {
    // Offers with a message take this path; presentVipExtendFreePopupLayer does the same with a
    // product alone.
    return presentIfMade(nodeFactory->createVipExtendOfferPopupLayer(message, product, delegate), atFront);
}

bool GUIManager::presentTournamentHasEndedPopupLayer(engine::String* tournamentName,
                                                     TournamentHasEndedPopupLayerDelegate* delegate) {
    // Tournament results join the end of the queue, so an ended notice and a winner popup appear
    // in the order they were requested.
    return presentIfMade(nodeFactory->createTournamentHasEndedPopupLayer(tournamentName, delegate), !atFront);
}

bool GUIManager::presentTournamentWinnerPopupLayer(TournamentReward* reward,
                                                   TournamentWinnerPopupLayerDelegate* delegate, bool closesItself) {
    // As with the level-cleared popup, closesItself is passed to the factory and has no effect on
    // the queue.
    return presentIfMade(nodeFactory->createTournamentWinnerPopupLayer(reward, delegate, closesItself), !atFront);
}

bool GUIManager::presentPunchTickerPopupLayer(int value, PunchProgramPopupDelegate* delegate) {
    // The punch popups from here on share one delegate type and all go to the front. If several
    // are requested in a row, the latest therefore ends up ahead of the earlier ones.
    return presentIfMade(nodeFactory->createPunchTickerPopupLayer(value, delegate), atFront);
}

bool GUIManager::presentPunchAddedPopupLayer(GameCoupon* coupon, PunchProgramPopupDelegate* delegate) {
    return presentIfMade(nodeFactory->createPunchAddedPopupLayer(coupon, delegate), atFront);
}

bool GUIManager::presentPunchCollectionPopupLayer(PunchProgramPopupDelegate* delegate) {
    return presentIfMade(nodeFactory->createPunchCollectionPopupLayer(delegate), atFront);
}

bool GUIManager::presentPunchCollectionWinExtraPopupLayer(PunchProgramPopupDelegate* delegate) {
    // A popup of its own beside the plain collection; the caller chooses between them, as nothing
    // is tested here.
    return presentIfMade(nodeFactory->createPunchCollectionWinExtraPopupLayer(delegate), atFront);
}

bool GUIManager::presentPunchHowToCollectPopupLayer(PunchProgramPopupDelegate* delegate) {
    return presentIfMade(nodeFactory->createPunchHowToCollectPopupLayer(delegate), atFront);
}

bool GUIManager::presentPunchMegaPrizePopupLayer(PunchProgramPopupDelegate* delegate) {
    return presentIfMade(nodeFactory->createPunchMegaPrizePopupLayer(delegate), atFront);
}

bool GUIManager::presentPunchMessageActivatedPopupLayer(PunchProgramPopupDelegate* delegate) {
    return presentIfMade(nodeFactory->createPunchMessageActivatedPopupLayer(delegate), atFront);
}

bool GUIManager::presentPunchMessageExtendedPopupLayer(PunchProgramPopupDelegate* delegate) {
    return presentIfMade(nodeFactory->createPunchMessageExtendedPopupLayer(delegate), atFront);
}

bool GUIManager::presentPunchMessageLastChancePopupLayer(PunchProgramPopupDelegate* delegate) {
    // The message popups differ in the factory method they call. When each is due is for the
    // caller to decide.
    return presentIfMade(nodeFactory->createPunchMessageLastChancePopupLayer(delegate), atFront);
}

bool GUIManager::presentPunchMessageNoticePopupLayer(PunchProgramPopupDelegate* delegate) {
    return presentIfMade(nodeFactory->createPunchMessageNoticePopupLayer(delegate), atFront);
}

bool GUIManager::presentPunchRafflePopupLayer(PunchProgramPopupDelegate* delegate) {
    return presentIfMade(nodeFactory->createPunchRafflePopupLayer(delegate), atFront);
}

bool GUIManager::presentPunchStatusCardPopupLayer(PunchProgramPopupDelegate* delegate) {
    return presentIfMade(nodeFactory->createPunchStatusCardPopupLayer(delegate), atFront);
}

bool GUIManager::presentPunchErrorCodePopupLayer(PunchProgramPopupDelegate* delegate) {
    // Note the factory's shorter name, createErrorCodePopupLayer, when searching for where this
    // popup is made.
    return presentIfMade(nodeFactory->createErrorCodePopupLayer(delegate), atFront);
}

BasePopupLayer* GUIManager::presentGUIControllablePopupLayer(engine::Array* sectionPath, engine::Point anchorPoint,
                                                             GUIControllerProtocol* controller) {
    // The popup is described by sectionPath and placed by anchorPoint; both go to the factory
    // along with the controller that drives it. The result is null when none was made.
    auto* popup = nodeFactory->createGUIControllablePopupLayer(sectionPath, anchorPoint, controller);
    presentPopupLayer(popup, !atFront);
    return popup;
}

BasePopupLayer* GUIManager::presentGUIControllablePopupLayer(engine::Array* sectionPath,
                                                             GUIControllerProtocol* controller) {
    // Without an anchor the middle is used: 0.5 of the width and 0.5 of the height.
    return presentGUIControllablePopupLayer(sectionPath, {0.5f, 0.5f}, controller);
}

void GUIManager::presentSpecialBonusPopupLayer(BasePopupLayer* popup) {
    // The flag is raised before the push, so code that runs during the push already sees it. Pass
    // a popup that exists, since the flag goes up without a test, and make sure
    // specialBonusPopupLayerDidClose is called when it closes.
    locator()->getCurrentSessionDataService()->setOnSpecialBonus(true);
    // Takes a popup built by the caller instead of asking the factory, with a duration of 0 and a
    // place at the end of the queue.
    presentPopupLayer(popup, 0, !atFront);
}

void GUIManager::specialBonusPopupLayerDidClose() {
    // Lowers the flag raised by presentSpecialBonusPopupLayer. It is a plain flag and no counter,
    // so one call clears it however many bonuses were presented, and a further call changes
    // nothing.
    locator()->getCurrentSessionDataService()->setOnSpecialBonus(false);
}
