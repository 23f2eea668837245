#pragma once

#include "Engine/Base/Object.h"

class EventMessage;
class Product;

/// Follows the VIP status that new players have for a while.
class VIPStatusController : public engine::Object {
public:
    bool isVIPStatusActive() const;
    /// True until the player has seen what the status brings him.
    bool shouldShowWelcomeMessage() const;
    /// Whether popups that are due may come now.
    bool getEnabledPendingPopups() const;
    void setEnabledPendingPopups(bool enabled);
    /// Whether the message sells more time.
    bool isPaidExtentionMessage(const EventMessage* message) const;
    Product* getProduct(const EventMessage* message) const;
};
