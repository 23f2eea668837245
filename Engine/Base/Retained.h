#pragma once

#include <utility>

namespace engine {

/// Holds one reference of an engine object: the engine's own members use it.
template <class T>
class Retained {
public:
    Retained() = default;
    Retained(T* object) : object(object) {
        if (object)
            object->retain();
    }
    Retained(const Retained& other) : Retained(other.object) {}
    Retained(Retained&& other) noexcept : object(std::exchange(other.object, nullptr)) {}
    ~Retained() {
        if (auto* held = std::exchange(object, nullptr))
            held->release();
    }

    Retained& operator=(Retained other) noexcept {  // the old object goes last, with `other`
        std::swap(object, other.object);
        return *this;
    }

    /// Takes over the reference that the maker of a new object holds.
    static Retained adopt(T* object) {
        Retained holder;
        holder.object = object;
        return holder;
    }

    T* get() const { return object; }
    T* operator->() const { return object; }
    T& operator*() const { return *object; }
    operator T*() const { return object; }

private:
    T* object = nullptr;
};

}  // namespace engine
