#include "Classes/Features/OpeningGames/GameController.h"

#include <set>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Jackpots/JackpotManager.h"
#include "Classes/Features/OpeningGames/GameRulePolicy.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/Features/Promotions/PromotionsSchemeHandler.h"
#include "Classes/GUI/Scenes/BaseSceneLayer.h"
#include "Classes/GUI/Scenes/GameBonusSceneDelegate.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Model/Rounds/GameEventsDispatcher.h"
#include "Classes/Model/Rounds/QuellarGameEventManager.h"
#include "Classes/Resources/AtlasManager.h"
#include "Classes/Resources/GameResourcesLoader.h"
#include "Classes/Resources/ResourcesManagementPolicy.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Log.h"
#include "Engine/Director/Director.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Nodes/Scene.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::String;

namespace {

constexpr const char* mechanicalSlots = "generic_mechanicalslots";
constexpr double untilTheSceneHasGone = 0.001;

bool usesPack(const GameZone* zone) {
    return zone && locator()->getResourcesManagementPolicy()->shouldUseExternalResourcesPack(zone);
}

/// The folder of a game's pack is searched as long as this lives.
class PackInSearch {
public:
    explicit PackInSearch(const GameZone* zone) : name(usesPack(zone) ? zone->getName() : nullptr) {
        if (name)
            GameResourcesLoader::retainResourcesSearchPath(name.getObject());
    }
    ~PackInSearch() {
        if (name)
            GameResourcesLoader::releaseResourcesSearchPath(name.getObject());
    }

private:
    StrongPointer<String> name;
};

}  // namespace

GameController::GameController() = default;
GameController::~GameController() = default;

bool GameController::init(::GameZone* zone) {
    if (!zone)
        REPORT_ASSERTION("No GameZone to create controller for");
    setGameZone(zone);
    const PackInSearch pack(zone);
    const auto* configuration = getGameConfiguration();
    const bool isAvailable =
        configuration && locator()->getGameRulePolicy()->isGameSceneClassAvailable(configuration->getGameZoneName());
    const auto orNull = [](const String* text) { return text ? text->getCString() : "NULL"; };
    engine::log("[%s]: game = '%s', resPackVer = %s", "init", orNull(getGameZoneName()),
                orNull(zone ? zone->getDownloadedResourcePackVersion(true) : nullptr));
    return isAvailable;
}

void GameController::uninitialize() {
    if (state != State::Dismissed)
        onGameSceneDismissed();
    // Another game, or a new login, may have pushed its own by now.
    if (const auto lookup = std::exchange(pushedLookup, nullptr))
        locator()->getFilesManager()->removeFilenameLookupDictionary(lookup);
}

// ---- Configurations

String* GameController::getGameZoneName() const {
    return getGameZone() ? getGameZone()->getName() : nullptr;
}

bool GameController::shouldUseExternalResourcesPack() const {
    return usesPack(getGameZone());
}

QuellarGameConfiguration* GameController::getConfiguration(ConfigurationType type) {
    if (type != GameConfiguration && type != BonusConfiguration)
        return nullptr;
    auto& configuration = configurations[type];
    if (!configuration)
        configuration = createConfiguration(createConfiguration(getGameZoneName()),
                                            type == GameConfiguration ? "GameSceneZoneName" : "BonusSceneZoneName");
    return configuration;
}

QuellarGameConfiguration* GameController::createConfiguration(String* zoneName) {
    if (StringUtils::isStringEmpty(zoneName))
        return nullptr;
    auto* file = String::create(zoneName->getText() + "_quellar_game_configuration.plist");
    return QuellarGameConfiguration::create(zoneName, engine::Array::create({file}));
}

QuellarGameConfiguration* GameController::createConfiguration(QuellarGameConfiguration* base, const char* key) {
    auto* other = base ? base->getString(nullptr, "Reskinning", key) : nullptr;
    // Without a file of its own the other game has nothing to lend.
    const bool exists = other && engine::FileUtils::sharedFileUtils()->isFileExist(other->getText() +
                                                                                   "_quellar_game_configuration.plist");
    auto* borrowed = exists ? createConfiguration(other) : nullptr;
    return borrowed ? borrowed : base;
}

bool GameController::isDifferentGameZones() {
    const auto* game = getGameConfiguration();
    const auto* bonus = getBonusConfiguration();
    return game && bonus && !StringUtils::isStringsEquals(game->getGameZoneName(), bonus->getGameZoneName());
}

