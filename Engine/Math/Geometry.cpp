/*
 * Works out lengths, turns and overlaps, returning new values and leaving the operands alone.
 */
#include "Engine/Math/Geometry.h"

#include <algorithm>
#include <cmath>

namespace engine {

float Point::length() const {
    return std::hypot(x, y);
}

float Point::distance(Point other) const {
    return (*this - other).length();
}

Point Point::normalized() const {
    const float own = length();
    // The test keeps the zero vector from a division by zero; (3, 4) is scaled by 1/5 to (0.6,
    // 0.8).
    return own > 0 ? *this * (1 / own) : *this;
}

Point Point::rotated(float radians) const {
    const float cosine = std::cos(radians);
    const float sine = std::sin(radians);
    return {x * cosine - y * sine, x * sine + y * cosine};
}

bool Rect::containsPoint(Point point) const {
    return point.x >= minX() && point.x <= maxX() && point.y >= minY() && point.y <= maxY();
}

bool Rect::intersects(const Rect& other) const {
    return minX() <= other.maxX() && other.minX() <= maxX() && minY() <= other.maxY() && other.minY() <= maxY();
}

Rect Rect::intersection(const Rect& other) const {
    // Touching edges count as an overlap, so {0, 0, 2, 2} and {2, 0, 2, 2} go on and give {2, 0,
    // 0, 2}, of width 0.
    if (!intersects(other))
        return {};
    const float left = std::max(minX(), other.minX());
    const float bottom = std::max(minY(), other.minY());
    return {left, bottom, std::min(maxX(), other.maxX()) - left, std::min(maxY(), other.maxY()) - bottom};
}

// An empty rectangle still counts with its origin: {0, 0, 0, 0} united with {5, 5, 1, 1} gives {0,
// 0, 6, 6}.
Rect Rect::united(const Rect& other) const {
    const float left = std::min(minX(), other.minX());
    const float bottom = std::min(minY(), other.minY());
    return {left, bottom, std::max(maxX(), other.maxX()) - left, std::max(maxY(), other.maxY()) - bottom};
}

Rect Rect::grown(const Insets& insets) const {
    return {origin.x - insets.left, origin.y - insets.bottom, size.width + insets.left + insets.right,
            size.height + insets.bottom + insets.top};
}

}  // namespace engine
