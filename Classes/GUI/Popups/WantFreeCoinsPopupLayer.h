/*
 * Declares a configurable popup with a yes button, whose one delegate is answered for the yes and
 * for the closing.
 */
#pragma once

#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"
#include "Classes/GUI/Popups/WantFreeCoinsPopupLayerDelegate.h"
#include "Classes/Utils/Objects/WaitingListener.h"

/// Who wants free coins allows notifications.
class WantFreeCoinsPopupLayer : public GUIConfigurablePopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(WantFreeCoinsPopupLayer)
    using GUIConfigurablePopupLayer::init;
    // Stores the delegate, then goes on to the inherited init with the popup's names.
    virtual bool init(WantFreeCoinsPopupLayerDelegate* newDelegate);

    LAZY_NODE(engine::MenuItem, YesButton)
    void createGUI() override;
    void yesButtonClicked(engine::Object* sender);
    void closeClicked(engine::Object* sender) override;
    void popupClosed() override;

private:
    WaitingListener<WantFreeCoinsPopupLayerDelegate> delegate;
};
