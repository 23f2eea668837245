/*
 * Turns a distance along a closed track into a place and a heading: f wraps it into one round and
 * passes side after side until the rest fits, and f_phone mirrors that result.
 */
#include "Classes/Games/ZeridavOveve/ZeridavOveveTrack.h"

#include <cmath>
#include <numbers>

namespace ZeridavOveveTrackControllerNamespace {

/// Each side with the corner behind it looks like the one before it, turned by a quarter.
TrackPoint f(float distance, float W, float H, float R, float k) {
    constexpr double quarter = std::numbers::pi / 2;
    constexpr int cornersX[] = {-1, -1, 1, 1}, cornersY[] = {1, -1, -1, 1};  // behind the sides
    const auto corner = static_cast<float>(R * quarter);
    const float length = 2 * (W + H) + 4 * corner, lane = R * k;
    // Asked this way round, the test also turns away a length that is not a number.
    if (!(length > 0) || !std::isfinite(distance))
        return {};
    float left = std::fmod(distance, length);
    if (left < 0)
        left += length;
    for (int side = 0; side < 4; ++side) {
        const float straight = side % 2 == 0 ? W : H;
        const double heading = std::numbers::pi + side * quarter;
        // With W = 4, H = 2, R = 1 and a distance of 5, 1 is left for the corner, 1 / 1.571 of a
        // quarter, so the turn is 1 radian.
        const double turn = left <= straight ? 0 : (left - straight) / corner * quarter;
        if (turn <= quarter) {
            const double before = std::fmin(left - straight, 0);  // the corner
            const double angle = heading + turn;
            return {static_cast<float>(cornersX[side] * W / 2 + lane * std::sin(angle) + before * std::cos(heading)),
                    static_cast<float>(cornersY[side] * H / 2 - lane * std::cos(angle) + before * std::sin(heading)),
                    static_cast<float>(angle)};
        }
        left -= straight + corner;
    }
    return {};
}

TrackPoint f_phone(float distance, float W, float H, float R, float k) {
    const auto mirrored = f(distance, W, H, R, k);
    // Headings from pi up to 3 pi become 2 pi down to 0.
    return {-mirrored.x, mirrored.y, static_cast<float>(3 * std::numbers::pi - mirrored.heading)};
}

}  // namespace ZeridavOveveTrackControllerNamespace
