/*
 * Takes one event message at a time and tries the ways to show it in a fixed order: advertisement,
 * reminder, fixed popup, special offer, and last the popup in the message's own look. A way that
 * takes the message answers true and is then responsible for letting the queue go on, often only
 * after an answer from the ad, price or player update service. Such answers come through
 * callbacks, so what they belong to is kept in members and compared when they arrive. Sales for
 * the payment page may wait for pictures through a stored command, and a consumed purchase finds
 * its message again through the product's payload.
 */
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicBannersController.h"
#include "Classes/Features/DynamicPopups/EventMessageExpirationController.h"
#include "Classes/Features/DynamicPopups/FixedMessagePopups.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/Purchases/ExternalPurchaseService.h"
#include "Classes/Features/Purchases/PurchaseTransaction.h"
#include "Classes/Features/Purchases/PurchaseTransactionManager.h"
#include "Classes/Features/VIPStatus/VIPStatusController.h"
#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Messages/DynamicAdService.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Classes/Model/Results/ServerAPIServiceRequest.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/Analytics/VizidTracking.h"
#include "Classes/Server/ExecuteAfterPlayerUpdateService.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Server/SpinServices.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Base/Log.h"

using engine::Array;
using engine::log;
using engine::String;
using Controller = DynamicPopupsController;
using Reason = EventMessageShowReason;

static GUIManager* screen() {
    return locator()->getGUIManager();
}

static CurrentSessionDataService* session() {
    return locator()->getCurrentSessionDataService();
}

Controller::DynamicPopupsController() = default;
Controller::~DynamicPopupsController() = default;

// The strategy is in place before the queue's own init runs. Registering as observer is what
// brings consumed orders to onSetOrderConsumedComplete.
bool Controller::init() {
    setSelectionStrategy(DynamicPopupProductSelectionStrategy::create());
    locator()->getPurchaseTransactionManager()->addObsever(this);
    return EventMessageQueue::init();
}

void Controller::clearAllMessages() {
    EventMessageQueue::clearAllMessages();
    // A message whose popup never came would hold up those of the next login.
    priceSpinner.hide("No more messages");
    // Nor does the coin store open above the splash that somebody asked for before.
    const Command unlocking = &Controller::showSaleMessageForPaymentPageAndUnlockUICommand;
    // Only the command that unlocks the UI was stored together with a raised spinner count, so
    // only then is there a count to take back. The plain command has none.
    if (getCachingCompletionCommand() == unlocking)
        screen()->decrementOverlaySpinnerNecessarity("Unlocking UI to show Payment Page sale");
    setCachingCompletionCommand(nullptr);
}

void Controller::makeCurrent(EventMessage* message, Reason reason, bool retriggered) {
    setCurrentMessage(message);
    message->setShowReason(static_cast<int>(reason));
    message->setRetriggered(retriggered);
}

// The strong pointer keeps the message alive while the steps below drop it from the queue and go
// on using it. During a special bonus the call ends before anything is counted or dropped.
void Controller::showMessageWithReason(EventMessage* given, Reason reason, bool retriggered) {
    const StrongPointer<EventMessage> message = given;
    if (!message || session()->isOnSpecialBonus())
        return;
    locator()->getControllers()->getEventMessageExpirationController()->resetNewCompaign(message);
    // Counted before a way is chosen, so advertisements and reminders count too. The detour in
    // showTemplate relies on this when it takes one showing back.
    message->increaseTimesShown();
    if (showAdvertisement(message) || showReminder(message))
        return;
    // Without its resources the message goes back through add instead of being shown.
    // Advertisements and reminders were handled above and don't need this check.
    if (!validateCachedResourcesForMessage(message))
        return add(message);
    // The mark comes from doShowSaleMessageForPaymentPage and has served its purpose once the
    // resources are there.
    message->setShouldBeDisplayedDueToPaymentPageRecache(false);
    if (showFixedPopup(message) || showSpecialOffer(message, reason, retriggered))
        return;
    // A message that is expired or has no look of its own makes the queue go on only if it was
    // pending. One that was asked for directly held up nobody.
    if (message->hasPopupVisual() && !message->isExpired())
        showTemplate(message, reason, retriggered);
    else if (getPendingMessages()->containsObject(message))
        giveWay(message);
}

/// There is nothing to show of the message: it doesn't hold up the others.
void Controller::giveWay(const EventMessage* message) {
    drop(message);
    goOn(true);
}

// ---- Advertisements

