#include "Classes/Utils/Text/StringUtils.h"

#include <algorithm>
#include <cctype>
#include <cmath>
#include <cstdlib>

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Engine/Math/Truncated.h"

// How amounts are written.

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

constexpr Unit units[] = {{1, StringUtils::ONE_SUFFIX},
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
    auto* localizer = locator()->getLocalizer();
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
    std::string result = grouped(number.substr(0, point), orEmpty(separator));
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
