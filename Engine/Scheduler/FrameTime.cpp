#include "Engine/Scheduler/FrameTime.h"

#include "Engine/Base/Clock.h"

namespace engine::FrameTime {

static std::function<void()> restOfTheWorld;

void follow(double seconds, std::function<void()> meanwhile) {
    Clock::freeze(seconds);
    restOfTheWorld = std::move(meanwhile);
}

void leave() {
    Clock::thaw();
    restOfTheWorld = nullptr;
}

void beginFrame(double seconds) {
    if (!restOfTheWorld)
        return;
    Clock::advance(seconds);
    restOfTheWorld();
}

}  // namespace engine::FrameTime