bool Controller::showAdvertisement(EventMessage* message) {
    // True means that the message was recognized as an advertisement, not that one is on the
    // screen. Interstitials and rewarded offers are decided later, in hasInterstitialAd and
    // hasRewardedAd.
    auto* ads = locator()->getDynamicAdService();
    auto* social = locator()->getSocialService();
    if (message->isInterstitial()) {
        drop(message);
        if (TargetAppUtils::shouldEnableAdMob) {
            // An interstitial doesn't become the current message, so this member is how both of
            // its callbacks find it again.
            setLastInterstitialShown(message);
            social->checkVideoAds(true, this, &Controller::hasInterstitialAd);
        }
    } else if (message->isFloatingIconAd()) {
        // While the service is active it keeps the icon message it has; the ticker is started in
        // either case.
        if (!ads->isActive())
            ads->setFloatingIconMessage(message);
        ads->runFloatingIconTicker();
        drop(message);
        checkForNextMessage();
    } else if (message->isPopupOffersAd()) {
        // Made current because hasRewardedAd looks there to see whether its answer still concerns
        // a rewarded offer.
        setCurrentMessage(message);
        drop(message);
        social->checkVideoAds(false, this, &Controller::hasRewardedAd);
    } else if (message->isSpecialBonusExtraSpin()) {
        drop(message);
        checkForNextMessage();
    } else {
        return false;
    }
    return true;
}

// Without an ad the queue simply moves on. Otherwise the flag is set and the listeners are told
// before loading begins, and didShowInterstitialAd undoes both.
void Controller::hasInterstitialAd(bool available) {
    const StrongPointer<EventMessage> message = getLastInterstitialShown();
    if (!available || !message) {
        checkForNextMessage();
        return;
    }
    setInterstitialPlaying(true);
    notifyListenersAdStarted(message);
    VizidTracking::AdMonetization::trackMonetizationEvent("Show", message);
    locator()->getSocialService()->loadVideoAds(true, message->getData()->getInternalToken(), this,
                                                &Controller::didShowInterstitialAd);
}

// The arguments are left unnamed because the outcome makes no difference: listeners hear of the
// end and the queue goes on either way. The flag falls first, so a listener that asks for it
// already sees that the ad is over.
void Controller::didShowInterstitialAd(bool, bool, String*, String*, String*, String*, String*) {
    const StrongPointer<EventMessage> message = getLastInterstitialShown();
    setInterstitialPlaying(false);
    notifyListenersAdCompleted(message);
    VizidTracking::AdMonetization::trackMonetizationEvent("Completed", message);
    checkForNextMessage();
}

void Controller::hasRewardedAd(bool available) {
    if (!isDisplayed() || !getCurrentMessage()->isPopupOffersAd())
        return;  // another message came before the answer
    // A rewarded offer has no products to price, so its popup opens at once with a null list.
    if (available)
        openPopup(nullptr);
    else
        continueUnless(false);
}

// ---- Popups of other features

bool Controller::showReminder(EventMessage* message) {
    // The two punch program reminders don't become current. The bonus distribution does, because
    // continueUnless clears the current message and moves on if its popup doesn't come.
    if (message->isPunchProgramStandardPeriodExpirationReminder()) {
        drop(message);
        screen()->presentPunchMessageNoticePopupLayer(nullptr);
    } else if (message->isPunchProgramProgressReminders()) {
        drop(message);
        locator()->getControllers()->getPunchProgramController()->setProgessRemindersMessage(message);
    } else if (message->isBonusDistribution()) {
        setCurrentMessage(message);
        drop(message);
        continueUnless(screen()->presentBonusDistributionPopupLayer(message, nullptr));
    } else {
        return false;
    }
    return true;
}

/// Such a message has been dealt with once it was shown: it doesn't come again with each look at the queue.
bool Controller::showFixedPopup(EventMessage* message) {
    // While triggered sales are in action, the status message isn't treated as one here and must
    // qualify through FixedMessagePopups::isFor like any other.
    const bool isStatus = textOf(message->getName()) == "ShowStatusLevelPopup" && !isTriggerSalesInAction();
    if (!isStatus && !FixedMessagePopups::isFor(message))
        return false;
    drop(message);
    // A popup that fails to open still answers true: the message is dropped already and the queue
    // has been told to go on, so no other way may try it.
    if (!(isStatus ? FixedMessagePopups::showStatus(message) : FixedMessagePopups::show(message)))
        goOn(true);
    return true;
}

