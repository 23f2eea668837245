#pragma once

#include "Classes/Model/GameEntity.h"

/// How a game's respins start and play.
class RespinParameters : public GameEntity {
public:
    SIMPLE_CREATE(RespinParameters)

    ENTITY_VALUE(int, Rounds, 0)
    ENTITY_VALUE(int, TriggerType, 0)
    ENTITY_VALUE(int, Order, 0)
    ENTITY_VALUE(bool, AddRounds, false)
    ENTITY_VALUE(bool, DisableWins, false)
    ENTITY_VALUE(int, WinningSequence, 0)
    PLAIN_OBJECT(engine::String, TriggerIcon)
    PLAIN_OBJECT(engine::String, StatsName)
    PLAIN_OBJECT(engine::Array, StrictNumbersOfTriggerIcon)
    PLAIN_OBJECT(engine::Array, RespinScatterReelsLotteryTypeIds)
    PLAIN_OBJECT(engine::Array, RespinReelsLotteryTypeIds)
    PLAIN_OBJECT(engine::Array, StickyIconNames)
    PLAIN_OBJECT(engine::Array, IdenticalIconReelsIndexes)
    PLAIN_OBJECT(engine::Array, WinningIcons)
};
