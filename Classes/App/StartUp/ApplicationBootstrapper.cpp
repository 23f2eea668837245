/*
 * Drives the start of the application as a machine with two levels: a state for the whole run and,
 * while it is Started, a substate for the current step. bootstrap() and the new logins first call
 * reset(), then enter the steps at different points. A step either moves on at once or leaves that
 * to its callback, which asks for the next substate. The last step sets Completed, whose handler
 * opens the lobby and leaves the machine Idle; a failed step shows the connection popup and sets
 * Failed. reportsCompletion decides whether the caller of bootstrap() hears of the end.
 */
#include "Classes/App/StartUp/ApplicationBootstrapper.h"

#include "Classes/App/StartUp/SplashSceneLayer.h"
#include "Classes/App/StartUp/StartUpEvents.h"
#include "Classes/Features/BoosterMultiplier/BoosterMultiplierController.h"
#include "Classes/Features/Challenges/ChallengesDataController.h"
#include "Classes/Features/DynamicPopups/DynamicBannersController.h"
#include "Classes/Features/OpeningGames/GameRulePolicy.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/Features/OpeningGames/PlayerServiceResourcesQueueMediator.h"
#include "Classes/Features/Promotions/PromotionsSchemeHandler.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/Purchases/PurchaseTransactionManager.h"
#include "Classes/Features/Tournaments/TournamentsController.h"
#include "Classes/Features/VIPStatus/VIPStatusController.h"
#include "Classes/GUI/Popups/ConnectionIssuePopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Messages/DynamicAdService.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Classes/Model/Results/CallResults.h"
#include "Classes/Model/Social/SocialCashbackController.h"
#include "Classes/Resources/ResourcesManagementPolicy.h"
#include "Classes/Server/AdRewards.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/Credentials.h"
#include "Classes/Server/GameEngine.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Server/SettleQueuedGameLotteryRewardService.h"
#include "Classes/Server/Transport/FetcherFactory.h"
#include "Classes/Server/Transport/RemoteResponse.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Objects/LazyService.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/JsonFields.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Values.h"
#include "Engine/Director/Director.h"
#include "Engine/Files/NotificationCenter.h"

using engine::log;
using engine::String;
using Step = BootstrapStartedSubstate;
using SocialCode = SocialServiceCompleteCode;

ApplicationBootstrapper::ApplicationBootstrapper() : milestones(engine::autoreleased(new LoadingMilestones)) {}

ApplicationBootstrapper::~ApplicationBootstrapper() = default;

// Uses the bootstrapper only if there is one already. Null can therefore mean that there is no
// bootstrapper or that it has no configuration yet.
GeneralConfiguration* ApplicationBootstrapper::findGeneralConfiguration() {
    auto* bootstrapper = LazyService<ApplicationBootstrapper>::existing();
    return bootstrapper ? bootstrapper->getGeneralConfiguration() : nullptr;
}

// Puts a stub in place of a missing configuration, so callers can chain calls on the result. The
// stub isn't stored: findGeneralConfiguration() still returns null afterwards.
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

void ApplicationBootstrapper::setActiveCredentials(Credentials* credentials) {
    activeCredentials = credentials;
}

// ---- The machine

void ApplicationBootstrapper::bootstrap(engine::Object* application, CompletionSelector selector) {
    locator()->getControllers()->getPunchProgramController()->tryInit();
    // The old session has to be gone before the splash and the first step. The completion fields
    // are set before the machine starts, because a step may run on, or fail, within this same
    // call.
    reset();
    locator()->getGUIManager()->presentSplashScene(SplashSceneType::Default, false);
    reportsCompletion = true;
    completionTarget = application;
    completionSelector = selector;
    locator()->getPromotionsSchemeHandler()->listenExternalPromotionEvents();
    // The next substate is the current one plus one, so None makes the run begin with the first
    // real step, wherever the last run stopped.
    substate = Step::None;
    setNextBootstrapStartedSubstate();
    trackStartUp("loader_show");
}

