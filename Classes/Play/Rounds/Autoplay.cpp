/*
 * Switches autoplay on and off, counts its rounds down and steps through the counts on offer. The
 * state lives in the session; just the list of counts is kept here, and it must be ascending for
 * the two lookups. Until initialize has filled it, both give -1.
 */
#include "Classes/Play/Rounds/Autoplay.h"

#include <algorithm>

#include "Classes/Play/Rounds/GameplayEvents.h"

void Autoplay::initialize() {
    setPossibleRoundsCounts({5, 10, 20, 50, 75, 100, 150});
    session()->setAutoPlayRoundsCount(initialRounds);
}

void Autoplay::setEnabled(bool enabled) {
    if (enabled == isEnabled())
        return;
    session()->setAutoplayEnabled(enabled);
    dispatchGameEvent(events()->AUTOPLAY_UPDATED);
    if (!enabled)
        resetToInitialValue();
}

void Autoplay::setSuspended(bool suspended) {
    if (suspended == isSuspended())
        return;
    session()->setAutoplaySuspended(suspended);
    dispatchGameEvent(events()->AUTOPLAY_UPDATED);
}

void Autoplay::setRoundsCount(long long count) {
    session()->setAutoPlayRoundsCount(count);
    dispatchGameEvent(events()->AUTOPLAY_UPDATED);
}

void Autoplay::reduceRounds() {
    session()->setAutoPlayRoundsCount(getRoundsCount() - 1);
    // Switching off resets the count, so after the last round listeners read 10 and not 0. If
    // autoplay was off already, setEnabled returns early and the count stays.
    if (!hasRounds())
        setEnabled(false);
    dispatchGameEvent(events()->AUTOPLAY_UPDATED);
}

long long Autoplay::getBiggerRoundsCount() const {
    // A count of 15, which isn't in the list, leads up to 20 and down to 10.
    const auto more = std::ranges::upper_bound(possibleCounts, getRoundsCount());
    return more == possibleCounts.end() ? -1 : *more;
}

long long Autoplay::getSmallerRoundsCount() const {
    const auto sameOrMore = std::ranges::lower_bound(possibleCounts, getRoundsCount());
    return sameOrMore == possibleCounts.begin() ? -1 : *(sameOrMore - 1);
}

void Autoplay::raiseRoundsCount() {
    if (const long long more = getBiggerRoundsCount(); more >= 0)
        setRoundsCount(more);
}

void Autoplay::lowerRoundsCount() {
    if (const long long less = getSmallerRoundsCount(); less >= 0)
        setRoundsCount(less);
}
