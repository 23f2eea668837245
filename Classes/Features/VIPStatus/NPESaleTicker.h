/*
 * Declares a coin strip that is set up with one event message and reports to a delegate. The base
 * supplies the buttons and the closing; this class adds the sale's labels, the handling of the
 * price and the end of the timer. Message and product are held strongly, so both last as long as
 * the strip needs them.
 */
#pragma once

#include "Classes/Features/VIPStatus/NPETicker.h"
#include "Classes/Model/Messages/EventMessage.h"

/// Sells the coins of a sale, as long as that lasts. It shows itself when the store has told their price.
class NPESaleTicker : public NPETicker, public EventMessageObserver {
public:
    CREATE_WITH_INIT_ARGUMENTS(NPESaleTicker)
    NPESaleTicker() : NPETicker("vip_buy_with_price", "VipBuyCoins") {}
    ~NPESaleTicker() override;
    using NPETicker::init;
    virtual bool init(EventMessage* newMessage, NPESaleTickerDelegate* newDelegate);

    Product* getProduct() const;
    float getVipBuyCoinsDismissInterval() const { return getConfiguration()->getFloat("VipBuyCoinsDismissInterval"); }
    LAZY_NODE_IN(BuyLayer, engine::Label, BuyCoinsLabel)
    LAZY_NODE_IN(MainLayer, engine::Sprite, BuySprite)
    LAZY_NODE_IN(MainLayer, engine::Sprite, ForOnlySprite)
    LAZY_NODE_IN(MainLayer, engine::Label, CoinsLabel)
    LAZY_NODE_IN(MainLayer, engine::Label, PriceLabel)

    void initGUI() override;
    void buyAction() override;
    void closeAction() override;
    void onTimerReachedEnd(EventMessage* ended) override;

protected:
    void onCloseBtnClicked(engine::Object* sender) override;
    void onBuyBtnClicked(engine::Object* sender) override;

private:
    void localizedPriceReceived(engine::Array* products);

    StrongPointer<EventMessage> message;
    StrongPointer<Product> product;
    // Weak, because the welcome layer passes itself here and also owns the strip as its child; a
    // strong pointer would close a ring that keeps both alive.
    WeakInterface<NPESaleTickerDelegate> delegate;
    bool isLeaving = false;
};
