/*
 * Keeps a link as a length and an angle, and turns it within what its joint allows. A new link
 * starts at its rest angle, so its rotation is what later turns add. Angles grow clockwise while y
 * grows upwards, which is why the sine is negated.
 */
#include "Engine/Nodes/CCIKLink.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace engine {

namespace {

constexpr float degreesPerRadian = 180 / std::numbers::pi_v<float>;

/// Nothing for the zero vector.
float directionOf(Point vector) {
    const float length = vector.length();
    if (length == 0)
        return 0;
    // Rounding can push the quotient just past 1, where acos gives no number. The sign comes from
    // y: (0, 1) gives -90 and (0, -1) gives 90.
    const float angle = std::acos(std::clamp(vector.x / length, -1.0f, 1.0f)) * degreesPerRadian;
    return vector.y > 0 ? -angle : angle;
}

/// The same angle between 0 and 360.
float inFirstTurn(float degrees) {
    if (degrees > 360)
        return degrees - 360 * std::ceil((degrees - 360) / 360);
    return degrees < 0 ? degrees + 360 * std::ceil(-degrees / 360) : degrees;
}

}  // namespace

CCIKLink* CCIKLink::create(Point vector) {
    auto* link = new CCIKLink;
    return created(link, link->init(vector));
}

bool CCIKLink::init(Point vector) {
    return init(vector.length(), directionOf(vector));
}

bool CCIKLink::init(float newLength, float angleAtRest) {
    length = newLength;
    deltaAngle = angle = angleAtRest;
    return true;
}

Point CCIKLink::activeDeltaL(float direction) const {
    const float radians = direction / degreesPerRadian;
    return {std::cos(radians) * length, -std::sin(radians) * length};
}

void CCIKLink::rotateTo(Point vector) {
    if (vector != Point())
        angle = directionOf(vector);
}

void CCIKLink::addRotation(float degrees) {
    const float applied = (1 - getStiffness()) * degrees;
    if (!getLimitAngle()) {
        angle += applied;
        return;
    }
    normalizeLimits();
    const auto clamped = [this](float rotation) { return std::clamp(rotation, getMinRotation(), getMaxRotation()); };
    const float rotation = inFirstTurn(getRotation());
    // The limits may reach below 0, so the equal angle nearest to them is taken first: with -30 to
    // 30, a rotation of 350 counts as -10, and 50 more stops at 30.
    float nearest = rotation;
    for (const float same : {rotation - 360, rotation + 360})
        if (std::abs(same - clamped(same)) < std::abs(nearest - clamped(nearest)))
            nearest = same;
    setRotation(clamped(nearest + applied));
}

void CCIKLink::normalizeLimits() {
    setMaxRotation(inFirstTurn(getMaxRotation()));
    if (getMinRotation() < 0)
        setMinRotation(inFirstTurn(getMinRotation()));
    // Puts the smallest below the greatest, as std::clamp needs: 300 and 60 become -60 and 60.
    if (getMinRotation() > getMaxRotation())
        setMinRotation(getMinRotation() - 360);
}

}  // namespace engine
