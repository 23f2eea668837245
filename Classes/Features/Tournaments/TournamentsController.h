#pragma once

#include "Engine/Base/Object.h"

/// Holds the tournaments that the player can see.
class TournamentsController : public engine::Object {
public:
    virtual void clearTournaments();
    /// Moves all countdowns on.
    virtual void tickTournamentsTimers(long long seconds);
};
