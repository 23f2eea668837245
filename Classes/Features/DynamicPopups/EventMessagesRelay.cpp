/*
 * Receives the call for arrived event messages; the player goes unread.
 */
#include "Classes/Features/DynamicPopups/EventMessagesRelay.h"

#include "Engine/Base/Unfinished.h"

void EventMessagesRelay::processArrivedMessages(ZuvPlayer*) {
    UNFINISHED("the arrival of event messages");
}
