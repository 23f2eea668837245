/*
 * Turns requests for scenes, game layers and popups into calls to the concrete classes' create
 * functions, mostly handing the result back as a base-class pointer. Game and bonus layers are
 * found by game zone name through findGameScenes, whose entry holds creators that may be empty,
 * and they must also pass the game rule policy. Popups need no lookup: each method names its class
 * or asks TargetAppUtils, and many results go through typed, which stamps a PopupLayerType on
 * them. A null from a creator is handed on rather than replaced, except in the preload path, which
 * has a fallback. Finished layers are not remembered here, so two calls to a method run its
 * creator twice.
 */
#include "Classes/GUI/Screens/GUINodeFactory.h"

#include "Classes/App/IocContainer.h"
#include "Classes/App/StartUp/NewVersionPopupLayer.h"
#include "Classes/App/StartUp/SplashSceneLayer.h"
#include "Classes/App/StartUp/WelcomeBonusPopupLayer.h"
#include "Classes/App/StartUp/WelcomePopupLayer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/DeveloperTools/DeveloperTools.h"
#include "Classes/Features/BonusDistribution/BonusDistributionPopupLayers.h"
#include "Classes/Features/Challenges/ChallengeTimeUpPopupLayer.h"
#include "Classes/Features/Coupons/ClaimCouponNotificationLayer.h"
#include "Classes/Features/Coupons/ClaimCouponPopupLayer.h"
#include "Classes/Features/Coupons/ClaimCouponPopupNextLayer.h"
#include "Classes/Features/DailyBonus/DailyBonusPopupLayer.h"
#include "Classes/Features/FacebookConnect/FacebookConfirmationPopupLayer.h"
#include "Classes/Features/FacebookConnect/FacebookConnectGetCoinsPopup.h"
#include "Classes/Features/FacebookConnect/FacebookConnectHelpPopupLayer.h"
#include "Classes/Features/FacebookConnect/FacebookConnectPopupLayer.h"
#include "Classes/Features/FacebookConnect/FacebookWinnerBragPopup.h"
#include "Classes/Features/Gifts/DailyGiftsPopupLayer.h"
#include "Classes/Features/Gifts/DynamicGiftTimerPopupLayer.h"
#include "Classes/Features/Gifts/FriendsGiftsPopupLayer.h"
#include "Classes/Features/Loyalty/LoyaltyStatusRoomPopupLayer.h"
#include "Classes/Features/Loyalty/LoyaltyStatusUnlockPopupLayer.h"
#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/Features/OpeningGames/GameRulePolicy.h"
#include "Classes/Features/PunchProgram/PunchAddedPopupLayer.h"
#include "Classes/Features/PunchProgram/PunchCollectionPopupLayer.h"
#include "Classes/Features/PunchProgram/PunchCollectionWinExtraPopupLayer.h"
#include "Classes/Features/PunchProgram/PunchErrorCodePopupLayer.h"
#include "Classes/Features/PunchProgram/PunchHowToCollectPopupLayer.h"
#include "Classes/Features/PunchProgram/PunchMegaPrizePopupLayer.h"
#include "Classes/Features/PunchProgram/PunchMessagePopupLayers.h"
#include "Classes/Features/PunchProgram/PunchRafflePopupLayer.h"
#include "Classes/Features/PunchProgram/PunchStatusCardPopupLayer.h"
#include "Classes/Features/Purchases/InAppPopupLayer.h"
#include "Classes/Features/Purchases/LowBalancePopupLayer.h"
#include "Classes/Features/Purchases/OutOfCoinsPopupLayers.h"
#include "Classes/Features/Purchases/PurchaseConfirmationPopupLayer.h"
#include "Classes/Features/SocialCashback/SCMGVurivezuriVavurPreloadSceneLayer.h"
#include "Classes/Features/SocialCashback/SCMGVurivezuriVavurSceneLayer.h"
#include "Classes/Features/SocialCashback/SocialCashbackInfoPopupLayer.h"
#include "Classes/Features/SocialCashback/SocialCashbackWarningPopupLayer.h"
#include "Classes/Features/SpecialBonus/SpecialBonusPopupLayer.h"
#include "Classes/Features/Support/EmailVerificationClaimCouponPopupLayer.h"
#include "Classes/Features/Support/EmailVerificationFormPopup.h"
#include "Classes/Features/Support/SupportPopupLayer.h"
#include "Classes/Features/Tournaments/TournamentHasEndedPopupLayer.h"
#include "Classes/Features/Tournaments/TournamentWinnerPopupLayer.h"
#include "Classes/Features/VIPStatus/NPEBuyCoinsTicker.h"
#include "Classes/Features/VIPStatus/NPEClaimCouponPopupLayer.h"
#include "Classes/Features/VIPStatus/NPEExpirationEnds.h"
#include "Classes/Features/VIPStatus/NPEExtendFree.h"
#include "Classes/Features/VIPStatus/NPEExtendOffer.h"
#include "Classes/Features/VIPStatus/NPESaleTicker.h"
#include "Classes/Features/VIPStatus/NPEWelcomeBonusPopupLayer.h"
#include "Classes/GUI/Popups/ConnectionIssuePopupLayer.h"
#include "Classes/GUI/Popups/DeviceMemoryPromptPopupLayer.h"
#include "Classes/GUI/Popups/GUIControllablePopupLayer.h"
#include "Classes/GUI/Popups/NotificationPopupLayer.h"
#include "Classes/GUI/Popups/ReconnectPopupLayer.h"
#include "Classes/GUI/Popups/WantFreeCoinsPopupLayer.h"
#include "Classes/Games/GameList.h"
#include "Classes/HUD/SettingsPopupLayer.h"
#include "Classes/Lobby/AddRemovePopupLayer.h"
#include "Classes/Lobby/FavouriteGamesPopupLayer.h"
#include "Classes/Lobby/GameResourceRemovalConfirmationPopupLayer.h"
#include "Classes/Lobby/LobbySceneLayer.h"
#include "Classes/Lobby/MiniLobbyPopupLayer.h"
#include "Classes/Lobby/RecentGamesPopupLayer.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Play/Bonus/BaseGameBonusSceneLayer.h"
#include "Classes/Play/CCBPreloadSceneLayer.h"
#include "Classes/Play/GeneralPreloadSceneLayer.h"
#include "Classes/Play/Popups/DadadoInGamePopupLayer.h"
#include "Classes/Play/Popups/FreeSpinsSummaryPopupLayer.h"
#include "Classes/Play/Popups/HintsPopupLayer.h"
#include "Classes/Play/Popups/IncompleteRoundPopupLayer.h"
#include "Classes/Play/Popups/LevelClearedPopupLayer.h"
#include "Classes/Play/Popups/ScatterRoundsInScatterPopupLayer.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"

