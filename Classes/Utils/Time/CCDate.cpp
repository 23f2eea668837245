/*
 * Keeps a moment as seconds since 1970 and derives a local and a UTC calendar from it. The
 * calendar setters write one field and turn that calendar back into seconds; synchronize() then
 * fills both calendars afresh. The UTC side rests on an offset that all dates of the process
 * share.
 */
#include "Classes/Utils/Time/CCDate.h"

#include <sys/time.h>

#include <optional>

#include "Engine/Base/Clock.h"
#include "Engine/Base/String.h"

namespace {

std::optional<int> offset;  // seconds east of UTC

tm calendarOf(std::int64_t seconds) {
    const auto time = static_cast<time_t>(seconds);
    tm calendar{};
    localtime_r(&time, &calendar);
    return calendar;
}

std::int64_t secondsOf(tm calendar) {
    calendar.tm_isdst = -1;  // the new day may lie on the other side of a clock change
    // mktime() also normalizes fields out of range, so 32 January becomes 1 February.
    return mktime(&calendar);
}

}  // namespace

CCDate* CCDate::createWithCurrentTime() {
    const std::int64_t now = engine::Clock::microseconds();
    return createWithTimevalWithLocaltime({now / 1000000, now % 1000000});
}

CCDate* CCDate::createWithTimevalWithLocaltime(const timeval& time) {
    auto* date = create();
    date->setTimevalWithLocaltime(time);
    return date;
}

void CCDate::setTimevalWithLocaltime(const timeval& time) {
    seconds = time.tv_sec;
    microseconds = static_cast<int>(time.tv_usec);
    synchronize();
}

void CCDate::synchronize() {
    local = calendarOf(seconds);
    // Local time of the shifted seconds reads as UTC: where local time is 7200 seconds ahead,
    // moment 0 is 02:00 local, and -7200 shows 00:00.
    utc = calendarOf(seconds - sharedTimezoneOffset());
}

double CCDate::setTime(double newSeconds) {
    seconds = static_cast<std::int64_t>(newSeconds);
    synchronize();
    return static_cast<double>(seconds);
}

double CCDate::setMicroseconds(int value) {
    microseconds = value;
    return getTime();
}

double CCDate::setLocal(int tm::*field, int value) {
    local.*field = value;
    seconds = secondsOf(local);
    synchronize();
    return getTime();
}

double CCDate::setUTC(int tm::*field, int value) {
    utc.*field = value;
    // secondsOf() reads the fields as local time, so the offset that synchronize() took off is
    // added back.
    seconds = secondsOf(utc) + sharedTimezoneOffset();
    synchronize();
    return getTime();
}

int CCDate::sharedTimezoneOffset() {
    if (!offset)
        offset = static_cast<int>(calendarOf(engine::Clock::microseconds() / 1000000).tm_gmtoff);
    return *offset;
}

double CCDate::setTimezoneOffset(int newOffset) {
    // From 3600 to 7200 the moment moves on by 3600, and synchronize() takes off 3600 more than
    // before, so the UTC fields stay.
    seconds += newOffset - sharedTimezoneOffset();
    offset = newOffset;
    synchronize();
    return static_cast<double>(seconds);
}

std::string CCDate::description() const {
    return engine::format("%d %d %d %d %d %d %d", getYear(), getMonth(), getDay(), getHours(), getMinutes(),
                          getSeconds(), getMicroseconds());
}

std::string DateUtils::getFormattedDate(const CCDate* date) {
    return engine::format("%04d-%02d-%02dT%02d:%02d:%02d", date->getYear(), date->getMonth() + 1, date->getDay(),
                          date->getHours(), date->getMinutes(), date->getSeconds());
}

std::string DateUtils::getFormattedDateDayMonthYear(const CCDate* date) {
    return engine::format("%02d.%02d.%04d", date->getDay(), date->getMonth() + 1, date->getYear());
}
