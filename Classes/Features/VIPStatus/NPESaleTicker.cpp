/*
 * Runs a ticker that sells the first product of a sale message. initGUI() picks the product and
 * asks for its price, and the ticker plays its "show" timeline once the price is written. A
 * purchase, the close button and the end of the timer all finish in closeAction(), which acts a
 * single time.
 */
#include "Classes/Features/VIPStatus/NPESaleTicker.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupProductSelectionStrategy.h"
#include "Classes/Features/Purchases/ExternalPurchaseService.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextFields.h"

using engine::Array;

NPESaleTicker::~NPESaleTicker() = default;

bool NPESaleTicker::init(EventMessage* newMessage, NPESaleTickerDelegate* newDelegate) {
    message = newMessage;
    delegate = newDelegate;
    if (message)
        message->addObsever(this);
    return NPETicker::init();
}

Product* NPESaleTicker::getProduct() const {
    return product;
}

// ---- What it sells

void NPESaleTicker::initGUI() {
    writeButtonText(getBuyCoinsLabel(), "VipSale_BuyCoins", getDismissBtn());
    const bool isSale = message && message->isSale();
    // A product is selected just for a message that is a sale; otherwise the product stays null
    // and no price is requested.
    const auto* products =
        isSale ? DynamicPopupProductSelectionStrategy::create()->selectProducts(message.getObject()) : nullptr;
    product = products ? products->at<Product>(0) : nullptr;
    if (product)
        locator()->getExternalPurchaseService()->getLocalizedPriceForProducts(Array::create({product}), this,
                                                                              &NPESaleTicker::localizedPriceReceived);
}

void NPESaleTicker::localizedPriceReceived(Array* products) {
    const auto* priced = products ? engine::cast<Product>(products->lastObject()) : nullptr;
    // With no price the ticker keeps quiet: the labels stay as they are and "show" is not run.
    if (!priced)
        return;
    setText(getCoinsLabel(), StringUtils::formatAmount(priced->getAppPrice())->getText());
    setText(getPriceLabel(), textOf(priced->getLocalizedCurrencySymbol()) +
                                 StringUtils::currencyFormatThousandSeparator(priced->getLocalizedPrice())->getText());
    // Comes after the labels are set, so the player does not see them change.
    run({getContentLayer(), getCollectCCB()}, "show");
}

// ---- The end

void NPESaleTicker::onCloseBtnClicked(engine::Object*) {
    closeAction();
}

void NPESaleTicker::onBuyBtnClicked(engine::Object* sender) {
    // Keeps a second press from buying again during the second in which the ticker hides.
    disable(sender);
    buyAction();
}

// The delegate gets two calls for a purchase, first BuyClicked with a product that may be null,
// then CloseClicked from closeAction().
void NPESaleTicker::buyAction() {
    if (delegate)
        delegate->onNPESaleTicker_BuyClicked(product);
    closeAction();
}

void NPESaleTicker::closeAction() {
    constexpr float secondsToHide = 1;
    // The first call finds false and goes on; later ones find true and return. A timer that ends
    // while the ticker is hiding thus causes no second CloseClicked.
    if (std::exchange(isLeaving, true))
        return;
    run(getContentLayer(), "hide");
    if (delegate)
        delegate->onNPESaleTicker_CloseClicked();
    // Dismissal waits a second, so that the "hide" timeline has time to play.
    dismissSelfAfter(secondsToHide);
}

void NPESaleTicker::onTimerReachedEnd(EventMessage*) {
    closeAction();
}
