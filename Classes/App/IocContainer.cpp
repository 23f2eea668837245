#include "Classes/App/IocContainer.h"

#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/DeveloperTools/DeveloperTools.h"
#include "Classes/Features/Campaigns/CampaignComponentsLoader.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsVisualPolicy.h"
#include "Classes/Features/DynamicPopups/DynamicVisualsCachingHeap.h"
#include "Classes/Features/Gifts/GiftsHandler.h"
#include "Classes/Features/Gifts/HiddenGiftsController.h"
#include "Classes/Features/Jackpots/JackpotManager.h"
#include "Classes/Features/OpeningGames/GameRulePolicy.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/Features/OpeningGames/PlayerServiceResourcesQueueMediator.h"
#include "Classes/Features/OpeningGames/PremiumGamesService.h"
#include "Classes/Features/Promotions/PromotionsSchemeHandler.h"
#include "Classes/Features/Purchases/ExternalPurchaseService.h"
#include "Classes/Features/Purchases/PurchaseTransactionManager.h"
#include "Classes/Features/Purchases/PurchaseTransactionManagerUIObserver.h"
#include "Classes/Features/Purchases/PurchaseTransactionsDAO.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Screens/GUINodeFactory.h"
#include "Classes/Lobby/GameSelector/LobbyIconReelsAnimationProvider.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Games/RecentGamesService.h"
#include "Classes/Model/Messages/DynamicAdService.h"
#include "Classes/Model/Messages/EventMessagesRelay.h"
#include "Classes/Model/Parsers/PlayLotteryParser.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Classes/Model/Player/ExtraXpService.h"
#include "Classes/Play/Rounds/GameplayLogger.h"
#include "Classes/Resources/AtlasManager.h"
#include "Classes/Resources/LoaderProvider.h"
#include "Classes/Resources/LobbyBackgroundProvider.h"
#include "Classes/Resources/LobbyMusicProvider.h"
#include "Classes/Resources/OnDemandManager.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Resources/ResourcesDownloadQueue.h"
#include "Classes/Resources/ResourcesManagementPolicy.h"
#include "Classes/Server/Analytics/AppsFlyerTrackerCPP.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/Analytics/InterfacePolicies.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/ExecuteAfterPlayerUpdateService.h"
#include "Classes/Server/GameEngine.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Server/PurchaseServices.h"
#include "Classes/Server/RemoteMessageFactory.h"
#include "Classes/Server/Requestors/GamesBundleRequestor.h"
#include "Classes/Server/Requestors/GeneralConfigurationRequestor.h"
#include "Classes/Server/SecuredMethods/SecuredMethodExecutorFactory.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Server/Transport/FetcherConnector.h"
#include "Classes/Server/Transport/FetcherFactory.h"
#include "Classes/Server/Transport/MediaQueue.h"
#include "Classes/Server/WriteErrorToElmahService.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Device/LocalNotificationScheduler.h"
#include "Classes/Utils/Device/NDKHelper.h"
#include "Classes/Utils/Files/LogArchiver.h"
#include "Classes/Utils/Objects/LazyService.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Director/Director.h"

static IocContainer* instance = nullptr;

IocContainer* IocContainer::sharedInstance() {
    if (!instance) {
        instance = new IocContainer;
        if (auto* director = engine::Director::sharedDirector(); !director->getAssertLogger())
            director->setAssertLogger(instance->getRemoteEngineServices()->getWriteErrorToElmahService());
    }
    return instance;
}

void IocContainer::reset() {
    if (auto* director = engine::Director::sharedDirector();
        director->getAssertLogger() == LazyService<WriteErrorToElmahService>::existing())
        director->setAssertLogger(nullptr);
    LazyServices::releaseAll();
    NDKHelper::DestroyHelper();
    delete std::exchange(instance, nullptr);
}

IocContainer_::RemoteEngineServices* IocContainer::getRemoteEngineServices() {
    return LazyService<IocContainer_::RemoteEngineServices>::construct();
}

IocContainer_::Controllers* IocContainer::getControllers() {
    return LazyService<IocContainer_::Controllers>::construct();
}

DeviceTypeRulePolicy* IocContainer::getDeviceTypeRulePolicy() {
    return LazyService<DeviceTypeRulePolicy>::create();
}

CurrentSessionDataService* IocContainer::getCurrentSessionDataService() {
    return LazyService<CurrentSessionDataService>::construct();
}

