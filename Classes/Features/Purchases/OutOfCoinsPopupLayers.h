/*
 * Declares two popups of the same build, each with one button and a delegate of its own. A button
 * handler answers the delegate with the player's choice, and popupClosed() answers with a close.
 */
#pragma once

#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"
#include "Classes/GUI/Popups/GamePopupDelegates.h"
#include "Classes/Utils/Objects/WaitingListener.h"

/// Offers coins to buy when a player in a game has too few.
class OutOfCoinsPopupLayer : public GUIConfigurablePopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(OutOfCoinsPopupLayer)
    using GUIConfigurablePopupLayer::init;
    virtual bool init(OutOfCoinsPopupLayerDelegate* delegate);

    LAZY_NODE(engine::MenuItem, BuyBtn)
    void createGUI() override;
    void updateGUI() override;
    // Plays the click, answers the delegate, reports the click and dismisses the popup, in this
    // order.
    virtual void buyButtonClicked(engine::Object* sender);
    void closeClicked(engine::Object* sender) override;
    // Also called by closeClicked(), so what is added here happens for the close button too.
    void onPopupClosedByAndroidHWBackButton() override;
    void popupClosed() override { delegate.answer(&OutOfCoinsPopupLayerDelegate::outOfCoinsPopupCloseClicked); }

private:
    WaitingListener<OutOfCoinsPopupLayerDelegate> delegate;
};

/// Offers the daily bonus to such a player.
class OutOfCoinsBonusPopupLayer : public GUIConfigurablePopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(OutOfCoinsBonusPopupLayer)
    using GUIConfigurablePopupLayer::init;
    virtual bool init(OutOfCoinsBonusPopupLayerDelegate* delegate);

    LAZY_NODE(engine::MenuItem, BuyBtn)
    void createGUI() override;
    virtual void getCoinsButtonClicked(engine::Object* sender);
    void closeClicked(engine::Object* sender) override;
    // Sound only; unlike the popup above, this one reports nothing to analytics.
    void onPopupClosedByAndroidHWBackButton() override { playClick(); }
    // Goes through the same listener as getCoinsButtonClicked().
    void popupClosed() override { delegate.answer(&OutOfCoinsBonusPopupLayerDelegate::outOfCoinsBonusCloseClicked); }

private:
    WaitingListener<OutOfCoinsBonusPopupLayerDelegate> delegate;
};
