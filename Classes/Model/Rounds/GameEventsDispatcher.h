#pragma once

#include <vector>

#include "Classes/Model/Rounds/GameEvent.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Base/Array.h"

using GameEventCallback = AbstractVoidDelegate1<const GameEvent*>;

/// A subscriber with the events that it wants to hear of.
class EventsHolder : public engine::Object {
public:
    PLAIN_OBJECT(GameEventCallback, EventCallback)
    PLAIN_OBJECT(engine::Array, Events)
};

/// Delivers the events of games at once, to one subscriber after the other.
///
/// Callbacks are the same subscriber when they call the same function of the same object, so a fresh one serves to
/// unsubscribe. During a delivery subscribers may come, which are reached by it, and go, which aren't.
class GameEventsDispatcher : public engine::Object {
public:
    static GameEventsDispatcher* sharedInstance();

    /// With this message, which may be null.
    void dispatchGameEvent(QuellarGameEvent* event, engine::String* message) { dispatch(event, message); }
    /// With the message that the event has already.
    void dispatchGameEvent(QuellarGameEvent* event) { notifyAllListenersAboutEvent(event); }
    void dispatchBonusEvent(QuellarBonusEvent* event, engine::String* message) { dispatch(event, message); }
    void dispatchBonusEvent(QuellarBonusEvent* event) { notifyAllListenersAboutEvent(event); }

    void addCallbackForEvent(GameEventCallback* callback, GameEvent* event);
    /// Up to the first element that is no event.
    void addCallbackForEvents(GameEventCallback* callback, const engine::Array* events);
    void removeCallbackForAllEvents(GameEventCallback* callback);

    /// Makes one for a new callback.
    EventsHolder* getEventsHolderForCallback(GameEventCallback* callback);
    /// Null when there is none.
    EventsHolder* searchEventsHolderForCallback(const GameEventCallback* callback) const;
    bool hasSubsriptionToEvent(GameEventCallback* callback, const GameEvent* event) {
        return hasSubsriptionToEvent(getEventsHolderForCallback(callback), event);
    }
    static bool hasSubsriptionToEvent(const EventsHolder* holder, const GameEvent* event);

    void notifyAllListenersAboutEvent(const GameEvent* event);

private:
    void dispatch(GameEvent* event, engine::String* message);

    std::vector<StrongPointer<EventsHolder>> holders;  // null where one has gone during a delivery
    int deliveries = 0;                                // under way, one inside the other
};
