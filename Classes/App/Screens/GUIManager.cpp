#include "Classes/GUI/Screens/GUIManager.h"

#include <limits>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Challenges/ChallengeModel.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/Gifts/FreeSpinsAnimationLayer.h"
#include "Classes/Features/Gifts/GiftSendingPopupLauncher.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/Features/VIPStatus/HiddenTreasureLayer.h"
#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/GUI/Popups/NotificationPopupLayerInfo.h"
#include "Classes/GUI/Screens/GUINodeFactory.h"
#include "Classes/GUI/Widgets/BalanceCoinsAnimationLayer.h"
#include "Classes/GUI/Widgets/FireAnimationLayer.h"
#include "Classes/GUI/Widgets/LevelStarsAnimationLayer.h"
#include "Classes/GUI/Widgets/OverlaySpinnerLayer.h"
#include "Classes/HUD/TopInformationBarSceneLayer.h"
#include "Classes/Model/Games/RecentGamesService.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Classes/Play/Bars/SuggestedBetAnimationLayer.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/FavouriteGamesService.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Log.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Scene.h"
#include "Engine/Render/TextureCache.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::Color4;
using engine::ColorLayer;
using engine::Director;

namespace {

constexpr float popupFadeDuration = 0.4f;
constexpr bool atFront = true;

Director* director() {
    return Director::sharedDirector();
}

BasePopupLayer* headPopup() {
    const auto* queue = director()->getPopupsQueue();
    return queue->count() > 0 ? dynamic_cast<BasePopupLayer*>(queue->objectAtIndex(0)) : nullptr;
}

/// Null when the scene has none.
BaseSceneLayer* layerOf(const engine::Scene* scene) {
    const auto* children = scene ? scene->getChildren() : nullptr;
    return children && children->count() > 0 ? dynamic_cast<BaseSceneLayer*>(children->objectAtIndex(0)) : nullptr;
}

int wholeNumber(double amount) {
    return static_cast<int>(std::clamp(amount, 0.0, 1e6));  // the server's numbers can be anything
}

void playCredited(const char* sound) {
    IocContainer::sharedInstance()->getAudioEngine()->playSoundEffectGroup(sound, 1, 1, false, 1,
                                                                           "SOUND_GROUP_DEFAULT");
}

}  // namespace

GUIManager::GUIManager() = default;

GUIManager::~GUIManager() {
    removeFadeLayer();
}

// ---- Scenes

void GUIManager::setUIState(UIState state) {
    previousUIState = uiState;
    uiState = state;
}

GUINodeFactory* GUIManager::getNodeFactory() const {
    return nodeFactory;
}

void GUIManager::setNodeFactory(GUINodeFactory* factory) {
    nodeFactory = factory;
}

void GUIManager::presentSplashScene(SplashSceneType type, bool replace) {
    setUIState(UIState::Splash);
    auto* scene = nodeFactory->createSplashScene(type);
    if (scene && !replace)
        director()->runWithScene(scene);
    else
        presentScene(scene, replace);
}

void GUIManager::presentLobbyScene() {
    presentScene(nodeFactory->createLobbyScene(), false);
    setUIState(UIState::Lobby);
}

void GUIManager::goBackToLobby() {
    if (!isOnLobby())
        IocContainer::sharedInstance()->getControllers()->getGameZoneLauncher()->goBackToLobby(nullptr, nullptr);
}

void GUIManager::gameUnlockedWithGameZone(GameZone* zone) {
    auto* locator = IocContainer::sharedInstance();
    TextFields(locator->getVizidTracker()->getEventData("opengame")).add("Source", "UnlockTicker");
    locator->getLobbyEngine()->setShouldDisplayPopupsInLobbyOnNextEnter(false);
    locator->getControllers()->getGameZoneLauncher()->setUnlockedGameZone(zone);
    goBackToLobby();
}

void GUIManager::onGameZoneLaunched(GameZone* zone) {
    constexpr int aGameOpens = 1;
    auto* locator = IocContainer::sharedInstance();
    dismissAllPopupLayers(aGameOpens);
    locator->getRecentGamesService()->addRecentGameId(zone->getZoneId());
    auto* favourites = locator->getRemoteEngineServices()->getFavouriteGamesService();
    if (favourites->isListPure() && favourites->getListSize() > 0)
        favourites->addGameZone(0, zone->getZoneId(), true);
}

