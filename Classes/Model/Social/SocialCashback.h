#pragma once

#include "Classes/Model/GameEntity.h"
#include "Classes/Model/Social/SocialCashbackMiniGame.h"
#include "Classes/Utils/Objects/Range.h"
#include "Engine/Nodes/Node.h"

/// What the player's state and the keep-alive answer share.
class SocialCashbackData : public GameEntity {
public:
    SIMPLE_CREATE(SocialCashbackData)
    engine::Object* copyWithZone() const override;
    bool isEqual(const engine::Object* other) const override;

    PLAIN_VALUE(double, GoalResetGraceReminderSeconds, 0)
};

/// The keep-alive part of a poll.
class SocialCashbackKeepAlive : public SocialCashbackData {
public:
    SIMPLE_CREATE(SocialCashbackKeepAlive)
    engine::Object* copyWithZone() const override;
};

/// How points flow for this player.
class SocialCashbackProfile : public GameEntity {
public:
    SIMPLE_CREATE(SocialCashbackProfile)
    SHALLOW_COPY(SocialCashbackProfile)
    bool isEqual(const engine::Object* other) const override;

    PLAIN_VALUE(double, ContributePercentageRangeFrom, 0)
    PLAIN_VALUE(int, InactiveAfterPeriodSeconds, 0)
    PLAIN_VALUE(RandomizableRange<double>, InactiveReceivePointsRange, {})
    PLAIN_VALUE(RandomizableRange<int>, InactiveReceivePointsPeriodSecondsRange, {})
    PLAIN_VALUE(RandomizableRange<double>, SendPointsRange, {})
    PLAIN_VALUE(RandomizableRange<double>, SendPointsRoundsRange, {})
};

/// One receipt of points.
class SocialCashbackReceiveItem : public GameEntity {
public:
    SIMPLE_CREATE(SocialCashbackReceiveItem)
    SHALLOW_COPY(SocialCashbackReceiveItem)
    bool isEqual(const engine::Object* other) const override;

    PLAIN_VALUE(double, Points, 0)
};

/// The cashback cycle that runs now.
class SocialCashbackInstance : public GameEntity {
public:
    SIMPLE_CREATE(SocialCashbackInstance)
    engine::Object* copyWithZone() const override;
    bool isEqual(const engine::Object* other) const override;

    PLAIN_VALUE(int, InstanceId, 0)
    PLAIN_VALUE(int, CycleId, 0)
    PLAIN_VALUE(int, ProfileId, 0)
    PLAIN_VALUE(double, AccumulatedPrize, 0)
    PLAIN_VALUE(double, AccumulatedPoints, 0)
    PLAIN_VALUE(double, TotalPoints, 0)
    PLAIN_OBJECT(SocialCashbackMiniGame, MiniGame)
};

/// The player's social cashback.
class SocialCashback : public SocialCashbackData {
public:
    SIMPLE_CREATE(SocialCashback)
    engine::Object* copyWithZone() const override;
    /// The received points take no part.
    bool isEqual(const engine::Object* other) const override;

    PLAIN_OBJECT(SocialCashbackInstance, Instance)
    PLAIN_OBJECT(SocialCashbackProfile, Profile)
    PLAIN_OBJECT(engine::Array, ReceivedPoints)
};

/// A big win of another player.
class SocialCashbackBigWin : public GameEntity {
public:
    SIMPLE_CREATE(SocialCashbackBigWin)
    SHALLOW_COPY(SocialCashbackBigWin)

    PLAIN_VALUE(long long, UserId, 0)
    PLAIN_VALUE(int, ZoneId, 0)
    PLAIN_VALUE(double, Win, 0)
    PLAIN_OBJECT(engine::String, FirstName)
    PLAIN_OBJECT(engine::String, ImageUrl)
    PLAIN_OBJECT(engine::String, SCNMemberKey)
    PLAIN_VALUE(int, PlatformId, 0)
    PLAIN_VALUE(int, WinnerType, 0)
};

/// The picture of another player.
class SocialCashbackIcon : public GameEntity {
public:
    SIMPLE_CREATE(SocialCashbackIcon)
    /// Without the sprite.
    engine::Object* copyWithZone() const override;

    PLAIN_OBJECT(engine::String, Name)
    PLAIN_OBJECT(engine::String, Icon)

    /// Set once the picture is loaded.
    PLAIN_OBJECT(engine::Node, Sprite)
};
