/*
 * Carries a mini game from the request to start it to the player's new balance. A game whose pack
 * is missing or old waits as MiniGameToLaunch until the download ends; then the pack is opened,
 * the atlases load behind a preload scene and the game scene follows. launchedMiniGame marks a
 * running game, while packRetainCount keeps the pack open for the game and for the win popup after
 * it. The settled player is held back until both are over, so the balance does not change under a
 * running game. reset() can cut this path off at any point.
 */
#include "Classes/Features/SocialCashback/SocialCashbackMiniGameLauncher.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/Features/SocialCashback/SCMGVurivezuriVavurPreloadSceneLayer.h"
#include "Classes/Features/SocialCashback/SCMGVurivezuriVavurSceneLayer.h"
#include "Classes/Features/SocialCashback/SocialCashbackTracking.h"
#include "Classes/Features/Tournaments/TournamentsController.h"
#include "Classes/GUI/Popups/CCBMegaWinLikePopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Resources/AtlasManager.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Server/FeatureServices.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Random.h"
#include "Engine/Director/Director.h"
#include "Engine/Files/NotificationCenter.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::Array;
using engine::String;
using Launcher = SocialCashbackMiniGameLauncher;
namespace Event = SocialCashbackTracking::Event;

static constexpr const char* packName = "_miniGame_vurivezuriVavur";
static constexpr const char* atlasTag = "minigame";

static engine::Scheduler* scheduler() {
    return engine::Director::sharedDirector()->getScheduler();
}

Launcher::SocialCashbackMiniGameLauncher() = default;
Launcher::~SocialCashbackMiniGameLauncher() = default;

bool Launcher::init(SocialCashbackMiniGameDownloadDelegate* delegate) {
    // Held weakly, so each use checks first whether the delegate is still there.
    downloadDelegate = delegate;
    locator()->getControllers()->getGameZoneLauncher()->addObsever(this);
    locator()->getRemoteEngineServices()->getSettleSocialCashbackMiniGameService()->registerListener(
        DELEGATE(this, onMiniGameSettled));
    return true;
}

void Launcher::startMiniGame(SocialCashbackMiniGame* miniGame, bool inLobby) {
    if (!miniGame)
        return REPORT_ASSERTION("cashbackMiniGame may not be NULL!");
    if (launchedMiniGame)
        return REPORT_ASSERTION("Can not start mini game while already in mini game!");
    locator()->getControllers()->getGameZoneLauncher()->cancelLaunching();
    // With a current pack the game starts at once and never becomes MiniGameToLaunch.
    if (isMiniGameLoaded())
        return _startMiniGame(miniGame);
    // Set before the download, whose callbacks read it. If a download is already running, no
    // second one starts, and its end launches the game that was set last.
    setMiniGameToLaunch(miniGame);
    downloadMiniGame(inLobby);
}

// The player has gone into a game zone instead. A running download goes on, but finds no game to
// start when it ends.
void Launcher::onLaunchStarted(GameZone*) {
    setMiniGameToLaunch(nullptr);
}

// ---- The pack's way to the device

bool Launcher::hasAlreadyMiniGameLoadedResouces() {
    return GameResourcesLoader::isGameDownloaded(packName);
}

// A pack that is on the device but due for an update counts as not loaded, which sends
// startMiniGame to the download. The debug switch skips all these checks.
bool Launcher::isMiniGameLoaded() const {
    const auto* policy = locator()->getResourcesManagementPolicy();
    return DEBUG_RESOURCE_FORCE_USE_LOCAL_MINIGAME ||
           (!policy->shouldCheckExternalResourcesPackUpdateDueToResourcesBundleVersion(packName) &&
            !policy->shouldForceUpdateExternalResourcesPack(packName) && hasAlreadyMiniGameLoadedResouces());
}

void Launcher::downloadMiniGame(bool inLobby) {
    // The loader stays set through failed tries and the pauses between them, so a second request
    // joins the running download.
    if (resourcesLoader)
        return;
    // startMiniGame comes here only after isMiniGameLoaded() has said no, so a pack found now is
    // an outdated one and has to go first.
    if (hasAlreadyMiniGameLoadedResouces())
        GameResourcesLoader::purgeResources(packName);
    downloadStartedInLobby = inLobby;
    _downloadMiniGame();
}

