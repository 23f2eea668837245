#pragma once

#include "Classes/GUI/Screens/Forward.h"
#include "Classes/GUI/Screens/GUIManagerListener.h"
#include "Classes/GUI/Widgets/CollectedCoinsAnimationLayer.h"
#include "Classes/Model/Games/GameZoneLauncherObserver.h"
#include "Classes/Server/ScreensProtocol.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Classes/Utils/Objects/MultiLock.h"

struct FreeRoundsSummary;
class GUINodeFactory;
class OverlaySpinnerLayer;
class SuggestedBetAnimationDelegate;

/// Changes what is on the screen: switches scenes, queues popups above one shared fade, shows the busy spinner while
/// somebody needs it. Scenes and popups themselves come from the GUINodeFactory.
///
/// GUIManagerPopups.cpp has the popups by their names, GUIManagerAnimations.cpp what flies over the screen.
class GUIManager : public engine::Object, public ScreensProtocol, public GameZoneLauncherObserver {
public:
    GUIManager();
    ~GUIManager() override;
    virtual bool init() { return true; }

    // ---- Scenes

    UIState getUIState() const override { return uiState; }
    UIState getPreviousUIState() const { return previousUIState; }
    void setUIState(UIState state);
    bool isOnSplash() const { return uiState == UIState::Splash; }
    bool isOnLobby() const { return uiState == UIState::Lobby; }
    bool isInGame() const { return uiState == UIState::Game || uiState == UIState::Bonus; }
    bool isInGameBonus() const { return uiState == UIState::Bonus; }

    GUINodeFactory* getNodeFactory() const;
    void setNodeFactory(GUINodeFactory* factory);

    /// Either takes the place of the running scene, or starts the director.
    virtual void presentSplashScene(SplashSceneType type, bool replace);
    virtual void presentLobbyScene();
    /// From a game.
    void goBackToLobby();
    /// A new level has unlocked the game. The player goes there straight from another game; in the lobby it waits.
    void gameUnlockedWithGameZone(GameZone* zone);
    /// Clears the screen for the game, and remembers it.
    void onGameZoneLaunched(GameZone* zone) override;

    // The scenes of a game's session. Null when there is none.

    virtual BaseSceneLayer* presentGamePreloadScene(GameController* controller);
    virtual BaseSceneLayer* presentGameScene(GameController* controller);
    virtual BaseSceneLayer* presentBonusPreloadScene(GameController* controller);
    virtual BaseSceneLayer* presentGameBonusScene(GameController* controller, GameBonusSceneDelegate* delegate);

    // Those of the social cashback's mini game. Null when there is none.

    virtual BaseSceneLayer* presentSocialCashbackMiniGamePreloadScene(QuellarGameConfiguration* configuration,
                                                                      bool progressVisible);
    virtual BaseSceneLayer* presentSocialCashbackMiniGame(SocialCashbackMiniGame* miniGame,
                                                          QuellarGameConfiguration* configuration,
                                                          SocialCashbackMiniGameDelegate* delegate,
                                                          SocialCashbackMiniGameRestarter* restarter);

    /// Whether the scene takes the place of the running one, or lies above it until it is dismissed. False for null.
    virtual bool presentScene(engine::Scene* scene, bool replace);
    /// The same with a new scene around the layer.
    virtual bool presentSceneLayer(engine::Layer* layer, bool replace);
    virtual void dismissTopScene();
    virtual void popToRootScene();
    engine::Scene* getTopScene() const;
    /// Null, and a failed assertion, when the top scene has none.
    BaseSceneLayer* getTopSceneLayer() const;

    // ---- Popups. Only the first of the queue is on the stage.

    virtual void presentPopupLayer(BasePopupLayer* popup, bool front);
    /// The popup and the fade behind it take `duration` seconds to come.
    virtual void presentPopupLayer(BasePopupLayer* popup, float duration, bool front);
    virtual void dismissPopupLayer(BasePopupLayer* popup);
    virtual void dismissTopPopupLayer();
    /// Popups that come to an empty stage wait while the result lives.
    StrongPointer<engine::Object> holdPopups();
    /// 0: all of them. For other reasons popups may stay; see CCPersistentPopupProtocol.
    virtual void dismissAllPopupLayers(int reason);
    virtual int getPopupsInQueueNumber() const;

    void addListener(GUIManagerListener* listener) { listeners.add(listener); }
    void removeListener(GUIManagerListener* listener) { listeners.remove(listener); }

    // ---- The busy spinner. It takes all touches from the first increment to the last decrement.

    virtual bool isOverlaySpinnerShown() const;
    /// The reason is for the log.
    void incrementOverlaySpinnerNecessarity(const char* reason) override;
    void decrementOverlaySpinnerNecessarity(const char* reason) override;

