/*
 * Writes numbers as text by a list of items, each of which covers the values from its start range
 * up. A lookup takes the first item that the value reaches, so the list has to be sorted with
 * sortItems before anything is formatted. formatForPrice passes the item on to StringUtils and
 * gives null without one; formatStringFromNumber rounds first, formats with a blank and a dot as
 * neutral separators, and swaps in the item's own at the end.
 */
#include "Classes/Model/DisplayPolicy.h"

#include <cmath>

#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Math/Truncated.h"

using engine::String;

void DisplayPolicy::sortItems() {
    getDisplayPolicyItems()->sort([](engine::Object* one, engine::Object* other) {
        const auto start = [](engine::Object* item) {
            return engine::cast<DisplayPolicyItem>(item)->getPolicyStartRange();
        };
        return start(one) > start(other);
    });
}

DisplayPolicyItem* DisplayPolicy::displayPolicyItemForNumber(long long value) const {
    // With starts 1000000, 1000 and 0 in this order, 25000 skips the first and gets the second. In
    // ascending order the item at 0 would catch it.
    for (auto* item : getDisplayPolicyItems()->all<DisplayPolicyItem>())
        if (item->getPolicyStartRange() <= value)
            return item;
    return nullptr;
}

bool DisplayPolicy::isAvailableFormatStringFromNumber(long long value) const {
    return displayPolicyItemForNumber(value) != nullptr;
}

String* DisplayPolicy::formatForPrice(double value) const {
    // Just the lookup works on the truncated number; the formatter gets the value with its
    // fraction.
    return StringUtils::formatSeparatedByDisplayPolicy(value, displayPolicyItemForNumber(engine::truncated(value)));
}

const char* DisplayPolicy::getPolicyTypeSeparator(int type) {
    // Negative types end up as a comma too, so a caller for whom they mean "keep the default" must
    // check before the call, as takeFrom does.
    return type == 0 ? " " : type == 1 ? "." : ",";
}

namespace {

struct Separators {
    char thousands = ' ';
    char decimal = '.';

    /// Those that the item names.
    void takeFrom(const DisplayPolicyItem* item) {
        if (item->getPolicyTypeThousandSeparator() >= 0)
            thousands = *DisplayPolicy::getPolicyTypeSeparator(item->getPolicyTypeThousandSeparator());
        if (item->getPolicyTypeDecimalsDivider() >= 0)
            decimal = *DisplayPolicy::getPolicyTypeSeparator(item->getPolicyTypeDecimalsDivider());
    }
    /// Puts them in the places of " " and ".".
    std::string appliedTo(std::string number) const {
        // Both are replaced in one pass, so a dot put in for a blank is not taken for the decimal
        // point: with "." and "," the text "1 234.5" becomes "1.234,5".
        for (char& character : number)
            character = character == ' ' ? thousands : character == '.' ? decimal : character;
        return number;
    }
};

/// `rounded` divided, or the digits of `value` cut to the item's length; with " " and "." as separators.
String* formatByItem(const DisplayPolicyItem* item, double rounded, double value, bool roundUp) {
    const auto divider = item->getPolicyTypeDivider();
    if (!item->getPolicyTypeRestrictedCharactersAmount())
        return StringUtils::formatNumber(divider >= 1 ? rounded / static_cast<double>(divider) : rounded,
                                         item->getPolicyTypeDecimals(), " ", ".");
    if (item->getPolicyTypeMaxCharactersDisplay() < 1)
        return String::create();
    const auto* digits = StringUtils::modifyLongDoubleWithDelimiter(engine::truncated(value), divider, ".");
    return StringUtils::format(digits, item->getPolicyTypeMaxCharactersDisplay(), " ", ".", roundUp);
}

}  // namespace

String* DisplayPolicy::formatStringFromNumber(double value) const {
    const double rounded = std::round(value);
    // The rounded number picks the item: 999.6 already belongs to one that starts at 1000.
    const auto* item = displayPolicyItemForNumber(engine::truncated(rounded));
    if (!item)
        return StringUtils::trimLeadingTrailingSpaces(StringUtils::formatNumber(rounded, 0, " ", "."));

    Separators separators;
    separators.takeFrom(item);
    const bool roundUp = item->getPolicyTypeRounding() == 1;
    auto* text = formatByItem(item, rounded, value, roundUp);

    const int limit = item->getPolicyTypeMaxCharactersDisplay();
    if (item->getPolicyTypeRestrictedCharactersAmount() && limit >= 1 &&
        text->length() > static_cast<std::size_t>(limit)) {
        // Rounding up has carried into a new digit: the next larger item takes over.
        double carried = StringUtils::removeThousandsSeparators(text, " ")->doubleValue();
        // Undoes the division, so that the lookup sees the full magnitude: "1 000" with a divider
        // of 1000 becomes 1000000 and reaches an item that starts there.
        if (item->getPolicyTypeDivider() >= 1)
            carried = std::round(carried * static_cast<double>(item->getPolicyTypeDivider()));
        item = displayPolicyItemForNumber(engine::truncated(carried));
        if (!item)
            return String::create();
        separators.takeFrom(item);
        text = formatByItem(item, carried, carried, roundUp);
    }

    // Zeroes go while the decimal point is still the neutral dot, which is what the call looks
    // for.
    std::string shown = separators.appliedTo(StringUtils::removeTrailingZeroes(text, ".")->getText());
    // After a carry this is the larger item, so the suffix fits the new digits.
    if (const auto* shortcut = item->getPolicyTypeShortcut())
        shown += " " + shortcut->getText();
    return StringUtils::trimLeadingTrailingSpaces(String::create(std::move(shown)));
}

String* StringUtils::formatSeparatedByDisplayPolicy(double value, const DisplayPolicyItem* item) {
    return item ? formatSeparatedByDisplayPolicy(value, item->getPolicyTypeDivider(), item->getPolicyTypeDecimals(),
                                                 item->getPolicyTypeShortcut())
                : nullptr;
}
