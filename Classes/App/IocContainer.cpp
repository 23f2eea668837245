#include "Classes/App/IocContainer.h"

#include "Classes/App/ApplicationBootstrapper.h"
#include "Classes/App/CurrentSessionDataService.h"
#include "Classes/App/DeviceManager.h"
#include "Classes/App/DeviceTypeRulePolicy.h"
#include "Classes/App/GATracker.h"
#include "Classes/App/LazyService.h"
#include "Classes/App/LobbyEngine.h"
#include "Classes/App/NDKHelper.h"
#include "Classes/App/VizidTracker.h"
#include "Classes/GUI/GUIManager.h"
#include "Classes/Services/RemoteEngine/SecuredMethods/SecuredMethodExecutorFactory.h"
#include "Classes/Services/RemoteEngine/Transport/FetcherConnector.h"
#include "Classes/Services/RemoteEngine/Transport/FetcherFactory.h"
#include "Classes/Services/Resources/AtlasManager.h"
#include "Classes/Services/Resources/ResourceProvider.h"
#include "Classes/Utils/LogArchiver.h"
#include "Engine/Base/Unfinished.h"

static IocContainer* instance = nullptr;

IocContainer* IocContainer::sharedInstance() {
    if (!instance) {
        instance = new IocContainer;
        UNFINISHED("getWriteErrorToElmahService() as the director's assert logger");
    }
    return instance;
}

void IocContainer::reset() {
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

ApplicationBootstrapper* IocContainer::getApplicationBootstrapper() {
    return LazyService<ApplicationBootstrapper>::construct(
        [](ApplicationBootstrapper*) { UNFINISHED("the wiring of the start-up"); });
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

LobbyEngine* IocContainer::getLobbyEngine() {
    return LazyService<LobbyEngine>::construct([](LobbyEngine*) { UNFINISHED("the wiring of the lobby engine"); });
}

DeviceManager* IocContainer::getDeviceManager() {
    return LazyService<DeviceManager>::construct();
}

GUIManager* IocContainer::getGUIManager() {
    return LazyService<GUIManager>::construct([](GUIManager*) { UNFINISHED("the wiring of the GUI manager"); });
}

ResourceProvider* IocContainer::getResourceProvider() {
    return LazyService<ResourceProvider>::construct(
        [](ResourceProvider*) { UNFINISHED("the wiring of the resource provider"); });
}

VizidTracker* IocContainer::getVizidTracker() {
    return LazyService<VizidTracker>::constructGuarded();
}

#define UNFINISHED_GETTER(Class, getter) \
    Class* IocContainer::getter() {      \
        UNFINISHED(#Class);              \
        return nullptr;                  \
    }

UNFINISHED_GETTER(AppConfiguration, getAppConfiguration)
UNFINISHED_GETTER(FilesManager, getFilesManager)
UNFINISHED_GETTER(GeneralConfigurationRequestor, getGeneralConfigurationRequestor)
UNFINISHED_GETTER(GamesBundleRequestor, getGamesBundleRequestor)
UNFINISHED_GETTER(AppConfiguration, getGUIConfiguration)
UNFINISHED_GETTER(AppsFlyerTrackerCPP, getAppsFlyerTracker)
UNFINISHED_GETTER(SocialService, getSocialService)
UNFINISHED_GETTER(AudioEngine, getAudioEngine)
UNFINISHED_GETTER(Localizer, getLocalizer)
UNFINISHED_GETTER(GamesModel, getGamesModel)
UNFINISHED_GETTER(RemoteMessageFactory, getRemoteMessageFactory)
UNFINISHED_GETTER(ParsersFactory, getParsersFactory)
UNFINISHED_GETTER(GameEngine, getGameEngine)
UNFINISHED_GETTER(GUINodeFactory, getGUINodeFactory)
UNFINISHED_GETTER(ResourcesDownloadQueue, getResourcesDownloadQueue)
UNFINISHED_GETTER(ResourcesDownloadingPolicy, getResourcesDownloadingPolicy)
UNFINISHED_GETTER(ResourcesManagementPolicy, getResourcesManagementPolicy)
UNFINISHED_GETTER(PlayerServiceResourcesQueueMediator, getPlayerServiceResourcesQueueMediator)
UNFINISHED_GETTER(MediaQueue, getGameZoneIconsMediaQueue)
UNFINISHED_GETTER(MediaQueue, getDynamicPopupsMediaQueue)
UNFINISHED_GETTER(GameRulePolicy, getGameRulePolicy)
UNFINISHED_GETTER(GameUIPolicy, getGameUIPolicy)
UNFINISHED_GETTER(UserTutorialPolicy, getUserTutorialPolicy)
UNFINISHED_GETTER(DynamicPopupsGameplayVisualPolicy, getDynamicPopupsGameplayVisualPolicy)
UNFINISHED_GETTER(JackpotManager, getJackpotManager)
UNFINISHED_GETTER(PurchaseTransactionManager, getPurchaseTransactionManager)
UNFINISHED_GETTER(PurchaseTransactionsDAO, getPurchaseTransactionsDAO)
UNFINISHED_GETTER(PurchaseTransactionManagerUIObserver, getPurchaseTransactionManagerUIObserver)
UNFINISHED_GETTER(ExternalPurchaseService, getExternalPurchaseService)
UNFINISHED_GETTER(PromotionsSchemeHandler, getPromotionsSchemeHandler)
UNFINISHED_GETTER(GiftsHandler, getGiftsHandler)
UNFINISHED_GETTER(DynamicAdService, getDynamicAdService)
UNFINISHED_GETTER(EventMessagesRelay, getEventMessagesRelay)
UNFINISHED_GETTER(DynamicVisualsCachingServiceFactory, getDynamicVisualsCachingServiceFactory)
UNFINISHED_GETTER(CampaignComponentsLoader, getCampaignComponentsLoader)
UNFINISHED_GETTER(LocalNotificationScheduler, getLocalNotificationScheduler)
UNFINISHED_GETTER(PremiumGamesService, getPremiumGamesService)
UNFINISHED_GETTER(OnDemandManager, getOnDemandManager)
UNFINISHED_GETTER(ExecuteAfterPlayerUpdateService, getExecuteAfterPlayerUpdateService)
UNFINISHED_GETTER(ExtraXpService, getExtraXpService)
UNFINISHED_GETTER(RecentGamesService, getRecentGamesService)
UNFINISHED_GETTER(LoaderProvider, getLoaderProvider)
UNFINISHED_GETTER(LobbyBackgroundProvider, getLobbyBackgroundProvider)
UNFINISHED_GETTER(LobbyMusicProvider, getLobbyMusicProvider)
UNFINISHED_GETTER(LobbyIconReelsAnimationProvider, getLobbyIconReelsAnimationProvider)
UNFINISHED_GETTER(GameplayLogger, getGameplayLogger)

// LazyService<T>::constructGuarded() for these two.
UNFINISHED_GETTER(ActivePlayerService, getActivePlayerService)
UNFINISHED_GETTER(ClientLaunchTimestampManager, getClientLaunchTimestampManager)