    // ---- Each popup. The delegates aren't held and may be null.

    void presentConnectionIssuesPopup(ConnectionIssuePopupLayerDelegate* delegate) override;
    virtual void presentReconnectPopupLayer(ReconnectPopupLayerDelegate* delegate);
    virtual void presentNewVersionPopupLayer(bool forced, NewVersionPopupLayerDelegate* delegate);
    virtual void presentNotificationPopupLayer(bool front, NotificationPopupLayerInfo* info,
                                               NotificationPopupLayerDelegate* delegate);
    /// The game needs a newer version of the application. The payload tells the delegate what it was about.
    virtual void presentUpdateAppPopupLayer(int payload, NotificationPopupLayerDelegate* delegate);
    virtual void presentChallengeTimeUpPopupLayer(ChallengeTimeUpPopupLayerDelegate* delegate);
    virtual void presentLowBalancePopup(LowBalancePopupLayerDelegate* delegate);
    virtual void presentGameResourceRemovalPopupLayer(GameZone* zone);
    virtual void presentAddRemovePopupLayer(GameZone* zone);
    virtual void presentHintsPopupLayer();
    void presentFacebookConnectGetCoinsPopup(FacebookConnectGetCoinsPopupDelegate* delegate) override;
    void presentConnectToFacebookPopup(FacebookConnectGetCoinsPopupDelegate* delegate = nullptr) {
        presentFacebookConnectGetCoinsPopup(delegate);
    }
    virtual void presentAdvantagesOfConnectToFacebookPopup();
    virtual void presentDisconnectFromFacebookConfirmationPopup();
    virtual void presentFacebookWinnerBragPopup(FacebookWinnerBragPopupDelegate* delegate);
    virtual void presentWantFreeCoinsPopup(WantFreeCoinsPopupLayerDelegate* delegate);
    /// The delay is in seconds; 0 waits for the player.
    virtual void presentWelcomeBonusPopupLayer(WelcomeBonusPopupLayerDelegate* delegate, bool playWelcomeAnimation,
                                               float dismissDelay);
    virtual void presentSupportPopupLayer();
    virtual void presentDailyGiftsPopupLayer(GiftsPopupDelegate* delegate);
    virtual void presentEmailVerificationFormPopup(PlayerEmailStatus* status);
    virtual void presentEmailVerificationClaimCouponPopupLayer(bool front, GameCoupon* coupon,
                                                               ClaimCouponPopupLayerDelegate* delegate);
    virtual void presentClaimCouponNotificationPopupLayer(bool front, engine::String* message);

    // Purchases; the texts aren't used.

    virtual void presentInAppPopupCongratulations(InAppPopupDelegate* delegate, long long coins);
    virtual void presentInAppPopupCongratulationsMultiplier(InAppPopupDelegate* delegate, long long coins);
    /// Answers the popup.
    virtual BasePopupLayer* presentInAppPopupPending(InAppPopupDelegate* delegate, long long coins);
    virtual void presentInAppPopupRejected(InAppPopupDelegate* delegate, engine::String* text, long long coins);
    virtual void presentInAppPopupCanceled(InAppPopupDelegate* delegate, engine::String* text, long long coins);
    virtual void presentPurchaseConfirmation(PurchaseTransaction* transaction,
                                             PurchaseConfirmationPopupLayerDelegate* delegate);

    // False when there is no such popup: then nobody will hear of its end.

    virtual bool presentClaimCouponPopupLayer(bool front, GameCoupon* coupon, ClaimCouponPopupLayerDelegate* delegate);
    /// Nothing for a coupon without a value.
    virtual bool presentClaimCouponPopupNextLayer(bool front, GameCoupon* coupon,
                                                  ClaimCouponPopupLayerDelegate* delegate);
    virtual bool presentVipClaimCouponPopupLayer(bool front, GameCoupon* coupon,
                                                 ClaimCouponPopupLayerDelegate* delegate);
    /// What the player loses when he leaves now.
    virtual bool presentSocialCashbackWarningPopupLayer(SocialCashbackWarningPopupLayerSettings* settings);
    virtual bool presentSocialCashbackInfoPopup();

