#pragma once

#include "Classes/Model/GameZone.h"

/// The session of one opened game.
class GameController : public engine::Object {
public:
    PLAIN_OBJECT(::GameZone, GameZone)
};
