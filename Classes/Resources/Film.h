#pragma once

#include <span>

#include "Classes/Utils/Text/TextView.h"
#include "Engine/Math/Geometry.h"

/// What differs between phones and tablets; one value stands for both.
template <class T>
struct ByDevice {
    constexpr ByDevice() = default;
    constexpr ByDevice(const T& both) : phone(both), tablet(both) {}
    constexpr ByDevice(const T& phone, const T& tablet) : phone(phone), tablet(tablet) {}
    T phone{};
    T tablet{};
};

/// Frames of a sheet one after the other. Their name has a place for the number, such as "farm/pig/%04d.png". A
/// ResourceProvider plays them.
struct Film {
    TextView framePathFormat;
    int framesCount = 0;  // none: the name is that of a single picture; below 0 it runs backwards
    float framesPerSecond = 20;
    int firstFrame = 1;
    bool repeats = true;             // again and again
    unsigned times = 1;              // else
    float pause = 0;                 // after each round
    bool restoresPicture = false;    // the sprite shows at the end what it showed before
    std::span<const float> stays{};  // how many frames' time each one stays; one without a number

    // Where a scene gives it a place
    float width = 0;                // with one it keeps its proportions, else it fills its place
    ByDevice<engine::Size> size{};  // in place of that of its place
    ByDevice<engine::Point> anchor{{0.5f, 0.5f}};
};
