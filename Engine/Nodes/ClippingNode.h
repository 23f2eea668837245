#pragma once

#include "Engine/Nodes/ColorProtocol.h"

namespace engine {

/// Shows its children only where another node, the stencil, is drawn.
class ClippingNode : public ColoredNode {
public:
    static ClippingNode* create(Node* stencil = nullptr);

    /// Lies in this node's space; it may be one of the children. Without one nothing is shown, or all when inverted.
    Node* getStencil() const { return stencil; }
    virtual void setStencil(Node* node);

    /// Pixels of the stencil count when their alpha is above it. At 1, the value at first, all do.
    virtual void setAlphaThreshold(float alpha) { alphaThreshold = alpha; }

    /// The children show where the stencil isn't.
    virtual void setInverted(bool invert) { inverted = invert; }

    void onEnter() override;
    void onEnterTransitionDidFinish() override;
    void onExitTransitionDidStart() override;
    void onExit() override;
    void cleanup() override;
    void visit() override;

private:
    /// The stencil when it is no child, which needs its life on the stage from here.
    Node* ownStencil() const { return stencil && stencil->getParent() != this ? stencil.get() : nullptr; }

    Retained<Node> stencil;
    float alphaThreshold = 1;
    bool inverted = false;
};

}  // namespace engine
