/*
 * Compares the text helpers with fixed results: numbers and amounts written for players,
 * configuration texts read back, display policies, dates and encodings. Most tests run a table of
 * inputs and expected texts. Strings are created in the fixture's pool, which is therefore its
 * first member, and the shared container is reset after each test so that nothing set up in one
 * reaches the next.
 */
#include "Classes/Utils/Text/StringUtils.h"

#include <gtest/gtest.h>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/DisplayPolicy.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Model/Parsers/DisplayPoliciesParser.h"
#include "Classes/Utils/Files/Encryptor.h"
#include "Classes/Utils/Time/CCDate.h"
#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Base/AutoreleasePool.h"

using engine::String;

namespace {

struct StringUtilsTest : testing::Test {
    engine::AutoreleasePool pool;
    ~StringUtilsTest() override { IocContainer::reset(); }

    static String* text(const char* characters) { return String::create(characters); }
};

}  // namespace

TEST_F(StringUtilsTest, writesNumbers) {
    using S = StringUtils;
    // Shortening cuts and doesn't round, and its letter lags a group behind the size: K starts at
    // a million, M at a billion and B at a trillion, so 1234567 becomes "1,234K". With a limit of
    // 3 digits, 1500 is shortened to "1,5K" or, without decimals, "1K"; a limit of 0 means none.
    // The value 1150000 is there because 1.15 * 100 is slightly below 115 as a double, so plain
    // cutting would print 1.14.
    const std::pair<String*, const char*> cases[] = {
        {S::formatThousandSeparator(1234567), "1,234,567"},
        {S::formatThousandSeparator(-123456, ",", nullptr, false, 0, nullptr), "-123,456"},
        {S::formatThousandSeparator(1234567, ",", nullptr, true, 1000000, nullptr), "1,234K"},
        {S::formatThousandSeparator(2500000000, ",", nullptr, true, 1000000, nullptr), "2,500M"},
        {S::formatThousandSeparator(3000000000000, ",", nullptr, true, 1000000, nullptr), "3,000B"},
        {S::formatThousandSeparatedString(1500, 3, ",", nullptr, true), "1,5K"},
        {S::formatThousandSeparatedString(1500, 3, ",", nullptr, false), "1K"},
        {S::formatThousandSeparatedString(1500, 0, ",", nullptr, true), "1,500"},
        {S::formatThousandSeparatorWith(1.05, 2), "1.05"},
        {S::formatThousandSeparatorWith(1.001, 2), "1"},
        {S::formatThousandSeparatorWith(3.01, 2), "3.01"},
        {S::formatThousandSeparatorWith(1.999, 2), "2.00"},
        {S::currencyFormatThousandSeparator(12), "12"},
        {S::formatThousandSeparatorAndTwoDigitAfterPoint(12), "12.00"},
        {S::formatSeparatedByDisplayPolicy(1234567, 1000000, 2, text("M")), "1.23 M"},
        {S::formatSeparatedByDisplayPolicy(1150000, 1000000, 2, text("M")), "1.15 M"},
        {S::formatSeparatedByDisplayPolicy(1500000, 1000000, 2, text("M")), "1.5 M"},
        {S::formatSeparatedByDisplayPolicy(1000000, 1000000, 2, text("M")), "1 M"},
        {S::addThousandsSeparators(text("-123456.75"), ",", "."), "-123,456.75"},
        {S::formatTimeSeparator(0, ":", 0), ""},
        {S::timeIncludingFullDaysStringFromSeconds(90000), "1D:01:00:00"},
    };
    // For the last row, 90000 seconds are 86400 for the day and 3600 for the hour.
    for (const auto& [result, expected] : cases)
        EXPECT_EQ(result->getText(), expected);
}

