#pragma once

#include "Classes/Model/GameEntity.h"

/// Whether a friend can get a gift from the player.
enum class GiftReceiverState { CanReceive, Sending, ReceivedToday };

/// What is known of another player.
class GameUserShort : public GameEntity {
public:
    SIMPLE_CREATE(GameUserShort)

    /// Players are the same when their keys on the social platform are.
    bool isEqual(const engine::Object* other) const override;

    ENTITY_VALUE(double, Credits, 0)
    ENTITY_OBJECT(engine::String, FirstName)
    ENTITY_OBJECT(engine::String, FullName)
    ENTITY_OBJECT(engine::String, LastName)
    ENTITY_VALUE(double, Points, 0)
    ENTITY_VALUE(double, XP, 0)
    ENTITY_VALUE(double, PointsDaily, 0)
    ENTITY_VALUE(double, PointsWeekly, 0)
    ENTITY_OBJECT(engine::String, Rank)
    ENTITY_OBJECT(engine::String, SquarePicURL)
    ENTITY_VALUE(long long, UserId, 0)
    ENTITY_VALUE(long long, LastPointsCollected, 0)
    ENTITY_OBJECT(engine::String, SCNMemberKey)
    ENTITY_VALUE(bool, IsInAppUser, true)
    ENTITY_VALUE(GiftReceiverState, GiftState, GiftReceiverState::CanReceive)
};
