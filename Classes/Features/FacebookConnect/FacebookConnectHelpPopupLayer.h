/*
 * A configurable popup with a title and a connect button, which asks for a login and leaves the
 * closing to closeClicked.
 */
#pragma once

#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"

/// Why to connect with the social network.
class FacebookConnectHelpPopupLayer : public GUIConfigurablePopupLayer {
public:
    SIMPLE_CREATE(FacebookConnectHelpPopupLayer)
    using GUIConfigurablePopupLayer::init;
    bool init() override;

    LAZY_NODE(engine::MenuItem, ConnectBtn)
    LAZY_NODE(engine::Label, TitleLabel)

    void createGUI() override;
    void connectClicked(engine::Object* sender);
    void closeClicked(engine::Object* sender) override;
};
