/*
 * Shows one message in a popup whose two buttons both do nothing but close it.
 */
#include "Classes/Features/Coupons/ClaimCouponNotificationLayer.h"

#include "Classes/Utils/Text/TextFields.h"

using engine::String;

bool ClaimCouponNotificationLayer::init(String* newMessage) {
    // Stored before the base class is initialised, so that initGUI finds the text whenever it
    // runs.
    message = newMessage;
    return init(engine::Array::create({String::create("Popups"), String::create("ClaimCouponNotification")}));
}

void ClaimCouponNotificationLayer::createGUI() {
    GUIConfigurablePopupLayer::createGUI();
    connect(getConfirmButton(), &ClaimCouponNotificationLayer::closeClicked);
    connect(getCloseButton(), &ClaimCouponNotificationLayer::closeClicked);
}

void ClaimCouponNotificationLayer::initGUI() {
    setText(getMesageLabel(), textOf(message));
}
