#pragma once

#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"
#include "Engine/Controls/MenuItem.h"

/// The first question of the start: connect to the social network, or go on as a guest? Its answer ends the connection
/// that the start has begun.
class WelcomePopupLayer : public GUIConfigurablePopupLayer {
public:
    SIMPLE_CREATE(WelcomePopupLayer)
    using GUIConfigurablePopupLayer::init;
    bool init() override;

    LAZY_NODE(engine::MenuItem, ConnectBtn)
    LAZY_NODE(engine::MenuItem, CloseBtn)
    LAZY_NODE(engine::Node, BackgroundNode)
    virtual BaseLayer* getBackgroundCCB() const { return background; }
    virtual void setBackgroundCCB(BaseLayer* layer) { background = layer; }

    void createGUI() override;
    void connectClicked(engine::Object* sender);
    void closeClicked(engine::Object* sender) override;
    void onPopupClosedByAndroidHWBackButton() override { playClick(); }
    /// Who doesn't say that he connects goes on as a guest.
    void popupClosed() override;

private:
    StrongPointer<BaseLayer> background;
    bool connects = false;
};
