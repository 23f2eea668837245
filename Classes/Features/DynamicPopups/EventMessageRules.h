#pragma once

class EventMessage;

/// Which of the server's messages this application and this player can have.
class EventMessageRules {
public:
    /// False for null.
    static bool isForThisPlayer(const EventMessage* message);
};
