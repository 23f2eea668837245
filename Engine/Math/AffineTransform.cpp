/*
 * Maps rectangles to upright bounds and undoes transforms.
 */
#include "Engine/Math/AffineTransform.h"

#include <algorithm>

namespace engine {

Rect AffineTransform::apply(const Rect& rect) const {
    const Point corners[] = {apply(rect.origin), apply(Point{rect.maxX(), rect.minY()}),
                             apply(Point{rect.minX(), rect.maxY()}), apply(Point{rect.maxX(), rect.maxY()})};
    // After a quarter turn, a 2 by 1 rectangle at the origin spans x from -1 to 0 and y from 0 to
    // 2.
    const auto [left, right] = std::minmax({corners[0].x, corners[1].x, corners[2].x, corners[3].x});
    const auto [bottom, top] = std::minmax({corners[0].y, corners[1].y, corners[2].y, corners[3].y});
    return {left, bottom, right - left, top - bottom};
}

AffineTransform AffineTransform::inverted() const {
    if (flattens())
        return {};
    // Flattening would divide by 0 here. Doubling and moving x by 6 inverts to halving and moving
    // by -3.
    const float factor = 1 / (a * d - b * c);
    return {factor * d, -factor * b, -factor * c, factor * a, factor * (c * ty - d * tx), factor * (b * tx - a * ty)};
}

}  // namespace engine