LogArchiver* IocContainer::getLogArchiver() {
    return LazyService<LogArchiver>::construct();
}

FetcherFactory* IocContainer::getFetcherFactory() {
    return LazyService<FetcherFactory>::construct();
}

FetcherConnector* IocContainer::getFetcherConnector() {
    return LazyService<FetcherConnector>::construct([](FetcherConnector* connector) { connector->init(); });
}

GeneralConfiguration* IocContainer::findGeneralConfiguration() {
    return ApplicationBootstrapper::findGeneralConfiguration();
}

GeneralConfiguration* IocContainer::currentGeneralConfiguration() {
    return ApplicationBootstrapper::currentGeneralConfiguration();
}

ApplicationBootstrapper* IocContainer::getApplicationBootstrapper() {
    return LazyService<ApplicationBootstrapper>::make([this]() -> ApplicationBootstrapper* {
        if (auto* start = DeveloperTools::createStart())
            return start;
        getSocialService();  // it asks for the application's version
        return new ApplicationBootstrapper;
    });
}

GATracker* IocContainer::getGATracker() {
    return LazyService<GATracker>::construct();
}

SecuredMethodExecutorFactory* IocContainer::getSecuredMethodExecutorFactory() {
    return LazyService<SecuredMethodExecutorFactory>::construct(
        [this](SecuredMethodExecutorFactory* factory) { factory->setFetcherFactory(getFetcherFactory()); });
}

AtlasManager* IocContainer::getAtlasManager() {
    return LazyService<AtlasManager>::create();
}

/// From the target application's own file, if there is one.
static AppConfiguration* createConfiguration(const char* fileName) {
    const auto* name = TargetAppUtils::getTargetAppSpecificPlistName(engine::String::create(fileName));
    return AppConfiguration::create(name->getCString());
}

AppConfiguration* IocContainer::getAppConfiguration() {
    return LazyService<AppConfiguration>::make(
        [] { return LazyService<AppConfiguration>::retained(createConfiguration("application_configuration.plist")); });
}

AppConfiguration* IocContainer::getGUIConfiguration() {
    return LazyService<AppConfiguration, 1>::make(
        [] { return LazyService<AppConfiguration, 1>::retained(createConfiguration("gui_configuration.plist")); });
}

FilesManager* IocContainer::getFilesManager() {
    return LazyService<FilesManager>::construct();
}

Localizer* IocContainer::getLocalizer() {
    return LazyService<Localizer>::construct();
}

GamesModel* IocContainer::getGamesModel() {
    return LazyService<GamesModel>::construct();
}

EventMessagesRelay* IocContainer::getEventMessagesRelay() {
    return LazyService<EventMessagesRelay>::create();
}

RemoteMessageFactory* IocContainer::getRemoteMessageFactory() {
    return LazyService<RemoteMessageFactory>::construct();
}

ParsersFactory* IocContainer::getParsersFactory() {
    return LazyService<ParsersFactory>::construct();
}

GameRulePolicy* IocContainer::getGameRulePolicy() {
    return LazyService<GameRulePolicy>::construct([this](GameRulePolicy* policy) {
        policy->setActivePlayerService(getActivePlayerService());
        policy->setDeviceTypeRulePolicy(getDeviceTypeRulePolicy());
    });
}

ResourcesManagementPolicy* IocContainer::getResourcesManagementPolicy() {
    return LazyService<ResourcesManagementPolicy>::make([]() -> ResourcesManagementPolicy* {
        if (DEBUG_RESOURCE_FORCE_USE_LOCAL)
            return new ResourcesManagementPolicyResourcesLocal;
        return new ResourcesManagementPolicy;
    });
}

ResourcesDownloadingPolicy* IocContainer::getResourcesDownloadingPolicy() {
    return LazyService<ResourcesDownloadingPolicy>::construct();
}

ActivePlayerService* IocContainer::getActivePlayerService() {
    return LazyService<ActivePlayerService>::constructGuarded();
}

GeneralConfigurationRequestor* IocContainer::getGeneralConfigurationRequestor() {
    return LazyService<GeneralConfigurationRequestor>::construct();
}

GamesBundleRequestor* IocContainer::getGamesBundleRequestor() {
    return LazyService<GamesBundleRequestor>::construct();
}

AppsFlyerTrackerCPP* IocContainer::getAppsFlyerTracker() {
    return LazyService<AppsFlyerTrackerCPP>::construct();
}

