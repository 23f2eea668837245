#pragma once

#include <atomic>
#include <concepts>
#include <mutex>

#include "Engine/Base/Object.h"

/// What the service locator has made so far.
class LazyServices {
public:
    /// Releases every object, the latest first, and also those that are made meanwhile.
    static void releaseAll();

protected:
    /// `release` empties a slot that was just filled.
    static void remember(void (*release)());

    static std::recursive_mutex mutex;
};

/// The slot behind one getter of the service locator: `return LazyService<GATracker>::construct();`
///
/// Each class has one slot; two getters with objects of the same class tell theirs apart by `index`. The wiring is
/// a function that receives the new object. It runs once, after the slot is filled: getters that it reaches and that
/// come back to this one get the same object.
template <class T, int index = 0>
class LazyService : LazyServices {
    static constexpr auto nothing = [](T*) {};

public:
    /// The object if it was made already, else null.
    static T* existing() { return slot; }

    /// For objects with a plain constructor; init() belongs to the wiring.
    template <class Wiring = decltype(nothing)>
    static T* construct(Wiring wire = nothing) {
        return make([] { return new T; }, wire);
    }

    /// For classes with a create(); when that fails, the next call tries again.
    template <class Wiring = decltype(nothing)>
    static T* create(Wiring wire = nothing) {
        return make([] { return retained(T::create()); }, wire);
    }

    /// As construct(), for getters that other threads call too.
    static T* constructGuarded() {
        if (!slot) {
            std::lock_guard lock(mutex);
            if (!slot)
                fill(new T);
        }
        return slot;
    }

    /// For everything else: `maker` returns a new object with a reference for the slot, or null.
    template <class Maker, class Wiring = decltype(nothing)>
    static T* make(Maker maker, Wiring wire = nothing) {
        if (slot)
            return slot;
        T* object = maker();
        if (!object)
            return nullptr;
        if (slot) {  // the making itself came back to this getter
            release(object);
            return slot;
        }
        fill(object);
        wire(object);
        return object;
    }

    static T* retained(T* object) {
        if (object)
            object->retain();
        return object;
    }

private:
    static void fill(T* object) {
        slot = object;
        remember([] { release(slot.exchange(nullptr)); });
    }

    static void release(T* object) {
        if constexpr (std::derived_from<T, engine::Object>)
            object->release();
        else
            delete object;
    }

    static inline std::atomic<T*> slot = nullptr;
};
