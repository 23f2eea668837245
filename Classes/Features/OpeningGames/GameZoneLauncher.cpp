/*
 * Takes the player into a game and out again, with one GameController per session. On the way in,
 * launch either starts the session at once or queues the pack and leaves the start to
 * onDownloadComplete. The way out is a chain of callbacks: goBackToLobby reports to the server,
 * the answer leads on to the queued lottery rewards, then to the lobby's atlases, and
 * onLobbyAtlasesPreloaded closes the session. If an unlocked game is waiting, switchToUnlockedGame
 * replaces that chain. The launching zone, the game to leave and the waiting flag tell late
 * callbacks whether they still matter.
 */
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/OpeningGames/GameRulePolicy.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Resources/AtlasManager.h"
#include "Classes/Server/Analytics/FirstSessionTracking.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Server/PlayerServices.h"
#include "Classes/Server/SettleQueuedGameLotteryRewardService.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Server/WriteErrorToElmahService.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Base/Log.h"
#include "Engine/Director/Director.h"
#include "Engine/Files/NotificationCenter.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::Array;
using engine::String;
using Observer = GameZoneLauncherObserver;

static void track(const char* category, const char* action, const GameZone* zone) {
    locator()->getGATracker()->trackEvent(category, action, zone ? textOf(zone->getName()).c_str() : "");
}

GameplayEngine* GameZoneLauncher::findGameplayEngine() const {
    return getGameController() ? getGameController()->getGameplayEngine() : nullptr;
}

GameZone* GameZoneLauncher::findOpenGameZone() const {
    return getGameController() ? getGameController()->getGameZone() : nullptr;
}

// ---- Into a game

void GameZoneLauncher::launchDefaultGameZone() {
    launch(locator()->getGamesModel()->getDefaultGameZone(), true);
}

void GameZoneLauncher::launchJustUnlocked() {
    // The strong pointer keeps the zone alive while it is launched and then cleared. The wish is
    // cleared whether the launch started the game, began a download or was turned down.
    const StrongPointer<GameZone> zone = getUnlockedGameZone();
    if (!zone)
        return;
    launch(zone, false);
    setUnlockedGameZone(nullptr);
}

/// Whether the game can't be opened with what is on the device.
static bool needsDownload(const GameZone* zone) {
    // A game that needs no external pack is ready as it is. For the others a pack on the device is
    // not enough: it must also be up to date and of the right size.
    const auto* policy = locator()->getResourcesManagementPolicy();
    if (!policy->shouldUseExternalResourcesPack(zone))
        return false;
    return !GameResourcesLoader::isGameDownloaded(zone) ||
           policy->shouldCheckExternalResourcesPackUpdateDueToResourcesBundleVersion(zone) ||
           policy->shouldForceUpdateExternalResourcesPack(zone) ||
           !GameResourcesLoader::isResourcesSizeAppropriate(zone->getName());
}

void GameZoneLauncher::launch(const GameZone* chosen, bool presentLobbyFirst) {
    // The session works with the games model's own zone of this id, not with the object that was
    // passed in.
    const StrongPointer<GameZone> zone =
        chosen ? locator()->getGamesModel()->getGameZoneWithZoneId(chosen->getZoneId()) : nullptr;
    if (!zone)
        return REPORT_ASSERTION("Only games of the games bundle can be launched");
    // Sent before the checks for the connection and for a repeated launch, so observers can't
    // count on onGameZoneLaunched to follow.
    observers.notify(&Observer::onLaunchStarted, zone.getObject());
    // Kept in a member because startGame may run much later, after a download.
    isLobbyPresentedFirst = presentLobbyFirst;
    track("Games", "Game Click", zone);
    FirstSessionTracking::trackProgress(FirstSessionTracking::progressForGame(zone->getZoneId()));
    if (locator()->getDeviceManager()->getInternetConnectionType() == InternetConnectionTypeOffline)
        return locator()->getGUIManager()->presentConnectionIssuesPopup(nullptr);

    const std::string name = textOf(zone->getName());
    // Stops a second tap while the pack is downloading. Another game does get through and takes
    // over as the launching zone; the first pack's completion then opens nothing.
    if (getLaunchingGameZone() && textOf(getLaunchingGameZone()->getName()) == name)
        return engine::log("Tried to launch the same gamezone as launching: %s.", name.c_str());
    engine::log("Launching gamezone: %s", name.c_str());
    if (needsDownload(zone))
        downloadPack(zone);
    else
        startGame(zone);
}