// Takes the application back to the point before a login: game, session, popups, tournaments and
// per-player controllers are cleared, and the file lookup is built again. It shows no scene and
// starts no step; the callers do that.
void ApplicationBootstrapper::reset() {
    // Started comes first and has no handler of its own. From here on reloginToFacebook() returns
    // at once, so a second login can't cut into this one.
    setBootstrapState(BootstrapState::Started);
    auto* launcher = locator()->getControllers()->getGameZoneLauncher();
    launcher->cancelLaunching();  // a download that ends now opens no game above the splash
    // The running game hears that its scenes are gone while the launcher still holds it; the next
    // line lets go of it.
    if (auto* session = launcher->getGameController())
        session->onScenesGone();
    launcher->setGameController(nullptr);  // else no game opens any more
    launcher->setUnlockedGameZone(nullptr);
    locator()->getLobbyEngine()->setShouldDisplayPopupsInLobbyOnNextEnter(true);  // he was on his way to that game
    locator()->getFetcherFactory()->setSessionData(nullptr);
    locator()->getActivePlayerService()->setInSession(false);
    // Here and for the tournaments and the cashback, existing() avoids creating a service only to
    // clear it.
    if (auto* purchases = LazyService<PurchaseTransactionManager>::existing())
        purchases->leave();
    auto* popups = locator()->getControllers()->getDynamicPopupsController();
    popups->clearPerLoginMessagesCache();
    popups->clearAllMessages();
    locator()->getControllers()->getDynamicBannersController()->clearAllMessages();
    // Stays off until handleBootstrapCompletion() turns the events on again, after the lobby is
    // presented.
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
    // Lookup dictionaries form a stack, so the old ones are popped until none is left. Otherwise
    // each new login would add two more. The common bundle goes in first and the one of the target
    // application on top of it.
    while (files->getFilenameLookupDictionary())
        files->popFilenameLookupDictionary();
    FilesManager::pushFilenameLookupDictionary(String::create("common_bundle"), true);
    FilesManager::pushFilenameLookupDictionary(String::create(std::string(TargetAppUtils::targetAppCode) + "_bundle"),
                                               true);
    milestones->restart();
}

// Takes the flag as an object and unwraps it. Null or another type is reported and starts no
// login, so the current session stays untouched.
void ApplicationBootstrapper::reloginToFacebookObj(engine::Object* updateToken) {
    const auto* flag = engine::cast<engine::Boolean>(updateToken);
    if (!flag)
        return REPORT_ASSERTION("A new login needs a boolean object");
    reloginToFacebook(flag->getValue());
}

// Logs in again without the whole start. It does nothing while a run is Started, but works from
// Idle and also after a failure.
void ApplicationBootstrapper::reloginToFacebook(bool updateToken) {
    if (state == BootstrapState::Started)
        return;
    reset();
    returnToSplash();
    // The target given to bootstrap() hears neither success nor failure of this run.
    reportsCompletion = false;
    // There are three cases. Without a stored login the credentials are made from nulls; with one
    // and no update, from the stored token and id. With an update none are made here, and the run
    // enters at SocialToken instead of ServerLogin.
    const bool isConnected = SettingsManager::isUserConnectedToFacebook();
    if (!isConnected)
        generateActiveCredentials(nullptr, nullptr);
    else if (!updateToken)
        generateActiveCredentials(SettingsManager::getAccessToken(), SettingsManager::getUserId());
    substate = Step::None;  // the step begins even if the last login ended on it
    setBootstrapStartedSubstate(isConnected && updateToken ? Step::SocialToken : Step::ServerLogin);
}

void ApplicationBootstrapper::returnToSplash() {
    // Dismissing a popup can make its owner open another, so one pass may not empty the queue. A
    // chain of three popups takes three passes; one that never ends is left after 20 instead of
    // hanging the application.
    constexpr int patience = 20;  // with those who open the next popup when theirs has gone
    auto* manager = locator()->getGUIManager();
    locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
    manager->popToRootScene();
    for (int turn = 0; turn < patience && manager->getPopupsInQueueNumber() > 0; ++turn)
        manager->dismissAllPopupLayers(0);
}

// Only clears the session and shows the popup. The login itself waits for
// reconnectPopupLayerDidClose(), as this object is passed as the popup's listener.
void ApplicationBootstrapper::reopenFacebookSession() {
    reset();
    reportsCompletion = false;
    locator()->getGUIManager()->presentReconnectPopupLayer(this);
}

