#pragma once

#include <algorithm>
#include <cmath>

#include "Engine/Base/Random.h"

/// A closed interval.
template <class T>
struct Range {
    T minimum{};
    T maximum{};

    friend bool operator==(const Range&, const Range&) = default;
};

/// An interval to pick from. Exponents above 1 shift the picks towards the minimum.
template <class T>
struct RandomizableRange : Range<T> {
    double exponent = 1;

    friend bool operator==(const RandomizableRange&, const RandomizableRange&) = default;

    T randomValue() const {
        const auto [low, high] = static_cast<const Range<T>&>(*this);
        if (low == high)
            return low;
        const double shape = exponent == -1 ? 1 : exponent;  // -1 stands for a missing one
        const double part = std::pow(static_cast<double>(engine::lrand48()) / 2147483646.0, shape);
        const auto [first, last] = std::minmax(low, high);
        return std::clamp(static_cast<T>(low + (static_cast<double>(high) - low) * std::min(1.0, part)), first, last);
    }
};
