/*
 * Turns a line given as points into the corners of one triangle strip. The free functions work out
 * directions, turns and edge corners. LineFast takes a plain strip from them, while the smooth
 * lines hand LineFastStrip::build their rails and a way to draw arcs. build then walks the line
 * once: a cap, the bands of the first way, a joint, the next bands, and so on to the last cap.
 * Each of these goes in as a piece of its own behind endPiece, so the order of the calls is the
 * order of the strip.
 */
#include "Classes/Play/SlotMachine/LineFast.h"

#include <algorithm>
#include <numbers>

namespace {

constexpr float degreesPerRadian = 180 / std::numbers::pi_v<float>;

float radians(float degrees) {
    return degrees / degreesPerRadian;
}

}  // namespace

namespace LineFastPoint {

float getLengthSqr(Vector vector) {
    return vector.x * vector.x + vector.y * vector.y;
}

float getLength(Vector vector) {
    return std::sqrt(getLengthSqr(vector));
}

bool isSameSideOfVector(Vector a, Vector b, Vector normal) {
    return (normal.x * b.x + normal.y * b.y > 0) != (normal.x * a.x + normal.y * a.y > 0);
}

float calculateAngle(Vector from, Vector to) {
    return calculateAngleVector(to - from);
}

float calculateAngleVector(Vector vector) {
    // Keeps the division defined for a vertical vector, which therefore comes out slightly off:
    // (0, 1) gives about 89.94 degrees. A vector of no length gives 0.
    const float x = vector.x == 0 ? 0.001f : vector.x;
    const float angle = std::atan(vector.y / x) * degreesPerRadian;
    // The arctangent covers just the right half, so the left one is half a turn further: (-1, 1)
    // gives -45 + 180 = 135.
    return normalizeAngle(x < 0 ? angle + 180 : angle, AngleRange::FullTurn);
}

float calculateAngle2(Vector a, Vector b) {
    // Counterclockwise from a to b: from 350 to 10 degrees the difference of -340 becomes 20.
    return normalizeAngle(calculateAngleVector(b) - calculateAngleVector(a), AngleRange::FullTurn);
}

float calculateAngle3(Vector a, Vector b) {
    return std::atan2(a.x * b.y - b.x * a.y, a.y * b.y + a.x * b.x) * degreesPerRadian;
}

float calculateAngle4(Vector a, Vector b) {
    const float lengths = getLength(a) * getLength(b);
    // Without a length there is no direction, and the angle counts as 0. The clamp below catches
    // rounding beyond 1, for which the arccosine is not a number.
    const float cosine = lengths > 0 ? (a.x * b.x + a.y * b.y) / lengths : 1;
    return std::acos(std::clamp(cosine, -1.0f, 1.0f)) * degreesPerRadian;
}

float normalizeAngle(float angle, AngleRange range) {
    // Rounding down also lifts negative angles: -30 becomes 330, which the range of half turns
    // brings back to -30. There 180 itself stays positive.
    const float turned = angle - std::floor(angle / 360) * 360;
    return range == AngleRange::HalfTurns && turned > 180 ? turned - 360 : turned;
}

Vector getEPointConjunction(Vector incoming, Vector outgoing) {
    const float half = radians(calculateAngle3(incoming, outgoing) / 2);
    const Vector along = incoming * (1 / getLength(incoming));
    return along.rotate(std::numbers::pi_v<float> / 2) - along * std::tan(half);
}

Vector getEPointConjunction2(Vector incoming, Vector) {
    return incoming.rotate(std::numbers::pi_v<float> / 2) * (1 / getLength(incoming));
}

Vector getEPointConjunction3(Vector incoming, Vector outgoing) {
    // For a left turn of 90 degrees after (1, 0) the angle is -45, and the result is (-1, 1), the
    // crossing of both left edges. The nearer the turn comes to 180, the longer the result; a full
    // reversal can leave it without a finite value.
    const float angle = radians(calculateAngle3(incoming, outgoing) / 2 - 90);
    return incoming.rotate(angle) * (1 / getLength(incoming) / std::sin(angle));
}

}  // namespace LineFastPoint

using namespace LineFastPoint;

LineFast::LineFast(const std::vector<Vector>& line, float halfWidth) {
    for (std::size_t i = 0; line.size() > 1 && i < line.size(); ++i) {
        const Vector incoming = i > 0 ? line[i] - line[i - 1] : line[1] - line[0];
        // The last point has no way onwards and the first none before it, so both get an offset
        // straight across.
        const Vector outgoing = i + 1 < line.size() ? line[i + 1] - line[i] : incoming;
        const Vector offset = getEPointConjunction3(incoming, outgoing) * halfWidth;
        // Left before right at each point makes the strip zigzag: (0, 0) to (10, 0) with half
        // width 2 gives (0, 2), (0, -2), (10, 2), (10, -2).
        for (const Vector corner : {line[i] + offset, line[i] - offset})
            points.insert(points.end(), {corner.x, corner.y});
    }
}

void LineFastStrip::add(Vector point, bool core) {
    points.insert(points.end(), {point.x, point.y});
    // One colour for each pair of coordinates, or none at all: users of the colours rely on equal
    // counts.
    if (mode & WithColors)
        colors.push_back(core);
}

// Repeats the last corner. As the next piece starts with its first corner twice, each triangle
// between the two has two equal corners and covers nothing.
void LineFastStrip::endPiece() {
    if (points.empty())
        return;
    const Vector last{points[points.size() - 2], points.back()};
    add(last, !colors.empty() && colors.back());
}

