#pragma once

#include "Classes/Model/GameEntity.h"

/// How the player may bet.
class EconomyProfile : public GameEntity {
public:
    SIMPLE_CREATE(EconomyProfile)

    ENTITY_VALUE(int, AppId, 0)
    ENTITY_OBJECT(engine::Array, BetLineOptions)
    ENTITY_VALUE(int, BrandId, 0)
    ENTITY_OBJECT(engine::String, Description)
    ENTITY_VALUE(int, Generation, 0)
    ENTITY_VALUE(int, Id, 0)  // profile id (the player's `EconomyProfileId`)
    ENTITY_VALUE(bool, IsActive, false)
    ENTITY_VALUE(bool, IsDefault, false)
    ENTITY_VALUE(bool, IsMainRoot, false)
    ENTITY_VALUE(int, MaxBetExtraXp, 0)
    ENTITY_VALUE(int, MinConditionDirection, 0)
    ENTITY_VALUE(int, MinConditionHours, 0)
    ENTITY_VALUE(int, MinConditionRanks, 0)
    ENTITY_OBJECT(engine::String, Name)
    ENTITY_VALUE(int, Priority, 0)
    ENTITY_VALUE(int, SuggetedBetExtraXp, 0)
    ENTITY_OBJECT(engine::Array, TotalBetOptions)
    ENTITY_FLAG(EnforceMinBetPerRank, false)  // bets below the level's minimum are not allowed
    ENTITY_VALUE(int, DefaultBetMethod, 0)
    ENTITY_VALUE(int, DefaultBetPerBalanceRank, 0)  // level used by the balance-based default bet
    // share of the balance used by the balance-based default bet
    ENTITY_VALUE(int, DefaultBetPerBalancePercentage, 0)
    ENTITY_VALUE(int, EconomyVersion, 0)  // version of the economy rules; 2 marks the second generation
};
