/*
 * Gives the program one place to look up its long-lived objects, which it hands out as raw
 * pointers. A caller starts at locator(), which leads to the single IocContainer, and either asks
 * it for a service or goes one step further through getRemoteEngineServices() or getControllers().
 * The three classes declare no data members; their getters leave the making and keeping of objects
 * to LazyService. The container has to come up on the GL thread before anything else uses it.
 * reset() ends the life of what was given out, so no pointer from before it may be used
 * afterwards.
 */
#pragma once

#include "Engine/Base/Object.h"

// Names alone are enough, since the getters return pointers; a change in one service's header then
// doesn't recompile everyone who uses the container. A caller that wants to use the object it gets
// must include the header of that class itself. The list is in plain byte order, capitals before
// small letters, so GUINodeFactory comes before GameEngine.
class AcceptGiftService;
class ActivePlayerService;
class AppConfiguration;
class ApplicationBootstrapper;
class AppsFlyerTrackerCPP;
class AtlasManager;
class AudioEngine;
class AuthorizationService;
class CampaignComponentsLoader;
class CampaignDataController;
class ChallengeExpirationPopupController;
class ClaimCouponService;
class ClientLaunchTimestampManager;
class CreateBulkSpinsService;
class CreateDeviceCreditsOrderService;
class CurrentSessionDataService;
class DailyBonusService;
class DebugInfoController;
class DeleteRequestService;
class DeviceManager;
class DeviceTypeRulePolicy;
class DispatchEventService;
class DispatchGameEventService;
class DynamicAdService;
class DynamicBannersController;
class DynamicBonusService;
class DynamicPopupsController;
class DynamicPopupsGameplayVisualPolicy;
class DynamicVisualsCachingServiceFactory;
class EventMessageExpirationController;
class EventMessagesRelay;
class ExecuteAfterPlayerUpdateService;
class ExternalPurchaseService;
class ExtraXpService;
class FavouriteGamesService;
class FetcherConnector;
class FetcherFactory;
class FilesManager;
class GATracker;
class GUIManager;
class GUINodeFactory;
class GameEngine;
class GameRulePolicy;
class GameRulePolicyProtocol;
class GameUIPolicy;
class GameZoneLauncher;
class GameplayLogger;
class GamesBundleRequestor;
class GamesModel;
class GeneralConfiguration;
class GeneralConfigurationRequestor;
class GetFriendsInGameService;
class GetJackpotInfoService;
class GetPendingRequestsService;
class GetPlayerEmailStatusService;
class GetTodaySentRequestReceiversService;
class GetTopPlayersService;
class GiftsHandler;
class HUDController;
class HiddenGiftService;
class HiddenGifts;
class HiddenGiftsController;
class InitializeChallengeService;
class JackpotManager;
class LoaderProvider;
class LobbyBackgroundProvider;
class LobbyEngine;
class LobbyIconReelsAnimationProvider;
class LobbyMusicProvider;
class LocalNotificationScheduler;
class Localizer;
class LogArchiver;
class MediaQueue;
class MostPopularGamesService;
class OnDemandManager;
class OpenBonusDistributionList;
class OpenGame;
class OpenZoneService;
class ParsersFactory;
class PlayDynamicLotteryService;
class PlayLotteryService;
class PlaySocialCashbackMiniGameRoundService;
class PlayerServiceResourcesQueueMediator;
class PollDataService;
class PremiumGamesService;
class PromotionsSchemeHandler;
class PublishCouponService;
class PullGamePlayerService;
class PunchProgramController;
class PunchProgramService;
class PurchaseTransactionManager;
class PurchaseTransactionManagerUIObserver;
class PurchaseTransactionsDAO;
class RecentGamesService;
class RemoteMessageFactory;
class ResourceProvider;
class ResourcesDownloadQueue;
class ResourcesDownloadingPolicy;
class ResourcesManagementPolicy;
class RouletteBonusService;
class ScreensProtocol;
class SecuredMethodExecutorFactory;
class SendGiftRequestService;
class SetDeviceProductConsumedService;
class SetStateFieldService;
class SettleAdService;
class SettleBonusDistributionList;
class SettleBonusService;
class SettleChallengeRewardService;
class SettleGameLotteryRewardService;
class SettleQueuedGameLotteryRewardService;
class SettleSocialCashbackMiniGameService;
class SettleTournamentRewardService;
class SocialCashbackController;
class SocialService;
class StartSocialCashbackMiniGameService;
class StartUpProtocol;
class TournamentsController;
class TournamentsLobbyService;
class TournamentsService;
class TournamentsWinHistoryService;
class UpdateDeviceCreditsOrderService;
class UpdateDeviceSettingsService;
class UpdateLotteryCardPropertiesService;
class UpdatePlayerPersonalInfoService;
class UpdatePlayerService;
class UpdatePromotionActivityService;
class UpdateVaveDeroClickService;
class UserTutorialPolicy;
class VIPStatusController;
class VIPStatusService;
class VizidTracker;
class WhoIsTheKingService;
class WriteErrorToElmahService;

