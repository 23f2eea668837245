/*
 * Reads the wall clock in seconds or milliseconds, and can move a time on by 86400 seconds and
 * clear its local time of day.
 */
#include "Classes/Utils/TimeUtils.h"

#include "Classes/Utils/CCDate.h"
#include "Engine/Base/Clock.h"

double TimeUtils::getCurrentTime() {
    return engine::Clock::seconds();
}

std::int64_t TimeUtils::getCurrentEpochTimestamp() {
    return engine::Clock::microseconds() / 1000;
}

double TimeUtils::getNextDayStartAfter(double time) {
    constexpr int secondsPerDay = 86400;
    auto* date = CCDate::create();
    // The cast cuts off the fraction.
    date->setTime(static_cast<double>(static_cast<std::int64_t>(time) + secondsPerDay));
    date->setHours(0);
    date->setMinutes(0);
    date->setSeconds(0);
    return date->getTime();
}
