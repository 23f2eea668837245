#pragma once

#include <concepts>
#include <cstddef>
#include <type_traits>
#include <utility>

#include "Engine/Base/Assertion.h"
#include "Engine/Base/Object.h"

/// Anything that leads to an engine object: a StrongPointer or a WeakPointer.
template <class P>
concept ObjectPointer = requires(const P& pointer) {
    typename P::Target;
    { pointer.getObject() } -> std::convertible_to<const typename P::Target*>;
};

/// Whether `P` leads to a T and lets its user do no less with it than `TOut`.
template <class P, class T, class TOut>
concept LeadsTo = ObjectPointer<P> && std::convertible_to<typename P::Target*, T*> &&
    std::convertible_to<decltype(std::declval<const P&>().getObject()), TOut*>;

template <ObjectPointer P>
typename P::Target* storedObject(const P& pointer) {
    return const_cast<typename P::Target*>(pointer.getObject());  // const only for the pointer's user
}

/// What both pointers can do with their target. `TOut` is the type that they hand out: T, or const T where
/// the holder may only look.
template <class Self, class T, class TOut>
class ObjectPointerOperations {
public:
    using Target = T;

    TOut* operator->() const { return self().getObject(); }
    TOut& operator*() const { return *self().getObject(); }
    operator TOut*() const { return self().getObject(); }

private:
    const Self& self() const { return static_cast<const Self&>(*this); }
};

/// Owns one reference of its target: the way to hold an engine object as a member.
///
/// T may be incomplete where the pointer is declared, copied or destroyed.
template <class T, class TOut = T>
class StrongPointer : public ObjectPointerOperations<StrongPointer<T, TOut>, T, TOut> {
public:
    StrongPointer() = default;
    StrongPointer(std::nullptr_t) {}
    StrongPointer(T* target) : target(target), counted(target) { retain(); }
    StrongPointer(const StrongPointer& other) : target(other.target), counted(other.counted) { retain(); }
    StrongPointer(StrongPointer&& other) noexcept
        : target(std::exchange(other.target, nullptr)), counted(std::exchange(other.counted, nullptr)) {}
    template <LeadsTo<T, TOut> P>
    StrongPointer(const P& other) : StrongPointer(storedObject(other)) {}
    ~StrongPointer() {
        target = nullptr;
        if (auto* held = std::exchange(counted, nullptr))
            held->release();
    }

    /// The new target is held before the old one goes.
    StrongPointer& operator=(StrongPointer other) noexcept {
        std::swap(target, other.target);
        std::swap(counted, other.counted);
        return *this;
    }

    TOut* getObject() const { return target; }

private:
    void retain() {
        if (counted)
            counted->retain();
    }

    T* target = nullptr;
    engine::Object* counted = nullptr;  // the target again, for where only its name is known
};

/// Looks at its target without holding it, and reads null once the target is gone.
template <class T, class TOut = T>
class WeakPointer : public ObjectPointerOperations<WeakPointer<T, TOut>, T, TOut> {
public:
    WeakPointer() = default;
    WeakPointer(std::nullptr_t) {}
    WeakPointer(T* target) {
        if (!target)
            return;
        reference = target->getSelfReference();
        if (reference->getReferredObject() != target)
            REPORT_ASSERTION("Object's selfReference must reference the same object!");
    }
    template <LeadsTo<T, TOut> P>
    requires(!std::same_as<P, WeakPointer>) WeakPointer(const P& other) : WeakPointer(storedObject(other)) {}

    TOut* getObject() const { return reference ? static_cast<T*>(reference->getReferredObject()) : nullptr; }

private:
    StrongPointer<engine::CCReferenceObject> reference;
};
