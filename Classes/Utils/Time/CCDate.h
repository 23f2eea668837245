#pragma once

#include <cstdint>
#include <ctime>
#include <string>

#include "Engine/Base/Object.h"

/// A moment with its local and its UTC calendar. Months count from 0. Setting a calendar field moves the moment;
/// values beyond a field's range roll over. Each setter answers the new time.
class CCDate : public engine::Object {
public:
    /// 1970.
    static CCDate* create() { return engine::autoreleased(new CCDate); }
    static CCDate* createWithCurrentTime();
    static CCDate* createWithTimevalWithLocaltime(const timeval& time);

    CCDate() { synchronize(); }
    void setTimevalWithLocaltime(const timeval& time);

    /// Seconds since 1970, with the fraction.
    double getTime() const { return static_cast<double>(seconds) + microseconds / 1000000.0; }
    double setTime(double newSeconds);
    std::int64_t getSecondsCut() const { return seconds; }
    int getMicroseconds() const { return microseconds; }
    int getUTCMicroseconds() const { return microseconds; }
    double setMicroseconds(int value);

    int getSeconds() const { return local.tm_sec; }
    int getMinutes() const { return local.tm_min; }
    int getHours() const { return local.tm_hour; }
    int getDay() const { return local.tm_mday; }
    int getWeek() const { return local.tm_wday; }
    int getMonth() const { return local.tm_mon; }
    int getYear() const { return local.tm_year + 1900; }
    int getUTCSeconds() const { return utc.tm_sec; }
    int getUTCMinutes() const { return utc.tm_min; }
    int getUTCHours() const { return utc.tm_hour; }
    int getUTCDay() const { return utc.tm_mday; }
    int getUTCWeek() const { return utc.tm_wday; }
    int getUTCMonth() const { return utc.tm_mon; }
    int getUTCYear() const { return utc.tm_year + 1900; }

    double setSeconds(int value) { return setLocal(&tm::tm_sec, value); }
    double setMinutes(int value) { return setLocal(&tm::tm_min, value); }
    double setHours(int value) { return setLocal(&tm::tm_hour, value); }
    double setDay(int value) { return setLocal(&tm::tm_mday, value); }
    double setMonth(int value) { return setLocal(&tm::tm_mon, value); }
    double setYear(int value) { return setLocal(&tm::tm_year, value - 1900); }
    double setUTCSeconds(int value) { return setUTC(&tm::tm_sec, value); }
    double setUTCMinutes(int value) { return setUTC(&tm::tm_min, value); }
    double setUTCHours(int value) { return setUTC(&tm::tm_hour, value); }
    double setUTCDay(int value) { return setUTC(&tm::tm_mday, value); }
    double setUTCMonth(int value) { return setUTC(&tm::tm_mon, value); }
    double setUTCYear(int value) { return setUTC(&tm::tm_year, value - 1900); }

    /// Seconds east of UTC: one value for the process, taken on the first use.
    static int sharedTimezoneOffset();
    int getTimezoneOffset() const { return sharedTimezoneOffset(); }
    /// Keeps the UTC calendar and moves the local one.
    double setTimezoneOffset(int newOffset);

    std::string description() const;
    engine::Object* copyWithZone() const override { return engine::autoreleased(new CCDate(*this)); }

private:
    void synchronize();
    double setLocal(int tm::*field, int value);
    double setUTC(int tm::*field, int value);

    std::int64_t seconds = 0;
    int microseconds = 0;
    tm local{};
    tm utc{};
};

class DateUtils {
public:
    /// "2024-03-05T23:13:20", local.
    static std::string getFormattedDate(const CCDate* date);
    /// "05.03.2024", local.
    static std::string getFormattedDateDayMonthYear(const CCDate* date);
};
