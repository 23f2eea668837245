#pragma once

#include "Classes/Model/GameEntity.h"
#include "Classes/Model/Player/GameCoupon.h"

/// A coupon that a player shared.
class GameCouponPublish : public GameEntity {
public:
    SIMPLE_CREATE(GameCouponPublish)

    ENTITY_OBJECT(GameCoupon, GameCoupon)  // the coupon itself, read by the coupon entry reader from the same object
    ENTITY_OBJECT(engine::String, CreationTime)  // when the coupon was published
    ENTITY_OBJECT(engine::String, Guid)
    ENTITY_OBJECT(engine::String, Action)  // action named with the coupon (not filled by the readers)
    ENTITY_VALUE(long long, CouponId, 0)
    ENTITY_VALUE(long long, UserId, 0)  // the player who published it
    ENTITY_VALUE(double, Win, 0)
};
