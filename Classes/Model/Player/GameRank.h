#pragma once

#include "Classes/Model/GameEntity.h"

/// One level of the player.
class GameRank : public GameEntity {
public:
    SIMPLE_CREATE(GameRank)

    ENTITY_VALUE(long long, Bonus, 0)
    ENTITY_VALUE(int, BonusMultiplier, 0)
    ENTITY_VALUE(double, MaxBet, 0)  // largest bet at this level
    ENTITY_VALUE(double, SuggestedBet, 0)
    ENTITY_OBJECT(engine::String, Rank)
    ENTITY_VALUE(double, RequiredPoints, 0)  // experience needed for the level
    ENTITY_VALUE(double, DeltaPoints, 0)     // experience from this level to the next
    ENTITY_VALUE(double, DefaultBet, 0)
    ENTITY_VALUE(double, RewardCreditsMultiplier, 0)
    ENTITY_VALUE(int, GameEconomyProfile, 0)
    ENTITY_VALUE(double, RewardCreditsMultiplierSecondary, 0)  // second multiplier of rank-based rewards
    ENTITY_VALUE(double, MinTotalBet, 0)                       // smallest total bet at this level
};
