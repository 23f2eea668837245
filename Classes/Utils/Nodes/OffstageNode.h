#pragma once

#include "Engine/Nodes/Node.h"

/// A node that is never on the stage. What it schedules runs all the same.
class OffstageNode : public engine::Node {
public:
    bool init() override {
        if (!Node::init())
            return false;
        onEnter();
        return true;
    }
};
