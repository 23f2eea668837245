/*
 * Fills a popup with a product's multiplier, price and punches, and reports taps on its two
 * buttons to a delegate. The base class builds the nodes; createGUI then connects the buttons and,
 * if a product is already there, calls showProduct. Nodes that the layout lacks are skipped. Both
 * click handlers do nothing without a delegate, and otherwise switch both buttons off so that one
 * tap is reported once.
 */
#include "Classes/Features/SpecialBonus/SpecialBonusProductPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/SpecialBonus/SpecialBonusUtils.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/FitLabelWidthWrapper.h"
#include "Classes/Utils/Text/StringUtils.h"

using engine::String;
using Popup = SpecialBonusProductPopupLayer;

bool Popup::init() {
    return init(engine::Array::create({String::create("Popups"), String::create("SpecialBonusProduct")}));
}

void Popup::createGUI() {
    constexpr int touchPriority = -1000;
    GUIConfigurableLayer::createGUI();
    if (getBuyBtn())
        getBuyBtn()->setTarget(this, &Popup::buyClicked);
    if (getCloseBtn())
        getCloseBtn()->setTarget(this, &Popup::closeClicked);
    if (getOfferLabel())
        getOfferLabel()->setString(locator()->getLocalizer()->getCString("sbm_footer"));
    setTouchPriority(touchPriority);
    // Filling happens only here: a product that is set later is stored, but the labels stay as
    // they are.
    if (product)
        showProduct();
    if (getBlinkLightsCCB())
        CCBUtils::runTimeline(getBlinkLightsCCB(), String::create("Lights"), false);
}

void Popup::showProduct() {
    constexpr float gap = 50;
    if (getMultiplierLabel())
        FitLabelWidthWrapper::create(getMultiplierLabel(), 0)
            ->setString("X" + StringUtils::formatAmount(product->getBonusMultiplier())->getText());
    if (getPriceLabel())
        getPriceLabel()->setString(
            locator()->getLocalizer()->format("sbm_price", SpecialBonusUtils::getPriceText(product)));
    if (!getBuyBtn())
        return;
    auto* place = engine::Node::create();
    place->setAnchorPoint(0.5f, 0.5f);
    place->setContentSize(getBuyBtn()->getSizeScaled());
    getRootNode()->addChild(place);
    // The button's own position counts within its menu, so the menu's is taken, which must share
    // the root node's coordinates.
    const engine::Point menu = getBuyBtn()->getParent()->getPosition();
    // The anchor is the middle, so half the width comes off as well: with the menu at 600 and a
    // place 200 wide, the middle lands at 450 and the right edge at 550, 50 short of the menu.
    place->setPosition(menu.x - place->getContentSize().width / 2 - gap, menu.y);
    SpecialBonusUtils::addPunches(place, product);
}

void Popup::setUIEnabled(bool enabled) {
    for (auto* button : {getCloseBtn(), getBuyBtn()})
        if (button)
            button->setEnabled(enabled);
}

void Popup::buyClicked(engine::Object*) {
    if (!delegate)
        return;
    // The layer is still used after this call, so the delegate must keep it alive until the
    // handler returns.
    delegate->specialBonusProductBuyClicked();
    setUIEnabled(false);
}

void Popup::closeClicked(engine::Object*) {
    if (!delegate)
        return;
    // The buttons go off first, because the delegate may take the layer away during the call.
    setUIEnabled(false);
    delegate->specialBonusProductCloseClicked();
}
