/*
 * Declares an offer built from a message, a product and a delegate. It has two conditions for
 * showing, a finished GUI and a known price, and its state moves on when the store's answer
 * replaces the product.
 */
#pragma once

#include "Classes/Features/VIPStatus/NPEExtensionPopupLayer.h"
#include "Classes/Utils/Objects/WaitingListener.h"

class EventMessage;
class Product;

/// The player can buy more time as a VIP, and coins with it. The offer shows itself when the store has told its price.
class NPEExtendOffer : public NPEExtensionPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(NPEExtendOffer)
    NPEExtendOffer() : NPEExtensionPopupLayer("vip_extend_offer", "VipExtendOffer") {}
    ~NPEExtendOffer() override;
    using NPEExtensionPopupLayer::init;
    // Message and product may be null; the code checks them before it buys or tracks anything.
    virtual bool init(EventMessage* newMessage, Product* newProduct, NPEExtendOfferDelegate* newDelegate);

    float getVipExtendOfferDismissInterval() const {
        return getConfiguration()->getFloat("VipExtendOfferDismissInterval");
    }
    LAZY_NODE_IN(MainLayer, engine::Sprite, ClockSprite)
    LAZY_NODE_IN(MainLayer, engine::Sprite, PresentSprite)
    LAZY_NODE_IN(MainLayer, engine::MenuItem, CollectBtn)
    LAZY_NODE_IN(TextLayer, engine::Label, ExtendNowLabel)
    LAZY_NODE_IN(TextLayer, engine::Label, AdditionalLabel)
    LAZY_NODE_IN(TextLayer, engine::Label, HoursLabel)
    LAZY_NODE_IN(TextLayer, engine::Label, PriceLabel)
    LAZY_NODE_IN(TextLayer, engine::Label, PlusLabel)
    LAZY_NODE_IN(TextLayer, engine::Label, CoinsCountLabel)
    LAZY_NODE_IN(TextLayer, engine::Label, FreeCoinsLabel)

    void createGUI() override;
    void initGUI() override;
    void closeAction() override;
    /// Other messages come again.
    void popupClosed() override;
    void extendOfferButtonClicked(engine::Object* sender);
    void closeClicked(engine::Object* sender) override;

protected:
    float getDismissInterval() const override { return getVipExtendOfferDismissInterval(); }

private:
    void localizedPriceReceived(engine::Array* products);
    // The animation needs the nodes of the layout as well as the store's price, so one of them
    // alone is not enough.
    bool shouldRunShowinAnimation() const { return isGUICreated() && isPriceKnown; }
    void showAction();
    void track(const char* event) const;

    StrongPointer<EventMessage> message;
    // First the product given to init(), later the one from the store with its localized price.
    StrongPointer<Product> product;
    WaitingListener<NPEExtendOfferDelegate> delegate;
    // Set once by localizedPriceReceived() and not reset, as a popup asks for its price a single
    // time.
    bool isPriceKnown = false;
};
