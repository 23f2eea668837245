#include "Classes/App/StartUp/ApplicationBootstrapper.h"

#include <array>
#include <climits>
#include <sstream>

#include "Classes/App/Analytics/FirstSessionTracking.h"
#include "Classes/App/Analytics/GATracker.h"
#include "Classes/App/Analytics/VizidTracker.h"
#include "Classes/App/Device/DeviceManager.h"
#include "Classes/App/Device/DeviceTypeRulePolicy.h"
#include "Classes/App/Device/NDKHelper.h"
#include "Classes/App/IocContainer.h"
#include "Classes/App/LazyService.h"
#include "Classes/App/Player/ActivePlayerService.h"
#include "Classes/App/Player/CurrentSessionDataService.h"
#include "Classes/App/Screens/GUIManager.h"
#include "Classes/App/Screens/GUINodeFactory.h"
#include "Classes/App/Sound/AudioEngine.h"
#include "Classes/App/StartUp/SplashSceneLayer.h"
#include "Classes/App/TargetAppUtils.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/DeveloperTools/DebugUtils.h"
#include "Classes/Features/BoosterMultiplier/BoosterMultiplierController.h"
#include "Classes/Features/Campaigns/CampaignDataController.h"
#include "Classes/Features/Challenges/ChallengesDataController.h"
#include "Classes/Features/DynamicPopups/DynamicAdService.h"
#include "Classes/Features/DynamicPopups/DynamicBannersController.h"
#include "Classes/Features/DynamicPopups/EventMessagesRelay.h"
#include "Classes/Features/Promotions/PromotionsSchemeHandler.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/Purchases/PurchaseTransactionManager.h"
#include "Classes/Features/Purchases/PurchaseTransactionsDAO.h"
#include "Classes/Features/SocialCashback/SocialCashbackController.h"
#include "Classes/Features/Tournaments/TournamentsController.h"
#include "Classes/Features/VIPStatus/VIPStatusController.h"
#include "Classes/Lobby/LobbyEngine.h"
#include "Classes/Lobby/OpeningGames/GameRulePolicy.h"
#include "Classes/Lobby/OpeningGames/GameZoneLauncher.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Messages/VisualsModel.h"
#include "Classes/Model/SmallEntities.h"
#include "Classes/Resources/PlayerServiceResourcesQueueMediator.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Resources/ResourcesManagementPolicy.h"
#include "Classes/Server/AuthorizationService.h"
#include "Classes/Server/FavouriteGamesService.h"
#include "Classes/Server/Parsers/JsonFields.h"
#include "Classes/Server/Requestors/GamesBundleRequestor.h"
#include "Classes/Server/Requestors/GeneralConfigurationRequestor.h"
#include "Classes/Server/Results/CallResults.h"
#include "Classes/Server/Transport/FetcherConnector.h"
#include "Classes/Server/Transport/FetcherFactory.h"
#include "Classes/Server/Transport/RemoteResponse.h"
#include "Classes/Server/WriteErrorToElmahService.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Files/FilesManager.h"
#include "Classes/Utils/Objects/AsyncTaskSynchronizer.h"
#include "Classes/Utils/Text/JSONUtils.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/Values.h"
#include "Engine/Director/Director.h"
#include "Engine/Files/NotificationCenter.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::Array;
using engine::Dictionary;
using engine::log;
using engine::String;
using Step = BootstrapStartedSubstate;
using SocialCode = SocialServiceCompleteCode;

static engine::Scheduler* scheduler() {
    return engine::Director::sharedDirector()->getScheduler();
}

static void trackLoginFailure(const char* action, const String* label) {
    locator()->getGATracker()->trackEvent(String::create("LoginFailure"), String::create(action),
                                          label ? String::create(label->getText()) : nullptr);
}

static void track(const char* event) {
    locator()->getVizidTracker()->trackEvent(event);
}

ApplicationBootstrapper::ApplicationBootstrapper() = default;

ApplicationBootstrapper::~ApplicationBootstrapper() = default;

GeneralConfiguration* ApplicationBootstrapper::findGeneralConfiguration() {
    auto* bootstrapper = LazyService<ApplicationBootstrapper>::existing();
    return bootstrapper ? bootstrapper->getGeneralConfiguration() : nullptr;
}

GeneralConfiguration* ApplicationBootstrapper::currentGeneralConfiguration() {
    auto* configuration = findGeneralConfiguration();
    return configuration ? configuration : GeneralConfiguration::createStub();
}

GeneralConfiguration* ApplicationBootstrapper::getGeneralConfiguration() const {
    return generalConfiguration;
}

void ApplicationBootstrapper::setGeneralConfiguration(GeneralConfiguration* configuration) {
    generalConfiguration = configuration;
}

Credentials* ApplicationBootstrapper::getActiveCredentials() const {
    return activeCredentials;
}

void ApplicationBootstrapper::setActiveCredentials(Credentials* credentials) {
    activeCredentials = credentials;
}

// ---- The machine

void ApplicationBootstrapper::bootstrap(engine::Object* application, CompletionSelector selector) {
    locator()->getControllers()->getPunchProgramController()->tryInit();
    reset();
    locator()->getGUIManager()->presentSplashScene(SplashSceneType::Default, false);
    reportsCompletion = true;
    completionTarget = application;
    completionSelector = selector;
    locator()->getPromotionsSchemeHandler()->listenExternalPromotionEvents();
    substate = Step::None;
    setNextBootstrapStartedSubstate();
    track("loader_show");
}

