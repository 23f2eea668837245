/*
 * Forwards event messages to the listeners: arrived ones with the player who holds them, expired
 * ones with the player active at the time of the call.
 */
#include "Classes/Model/Messages/EventMessagesRelay.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Player/ActivePlayerService.h"

void EventMessagesRelay::processArrivedMessages(ZuvPlayer* player) {
    auto* messages = player ? player->getMessages() : nullptr;
    if (messages && !messages->isEmpty())
        listeners.notify(&EventMessagesRelayListener::onEventMessagesArrived, player, messages);
}

// Unlike with arrivals, an empty list is still reported here; only null is dropped.
void EventMessagesRelay::processExpiredMessages(engine::Array* messages) {
    if (messages)
        listeners.notify(&EventMessagesRelayListener::onEventMessagesExpired,
                         locator()->getActivePlayerService()->getActivePlayer(), messages);
}