// Returns the same pointer type it was given, which lets createSpecialBonusPopup hand back a
// SpecialBonusPopupLayer and lets other methods keep configuring the result without a cast. The
// constraint is checked at compile time, so a popup class must be fully defined, not just forward
// declared, and must derive publicly from BasePopupLayer.
template <std::derived_from<BasePopupLayer> Popup>
static Popup* typed(PopupLayerType type, Popup* popup) {
    // A null popup skips the stamp and is returned as null, so a create call can be wrapped
    // directly without a check of its own.
    if (popup)
        popup->setPopupType(type);
    return popup;
}

GUINodeFactory::GUINodeFactory() = default;
GUINodeFactory::~GUINodeFactory() = default;

DeviceTypeRulePolicy* GUINodeFactory::getDeviceTypeRulePolicy() const {
    return deviceTypeRulePolicy;
}

void GUINodeFactory::setDeviceTypeRulePolicy(DeviceTypeRulePolicy* policy) {
    deviceTypeRulePolicy = policy;
}

// The splash variant is decided entirely by the type argument, which is passed on untouched.
// Unlike the game and bonus creators below, this returns an engine::Scene rather than a
// BaseSceneLayer.
engine::Scene* GUINodeFactory::createSplashScene(SplashSceneType type) {
    return SplashSceneLayer::scene(type);
}

engine::Scene* GUINodeFactory::createLobbyScene() {
    return LobbySceneLayer::scene();
}

// ---- Games

BaseSceneLayer* GUINodeFactory::createGamePreloadSceneLayer(GameController* controller, bool forGame) {
    // Up to two preloaders are tried in order: the game's own one, or the CCB one if the game has
    // none, and then the general one. The controller, the locator and the debug controller are
    // used without a null check, so all must exist before this is called.
    auto* debug = locator()->getControllers()->getDebugInfoController();
    // With the SkipPreload flag set, neither the lookup nor the first preloader runs and the
    // general layer is built at once. A layer is still requested in that case, so callers follow
    // the same path either way.
    if (!debug->getGlobalFlag("SkipPreload")) {
        const auto* game = findGameScenes(controller->getGameZoneName());
        // The && binds before the ?:, so this reads as (game && game->createPreload) ? own creator
        // : CCB creator. A zone without an entry, and an entry whose createPreload is empty, both
        // end up with CCBPreloadSceneLayer. The null test on game has to stay first, because the
        // second operand dereferences it.
        const auto create =
            game && game->createPreload ? game->createPreload : GamePreloadSceneLayer::create<CCBPreloadSceneLayer>;
        // A null layer from the chosen creator is not an error here: control leaves the block and
        // reaches the general preloader. For example, a game whose createPreload returns null gets
        // GeneralPreloadSceneLayer; the CCB one is not tried in between.
        if (auto* layer = create(controller, forGame))
            return layer;
    }
    return GamePreloadSceneLayer::create<GeneralPreloadSceneLayer>(controller, forGame);
}

// Reports only whether a creator is registered for the zone. The game rule policy is not asked, so
// true here does not promise that createGameSceneLayer will return a layer.
bool GUINodeFactory::hasGameScene(const engine::String* gameZoneName) {
    const auto* game = findGameScenes(gameZoneName);
    return game && game->createGame;
}

