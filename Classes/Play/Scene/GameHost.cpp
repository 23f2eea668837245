/*
 * Ties the scene to its surroundings: it sets up and takes down the gameplay engine, sends the
 * finish events, and looks up names, pay table values, files and sounds for the rest of the scene.
 * Finish events take one path: dispatchFinishEvent() stores the event and schedules
 * dispatchCurrentFinishEvent(), which passes it to dispatchEvent() and so to the logger, the music
 * and the listeners. There is a single place for a waiting event. init() must have succeeded
 * before most of the methods are used, since they read the engine and the gameplay without a test.
 */
#include "Classes/Play/QuellarGameSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/Model/Games/PayTableItem.h"
#include "Classes/Model/Rounds/GameEventsDispatcher.h"
#include "Classes/Model/Rounds/QuellarGameEventManager.h"
#include "Classes/Play/Rounds/GameplayEngineImpl.h"
#include "Classes/Play/Rounds/GameplayLogger.h"
#include "Classes/Play/Scene/GameMusic.h"
#include "Classes/Play/Scene/PlayerBars.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/GameEngine.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/TextView.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Base/Log.h"
#include "Engine/Director/Director.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::Dictionary;
using engine::String;
using Scene = QuellarGameSceneLayer;

static QuellarGameEventManager* events() {
    return QuellarGameEventManager::sharedManager();
}

bool Scene::init(GameController* controller) {
    constexpr double secondsToInitialize = 1;
    // Controller, gameplay and configuration are in place before the base class initializes. The
    // engine is created only after that, so code run by the base init cannot use it yet.
    gameController = controller;
    gameplay = controller->getGameplay();
    setConfiguration(controller->getGameConfiguration());
    if (!TopInformationBarSceneLayer::init())
        return false;
    gameplayEngine = GameplayEngineImpl::create(this);
    gameplayEngine->setGameplay(gameplay);
    gameplayEngine->setConfiguration(getConfiguration());
    gameplayEngine->initialize();
    // The controller refers to the engine from here on; uninitialize() takes that back by setting
    // null.
    controller->setGameplayEngine(gameplayEngine);
    music->setConfiguration(getConfiguration());
    // Delayed by a second, so that the rest of this method and the caller's work are done before
    // the game counts as initialized.
    scheduleOnce(&Scene::notifyGameInitialized, secondsToInitialize);
    getConfiguration()->getRuntimeMarkersDictionary()->setObject(String::create(getGamePrefix()), "game.prefix");

    auto* zone = gameplay->getStrongGameZone();
    resourcePackVersion = zone->getDownloadedResourcePackVersion(true);
    auto* debugging = locator()->getControllers()->getDebugInfoController();
    debugging->registerLocalFlag(
        "BackgroundMusicUsesStates", this, [this] { return backgroundMusicUsesStates(); }, nullptr);
    debugging->setDebugInfo("AssetsVersion", resourcePackVersion, this);
    locator()->getGameEngine()->getPlayLotteryService()->initWithGameZone(zone);

    // Autoplay rounds may be reduced only if the bar has the old design and autoplay is not
    // infinite; either of the two rules it out.
    gameplayEngine->setAllowToReduceAutoPlayRounds(!controlBarUseUnifiedDesign() &&
                                                   !areInfiniteAutoplayRoundsEnabled());
    if (controlBarUseUnifiedDesign() ||
        getConfiguration()->getBool(false, "Game", "Initialize", "fixed number of cards"))
        fixNumOfCards();
    // getCongratulatoryWinMessage() compares its picks with this string, so it is set before the
    // first win rather than left null.
    setLastCongratulatoryWinMessage(String::create());
    return true;
}

void Scene::uninitialize() {
    // Scheduled calls go first, so that none of them meets a scene that is half taken down.
    unscheduleAllSelectors();
    TopInformationBarSceneLayer::uninitialize();
    // Both tests let this run after an init() that failed in the base class, when there is no
    // engine yet.
    if (gameController)
        gameController->setGameplayEngine(nullptr);
    if (gameplayEngine)
        gameplayEngine->unsubscribeAllGameplayEvents();
}

GameController* Scene::getGameController() const {
    return gameController;
}

ResourceProvider* Scene::getResourceProvider() const {
    return locator()->getResourceProvider();
}

// Gives the word "NULL" and not a null pointer when there is no zone or name, because callers
// build strings from it directly. The characters belong to the zone's name, so copy them to keep
// them.
const char* Scene::getZoneName() const {
    const auto* zone = gameplay ? gameplay->getStrongGameZone() : nullptr;
    return zone && zone->getName() ? zone->getName()->getCString() : "NULL";
}

