#include "Classes/Features/Tournaments/TournamentsController.h"

#include "Engine/Base/Unfinished.h"

TournamentInfo* TournamentsController::tournamentForGameZoneId(int) const {
    UNFINISHED("tournaments");
    return nullptr;
}

void TournamentsController::clearTournaments() {
    UNFINISHED("tournaments");
}

void TournamentsController::tickTournamentsTimers(long long) {
    UNFINISHED("tournaments");
}
