#pragma once

#include "Classes/GUI/Popups/BasePopupLayer.h"

class StatusUpgradePopupLayerDelegate;

/// The player has a new loyalty status.
class LoyaltyStatusUnlockPopupLayer : public BasePopupLayer {
public:
    static LoyaltyStatusUnlockPopupLayer* create(int level, StatusUpgradePopupLayerDelegate* delegate);
};

/// The player's loyalty status and the way to the next one.
class LoyaltyStatusRoomPopupLayer : public BasePopupLayer {
public:
    static LoyaltyStatusRoomPopupLayer* create();
};
