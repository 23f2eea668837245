#pragma once

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Actions/Action.h"

/// Counts the text of a label up, or down, from a number by an amount.
class IncreaseNumberBy : public engine::IntervalAction {
public:
    /// An operation of an object that turns a number into a text: `String* Bar::balanceText(double)`.
    using Format = engine::String* (engine::Object::*)(double);

    /// Without a target or a format, and once the target is gone, whole numbers are shown.
    static IncreaseNumberBy* create(double increase, double duration, double startValue,
                                    engine::Object* formatTarget = nullptr, Format format = nullptr);
    template <std::derived_from<engine::Object> T>
    static IncreaseNumberBy* create(double increase, double duration, double startValue, engine::Object* formatTarget,
                                    engine::String* (T::*format)(double)) {
        return create(increase, duration, startValue, formatTarget, static_cast<Format>(format));
    }
    virtual bool init(double newIncrease, double duration, double newStartValue, engine::Object* newFormatTarget,
                      Format newFormat);

    float getTimeElapsed() const { return getElapsed(); }
    double getStartValue() const { return startValue; }
    double getIncrease() const { return increase; }
    /// How far the label is above the start.
    double getLastRaise() const { return lastRaise; }

    Format getFormat() const { return format; }
    /// An operation of the same target.
    void setFormat(Format newFormat) { format = newFormat; }
    template <std::derived_from<engine::Object> T>
    void setFormat(engine::String* (T::*newFormat)(double)) {
        format = static_cast<Format>(newFormat);
    }

    void update(float progress) override;
    engine::Object* copyWithZone() const override;

private:
    double startValue = 0;
    double increase = 0;
    double lastRaise = 0;
    WeakPointer<engine::Object> formatTarget;
    Format format = nullptr;
};