bool GameController::isMechanicalSlot() {
    const auto* game = getGameConfiguration();
    return game && game->getGameZoneName() && game->getGameZoneName()->getText() == mechanicalSlots;
}

bool GameController::isMechanicalGameZone(const ::GameZone* zone) {
    if (!zone || !zone->getName())
        return false;
    const PackInSearch pack(zone);
    const auto* configuration = createConfiguration(zone->getName());
    const auto* scene = configuration ? configuration->getString(nullptr, "Reskinning", "GameSceneZoneName") : nullptr;
    return scene && scene->getText() == mechanicalSlots;
}

/// Whose resources are loaded. A game can open in the frame in which it closes, and then the old session goes last.
static std::set<const QuellarGameConfiguration*> configurationsInUse;

static String* sheetsOf(const QuellarGameConfiguration* configuration) {
    return configuration->getString(nullptr, "General", "AtlasDescriptorFileName");
}

static String* textsOf(const QuellarGameConfiguration* configuration) {
    return configuration->getString(nullptr, "General", "LocalizationFileName");
}

void GameController::loadResources(const QuellarGameConfiguration* configuration) {
    if (!configuration)
        return;
    configurationsInUse.insert(configuration);
    if (const auto* sheets = sheetsOf(configuration))
        locator()->getAtlasManager()->addAtlasDescriptorItems(sheets);
    if (auto* texts = textsOf(configuration))
        locator()->getLocalizer()->addGameLocalizationItemsFromPlist(texts);
}

/// What another session has loaded, too, stays for that one.
void GameController::releaseResources(const QuellarGameConfiguration* configuration) {
    if (configurationsInUse.erase(configuration) == 0)
        return;
    const auto isUnused = [](const String* file, String* (*fileOf)(const QuellarGameConfiguration*)) {
        return file && std::ranges::none_of(configurationsInUse,
                                            [=](const auto* other) { return file->isEqual(fileOf(other)); });
    };
    if (const auto* sheets = sheetsOf(configuration); isUnused(sheets, sheetsOf))
        locator()->getAtlasManager()->removeAtlasDescriptorItems(sheets);
    if (const auto* texts = textsOf(configuration); isUnused(texts, textsOf))
        locator()->getLocalizer()->removeGameLocalizationItemsFromPlist(texts);
}

// ---- The session

bool GameController::isIn(std::initializer_list<State> expected) const {
    if (std::find(expected.begin(), expected.end(), state) != expected.end())
        return true;
    REPORT_ASSERTION("State is inappropriate for this event");
    return false;
}

void GameController::startGame(bool presentLobbyFirst) {
    if (!isIn({State::Idle}))
        return;
    state = State::Starting;
    if (shouldUseExternalResourcesPack())
        GameResourcesLoader::retainResourcesSearchPath(getGameZoneName());
    if (FilesManager::pushFilenameLookupDictionary(getGameZoneName(), true))
        pushedLookup = locator()->getFilesManager()->getFilenameLookupDictionary();
    loadResources(getGameConfiguration());
    handleGamePreload(presentLobbyFirst);
}

void GameController::handleGamePreload(bool presentLobbyFirst) {
    state = State::GamePreload;
    if (presentLobbyFirst)
        locator()->getGUIManager()->presentLobbyScene();
    locator()->getGUIManager()->presentGamePreloadScene(this);
}

void GameController::onPreloadCompleted() {
    if (!isIn({State::GamePreload, State::BonusPreload}))
        return;
    locator()->getGUIManager()->dismissTopScene();
    if (state == State::GamePreload)
        handleGame();
    else
        handleBonus(pendingBonusDelegate.getInterface(), false);
}

void GameController::handleGame() {
    const StrongPointer<GameController> kept = this;  // the launcher may let go of it
    state = State::Game;
    const auto* scene = locator()->getGUIManager()->presentGameScene(this);
    locator()->getJackpotManager()->startJackpotsPollingForGame(getGameZone());
    if (scene)
        return;
    onGameSceneDismissed();
    locator()->getControllers()->getGameZoneLauncher()->setGameController(nullptr);
}

