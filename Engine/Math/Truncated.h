#pragma once

#include <cmath>
#include <limits>

namespace engine {

/// The whole part of a number, held at the ends of T's range; 0 for no number. A plain cast of a number beyond the
/// range is undefined.
template <class T = long long>
T truncated(double value) {
    constexpr double limit = -static_cast<double>(std::numeric_limits<T>::min());  // one beyond the largest T
    if (std::isnan(value))
        return 0;
    if (value >= limit)
        return std::numeric_limits<T>::max();
    return value < -limit ? std::numeric_limits<T>::min() : static_cast<T>(value);
}

}  // namespace engine
