#pragma once

#include "Classes/Utils/Time/RealTimeClock.h"

namespace VisualsModel {

/// Owns the clock of a count.
class AbstractCounterAnimator : public engine::Object {
protected:
    AbstractCounterAnimator();

    virtual void tick(double secondsLeft) = 0;
    virtual void elapsed() = 0;

    const StrongPointer<RealTimeClock> clock;
};

/// Lets a number of its target count to a new value, on wall-clock time. The target is held weakly.
template <class Target, class Value>
class CounterAnimator : public AbstractCounterAnimator {
public:
    using Getter = Value (Target::*)() const;
    using Setter = void (Target::*)(Value);
    using Interpolation = Value (*)(Value from, Value to, double progress);
    using Completion = void (Target::*)();

    static Value linear(Value from, Value to, double progress) { return from * (1 - progress) + to * progress; }

    /// Null without a target, a getter or a setter. The completion runs whenever the value is reached.
    static CounterAnimator* create(Target* target, Getter getter, Setter setter, Interpolation interpolation = linear,
                                   Completion completion = nullptr) {
        return target && getter && setter
                   ? engine::autoreleased(new CounterAnimator(target, getter, setter, interpolation, completion))
                   : nullptr;
    }

    /// The value that is shown, or that a running count leads to.
    Value getValue() const {
        if (clock->isTicking())
            return to;
        return target ? (target.getObject()->*getter)() : from;
    }

    /// Counts from the value on screen; 0 seconds set the new one at once.
    void updateTo(Value value, double seconds) {
        if (target && seconds > 0) {
            from = (target.getObject()->*getter)();
            to = value;
            return clock->setSecondsLeft(seconds);
        }
        clock->setTicking(false);
        if (!target)
            return;
        (target.getObject()->*setter)(value);
        elapsed();
    }

    /// Stays at the value on screen.
    void stop() { clock->setTicking(false); }

private:
    CounterAnimator(Target* target, Getter getter, Setter setter, Interpolation interpolation, Completion completion)
        : target(target), getter(getter), setter(setter), interpolation(interpolation), completion(completion) {}

    void tick(double secondsLeft) override {
        if (target)
            (target.getObject()->*setter)(interpolation(from, to, 1 - secondsLeft / clock->getInitialValue()));
        else
            clock->setTicking(false);
    }

    void elapsed() override {
        if (target && completion)
            (target.getObject()->*completion)();
    }

    WeakPointer<Target> target;
    Getter getter;
    Setter setter;
    Interpolation interpolation;
    Completion completion;
    Value from{};
    Value to{};
};

}  // namespace VisualsModel
