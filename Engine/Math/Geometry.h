/*
 * Holds the float values that describe places and areas. Points, sizes and insets are plain values
 * that start at 0. A rectangle joins a point and a size and derives its edges from them at each
 * call, so a change of either shows at once. Equality compares the floats exactly, without a
 * tolerance.
 */
#pragma once

namespace engine {

struct Point {
    float x = 0;
    float y = 0;

    friend bool operator==(const Point&, const Point&) = default;
    friend Point operator+(Point a, Point b) { return {a.x + b.x, a.y + b.y}; }
    friend Point operator-(Point a, Point b) { return {a.x - b.x, a.y - b.y}; }
    friend Point operator*(Point a, float factor) { return {a.x * factor, a.y * factor}; }
    Point operator-() const { return {-x, -y}; }
    // Both compound forms go through the binary operators, so the arithmetic stands in one place.
    Point& operator+=(Point other) { return *this = *this + other; }
    Point& operator-=(Point other) { return *this = *this - other; }

    float length() const;
    float distance(Point other) const;
    /// Of length 1; the zero vector stays zero.
    Point normalized() const;
    /// Turned counterclockwise around the origin.
    Point rotated(float radians) const;
};

struct Size {
    float width = 0;
    float height = 0;

    friend bool operator==(const Size&, const Size&) = default;
    friend Size operator*(Size size, float factor) { return {size.width * factor, size.height * factor}; }
};

/// Distances to the four sides.
struct Insets {
    float left = 0;
    float bottom = 0;
    float right = 0;
    float top = 0;

    friend bool operator==(const Insets&, const Insets&) = default;
};

// The origin is the lower left corner, with y growing upwards. A width below 0 puts maxX() under
// minX(), and then containsPoint() is false for every point.
struct Rect {
    Point origin;
    Size size;

    Rect() = default;
    Rect(Point origin, Size size) : origin(origin), size(size) {}
    Rect(float x, float y, float width, float height) : origin{x, y}, size{width, height} {}

    friend bool operator==(const Rect&, const Rect&) = default;

    float minX() const { return origin.x; }
    float midX() const { return origin.x + size.width / 2; }
    float maxX() const { return origin.x + size.width; }
    float minY() const { return origin.y; }
    float midY() const { return origin.y + size.height / 2; }
    float maxY() const { return origin.y + size.height; }

    /// The edges belong to the rectangle.
    bool containsPoint(Point point) const;
    bool intersects(const Rect& other) const;
    /// The zero rectangle when they don't touch.
    Rect intersection(const Rect& other) const;
    // The smallest rectangle around both, with the gap between them included.
    Rect united(const Rect& other) const;
    /// Moves each side outwards by its inset.
    Rect grown(const Insets& insets) const;
};

}  // namespace engine
