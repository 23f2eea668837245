/*
 * Writes a whole-number counter in plain digits or through StringUtils::formatAmount(). The
 * create() functions lead into one another, down to the one that takes all settings.
 */
#include "Classes/GUI/NodeControllers/LabelLongLongCounterWrapper.h"

#include "Classes/Utils/Text/StringUtils.h"

using engine::LabelProtocol;

LabelLongLongCounterWrapper* LabelLongLongCounterWrapper::create(LabelProtocol* label, const char* format) {
    auto* counter = create(label, format, ",");
    // Makes formatDisplayedValue() pass over the separator and the length; the "," above is then
    // only what getSeparator() returns.
    counter->plain = true;
    return counter;
}

LabelLongLongCounterWrapper* LabelLongLongCounterWrapper::create(LabelProtocol* label, const char* format,
                                                                 const char* separator) {
    return create(label, format, 0, separator, false);
}

LabelLongLongCounterWrapper* LabelLongLongCounterWrapper::create(LabelProtocol* label, const char* format,
                                                                 unsigned short maxLength, const char* separator,
                                                                 bool allowFraction) {
    auto* counter = engine::autoreleased(new LabelLongLongCounterWrapper(label, format));
    counter->maxLength = maxLength;
    // A std::string can't be assigned from a null pointer, so null becomes an empty separator.
    counter->separator = separator ? separator : "";
    counter->allowFraction = allowFraction;
    return counter;
}

std::string LabelLongLongCounterWrapper::formatDisplayedValue() {
    if (plain)
        return std::to_string(getShown());
    // A double holds whole numbers exactly up to 2^53, about 9e15; larger ones may be rounded
    // here, but not in the plain branch.
    const auto value = static_cast<double>(getShown());
    return StringUtils::formatAmount(value, {.separator = getSeparator(),
                                             .maxLength = maxLength,
                                             .decimals = allowFraction ? 1 : 0,
                                             .decimalMark = getSeparator()})
        ->getText();
}
