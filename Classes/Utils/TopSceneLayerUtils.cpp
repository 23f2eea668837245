/*
 * Answers which kind of layer is on top of the current scene. The queries share one template that
 * asks the GUI manager and casts to the wanted type, so a layer of another type gives null, or
 * false for the bonus query.
 */
#include "Classes/Utils/TopSceneLayerUtils.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/GUIManager.h"
#include "Classes/GUI/SceneLayers/Bonus/Base/BaseGameBonusSceneLayer.h"
#include "Classes/GUI/SceneLayers/Game/QuellarGameSceneLayer.h"
#include "Classes/GUI/SceneLayers/Lobby/LobbySceneLayer.h"

template <class Layer>
static Layer* topLayer() {
    auto* manager = IocContainer::sharedInstance()->getGUIManager();
    return manager->getTopScene() ? dynamic_cast<Layer*>(manager->getTopSceneLayer()) : nullptr;
}

LobbySceneLayer* TopSceneLayerUtils::getLobbySceneWhenCurrent() {
    return topLayer<LobbySceneLayer>();
}

QuellarGameSceneLayer* TopSceneLayerUtils::getGameSceneWhenCurrent() {
    return topLayer<QuellarGameSceneLayer>();
}

bool TopSceneLayerUtils::isBonusScene() {
    return topLayer<BaseGameBonusSceneLayer>();
}
