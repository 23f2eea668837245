#pragma once

#include "Classes/GUI/NodeControllers/AbstractLabelCounterWrapper.h"

/// Counts whole numbers in a label.
class LabelLongLongCounterWrapper : public AbstractLabelCounterWrapper<long long, long long> {
public:
    /// In plain digits.
    static LabelLongLongCounterWrapper* create(engine::LabelProtocol* label, const char* format);
    /// In groups of three digits.
    static LabelLongLongCounterWrapper* create(engine::LabelProtocol* label, const char* format, const char* separator);
    /// The same in thousands, millions or billions where it would be longer; these may have a fraction. 0 is no limit.
    static LabelLongLongCounterWrapper* create(engine::LabelProtocol* label, const char* format,
                                               unsigned short maxLength, const char* separator, bool allowFraction);

    unsigned short getMaxLength() const { return maxLength; }
    const char* getSeparator() const { return separator.c_str(); }
    bool isAllowFraction() const { return allowFraction; }

    std::string formatDisplayedValue() override;

private:
    using AbstractLabelCounterWrapper::AbstractLabelCounterWrapper;

    unsigned short maxLength = 0;
    std::string separator = ",";
    bool allowFraction = false;
    bool plain = false;
};
