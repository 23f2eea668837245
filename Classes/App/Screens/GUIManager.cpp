/*
 * Switches scenes, keeps the fade behind the popup queue, and counts requests for the busy
 * spinner. Scene methods get a layer from nodeFactory, wrap it in a scene for the director and
 * record the new UIState, so setNodeFactory has to come before them. The director keeps the popup
 * queue; one fade layer here follows the queue's head as popups are pushed, dismissed or held back
 * by popupsLock. showMissionBash puts the spinner up, and a scheduled call then passes the message
 * to the dynamic popups controller and takes the spinner down.
 */
#include "Classes/GUI/Screens/GUIManager.h"

#include <limits>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Challenges/ChallengeModel.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/GUI/Scenes/BaseSceneLayer.h"
#include "Classes/GUI/Screens/GUINodeFactory.h"
#include "Classes/GUI/Widgets/OverlaySpinnerLayer.h"
#include "Classes/Model/Games/RecentGamesService.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/FavouriteGamesService.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Log.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Scene.h"
#include "Engine/Render/TextureCache.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::Color4;
using engine::ColorLayer;
using engine::Director;

namespace {

constexpr float popupFadeDuration = 0.4f;

Director* director() {
    return Director::sharedDirector();
}

// Entry 0 is the popup on the stage or the next to go there. It can be null, so test it before
// use.
BasePopupLayer* headPopup() {
    return director()->getPopupsQueue()->at<BasePopupLayer>(0);
}

// Being queued isn't enough: having a parent is what marks the head as shown.
bool isPopupOnStage() {
    return headPopup() && headPopup()->getParent();
}

}  // namespace

GUIManager::GUIManager() : popupsLock(MultiLock::create(DELEGATE(this, releasePopups))) {}

// The fade layer hangs under the director's root node, so it has to be taken off there by hand.
GUIManager::~GUIManager() {
    removeFadeLayer();
}

// ---- Scenes

void GUIManager::setUIState(UIState state) {
    previousUIState = uiState;
    uiState = state;
}

GUINodeFactory* GUIManager::getNodeFactory() const {
    return nodeFactory;
}

void GUIManager::setNodeFactory(GUINodeFactory* factory) {
    nodeFactory = factory;
}

void GUIManager::presentSplashScene(SplashSceneType type, bool replace) {
    setUIState(UIState::Splash);
    auto* scene = nodeFactory->createSplashScene(type);
    // A splash that replaces nothing starts the director with runWithScene instead of being
    // pushed. A null scene takes the other branch, where presentScene turns it down.
    if (scene && !replace)
        director()->runWithScene(scene);
    else
        presentScene(scene, replace);
}

void GUIManager::presentLobbyScene() {
    presentScene(nodeFactory->createLobbyScene(), false);
    setUIState(UIState::Lobby);
}

void GUIManager::goBackToLobby() {
    if (!isOnLobby())
        locator()->getControllers()->getGameZoneLauncher()->goBackToLobby(nullptr, nullptr);
}

void GUIManager::gameUnlockedWithGameZone(GameZone* zone) {
    TextFields(locator()->getVizidTracker()->getEventData("opengame")).add("Source", "UnlockTicker");
    // The popup flag and the unlocked zone are set before the way back begins, so that both are in
    // place when the lobby is entered. Keep goBackToLobby last.
    locator()->getLobbyEngine()->setShouldDisplayPopupsInLobbyOnNextEnter(false);
    locator()->getControllers()->getGameZoneLauncher()->setUnlockedGameZone(zone);
    goBackToLobby();
}

void GUIManager::onGameZoneLaunched(GameZone* zone) {
    constexpr int aGameOpens = 1;
    dismissAllPopupLayers(aGameOpens);
    locator()->getRecentGamesService()->addRecentGameId(zone->getZoneId());
    auto* favourites = locator()->getRemoteEngineServices()->getFavouriteGamesService();
    // The list has to be pure and already hold a game; with a size of 0 the zone isn't added.
    if (favourites->isListPure() && favourites->getListSize() > 0)
        favourites->addGameZone(0, zone->getZoneId(), true);
}

