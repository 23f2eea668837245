#pragma once

#include <cmath>
#include <functional>
#include <vector>

/// Points and directions of the lines that games draw at run time.
namespace LineFastPoint {

template <class Number>
struct Point {
    Number x = 0;
    Number y = 0;

    /// Turned counterclockwise, by radians.
    Point rotate(Number angle) const {
        return {x * std::cos(angle) - y * std::sin(angle), x * std::sin(angle) + y * std::cos(angle)};
    }
    friend bool operator==(const Point&, const Point&) = default;
    friend Point operator+(Point a, Point b) { return {a.x + b.x, a.y + b.y}; }
    friend Point operator-(Point a, Point b) { return {a.x - b.x, a.y - b.y}; }
    friend Point operator*(Point a, Number factor) { return {a.x * factor, a.y * factor}; }
};

using Vector = Point<float>;

float getLength(Vector vector);
float getLengthSqr(Vector vector);
/// Whether `a` and `b` lie on different sides of the line that `normal` stands on.
bool isSameSideOfVector(Vector a, Vector b, Vector normal);

// All angles are degrees, counterclockwise.

/// Of the way from `from` to `to`, 0 to 360.
float calculateAngle(Vector from, Vector to);
float calculateAngleVector(Vector vector);
/// Between the directions of two vectors, 0 to 360.
float calculateAngle2(Vector a, Vector b);
/// From `a` to `b`, -180 to 180.
float calculateAngle3(Vector a, Vector b);
/// Between two vectors, without a sign.
float calculateAngle4(Vector a, Vector b);
enum class AngleRange { FullTurn, HalfTurns };
/// Into 0 to 360, or -180 to 180.
float normalizeAngle(float angle, AngleRange range);

// Where a line's left edge lies beside a joint, for a line of half width 1.

/// Between two directions, by the tangent of half the turn.
Vector getEPointConjunction(Vector incoming, Vector outgoing);
/// At an end: straight to the left of the direction.
Vector getEPointConjunction2(Vector incoming, Vector outgoing);
/// Between two directions, as long as the edge needs to keep its distance from both.
Vector getEPointConjunction3(Vector incoming, Vector outgoing);

}  // namespace LineFastPoint

/// A line as one triangle strip: two corners for each point, with neither caps nor fading.
class LineFast {
public:
    LineFast(const std::vector<LineFastPoint::Vector>& points, float halfWidth);
    /// x and y in turns.
    std::vector<float> getPoints() const { return points; }

private:
    std::vector<float> points;
};

/// What the smooth lines share: round caps, round outer joints and inner joints that meet in a point, however far out
/// that is.
class LineFastStrip {
public:
    /// A set of bits.
    enum Mode { PointsAlone = 0, WithColors = 1 };

    /// The corners of one triangle strip, x and y in turns.
    std::vector<float> getPoints() const { return points; }
    /// For each corner 1 in the line's core and 0 at its edge; empty without the mode's bit.
    std::vector<int> getColor() const { return colors; }

protected:
    using Vector = LineFastPoint::Vector;
    /// A long edge of a band of the line: how far to the left of its middle it runs.
    struct Rail {
        float offset;
        bool core;
    };
    /// Adds the part of a disc from `direction`, of length 1, over `angle` degrees.
    using Arc = std::function<void(Vector centre, Vector direction, float angle, int segments)>;

    explicit LineFastStrip(Mode mode) : mode(mode) {}
    void build(const std::vector<Vector>& line, const std::vector<Rail>& rails, const Arc& arc, int capSegments,
               int jointSegments);
    void add(Vector point, bool core);
    /// Ends a piece of the strip, so that no triangle joins it with the next.
    void endPiece();

private:
    std::vector<float> points;
    std::vector<int> colors;
    Mode mode;
};

/// A line in full colour in its middle, which fades towards its edges.
class LineFastSmooth : public LineFastStrip {
public:
    LineFastSmooth(const std::vector<LineFastPoint::Vector>& points, float halfWidth, Mode mode, int capSegments = 5,
                   int jointSegments = 10);

private:
    void pushPointArc(Vector centre, Vector radius, float angle, int segments);
};

/// A line with a core of one colour and a band on each side in which it fades.
class LineFastSmoothWidth : public LineFastStrip {
public:
    LineFastSmoothWidth(const std::vector<LineFastPoint::Vector>& points, float coreWidth, float featherWidth,
                        Mode mode, int capSegments = 5, int jointSegments = 10);

private:
    void pushPointArc2(Vector centre, Vector inner, Vector outer, float angle, int segments);
};
