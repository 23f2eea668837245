#pragma once

#include "Classes/Utils/Objects/InterfacedPointers.h"

namespace engine {
class Array;
}
class ZuvPlayer;

/// Hears which event messages came, and which have run out.
class EventMessagesRelayListener {
public:
    virtual ~EventMessagesRelayListener() = default;
    virtual void onEventMessagesArrived(ZuvPlayer* /*player*/, engine::Array* /*messages*/) {}
    virtual void onEventMessagesExpired(ZuvPlayer* /*player*/, engine::Array* /*messages*/) {}
};

/// Passes the player's event messages on to those who listen.
class EventMessagesRelay : public engine::Object {
public:
    static EventMessagesRelay* create() { return engine::autoreleased(new EventMessagesRelay); }

    void addListener(EventMessagesRelayListener* listener) { listeners.add(listener); }
    void removeListener(EventMessagesRelayListener* listener) { listeners.remove(listener); }

    /// Tells of the player's messages, if he has any.
    void processArrivedMessages(ZuvPlayer* player);
    void processExpiredMessages(engine::Array* messages);

private:
    InterfacedWeakPool<EventMessagesRelayListener> listeners;
};
