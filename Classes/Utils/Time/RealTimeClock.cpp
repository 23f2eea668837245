/*
 * Counts down by comparing the wall clock with the time at which the countdown was set, so no
 * frame time is added up. The scheduler's update() and the setters lead to report(), which first
 * offers the value to the ticked listeners and then, at zero, stops the clock and calls the
 * elapsed ones.
 */
#include "Classes/Utils/Time/RealTimeClock.h"

#include "Engine/Base/Clock.h"
#include "Engine/Director/Director.h"
#include "Engine/Scheduler/Scheduler.h"

RealTimeClock* RealTimeClock::create(double secondsLeft, double precision, double threshold) {
    auto* clock = new RealTimeClock;
    return engine::created(clock, clock->init(secondsLeft, precision, threshold));
}

bool RealTimeClock::init(double secondsLeft, double newPrecision, double newThreshold) {
    // Runs before the scheduler is known, so the clock can't tick yet; setTicking() below starts
    // it.
    setSecondsLeft(secondsLeft);
    scheduler = engine::Director::sharedDirector()->getScheduler();
    threshold = newThreshold;
    precision = newPrecision;
    setTicking(secondsLeft > 0);
    return true;
}

void RealTimeClock::setSecondsLeft(double seconds) {
    startTime = engine::Clock::seconds();
    initialValue = seconds;
    if (seconds > 0) {
        // Arms the elapsed listeners again; without this, report() stays silent on a clock that
        // has run out.
        elapsed = false;
        setTicking(true);
    }
    report(std::max(seconds, 0.0));
}

double RealTimeClock::getSecondsLeft(bool clamp) const {
    double left = initialValue - getTimePassed();
    return clamp ? std::max(left, 0.0) : left;
}

double RealTimeClock::getTimePassed() const {
    return engine::Clock::seconds() - startTime;
}

void RealTimeClock::setThreshold(double value) {
    // A lower threshold may make a change due that was held back until now, so it is checked at
    // once.
    if (std::exchange(threshold, value) > value)
        update(0);
}

void RealTimeClock::setPrecision(double value) {
    if (std::exchange(precision, value) != value)
        update(0);
}

void RealTimeClock::setTicking(bool on) {
    // Avoids scheduling twice. Turning ticking off stops only the reports: the time left goes on
    // falling with the wall clock.
    if (on == ticking || !scheduler)
        return;
    ticking = on;
    if (on)
        scheduler->scheduleUpdateForTarget(this, 0, false);
    else
        scheduler->unscheduleUpdateForTarget(this);
}

void RealTimeClock::update(float) {
    report(getSecondsLeft(true));
}

void RealTimeClock::report(double secondsLeft) {
    if (elapsed)
        return;
    StrongPointer<RealTimeClock> alive = this;  // the scheduler or a listener may let go of the clock
    reportTick(secondsLeft);
    if (secondsLeft > 0 || getSecondsLeft(true) > 0)  // a listener may have set the clock anew
        return;
    // Both flags change before the listeners are called, so one that sets a new time restarts the
    // clock and nothing here undoes it.
    elapsed = true;
    setTicking(false);
    if (elapsedCallbacks)
        elapsedCallbacks->execute();
}

void RealTimeClock::reportTick(double secondsLeft) {
    double rounded = precision > 0 ? precision * std::trunc(secondsLeft / precision) : secondsLeft;
    double change = rounded - lastReported;
    // With precision 1, threshold 5 and 60 reported last, 59.4 rounds to 59 and is held back,
    // while 55.9 rounds to 55 and is reported. A rise is reported whatever its size.
    if (change == 0 || (threshold > 0 && change < 0 && change > -threshold))
        return;
    lastReported = rounded;
    if (tickedCallbacks)
        tickedCallbacks->execute(secondsLeft);
}

void RealTimeClock::registerTimeTickedCallback(TickedDelegate* delegate) {
    if (!tickedCallbacks)
        tickedCallbacks = MulticastVoidDelegate1<double>::create();
    tickedCallbacks->add(delegate);
}

void RealTimeClock::unregisterTimeTickedCallback(TickedDelegate* delegate) {
    if (tickedCallbacks)
        tickedCallbacks->remove(delegate);
}

void RealTimeClock::registerTimeElapsedCallback(AbstractVoidDelegate0* delegate) {
    if (!elapsedCallbacks)
        elapsedCallbacks = MulticastVoidDelegate0::create();
    elapsedCallbacks->add(delegate);
}

void RealTimeClock::unregisterTimeElapsedCallback(AbstractVoidDelegate0* delegate) {
    if (elapsedCallbacks)
        elapsedCallbacks->remove(delegate);
}
