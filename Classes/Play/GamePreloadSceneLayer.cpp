/*
 * Runs a loading screen as a row of states, starting when the transition into it has finished. For
 * a game it opens the zone on the server, loads the sheets tagged with the zone's name and hands
 * over to the controller; for a bonus game it only loads and hands over. The callbacks advance it
 * through didHandleState(), but not once isAbandoned() finds the screen gone from the top scene. A
 * failed opening keeps the state, so that a retry repeats it. Beside this a timer raises the
 * percentage in steps that depend on the state.
 */
#include "Classes/Play/GamePreloadSceneLayer.h"

#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/Jackpots/JackpotManager.h"
#include "Classes/Features/Tournaments/TournamentsController.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Results/SpinResults.h"
#include "Classes/Resources/AtlasManager.h"
#include "Classes/Resources/ResourcesDownloadQueue.h"
#include "Classes/Server/Analytics/AppsFlyerTrackerCPP.h"
#include "Classes/Server/SpinServices.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Text/MathUtils.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Scene.h"

using engine::Array;
using engine::Point;
using engine::Size;
using engine::String;

bool GamePreloadSceneLayer::initWithGameController(::GameController* controller, bool forGame) {
    if (!BaseSceneLayer::init())
        return false;
    setGameController(controller);
    state = forGame ? State::GameWaits : State::BonusWaits;
    return true;
}

QuellarGameConfiguration* GamePreloadSceneLayer::getConfiguration() const {
    return getGameController()->getGameConfiguration();
}

// ---- The GUI

Array* GamePreloadSceneLayer::getAtlasDescriptorTags() const {
    return debug_logTags(getConfiguration()->getArray(Array::create(), "Preload", "AtlasDescriptorTags"),
                         "getAtlasDescriptorTags", __FILE__);
}

void GamePreloadSceneLayer::createGUI() {
    setClipLayer(BaseLayer::create());
    getClipLayer()->setClipsToBounds(shouldClipToBounds());
    addChild(getClipLayer(), 1);
}

void GamePreloadSceneLayer::initGUI() {
    writePercentage();
}

void GamePreloadSceneLayer::updateGUI() {
    // The size goes first, as the position is worked out from it.
    getClipLayer()->setContentSize(calculateClipLayerSize());
    getClipLayer()->setPosition(calculateClipLayerPosition());
    NodeUtils::adjustChildLabelVisualQuality(this, true, true, false);
}

// The timer stops before the children go, and with the label cleared writePercentage() does
// nothing.
void GamePreloadSceneLayer::deleteGUI() {
    unschedule(&GamePreloadSceneLayer::periodElapsed);
    removeAllChildren();
    setClipLayer(nullptr);
    setPercentageLabel(nullptr);
}

float GamePreloadSceneLayer::getScaleFactor() const {
    return getConfiguration()->getFloat(1, "Preload", "ScaleFactor");
}

Size GamePreloadSceneLayer::calculateClipLayerSize() const {
    // A window 800 high with a scale factor of 1 gives 1200 by 800. On a screen 1000 wide the
    // layer then starts at (1000 - 1200) / 2 = -100 and sticks out equally at both sides.
    const float height = engine::Director::sharedDirector()->getWinSize().height * getScaleFactor();
    return {1.5f * height, height};
}

Point GamePreloadSceneLayer::calculateClipLayerPosition() const {
    const Size size = getClipLayer()->getContentSize();
    return {(getContentSize().width - size.width) / 2, (getContentSize().height - size.height) / 2};
}

String* GamePreloadSceneLayer::getPreloaderMusic() const {
    return getConfiguration()->getString(nullptr, "Preload", "PreloaderMusic");
}

String* GamePreloadSceneLayer::getPercentageLabelFormatString() const {
    return lazyAssignmentFunc(percentageLabelFormatString, this,
                              &GamePreloadSceneLayer::lazyPercentageLabelFormatString);
}

