#pragma once

/// The closed track of the derby: two pairs of straights, W and H long, and corners of the radius R between them. A
/// lane runs at `k` times R from the corners' centres, and takes each corner in the same distance as all others.
namespace ZeridavOveveTrackControllerNamespace {

struct TrackPoint {
    // From the track's middle.
    float x = 0;
    float y = 0;
    float heading = 0;  // radians, anticlockwise; 0 looks to the right
};

/// Around the reels, anticlockwise from the right end of the upper straight.
TrackPoint f(float distance, float W, float H, float R, float k);
/// Clockwise from the left end of the upper straight.
TrackPoint f_phone(float distance, float W, float H, float R, float k);

}  // namespace ZeridavOveveTrackControllerNamespace
