/*
 * A layer for the overlay level that remembers whom to call, then makes that call and removes
 * itself when its animation is over.
 */
#include "Classes/GUI/Widgets/OverlayAnimationLayer.h"

#include "Engine/Director/Director.h"

bool OverlayAnimationLayer::init(engine::Object* newTarget, engine::CallSelector newSelector) {
    target = newTarget;
    selector = newSelector;
    return BaseLayer::init();
}

void OverlayAnimationLayer::addToStage() {
    engine::Director::sharedDirector()->addRootNodeChild(this, engine::RootNodeLevelOverlays);
}

engine::Point OverlayAnimationLayer::placeOf(const engine::Node* node) const {
    // The position is in the parent's coordinates, so the parent converts it; without a parent it
    // counts as a world position.
    const engine::Node* parent = node->getParent();
    return convertToNodeSpace(parent ? parent->convertToWorldSpace(node->getPosition()) : node->getPosition());
}

void OverlayAnimationLayer::animationFinished() {
    selector.call(target);
    removeFromParent();
}