void ApplicationBootstrapper::reconnectPopupLayerDidClose() {
    // reset() ran before the popup opened, so a launch begun since then has to be stopped as well.
    locator()->getControllers()->getGameZoneLauncher()->cancelLaunching();
    returnToSplash();
    trackStartUp("facebook_login_get");
    setBootstrapState(BootstrapState::Started);
    // Assigned directly, not through the setter: the setter would perform the step, while here the
    // login is requested by hand below. The assignment still matters, because the next substate is
    // counted from it.
    substate = Step::SocialLogin;
    auto* social = locator()->getSocialService();
    // The listener must be recorded before the request, which carries no target of its own.
    social->connectToFacebook(this, &ApplicationBootstrapper::connectingToFacebookCompleted);
    social->connectToFacebookRequested();
}

// Handlers run only on a change, so setting Failed twice reports one failure.
void ApplicationBootstrapper::setBootstrapState(BootstrapState newState) {
    if (newState == state)
        return;
    state = newState;
    // The completion handler sets Idle before it returns. The second test reads the state anew and
    // so sees Idle, not Completed.
    if (state == BootstrapState::Completed)
        handleBootstrapCompletion();
    if (state == BootstrapState::Failed)
        handleBootstrapFailure();
}

void ApplicationBootstrapper::setBootstrapStartedSubstate(Step newSubstate) {
    // Setting the current step again does nothing. To repeat a step through this setter, put the
    // substate back to None first, as reloginToFacebook() does.
    if (newSubstate == substate)
        return;
    substate = newSubstate;
    milestones->reach(substate);
    performCurrentBootstrapStartedSubstate();
}

void ApplicationBootstrapper::setNextBootstrapStartedSubstate() {
    // The order of the enumerators is the order of the run, and their values must have no gaps.
    // The call advances from whatever step is current, so a callback that asks twice would skip a
    // step.
    setBootstrapStartedSubstate(static_cast<Step>(static_cast<int>(substate) + 1));
}

// Lets a step run only when the kind of connection is known and not offline. The substate is
// already set by then, so a held-back step isn't lost: calling this method again performs the same
// one.
void ApplicationBootstrapper::performCurrentBootstrapStartedSubstate() {
    constexpr float secondsBetweenChecks = 0.5f;
    // Drops the check left by an earlier call, which would otherwise go on and perform the step a
    // second time.
    startUpScheduler()->unscheduleSelector(&ApplicationBootstrapper::checkConnectionAgain, this);
    switch (locator()->getDeviceManager()->getInternetConnectionType()) {
        case InternetConnectionTypeUnknown:
            startUpScheduler()->scheduleSelector(&ApplicationBootstrapper::checkConnectionAgain, this,
                                                 secondsBetweenChecks, false);
            return log("<boot> Ignored next substate due to connection type unknown!");
        // Shows the popup but leaves the state at Started, so the caller of bootstrap() isn't told
        // of a failure here.
        case InternetConnectionTypeOffline:
            presentConnectionIssues();
            return log("<boot> Ignored next substate due to connection type offline!");
        default:
            break;
    }
    log("<boot> Launched next substate: %d", static_cast<int>(substate));
    performStep();
}

// Starts the work of the current step. Most cases return right after starting it, and the run goes
// on when a callback calls setNextBootstrapStartedSubstate().
void ApplicationBootstrapper::performStep() {
    constexpr double pushTokenDelay = 0.1, defaultCompletionDelay = 0.5;
    switch (substate) {
        case Step::None:
            break;
        case Step::OnDemandResources:
            log("<boot> startOnDemandResources INITIAL REQUESTED");
            // With no work to wait for, the step moves on within the same call, as Reserved does.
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
            return startUpScheduler()->scheduleSelectorOnce(&ApplicationBootstrapper::handlePushToken, this,
                                                            pushTokenDelay, false);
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
            // A configured delay of 2 waits two seconds. With 0, a negative value or no
            // configuration, the default of 0.5 applies.
            const double delay = generalConfiguration ? generalConfiguration->getBootstrapCompletionDelay() : 0;
            return startUpScheduler()->scheduleSelectorOnce(&ApplicationBootstrapper::checkForWelcomeBonus, this,
                                                            delay > 0 ? delay : defaultCompletionDelay, false);
        }
        case Step::Completed:
            // Leaves the level of steps: the change of state runs handleBootstrapCompletion()
            // within this call.
            return setBootstrapState(BootstrapState::Completed);
    }
}