BaseSceneLayer* GUIManager::presentGamePreloadScene(GameController* controller) {
    auto* layer = nodeFactory->createGamePreloadSceneLayer(controller, true);
    // The state changes when the scene was pushed and otherwise stays as it was; the layer is
    // returned either way.
    if (presentSceneLayer(layer, false))
        setUIState(UIState::GamePreload);
    return layer;
}

BaseSceneLayer* GUIManager::presentGameScene(GameController* controller) {
    auto* layer = nodeFactory->createGameSceneLayer(controller);
    // A failed push sets Lobby here, unlike in the preload methods, which then leave the state
    // alone.
    setUIState(presentSceneLayer(layer, false) ? UIState::Game : UIState::Lobby);
    return layer;
}

BaseSceneLayer* GUIManager::presentBonusPreloadScene(GameController* controller) {
    auto* layer = nodeFactory->createGamePreloadSceneLayer(controller, false);
    if (presentSceneLayer(layer, false))
        setUIState(UIState::BonusPreload);
    return layer;
}

BaseSceneLayer* GUIManager::presentGameBonusScene(GameController* controller, GameBonusSceneDelegate* delegate) {
    auto* layer = nodeFactory->createGameBonusSceneLayer(controller, delegate);
    setUIState(presentSceneLayer(layer, false) ? UIState::Bonus : UIState::Game);
    return layer;
}

BaseSceneLayer* GUIManager::presentSocialCashbackMiniGamePreloadScene(QuellarGameConfiguration* configuration,
                                                                      bool progressVisible) {
    auto* layer = nodeFactory->createSocialCashbackMiniGamePreloadSceneLayer(configuration, progressVisible);
    if (presentSceneLayer(layer, false))
        setUIState(UIState::SocialCashbackPreload);
    return layer;
}

BaseSceneLayer* GUIManager::presentSocialCashbackMiniGame(SocialCashbackMiniGame* miniGame,
                                                          QuellarGameConfiguration* configuration,
                                                          SocialCashbackMiniGameDelegate* delegate,
                                                          SocialCashbackMiniGameRestarter* restarter) {
    auto* layer = nodeFactory->createSocialCashbackMiniGame(miniGame, configuration, delegate, restarter);
    if (presentSceneLayer(layer, false))
        setUIState(UIState::SocialCashbackGame);
    return layer;
}

bool GUIManager::presentScene(engine::Scene* scene, bool replace) {
    // Null is turned down before the director sees it, and callers use the result to decide on the
    // UIState.
    if (!scene)
        return false;
    if (replace)
        director()->replaceScene(scene);
    else
        director()->pushScene(scene);
    return true;
}

bool GUIManager::presentSceneLayer(engine::Layer* layer, bool replace) {
    return presentScene(engine::Scene::createAround(layer), replace);
}

void GUIManager::dismissTopScene() {
    director()->popScene();
}

void GUIManager::popToRootScene() {
    director()->popToRootScene();
}

engine::Scene* GUIManager::getTopScene() const {
    return director()->getTopScene();
}

BaseSceneLayer* GUIManager::getTopSceneLayer() const {
    // Without a top scene, or with one that has no child list, the result is null after the
    // report, so callers have to test it.
    const auto* children = getTopScene() ? getTopScene()->getChildren() : nullptr;
    auto* layer = children ? children->at<BaseSceneLayer>(0) : nullptr;
    if (!layer)
        REPORT_ASSERTION("Scene must have first child node as a BaseSceneLayer instance");
    return layer;
}

// ---- Popups

void GUIManager::presentPopupLayer(BasePopupLayer* popup, bool front) {
    presentPopupLayer(popup, popupFadeDuration, front);
}