// The same registration test for the bonus creator. A game can have one creator and lack the
// other, so the answers of hasGameScene and hasBonusScene are independent.
bool GUINodeFactory::hasBonusScene(const engine::String* gameZoneName) {
    const auto* game = findGameScenes(gameZoneName);
    return game && game->createBonus;
}

// Works through its checks in a fixed order: a zone name must exist, the rule policy must allow
// it, then a cheats builder may take over, and only then is the registered game creator used. Null
// means that the name was missing, the policy refused, no creator was registered or the creator
// itself returned null; the caller cannot tell which.
BaseSceneLayer* GUINodeFactory::createGameSceneLayer(GameController* controller) {
    // A missing configuration becomes a null id, so this case and a configuration without a zone
    // name leave through the same check below.
    const auto* configuration = controller->getGameConfiguration();
    const auto* id = configuration ? configuration->getGameZoneName() : nullptr;
    // The null test comes first so that the policy is never asked about a null zone name.
    if (!id || !locator()->getGameRulePolicy()->isGameSceneClassAvailable(id))
        return nullptr;
    // The cheats builder replaces the game's layer when one is returned. It sits after the policy
    // check, so it cannot open a game the policy refuses, and before the lookup, so it also works
    // for a zone that has no registered creator.
    if (auto* builder = DeveloperTools::createCheatsBuilder(controller))
        return builder;
    const auto* game = findGameScenes(id);
    return game && game->createGame ? game->createGame(controller) : nullptr;
}

// Follows the path of createGameSceneLayer with three differences: the zone name comes from the
// bonus configuration, the policy is asked about bonus classes, and no cheats builder is
// consulted. A delegate is attached to the finished layer where its class supports one.
BaseSceneLayer* GUINodeFactory::createGameBonusSceneLayer(GameController* controller,
                                                          GameBonusSceneDelegate* delegate) {
    const auto* configuration = controller->getBonusConfiguration();
    const auto* id = configuration ? configuration->getGameZoneName() : nullptr;
    // As with the game layer, the id test has to precede the policy call. A controller without a
    // bonus configuration therefore ends here with null.
    if (!id || !locator()->getGameRulePolicy()->isGameBonusClassAvailable(id))
        return nullptr;
    const auto* game = findGameScenes(id);
    if (!game || !game->createBonus)
        return nullptr;
    auto* layer = game->createBonus(controller);
    // Creators return the general BaseSceneLayer, so the cast finds out whether this one accepts a
    // delegate. A layer of another class is still returned, but the delegate is dropped and will
    // get no callbacks through this route. A null layer makes the cast null too, so the setter is
    // skipped and null is returned.
    if (auto* scene = dynamic_cast<BaseGameBonusSceneLayer*>(layer))
        scene->setDelegate(delegate);
    return layer;
}

// The class is fixed here: the miniGame and configuration arguments are handed to it but do not
// choose between classes. A second kind of mini game would need a selection step here and a
// matching one in the preload method below.
BaseSceneLayer* GUINodeFactory::createSocialCashbackMiniGame(SocialCashbackMiniGame* miniGame,
                                                             QuellarGameConfiguration* configuration,
                                                             SocialCashbackMiniGameDelegate* delegate,
                                                             SocialCashbackMiniGameRestarter* restarter) {
    return SCMGVurivezuriVavurSceneLayer::create(miniGame, configuration, delegate, restarter);
}

// Must stay paired with createSocialCashbackMiniGame, as both name the same mini game's classes.
// Unlike createGamePreloadSceneLayer, it has no fallback, so a null from create reaches the
// caller.
BaseSceneLayer* GUINodeFactory::createSocialCashbackMiniGamePreloadSceneLayer(QuellarGameConfiguration* configuration,
                                                                              bool progressVisible) {
    return SCMGVurivezuriVavurPreloadSceneLayer::create(configuration, progressVisible);
}

// ---- Popups

BasePopupLayer* GUINodeFactory::createWelcomePopup() {
    return typed(PopupLayerType::Welcome, WelcomePopupLayer::create());
}

// The connection type is read once, when the popup is built. A change of connection afterwards
// does not swap the class that was chosen, so a new popup has to be requested to reflect it.
BasePopupLayer* GUINodeFactory::createConnectionIssuePopup(ConnectionIssuePopupLayerDelegate* delegate) {
    const bool isOffline = locator()->getDeviceManager()->getInternetConnectionType() == InternetConnectionTypeOffline;
    // Both variants get the ConnectionIssue type, so code that checks only the popup type cannot
    // tell being offline from other connection trouble. The two create results must share a common
    // pointer type for this conditional to compile without a cast.
    return typed(PopupLayerType::ConnectionIssue,
                 isOffline ? NoConnectionPopupLayer::create(delegate) : ConnectionIssuePopupLayer::create(delegate));
}

BasePopupLayer* GUINodeFactory::createReconnectPopupLayer(ReconnectPopupLayerDelegate* delegate) {
    return typed(PopupLayerType::Reconnect, ReconnectPopupLayer::create(delegate));
}

BasePopupLayer* GUINodeFactory::createNewVersionPopupLayer(bool forced, NewVersionPopupLayerDelegate* delegate) {
    return typed(PopupLayerType::NewVersion, NewVersionPopupLayer::create(forced, delegate));
}

