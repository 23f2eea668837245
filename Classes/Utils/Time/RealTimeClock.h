#pragma once

#include "Classes/Utils/Objects/Delegates.h"
#include "Engine/Forward.h"

/// A countdown on wall-clock time: neither slow frames nor time in the background make it drift.
///
/// The ticked listeners get the seconds left whenever these, rounded down to a multiple of the precision, have changed
/// by the threshold or more; the elapsed listeners are called once at zero. A ticking clock is kept by the scheduler.
class RealTimeClock : public engine::Object {
public:
    /// A precision of 0 or less rounds nothing, a threshold of 0 or less reports every change.
    static RealTimeClock* create(double secondsLeft, double precision, double threshold);

    void setSecondsLeft(double seconds);
    /// Below 0 once the time is over, unless clamped.
    double getSecondsLeft(bool clamp) const;
    double getTimePassed() const;
    double getInitialValue() const { return initialValue; }

    double getThreshold() const { return threshold; }
    void setThreshold(double value);
    double getPrecision() const { return precision; }
    void setPrecision(double value);

    bool isTicking() const { return ticking; }
    void setTicking(bool on);
    void update(float elapsed) override;

    using TickedDelegate = AbstractVoidDelegate1<double>;
    void registerTimeTickedCallback(TickedDelegate* delegate);
    void unregisterTimeTickedCallback(TickedDelegate* delegate);
    void registerTimeElapsedCallback(AbstractVoidDelegate0* delegate);
    void unregisterTimeElapsedCallback(AbstractVoidDelegate0* delegate);

protected:
    virtual bool init(double secondsLeft, double precision, double threshold);

private:
    void report(double secondsLeft);
    void reportTick(double secondsLeft);

    double threshold = -1;
    double precision = -1;
    double initialValue = 0;
    double lastReported = -1;
    double startTime = 0;
    bool ticking = false;
    bool elapsed = true;
    WeakPointer<engine::Scheduler> scheduler;
    StrongPointer<MulticastVoidDelegate1<double>> tickedCallbacks;
    StrongPointer<MulticastVoidDelegate0> elapsedCallbacks;
};