// The unused float lets the scheduler call this for another try. Each try gets its own clone of
// the loader, with the selectors set anew.
void Launcher::_downloadMiniGame(float) {
    resourcesLoader = locator()->getResourcesDownloadQueue()->getGameResourcesLoaderProxy()->clone();
    resourcesLoader->setProgressSelector(&Launcher::onResourcesPackDownloadProgress);
    resourcesLoader->setStartSelector(&Launcher::onResourcesPackDownloadStarted);
    resourcesLoader->setPauseSelector(&Launcher::onResourcesPackDownloadPaused);
    auto* name = String::create(packName);
    resourcesLoader->download(name, name, this, &Launcher::onResourcesPackDownloadComplete);
}

void Launcher::onResourcesPackDownloadStarted(GameResourcesLoader*) {
    if (downloadDelegate)
        downloadDelegate->socialCashbackMiniGameDownloadUpdated(0);
    SocialCashbackTracking::trackMiniGameEvent(
        downloadStartedInLobby ? Event::lobby_minigame_download_start : Event::minigame_download_start,
        getMiniGameToLaunch());
}

void Launcher::onResourcesPackDownloadProgress(GameResourcesLoader*, int percentage, String*) {
    if (downloadDelegate)
        downloadDelegate->socialCashbackMiniGameDownloadUpdated(static_cast<float>(percentage));
}

// Reports the progress reached so far once more; whether the download stops or goes on makes no
// difference here.
void Launcher::onResourcesPackDownloadPaused(GameResourcesLoader* loader, bool) {
    onResourcesPackDownloadProgress(loader, loader->getProgressPercenage(), nullptr);
}

void Launcher::onResourcesPackDownloadComplete(GameResourcesLoader*, GamePackDownloadCompleteCode code, long, int,
                                               double) {
    constexpr double untilNextTry = 5;
    // Any failure leads to another try five seconds later, without a limit. resourcesLoader is
    // kept meanwhile, so isMiniGameLoading() stays true.
    if (code != GamePackDownloadCompleteCode::Success)
        return scheduler()->scheduleSelectorOnce(&Launcher::_downloadMiniGame, this, untilNextTry, false);
    // Cleared before the delegate is told and the game starts, so both already find the download
    // over.
    resourcesLoader = nullptr;
    configuration.forget();  // the new pack has its own
    SocialCashbackTracking::trackMiniGameEvent(
        downloadStartedInLobby ? Event::lobby_minigame_download_completed : Event::minigame_download_completed,
        getMiniGameToLaunch());
    // isMiniGameLoaded() asks this policy, and without the mark it could go on taking the new pack
    // for an old one.
    locator()->getResourcesManagementPolicy()->markExternalResourcesPackUpdatedDueToResourcesBundleVersion(packName);
    if (downloadDelegate)
        downloadDelegate->socialCashbackMiniGameDownloadFinished();
    // _startMiniGame clears MiniGameToLaunch before it stores the game, so this reference keeps
    // the game alive in between.
    if (const StrongPointer<SocialCashbackMiniGame> waiting = getMiniGameToLaunch())
        _startMiniGame(waiting);
}

void Launcher::downloadMiniGameIcons(const SocialCashbackMiniGame* miniGame) {
    constexpr const char* placeholder = "SCMG_vurivezuriVavur/main/common/player_bar/default_avatar.png";
    if (!miniGame || !miniGame->getPlayers())
        return;
    // The sprites are not kept: creating them is enough to have the pictures fetched. Players
    // without a picture address are left out.
    for (const auto* player : miniGame->getPlayers()->all<SocialCashbackMiniGamePlayer>())
        if (!StringUtils::isStringEmpty(player->getIconUrl()))
            locator()->getResourceProvider()->createAvatarSpriteMiniGamePlayer(player->getIconUrl(), placeholder);
}

// ---- The open pack

QuellarGameConfiguration* Launcher::getConfiguration() const {
    return lazyAssignmentFunc(configuration, this, &Launcher::lazyConfiguration);
}

