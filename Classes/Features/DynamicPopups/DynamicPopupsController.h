#pragma once

#include "Classes/Features/DynamicPopups/DynamicPopupProductSelectionStrategy.h"
#include "Classes/Features/DynamicPopups/EventMessageQueue.h"
#include "Classes/Features/Purchases/PurchaseTransactionObserver.h"

class PlayDynamicLotteryResult;

/// Hears of advertisements that cover the whole screen.
class DynamicPopupsAdListener {
public:
    virtual ~DynamicPopupsAdListener() = default;
    virtual void onAdStarted(EventMessage*) {}
    virtual void onAdCompleted(EventMessage*) {}
};

/// Owns the server's event messages, and shows them: as popups in their own look or of another feature, as
/// advertisements, or as sales that the player asks for.
class DynamicPopupsController : public EventMessageQueue, public PurchaseTransactionObserver {
public:
    using Command = void (DynamicPopupsController::*)();

    DynamicPopupsController();
    ~DynamicPopupsController() override;
    bool init() override;
    void clearAllMessages() override;

    void showMessageWithReason(EventMessage* message, EventMessageShowReason reason, bool retriggered) override;
    void showMessage(EventMessage* message) { showMessageWithReason(message, EventMessageShowReason::Default, false); }
    void showAfterPlayerUpdate(engine::Object* message);
    void localizedPricesReceived(Array* products);

    // Each of these shows a message and answers it; null when there is none.

    EventMessage* showMessageForLobbyIcon(const String* icon);
    EventMessage* showMultipleChoiceMessage();
    EventMessage* showTournamentMessage();
    EventMessage* showSaleMessageWithHighestPriority();
    EventMessage* showOutOfCoinsSaleMessage();
    /// What sells coins. While messages are still on their way, the player waits for them.
    EventMessage* showSaleMessageForPaymentPage();
    EventMessage* doShowSaleMessageForPaymentPage(bool waitForCaching, bool lockUI,
                                                  EventMessageShowReason reason = EventMessageShowReason::Default);

    /// Asks the server for the sales that the event brings; the payload goes along with the question.
    void triggerSalesForEvent(const String* eventName, engine::Object* payload);
    void onPlayDynamicLotteryReceived(PlayDynamicLotteryResult* result);
    /// The largest purchase of the session decides which products are offered.
    void updateMaxDepositPerSession(double amount);

    // ---- Advertisements that cover the screen

    void addAdListener(DynamicPopupsAdListener* listener) { adListeners.add(listener); }
    void removeAdListener(DynamicPopupsAdListener* listener) { adListeners.remove(listener); }

    void notifyListenersAdStarted(EventMessage* message) {
        adListeners.notify(&DynamicPopupsAdListener::onAdStarted, message);
    }
    void notifyListenersAdCompleted(EventMessage* message) {
        adListeners.notify(&DynamicPopupsAdListener::onAdCompleted, message);
    }

    PLAIN_OBJECT(EventMessage, LastInterstitialShown)
    PLAIN_FLAG(InterstitialPlaying, false)

    void onSetOrderConsumedComplete(PurchaseTransaction* transaction) override;

    PLAIN_OBJECT(DynamicPopupProductSelectionStrategy, SelectionStrategy)
    PLAIN_VALUE(Command, CachingCompletionCommand, nullptr)  // runs once when all pictures are there
    PLAIN_FLAG(TriggerSalesInAction, false)

private:
    void onAllPicturesCached() override;

    // Ways to show a message; false when the message goes another way.

    bool showAdvertisement(EventMessage* message);
    bool showReminder(EventMessage* message);
    bool showFixedPopup(EventMessage* message);
    bool showSpecialOffer(EventMessage* message, EventMessageShowReason reason, bool retriggered);
    void showTemplate(EventMessage* message, EventMessageShowReason reason, bool retriggered);
    void openPopup(Array* products);
    void continueUnless(bool isShown);
    void giveWay(const EventMessage* message);
    void makeCurrent(EventMessage* message, EventMessageShowReason reason, bool retriggered);
    EventMessage* shown(EventMessage* message, EventMessageShowReason reason = EventMessageShowReason::Default);

    void hasInterstitialAd(bool available);
    void didShowInterstitialAd(bool, bool, String*, String*, String*, String*, String*);
    void hasRewardedAd(bool available);
    void showSaleMessageForPaymentPageCommand();
    void showSaleMessageForPaymentPageAndUnlockUICommand();

    BusySpinner priceSpinner;
    StrongPointer<Array> productsWithoutPrices;
    StrongPointer<EventMessage> messageWithoutPrices;
    InterfacedWeakPool<DynamicPopupsAdListener> adListeners;
    StrongPointer<engine::Object> triggerSalesLock;
};
