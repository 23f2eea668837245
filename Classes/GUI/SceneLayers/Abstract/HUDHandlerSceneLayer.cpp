#include "Classes/GUI/SceneLayers/Abstract/HUDHandlerSceneLayer.h"

#include "Classes/GUI/Layers/ControlSystems/TopInfoBar/HUDControllerImpl.h"
#include "Classes/GUI/NodeControllers/BalanceNodeController.h"
#include "Engine/Director/Director.h"

HUDHandlerSceneLayer::HUDHandlerSceneLayer() = default;
HUDHandlerSceneLayer::~HUDHandlerSceneLayer() = default;

HUDController* HUDHandlerSceneLayer::getHUDController() const {
    return lazyAssignmentFunc(hudController, this, &HUDHandlerSceneLayer::lazyHUDController);
}

HUDController* HUDHandlerSceneLayer::lazyHUDController() const {
    return HUDControllerImpl::create();
}

engine::Rect HUDHandlerSceneLayer::lazyCollectedCoinsDestinationRect() const {
    const auto* balance = getHUDController()->getBalanceNodeController();
    if (const auto* coin = balance ? balance->getCoinCCB() : nullptr)
        return NodeUtils::getWorldRect(coin);
    static constexpr float side = 28;
    const float points = engine::Director::sharedDirector()->getWinSize().height / 640;
    return {convertToWorldSpace({0.5f * getContentSize().width, 0.95f * getContentSize().height}),
            {side * getScaleX() * points, side * getScaleY() * points}};
}
