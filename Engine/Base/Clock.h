#pragma once

#include <cstdint>

/// The one source of time. Nothing else in the program asks the system for it, so a test can set and
/// move the time, and an evening passes in milliseconds.
namespace engine::Clock {

/// Wall-clock time in microseconds since 1970 (UTC); jumps when the player changes the device's clock.
std::int64_t microseconds();
/// The same in seconds.
double seconds();
/// Seconds since some fixed point; never goes back. Frames are measured with it.
double uptime();

/// Seconds that the rounded lengths of frames may lack in sum: a second is over with its 60th frame.
inline constexpr double rounding = 1e-5;

/// From here on time stands still, at `seconds` since 1970, until advance() moves it.
void freeze(double seconds);
/// Moves the frozen clocks forward.
void advance(double seconds);
/// Back to the system's time.
void thaw();

}  // namespace engine::Clock
