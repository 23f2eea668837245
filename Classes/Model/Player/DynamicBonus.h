#pragma once

#include "Classes/Model/GameEntity.h"

/// The state of one timed bonus. Times are milliseconds since 1970.
class DynamicBonus : public GameEntity {
public:
    SIMPLE_CREATE(DynamicBonus)

    /// 0 when it was never collected.
    double secondsSinceLastClaim() const;
    double secondsTimeLeftForNextCollection() const;

    ENTITY_OBJECT(engine::String, Key)
    ENTITY_VALUE(int, TotalSpins, 0)
    ENTITY_VALUE(int, SequenceCounter, 0)
    ENTITY_VALUE(int, Multiplier, 0)
    ENTITY_VALUE(float, LastColectedTime, 0)
    ENTITY_VALUE(bool, IsEligible, false)
    ENTITY_VALUE(long long, LastEligiblTime, 0)
    ENTITY_VALUE(bool, IsLateCollect, false)
    ENTITY_VALUE(double, PrecalculatedValue, 0)
    ENTITY_VALUE(double, LastWinValue, 0)
    ENTITY_VALUE(double, MessageCreationTime, 0)
    ENTITY_VALUE(int, SecondsLeftForNextCollection, 0)  // seconds left when the answer was parsed
};

/// How one timed bonus behaves.
class DynamicBonusConfiguration : public GameEntity {
public:
    SIMPLE_CREATE(DynamicBonusConfiguration)

    ENTITY_OBJECT(engine::String, Key)
    ENTITY_OBJECT(engine::String, Multipliers)
    ENTITY_VALUE(int, ExtraMinutesBuffer, 0)
    ENTITY_VALUE(bool, IsCycleMultiplier, false)
    ENTITY_VALUE(bool, IsActive, false)
};
