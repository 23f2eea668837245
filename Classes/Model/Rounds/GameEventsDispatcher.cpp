/*
 * Keeps a list of subscribers, each with the events it has asked for, and passes an event to them
 * in the order of that list. Adding finds or makes the subscriber's holder; a delivery walks the
 * same holders. Callbacks may change the list during the walk, so a removal leaves a null behind
 * until the outermost delivery has ended.
 */
#include "Classes/Model/Rounds/GameEventsDispatcher.h"

GameEventsDispatcher* GameEventsDispatcher::sharedInstance() {
    static auto* dispatcher = new GameEventsDispatcher;
    return dispatcher;
}

// ---- Subscribers

void GameEventsDispatcher::addCallbackForEvent(GameEventCallback* callback, GameEvent* event) {
    if (!callback || !event)
        return;
    auto* holder = getEventsHolderForCallback(callback);
    if (!hasSubsriptionToEvent(holder, event))
        holder->getEvents()->addObject(event);
}

void GameEventsDispatcher::addCallbackForEvents(GameEventCallback* callback, const engine::Array* events) {
    for (std::size_t index = 0; events && index < events->count(); ++index) {
        auto* event = events->at<GameEvent>(index);
        if (!event)
            return;
        addCallbackForEvent(callback, event);
    }
}

// During a delivery the place is just emptied. Erasing it would shift the rest: with index 1 gone,
// the holder at 2 would move to 1 and the loop, going on to 2, would miss it.
void GameEventsDispatcher::removeCallbackForAllEvents(GameEventCallback* callback) {
    for (auto& holder : holders)
        if (holder && holder->getEventCallback()->isEqual(callback))
            holder = nullptr;
    if (deliveries == 0)
        std::erase(holders, nullptr);
}

EventsHolder* GameEventsDispatcher::getEventsHolderForCallback(GameEventCallback* callback) {
    if (auto* holder = searchEventsHolderForCallback(callback))
        return holder;
    auto* holder = engine::autoreleased(new EventsHolder);
    holder->setEventCallback(callback);
    holder->setEvents(engine::Array::create());
    holders.emplace_back(holder);
    return holder;
}

EventsHolder* GameEventsDispatcher::searchEventsHolderForCallback(const GameEventCallback* callback) const {
    for (const auto& holder : holders)
        if (holder && holder->getEventCallback()->isEqual(callback))
            return holder;
    return nullptr;
}

bool GameEventsDispatcher::hasSubsriptionToEvent(const EventsHolder* holder, const GameEvent* event) {
    return holder && holder->getEvents()->containsObject(event);
}

// ---- Deliveries

void GameEventsDispatcher::dispatch(GameEvent* event, engine::String* message) {
    // The event itself carries the message, and keeps it after the delivery.
    event->setMessage(message);
    notifyAllListenersAboutEvent(event);
}

void GameEventsDispatcher::notifyAllListenersAboutEvent(const GameEvent* event) {
    ++deliveries;
    // Goes by index and asks for the size each time, since a callback may add a subscriber and
    // make the vector move its elements.
    for (std::size_t index = 0; index < holders.size(); ++index) {
        // Keeps the holder alive while its callback runs, even if that callback unsubscribes
        // itself.
        const StrongPointer<EventsHolder> holder = holders[index];
        if (hasSubsriptionToEvent(holder, event))
            holder->getEventCallback()->execute(event);
    }
    if (--deliveries == 0)
        std::erase(holders, nullptr);
}
