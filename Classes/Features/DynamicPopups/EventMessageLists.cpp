/*
 * Sorts messages into lists by what has become of them, such as cached, pending or displayed, and
 * answers searches in them. Most searches go over the cached messages with a condition of their
 * own. Those for lobby icons share one filtered list, which also looks at the pending and
 * displayed messages. Sales are chosen by priority.
 */
#include "Classes/Features/DynamicPopups/EventMessageLists.h"

#include "Classes/Features/Challenges/ChallengeModel.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Base/Log.h"

using engine::Array;
using engine::log;
using engine::String;

EventMessageLists::EventMessageLists() {
    // Each list is made here through its setter, because the searches below use the lists without
    // a check for null.
    for (auto set : {&EventMessageLists::setMessages, &EventMessageLists::setBackToLobbyMessages,
                     &EventMessageLists::setPendingMessages, &EventMessageLists::setRetriggeredMessages,
                     &EventMessageLists::setDisplayedMessages, &EventMessageLists::setCachedMessages,
                     &EventMessageLists::setPerLoginMessages})
        (this->*set)(Array::create());
}

void EventMessageLists::addOnce(Array* list, EventMessage* message) {
    if (!list->containsObject(message))
        list->addObject(message);
}

bool EventMessageLists::hasSameName(const EventMessage* one, const EventMessage* other) {
    // A message without a name matches none, not even another nameless one.
    return one->getName() && one->getName()->isEqual(other->getName());
}

bool EventMessageLists::contain(const EventMessage* message) const {
    // Goes by id, so another object for the same message is recognised. Id 0 identifies nothing,
    // and such messages are compared as challenges.
    return message && findMessage(getCachedMessages(), [&](const EventMessage* known) {
               return message->getIdValue() != 0 ? known->getIdValue() == message->getIdValue()
                                                 : Challenges::Utils::isSameChallengeMessage(known, message);
           });
}

bool EventMessageLists::containInPendingByName(const EventMessage* message) const {
    return message && findMessage(getPendingMessages(), [&](auto* pending) { return hasSameName(message, pending); });
}

bool EventMessageLists::hasPendingAdMessage() const {
    return findMessage(getPendingMessages(), [](auto* message) { return message->isInterstitial(); });
}

// ---- Messages that can be shown

EventMessage* EventMessageLists::searchMessageWithName(const String* name) const {
    // The null check sits in the condition, so a search without a name simply finds nothing.
    return findMessage(getCachedMessages(), [&](auto* message) { return name && name->isEqual(message->getName()); });
}

EventMessage* EventMessageLists::searchMessageForLobbyIcon(const String* icon) const {
    return findMessage(getCachedMessages(), [&](auto* message) {
        // isSale() has to be asked first, since the sale behind it is used without a check.
        return icon && message->isSale() && icon->isEqual(message->getData()->getSale()->getIconVisual());
    });
}

EventMessage* EventMessageLists::getCachedMessageForTournament() const {
    return findMessage(getCachedMessages(),
                       [](auto* message) { return message->getData() && message->getData()->getTournamentData(); });
}

EventMessage* EventMessageLists::getPendingOutOfCoinsMessage() const {
    // Searches the cached messages, not the pending ones.
    return findMessage(getCachedMessages(), [](auto* message) { return message->isOutOfCoinsSale(); });
}

static bool hasLobbyIcon(const EventMessage* message) {
    // An expired message loses its icon even while it stays in the cached list. Null is allowed
    // and has none.
    return message && message->isActiveLobbyIconMessage() && !message->isExpired();
}

bool EventMessageLists::isRightLobbyIconMessage(const EventMessage* message) {
    // hasLobbyIcon() goes first, because the sale and its icon are read without checks. An icon
    // named "OOCStar_2" would belong to the right, one named "Shop" to the left.
    return hasLobbyIcon(message) &&
           message->getData()->getSale()->getIconVisual()->getText().find("OOCStar") != std::string::npos;
}

