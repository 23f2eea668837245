/*
 * Declares a popup that takes a product for its duration and a delegate to answer. The clicks are
 * handled inside the class; the delegate is told from popupClosed(), so whatever the owner does
 * next does not overlap with the popup.
 */
#pragma once

#include "Classes/Features/VIPStatus/NPEExtensionPopupLayer.h"
#include "Classes/Utils/Objects/WaitingListener.h"

class Product;

/// Good news: the player stays a VIP for some more time.
class NPEExtendFree : public NPEExtensionPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(NPEExtendFree)
    NPEExtendFree() : NPEExtensionPopupLayer("vip_extend_free", "VipExtendFree") {}
    ~NPEExtendFree() override;
    using NPEExtensionPopupLayer::init;
    // The product may be null, which leaves out the text about the hours.
    virtual bool init(Product* newProduct, NPEExtendFreeDelegate* newDelegate);

    float getVipExtendFreeDismissInterval() const {
        return getConfiguration()->getFloat("VipExtendFreeDismissInterval");
    }
    LAZY_NODE_IN(MainLayer, engine::Sprite, GoodNewsSprite)
    LAZY_NODE_IN(MainLayer, engine::MenuItem, KeepBtn)
    LAZY_NODE_IN(TextLayer, engine::Label, KeepPlayingLabel)
    LAZY_NODE_IN(TextLayer, engine::Label, YouWonLabel)
    LAZY_NODE_IN(TextLayer, engine::Label, AnotherLabel)
    LAZY_NODE_IN(TextLayer, engine::Label, VipBenefitsLabel)
    LAZY_NODE_IN(TextLayer, engine::Label, HrsLabel)

    void createGUI() override;
    void initGUI() override;
    // Both buttons lead to this one answer, so the delegate cannot tell the close button from the
    // main one.
    void popupClosed() override { delegate.answer(&NPEExtendFreeDelegate::onVIPExtendFreeBtnClicked); }
    void extendFreeButtonCloseClicked(engine::Object* sender);
    void extendFreeButtonMainClicked(engine::Object* sender);

protected:
    float getDismissInterval() const override { return getVipExtendFreeDismissInterval(); }

private:
    void extendFreeClick(engine::Object* sender, const char* source);

    // Held strongly because initGUI() reads the duration later than init() stores the product.
    StrongPointer<Product> product;
    WaitingListener<NPEExtendFreeDelegate> delegate;
};
