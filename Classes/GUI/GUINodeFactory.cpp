#include "Classes/GUI/GUINodeFactory.h"

#include "Classes/App/DeviceTypeRulePolicy.h"
#include "Classes/GUI/SceneLayers/Lobby/LobbySceneLayer.h"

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
