/*
 * Draws the children through a mask made from the stencil. The stencil is drawn between
 * beginMask() and useMask() and the children between useMask() and endMask(), all under this
 * node's transform, so that order has to stay. A stencil that isn't a child gets its entering,
 * leaving and cleanup calls from here.
 */
#include "Engine/Nodes/ClippingNode.h"

#include "Engine/Director/Director.h"
#include "Engine/Render/Renderer.h"

namespace engine {

ClippingNode* ClippingNode::create(Node* stencil) {
    auto* node = new ClippingNode;
    node->setStencil(stencil);
    return created(node, node->init());
}

void ClippingNode::setStencil(Node* node) {
    if (node == stencil)
        return;
    // A stencil swapped while the node runs leaves and enters the stage here; one set earlier
    // waits for onEnter().
    if (Node* old = ownStencil(); old && old->isRunning())
        old->onExit();
    stencil = node;
    if (Node* fresh = ownStencil(); fresh && isRunning())
        fresh->onEnter();
}

void ClippingNode::onEnter() {
    Node::onEnter();
    if (Node* own = ownStencil())
        own->onEnter();
}

void ClippingNode::onEnterTransitionDidFinish() {
    Node::onEnterTransitionDidFinish();
    if (Node* own = ownStencil())
        own->onEnterTransitionDidFinish();
}

void ClippingNode::onExitTransitionDidStart() {
    if (Node* own = ownStencil())
        own->onExitTransitionDidStart();
    Node::onExitTransitionDidStart();
}

void ClippingNode::onExit() {
    if (Node* own = ownStencil())
        own->onExit();
    Node::onExit();
}

void ClippingNode::cleanup() {
    if (Node* own = ownStencil())
        own->cleanup();
    Node::cleanup();
}

void ClippingNode::visit() {
    if (!isVisible())
        return;
    // A hidden stencil counts as none: nothing is cut out when inverted, and otherwise nothing
    // shows.
    if (!stencil || !stencil->isVisible()) {
        if (inverted)
            Node::visit();
        return;
    }
    Renderer* renderer = Director::sharedDirector()->getRenderer();
    pushTransform();
    renderer->beginMask(inverted ? MaskSide::Outside : MaskSide::Inside, alphaThreshold);
    stencil->visit();
    renderer->useMask();
    visitChildrenAndDraw();
    renderer->endMask();
    popTransform();
}

}  // namespace engine
