/*
 * Gives the program one interface for making its scenes, scene layers and popups, so that callers
 * needn't include the classes behind them. A caller passes what is to be shown, often with a
 * delegate that belongs to that popup, and gets the result back as a general type such as
 * BaseSceneLayer or BasePopupLayer. The create methods are virtual, so a subclass can replace
 * single screens, while the two questions about a game's scenes are static and need no factory.
 * The one field declared here is a weakly held device policy; nothing in the signatures ties one
 * create call to another.
 */
#pragma once

#include "Classes/GUI/Screens/Forward.h"
#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Forward.h"

// Declarations are enough here, as the header handles these classes through pointers; a source
// file that uses their members has to include their headers itself.
class DeviceTypeRulePolicy;
class GameZone;
class NPEBuyCoinsTickerDelegate;
class NPESaleTickerDelegate;
class SpecialBonusPopupLayer;

/// What the player has won in a series of free rounds.
struct FreeRoundsSummary {
    // Both pointers are plain ones that the struct neither retains nor releases, so whoever fills
    // it keeps the objects alive while it is in use. No field has a default value: a local summary
    // declared without braces holds indeterminate values, while FreeRoundsSummary{} starts with
    // nulls and zeros.
    engine::String* gameZoneName;
    QuellarGameConfiguration* game;
    // As a double it holds whole amounts exactly only up to 2^53, about 9 quadrillion; the counts
    // below are integers.
    double win;
    long long rounds;
    long long multiplier;
    float tabletScale;
    // For games whose popups shorten numbers: from this value on, and to so many digits.
    long long reductionThreshold;
    int winLength;
    int formulaWinLength;
    int formulaWinLengthForSingleRound;
};

/// The one place that knows the classes of all scenes and popups. What it makes belongs to the caller; null when it
/// can't be made.
class GUINodeFactory : public engine::Object {
public:
    GUINodeFactory();
    // Constructor and destructor have no bodies here, so the code that creates and destroys the
    // weak pointer can sit in a source file where DeviceTypeRulePolicy is a complete type.
    ~GUINodeFactory() override;
    // The base has nothing to prepare and so can't fail. A subclass can override this for set-up
    // that may fail, which a constructor has no return value to report.
    virtual bool init() { return true; }

    // The splash screen and the lobby come as whole scenes, whereas the game methods below return
    // a layer.
    virtual engine::Scene* createSplashScene(SplashSceneType type);
    virtual engine::Scene* createLobbyScene();

    /// The screen that the player sees while a game, or its bonus game, is loaded. There is always one.
    virtual BaseSceneLayer* createGamePreloadSceneLayer(GameController* controller, bool forGame);
    // May be null under the rule for the whole class, unlike the preload layer above, so check the
    // result before using it.
    virtual BaseSceneLayer* createGameSceneLayer(GameController* controller);
    /// Whether the game has a scene of its own.
    static bool hasGameScene(const engine::String* gameZoneName);
    // Static like the question above: it needs only the zone name, but a subclass can't override
    // it. One that makes other scenes doesn't change the answer given here.
    static bool hasBonusScene(const engine::String* gameZoneName);
    virtual BaseSceneLayer* createGameBonusSceneLayer(GameController* controller, GameBonusSceneDelegate* delegate);
    // The restarter is passed apart from the delegate, so two different objects can take these
    // roles.
    virtual BaseSceneLayer* createSocialCashbackMiniGame(SocialCashbackMiniGame* miniGame,
                                                         QuellarGameConfiguration* configuration,
                                                         SocialCashbackMiniGameDelegate* delegate,
                                                         SocialCashbackMiniGameRestarter* restarter);
    // Needs the configuration but not the mini game itself, so it can be called before there is
    // one.
    virtual BaseSceneLayer* createSocialCashbackMiniGamePreloadSceneLayer(QuellarGameConfiguration* configuration,
                                                                          bool progressVisible);

    // Popups. Each has its type, by which the queue knows it.

