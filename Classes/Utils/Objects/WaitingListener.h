#pragma once

#include <utility>

#include "Classes/Utils/Objects/InterfacedPointers.h"

/// Who waits for one answer, through an interface: the delegate of a popup. What he is told first is the answer; the
/// popup's popupClosed() gives the one for all other ways to leave.
template <class Listener>
class WaitingListener {
public:
    WaitingListener() = default;
    WaitingListener(Listener* listener) : listener(listener) {}

    explicit operator bool() const { return static_cast<bool>(listener); }

    template <class... Parameters, class... Arguments>
    void answer(void (Listener::*method)(Parameters...), Arguments&&... arguments) {
        const StrongInterface<Listener> waiting = std::exchange(listener, {}).getInterface();
        if (waiting)
            (waiting.getInterface()->*method)(std::forward<Arguments>(arguments)...);
    }

private:
    WeakInterface<Listener> listener;
};
