#pragma once

#include "Classes/GUI/SceneLayers/Splash/SplashSceneLayer.h"

class DeviceTypeRulePolicy;

/// The one place that knows the classes of all scenes and popups. What it makes belongs to the caller; null when it
/// can't be made.
class GUINodeFactory : public engine::Object {
public:
    GUINodeFactory();
    ~GUINodeFactory() override;
    virtual bool init() { return true; }

    virtual engine::Scene* createSplashScene(SplashSceneType type);
    virtual engine::Scene* createLobbyScene();

    virtual DeviceTypeRulePolicy* getDeviceTypeRulePolicy() const;
    virtual void setDeviceTypeRulePolicy(DeviceTypeRulePolicy* policy);

private:
    WeakPointer<DeviceTypeRulePolicy> deviceTypeRulePolicy;
};
