/*
 * Creates the layer first, then builds the scene around it.
 */
#include "Classes/GUI/Scenes/BaseScene.h"

#include "Engine/Nodes/Scene.h"

engine::Scene* BaseScene::scene() {
    return engine::Scene::createAround(create());
}
