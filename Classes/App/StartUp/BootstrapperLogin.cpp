/*
 * Takes the start through the social login, the push token and the server login. The social
 * callbacks build the credentials with generateActiveCredentials before they move on,
 * pushTokenReceived adds the device token to credentials that already exist, and
 * executeServerLogin sends them. onLoginComplete hands a usable answer to takeLogin, which spreads
 * player, session and settings over the services, or else reports the failed step. The steps are
 * joined by callbacks and share activeCredentials and pushNotificationsAllowed, and
 * setNextBootstrapStartedSubstate leads from one to the next.
 */
#include "Classes/App/StartUp/ApplicationBootstrapper.h"

#include <climits>

#include "Classes/App/IocContainer.h"
#include "Classes/App/StartUp/StartUpEvents.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/DeveloperTools/DebugUtils.h"
#include "Classes/Features/BoosterMultiplier/BoosterMultiplierController.h"
#include "Classes/Features/DynamicPopups/DynamicBannersController.h"
#include "Classes/Features/OpeningGames/PlayerServiceResourcesQueueMediator.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/Purchases/PurchaseTransactionsDAO.h"
#include "Classes/Features/VIPStatus/VIPStatusController.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Screens/GUINodeFactory.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Classes/Model/SmallEntities.h"
#include "Classes/Server/Analytics/FirstSessionTracking.h"
#include "Classes/Server/AuthorizationService.h"
#include "Classes/Server/Credentials.h"
#include "Classes/Server/FavouriteGamesService.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Server/Requestors/GamesBundleRequestor.h"
#include "Classes/Server/Transport/FetcherFactory.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/JSONUtils.h"
#include "Classes/Utils/Text/JsonFields.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Random.h"

using engine::Dictionary;
using engine::log;
using engine::String;
using SocialCode = SocialServiceCompleteCode;

// ---- The social network and push notifications

void ApplicationBootstrapper::executeFacebookLogin() {
    log("<boot> executeFacebookLogin called");
    log("<APP> APPLICATION TARGET: %s", TargetAppUtils::targetAppCode);
    locator()->getAudioEngine()->setMute(!SettingsManager::areSoundsEnabled());
    auto* social = locator()->getSocialService();
    const int launches = SettingsManager::getLaunchesSinceLastFBConnectDialog();
    const int repeat = generalConfiguration->getFBConnectDialogRepeatEveryLaunches();
    // A player who is already connected sees no dialog: the token is renewed, and
    // facebookTokenUpdated goes on from there.
    if (SettingsManager::isUserConnectedToFacebook())
        return social->updateFacebookToken(this, &ApplicationBootstrapper::facebookTokenUpdated);

    // INT_MAX asks for the dialog whatever the repeat is, even zero. Otherwise a repeat of 5
    // brings it once the count is 5 or more, and a repeat of zero or less never does.
    if (launches == INT_MAX || (repeat > 0 && launches >= repeat)) {
        constexpr float fadeSeconds = 0.3f;
        social->connectToFacebook(this, &ApplicationBootstrapper::connectingToFacebookCompleted);
        auto* manager = locator()->getGUIManager();
        manager->presentPopupLayer(manager->getNodeFactory()->createWelcomePopup(), fadeSeconds, false);
        return trackStartUp("facebook_login_popup");
    }
    // Without the dialog the start goes on as if the player had cancelled it. The null token and
    // id give credentials without a member key.
    connectingToFacebookCompleted(SocialCode::Cancelled, nullptr, nullptr);
    // The first launch doesn't count, nor does one that showed the dialog, since that has returned
    // above. The count can't be INT_MAX here for the same reason.
    if (!SettingsManager::isLaunchedFirstTime() && repeat >= 1)
        SettingsManager::incrementLaunchesSinceLastFBConnectDialog();
}

static bool isOffline() {
    return locator()->getDeviceManager()->getInternetConnectionType() == InternetConnectionTypeOffline;
}

void ApplicationBootstrapper::connectingToFacebookCompleted(SocialCode code, String* accessToken, String* userId) {
    log("<boot> connectingToFacebookCompleted called");
    // Only a failure without a connection holds the start up. A failure while online goes on to
    // the credentials just as a cancellation does.
    if (code == SocialCode::Failure && isOffline())
        return presentConnectionIssues();  // he isn't to start as a guest for that
    if (code == SocialCode::Success)
        trackStartUp("facebook_login_success");
    generateActiveCredentials(accessToken, userId);
    setNextBootstrapStartedSubstate();
}

