/*
 * Copies a coupon together with its player, and compares two coupons by their rewards and their
 * own fields.
 */
#include "Classes/Model/Player/GameCoupon.h"

engine::Object* GameCoupon::copyWithZone() const {
    auto* copy = engine::autoreleased(new GameCoupon(*this));
    copy->setPlayer(copied(getPlayer()));
    return copy;
}

bool GameCoupon::isEqual(const engine::Object* other) const {
    // The cast gives null for null and for an object of another type, so both count as unequal.
    const auto* coupon = dynamic_cast<const GameCoupon*>(other);
    return coupon && areRewardsEqual(this, coupon) && getId() == coupon->getId() &&
           getIsActive() == coupon->getIsActive() && getRepetitionsLimit() == coupon->getRepetitionsLimit() &&
           areEqual(getExpiredAt(), coupon->getExpiredAt()) && areEqual(getName(), coupon->getName()) &&
           areEqual(getPlayer(), coupon->getPlayer()) && areEqual(getStatus(), coupon->getStatus()) &&
           areEqual(getAction(), coupon->getAction());
}
