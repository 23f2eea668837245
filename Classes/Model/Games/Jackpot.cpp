/*
 * Compares two jackpots by key, cycle, name, payout and win; the bet limits and the previous
 * payout don't count.
 */
#include "Classes/Model/Games/Jackpot.h"

bool Jackpot::isEqual(const engine::Object* other) const {
    const auto* jackpot = dynamic_cast<const Jackpot*>(other);
    return jackpot && areEqual(getKey(), jackpot->getKey()) && areEqual(getCycleId(), jackpot->getCycleId()) &&
           areEqual(getName(), jackpot->getName()) && getPayout() == jackpot->getPayout() &&
           getWinValue() == jackpot->getWinValue();
}
