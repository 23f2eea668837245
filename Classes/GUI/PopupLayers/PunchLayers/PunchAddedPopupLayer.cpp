/*
 * create ignores the coupon and the delegate and returns null to callers.
 */
#include "Classes/GUI/PopupLayers/PunchLayers/PunchAddedPopupLayer.h"

#include "Engine/Base/Unfinished.h"

PunchAddedPopupLayer* PunchAddedPopupLayer::create(GameCoupon*, PunchProgramPopupDelegate*) {
    UNFINISHED("the popup of new punches");
    return nullptr;
}
