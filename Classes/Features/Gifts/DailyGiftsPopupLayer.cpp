/*
 * Fills a popup with three independent parts: the daily bonus, the gifts of friends and the best
 * offer. updateGUI reads the first two from the active player service, whose timer and request
 * events then keep them current through the same setters. The offer takes two steps:
 * updateBestOfferContainer finds a product and asks for its localized price, and
 * localizedPricesReceived enables the offer when the answer comes. Until then bestOfferProduct is
 * null, and both the display and the click handler go by that. Every price request raises the
 * overlay spinner once, so an answer or the destructor has to lower it again.
 */
#include "Classes/Features/Gifts/DailyGiftsPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicBannersController.h"
#include "Classes/Features/DynamicPopups/DynamicPopupProductSelectionStrategy.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/DynamicPopups/DynamicTemplateUtils.h"
#include "Classes/Features/PunchProgram/ProductPunchBonusGrantedAmountLayer.h"
#include "Classes/Features/PunchProgram/PunchProgramUtils.h"
#include "Classes/Features/Purchases/ExternalPurchaseService.h"
#include "Classes/Features/Purchases/PurchaseTransactionManager.h"
#include "Classes/GUI/Popups/GamePopupDelegates.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Widgets/NumericBadgeCircleLayer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Product.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Classes/Utils/Time/RealTimeClock.h"
#include "Engine/Base/TextFormat.h"

using engine::Array;
using engine::String;
using Popup = DailyGiftsPopupLayer;

namespace {

ActivePlayerService* playerService() {
    return locator()->getActivePlayerService();
}

/// The latest message with an offer for this popup, or null.
EventMessage* findOffer() {
    const auto* messages = locator()->getControllers()->getDynamicBannersController()->getMessagesForLocation(
        EventMessageBannerLocationType::GiftsZoneDialog);
    return messages && !messages->isEmpty() ? engine::cast<EventMessage>(messages->lastObject()) : nullptr;
}

/// Null when the store doesn't have it.
Product* findProduct(EventMessage* offer) {
    if (!offer || !offer->getData())
        return nullptr;
    // The product that the message names comes first. Only when the bundle has no such id does the
    // selection strategy choose, and then the first of its products is taken.
    if (auto* product = locator()->getGamesModel()->getGamesBundle()->getProductById(offer->getData()->getProductId()))
        return product;
    const auto* products = DynamicPopupProductSelectionStrategy::create()->selectProducts(offer);
    return products && !products->isEmpty() ? engine::cast<Product>(products->objectAtIndex(0)) : nullptr;
}

void lowerSpinner(const char* reasonFormat, int count) {
    locator()->getGUIManager()->decrementOverlaySpinnerNecessarity(engine::formatText(reasonFormat, count).c_str());
}

}  // namespace

Popup::DailyGiftsPopupLayer() = default;

Popup::~DailyGiftsPopupLayer() {
    // The overlay spinner is kept by the GUI manager, not by the popup, so requests that are still
    // open have to be settled here or it would stay up. With two of them open the loop lowers it
    // twice, with the counts 1 and 0.
    while (spinnerCount > 0)
        lowerSpinner("DailyGiftsPopupLayer destroyed (spinnerCount=%d)", --spinnerCount);
}

bool Popup::init(GiftsPopupDelegate* newDelegate) {
    delegate = newDelegate;
    if (!init(Array::create({String::create("Popups"), String::create("DailyGifts")})))
        return false;
    // Without a timer the bonus part changes only through updateGUI.
    if (auto* clock = playerService()->getDailyBonusTimer()) {
        clock->registerTimeTickedCallback(DELEGATE(this, onDailyBonusTimerTicked));
        clock->registerTimeElapsedCallback(DELEGATE(this, onDailyBonusTimeElapsed));
    }
    playerService()->addPendingRequestChangingListener(this);
    return true;
}

void Popup::createGUI() {
    GUIConfigurablePopupLayer::createGUI();
    if (getFriendGiftsBadgeNode())
        friendGiftsBadge = NumericBadgeCircleLayer::createInside(getFriendGiftsBadgeNode());
    for (auto* button : {getCollectDailyBonusButton(), getRoundDailyBonusButton()})
        connect(button, &Popup::onCollectDailyBonusClicked);
    for (auto* button : {getRoundCollectGiftsButton(), getLongCollectGiftsButton()})
        connect(button, &Popup::onCollectFriendsGiftsClicked);
    for (auto* button : {getRoundSendGiftsButton(), getLongSendGiftsButton()})
        connect(button, &Popup::onSendFriendsGiftsClicked);
    for (auto* button : {getRoundBestOfferButton(), getLongBestOfferButton()})
        connect(button, &Popup::onBestOfferButtonClicked);
    const auto* device = locator()->getDeviceManager();
    if (device->getDeviceInset() && getContentNode())
        getContentNode()->setScale(device->getDeviceGlobalScale());
}

void Popup::onEnter() {
    // Read before the base call, which may create the GUI itself; afterwards a first entry
    // couldn't be told from a return.
    const bool returns = isGUICreated();
    GUIConfigurablePopupLayer::onEnter();
    if (returns)
        updateGUI();  // the popups above may have changed everything
}

void Popup::updateGUI() {
    setDailyBonusAvailable(playerService()->isDailyBonusAvailable());
    pendingRequestChanged(playerService()->getPendingRequest());
    updateBestOfferContainer();
}

// ---- The daily bonus

void Popup::setDailyBonusAvailable(bool available) {
    show(getDailyBonusEnabledNode(), available);
    show(getDailyBonusDisabledNode(), !available);
    show(getCollectDailyBonusButton(), available);
    if (auto* button = getRoundDailyBonusButton())
        button->setEnabled(available);
}

