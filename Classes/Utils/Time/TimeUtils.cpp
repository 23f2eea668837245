/*
 * Reads the wall clock in seconds or milliseconds, and finds the next local midnight through
 * calendar fields.
 */
#include "Classes/Utils/Time/TimeUtils.h"

#include "Classes/Utils/Time/CCDate.h"
#include "Engine/Base/Clock.h"

double TimeUtils::getCurrentTime() {
    return engine::Clock::seconds();
}

std::int64_t TimeUtils::getCurrentEpochTimestamp() {
    return engine::Clock::microseconds() / 1000;
}

double TimeUtils::getNextDayStartAfter(double time) {
    auto* date = CCDate::create();
    date->setTime(time);
    // On the 31st this sets day 32, which rolls over into the next month.
    date->setDay(date->getDay() + 1);  // a day may have 23 or 25 hours
    date->setHours(0);
    date->setMinutes(0);
    date->setSeconds(0);
    return date->getTime();
}