    virtual bool presentSettingsPopup();
    virtual bool presentLeaderboardsPopup();
    /// The friend is picked already; -1 for nobody.
    virtual bool presentGiftsPopup(GiftsPopupDelegate* delegate, long long friendId);
    virtual bool presentCollectGiftsPopup(GiftsPopupDelegate* delegate);
    /// When there are friends to send that gift to; otherwise the delegate hears that the popup closed.
    virtual void presentGiftSendingPopup(GiftsPopupDelegate* delegate, bool disableCollectGifts, GiftType giftType);
    virtual bool presentRecentGamesPopupLayer();
    virtual bool presentFavouriteGamesPopupLayer();
    // The player chooses a game; see MiniLobbyPopupLayer.
    virtual bool presentMiniLobbyPopupLayer(BoosterMultiplier::Logic::MissionEntity* mission,
                                            GameIconsCollectionDelegate* delegate);
    virtual bool presentMiniLobbyPopupLayer(MiniLobbyPopupMode mode, int freeSpins,
                                            GameIconsCollectionDelegate* delegate);
    virtual bool presentMiniLobbyPopupLayer(MiniLobbyPopupMode mode, GameIconsCollectionDelegate* delegate);
    virtual bool presentMiniLobbyPopupLayer(GameIconsCollectionDelegate* delegate);
    virtual bool presentDailyBonusPopup(DailyBonusPopupLayerDelegate* delegate);
    virtual bool presentStatusUpgradePopupLayer(int level, StatusUpgradePopupLayerDelegate* delegate);
    virtual bool presentIncompleteRoundPopup(IncompleteRoundPopupLayerDelegate* delegate);
    virtual bool presentOutOfCoinsBonusPopup(OutOfCoinsBonusPopupLayerDelegate* delegate);
    virtual bool presentOutOfCoinsPopup(OutOfCoinsPopupLayerDelegate* delegate);
    virtual bool presentLevelClearedPopup(int level, LevelClearedPopupLayerDelegate* delegate, bool closesItself);
    virtual bool presentScatterRoundsWelcomePopup(QuellarGameConfiguration* game,
                                                  ScatterRoundsWelcomePopupLayerDelegate* delegate,
                                                  ScatterRoundsWelcomePopupLayerDataSource* dataSource);
    virtual bool presentScatterRoundsInScatterPopup(QuellarGameConfiguration* game,
                                                    ScatterRoundsInScatterPopupLayerDelegate* delegate,
                                                    ScatterRoundsInScatterPopupLayerDataSource* dataSource);
    virtual bool presentFreeSpinsCongratulationsPopup(const FreeRoundsSummary& summary,
                                                      FreeSpinsSummaryPopupLayerDelegate* delegate);
    virtual bool presentScatterCongratulationsPopup(const FreeRoundsSummary& summary,
                                                    FreeSpinsSummaryPopupLayerDelegate* delegate);
    /// Answers the popup.
    virtual BasePopupLayer* presentDadadoInGamePopup(DadadoInGamePopupLayerDelegate* delegate,
                                                     DadadoInGamePopupType type);
    virtual bool presentStatusLevelPopupLayer(bool front);
    virtual bool presentBonusDistributionPopupLayer(EventMessage* message, engine::Object* sender);

    // The VIP status that new players have for a while

    virtual bool presentVipWelcomeBonusPopupLayer(NPEWelcomeBonusPopupLayerDelegate* delegate);
    virtual bool presentVipExpirationEndsPopupLayer(NPEExpirationEndsDelegate* delegate);
    virtual bool presentVipExtendFreePopupLayer(Product* product, NPEExtendFreeDelegate* delegate);
    virtual bool presentVipExtendOfferPopupLayer(EventMessage* message, Product* product,
                                                 NPEExtendOfferDelegate* delegate);

    virtual bool presentTournamentHasEndedPopupLayer(engine::String* tournamentName,
                                                     TournamentHasEndedPopupLayerDelegate* delegate);
    /// The popup may close itself after a while.
    virtual bool presentTournamentWinnerPopupLayer(TournamentReward* reward,
                                                   TournamentWinnerPopupLayerDelegate* delegate, bool closesItself);

    // The punch programme

    virtual bool presentPunchTickerPopupLayer(int value, PunchProgramPopupDelegate* delegate);
    virtual bool presentPunchAddedPopupLayer(GameCoupon* coupon, PunchProgramPopupDelegate* delegate);
    virtual bool presentPunchRafflePopupLayer(PunchProgramPopupDelegate* delegate);
    virtual bool presentPunchMegaPrizePopupLayer(PunchProgramPopupDelegate* delegate);
    virtual bool presentPunchHowToCollectPopupLayer(PunchProgramPopupDelegate* delegate);
    virtual bool presentPunchCollectionWinExtraPopupLayer(PunchProgramPopupDelegate* delegate);
    virtual bool presentPunchCollectionPopupLayer(PunchProgramPopupDelegate* delegate);
    virtual bool presentPunchMessageExtendedPopupLayer(PunchProgramPopupDelegate* delegate);
    virtual bool presentPunchMessageActivatedPopupLayer(PunchProgramPopupDelegate* delegate);
    virtual bool presentPunchMessageLastChancePopupLayer(PunchProgramPopupDelegate* delegate);
    virtual bool presentPunchMessageNoticePopupLayer(PunchProgramPopupDelegate* delegate);
    virtual bool presentPunchStatusCardPopupLayer(PunchProgramPopupDelegate* delegate);
    virtual bool presentPunchErrorCodePopupLayer(PunchProgramPopupDelegate* delegate);

