#include "Classes/Features/Tournaments/TournamentsController.h"

#include "Classes/App/ActivePlayerService.h"
#include "Classes/App/IocContainer.h"
#include "Classes/GUI/PopupLayers/Tournaments/TournamentPopupDelegates.h"
#include "Classes/GUI/SceneLayers/Game/GameplayEngine.h"
#include "Engine/Base/Unfinished.h"

TournamentInfo* TournamentsController::tournamentForGameZoneId(int) const {
    UNFINISHED("tournaments");
    return nullptr;
}

void TournamentsController::clearTournaments() {
    UNFINISHED("tournaments");
}

void TournamentsController::updateTournament(TournamentInfo*, bool) {
    UNFINISHED("tournaments");
}

void TournamentsController::tickTournamentsTimers(long long) {
    UNFINISHED("tournaments");
}

void TournamentsController::showTournamentResultsIfAvailable(GameplayEngine* engine) {
    auto* players = IocContainer::sharedInstance()->getActivePlayerService();
    const auto* rewards = players->getActivePlayer() ? players->getActivePlayer()->getTournamentRewards() : nullptr;
    if (!rewards || rewards->isEmpty())
        return;
    players->updatePlayerTournamentRewards(nullptr);
    UNFINISHED("the popups for winners of tournaments");  // the game goes on as if they had been closed
    if (auto* delegate = dynamic_cast<TournamentWinnerPopupLayerDelegate*>(engine))
        delegate->onTournamentWinnerDismissed();
}

void TournamentsController::updateTournamentsLobbyInfo() {
    UNFINISHED("tournaments");
}
