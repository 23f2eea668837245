#pragma once

#include <utility>

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Base/Selector.h"

/// Who waits for an answer: `{target, selector}`. It may have gone when the answer comes.
template <class... Arguments>
struct WaitingCaller {
    WeakPointer<engine::Object> target;
    engine::Selector<Arguments...> selector;

    explicit operator bool() const { return target && selector; }
    /// Once; the caller may ask for the next thing at once.
    void answer(Arguments... arguments) {
        const WaitingCaller waiting = std::exchange(*this, {});
        const StrongPointer<engine::Object> held = waiting.target;
        waiting.selector.call(held, arguments...);
    }
};
