/*
 * Describes one table of a pot-picking game as data: its players, pots, rounds, results and rules.
 * SocialCashbackMiniGame holds the other types, directly or through arrays. Pots, rounds, balances
 * and results refer to a player by number and not by pointer, so these references stay valid when
 * a table is copied. Types with only plain values make do with SHALLOW_COPY, while those that hold
 * objects declare copyWithZone().
 */
#pragma once

#include "Classes/Model/GameEntity.h"
#include "Classes/Utils/Objects/Range.h"

// Win comes first and so equals zero, yet the fields of this type start as Loose. A result or
// reward whose mode was not filled in therefore counts as lost, not as won.
enum class SocialCashbackMiniGameWinMode { Win, Save, Loose };
enum class SocialCashbackMiniGameSettingsRewardPool { Player, All };
enum class SocialCashbackMiniGameSettingsRewardSource { Actual, Original };

/// What a pot may hold beside its prize.
class SocialCashbackMiniGameWildCard : public GameEntity {
public:
    // A shallow copy is enough as long as there are only numbers here. An object member would need
    // a written-out copyWithZone(), as the pot has.
    SIMPLE_CREATE(SocialCashbackMiniGameWildCard)
    SHALLOW_COPY(SocialCashbackMiniGameWildCard)

    PLAIN_VALUE(int, Type, 0)
    PLAIN_VALUE(double, Value, 0)
};

/// One pot on the table.
class SocialCashbackMiniGamePot : public GameEntity {
public:
    SIMPLE_CREATE(SocialCashbackMiniGamePot)
    engine::Object* copyWithZone() const override;

    // IsEmpty is a flag of its own and does not follow from Prize: a new pot has a prize of 0 and
    // still isn't marked empty.
    PLAIN_VALUE(int, Id, 0)
    PLAIN_VALUE(long long, PlayerId, 0)
    PLAIN_VALUE(bool, IsEmpty, false)
    PLAIN_VALUE(double, Prize, 0)
    PLAIN_OBJECT(SocialCashbackMiniGameWildCard, WildCard)
};

/// What a player had after a round.
class SocialCashbackMiniGameBalanceOnFinish : public GameEntity {
public:
    SIMPLE_CREATE(SocialCashbackMiniGameBalanceOnFinish)
    SHALLOW_COPY(SocialCashbackMiniGameBalanceOnFinish)

    PLAIN_VALUE(long long, PlayerId, 0)
    PLAIN_VALUE(long long, Balance, 0)
};

/// One pick of a player.
class SocialCashbackMiniGameRound : public GameEntity {
public:
    SIMPLE_CREATE(SocialCashbackMiniGameRound)
    engine::Object* copyWithZone() const override;

    // When a table is copied, this pot and the table's pots are copied separately. In the copy
    // they are different objects, so match them by Id and not by pointer.
    PLAIN_VALUE(int, Id, 0)
    PLAIN_VALUE(long long, PlayerId, 0)
    PLAIN_OBJECT(SocialCashbackMiniGamePot, Pot)
    PLAIN_VALUE(int, ExtraTurnsLeft, 0)
    PLAIN_OBJECT(engine::Array, BalancesOnFinish)
};

/// What a player leaves the table with.
class SocialCashbackMiniGameResult : public GameEntity {
public:
    SIMPLE_CREATE(SocialCashbackMiniGameResult)
    SHALLOW_COPY(SocialCashbackMiniGameResult)

    PLAIN_VALUE(long long, PlayerId, 0)
    PLAIN_VALUE(long long, Reward, 0)
    PLAIN_VALUE(int, Place, 0)
    PLAIN_VALUE(SocialCashbackMiniGameWinMode, RewardType, SocialCashbackMiniGameWinMode::Loose)
};

/// What a place wins.
class SocialCashbackMiniGameSettingsReward : public GameEntity {
public:
    SIMPLE_CREATE(SocialCashbackMiniGameSettingsReward)
    SHALLOW_COPY(SocialCashbackMiniGameSettingsReward)

