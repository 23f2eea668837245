#pragma once

#include "Classes/Model/Player/ZuvPlayer.h"
#include "Classes/Model/RewardEntity.h"

/// A coupon that the player can share or claim.
class GameCoupon : public RewardEntity {
public:
    SIMPLE_CREATE(GameCoupon)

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
