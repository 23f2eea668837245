#pragma once

#include <cstdint>

/// The wall clock.
class TimeUtils {
public:
    /// Seconds since 1970.
    static double getCurrentTime();
    /// Milliseconds since 1970.
    static std::int64_t getCurrentEpochTimestamp();
    /// The local midnight that begins the day after `time`.
    static double getNextDayStartAfter(double time);
};