BaseSceneLayer* GUIManager::presentGamePreloadScene(GameController* controller) {
    auto* layer = nodeFactory->createGamePreloadSceneLayer(controller, true);
    if (presentSceneLayer(layer, false))
        setUIState(UIState::GamePreload);
    return layer;
}

BaseSceneLayer* GUIManager::presentGameScene(GameController* controller) {
    auto* layer = nodeFactory->createGameSceneLayer(controller);
    setUIState(presentSceneLayer(layer, false) ? UIState::Game : UIState::Lobby);
    return layer;
}

BaseSceneLayer* GUIManager::presentBonusPreloadScene(GameController* controller) {
    auto* layer = nodeFactory->createGamePreloadSceneLayer(controller, false);
    if (presentSceneLayer(layer, false))
        setUIState(UIState::BonusPreload);
    return layer;
}

BaseSceneLayer* GUIManager::presentGameBonusScene(GameController* controller, GameBonusSceneDelegate* delegate) {
    auto* layer = nodeFactory->createGameBonusSceneLayer(controller, delegate);
    setUIState(presentSceneLayer(layer, false) ? UIState::Bonus : UIState::Game);
    return layer;
}

BaseSceneLayer* GUIManager::presentSocialCashbackMiniGamePreloadScene(QuellarGameConfiguration* configuration,
                                                                      bool progressVisible) {
    auto* layer = nodeFactory->createSocialCashbackMiniGamePreloadSceneLayer(configuration, progressVisible);
    if (presentSceneLayer(layer, false))
        setUIState(UIState::SocialCashbackPreload);
    return layer;
}

BaseSceneLayer* GUIManager::presentSocialCashbackMiniGame(SocialCashbackMiniGame* miniGame,
                                                          QuellarGameConfiguration* configuration,
                                                          SocialCashbackMiniGameDelegate* delegate,
                                                          SocialCashbackMiniGameRestarter* restarter) {
    auto* layer = nodeFactory->createSocialCashbackMiniGame(miniGame, configuration, delegate, restarter);
    if (presentSceneLayer(layer, false))
        setUIState(UIState::SocialCashbackGame);
    return layer;
}

bool GUIManager::presentScene(engine::Scene* scene, bool replace) {
    if (!scene)
        return false;
    if (replace)
        director()->replaceScene(scene);
    else
        director()->pushScene(scene);
    return true;
}

bool GUIManager::presentSceneLayer(engine::Layer* layer, bool replace) {
    return presentScene(engine::Scene::createAround(layer), replace);
}

void GUIManager::dismissTopScene() {
    director()->popScene();
}

void GUIManager::popToRootScene() {
    director()->popToRootScene();
}

engine::Scene* GUIManager::getTopScene() const {
    return director()->getTopScene();
}

BaseSceneLayer* GUIManager::getTopSceneLayer() const {
    auto* layer = layerOf(getTopScene());
    if (!layer)
        REPORT_ASSERTION("Scene must have first child node as a BaseSceneLayer instance");
    return layer;
}

// ---- Popups

void GUIManager::presentPopupLayer(BasePopupLayer* popup, bool front) {
    presentPopupLayer(popup, popupFadeDuration, front);
}

void GUIManager::presentPopupLayer(BasePopupLayer* popup, float duration, bool front) {
    if (!popup)
        return;
    // The fade is that of the popup on the stage.
    const auto* head = front || !headPopup() ? popup : headPopup();
    const Color4 color = head->getBackgroundFadeColor();
    if (!popupBackgroundFadeLayer) {
        popupBackgroundFadeLayer = ColorLayer::create(Color4(0, 0, 0, 170));
        director()->addRootNodeChild(popupBackgroundFadeLayer, engine::RootNodeLevelFade);
        popupBackgroundFadeLayer->setOpacity(0);
        popupBackgroundFadeLayer->setColor(color.rgb());
        popupBackgroundFadeLayer->runAction(engine::FadeTo::create(duration, color.alpha));
    } else if (head == popup) {
        fadeBackgroundTo(color, popup->getPresentationDuration());
    }
    popup->setPresentationDuration(duration);
    const auto audience = listeners;
    director()->pushPopup(popup, front);
    audience.notify(&GUIManagerListener::popupPushedToScreen);
}

