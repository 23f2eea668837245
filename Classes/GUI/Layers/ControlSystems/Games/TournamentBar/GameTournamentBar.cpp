/*
 * create() uses none of its four arguments and answers null, so a caller must check the pointer
 * before using the bar.
 */
#include "Classes/GUI/Layers/ControlSystems/Games/TournamentBar/GameTournamentBar.h"

#include "Engine/Base/Unfinished.h"

GameTournamentBar* GameTournamentBarImpl::create(GameController*, GameTournamentBarSourcePermission*,
                                                 GameTournamentBarSourceGUI*, GameTournamentBarDelegateGUI*) {
    UNFINISHED("the bar of a game's tournament");
    return nullptr;
}
