/*
 * Runs the expiry countdown of a message and answers what kind of message it is and which visuals
 * it has. startTickTimer starts the seconds, each second lowers the count and tells the observers,
 * and at zero stopTickTimer ends it; several seconds at once go through timerSecondsPassed. A
 * message whose timer waits for demand counts only after activateOnDemandTimer. The data may be
 * null, so the queries check it first.
 */
#include "Classes/Model/Messages/EventMessage.h"

#include <algorithm>

// ---- The countdown

void EventMessage::startTickTimer() {
    const auto* data = getData();
    if ((data && data->getStartTimerOnDemand()) || getSecondsLeftToExpiration() < 1)
        return;
    setDuration(data && data->getUserDurationSeconds() > 0 ? data->getUserDurationSeconds() : getSecondsLeft());
    startSeconds();
}

void EventMessage::timerSecondPassed() {
    setSecondsLeftToExpiration(getSecondsLeftToExpiration() - 1);
    // At zero the observers hear only of the end, without a tick for 0.
    if (getSecondsLeftToExpiration() <= 0)
        return stopTickTimer();
    const auto* behavior = getData() ? getData()->getSpecialBehavior() : nullptr;
    if (behavior && behavior->getPopupSecondsBeforeExpire() == getSecondsLeftToExpiration())
        observers.notify(&EventMessageObserver::onTimerRetriggered, this);
    observers.notify(&EventMessageObserver::onTimerTicked, this, getSecondsLeftToExpiration());
}

void EventMessage::stopTickTimer() {
    setSecondsLeftToExpiration(0);
    stopSeconds();
    observers.notify(&EventMessageObserver::onTimerReachedEnd, this);
}

void EventMessage::timerSecondsPassed(int seconds) {
    if (!areSecondsRunning())
        return;
    const int before = getSecondsLeftToExpiration();
    const auto* behavior = getData() ? getData()->getSpecialBehavior() : nullptr;
    // The count may jump over the reopening second, so this tests whether it lies in the stretch:
    // with 100 left, 50 passed and a mark of 60, both 100 > 60 and 60 >= 50 hold, and the
    // observers are told. A mark already reached doesn't fire again.
    if (behavior && before > behavior->getPopupSecondsBeforeExpire() &&
        behavior->getPopupSecondsBeforeExpire() >= before - seconds)
        observers.notify(&EventMessageObserver::onTimerRetriggered, this);
    setSecondsLeftToExpiration(std::max(before - seconds, 0));
    if (getSecondsLeftToExpiration() > 0)
        observers.notify(&EventMessageObserver::onTimerTicked, this, getSecondsLeftToExpiration());
    else
        stopTickTimer();
}

void EventMessage::activateOnDemandTimer() {
    auto* data = getData();
    if (!data)
        return;
    data->setIsSilent(false);
    if (!data->getStartTimerOnDemand())
        return;
    // Has to be cleared before startTickTimer, which returns at once while the flag is set.
    data->setStartTimerOnDemand(false);
    setSecondsLeftToExpiration(static_cast<int>(getSecondsLeft()));
    startTickTimer();
}

// A message without a timer doesn't expire, nor does one that still waits for demand, even with 0
// seconds left.
bool EventMessage::isExpired() const {
    const bool waitsForPlayer = getData() && getData()->getStartTimerOnDemand();
    return getHasTimer() != 0 && !waitsForPlayer && getSecondsLeftToExpiration() < 1;
}

// ---- What kind of message it is

bool EventMessage::dataSays(engine::String* (EventMessageData::*text)() const, const char* expected) const {
    // Calls the getter handed in as a member pointer; missing data or text counts as no match.
    const auto* said = getData() ? (getData()->*text)() : nullptr;
    return said && said->getText() == expected;
}

bool EventMessage::isOutOfCoinsSale() const {
    if (!isSale())
        return false;
    const auto* icon = getSale()->getIconVisual();
    return getShowReason() == showReasonOutOfCoins || (icon && icon->getText() == "OOCStar");
}

bool EventMessage::hasAfterPurchase() const {
    const auto* behavior = getData() ? getData()->getSpecialBehavior() : nullptr;
    return behavior && behavior->getPostPurchaseEvent() && isPaymentPageSale();
}

// ---- Visuals

bool EventMessage::hasPopupVisual() const {
    const auto* banner = getData() ? getData()->getBanner() : nullptr;
    // A banner without a template of its own takes the message's template, as getBannerVisual
    // shows, so that template then doesn't count as a popup.
    return getTemplatePath() && (!banner || banner->getTemplatePath());
}

bool EventMessage::hasBannerVisual() const {
    return getBannerVisual() != nullptr;
}

engine::String* EventMessage::getBannerVisual() const {
    const auto* banner = getData() ? getData()->getBanner() : nullptr;
    if (!banner)
        return nullptr;
    return banner->getTemplatePath() ? banner->getTemplatePath() : getTemplatePath();
}

engine::String* EventMessage::getFullTemplatePath() const {
    return GameEntity::calculateFullIconUrl(getTemplatePath(), false);
}

engine::String* EventMessage::getBackgroundImagePath() const {
    return getData() ? getData()->getBackgroundImagePath() : nullptr;
}

engine::String* EventMessage::getBackgroundImage2Path() const {
    return getData() ? getData()->getBackgroundImage2Path() : nullptr;
}

engine::String* EventMessage::getBannerBackgroundImagePath() const {
    return getData() ? getData()->getBannerBackgroundImagePath() : nullptr;
}

std::string EventMessage::getTrackedName() const {
    // A message reopened by its timer is tracked apart: "Sale" becomes "Sale_TIMER_REOPEN".
    // Without a name the result is empty.
    return getName() ? getName()->getText() + (getRetriggered() ? "_TIMER_REOPEN" : "") : std::string();
}

engine::String* EventMessage::getMessageNameForQuickBet() const {
    return getName() && getQuickBetLabel()
               ? engine::String::create(getName()->getText() + getQuickBetLabel()->getText())
               : nullptr;
}