BasePopupLayer* GUINodeFactory::createIncompleteRoundPopup(IncompleteRoundPopupLayerDelegate* delegate) {
    return typed(PopupLayerType::IncompleteRound, IncompleteRoundPopupLayer::create(delegate));
}

BasePopupLayer* GUINodeFactory::createOutOfCoinsBonusPopup(OutOfCoinsBonusPopupLayerDelegate* delegate) {
    return typed(PopupLayerType::OutOfCoinsBonus, OutOfCoinsBonusPopupLayer::create(delegate));
}

BasePopupLayer* GUINodeFactory::createOutOfCoinsPopup(OutOfCoinsPopupLayerDelegate* delegate) {
    return typed(PopupLayerType::OutOfCoins, OutOfCoinsPopupLayer::create(delegate));
}

BasePopupLayer* GUINodeFactory::createScatterRoundsWelcomePopup(QuellarGameConfiguration* game,
                                                                ScatterRoundsWelcomePopupLayerDelegate* delegate,
                                                                ScatterRoundsWelcomePopupLayerDataSource* dataSource) {
    return typed(PopupLayerType::ScatterRoundsWelcome,
                 ScatterRoundsWelcomePopupLayer::create(game, delegate, dataSource));
}

BasePopupLayer* GUINodeFactory::createScatterRoundsInScatterPopup(
    QuellarGameConfiguration* game, ScatterRoundsInScatterPopupLayerDelegate* delegate,
    ScatterRoundsInScatterPopupLayerDataSource* dataSource) {
    return typed(PopupLayerType::ScatterRoundsInScatter,
                 ScatterRoundsInScatterPopupLayer::create(game, delegate, dataSource));
}

// Takes the same summary and delegate types as createScatterCongratulationsPopup, so swapping the
// two calls would still compile. What differs is the popup class and the type stamped on it.
BasePopupLayer* GUINodeFactory::createFreeSpinsCongratulationsPopup(const FreeRoundsSummary& summary,
                                                                    FreeSpinsSummaryPopupLayerDelegate* delegate) {
    return typed(PopupLayerType::FreeSpinsCongratulations, FreeSpinsSummaryPopupLayer::create(summary, delegate));
}

BasePopupLayer* GUINodeFactory::createScatterCongratulationsPopup(const FreeRoundsSummary& summary,
                                                                  FreeSpinsSummaryPopupLayerDelegate* delegate) {
    return typed(PopupLayerType::ScatterCongratulations, ScatterSummaryPopupLayer::create(summary, delegate));
}

BasePopupLayer* GUINodeFactory::createNotificationPopupLayer(NotificationPopupLayerInfo* info,
                                                             NotificationPopupLayerDelegate* delegate) {
    return typed(PopupLayerType::Notification, NotificationPopupLayer::create(info, delegate));
}

BasePopupLayer* GUINodeFactory::createChallengeTimeUpPopupLayer(ChallengeTimeUpPopupLayerDelegate* delegate) {
    return typed(PopupLayerType::ChallengeTimeUp, ChallengeTimeUpPopupLayer::create(delegate));
}

BasePopupLayer* GUINodeFactory::createLowBalancePopup(LowBalancePopupLayerDelegate* delegate) {
    return typed(PopupLayerType::LowBalance, LowBalancePopupLayer::create(delegate));
}

BasePopupLayer* GUINodeFactory::createGameResourceRemovalPopup(GameZone* zone) {
    return typed(PopupLayerType::GameResourceRemoval, GameResourceRemovalConfirmationPopupLayer::create(zone));
}

BasePopupLayer* GUINodeFactory::createAddRemovePopupLayer(GameZone* zone) {
    // Without typed, the factory sets no type, and the popup keeps whatever its own class gives
    // it. The same holds for the other creators here that return a create result directly, so do
    // not rely on the factory for a popup type in those cases.
    return AddRemovePopupLayer::create(zone);
}

BasePopupLayer* GUINodeFactory::createHintsPopupLayer() {
    return HintsPopupLayer::create();
}

BasePopupLayer* GUINodeFactory::createDeviceMemoryPromptPopup() {
    return typed(PopupLayerType::DeviceMemory, DeviceMemoryPromptPopupLayer::create());
}

BasePopupLayer* GUINodeFactory::createFacebookConnectGetCoinsPopup(FacebookConnectGetCoinsPopupDelegate* delegate) {
    return typed(PopupLayerType::ConnectOffer, FacebookConnectGetCoinsPopup::create(delegate));
}

// Carries the same ConnectOffer type as createFacebookConnectGetCoinsPopup although the class
// differs, so the type alone does not identify which of the two is showing.
BasePopupLayer* GUINodeFactory::createConnectToFacebookPopup(FacebookConnectGetCoinsPopupDelegate* delegate) {
    auto* popup = FacebookConnectPopupLayer::create();
    // This class's create call takes no delegate, so it is attached afterwards, and nothing that
    // runs during create can reach it. The guard is needed because typed checks for null only
    // after this step.
    if (popup)
        popup->setDelegate(delegate);
    return typed(PopupLayerType::ConnectOffer, popup);
}

