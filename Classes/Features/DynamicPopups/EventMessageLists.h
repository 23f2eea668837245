#pragma once

#include "Classes/Model/Messages/EventMessage.h"

/// The server's event messages by what has become of them, and the ways to find one.
///
/// A message is one of `Messages` from its arrival on, and one of `CachedMessages` once it can be shown. Those that
/// come by themselves are `PendingMessages` then, or `BackToLobbyMessages` until the player is in the lobby again.
class EventMessageLists {
public:
    using Array = engine::Array;
    using String = engine::String;

    EventMessageLists();
    virtual ~EventMessageLists() = default;

    PLAIN_OBJECT(Array, Messages)               // every one that was taken, the oldest first
    PLAIN_OBJECT(Array, BackToLobbyMessages)    // those that wait for the lobby
    PLAIN_OBJECT(Array, PendingMessages)        // those that wait to be shown
    PLAIN_OBJECT(Array, RetriggeredMessages)    // that come once more before their time ends
    PLAIN_OBJECT(Array, DisplayedMessages)      // that had a popup
    PLAIN_OBJECT(Array, CachedMessages)         // whose pictures are there
    PLAIN_OBJECT(Array, PerLoginMessages)       // that come once in a login
    PLAIN_OBJECT(EventMessage, CurrentMessage)  // the one that is shown

    Array* getAllPendingMessages() const { return getPendingMessages(); }
    bool isDisplayed() const { return getCurrentMessage() != nullptr; }
    bool isDisplayed(const EventMessage* message) const { return message && getCurrentMessage() == message; }
    /// Whether the message, or one for the same look of its challenge, can be shown.
    bool contain(const EventMessage* message) const;
    bool containInPendingByName(const EventMessage* message) const;
    bool hasPendingAdMessage() const;

    static bool isPostRoundMessage(const EventMessage* message) { return isEvent(message, "PostRound"); }
    static bool isOnRoundMessage(const EventMessage* message) { return isEvent(message, "OnRound"); }
    static bool isLevelUpMessage(const EventMessage* message) { return isEvent(message, "LevelUp"); }
    static bool isTopSaleExpiredMessage(const EventMessage* message) { return isEvent(message, "TopSaleExpired"); }
    static bool isPaymentPageCloseMessage(const EventMessage* message) { return isEvent(message, "PaymentPageClose"); }

    // ---- Messages that can be shown

    /// Sales with an icon on the screen's bars, but for the one that is shown and those about to be.
    Array* getActiveCachedMessagesWithLobbyIcon() const;
    Array* getCachedMessagesWithBanners() const;
    /// Of one challenge.
    Array* searchChallengesForId(long long id) const;
    /// Of all challenges, each once.
    Array* getAllChallengeIDs() const;

    // Each of these gives the first one, or null.

    EventMessage* searchMessageWithName(const String* name) const;
    EventMessage* searchMessageForLobbyIcon(const String* icon) const;
    EventMessage* getCachedMessageForTournament() const;
    EventMessage* getActiveCachedMessageWithRightLobbyIcon() const;
    EventMessage* getActiveCachedMessageWithLeftLobbyIcon() const;
    EventMessage* getActiveCachedMessageWithLeftLobbyIconWithTimer() const;
    /// The sale for players without coins, be it over.
    EventMessage* getPendingOutOfCoinsMessage() const;
    /// What the page of coins to buy belongs to.
    EventMessage* getActivePaymentPageMessage() const;
    /// The star for players without coins stands on the right, all other icons on the left.
    static bool isRightLobbyIconMessage(const EventMessage* message);
    static bool isLeftLobbyIconMessage(const EventMessage* message);

    // The one with the largest priority number.

    EventMessage* searchSaleMessageWithHighestPriority() const;
    EventMessage* searchSaleMessageForPaymentPage() const;

protected:
    /// Adds it unless it is there.
    static void addOnce(Array* list, EventMessage* message);
    static bool hasSameName(const EventMessage* one, const EventMessage* other);

private:
    static bool isEvent(const EventMessage* message, const char* name) {
        return message && message->getEvent() && message->getEvent()->getText() == name;
    }
};

/// The first message of the list that fits; null without any.
template <class Fits>
EventMessage* findMessage(const engine::Array* list, Fits fits) {
    for (auto* message : list->all<EventMessage>())
        if (fits(message))
            return message;
    return nullptr;
}