bool EventMessageLists::isLeftLobbyIconMessage(const EventMessage* message) {
    // Everything with an icon that isn't right is left, so a message with an icon is on exactly
    // one side and one without is on neither.
    return hasLobbyIcon(message) && !isRightLobbyIconMessage(message);
}

Array* EventMessageLists::getActiveCachedMessagesWithLobbyIcon() const {
    // A new list for each call, in the order of the cached messages. Messages that are displayed
    // or pending are left out, so their icons are not offered meanwhile.
    auto* found = Array::create();
    for (auto* message : getCachedMessages()->all<EventMessage>())
        if (hasLobbyIcon(message) && !isDisplayed(message) && !getPendingMessages()->containsObject(message))
            found->addObject(message);
    return found;
}

EventMessage* EventMessageLists::getActiveCachedMessageWithRightLobbyIcon() const {
    return findMessage(getActiveCachedMessagesWithLobbyIcon(), isRightLobbyIconMessage);
}

EventMessage* EventMessageLists::getActiveCachedMessageWithLeftLobbyIcon() const {
    return findMessage(getActiveCachedMessagesWithLobbyIcon(), isLeftLobbyIconMessage);
}

EventMessage* EventMessageLists::getActiveCachedMessageWithLeftLobbyIconWithTimer() const {
    // The timer is part of the search itself. Checking the result of
    // getActiveCachedMessageWithLeftLobbyIcon() instead could miss a timed message behind one
    // without a timer.
    return findMessage(getActiveCachedMessagesWithLobbyIcon(),
                       [](auto* message) { return isLeftLobbyIconMessage(message) && message->getHasTimer() != 0; });
}

EventMessage* EventMessageLists::getActivePaymentPageMessage() const {
    static constexpr int paymentPageFamily = 3;
    auto* found = findMessage(getCachedMessages(),
                              [](const EventMessage* message) { return message->getFamily() == paymentPageFamily; });
    // The name is read for the log, so this is skipped when nothing was found.
    if (found)
        log("Message for PaymentPage: %s", textOf(found->getName()).c_str());
    return found;
}

Array* EventMessageLists::getCachedMessagesWithBanners() const {
    auto* found = Array::create();
    for (auto* message : getCachedMessages()->all<EventMessage>())
        if (message->getData() && message->getData()->getBanner()) {
            log("Message with Banner: %s", textOf(message->getName()).c_str());
            found->addObject(message);
        }
    return found;
}

// ---- Sales

/// Of equal ones the first.
template <class Counts>
static EventMessage* withLargestPriority(const Array* messages, Counts counts) {
    // Stays null when no message counts. With priorities 2, 5, 5 the second message is returned,
    // as the third isn't larger.
    EventMessage* best = nullptr;
    for (auto* message : messages->all<EventMessage>())
        if (counts(message) && (!best || message->getPriority() > best->getPriority()))
            best = message;
    return best;
}

EventMessage* EventMessageLists::searchSaleMessageWithHighestPriority() const {
    return withLargestPriority(getCachedMessages(), [](auto* message) { return message->isSale(); });
}

EventMessage* EventMessageLists::searchSaleMessageForPaymentPage() const {
    // A message with exactly this name goes before all others, whatever its priority. Only without
    // it does the priority decide.
    for (auto* message : getCachedMessages()->all<EventMessage>())
        if (message->isPaymentPageSale() && textOf(message->getName()) == "TestRegualrPaymentPage")
            return message;
    return withLargestPriority(getCachedMessages(), [](auto* message) { return message->isPaymentPageSale(); });
}

// ---- Challenges

Array* EventMessageLists::searchChallengesForId(long long id) const {
    // Only cached messages are looked at, so a challenge whose message isn't in that list is not
    // found.
    return Challenges::Utils::filterChallengeMessagesByID(getCachedMessages(), id);
}

Array* EventMessageLists::getAllChallengeIDs() const {
    // Taken from the same list as searchChallengesForId(), so the two fit together as long as the
    // list doesn't change in between.
    return Challenges::Utils::getAllChallengeIDs(getCachedMessages());
}