BasePopupLayer* GUINodeFactory::createAdvantagesOfConnectToFacebookPopup() {
    return typed(PopupLayerType::AdvantagesOfConnecting, FacebookConnectHelpPopupLayer::create());
}

BasePopupLayer* GUINodeFactory::createDisconnectFromFacebookConfirmationPopup() {
    return typed(PopupLayerType::DisconnectConfirmation, FacebookConfirmationPopupLayer::create());
}

BasePopupLayer* GUINodeFactory::createFacebookWinnerBragPopup(FacebookWinnerBragPopupDelegate* delegate) {
    return typed(PopupLayerType::WinnerBrag, FacebookWinnerBragPopup::create(delegate));
}

BasePopupLayer* GUINodeFactory::createWantFreeCoins(WantFreeCoinsPopupLayerDelegate* delegate) {
    return typed(PopupLayerType::WantFreeCoins, WantFreeCoinsPopupLayer::create(delegate));
}

BasePopupLayer* GUINodeFactory::createSettingsPopup() {
    return typed(PopupLayerType::Settings, SettingsPopupLayer::create());
}

// The self-closing choice is given to create, so it is known during construction.
// createTournamentWinnerPopupLayer instead sets its matching flag after creation.
BasePopupLayer* GUINodeFactory::createLevelClearedPopup(int level, LevelClearedPopupLayerDelegate* delegate,
                                                        bool closesItself) {
    return typed(PopupLayerType::LevelCleared, LevelClearedPopupLayer::create(level, delegate, closesItself));
}

BasePopupLayer* GUINodeFactory::createWelcomeBonusPopupLayer(WelcomeBonusPopupLayerDelegate* delegate,
                                                             bool playWelcomeAnimation, float dismissDelay) {
    return WelcomeBonusPopupLayer::create(delegate, playWelcomeAnimation, dismissDelay);
}

BasePopupLayer* GUINodeFactory::createSupportPopupLayer() {
    return SupportPopupLayer::create();
}

BasePopupLayer* GUINodeFactory::createEmailVerificationFormPopup(PlayerEmailStatus* status) {
    return typed(PopupLayerType::EmailVerification, EmailVerificationFormPopup::create(status));
}

// Shares the ClaimCoupon type with createClaimCouponPopupLayer, createClaimCouponPopupNextLayer
// and createVipClaimCouponPopupLayer. Logic keyed on that type applies to all four classes.
BasePopupLayer* GUINodeFactory::createEmailVerificationClaimCouponPopupLayer(GameCoupon* coupon,
                                                                             ClaimCouponPopupLayerDelegate* delegate) {
    return typed(PopupLayerType::ClaimCoupon, EmailVerificationClaimCouponPopupLayer::create(coupon, delegate));
}

// Stamped as Notification, the same type as the popup from createNotificationPopupLayer, although
// it is a different class and has no delegate.
BasePopupLayer* GUINodeFactory::createClaimCouponNotification(engine::String* message) {
    return typed(PopupLayerType::Notification, ClaimCouponNotificationLayer::create(message));
}

BasePopupLayer* GUINodeFactory::createDailyGiftsPopupLayer(GiftsPopupDelegate* delegate) {
    return DailyGiftsPopupLayer::create(delegate);
}

// The second argument is unnamed and has no effect on the popup. A null message is accepted by the
// choice below, which then takes the plain list variant and passes the null on to its create
// function.
BasePopupLayer* GUINodeFactory::createBonusDistributionPopupLayer(EventMessage* message, engine::Object*) {
    // The two list classes have no common pointer type that the conditional could work out by
    // itself, so one branch is cast to BasePopupLayer and the other converts to match. For
    // example, a message for which isDistributionSupportType is true gives the support list, while
    // false or no message gives the ordinary one.
    BasePopupLayer* popup = message && message->isDistributionSupportType()
                                ? static_cast<BasePopupLayer*>(BonusDistributionSupportListPopupLayer::create(message))
                                : BonusDistributionListPopupLayer::create(message);
    return typed(PopupLayerType::BonusDistribution, popup);
}

/// About a purchase that didn't go as expected.
static BasePopupLayer* createInAppPopup(PopupLayerType popupType, InAppPopupLayerType type,
                                        InAppPopupDelegate* delegate, long long coins) {
    // Two separate types are applied: type selects the variant inside the popup, while popupType
    // is the general label that typed sets at the end. They have to be kept in step by the callers
    // below. A pending purchase of 5000 coins, for instance, gets setType(Pending), setCoins(5000)
    // and the label PurchasePending.
    auto* popup = InAppPopupLayer::create(delegate);
    if (popup) {
        popup->setType(type);
        popup->setCoins(coins);
    }
    return typed(popupType, popup);
}

BasePopupLayer* GUINodeFactory::createInAppPopupCongratulations(InAppPopupDelegate* delegate, long long coins) {
    return createInAppPopup(PopupLayerType::PurchaseCongratulations, InAppPopupLayerType::Congratulations, delegate,
                            coins);
}