void GUIManager::presentPopupLayer(BasePopupLayer* popup, float duration, bool front) {
    if (!popup)
        return;
    // The fade is that of the popup on the stage.
    const auto* head = front || !headPopup() ? popup : headPopup();
    // The newcomer's colour counts when it goes to the front or the queue is empty, else that of
    // the present head: with A queued and B added behind it, A's colour is used.
    Color4 color = head->getBackgroundFadeColor();
    // True while popupsLock is held and nothing is shown. The fade then has alpha 0 as its target
    // but still takes touches, through shieldScreen below.
    const bool waits = popupsLock->isLocked() && !isPopupOnStage();
    if (waits)
        color.alpha = 0;
    if (!popupBackgroundFadeLayer) {
        // The 170 doesn't last: the opacity drops to 0 and the action raises it to the popup's own
        // alpha, for instance from 0 to 200 over 0.4 seconds.
        popupBackgroundFadeLayer = ColorLayer::create(Color4(0, 0, 0, 170));
        director()->addRootNodeChild(popupBackgroundFadeLayer, engine::RootNodeLevelFade);
        popupBackgroundFadeLayer->setOpacity(0);
        popupBackgroundFadeLayer->setColor(color.rgb());
        popupBackgroundFadeLayer->runAction(engine::FadeTo::create(duration, color.alpha));
    } else if (head == popup) {
        // Reached when the newcomer becomes the head; one queued further back leaves the fade as
        // it is.
        fadeBackgroundTo(color, popup->getPresentationDuration());
    }
    if (waits)
        shieldScreen(true);
    popup->setPresentationDuration(duration);
    // A copy, because pushing the popup may run code that adds or drops listeners. Those told are
    // the ones registered before the push.
    const auto audience = listeners;
    director()->pushPopup(popup, front);
    audience.notify(&GUIManagerListener::popupPushedToScreen);
}

void GUIManager::dismissPopupLayer(BasePopupLayer* popup) {
    // A second call for a popup already on its way out stops here, so the steps below aren't
    // repeated.
    if (!popup || popup->isBeingDismissed())
        return;
    // popPopup may drop the last other reference, and popupClosed is still to be called.
    const StrongPointer<BasePopupLayer> kept = popup;
    popup->willBeRemovedFropPopupQueue();
    director()->popPopup(popup);
    engine::TextureCache::shared().removeUnusedTextures();
    popup->popupClosed();
    // Asked after popupClosed, which may itself have queued a popup. The fade then moves to the
    // new head's colour instead of vanishing.
    if (const auto* head = headPopup())
        return showFadeOf(*head);
    if (getPopupsInQueueNumber() > 0)
        return;
    // The listeners hear last, when the old fade is gone, so a popup they present in answer builds
    // a fresh one.
    removeFadeLayer();
    holdOffSecondTap();
    listeners.notify(&GUIManagerListener::allPopupsCleared);
}

// Popups wait for as long as the returned lock is kept. The reward animations store it in their
// layer's user object, which ties the hold to the layer's life.
StrongPointer<engine::Object> GUIManager::holdPopups() {
    director()->setPopupsHeld(true);
    return popupsLock->newLock(false);
}

void GUIManager::releasePopups() {
    // Asked before the hold is lifted, since that may bring the head onto the stage. A head that
    // was there all along has its fade already; one that waited had alpha 0 and needs its colour
    // now.
    const bool isOnStage = isPopupOnStage();
    director()->setPopupsHeld(false);
    if (const auto* head = headPopup(); head && !isOnStage)
        showFadeOf(*head);
}

void GUIManager::dismissTopPopupLayer() {
    dismissPopupLayer(headPopup());
}

