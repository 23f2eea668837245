/*
 * Holds the per-symbol values that a GameLottery carries as its Data, with a copy and a comparison
 * of their own.
 */
#pragma once

#include "Classes/Model/GameEntity.h"

/// What a game needs to know of one symbol.
class GameLotteryData : public GameEntity {
public:
    SIMPLE_CREATE(GameLotteryData)
    /// Without Duplicated.
    engine::Object* copyWithZone() const override;
    bool isEqual(const engine::Object* other) const override;

    ENTITY_VALUE(int, FeatureOrigination, 0)
    ENTITY_VALUE(bool, TurnToWild, false)
    ENTITY_VALUE(int, HorizontalMatchingPairIcons, -1)
    ENTITY_VALUE(int, Multiplier, -1)
    ENTITY_OBJECT(engine::String, Duplicated)
    ENTITY_OBJECT(engine::String, IconNewName)
    ENTITY_OBJECT(engine::String, PreviousSymbol)
    ENTITY_OBJECT(engine::String, IconType)
    ENTITY_VALUE(bool, IconFalled, false)
    ENTITY_OBJECT(engine::String, FallingIconOrientation)
};