void ApplicationBootstrapper::reset() {
    setBootstrapState(BootstrapState::Started);
    auto* launcher = locator()->getControllers()->getGameZoneLauncher();
    launcher->cancelLaunching();           // a download that ends now opens no game above the splash
    launcher->setGameController(nullptr);  // else no game opens any more
    locator()->getFetcherFactory()->setSessionData(nullptr);
    auto* popups = locator()->getControllers()->getDynamicPopupsController();
    popups->clearPerLoginMessagesCache();
    popups->clearAllMessages();
    locator()->getControllers()->getDynamicBannersController()->clearAllMessages();
    locator()->getPromotionsSchemeHandler()->disablePendingEvents();
    if (auto* tournaments = LazyService<TournamentsController>::existing())  // its kind depends on the configuration
        tournaments->clearTournaments();
    locator()->getControllers()->getVIPStatusController()->reset();
    locator()->getControllers()->getBoosterMultiplierController()->reset();
    locator()->getControllers()->getChallengesDataController()->reset();
    if (auto* cashback = LazyService<SocialCashbackController>::existing())
        cashback->reset();
    locator()->getDynamicAdService()->clean();
    auto* files = locator()->getFilesManager();
    while (files->getFilenameLookupDictionary())
        files->popFilenameLookupDictionary();
    FilesManager::pushFilenameLookupDictionary(String::create("common_bundle"), true);
    FilesManager::pushFilenameLookupDictionary(String::create(std::string(TargetAppUtils::targetAppCode) + "_bundle"),
                                               true);
    currentMilestone = nullptr;
    loadingProgress = 0;
}

void ApplicationBootstrapper::reloginToFacebookObj(engine::Object* updateToken) {
    const auto* flag = engine::cast<engine::Boolean>(updateToken);
    if (!flag)
        return REPORT_ASSERTION("A new login needs a boolean object");
    reloginToFacebook(flag->getValue());
}

void ApplicationBootstrapper::reloginToFacebook(bool updateToken) {
    if (state == BootstrapState::Started)
        return;
    reset();
    returnToSplash();
    reportsCompletion = false;
    const bool isConnected = SettingsManager::isUserConnectedToFacebook();
    if (!isConnected)
        generateActiveCredentials(nullptr, nullptr);
    else if (!updateToken)
        generateActiveCredentials(SettingsManager::getAccessToken(), SettingsManager::getUserId());
    substate = Step::None;  // the step begins even if the last login ended on it
    setBootstrapStartedSubstate(isConnected && updateToken ? Step::SocialToken : Step::ServerLogin);
}

void ApplicationBootstrapper::returnToSplash() {
    locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
    locator()->getGUIManager()->popToRootScene();
    locator()->getGUIManager()->dismissAllPopupLayers(0);
}

void ApplicationBootstrapper::reopenFacebookSession() {
    reset();
    reportsCompletion = false;
    locator()->getGUIManager()->presentReconnectPopupLayer(this);
}

void ApplicationBootstrapper::reconnectPopupLayerDidClose() {
    locator()->getControllers()->getGameZoneLauncher()->cancelLaunching();
    returnToSplash();
    track("facebook_login_get");
    setBootstrapState(BootstrapState::Started);
    substate = Step::SocialLogin;
    auto* social = locator()->getSocialService();
    social->connectToFacebook(this, &ApplicationBootstrapper::connectingToFacebookCompleted);
    social->connectToFacebookRequested();
}

void ApplicationBootstrapper::setBootstrapState(BootstrapState newState) {
    if (newState == state)
        return;
    state = newState;
    if (state == BootstrapState::Completed)
        handleBootstrapCompletion();
    if (state == BootstrapState::Failed)
        handleBootstrapFailure();
}

void ApplicationBootstrapper::setBootstrapStartedSubstate(Step newSubstate) {
    if (newSubstate == substate)
        return;
    substate = newSubstate;
    setLoadingProgress(substate);
    performCurrentBootstrapStartedSubstate();
}

void ApplicationBootstrapper::setNextBootstrapStartedSubstate() {
    setBootstrapStartedSubstate(static_cast<Step>(static_cast<int>(substate) + 1));
}

void ApplicationBootstrapper::performCurrentBootstrapStartedSubstate() {
    constexpr float secondsBetweenChecks = 0.5f;
    scheduler()->unscheduleSelector(&ApplicationBootstrapper::checkConnectionAgain, this);
    switch (locator()->getDeviceManager()->getInternetConnectionType()) {
        case InternetConnectionTypeUnknown:
            scheduler()->scheduleSelector(&ApplicationBootstrapper::checkConnectionAgain, this, secondsBetweenChecks,
                                          false);
            return log("<boot> Ignored next substate due to connection type unknown!");
        case InternetConnectionTypeOffline:
            presentConnectionIssues();
            return log("<boot> Ignored next substate due to connection type offline!");
        default:
            break;
    }
    log("<boot> Launched next substate: %d", static_cast<int>(substate));
    performStep();
}

void ApplicationBootstrapper::performStep() {
    constexpr double pushTokenDelay = 0.1, defaultCompletionDelay = 0.5;
    switch (substate) {
        case Step::None:
            break;
        case Step::OnDemandResources:
            log("<boot> startOnDemandResources INITIAL REQUESTED");
            return setNextBootstrapStartedSubstate();
        case Step::DeviceToken:
            return requestDeviceToken();
        case Step::GeneralConfiguration:
            return requestGeneralConfiguration();
        case Step::AgeGate:
            return executeAgeGateCheck();
        case Step::NewVersion:
            return checkForNewVersion();
        case Step::SocialLogin:
            return executeFacebookLogin();
        case Step::PushToken:
            return scheduler()->scheduleSelectorOnce(&ApplicationBootstrapper::handlePushToken, this, pushTokenDelay,
                                                     false);
        case Step::SocialToken:
            return updateFacebookToken();
        case Step::ServerLogin:
            return executeServerLogin();
        case Step::Reserved:
            return setNextBootstrapStartedSubstate();
        case Step::GamesBundle:
            return loadGamesBundle();
        case Step::LobbyIcons:
            return preloadLobbyIcons();
        case Step::WelcomeBonus: {
            const double delay = generalConfiguration ? generalConfiguration->getBootstrapCompletionDelay() : 0;
            return scheduler()->scheduleSelectorOnce(&ApplicationBootstrapper::checkForWelcomeBonus, this,
                                                     delay > 0 ? delay : defaultCompletionDelay, false);
        }
        case Step::Completed:
            return setBootstrapState(BootstrapState::Completed);
    }
}

