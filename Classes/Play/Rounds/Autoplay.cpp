#include "Classes/Play/Rounds/Autoplay.h"

#include <algorithm>

#include "Classes/Play/Rounds/GameplayEvents.h"

static constexpr long long choices[] = {5, 10, 20, 50, 75, 100, 150};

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
    if (!hasRounds())
        setEnabled(false);
    dispatchGameEvent(events()->AUTOPLAY_UPDATED);
}

void Autoplay::raiseRoundsCount() {
    const auto* more = std::upper_bound(std::begin(choices), std::end(choices), getRoundsCount());
    if (more != std::end(choices))
        setRoundsCount(*more);
}

void Autoplay::lowerRoundsCount() {
    const auto* sameOrMore = std::lower_bound(std::begin(choices), std::end(choices), getRoundsCount());
    if (sameOrMore != std::begin(choices))
        setRoundsCount(*(sameOrMore - 1));
}