void GameZoneLauncher::downloadPack(GameZone* zone) {
    engine::log("Downloading pack!");
    // Must be set before the queue gets the zone, because both download callbacks ignore a zone
    // that isn't the launching one.
    setLaunchingGameZone(zone);
    auto* queue = locator()->getResourcesDownloadQueue();
    queue->addObsever(this);
    queue->addOrBringWithHighestPriority(zone);
    // Pages count from 0, so a game on the third page gives 2. The lobby is set to the first page
    // that holds the game; if none does, its index stays as it was.
    int page = 0;
    for (const auto* zones : locator()->getGamesModel()->getGamesBundle()->getSortedGamesZonesByPages()->all<Array>()) {
        if (zones->containsObject(zone))
            return locator()->getLobbyEngine()->setLastViewedGameSelectorPageIndex(page);
        ++page;
    }
}

void GameZoneLauncher::startGame(GameZone* zone) {
    // One session at a time: whoever closes a game has to clear the controller before the next one
    // can start.
    if (getGameController())
        return;
    // The controller is null for a game that the application can't build. The zone is then still
    // noted as the last launched one, but observers don't hear of a launch.
    const StrongPointer<::GameController> controller = ::GameController::create(zone);
    setGameController(controller);
    if (controller)
        controller->startGame(isLobbyPresentedFirst);
    setLastLaunchedGameZone(zone);
    setLaunchingGameZone(nullptr);
    if (controller)
        observers.notify(&Observer::onGameZoneLaunched, zone);
}

void GameZoneLauncher::onDownloadComplete(GameZone* zone) {
    if (!getLaunchingGameZone() || !getLaunchingGameZone()->isEqual(zone))
        return;
    // Clearing the launching zone may release it, so a strong pointer holds it for the rest of the
    // method.
    const StrongPointer<GameZone> kept = getLaunchingGameZone();
    setLaunchingGameZone(nullptr);  // else the player's next try would count as the same one
    // During a login or a social connection the finished pack doesn't open its game; the player
    // has to choose it again. The same goes for a game whose status is no longer available.
    const bool isPlayerBusy =
        locator()->getSocialService()->isConnecting() || locator()->getLobbyEngine()->getIsLoginSequence();
    if (!DEBUG_ON_DOWNLOAD_SKIP_LAUNCHIG_GAME && !isPlayerBusy && locator()->getGameRulePolicy()->isGameAvailable(kept))
        startGame(kept);
}

void GameZoneLauncher::onDownloadFailed(GameZone* zone, GamePackDownloadCompleteCode code, int, String* message,
                                        double) {
    if (!getLaunchingGameZone() || !getLaunchingGameZone()->isEqual(zone))
        return;
    // Cleared after a failure as well, or launch would reject the next try as a repeated one.
    setLaunchingGameZone(nullptr);
    const auto report = [&]() -> std::string {
        switch (code) {
            case GamePackDownloadCompleteCode::Success:
                return "Successfully downloaded game pack";
            case GamePackDownloadCompleteCode::Uncompress:
                return "Failed to uncompress game pack";
            case GamePackDownloadCompleteCode::CreateFile:
                return "Failed to create game pack file";
            case GamePackDownloadCompleteCode::Cancelled:
                return "User cancelled game pack download";
            default:
                return textOf(message);
        }
    };
    locator()->getRemoteEngineServices()->getWriteErrorToElmahService()->writeErrorMessage(
        String::create("assets manager"), String::create("could not load app resources " + textOf(zone->getName())),
        String::create(report()));
}

