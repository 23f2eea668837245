/*
 * Creates chain nodes that start without stiffness or limits.
 */
#include "Engine/Nodes/CCIKLinkNode.h"

namespace engine {

CCIKLinkNode* CCIKLinkNode::create() {
    auto* node = new CCIKLinkNode;
    return created(node, node->init());
}

}  // namespace engine
