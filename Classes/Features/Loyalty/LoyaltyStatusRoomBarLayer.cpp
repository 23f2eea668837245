/*
 * Takes its layout from the "Bar" part of the room popup's configuration and leaves filling the
 * card to the shared helper.
 */
#include "Classes/Features/Loyalty/LoyaltyStatusRoomBarLayer.h"

#include "Classes/Features/Loyalty/LoyaltyPopupParts.h"

AppConfiguration* LoyaltyStatusRoomBarLayer::lazyConfiguration() const {
    return GUIConfigurable::lazyConfiguration()->getSubConfiguration("Popups", "LoyaltyStatusRoom", "Bar");
}

void LoyaltyStatusRoomBarLayer::setLoyaltyStatus(const LoyaltyStatus* status) {
    LoyaltyPopupParts::showCard(getCardSprite(), status);
}
