/*
 * Writes the shown amount of a coin counter by the display policy given at creation; the counting
 * itself is left to the base classes.
 */
#include "Classes/GUI/NodeControllers/LabelBalanceCounterWrapper.h"

LabelBalanceCounterWrapper* LabelBalanceCounterWrapper::create(engine::LabelProtocol* label, const char* format,
                                                               RequiredDisplayPolicyType policy) {
    return engine::autoreleased(new LabelBalanceCounterWrapper(label, format, policy));
}

std::string LabelBalanceCounterWrapper::formatDisplayedValue() {
    return DisplayPolicyUtils::formatValueForDisplayPolicyType(getShown(), policy)->getText();
}