void GUIManager::dismissPopupLayer(BasePopupLayer* popup) {
    if (!popup || popup->isBeingDismissed())
        return;
    const StrongPointer<BasePopupLayer> kept = popup;
    popup->willBeRemovedFropPopupQueue();
    director()->popPopup(popup);
    engine::TextureCache::shared().removeUnusedTextures();
    popup->popupClosed();
    if (const auto* head = headPopup())
        return fadeBackgroundTo(head->getBackgroundFadeColor(), head->getPresentationDuration());
    if (getPopupsInQueueNumber() > 0)
        return;
    removeFadeLayer();
    holdOffSecondTap();
    listeners.notify(&GUIManagerListener::allPopupsCleared);
}

void GUIManager::dismissTopPopupLayer() {
    dismissPopupLayer(headPopup());
}

void GUIManager::dismissAllPopupLayers(int reason) {
    const StrongPointer<engine::Array> dismissed = director()->popAllPopups(reason);
    if (!dismissed)
        return;
    const auto popups = dismissed->all<BasePopupLayer>();
    for (auto* popup : popups)
        popup->willBeRemovedFropPopupQueue();
    engine::TextureCache::shared().removeUnusedTextures();
    removeFadeLayer();
    for (auto* popup : popups)
        popup->popupClosed();
    if (getPopupsInQueueNumber() == 0)
        listeners.notify(&GUIManagerListener::allPopupsCleared);
}

int GUIManager::getPopupsInQueueNumber() const {
    return static_cast<int>(director()->getPopupsNumber());
}

/// The second of two quick taps that closed a popup doesn't press what lies below.
void GUIManager::holdOffSecondTap() {
    constexpr float longestPause = 0.3f;
    auto* shield = engine::Layer::create();
    shield->setTouchMode(engine::TouchMode::OneByOne);
    shield->setTouchPriority(std::numeric_limits<int>::min());
    shield->setTouchEnabled(true);
    director()->addRootNodeChild(shield, engine::RootNodeLevelOverlays);
    shield->runAction(
        engine::Sequence::create({engine::DelayTime::create(longestPause), engine::RemoveSelf::create()}));
}

void GUIManager::fadeBackgroundTo(Color4 color, float duration) {
    if (!popupBackgroundFadeLayer)
        return;  // a mass dismissal that kept some popups took it
    popupBackgroundFadeLayer->stopAllActions();
    popupBackgroundFadeLayer->runAction(engine::Spawn::create(
        {engine::TintTo::create(duration, color.rgb()), engine::FadeTo::create(duration, color.alpha)}));
}

void GUIManager::removeFadeLayer() {
    if (popupBackgroundFadeLayer)
        popupBackgroundFadeLayer->removeFromParent();
    popupBackgroundFadeLayer = nullptr;
}

void GUIManager::presentConnectionIssuesPopup(ConnectionIssuePopupLayerDelegate* delegate) {
    presentPopupLayer(nodeFactory->createConnectionIssuePopup(delegate), atFront);
}

void GUIManager::presentReconnectPopupLayer(ReconnectPopupLayerDelegate* delegate) {
    presentPopupLayer(nodeFactory->createReconnectPopupLayer(delegate), atFront);
}

void GUIManager::presentNewVersionPopupLayer(bool forced, NewVersionPopupLayerDelegate* delegate) {
    presentPopupLayer(nodeFactory->createNewVersionPopupLayer(forced, delegate), atFront);
}

void GUIManager::presentNotificationPopupLayer(bool front, NotificationPopupLayerInfo* info,
                                               NotificationPopupLayerDelegate* delegate) {
    presentPopupLayer(nodeFactory->createNotificationPopupLayer(info, delegate), front);
}

void GUIManager::presentUpdateAppPopupLayer(int payload, NotificationPopupLayerDelegate* delegate) {
    auto* locator = IocContainer::sharedInstance();
    auto* info = NotificationPopupLayerInfo::create();
    info->setMessage(locator->getLocalizer()->getString("Lobby_UpdateAppMessage"));
    info->setAcceptButtonTitle(locator->getLocalizer()->getString("Lobby_UpdateAppButton"));
    info->setAcceptButtonGreen(true);
    info->setPayload(payload);
    info->setAcceptCallback(locator->getSocialService()->getRateAppCallback());
    presentNotificationPopupLayer(atFront, info, delegate);
}

void GUIManager::presentChallengeTimeUpPopupLayer(ChallengeTimeUpPopupLayerDelegate* delegate) {
    presentPopupLayer(nodeFactory->createChallengeTimeUpPopupLayer(delegate), atFront);
}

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
    presentPopupLayer(nodeFactory->createFacebookWinnerBragPopup(delegate), !atFront);
}

