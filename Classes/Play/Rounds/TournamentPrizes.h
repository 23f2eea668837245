#pragma once

#include "Classes/Features/Tournaments/TournamentsController.h"
#include "Classes/Utils/Time/WeakTimer.h"

class ServerAPIResult;

/// Asks for what the player has won when a tournament ends in his game, once he has rested for a while.
class TournamentPrizes : public engine::Object, public TournamentsObserver {
public:
    /// The engine owns them.
    static TournamentPrizes* create(const GameplayEngine* game);

    void onTournamentFinished(TournamentInfo* info) override;
    /// Whether a tournament has ended in the middle of a round.
    bool arePending() const { return isRefreshPending; }
    void askSoon();
    /// The next round begins.
    void dontAsk() { timer.stop(); }

private:
    void updatePlayerTournamentRewards(float = 0);
    void tournamentRewardsUpdated(ServerAPIResult* result);

    const GameplayEngine* game = nullptr;
    bool isRefreshPending = false;
    WeakTimer timer{this, &TournamentPrizes::updatePlayerTournamentRewards};
};
