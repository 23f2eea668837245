#pragma once

#include <concepts>
#include <cstddef>
#include <type_traits>
#include <utility>

#include "Engine/Base/Assertion.h"
#include "Engine/Base/Object.h"

/// What both pointers can do with their target. `TOut` is the type that they hand out: T, or const T where
/// the holder may only look.
template <class Self, class T, class TOut>
class ObjectPointer {
public:
    using Target = T;

    TOut* operator->() const { return self().getObject(); }
    TOut& operator*() const { return *self().getObject(); }
    operator TOut*() const { return self().getObject(); }
    /// `TOut` may be const for the pointer's user only.
    T* getStored() const { return const_cast<T*>(self().getObject()); }

private:
    const Self& self() const { return static_cast<const Self&>(*this); }
};

/// Whether what a pointer to `From` leads to is a T, and its user may do no less with it than `TOut`.
template <class From, class FromOut, class T, class TOut>
concept LeadsTo = std::convertible_to<From*, T*> && std::convertible_to<FromOut*, TOut*>;

/// What a StrongPointer keeps, whatever its target is: one reference of it.
class HeldObject {
public:
    HeldObject() = default;
    HeldObject(const void* target, engine::Object* counted) : target(target), counted(counted) { retain(); }
    HeldObject(const HeldObject& other) : HeldObject(other.target, other.counted) {}
    HeldObject(HeldObject&& other) noexcept { swap(other); }
    ~HeldObject();
    /// The new target is held before the old one goes.
    HeldObject& operator=(HeldObject other) noexcept {
        swap(other);
        return *this;
    }

    void* get() const { return const_cast<void*>(target); }

private:
    void retain() {
        if (counted)
            counted->retain();
    }
    void swap(HeldObject& other) noexcept;

    const void* target = nullptr;
    engine::Object* counted = nullptr;  // the target again, for where only its name is known
};

/// Owns one reference of its target: the way to hold an engine object as a member.
///
/// T may be incomplete where the pointer is declared, copied or destroyed.
template <class T, class TOut = T>
class StrongPointer : public ObjectPointer<StrongPointer<T, TOut>, T, TOut> {
public:
    StrongPointer() = default;
    StrongPointer(std::nullptr_t) {}
    StrongPointer(T* target) : held(target, target) {}
    template <class Other, class From, class FromOut>
        requires LeadsTo<From, FromOut, T, TOut>
    StrongPointer(const ObjectPointer<Other, From, FromOut>& other) : StrongPointer(other.getStored()) {}

    TOut* getObject() const { return static_cast<T*>(held.get()); }

private:
    HeldObject held;
};

/// Looks at its target without holding it, and reads null once the target is gone.
template <class T, class TOut = T>
class WeakPointer : public ObjectPointer<WeakPointer<T, TOut>, T, TOut> {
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
    template <class Other, class From, class FromOut>
        requires LeadsTo<From, FromOut, T, TOut>
    WeakPointer(const ObjectPointer<Other, From, FromOut>& other) : WeakPointer(other.getStored()) {}

    TOut* getObject() const { return reference ? static_cast<T*>(reference->getReferredObject()) : nullptr; }

private:
    StrongPointer<engine::CCReferenceObject> reference;
};