void GUIManager::presentWantFreeCoinsPopup(WantFreeCoinsPopupLayerDelegate* delegate) {
    presentPopupLayer(nodeFactory->createWantFreeCoins(delegate), !atFront);
}

void GUIManager::presentWelcomeBonusPopupLayer(WelcomeBonusPopupLayerDelegate* delegate, bool playWelcomeAnimation,
                                               float dismissDelay) {
    presentPopupLayer(nodeFactory->createWelcomeBonusPopupLayer(delegate, playWelcomeAnimation, dismissDelay),
                      !atFront);
}

void GUIManager::presentSupportPopupLayer() {
    presentPopupLayer(nodeFactory->createSupportPopupLayer(), atFront);
}

void GUIManager::presentEmailVerificationFormPopup(PlayerEmailStatus* status) {
    presentPopupLayer(nodeFactory->createEmailVerificationFormPopup(status), atFront);
}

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

void GUIManager::presentInAppPopupCongratulations(InAppPopupDelegate* delegate, long long coins) {
    presentPopupLayer(nodeFactory->createInAppPopupCongratulations(delegate, coins), atFront);
}

void GUIManager::presentInAppPopupCongratulationsMultiplier(InAppPopupDelegate* delegate, long long coins) {
    presentPopupLayer(nodeFactory->createInAppPopupCongratulationsMultiplier(delegate, coins), atFront);
}

BasePopupLayer* GUIManager::presentInAppPopupPending(InAppPopupDelegate* delegate, long long coins) {
    auto* popup = nodeFactory->createInAppPopupPending(delegate, coins);
    presentPopupLayer(popup, !atFront);
    return popup;
}

void GUIManager::presentInAppPopupRejected(InAppPopupDelegate* delegate, engine::String* text, long long coins) {
    presentPopupLayer(nodeFactory->createInAppPopupRejected(delegate, text, coins), atFront);
}

void GUIManager::presentInAppPopupCanceled(InAppPopupDelegate* delegate, engine::String* text, long long coins) {
    presentPopupLayer(nodeFactory->createInAppPopupCanceled(delegate, text, coins), !atFront);
}

void GUIManager::presentPurchaseConfirmation(PurchaseTransaction* transaction,
                                             PurchaseConfirmationPopupLayerDelegate* delegate) {
    presentPopupLayer(nodeFactory->createPurchaseConfirmation(transaction, delegate), atFront);
}

bool GUIManager::presentIfMade(BasePopupLayer* popup, bool front) {
    presentPopupLayer(popup, front);
    return popup;
}

bool GUIManager::presentSettingsPopup() {
    return presentIfMade(nodeFactory->createSettingsPopup(), !atFront);
}

bool GUIManager::presentLeaderboardsPopup() {
    return presentIfMade(nodeFactory->createLeaderboardsPopup(), atFront);
}

bool GUIManager::presentGiftsPopup(GiftsPopupDelegate* delegate, long long friendId) {
    return presentIfMade(nodeFactory->createGiftsPopup(delegate, friendId), atFront);
}

bool GUIManager::presentCollectGiftsPopup(GiftsPopupDelegate* delegate) {
    return presentIfMade(nodeFactory->createCollectGiftsPopup(delegate), atFront);
}

void GUIManager::presentGiftSendingPopup(GiftsPopupDelegate* delegate, bool disableCollectGifts, GiftType giftType) {
    GiftSendingPopupLauncher::create(delegate, disableCollectGifts, giftType);
}

static void trackOpenedCoupon(const GameCoupon* coupon, const char* category = "Coupon",
                              const char* action = "Coupon open") {
    locator()->getGATracker()->trackEvent(category, action, textOf(coupon->getRewardTypeString()).c_str());
}

bool GUIManager::presentClaimCouponPopupLayer(bool front, GameCoupon* coupon, ClaimCouponPopupLayerDelegate* delegate) {
    const bool isPresented = presentIfMade(nodeFactory->createClaimCouponPopupLayer(coupon, delegate), front);
    trackOpenedCoupon(coupon);
    return isPresented;
}

bool GUIManager::presentClaimCouponPopupNextLayer(bool front, GameCoupon* coupon,
                                                  ClaimCouponPopupLayerDelegate* delegate) {
    if (coupon->getRewardValue() <= 0)
        return false;
    const bool isPresented = presentIfMade(nodeFactory->createClaimCouponPopupNextLayer(coupon, delegate), front);
    trackOpenedCoupon(coupon);
    return isPresented;
}

