#pragma once

#include "Engine/Nodes/CCIKLink.h"
#include "Engine/Nodes/Node.h"

namespace engine {

/// A node of a chain that says how the chain may turn at it.
class CCIKLinkNode : public Node, public CCIKJoint {
public:
    static CCIKLinkNode* create();
};

}  // namespace engine
