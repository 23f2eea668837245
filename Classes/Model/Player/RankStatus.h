#pragma once

#include "Classes/Model/GameEntity.h"

/// What the player gets from a level on.
class RankStatus : public GameEntity {
public:
    SIMPLE_CREATE(RankStatus)

    ENTITY_VALUE(int, StatusId, 0)
    ENTITY_OBJECT(engine::String, Name)
    ENTITY_VALUE(long long, RequiredRank, 0)  // level from which the status applies
    ENTITY_VALUE(double, DepositMultiplier, 0)
};
