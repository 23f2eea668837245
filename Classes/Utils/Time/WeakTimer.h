#pragma once

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Scheduler/Scheduler.h"

/// A timer that doesn't hold its target, as the scheduler does: for objects that are no nodes and end what they do when
/// they are let go. It ends with its owner, mostly the target itself.
class WeakTimer {
public:
    /// See Scheduler::scheduleSelector() for the selector and the times.
    WeakTimer(engine::Object* target, engine::TimerSelector selector) : target(target), selector(selector) {}
    WeakTimer(const WeakTimer&) = delete;
    WeakTimer& operator=(const WeakTimer&) = delete;
    ~WeakTimer() { stop(); }

    /// A running timer begins anew.
    void start(float interval, unsigned repeat, double delay);
    void startOnce(double delay) { start(0, 0, delay); }
    void stop();

private:
    class Run;

    WeakPointer<engine::Object> target;
    engine::TimerSelector selector;
    StrongPointer<engine::Object> run;  // what the scheduler holds
};
