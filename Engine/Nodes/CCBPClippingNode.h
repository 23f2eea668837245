#pragma once

#include "Engine/Nodes/ClippingNode.h"

namespace engine {

/// A clipping node that can take one of its own children for the stencil, by its tag, whenever there is one.
class CCBPClippingNode : public ClippingNode {
public:
    static constexpr int noStencilTag = -2;

    static CCBPClippingNode* create();

    int getStencilNodeTag() const { return stencilNodeTag; }
    void setStencilNodeTag(int tag);

protected:
    void childrenChanged() override;

private:
    int stencilNodeTag = noStencilTag;
};

}  // namespace engine