bool GUIManager::presentVipClaimCouponPopupLayer(bool front, GameCoupon* coupon,
                                                 ClaimCouponPopupLayerDelegate* delegate) {
    const bool isPresented = presentIfMade(nodeFactory->createVipClaimCouponPopupLayer(coupon, delegate), front);
    trackOpenedCoupon(coupon, "VipCoupon", "VipCoupon open");
    return isPresented;
}

bool GUIManager::presentSocialCashbackWarningPopupLayer(SocialCashbackWarningPopupLayerSettings* settings) {
    return presentIfMade(nodeFactory->createSocialCashbackWarningPopupLayer(settings), atFront);
}

bool GUIManager::presentSocialCashbackInfoPopup() {
    return presentIfMade(nodeFactory->createSocialCashbackInfoPopup(), atFront);
}

bool GUIManager::presentRecentGamesPopupLayer() {
    return presentIfMade(nodeFactory->createRecentGamesPopupLayer(), !atFront);
}

bool GUIManager::presentFavouriteGamesPopupLayer() {
    return presentIfMade(nodeFactory->createFavouriteGamesPopupLayer(), !atFront);
}

bool GUIManager::presentMiniLobbyPopupLayer(BoosterMultiplier::Logic::MissionEntity* mission,
                                            GameIconsCollectionDelegate* delegate) {
    return presentIfMade(nodeFactory->createMiniLobbyPopupLayer(mission, delegate), atFront);
}

bool GUIManager::presentMiniLobbyPopupLayer(MiniLobbyPopupMode mode, int freeSpins,
                                            GameIconsCollectionDelegate* delegate) {
    return presentIfMade(nodeFactory->createMiniLobbyPopupLayer(mode, freeSpins, delegate), atFront);
}

bool GUIManager::presentMiniLobbyPopupLayer(MiniLobbyPopupMode mode, GameIconsCollectionDelegate* delegate) {
    return presentIfMade(nodeFactory->createMiniLobbyPopupLayer(mode, delegate), atFront);
}

bool GUIManager::presentMiniLobbyPopupLayer(GameIconsCollectionDelegate* delegate) {
    return presentIfMade(nodeFactory->createMiniLobbyPopupLayer(delegate), atFront);
}

bool GUIManager::presentDailyBonusPopup(DailyBonusPopupLayerDelegate* delegate) {
    return !DEBUG_SKIP_DAILY_BONUS &&
           IocContainer::sharedInstance()->getActivePlayerService()->isDailyBonusAvailable() &&
           presentIfMade(nodeFactory->createDailyBonusPopup(delegate), atFront);
}

bool GUIManager::presentStatusUpgradePopupLayer(int level, StatusUpgradePopupLayerDelegate* delegate) {
    return presentIfMade(nodeFactory->createStatusUpgradePopupLayer(level, delegate), !atFront);
}

bool GUIManager::presentIncompleteRoundPopup(IncompleteRoundPopupLayerDelegate* delegate) {
    return presentIfMade(nodeFactory->createIncompleteRoundPopup(delegate), !atFront);
}

bool GUIManager::presentOutOfCoinsBonusPopup(OutOfCoinsBonusPopupLayerDelegate* delegate) {
    return presentIfMade(nodeFactory->createOutOfCoinsBonusPopup(delegate), !atFront);
}

bool GUIManager::presentOutOfCoinsPopup(OutOfCoinsPopupLayerDelegate* delegate) {
    return presentIfMade(nodeFactory->createOutOfCoinsPopup(delegate), !atFront);
}

bool GUIManager::presentLevelClearedPopup(int level, LevelClearedPopupLayerDelegate* delegate, bool closesItself) {
    return presentIfMade(nodeFactory->createLevelClearedPopup(level, delegate, closesItself), !atFront);
}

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
    return presentIfMade(nodeFactory->createFreeSpinsCongratulationsPopup(summary, delegate), !atFront);
}

bool GUIManager::presentScatterCongratulationsPopup(const FreeRoundsSummary& summary,
                                                    FreeSpinsSummaryPopupLayerDelegate* delegate) {
    return presentIfMade(nodeFactory->createScatterCongratulationsPopup(summary, delegate), !atFront);
}