void LineFastStrip::build(const std::vector<Vector>& given, const std::vector<Rail>& rails, const Arc& arc,
                          int capSegments, int jointSegments) {
    std::vector<Vector> line;
    std::unique_copy(given.begin(), given.end(), std::back_inserter(line));  // a way of no length has no direction
    if (line.size() < 2)
        return;

    const auto leftOf = [](Vector direction) { return getEPointConjunction2(direction, direction); };
    // Both directions point to the left of the line. A negative offset turns the second one
    // around, so it serves the rails on the right.
    const auto railsAt = [&rails](Vector place, Vector left, Vector right) {
        std::vector<Vector> places;
        for (const Rail& rail : rails)
            places.push_back(place + (rail.offset > 0 ? left : right) * rail.offset);
        return places;
    };
    const Vector first = leftOf(line[1] - line[0]);
    // From the right edge clockwise to the left one, which leads around behind the first point.
    // The last cap turns the other way and so passes in front.
    arc(line[0], first * -1, -180, capSegments);
    auto start = railsAt(line[0], first, first);

    for (std::size_t i = 1; i < line.size(); ++i) {
        const Vector way = line[i] - line[i - 1];
        const bool isLast = i + 1 == line.size();
        const Vector nextWay = isLast ? way : line[i + 1] - line[i];
        const Vector across = leftOf(way);
        const Vector acrossNext = leftOf(nextWay);
        const bool turnsLeft = isSameSideOfVector(way, nextWay, across);
        Vector inner = getEPointConjunction3(way, nextWay);
        if (!std::isfinite(inner.x) || !std::isfinite(inner.y))  // straight back
            inner = across;

        // On the inner side of the turn this way and the next share one corner. On the outer side
        // each ends straight across, which leaves a gap for the arc.
        auto end = railsAt(line[i], turnsLeft ? inner : across, turnsLeft ? across : inner);
        for (std::size_t rail = 0; rail + 1 < rails.size(); ++rail) {
            endPiece();
            add(start[rail], rails[rail].core);  // twice: the strip begins anew
            for (const auto* places : {&start, &end})
                for (const std::size_t side : {rail, rail + 1})
                    add((*places)[side], rails[side].core);
        }
        if (isLast) {
            arc(line[i], across * -1, 180, capSegments);
            return;
        }
        const float turn = std::abs(calculateAngle3(nextWay, way));
        // Fills the outer gap from the edge of this way to that of the next: after (1, 0), a left
        // turn of 90 degrees sweeps from (0, -1) to (1, 0).
        arc(line[i], turnsLeft ? across * -1 : across, turnsLeft ? turn : -turn, jointSegments);
        start = railsAt(line[i], turnsLeft ? inner : acrossNext, turnsLeft ? acrossNext : inner);
    }
}

LineFastSmooth::LineFastSmooth(const std::vector<Vector>& points, float halfWidth, Mode mode, int capSegments,
                               int jointSegments)
    : LineFastStrip(mode) {
    // Two bands, full in the middle and faded at both edges. The arc's direction has length 1 and
    // gets its size here.
    build(
        points, {{-halfWidth, false}, {0, true}, {halfWidth, false}},
        [=, this](Vector centre, Vector direction, float angle, int segments) {
            pushPointArc(centre, direction * halfWidth, angle, segments);
        },
        capSegments, jointSegments);
}

/// The rim is sampled with every second step: the steps between lie in the centre.
void LineFastSmooth::pushPointArc(Vector centre, Vector radius, float angle, int segments) {
    endPiece();
    add(centre + radius, false);
    for (int i = 0; i <= segments; ++i)
        if (i % 2)
            add(centre, true);
        else
            add(centre + radius.rotate(radians(angle * i / segments)), false);
    // An odd count ends on a step in the centre, so the rim at the full angle is still due: 5
    // steps give the rim at 0, 2/5 and 4/5, and this adds 5/5.
    if (segments % 2)
        add(centre + radius.rotate(radians(angle)), false);
    add(centre, true);
}

LineFastSmoothWidth::LineFastSmoothWidth(const std::vector<Vector>& points, float coreWidth, float featherWidth,
                                         Mode mode, int capSegments, int jointSegments)
    : LineFastStrip(mode) {
    // Both widths count from the middle to one side: a core of 3 and a feather of 2 put the rails
    // at -5, -3, 0, 3 and 5.
    const float whole = coreWidth + featherWidth;
    build(
        points, {{-whole, false}, {-coreWidth, true}, {0, true}, {coreWidth, true}, {whole, false}},
        [=, this](Vector centre, Vector direction, float angle, int segments) {
            pushPointArc2(centre, direction * coreWidth, direction * whole, angle, segments);
        },
        capSegments, jointSegments);
}

/// Wedges of core and feather, one from the centre outwards and the next one back.
void LineFastSmoothWidth::pushPointArc2(Vector centre, Vector inner, Vector outer, float angle, int segments) {
    endPiece();
    add(centre, true);
    add(centre, true);
    for (int i = 0; i < segments; ++i) {
        const auto addPair = [&](Vector radius, bool core) {
            for (const int step : {i, i + 1})
                add(centre + radius.rotate(radians(angle * step / segments)), core);
        };
        // Outwards the corners run centre, core, rim, and back again rim, core, centre, so each
        // wedge starts where the one before it ended.
        const bool outwards = i % 2 == 0;
        addPair(outwards ? inner : outer, outwards);
        addPair(outwards ? outer : inner, !outwards);
        if (outwards)
            endPiece();
        else
            add(centre, true);
    }
}