// The spin being played has the newest data and comes first. The data the game was opened with
// counts only while the engine has an incomplete state to resume; otherwise the answer is null,
// which callers must expect.
PlayerZoneData* Scene::getPlayerZoneData() const {
    const auto* spin = gameplayEngine->getActiveCallback();
    if (spin && spin->getPlayerZone())
        return spin->getPlayerZone()->getPlayerZoneData();
    const auto* data = gameplay->getGameplayData();
    const auto* zone = gameplayEngine->hasIncompleteState() && data ? data->getPlayerZone() : nullptr;
    return zone ? zone->getPlayerZoneData() : nullptr;
}

String* Scene::lazyGamePrefix() const {
    return getConfiguration()->getString(nullptr, "Game", "game prefix");
}

// Never null: a configuration without a prefix gives an empty text, from which init() can still
// make its marker.
const char* Scene::getGamePrefix() const {
    const auto* prefix = lazyAssignmentFunc(gamePrefix, this, &Scene::lazyGamePrefix).getObject();
    return prefix ? prefix->getCString() : "";
}

int Scene::gameEnginePolicyGetMegaWinMinMultiplier() {
    return getConfiguration()->getInt(0, "Game", "Policy", "MinMegaWinMultiplier");
}

void Scene::track(const char* category, const char* action) const {
    locator()->getGATracker()->trackEvent(category, action, getZoneName());
}

namespace {

// Wraps a std::function in an engine object, because the scheduled call takes an object and one of
// its member functions.
struct Later : engine::Object {
    explicit Later(std::function<void()> act) : act(std::move(act)) {}
    void run(engine::Object*) { act(); }

    std::function<void()> act;
};

}  // namespace

// The call is scheduled with the scene as its target, so it is the scene's scheduled calls that it
// belongs to. Whatever the function captures must still be alive when the time has come.
void Scene::callLater(double seconds, std::function<void()> act) {
    auto* later = engine::autoreleased(new Later(std::move(act)));
    getScheduler()->scheduleCall(engine::CallWithObject::create(later, &Later::run, nullptr), this, seconds,
                                 !isRunning());
}

// ---- Answers

void Scene::notifyEngineGameInitialized() {
    dispatchFinishEvent(events()->GAME_INITIALIZE_FINISHED);
}

// Does not send anything yet, even with no delay. A second call before the first event has gone
// out replaces that event, and a null event empties the place, so each step should answer once.
void Scene::dispatchFinishEvent(QuellarGameEvent* event, String* message, float delay) {
    if (event)
        event->setMessage(message);
    currentFinishEvent = event;
    engine::Director::sharedDirector()->getScheduler()->scheduleSelectorOnce(&Scene::dispatchCurrentFinishEvent, this,
                                                                             delay, false);
}

void Scene::dispatchCurrentFinishEvent(float) {
    // A listener may let go of the scene while the event is being sent; this reference keeps it
    // alive to the end of the method.
    const StrongPointer<QuellarGameSceneLayer> kept = this;
    // Needed when the call comes early from tryToForceDispatchCurrentFinishEvent(), as the
    // scheduled one would still follow. It has to precede the sending, or it would cancel a new
    // event that a listener has just scheduled.
    engine::Director::sharedDirector()->getScheduler()->unscheduleSelector(&Scene::dispatchCurrentFinishEvent, this);
    // Emptied before the sending for the same reason: an answer stored by a listener must not be
    // wiped out afterwards.
    const StrongPointer<QuellarGameEvent> event = std::exchange(currentFinishEvent, nullptr);
    if (!event)
        return;
    // The event objects belong to the shared manager and are used again each round, so the marks
    // of this use are cleared.
    event->setCanceled(false);
    event->setCancelPermitted(false);
    dispatchEvent(event);
}

GameEventsDispatcher* Scene::getEventsDispatcher() const {
    return GameEventsDispatcher::sharedInstance();
}

void Scene::dispatchEvent(QuellarGameEvent* event) {
    locator()->getGameplayLogger()->addEvent(event);
    bgMusic_SendEvent(event->getName());
    getEventsDispatcher()->dispatchGameEvent(event);
    // The listeners have had the event by now, so the bars below are refreshed with whatever they
    // changed.
    if (event != events()->LEVEL_CLEARED_HANDLE_FINISHED)
        return;
    if (auto* bar = bars->getSuggestedBar())
        bar->update();  // the level may have brought higher bets
    updateBetControlButtons();
}

// Sends a waiting event ahead of its delay. It must be the one stored now, have been canceled, and
// have been seen for long enough; an event that has already gone out no longer matches and is
// ignored.
void Scene::tryToForceDispatchCurrentFinishEvent(QuellarGameEvent* event) {
    if (!event || !gameplayEngine->isUIActivatedInRestrictedMode())
        return;
    locator()->getGameplayLogger()->addMessage("tryToForceDispatchCurrentFinishEvent()");
    if (event == currentFinishEvent && event->isCancelPermitted() && event->isCanceled())
        dispatchCurrentFinishEvent();
}

