#pragma once

#include "Engine/Math/Geometry.h"

namespace engine {

/// x' = a x + c y + tx, y' = b x + d y + ty.
struct AffineTransform {
    float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    friend bool operator==(const AffineTransform&, const AffineTransform&) = default;

    Point apply(Point point) const { return {a * point.x + c * point.y + tx, b * point.x + d * point.y + ty}; }
    /// The smallest upright rectangle around the turned one.
    Rect apply(const Rect& rect) const;
    /// This transform first, then `next`.
    AffineTransform then(const AffineTransform& next) const {
        return {next.a * a + next.c * b,
                next.b * a + next.d * b,
                next.a * c + next.c * d,
                next.b * c + next.d * d,
                next.a * tx + next.c * ty + next.tx,
                next.b * tx + next.d * ty + next.ty};
    }
    /// Whether everything ends up on one line, or in a point, from where there is no way back.
    bool flattens() const { return a * d == b * c; }
    /// The identity when the transform flattens.
    AffineTransform inverted() const;
};

}  // namespace engine
