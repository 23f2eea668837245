#pragma once

#include "Classes/GUI/NodeControllers/LabelTimerWrapper.h"

class RealTimeClock;

/// What tells a timer label the time, and lives with it.
namespace TimerUpdateProxy {

class Base : public engine::Object {
public:
    /// False without a label.
    virtual bool init(LabelTimerWrapper* timerLabel);
    /// -1 when there is nothing to tell.
    virtual double getSecondsLeft() const = 0;

protected:
    void setTimerSeconds(long long seconds);

private:
    WeakPointer<LabelTimerWrapper> label;
};

/// Follows a clock, which it doesn't hold.
class WithClock : public Base {
public:
    static WithClock* create(LabelTimerWrapper* label, RealTimeClock* clock);
    ~WithClock() override;

    using Base::init;
    virtual bool init(LabelTimerWrapper* label, RealTimeClock* newClock);
    double getSecondsLeft() const override;

private:
    void onWithClockTimerTicked(double seconds);

    WeakPointer<RealTimeClock> clock;
};

}  // namespace TimerUpdateProxy
