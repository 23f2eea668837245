/*
 * Turns the shown sum into text, either raw or in one of two styles chosen by its size.
 */
#include "Classes/GUI/NodeControllers/LabelDoubleCounterWrapper.h"

#include "Classes/Utils/Text/StringUtils.h"

LabelDoubleCounterWrapper* LabelDoubleCounterWrapper::create(engine::LabelProtocol* label, const char* format,
                                                             bool formatted) {
    return engine::autoreleased(new LabelDoubleCounterWrapper(label, format, formatted));
}

std::string LabelDoubleCounterWrapper::formatDisplayedValue() {
    static constexpr double trillion = 1e12;
    const double value = getShown();
    if (!formatted)
        return std::to_string(value);
    // 999999999999.5 still gets its decimals, while 1e12 itself goes to formatAmount(). A negative
    // sum takes the first way, however large.
    return (value < trillion ? StringUtils::formatThousandSeparatorAndTwoDigitAfterPoint(value)
                             : StringUtils::formatAmount(value))
        ->getText();
}
