// What weak pointers, delegates and lazy members allocate while they are used: nothing.

#include <cstdio>
#include <cstdlib>
#include <new>

#include "Classes/Utils/Objects/Delegates.h"
#include "Classes/Utils/Objects/Lazy.h"
#include "Engine/Base/AutoreleasePool.h"

// Counts every call of the program's plain operator new by replacing it, then uses a weak pointer,
// a delegate and a lazy member a million times and compares the count before and after. The
// replaced operators work as a set: memory comes from malloc, so both forms of delete must hand it
// to free.
static long allocations = 0;

void* operator new(std::size_t size) {
    ++allocations;
    if (void* memory = std::malloc(size))
        return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept {
    std::free(memory);
}
void operator delete(void* memory, std::size_t) noexcept {
    std::free(memory);
}

namespace {

struct Lamp : engine::Object {
    void add(int amount) { sum += amount; }
    int lazyWidth() const { return 5; }
    int getWidth() const { return lazyAssignmentFunc(width, this, &Lamp::lazyWidth); }

    LazyWrapper<int> width;
    long sum = 0;
};

}  // namespace

int main() {
    constexpr int uses = 1000000;
    const engine::AutoreleasePool pool;
    auto* lamp = engine::autoreleased(new Lamp);
    const WeakPointer<Lamp> weak = lamp;
    const StrongPointer<AbstractVoidDelegate1<int>> delegate = DELEGATE(lamp, add);

    // Taken after the lamp and the delegate exist, so that setting them up does not count. The
    // first computing of the width does.
    const long before = allocations;
    for (int use = 0; use < uses; ++use) {
        const WeakPointer<Lamp> copy = weak;
        delegate->execute(copy->getWidth());
    }
    // Read before printf, which may allocate for itself. With a width of 5 the printed sum is
    // 5000000.
    const long made = allocations - before;
    std::printf("%ld allocations in %d uses (%ld)\n", made, uses, lamp->sum);
    return made == 0 ? EXIT_SUCCESS : EXIT_FAILURE;
}
