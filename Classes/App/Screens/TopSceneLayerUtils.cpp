/*
 * Answers which kind of scene is on top by trying to cast its layer to the type asked for. A null
 * pointer means that another kind of scene, or none, is there, so callers test the result instead
 * of asking first.
 */
#include "Classes/GUI/Screens/TopSceneLayerUtils.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Lobby/LobbySceneLayer.h"
#include "Classes/Play/Bonus/BaseGameBonusSceneLayer.h"
#include "Classes/Play/QuellarGameSceneLayer.h"

template <class Layer>
static Layer* topLayer() {
    auto* manager = locator()->getGUIManager();
    // The layer is asked for only when there is a top scene; dynamic_cast then turns a layer of
    // another type into null.
    return manager->getTopScene() ? dynamic_cast<Layer*>(manager->getTopSceneLayer()) : nullptr;
}

LobbySceneLayer* TopSceneLayerUtils::getLobbySceneWhenCurrent() {
    return topLayer<LobbySceneLayer>();
}

QuellarGameSceneLayer* TopSceneLayerUtils::getGameSceneWhenCurrent() {
    return topLayer<QuellarGameSceneLayer>();
}

engine::Node* TopSceneLayerUtils::getLobbyOrGameScene() {
    if (auto* lobby = getLobbySceneWhenCurrent())
        return lobby;
    return getGameSceneWhenCurrent();
}

bool TopSceneLayerUtils::isBonusScene() {
    // The pointer becomes the answer: null is false.
    return topLayer<BaseGameBonusSceneLayer>();
}

void TopSceneLayerUtils::showFreeRoundsSelection() {
    if (auto* lobby = getLobbySceneWhenCurrent())
        lobby->showFreeRoundsSelection();
}
