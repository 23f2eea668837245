/*
 * Swings a camera's eye along a circle: progress gives an angle, and the angle gives the eye and
 * its up vector.
 */
#include "Engine/Actions/TurnCamera.h"

#include <cmath>
#include <numbers>

#include "Engine/Nodes/Node.h"

namespace engine {

TurnCamera* TurnCamera::create(float duration, Axis axis, float from, float by, float radius) {
    auto* action = new TurnCamera;
    action->axis = axis;
    action->from = from;
    action->by = by;
    action->radius = radius;
    return created(action, action->initWithDuration(duration));
}

void TurnCamera::update(float progress) {
    if (!getTargetNode())
        return;
    const float angle = (from + by * progress) * std::numbers::pi_v<float> / 180;
    const float distance = radius * Camera::restingHeight;
    const float aside = distance * std::sin(angle), ahead = distance * std::cos(angle);
    auto* camera = getTargetNode()->getCamera();
    if (axis == Axis::Vertical) {
        camera->setEye({aside, 0, ahead});
        return camera->setUp({0, 1, 0});
    }
    camera->setEye({0, aside, ahead});
    // Up turns with the eye and stays at right angles to it. At 90 degrees the eye is at {0,
    // distance, 0} and up is {0, 0, -1}; a fixed {0, 1, 0} would lie along the view.
    camera->setUp({0, std::cos(angle), -std::sin(angle)});
}

}  // namespace engine
