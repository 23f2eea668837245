#pragma once

#include <cstddef>

namespace engine {

class Object;

/// Objects to be released at the end of the frame.
///
/// The director drains the pool after each frame. A pool object on the stack drains what was
/// autoreleased since its construction: for loops that make many objects, and for tests.
class AutoreleasePool {
public:
    AutoreleasePool();
    ~AutoreleasePool();
    AutoreleasePool(const AutoreleasePool&) = delete;
    AutoreleasePool& operator=(const AutoreleasePool&) = delete;

    static void add(Object* object);
    /// Takes a dying object out of all pools.
    static void forget(Object* object);
    /// Releases everything pooled outside of the pools that stand on the stack.
    static void drain();

private:
    static void drainDownTo(std::size_t size);

    std::size_t outerStart;
};

}  // namespace engine
