/*
 * Wraps a newly created introduction screen, of either kind, in an engine scene.
 */
#include "Classes/App/StartUp/IntroductionScene.h"

#include "Engine/Nodes/Scene.h"

engine::Scene* IntroductionScene::scene() {
    return engine::Scene::createAround(create());
}

engine::Scene* IntroductionScenelayer::scene() {
    return engine::Scene::createAround(create());
}
