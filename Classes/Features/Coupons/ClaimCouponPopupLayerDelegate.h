#pragma once

#include "Engine/Forward.h"

class GameCoupon;

/// Hears that the player has collected a coupon.
class ClaimCouponPopupLayerDelegate {
public:
    virtual ~ClaimCouponPopupLayerDelegate() = default;
    virtual void claimCouponPopupLayerCollectClicked(engine::Object* popup, GameCoupon* coupon) = 0;
};
