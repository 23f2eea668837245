/*
 * Collects objects in one vector shared by all pools and releases them from the back. Each pool is
 * a stretch of that vector: innermostStart tells where the current one begins, and a pool on the
 * stack remembers the start of the one around it. Pools must therefore end in the reverse order of
 * their making.
 */
#include "Engine/Base/AutoreleasePool.h"

#include <utility>
#include <vector>

#include "Engine/Base/Object.h"

namespace engine {

namespace {

std::vector<Object*>& pooled() {
    static auto* objects = new std::vector<Object*>;  // outlives every static that holds objects
    return *objects;
}

std::size_t innermostStart = 0;

}  // namespace

// With 5 objects pooled outside, innermostStart goes from 0 to 5; the destructor drains down to 5
// entries and puts 0 back.
AutoreleasePool::AutoreleasePool() : outerStart(std::exchange(innermostStart, pooled().size())) {}

AutoreleasePool::~AutoreleasePool() {
    drainDownTo(innermostStart);
    innermostStart = outerStart;
}

void AutoreleasePool::add(Object* object) {
    ++object->pendingReleases;
    pooled().push_back(object);
}

void AutoreleasePool::forget(Object* object) {
    // Entries keep their places, since pools on the stack remember indices.
    auto& objects = pooled();
    // The count of pending entries ends the search early, at the object's last entry.
    for (auto entry = objects.rbegin(); entry != objects.rend() && object->pendingReleases > 0; ++entry) {
        if (*entry != object)
            continue;
        *entry = nullptr;
        --object->pendingReleases;
    }
}

void AutoreleasePool::drain() {
    drainDownTo(innermostStart);
}

void AutoreleasePool::drainDownTo(std::size_t size) {
    auto& objects = pooled();
    while (objects.size() > size) {  // a destructor may autorelease more
        Object* object = objects.back();
        objects.pop_back();
        if (!object)
            continue;
        // Popped and uncounted before release(), so a destructor that runs now doesn't search for
        // this entry.
        --object->pendingReleases;
        object->release();
    }
}

}  // namespace engine
