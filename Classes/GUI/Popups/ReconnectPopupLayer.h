/*
 * Ties a configurable popup to one delegate: init stores it, the button dismisses the popup, and
 * popupClosed gives the answer.
 */
#pragma once

#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"
#include "Classes/GUI/Popups/ReconnectPopupLayerDelegate.h"
#include "Classes/Utils/Objects/WaitingListener.h"
#include "Engine/Controls/MenuItem.h"

/// The login at the social network has to be opened again. Only its button leads on.
class ReconnectPopupLayer : public GUIConfigurablePopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(ReconnectPopupLayer)
    using GUIConfigurablePopupLayer::init;
    virtual bool init(ReconnectPopupLayerDelegate* newDelegate);
    void setDelegate(ReconnectPopupLayerDelegate* newDelegate) { delegate = newDelegate; }

    LAZY_NODE(engine::MenuItem, ReconnectBtn)
    void createGUI() override;
    void reconnectClicked(engine::Object* sender);
    // Refusing here keeps Android's back button from becoming a second way out.
    bool isAllowedToDismissByAndroidHWBackButton() const override { return false; }
    // Answering here and not in the click handler ties the answer to the closing itself.
    void popupClosed() override { delegate.answer(&ReconnectPopupLayerDelegate::reconnectPopupLayerDidClose); }

private:
    WaitingListener<ReconnectPopupLayerDelegate> delegate;
};