SocialService* IocContainer::getSocialService() {
    return LazyService<SocialService>::construct();
}

ExecuteAfterPlayerUpdateService* IocContainer::getExecuteAfterPlayerUpdateService() {
    return LazyService<ExecuteAfterPlayerUpdateService>::construct();
}

GameEngine* IocContainer::getGameEngine() {
    return LazyService<GameEngine>::construct([this](GameEngine* engine) {
        auto* services = getRemoteEngineServices();
        engine->setPlayLotteryService(services->getPlayLotteryService());
        engine->setSettleBonusService(services->getSettleBonusService());
        engine->setSetStateFieldService(services->getSetStateFieldService());
        engine->setSettleGameLotteryRewardService(services->getSettleGameLotteryRewardService());
        engine->setSettleQueuedGameLotteryRewardService(services->getSettleQueuedGameLotteryRewardService());
    });
}

AudioEngine* IocContainer::getAudioEngine() {
    return LazyService<AudioEngine>::create();
}

LocalNotificationScheduler* IocContainer::getLocalNotificationScheduler() {
    return LazyService<LocalNotificationScheduler>::construct();
}

UserTutorialPolicy* IocContainer::getUserTutorialPolicy() {
    return LazyService<UserTutorialPolicy>::construct();
}

GameUIPolicy* IocContainer::getGameUIPolicy() {
    return LazyService<GameUIPolicy>::construct();
}

ClientLaunchTimestampManager* IocContainer::getClientLaunchTimestampManager() {
    return LazyService<ClientLaunchTimestampManager>::constructGuarded();
}

RecentGamesService* IocContainer::getRecentGamesService() {
    return LazyService<RecentGamesService>::construct([](RecentGamesService* service) { service->init(); });
}

LobbyEngine* IocContainer::getLobbyEngine() {
    return LazyService<LobbyEngine>::construct([this](LobbyEngine* engine) { engine->init(getSocialService()); });
}

DeviceManager* IocContainer::getDeviceManager() {
    return LazyService<DeviceManager>::construct();
}

PromotionsSchemeHandler* IocContainer::getPromotionsSchemeHandler() {
    return LazyService<PromotionsSchemeHandler>::construct();
}

LobbyIconReelsAnimationProvider* IocContainer::getLobbyIconReelsAnimationProvider() {
    return LazyService<LobbyIconReelsAnimationProvider>::construct();
}

JackpotManager* IocContainer::getJackpotManager() {
    return LazyService<JackpotManager>::make([]() -> JackpotManager* {
        const auto* bootstrapper = LazyService<ApplicationBootstrapper>::existing();
        const auto* configuration = bootstrapper ? bootstrapper->getGeneralConfiguration() : nullptr;
        return configuration && configuration->isJackpotsFeatureDisabled() ? new JackpotManagerStub
                                                                           : new JackpotManager;
    });
}

GUINodeFactory* IocContainer::getGUINodeFactory() {
    return LazyService<GUINodeFactory>::construct([this](GUINodeFactory* factory) {
        factory->setDeviceTypeRulePolicy(getDeviceTypeRulePolicy());
        factory->init();
    });
}

GUIManager* IocContainer::getGUIManager() {
    return LazyService<GUIManager>::construct([this](GUIManager* manager) {
        manager->setNodeFactory(getGUINodeFactory());
        manager->init();
        getControllers()->getGameZoneLauncher()->addObsever(manager);
    });
}

ResourceProvider* IocContainer::getResourceProvider() {
    return LazyService<ResourceProvider>::create(
        [this](ResourceProvider* provider) { provider->setDeviceTypeRulePolicy(getDeviceTypeRulePolicy()); });
}

MediaQueue* IocContainer::getGameZoneIconsMediaQueue() {
    return LazyService<MediaQueue>::construct();
}

MediaQueue* IocContainer::getDynamicPopupsMediaQueue() {
    return LazyService<MediaQueue, 1>::construct();
}

ResourcesDownloadQueue* IocContainer::getResourcesDownloadQueue() {
    return LazyService<ResourcesDownloadQueue>::construct([this](ResourcesDownloadQueue* queue) {
        queue->init();
        queue->setResourcesDownloadingPolicy(getResourcesDownloadingPolicy());
        queue->setResourcesManagementPolicy(getResourcesManagementPolicy());
        queue->setGameResourcesLoaderProxy(GameResourcesLoader::create());
        queue->setGaTracker(getGATracker());
        queue->setVizidTracker(getVizidTracker());
    });
}