String* GamePreloadSceneLayer::lazyPercentageLabelFormatString() const {
    // A translated text wins over the configured format, and that over the default. The text is
    // filled with a whole number, so it needs a place for one, as %d, and a percent sign is
    // written %%.
    const auto* key = getConfiguration()->getString(nullptr, "Preload", "PercentageLabelFormatLocalizationKey");
    if (auto* text = key ? locator()->getLocalizer()->getString(key) : nullptr)
        return text;
    auto* format = getConfiguration()->getString(nullptr, "Preload", "PercentageLabelFormat");
    return format ? format : String::create("%d%%");
}

void GamePreloadSceneLayer::writePercentage() {
    if (getPercentageLabel())
        getPercentageLabel()->setString(
            engine::formatText(getPercentageLabelFormatString()->getText(), percentage).c_str());
}

// ---- The work

void GamePreloadSceneLayer::onEnterTransitionDidFinish() {
    BaseSceneLayer::onEnterTransitionDidFinish();
    // Entering the screen again in a later state doesn't start the work anew.
    if (state == State::GameWaits || state == State::BonusWaits)
        didHandleState(true);
}

float GamePreloadSceneLayer::getLoadingDuration() const {
    const float usual = locator()->getAppConfiguration()->getFloat("Application", "Game", "Atlas", "LoadingDuration");
    return getConfiguration()->getFloat(usual, "Preload", "LoadingDuration");
}

Array* GamePreloadSceneLayer::getGameTags() const {
    return Array::create({getGameController()->getGameZoneName()});
}

Array* GamePreloadSceneLayer::getBonusTags() const {
    return getConfiguration()->getArray(Array::create(), "Bonus", "AtlasDescriptorTags");
}

void GamePreloadSceneLayer::startPercentage() {
    constexpr float secondsBetweenSteps = 0.2f;
    schedule(&GamePreloadSceneLayer::periodElapsed, secondsBetweenSteps);
}

// Advancing adds 1 to the state, so the order in the enum is the order of the work: OpeningZone,
// 1, becomes LoadingGame, 2. Without advancing, the same state is performed once more, as for a
// retry.
void GamePreloadSceneLayer::didHandleState(bool advance) {
    const StrongPointer<GamePreloadSceneLayer> kept = this;  // the game takes the place of this screen
    if (advance)
        state = static_cast<State>(static_cast<int>(state) + 1);
    auto* atlases = locator()->getAtlasManager();
    const auto load = [&](const Array* tags) {
        atlases->retainAtlasesAsynchronously(tags, getLoadingDuration(), this,
                                             &GamePreloadSceneLayer::onAtlasesPreloaded, nullptr);
    };
    switch (state) {
        case State::OpeningZone:
            locator()->getRemoteEngineServices()->getOpenZoneService()->openZone(getGameController()->getGameZone(),
                                                                                 DELEGATE(this, onOpenZoneComplete));
            return startPercentage();
        case State::LoadingGame:
            // The timer has been running since OpeningZone; the path of the bonus game has no such
            // step and starts it while loading.
            return load(getGameTags());
        case State::GameReady:
            // The controller goes first, so that the game can take hold of the sheets before this
            // screen lets go of them.
            getGameController()->onPreloadCompleted();
            return atlases->releaseAtlasesByTags(getGameTags());  // the game holds what it needs
        case State::LoadingBonus:
            load(getBonusTags());
            return startPercentage();
        case State::BonusReady:
            getGameController()->onPreloadCompleted();
            return atlases->releaseAtlasesByTags(getBonusTags());
        case State::GameWaits:
        case State::BonusWaits:
            break;
    }
}

bool GamePreloadSceneLayer::isAbandoned() const {
    const engine::Node* shown = engine::Director::sharedDirector()->getTopScene();
    // The screen must stand directly in the top scene; deeper down it would count as abandoned.
    return !shown || getParent() != shown;
}

