#pragma once

#include "Classes/Features/DynamicPopups/DynamicPopupsVisualPolicy.h"
#include "Classes/Model/Properties.h"
#include "Classes/Utils/InterfacedPointers.h"
#include "Classes/Utils/MultiLock.h"
#include "Engine/Base/Array.h"

class EventMessage;

/// What brings a message to the screen.
enum class EventMessageShowReason {
    Default = 0,
    PaymentPage = 1,
    OutOfCoins = 2,
    LobbyBanner = 3,
    CampaignCounter = 4,
    GameCounter = 5,
};

class DynamicPopupObserver {
public:
    virtual ~DynamicPopupObserver() = default;
    virtual void onAllMessagesCached() {}
    virtual void onLoudMessagesCached() {}
    virtual void onMessageCached(EventMessage*) {}
    virtual void onMessageDisplayed(EventMessage*) {}
    virtual void onMessageDismissed(EventMessage*) {}
    virtual void onAllPendingMessagesDisplayed() {}
    /// The time of a message that waited for the player has begun.
    virtual void onMessageActivated(EventMessage*) {}
};

/// Owns the server's event messages: shows them one after the other, when nothing holds them back.
class DynamicPopupsController : public engine::Object {
public:
    DynamicPopupsController();
    ~DynamicPopupsController() override;
    bool init();

    void addObsever(DynamicPopupObserver* observer) { observers.add(observer); }
    void removeObsever(DynamicPopupObserver* observer) { observers.remove(observer); }
    void notifyMessageCached(EventMessage* message) {
        observers.notify(&DynamicPopupObserver::onMessageCached, message);
    }

    /// Pending messages wait while a token of this lock lives.
    MultiLock* getPendingLock() const { return pendingLock; }

    /// For the seconds that the application was away.
    void tickCachedMessageTimers(engine::Object* seconds);
    /// Messages that arrive meanwhile are left out.
    void setIgnoreAddingMessages(bool ignore);

    /// Whether the message's pictures are there and up to date; else it has to be added again. False for null.
    bool validateCachedResourcesForMessage(EventMessage* message);

    /// Shows one message now. Null is nothing to show.
    void showMessageWithReason(EventMessage* message, EventMessageShowReason reason, bool retriggered);
    void showMessage(EventMessage* message) { showMessageWithReason(message, EventMessageShowReason::Default, false); }

    // Shows what sells coins, and answers its message; null when nothing is shown.
    EventMessage* showSaleMessageForPaymentPage();
    EventMessage* showOutOfCoinsSaleMessage();

    /// Takes a new message.
    void add(EventMessage* message);
    /// The popup of the message has closed; the next one may come.
    void dismiss(EventMessage* message);
    EventMessage* searchMessageWithName(const engine::String* name) const;
    /// Lets the first of those that wait for the lobby come.
    void activateBackToLobbyMessages();

    /// Whether the message, or one for the same look of its challenge, can be shown.
    bool contain(const EventMessage* message) const;
    /// Closes the popup that is shown, and goes on with the next message.
    void dismissCurrentPopup(EventMessage* message, bool ignored);
    /// Forgets the message.
    void cleanupMessage(EventMessage* message);

    /// Shows the next message that may come now.
    void checkPendingMessages();
    /// Whether some message waits, be it for a better moment.
    bool hasPendingMessages() const;
    /// Whether a message that pops up by itself still waits for its pictures.
    bool hasLoudCachingMessages() const;
    bool isDisplayed() const { return getCurrentMessage() != nullptr; }

    // ---- Messages that can be shown

    /// Of one challenge.
    engine::Array* searchChallengesForId(long long id) const;
    /// Of all challenges, each once.
    engine::Array* getAllChallengeIDs() const;

    // Each of these gives the first one, or null.

    /// Sales with an icon on the screen's bars, but for the one that is shown and those about to be.
    engine::Array* getActiveCachedMessagesWithLobbyIcon() const;
    EventMessage* getActiveCachedMessageWithLeftLobbyIconWithTimer() const;
    EventMessage* getActiveCachedMessageWithRightLobbyIcon() const;
    /// The sale for players without coins, be it over.
    EventMessage* getPendingOutOfCoinsMessage() const;
    /// What the page of coins to buy belongs to.
    EventMessage* getActivePaymentPageMessage() const;
    /// The star for players without coins stands on the right, all other icons on the left.
    static bool isRightLobbyIconMessage(const EventMessage* message);
    static bool isLeftLobbyIconMessage(const EventMessage* message);

    /// The one that is shown.
    EventMessage* getCurrentMessage() const { return currentMessage; }
    void setCurrentMessage(EventMessage* message);

    PLAIN_OBJECT(engine::Array, CachedMessages)   // whose pictures are there
    PLAIN_OBJECT(engine::Array, PendingMessages)  // those that wait to be shown
    PLAIN_OBJECT(::DynamicPopupsVisualPolicy, DynamicPopupsVisualPolicy)

private:
    void onLockDied();

    StrongPointer<EventMessage> currentMessage;
    InterfacedWeakPool<DynamicPopupObserver> observers;
    StrongPointer<MultiLock> pendingLock;
};
