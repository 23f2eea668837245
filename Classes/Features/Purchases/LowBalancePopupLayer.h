/*
 * Declares a popup whose three outcomes, buy, play and close, all go to one delegate through one
 * listener.
 */
#pragma once

#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"
#include "Classes/GUI/Popups/GamePopupDelegates.h"
#include "Classes/Utils/Objects/WaitingListener.h"

/// The balance doesn't cover the bet: buy coins, or play on for less?
class LowBalancePopupLayer : public GUIConfigurablePopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(LowBalancePopupLayer)
    using GUIConfigurablePopupLayer::init;
    virtual bool init(LowBalancePopupLayerDelegate* newDelegate);

    LAZY_NODE(engine::MenuItem, BuyBtn)
    LAZY_NODE(engine::MenuItem, PlayBtn)

    void createGUI() override;
    void onExit() override;
    void buyButtonClicked(engine::Object* sender);
    void playButtonClicked(engine::Object* sender);
    void closeClicked(engine::Object* sender) override;
    // Only the click sound: the back button's answer to the delegate is left to popupClosed().
    void onPopupClosedByAndroidHWBackButton() override { playClick(); }
    // Shares the listener with the button handlers, which give their own answers before they
    // dismiss the popup.
    void popupClosed() override { delegate.answer(&LowBalancePopupLayerDelegate::lowBalancePopupCloseClicked); }

private:
    WaitingListener<LowBalancePopupLayerDelegate> delegate;
};