// ---- Out of a game

void GameZoneLauncher::goBackToLobby(engine::Object* target, engine::CallSelector action) {
    constexpr double patience = 8;
    // A bonus can't be left for the lobby; the request is dropped without calling the action.
    if (getGameController() && getGameController()->isInBonus())
        return;
    locator()->getGATracker()->trackEvent("General", "Leave Game");
    if (getUnlockedGameZone())
        return switchToUnlockedGame();
    lobbyTarget = target;
    lobbyCompleteAction = action;
    track("Games", "Back to Lobby Click", getLastLaunchedGameZone());
    engine::NotificationCenter::sharedNotificationCenter()->postNotification("kBacktoLobbyNotification");
    locator()->getAudioEngine()->playSoundEffect("button_click.wav");
    // Remembered so that onLobbyAtlasesPreloaded can tell whether this is still the current
    // session when the atlases arrive.
    gameToLeave = getGameController();
    lobbySpinner.show("Pre-loading lobby atlases");
    // The flag is up and the timer set before the request goes out, so they are in place however
    // soon the answer comes. If loadLobbyAtlasses hasn't cancelled the timer within 8 seconds,
    // stopWaitingForServer is called.
    isWaitingForServer = true;
    engine::Director::sharedDirector()->getScheduler()->scheduleSelectorOnce(&GameZoneLauncher::stopWaitingForServer,
                                                                             this, patience, false);
    const String event("BackToLobby");
    locator()->getRemoteEngineServices()->getDispatchGameEventService()->dispatchGameEventMessage(
        &event, false, DELEGATE(this, onDispatchGameEventReceived));
}

void GameZoneLauncher::switchToUnlockedGame() {
    constexpr double untilTheOldGameHasGone = 0.1;
    const StrongPointer<::GameController> controller = getGameController();
    const auto* running = controller ? controller->getGameZoneName() : nullptr;
    const auto* unlocked = getUnlockedGameZone()->getName();
    // This way doesn't end in the lobby, so the action meant for it is dropped.
    lobbyTarget = nullptr;
    lobbyCompleteAction = nullptr;
    if (running && unlocked) {
        engine::log("OPEN_GAME: %s %s", running->getCString(), unlocked->getCString());
        // The unlocked game is the one already running: the session goes on and just the wish is
        // cleared.
        if (running->isEqual(unlocked))
            return setUnlockedGameZone(nullptr);
    }
    // Asked while the session is still open, since onGameCompleted begins to take it down.
    const bool wasMechanical = controller && controller->isMechanicalSlot();
    if (controller)
        controller->onGameCompleted();
    // Such games share a configuration, which the old one is about to release.
    if (wasMechanical && ::GameController::isMechanicalGameZone(getUnlockedGameZone()))
        engine::Director::sharedDirector()->getScheduler()->scheduleSelectorOnce(&GameZoneLauncher::onStartNewGame,
                                                                                 this, untilTheOldGameHasGone, false);
    else
        onStartNewGame();
}

void GameZoneLauncher::onStartNewGame(float) {
    // The order counts. Observers get the old zone before a launch overwrites it, and the
    // controller is cleared because startGame does nothing while one is set. playDefaultGame comes
    // last and so looks at the new game if it has started.
    observers.notify(&Observer::onGameZoneClosed, getLastLaunchedGameZone());
    setGameController(nullptr);
    launchJustUnlocked();
    playDefaultGame();
}

