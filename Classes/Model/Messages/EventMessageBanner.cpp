/*
 * Counts a banner's interval down by seconds and tells the observers of the ticks and the end.
 * resetTimer fills the count that startTickTimer needs, as a count of 0 does not start.
 */
#include "Classes/Model/Messages/EventMessageBanner.h"

#include "Engine/Base/Log.h"

void EventMessageBanner::resetTimer() {
    if (getIntervalSecs() > 0)
        setIntervalSecondsLeft(getIntervalSecs());
    else if (getUpdateInterval() > 0)
        setIntervalSecondsLeft(getUpdateInterval());
}

void EventMessageBanner::startTickTimer() {
    if (getIntervalSecondsLeft() <= 0)
        return engine::log("Failed to start timer for banner since no IntervalSecs is not set!");
    engine::log("Started timer for banner for %lld", getIntervalSecondsLeft());
    startSeconds();
}

void EventMessageBanner::timerSecondPassed() {
    setIntervalSecondsLeft(getIntervalSecondsLeft() - 1);
    if (getIntervalSecondsLeft() > 0)
        return observers.notify(&EventMessageBannerObserver::onTimerTicked, this, getIntervalSecondsLeft());
    setIntervalSecondsLeft(0);
    // Stopping before the observers hear of the end lets one of them refill and restart the
    // countdown from its callback.
    stopSeconds();
    observers.notify(&EventMessageBannerObserver::onTimerReachedEnd, this);
}

// An interval that was set but never filled also counts as expired, since the count starts at 0.
bool EventMessageBanner::isExpired() const {
    return (getIntervalSecs() > 0 || getUpdateInterval() > 0) && getIntervalSecondsLeft() == 0;
}
