#pragma once

#include "Classes/Utils/Pointers.h"

class ZuvPlayer;

/// Keeps the current player.
class ActivePlayerService : public engine::Object {
public:
    ActivePlayerService();
    ~ActivePlayerService() override;

    ZuvPlayer* getActivePlayer() const;

    // Seconds left of the player's memberships.
    long long getPremiumTurboBonusDurationInSeconds() const;
    long long getPremiumXPRationDurationInSeconds() const;

private:
    StrongPointer<ZuvPlayer> activePlayer;
};