    virtual BasePopupLayer* createWelcomePopup();
    // The delegate's type is particular to this popup, so the compiler refuses an unrelated one.
    // Most methods below that take a delegate follow the same pattern.
    virtual BasePopupLayer* createConnectionIssuePopup(ConnectionIssuePopupLayerDelegate* delegate);
    virtual BasePopupLayer* createReconnectPopupLayer(ReconnectPopupLayerDelegate* delegate);
    virtual BasePopupLayer* createNewVersionPopupLayer(bool forced, NewVersionPopupLayerDelegate* delegate);
    virtual BasePopupLayer* createNotificationPopupLayer(NotificationPopupLayerInfo* info,
                                                         NotificationPopupLayerDelegate* delegate);
    virtual BasePopupLayer* createChallengeTimeUpPopupLayer(ChallengeTimeUpPopupLayerDelegate* delegate);
    virtual BasePopupLayer* createLowBalancePopup(LowBalancePopupLayerDelegate* delegate);
    virtual BasePopupLayer* createGameResourceRemovalPopup(GameZone* zone);
    virtual BasePopupLayer* createAddRemovePopupLayer(GameZone* zone);
    virtual BasePopupLayer* createHintsPopupLayer();
    virtual BasePopupLayer* createDeviceMemoryPromptPopup();
    // Shares its delegate type with the next method, so one object can serve both popups.
    virtual BasePopupLayer* createFacebookConnectGetCoinsPopup(FacebookConnectGetCoinsPopupDelegate* delegate);
    virtual BasePopupLayer* createConnectToFacebookPopup(FacebookConnectGetCoinsPopupDelegate* delegate);
    virtual BasePopupLayer* createAdvantagesOfConnectToFacebookPopup();
    virtual BasePopupLayer* createDisconnectFromFacebookConfirmationPopup();
    virtual BasePopupLayer* createFacebookWinnerBragPopup(FacebookWinnerBragPopupDelegate* delegate);
    virtual BasePopupLayer* createWantFreeCoins(WantFreeCoinsPopupLayerDelegate* delegate);
    virtual BasePopupLayer* createSettingsPopup();
    // Mind the order of the last two arguments: bool and float convert into each other silently.
    // Passing 0.5f, true instead of true, 0.5f compiles and means an animation with a delay of 1.
    virtual BasePopupLayer* createWelcomeBonusPopupLayer(WelcomeBonusPopupLayerDelegate* delegate,
                                                         bool playWelcomeAnimation, float dismissDelay);
    virtual BasePopupLayer* createSupportPopupLayer();
    virtual BasePopupLayer* createDailyGiftsPopupLayer(GiftsPopupDelegate* delegate);
    virtual BasePopupLayer* createEmailVerificationFormPopup(PlayerEmailStatus* status);
    // Takes the same coupon and delegate types as createClaimCouponPopupLayer(), so an object that
    // handles claims there can be passed here too.
    virtual BasePopupLayer* createEmailVerificationClaimCouponPopupLayer(GameCoupon* coupon,
                                                                         ClaimCouponPopupLayerDelegate* delegate);
    virtual BasePopupLayer* createClaimCouponNotification(engine::String* message);
    // The delegate is a plain engine::Object, so the compiler can't tell whether it implements
    // what the popup expects; check that at the call.
    virtual BasePopupLayer* createBonusDistributionPopupLayer(EventMessage* message, engine::Object* delegate);
    // The five in-app popups share one delegate type, so a single object can follow a purchase
    // through any of these outcomes. Coins are 64-bit throughout, so don't pass them through an
    // int, which usually ends at 2147483647.
    virtual BasePopupLayer* createInAppPopupCongratulations(InAppPopupDelegate* delegate, long long coins);
    virtual BasePopupLayer* createInAppPopupCongratulationsMultiplier(InAppPopupDelegate* delegate, long long coins);
    virtual BasePopupLayer* createInAppPopupPending(InAppPopupDelegate* delegate, long long coins);
    // This one and the cancelled one also take a text from the caller; the other three in-app
    // popups get only the delegate and the coins.
    virtual BasePopupLayer* createInAppPopupRejected(InAppPopupDelegate* delegate, engine::String* text,
                                                     long long coins);
    virtual BasePopupLayer* createInAppPopupCanceled(InAppPopupDelegate* delegate, engine::String* text,
                                                     long long coins);
    virtual BasePopupLayer* createPurchaseConfirmation(PurchaseTransaction* transaction,
                                                       PurchaseConfirmationPopupLayerDelegate* delegate);
    virtual BasePopupLayer* createLeaderboardsPopup();
    // The friend's id is 64-bit and would lose its upper half in a 32-bit int. The delegate type
    // is the same for all the gift popups, so one object can serve the daily, collecting and
    // sending ones as well.
    virtual BasePopupLayer* createGiftsPopup(GiftsPopupDelegate* delegate, long long friendId);
    virtual BasePopupLayer* createCollectGiftsPopup(GiftsPopupDelegate* delegate);
    /// At once with the friends to choose from.
    virtual BasePopupLayer* createGiftSendingPopup(GiftsPopupDelegate* delegate, bool disableCollectGifts,
                                                   GiftType giftType);
    virtual BasePopupLayer* createFriendsGiftsPopup(GiftsPopupDelegate* delegate);
    virtual BasePopupLayer* createClaimCouponPopupLayer(GameCoupon* coupon, ClaimCouponPopupLayerDelegate* delegate);
    // Has the same parameters as the method above, so mixing up the two compiles without a
    // warning; only the name picks the popup.
    virtual BasePopupLayer* createClaimCouponPopupNextLayer(GameCoupon* coupon,
                                                            ClaimCouponPopupLayerDelegate* delegate);
    virtual BasePopupLayer* createSocialCashbackWarningPopupLayer(SocialCashbackWarningPopupLayerSettings* settings);
    virtual BasePopupLayer* createSocialCashbackInfoPopup();
    virtual BasePopupLayer* createRecentGamesPopupLayer();
    virtual BasePopupLayer* createFavouriteGamesPopupLayer();
    // First of four overloads, told apart by their arguments. A subclass that overrides only some
    // of them hides the rest for calls through its own type, unless it brings them back with a
    // using-declaration.
    virtual BasePopupLayer* createMiniLobbyPopupLayer(BoosterMultiplier::Logic::MissionEntity* mission,
                                                      GameIconsCollectionDelegate* delegate);
    virtual BasePopupLayer* createMiniLobbyPopupLayer(MiniLobbyPopupMode mode, int freeSpins,
                                                      GameIconsCollectionDelegate* delegate);
    virtual BasePopupLayer* createMiniLobbyPopupLayer(MiniLobbyPopupMode mode, GameIconsCollectionDelegate* delegate);
    virtual BasePopupLayer* createMiniLobbyPopupLayer(GameIconsCollectionDelegate* delegate);
    virtual BasePopupLayer* createDailyBonusPopup(DailyBonusPopupLayerDelegate* delegate);
    // Returns its own class rather than BasePopupLayer. Callers need that class's full definition
    // before they can treat the result as a base popup, and an override may return only this type
    // or one derived from it.
    virtual SpecialBonusPopupLayer* createSpecialBonusPopup();
    virtual BasePopupLayer* createStatusUpgradePopupLayer(int level, StatusUpgradePopupLayerDelegate* delegate);
    virtual BasePopupLayer* createIncompleteRoundPopup(IncompleteRoundPopupLayerDelegate* delegate);
    virtual BasePopupLayer* createOutOfCoinsBonusPopup(OutOfCoinsBonusPopupLayerDelegate* delegate);
    virtual BasePopupLayer* createOutOfCoinsPopup(OutOfCoinsPopupLayerDelegate* delegate);
    // The flag comes last, after the delegate, as in createTournamentWinnerPopupLayer().
    virtual BasePopupLayer* createLevelClearedPopup(int level, LevelClearedPopupLayerDelegate* delegate,
                                                    bool closesItself);
    // Besides the delegate it takes a data source, so the object that supplies the popup's data
    // needn't be the one that hears from it.
    virtual BasePopupLayer* createScatterRoundsWelcomePopup(QuellarGameConfiguration* game,
                                                            ScatterRoundsWelcomePopupLayerDelegate* delegate,
                                                            ScatterRoundsWelcomePopupLayerDataSource* dataSource);
    virtual BasePopupLayer* createScatterRoundsInScatterPopup(QuellarGameConfiguration* game,
                                                              ScatterRoundsInScatterPopupLayerDelegate* delegate,
                                                              ScatterRoundsInScatterPopupLayerDataSource* dataSource);
    // The summary is lent for the length of the call, and a caller may pass a temporary. A popup
    // that needs it later must copy it, and copying the struct copies only the two pointers, not
    // their objects.
    virtual BasePopupLayer* createFreeSpinsCongratulationsPopup(const FreeRoundsSummary& summary,
                                                                FreeSpinsSummaryPopupLayerDelegate* delegate);
    // Same parameters as the method above, so one summary and one delegate can serve either popup.
    virtual BasePopupLayer* createScatterCongratulationsPopup(const FreeRoundsSummary& summary,
                                                              FreeSpinsSummaryPopupLayerDelegate* delegate);
    virtual BasePopupLayer* createStatusLevelPopupLayer();
    /// The products may be null.
    virtual BasePopupLayer* createDynamicPopup(EventMessage* message, engine::Array* products);
    // The sender is typed only as engine::Object, so the compiler doesn't check what it can do.
    virtual BasePopupLayer* createDynamicGiftPopupLayer(EventMessage* message, engine::Object* sender);
    virtual BasePopupLayer* createGUIControllablePopupLayer(engine::Array* sectionPath, engine::Point anchorPoint,
                                                            GUIControllerProtocol* controller);

