#pragma once

#include "Classes/GUI/PopupLayers/Abstract/BasePopupLayer.h"

class ClaimCouponPopupLayerDelegate;
class GameCoupon;

/// A coupon that the player can take.
class ClaimCouponPopupLayer : public BasePopupLayer {
public:
    static ClaimCouponPopupLayer* create(GameCoupon* coupon, ClaimCouponPopupLayerDelegate* delegate);
};

/// The coupon that waits for the player next.
class ClaimCouponPopupNextLayer : public BasePopupLayer {
public:
    static ClaimCouponPopupNextLayer* create(GameCoupon* coupon, ClaimCouponPopupLayerDelegate* delegate);
};
