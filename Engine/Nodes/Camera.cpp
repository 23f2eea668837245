/*
 * Puts the eye back at rest and tells by exact comparison whether it is there.
 */
#include "Engine/Nodes/Camera.h"

namespace engine {

void Camera::restore() {
    eye = {0, 0, restingHeight};
    up = {0, 1, 0};
}

bool Camera::isAtRest() const {
    return eye == Vector{0, 0, restingHeight} && up == Vector{0, 1, 0};
}

}  // namespace engine
