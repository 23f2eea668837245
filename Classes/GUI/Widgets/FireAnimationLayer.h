#pragma once

#include <string>

#include "Classes/GUI/Widgets/OverlayAnimationLayer.h"
#include "Engine/Nodes/ParticleSystem.h"

/// A burning trail from one place on the screen to another, in two curves.
class FireAnimationLayer : public OverlayAnimationLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(FireAnimationLayer)
    /// Both rectangles are those on the screen.
    virtual bool init(engine::Rect source, engine::Rect destination, engine::Object* target,
                      engine::CallSelector selector);
    /// The layer is on the stage already.
    void start();

    virtual engine::Rect getSourceRect() const { return sourceRect; }
    virtual engine::Rect getDestinationRect() const { return destinationRect; }

    // Changes hold until start().
    PLAIN_VALUE(float, FirstPointX, 0.2f)   // how far the first curve sets out sideways, in parts of the way
    PLAIN_VALUE(float, SecondPointY, 0.4f)  // from how far above or below it arrives
    PLAIN_VALUE(float, FirstDuration, 0.9f)
    PLAIN_VALUE(float, SecondDuration, 0.3f)
    PLAIN_VALUE(std::string, ParticlesFile, "Fire.plist")

    // From start() on. Without a particles file the trail can't be seen.
    PLAIN_OBJECT(engine::ParticleSystem, ParticleSystem)
    PLAIN_OBJECT(engine::Node, FlyingLayer)

private:
    void createTrail();

    engine::Rect sourceRect;
    engine::Rect destinationRect;
};