PlayerServiceResourcesQueueMediator* IocContainer::getPlayerServiceResourcesQueueMediator() {
    return LazyService<PlayerServiceResourcesQueueMediator>::construct(
        [this](PlayerServiceResourcesQueueMediator* mediator) {
            mediator->setActivePlayerService(getActivePlayerService());
            mediator->setResourcesDownloadQueue(getResourcesDownloadQueue());
            mediator->setGamesModel(getGamesModel());
            mediator->setResourcesManagementPolicy(getResourcesManagementPolicy());
            mediator->setDynamicPopupsController(getControllers()->getDynamicPopupsController());
            mediator->init();
        });
}

LobbyBackgroundProvider* IocContainer::getLobbyBackgroundProvider() {
    return LazyService<LobbyBackgroundProvider>::construct();
}

LobbyMusicProvider* IocContainer::getLobbyMusicProvider() {
    return LazyService<LobbyMusicProvider>::construct();
}

OnDemandManager* IocContainer::getOnDemandManager() {
    return LazyService<OnDemandManager>::create();
}

VizidTracker* IocContainer::getVizidTracker() {
    return LazyService<VizidTracker>::constructGuarded();
}

DynamicAdService* IocContainer::getDynamicAdService() {
    return LazyService<DynamicAdService>::construct();
}

PremiumGamesService* IocContainer::getPremiumGamesService() {
    return LazyService<PremiumGamesService>::create();
}

ExtraXpService* IocContainer::getExtraXpService() {
    return LazyService<ExtraXpService>::construct();
}

LoaderProvider* IocContainer::getLoaderProvider() {
    return LazyService<LoaderProvider>::create();
}

GameplayLogger* IocContainer::getGameplayLogger() {
    return LazyService<GameplayLogger>::create();
}

DynamicPopupsGameplayVisualPolicy* IocContainer::getDynamicPopupsGameplayVisualPolicy() {
    return LazyService<DynamicPopupsGameplayVisualPolicy>::construct();
}

CampaignComponentsLoader* IocContainer::getCampaignComponentsLoader() {
    return LazyService<CampaignComponentsLoader>::construct();
}

DynamicVisualsCachingServiceFactory* IocContainer::getDynamicVisualsCachingServiceFactory() {
    return LazyService<DynamicVisualsCachingServiceFactory>::construct();
}

PurchaseTransactionManager* IocContainer::getPurchaseTransactionManager() {
    return LazyService<PurchaseTransactionManager>::create([this](PurchaseTransactionManager* manager) {
        auto* services = getRemoteEngineServices();
        manager->setCreateDeviceCreditsOrderService(services->getCreateDeviceCreditsOrderService());
        manager->setUpdateDeviceCreditsOrderService(services->getUpdateDeviceCreditsOrderService());
        manager->setSetDeviceProductConsumedService(services->getSetDeviceProductConsumedService());
        manager->setExternalPurchaseService(getExternalPurchaseService());
        manager->setPurchaseTransactionsDAO(getPurchaseTransactionsDAO());
        manager->addObsever(getPurchaseTransactionManagerUIObserver());
    });
}

PurchaseTransactionsDAO* IocContainer::getPurchaseTransactionsDAO() {
    return LazyService<PurchaseTransactionsDAO>::construct();
}

PurchaseTransactionManagerUIObserver* IocContainer::getPurchaseTransactionManagerUIObserver() {
    return LazyService<PurchaseTransactionManagerUIObserver>::construct();
}

ExternalPurchaseService* IocContainer::getExternalPurchaseService() {
    return LazyService<ExternalPurchaseService>::construct();
}

GiftsHandler* IocContainer::getGiftsHandler() {
    return LazyService<GiftsHandler>::construct();
}

// ---- For the folders below

StartUpProtocol* IocContainer::getStartUp() {
    return getApplicationBootstrapper();
}

ScreensProtocol* IocContainer::getScreens() {
    return getGUIManager();
}

OpenGame* IocContainer::getOpenGame() {
    return getControllers()->getGameZoneLauncher();
}

GameRulePolicyProtocol* IocContainer::getGameRules() {
    return getGameRulePolicy();
}

HiddenGifts* IocContainer::getHiddenGifts() {
    return getControllers()->getHiddenGiftsController();
}