void ApplicationBootstrapper::presentConnectionIssues() {
    locator()->getGUIManager()->presentConnectionIssuesPopup(this);
}

void ApplicationBootstrapper::failStep(const char* message, const char* spinnerReason) {
    log("%s", message);
    locator()->getGUIManager()->decrementOverlaySpinnerNecessarity(spinnerReason);
    presentConnectionIssues();
    setBootstrapState(BootstrapState::Failed);
}

// ---- Device and configuration

void ApplicationBootstrapper::requestDeviceToken() {
    log("<boot> requestDeviceToken called");
    auto* device = locator()->getDeviceManager();
    if (device->getDeviceId())
        deviceTokenReceived(true, device->getDeviceId());
    else
        device->requestDeviceToken(this, &ApplicationBootstrapper::deviceTokenReceived);
}

void ApplicationBootstrapper::deviceTokenReceived(bool, String*) {
    log("<boot> deviceTokenReceived called");
    if (auto* times = locator()->getDeviceManager()->getNativeTimestamps()) {
        for (const auto& entry : *times)
            if (const auto* time = engine::cast<String>(entry.value))
                locator()->getVizidTracker()->trackTimestampEvent(entry.key.c_str(), time->longLongValue());
        times->removeAllObjects();
    }
    if (const auto time = SettingsManager::getEnginePartLaunchTimestamp(); time > 0) {
        locator()->getVizidTracker()->trackTimestampEvent("common_engine_start", time);
        SettingsManager::setEnginePartLaunchTimestamp(0);
    }
    setNextBootstrapStartedSubstate();
}

void ApplicationBootstrapper::requestGeneralConfiguration() {
    log("<boot> requestGeneralConfiguration called");
    if (generalConfiguration)
        return setNextBootstrapStartedSubstate();
    track("appconfig_get");
    locator()->getGeneralConfigurationRequestor()->requestCofiguration(
        this, &ApplicationBootstrapper::generalConfigurationReceived);
}

void ApplicationBootstrapper::generalConfigurationReceived(GeneralConfiguration* configuration, DataRequestResultCode) {
    log("<boot> generalConfigurationReceived called");
    if (!configuration)
        return failStep("<boot>Failed to get general configuration!", "Failed to get General Configuration");
    if (IS_USE_STUB_FOR_GENERAL_CONFIGURATION)
        configuration = GeneralConfiguration::createStub();
    if (DEBUG_FORCE_TOURNAMENTS_ENABLED)
        configuration->setTournamentsFeatureDisabled(false);
    if (DEBUG_FORCE_JACKPOTS_ENABLED)
        configuration->setJackpotsFeatureDisabled(false);
    setGeneralConfiguration(configuration);
    track("appconfig_success");
    locator()->getDeviceManager()->handleDeviceIdChange();
    auto* connector = locator()->getFetcherConnector();
    connector->setTimeoutForConnect(configuration->getRequestTimeoutSeconds());
    connector->setTimeoutForRead(configuration->getRequestResponseTimeoutSeconds());
    locator()->getSocialService()->initAdsSdk(configuration->getAdSdkKey());
    setNextBootstrapStartedSubstate();
    engine::NotificationCenter::sharedNotificationCenter()->postNotification("GeneralConfigurationReceived");
}

void ApplicationBootstrapper::executeAgeGateCheck() {
    log("<boot> executeAgeGateCheck called");
    if (SettingsManager::hasUserPassedAgeGateCheck())
        ageGatePassed();
    else
        locator()->getDeviceManager()->executeAgeGateCheck(generalConfiguration->getAgeGateConfiuration(), this,
                                                           &ApplicationBootstrapper::ageGatePassed);
}

void ApplicationBootstrapper::ageGatePassed() {
    log("<boot> ageGatePassed called");
    setNextBootstrapStartedSubstate();
}

/// Three numbers, or nothing.
static std::optional<std::array<int, 3>> versionNumbers(const std::string& text) {
    std::array<int, 3> numbers{};
    std::istringstream parts(text);
    std::string part;
    for (int& number : numbers) {
        if (!std::getline(parts, part, '.'))
            return {};
        number = String(part).intValue();
    }
    return numbers;
}

bool ApplicationBootstrapper::mayLogIn(const std::string& own, const std::string& required) {
    const auto ownNumbers = versionNumbers(own), requiredNumbers = versionNumbers(required);
    return !ownNumbers || !requiredNumbers || *ownNumbers >= *requiredNumbers;
}

bool ApplicationBootstrapper::isNewer(const std::string& latest, const std::string& own) {
    const auto latestNumbers = versionNumbers(latest), ownNumbers = versionNumbers(own);
    return latestNumbers && ownNumbers && *latestNumbers > *ownNumbers;
}

void ApplicationBootstrapper::checkForNewVersion() {
    log("<boot> checkForNewVersion called");
    const std::string own = textOf(SettingsManager::getAppVersion());
    const auto* version = generalConfiguration->getAppVersion(Credentials::thisPlatform);
    auto* manager = locator()->getGUIManager();
    if (version && !mayLogIn(own, textOf(version->getRequiredVersion())))
        manager->presentNewVersionPopupLayer(true, nullptr);  // nothing leads on
    else if (version && isNewer(textOf(version->getLatestVersion()), own))
        manager->presentNewVersionPopupLayer(false, this);
    else
        setNextBootstrapStartedSubstate();
}

