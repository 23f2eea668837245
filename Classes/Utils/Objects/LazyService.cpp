#include "Classes/Utils/Objects/LazyService.h"

static std::vector<void (*)()> releases;

std::recursive_mutex LazyServices::mutex;

void LazyServices::remember(void (*release)()) {
    std::lock_guard lock(mutex);
    releases.push_back(release);
}

void LazyServices::releaseAll() {
    std::lock_guard lock(mutex);
    while (!releases.empty()) {
        auto release = releases.back();
        releases.pop_back();
        release();
    }
}
