#pragma once

#include <cstdint>

#include "Classes/Utils/Objects/Optional.h"
#include "Engine/Math/Geometry.h"

/// Random places, and how rectangles lie to each other. Negative sizes are reported; the result follows from them
/// all the same.
class MathUtils {
public:
    using Point = engine::Point;
    using Size = engine::Size;
    using Rect = engine::Rect;

    /// The number of steps for callers without a wish of their own.
    static inline std::int32_t kDefaultRandomizerPrecision = 100;

    /// One of `steps` evenly spaced values from 0 up to `max`, which isn't one of them.
    static float getRandomFloatNumber(float max, std::int32_t steps);
    /// A point in the circle around the origin, more often near its left and right ends.
    static Point getRandomCirclePoint(float radius, std::int32_t steps);
    static Point getRandomRectPoint(const Size& size, std::int32_t steps);
    static Point getRandomRectPoint(const Rect& rect, std::int32_t steps);

    /// What both cover; of no width or height where they only touch.
    static Optional<Rect> getMaxRectContainedBy(const Rect& rect1, const Rect& rect2);
    static void extendRectToContain(Rect& rect1, const Rect& rect2);
    static Rect getMinRectContaining(const Rect& rect1, const Rect& rect2);

    /// How far apart, in lengths of the axis, the centres of two rectangles are that lie side by side along it.
    static float getRectsAlignmentDistance(const Size& size1, const Size& size2, Point alignmentAxis);
    /// A rectangle of that size beside `rect`, on the side that the axis points to.
    static Rect getRectAlignedBySideWith(const Rect& rect, const Size& size, Point alignmentAxis);
    /// Whether the first one sticks out of the second on a side that the direction points to; the zero direction
    /// stands for all sides.
    static bool checkRectExceedsRect(const Rect& enclosedRect, const Rect& enclosingRect, Point direction);

    /// (s, t) with vector = s * a + t * b; nothing for parallel ones.
    static Optional<Point> splitVectorUsingVectors(Point vector, Point a, Point b);
    /// In lengths of the axis; for the zero axis the length of the vector.
    static float getProjectionOfVectorOnAxis(Point vector, Point axis);
};
