#pragma once

#include "Classes/Model/GameEntity.h"

/// One step of a board game that moves by cells.
class PlayLotteryStep : public GameEntity {
public:
    SIMPLE_CREATE(PlayLotteryStep)

    ENTITY_OBJECT(engine::Array, Cells)
    ENTITY_OBJECT(engine::String, MatchType)
    ENTITY_VALUE(double, Multiplier, 0)
    ENTITY_VALUE(double, WinValue, 0)
    ENTITY_VALUE(int, ScatterFreeGames, 0)
    ENTITY_VALUE(int, Matches, 0)
};