BasePopupLayer* GUINodeFactory::createInAppPopupCongratulationsMultiplier(InAppPopupDelegate* delegate,
                                                                          long long coins) {
    return createInAppPopup(PopupLayerType::PurchaseCongratulationsMultiplier,
                            InAppPopupLayerType::CongratulationsMultiplier, delegate, coins);
}

BasePopupLayer* GUINodeFactory::createInAppPopupPending(InAppPopupDelegate* delegate, long long coins) {
    return createInAppPopup(PopupLayerType::PurchasePending, InAppPopupLayerType::Pending, delegate, coins);
}

// The string argument is unnamed and goes nowhere, so any text passed in will not appear in the
// popup. Only the delegate and the coins are used.
BasePopupLayer* GUINodeFactory::createInAppPopupRejected(InAppPopupDelegate* delegate, engine::String*,
                                                         long long coins) {
    return createInAppPopup(PopupLayerType::PurchaseRejected, InAppPopupLayerType::Rejected, delegate, coins);
}

BasePopupLayer* GUINodeFactory::createInAppPopupCanceled(InAppPopupDelegate* delegate, engine::String*,
                                                         long long coins) {
    // Passes None as the popup type, and typed still applies it, so a type set earlier by the
    // popup class would be overwritten. Code that looks for a canceled purchase has to use the
    // InAppPopupLayerType, as the popup type does not reveal it.
    return createInAppPopup(PopupLayerType::None, InAppPopupLayerType::Canceled, delegate, coins);
}

BasePopupLayer* GUINodeFactory::createPurchaseConfirmation(PurchaseTransaction* transaction,
                                                           PurchaseConfirmationPopupLayerDelegate* delegate) {
    return typed(PopupLayerType::PurchaseConfirmation, PurchaseConfirmationPopupLayer::create(transaction, delegate));
}

// TargetAppUtils picks the concrete class, so a change of leaderboard popup belongs there.
// Whatever it returns must still derive from BasePopupLayer for typed to compile. The gifts,
// collect and sending popups below work the same way.
BasePopupLayer* GUINodeFactory::createLeaderboardsPopup() {
    return typed(PopupLayerType::Leaderboards, TargetAppUtils::createLeaderboardPopup());
}

BasePopupLayer* GUINodeFactory::createGiftsPopup(GiftsPopupDelegate* delegate, long long friendId) {
    return typed(PopupLayerType::Gifts, TargetAppUtils::createGiftsPopup(delegate, friendId));
}

BasePopupLayer* GUINodeFactory::createCollectGiftsPopup(GiftsPopupDelegate* delegate) {
    return typed(PopupLayerType::CollectGifts, TargetAppUtils::createCollectGiftsPopup(delegate));
}

BasePopupLayer* GUINodeFactory::createGiftSendingPopup(GiftsPopupDelegate* delegate, bool disableCollectGifts,
                                                       GiftType giftType) {
    auto* popup = typed(PopupLayerType::GiftSending, TargetAppUtils::createGiftSendingPopup(delegate));
    // The popup class comes from TargetAppUtils and may not implement the sending interface, so
    // this is tested at run time. If it does not, or if the popup is null, disableCollectGifts and
    // giftType are both ignored and the popup is returned as it is.
    if (auto* sending = dynamic_cast<GiftsSendingPopupInterface*>(popup)) {
        if (disableCollectGifts)
            sending->disableCollectGiftsTab();
        // Runs whether or not the collect tab was disabled, so the gift type is applied to each
        // popup that supports the interface.
        sending->setSelectedGift(giftType);
    }
    return popup;
}

// Uses the Gifts type, as createGiftsPopup does, but always names FriendsGiftsPopupLayer and opens
// it with the SendGifts tab and the nobody constant. To address a particular friend, use
// createGiftsPopup, which takes a friendId.
BasePopupLayer* GUINodeFactory::createFriendsGiftsPopup(GiftsPopupDelegate* delegate) {
    return typed(PopupLayerType::Gifts,
                 FriendsGiftsPopupLayer::create(delegate, FriendsGiftsPopupLayer::TabType::SendGifts,
                                                FriendsGiftsPopupLayer::nobody));
}

BasePopupLayer* GUINodeFactory::createRecentGamesPopupLayer() {
    return typed(PopupLayerType::RecentGames, RecentGamesPopupLayer::create());
}

BasePopupLayer* GUINodeFactory::createFavouriteGamesPopupLayer() {
    return FavouriteGamesPopupLayer::create();
}

// One of four overloads told apart purely by their arguments: a mission, a mode with free spins, a
// mode alone, or only a delegate. Each forwards to the create overload with the same arguments, so
// adding or reordering parameters can silently redirect a call to another one. None of them sets a
// popup type.
BasePopupLayer* GUINodeFactory::createMiniLobbyPopupLayer(BoosterMultiplier::Logic::MissionEntity* mission,
                                                          GameIconsCollectionDelegate* delegate) {
    return MiniLobbyPopupLayer::create(mission, delegate);
}

