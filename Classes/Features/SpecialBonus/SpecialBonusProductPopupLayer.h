/*
 * Declares the popup that offers a product, and the interface through which its owner hears of the
 * player's choice. The owner sets the delegate and the product before the interface is built, and
 * gets one call for a purchase or a closing.
 */
#pragma once

#include "Classes/GUI/Base/GUIConfigurableLayer.h"
#include "Classes/Model/Product.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Text/Label.h"

class SpecialBonusProductPopupLayerDelegate {
public:
    virtual ~SpecialBonusProductPopupLayerDelegate() = default;
    // The empty bodies let a delegate override only the call it needs.
    virtual void specialBonusProductBuyClicked() {}
    virtual void specialBonusProductCloseClicked() {}
};

/// Offers a product that multiplies the special bonus, while the wheel spins. The owner sells it, and takes the layer
/// away.
class SpecialBonusProductPopupLayer : public GUIConfigurableLayer {
public:
    SIMPLE_CREATE(SpecialBonusProductPopupLayer)
    using GUIConfigurableLayer::init;
    bool init() override;

    virtual SpecialBonusProductPopupLayerDelegate* getDelegate() const { return delegate.getInterface(); }
    virtual void setDelegate(SpecialBonusProductPopupLayerDelegate* newDelegate) { delegate = newDelegate; }
    /// Before the layer comes to the stage.
    void setProduct(Product* newProduct) { product = newProduct; }
    // The click handlers only switch the buttons off; whoever keeps the popup open after a tap has
    // to switch them on again here.
    void setUIEnabled(bool enabled);

    LAZY_NODE(engine::Label, MultiplierLabel)
    LAZY_NODE(engine::Label, PriceLabel)
    LAZY_NODE(engine::Label, OfferLabel)
    LAZY_NODE(engine::MenuItem, CloseBtn)
    LAZY_NODE(engine::MenuItem, BuyBtn)
    LAZY_NODE(engine::Node, BlinkLightsCCB)

    void createGUI() override;

private:
    // Needs a product, since it reads it without a check.
    void showProduct();
    void buyClicked(engine::Object*);
    void closeClicked(engine::Object*);

    // Weak, so the popup doesn't keep its owner alive; the handlers test it before use.
    WeakInterface<SpecialBonusProductPopupLayerDelegate> delegate;
    StrongPointer<Product> product;
};