// Handles the paid VIP extension and the dynamic gift. False sends the message on to showTemplate.
bool Controller::showSpecialOffer(EventMessage* message, Reason reason, bool retriggered) {
    auto* vip = locator()->getControllers()->getVIPStatusController();
    if (vip->isPaidExtentionMessage(message)) {
        if (!TargetAppUtils::shouldEnableNPE) {
            giveWay(message);
            return true;
        }
        // The special popup comes once per session. Later extension messages fall through to the
        // gift check below and, if they are no gifts, to the ordinary template.
        if (!session()->isVIPPaidExtentionMessageShown()) {
            makeCurrent(message, reason, retriggered);
            drop(message);
            // Set before the popup is presented, so an attempt that brings no popup also uses up
            // the session's turn.
            session()->setVIPPaidExtentionMessageShown(true);
            continueUnless(screen()->presentVipExtendOfferPopupLayer(message, vip->getProduct(message), nullptr));
            return true;
        }
    }
    if (!message->isDynamicGift())
        return false;
    // The flag is named after the gift's bonus key: a key "Spring" gives "FbPromo_Spring".
    const String flag("FbPromo_" + textOf(message->getData()->getDynamicBonusKey()));
    if (locator()->getActivePlayerService()->isGameDataFlagActive(&flag)) {  // the player has it
        // A gift that the player already has loses its banner and its place among the messages
        // before the queue goes on.
        locator()->getControllers()->getDynamicBannersController()->remove(message);
        if (contain(message))
            cleanupMessage(message);
        giveWay(message);
        return true;
    }
    makeCurrent(message, reason, retriggered);
    getPendingMessages()->removeObject(message);
    continueUnless(screen()->presentDynamicGiftPopupLayer(message, nullptr));
    return true;
}

// ---- Popups in the message's own look

void Controller::showTemplate(EventMessage* message, Reason reason, bool retriggered) {
    static constexpr float patience = 2;  // seconds
    // There is one current message, so another one's popup has to go before this message takes its
    // place.
    if (isDisplayed() && !isDisplayed(message))
        dismiss(getCurrentMessage(), false);
    // The list may hold the message from an earlier showing; the check keeps it from being entered
    // twice.
    if (!getDisplayedMessages()->containsObject(message))
        getDisplayedMessages()->addObject(message);
    drop(message);
    // A campaign opened from the lobby banner takes a detour through a player update. It comes
    // back through showAfterPlayerUpdate with the default reason, so it doesn't enter this branch
    // a second time.
    if (reason == Reason::LobbyBanner && textOf(message->getData()->getPopupType()) == "PopupTypeCampaign") {
        // With 3 showings so far, showMessageWithReason made it 4; this sets it back to 3, and the
        // second pass makes it 4 again. Without it one popup would count twice.
        message->setTimesShown(message->getTimesShown() - 1);  // that comes after the update
        screen()->incrementOverlaySpinnerNecessarity("Requesting player update before displaying campaing pop-up");
        return locator()->getExecuteAfterPlayerUpdateService()->executeAfterPlayerUpdate(
            engine::CallWithObject::create(this, &Controller::showAfterPlayerUpdate, message), patience);
    }
    // Has to happen before the prices are requested, because localizedPricesReceived opens the
    // popup only if this message is still displayed.
    makeCurrent(message, reason, retriggered);
    auto* products = getSelectionStrategy()->selectProducts(message);
    log("Show popup for products: %u", products ? products->count() : 0);
    if (products)
        for (unsigned index = 0; index < products->count(); ++index) {
            auto* product = products->at<Product>(index);
            // This is the way back from a purchase to its message: onSetOrderConsumedComplete
            // reads the payload of the bought product.
            product->setPayload(message);
            log("product %u: %lld", index, product->getAppPrice());
        }
    // The spinner and both members are set before the request, so even an answer given within the
    // call would find them. They replace those of an earlier request, whose late answer then no
    // longer matches.
    priceSpinner.show("Requesting localized price for products");
    productsWithoutPrices = products;
    messageWithoutPrices = message;
    locator()->getVizidTracker()->trackPurchaseEvent("LocalPriceQueryFromStore", true, nullptr, message);
    locator()->getExternalPurchaseService()->getLocalizedPriceForProducts(products, this,
                                                                          &Controller::localizedPricesReceived);
}

// Takes back the spinner that showTemplate raised, then starts again from the top, so the message
// passes all checks anew with whatever the update changed.
void Controller::showAfterPlayerUpdate(engine::Object* message) {
    screen()->decrementOverlaySpinnerNecessarity("Player updated, will show message now");
    showMessage(engine::cast<EventMessage>(message));
}

