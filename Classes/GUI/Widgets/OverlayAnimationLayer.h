#pragma once

#include "Classes/GUI/Base/BaseLayer.h"
#include "Engine/Base/Selector.h"

/// An animation above everything on the screen. When it is over it calls its target, if that still exists, and leaves.
class OverlayAnimationLayer : public BaseLayer {
public:
    virtual engine::Object* getTarget() const { return target; }
    virtual void setTarget(engine::Object* newTarget) { target = newTarget; }

protected:
    using BaseLayer::init;
    bool init(engine::Object* newTarget, engine::CallSelector newSelector);

    /// Puts the layer above the popups.
    void addToStage();
    /// The place of the node's anchor in this layer.
    engine::Point placeOf(const engine::Node* node) const;
    /// The last step of each animation.
    void animationFinished();

private:
    WeakPointer<engine::Object> target;
    engine::CallSelector selector;
};
