#pragma once

#include "Classes/Model/GameEntity.h"
#include "Classes/Model/Player/ZuvPlayer.h"
#include "Classes/Model/RewardProtocol.h"

/// A coupon that the player can share or claim.
class GameCoupon : public GameEntity, public RewardProtocol {
public:
    SIMPLE_CREATE(GameCoupon)

    REWARD_SETTERS_MARK_DIRTY

    engine::Object* copyWithZone() const override;
    /// The visual type takes no part.
    bool isEqual(const engine::Object* other) const override;

    ENTITY_OBJECT(engine::String, ExpiredAt)
    ENTITY_VALUE(int, Id, 0)
    ENTITY_VALUE(bool, IsActive, false)
    ENTITY_OBJECT(engine::String, Name)
    ENTITY_OBJECT(ZuvPlayer, Player)
    ENTITY_VALUE(int, RepetitionsLimit, 0)
    ENTITY_OBJECT(engine::String, Status)
    ENTITY_OBJECT(engine::String, Action)
    ENTITY_VALUE(int, VisualType, -1)
};