// Runs on the first use and again after a download has dropped the old configuration. The plist
// lies in the pack, so retainMiniGamePack raises the count and adds the search path before it asks
// for anything. closeMiniGamePack runs at a count of 0, but by then the configuration is cached
// and this is not called.
QuellarGameConfiguration* Launcher::lazyConfiguration() const {
    if (packRetainCount == 0)
        REPORT_ASSERTION("MiniGame Resource pack must be loaded");
    return QuellarGameConfiguration::create(
        GameZone::createZeroGame()->getName(),
        Array::create({String::create(std::string(packName) + "_configuration.plist")}));
}

// The value under "General" is handed on as the default for the mini game's own entry. The result
// may be null, which the callers check.
String* Launcher::getGeneralText(const char* key) const {
    auto* common = getConfiguration()->getString(nullptr, "General", key);
    return getConfiguration()->getString(common, "MiniGame", "VurivezuriVavur", "General", key);
}

String* Launcher::getAtlasDescriptorFileName() const {
    return getGeneralText("AtlasDescriptorFileName");
}

String* Launcher::getLocalizationFileName() const {
    return getGeneralText("LocalizationFileName");
}

void Launcher::retainMiniGamePack() {
    // Only the step from 0 to 1 opens the pack; from 1 to 2 it is merely counted.
    if (packRetainCount++ > 0)
        return;
    // Has to come first, since the configuration, and through it the names of the sheets and
    // texts, is read from the pack.
    GameResourcesLoader::retainResourcesSearchPath(packName);
    // Remembered only if something was really pushed, so that closing does not take away a
    // dictionary of somebody else.
    if (FilesManager::pushFilenameLookupDictionary(String::create(packName), true))
        pushedLookup = locator()->getFilesManager()->getFilenameLookupDictionary();
    auto* atlases = locator()->getAtlasManager();
    if (const auto* sheets = getAtlasDescriptorFileName())
        atlases->addAtlasDescriptorItems(sheets);
    atlases->logLoadedAtlases();
    if (auto* texts = getLocalizationFileName())
        locator()->getLocalizer()->addGameLocalizationItemsFromPlist(texts);
}

void Launcher::releaseMiniGamePack() {
    if (packRetainCount == 0 || --packRetainCount > 0)  // a new login has closed it
        return;
    closeMiniGamePack();
    // Tournament results wait for the last release, when neither the game nor its win popup needs
    // the pack. reset() closes the pack without showing them.
    locator()->getControllers()->getTournamentsController()->showTournamentResultsIfAvailable(nullptr);
}

// Undoes what retainMiniGamePack did. The callers have already brought the count to 0, which keeps
// a later release from closing the pack twice.
void Launcher::closeMiniGamePack() {
    if (const auto* sheets = getAtlasDescriptorFileName())
        locator()->getAtlasManager()->removeAtlasDescriptorItems(sheets);
    if (const auto lookup = std::exchange(pushedLookup, nullptr))
        locator()->getFilesManager()->removeFilenameLookupDictionary(lookup);
    GameResourcesLoader::releaseResourcesSearchPath(packName);
    if (const auto* texts = getLocalizationFileName())
        locator()->getLocalizer()->removeGameLocalizationItemsFromPlist(texts);
}

// ---- Into the game

void Launcher::_startMiniGame(SocialCashbackMiniGame* miniGame) {
    setMiniGameToLaunch(nullptr);
    launchedMiniGame = miniGame;
    // Has to be read before the preload scene appears, which changes the UI state. leaveMiniGame
    // uses it to restore the state.
    startedInGame = locator()->getGUIManager()->getUIState() == UIState::Game;
    locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
    retainMiniGamePack();
    loadMiniGameAtlases();
}

void Launcher::loadMiniGameAtlases() {
    constexpr float secondsToLoad = 2;
    constexpr float secondsBetweenSteps = 0.2f;
    showPreload(true);
    atlasLoadingProgress = 0;
    // Taken by tag here and given back by the same tag in leaveMiniGame.
    locator()->getAtlasManager()->retainAtlasesAsynchronously(Array::create({String::create(atlasTag)}), secondsToLoad,
                                                              this, &Launcher::onMiniGameAtlasesLoaded, nullptr);
    if (preloadScene)
        scheduler()->scheduleSelector(&Launcher::onMiniGameAtlasesLoadingProgress, this, secondsBetweenSteps, false);
}

