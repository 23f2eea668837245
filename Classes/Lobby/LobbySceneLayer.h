#pragma once

#include "Classes/GUI/Popups/NotificationPopupLayerDelegate.h"
#include "Classes/HUD/TopInformationBarSceneLayer.h"
#include "Classes/Lobby/FeaturedGameMasks.h"
#include "Classes/Lobby/LobbyCoupons.h"
#include "Classes/Lobby/LobbyGreetings.h"
#include "Classes/Lobby/LobbyVIPOverlays.h"
#include "Classes/Model/Games/GameZoneLauncherObserver.h"
#include "Classes/Resources/ResourcesDownloadQueue.h"
#include "Classes/Server/LobbyEngine.h"

class BaseHUDLayer;
class BottomBarLayer;
class ChallengeTimeUpNotice;
class LobbyBanners;
class LobbyGames;
class LobbyPageControls;
class PlayerUpdates;
class TournamentBadges;

/// The place between the games: pages of them, with the player's bars above and below.
///
/// What else happens here has a class of its own, which the lobby holds: its greetings, the choice of a game for free
/// rounds, coupons, and what lies over the games.
class LobbySceneLayer : public TopInformationBarSceneLayer,
                        public GameSelectorLayerDelegate,
                        public LobbyEngineDelegate,
                        public UpdatingTodaySentRequestReceiversNecessityObserver,
                        public ResourcesDownloadQueueObserver,
                        public GameZoneLauncherObserver,
                        public NotificationPopupLayerDelegate,
                        public LobbyGreetingsDelegate {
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
    bool isPageSelectorVisible() const;
    void setPageSelectorVisible(bool visible);

    // ---- The games

    void gameSelectorLayerSelectedGameZone(GameZone* zone, GameZoneStatus status, int index) override;
    void gameSelectorLayerLayerLongTouch(GameZone* zone) override;
    void gameSelectorLayerWillSwitchPage(unsigned page) override;
    void gameSelectorLayerDidScroll(float offset) override;
    void gameSelectorLayerLeftArrowUpdate(bool isFirstPage) override;
    void gameSelectorLayerBannerClicked(EventMessage* message) override;
    void attemptOpenGame(long zoneId, Optional<GameZoneStatus> status) override;
    void onPremiumGameStatusUpdated(PremiumAccessType type, bool granted);
    void onDownloadFailed(GameZone* zone, GamePackDownloadCompleteCode code, int transferError, engine::String* message,
                          double megabytes) override;
    void onGameZoneClosed(GameZone* zone) override;

    // ---- Popups that greet the player

    kLobbyPopupPriority getLobbyPopupPriority() const { return greetings->getLobbyPopupPriority(); }

    // ---- Popups that are asked for; messages wait until they are closed

    void attemptCollectGiftsPopupShowing() override;
    void attemptFirstTimeLevelStatusShowing() override { greetings->attemptFirstTimeLevelStatusShowing(); }
    void attemptSpecialBonusPopupShowing() override;
    bool shouldShowClaimCouponPopup() override { return coupons->shouldShowClaimCouponPopup(); }
    void attemptClaimCouponPopupShowing() override { coupons->attemptClaimCouponPopupShowing(); }
    void showDailyBonusPopup() override { TopInformationBarSceneLayer::showDailyBonusPopup(); }
    void dailyBonusPopupLayerClosed() override;
    void speedBonusCloseClicked() override;
    void onAllSpeedBonusPopupsAreClosed() override;
    void giftsPopupDidClose() override { enablePendingMessagesAfterCollectingGifts(); }
    void notificationPopupLayerAcceptClicked(NotificationPopupLayer* popup, NotificationPopupLayerInfo* info) override;
    void notificationPopupLayerCancelClicked(NotificationPopupLayer* popup, NotificationPopupLayerInfo* info) override;
    void notificationPopupLayerCloseClicked(NotificationPopupLayer* popup, NotificationPopupLayerInfo* info) override;

    // ---- Gifts, coupons and free rounds

    /// The player chooses the game for his free rounds; meanwhile the bars are covered and messages wait.
    bool getIsFreeRoundsGameModeEnabled() const override { return freeRounds->getIsFreeRoundsGameModeEnabled(); }
    void enableChooseFreeRoundsGameMode(bool enable) { freeRounds->enableChooseFreeRoundsGameMode(enable); }
    void showFreeRoundsSelection();
    /// Begins the choice for a coupon that waits for it.
    void claimFreeRoundsCouponIfAvailable() override;
    void setFreeRoundsGift(PendingRequest* gift) { freeRounds->setFreeRoundsGift(gift); }
    void giftsPopupCollectedGift(PendingRequest* request) override { freeRounds->collectGift(request); }
    void giftsPopupSentGift(engine::Array* friends, ServerAPIResultCode code) override;

    // ---- What lies over the lobby; null while the player is in a game

    void showVIPStatusPopup(VIPStatusPopupType type, EventMessage* message, Product* product) override;
    void VIPStatusFinished() override;
    bool showVIPCounterIfNeedTo() override;
    void setVIPCounterVisible(bool visible, float delay) override;
    void showVIPWelcomeLayer() override;
    void showVIPShowFeaturesLayer(engine::Object* sender);

    using MaskKind = FeaturedGameMasks::MaskKind;
    void showTopThreeLayer(MaskKind kind);
    void dissmissTopThreeAction();

    // ---- News

    void timeToUpdateTodaySentRequestReceivers() override { updateGameFriends(); }
    void onMessageDisplayed(EventMessage* message) override;
    void onSomeoneWonJackpot(JackpotWinner* winner) override;
    void onDynamicAdFloatingIconStarted(EventMessage* message) override;

private:
    /// What a notification was about; its payload.
    enum class Question { Exit = 2, Coupon = 3, SpecialBonus = 4 };

    // The GUI

    void observeServices(bool observe);
    void createBackgrounds();
    void createGames();
    void createHUD();
    void createOverlays();
    /// Makes the picture fill the lobby, and tells the games in front of it.
    void coverWith(engine::Sprite* background, float scale, void (GameIconsCollection::*tell)(engine::Sprite*));
    float getInsetScale() const;
    float getBottomBarHeight() const;
    void observeMuteFlag(bool) { playBackgroundMusic(); }
    void friendsPermissionGranted(engine::Object*) { updateGameFriends(); }

    GameIconsPageableCollection* getPages() const;
    engine::Node* getGamesNode() const;
    BottomBarLayer* getBottomBar() const;
    /// Whether the lobby stands in the running scene.
    bool isInRunningScene() const;
    void returnToLastGames();
    void showWhatWasAskedFor();
    void reportFirstDisplay();
    void reportUnlockedUI();
    void onVIPIntroClosed(float seconds);
    void showVIPCounterLater(float) { showVIPCounterIfNeedTo(); }

    // What the server's messages change

    void handleDynamicLobbyBackground();
    void dynamicBackgroundLoaded(engine::Sprite* sprite);
    void dynamicFarBackgroundLoaded(engine::Sprite* sprite);
    void showFarBackground(bool visible);
    void dynamicMusicLoaded(engine::String* path);
    void restartMusic();

    // Games

    void selectAvailableGame(GameZone* zone);
    void onFreeRoundsChoiceChanged(bool isChoosing);
    void onCouponClaimed(GameCoupon* coupon);

    // Letting messages come again

    void enablePendingMessagesAfterCollectingGifts();
    void enablePendingMessagesAfterSpecialBonus();
    void enableVIPStatusPendingMessagesAfterCollectingGifts(float);

    WeakPointer<engine::Sprite> defaultBackgroundSprite;
    WeakPointer<engine::Sprite> dynamicBackgroundSprite;
    StrongPointer<engine::Sprite> defaultFarBackgroundSprite;  // the games draw it
    StrongPointer<engine::Sprite> dynamicFarBackgroundSprite;
    StrongPointer<engine::String> actualLobbyMusic;
    StrongPointer<LobbyGames> gamesSource;
    WeakInterface<GameIconsCollection> games;
    WeakPointer<BaseHUDLayer> HUDLayer;
    bool isBuildingGUI = false;  // pages that turn meanwhile are no choice of the player's
    bool hasEntered = false;
    bool hasReportedDisplay = false;
    bool hasReportedUnlockedUI = false;

    // As long as the lobby.

    StrongPointer<LobbyGreetings> greetings;
    StrongPointer<FreeRoundsChoice> freeRounds;
    StrongPointer<LobbyCoupons> coupons;
    StrongPointer<LobbyBanners> banners;
    StrongPointer<ChallengeTimeUpNotice> timeUpNotice;
    StrongPointer<PlayerUpdates> playerUpdates;

    // As long as its GUI.

    WeakPointer<LobbyPageControls> pageControls;
    WeakPointer<LobbyVIPOverlays> vipOverlays;
    WeakPointer<FeaturedGameMasks> masks;
    StrongPointer<TournamentBadges> tournamentBadges;
};
