/*
 * Declares a popup that asks about free coins and a delegate that learns of yes or close.
 */
#pragma once

#include "Classes/GUI/PopupLayers/Abstract/GUIConfigurablePopupLayer.h"
#include "Classes/Utils/InterfacedPointers.h"

class WantFreeCoinsPopupLayer;

// Both calls pass the popup itself, so one delegate can tell several popups apart.
class WantFreeCoinsPopupLayerDelegate {
public:
    virtual ~WantFreeCoinsPopupLayerDelegate() = default;
    virtual void wantFreeCoinsPopupLayerYesClicked(WantFreeCoinsPopupLayer* popup) = 0;
    virtual void wantFreeCoinsPopupLayerCloseClicked(WantFreeCoinsPopupLayer* popup) = 0;
};

/// Who wants free coins allows notifications.
class WantFreeCoinsPopupLayer : public GUIConfigurablePopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(WantFreeCoinsPopupLayer)
    using GUIConfigurablePopupLayer::init;
    virtual bool init(WantFreeCoinsPopupLayerDelegate* newDelegate);

    LAZY_NODE(engine::MenuItem, YesButton)
    void createGUI() override;
    void yesButtonClicked(engine::Object* sender);
    void closeClicked(engine::Object* sender) override;

private:
    // Held weakly: the popup does not keep its delegate alive, so the owner has to.
    WeakInterface<WantFreeCoinsPopupLayerDelegate> delegate;
};
