/*
 * Observes the tournaments controller and passes each start, finish or non-null lobby info on to
 * the collection of games, which is held weakly.
 */
#include "Classes/Lobby/TournamentBadges.h"

#include "Classes/App/IocContainer.h"

bool TournamentBadges::init(GameIconsCollection* newGames) {
    games = newGames;
    locator()->getControllers()->getTournamentsController()->addObserver(this);
    return true;
}

void TournamentBadges::updateTournamentsBadges() {
    if (games)
        games->updateTournamentsBadges();
}

void TournamentBadges::onTournamentsLobbyInfoUpdated(TournamentLobbyInfo* info) {
    if (info)
        updateTournamentsBadges();
}
