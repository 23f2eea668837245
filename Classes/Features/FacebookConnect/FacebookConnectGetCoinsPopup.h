/*
 * A configurable popup with a message and two menus, one to connect and one to skip; the delegate
 * given to init is answered when the popup closes.
 */
#pragma once

#include "Classes/Features/FacebookConnect/FacebookConnectGetCoinsPopupDelegate.h"
#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"
#include "Classes/Utils/Objects/WaitingListener.h"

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
    // Closes after asking for the login, whatever comes of it.
    void connectButtonClicked(engine::Object* sender);
    void popupClosed() override;

private:
    void writeMessage();

    WaitingListener<FacebookConnectGetCoinsPopupDelegate> delegate;
};
