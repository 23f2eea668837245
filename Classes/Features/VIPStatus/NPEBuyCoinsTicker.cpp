/*
 * Offers the way to buy coins, and on either button plays the hiding animation before it acts. The
 * press schedules a delayed call, which tells the delegate and then dismisses the ticker.
 */
#include "Classes/Features/VIPStatus/NPEBuyCoinsTicker.h"

bool NPEBuyCoinsTicker::init(NPEBuyCoinsTickerDelegate* newDelegate) {
    delegate = newDelegate;
    return NPETicker::init();
}

void NPEBuyCoinsTicker::createGUI() {
    NPETicker::createGUI();
    run({getContentLayer(), getCollectCCB()}, "show");
}

void NPEBuyCoinsTicker::initGUI() {
    writeButtonText(getBuyCoinsLabel(), "VipSale_BuyCoins", getDismissBtn());
}

void NPEBuyCoinsTicker::onCloseBtnClicked(engine::Object*) {
    run(getContentLayer(), "hide");
    scheduleOnce(&NPEBuyCoinsTicker::closeLater, getVipSaleDismissInterval());
}

void NPEBuyCoinsTicker::onBuyBtnClicked(engine::Object* sender) {
    // A second press while the ticker hides would schedule buyLater once more.
    disable(sender);
    run(getContentLayer(), "hide");
    scheduleOnce(&NPEBuyCoinsTicker::buyLater, getVipSaleDismissInterval());
}

void NPEBuyCoinsTicker::buyAction() {
    if (delegate)
        delegate->onNPEBuyCoinsTicker_BuyClicked();
    // Comes after the delegate's call, and also when there is no delegate.
    dismissSelf();
}

void NPEBuyCoinsTicker::closeAction() {
    if (delegate)
        delegate->onNPEBuyCoinsTicker_CloseClicked();
    dismissSelf();
}