BasePopupLayer* GUINodeFactory::createMiniLobbyPopupLayer(MiniLobbyPopupMode mode, int freeSpins,
                                                          GameIconsCollectionDelegate* delegate) {
    return MiniLobbyPopupLayer::create(mode, freeSpins, delegate);
}

BasePopupLayer* GUINodeFactory::createMiniLobbyPopupLayer(MiniLobbyPopupMode mode,
                                                          GameIconsCollectionDelegate* delegate) {
    return MiniLobbyPopupLayer::create(mode, delegate);
}

BasePopupLayer* GUINodeFactory::createMiniLobbyPopupLayer(GameIconsCollectionDelegate* delegate) {
    return MiniLobbyPopupLayer::create(delegate);
}

BasePopupLayer* GUINodeFactory::createClaimCouponPopupLayer(GameCoupon* coupon,
                                                            ClaimCouponPopupLayerDelegate* delegate) {
    return typed(PopupLayerType::ClaimCoupon, ClaimCouponPopupLayer::create(coupon, delegate));
}

BasePopupLayer* GUINodeFactory::createClaimCouponPopupNextLayer(GameCoupon* coupon,
                                                                ClaimCouponPopupLayerDelegate* delegate) {
    return typed(PopupLayerType::ClaimCoupon, ClaimCouponPopupNextLayer::create(coupon, delegate));
}

BasePopupLayer* GUINodeFactory::createSocialCashbackWarningPopupLayer(
    SocialCashbackWarningPopupLayerSettings* settings) {
    return SocialCashbackWarningPopupLayer::create(settings);
}

BasePopupLayer* GUINodeFactory::createSocialCashbackInfoPopup() {
    return SocialCashbackInfoPopupLayer::create();
}

BasePopupLayer* GUINodeFactory::createDailyBonusPopup(DailyBonusPopupLayerDelegate* delegate) {
    return typed(PopupLayerType::DailyBonus, DailyBonusPopupLayer::create(delegate));
}

// Returns the concrete class, unlike the other popup creators, so the caller can use its own
// methods without a cast. This relies on typed preserving the pointer type.
SpecialBonusPopupLayer* GUINodeFactory::createSpecialBonusPopup() {
    return typed(PopupLayerType::SpecialBonus, SpecialBonusPopupLayer::create());
}

BasePopupLayer* GUINodeFactory::createStatusUpgradePopupLayer(int level, StatusUpgradePopupLayerDelegate* delegate) {
    return typed(PopupLayerType::StatusUpgrade, LoyaltyStatusUnlockPopupLayer::create(level, delegate));
}

BasePopupLayer* GUINodeFactory::createStatusLevelPopupLayer() {
    // The variable gives the null a definite pointer type. A bare nullptr would fit any pointer
    // parameter and could be ambiguous if create has several overloads. The popup is therefore
    // built without a delegate.
    StatusLevelPopupLayerDelegate* nobody = nullptr;
    return typed(PopupLayerType::StatusLevel, LoyaltyStatusRoomPopupLayer::create(nobody));
}

BasePopupLayer* GUINodeFactory::createDynamicPopup(EventMessage* message, engine::Array* products) {
    return typed(PopupLayerType::Dynamic, DynamicTemplatePopupLayer::create(message, products));
}

// Only the message shapes this popup; the unnamed second argument is dropped. createDynamicPopup
// differs in that it does pass its second argument, the products, on to create.
BasePopupLayer* GUINodeFactory::createDynamicGiftPopupLayer(EventMessage* message, engine::Object*) {
    return typed(PopupLayerType::DynamicGift, DynamicGiftTimerPopupLayer::create(message));
}

BasePopupLayer* GUINodeFactory::createGUIControllablePopupLayer(engine::Array* sectionPath, engine::Point anchorPoint,
                                                                GUIControllerProtocol* controller) {
    return GUIControllablePopupLayer::create(sectionPath, anchorPoint, controller);
}

// The type stamped here is ZodiacInGame, not a value named after the class, so searches and
// comparisons by popup type must use that one. The type parameter is something else: it picks the
// variant inside createWithType.
BasePopupLayer* GUINodeFactory::createDadadoInGamePopup(DadadoInGamePopupLayerDelegate* delegate,
                                                        DadadoInGamePopupType type) {
    auto* popup = DadadoInGamePopupLayer::createWithType(type);
    // As in createConnectToFacebookPopup, the delegate is attached after creation and therefore
    // needs its own null guard before typed is reached.
    if (popup)
        popup->setDelegate(delegate);
    return typed(PopupLayerType::ZodiacInGame, popup);
}

BasePopupLayer* GUINodeFactory::createVipWelcomeBonusPopupLayer(NPEWelcomeBonusPopupLayerDelegate* delegate) {
    return NPEWelcomeBonusPopupLayer::create(delegate);
}

BasePopupLayer* GUINodeFactory::createVipClaimCouponPopupLayer(GameCoupon* coupon,
                                                               ClaimCouponPopupLayerDelegate* delegate) {
    return typed(PopupLayerType::ClaimCoupon, NPEClaimCouponPopupLayer::create(coupon, delegate));
}

