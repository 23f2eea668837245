#pragma once

#include "Classes/GUI/NodeControllers/AbstractLabelCounterWrapper.h"

namespace TimerUpdateProxy {
class Base;
}

struct TimerStyle {
    bool days = false;
    bool hours = false;  // also when there are none left
    int fractionDigits = 0;
    bool hideAtZero = false;  // hides the label when the time is over
    bool fullDays = false;    // writes days as "1D"
};

/// A countdown in a label. It runs by itself, or shows what a clock or a message tells.
class LabelTimerWrapper : public AbstractLabelCounterWrapper<long long, double> {
public:
    /// A label that has such a timer already keeps it.
    static LabelTimerWrapper* create(engine::LabelProtocol* label, const char* format, const TimerStyle& style = {});
    ~LabelTimerWrapper() override;

    void setSecondsLeft(long long seconds);
    /// The source is held, and can be shown at once.
    void setUpdateSource(TimerUpdateProxy::Base* source, bool applyNow);

    std::string formatDisplayedValue() override;
    void applyMutation(engine::LabelProtocol* label) override;

private:
    using AbstractLabelCounterWrapper::AbstractLabelCounterWrapper;

    TimerStyle style;
    StrongPointer<TimerUpdateProxy::Base> updateSource;
};
