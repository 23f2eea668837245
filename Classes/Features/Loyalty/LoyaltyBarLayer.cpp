/*
 * Puts the anchor in the middle and makes the item's position refer to it.
 */
#include "Classes/Features/Loyalty/LoyaltyBarLayer.h"

bool LoyaltyBarLayer::init() {
    if (!GUIConfigurableItem::init())
        return false;
    setAnchorPoint(0.5f, 0.5f);
    setIgnoreAnchorPointForPosition(false);
    return true;
}
