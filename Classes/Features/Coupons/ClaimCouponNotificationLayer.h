/*
 * Declares a popup that is created with its text and keeps it until initGUI writes it.
 */
#pragma once

#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"

/// Tells why a coupon brings nothing.
class ClaimCouponNotificationLayer : public GUIConfigurablePopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(ClaimCouponNotificationLayer)
    using GUIConfigurablePopupLayer::init;
    // Without the using line above, this overload would hide the base's init that takes a path.
    virtual bool init(engine::String* newMessage);

    LAZY_NODE(engine::Label, MesageLabel)
    LAZY_NODE(engine::MenuItem, CloseButton)
    LAZY_NODE(engine::MenuItem, ConfirmButton)

    engine::Menu* lazyCloseMenu() const override { return nullptr; }
    void createGUI() override;
    void initGUI() override;

private:
    StrongPointer<engine::String> message;
};
