#pragma once

#include "Classes/Utils/InterfacedPointers.h"

class GameplayEngine;
class TournamentInfo;
class TournamentLobbyInfo;

class TournamentsObserver {
public:
    virtual ~TournamentsObserver() = default;
    virtual void onTournamentStarted(TournamentInfo*) {}
    virtual void onTournamentUpdated(TournamentInfo* /*previous*/, TournamentInfo* /*current*/) {}
    virtual void onTournamentFinished(TournamentInfo*) {}
    virtual void onTournamentsLobbyInfoUpdated(TournamentLobbyInfo*) {}
};

/// Holds the tournaments that the player can see.
class TournamentsController : public engine::Object {
public:
    virtual void addObserver(TournamentsObserver* observer) { observers.add(observer); }
    virtual void removeObserver(TournamentsObserver* observer) { observers.remove(observer); }

    /// Null when the game has none.
    virtual TournamentInfo* tournamentForGameZoneId(int zoneId) const;
    virtual void clearTournaments();
    /// Replaces the one with the same id; `joined` when the player takes part in it.
    virtual void updateTournament(TournamentInfo* info, bool joined);
    /// Asks the server for the tournaments to announce in the lobby; the observers hear of them.
    virtual void updateTournamentsLobbyInfo();
    /// Moves all countdowns on.
    virtual void tickTournamentsTimers(long long seconds);

    /// A popup for each prize that the player hasn't collected yet. The engine, which may be null, hears when they are
    /// closed.
    virtual void showTournamentResultsIfAvailable(GameplayEngine* engine);

private:
    InterfacedWeakPool<TournamentsObserver> observers;
};