namespace BoosterMultiplier::Logic {
// Namespaced classes have to be declared inside their own namespaces. Controller occurs in three
// of them, and a declaration at global scope would name a new, unrelated class that the getters
// could not return in its place.
class Controller;
}
namespace BoosterMultiplier {
class Service;
}
namespace Challenges {
class DataController;
}
namespace UserNotificationCenter {
class Controller;
}
namespace VisualsModel {
class Controller;
}

namespace IocContainer_ {

/// The calls to the game server, one service for each family of calls.
class RemoteEngineServices : public engine::Object {
public:
    AcceptGiftService* getAcceptGiftService();
    AuthorizationService* getAuthorizationService();
    // For a class in a namespace, the namespace goes into the getter's name, since getService()
    // alone would not tell whose service it is.
    BoosterMultiplier::Service* getBoosterMultiplierService();
    ClaimCouponService* getClaimCouponService();
    CreateBulkSpinsService* getCreateBulkSpinsService();
    CreateDeviceCreditsOrderService* getCreateDeviceCreditsOrderService();
    DailyBonusService* getDailyBonusService();
    DeleteRequestService* getDeleteRequestService();
    DispatchEventService* getDispatchEventService();
    DispatchGameEventService* getDispatchGameEventService();
    DynamicBonusService* getDynamicBonusService();
    FavouriteGamesService* getFavouriteGamesService();
    // The doubled get is the naming rule at work: get plus the class name, which itself begins
    // with Get. The other getGet names come about the same way, so keep the full form when adding
    // one.
    GetFriendsInGameService* getGetFriendsInGameService();
    GetJackpotInfoService* getGetJackpotInfoService();
    GetPendingRequestsService* getGetPendingRequestsService();
    GetPlayerEmailStatusService* getGetPlayerEmailStatusService();
    GetTodaySentRequestReceiversService* getGetTodaySentRequestReceiversService();
    GetTopPlayersService* getGetTopPlayersService();
    HiddenGiftService* getHiddenGiftService();
    InitializeChallengeService* getInitializeChallengeService();
    MostPopularGamesService* getMostPopularGamesService();
    OpenZoneService* getOpenZoneService();
    // Neither this class nor SettleBonusDistributionList ends in Service, yet both are made and
    // fetched like the rest of the group.
    OpenBonusDistributionList* getOpenBonusDistributionList();
    PlayDynamicLotteryService* getPlayDynamicLotteryService();
    PlayLotteryService* getPlayLotteryService();
    PlaySocialCashbackMiniGameRoundService* getPlaySocialCashbackMiniGameRoundService();
    PollDataService* getPollDataService();
    PublishCouponService* getPublishCouponService();
    PullGamePlayerService* getPullGamePlayerService();
    PunchProgramService* getPunchProgramService();
    RouletteBonusService* getRouletteBonusService();
    SendGiftRequestService* getSendGiftRequestService();
    SetDeviceProductConsumedService* getSetDeviceProductConsumedService();
    SetStateFieldService* getSetStateFieldService();
    SettleAdService* getSettleAdService();
    SettleBonusDistributionList* getSettleBonusDistributionList();
    SettleBonusService* getSettleBonusService();
    SettleChallengeRewardService* getSettleChallengeRewardService();
    SettleGameLotteryRewardService* getSettleGameLotteryRewardService();
    SettleQueuedGameLotteryRewardService* getSettleQueuedGameLotteryRewardService();
    SettleSocialCashbackMiniGameService* getSettleSocialCashbackMiniGameService();
    SettleTournamentRewardService* getSettleTournamentRewardService();
    StartSocialCashbackMiniGameService* getStartSocialCashbackMiniGameService();
    TournamentsLobbyService* getTournamentsLobbyService();
    TournamentsService* getTournamentsService();
    TournamentsWinHistoryService* getTournamentsWinHistoryService();
    UpdateVaveDeroClickService* getUpdateVaveDeroClickService();
    UpdateDeviceCreditsOrderService* getUpdateDeviceCreditsOrderService();
    UpdateDeviceSettingsService* getUpdateDeviceSettingsService();
    UpdateLotteryCardPropertiesService* getUpdateLotteryCardPropertiesService();
    UpdatePlayerPersonalInfoService* getUpdatePlayerPersonalInfoService();
    UpdatePlayerService* getUpdatePlayerService();
    UpdatePromotionActivityService* getUpdatePromotionActivityService();
    VIPStatusService* getVIPStatusService();
    WhoIsTheKingService* getWhoIsTheKingService();
    WriteErrorToElmahService* getWriteErrorToElmahService();
};

/// The controllers of the game's features.
class Controllers : public engine::Object {
public:
    // Controllers can reach one another through locator()->getControllers(), as the wiring of
    // getDynamicPopupsController() does, so asking for one may make another on the way.
    BoosterMultiplier::Logic::Controller* getBoosterMultiplierController();
    CampaignDataController* getCampaignDataController();
    // The type given out is the base class; the object behind it is a
    // Challenges::DataControllerImpl. Callers that keep to the base leave the choice of class to
    // IocControllers.cpp. The same split holds for CampaignDataController, HUDController,
    // PunchProgramController, SocialCashbackController and the controllers of
    // UserNotificationCenter and VisualsModel.
    Challenges::DataController* getChallengesDataController();
    ChallengeExpirationPopupController* getChallengeExpirationPopupController();
    DebugInfoController* getDebugInfoController();
    DynamicBannersController* getDynamicBannersController();
    DynamicPopupsController* getDynamicPopupsController();
    EventMessageExpirationController* getEventMessageExpirationController();
    // Takes observers. The DynamicPopupsController is registered here by the wiring in its own
    // getter, so that registration doesn't happen before someone asks for that controller.
    GameZoneLauncher* getGameZoneLauncher();
    HiddenGiftsController* getHiddenGiftsController();
    HUDController* getHUDController();
    PunchProgramController* getPunchProgramController();
    SocialCashbackController* getSocialCashbackController();
    // The object may be a TournamentsControllerStub. The general configuration known at the first
    // call decides, and the choice then stays, so it matters when this getter is first used.
    TournamentsController* getTournamentsController();
    UserNotificationCenter::Controller* getUserNotificationCenterController();
    VIPStatusController* getVIPStatusController();
    VisualsModel::Controller* getVisualsModelController();
};

}  // namespace IocContainer_