void ApplicationBootstrapper::newVersionPopupLayerDidClose() {
    log("<boot> newVersionPopupLayerDidClose called");
    setNextBootstrapStartedSubstate();
}

// ---- The social network and push notifications

void ApplicationBootstrapper::executeFacebookLogin() {
    log("<boot> executeFacebookLogin called");
    log("<APP> APPLICATION TARGET: %s", TargetAppUtils::targetAppCode);
    locator()->getAudioEngine()->setMute(!SettingsManager::areSoundsEnabled());
    auto* social = locator()->getSocialService();
    const int launches = SettingsManager::getLaunchesSinceLastFBConnectDialog();
    const int repeat = generalConfiguration->getFBConnectDialogRepeatEveryLaunches();
    if (SettingsManager::isUserConnectedToFacebook())
        return social->updateFacebookToken(this, &ApplicationBootstrapper::facebookTokenUpdated);

    if (launches == INT_MAX || (repeat > 0 && launches >= repeat)) {
        constexpr float fadeSeconds = 0.3f;
        social->connectToFacebook(this, &ApplicationBootstrapper::connectingToFacebookCompleted);
        auto* manager = locator()->getGUIManager();
        manager->presentPopupLayer(manager->getNodeFactory()->createWelcomePopup(), fadeSeconds, false);
        return track("facebook_login_popup");
    }
    connectingToFacebookCompleted(SocialCode::Cancelled, nullptr, nullptr);
    if (!SettingsManager::isLaunchedFirstTime() && repeat >= 1)
        SettingsManager::incrementLaunchesSinceLastFBConnectDialog();
}

static bool isOffline() {
    return locator()->getDeviceManager()->getInternetConnectionType() == InternetConnectionTypeOffline;
}

void ApplicationBootstrapper::connectingToFacebookCompleted(SocialCode code, String* accessToken, String* userId) {
    log("<boot> connectingToFacebookCompleted called");
    if (code == SocialCode::Failure && isOffline())
        return presentConnectionIssues();  // he isn't to start as a guest for that
    if (code == SocialCode::Success)
        track("facebook_login_success");
    generateActiveCredentials(accessToken, userId);
    setNextBootstrapStartedSubstate();
}

void ApplicationBootstrapper::handlePushToken(float) {
    log("<boot> handlePushToken called");
    auto* device = locator()->getDeviceManager();
    if (auto* token = device->getPushToken())
        pushTokenReceived(SettingsManager::areNotificationsEnabled(), token);
    else if (SettingsManager::getNumberOfLaunches() != 1 && !SettingsManager::areNotificationsEnabled())
        pushTokenReceived(false, nullptr);
    else
        device->requestPushToken(this, &ApplicationBootstrapper::pushTokenReceived);
}

void ApplicationBootstrapper::pushTokenReceived(bool success, String*) {
    log("<boot> pushTokenReceived called");
    auto* device = locator()->getDeviceManager();
    pushNotificationsAllowed = success;
    if (!success)
        device->pushTokenWasNotRequested();
    if (activeCredentials)
        activeCredentials->setDeviceToken(device->getPushToken());
    setNextBootstrapStartedSubstate();
}

void ApplicationBootstrapper::wantFreeCoinsPopupLayerYesClicked(WantFreeCoinsPopupLayer*) {
    locator()->getDeviceManager()->requestPushToken(this, &ApplicationBootstrapper::pushTokenReceived);
}

void ApplicationBootstrapper::wantFreeCoinsPopupLayerCloseClicked(WantFreeCoinsPopupLayer*) {
    pushTokenReceived(false, nullptr);
}

void ApplicationBootstrapper::updateFacebookToken() {
    log("<boot> updateFacebookToken called");
    locator()->getSocialService()->updateFacebookToken(this, &ApplicationBootstrapper::facebookTokenUpdated);
}

void ApplicationBootstrapper::facebookTokenUpdated(SocialCode code, String*, String*) {
    log("<boot> facebookTokenUpdated called");
    if (code == SocialCode::Failure && isOffline())
        return presentConnectionIssues();
    if (code == SocialCode::Success) {
        generateActiveCredentials(SettingsManager::getAccessToken(), SettingsManager::getUserId());
    } else {
        SettingsManager::setRestoredSCNMemberKey(nullptr);
        SettingsManager::setRestoredUserId(nullptr);
        generateActiveCredentials(nullptr, nullptr);
    }
    setNextBootstrapStartedSubstate();
}

// ---- The login

/// The id under which the server knows this installation: the device's, or a random one that stays.
static String* installationId(const DeviceManager* device) {
    auto* id = SettingsManager::getMvGDeviceId();
    if (!id->isEmpty())
        return id;
    const auto* deviceId = device->getDeviceId();
    id = deviceId && !deviceId->isEmpty()
             ? String::create(deviceId->getText())
             : String::createWithFormat("%08x%08x%08x%08x", engine::arc4random(), engine::arc4random(),
                                        engine::arc4random(), engine::arc4random());
    SettingsManager::setMvGDeviceId(id);
    return id;
}

void ApplicationBootstrapper::showToDevelopers(const char* key, const std::string& text) {
    locator()->getControllers()->getDebugInfoController()->setDebugInfo(key, String::create(text), this);
}

