/*
 * Makes the scenes, preload layers and popups, so that callers don't need the concrete classes.
 * The choices between variants are made here, at the time of the call: which preload layer a game
 * gets, and which popup suits the state of the connection. Most popups pass through typed(), which
 * marks them with their PopupLayerType. A method can give null when the layer it asked for
 * couldn't be made.
 */
#include "Classes/GUI/GUINodeFactory.h"

#include "Classes/App/DeviceManager.h"
#include "Classes/App/DeviceTypeRulePolicy.h"
#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Layers/ControlSystems/DebugPanel/DebugInfoController.h"
#include "Classes/GUI/PopupLayers/Abstract/GUIControllablePopupLayer.h"
#include "Classes/GUI/PopupLayers/ConnectionIssue/ConnectionIssuePopupLayer.h"
#include "Classes/GUI/PopupLayers/ConnectionIssue/ReconnectPopupLayer.h"
#include "Classes/GUI/PopupLayers/NewVersionPopupLayer.h"
#include "Classes/GUI/PopupLayers/WelcomePopupLayer.h"
#include "Classes/GUI/SceneLayers/Abstract/GamePreload/CCBPreloadSceneLayer.h"
#include "Classes/GUI/SceneLayers/Abstract/GamePreload/GeneralPreloadSceneLayer.h"
#include "Classes/GUI/SceneLayers/Lobby/LobbySceneLayer.h"
#include "Engine/Base/Unfinished.h"

// Marks the popup and hands it back, so that it can wrap a create() call directly. Null passes
// through unmarked, which leaves a failed creation for the caller to see.
static BasePopupLayer* typed(PopupLayerType type, BasePopupLayer* popup) {
    if (popup)
        popup->setPopupType(type);
    return popup;
}

GUINodeFactory::GUINodeFactory() = default;
GUINodeFactory::~GUINodeFactory() = default;

DeviceTypeRulePolicy* GUINodeFactory::getDeviceTypeRulePolicy() const {
    return deviceTypeRulePolicy;
}

void GUINodeFactory::setDeviceTypeRulePolicy(DeviceTypeRulePolicy* policy) {
    deviceTypeRulePolicy = policy;
}

engine::Scene* GUINodeFactory::createSplashScene(SplashSceneType type) {
    return SplashSceneLayer::scene(type);
}

engine::Scene* GUINodeFactory::createLobbyScene() {
    return LobbySceneLayer::scene();
}

// ---- Games

/// Null when the layer can't be made ready.
template <class Layer>
static GamePreloadSceneLayer* createPreload(GameController* controller, bool forGame) {
    auto* layer = new Layer;
    // initWithGameController() decides the outcome: its result goes to created() together with the
    // new layer.
    return engine::created(layer, layer->initWithGameController(controller, forGame));
}

BaseSceneLayer* GUINodeFactory::createGamePreloadSceneLayer(GameController* controller, bool forGame) {
    auto* debug = IocContainer::sharedInstance()->getControllers()->getDebugInfoController();
    // With the "SkipPreload" flag set, CCBPreloadSceneLayer isn't even tried, and the null leads
    // straight to the general layer below.
    GamePreloadSceneLayer* layer =
        debug->getGlobalFlag("SkipPreload") ? nullptr : createPreload<CCBPreloadSceneLayer>(controller, forGame);
    // Also the way out when CCBPreloadSceneLayer couldn't be made ready. The general layer is the
    // last resort: if it fails too, the caller gets null.
    return layer ? layer : createPreload<GeneralPreloadSceneLayer>(controller, forGame);
}

BaseSceneLayer* GUINodeFactory::createGameSceneLayer(GameController*) {
    UNFINISHED("the scenes of the games");
    return nullptr;
}

BaseSceneLayer* GUINodeFactory::createGameBonusSceneLayer(GameController*, GameBonusSceneDelegate*) {
    UNFINISHED("the scenes of the bonus games");
    return nullptr;
}

// ---- Popups

BasePopupLayer* GUINodeFactory::createWelcomePopup() {
    return typed(PopupLayerType::Welcome, WelcomePopupLayer::create());
}

BasePopupLayer* GUINodeFactory::createConnectionIssuePopup(ConnectionIssuePopupLayerDelegate* delegate) {
    // Read once, as the popup is made; a connection that changes later doesn't swap one popup for
    // the other. Both kinds get the type ConnectionIssue, so code that goes by the type can't tell
    // them apart.
    const bool isOffline = IocContainer::sharedInstance()->getDeviceManager()->getInternetConnectionType() ==
                           InternetConnectionTypeOffline;
    return typed(PopupLayerType::ConnectionIssue,
                 isOffline ? NoConnectionPopupLayer::create(delegate) : ConnectionIssuePopupLayer::create(delegate));
}

BasePopupLayer* GUINodeFactory::createReconnectPopupLayer(ReconnectPopupLayerDelegate* delegate) {
    return typed(PopupLayerType::Reconnect, ReconnectPopupLayer::create(delegate));
}

BasePopupLayer* GUINodeFactory::createNewVersionPopupLayer(bool forced, NewVersionPopupLayerDelegate* delegate) {
    return typed(PopupLayerType::NewVersion, NewVersionPopupLayer::create(forced, delegate));
}

BasePopupLayer* GUINodeFactory::createGUIControllablePopupLayer(engine::Array* sectionPath, engine::Point anchorPoint,
                                                                GUIControllerProtocol* controller) {
    // Doesn't go through typed(), unlike the other popups here: this factory sets no
    // PopupLayerType on it, as one class serves whatever section and controller it is given.
    return GUIControllablePopupLayer::create(sectionPath, anchorPoint, controller);
}
