#pragma once

#include <concepts>
#include <cstddef>

#include "Engine/Base/Object.h"

namespace engine {

/// A member function of an engine object, apart from the object: `&LampRow::blink`.
///
/// Selectors compare by the function they name, so that a target and a selector together identify a
/// timer or a callback. Call one only on an object of the class that declares the function.
template <class... Arguments>
class Selector {
public:
    Selector() = default;
    Selector(std::nullptr_t) {}
    template <std::derived_from<Object> Target>
    Selector(void (Target::*method)(Arguments...)) : method(static_cast<void (Object::*)(Arguments...)>(method)) {}

    explicit operator bool() const { return method != nullptr; }
    friend bool operator==(const Selector&, const Selector&) = default;

    /// Does nothing without a target or a function.
    void call(Object* target, Arguments... arguments) const {
        if (target && method)
            (target->*method)(arguments...);
    }

private:
    void (Object::*method)(Arguments...) = nullptr;
};

using TimerSelector = Selector<float>;  // gets the seconds since its last run
using CallSelector = Selector<>;
using ObjectSelector = Selector<Object*>;  // gets the sender or an object that was handed along

}  // namespace engine