void ApplicationBootstrapper::generateActiveCredentials(String* accessToken, String* memberKey) {
    constexpr const char* dictionaryBitMap = "14782";  // the parts of the games' data that this client reads
    const auto* device = locator()->getDeviceManager();

    std::string source = textOf(device->getAdref());
    if (source.empty())
        source = "app";
    const auto* configuration = locator()->getAppConfiguration();
    if (const auto fake = textOf(configuration->getString("Server", "GeneralConfiguration", "FakeAdRef"));
        !fake.empty())
        source = fake;

    auto* ref = Dictionary::create();
    const auto add = [&](const char* key, const std::string& value) { ref->setObject(String::create(value), key); };
    add("HWDeviceId", textOf(device->getDeviceId()));
    if (const auto androidId = textOf(device->getAndroidID()); !androidId.empty())
        add("OSDeviceId", androidId);
    add("Build", textOf(SettingsManager::getAppVersion()));
    add("Model", textOf(device->getDeviceType()));
    add("OS", "Android " + textOf(device->getOsVersion()));
    add("Source", source);
    add("RestoredSCNMemberKey", textOf(SettingsManager::getRestoredSCNMemberKey()));
    add("RestoredUserId", textOf(SettingsManager::getRestoredUserId()));
    add("DictionaryBitMap", dictionaryBitMap);

    auto* credentials = engine::autoreleased(new Credentials);
    credentials->setDeviceId(device->getDeviceId());
    credentials->setDeviceToken(device->getPushToken());
    credentials->setSCNAppUniqueKey(currentGeneralConfiguration()->getSCNAppUniqueKey());
    credentials->setDictionaryBitMap(String::create(dictionaryBitMap));
    credentials->setMvGDeviceId(installationId(device));
    credentials->setDeviceType(Credentials::thisPlatform);
    const String json(JSONUtils::makeJSONValue(ref));
    credentials->setRef(String::create(RemoteMessageFactory::getCStringEscaped(&json, 1)));
    const auto isMissing = [](const String* text) { return !text || text->getText() == "null"; };
    if (!isMissing(accessToken) && !isMissing(memberKey)) {
        credentials->setSCNMemberKey(memberKey);
        credentials->setSCNAccessToken(accessToken);
    }
    setActiveCredentials(credentials);
    showToDevelopers("Credentials Ref", textOf(credentials->getRef()));
    showToDevelopers("MvGDeviceId", textOf(credentials->getMvGDeviceId()));
}

void ApplicationBootstrapper::executeServerLogin() {
    log("<boot> executeServerLogin called");
    locator()->getControllers()->getDynamicPopupsController()->cancelAllMessages();
    SettingsManager::setTournamentShareSelection(true);
    locator()->getLobbyEngine()->setAuthorizationTimestamp(TimeUtils::getCurrentTime());
    track("login_get");
    locator()->getRemoteEngineServices()->getAuthorizationService()->login(activeCredentials,
                                                                           DELEGATE(this, onLoginComplete));
}

void ApplicationBootstrapper::onLoginComplete(AuthorizationResult* result) {
    log("<boot> onLoginComplete called");
    loginCompletionTime = TimeUtils::getCurrentTime();
    log("<boot>app loading: login request %f",
        loginCompletionTime - locator()->getLobbyEngine()->getAuthorizationTimestamp());
    const auto* player = result->getPlayer();
    if (result->isSuccess()) {
        locator()->getCurrentSessionDataService()->clear();
        locator()->getControllers()->getDebugInfoController()->resetGlobalFlags();
        DebugUtils::bootstrapGlobalDebugActions();
        locator()->getControllers()->getDynamicPopupsController()->setIgnoreAddingMessages(false);
    }
    showToDevelopers("UserID", std::to_string(player ? player->getUserId() : 0));
    showToDevelopers("BuildVersion", textOf(SettingsManager::getAppVersion()) + "." +
                                         std::to_string(locator()->getAppConfiguration()->getInt(
                                             "Server", "GameResources", "BundleVersion")));
    if (result->isSuccess() && player && player->getUserId() > 0)
        return takeLogin(result);
    failStep("<boot>Failed to login!",
             result->isSuccess() ? "Failed to log in (success=true, player=NULL)" : "Failed to log in (success=false)");
    trackLoginFailure("LoginDevice",
                      locator()->getRemoteEngineServices()->getAuthorizationService()->getLastLoginMethod());
}

void ApplicationBootstrapper::takeLogin(AuthorizationResult* result) {
    auto* player = result->getPlayer();
    locator()->getCurrentSessionDataService()->setCrossPlatformUserId(player->getCrossPlatformUserId());
    locator()->getFetcherFactory()->setSessionData(result->getSessionData());
    SettingsManager::setRestoredUserId(String::create(std::to_string(player->getUserId())));
    pushNotificationsAllowed = SettingsManager::areNotificationsEnabled();
    if (pushNotificationsAllowed != result->getAllowNotifications())
        locator()->getLobbyEngine()->updateAllowNotificationsSettings(pushNotificationsAllowed, nullptr);
    SettingsManager::setNotificationsEnabled(pushNotificationsAllowed);
    auto* punchProgram = locator()->getControllers()->getPunchProgramController();
    punchProgram->setIsActive(player->getPunchProgramEnabled());
    punchProgram->setPunchProgramMinRank(player->getPunchProgramMinRank());
    punchProgram->reset();
    locator()->getPlayerServiceResourcesQueueMediator()->cleanup();  // until the lobby is there
    const auto* gameData = player->getGameData();
    if (gameData && AbstractJsonParser::getBool(gameData->getRawJson(), "CleanPurchaseTransactionsDataFile"))
        locator()->getPurchaseTransactionsDAO()->clearAllTransactions();
    locator()->getActivePlayerService()->updateActivePlayer(player, false);
    track("login_success");
    locator()->getActivePlayerService()->setPendingRequest(result->getPendingRequest());
    locator()->getControllers()->getDynamicBannersController()->setup();
    if (player->isBeginner())
        locator()->getLobbyEngine()->setShouldDisplayDailyBonusPopup(false);
    if (locator()->getControllers()->getVIPStatusController()->shouldShowWelcomeMessage() &&
        FirstSessionTracking::isFirstSession()) {
        log("<NPE> FirstSessionTrackingProgressTypeLogin");
        FirstSessionTracking::trackProgress(0);
    }

    const auto* bundle = result->getGamesBundle();
    const auto* configurations = bundle ? bundle->getGameConfigurationsBundle() : nullptr;
    locator()->getRemoteEngineServices()->getFavouriteGamesService()->init(FavouriteGamesList::create(
        player->getFavouriteGames(), configurations ? configurations->getInt("MaxFavoriteGames", 0) : 0));
    if (bundle)
        onGamesBundleReceived(result->getGamesBundle(), DataRequestResultCode::Success,
                              static_cast<int>(result->getResultInfo()->getHttpResponseCode()),
                              result->getResultInfo()->getResponseReceivedTimestamp());
    else
        setNextBootstrapStartedSubstate();
}