void Controller::localizedPricesReceived(Array* products) {
    // The lists are compared by pointer, not by content: the answer must bring the very array that
    // was sent. A hidden spinner means that the request was given up, as clearAllMessages does.
    if (!priceSpinner.isShown() || products != productsWithoutPrices)
        return;  // another message came before the answer
    productsWithoutPrices = nullptr;
    // Empties the member and keeps the message alive here for the check below.
    const StrongPointer<EventMessage> message = std::exchange(messageWithoutPrices, nullptr);
    priceSpinner.hide("Localized prices received");
    // If the message was dismissed while the prices were on their way, the spinner still goes but
    // no popup opens.
    if (isDisplayed(message))
        openPopup(products);
}

// Shows the current message, whoever set it. The local pointer holds it because continueUnless may
// clear the member. The sale's opening is tracked before the attempt, whereas listeners and the
// purchase tracker hear of it only if a popup came.
void Controller::openPopup(Array* products) {
    const StrongPointer<EventMessage> message = getCurrentMessage();
    if (!message)
        return;
    locator()->getGATracker()->trackSaleOpen(message);
    setCurrentPopup(screen()->presentDynamicPopup(message, products));
    if (getCurrentPopup()) {
        notifyMessageDisplayed(message);
        locator()->getVizidTracker()->trackPurchaseEvent("PopupShow", true, nullptr, message);
    }
    continueUnless(getCurrentPopup());
}

/// A message without a popup would stay for ever: nobody closes it.
void Controller::continueUnless(bool isShown) {
    // Without a displayed message there is nothing to clear, and the queue isn't pushed on a
    // second time.
    if (isShown || !isDisplayed())
        return;
    getCurrentMessage()->resetShowReason();
    setCurrentMessage(nullptr);
    goOn(true);
}

// ---- Sales

EventMessage* Controller::shown(EventMessage* message, Reason reason) {
    // Accepts null, which showMessageWithReason ignores, so callers can pass a search result
    // straight on. The answer tells that a message was found, not that its popup opened: it may
    // have been declined or still wait for prices.
    showMessageWithReason(message, reason, false);
    return message;
}

EventMessage* Controller::showMessageForLobbyIcon(const String* icon) {
    return shown(searchMessageForLobbyIcon(icon));
}

EventMessage* Controller::showMultipleChoiceMessage() {
    const String name("NewHotSale_X2");
    return shown(searchMessageWithName(&name));
}

EventMessage* Controller::showTournamentMessage() {
    return shown(getCachedMessageForTournament());
}

EventMessage* Controller::showSaleMessageWithHighestPriority() {
    return shown(searchSaleMessageWithHighestPriority());
}

EventMessage* Controller::showSaleMessageForPaymentPage() {
    return doShowSaleMessageForPaymentPage(true, true, Reason::PaymentPage);
}

// Tries a sale meant for the payment page, then either the sale with the highest priority or a
// wait for the pictures. Null can mean that there is no sale or that one may come later through
// the stored command.
EventMessage* Controller::doShowSaleMessageForPaymentPage(bool waitForCaching, bool lockUI, Reason reason) {
    if (auto* message = searchSaleMessageForPaymentPage()) {
        // Set before showing, because showMessageWithReason clears it only after the resources
        // were found. If they are missing, the message goes back to the queue with the mark still
        // on it.
        message->setShouldBeDisplayedDueToPaymentPageRecache(true);
        return shown(message, reason);
    }
    // The stored commands pass false for waitForCaching, so after a wait the search ends here
    // instead of waiting again.
    if (!hasCachingMessages() || !waitForCaching)
        return showSaleMessageWithHighestPriority();
    const Command unlocking = &Controller::showSaleMessageForPaymentPageAndUnlockUICommand;
    // A second request must not raise the spinner again: the command lowers it just once. A
    // waiting command without a lock doesn't stop here and is replaced by the new one.
    if (getCachingCompletionCommand() == unlocking)
        return nullptr;  // it waits already, with the spinner
    setCachingCompletionCommand(lockUI ? unlocking : &Controller::showSaleMessageForPaymentPageCommand);
    if (lockUI)
        screen()->incrementOverlaySpinnerNecessarity("Waiting for message(s) to cache");
    return nullptr;
}

void Controller::onAllPicturesCached() {
    // The member is emptied before the command runs, so the command runs once and whatever is
    // stored meanwhile isn't wiped out afterwards.
    const Command command = getCachingCompletionCommand();
    setCachingCompletionCommand(nullptr);
    if (command)
        (this->*command)();
}

void Controller::showSaleMessageForPaymentPageCommand() {
    if (!doShowSaleMessageForPaymentPage(false, false))
        goOn(false);  // somebody may wait for its end
}

void Controller::showSaleMessageForPaymentPageAndUnlockUICommand() {
    // Matches the one increment in doShowSaleMessageForPaymentPage. It comes before the search, so
    // the UI is free even if no sale is found.
    screen()->decrementOverlaySpinnerNecessarity("Unlocking UI to show Payment Page sale");
    showSaleMessageForPaymentPageCommand();
}