void GameController::onGameEncounteredBonus(GameBonusSceneDelegate* delegate) {
    const bool isLeaving =
        state == State::Starting || locator()->getControllers()->getGameZoneLauncher()->isLeaving(this);
    if (isLeaving || !isIn({State::Game}))
        return;  // the server keeps the bonus for the next visit
    const auto* configuration = getBonusConfiguration();
    if (!configuration || !configuration->getBool(false, "Bonus", "usePreload"))
        return handleBonus(delegate, false);
    pendingBonusDelegate = delegate;
    handleBonusPreload();
}

void GameController::handleBonusPreload() {
    state = State::BonusPreload;
    locator()->getGUIManager()->presentBonusPreloadScene(this);
}

void GameController::handleBonus(GameBonusSceneDelegate* delegate, bool bootstrapped) {
    auto* manager = locator()->getGUIManager();
    locator()->getJackpotManager()->stopJackpotsPolling();
    locator()->getPromotionsSchemeHandler()->disablePendingEvents();
    if (bootstrapped && shouldUseExternalResourcesPack())
        GameResourcesLoader::retainResourcesSearchPath(getGameZoneName());
    const auto* configuration = getBonusConfiguration();
    if (bootstrapped || isDifferentGameZones())
        loadResources(configuration);
    state = State::Bonus;
    locator()->getVizidTracker()->trackBonusWelcomeEvent(
        getGameplayEngine() ? getGameplayEngine()->getActiveCallback() : nullptr, getGameZone());

    const StrongPointer<engine::Scene> game = manager->getTopScene();
    auto* scene = manager->presentGameBonusScene(this, delegate ? delegate : pendingBonusDelegate.getInterface());
    pendingBonusDelegate = nullptr;
    if (!scene) {  // the round goes on, and the bonus waits at the server for the next visit
        returnToGame();
        onBonusSceneDismissed();
        return GameEventsDispatcher::sharedInstance()->dispatchGameEvent(
            QuellarGameEventManager::sharedManager()->BONUS_HANDLE_FINISHED);
    }
    const bool gameRemains = configuration && configuration->getBool(false, "Bonus", "GameSceneRemain");
    if (gameRemains && game && game->getChildrenCount() > 0)
        scene->visitGameLayer(dynamic_cast<engine::Layer*>(game->getChildren()->lastObject()));
}

void GameController::onBonusCompleted() {
    if (!isIn({State::Bonus}))
        return;
    locator()->getVizidTracker()->trackBonusSummaryEvent(
        getGameplayEngine() ? getGameplayEngine()->getActiveCallback() : nullptr, getGameZone());
    locator()->getGUIManager()->dismissTopScene();
    locator()->getGUIManager()->setUIState(UIState::Game);
    returnToGame();
    engine::Director::sharedDirector()->getScheduler()->scheduleSelectorOnce(&GameController::onBonusSceneDismissed,
                                                                             this, untilTheSceneHasGone, false);
}

void GameController::returnToGame() {
    locator()->getJackpotManager()->startJackpotsPollingForGame(getGameZone());
    locator()->getPromotionsSchemeHandler()->enablePendingEvents();
    state = State::Game;
}

void GameController::onBonusSceneDismissed(float) {
    if (isDifferentGameZones())
        releaseResources(getBonusConfiguration());
}

void GameController::onGameStartingCanceled() {
    if (!isIn({State::GamePreload, State::BonusPreload}))
        return;
    const StrongPointer<GameController> kept = this;
    leaveGame();
    locator()->getControllers()->getGameZoneLauncher()->setGameController(nullptr);  // else no game opens any more
}

void GameController::onGameCompleted() {
    if (isIn({State::GamePreload, State::Game}))
        leaveGame();
}

void GameController::leaveGame() {
    state = State::Starting;  // again: the scene has a frame left, in which a bonus would never end
    if (getGameplayEngine())
        getGameplayEngine()->unsubscribeAllGameplayEvents();
    locator()->getGUIManager()->dismissTopScene();
    engine::Director::sharedDirector()->getScheduler()->scheduleSelectorOnce(&GameController::onGameSceneDismissed,
                                                                             this, untilTheSceneHasGone, false);
}

void GameController::onGameSceneDismissed(float) {
    if (state == State::Dismissed)
        return;
    for (const auto& configuration : configurations)
        releaseResources(configuration);
    if (state != State::Idle && shouldUseExternalResourcesPack())
        GameResourcesLoader::releaseResourcesSearchPath(getGameZoneName());
    state = State::Dismissed;
}
