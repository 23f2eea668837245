#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"

#include "Classes/Features/Challenges/ChallengesUtils.h"
#include "Classes/Model/EventMessage.h"
#include "Engine/Base/Unfinished.h"

using engine::Array;

DynamicPopupsController::DynamicPopupsController() = default;
DynamicPopupsController::~DynamicPopupsController() = default;

bool DynamicPopupsController::init() {
    setCachedMessages(Array::create());
    setPendingMessages(Array::create());
    pendingLock = MultiLock::create(DELEGATE(this, onLockDied));
    return true;
}

void DynamicPopupsController::onLockDied() {
    UNFINISHED("the look for the next pending message");
}

void DynamicPopupsController::tickCachedMessageTimers(engine::Object*) {
    UNFINISHED("the countdowns of messages");
}

void DynamicPopupsController::setIgnoreAddingMessages(bool) {
    UNFINISHED("the arrival of messages");
}

bool DynamicPopupsController::validateCachedResourcesForMessage(EventMessage* message) {
    if (message)
        UNFINISHED("downloaded pictures of messages");
    return false;
}

void DynamicPopupsController::showMessageWithReason(EventMessage*, EventMessageShowReason, bool) {
    UNFINISHED("the popups of messages");
}

EventMessage* DynamicPopupsController::showSaleMessageForPaymentPage() {
    UNFINISHED("the page of coins to buy");
    return nullptr;
}

EventMessage* DynamicPopupsController::showOutOfCoinsSaleMessage() {
    UNFINISHED("the sale for players without coins");
    return nullptr;
}

EventMessage* DynamicPopupsController::getPendingOutOfCoinsMessage() const {
    for (auto* message : getCachedMessages()->all<EventMessage>())
        if (message->isOutOfCoinsSale())
            return message;
    return nullptr;
}

void DynamicPopupsController::add(EventMessage*) {
    UNFINISHED("the arrival of messages");
}

void DynamicPopupsController::dismiss(EventMessage*) {
    UNFINISHED("the end of messages");
}

EventMessage* DynamicPopupsController::searchMessageWithName(const engine::String*) const {
    UNFINISHED("the arrival of messages");
    return nullptr;
}

void DynamicPopupsController::activateBackToLobbyMessages() {
    UNFINISHED("messages that wait for the lobby");
}

bool DynamicPopupsController::contain(const EventMessage* message) const {
    if (!message)
        return false;
    for (const auto* cached : getCachedMessages()->all<EventMessage>())
        if (message->getIdValue() != 0 ? cached->getIdValue() == message->getIdValue()
                                       : Challenges::Utils::isSameChallengeMessage(message, cached))
            return true;
    return false;
}

void DynamicPopupsController::dismissCurrentPopup(EventMessage*, bool) {
    UNFINISHED("the popups of messages");
}

void DynamicPopupsController::cleanupMessage(EventMessage* message) {
    getCachedMessages()->removeObject(message);
    getPendingMessages()->removeObject(message);
    UNFINISHED("the end of messages");
}

void DynamicPopupsController::checkPendingMessages() {
    UNFINISHED("the look for the next pending message");
}

bool DynamicPopupsController::hasPendingMessages() const {
    if (auto* policy = getDynamicPopupsVisualPolicy())
        for (auto* message : getPendingMessages()->all<EventMessage>())
            if (policy->shouldMessageBeShown(message))
                return true;
    UNFINISHED("the look for the next pending message");
    return false;
}

bool DynamicPopupsController::hasLoudCachingMessages() const {
    UNFINISHED("the download of messages' pictures");
    return false;
}

// ---- Messages that can be shown

Array* DynamicPopupsController::searchChallengesForId(long long id) const {
    return Challenges::Utils::filterChallengeMessagesByID(getCachedMessages(), id);
}

Array* DynamicPopupsController::getAllChallengeIDs() const {
    return Challenges::Utils::getAllChallengeIDs(getCachedMessages());
}

void DynamicPopupsController::setCurrentMessage(EventMessage* message) {
    currentMessage = message;
}

static bool hasLobbyIcon(const EventMessage* message) {
    return message && message->isActiveLobbyIconMessage() && !message->isExpired();
}

bool DynamicPopupsController::isRightLobbyIconMessage(const EventMessage* message) {
    return hasLobbyIcon(message) &&
           message->getData()->getSale()->getIconVisual()->getText().find("OOCStar") != std::string::npos;
}

bool DynamicPopupsController::isLeftLobbyIconMessage(const EventMessage* message) {
    return hasLobbyIcon(message) && !isRightLobbyIconMessage(message);
}

Array* DynamicPopupsController::getActiveCachedMessagesWithLobbyIcon() const {
    auto* found = Array::create();
    for (auto* message : getCachedMessages()->all<EventMessage>())
        if (hasLobbyIcon(message) && message != getCurrentMessage() && !getPendingMessages()->containsObject(message))
            found->addObject(message);
    return found;
}

EventMessage* DynamicPopupsController::getActiveCachedMessageWithLeftLobbyIconWithTimer() const {
    for (auto* message : getActiveCachedMessagesWithLobbyIcon()->all<EventMessage>())
        if (isLeftLobbyIconMessage(message) && message->getHasTimer() != 0)
            return message;
    return nullptr;
}

EventMessage* DynamicPopupsController::getActiveCachedMessageWithRightLobbyIcon() const {
    for (auto* message : getActiveCachedMessagesWithLobbyIcon()->all<EventMessage>())
        if (isRightLobbyIconMessage(message))
            return message;
    return nullptr;
}

EventMessage* DynamicPopupsController::getActivePaymentPageMessage() const {
    static constexpr int paymentPageFamily = 3;
    for (auto* message : getCachedMessages()->all<EventMessage>()) {
        if (message->getFamily() != paymentPageFamily)
            continue;
        engine::log("Message for PaymentPage: %s", message->getName() ? message->getName()->getCString() : "");
        return message;
    }
    return nullptr;
}
