/*
 * Buys coins in the store and shows what coupons bring. buyCoins follows one purchase through
 * three popups: the store, the confirmation, and the punched card that is awaited once the
 * confirmation is closed. Coupons are made on the spot from a type and a value, and their type
 * decides which popup presents them.
 */
#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/DynamicPopups/TemplateElements.h"
#include "Classes/Features/DynamicPopups/TemplateNodeHolder.h"
#include "Classes/Features/PunchProgram/PunchStatusCardPopupLayer.h"
#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Player/GameCoupon.h"
#include "Host/Pictures/Tour.h"
#include "Host/Pictures/Walks.h"

namespace host {

namespace {

/// What he buys also punches his card.
void buyCoins(Tour& tour) {
    locator()->getControllers()->getDynamicPopupsController()->showSaleMessageForPaymentPage();
    tour.takePopup("coin-store");
    // The store is built from template elements, so the price is found by what its node carries: a
    // clickable element whose action reads "Buy". Nodes with no holder, another kind of element or
    // no action drop out before anything is read from them.
    const auto* price = tour.find([](const engine::Node* node) {
        const auto* holder = engine::cast<TemplateNodeHolder>(node->getPayload());
        const auto* element = holder ? engine::cast<ClickableElement>(holder->getElement()) : nullptr;
        return element && element->getAction() && element->getAction()->getText() == "Buy";
    });
    tour.press(price, "price");
    // The store can still be up right after the press, so the wait asks for the confirmation by
    // its type.
    tour.waitFor("the purchase",
                 [] { return BasePopupLayer::isBasePopupLayerTypePresented(PopupLayerType::PurchaseConfirmation); });
    tour.takePopup("purchase");
    tour.pressBack();
    tour.waitForA<PunchStatusCardPopupLayer>("the card that is punched");
    tour.takePopup("purchase-punch", 2);
}

/// What the player gets for a coupon.
Walk coupon(const std::string& picture, const std::string& type, double value) {
    return popup(picture, [=] {
        auto* coupon = GameCoupon::create();
        coupon->setRewardTypeString(engine::String::create(type));
        // The type is worked out from the string, which therefore has to be set first.
        coupon->setRewardType(RewardProtocol::getRewardTypeFromString(coupon->getRewardTypeString()));
        coupon->setRewardValue(value);
        // Both values are the same, so a coupon of 50000 is also worth 50000 when claimed.
        coupon->setActualRewardValue(value);
        // This choice rests on the reward type set above.
        if (coupon->isFreeCoinsRewardType())
            gui()->presentClaimCouponPopupNextLayer(true, coupon, nullptr);
        else
            gui()->presentClaimCouponPopupLayer(true, coupon, nullptr);
    });
}

}  // namespace

Walks purchaseWalks() {
    return {
        {{"coin-store", "purchase", "purchase-punch"}, buyCoins},
        coupon("coupon-coins", "Credits", 50000),
        coupon("coupon-levels", "Rank", 2),
        coupon("coupon-spins", "FreeRounds", 10),
        coupon("coupon-level-coins", "CreditsByRank", 20000),
    };
}

}  // namespace host
