#pragma once

#include <functional>

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Scheduler/Scheduler.h"

/// For owners of schedules that are no nodes: a schedule made while the owner isn't running starts paused.
class IsRunningProtocol {
public:
    virtual ~IsRunningProtocol() = default;
    virtual bool isRunning() const { return true; }
};

/// Owns the schedule of one selector of one target, and ends it at its own end.
class ScheduleMethodWrapper {
public:
    /// The target answers whether it is running: as an IsRunningProtocol, else as a node, else through `isRunning`.
    ScheduleMethodWrapper(engine::Object* target, engine::TimerSelector selector,
                          std::function<bool()> isRunning = nullptr);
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
    bool isReady() const;

    WeakPointer<engine::Object> target;
    engine::TimerSelector selector;
    std::function<bool()> isRunning;
    bool scheduled = false;
    WeakPointer<engine::Scheduler> scheduler;
};
