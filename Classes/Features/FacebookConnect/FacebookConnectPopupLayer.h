/*
 * A popup with a fixed layout that offers connecting, help and closing. It shares the delegate
 * interface of the coins popup, so one listener can serve both, and answers it when it closes.
 */
#pragma once

#include "Classes/Features/FacebookConnect/FacebookConnectGetCoinsPopupDelegate.h"
#include "Classes/GUI/Popups/FixedLayoutPopupLayer.h"
#include "Classes/Utils/Objects/WaitingListener.h"

/// Asks the player to connect with the social network, and can explain why.
class FacebookConnectPopupLayer : public FixedLayoutPopupLayer {
public:
    SIMPLE_CREATE(FacebookConnectPopupLayer)
    FacebookConnectPopupLayer() : FixedLayoutPopupLayer("FacebookConnect.ccbi", "FacebookConnect") {}
    // Creation takes no delegate, so this has to be called before the popup closes, or nobody
    // hears of it.
    void setDelegate(FacebookConnectGetCoinsPopupDelegate* newDelegate) { delegate = newDelegate; }

    LAZY_NODE_IN(ContentLayer, engine::Label, TitleLabel)
    LAZY_NODE_IN(ContentLayer, engine::MenuItem, CloseBtn)
    LAZY_NODE_IN(ContentLayer, engine::MenuItem, ConnectBtn)
    LAZY_NODE_IN(ContentLayer, engine::MenuItem, HelpBtn)
    LAZY_NODE_IN(ContentLayer, engine::Label, MessageLabel)
    LAZY_NODE_IN(ContentLayer, engine::Label, ConnectLabel)

    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void closeClicked(engine::Object* sender) override;
    void connectClicked(engine::Object* sender);
    // Presents another popup without dismissing this one.
    void helpClicked(engine::Object* sender);
    void popupClosed() override;

private:
    WaitingListener<FacebookConnectGetCoinsPopupDelegate> delegate;
};
