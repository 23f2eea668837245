#pragma once

#include <chrono>

#include "Engine/Base/Clock.h"

namespace host {

/// The engine's time for std::chrono: the server's passes as fast as the game's.
struct ServerClock {
    using duration = std::chrono::microseconds;
    using rep = duration::rep;
    using period = duration::period;
    using time_point = std::chrono::time_point<ServerClock>;
    static constexpr bool is_steady = true;

    static time_point now() {
        return time_point(std::chrono::round<duration>(std::chrono::duration<double>(engine::Clock::uptime())));
    }
};

}  // namespace host
