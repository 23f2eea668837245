#pragma once

#include "Engine/Base/Object.h"
#include "Engine/Math/Geometry.h"

namespace engine {

/// How a joint of a chain turns when the chain follows its solver.
class CCIKJoint {
public:
    /// The part of each correction that the joint doesn't follow.
    float getStiffness() const { return stiffness; }
    void setStiffness(float part) { stiffness = part; }

    /// Whether the joint turns only between its smallest and its greatest rotation, in degrees.
    bool getLimitAngle() const { return limitAngle; }
    void setLimitAngle(bool limit) { limitAngle = limit; }
    float getMinRotation() const { return minRotation; }
    void setMinRotation(float degrees) { minRotation = degrees; }
    float getMaxRotation() const { return maxRotation; }
    void setMaxRotation(float degrees) { maxRotation = degrees; }

private:
    float stiffness = 0;
    bool limitAngle = false;
    float minRotation = 0;
    float maxRotation = 0;
};

/// The way from one node of a chain to the next, as the chain's solver counts with it. Angles are degrees clockwise.
class CCIKLink : public Object, public CCIKJoint {
public:
    static CCIKLink* create(Point vector);
    bool init(Point vector);
    bool init(float newLength, float angleAtRest);

    float getLength() const { return length; }
    /// The direction at rest.
    float getDeltaAngle() const { return deltaAngle; }
    /// The direction now.
    float getAngle() const { return angle; }
    void setAngle(float degrees) { angle = degrees; }
    float getRotation() const { return angle - deltaAngle; }
    void setRotation(float degrees) { angle = deltaAngle + degrees; }

    /// The link as a vector, in its own direction or another.
    Point activeDeltaL() const { return activeDeltaL(angle); }
    Point activeDeltaL(float direction) const;

    /// Points the link where the vector points.
    void rotateTo(Point vector);
    /// Turns the link as far as its joint lets it.
    void addRotation(float degrees);

private:
    void normalizeLimits();

    float length = 0;
    float deltaAngle = 0;
    float angle = 0;
};

}  // namespace engine
