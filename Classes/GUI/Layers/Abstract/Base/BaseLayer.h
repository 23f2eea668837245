#pragma once

#include "Engine/Forward.h"
#include "Engine/Nodes/Layer.h"

/// The base of all layers of the game.
class BaseLayer : public engine::Layer {
public:
    static BaseLayer* create();

    /// Draws nothing of its children beyond its own rectangle.
    virtual void setClipsToBounds(bool clips);
    /// A picture of the layer as it is now.
    virtual engine::Sprite* makeSnapshot();
};
