#include "Classes/Utils/Text/StringUtils.h"

#include <algorithm>
#include <cctype>
#include <cmath>
#include <cstdlib>
#include <limits>

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Values.h"
#include "Engine/Math/Truncated.h"

using engine::Array;
using engine::CCNumber;
using engine::Dictionary;
using engine::Object;
using engine::String;
using engine::truncated;

namespace {

std::string_view orEmpty(const char* text) {
    return text ? std::string_view(text) : std::string_view();
}

/// The separator stands before every third digit from the right, but never after a minus sign.
std::string grouped(const std::string& digits, std::string_view separator) {
    const std::size_t start = digits.starts_with('-') ? 1 : 0;
    std::string text = digits.substr(0, start);
    for (std::size_t place = start; place < digits.size(); ++place) {
        if (place > start && (digits.size() - place) % 3 == 0)
            text += separator;
        text += digits[place];
    }
    return text;
}

std::string grouped(long long value, std::string_view separator) {
    return grouped(std::to_string(value), separator);
}

struct Unit {
    long long divisor;
    const char* letter;
};

const Unit units[] = {{1, StringUtils::ONE_SUFFIX},
                      {1'000, StringUtils::THOUSAND_SUFFIX},
                      {1'000'000, StringUtils::MILLION_SUFFIX},
                      {1'000'000'000, StringUtils::BILLION_SUFFIX}};

/// The largest unit of which the value has a thousand.
const Unit& unitOfThousands(long long value) {
    std::size_t unit = std::size(units) - 1;
    while (unit > 0 && value / units[unit].divisor < 1'000)
        --unit;
    return units[unit];
}

/// The smallest unit in which the value is no longer than that, or else billions.
const Unit& unitThatFits(long long value, int maxLength) {
    return *std::find_if(std::begin(units), std::end(units) - 1, [&](const Unit& unit) {
        const std::string text = std::to_string(value / unit.divisor) + unit.letter;
        return text.size() <= static_cast<std::size_t>(maxLength);
    });
}

const Unit& unitFor(long long value, const AmountStyle& style) {
    if (style.maxLength > 0)
        return unitThatFits(value, style.maxLength);
    return style.shortenedFrom && value >= *style.shortenedFrom ? unitOfThousands(value) : units[0];
}

std::string trimmed(const String* text, char character) {
    if (!text)
        return {};
    const std::string& whole = text->getText();
    const std::size_t first = whole.find_first_not_of(character);
    return first == std::string::npos ? "" : whole.substr(first, whole.find_last_not_of(character) - first + 1);
}

const char* localized(const char* key) {
    auto* localizer = IocContainer::sharedInstance()->getLocalizer();
    return localizer ? localizer->getCString(key) : nullptr;
}

}  // namespace

// ---- Numbers

String* StringUtils::formatAmount(long long value, const AmountStyle& style) {
    const Unit& unit = unitFor(value, style);
    const std::string digits = grouped(value / unit.divisor, orEmpty(style.separator));
    const long long decimal = std::llabs(value % unit.divisor) * 10 / unit.divisor;
    std::string text(orEmpty(style.prefix));
    text += digits;
    if (style.decimals > 0 && decimal > 0 && digits.size() <= 3) {
        text.append(orEmpty(style.decimalMark)).append(std::to_string(decimal));
        text.append(static_cast<std::size_t>(style.decimals) - 1, '0');
    }
    text.append(unit.letter).append(orEmpty(style.suffix));
    return String::create(std::move(text));
}

String* StringUtils::formatAmount(double value, const AmountStyle& style) {
    return formatAmount(truncated(value), style);
}

String* StringUtils::formatRewardValue(double value) {
    return formatAmount(value, {.separator = nullptr});
}

String* StringUtils::formatThousandSeparatorInThousands(long long value, const char* separator) {
    return value >= 1'000 ? formatAmount(value / 1'000, {.suffix = THOUSAND_SUFFIX, .separator = separator})
                          : formatAmount(value, {.separator = separator});
}

String* StringUtils::formatThousandSeparatorInThousandsOrMillions(long long value, const char* separator) {
    return value >= 1'000'000 ? formatAmount(value / 1'000'000, {.suffix = MILLION_SUFFIX, .separator = separator})
                              : formatThousandSeparatorInThousands(value, separator);
}

const char* StringUtils::getThousandSeparatorSymbol() {
    return localized("Numbers_ThousandSeparator");
}

const char* StringUtils::getDecimalSeparatorSymbol() {
    return localized("Numbers_DecimalSeparator");
}

const char* StringUtils::getThousandSeparatorSuffixes() {
    const char* suffixes = localized("Numbers_ThousandSuffixes");
    return suffixes ? suffixes : "";
}

String* StringUtils::formatThousandSeparatorWithSuffix(long long value, int maxDigits, Optional<long> suffixCount) {
    const std::string_view suffixes = getThousandSeparatorSuffixes();
    const bool limited =
        suffixCount.hasValue() && suffixCount.value() >= 1 && suffixCount.value() < static_cast<long>(suffixes.size());
    const std::size_t usable = limited ? static_cast<std::size_t>(suffixCount.value()) : suffixes.size();
    const int digits = value == 0 ? 0 : static_cast<int>(std::to_string(std::llabs(value)).size());
    const int excess = digits - maxDigits;

    int power = 0;
    for (std::size_t place = 0; excess > 0 && place < usable && power < excess; ++place)
        if (suffixes[place] != '.')
            power = static_cast<int>(place) + 1;
    for (int i = 0; i < power; ++i)
        value /= 10;
    std::string text = grouped(value, orEmpty(getThousandSeparatorSymbol()));
    if (power > 0)
        text += suffixes[static_cast<std::size_t>(power) - 1];
    return String::create(std::move(text));
}

String* StringUtils::formatThousandSeparatorWithSuffix(long long value, int maxDigits, char lastSuffix) {
    const std::size_t place = std::string_view(getThousandSeparatorSuffixes()).find(lastSuffix);
    return formatThousandSeparatorWithSuffix(
        value, maxDigits,
        place == std::string_view::npos ? Optional<long>() : Optional<long>(static_cast<long>(place) + 1));
}

String* StringUtils::formatSeparatedByDisplayPolicy(double value, long long divider, int decimals,
                                                    const String* abbreviation) {
    if (divider == 0)
        return nullptr;
    decimals = std::clamp(decimals, 0, 15);
    const double power = std::pow(10.0, decimals);
    const double scaled = std::trunc(value * power / static_cast<double>(divider));  // 1.15 * 100 would be below 115
    const long long whole = truncated(scaled / power);
    long long fraction = truncated(std::fmod(scaled, power));
    std::string text = grouped(whole, ",");
    for (; decimals > 0 && fraction % 10 == 0; --decimals)
        fraction /= 10;
    if (decimals > 0)
        text += engine::format(".%0*lld", decimals, std::llabs(fraction));
    if (abbreviation)
        text += " " + abbreviation->getText();
    return String::create(std::move(text));
}

String* StringUtils::formatColumnStringSeparator(unsigned long long value, const char* separator) {
    const Unit& unit = unitOfThousands(
        static_cast<long long>(std::min<unsigned long long>(value, std::numeric_limits<long long>::max())));
    const std::string digits = std::to_string(value / static_cast<unsigned long long>(unit.divisor));
    std::string text;
    for (std::size_t place = 0; place < digits.size(); ++place) {
        if (place > 0 && (digits.size() - place) % 3 == 0)
            text.append(orEmpty(separator)).append("\n");
        text.append(1, digits[place]).append("\n");
    }
    return String::create(text + unit.letter);
}

String* StringUtils::formatThousandSeparatorWith(double value, int decimals) {
    if (decimals <= 0)
        return formatAmount(value);
    const double millionths = std::round(std::abs(value - std::trunc(value)) * 1e6);  // 3.01 - 3 is below 0.01
    const bool hasDecimals = millionths < 1e6 && millionths * std::pow(10.0, decimals) >= 1e6;
    return formatNumber(value, hasDecimals ? decimals : 0, ",", ".");
}

String* StringUtils::formatThousandSeparatorAndTwoDigitAfterPoint(double value) {
    return formatNumber(value, 2, ",", ".");
}

String* StringUtils::currencyFormatThousandSeparator(double value) {
    return formatThousandSeparatorWith(value, 2);
}

String* StringUtils::formatNumber(double value, int decimals, const char* separator, const char* decimalMark) {
    const std::string text = engine::format("%.*f", std::min(decimals, 20), value);
    const std::size_t point = std::min(text.find('.'), text.size());
    std::string number = grouped(text.substr(0, point), orEmpty(separator));
    if (point < text.size())
        number.append(orEmpty(decimalMark)).append(text, point + 1);
    return String::create(std::move(number));
}

// ---- Styles with functions of their own

static std::optional<long long> shortenedFrom(bool shortcuts, long long threshold) {
    return shortcuts ? std::optional(threshold) : std::nullopt;
}

String* StringUtils::formatThousandSeparator(long long value, const char* separator, const char* suffix, bool shortcuts,
                                             long long threshold, const char* prefix) {
    return formatAmount(value, {prefix, suffix, separator, shortenedFrom(shortcuts, threshold)});
}

String* StringUtils::formatThousandSeparator(long long value) {
    return formatAmount(value);
}

String* StringUtils::formatThousandSeparator(long long value, const char* separator, const char* suffix, bool shortcuts,
                                             const char* prefix) {
    return formatAmount(value, {prefix, suffix, separator, shortenedFrom(shortcuts, 1'000'000)});
}

String* StringUtils::formatThousandSeparatorDouble(double value, const char* separator, const char* suffix,
                                                   bool shortcuts, long long threshold, const char* prefix, bool) {
    return formatAmount(std::floor(value), {prefix, suffix, separator, shortenedFrom(shortcuts, threshold)});
}

String* StringUtils::formatThousandSeparatorDouble(double value, const char* separator, const char* suffix,
                                                   bool shortcuts, const char* prefix) {
    return formatAmount(value, {prefix, suffix, separator, shortenedFrom(shortcuts, 1'000'000)});
}

String* StringUtils::formatThousandSeparatedString(double value, unsigned short maxLength, const char* separator,
                                                   const char* prefix, bool showDecimal) {
    return formatThousandSeparatedStringDouble(value, maxLength, separator, prefix, showDecimal, separator, false);
}

String* StringUtils::formatThousandSeparatedStringDouble(double value, unsigned short maxLength, const char* separator,
                                                         const char* prefix, bool showDecimal, const char* decimalMark,
                                                         bool twoDigits) {
    return formatAmount(std::floor(value), {.prefix = prefix,
                                            .separator = separator,
                                            .maxLength = maxLength,
                                            .decimals = !showDecimal ? 0
                                                        : twoDigits  ? 2
                                                                     : 1,
                                            .decimalMark = decimalMark});
}

String* StringUtils::formatThousandSeparatorAndTwoZerosAfterPoint(long long value) {
    return formatAmount(value, {.suffix = ".00"});
}

String* StringUtils::formatThousandSeparatorSpace(long long value) {
    return formatAmount(value, {.separator = " "});
}

String* StringUtils::formatThousandSeparatorForMegaWin(double value, const char* separator, const char* suffix,
                                                       bool shortcuts, const char* prefix) {
    return formatThousandSeparatorDouble(value, separator, suffix, shortcuts, prefix);
}

String* StringUtils::formatThousandSeparatorForTotalWinValue(double value, const char* separator, const char* suffix,
                                                             bool shortcuts, long long threshold, const char* prefix) {
    return formatAmount(value, {prefix, suffix, separator, shortenedFrom(shortcuts, threshold)});
}

String* StringUtils::formatThousandSeparatorForBalanceValue(double value, long long threshold) {
    return formatAmount(value, {.shortenedFrom = threshold});
}

String* StringUtils::formatThousandSeparatorForCongratulationAnimationWinValue(double value, const char* suffix,
                                                                               const char* prefix) {
    return formatAmount(value, {.prefix = prefix, .suffix = suffix});
}

String* StringUtils::formatThousandSeparatedStringForWinningLines(double value, unsigned short maxLength,
                                                                  const char* separator, const char* prefix, bool) {
    return formatThousandSeparatedString(std::trunc(value), maxLength, separator, prefix, true);
}

String* StringUtils::formatThousandSeparatorForBonusWinValue(double value, unsigned short maxLength) {
    return formatAmount(value, {.maxLength = maxLength});
}

String* StringUtils::formatThousandSeparatorForBonusTotalWin(double value, unsigned short maxLength) {
    return formatAmount(value, {.maxLength = maxLength});
}

String* StringUtils::formatThousandSeparatorForBonusBet(double value, unsigned short maxLength) {
    return formatAmount(std::floor(value), {.maxLength = maxLength});
}

// ---- Texts that hold a number already

String* StringUtils::addThousandsSeparators(const String* text, const char* separator, const char* decimalMark) {
    if (isStringEmpty(text))
        return String::create();
    const std::string& number = text->getText();
    const std::string_view mark = orEmpty(decimalMark);
    const std::size_t point = mark.empty() ? number.size() : std::min(number.find(mark), number.size());
    const std::string whole = number.substr(0, point);
    std::string result;
    for (std::size_t place = 0; place < whole.size(); ++place) {
        if (place > 0 && (whole.size() - place) % 3 == 0)
            result += orEmpty(separator);
        result += whole[place];
    }
    if (point + mark.size() < number.size())
        result.append(number, point);
    return String::create(std::move(result));
}

String* StringUtils::removeThousandsSeparators(const String* text, const char* separator) {
    std::string number = text ? text->getText() : "";
    if (orEmpty(separator).size() == 1)
        std::erase(number, *separator);
    return String::create(std::move(number));
}

bool StringUtils::isNotZero(const String* text) {
    return text && text->getText().find_first_of("123456789") != std::string::npos;
}

String* StringUtils::roundUp(const String* text, const char* separator, const char* decimalMark) {
    std::string number = removeThousandsSeparators(text, separator)->getText();
    for (std::size_t place = number.size(); place-- > 0;) {
        char& digit = number[place];
        if (!std::isdigit(static_cast<unsigned char>(digit)))
            continue;
        if (digit != '9') {
            ++digit;
            break;
        }
        digit = '0';
    }
    if (!isNotZero(String::create(number)))
        number.insert(0, 1, '1');
    return addThousandsSeparators(String::create(number), separator, decimalMark);
}

String* StringUtils::trimLeadingTrailingDots(const String* text) {
    return String::create(trimmed(text, '.'));
}

String* StringUtils::trimLeadingTrailingSpaces(const String* text) {
    return String::create(trimmed(text, ' '));
}

String* StringUtils::removeTrailingZeroes(const String* text, const char* decimalMark) {
    std::string number = text ? text->getText() : "";
    const std::string_view mark = orEmpty(decimalMark);
    const std::size_t point = mark.empty() ? std::string::npos : number.find(mark);
    if (point == std::string::npos)
        return String::create(std::move(number));
    while (number.size() > point + mark.size() && number.back() == '0')
        number.pop_back();
    if (number.size() == point + mark.size())
        number.erase(point);
    return String::create(std::move(number));
}

String* StringUtils::format(const String* text, int maxLength, const char* separator, const char* decimalMark,
                            bool roundUpRest) {
    if (isStringEmpty(text))
        return String::create();
    const String* number = addThousandsSeparators(text, " ", ".");
    const auto length = static_cast<std::size_t>(std::max(maxLength, 0));
    if (number->length() > length) {
        const String* kept = String::create(number->getText().substr(0, length));
        const bool rounds = roundUpRest && isNotZero(String::create(number->getText().substr(length)));
        number = rounds ? roundUp(kept, separator, decimalMark) : kept;
    }
    return trimLeadingTrailingSpaces(trimLeadingTrailingDots(trimLeadingTrailingSpaces(number)));
}

String* StringUtils::modifyLongDoubleWithDelimiter(long long value, long long scale, const char* delimiter) {
    std::string number = std::to_string(value);
    const std::size_t places = std::to_string(std::llabs(scale)).size() - 1;
    if (places > 0 && places < number.size())
        number.insert(number.size() - places, orEmpty(delimiter));
    return String::create(std::move(number));
}

// ---- Times

String* StringUtils::timeStringFromSeconds(long long seconds) {
    return String::createWithFormat("%.2lld:%.2d:%.2d", seconds / 3600, static_cast<int>(seconds / 60 % 60),
                                    static_cast<int>(seconds % 60));
}

String* StringUtils::timeIncludingDaysStringFromSeconds(long long seconds) {
    return String::createWithFormat("%.2lld:%.2d:%.2d:%.2d", seconds / 86400, static_cast<int>(seconds / 3600 % 24),
                                    static_cast<int>(seconds / 60 % 60), static_cast<int>(seconds % 60));
}

String* StringUtils::timeIncludingFullDaysStringFromSeconds(long long seconds) {
    if (seconds < 86400)
        return timeStringFromSeconds(seconds);
    return String::createWithFormat("%lldD:%.2d:%.2d:%.2d", seconds / 86400, static_cast<int>(seconds / 3600 % 24),
                                    static_cast<int>(seconds / 60 % 60), static_cast<int>(seconds % 60));
}

String* StringUtils::timeDaysStringFromSeconds(long long seconds) {
    return String::createWithFormat("%lldD", seconds / 86400);
}

String* StringUtils::formatTimeSeparator(long long seconds, const char* separator, int minFields) {
    const bool showsHours = std::llabs(seconds) >= 3600 || minFields > 2;
    const bool showsMinutes = showsHours || seconds / 60 % 60 != 0 || minFields > 1;
    if (!showsMinutes && seconds == 0 && minFields == 0)
        return String::create();
    std::string text;
    if (showsHours)
        text += engine::format(minFields > 2 ? "%02lld" : "%lld", seconds / 3600).append(orEmpty(separator));
    if (showsMinutes)
        text += engine::format(showsHours || minFields > 1 ? "%02lld" : "%lld", seconds / 60 % 60)
                    .append(orEmpty(separator));
    text += engine::format(showsMinutes || minFields > 0 ? "%02lld" : "%lld", seconds % 60);
    return String::create(std::move(text));
}

// ---- Configuration texts

Array* StringUtils::extractNumberContainingStrings(const String* text, bool allowPoint, bool allowMinus) {
    auto* runs = Array::create();
    std::string run;
    const auto finish = [&] {
        if (run.find_first_of("0123456789") != std::string::npos)
            runs->addObject(String::create(run));
        run.clear();
    };
    for (const char character : text ? text->getText() : std::string()) {
        const bool taken = std::isdigit(static_cast<unsigned char>(character)) ||
                           (character == '.' && allowPoint && run.find('.') == std::string::npos) ||
                           (character == '-' && allowMinus && run.empty());
        if (taken)
            run += character;
        else
            finish();
    }
    finish();
    return runs;
}

engine::Point StringUtils::stringToPoint(const String* text) {
    const auto runs = extractNumberContainingStrings(text, true, true)->all<String>();
    return runs.size() < 2 ? engine::Point() : engine::Point{runs.front()->floatValue(), runs.back()->floatValue()};
}

engine::Size StringUtils::stringToSize(const String* text) {
    const auto runs = extractNumberContainingStrings(text, true, false)->all<String>();
    return runs.empty() ? engine::Size() : engine::Size{runs.front()->floatValue(), runs.back()->floatValue()};
}

std::pair<int, int> StringUtils::stringToPair(const String* text) {
    const auto runs = extractNumberContainingStrings(text, false, false)->all<String>();
    return runs.empty() ? std::pair(-1, -1) : std::pair(runs.front()->intValue(), runs.back()->intValue());
}

Array* StringUtils::stringToTagPath(const String* text) {
    return extractNumberContainingStrings(text, false, true);
}

engine::BlendFunction StringUtils::stringToBlendFunc(const String* text) {
    const auto runs = extractNumberContainingStrings(text, false, false)->all<String>();
    if (runs.size() < 2)
        return {engine::BlendFunction::One, engine::BlendFunction::Zero};
    return {static_cast<unsigned>(runs.front()->intValue()), static_cast<unsigned>(runs.back()->intValue())};
}

std::uint32_t StringUtils::stringToColor(const String* text) {
    constexpr std::string_view digits = "0123456789abcdefABCDEF";
    const std::string& whole = text ? text->getText() : std::string();
    const std::size_t first = whole.find_first_of(digits);
    if (first == std::string::npos)
        return 0;
    const std::string number = whole.substr(first, whole.find_last_of(digits) - first + 1);
    std::uint32_t color = 0;
    for (const char digit : number.substr(number.size() > 8 ? number.size() - 8 : 0)) {
        const char one[] = {std::isxdigit(static_cast<unsigned char>(digit)) ? digit : '0', 0};
        color = color << 4 | static_cast<std::uint32_t>(std::strtoul(one, nullptr, 16));
    }
    return color;
}

engine::Color3 StringUtils::colorFromRGB(std::uint32_t color) {
    return {static_cast<std::uint8_t>(color >> 16), static_cast<std::uint8_t>(color >> 8),
            static_cast<std::uint8_t>(color)};
}

engine::Color4 StringUtils::colorFromRGBA(std::uint32_t color) {
    return {colorFromRGB(color >> 8), static_cast<std::uint8_t>(color)};
}

// ---- Values that may be texts or numbers

int StringUtils::getInt(const Object* object, int missing) {
    if (const auto* text = engine::cast<const String>(object))
        return text->intValue();
    const auto* number = engine::cast<const CCNumber>(object);
    return number ? number->getIntValue() : missing;
}

bool StringUtils::getBool(const Object* object, bool missing) {
    if (const auto* text = engine::cast<const String>(object))
        return lowercaseString(text)->boolValue();
    const auto* flag = engine::cast<const engine::Boolean>(object);
    return flag ? flag->getValue() : missing;
}

float StringUtils::getFloat(const Object* object, float missing) {
    if (const auto* text = engine::cast<const String>(object))
        return text->floatValue();
    const auto* number = engine::cast<const CCNumber>(object);
    return number ? static_cast<float>(number->getDoubleValue()) : missing;
}

String* StringUtils::getNumericString(Object* object, String* missing) {
    if (auto* text = engine::cast<String>(object))
        return text;
    const auto* number = engine::cast<CCNumber>(object);
    return number ? String::create(std::to_string(number->getLongLongValue())) : missing;
}

const char* StringUtils::getCString(const Object* object, const char* missing) {
    const auto* text = engine::cast<const String>(object);
    return text ? text->getCString() : missing;
}

int StringUtils::getIntFromStringsArray(const Object* object, std::size_t index, int missing) {
    const auto* array = engine::cast<const Array>(object);
    const auto* text = array ? array->at<String>(index) : nullptr;
    return text ? text->intValue() : missing;
}

bool StringUtils::isString(const Object* object) {
    return engine::cast<const String>(object) != nullptr;
}

bool StringUtils::isStringsEquals(const Object* one, const Object* two) {
    return isString(one) && one->isEqual(two);
}

long long StringUtils::toLongLong(const String* text) {
    return text ? text->longLongValue() : 0;
}

Dictionary* StringUtils::convertJsonToDict(const String* text) {
    return isStringEmpty(text) ? nullptr : CCJSONConverter::sharedConverter()->dictionaryFrom(text->getText());
}

// ---- Paths and addresses

/// Tells the log where a path is missing.
static bool isMissing(const String* path, const char* function, int line) {
    if (!path)
        engine::log("%s function:%s line:%d", "StringUtils.cpp", function, line);
    return !path;
}

namespace {

/// The place of the separator number `n` + 1 from the end.
std::size_t separatorFromEnd(const std::string& text, char separator, int n) {
    std::size_t place = text.size();
    for (int i = 0; i <= n; ++i) {
        place = place == 0 ? std::string::npos : text.rfind(separator, place - 1);
        if (place == std::string::npos || i == std::numeric_limits<int>::max())
            break;
    }
    return place;
}

}  // namespace

String* StringUtils::getLastPathComponent(const String* text, char separator, int n) {
    if (isMissing(text, __func__, __LINE__))
        return nullptr;
    const std::size_t place = separatorFromEnd(text->getText(), separator, n);
    return String::create(place == std::string::npos ? text->getText() : text->getText().substr(place + 1));
}

String* StringUtils::getLastPathComponent(const String* text, int n) {
    if (isMissing(text, __func__, __LINE__))
        return nullptr;
    constexpr std::string_view mark = "://";
    const std::size_t scheme = text->getText().rfind(mark);
    const std::size_t start = scheme == std::string::npos ? 0 : scheme + mark.size();
    return getLastPathComponent(String::create(text->getText().substr(start)), '/', n);
}

String* StringUtils::getFullPathWithoutName(const String* text, int n) {
    if (isMissing(text, __func__, __LINE__))
        return nullptr;
    const std::size_t place = separatorFromEnd(text->getText(), '/', n);
    return String::create(place == std::string::npos ? "" : text->getText().substr(0, place + 1));
}

String* StringUtils::createStringWithoutLastPathComponent(const String* text) {
    if (isMissing(text, __func__, __LINE__))
        return nullptr;
    return String::create(text->getText().substr(0, text->getText().rfind('/')));
}

String* StringUtils::trimURLSpecialCharacters(const String* text) {
    if (isMissing(text, __func__, __LINE__))
        return nullptr;
    std::string key = text->getText();
    std::erase_if(key,
                  [](char character) { return std::string_view("./:=?").find(character) != std::string_view::npos; });
    return String::create(std::move(key));
}

// ---- Cutting and joining

Array* StringUtils::splitString(const String* text, char separator) {
    auto* pieces = Array::create();
    const std::string& whole = text ? text->getText() : std::string();
    for (std::size_t start = 0; start < whole.size();) {
        const std::size_t end = std::min(whole.find(separator, start), whole.size());
        pieces->addObject(String::create(whole.substr(start, end - start)));
        start = end + 1;
    }
    return pieces;
}

Array* StringUtils::splitString(const String* text, const String* separator) {
    auto* pieces = Array::create();
    if (isStringEmpty(text) || isStringEmpty(separator))
        return pieces;
    const std::string& whole = text->getText();
    for (std::size_t start = 0; start <= whole.size();) {
        const std::size_t end = std::min(whole.find(separator->getText(), start), whole.size());
        pieces->addObject(String::create(whole.substr(start, end - start)));
        start = end + (end == whole.size() ? 1 : separator->length());
    }
    return pieces;
}

String* StringUtils::joinString(const Array* texts, const char* separator) {
    std::string joined;
    std::string_view between;
    for (const auto* text : texts->all<String>()) {
        joined.append(between).append(text->getText());
        between = orEmpty(separator);
    }
    return String::create(std::move(joined));
}

int StringUtils::countLinesNumber(const String* text) {
    return text ? static_cast<int>(std::count(text->getText().begin(), text->getText().end(), '\n')) + 1 : 1;
}

bool StringUtils::contains(const String* text, const String* part) {
    return text && part && text->getText().find(part->getText()) != std::string::npos;
}

void StringUtils::replaceAll(std::string& text, std::string_view from, std::string_view to) {
    if (from.empty())
        return;
    for (std::size_t place = 0; (place = text.find(from, place)) != std::string::npos; place += to.size())
        text.replace(place, from.size(), to);
}

String* StringUtils::stringByReplacingOccurrencesOfString(const String* text, const char* target,
                                                          const char* replacement) {
    std::string replaced = text ? text->getText() : "";
    if (replacement)
        replaceAll(replaced, orEmpty(target), replacement);
    return String::create(std::move(replaced));
}

void StringUtils::replaceMarkers(String* text, const Dictionary* values) {
    if (!text || !values || text->getText().find('{') == std::string::npos)
        return;
    std::string replaced = text->getText();
    for (const auto& entry : *values)
        if (const auto* value = engine::cast<String>(entry.value))
            replaceAll(replaced, "{" + entry.key + "}", value->getText());
    text->setText(std::move(replaced));
}

String* StringUtils::uppercaseString(const String* text) {
    std::string changed = text ? text->getText() : "";
    std::transform(changed.begin(), changed.end(), changed.begin(), [](char letter) {
        return letter >= 'a' && letter <= 'z' ? static_cast<char>(letter - 32) : letter;
    });
    return String::create(std::move(changed));
}

String* StringUtils::lowercaseString(const String* text) {
    std::string changed = text ? text->getText() : "";
    std::transform(changed.begin(), changed.end(), changed.begin(), [](char letter) {
        return letter >= 'A' && letter <= 'Z' ? static_cast<char>(letter + 32) : letter;
    });
    return String::create(std::move(changed));
}

// ---- Server dates and e-mail

std::int64_t StringUtils::parseDate(const String* text) {
    constexpr std::size_t start = std::string_view("/Date(").size();
    return text && text->length() > start ? truncated(std::strtod(text->getCString() + start, nullptr)) : 0;
}

bool StringUtils::isEmailChar(char character) {
    return std::isalnum(static_cast<unsigned char>(character)) ||
           (character != 0 && std::string_view(".!#$%&'*+-/=?^_`{|}~").find(character) != std::string_view::npos);
}

bool StringUtils::isEmailAddressValid(const char* text) {
    return isEmailAddressValid(String::create(text));
}

bool StringUtils::isEmailAddressValid(const String* text) {
    const std::size_t at = text ? text->getText().find('@') : std::string::npos;
    if (at == std::string::npos)
        return false;
    const auto isValid = [](const std::string& part) {
        return !part.empty() && std::all_of(part.begin(), part.end(), isEmailChar);
    };
    const auto* domain = splitString(String::create(text->getText().substr(at + 1)), String::create("."));
    const auto parts = domain->all<String>();
    return isValid(text->getText().substr(0, at)) && parts.size() >= 2 && parts.size() <= 4 &&
           std::all_of(parts.begin(), parts.end(), [&](const String* part) { return isValid(part->getText()); });
}