void ApplicationBootstrapper::handlePushToken(float) {
    log("<boot> handlePushToken called");
    auto* device = locator()->getDeviceManager();
    // A token that the device already has needs no request, so the player's own setting stands in
    // for the answer. Without a token, a player who has turned notifications off is left alone
    // from the second launch on; in the first launch the device is asked in any case.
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
    // This holds until the login: takeLogin replaces it with the stored setting.
    pushNotificationsAllowed = success;
    if (!success)
        device->pushTokenWasNotRequested();
    // The token is read from the device, not from the argument, which may be null. If there are no
    // credentials yet nothing is lost, because generateActiveCredentials reads the same token when
    // it builds them.
    if (activeCredentials)
        activeCredentials->setDeviceToken(device->getPushToken());
    setNextBootstrapStartedSubstate();
}

// Both answers to the popup end in pushTokenReceived, so the start goes on either way: a yes by
// way of the device's request, closing at once and without a token.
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
    // The renewed token and id are taken from the settings; the arguments are ignored.
    if (code == SocialCode::Success) {
        generateActiveCredentials(SettingsManager::getAccessToken(), SettingsManager::getUserId());
    } else {
        // The restored ids have to go before the credentials are built, because
        // generateActiveCredentials writes them into the ref. In the other order the server would
        // still be sent the ids of the earlier member.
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
    // Four random numbers of eight hexadecimal digits each make an id of 32 digits; the padding
    // keeps that length, as 0x1a becomes 0000001a.
    id = deviceId && !deviceId->isEmpty()
             ? String::create(deviceId->getText())
             : String::createWithFormat("%08x%08x%08x%08x", engine::arc4random(), engine::arc4random(),
                                        engine::arc4random(), engine::arc4random());
    // Once stored, the id is found by the first check above, so later calls return the same one
    // even if the device's own id has changed.
    SettingsManager::setMvGDeviceId(id);
    return id;
}

void ApplicationBootstrapper::showToDevelopers(const char* key, const std::string& text) {
    locator()->getControllers()->getDebugInfoController()->setDebugInfo(key, String::create(text), this);
}

// Builds new credentials from the device, the settings and the configuration and puts them in
// place of the active ones. The token and the member key are optional; without them the
// credentials describe the installation alone.
void ApplicationBootstrapper::generateActiveCredentials(String* accessToken, String* memberKey) {
    constexpr const char* dictionaryBitMap = "14782";  // the parts of the games' data that this client reads
    const auto* device = locator()->getDeviceManager();

    // The source is the device's ad reference, or "app" if that is empty. A FakeAdRef in the
    // configuration overrides both.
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
    // This is the one entry that is left out when it is empty; the others are added whatever they
    // hold.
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
    // The same constant goes into the ref above, so both places name the same parts.
    credentials->setDictionaryBitMap(String::create(dictionaryBitMap));
    credentials->setMvGDeviceId(installationId(device));
    credentials->setDeviceType(Credentials::thisPlatform);
    const String json(JSONUtils::makeJSONValue(ref));
    credentials->setRef(String::create(RemoteMessageFactory::getCStringEscaped(&json, 1)));
    // The text "null" counts as missing, just like a null pointer. Token and key are set only as a
    // pair: if either is missing, the credentials get neither.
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
    // Taken before the request goes out, because onLoginComplete subtracts it to log how long the
    // login took.
    locator()->getLobbyEngine()->setAuthorizationTimestamp(TimeUtils::getCurrentTime());
    trackStartUp("login_get");
    // One of the social callbacks must have run by now, since they are what creates
    // activeCredentials.
    locator()->getRemoteEngineServices()->getAuthorizationService()->login(activeCredentials,
                                                                           DELEGATE(this, onLoginComplete));
}

void ApplicationBootstrapper::onLoginComplete(AuthorizationResult* result) {
    log("<boot> onLoginComplete called");
    // Taken first, so that the logged duration leaves out the work below.
    loginCompletionTime = TimeUtils::getCurrentTime();
    log("<boot>app loading: login request %f",
        loginCompletionTime - locator()->getLobbyEngine()->getAuthorizationTimestamp());
    const auto* player = result->getPlayer();
    if (result->isSuccess()) {
        // The clearing has to come before takeLogin, which stores the cross-platform id in this
        // same service.
        locator()->getCurrentSessionDataService()->clear();
        locator()->getControllers()->getDebugInfoController()->resetGlobalFlags();
        DebugUtils::bootstrapGlobalDebugActions();
        locator()->getControllers()->getDynamicPopupsController()->setIgnoreAddingMessages(false);
    }
    // These values are shown for a failed login too, with 0 as the id when there is no player.
    showToDevelopers("UserID", std::to_string(player ? player->getUserId() : 0));
    // The bundle's version is put behind that of the application: 3.1 and 57 give 3.1.57.
    showToDevelopers("BuildVersion", textOf(SettingsManager::getAppVersion()) + "." +
                                         std::to_string(locator()->getAppConfiguration()->getInt(
                                             "Server", "GameResources", "BundleVersion")));
    // Success alone isn't enough: without a player whose id is above 0 the login is handled as
    // failed, and takeLogin isn't reached.
    if (result->isSuccess() && player && player->getUserId() > 0)
        return takeLogin(result);
    failStep("<boot>Failed to login!",
             result->isSuccess() ? "Failed to log in (success=true, player=NULL)" : "Failed to log in (success=false)");
    trackLoginFailure("LoginDevice",
                      locator()->getRemoteEngineServices()->getAuthorizationService()->getLastLoginMethod());
}

