#pragma once

#include "Classes/GUI/Widgets/OverlayAnimationLayer.h"
#include "Engine/Base/Array.h"

/// Golden sparks burst out of a node, a second after the start.
class BurstAnimationLayer : public OverlayAnimationLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(BurstAnimationLayer)
    virtual bool init(engine::Node* source, engine::Object* target, engine::CallSelector selector);
    void start();

    virtual engine::Node* getSourceNode() const { return sourceNode; }
    PLAIN_OBJECT(engine::Array, Particles)  // the sparks' sprites

private:
    void showBurstAnimation();
    void addSpark(engine::Point origin);

    WeakPointer<engine::Node> sourceNode;
};