BasePopupLayer* GUIManager::presentDadadoInGamePopup(DadadoInGamePopupLayerDelegate* delegate,
                                                     DadadoInGamePopupType type) {
    auto* popup = nodeFactory->createDadadoInGamePopup(delegate, type);
    presentPopupLayer(popup, 0, !atFront);
    return popup;
}

bool GUIManager::presentStatusLevelPopupLayer(bool front) {
    return presentIfMade(nodeFactory->createStatusLevelPopupLayer(), front);
}

BasePopupLayer* GUIManager::presentDynamicPopup(EventMessage* message, engine::Array* products) {
    auto* popup = nodeFactory->createDynamicPopup(message, products);
    presentPopupLayer(popup, !BasePopupLayer::isBasePopupLayerTypePresented(PopupLayerType::LevelCleared));
    return popup;
}

BasePopupLayer* GUIManager::presentDynamicGiftPopupLayer(EventMessage* message, engine::Object* sender) {
    auto* popup = nodeFactory->createDynamicGiftPopupLayer(message, sender);
    presentPopupLayer(popup, true);
    return popup;
}

bool GUIManager::presentBonusDistributionPopupLayer(EventMessage* message, engine::Object* sender) {
    return presentIfMade(nodeFactory->createBonusDistributionPopupLayer(message, sender), atFront);
}

bool GUIManager::presentVipWelcomeBonusPopupLayer(NPEWelcomeBonusPopupLayerDelegate* delegate) {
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
    return presentIfMade(nodeFactory->createVipExtendOfferPopupLayer(message, product, delegate), atFront);
}

bool GUIManager::presentTournamentHasEndedPopupLayer(engine::String* tournamentName,
                                                     TournamentHasEndedPopupLayerDelegate* delegate) {
    return presentIfMade(nodeFactory->createTournamentHasEndedPopupLayer(tournamentName, delegate), !atFront);
}

bool GUIManager::presentTournamentWinnerPopupLayer(TournamentReward* reward,
                                                   TournamentWinnerPopupLayerDelegate* delegate, bool closesItself) {
    return presentIfMade(nodeFactory->createTournamentWinnerPopupLayer(reward, delegate, closesItself), !atFront);
}

bool GUIManager::presentPunchTickerPopupLayer(int value, PunchProgramPopupDelegate* delegate) {
    return presentIfMade(nodeFactory->createPunchTickerPopupLayer(value, delegate), atFront);
}

bool GUIManager::presentPunchAddedPopupLayer(GameCoupon* coupon, PunchProgramPopupDelegate* delegate) {
    return presentIfMade(nodeFactory->createPunchAddedPopupLayer(coupon, delegate), atFront);
}

bool GUIManager::presentPunchCollectionPopupLayer(PunchProgramPopupDelegate* delegate) {
    return presentIfMade(nodeFactory->createPunchCollectionPopupLayer(delegate), atFront);
}

bool GUIManager::presentPunchCollectionWinExtraPopupLayer(PunchProgramPopupDelegate* delegate) {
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
    return presentIfMade(nodeFactory->createErrorCodePopupLayer(delegate), atFront);
}

BasePopupLayer* GUIManager::presentGUIControllablePopupLayer(engine::Array* sectionPath, engine::Point anchorPoint,
                                                             GUIControllerProtocol* controller) {
    auto* popup = nodeFactory->createGUIControllablePopupLayer(sectionPath, anchorPoint, controller);
    presentPopupLayer(popup, !atFront);
    return popup;
}

BasePopupLayer* GUIManager::presentGUIControllablePopupLayer(engine::Array* sectionPath,
                                                             GUIControllerProtocol* controller) {
    return presentGUIControllablePopupLayer(sectionPath, {0.5f, 0.5f}, controller);
}

void GUIManager::presentSpecialBonusPopupLayer(BasePopupLayer* popup) {
    IocContainer::sharedInstance()->getCurrentSessionDataService()->setOnSpecialBonus(true);
    presentPopupLayer(popup, 0, !atFront);
}

void GUIManager::specialBonusPopupLayerDidClose() {
    IocContainer::sharedInstance()->getCurrentSessionDataService()->setOnSpecialBonus(false);
}

// ---- The busy spinner

bool GUIManager::isOverlaySpinnerShown() const {
    return spinnerNecessityCount > 0 && overlaySpinnerLayer && overlaySpinnerLayer->isVisible();
}

