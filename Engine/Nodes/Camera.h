#pragma once

#include "Engine/Base/Object.h"

namespace engine {

/// The eye through which one node and its children are seen. It looks at the middle of the node, at rest straight at
/// the screen.
class Camera : public Object {
public:
    struct Vector {
        float x = 0, y = 0, z = 0;
        friend bool operator==(const Vector&, const Vector&) = default;
    };

    Camera() { restore(); }

    void restore();
    bool isAtRest() const;

    Vector getEye() const { return eye; }
    void setEye(Vector place) { eye = place; }
    Vector getUp() const { return up; }
    void setUp(Vector direction) { up = direction; }

    /// The distance of an eye at rest: just above the screen.
    static constexpr float restingHeight = 1.1920929e-7f;

private:
    Vector eye;
    Vector up;
};

}  // namespace engine