    /// A popup whose behaviour is the controller's; see GUIControllablePopupLayer. Answers the popup, or null.
    virtual BasePopupLayer* presentGUIControllablePopupLayer(engine::Array* sectionPath, engine::Point anchorPoint,
                                                             GUIControllerProtocol* controller);
    virtual BasePopupLayer* presentGUIControllablePopupLayer(engine::Array* sectionPath,
                                                             GUIControllerProtocol* controller);
    /// A message of the server in its own look, behind the news of a new level. The products that it offers may be
    /// null. Answers the popup, or null.
    virtual BasePopupLayer* presentDynamicPopup(EventMessage* message, engine::Array* products);
    virtual BasePopupLayer* presentDynamicGiftPopupLayer(EventMessage* message, engine::Object* sender);
    /// No message of the server comes from now on until the popup tells that it has closed.
    virtual void presentSpecialBonusPopupLayer(BasePopupLayer* popup);
    virtual void specialBonusPopupLayerDidClose();

    /// Announces a challenge; null for the newest one. The spinner bridges the moment until it comes.
    virtual void showMissionBash(EventMessage* message);
    virtual void delayedMissionBash(float);

    /// Sends a burning trail from one place on the screen to another; then the target is told.
    virtual void presentFireAnimation(engine::Rect source, engine::Rect destination, engine::Object* target,
                                      engine::CallSelector selector);
    /// The same between two nodes. Nothing happens when one is missing.
    void presentFireAnimation(engine::Node* source, engine::Node* destination, engine::Object* target,
                              engine::CallSelector selector);

    /// Lets a coin that tells how much more experience a bet brings fly from one place on the screen to another.
    virtual void presentSuggestedBetAnimation(engine::Rect source, engine::Rect destination, int percentage,
                                              SuggestedBetAnimationDelegate* delegate);
    /// From the node to where the screen counts experience. Nothing happens when there is no such place.
    void presentSuggestedBetAnimation(const engine::Node* node, int percentage,
                                      SuggestedBetAnimationDelegate* delegate);

    /// Shows a hidden gift at the node.
    virtual void presentHiddenGiftLayer(long long amount, engine::Node* node, engine::Point anchorPoint);

    // Rewards that fly from a node to where they are counted. Without a delegate for the coins the screen is told of
    // them; when it doesn't count them, the balance has them at once.

    /// To the screen's own balance.
    virtual void presentCollectedCoinsAnimation(engine::Node* node, double amount, const RewardFlight& flight = {});

    // To a copy of the display that counts them, above all popups.

    virtual void presentOverlayBalanceAnimation(engine::Node* node, double amount, const RewardFlight& flight = {});
    /// The coins fly without changing the balance.
    virtual void presentOverlayBalanceAnimationIgnoreCollect(engine::Node* node, double amount,
                                                             const RewardFlight& flight = {});
    virtual void presentOverlayLevelAnimation(engine::Node* node, double levels, double experience,
                                              const RewardFlight& flight = {});
    virtual void presentOverlayFreeSpinsAnimation(engine::Node* node, double amount, engine::Array* grantedRounds,
                                                  const RewardFlight& flight = {});

private:
    bool presentIfMade(BasePopupLayer* popup, bool front);
    static void holdOffSecondTap();
    void releasePopups();
    void showFadeOf(const BasePopupLayer& head);
    void shieldScreen(bool shield);
    void fadeBackgroundTo(engine::Color4 color, float duration);
    void removeFadeLayer();
    /// Who counts coins that nobody waits for; null when the player has them now.
    static CollectedCoinsAnimationDelegate* giveCoins(double amount, BaseSceneLayer* screen);

    StrongPointer<GUINodeFactory> nodeFactory;
    UIState uiState = UIState::None;
    UIState previousUIState = UIState::None;
    InterfacedWeakPool<GUIManagerListener> listeners;
    const StrongPointer<MultiLock> popupsLock;
    StrongPointer<engine::ColorLayer> popupBackgroundFadeLayer;
    StrongPointer<engine::ColorLayer> spinnerBackgroundFadeLayer;
    StrongPointer<OverlaySpinnerLayer> overlaySpinnerLayer;
    int spinnerNecessityCount = 0;
    StrongPointer<EventMessage> missionBashMessage;
    bool missionBashHoldsSpinner = false;
};