/// Nobody waits for ever: then the screen is the player's again, and the answer may come when it will.
static void showForAWhile(engine::Node* fade, OverlaySpinnerLayer* spinner) {
    constexpr float patience = 15;
    for (engine::Node* node : {fade, static_cast<engine::Node*>(spinner)}) {
        node->stopAllActions();
        node->setVisible(true);
        node->runAction(
            engine::Sequence::create({engine::DelayTime::create(patience), engine::SetVisible::create(false)}));
    }
    spinner->setTouchEnabled(true);
    spinner->runAction(engine::Sequence::create(
        {engine::DelayTime::create(patience), engine::CallClosure::create([=] { spinner->setTouchEnabled(false); })}));
}

void GUIManager::incrementOverlaySpinnerNecessarity(const char* reason) {
    engine::log("[%s] reason: '%s'", __func__, reason);
    if (spinnerNecessityCount++ > 0) {
        if (overlaySpinnerLayer)
            showForAWhile(spinnerBackgroundFadeLayer, overlaySpinnerLayer);
        return;
    }
    spinnerBackgroundFadeLayer = ColorLayer::create(Color4(0, 0, 0, 170));
    director()->addRootNodeChild(spinnerBackgroundFadeLayer, engine::RootNodeLevelOverlays);
    overlaySpinnerLayer = OverlaySpinnerLayer::create();
    if (!overlaySpinnerLayer)
        return;
    overlaySpinnerLayer->setScaleFactorFromScreenHeight(TargetAppUtils::progressSpinnerSizeFactorFullscreen);
    overlaySpinnerLayer->setTouchMode(engine::TouchMode::OneByOne);
    overlaySpinnerLayer->setTouchPriority(std::numeric_limits<int>::min());
    director()->addRootNodeChild(overlaySpinnerLayer, engine::RootNodeLevelOverlays);
    showForAWhile(spinnerBackgroundFadeLayer, overlaySpinnerLayer);
}

void GUIManager::decrementOverlaySpinnerNecessarity(const char* reason) {
    engine::log("[%s] reason: '%s'", __func__, reason);
    if (spinnerNecessityCount == 0 || --spinnerNecessityCount > 0)
        return;
    spinnerBackgroundFadeLayer->removeFromParent();
    spinnerBackgroundFadeLayer = nullptr;
    if (overlaySpinnerLayer)
        overlaySpinnerLayer->removeFromParent();
    overlaySpinnerLayer = nullptr;
}

// ---- Challenges

static constexpr const char* missionBashReason = "ChallengesController";

void GUIManager::showMissionBash(EventMessage* message) {
    constexpr double secondsToPrepare = 0.1;
    if (!isOverlaySpinnerShown()) {
        incrementOverlaySpinnerNecessarity(missionBashReason);
        missionBashHoldsSpinner = true;
    }
    missionBashMessage = message;
    director()->getScheduler()->scheduleSelectorOnce(&GUIManager::delayedMissionBash, this, secondsToPrepare, false);
}

void GUIManager::delayedMissionBash(float) {
    namespace Utils = Challenges::Utils;
    StrongPointer<EventMessage> message = std::exchange(missionBashMessage, nullptr);
    if (!message)
        message = Utils::buildMessageForVisual(Utils::getNewChallengeProfileType(), engine::String::create("Info"));
    IocContainer::sharedInstance()->getControllers()->getDynamicPopupsController()->showMessageWithReason(
        message, EventMessageShowReason::Default, false);
    if (std::exchange(missionBashHoldsSpinner, false))
        decrementOverlaySpinnerNecessarity(missionBashReason);
}

// ---- Animations

void GUIManager::presentFireAnimation(engine::Rect source, engine::Rect destination, engine::Object* target,
                                      engine::CallSelector selector) {
    auto* fire = FireAnimationLayer::create(source, destination, target, selector);
    if (!fire)
        return;
    director()->addRootNodeChild(fire, engine::RootNodeLevelOverlays);
    fire->start();
}

void GUIManager::presentFireAnimation(engine::Node* source, engine::Node* destination, engine::Object* target,
                                      engine::CallSelector selector) {
    if (source && destination)
        presentFireAnimation(NodeUtils::getWorldRect(source), NodeUtils::getWorldRect(destination), target, selector);
}

CollectedCoinsAnimationDelegate* GUIManager::giveCoins(double amount, BaseSceneLayer* screen) {
    auto* counter = dynamic_cast<CollectedCoinsAnimationDelegate*>(screen);
    if (!counter)
        IocContainer::sharedInstance()->getActivePlayerService()->increasePlayerBalance(amount);
    return counter;
}

