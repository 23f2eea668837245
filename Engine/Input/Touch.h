#pragma once

#include <span>

#include "Engine/Base/Object.h"
#include "Engine/Math/Geometry.h"

namespace engine {

/// One finger on the glass, from its start until it ends or is cancelled. Places are in points of the
/// design resolution, the origin at the lower left.
class Touch : public Object {
public:
    Touch(int id, Point location) : id(id), start(location), previous(location), current(location) {}

    int getId() const { return id; }
    Point getStartLocation() const { return start; }
    Point getPreviousLocation() const { return previous; }
    Point getLocation() const { return current; }
    Point getDelta() const { return current - previous; }

    void moveTo(Point location) {
        previous = current;
        current = location;
    }

private:
    int id;
    Point start;
    Point previous;
    Point current;
};

using Touches = std::span<Touch* const>;

/// What receives touches. A targeted handler is asked for each touch by itself and gets the rest of those
/// that it claimed; a standard handler gets all touches of the screen.
class TouchDelegate {
public:
    virtual ~TouchDelegate() = default;

    /// True claims the touch.
    virtual bool ccTouchBegan(Touch*) { return false; }
    virtual void ccTouchMoved(Touch*) {}
    virtual void ccTouchEnded(Touch*) {}
    virtual void ccTouchCancelled(Touch*) {}

    virtual void ccTouchesBegan(Touches) {}
    virtual void ccTouchesMoved(Touches) {}
    virtual void ccTouchesEnded(Touches) {}
    virtual void ccTouchesCancelled(Touches) {}
};

/// What receives the phone's keys.
class KeypadDelegate {
public:
    virtual ~KeypadDelegate() = default;
    /// True uses the key up.
    virtual bool keyBackClicked() { return false; }
    virtual void keyMenuClicked() {}
};

}  // namespace engine