    virtual BasePopupLayer* createDadadoInGamePopup(DadadoInGamePopupLayerDelegate* delegate,
                                                    DadadoInGamePopupType type);

    // The VIP status that new players have for a while

    virtual BasePopupLayer* createVipWelcomeBonusPopupLayer(NPEWelcomeBonusPopupLayerDelegate* delegate);
    // Matches createClaimCouponPopupLayer() in its parameters, so a caller can choose between the
    // two without preparing anything else.
    virtual BasePopupLayer* createVipClaimCouponPopupLayer(GameCoupon* coupon, ClaimCouponPopupLayerDelegate* delegate);
    virtual BasePopupLayer* createVipBuyCoinsPopupLayer(NPEBuyCoinsTickerDelegate* delegate);
    virtual BasePopupLayer* createVipSalePopupLayer(EventMessage* message, NPESaleTickerDelegate* delegate);
    virtual BasePopupLayer* createVipExpirationEndsPopupLayer(NPEExpirationEndsDelegate* delegate);
    virtual BasePopupLayer* createVipExtendFreePopupLayer(Product* product, NPEExtendFreeDelegate* delegate);
    // Takes a message as well as the product, unlike the free extension above, and has a delegate
    // type of its own.
    virtual BasePopupLayer* createVipExtendOfferPopupLayer(EventMessage* message, Product* product,
                                                           NPEExtendOfferDelegate* delegate);

