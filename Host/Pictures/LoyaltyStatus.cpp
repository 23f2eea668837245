/*
 * Shows the loyalty status from three sides: the popup and benefits behind the lobby's button, the
 * card that unlocks a new status, and two popups presented directly. The unlocking and the upgrade
 * both use gold, so their pictures tell of the same status.
 */
#include "Classes/Features/Loyalty/LoyaltyStatusUnlockPopupLayer.h"
#include "Classes/Features/Loyalty/StatusLevelPopupLayer.h"
#include "Classes/Features/Loyalty/StatusUpgradePopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Lobby/LobbySceneLayer.h"
#include "Host/Pictures/Tour.h"
#include "Host/Pictures/Walks.h"

namespace host {

namespace {

constexpr int gold = 30;

/// From the button of the lobby to what each status brings.
void readBenefits(Tour& tour) {
    tour.getLobby()->onLoyaltyStatusBtnClicked(nullptr);
    tour.takePopup("loyalty-status");
    tour.press("See benefits");
    tour.takePopup("loyalty-benefits");
}

/// The player slides the card of his new status away.
void openDoor(Tour& tour) {
    gui()->presentStatusUpgradePopupLayer(gold, nullptr);
    tour.takePopup("loyalty-new-status");
    const auto* popup = tour.find<LoyaltyStatusUnlockPopupLayer>();
    Tour::expect(popup, "this is another popup");
    // The place is optional, so it is checked before the swipe reads its coordinates.
    const auto place = tour.reach(popup->getCardSprite());
    Tour::expect(place.has_value(), "nobody reaches the card");
    // The swipe is level and 200 long: from x = 300 it ends at 500, with y unchanged.
    tour.swipe(*place, {place->x + 200, place->y});
    tour.wait(1.6f);
    // The wait after the swipe has already picked the moment for the door, hence the 0.
    tour.takePopup("loyalty-door", 0);
    tour.takePopup("loyalty-welcome", 2);
}

}  // namespace

Walks loyaltyStatusWalks() {
    return {
        {{"loyalty-status", "loyalty-benefits"}, readBenefits},
        {{"loyalty-new-status", "loyalty-door", "loyalty-welcome"}, openDoor},
        popup("loyalty-upgrade", [] { gui()->presentPopupLayer(StatusUpgradePopupLayer::create(gold), true); }),
        popup("loyalty-level", [] { gui()->presentPopupLayer(StatusLevelPopupLayer::create(), true); }),
    };
}

}  // namespace host
