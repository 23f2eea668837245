/*
 * Gives a screen the controller of its bars and what depends on it: the way back to the lobby and
 * the spot that collected coins fly to. The controller's parts may be missing, so the button and
 * the balance are checked before use.
 */
#include "Classes/GUI/SceneLayers/Abstract/HUDHandlerSceneLayer.h"

#include "Classes/App/ActivePlayerService.h"
#include "Classes/App/CurrentSessionDataService.h"
#include "Classes/App/GameZoneLauncher.h"
#include "Classes/App/IocContainer.h"
#include "Classes/App/VizidTracker.h"
#include "Classes/GUI/Layers/ControlSystems/TopInfoBar/HUDControllerImpl.h"
#include "Classes/GUI/NodeControllers/BalanceNodeController.h"
#include "Engine/Director/Director.h"

HUDHandlerSceneLayer::HUDHandlerSceneLayer() = default;
HUDHandlerSceneLayer::~HUDHandlerSceneLayer() = default;

HUDController* HUDHandlerSceneLayer::getHUDController() const {
    // Made on first use and then kept. The factory method is virtual, so a subclass can supply
    // another controller.
    return lazyAssignmentFunc(hudController, this, &HUDHandlerSceneLayer::lazyHUDController);
}

HUDController* HUDHandlerSceneLayer::lazyHUDController() const {
    return HUDControllerImpl::create();
}

void HUDHandlerSceneLayer::goBackToLobby() {
    auto* locator = IocContainer::sharedInstance();
    locator->getVizidTracker()->trackVipEventName("back_to_lobby");
    // didGetBackToLobby is only handed over as the callback; the flag below is cleared once this
    // call returns, not in that callback.
    locator->getControllers()->getGameZoneLauncher()->goBackToLobby(this, &HUDHandlerSceneLayer::didGetBackToLobby);
    locator->getCurrentSessionDataService()->setVIPPaidExtentionMessageShown(false);
}

void HUDHandlerSceneLayer::setBackButtonEnabled(bool enabled) {
    auto* locator = IocContainer::sharedInstance();
    auto* button = getHUDController()->getBackToLobbyNodeController();
    if (!button)
        return;
    const int required = locator->getCurrentSessionDataService()->getRoundsRequiredToLeaveGame();
    const auto* player = locator->getActivePlayerService()->getActivePlayer();
    // With 10 rounds required, a player with 9 stays and one with 10 may leave. A requirement
    // below 1 lifts the check, even without a player.
    button->setEnabled(enabled && (required < 1 || (player && player->getTotalRounds() >= required)));
}

engine::Rect HUDHandlerSceneLayer::lazyCollectedCoinsDestinationRect() const {
    const auto* balance = getHUDController()->getBalanceNodeController();
    if (const auto* coin = balance ? balance->getCoinCCB() : nullptr)
        return NodeUtils::getWorldRect(coin);
    // Without a coin to aim at, a spot near the top centre serves. Its side grows with the screen:
    // 28 at a height of 640, 56 at 1280, before the layer's own scale.
    static constexpr float side = 28;
    const float points = engine::Director::sharedDirector()->getWinSize().height / 640;
    return {convertToWorldSpace({0.5f * getContentSize().width, 0.95f * getContentSize().height}),
            {side * getScaleX() * points, side * getScaleY() * points}};
}
