#pragma once

#include "Engine/Base/Object.h"

namespace engine {
class Array;
}
class EventMessage;

/// Gives timed messages a countdown of the player's own, which goes on while the application is closed: the message's
/// campaign. It begins when the message first comes and ends with the time that the server gave it then.
class EventMessageExpirationController : public engine::Object {
public:
    virtual bool init() { return true; }

    /// Sets the seconds that are left. Messages without a timer, and those whose time begins later, stay as they are.
    virtual void updateExpiration(EventMessage* message);
    virtual void updateExpiration(const engine::Array* messages);
    /// The next update begins a new campaign.
    virtual void clearNewCompaign(const EventMessage* message);
    /// For a message that is about to be shown: the time of some begins only then.
    virtual void resetNewCompaign(EventMessage* message);
};