TEST_F(StringUtilsTest, writesAmountsInTheStyleThatIsAsked) {
    // The start of shortening is inclusive: 10,000,000 is shortened, 9,999,999 isn't. A start of 1
    // still leaves 999,999 alone, as K needs a million there. The length limit counts digits and
    // not separators, so 99,999 fits into 5, while 123,456 doesn't and is cut to "123.4K". A
    // decimal of zero is left out, which turns 1,050 into "1K". Values beyond 64 bits end at the
    // largest signed number.
    const struct {
        double value;
        AmountStyle style;
        const char* text;
    } cases[] = {
        {1234567.9, {}, "1,234,567"},
        {-999, {}, "-999"},
        {1234, {.prefix = "$", .suffix = " won", .separator = "."}, "$1.234 won"},
        {1234, {.separator = nullptr}, "1234"},
        {9'999'999, {.shortenedFrom = 10'000'000}, "9,999,999"},
        {10'000'000, {.shortenedFrom = 10'000'000}, "10,000K"},
        {999'999, {.shortenedFrom = 1}, "999,999"},
        {3e12, {.suffix = "!", .shortenedFrom = 1}, "3,000B!"},
        {1e30, {}, "9,223,372,036,854,775,807"},
        {99'999, {.maxLength = 5}, "99,999"},
        {123'456, {.maxLength = 5, .decimals = 1}, "123.4K"},
        {1'000'456, {.maxLength = 5, .decimals = 1}, "1,000K"},
        {1'550, {.maxLength = 3, .decimals = 2, .decimalMark = ","}, "1,50K"},
        {1'050, {.maxLength = 3, .decimals = 1}, "1K"},
    };
    for (const auto& [value, style, text] : cases)
        EXPECT_EQ(StringUtils::formatAmount(value, style)->getText(), text);
    // The number is 2^53 + 1. It has to stay an integer all the way, as a detour through double
    // would end in 992.
    EXPECT_EQ(StringUtils::formatAmount(9'007'199'254'740'993)->getText(),
              "9,007,199,254,740,993");  // no double has it
}

TEST_F(StringUtilsTest, readsConfigurationTexts) {
    using S = StringUtils;
    EXPECT_EQ(S::stringToPoint(text("{12.5, -3}")), engine::Point(12.5f, -3));
    // A point needs two numbers, or it is zero. A size takes a single number for both sides.
    EXPECT_EQ(S::stringToPoint(text("7")), engine::Point());
    EXPECT_EQ(S::stringToSize(text("7")), engine::Size(7, 7));
    // Spaces around the text and the "#" are skipped.
    EXPECT_EQ(S::stringToColor(text(" #FF8000 ")), 0xFF8000u);
    // The empty part between the commas counts.
    EXPECT_EQ(S::splitString(text("a,,b"), ',')->count(), 3u);
    EXPECT_EQ(S::parseDate(text("/Date(1500000000123)/")), 1500000000123);
    // The 1 asks for one component more than the last.
    EXPECT_EQ(S::getLastPathComponent(text("a/b/c"), 1)->getText(), "b/c");
    // The domain needs two to four parts, none of them empty: "b.c.d.e" passes, while "casino" and
    // "b.c.d.e.f" don't.
    for (const char* valid : {"a+b@casino.example", "a@b.c.d.e"})
        EXPECT_TRUE(S::isEmailAddressValid(text(valid))) << valid;
    for (const char* invalid : {"a@casino", "a@b.c.d.e.f", "a@b..c", "@b.c", "a b@c.d", ""})
        EXPECT_FALSE(S::isEmailAddressValid(text(invalid))) << invalid;
}

TEST_F(StringUtilsTest, followsDisplayPolicies) {
    // The ranges are deliberately out of order, since the right one has to be found by its start
    // and not by its place. "None" holds no list and gives no policy, hence the count of 1.
    auto* policies = DisplayPoliciesParser::parse(R"({"Short": [
        {"PolicyStartRange": 1000000000, "PolicyTypeDivider": 1000000, "PolicyTypeShortcut": "M",
         "PolicyTypeThousandSeparator": 1, "PolicyTypeDecimalsDivider": 2, "PolicyTypeRounding": 1,
         "PolicyTypeRestrictedCharactersAmount": true, "PolicyTypeMaxCharactersDisplay": 7},
        {"PolicyStartRange": 0},
        {"PolicyStartRange": 1000000, "PolicyTypeDivider": 1000000, "PolicyTypeDecimals": 1, "PolicyTypeShortcut": "M",
         "PolicyTypeDecimalsDivider": 2},
        {"PolicyStartRange": 1000, "PolicyTypeDivider": 1000, "PolicyTypeShortcut": "K",
         "PolicyTypeRestrictedCharactersAmount": true, "PolicyTypeMaxCharactersDisplay": 4}], "None": 5})");
    ASSERT_EQ(policies->count(), 1u);
    auto* policy = policies->at<DisplayPolicy>(0);
    // The highest start that doesn't exceed the value decides: 999 falls into the range from 0,
    // 1000 into the one from 1000. 1234567890 is divided by 1000000, which gives 1234.56789; 7
    // characters leave room for one decimal, and rounding makes it 6.
    const std::pair<double, const char*> cases[] = {
        {999, "999"}, {1000, "1 K"}, {1500000, "1,5 M"}, {1234567890, "1.234,6 M"}};
    for (const auto& [value, expected] : cases)
        EXPECT_EQ(policy->formatStringFromNumber(value)->getText(), expected);
    // A negative price has no text.
    EXPECT_EQ(policy->formatForPrice(-1), nullptr);
}

TEST_F(StringUtilsTest, fallsBackWithoutPolicies) {
    using Type = RequiredDisplayPolicyType;
    const auto formatted = [](double value, Type type) {
        return DisplayPolicyUtils::formatValueForDisplayPolicyType(value, type)->getText();
    };
    // A balance keeps two decimals. A bet has none and is shortened once it is large enough.
    EXPECT_EQ(formatted(1234.5, Type::Balance), "1,234.50");
    EXPECT_EQ(formatted(1500, Type::TotalBet), "1,500");
    EXPECT_EQ(formatted(1234567, Type::TotalBet), "1,234K");
    // With no configuration loaded, the price comes back unchanged.
    EXPECT_EQ(PriceUtils::convertPriceToUSD(2.5), 2.5);
    EXPECT_EQ(PriceUtils::getMultiplierString(2)->getText(), "2");
    EXPECT_EQ(PriceUtils::getMultiplierString(2.5)->getText(), "2.5");
    EXPECT_FALSE(ConfigurationUtils::isLocalNotificationsSpeedBonusEnable());
}

TEST_F(StringUtilsTest, datesRollOver) {
    // The timestamp is noon in UTC, so the local day is the 15th in nearly all time zones.
    auto* date = CCDate::createWithTimevalWithLocaltime({1702641600, 0});  // 15 December 2023
    // Months count from 0, so 12 is one past December and rolls over to January of the next year.
    // The formatted date counts from 1 again and shows "01".
    date->setMonth(12);
    EXPECT_EQ(date->getYear(), 2024);
    EXPECT_EQ(date->getMonth(), 0);
    EXPECT_EQ(date->getDay(), 15);
    EXPECT_EQ(DateUtils::getFormattedDateDayMonthYear(date), "15.01.2024");
}

TEST_F(StringUtilsTest, daysMayHave25Hours) {
    // Central European rules: summer time ends on the last Sunday in October at 3 o'clock. tzset()
    // makes the C library take over the new value.
    setenv("TZ", "CET-1CEST,M3.5.0,M10.5.0/3", 1);
    tzset();
    // The next midnight is 88200 seconds away, 24.5 hours and not 23.5. Adding 24 hours to the
    // start of the day would end at 23:00 on the same date.
    EXPECT_EQ(TimeUtils::getNextDayStartAfter(1729981800), 1730070000);  // half past midnight on 27 October 2024
    // The time zone belongs to the whole process, so it has to be put back for later tests.
    unsetenv("TZ");
    tzset();
}

TEST_F(StringUtilsTest, encodes) {
    // 54 bytes make 18 groups of 4 characters, 72 in all, and line breaks add 2. One byte more
    // needs another, padded group: 76 + 2.
    EXPECT_EQ(Encryptor::encodeBase64(String::create(std::string(54, 'a')))->length(), 74u);
    EXPECT_EQ(Encryptor::encodeBase64(String::create(std::string(55, 'a')))->length(), 78u);
    // Decoding has to skip the line breaks and keep bytes above 0x7F, here an umlaut in UTF-8.
    const std::string plain = "casino \xC3\xA4 and more than one line of letters, so that a line feed comes in between";
    EXPECT_EQ(Encryptor::decodeBase64(Encryptor::encodeBase64(String::create(plain)))->getText(), plain);
    // An MD5 digest has 16 bytes. Checking the first and the last shows that it is written in full
    // and in order.
    unsigned char digest[16];
    Encryptor::MD5hash(text("abc"), digest);
    EXPECT_EQ(digest[0], 0x90);
    EXPECT_EQ(digest[15], 0x72);
}
