#pragma once

#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Nodes/Node.h"

class RouletteWheelSpriteDelegate {
public:
    virtual ~RouletteWheelSpriteDelegate() = default;
    /// The wheel has come to rest.
    virtual void spinningFinished() = 0;
    virtual int numberOfSectors() const { return 12; }
};

/// Turns another node, the picture of a prize wheel, under a pointer at its top: without end at first, then until the
/// sector that won lies there. It shows nothing itself and has to be on the stage.
///
/// Sectors count clockwise. The first one, 0, lies just left of the top.
class RouletteWheelSprite : public engine::Node {
public:
    SIMPLE_CREATE(RouletteWheelSprite)
    bool init() override;

    /// The flag means nothing.
    virtual void spin(bool flag);
    /// Gathers speed at the beginning.
    virtual void spinWithMultiplierWheel();
    /// Answers how many seconds that takes; 0, and nothing happens, when the wheel doesn't spin.
    virtual float stopSpinningAtIndex(int index);
    /// For a wheel that waits to be spun.
    virtual void startInitialSlowSpin();

    virtual RouletteWheelSpriteDelegate* getDelegate() const { return delegate.getInterface(); }
    virtual void setDelegate(RouletteWheelSpriteDelegate* newDelegate) { delegate = newDelegate; }
    virtual engine::Node* getWheelSprite() const { return wheelSprite; }
    virtual void setWheelSprite(engine::Node* node) { wheelSprite = node; }
    virtual bool getIsSpinning() const { return spinning; }
    virtual bool getUseVeryFastSpin() const { return veryFast; }
    virtual void setUseVeryFastSpin(bool use) { veryFast = use; }

protected:
    static constexpr int spinActionTag = 2973;

    /// When the wheel swings back onto its sector.
    virtual void onWheelBounce() {}
    virtual float getRotationDuration() const { return 4.3f; }
    virtual float getBounceDuration() const { return 0.3f; }
    virtual void spinningFinished();

    void setSpinning(bool newSpinning) { spinning = newSpinning; }
    float getSectorAngle() const;
    /// Ends whatever turns the wheel.
    void runAlone(engine::Action* action) const;

private:
    void startEndlessSpin();

    WeakInterface<RouletteWheelSpriteDelegate> delegate;
    WeakPointer<engine::Node> wheelSprite;
    bool spinning = false;
    bool veryFast = false;
};
