#pragma once

class EventMessage;

/// Hears what becomes of the server's messages.
class DynamicPopupObserver {
public:
    virtual ~DynamicPopupObserver() = default;
    virtual void onAllMessagesCached() {}
    virtual void onLoudMessagesCached() {}
    virtual void onMessageCached(EventMessage*) {}
    virtual void onMessageDisplayed(EventMessage*) {}
    virtual void onMessageDismissed(EventMessage*) {}
    virtual void onAllPendingMessagesDisplayed() {}
    /// The time of a message that waited for the player has begun.
    virtual void onMessageActivated(EventMessage*) {}
};
