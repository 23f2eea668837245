#pragma once

#include "Classes/GUI/Widgets/OverlayAnimationLayer.h"

/// Moves a node from its place to that of another one, above every popup. The node leaves its parent for that, and goes
/// with the layer.
class FlyAnimationLayer : public OverlayAnimationLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(FlyAnimationLayer)
    virtual bool init(engine::Node* source, engine::Node* destination, engine::Object* target,
                      engine::CallSelector selector);
    void start();

    virtual engine::Node* getSourceNode() const { return sourceNode; }
    virtual engine::Node* getDestinationNode() const { return destinationNode; }

    // Changes hold until start().
    PLAIN_VALUE(engine::Point, DestinationOffset, {})  // from the destination to where the node lands
    PLAIN_VALUE(engine::Point, MidPointOffset, {})     // from the start to the end of the first leg
    PLAIN_VALUE(float, FirstDuration, 0.5f)
    PLAIN_VALUE(float, SecondDuration, 0.8f)
    PLAIN_VALUE(float, DestinationScale, 1)

private:
    /// The node keeps its place and size on the screen.
    void addChildToLayer(engine::Node* node);

    WeakPointer<engine::Node> sourceNode;
    WeakPointer<engine::Node> destinationNode;
};