// Spreads the answer over the services that need it and then lets the start go on. It uses the
// player without a check, so it may be called only after the test in onLoginComplete.
void ApplicationBootstrapper::takeLogin(AuthorizationResult* result) {
    auto* player = result->getPlayer();
    locator()->getCurrentSessionDataService()->setCrossPlatformUserId(player->getCrossPlatformUserId());
    locator()->getFetcherFactory()->setSessionData(result->getSessionData());
    // The next credentials carry this id in their ref as RestoredUserId, unless a failed token
    // update clears it first.
    SettingsManager::setRestoredUserId(String::create(std::to_string(player->getUserId())));
    // The setting on this device wins over the server's. The server is told only when the two
    // differ: with true here and false in the answer, true is sent.
    pushNotificationsAllowed = SettingsManager::areNotificationsEnabled();
    if (pushNotificationsAllowed != result->getAllowNotifications())
        locator()->getLobbyEngine()->updateAllowNotificationsSettings(pushNotificationsAllowed, nullptr);
    SettingsManager::setNotificationsEnabled(pushNotificationsAllowed);
    auto* punchProgram = locator()->getControllers()->getPunchProgramController();
    punchProgram->setIsActive(player->getPunchProgramEnabled());
    punchProgram->setPunchProgramMinRank(player->getPunchProgramMinRank());
    punchProgram->reset();
    locator()->getPlayerServiceResourcesQueueMediator()->cleanup();  // until the lobby is there
    auto* players = locator()->getActivePlayerService();
    // The comparison has to come before updateActivePlayer, which puts the new player in the old
    // one's place. A first login and a repeated login of the same player forget nothing.
    if (players->getActivePlayer() && !player->isEqual(players->getActivePlayer()))
        locator()->getLobbyEngine()->forgetPlayer();
    players->updateActivePlayer(player, false);
    players->setInSession(true);
    const auto* gameData = player->getGameData();
    // The server can have the stored purchase transactions wiped by setting this flag in the raw
    // game data. Without game data they stay.
    if (gameData && AbstractJsonParser::getBool(gameData->getRawJson(), "CleanPurchaseTransactionsDataFile"))
        locator()->getPurchaseTransactionsDAO()->clearAllTransactions();
    trackStartUp("login_success");
    locator()->getActivePlayerService()->setPendingRequest(result->getPendingRequest());
    locator()->getControllers()->getDynamicBannersController()->setup();
    if (player->isBeginner())
        locator()->getLobbyEngine()->setShouldDisplayDailyBonusPopup(false);
    if (locator()->getControllers()->getVIPStatusController()->shouldShowWelcomeMessage() &&
        FirstSessionTracking::isFirstSession()) {
        log("<NPE> FirstSessionTrackingProgressTypeLogin");
        FirstSessionTracking::trackProgress(0);
    }

    // The bundle and its configurations may both be absent; the list of favourites is then created
    // with a maximum of 0.
    const auto* bundle = result->getGamesBundle();
    const auto* configurations = bundle ? bundle->getGameConfigurationsBundle() : nullptr;
    locator()->getRemoteEngineServices()->getFavouriteGamesService()->init(FavouriteGamesList::create(
        player->getFavouriteGames(), configurations ? configurations->getInt("MaxFavoriteGames", 0) : 0));
    // A bundle that came with the login is passed on like the successful answer to a request of
    // its own, with this answer's response code and time. Then onGamesBundleReceived takes over,
    // and the substate is moved on here only when there is no bundle.
    if (bundle)
        onGamesBundleReceived(result->getGamesBundle(), DataRequestResultCode::Success,
                              static_cast<int>(result->getResultInfo()->getHttpResponseCode()),
                              result->getResultInfo()->getResponseReceivedTimestamp());
    else
        setNextBootstrapStartedSubstate();
}