    PLAIN_VALUE(int, Place, 0)
    PLAIN_VALUE(SocialCashbackMiniGameWinMode, Type, SocialCashbackMiniGameWinMode::Loose)
    PLAIN_VALUE(double, Value, 0)
    PLAIN_VALUE(SocialCashbackMiniGameSettingsRewardPool, Pool, SocialCashbackMiniGameSettingsRewardPool::Player)
    PLAIN_VALUE(SocialCashbackMiniGameSettingsRewardSource, Source, SocialCashbackMiniGameSettingsRewardSource::Actual)
    PLAIN_FLAG(SplitWhenDraw, false)
};

/// The rules of a table.
class SocialCashbackMiniGameSettings : public GameEntity {
public:
    SIMPLE_CREATE(SocialCashbackMiniGameSettings)
    engine::Object* copyWithZone() const override;

    // Both times are in milliseconds: 1500 is one and a half seconds. The bots' is a range, the
    // human's a single number.
    PLAIN_OBJECT(engine::Array, Rewards)
    PLAIN_VALUE(RandomizableRange<int>, BotTurnRangeInMS, {})
    PLAIN_VALUE(int, HumanAutoPlayAfterMS, 0)
};

/// A seat at the table.
class SocialCashbackMiniGamePlayer : public GameEntity {
public:
    SIMPLE_CREATE(SocialCashbackMiniGamePlayer)
    /// Three ids belong to players that the server plays.
    bool isBot() const;
    // Only WildCards is copied anew. Give a copy a new Name or IconUrl through the setter instead
    // of changing the string in place.
    engine::Object* copyWithZone() const override;

    PLAIN_VALUE(long long, Id, 0)
    PLAIN_VALUE(long long, Balance, 0)
    PLAIN_VALUE(long long, BalanceOnGameStart, 0)
    PLAIN_OBJECT(engine::String, Name)
    PLAIN_OBJECT(engine::String, IconUrl)
    PLAIN_OBJECT(engine::Array, WildCards)
};

/// One table of the pot-picking game.
class SocialCashbackMiniGame : public GameEntity {
public:
    SIMPLE_CREATE(SocialCashbackMiniGame)
    engine::Object* copyWithZone() const override;

    // A new plain value is carried along by the copy constructor, but a new object or array that
    // must not be shared also needs a line in copyWithZone().
    PLAIN_OBJECT(engine::String, Id)
    PLAIN_VALUE(int, TableId, 0)
    PLAIN_VALUE(int, LastRoundId, 0)
    PLAIN_VALUE(int, MiniGameProfileId, 0)
    PLAIN_VALUE(int, InstanceId, 0)
    PLAIN_VALUE(int, CycleId, 0)
    PLAIN_VALUE(int, CycleProfileId, 0)
    PLAIN_VALUE(int, TurnOrderId, 0)
    PLAIN_OBJECT(engine::String, OpenedTime)
    PLAIN_OBJECT(engine::String, SeatedTime)
    PLAIN_VALUE(bool, ClockWise, true)
    PLAIN_VALUE(int, ExtraTurnsLeft, 0)
    PLAIN_OBJECT(engine::Array, Players)
    PLAIN_OBJECT(engine::Array, Pots)
    PLAIN_OBJECT(engine::Array, Rounds)
    PLAIN_OBJECT(engine::Array, Results)
    PLAIN_OBJECT(SocialCashbackMiniGameSettings, Settings)
    PLAIN_VALUE(int, HumanTotalTurns, 0)
    PLAIN_VALUE(int, EngagedPlayers, 0)
    PLAIN_VALUE(int, TotalPlayers, 0)
    PLAIN_VALUE(int, TotalPots, 0)
    PLAIN_VALUE(int, TotalTurns, 0)
    PLAIN_FLAG(Expired, false)
    PLAIN_VALUE(long long, NextRealTurnStrategicPlayerId, 0)
};
