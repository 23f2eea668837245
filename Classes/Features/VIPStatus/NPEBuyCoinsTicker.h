/*
 * Declares a ticker with a buy and a close button, whose outcomes go to a delegate after a
 * configured delay.
 */
#pragma once

#include "Classes/Features/VIPStatus/NPETicker.h"

/// Leads to the coin store.
class NPEBuyCoinsTicker : public NPETicker {
public:
    CREATE_WITH_INIT_ARGUMENTS(NPEBuyCoinsTicker)
    NPEBuyCoinsTicker() : NPETicker("vip_buy", "VipSale") {}
    using NPETicker::init;
    virtual bool init(NPEBuyCoinsTickerDelegate* newDelegate);

    // Seconds between a press and its action; the hiding animation plays meanwhile, so a shorter
    // value cuts it off.
    float getVipSaleDismissInterval() const { return getConfiguration()->getFloat("VipSaleDismissInterval"); }
    LAZY_NODE_IN(MainLayer, engine::Label, BuyCoinsLabel)

    void createGUI() override;
    void initGUI() override;
    void buyAction() override;
    void closeAction() override;

protected:
    void onCloseBtnClicked(engine::Object* sender) override;
    void onBuyBtnClicked(engine::Object* sender) override;

private:
    // Adapts the action to the scheduler, whose time argument is not needed.
    void buyLater(float) { buyAction(); }
    void closeLater(float) { closeAction(); }

    WeakInterface<NPEBuyCoinsTickerDelegate> delegate;
};
