#pragma once

#include <set>

#include "Classes/App/Player/ActivePlayerService.h"
#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/Features/BoosterMultiplier/BoosterMultiplierController.h"
#include "Classes/Features/BoosterMultiplier/PopupsLocker.h"
#include "Classes/Features/Campaigns/CampaignDataController.h"
#include "Classes/Features/Coupons/ClaimCouponPopupLayerDelegate.h"
#include "Classes/Features/DynamicPopups/PendingMessagesLocker.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/Purchases/PurchaseTransactionObserver.h"
#include "Classes/Features/Tournaments/TournamentsController.h"
#include "Classes/Features/VIPStatus/NPEWelcomeLayer.h"
#include "Classes/GUI/Popups/NotificationPopupLayerDelegate.h"
#include "Classes/GUI/Scenes/BaseFeaturedGameMaskLayer.h"
#include "Classes/GUI/Widgets/BusySpinner.h"
#include "Classes/GUI/Widgets/PageControlLayer.h"
#include "Classes/GUI/Widgets/ScrollBar.h"
#include "Classes/HUD/TopInformationBarSceneLayer.h"
#include "Classes/Lobby/GameSelector/GameIconsCollection.h"
#include "Classes/Lobby/LobbyEngine.h"
#include "Classes/Lobby/LobbyScrollBarSwitcher.h"
#include "Classes/Lobby/OpeningGames/GameZoneLauncherObserver.h"
#include "Classes/Model/Player/GameCoupon.h"
#include "Classes/Resources/ResourcesDownloadQueue.h"
#include "Classes/Utils/Time/ScheduleMethodWrapper.h"

class AcceptGiftResult;
class BaseHUDLayer;
class BottomBarLayer;
class LobbyTimerTag;

/// What greets the player on entry, in this order but for the VIP status' extension, which comes after the gifts.
enum class kLobbyPopupPriority {
    None = 0,
    VIPWelcome = 1,
    VIPExtension = 2,
    FirstTimeLevelStatus = 3,
    DailyBonus = 4,
    ClaimCoupon = 5,
    CollectGifts = 6,
    ServerPopups = 7,
    ServerPopupsCaching = 8,
    TournamentWinners = 11,
    BoosterMissions = 12,
    PunchProgram = 13,
    PunchReminder = 14,
};

