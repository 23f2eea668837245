#pragma once

#include <array>
#include <cmath>
#include <memory>
#include <utility>
#include <vector>

/// Chains of marbles that roll along curved tracks. They know nothing of colours, pictures or prizes.
namespace Zuma {

template <class T>
struct Point {
    T x{}, y{};

    T length() const { return std::hypot(x, y); }
    /// Zero stays zero.
    Point normalized() const { return length() > 0 ? *this * (1 / length()) : Point(); }
    Point operator+(Point other) const { return {x + other.x, y + other.y}; }
    Point operator-(Point other) const { return {x - other.x, y - other.y}; }
    Point operator*(T factor) const { return {x * factor, y * factor}; }
    bool operator==(const Point&) const = default;
};
using Points = std::vector<Point<float>>;

// ---- Do two moving circles touch?

struct XYZ {
    float x = 0, y = 0, z = 0;
};
inline float DotXYZ(XYZ a, XYZ b) {
    return a.x * b.x + a.y * b.y + a.z * b.z;
}
inline XYZ SubXYZ(XYZ a, XYZ b) {
    return {a.x - b.x, a.y - b.y, a.z - b.z};
}

struct CONVEX_CIRCLE {
    XYZ center;
    float radius = 0;
    XYZ velocity;  // the way in the whole time
};
CONVEX_CIRCLE movingCircle(Point<float> from, Point<float> to, float radius);

/// `time` is the end of the time when it is called, and that of the first contact when they touch. They do when the
/// ways between their middles along both axes are together no longer than both radii.
bool TextIntersectionCircles(const CONVEX_CIRCLE& a, const CONVEX_CIRCLE& b, float& time);

// ---- Tracks

/// A curve with its two handles.
class Spline {
public:
    using Controls = std::array<Point<float>, 4>;
    explicit Spline(const Controls& controls);
    virtual ~Spline() = default;

    /// From 0 to 1.
    virtual Point<float> getInterpolationPoint(float part) const;
    Point<float> getInterpolationPointByDistance(float distance) const;
    /// The sum and the longest of so many chords.
    virtual std::pair<float, float> getDistanceBySplitting(int parts) const;
    const Controls& getP() const { return controls; }
    float getLength() const { return length; }

protected:
    Spline(const Controls& controls, float length) : controls(controls), length(length) {}

private:
    void updateLength();

    Controls controls;
    float length = 0;
};

/// A straight piece.
class SplineLinear : public Spline {
public:
    SplineLinear(Point<float> from, Point<float> to) : Spline({from, from, to, to}, (to - from).length()) {}
    Point<float> getInterpolationPoint(float part) const override;
    std::pair<float, float> getDistanceBySplitting(int) const override { return {getLength(), 0.0f}; }
};

using Splines = std::vector<std::unique_ptr<Spline>>;

/// Through all points but the first and the last one, which only give it a direction.
Splines curvesThrough(const Points& points);

/// A place on a path: its piece, and how far that one is done.
struct SplinesPos {
    int index = 0;
    float offset = 0;
};

/// A track in short pieces. Places on it are distances from its start.
class Path {
public:
    enum class CreateMethod { InPieces = 0, WholeCurves = 1, InPiecesToo = 2 };
    using Zone = std::pair<float, float>;

    /// In pieces, its last curve becomes the blind zone: there the balls run into the end.
    void assign(CreateMethod method, Splines curves);

    bool isEmpty() const { return pieces.empty(); }
    float getLength() const { return length; }
    Point<float> getPointForLinePos(float linePos) const;
    Point<float> getPointWithSplinePos(SplinesPos pos) const;
    SplinesPos getSplinesPosAndDistanceWithOffset(SplinesPos pos, float offset) const;

    /// Shots pass through the balls there.
    bool isLinePosInsideBlindZone(float linePos) const;
    void assignCollisionBlindZones(std::vector<Zone> zones) { blindZones = std::move(zones); }

    // Around the whole track, and the origin.
    Point<float> getAllPointsMin() const { return min; }
    Point<float> getAllPointsMax() const { return max; }

private:
    void add(std::unique_ptr<Spline> piece);
    void addInPieces(const Spline& curve);
    void include(Point<float> point);

    Splines pieces;
    float length = 0;
    Point<float> min, max;
    std::vector<Zone> blindZones;
};

}  // namespace Zuma
