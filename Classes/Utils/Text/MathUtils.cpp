/*
 * Draws random points in steps, and computes overlaps, unions, side-by-side placement and vector
 * splits. The random points all come from one stepped number function. A union is made one
 * dimension at a time, and placement beside a rectangle rests on a distance measured along an
 * axis. Sizes or coordinates that make no sense are reported on the way, but the functions don't
 * return early for them.
 */
#include "Classes/Utils/Text/MathUtils.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <string>

#include "Engine/Base/Assertion.h"
#include "Engine/Base/Random.h"

using namespace engine;

namespace {

void checkSize(const Size& size, const char* name) {
    if (size.width < 0 || size.height < 0)
        REPORT_ASSERTION((std::string(name) + " may not have negative dimension(s)!").c_str());
}

void checkNumbers(const Rect& rect, const char* name) {
    const std::pair<const char*, float> components[] = {
        {".x", rect.origin.x}, {".y", rect.origin.y}, {".w", rect.size.width}, {".h", rect.size.height}};
    for (const auto& [component, value] : components)
        if (std::isnan(value))
            REPORT_ASSERTION((std::string(name) + component + " is NaN!").c_str());
}

// Works on one dimension. Moving the start back lengthens the span by as much, so its end stays
// put and the second step can compare ends. Start 10, length 5 with 4 and 3 gives start 4, length
// 11.
void extendToContain(float& start, float& length, float otherStart, float otherLength) {
    if (otherStart < start) {
        length += start - otherStart;
        start = otherStart;
    }
    if (const float excess = otherStart + otherLength - (start + length); excess > 0)
        length += excess;
}

}  // namespace

float MathUtils::getRandomFloatNumber(float max, std::int32_t steps) {
    if (steps <= 0)
        return 0;
    // With max 2 and 100 steps the results are 0, 0.02 and so on up to 1.98.
    return static_cast<float>(engine::arc4random() % static_cast<std::uint32_t>(steps)) * max /
           static_cast<float>(steps);
}

Point MathUtils::getRandomCirclePoint(float radius, std::int32_t steps) {
    const float x = (getRandomFloatNumber(2, steps) - 1) * radius;
    // The root is half the chord at x, which keeps the point in the circle: radius 5 and x = 3
    // allow y from -4 to just below 4.
    return {x, std::sqrt(radius * radius - x * x) * (getRandomFloatNumber(2, steps) - 1)};
}

Point MathUtils::getRandomRectPoint(const Size& size, std::int32_t steps) {
    const float x = getRandomFloatNumber(size.width, steps);
    return {x, getRandomFloatNumber(size.height, steps)};
}

Point MathUtils::getRandomRectPoint(const Rect& rect, std::int32_t steps) {
    return rect.origin + getRandomRectPoint(rect.size, steps);
}

Optional<Rect> MathUtils::getMaxRectContainedBy(const Rect& rect1, const Rect& rect2) {
    checkSize(rect1.size, "size1");
    checkSize(rect2.size, "size2");
    const Point start{std::max(rect1.minX(), rect2.minX()), std::max(rect1.minY(), rect2.minY())};
    const Point end{std::min(rect1.maxX(), rect2.maxX()), std::min(rect1.maxY(), rect2.maxY())};
    // Strict comparisons let touching edges through as a rectangle of zero width or height; only a
    // real gap gives nothing.
    if (end.x < start.x || end.y < start.y)
        return {};
    return Rect(start, {end.x - start.x, end.y - start.y});
}

void MathUtils::extendRectToContain(Rect& rect1, const Rect& rect2) {
    checkNumbers(rect1, "rect1");
    checkNumbers(rect2, "rect2");
    extendToContain(rect1.origin.x, rect1.size.width, rect2.origin.x, rect2.size.width);
    extendToContain(rect1.origin.y, rect1.size.height, rect2.origin.y, rect2.size.height);
    // Numbers that were fine before can still become NaN here, as when infinities are subtracted.
    checkNumbers(rect1, "rect1");
}

Rect MathUtils::getMinRectContaining(const Rect& rect1, const Rect& rect2) {
    checkSize(rect1.size, "size1");
    checkSize(rect2.size, "size2");
    Rect both = rect1;
    extendRectToContain(both, rect2);
    return both;
}

float MathUtils::getRectsAlignmentDistance(const Size& size1, const Size& size2, Point alignmentAxis) {
    checkSize(size1, "size1");
    checkSize(size2, "size2");
    if (alignmentAxis == Point{}) {
        REPORT_ASSERTION("alignmentAxis may not be zero-length vector!");
        return 0;
    }
    const auto distance = [](float lengths, float axis) {
        // An axis without a part in this dimension can never separate the rectangles there, so
        // infinity leaves the choice to the other dimension.
        return axis == 0 ? std::numeric_limits<float>::infinity() : lengths / std::abs(axis);
    };
    // The rectangles are apart as soon as one dimension separates them, hence the minimum. Sizes
    // 4x2 and 6x4 along (1, 1) give min(10, 6) / 2 = 3.
    return std::min(distance(size1.width + size2.width, alignmentAxis.x),
                    distance(size1.height + size2.height, alignmentAxis.y)) /
           2;
}

// For a zero axis the distance is 0, so the new rectangle is centred on `rect`.
Rect MathUtils::getRectAlignedBySideWith(const Rect& rect, const Size& size, Point alignmentAxis) {
    const Point center =
        Point{rect.midX(), rect.midY()} + alignmentAxis * getRectsAlignmentDistance(rect.size, size, alignmentAxis);
    return {{center.x - size.width / 2, center.y - size.height / 2}, size};
}

bool MathUtils::checkRectExceedsRect(const Rect& enclosedRect, const Rect& enclosingRect, Point direction) {
    checkSize(enclosedRect.size, "enclosedRect");
    checkSize(enclosingRect.size, "enclosingRect");
    const bool all = direction == Point{};
    // Edges that coincide don't count as sticking out. A diagonal direction tests two sides, and
    // one of them is enough.
    return ((all || direction.x < 0) && enclosedRect.minX() < enclosingRect.minX()) ||
           ((all || direction.x > 0) && enclosedRect.maxX() > enclosingRect.maxX()) ||
           ((all || direction.y < 0) && enclosedRect.minY() < enclosingRect.minY()) ||
           ((all || direction.y > 0) && enclosedRect.maxY() > enclosingRect.maxY());
}

Optional<Point> MathUtils::splitVectorUsingVectors(Point vector, Point a, Point b) {
    // Cramer's rule: a = (2, 0), b = (0, 4) and vector (6, 8) have determinant 8 and give (3, 2).
    const float determinant = a.x * b.y - a.y * b.x;
    if (determinant == 0)
        return {};
    return Point{(b.y * vector.x - b.x * vector.y) / determinant, (a.x * vector.y - a.y * vector.x) / determinant};
}

float MathUtils::getProjectionOfVectorOnAxis(Point vector, Point axis) {
    // The second vector is the axis turned by a right angle, which makes the determinant the
    // axis's squared length. That is why the zero axis is handled apart before value() is called.
    return axis == Point{} ? vector.length() : splitVectorUsingVectors(vector, axis, {-axis.y, axis.x}).value().x;
}
