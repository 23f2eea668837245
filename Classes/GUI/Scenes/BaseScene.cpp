#include "Classes/GUI/Scenes/BaseScene.h"

#include "Classes/HUD/TopInfoBarLayer.h"
#include "Engine/Nodes/Scene.h"

engine::Scene* BaseScene::scene() {
    return engine::Scene::createAround(create());
}

bool TopInformationBarScene::init() {
    constexpr int aboveTheScreen = 1000;
    if (!BaseScene::init())
        return false;
    if (auto* bar = TopInfoBarLayer::create())
        addChild(bar, aboveTheScreen);
    return true;
}
