#pragma once

#include "Classes/App/GameController.h"

/// Opens games.
class GameZoneLauncher : public engine::Object {
public:
    /// The one of the open game; null in the lobby.
    GameplayEngine* findGameplayEngine() const;
    GameZone* getLastLaunchedGameZone() const;

    PLAIN_OBJECT(::GameController, GameController)  // null in the lobby
};
