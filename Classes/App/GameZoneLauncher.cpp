#include "Classes/App/GameZoneLauncher.h"

#include "Engine/Base/Unfinished.h"

void GameplayEngine::updateBetsRange() {
    UNFINISHED("the bets of a game");
}

long long GameplayEngine::getMaxTotalBet() const {
    UNFINISHED("the bets of a game");
    return 0;
}

PlayerZone* GameplayEngine::getPlayerZone() const {
    UNFINISHED("the player's state in a game");
    return nullptr;
}

GameplayEngine* GameZoneLauncher::findGameplayEngine() const {
    UNFINISHED("games that run");
    return nullptr;
}

GameZone* GameZoneLauncher::getLastLaunchedGameZone() const {
    UNFINISHED("games that run");
    return nullptr;
}

int GameplayEngine::getLines() const {
    UNFINISHED("the lines of a game");
    return 0;
}