// ---- The games

void ApplicationBootstrapper::loadGamesBundle() {
    log("<boot> loadGamesBundle called");
    auto* bundle = locator()->getGamesModel()->getGamesBundle();
    bundle->removeDuplicatedZones();
    if (const auto* zones = bundle->getGameZones(); zones && !zones->isEmpty())
        return handleGamesBundleCompletion();
    track("datadictionary_get");
    auto* version = generalConfiguration->getDataDictionaryVersion();
    auto* requestor = locator()->getGamesBundleRequestor();
    if (version && version->isEqual(SettingsManager::getDataDictionaryCachedVersion()))
        requestor->useCachedGamesBundle(this, &ApplicationBootstrapper::onGamesBundleReceived);
    else
        requestor->requestGamesBundle(this, &ApplicationBootstrapper::onGamesBundleReceived, version);
}

void ApplicationBootstrapper::onGamesBundleReceived(GamesBundle* bundle, DataRequestResultCode, int,
                                                    std::int64_t timestamp) {
    log("<boot> onGamesBundleReceived called");
    if (bundle) {
        locator()->getVizidTracker()->trackTimestampEvent("datadictionary_success", timestamp);
        track("datadictionary_parsed");
        log("<boot>app loading: games bundle loading and parsing %f",
            TimeUtils::getCurrentTime() - loginCompletionTime);
        locator()->getGamesModel()->updateGamesBundle(bundle);
        locator()->getControllers()->getCampaignDataController()->reset(
            locator()->getActivePlayerService()->getActivePlayer());
        gamesBundleFailures = 0;
        return handleGamesBundleCompletion();
    }
    constexpr int failuresWithAddress = 3;
    failStep("<boot>Failed to get games bundle!", "Failed to get games bundle");
    if (gamesBundleFailures++ < failuresWithAddress) {
        trackLoginFailure("DataDictionary",
                          generalConfiguration->getGamesBundleUrl(generalConfiguration->getDataDictionaryVersion()));
    } else {
        const String label("DataDictionary");
        trackLoginFailure("ConnectionIssueDisplayed", &label);
    }
}

void ApplicationBootstrapper::handleGamesBundleCompletion() {
    log("<boot> handleGamesBundleCompletion called");
    auto* player = locator()->getActivePlayerService()->getActivePlayer();
    locator()->getControllers()->getUserNotificationCenterController();  // hears the first messages too
    locator()->getEventMessagesRelay()->processArrivedMessages(player);
    locator()->getRemoteEngineServices()->getFavouriteGamesService()->removeUnavailableGames(false);
    setDynamicLobbyMessages(Array::create());
    if (const auto* messages = player ? player->getMessages() : nullptr)
        for (auto* message : messages->all<EventMessage>())
            if (message->isDynamicLobby())
                dynamicLobbyMessages->addObject(message);
    setNextBootstrapStartedSubstate();
    locator()->getControllers()->getSocialCashbackController()->tryInit();
    locator()->getControllers()->getVisualsModelController()->tryInit();

    const auto* bundle = locator()->getGamesModel()->getGamesBundle();
    locator()->getGameRulePolicy()->configureGameZonesAvailability(bundle->getPlainGameZonesList());
    locator()->getRemoteEngineServices()->getWriteErrorToElmahService()->setupLogLimits();
    const auto* configurations = bundle->getGameConfigurationsBundle();
    auto* shift = configurations ? configurations->getString("PriorityNotificationMinutesShift", nullptr) : nullptr;
    auto* parameters = Dictionary::create();
    parameters->setObject(shift ? shift : String::create(), "time_shift");
    SendMessageWithParams("setNotificationsTimeShift", parameters);
}

void ApplicationBootstrapper::preloadLobbyIcons() {
    const int first =
        generalConfiguration ? std::max(0, generalConfiguration->getRequiredGamesIconsOnLobbyShowFirst()) : 0;
    const int last = generalConfiguration ? generalConfiguration->getRequiredGamesIconsOnLobbyShowLast() : 0;
    const auto* bundle = locator()->getGamesModel()->getGamesBundle();
    const auto* zones = bundle ? bundle->getSortedGamesZones() : nullptr;
    if ((first == 0 && last <= 0) || !zones || zones->isEmpty())
        return handleLobbyIconsPreloaded(nullptr);
    log("--- Sorted lobby icons list start");
    for (const auto* zone : zones->all<GameZone>())
        log("'%s'", textOf(zone->getName()).c_str());
    log("--- Sorted lobby icons list end");

    const int count = static_cast<int>(zones->count());
    std::vector<int> indices;
    for (int index = 0; index < std::min(first, count); ++index)
        indices.push_back(index);
    for (int index = count - 1; index >= std::max(0, count - last); --index)  // they stand left of the first ones
        indices.push_back(index);

    auto* tasks = AsyncTaskSynchronizer::create();
    const StrongPointer<CallFuncResultCallback> allStarted = tasks->getTaskChannel(0);
    const StrongPointer<Array> icons = Array::create();
    {
        const engine::AutoreleasePool pool;  // icons that nobody waits for drop their links here
        int channel = 0;
        for (const int index : indices)
            if (const auto* zone = zones->at<GameZone>(index)) {
                log("Preloading lobby icon #%d (%s) out of %d", index, textOf(zone->getName()).c_str(), count);
                icons->addObject(locator()->getResourceProvider()->createGameZoneIconSprite(
                    zone, nullptr, GameZone_IconType::Undefined, tasks->getTaskChannel(++channel)));
            }
    }
    allStarted->execute(
        engine::CallWithObject::create(this, &ApplicationBootstrapper::handleLobbyIconsPreloaded, icons));
}