// The scene is held weakly, and the cast gives null if no scene of this type came up, so its users
// check it.
void Launcher::showPreload(bool progressVisible) {
    preloadScene = dynamic_cast<SCMGVurivezuriVavurPreloadSceneLayer*>(
        locator()->getGUIManager()->presentSocialCashbackMiniGamePreloadScene(getConfiguration(), progressVisible));
}

void Launcher::onMiniGameAtlasesLoadingProgress(float) {
    if (!preloadScene)
        return;
    if (atlasLoadingProgress >= 100)
        scheduler()->unscheduleSelector(&Launcher::onMiniGameAtlasesLoadingProgress, this);
    // The bar does not measure the loading. It grows by 7 to 9 below 50 and by 5 to 7 from there
    // on, so it takes 13 to 17 steps of 0.2 seconds to reach 100, unless the atlases are ready
    // sooner.
    atlasLoadingProgress += static_cast<int>(engine::lrand48() % 3) + (atlasLoadingProgress < 50 ? 7 : 5);
    preloadScene->setProgress(atlasLoadingProgress);
}

void Launcher::onMiniGameAtlasesLoaded(bool, engine::Object*) {
    scheduler()->unscheduleSelector(&Launcher::onMiniGameAtlasesLoadingProgress, this);
    // reset() clears preloadScene, so a callback that arrives after it ends here and opens no
    // game.
    if (!preloadScene)
        return;
    preloadScene->setProgress(100);
    dismissPreload();
}

// Called directly when the atlases are ready, and by the scheduler after a resume. The preload
// scene has to go before the game scene is presented.
void Launcher::dismissPreload(float) {
    locator()->getGUIManager()->dismissTopScene();
    preloadScene = nullptr;
    showMiniGame();
}

void Launcher::showMiniGame() {
    SocialCashbackTracking::trackMiniGameEvent(Event::minigame_opened, launchedMiniGame);
    locator()->getAtlasManager()->logLoadedAtlases();
    // The launcher is passed twice, for two of its interfaces: it hears of the game's end and it
    // handles the resume.
    auto* scene =
        locator()->getGUIManager()->presentSocialCashbackMiniGame(launchedMiniGame, getConfiguration(), this, this);
    if (!scene) {
        REPORT_ASSERTION("Creating SocialCashbackMiniGame failed!");
        // No scene means no finish callback, so the atlases and the pack are given back right
        // here.
        leaveMiniGame();
        return releaseMiniGamePack();
    }
    const auto* device = locator()->getDeviceManager();
    if (device->getDeviceInset())
        scene->setScale(scene->getScale() * device->getDeviceGlobalScale());
}

// ---- After a long time in the background

void Launcher::socialCashbackMiniGameResumeRequired() {
    auto* manager = locator()->getGUIManager();
    if (manager->getUIState() != UIState::SocialCashbackGame || !launchedMiniGame)
        return REPORT_ASSERTION("Can not resume mini game!");
    locator()->getAudioEngine()->stopAllSoundEffects();
    // Held to the end of the method, so that no pending popup gets in while the scenes change.
    const StrongPointer<engine::Object> lock =
        locator()->getControllers()->getDynamicPopupsController()->lockPendingMessages(false);
    manager->dismissTopScene();
    // No progress this time, as the atlases and the pack are still held. The preload scene stays
    // until socialCashbackMiniGameResumeInitialized brings the game.
    showPreload(false);
}

void Launcher::socialCashbackMiniGameResumeInitialized(SocialCashbackMiniGame* miniGame) {
    constexpr double untilTheGameReturns = 1;
    if (!launchedMiniGame)
        return;  // a new login has ended it
    if (locator()->getGUIManager()->getUIState() != UIState::SocialCashbackPreload)
        return REPORT_ASSERTION("Can not resume mini game!");
    // The game as it was passed in replaces the one from before the break; pack and atlases carry
    // on unchanged.
    launchedMiniGame = miniGame;
    scheduler()->scheduleSelectorOnce(&Launcher::dismissPreload, this, untilTheGameReturns, false);
}