/// The one place where every long-lived service, provider, policy, tracker and controller is made and found.
///
/// A getter makes its object on the first call, wires it to its collaborators and returns the same object from then
/// on; null only when the object's create() fails, which the next call tries again. Only the getters marked below may
/// be called on other threads than the GL thread.
///
/// To add a getter, declare it here, include its class in the source file, and write there
/// `return LazyService<T>::construct();` or `create()`, with the wiring as an argument (see LazyService.h).
class IocContainer {
public:
    /// The first call is made on the GL thread, during launch.
    static IocContainer* sharedInstance();
    /// For tests: destroys everything that was made; the next sharedInstance() starts from scratch.
    static void reset();

    /// What the server says for everybody; null until it has come.
    static GeneralConfiguration* findGeneralConfiguration();
    /// The same, or the built-in one before that.
    static GeneralConfiguration* currentGeneralConfiguration();

    // The way to the server calls, as in
    // locator()->getRemoteEngineServices()->getDailyBonusService(). Neither this getter nor
    // getControllers() is among those open to other threads, so both steps of such a chain belong
    // on the GL thread.
    IocContainer_::RemoteEngineServices* getRemoteEngineServices();
    IocContainer_::Controllers* getControllers();
    AppConfiguration* getAppConfiguration();
    // Has the same return type as getAppConfiguration(), so the compiler accepts one in place of
    // the other; the getter's name is all that tells them apart.
    AppConfiguration* getGUIConfiguration();
    ApplicationBootstrapper* getApplicationBootstrapper();
    GATracker* getGATracker();
    AppsFlyerTrackerCPP* getAppsFlyerTracker();
    DeviceManager* getDeviceManager();
    SocialService* getSocialService();
    DeviceTypeRulePolicy* getDeviceTypeRulePolicy();
    AudioEngine* getAudioEngine();
    Localizer* getLocalizer();
    FilesManager* getFilesManager();
    LogArchiver* getLogArchiver();
    GamesModel* getGamesModel();
    FetcherFactory* getFetcherFactory();
    FetcherConnector* getFetcherConnector();
    GeneralConfigurationRequestor* getGeneralConfigurationRequestor();
    GamesBundleRequestor* getGamesBundleRequestor();
    SecuredMethodExecutorFactory* getSecuredMethodExecutorFactory();
    RemoteMessageFactory* getRemoteMessageFactory();
    ParsersFactory* getParsersFactory();
    GameEngine* getGameEngine();
    GUIManager* getGUIManager();
    GUINodeFactory* getGUINodeFactory();
    AtlasManager* getAtlasManager();
    ResourceProvider* getResourceProvider();
    ResourcesDownloadQueue* getResourcesDownloadQueue();
    ResourcesDownloadingPolicy* getResourcesDownloadingPolicy();
    ResourcesManagementPolicy* getResourcesManagementPolicy();
    PlayerServiceResourcesQueueMediator* getPlayerServiceResourcesQueueMediator();
    // This getter and getDynamicPopupsMediaQueue() both return a MediaQueue. Code that is handed a
    // queue can't tell from the type which one it has, so the choice has to be right where the
    // container is asked.
    MediaQueue* getGameZoneIconsMediaQueue();
    MediaQueue* getDynamicPopupsMediaQueue();
    GameRulePolicy* getGameRulePolicy();
    GameUIPolicy* getGameUIPolicy();
    UserTutorialPolicy* getUserTutorialPolicy();
    DynamicPopupsGameplayVisualPolicy* getDynamicPopupsGameplayVisualPolicy();
    JackpotManager* getJackpotManager();
    LobbyEngine* getLobbyEngine();
    PurchaseTransactionManager* getPurchaseTransactionManager();
    PurchaseTransactionsDAO* getPurchaseTransactionsDAO();
    PurchaseTransactionManagerUIObserver* getPurchaseTransactionManagerUIObserver();
    ExternalPurchaseService* getExternalPurchaseService();
    PromotionsSchemeHandler* getPromotionsSchemeHandler();
    GiftsHandler* getGiftsHandler();
    DynamicAdService* getDynamicAdService();
    EventMessagesRelay* getEventMessagesRelay();
    DynamicVisualsCachingServiceFactory* getDynamicVisualsCachingServiceFactory();
    CampaignComponentsLoader* getCampaignComponentsLoader();
    LocalNotificationScheduler* getLocalNotificationScheduler();
    PremiumGamesService* getPremiumGamesService();
    OnDemandManager* getOnDemandManager();
    ExecuteAfterPlayerUpdateService* getExecuteAfterPlayerUpdateService();
    ExtraXpService* getExtraXpService();
    RecentGamesService* getRecentGamesService();
    CurrentSessionDataService* getCurrentSessionDataService();
    LoaderProvider* getLoaderProvider();
    LobbyBackgroundProvider* getLobbyBackgroundProvider();
    LobbyMusicProvider* getLobbyMusicProvider();
    LobbyIconReelsAnimationProvider* getLobbyIconReelsAnimationProvider();
    GameplayLogger* getGameplayLogger();