// The ticker popups from this method and createVipSalePopupLayer get no type from the factory,
// while the expiration and extension popups that follow each get a type of their own.
BasePopupLayer* GUINodeFactory::createVipBuyCoinsPopupLayer(NPEBuyCoinsTickerDelegate* delegate) {
    return NPEBuyCoinsTicker::create(delegate);
}

BasePopupLayer* GUINodeFactory::createVipSalePopupLayer(EventMessage* message, NPESaleTickerDelegate* delegate) {
    return NPESaleTicker::create(message, delegate);
}

BasePopupLayer* GUINodeFactory::createVipExpirationEndsPopupLayer(NPEExpirationEndsDelegate* delegate) {
    return typed(PopupLayerType::VipExpiration, NPEExpirationEnds::create(delegate));
}

BasePopupLayer* GUINodeFactory::createVipExtendFreePopupLayer(Product* product, NPEExtendFreeDelegate* delegate) {
    return typed(PopupLayerType::VipExtendFree, NPEExtendFree::create(product, delegate));
}

BasePopupLayer* GUINodeFactory::createVipExtendOfferPopupLayer(EventMessage* message, Product* product,
                                                               NPEExtendOfferDelegate* delegate) {
    return typed(PopupLayerType::VipExtendOffer, NPEExtendOffer::create(message, product, delegate));
}

BasePopupLayer* GUINodeFactory::createTournamentHasEndedPopupLayer(engine::String* tournamentName,
                                                                   TournamentHasEndedPopupLayerDelegate* delegate) {
    return typed(PopupLayerType::TournamentHasEnded, TournamentHasEndedPopupLayer::create(tournamentName, delegate));
}

BasePopupLayer* GUINodeFactory::createTournamentWinnerPopupLayer(TournamentReward* reward,
                                                                 TournamentWinnerPopupLayerDelegate* delegate,
                                                                 bool closesItself) {
    auto* popup = TournamentWinnerPopupLayer::create(reward, delegate);
    // The flag is written in both cases, so passing false also overrides whatever default the
    // popup class has. The guard covers a failed create, which then goes through typed as null.
    if (popup)
        popup->setAutodismiss(closesItself);
    return typed(PopupLayerType::TournamentWinner, popup);
}

BasePopupLayer* GUINodeFactory::createPunchTickerPopupLayer(int, PunchProgramPopupDelegate*) {
    return nullptr;
}

// This and the punch creators below return their create result directly, so the factory sets no
// popup type on them. They share one delegate interface, PunchProgramPopupDelegate, which has to
// serve every one of these popups.
BasePopupLayer* GUINodeFactory::createPunchAddedPopupLayer(GameCoupon* coupon, PunchProgramPopupDelegate* delegate) {
    return PunchAddedPopupLayer::create(coupon, delegate);
}

BasePopupLayer* GUINodeFactory::createPunchCollectionPopupLayer(PunchProgramPopupDelegate* delegate) {
    return PunchCollectionPopupLayer::create(delegate);
}

BasePopupLayer* GUINodeFactory::createPunchCollectionWinExtraPopupLayer(PunchProgramPopupDelegate* delegate) {
    return PunchCollectionWinExtraPopupLayer::create(delegate);
}

BasePopupLayer* GUINodeFactory::createPunchHowToCollectPopupLayer(PunchProgramPopupDelegate* delegate) {
    return PunchHowToCollectPopupLayer::create(delegate);
}

BasePopupLayer* GUINodeFactory::createPunchMegaPrizePopupLayer(PunchProgramPopupDelegate* delegate) {
    return PunchMegaPrizePopupLayer::create(delegate);
}

BasePopupLayer* GUINodeFactory::createPunchMessageActivatedPopupLayer(PunchProgramPopupDelegate* delegate) {
    return PunchMessageActivatedPopupLayer::create(delegate);
}

BasePopupLayer* GUINodeFactory::createPunchMessageExtendedPopupLayer(PunchProgramPopupDelegate* delegate) {
    return PunchMessageExtendedPopupLayer::create(delegate);
}

BasePopupLayer* GUINodeFactory::createPunchMessageLastChancePopupLayer(PunchProgramPopupDelegate* delegate) {
    return PunchMessageLastChancePopupLayer::create(delegate);
}

BasePopupLayer* GUINodeFactory::createPunchMessageNoticePopupLayer(PunchProgramPopupDelegate* delegate) {
    return PunchMessageNoticePopupLayer::create(delegate);
}

BasePopupLayer* GUINodeFactory::createPunchRafflePopupLayer(PunchProgramPopupDelegate* delegate) {
    return PunchRafflePopupLayer::create(delegate);
}

BasePopupLayer* GUINodeFactory::createPunchStatusCardPopupLayer(PunchProgramPopupDelegate* delegate) {
    return PunchStatusCardPopupLayer::create(delegate);
}

// Belongs to the punch group despite its general name, as the class and delegate show. Only the
// delegate is passed, so an error code has to reach the popup by some other route than this call.
BasePopupLayer* GUINodeFactory::createErrorCodePopupLayer(PunchProgramPopupDelegate* delegate) {
    return PunchErrorCodePopupLayer::create(delegate);
}
