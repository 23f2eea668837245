#pragma once

#include <concepts>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <utility>

#include "Classes/Utils/Objects/Optional.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/String.h"
#include "Engine/Math/Color.h"
#include "Engine/Math/Geometry.h"

class DisplayPolicyItem;

/// How an amount is written; what isn't said is as most screens show coins: 1,234,567.
struct AmountStyle {
    const char* prefix = nullptr;
    const char* suffix = nullptr;
    const char* separator = ",";  // of thousands

    /// From here on, and from a million on, an amount is counted in thousands, millions or billions: 1,234K.
    std::optional<long long> shortenedFrom{};
    /// The characters that there is room for: what needs more is counted in the first unit that fits. 0 for no limit.
    int maxLength = 0;
    /// Of an amount that is counted in a unit, and has three digits at most: 1.5K. All but the first one are 0.
    int decimals = 0;
    const char* decimalMark = ".";
};

/// Numbers and times as the screens show them, and what configuration texts say. Numbers are shortened by cutting,
/// never by rounding. Texts and arrays in results are new; separators, prefixes and suffixes may be null.
class StringUtils {
public:
    using Text = engine::String;

    // ---- Numbers

    /// Coins, and whatever else is counted: rounds, points, prizes. Fractions are cut off.
    static Text* formatAmount(long long value, const AmountStyle& style = {});
    static Text* formatAmount(double value, const AmountStyle& style = {});
    static Text* formatAmount(std::integral auto value, const AmountStyle& style = {}) {
        return formatAmount(static_cast<long long>(value), style);
    }
    /// The same without separators.
    static Text* formatRewardValue(double value);
    /// In thousands from a thousand on: 12K.
    static Text* formatThousandSeparatorInThousands(long long value, const char* separator);
    static Text* formatThousandSeparatorInThousandsOrMillions(long long value, const char* separator);
    /// One digit a line.
    static Text* formatColumnStringSeparator(unsigned long long value, const char* separator);
    /// Shortened to `maxDigits` digits with the language's own suffixes, of which the first `suffixCount` may be used.
    static Text* formatThousandSeparatorWithSuffix(long long value, int maxDigits, Optional<long> suffixCount);
    static Text* formatThousandSeparatorWithSuffix(long long value, int maxDigits, char lastSuffix);
    static Text* formatSeparatedByDisplayPolicy(double value, long long divider, int decimals,
                                                const Text* abbreviation);
    static Text* formatSeparatedByDisplayPolicy(double value, const DisplayPolicyItem* item);

    /// Prices and factors. Below 0, `decimals` stand for six.
    static Text* formatNumber(double value, int decimals, const char* separator, const char* decimalMark);
    /// Without decimals when they would be 0.
    static Text* formatThousandSeparatorWith(double value, int decimals);
    static Text* currencyFormatThousandSeparator(double value);
    static Text* formatThousandSeparatorAndTwoDigitAfterPoint(double value);

    // Amounts in styles that had functions of their own; new code says the style to formatAmount().
    static Text* formatThousandSeparator(long long value, const char* separator, const char* suffix, bool shortcuts,
                                         long long threshold, const char* prefix);
    static Text* formatThousandSeparator(long long value);
    static Text* formatThousandSeparator(long long value, const char* separator, const char* suffix, bool shortcuts,
                                         const char* prefix);
    static Text* formatThousandSeparatorDouble(double value, const char* separator, const char* suffix, bool shortcuts,
                                               long long threshold, const char* prefix, bool ignored);
    static Text* formatThousandSeparatorDouble(double value, const char* separator, const char* suffix, bool shortcuts,
                                               const char* prefix);
    static Text* formatThousandSeparatedString(double value, unsigned short maxLength, const char* separator,
                                               const char* prefix, bool showDecimal);
    static Text* formatThousandSeparatedStringDouble(double value, unsigned short maxLength, const char* separator,
                                                     const char* prefix, bool showDecimal, const char* decimalMark,
                                                     bool twoDigits);
    static Text* formatThousandSeparatorAndTwoZerosAfterPoint(long long value);
    static Text* formatThousandSeparatorSpace(long long value);
    static Text* formatThousandSeparatorForMegaWin(double value, const char* separator, const char* suffix,
                                                   bool shortcuts, const char* prefix);
    static Text* formatThousandSeparatorForTotalWinValue(double value, const char* separator, const char* suffix,
                                                         bool shortcuts, long long threshold, const char* prefix);
    static Text* formatThousandSeparatorForBalanceValue(double value, long long threshold);
    static Text* formatThousandSeparatorForCongratulationAnimationWinValue(double value, const char* suffix,
                                                                           const char* prefix);
    static Text* formatThousandSeparatedStringForWinningLines(double value, unsigned short maxLength,
                                                              const char* separator, const char* prefix, bool ignored);
    static Text* formatThousandSeparatorForBonusWinValue(double value, unsigned short maxLength);
    static Text* formatThousandSeparatorForBonusTotalWin(double value, unsigned short maxLength);
    static Text* formatThousandSeparatorForBonusBet(double value, unsigned short maxLength);

