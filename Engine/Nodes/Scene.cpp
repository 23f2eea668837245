/*
 * Makes the root node of a stage: init takes the window's size from the Director, and createAround
 * wraps one node in such a scene.
 */
#include "Engine/Nodes/Scene.h"

#include "Engine/Director/Director.h"

namespace engine {

Scene* Scene::create() {
    auto* scene = new Scene;
    return created(scene, scene->init());
}

Scene* Scene::createAround(Node* content) {
    Scene* scene = content ? create() : nullptr;
    if (scene)
        scene->addChild(content);
    return scene;
}

bool Scene::init() {
    setIgnoreAnchorPointForPosition(true);
    setAnchorPoint(0.5f, 0.5f);
    setContentSize(Director::sharedDirector()->getWinSize());
    return true;
}

}  // namespace engine