void Popup::onDailyBonusTimerTicked(double secondsLeft) {
    // A tick means that the wait is still on, so the bonus is closed without asking the service.
    setDailyBonusAvailable(false);
    setText(getDailyBonusTimerLabel(),
            StringUtils::formatTimeSeparator(static_cast<long long>(secondsLeft), ":", 0)->getText());
}

void Popup::onDailyBonusTimeElapsed() {
    // The end of the timer isn't taken as proof; the service decides whether the bonus is open.
    setDailyBonusAvailable(playerService()->isDailyBonusAvailable());
}

void Popup::onCollectDailyBonusClicked(engine::Object*) {
    locator()->getGUIManager()->presentDailyBonusPopup(
        dynamic_cast<DailyBonusPopupLayerDelegate*>(delegate.getInterface()));
    locator()->getVizidTracker()->trackEvent("daily_bonus_click");
}

// ---- Gifts

void Popup::pendingRequestChanged(Array* requests) {
    // A null list counts as no gifts. One of the two groups shows at a time: with 3 requests the
    // collect nodes are visible and the badge gets 3, with 0 the send nodes take their place.
    const int count = requests ? static_cast<int>(requests->count()) : 0;
    if (friendGiftsBadge)
        friendGiftsBadge->setDisplayedNumber(count);
    show(getCollectGiftsOverlayNode(), count > 0);
    show(getLongCollectGiftsButton(), count > 0);
    show(getRoundCollectGiftsButton(), count > 0);
    show(getSendGiftsOverlayNode(), count == 0);
    show(getLongSendGiftsButton(), count == 0);
    show(getRoundSendGiftsButton(), count == 0);
}

void Popup::onCollectFriendsGiftsClicked(engine::Object*) {
    locator()->getGUIManager()->presentCollectGiftsPopup(delegate.getInterface());
}

void Popup::onSendFriendsGiftsClicked(engine::Object*) {
    constexpr long long toNobodyYet = -1;
    locator()->getGUIManager()->presentGiftsPopup(delegate.getInterface(), toNobodyYet);
}

// ---- The best offer

void Popup::updateBestOfferContainer() {
    auto* offer = findOffer();
    const StrongPointer<Product> product = findProduct(offer);
    bestOfferMessage = product ? offer : nullptr;
    // The old product goes at once, so an offer that was enabled before shows as unavailable until
    // the new price is there.
    bestOfferProduct = nullptr;
    showBestOffer();
    if (!product)
        return;
    // Raised and counted before the request goes out, so that even an immediate answer would find
    // spinnerCount at 1 or more and lower it again.
    locator()->getGUIManager()->incrementOverlaySpinnerNecessarity("Requesting localized price for Best Offer");
    ++spinnerCount;
    locator()->getExternalPurchaseService()->getLocalizedPriceForProducts(Array::create({product}), this,
                                                                          &Popup::localizedPricesReceived);
}

void Popup::localizedPricesReceived(Array* products) {
    // An answer that no counted request stands for lowers nothing, which keeps the spinner from
    // dropping below what this popup has added.
    if (spinnerCount > 0)
        lowerSpinner("Localized prices for Best Offer received (spinnerCount=%d)", --spinnerCount);
    bestOfferProduct = products && !products->isEmpty() ? engine::cast<Product>(products->objectAtIndex(0)) : nullptr;
    showBestOffer();
}

void Popup::showBestOffer() {
    show(getEnabledBestOfferNode(), bestOfferProduct);
    show(getDisabledBestOfferNode(), !bestOfferProduct);
    show(getBestOfferPriceLabel(), bestOfferProduct);
    if (bestOfferProduct && bestOfferMessage) {
        writeOffer(getBestOfferCoinsLabel(), "BestOfferCoinsFormat");
        writeOffer(getBestOfferPriceLabel(), "BestOfferPriceFormat");
    } else {
        // This text also stands while a price is awaited, not only when there is no offer.
        setText(getBestOfferCoinsLabel(), textOf(getConfiguration()->findString("Texts", "BestOfferNoProductText")));
    }
    auto* place = getBestOfferPunchLayer();
    if (!place)
        return;
    // The method runs again when the price arrives, so the earlier punch layer has to go or the
    // two would lie on top of each other.
    place->removeAllChildren();
    if (auto* punches = ProductPunchBonusGrantedAmountLayer::createInside(place, nullptr))
        punches->setPunchAmount(PunchProgramUtils::getPunchAmount(bestOfferProduct));
}

void Popup::writeOffer(engine::Label* label, const char* textKey) {
    if (!label)
        return;
    // The configured text goes into the label first, because the replacement gets its keywords
    // from there. It is written anew on each call, since the next statement overwrites the
    // keywords with their values.
    setText(label, textOf(getConfiguration()->findString("Texts", textKey)));
    setText(label, textOf(DynamicTemplateUtils::executeSpecialKeyWordsTextReplacement(label, bestOfferProduct,
                                                                                      bestOfferMessage, nullptr)));
}

void Popup::onBestOfferButtonClicked(engine::Object*) {
    // The message travels with the product as its payload, so it is attached before the tracker
    // and the transaction manager get the product.
    if (bestOfferProduct)
        bestOfferProduct->setPayload(bestOfferMessage);
    locator()->getVizidTracker()->trackBestOfferEvent(bestOfferProduct);
    // Without a priced product the click leads to the sale message and this popup stays open; only
    // a purchase closes it.
    if (!bestOfferProduct) {
        locator()->getControllers()->getDynamicPopupsController()->showSaleMessageForPaymentPage();
        return;
    }
    locator()->getPurchaseTransactionManager()->add(bestOfferProduct);
    dismissSelf();
}
