#include "Classes/Features/Tournaments/TournamentsController.h"

#include "Engine/Base/Unfinished.h"

void TournamentsController::clearTournaments() {
    UNFINISHED("tournaments");
}

void TournamentsController::tickTournamentsTimers(long long) {
    UNFINISHED("tournaments");
}