void GUIManager::dismissAllPopupLayers(int reason) {
    const StrongPointer<engine::Array> dismissed = director()->popAllPopups(reason);
    if (!dismissed)
        return;
    const auto popups = dismissed->all<BasePopupLayer>();
    for (auto* popup : popups)
        popup->willBeRemovedFropPopupQueue();
    engine::TextureCache::shared().removeUnusedTextures();
    // Done before the popupClosed calls, so that a popup presented from one of them gets a new
    // fade layer and keeps it.
    removeFadeLayer();
    for (auto* popup : popups)
        popup->popupClosed();
    // Popups the director kept, or new ones queued by popupClosed, hold this message back.
    if (getPopupsInQueueNumber() == 0)
        listeners.notify(&GUIManagerListener::allPopupsCleared);
}

int GUIManager::getPopupsInQueueNumber() const {
    return static_cast<int>(director()->getPopupsNumber());
}

/// The second of two quick taps that closed a popup doesn't press what lies below.
void GUIManager::holdOffSecondTap() {
    constexpr float longestPause = 0.3f;
    auto* shield = engine::Layer::create();
    shield->setTouchMode(engine::TouchMode::OneByOne);
    shield->setTouchPriority(std::numeric_limits<int>::min());
    shield->setTouchEnabled(true);
    director()->addRootNodeChild(shield, engine::RootNodeLevelOverlays);
    shield->runAction(
        engine::Sequence::create({engine::DelayTime::create(longestPause), engine::RemoveSelf::create()}));
}

void GUIManager::showFadeOf(const BasePopupLayer& head) {
    const bool isOnStage = head.getParent();
    Color4 color = head.getBackgroundFadeColor();
    // A waiting head gets its colour at alpha 0: touches are blocked, but the screen isn't
    // darkened yet.
    if (!isOnStage)
        color.alpha = 0;
    fadeBackgroundTo(color, head.getPresentationDuration());
    shieldScreen(!isOnStage);
}

/// A popup that waits keeps fingers from the screen, as one that is there.
void GUIManager::shieldScreen(bool shield) {
    if (!popupBackgroundFadeLayer)
        return;
    popupBackgroundFadeLayer->setTouchMode(engine::TouchMode::OneByOne);
    popupBackgroundFadeLayer->setTouchPriority(std::numeric_limits<int>::min());
    popupBackgroundFadeLayer->setTouchEnabled(shield);
}

void GUIManager::fadeBackgroundTo(Color4 color, float duration) {
    if (!popupBackgroundFadeLayer)
        return;  // a mass dismissal that kept some popups took it
    // An earlier fade still running would pull the colour and opacity towards its own target.
    popupBackgroundFadeLayer->stopAllActions();
    popupBackgroundFadeLayer->runAction(engine::Spawn::create(
        {engine::TintTo::create(duration, color.rgb()), engine::FadeTo::create(duration, color.alpha)}));
}

void GUIManager::removeFadeLayer() {
    if (popupBackgroundFadeLayer)
        popupBackgroundFadeLayer->removeFromParent();
    // Null makes presentPopupLayer build a new layer, and turns shieldScreen and fadeBackgroundTo
    // into no-ops until then.
    popupBackgroundFadeLayer = nullptr;
}

// ---- The busy spinner

bool GUIManager::isOverlaySpinnerShown() const {
    // Once the spinner has timed out and hidden itself this is false, even with the count above
    // zero.
    return spinnerNecessityCount > 0 && overlaySpinnerLayer && overlaySpinnerLayer->isVisible();
}

/// Nobody waits for ever: then the screen is the player's again, and the answer may come when it will.
static void showForAWhile(engine::Node* fade, OverlaySpinnerLayer* spinner) {
    constexpr float patience = 15;
    for (engine::Node* node : {fade, static_cast<engine::Node*>(spinner)}) {
        // Drops the countdown of an earlier call, so a new request gets the full time: asked again
        // at second 10, the layers hide at second 25.
        node->stopAllActions();
        node->setVisible(true);
        node->runAction(
            engine::Sequence::create({engine::DelayTime::create(patience), engine::SetVisible::create(false)}));
    }
    spinner->setTouchEnabled(true);
    // Hiding alone would leave the spinner taking touches, so a second action ends that. It has to
    // start after the loop, whose stopAllActions would cancel it.
    spinner->runAction(engine::Sequence::create(
        {engine::DelayTime::create(patience), engine::CallClosure::create([=] { spinner->setTouchEnabled(false); })}));
}

