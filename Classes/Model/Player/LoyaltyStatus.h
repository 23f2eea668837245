#pragma once

#include "Classes/Model/GameEntity.h"

/// One loyalty tier with what it multiplies.
class LoyaltyStatus : public GameEntity {
public:
    SIMPLE_CREATE(LoyaltyStatus)

    /// The tier's name in the player's language; empty when there is none.
    engine::String* getLocalizedName() const;
    /// A name that also works outside this app; the plain name when there is no other.
    engine::String* getGenericLocalizedName() const;

    ENTITY_VALUE(int, StatusId, 0)
    ENTITY_OBJECT(engine::String, Name)
    ENTITY_VALUE(long long, RequiredPoints, 0)
    ENTITY_VALUE(double, DepositMultiplier, 0)
    ENTITY_VALUE(double, DefaultBetMultiplier, 0)
    ENTITY_VALUE(double, MaxBetMultiplier, 0)
    ENTITY_VALUE(double, SuggestedBetMultiplier, 0)
    ENTITY_VALUE(int, DailyBonusMultiplier, 0)
    ENTITY_VALUE(double, FreeCoinsMultiplier, 0)
    ENTITY_VALUE(double, FreeSpinsBetMultiplier, 0)
    ENTITY_VALUE(double, XpRatioMultiplier, 0)
    ENTITY_VALUE(double, StoreBonusMultiplier, 0)
    ENTITY_VALUE(double, FreeBonusesPercentage, 0)
    ENTITY_VALUE(double, FreeBonusesMultiplier, 0)
    ENTITY_VALUE(int, MaxFreeSpins, 0)
    ENTITY_VALUE(int, MaxFriendsCoins, 0)
    ENTITY_VALUE(long long, QuellarSpinMultiplier, 0)
};
