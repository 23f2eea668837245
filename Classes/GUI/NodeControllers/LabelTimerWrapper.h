#pragma once

#include "Classes/GUI/NodeControllers/AbstractLabelCounterWrapper.h"

namespace TimerUpdateProxy {
class Base;
}

/// A countdown in a label. It runs by itself, or shows what a clock or a message tells.
class LabelTimerWrapper : public AbstractLabelCounterWrapper<long long, double> {
public:
    /// A label that has such a timer already keeps it. `hideAtZero` hides the label when the time is over; `fullDays`
    /// writes days as "1D".
    static LabelTimerWrapper* create(engine::LabelProtocol* label, const char* format, bool days, bool hours,
                                     int fractionDigits, bool hideAtZero, bool fullDays);
    ~LabelTimerWrapper() override;

    void setSecondsLeft(long long seconds);
    /// The source is held, and can be shown at once.
    void setUpdateSource(TimerUpdateProxy::Base* source, bool applyNow);

    std::string formatDisplayedValue() override;
    void applyMutation(engine::LabelProtocol* label) override;

private:
    using AbstractLabelCounterWrapper::AbstractLabelCounterWrapper;

    bool fullDays = false;
    bool days = false;
    bool hours = false;
    int fractionDigits = 0;
    bool hideAtZero = false;
    StrongPointer<TimerUpdateProxy::Base> updateSource;
};
