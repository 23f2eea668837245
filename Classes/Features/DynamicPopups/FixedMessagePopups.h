#pragma once

class EventMessage;

/// Messages that bring a popup of another feature, which their name says.
class FixedMessagePopups {
public:
    static bool isFor(const EventMessage* message);
    /// False when there is nothing to see.
    static bool show(EventMessage* message);
    static bool showStatus(EventMessage* message);
};
