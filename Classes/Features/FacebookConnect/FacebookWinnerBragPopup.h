/*
 * A configurable popup and the interface through which it reports a click on connect and its own
 * closing. Both calls are pure virtual, so a listener has to take a stand on each.
 */
#pragma once

#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"
#include "Classes/Utils/Objects/WaitingListener.h"

// Declared ahead because the delegate's methods take pointers to it.
class FacebookWinnerBragPopup;

class FacebookWinnerBragPopupDelegate {
public:
    virtual ~FacebookWinnerBragPopupDelegate() = default;
    // The login has been asked for by then, but may still fail.
    virtual void facebookWinnerBragPopupConnectClicked(FacebookWinnerBragPopup* popup) = 0;
    virtual void facebookWinnerBragPopupCloseClicked(FacebookWinnerBragPopup* popup) = 0;
};

/// Before the first big win: who connects with the social network can tell his friends.
class FacebookWinnerBragPopup : public GUIConfigurablePopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(FacebookWinnerBragPopup)
    using GUIConfigurablePopupLayer::init;
    virtual bool init(FacebookWinnerBragPopupDelegate* newDelegate);

    LAZY_NODE(engine::MenuItem, ConnectButton)
    LAZY_NODE(engine::MenuItem, WhyConnectButton)

    void createGUI() override;
    void connectButtonClicked(engine::Object* sender);
    void whyConnectButtonClicked(engine::Object* sender);
    void closeClicked(engine::Object* sender) override;
    void popupClosed() override;

private:
    WaitingListener<FacebookWinnerBragPopupDelegate> delegate;
};