void GUIManager::incrementOverlaySpinnerNecessarity(const char* reason) {
    engine::log("[%s] reason: '%s'", __func__, reason);
    // The old value is tested: 0 goes on to build the layers, while 1 or more restarts the
    // countdown and so brings back a spinner that had timed out.
    if (spinnerNecessityCount++ > 0) {
        if (overlaySpinnerLayer)
            showForAWhile(spinnerBackgroundFadeLayer, overlaySpinnerLayer);
        return;
    }
    spinnerBackgroundFadeLayer = ColorLayer::create(Color4(0, 0, 0, 170));
    director()->addRootNodeChild(spinnerBackgroundFadeLayer, engine::RootNodeLevelOverlays);
    overlaySpinnerLayer = OverlaySpinnerLayer::create();
    if (!overlaySpinnerLayer)
        return;
    overlaySpinnerLayer->setScaleFactorFromScreenHeight(TargetAppUtils::progressSpinnerSizeFactorFullscreen);
    overlaySpinnerLayer->setTouchMode(engine::TouchMode::OneByOne);
    overlaySpinnerLayer->setTouchPriority(std::numeric_limits<int>::min());
    director()->addRootNodeChild(overlaySpinnerLayer, engine::RootNodeLevelOverlays);
    showForAWhile(spinnerBackgroundFadeLayer, overlaySpinnerLayer);
}

void GUIManager::decrementOverlaySpinnerNecessarity(const char* reason) {
    engine::log("[%s] reason: '%s'", __func__, reason);
    // A surplus call at 0 is ignored, which keeps the count from going negative. A count of 2
    // drops to 1 and returns; a count of 1 drops to 0 and the layers go.
    if (spinnerNecessityCount == 0 || --spinnerNecessityCount > 0)
        return;
    spinnerBackgroundFadeLayer->removeFromParent();
    spinnerBackgroundFadeLayer = nullptr;
    if (overlaySpinnerLayer)
        overlaySpinnerLayer->removeFromParent();
    overlaySpinnerLayer = nullptr;
}

// ---- Challenges

static constexpr const char* missionBashReason = "ChallengesController";

void GUIManager::showMissionBash(EventMessage* message) {
    constexpr double secondsToPrepare = 0.1;
    // A spinner that is already up serves here too. The flag records a request made by this
    // method, so a second call within the delay doesn't count it twice.
    if (!isOverlaySpinnerShown()) {
        incrementOverlaySpinnerNecessarity(missionBashReason);
        missionBashHoldsSpinner = true;
    }
    missionBashMessage = message;
    director()->getScheduler()->scheduleSelectorOnce(&GUIManager::delayedMissionBash, this, secondsToPrepare, false);
}

void GUIManager::delayedMissionBash(float) {
    namespace Utils = Challenges::Utils;
    // The field is emptied as it is read, so a message is used once. Null is allowed: an "Info"
    // message is then built in its place.
    StrongPointer<EventMessage> message = std::exchange(missionBashMessage, nullptr);
    if (!message)
        message = Utils::buildMessageForVisual(Utils::getNewChallengeProfileType(), engine::String::create("Info"));
    locator()->getControllers()->getDynamicPopupsController()->showMessageWithReason(
        message, EventMessageShowReason::Default, false);
    // Takes back the request showMissionBash made, if it made one; a spinner put up for another
    // reason stays.
    if (std::exchange(missionBashHoldsSpinner, false))
        decrementOverlaySpinnerNecessarity(missionBashReason);
}
