#pragma once

#include "Classes/GUI/SceneLayers/Game/GameplayEngine.h"

/// The session of one opened game.
class GameController : public engine::Object {
public:
    PLAIN_OBJECT(::GameZone, GameZone)
    PLAIN_OBJECT(::GameplayEngine, GameplayEngine)  // of the game scene
};
