#pragma once

#include "Classes/Features/Tournaments/TournamentsController.h"

/// Stands in while the server has switched tournaments off: it knows none and tells nobody.
class TournamentsControllerStub : public TournamentsController {
public:
    void addObserver(TournamentsObserver*) override {}
    void removeObserver(TournamentsObserver*) override {}
    TournamentInfo* tournamentForGameZoneId(int) const override { return nullptr; }
    void addTournaments(const engine::Array*) override {}
    void addTournament(TournamentInfo*) override {}
    void updateTournament(TournamentInfo*, bool) override {}
    void clearTournaments() override {}
    void tickTournamentsTimers(long long) override {}
    void onTournamentStarted(TournamentInfo*) override {}
    void onTimerReachedEnd(TournamentInfo*) override {}

    /// Shows nothing, but a round may be waiting.
    void showTournamentResultsIfAvailable(GameplayEngine* engine) override {
        if (engine && takeRewards())
            skipResults(engine);
    }
};
