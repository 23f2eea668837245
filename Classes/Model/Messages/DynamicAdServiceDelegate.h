#pragma once

class EventMessage;

/// The bar that shows the icon of an advertisement.
class DynamicAdServiceDelegate {
public:
    virtual ~DynamicAdServiceDelegate() = default;
    virtual void onDynamicAdFloatingIconStarted(EventMessage* message) = 0;
    virtual void onDynamicAdFloatingIconEnds(EventMessage* message) = 0;
};
