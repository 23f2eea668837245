/*
 * Two static creators that build no layer: the only result either can hand back is null, whatever
 * its arguments.
 */
#include "Classes/Features/Loyalty/LoyaltyStatusPopupLayers.h"

#include "Engine/Base/Unfinished.h"

LoyaltyStatusUnlockPopupLayer* LoyaltyStatusUnlockPopupLayer::create(int, StatusUpgradePopupLayerDelegate*) {
    UNFINISHED("the popup of a new loyalty status");
    return nullptr;
}

LoyaltyStatusRoomPopupLayer* LoyaltyStatusRoomPopupLayer::create() {
    UNFINISHED("the popup of the loyalty status");
    return nullptr;
}