    virtual BasePopupLayer* createTournamentHasEndedPopupLayer(engine::String* tournamentName,
                                                               TournamentHasEndedPopupLayerDelegate* delegate);
    virtual BasePopupLayer* createTournamentWinnerPopupLayer(TournamentReward* reward,
                                                             TournamentWinnerPopupLayerDelegate* delegate,
                                                             bool closesItself);

    // The punch programme

    /// Always null: it has no ticker any more.
    virtual BasePopupLayer* createPunchTickerPopupLayer(int kind, PunchProgramPopupDelegate* delegate);
    // Alone in this group in taking a coupon. The whole group, down to
    // createErrorCodePopupLayer(), shares one delegate type, so a single object can serve it.
    virtual BasePopupLayer* createPunchAddedPopupLayer(GameCoupon* coupon, PunchProgramPopupDelegate* delegate);
    virtual BasePopupLayer* createPunchCollectionPopupLayer(PunchProgramPopupDelegate* delegate);
    virtual BasePopupLayer* createPunchCollectionWinExtraPopupLayer(PunchProgramPopupDelegate* delegate);
    virtual BasePopupLayer* createPunchHowToCollectPopupLayer(PunchProgramPopupDelegate* delegate);
    virtual BasePopupLayer* createPunchMegaPrizePopupLayer(PunchProgramPopupDelegate* delegate);
    virtual BasePopupLayer* createPunchMessageActivatedPopupLayer(PunchProgramPopupDelegate* delegate);
    virtual BasePopupLayer* createPunchMessageExtendedPopupLayer(PunchProgramPopupDelegate* delegate);
    virtual BasePopupLayer* createPunchMessageLastChancePopupLayer(PunchProgramPopupDelegate* delegate);
    virtual BasePopupLayer* createPunchMessageNoticePopupLayer(PunchProgramPopupDelegate* delegate);
    virtual BasePopupLayer* createPunchRafflePopupLayer(PunchProgramPopupDelegate* delegate);
    virtual BasePopupLayer* createPunchStatusCardPopupLayer(PunchProgramPopupDelegate* delegate);
    virtual BasePopupLayer* createErrorCodePopupLayer(PunchProgramPopupDelegate* delegate);

    // Const for the factory, yet it hands out a policy that can be changed. Be ready for null, as
    // the reference behind it is weak.
    virtual DeviceTypeRulePolicy* getDeviceTypeRulePolicy() const;
    // Keep the policy alive elsewhere for as long as it should apply; passing it here isn't
    // enough.
    virtual void setDeviceTypeRulePolicy(DeviceTypeRulePolicy* policy);

private:
    // Weak, so the factory doesn't own the policy and can't form a retain cycle with it.
    WeakPointer<DeviceTypeRulePolicy> deviceTypeRulePolicy;
};
