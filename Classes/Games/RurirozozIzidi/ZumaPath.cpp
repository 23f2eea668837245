/*
 * Does the geometry of the tracks: when two moving circles touch, curves through given points, and
 * a track as a chain of pieces on which a place is a distance from the start. curvesThrough()
 * makes the curves, Path::assign() takes them whole or cuts them into short straight pieces, and
 * look-ups walk along the pieces. Lengths are measured when a curve is made and only read
 * afterwards.
 */
#include "Classes/Games/RurirozozIzidi/ZumaPath.h"

#include <algorithm>

namespace Zuma {

// ---- Circles

CONVEX_CIRCLE movingCircle(Point<float> from, Point<float> to, float radius) {
    return {{from.x, from.y}, radius, {to.x - from.x, to.y - from.y}};
}

bool TextIntersectionCircles(const CONVEX_CIRCLE& a, const CONVEX_CIRCLE& b, float& time) {
    // The diagonals aren't of length 1, so with the same reach they demand that |dx| + |dy| stays
    // within both radii. With 7.5 each, an offset of (9, 5) touches, as 14 is within 15; (10, 10)
    // doesn't.
    static constexpr XYZ axes[] = {{0, 1}, {1, 0}, {1, 1}, {1, -1}};
    const XYZ velocity = SubXYZ(a.velocity, b.velocity);
    float first = 0, last = time;
    for (const XYZ& axis : axes) {
        const float speed = DotXYZ(axis, velocity), apart = DotXYZ(axis, SubXYZ(a.center, b.center));
        const float reach = a.radius + b.radius;
        // Without speed along the axis the gap stays as it is, so it decides alone and nothing is
        // divided by zero.
        if (speed == 0) {
            if (std::abs(apart) > reach)
                return false;
            continue;
        }
        // The time in which their shadows on the axis overlap.
        const auto [comes, goes] = std::minmax({(-reach - apart) / speed, (reach - apart) / speed});
        // Contact needs an overlap on all axes at once. From 0.425 to 0.575 on one and 0.2 to 0.5
        // on another leaves 0.425 to 0.5, so the contact is at 0.425. Circles that overlap from
        // the start give 0.
        first = std::max(first, comes);
        last = std::min(last, goes);
        if (first > last)
            return false;
    }
    time = first;
    return true;
}

// ---- Curves

Spline::Spline(const Controls& controls) : controls(controls) {
    updateLength();
}

void Spline::updateLength() {
    constexpr float longestChord = 10;
    int parts = 2;
    auto [sum, longest] = Spline::getDistanceBySplitting(parts);
    // Doubles the parts until the chords follow the curve closely: even chords on a length of 100
    // go 50, 25, 12.5, 6.25.
    while (longest > longestChord)
        std::tie(sum, longest) = Spline::getDistanceBySplitting(parts *= 2);
    length = sum;
}

Point<float> Spline::getInterpolationPoint(float part) const {
    const float rest = 1 - part;
    return controls[0] * (rest * rest * rest) + controls[1] * (3 * rest * rest * part) +
           controls[2] * (3 * rest * part * part) + controls[3] * (part * part * part);
}

Point<float> Spline::getInterpolationPointByDistance(float distance) const {
    // Takes equal parts as equal distances, which is exact on straight pieces and only near on
    // bent curves. A length of 0 gives the end.
    return getInterpolationPoint(length > 0 ? distance / length : 1);
}

std::pair<float, float> Spline::getDistanceBySplitting(int parts) const {
    float sum = 0, longest = 0;
    Point<float> last = controls[0];
    for (int part = 1; part <= parts; ++part) {
        const Point<float> next = getInterpolationPoint(static_cast<float>(part) / static_cast<float>(parts));
        const float chord = (next - last).length();
        sum += chord;
        longest = std::max(longest, chord);
        last = next;
    }
    return {sum, longest};
}

Point<float> SplineLinear::getInterpolationPoint(float part) const {
    return getP()[0] + (getP()[3] - getP()[0]) * part;
}

Splines curvesThrough(const Points& points) {
    constexpr float reach = 0.4f;  // of the handles
    Splines curves;
    // Six points give three curves, from the second point to the fifth. Written as size() - 3, the
    // limit would wrap around for short lists.
    for (std::size_t i = 0; i + 3 < points.size(); ++i) {
        const auto before = points[i], from = points[i + 1], to = points[i + 2], after = points[i + 3];
        const float handle = reach * (to - from).length();
        // The handles at a point lie along the line between its two neighbours, for the curve that
        // ends there and the one that starts there, so they join without a kink.
        curves.push_back(std::make_unique<Spline>(Spline::Controls{from, from + (to - before).normalized() * handle,
                                                                   to - (after - from).normalized() * handle, to}));
    }
    return curves;
}

// ---- The track

void Path::include(Point<float> point) {
    min = {std::min(min.x, point.x), std::min(min.y, point.y)};
    max = {std::max(max.x, point.x), std::max(max.y, point.y)};
}

void Path::add(std::unique_ptr<Spline> piece) {
    length += piece->getLength();
    pieces.push_back(std::move(piece));
}

void Path::addInPieces(const Spline& curve) {
    constexpr float longestPiece = 5;
    // A curve of 12 gets 3 pieces; one of length 0 gets none, so pointAt() never divides by zero.
    const int count = static_cast<int>(std::ceil(curve.getLength() / longestPiece));
    const auto pointAt = [&](int number) {
        return curve.getInterpolationPoint(static_cast<float>(number) / static_cast<float>(count));
    };
    for (int number = 1; number <= count; ++number) {
        include(pointAt(number - 1));
        include(pointAt(number));
        add(std::make_unique<SplineLinear>(pointAt(number - 1), pointAt(number)));
    }
}

void Path::assign(CreateMethod method, Splines curves) {
    pieces.clear();
    length = 0;
    min = max = {};
    if (method == CreateMethod::WholeCurves) {
        if (!curves.empty())
            min = max = curves.front()->getP()[0];
        for (auto& curve : curves) {
            for (const auto& point : curve->getP())
                include(point);
            add(std::move(curve));
        }
        return;
    }
    float beforeLast = 0;
    for (const auto& curve : curves) {
        // Ends up as the length before the last curve: curves of 100, 80 and 40 give a blind zone
        // from 180 to 220. A single curve is blind throughout.
        beforeLast = length;
        addInPieces(*curve);
    }
    if (length > beforeLast)
        blindZones = {{beforeLast, length}};
}

Point<float> Path::getPointForLinePos(float linePos) const {
    if (pieces.empty())
        return {};
    // A joint belongs to the piece after it. A negative distance continues a straight first piece
    // backwards; one past the end gives the last point.
    for (const auto& piece : pieces)
        if (linePos < piece->getLength())
            return piece->getInterpolationPointByDistance(linePos);
        else
            linePos -= piece->getLength();
    return pieces.back()->getInterpolationPoint(1);
}

Point<float> Path::getPointWithSplinePos(SplinesPos pos) const {
    return pieces.empty() ? Point<float>()
                          : pieces[static_cast<std::size_t>(pos.index)]->getInterpolationPointByDistance(pos.offset);
}

SplinesPos Path::getSplinesPosAndDistanceWithOffset(SplinesPos pos, float offset) const {
    const int count = static_cast<int>(pieces.size());
    const auto lengthOf = [this](int index) { return pieces[static_cast<std::size_t>(index)]->getLength(); };
    pos.offset += offset;
    if (offset >= 0) {
        // Over pieces of 5, {0, 3} moved by 8 goes through offsets 11, 6 and 1 to {2, 1}. Past the
        // last piece it stays at the end.
        for (; pos.index < count; ++pos.index)
            if (pos.offset < lengthOf(pos.index))
                return pos;
            else
                pos.offset -= lengthOf(pos.index);
        return count > 0 ? SplinesPos{count - 1, lengthOf(count - 1)} : SplinesPos{};
    }
    // Over pieces of 5, {2, 1} moved by -8 goes through -7, -2 and 3 to {0, 3}. An offset of
    // exactly 0 becomes the end of the piece before; before the track it becomes the start.
    while (pos.index < count && pos.offset <= 0 && --pos.index >= 0)
        pos.offset += lengthOf(pos.index);
    return pos.index >= 0 && pos.index < count ? pos : SplinesPos{};
}

bool Path::isLinePosInsideBlindZone(float linePos) const {
    return std::ranges::any_of(blindZones,
                               [=](const Zone& zone) { return zone.first <= linePos && linePos <= zone.second; });
}

}  // namespace Zuma
