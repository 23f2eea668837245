#pragma once

#include "Classes/Features/Purchases/PurchaseTransactionObserver.h"
#include "Classes/Features/VIPStatus/VIPStatusListener.h"
#include "Classes/Model/Messages/EventMessagesRelay.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Utils/Objects/Properties.h"

class EventMessage;
class Product;
class ServerAPIResult;

/// Follows the VIP status that new players have for a while: counts its time down, and keeps the popup about it that is
/// due until somebody can show it.
class VIPStatusController : public engine::Object,
                            public PurchaseTransactionObserver,
                            public ActivePlayerUpdateListener,
                            public EventMessagesRelayListener {
public:
    VIPStatusController();
    ~VIPStatusController() override;
    void init();
    /// Forgets the status; the listeners stay.
    void reset();

    void addListener(VIPStatusListener* listener) { listeners.add(listener); }
    void removeListener(VIPStatusListener* listener) { listeners.remove(listener); }

    // ---- Its time

    void updateStatus(ZuvPlayer* player);
    /// What the server says. The same value again changes nothing.
    void setSecondsLeft(long long seconds);
    bool isVIPStatusActive() const { return secondsLeft > 0; }
    long long getVIPSecondsLeft() const { return secondsLeft; }

    /// True until the player has seen what the status brings him.
    bool shouldShowWelcomeMessage() const;
    void welcomeMessageWasShown();

    // ---- The popup that is due

    VIPStatusPopupType getTriggeredPopupType() const { return triggeredPopupType; }
    bool hasPendingPopups() const { return triggeredPopupType != VIPStatusPopupType::None; }
    /// Whether popups that are due may come now.
    bool getEnabledPendingPopups() const { return enabledPendingPopups; }
    void setEnabledPendingPopups(bool enabled);
    void showVIPPopup(VIPStatusPopupType type, EventMessage* message, Product* product);
    /// Tells the listeners again.
    void showExtentionPopupIfNeedTo();
    void clearPendingPoup();
    /// What that popup is about, or null.
    EventMessage* getMessage() const;
    void setMessage(EventMessage* newMessage);

    // ---- Messages

    /// An offer of more time is known from here on, and is among the banners.
    VIPStatusPopupType getVIPPopupType(EventMessage* message);
    bool isPaidExtentionMessage(EventMessage* message) {
        return getVIPPopupType(message) == VIPStatusPopupType::PaidExtension;
    }
    /// What the message is about; null when it isn't in the catalogue.
    Product* getProduct(const EventMessage* message) const;
    /// Withdraws the offer of more time.
    void cleanUpPaidExtentionMessages();
    bool shouldShowFreeCoinsTicker() const;

    void update(float elapsed) override;
    void onPurchaseComplete(PurchaseTransaction* transaction) override;
    void activePlayerUpdated(ZuvPlayer* previous, ZuvPlayer* current, bool immediate) override;
    void onEventMessagesArrived(ZuvPlayer* player, engine::Array* messages) override;

    PLAIN_OBJECT(engine::Array, VIPTickers)  // free coins that the game has yet to announce

private:
    long long countDown() const;
    void executeVIPStatusEndedRequest();
    void vipStatusCallback(ServerAPIResult* result);
    void parseMessages(engine::Array* messages);
    void handleNewUserMessage(EventMessage* message);
    void addTickers(const EventMessage* message);

    VIPStatusPopupType triggeredPopupType = VIPStatusPopupType::None;
    long long secondsAtSync = 0;  // as the server has said
    double syncTime = 0;          // when it did
    long long secondsLeft = 0;    // as the listeners know
    bool isCounting = false;
    bool isUpdateScheduled = false;
    bool isWelcomeMessagePending = false;
    bool enabledPendingPopups = true;
    StrongPointer<EventMessage> message;
    StrongPointer<EventMessage> paidExtensionMessage;
    StrongPointer<engine::Array> parsedMessages;  // the latest
    InterfacedWeakPool<VIPStatusListener> listeners;
};