void Scene::startTimerForFinishEvent(QuellarGameEvent* event) {
    constexpr double secondsToBeSeen = 0.2;
    // Only the animation of the winning lines gets this minimum time. If it is canceled after 0.1
    // seconds, nothing happens until 0.2 seconds have passed; then the permission is given and the
    // event goes out at once.
    if (event == events()->WINNING_LINES_ANIMATION_FINISHED)
        scheduleOnce(&Scene::eventMinDurationExpired, event, secondsToBeSeen);
}

void Scene::eventMinDurationExpired(engine::Object* object) {
    auto* event = static_cast<QuellarGameEvent*>(object);
    event->setCancelPermitted(true);
    tryToForceDispatchCurrentFinishEvent(event);
}

// ---- Names of the pay table

void Scene::buildPayRuleDictionaries() const {
    // Both directions are filled in one pass, whichever getter comes first, and kept from then on.
    // Without a pay table they are empty but not null, so the lookups simply find nothing.
    payRuleToIconName = Dictionary::create();
    iconNameToPayRule = Dictionary::create();
    const auto* data = gameplay->getGameplayData();
    const auto* table = data ? data->getPayTable() : nullptr;
    for (std::size_t index = 0; table && index < table->count(); ++index) {
        const auto* item = table->at<PayTableItem>(index);
        if (!item)
            return;
        const std::string icon(TextView(item->getItem())), rule(TextView(item->getName()));
        engine::log("[PayTableItem id:%d count:%d item:'%s' name:'%s', value:%d, unLockItems:%d]", item->getId(),
                    item->getCount(), icon.c_str(), rule.c_str(), item->getValue(), item->getUnLockItems());
        // The value comes first and the key second, which is why item and name trade places in the
        // two calls.
        payRuleToIconName->setObject(item->getItem(), rule);
        iconNameToPayRule->setObject(item->getName(), icon);
    }
}

Dictionary* Scene::getPayRuleToIconNameDictionary() const {
    if (!payRuleToIconName)
        buildPayRuleDictionaries();
    return payRuleToIconName;
}

Dictionary* Scene::getIconNameToPayRuleDictionary() const {
    if (!iconNameToPayRule)
        buildPayRuleDictionaries();
    return iconNameToPayRule;
}

String* Scene::getIconNameByPayRule(const String* payRule) const {
    return payRule ? getPayRuleToIconNameDictionary()->get<String>(payRule->getText()) : nullptr;
}

String* Scene::getPayRuleByIconName(const String* iconName) const {
    return iconName ? getIconNameToPayRuleDictionary()->get<String>(iconName->getText()) : nullptr;
}

// The count must match exactly: with entries for 3 and 5 of an icon, asking for 4 gives 0. The
// first match wins, and 0 also stands for a missing table or name.
int Scene::paytableValueForItem(const String* iconName, int count) const {
    const auto* data = gameplay->getGameplayData();
    if (!iconName || !data || !data->getPayTable())
        return 0;
    for (const auto* item : data->getPayTable()->all<PayTableItem>())
        if (item->getCount() == count && iconName->isEqual(item->getItem()))
            return item->getValue();
    return 0;
}

// ---- Files and sounds

bool Scene::doesFileExist(const char* path) const {
    const auto* folder = getResourceProvider()->getGameZoneResourcesPackFolder(gameplay->getStrongGameZone());
    return folder &&
           engine::FileUtils::sharedFileUtils()->isFileExist(engine::format("%s/%s", folder->getCString(), path));
}

bool Scene::isTablet() {
    return locator()->getDeviceTypeRulePolicy()->isTablet();
}

// Null if the configuration names no sound under the key. The result can go straight into
// playSound(), which accepts a null string.
String* Scene::getAudioFileName(const char* key) const {
    return getConfiguration()->getString(nullptr, "Game", "Audio", key);
}

void Scene::playSound(const String* sound, const char* group, float delay) {
    locator()->getAudioEngine()->playSoundEffectGroup(sound ? sound->getCString() : nullptr, 1, 1, false, delay, group);
}

void Scene::playSound(const String* sound, float delay) {
    // The conversion to characters selects the overload below; passing the string itself would
    // call this method again without end.
    playSound(sound ? sound->getCString() : nullptr, delay);
}

void Scene::playSound(const char* name, float delay) {
    locator()->getAudioEngine()->playSoundEffectGroup(name, 1, 1, false, delay);
}
