#pragma once

#include "Engine/Nodes/Node.h"

namespace engine {

/// The root of what is on the stage at a time; as large as the window.
class Scene : public Node {
public:
    static Scene* create();
    /// With one node in it; null without the node.
    static Scene* createAround(Node* content);
    bool init() override;
};

}  // namespace engine
