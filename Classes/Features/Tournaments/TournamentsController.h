#pragma once

#include <set>

#include "Classes/Model/Social/TournamentInfo.h"

class GameplayEngine;
class TournamentsLobbyServiceResult;

class TournamentsObserver {
public:
    virtual ~TournamentsObserver() = default;
    virtual void onTournamentStarted(TournamentInfo*) {}
    virtual void onTournamentUpdated(TournamentInfo* /*previous*/, TournamentInfo* /*current*/) {}
    virtual void onTournamentFinished(TournamentInfo*) {}
    virtual void onTournamentsLobbyInfoUpdated(TournamentLobbyInfo*) {}
};

/// Holds the tournaments that the player takes part in or may join, and tells when they start, change and end.
///
/// Two tournaments with the same id are the same; one without an id is never held.
class TournamentsController : public engine::Object, public TournamentInfoObserver {
public:
    virtual void addObserver(TournamentsObserver* observer) { observers.add(observer); }
    virtual void removeObserver(TournamentsObserver* observer) { observers.remove(observer); }

    /// Null when the game has none.
    virtual TournamentInfo* tournamentForGameZoneId(int zoneId) const;
    /// Those of them that the player may join.
    virtual void addTournaments(const engine::Array* infos);
    /// Replaces the one with the same id.
    virtual void addTournament(TournamentInfo* info);
    /// Replaces the one with the same id, if there is one; `joined` when the player takes part in it.
    virtual void updateTournament(TournamentInfo* info, bool joined);
    virtual void removeTournament(TournamentInfo* info);
    /// The observers go too.
    virtual void clearTournaments();
    /// Asks the server for the tournaments to announce in the lobby; the observers hear of them.
    virtual void updateTournamentsLobbyInfo();
    /// Moves all countdowns on.
    virtual void tickTournamentsTimers(long long seconds);

    /// A popup for each prize that the player hasn't collected yet. The engine, which may be null, hears when they are
    /// closed.
    virtual void showTournamentResultsIfAvailable(GameplayEngine* engine);
    /// Answers that were on their way meanwhile may still tell of it.
    void noteSettledReward(const engine::String* token) {
        if (token)
            settledRewards.insert(token->getText());
    }

    void onTournamentStarted(TournamentInfo* info) override;
    void onTimerReachedEnd(TournamentInfo* info) override;

    /// What the latest answer for the lobby said.
    PLAIN_OBJECT(TournamentLobbyInfo, TournamentLobbyInfo)

protected:
    /// The prizes, which the player no longer has then; null when there are none.
    static StrongPointer<engine::Array> takeRewards();
    /// A round that waits for popups goes on without them.
    static void skipResults(GameplayEngine* engine);

private:
    TournamentInfo* getTournamentWithId(const engine::String* id) const;
    void onTournamentsLobbyInfoReceived(TournamentsLobbyServiceResult* result);

    std::vector<StrongPointer<TournamentInfo>> tournaments;
    std::set<std::string> settledRewards;  // by their tokens
    InterfacedWeakPool<TournamentsObserver> observers;
};
