/*
 * Reads the time from the system or, while frozen, from two stored counts of microseconds.
 * freeze() sets both, advance() moves both by the same amount, and thaw() leads back to the system
 * clocks.
 */
#include "Engine/Base/Clock.h"

#include <atomic>
#include <chrono>
#include <cmath>

namespace engine::Clock {

namespace {

std::atomic<bool> frozen = false;
std::atomic<std::int64_t> frozenWall = 0;    // microseconds
std::atomic<std::int64_t> frozenUptime = 0;  // microseconds

std::int64_t toMicroseconds(double seconds) {
    // Rounds to the nearest: 1/60 s becomes 16667.
    return std::llround(seconds * 1e6);
}

template <class SystemClock>
std::int64_t read() {
    const auto now = SystemClock::now().time_since_epoch();
    return std::chrono::duration_cast<std::chrono::microseconds>(now).count();
}

}  // namespace

std::int64_t microseconds() {
    return frozen ? frozenWall.load() : read<std::chrono::system_clock>();
}

double seconds() {
    return static_cast<double>(microseconds()) * 1e-6;
}

double uptime() {
    return static_cast<double>(frozen ? frozenUptime.load() : read<std::chrono::steady_clock>()) * 1e-6;
}

void freeze(double seconds) {
    // Uptime stops at its present reading, not at `seconds`, so intervals begun before the freeze
    // stay sensible.
    frozenUptime = read<std::chrono::steady_clock>();
    frozenWall = toMicroseconds(seconds);
    frozen = true;
}

void advance(double seconds) {
    // Without a freeze this shows nowhere, as the next freeze() overwrites both.
    frozenWall += toMicroseconds(seconds);
    frozenUptime += toMicroseconds(seconds);
}

void thaw() {
    frozen = false;
}

}  // namespace engine::Clock
