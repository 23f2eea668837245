/*
 * Counts the living BackgroundWork objects in one atomic number, on which waitForAll() sleeps
 * until it is 0.
 */
#include "Engine/Scheduler/BackgroundWork.h"

#include <sys/resource.h>

#include <atomic>

#include "Engine/Scheduler/FrameTime.h"

namespace engine {

static std::atomic<int> underWay = 0;

BackgroundWork::BackgroundWork() {
    ++underWay;
}

BackgroundWork::~BackgroundWork() {
    --underWay;
    underWay.notify_all();
}

void BackgroundWork::waitForAll() {
    // wait() returns when the count differs from the one read; that may still be above 0, hence
    // the loop.
    while (const int count = underWay)
        underWay.wait(count);
}

void BackgroundWork::keepToFrames() {
    if (FrameTime::isFollowed())
        waitForAll();
}

void BackgroundWork::giveWay() {
    constexpr int lowestPriority = 19;
    if (!FrameTime::isFollowed())
        ::setpriority(PRIO_PROCESS, 0, lowestPriority);  // for this thread alone
}

}  // namespace engine