void ApplicationBootstrapper::handleLobbyIconsPreloaded(engine::Object*) {
    if (substate != Step::LobbyIcons)
        return;  // the start has begun anew meanwhile
    log("<boot> all required lobby icons preloaded");
    setNextBootstrapStartedSubstate();
}

/// What greets a new player, or null.
static const EventMessageData* findWelcomeBonus() {
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    const auto* messages = player ? player->getMessages() : nullptr;
    if (TargetAppUtils::shouldSkipWelcomeBonusInBootstrapper || !messages)
        return nullptr;
    for (const auto* message : messages->all<EventMessage>())
        if (message->isNewUser() && message->getData() && message->getData()->getShowIntro())
            return message->getData();
    return nullptr;
}

void ApplicationBootstrapper::checkForWelcomeBonus(float) {
    constexpr double untilPresentation = 0.2;
    log("<boot> checkForWelcomeBonus called");
    if (!findWelcomeBonus())
        return setNextBootstrapStartedSubstate();
    locator()->getGUIManager()->incrementOverlaySpinnerNecessarity("Welcome bonus available");
    scheduler()->scheduleSelectorOnce(&ApplicationBootstrapper::presentWelcomeBonus, this, untilPresentation, false);
}

void ApplicationBootstrapper::presentWelcomeBonus(float) {
    if (const auto* bonus = findWelcomeBonus())
        locator()->getGUIManager()->presentWelcomeBonusPopupLayer(
            this, bonus->getPlayWelcomeAnimation(), static_cast<float>(bonus->getAutoCloseWelcomeBonusMS()) / 1000);
    locator()->getGUIManager()->decrementOverlaySpinnerNecessarity("Welcome Bonus presented");
}

void ApplicationBootstrapper::welcomeBonusPopupLayerIntroShown() {
    log("<boot> welcomeBonusPopupLayerIntroShown called");
    setNextBootstrapStartedSubstate();
}

void ApplicationBootstrapper::welcomeBonusPopupLayerDidClose() {
    log("<boot> welcomeBonusPopupLayerDidClose called");
    listeners.notify(&ApplicationBootstrapperListener::onWelcomeBonusPopupClosed);
}

// ---- The end

void ApplicationBootstrapper::handleBootstrapCompletion() {
    loadGameAssetsVersions();
    auto* preloading = locator()->getPlayerServiceResourcesQueueMediator();
    preloading->cleanup();
    preloading->setup();
    auto* purchases = locator()->getPurchaseTransactionManager();
    purchases->initialize();
    auto* player = locator()->getActivePlayerService();
    player->updatePremiumTurboBonusDuration();
    player->updateSecondsToSpecialBonusActivation();
    engine::NotificationCenter::sharedNotificationCenter()->postNotification("userInfoChanged");
    locator()->getGUIManager()->presentLobbyScene();
    openForcedGame();
    locator()->getPromotionsSchemeHandler()->enablePendingEvents();
    purchases->requestForIncompletePurchases();
    locator()->getGATracker()->trackEvent(String::create("Facebook"), String::create("LoginStatusVerified"),
                                          locator()->getSocialService()->getDeviceInfoString());
    if (SettingsManager::isUserConnectedToFacebook())
        locator()->getSocialService()->checkForPublishPermissions(this,
                                                                  &ApplicationBootstrapper::publishPermissionsVerified);
    else
        publishPermissionsVerified(SocialCode::Success);
    if (reportsCompletion)
        completionSelector.call(completionTarget, BootstrapCompleteCode::Complete);
    track("loader_closed");
    setBootstrapState(BootstrapState::Idle);
}

/// A message can send the player to a game as soon as he is there.
void ApplicationBootstrapper::openForcedGame() {
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    const auto* messages = player ? player->getMessages() : nullptr;
    if (!messages)
        return;
    for (const auto* message : messages->all<EventMessage>()) {
        const auto* data = message->isForceGameOpen() ? message->getData() : nullptr;
        auto* zone = data ? locator()->getGamesModel()->getGameZoneWithZoneId(data->getOpenGameZoneID()) : nullptr;
        if (!zone || locator()->getGameRulePolicy()->getGameZoneStatus(zone) != GameZoneStatus::Available)
            continue;
        locator()->getCurrentSessionDataService()->setRoundsRequiredToLeaveGame(data->getRequiredRounds());
        locator()->getVizidTracker()->getEventData("opengame")->setObject(String::create("ForceOpen"), "Source");
        locator()->getControllers()->getGameZoneLauncher()->launch(zone, false);
        return locator()->getControllers()->getTournamentsController()->updateTournamentsLobbyInfo();
    }
}

void ApplicationBootstrapper::publishPermissionsVerified(SocialCode) {
    locator()->getVizidTracker()->trackLoginEvent(locator()->getActivePlayerService()->getActivePlayer());
}

