#include "Engine/Scheduler/BackgroundWork.h"

#include <atomic>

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
    while (const int count = underWay)
        underWay.wait(count);
}

}  // namespace engine
