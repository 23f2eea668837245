/*
 * A counter of sums that replaces just the formatting step of its base, using a display policy
 * kept from creation.
 */
#pragma once

#include "Classes/GUI/NodeControllers/LabelDoubleCounterWrapper.h"
#include "Classes/Model/DisplayPolicyUtils.h"

/// Counts coins, written as the server wants figures of their kind.
class LabelBalanceCounterWrapper : public LabelDoubleCounterWrapper {
public:
    static LabelBalanceCounterWrapper* create(engine::LabelProtocol* label, const char* format,
                                              RequiredDisplayPolicyType policy);
    std::string formatDisplayedValue() override;

private:
    // The `true` for the base has no effect on the text, since formatDisplayedValue() is
    // overridden without calling the base's.
    LabelBalanceCounterWrapper(engine::LabelProtocol* label, const char* format, RequiredDisplayPolicyType policy)
        : LabelDoubleCounterWrapper(label, format, true), policy(policy) {}

    RequiredDisplayPolicyType policy;
};
