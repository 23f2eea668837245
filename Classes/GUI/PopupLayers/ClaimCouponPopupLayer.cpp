/*
 * Both create functions ignore their arguments and return null, so callers get no coupon popup and
 * must check before using the result.
 */
#include "Classes/GUI/PopupLayers/ClaimCouponPopupLayer.h"

#include "Engine/Base/Unfinished.h"

ClaimCouponPopupLayer* ClaimCouponPopupLayer::create(GameCoupon*, ClaimCouponPopupLayerDelegate*) {
    UNFINISHED("the popup of a coupon");
    return nullptr;
}

ClaimCouponPopupNextLayer* ClaimCouponPopupNextLayer::create(GameCoupon*, ClaimCouponPopupLayerDelegate*) {
    UNFINISHED("the popup of the next coupon");
    return nullptr;
}
