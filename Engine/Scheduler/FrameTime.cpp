/*
 * Between follow() and leave(), puts a clock that beginFrame() moves in place of the system's
 * time.
 */
#include "Engine/Scheduler/FrameTime.h"

#include <atomic>

#include "Engine/Base/Clock.h"

namespace engine::FrameTime {

static std::function<void()> restOfTheWorld;
static std::atomic<bool> followed = false;

void follow(double seconds, std::function<void()> meanwhile) {
    Clock::freeze(seconds);
    restOfTheWorld = std::move(meanwhile);
    followed = true;
}

bool isFollowed() {
    return followed;
}

void leave() {
    Clock::thaw();
    restOfTheWorld = nullptr;
    followed = false;
}

void beginFrame(double seconds) {
    if (!restOfTheWorld)
        return;
    // The clock moves first, so the function already finds the new time when it runs.
    Clock::advance(seconds);
    restOfTheWorld();
}

}  // namespace engine::FrameTime