void GameZoneLauncher::onDispatchGameEventReceived(DispatchGameEventResult* result) {
    auto* popups = locator()->getControllers()->getDynamicPopupsController();
    // A missing or failed result adds no popups but doesn't stop the way to the lobby.
    if (const auto* messages = result && result->isSuccess() ? result->getMessagesCallback() : nullptr)
        for (auto* message : messages->all<EventMessage>())
            popups->add(message);
    locator()->getRemoteEngineServices()->getSettleQueuedGameLotteryRewardService()->restoreSettleRequestBodies(
        DELEGATE(this, loadLobbyAtlasses));
}

void GameZoneLauncher::loadLobbyAtlasses(SettleQueuedGameLotteryRewardResult*) {
    // Lets one call through per request to leave; a late answer finds the flag down and does
    // nothing.
    if (!std::exchange(isWaitingForServer, false))
        return;
    engine::Director::sharedDirector()->getScheduler()->unscheduleSelector(&GameZoneLauncher::stopWaitingForServer,
                                                                           this);
    const float seconds =
        locator()->getAppConfiguration()->getFloat("Application", "Lobby", "Atlas", "LoadingDuration");
    locator()->getAtlasManager()->retainAtlasesAsynchronously(getLobbyAtlasDescriptorTags(), seconds, this,
                                                              &GameZoneLauncher::onLobbyAtlasesPreloaded, nullptr);
    track("Games", "Back to Lobby Succeed", getLastLaunchedGameZone());
    locator()->getControllers()->getDynamicPopupsController()->activateBackToLobbyMessages();
    playDefaultGame();
}

void GameZoneLauncher::onLobbyAtlasesPreloaded(bool, engine::Object*) {
    // Keeps the session alive through onGameCompleted and until this method ends.
    const StrongPointer<::GameController> controller = getGameController();
    // If a login has put another session in place, that one is left alone and the action isn't
    // called, but the atlases and the spinner are still cleaned up. Without a session on either
    // side the two match, and the lobby's action runs.
    const bool isStillDue =
        controller == std::exchange(gameToLeave, nullptr);  // else a new login was faster, and he is in another game
    if (controller && isStillDue) {
        // Read before onGameCompleted, after which the round may be gone.
        const bool isRoundLeft = controller->getGameplay() && controller->getGameplay()->getCurrentRound();
        controller->onGameCompleted();
        if (isRoundLeft)  // the server may have paid what the game had still to show
            locator()->getLobbyEngine()->pullPlayer();
    }
    locator()->getAtlasManager()->autoreleaseAtlasesByTags(getLobbyAtlasDescriptorTags());
    lobbySpinner.hide("Lobby atlases preloaded");
    // Both are taken out before the early return, so an outdated action can't run on a later way
    // to the lobby.
    const auto target = std::exchange(lobbyTarget, nullptr);
    const auto action = std::exchange(lobbyCompleteAction, nullptr);
    if (!isStillDue)
        return;
    observers.notify(&Observer::onGameZoneClosed, getLastLaunchedGameZone());
    // The controller is still set during the action, so findOpenGameZone can name the old game
    // there, while startGame would refuse a new one.
    action.call(target);
    setGameController(nullptr);
}

Array* GameZoneLauncher::getLobbyAtlasDescriptorTags() {
    // Besides the two fixed tags there is one icon for each game inside a room: "bingo" gives
    // "bingo_icon". Zones that aren't rooms add nothing.
    auto* tags = Array::create({String::create("lobby"), String::create("comingsoon_icon")});
    if (const auto* rooms = locator()->getGamesModel()->getGamesBundle()->getGameZones())
        for (const auto* room : rooms->all<GameZone>())
            if (room->isRoom())
                for (const auto* game : room->getSubZones()->all<GameZone>())
                    tags->addObject(String::create(textOf(game->getName()) + "_icon"));
    return tags;
}

void GameZoneLauncher::playDefaultGame() const {
    if (getLastLaunchedGameZone() && locator()->getGameRulePolicy()->isGameDefault(getLastLaunchedGameZone()))
        SettingsManager::playDefaultGame();
}