void ApplicationBootstrapper::presentConnectionIssues() {
    locator()->getGUIManager()->presentConnectionIssuesPopup(this);
}

// The reason must be the one the step raised the spinner with, so that the right claim on it is
// released. The popup is requested before the state changes, because Failed calls the caller's
// selector at once.
void ApplicationBootstrapper::failStep(const char* message, const char* spinnerReason) {
    log("%s", message);
    locator()->getGUIManager()->decrementOverlaySpinnerNecessarity(spinnerReason);
    presentConnectionIssues();
    setBootstrapState(BootstrapState::Failed);
}

// ---- The end

/// The server has answered since.
static void closeConnectionIssues() {
    const auto popups = engine::Director::sharedDirector()->getPopupsQueue()->all<ConnectionIssuePopupLayer>();
    // The strong pointer keeps the popup alive while the manager dismisses it.
    for (const StrongPointer<ConnectionIssuePopupLayer> popup : popups)
        locator()->getGUIManager()->dismissPopupLayer(popup);
}

// Runs after a new login as well as after the first start, so what it sets up must bear being set
// up again. The order counts: player figures before the notification, the lobby before a forced
// game, and Idle last.
void ApplicationBootstrapper::handleBootstrapCompletion() {
    closeConnectionIssues();
    loadGameAssetsVersions();
    auto* preloading = locator()->getPlayerServiceResourcesQueueMediator();
    // Clears what an earlier run left in the queue before setting it up for this one.
    preloading->cleanup();
    preloading->setup();
    // Initialized early, but asked for unfinished purchases only further down, once the lobby has
    // been presented.
    auto* purchases = locator()->getPurchaseTransactionManager();
    purchases->initialize();
    auto* player = locator()->getActivePlayerService();
    player->updatePremiumTurboBonusDuration();
    player->updateSecondsToSpecialBonusActivation();
    engine::NotificationCenter::sharedNotificationCenter()->postNotification("userInfoChanged");
    locator()->getGUIManager()->presentLobbyScene();
    openForcedGame();
    locator()->getPromotionsSchemeHandler()->enablePendingEvents();
    // The answer comes to queuedCardsSettled(), which updates the player and leaves the machine
    // alone.
    locator()->getRemoteEngineServices()->getSettleQueuedGameLotteryRewardService()->restoreSettleRequestBodies(
        DELEGATE(this, queuedCardsSettled));
    purchases->requestForIncompletePurchases();
    AdRewards::shared()->settleKept();
    locator()->getGameEngine()->getUnsettledWins()->retry();
    locator()->getGATracker()->trackEvent(String::create("Facebook"), String::create("LoginStatusVerified"),
                                          locator()->getSocialService()->getDeviceInfoString());
    // The login event is tracked on both paths: after the answer about permissions for a connected
    // player, directly for the others.
    if (SettingsManager::isUserConnectedToFacebook())
        locator()->getSocialService()->checkForPublishPermissions(this,
                                                                  &ApplicationBootstrapper::publishPermissionsVerified);
    else
        publishPermissionsVerified(SocialCode::Success);
    if (reportsCompletion)
        completionSelector.call(completionTarget, BootstrapCompleteCode::Complete);
    trackStartUp("loader_closed");
    // Idle is neither Started nor Completed, so reloginToFacebook() is open again from here.
    setBootstrapState(BootstrapState::Idle);
}