void ApplicationBootstrapper::handleBootstrapFailure() {
    locator()->getGATracker()->trackEvent(String::create("Facebook"), String::create("LoginStatusFailed"),
                                          locator()->getSocialService()->getDeviceInfoString());
    if (reportsCompletion)
        completionSelector.call(completionTarget, BootstrapCompleteCode::Failed);
}

void ApplicationBootstrapper::loadGameAssetsVersions() {
    const bool isTablet = locator()->getDeviceTypeRulePolicy()->isTablet();
    const auto* folder = currentGeneralConfiguration()->getGamesVersionsUrl();
    const String url(folder->getText() + (isTablet ? "/tablet.json" : "/phone.json"));
    auto* fetcher =
        locator()->getFetcherFactory()->create(&url, this, &ApplicationBootstrapper::gameAssetsVersionsLoaded);
    fetcher->setContentType(String::create("application/json; charset=UTF-8"));
    fetcher->enqueue(0);
}

void ApplicationBootstrapper::gameAssetsVersionsLoaded(RemoteResponse* response) {
    if (response->isSuccess())
        locator()->getResourcesManagementPolicy()->setMinimumResourcesVersionConfiguration(
            jsonObjectFrom(response->getResponseData()->getBytes()));
}

// ---- Outside the steps

void ApplicationBootstrapper::tournamentsLobbyRecieved(TournamentsLobbyServiceResult* result) {
    if (result && result->isSuccess() && result->getTournaments())
        locator()->getControllers()->getTournamentsController()->addTournaments(result->getTournaments());
    locator()->getVizidTracker()->getEventData("opengame")->setObject(String::create("Tutorial"), "Source");
    locator()->getControllers()->getGameZoneLauncher()->launchDefaultGameZone();
}

void ApplicationBootstrapper::onSettleQueuedGameLotteryRewardReceived(SettleQueuedGameLotteryRewardResult* result) {
    constexpr int settled = 1;
    if (result && result->getStatusCode() == settled)
        locator()->getActivePlayerService()->updateActivePlayer(result->getPlayer(), false);
    setNextBootstrapStartedSubstate();
}

void ApplicationBootstrapper::executeInsetDeviceCheck() {
    log("<boot> executeInsetDeviceCheck called");
    auto* device = locator()->getDeviceManager();
    if (device->getDeviceInsetRect() == engine::Rect())
        device->executeSafeInsetAreaCheck(this, &ApplicationBootstrapper::insetDevicePassed);
    else
        insetDevicePassed();
}

void ApplicationBootstrapper::insetDevicePassed() {
    log("<boot> insetDevicePassed called");
    locator()->getDeviceManager()->updateInsets();
}

// ---- The loading bar

static const char* milestoneName(Step step) {
    switch (step) {
        case Step::GeneralConfiguration:
            return "AppConfig";
        case Step::SocialLogin:
            return "FacebookLogin";
        case Step::SocialToken:
            return "UpdateFBToken";
        case Step::ServerLogin:
            return "ServerLogin";
        case Step::WelcomeBonus:
            return "FinalBuffer";
        default:
            return nullptr;
    }
}

Array* ApplicationBootstrapper::getMilestones() {
    if (generalConfiguration && generalConfiguration->getAppLoaderMilestones())
        return generalConfiguration->getAppLoaderMilestones();
    return getDefaultMilestones();
}

Array* ApplicationBootstrapper::getDefaultMilestones() {
    if (!defaultMilestones)
        defaultMilestones = lazyDefaultMilestones();
    return defaultMilestones;
}

Array* ApplicationBootstrapper::lazyDefaultMilestones() {
    const auto milestone = [](const char* name, float percentage, float rate) {
        return AppLoaderMilestone::create(String::create(name), percentage, rate);
    };
    return Array::create({milestone("AppConfig", 33, 22), milestone("FacebookLogin", 30, 12),
                          milestone("UpdateFBToken", 9, 9), milestone("ServerLogin", 25, 4.8f),
                          milestone("FinalBuffer", 3, 3)});
}

void ApplicationBootstrapper::setLoadingProgress(Step step) {
    scheduler()->unscheduleSelector(&ApplicationBootstrapper::onLoadingStepExpired, this);
    if (step == Step::WelcomeBonus && substate == Step::WelcomeBonus) {
        loadingProgress = 100;
        currentMilestone = nullptr;
        if (delegate)
            delegate->setLoadingProgress(100, 0);
        return;
    }
    // Up to the first milestone of a start all the shares before it count, at the highest of their rates.
    const char* name = milestoneName(step);
    float share = 0, rate = 0;
    AppLoaderMilestone* reached = nullptr;
    for (auto* milestone : getMilestones()->all<AppLoaderMilestone>()) {
        share += milestone->getProgressPercentage();
        rate = std::max(rate, milestone->getProgressRate());
        if (name && milestone->getName() && milestone->getName()->getText() == name) {
            reached = milestone;
            break;
        }
    }
    if (!reached || reached == currentMilestone)
        return;
    if (currentMilestone) {
        share = reached->getProgressPercentage();
        rate = reached->getProgressRate();
    }
    loadingProgress = static_cast<int>(share + static_cast<float>(loadingProgress));
    currentMilestone = reached;
    const float seconds = rate > 0 ? 100 / rate : 0;
    if (delegate)
        delegate->setLoadingProgress(static_cast<float>(loadingProgress), seconds);
    scheduler()->scheduleSelectorOnce(&ApplicationBootstrapper::onLoadingStepExpired, this, seconds, false);
}

void ApplicationBootstrapper::onLoadingStepExpired(float) {
    if (currentMilestone && currentMilestone->getName()->getText() == milestoneName(Step::ServerLogin))
        setLoadingProgress(Step::WelcomeBonus);
}
