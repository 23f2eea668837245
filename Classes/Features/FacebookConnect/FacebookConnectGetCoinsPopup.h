#pragma once

#include "Classes/Features/FacebookConnect/FacebookConnectGetCoinsPopupDelegate.h"
#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"

/// Offers coins for connecting with the social network.
class FacebookConnectGetCoinsPopup : public GUIConfigurablePopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(FacebookConnectGetCoinsPopup)
    using GUIConfigurablePopupLayer::init;
    virtual bool init(FacebookConnectGetCoinsPopupDelegate* newDelegate);

    LAZY_NODE(engine::Label, MessageText)
    LAZY_NODE(engine::Menu, ConnectMenu)
    LAZY_NODE(engine::Menu, SkipMenu)

    void initGUI() override;
    void connectButtonClicked(engine::Object* sender);
    void closeClicked(engine::Object* sender) override;
    void onPopupClosedByAndroidHWBackButton() override { closeClicked(nullptr); }

private:
    void writeMessage();

    WeakInterface<FacebookConnectGetCoinsPopupDelegate> delegate;
};