// ---- Out of the game

/// Lets go of the table, and of the sheets that it needed.
void Launcher::leaveMiniGame() {
    launchedMiniGame = nullptr;
    locator()->getAtlasManager()->releaseAtlasesByTag(String::create(atlasTag));
    if (startedInGame)
        locator()->getGUIManager()->setUIState(UIState::Game);  // the lobby sees to that itself
}

void Launcher::reset() {
    setMiniGameToLaunch(nullptr);
    // Otherwise a resume that is still waiting would open the game after the new login.
    scheduler()->unscheduleSelector(&Launcher::dismissPreload, this);
    scheduler()->unscheduleSelector(&Launcher::onMiniGameAtlasesLoadingProgress, this);
    preloadScene = nullptr;
    // A settlement of the former login must not reach the player who comes next.
    settledPlayer = nullptr;
    // Cleared before leaveMiniGame, which would otherwise set the UI state to Game although the
    // scenes are going away.
    startedInGame = false;
    if (launchedMiniGame)
        leaveMiniGame();
    // Drops all holds at once, whether one or two. A release that comes later finds 0 and does
    // nothing.
    if (std::exchange(packRetainCount, 0) > 0)
        closeMiniGamePack();
}

void Launcher::socialCashbackMiniGameFinished(SocialCashbackMiniGameWinMode mode, double amount) {
    // True after reset(), which has already cleaned up.
    if (!launchedMiniGame)
        return;
    auto* manager = locator()->getGUIManager();
    if (auto* scene = dynamic_cast<SCMGVurivezuriVavurSceneLayer*>(manager->getTopSceneLayer()))
        engine::NotificationCenter::sharedNotificationCenter()->removeAllObservers(scene);
    manager->dismissTopScene();
    leaveMiniGame();
    setWinModePopupPresented(false);
    if (mode == SocialCashbackMiniGameWinMode::Win) {
        // The popup takes its own hold before the game's is released below: the count goes from 1
        // to 2 and back to 1, so the pack stays open until the popup is dismissed.
        retainMiniGamePack();
        setWinModePopupPresented(true);
        manager->presentPopupLayer(
            CCBMegaWinLikePopupLayer::create(Array::create({String::create("WinPopup")}), amount, getConfiguration(),
                                             static_cast<GameEventPopupLayerDelegate*>(this)),
            false);
    } else {
        // There is no popup to wait for. If the settlement has not come yet, this changes nothing,
        // and onMiniGameSettled applies it on arrival.
        applySettledPlayer(0);
    }
    releaseMiniGamePack();
    if (downloadDelegate)
        downloadDelegate->socialCashbackMiniGameFinished(mode, amount);
}

void Launcher::gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) {
    const auto* win = dynamic_cast<BaseMegaWinPopupLayer*>(popup);
    // A popup of another kind has no amount to offer and counts as 0.
    applySettledPlayer(win ? static_cast<double>(win->getAmount()) : 0);
    releaseMiniGamePack();
    setWinModePopupPresented(false);
}

void Launcher::onMiniGameSettled(ServerAPIResult* result) {
    if (!result || !result->getPlayer())
        return;
    // A copy, since it may have to wait until the game and the popup are over.
    settledPlayer = result->getPlayer()->copy();
    // During the game or the win popup the player is only stored; socialCashbackMiniGameFinished
    // or gameEventPopupDidDismiss applies him later.
    if (!launchedMiniGame && !isWinModePopupPresented())
        applySettledPlayer(0);
}

void Launcher::applySettledPlayer(double amount) {
    auto* service = locator()->getActivePlayerService();
    // Taken out as it is used, so one settlement is applied once. The amount is the alternative,
    // not an addition: after a win of 500 a settled player is taken as he is, and only without one
    // does the balance grow by 500.
    if (const auto player = std::exchange(settledPlayer, nullptr))
        service->updateActivePlayer(player, false);
    else if (amount > 0)
        service->increasePlayerBalance(amount);
}
