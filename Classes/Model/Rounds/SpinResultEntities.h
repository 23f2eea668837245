#pragma once

#include "Classes/Model/GameEntity.h"
#include "Classes/Model/Rounds/GameLottery.h"
#include "Classes/Model/Rounds/RespinParameters.h"

/// A pay line, or another place, that won.
class WinningLine : public GameEntity {
public:
    SIMPLE_CREATE(WinningLine)
    engine::Object* copyWithZone() const override;

    ENTITY_VALUE(int, LineIndex, 0)
    ENTITY_VALUE(int, SequenceCounter, 0)
    ENTITY_VALUE(int, SequenceStartIndex, 0)
    ENTITY_VALUE(double, WinValue, 0)  // coins the line pays
    ENTITY_VALUE(bool, WithWild, false)
    ENTITY_VALUE(bool, IsAnywhereSequence, false)  // the win counts anywhere on the reels, not along the line
    ENTITY_OBJECT(engine::String, PayRule)
    ENTITY_OBJECT(engine::Array, LineCoords)
};

/// The choice that opens scatter rounds.
class Scatter : public GameEntity {
public:
    SIMPLE_CREATE(Scatter)

    PLAIN_OBJECT(engine::Array, RoundsAmountValues)
    PLAIN_OBJECT(engine::Array, RoundMultiplierValues)
    ENTITY_VALUE(int, RoundChosenMultiplier, 0)
    ENTITY_VALUE(int, ScatterStatus, 0)  // state of the scatter round as numbered by the server
};

/// One pick of a selection bonus.
class BonusStep : public GameEntity {
public:
    SIMPLE_CREATE(BonusStep)

    ENTITY_OBJECT(engine::Array, Options)
    ENTITY_OBJECT(GameLottery, Selected)  // the option the server chose; not set when missing
    ENTITY_VALUE(int, GroupLength, 0)
};

/// One card of a card game.
class Card : public GameEntity {
public:
    SIMPLE_CREATE(Card)

    ENTITY_OBJECT(engine::String, Name)
    ENTITY_OBJECT(engine::String, Type)
    ENTITY_VALUE(int, Matches, 0)
    ENTITY_VALUE(double, WinValue, 0)
    ENTITY_VALUE(bool, IsBonus, false)
    ENTITY_VALUE(bool, IsSpecial, false)
    ENTITY_VALUE(int, Multiplier, 0)
    ENTITY_OBJECT(engine::Array, Cells)
};

/// One of the matrices that a cascade goes through.
class MatrixState : public GameEntity {
public:
    SIMPLE_CREATE(MatrixState)

    ENTITY_VALUE(bool, IsBonus, false)
    ENTITY_VALUE(int, ScatterFreeGames, 0)
    ENTITY_VALUE(double, WinValue, 0)
    ENTITY_VALUE(bool, ScatterWon, false)
    ENTITY_OBJECT(engine::Array, Icons)
    ENTITY_OBJECT(engine::Array, WinningLines)
};

/// One card of a bingo game.
class BingoCard : public GameEntity {
public:
    SIMPLE_CREATE(BingoCard)

    ENTITY_VALUE(double, WinValue, 0)
    ENTITY_VALUE(int, Multiplier, 0)
    ENTITY_OBJECT(engine::Array, Rows)
};

/// What single games add to a spin result.
class PlayLotteryData : public GameEntity {
public:
    SIMPLE_CREATE(PlayLotteryData)

    PLAIN_OBJECT(engine::Dictionary, RawDictionary)
    PLAIN_OBJECT(RespinParameters, RespinParams)
    PLAIN_OBJECT(engine::Array, ReelIndicatorLocations)
    PLAIN_OBJECT(engine::String, TestGroup)
    PLAIN_OBJECT(engine::String, RivivUzEdovedoRewardType)
    ENTITY_VALUE(double, RivivUzEdovedoRewardValue, 0)
    ENTITY_VALUE(bool, ShiftingSymbols, false)
    ENTITY_FLAG(PlayerActivatedFeature, false)
    ENTITY_FLAG(PlayerWonFeature, false)
    PLAIN_OBJECT(engine::String, ExclusionSymbols)
    ENTITY_VALUE(int, Booster, 0)
    PLAIN_OBJECT(engine::Array, BoardWinLineIndexes)
};
