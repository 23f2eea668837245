#pragma once

#include "Engine/Base/Object.h"

class TournamentInfo;

/// Holds the tournaments that the player can see.
class TournamentsController : public engine::Object {
public:
    /// Null when the game has none.
    virtual TournamentInfo* tournamentForGameZoneId(int zoneId) const;
    virtual void clearTournaments();
    /// Moves all countdowns on.
    virtual void tickTournamentsTimers(long long seconds);
};
