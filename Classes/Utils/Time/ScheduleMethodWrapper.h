#pragma once

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Scheduler/Scheduler.h"

/// For owners of schedules that are no nodes, and run only at times.
class IsRunningProtocol {
public:
    virtual ~IsRunningProtocol() = default;
    virtual bool isRunning() const { return true; }
};

/// Owns the schedule of one selector of one target, and ends it at its own end.
///
/// A schedule made while the target isn't running starts when it runs. Nodes know that by themselves; other targets say
/// it as an IsRunningProtocol, and always run otherwise.
class ScheduleMethodWrapper {
public:
    ScheduleMethodWrapper(engine::Object* target, engine::TimerSelector selector);
    ScheduleMethodWrapper(const ScheduleMethodWrapper&) = delete;
    ScheduleMethodWrapper& operator=(const ScheduleMethodWrapper&) = delete;
    virtual ~ScheduleMethodWrapper();

    /// See Scheduler::scheduleSelector().
    void schedule(float interval, unsigned repeat, double delay);
    void scheduleOnce(double delay) { schedule(0, 0, delay); }
    void unschedule();

    /// Stays true when a one-shot selector has run, until markUnscheduled().
    bool isScheduled() const { return scheduled; }
    void markUnscheduled() { scheduled = false; }

private:
    class Start;

    bool isReady() const;
    void forgetStart();

    WeakPointer<engine::Object> target;
    engine::TimerSelector selector;
    bool scheduled = false;
    WeakPointer<engine::Scheduler> scheduler;
    StrongPointer<Start> start;  // of a target that doesn't run yet
};
