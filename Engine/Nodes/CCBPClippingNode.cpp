#include "Engine/Nodes/CCBPClippingNode.h"

namespace engine {

CCBPClippingNode* CCBPClippingNode::create() {
    auto* node = new CCBPClippingNode;
    return created(node, node->init());
}

void CCBPClippingNode::setStencilNodeTag(int tag) {
    stencilNodeTag = tag;
    setStencil(getChildByTag(tag));
}

void CCBPClippingNode::childrenChanged() {
    if (stencilNodeTag != noStencilTag)  // else the stencil is a picture of its own
        setStencil(getChildByTag(stencilNodeTag));
}

}  // namespace engine