EventMessage* Controller::showOutOfCoinsSaleMessage() {
    // The right lobby icon's sale goes before the left one's. Only if both are missing does the
    // search for the payment page begin, which may lock the UI and wait.
    auto* message = getActiveCachedMessageWithRightLobbyIcon();
    if (!message)
        message = getActiveCachedMessageWithLeftLobbyIcon();
    return message ? shown(message, Reason::OutOfCoins)
                   : doShowSaleMessageForPaymentPage(true, true, Reason::OutOfCoins);
}

// ---- Sales that an event brings

static bool areSame(const EventMessage* one, const EventMessage* other) {
    return one->getIdValue() == other->getIdValue() && textOf(one->getName()) == textOf(other->getName());
}

// Works in two passes: it first collects the matching messages, then asks the server about each.
// An answer may show a message and so change the queue, which the second pass doesn't walk.
void Controller::triggerSalesForEvent(const String* eventName, engine::Object* payload) {
    if (!eventName)
        return REPORT_ASSERTION("eventName may not be NULL");
    std::vector<EventMessage*> triggered;
    for (auto* message : getMessages()->all<EventMessage>()) {
        const auto* trigger = message->getData() ? message->getData()->getTriggerByEvent() : nullptr;
        // Of two entries with the same id and name only the first is asked about. Entries that
        // share just the id both stay.
        if (trigger && trigger->isEqual(eventName) &&
            std::none_of(triggered.begin(), triggered.end(), [&](auto* one) { return areSame(one, message); }))
            triggered.push_back(message);
    }
    for (auto* message : triggered) {
        // Such a message is already waiting or on the screen, so another question could only bring
        // it twice.
        if (getPendingMessages()->containsObject(message) || isDisplayed(message))
            continue;
        // Kept in a member because the answer comes after this call has ended;
        // onPlayDynamicLotteryReceived lets go of it.
        triggerSalesLock = lockPendingMessages(false);  // first: the answer releases it
        locator()->getRemoteEngineServices()->getPlayDynamicLotteryService()->playDynamicLottery(
            message, payload, DELEGATE(this, onPlayDynamicLotteryReceived));
    }
}

void Controller::onPlayDynamicLotteryReceived(PlayDynamicLotteryResult* result) {
    // The message travels as the target of the request. It is shown only if the call succeeded and
    // brought a callback, which is stored first so that the message has it when it is shown.
    auto* request = result->getResultInfo()->getRequest();
    auto* message = request ? engine::cast<EventMessage>(request->getTarget()) : nullptr;
    if (message && result->isSuccess() && result->getCallback()) {
        message->setPlayDynamicLotteryCallback(result->getCallback());
        showMessage(message);
    }
    triggerSalesLock = nullptr;  // after a failure too: other messages can't wait for it any longer
}

// ---- Purchases

void Controller::onSetOrderConsumedComplete(PurchaseTransaction* transaction) {
    const auto* product = transaction ? transaction->getProduct() : nullptr;
    // Only products that showTemplate or another feature tied to a message pass here. The strong
    // pointer is needed further down, where the message is cleaned up and then used once more.
    const StrongPointer<EventMessage> message = product ? engine::cast<EventMessage>(product->getPayload()) : nullptr;
    const auto* data = message ? message->getData() : nullptr;
    if (!data)
        return;
    const auto* behavior = data->getSpecialBehavior();
    if (const auto* event = behavior ? behavior->getPostPurchaseEvent() : nullptr) {
        // A payment page sale brings its follow-up event only for a post-purchase product. This
        // return also skips the removal below, so the sale stays.
        if (message->isPaymentPageSale() && !product->getIsPostPurchase())
            return;
        // The order's id goes along as text: order 42 is sent as "42".
        triggerSalesForEvent(event, String::create(std::to_string(transaction->getInternalOrderId())));
    }
    if (!message->isSale() || !data->getSale()->getRemoveAfterPurchase())
        return;
    // The popup is closed and the coming removal announced while the message is still in the
    // queue. The timer is stopped last, on the message that the local pointer keeps alive.
    dismiss(message);
    onMessageWillBeCleanedUp(message);
    cleanupMessage(message);
    message->stopTickTimer();
}

void Controller::updateMaxDepositPerSession(double amount) {
    auto* strategy = getSelectionStrategy();
    // The value can only grow: after 20, an amount of 5 leaves 20, and one of 50 raises it to 50.
    strategy->setMaxDepositPerSession(std::max(strategy->getMaxDepositPerSession(), amount));
}
