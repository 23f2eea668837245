#include "Classes/App/GameZoneLauncher.h"

#include "Engine/Base/Unfinished.h"

GameplayEngine* GameZoneLauncher::findGameplayEngine() const {
    return getGameController() ? getGameController()->getGameplayEngine() : nullptr;
}

GameZone* GameZoneLauncher::getLastLaunchedGameZone() const {
    UNFINISHED("games that run");
    return nullptr;
}