/// A message can send the player to a game as soon as he is there.
void ApplicationBootstrapper::openForcedGame() {
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    const auto* messages = player ? player->getMessages() : nullptr;
    if (!messages)
        return;
    // The first message that forces a game, has data and names an available zone wins. One that
    // fails a test is passed over, so a locked game in the first message doesn't stop the second
    // from opening its own.
    for (const auto* message : messages->all<EventMessage>()) {
        const auto* data = message->isForceGameOpen() ? message->getData() : nullptr;
        auto* zone = data ? locator()->getGamesModel()->getGameZoneWithZoneId(data->getOpenGameZoneID()) : nullptr;
        if (!zone || locator()->getGameRulePolicy()->getGameZoneStatus(zone) != GameZoneStatus::Available)
            continue;
        // The required rounds and the source of the opening are put in place before the launch, so
        // they are there when the game starts.
        locator()->getCurrentSessionDataService()->setRoundsRequiredToLeaveGame(data->getRequiredRounds());
        locator()->getVizidTracker()->getEventData("opengame")->setObject(String::create("ForceOpen"), "Source");
        locator()->getControllers()->getGameZoneLauncher()->launch(zone, false);
        return locator()->getControllers()->getTournamentsController()->updateTournamentsLobbyInfo();
    }
}

// The code is ignored: the login counts whether or not the player may publish.
void ApplicationBootstrapper::publishPermissionsVerified(SocialCode) {
    locator()->getVizidTracker()->trackLoginEvent(locator()->getActivePlayerService()->getActivePlayer());
}

// Tracks the failure for new logins too, but calls the selector only for a run begun by
// bootstrap().
void ApplicationBootstrapper::handleBootstrapFailure() {
    locator()->getGATracker()->trackEvent(String::create("Facebook"), String::create("LoginStatusFailed"),
                                          locator()->getSocialService()->getDeviceInfoString());
    if (reportsCompletion)
        completionSelector.call(completionTarget, BootstrapCompleteCode::Failed);
}

// Asks for the list of asset versions that fits the device. Completion goes on without waiting for
// the answer.
void ApplicationBootstrapper::loadGameAssetsVersions() {
    const bool isTablet = locator()->getDeviceTypeRulePolicy()->isTablet();
    const auto* folder = currentGeneralConfiguration()->getGamesVersionsUrl();
    // The slash is added here: a folder "games/versions" becomes "games/versions/phone.json" on a
    // phone.
    const String url(folder->getText() + (isTablet ? "/tablet.json" : "/phone.json"));
    auto* fetcher =
        locator()->getFetcherFactory()->create(&url, this, &ApplicationBootstrapper::gameAssetsVersionsLoaded);
    fetcher->setContentType(String::create("application/json; charset=UTF-8"));
    fetcher->enqueue(0);
}

void ApplicationBootstrapper::gameAssetsVersionsLoaded(RemoteResponse* response) {
    // After a failed request nothing is set, so the policy keeps the configuration it had.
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

// Moves on whatever the result, as a reward that couldn't be settled mustn't hold up the start.
// The player is replaced only for status 1.
void ApplicationBootstrapper::onSettleQueuedGameLotteryRewardReceived(SettleQueuedGameLotteryRewardResult* result) {
    constexpr int settled = 1;
    if (result && result->getStatusCode() == settled)
        locator()->getActivePlayerService()->updateActivePlayer(result->getPlayer(), false);
    setNextBootstrapStartedSubstate();
}

// Unlike the method above, it asks for no next step: its request is sent after the last one, where
// there is nothing left to advance to.
void ApplicationBootstrapper::queuedCardsSettled(SettleQueuedGameLotteryRewardResult* result) {
    if (result && result->isSuccess())
        locator()->getActivePlayerService()->updateActivePlayer(result->getPlayer(), false);
}

void ApplicationBootstrapper::executeInsetDeviceCheck() {
    log("<boot> executeInsetDeviceCheck called");
    auto* device = locator()->getDeviceManager();
    // A rectangle equal to a default one counts as not measured yet, so the device is asked and
    // insetDevicePassed() serves as its callback. With a known rectangle the same method is called
    // directly, and both ways lead to updateInsets().
    if (device->getDeviceInsetRect() == engine::Rect())
        device->executeSafeInsetAreaCheck(this, &ApplicationBootstrapper::insetDevicePassed);
    else
        insetDevicePassed();
}

void ApplicationBootstrapper::insetDevicePassed() {
    log("<boot> insetDevicePassed called");
    locator()->getDeviceManager()->updateInsets();
}
