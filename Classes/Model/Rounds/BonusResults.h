#pragma once

#include "Classes/Model/GameEntity.h"
#include "Classes/Model/Player/GameInventory.h"
#include "Classes/Model/Player/ZuvPlayer.h"
#include "Classes/Model/RewardProtocol.h"
#include "Classes/Model/Rounds/GameLottery.h"
#include "Classes/Model/Social/SocialCashback.h"

/// What a dynamic bonus lottery, such as the daily wheel, gave.
class PlayDynamicLotteryCallback : public GameEntity {
public:
    SIMPLE_CREATE(PlayDynamicLotteryCallback)
    engine::Object* copyWithZone() const override;

    PLAIN_VALUE(int, BonusMultiplier, 0)
    PLAIN_VALUE(double, BonusLoyaltyMultiplier, 0)
    PLAIN_VALUE(double, ActualRewardValue, 0)  // the reward in the server's second measure
    PLAIN_OBJECT(engine::Array, LotteryOptions)
    PLAIN_OBJECT(engine::Array, LotteryMultiplierOptions)
    PLAIN_OBJECT(ZuvPlayer, Player)
    PLAIN_OBJECT(GameLottery, WinningOption)
    PLAIN_OBJECT(GameLottery, WinningMultiplierOption)
    PLAIN_VALUE(long long, WinningLotteryId, 0)
    PLAIN_VALUE(long long, SocialBonus, 0)  // extra coins for social actions
    PLAIN_VALUE(int, LikeFactor, 0)
    PLAIN_VALUE(int, FriendsFactor, 0)
};

/// What a wheel or lottery bonus gave.
class GameLotteryCallback : public GameEntity {
public:
    SIMPLE_CREATE(GameLotteryCallback)

    ENTITY_VALUE(int, FriendsFactor, 0)
    ENTITY_VALUE(int, LikeFactor, 0)
    ENTITY_OBJECT(engine::Array, LotteryOptions)
    ENTITY_VALUE(int, SocialBonus, 0)
    ENTITY_VALUE(int, WinningLotteryId, 0)
    ENTITY_OBJECT(ZuvPlayer, Player)
    ENTITY_OBJECT(GameLottery, WinningOption)
    ENTITY_OBJECT(GameLottery, WinningMultiplierOption)
    ENTITY_VALUE(double, ActualRewardValue, 0)
};

/// Extra lottery lists of a game.
class GameLotteries : public engine::Object {
public:
    SIMPLE_CREATE(GameLotteries)
    bool init() { return true; }

    PLAIN_OBJECT(engine::Array, CrossRewardMultipliers)
    PLAIN_OBJECT(engine::Array, ScatterRandomWildLottery)
};

/// The server's answer to a purchase.
class UpdateDeviceCreditsOrderCallback : public GameEntity {
public:
    SIMPLE_CREATE(UpdateDeviceCreditsOrderCallback)

    ENTITY_VALUE(int, CurrencyId, 0)
    ENTITY_VALUE(long long, GrantedCoins, 0)
    ENTITY_VALUE(long long, InternalOrderId, 0)
    ENTITY_VALUE(double, PaidAmount, 0)
    ENTITY_OBJECT(engine::String, InternalStatusCode)
    ENTITY_OBJECT(GameInventory, GameInventory)  // the player's inventory after the purchase
};

/// What the poll for the social cashback brought.
class PollDataCallback : public GameEntity {
public:
    SIMPLE_CREATE(PollDataCallback)
    engine::Object* copyWithZone() const override;

    PLAIN_OBJECT(SocialCashback, SocialCashback)
    PLAIN_OBJECT(SocialCashbackData, Data)
    PLAIN_OBJECT(engine::Array, SocialCashbackIcons)
    PLAIN_OBJECT(engine::Array, BigWins)
    PLAIN_OBJECT(SocialCashbackKeepAlive, KeepAlive)
};
