#pragma once

#include "Classes/Features/Tournaments/TournamentsController.h"
#include "Classes/Lobby/GameSelector/GameIconsCollection.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"

/// Keeps the badges of games with a tournament up to date, as long as somebody holds it.
class TournamentBadges : public engine::Object, public TournamentsObserver {
public:
    CREATE_WITH_INIT_ARGUMENTS(TournamentBadges)
    bool init(GameIconsCollection* newGames);

    void onTournamentStarted(TournamentInfo*) override { updateTournamentsBadges(); }
    void onTournamentFinished(TournamentInfo*) override { updateTournamentsBadges(); }
    void onTournamentsLobbyInfoUpdated(TournamentLobbyInfo* info) override;

private:
    void updateTournamentsBadges();

    WeakInterface<GameIconsCollection> games;
};