void GamePreloadSceneLayer::onAtlasesPreloaded(bool, engine::Object*) {
    // An abandoned screen still has to give back the sheets it retained, as it performs no later
    // state that would. The state hasn't moved on since loading began, so it tells which tags they
    // were.
    if (!isAbandoned())
        didHandleState(true);
    else
        locator()->getAtlasManager()->releaseAtlasesByTags(state == State::LoadingGame ? getGameTags()
                                                                                       : getBonusTags());
}

void GamePreloadSceneLayer::onOpenZoneComplete(OpenZoneResult* result) {
    // With the switch on, the answer is dropped and the screen stays in OpeningZone.
    if (DEBUG_PRELOAD_INFINITE || isAbandoned())
        return;
    if (!result->isSuccess())
        return didFailState();
    // Each of these may be null even on success; without a player the active one isn't updated.
    auto* game = result->getGameplayData();
    const auto* playerZone = game ? game->getPlayerZone() : nullptr;
    auto* player = playerZone ? playerZone->getPLayer() : nullptr;
    auto* zone = getGameController()->getGameZone();
    if (player) {
        locator()->getActivePlayerService()->updateActivePlayer(player, false);
        locator()->getAppsFlyerTracker()->checkForTutorialCompleteEvent(zone, playerZone);
    }
    if (game && game->getTournamentInfo())
        locator()->getControllers()->getTournamentsController()->addTournament(game->getTournamentInfo());
    if (game)
        locator()->getJackpotManager()->updateJackpotsFromGameplayData(game);
    locator()->getEventMessagesRelay()->processArrivedMessages(player);
    locator()->getControllers()->getDynamicPopupsController()->updateBackToLobbyMessages();
    // Set before the state advances, so that the controller has it by the time
    // onPreloadCompleted() is called.
    getGameController()->setGameplay(Gameplay::create(zone, game));
    didHandleState(true);
}

void GamePreloadSceneLayer::didFailState() {
    // The state stays at OpeningZone, so that onRetry() can ask the server again.
    if (state != State::OpeningZone)
        return;
    locator()->getResourcesDownloadQueue()->resume();
    locator()->getGUIManager()->presentConnectionIssuesPopup(this);
}

/// A new login takes the scene away, and then the popup.
void GamePreloadSceneLayer::onCancel() {
    if (!isAbandoned())
        getGameController()->onGameStartingCanceled();
}

void GamePreloadSceneLayer::onRetry() {
    if (locator()->getDeviceManager()->getInternetConnectionType() == InternetConnectionTypeOffline)
        getGameController()->onGameStartingCanceled();
    else
        didHandleState(false);
}

// While the zone opens, the percentage climbs 9, 18 and so on to 54 and waits there. Loading a
// game lifts anything below 50 to 50 and then adds 7 at a time while it is at most 92: from 54 it
// stops at 96. A bonus game climbs by 7 from 0 and stops at 98, so 100 is never reached.
void GamePreloadSceneLayer::periodElapsed(float) {
    if (state == State::OpeningZone && percentage < 50)
        percentage += 9;
    else if (state == State::LoadingGame && percentage < 50)
        percentage = 50;
    else if ((state == State::LoadingGame || state == State::LoadingBonus) && percentage <= 92)
        percentage += 7;
    writePercentage();
}

// ---- Random places

Point GamePreloadSceneLayer::getRandomCirclePoint(float radius) {
    const auto part = [] { return MathUtils::getRandomFloatNumber(2, 100) - 1; };
    const float x = part() * radius;
    // y is scaled by half the chord at x: with radius 5 and x = 3 that is 4, so the point stays in
    // the circle as long as part() lies between -1 and 1.
    return {x, part() * std::sqrt(radius * radius - x * x)};
}

Point GamePreloadSceneLayer::getRandomRectPoint(const Size& size) {
    const float x = MathUtils::getRandomFloatNumber(size.width, 100);
    return {x, MathUtils::getRandomFloatNumber(size.height, 100)};
}
