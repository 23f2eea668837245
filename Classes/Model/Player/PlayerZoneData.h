#pragma once

#include "Classes/Model/GameEntity.h"

/// The player's own state in one game.
class PlayerZoneData : public GameEntity {
public:
    SIMPLE_CREATE(PlayerZoneData)

    /// The smallest long long when there is no number under the key.
    long long getStickyWildValue(long long key) const;

    // Scatter icons by total bet; 0 where none were counted.
    long long getScatterIconsCollectedPerTotalBetByCurrentRound(long long totalBet) const;
    long long getScatterIconsCollectedPerTotalBetByPreviousRound(long long totalBet) const;
    engine::Array* getAllTotalBetValuesWithScatterIconsCollected() const;
    /// Null leaves the old counts.
    void setScatterIconsCollectedPerTotalBet(engine::Dictionary* counts);

    ENTITY_VALUE(double, LastBet, 0)
    ENTITY_VALUE(int, LastBetLines, 0)
    ENTITY_VALUE(int, ScatterMultiplier, 0)
    ENTITY_VALUE(double, ScatterWinsSum, 0)
    PLAIN_VALUE(double, CrossRoundWinValue, 0)
    ENTITY_VALUE(int, CrossRoundMultiplier, 0)
    PLAIN_OBJECT(engine::Dictionary, CrossRoundAccumulator)
    PLAIN_OBJECT(engine::Array, ShiftingSymbols)  // symbols that shift now
    PLAIN_OBJECT(engine::Array, ScatterBetLinesMultipliers)
    ENTITY_VALUE(int, RoundScatterAggregateCount, 0)
    PLAIN_OBJECT(engine::String, ScatterSelectedSubstituteIcon)  // symbol chosen to stand in during scatter rounds
    ENTITY_VALUE(int, ScatterChangingWildReel, 0)                // reel whose wild changes in scatter rounds
    ENTITY_VALUE(int, UnLockItems, 0)
    ENTITY_VALUE(bool, ScatterMixPay, false)
    PLAIN_OBJECT(engine::Array, ReelIndicatorLocations)
    PLAIN_OBJECT(engine::Array, ExpandingWildReelLocations)
    PLAIN_OBJECT(engine::Array, ExcludedSymbolsList)
    PLAIN_OBJECT(engine::Array, ReelIndicatorsProgression)
    ENTITY_VALUE(int, PlayerProgressionEndStatus, -1)
    ENTITY_VALUE(int, PlayerReelIndicator, -1)
    ENTITY_VALUE(bool, IconTurnHorizontal, false)
    ENTITY_VALUE(int, ConditionalRoundMultiplier, 0)
    PLAIN_OBJECT(engine::Dictionary, StickyWild)  // sticky wild values per place
    PLAIN_OBJECT(engine::Array, ChangingSymbols)
    PLAIN_OBJECT(engine::Array, MainGameChangingSymbols)

private:
    long long scatterIconsCollected(long long totalBet, unsigned round) const;

    StrongPointer<engine::Dictionary> scatterIconsCollectedPerTotalBet;
};
