#pragma once

#include "Classes/GUI/NodeControllers/AbstractLabelCounterWrapper.h"

/// Counts sums in a label.
class LabelDoubleCounterWrapper : public AbstractLabelCounterWrapper<double, double> {
public:
    /// `formatted` is with two decimals and in groups of digits, from a trillion on without the decimals.
    static LabelDoubleCounterWrapper* create(engine::LabelProtocol* label, const char* format, bool formatted);
    std::string formatDisplayedValue() override;

protected:
    LabelDoubleCounterWrapper(engine::LabelProtocol* label, const char* format, bool formatted)
        : AbstractLabelCounterWrapper(label, format), formatted(formatted) {}

private:
    bool formatted;
};
