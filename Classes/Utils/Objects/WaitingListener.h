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

    /// Whether he still waits.
    explicit operator bool() const { return !isAnswered && listener; }
    /// For news that are no answer. Null when he is gone.
    Listener* getInterface() const { return listener.getInterface(); }

    template <class... Parameters, class... Arguments>
    void answer(void (Listener::*method)(Parameters...), Arguments&&... arguments) {
        if (std::exchange(isAnswered, true))
            return;
        const StrongInterface<Listener> waiting = listener.getInterface();
        if (waiting)
            (waiting.getInterface()->*method)(std::forward<Arguments>(arguments)...);
    }

private:
    WeakInterface<Listener> listener;
    bool isAnswered = false;
};