void GUIManager::presentCollectedCoinsAnimation(engine::Node* node, double amount, const RewardFlight& flight) {
    auto* screen = layerOf(director()->getRunningScene());
    if (!node || !screen)
        return;
    auto* delegate = !flight.delegate && amount > 0 ? giveCoins(amount, screen) : flight.delegate;
    CollectedCoinsAnimationLayer::create(NodeUtils::getWorldRect(node), screen->getCollectedCoinsDestinationRect(),
                                         amount, flight.type, delegate, flight.count, flight.playSound, false, false);
}

void GUIManager::presentOverlayBalanceAnimation(engine::Node* node, double amount, const RewardFlight& flight) {
    auto* screen = layerOf(director()->getRunningScene());
    if (!node || !screen)
        return;
    const bool givesCoins = !flight.delegate && amount > 0 && !flight.ignoreCollect;
    auto* delegate = givesCoins ? giveCoins(amount, screen) : flight.delegate;
    const bool ignoreCollect = flight.ignoreCollect || givesCoins;  // or the player would see them twice
    playCredited("Coins_Credited.wav");
    auto* coins =
        BalanceCoinsAnimationLayer::create(NodeUtils::getWorldRect(node), engine::Rect(), amount, flight.type, delegate,
                                           flight.count, flight.playSound, flight.hideDim, ignoreCollect);
    if (coins)  // the next message waits for them
        coins->setUserObject(locator()->getControllers()->getDynamicPopupsController()->lockPendingMessages(false));
}

void GUIManager::presentOverlayBalanceAnimationIgnoreCollect(engine::Node* node, double amount,
                                                             const RewardFlight& flight) {
    RewardFlight ignored = flight;
    ignored.ignoreCollect = true;
    presentOverlayBalanceAnimation(node, amount, ignored);
}

void GUIManager::presentOverlayLevelAnimation(engine::Node* node, double levels, double experience,
                                              const RewardFlight& flight) {
    if (!node || !layerOf(director()->getRunningScene()))
        return;
    playCredited("Gift_Level_Up.wav");
    LevelStarsAnimationLayer::create(NodeUtils::getWorldRect(node), engine::Rect(), levels, experience, flight.type,
                                     flight.delegate, wholeNumber(levels), flight.playSound, flight.hideDim);
}

void GUIManager::presentOverlayFreeSpinsAnimation(engine::Node* node, double amount, engine::Array* grantedRounds,
                                                  const RewardFlight& flight) {
    if (!node || !layerOf(director()->getRunningScene()))
        return;
    playCredited("Gift_Free_Rounds.wav");
    FreeSpinsAnimationLayer::create(NodeUtils::getWorldRect(node), engine::Rect(), amount, grantedRounds, flight.type,
                                    flight.delegate, wholeNumber(amount), flight.playSound);
}

void GUIManager::presentSuggestedBetAnimation(engine::Rect source, engine::Rect destination, int percentage,
                                              SuggestedBetAnimationDelegate* delegate) {
    auto* scene = director()->getRunningScene();
    if (!scene)
        return;
    constexpr int aboveTheScreen = 1;
    scene->addChild(SuggestedBetAnimationLayer::create(source, destination, percentage, delegate), aboveTheScreen);
}

void GUIManager::presentSuggestedBetAnimation(const engine::Node* node, int percentage,
                                              SuggestedBetAnimationDelegate* delegate) {
    const auto* screen = dynamic_cast<TopInformationBarSceneLayer*>(layerOf(director()->getRunningScene()));
    if (node && screen)
        presentSuggestedBetAnimation(NodeUtils::getWorldRect(node), screen->getXPBarDestinationRect(), percentage,
                                     delegate);
}

void GUIManager::presentHiddenGiftLayer(long long amount, engine::Node* node, engine::Point anchorPoint) {
    if (!node || !node->getParent() || !layerOf(director()->getRunningScene()))
        return;
    auto* treasure = HiddenTreasureLayer::create(amount);
    director()->addRootNodeChild(treasure, engine::RootNodeLevelOverlays);
    engine::Point place = node->getParent()->convertToWorldSpace(node->getPosition());
    const float toTheRight = treasure->getSizeScaled().width * (1 - anchorPoint.x);
    place.x = std::min(place.x, director()->getWinSize().width - toTheRight);
    treasure->setAnchorPoint(anchorPoint);
    treasure->setPosition(place);
    treasure->show();
}
