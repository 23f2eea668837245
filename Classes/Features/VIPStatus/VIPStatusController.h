#pragma once

#include "Engine/Base/Object.h"

/// Follows the VIP status that new players have for a while.
class VIPStatusController : public engine::Object {
public:
    bool isVIPStatusActive() const;
    /// True until the player has seen what the status brings him.
    bool shouldShowWelcomeMessage() const;
    /// Whether popups that are due may come now.
    bool getEnabledPendingPopups() const;
    void setEnabledPendingPopups(bool enabled);
};
