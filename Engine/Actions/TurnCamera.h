#pragma once

#include "Engine/Actions/Action.h"
#include "Engine/Nodes/Camera.h"

namespace engine {

/// Moves the eye of a node's camera in a circle around what it looks at: the node seems to turn.
class TurnCamera : public IntervalAction {
public:
    enum class Axis { Vertical, Horizontal };

    /// Degrees; 0 looks from the front. The radius is in distances of an eye at rest.
    static TurnCamera* create(float duration, Axis axis, float from, float by, float radius = 1);

    void update(float progress) override;
    Object* copyWithZone() const override { return create(getDuration(), axis, from, by, radius); }
    Action* reverse() const override { return create(getDuration(), axis, from + by, -by, radius); }

private:
    Axis axis = Axis::Vertical;
    float from = 0;
    float by = 0;
    float radius = 1;
};

}  // namespace engine
