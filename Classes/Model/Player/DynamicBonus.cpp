/*
 * Works out from the current time how long ago a bonus was claimed and how long the next one still
 * takes.
 */
#include "Classes/Model/Player/DynamicBonus.h"

#include <algorithm>

#include "Classes/Utils/Time/TimeUtils.h"

double DynamicBonus::secondsSinceLastClaim() const {
    if (getLastColectedTime() == 0)
        return 0;
    return (static_cast<float>(TimeUtils::getCurrentEpochTimestamp()) - getLastColectedTime()) / 1000;
}

double DynamicBonus::secondsTimeLeftForNextCollection() const {
    constexpr int reserve = 5;  // the server's clock decides, so the bonus isn't offered too early
    if (getSecondsLeftForNextCollection() <= 0)
        return 0;
    const auto created = static_cast<std::int64_t>(getMessageCreationTime());
    const std::int64_t passed = (TimeUtils::getCurrentEpochTimestamp() - created) / 1000;
    // With 60 seconds left at parsing and 20 passed, 45 remain; after 70 the sum is -5 and becomes
    // 0.
    return static_cast<double>(std::max<std::int64_t>(getSecondsLeftForNextCollection() + reserve - passed, 0));
}
