/*
 * Sells more VIP time, and shows itself after the store has answered. initGUI() writes the fixed
 * texts and asks for the price; localizedPriceReceived() fills in price, hours and coins and
 * starts the show, or closes the popup when no product comes back. A press on the buy button hands
 * the product to the purchases, and popupClosed() finally answers the delegate and dismisses the
 * message.
 */
#include "Classes/Features/VIPStatus/NPEExtendOffer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/Purchases/ExternalPurchaseService.h"
#include "Classes/Features/Purchases/PurchaseTransactionManager.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextFields.h"

using engine::Array;

NPEExtendOffer::~NPEExtendOffer() = default;

bool NPEExtendOffer::init(EventMessage* newMessage, Product* newProduct, NPEExtendOfferDelegate* newDelegate) {
    message = newMessage;
    product = newProduct;
    delegate = newDelegate;
    return NPEExtensionPopupLayer::init();
}

// Nothing is shown at this point, since the labels for price, hours and coins are still to be
// filled by localizedPriceReceived().
void NPEExtendOffer::createGUI() {
    NPEExtensionPopupLayer::createGUI();
    connect(getCollectBtn(), &NPEExtendOffer::extendOfferButtonClicked);
    connect(getCloseBtn(), &NPEExtendOffer::closeClicked);
}

void NPEExtendOffer::initGUI() {
    writeButtonText(getExtendNowLabel(), "VipExtendOffer_ExtendNow", getCollectBtn());
    writeText(getAdditionalLabel(), "VipExtendOffer_Additional");
    writeText(getPlusLabel(), "VipExtendOffer_Plus");
    writeText(getFreeCoinsLabel(), "VipExtendOffer_FreeCoins");
    writeBenefits();
    if (product)
        locator()->getExternalPurchaseService()->getLocalizedPriceForProducts(Array::create({product}), this,
                                                                              &NPEExtendOffer::localizedPriceReceived);
}

// ---- The price

/// The player sees what the store will ask for.
static std::string describePrice(const Product* product) {
    // Three cases: without a text from the store, the dollar price of the product; with rounding
    // switched off, or no settings, the store's text unchanged; with rounding on, the currency
    // symbol followed by the number formatted here.
    const auto* price = product->getLocalizedPriceString();
    if (!price)
        return "$" + PriceUtils::getPriceUSDString(product->getPremiumPrice())->getText();
    const auto* settings = IocContainer::findGeneralConfiguration();
    if (!settings || !settings->getRoundPriceFromStore())
        return price->getText();
    return textOf(product->getLocalizedCurrencySymbol()) +
           StringUtils::currencyFormatThousandSeparator(product->getLocalizedPrice())->getText();
}

void NPEExtendOffer::localizedPriceReceived(Array* products) {
    if (isBeingDismissed())
        return;  // the whole screen has changed meanwhile
    // The request named a single product, so the last one in the answer is the one asked for.
    auto* priced = products ? engine::cast<Product>(products->lastObject()) : nullptr;
    // The product member still holds the requested product here, so closeAction() can report it.
    if (!priced)
        return closeAction();
    // From now on the purchase and the analytics use the product as the store returned it.
    product = priced;
    // Has to be set before shouldRunShowinAnimation() is asked below, or the popup would stay
    // hidden.
    isPriceKnown = true;
    setText(getPriceLabel(),
            locator()->getLocalizer()->format("VipExtendOffer_PriceFormat", describePrice(product).c_str()));
    // A membership duration of 0 means the default duration counts: 0 with a default of 24 is
    // written as 24 in the plural format, while a duration of 1 takes the singular one.
    const int hours = product->getVIPMembershipDuration() ? product->getVIPMembershipDuration()
                                                          : product->getProductBenefitsDefaultDuration();
    setText(getHoursLabel(), describeHours(hours, "VipExtendOffer_Hour_Format", "VipExtendOffer_Hours_Format"));
    setText(getCoinsCountLabel(), StringUtils::formatAmount(product->getAppPrice())->getText());
    if (shouldRunShowinAnimation())
        showAction();
}

void NPEExtendOffer::showAction() {
    showAll();
    if (product && message)
        track("vip_extenstion_paid_show");
}

// Needs a product, so callers check for it first. The message may be null, and then a newly
// created string takes the place of its name.
void NPEExtendOffer::track(const char* event) const {
    const auto* promotion = message ? message->getName() : engine::String::create();
    locator()->getVizidTracker()->trackVipProductEventName(
        event, PriceUtils::getPriceUSDString(product->getPremiumPrice()), product->getId(), promotion);
}

// ---- The answer

void NPEExtendOffer::extendOfferButtonClicked(engine::Object* sender) {
    // Returning before leave() keeps the offer open, so the player can try again once there is a
    // connection.
    if (locator()->getDeviceManager()->getInternetConnectionType() == InternetConnectionTypeOffline)
        return locator()->getGUIManager()->presentConnectionIssuesPopup(nullptr);
    leave(sender, "dismiss");
    auto* purchases = locator()->getPurchaseTransactionManager();
    if (message && product) {
        // The message gets its payload before the product enters the purchases, so it is complete
        // by the time the purchase begins.
        message->setPayload(product);
        purchases->add(product);
    }
    // Sent even when there was no message or product and nothing was added.
    locator()->getVizidTracker()->trackPurchaseEvent("PopupClose", true, purchases->getActiveTransaction(), nullptr);
    if (product)
        track("vip_extenstion_paid_click");
}

void NPEExtendOffer::closeClicked(engine::Object* sender) {
    leave(sender, "hide");
}

// Also reached when the store returns no product, so a reported close does not prove that the
// player saw the offer.
void NPEExtendOffer::closeAction() {
    if (product)
        track("vip_extenstion_paid_close");
    NPEExtensionPopupLayer::closeAction();
}

// Runs for a purchase as well as for a refusal: the delegate gets the same answer, and the message
// is dismissed after it.
void NPEExtendOffer::popupClosed() {
    delegate.answer(&NPEExtendOfferDelegate::onVIPExtendOfferBntClicked);
    locator()->getControllers()->getDynamicPopupsController()->dismiss(message);
}