/// The place between the games: pages of them, with the player's bars above and below. It also greets the player with
/// the popups that are due, one after the other, and lets him choose the game for his free rounds.
class LobbySceneLayer : public TopInformationBarSceneLayer,
                        public GameSelectorLayerDelegate,
                        public PurchaseTransactionObserver,
                        public UpdatingTodaySentRequestReceiversNecessityObserver,
                        public PageControlLayerDelegate,
                        public NotificationPopupLayerDelegate,
                        public ClaimCouponPopupLayerDelegate,
                        public LobbyEngineDelegate,
                        public ActivePlayerUpdateListener,
                        public TournamentsObserver,
                        public ResourcesDownloadQueueObserver,
                        public ScrollBarDelegate,
                        public NPEWelcomeLayerDelegate,
                        public GameZoneLauncherObserver,
                        public GameIconsCollectionDataSource,
                        public GameIconsShiftableCollectionDataSource,
                        public GameIconsPageableCollectionDataSource,
                        public GameIconsSpaceableCollectionDataSource,
                        public BoosterMultiplier::Logic::ControllerListener,
                        public ApplicationBootstrapperListener,
                        public DynamicPopupsAdListener,
                        public CampaignDataControllerListener,
                        public PunchProgramControllerListener,
                        public PendingMessagesLocker,
                        public BoosterMultiplier::Logic::PopupsLocker {
public:
    SIMPLE_CREATE(LobbySceneLayer)
    static engine::Scene* scene();
    LobbySceneLayer();
    ~LobbySceneLayer() override;
    bool init() override;
    void uninitialize() override;

    // ---- The scene

    bool shouldCreateTopInfoBarLayer() const override;
    engine::Array* getAtlasDescriptorTags() const override;
    int getBackgroundMusicChannelPriority() const override { return 2; }
    void createGUI() override;
    void updateGUI() override;
    void initGUI() override;
    void deleteGUI() override;
    void onEnterTransitionDidFinish() override;
    void onExit() override;
    bool keyBackClicked() override;
    void onZoomOutBtnClicked(engine::Object* sender) override;
    void stopGlowingAnimation() override;
    void onGlowingAnimation_Started(float = 0) override;
    /// What a message asks for, else nothing.
    void playBackgroundMusic();

    /// The dots take room between the games and the bar; else they float with the scroll bar.
    bool isPageSelectorVisible() const { return pageSelectorVisible; }
    void setPageSelectorVisible(bool visible);

    // ---- The games

    engine::Array* gameZonesForCollection(GameIconsCollection* collection) override;
    engine::Array* splitGameZonesToPages(GameIconsCollection* collection, engine::Array* zones) override;
    float getCollectionIconDistanceFactor(GameIconsCollection* collection) override;
    engine::Point getCollectionCenterOffset(GameIconsCollection* collection) override;

    void gameSelectorLayerSelectedGameZone(GameZone* zone, GameZoneStatus status, int index) override;
    void gameSelectorLayerLayerLongTouch(GameZone* zone) override;
    void gameSelectorLayerWillSwitchPage(unsigned page) override;
    void gameSelectorLayerDidScroll(float offset) override;
    void gameSelectorLayerLeftArrowUpdate(bool isFirstPage) override;
    void gameSelectorLayerBannerClicked(EventMessage* message) override;
    void pageControlLayerSwitchedPage(PageControlLayer* layer, unsigned page) override;
    void scrollBarDragStarted(ScrollBar* bar) override;
    void scrollBarDragged(ScrollBar* bar) override;
    void scrollBarDragEnded(ScrollBar* bar) override;
    void attemptOpenGame(long zoneId, Optional<GameZoneStatus> status) override;
    void onPremiumGameStatusUpdated(PremiumAccessType type, bool granted);
    void onDownloadFailed(GameZone* zone, GamePackDownloadCompleteCode code, int transferError, engine::String* message,
                          double megabytes) override;
    void onGameZoneClosed(GameZone* zone) override;

    // ---- Popups that greet the player

    void scheduleAttemptPopups();
    void attemptPopups();
    kLobbyPopupPriority getLobbyPopupPriority() const { return lobbyPopupPriority; }

    void attemptCollectGiftsPopupShowing() override;
    void attemptFirstTimeLevelStatusShowing() override;
    void attemptSpecialBonusPopupShowing() override;
    bool shouldShowClaimCouponPopup() override;
    void attemptClaimCouponPopupShowing() override;

    void dailyBonusPopupLayerClosed() override;
    void speedBonusCloseClicked() override;
    void onAllSpeedBonusPopupsAreClosed() override;
    void giftsPopupDidClose() override { enablePendingMessagesAfterCollectingGifts(); }
    void notificationPopupLayerAcceptClicked(NotificationPopupLayer* popup, NotificationPopupLayerInfo* info) override;
    void notificationPopupLayerCancelClicked(NotificationPopupLayer* popup, NotificationPopupLayerInfo* info) override;
    void notificationPopupLayerCloseClicked(NotificationPopupLayer* popup, NotificationPopupLayerInfo* info) override;
    void onAllPendingMessagesDisplayed() override;
    void onLoudMessagesCached() override;
    void onMessageDisplayed(EventMessage* message) override;
    void onAdStarted(EventMessage*) override {}
    void onAdCompleted(EventMessage* message) override;
    void onPurchaseCancelled(PurchaseTransaction* transaction) override;
    void onPurchaseComplete(PurchaseTransaction* transaction) override;
    void onWelcomeBonusPopupClosed() override;

    // ---- Gifts, coupons and free rounds

    /// The player chooses the game for his free rounds; meanwhile the bars are covered and messages wait.
    bool getIsFreeRoundsGameModeEnabled() const { return freeRoundsGameModeEnabled; }
    void enableChooseFreeRoundsGameMode(bool enable);
    void showFreeRoundsSelection();
    /// Begins the choice for a coupon that waits for it.
    void claimFreeRoundsCouponIfAvailable();
    void giftsPopupCollectedGift(PendingRequest* request) override;
    void giftsPopupSentGift(engine::Array* friends, ServerAPIResultCode code) override;
    void claimCouponPopupLayerCollectClicked(engine::Object* popup, GameCoupon* coupon) override;
    PLAIN_OBJECT(PendingRequest, FreeRoundsGift)  // whose rounds are being placed
    PLAIN_OBJECT(GameZone, FreeRoundsGame)        // the game that was chosen for them
    PLAIN_OBJECT(::GameCoupon, GameCoupon)        // that is being claimed

    // ---- What lies over the lobby

    void showVIPStatusPopup(VIPStatusPopupType type, EventMessage* message, Product* product) override;
    void VIPStatusFinished() override;
    bool showVIPCounterIfNeedTo() override;
    void setVIPCounterVisible(bool visible, float delay) override;
    void showVIPWelcomeLayer();
    void showVIPShowFeaturesLayer(engine::Object* sender);
    void onNPEWelcomeLayer_ByCoinsClicked() override;
    void onNPEWelcomeLayer_SaleClicked(Product* product) override;
    void onNPEWelcomeLayer_CloseClicked() override;

    /// What a mask points at.
    enum class MaskKind { NewPlayer, ExtraWins, LevelUp };
    void showTopThreeLayer(MaskKind kind);
    void dissmissTopThreeAction();
    void onMissionStarted(BoosterMultiplier::Logic::MissionEntity* mission) override;
    void onPunchProgramPopupsCompleted() override;

    // ---- News

    void timeToUpdateTodaySentRequestReceivers() override { updateGameFriends(); }
    void activePlayerUpdated(ZuvPlayer* previous, ZuvPlayer* current, bool silent) override;
    void onSomeoneWonJackpot(JackpotWinner* winner) override;
    void onDynamicAdFloatingIconStarted(EventMessage* message) override;
    void onTournamentStarted(TournamentInfo*) override { updateTournamentsBadges(); }
    void onTournamentFinished(TournamentInfo*) override { updateTournamentsBadges(); }
    void onTournamentsLobbyInfoUpdated(TournamentLobbyInfo* info) override;
    void onCampaignDataUpdated(CampaignDataCache* cache) override;
    void onCampaignFinished() override {}
    void onCampaignTimerTicked(double) override {}
    void onCampaignTimerElapsed(CampaignDataCache* cache) override;

private:
    using Priority = kLobbyPopupPriority;
    /// What a notification was about; its payload.
    enum class Question { Exit = 2, Coupon = 3, SpecialBonus = 4 };

    // The GUI

    void observeServices(bool observe);
    void createBackgrounds();
    void createGames();
    void createHUD();
    void createPageControl();
    void createScrollBar();
    engine::Menu* createScrollBarShadow();
    /// Makes the picture fill the lobby, and tells the games in front of it.
    void coverWith(engine::Sprite* background, float scale, void (GameIconsCollection::*tell)(engine::Sprite*));
    float getInsetScale() const;
    float getBottomBarHeight() const;
    void layOutGames(float top, float bottom);
    void observeMuteFlag(bool) { playBackgroundMusic(); }
    void friendsPermissionGranted(engine::Object*) { updateGameFriends(); }

    GameIconsPageableCollection* getPages() const;
    engine::Node* getGamesNode() const;
    BottomBarLayer* getBottomBar() const;
    /// Whether the lobby stands in the running scene.
    bool isInRunningScene() const;
    bool isTopScene() const;
    void reportFirstDisplay();
    void reportUnlockedUI();
    void updateTournamentsBadges();
    void checkPendingTournamentRewards(float = 0);
    void pendingTournamentRewardsReceived(ServerAPIResult* result);

    // What the server's messages change

    void handleDynamicLobbyBackground();
    void dynamicBackgroundLoaded(engine::Sprite* sprite);
    void dynamicFarBackgroundLoaded(engine::Sprite* sprite);
    void showFarBackground(bool visible);
    void dynamicMusicLoaded(engine::String* path);

    // Choosing a game

    void selectAvailableGame(GameZone* zone);
    void handleBannerAction(const std::string& action, EventMessage* message);
    void openBannerGame(const EventMessageData* data);
    void permissionsReceived(SocialServiceCompleteCode) {}
    static void showPaymentPage();

    // Popups

    void attemptPopupsScheduled(float);
    void attemptPopupsAgain(float) { attemptPopups(); }
    void loopPopups(float = 0);
    Priority selectNextPopup();
    void showNextPopups();
    bool takePunchPopups();
    void goOnWithoutPopup(double delay = 0);
    void watchForNothing(float);
    void dismissPopupObserver(engine::Object* popup);
    bool goesOnAfter(engine::Object* popup) const;
    bool shouldShowDailyBonusPopup() const;
    bool attemptDailyBonusPopup();
    bool shouldShowTournamentWinnerPopups() const;
    bool attemptTournamentWinnerPopupsShowing();
    void attemptBonusOrWinners();
    bool hasPunchReminderPopups() const;
    bool presentCoupon(::GameCoupon* coupon);
    engine::String* getRefusal(const ::GameCoupon* coupon) const;
    void enablePendingMessagesAfterCollectingGifts();
    void enablePendingMessagesAfterCouponClaiming();
    void enablePendingMessagesAfterSpecialBonus();
    void enableVIPStatusPendingMessagesAfterCollectingGifts(float);
    void showChallengeTimeUpPopup();
    void restartMusic();
    void callPlayerUpdateDelayed(float);
    void showVIPCounterLater(float) { showVIPCounterIfNeedTo(); }

    // Gifts

    void acceptGiftSucceded(AcceptGiftResult* result);
    void giftNotAccepted(const AcceptGiftResult* result);
    void fallbackToOldAcceptGiftMethod();
    void playFreeRounds();

    // Overlays

    void createWelcomeLayer();
    void closeWelcomeIntro();
    void closeFeaturesPanel();
    BaseFeaturedGameMaskLayer* createMask(MaskKind kind);
    void moveMaskToThirdGame();
    void startMaskAnimation(float);

    WeakPointer<engine::Sprite> defaultBackgroundSprite;
    WeakPointer<engine::Sprite> dynamicBackgroundSprite;
    StrongPointer<engine::Sprite> defaultFarBackgroundSprite;  // the games draw it
    StrongPointer<engine::Sprite> dynamicFarBackgroundSprite;
    StrongPointer<engine::String> actualLobbyMusic;
    WeakInterface<GameIconsCollection> games;
    WeakPointer<PageControlLayer> pageControlLayer;
    WeakPointer<BaseHUDLayer> HUDLayer;
    WeakPointer<ScrollBar> lobbyScrollBar;
    WeakPointer<engine::Menu> scrollBarShadow;  // also keeps touches beside the bar from the games
    StrongPointer<LobbyScrollBarSwitcher> scrollBarSwitcher;
    bool isBuildingGUI = false;  // pages that turn meanwhile are no choice of the player's
    bool pageSelectorVisible = false;
    bool hasEntered = false;
    bool hasReportedDisplay = false;
    bool hasReportedUnlockedUI = false;

    Priority lobbyPopupPriority = Priority::None;
    StrongPointer<engine::Object> pendingMessagesLock;  // while the popups of the entry come
    std::set<Priority> fruitlessPriorities;             // nothing came of them in this entry
    int looksInVain = 0;
    ScheduleMethodWrapper attemptPopupsSchedule;
    BusySpinner attemptPopupsSpinner;
    bool hasPunchPopups = false;
    bool isFirstTimeLevelStatus = true;
    bool isDailyBonusShown = false;
    bool shouldShowChallengeTimeUpPopupAfterBonus = false;
    bool freeRoundsGameModeEnabled = false;
    BusySpinner giftSpinner;

    WeakPointer<NPEWelcomeLayer> welcomeLayer;
    StrongPointer<LobbyTimerTag> timerTag;
    WeakPointer<engine::Layer> timerContentLayer;
    WeakPointer<BaseFeaturedGameMaskLayer> topThreeLayer;
    MaskKind maskKind = MaskKind::NewPlayer;
    bool isIntroStarted = false;
    bool isIntroShown = false;
};
