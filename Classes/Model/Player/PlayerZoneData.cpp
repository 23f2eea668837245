/*
 * Answers lookups in two dictionaries of a player's state in one game: sticky wild values under
 * integer keys, and scatter counts under the total bet written as text. A missing dictionary or
 * entry gives a fixed value.
 */
#include "Classes/Model/Player/PlayerZoneData.h"

#include <limits>

#include "Engine/Base/Values.h"

long long PlayerZoneData::getStickyWildValue(long long key) const {
    const auto* number = getStickyWild() ? getStickyWild()->get<engine::CCNumber>(std::int64_t{key}) : nullptr;
    // A stored 0 stays distinct from a missing entry, so callers must test for this minimum before
    // they calculate with it.
    return number ? number->getLongLongValue() : std::numeric_limits<long long>::min();
}

long long PlayerZoneData::scatterIconsCollected(long long totalBet, unsigned round) const {
    // A bet has a list by round, the current one first: for a bet of 500 and round 1, the second
    // number under "500" is the previous round's.
    const auto* counts = scatterIconsCollectedPerTotalBet
                             ? scatterIconsCollectedPerTotalBet->get<engine::Array>(std::to_string(totalBet))
                             : nullptr;
    const auto* number = counts ? counts->at<engine::CCNumber>(round) : nullptr;
    return number ? number->getLongLongValue() : 0;
}

long long PlayerZoneData::getScatterIconsCollectedPerTotalBetByCurrentRound(long long totalBet) const {
    return scatterIconsCollected(totalBet, 0);
}

long long PlayerZoneData::getScatterIconsCollectedPerTotalBetByPreviousRound(long long totalBet) const {
    return scatterIconsCollected(totalBet, 1);
}

engine::Array* PlayerZoneData::getAllTotalBetValuesWithScatterIconsCollected() const {
    return scatterIconsCollectedPerTotalBet ? scatterIconsCollectedPerTotalBet->allKeys() : engine::Array::create();
}

void PlayerZoneData::setScatterIconsCollectedPerTotalBet(engine::Dictionary* counts) {
    if (counts)
        scatterIconsCollectedPerTotalBet = counts;
}
