#pragma once

#include "Classes/GUI/SceneLayers/Splash/SplashSceneLayer.h"

class BasePopupLayer;
class ConnectionIssuePopupLayerDelegate;
class DeviceTypeRulePolicy;
class GUIControllerProtocol;
class GameBonusSceneDelegate;
class GameController;
class NewVersionPopupLayerDelegate;
class ReconnectPopupLayerDelegate;

/// The one place that knows the classes of all scenes and popups. What it makes belongs to the caller; null when it
/// can't be made.
class GUINodeFactory : public engine::Object {
public:
    GUINodeFactory();
    ~GUINodeFactory() override;
    virtual bool init() { return true; }

    virtual engine::Scene* createSplashScene(SplashSceneType type);
    virtual engine::Scene* createLobbyScene();

    /// The screen that the player sees while a game, or its bonus game, is loaded. There is always one.
    virtual BaseSceneLayer* createGamePreloadSceneLayer(GameController* controller, bool forGame);
    virtual BaseSceneLayer* createGameSceneLayer(GameController* controller);
    virtual BaseSceneLayer* createGameBonusSceneLayer(GameController* controller, GameBonusSceneDelegate* delegate);

    // Popups. Each has its type, by which the queue knows it.

    virtual BasePopupLayer* createWelcomePopup();
    virtual BasePopupLayer* createConnectionIssuePopup(ConnectionIssuePopupLayerDelegate* delegate);
    virtual BasePopupLayer* createReconnectPopupLayer(ReconnectPopupLayerDelegate* delegate);
    virtual BasePopupLayer* createNewVersionPopupLayer(bool forced, NewVersionPopupLayerDelegate* delegate);
    virtual BasePopupLayer* createGUIControllablePopupLayer(engine::Array* sectionPath, engine::Point anchorPoint,
                                                            GUIControllerProtocol* controller);

    virtual DeviceTypeRulePolicy* getDeviceTypeRulePolicy() const;
    virtual void setDeviceTypeRulePolicy(DeviceTypeRulePolicy* policy);

private:
    WeakPointer<DeviceTypeRulePolicy> deviceTypeRulePolicy;
};