    // Some of them as those folders know them that stand below theirs:
    StartUpProtocol* getStartUp();
    ScreensProtocol* getScreens();
    OpenGame* getOpenGame();
    // Gives out a GameRulePolicyProtocol where getGameRulePolicy() gives out a GameRulePolicy.
    // Code in the lower folders can take this one and do without the header of the policy class.
    GameRulePolicyProtocol* getGameRules();
    HiddenGifts* getHiddenGifts();

    // From any thread:
    ActivePlayerService* getActivePlayerService();
    // The permission is for fetching the pointer; what may be called on the object from another
    // thread is a matter for its own class. The container must already exist by then, since the
    // first sharedInstance() belongs to the GL thread.
    VizidTracker* getVizidTracker();
    ClientLaunchTimestampManager* getClientLaunchTimestampManager();

private:
    // Private, so that code outside the class can't construct a container of its own;
    // sharedInstance(), being a member, can. There are no fields to set, hence the defaulted body.
    IocContainer() = default;
};

/// `locator()->getGUIManager()`: the short way to the services.
inline IocContainer* locator() {
    // Asks sharedInstance() anew at each call, so after reset() it leads to the new container,
    // where a saved pointer would not. A first call made through here also has to come from the GL
    // thread. Being inline, the function can stand in a header that many source files include
    // without clashing at link time.
    return IocContainer::sharedInstance();
}