    static constexpr const char* ONE_SUFFIX = "";
    static constexpr const char* THOUSAND_SUFFIX = "K";
    static constexpr const char* MILLION_SUFFIX = "M";
    static constexpr const char* BILLION_SUFFIX = "B";

    /// The language's marks; null or empty when it has none.
    static const char* getThousandSeparatorSymbol();
    static const char* getDecimalSeparatorSymbol();
    /// A character for each power of ten from 10 on, "." where the power has no suffix.
    static const char* getThousandSeparatorSuffixes();

    // ---- Texts that hold a number already

    static Text* addThousandsSeparators(const Text* text, const char* separator, const char* decimalMark);
    static Text* removeThousandsSeparators(const Text* text, const char* separator);
    static bool isNotZero(const Text* text);
    static Text* roundUp(const Text* text, const char* separator, const char* decimalMark);
    static Text* trimLeadingTrailingDots(const Text* text);
    static Text* trimLeadingTrailingSpaces(const Text* text);
    static Text* removeTrailingZeroes(const Text* text, const char* decimalMark);
    /// Grouped, then cut to `maxLength` characters.
    static Text* format(const Text* text, int maxLength, const char* separator, const char* decimalMark,
                        bool roundUpRest);
    /// Puts the delimiter where dividing by `scale` would put the decimal mark.
    static Text* modifyLongDoubleWithDelimiter(long long value, long long scale, const char* delimiter);

    // ---- Times in seconds

    static Text* timeStringFromSeconds(long long seconds);
    static Text* timeIncludingDaysStringFromSeconds(long long seconds);
    static Text* timeIncludingFullDaysStringFromSeconds(long long seconds);
    static Text* timeDaysStringFromSeconds(long long seconds);
    /// At least `minFields` of hours, minutes and seconds, joined by the separator.
    static Text* formatTimeSeparator(long long seconds, const char* separator, int minFields);

    // ---- Configuration texts

    /// "{12.5, -3}" has the runs 12.5 and -3.
    static engine::Array* extractNumberContainingStrings(const Text* text, bool allowPoint, bool allowMinus);
    static engine::Point stringToPoint(const Text* text);
    static engine::Size stringToSize(const Text* text);
    static std::pair<int, int> stringToPair(const Text* text);
    static engine::Array* stringToTagPath(const Text* text);
    static engine::BlendFunction stringToBlendFunc(const Text* text);
    /// Hexadecimal digits, with or without "#".
    static std::uint32_t stringToColor(const Text* text);
    static engine::Color3 colorFromRGB(std::uint32_t color);
    static engine::Color4 colorFromRGBA(std::uint32_t color);

    // ---- Values that may be texts or numbers

    static int getInt(const engine::Object* object, int missing);
    static bool getBool(const engine::Object* object, bool missing);
    static float getFloat(const engine::Object* object, float missing);
    static Text* getNumericString(engine::Object* object, Text* missing);
    static const char* getCString(const engine::Object* object, const char* missing);
    static int getIntFromStringsArray(const engine::Object* array, std::size_t index, int missing);
    static bool isString(const engine::Object* object);
    static bool isStringEmpty(const Text* text) { return !text || text->isEmpty(); }
    static bool isStringsEquals(const engine::Object* one, const engine::Object* two);
    static long long toLongLong(const Text* text);
    static engine::Dictionary* convertJsonToDict(const Text* text);

    // ---- Paths and addresses; null texts are reported and give null

    /// What follows the separator number `n` + 1 from the end.
    static Text* getLastPathComponent(const Text* text, char separator, int n);
    /// The same with "/" in an address without its scheme.
    static Text* getLastPathComponent(const Text* text, int n = 0);
    static Text* getFullPathWithoutName(const Text* text, int n);
    static Text* createStringWithoutLastPathComponent(const Text* text);
    /// An address as a key: without . / : = ?
    static Text* trimURLSpecialCharacters(const Text* text);

    // ---- Cutting and joining

    /// A final separator gives no empty piece.
    static engine::Array* splitString(const Text* text, char separator);
    /// A final separator gives one.
    static engine::Array* splitString(const Text* text, const Text* separator);
    static Text* joinString(const engine::Array* texts, const char* separator);
    static int countLinesNumber(const Text* text);
    static bool contains(const Text* text, const Text* part);
    static void replaceAll(std::string& text, std::string_view from, std::string_view to);
    static Text* stringByReplacingOccurrencesOfString(const Text* text, const char* target, const char* replacement);
    /// Replaces each key of the dictionary in braces by its text, in the text itself.
    static void replaceMarkers(Text* text, const engine::Dictionary* values);
    static Text* uppercaseString(const Text* text);
    static Text* lowercaseString(const Text* text);

    // ---- Server dates and e-mail

    /// "/Date(1500000000000)/" in milliseconds; 0 for null.
    static std::int64_t parseDate(const Text* text);
    static bool isEmailAddressValid(const Text* text);
    static bool isEmailAddressValid(const char* text);
    static bool isEmailChar(char character);
};
