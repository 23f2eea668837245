#pragma once

#include <functional>
#include <limits>
#include <memory>

#include "Engine/Base/Retained.h"
#include "Engine/Base/Selector.h"

namespace engine {

class Array;
class CallWithObject;

/// Runs member functions of objects later, again and again, or every frame.
///
/// Any object can be a target; it is held while something of it is scheduled. A timer is known by its
/// target and selector. Nothing runs inside the call that schedules it. Timers due in one frame run in
/// the order in which they were scheduled, and may schedule or unschedule anything, themselves included.
class Scheduler : public Object {
public:
    static constexpr unsigned forever = std::numeric_limits<unsigned>::max();

    Scheduler();
    ~Scheduler() override;

    /// Runs the selector `repeat` + 1 times, every `interval` seconds (0: every frame). The first run
    /// comes after `delay`, or after one interval when the delay is 0. Any positive delay, however
    /// small, has passed by the next frame. What is scheduled already only gets the new interval.
    void scheduleSelector(TimerSelector selector, Object* target, float interval, unsigned repeat, double delay,
                          bool paused);
    void scheduleSelector(TimerSelector selector, Object* target, float interval, bool paused) {
        scheduleSelector(selector, target, interval, forever, 0, paused);
    }
    /// Runs the selector exactly once, `delay` seconds later.
    void scheduleSelectorOnce(TimerSelector selector, Object* target, double delay, bool paused) {
        scheduleSelector(selector, target, 0, 0, delay, paused);
    }
    void unscheduleSelector(TimerSelector selector, Object* target);
    bool isScheduled(TimerSelector selector, const Object* target) const;

    /// Executes `call` once, `delay` seconds later. It pauses and ends together with `owner`.
    void scheduleCall(CallWithObject* call, Object* owner, double delay, bool paused);
    void unscheduleCall(CallWithObject* call);

    /// Calls the target's update() every frame, lower priorities first and before all timers.
    void scheduleUpdateForTarget(Object* target, int priority, bool paused);
    void unscheduleUpdateForTarget(Object* target);

    void unscheduleAllForTarget(Object* target);
    void unscheduleAll();

    /// Stops the target's time: its timers keep what they had left. A paused target that nobody else holds any
    /// more loses its timers.
    void pauseTarget(Object* target);
    void resumeTarget(Object* target);
    /// True when the target has timers and they stand still.
    bool isTargetPaused(const Object* target) const;
    /// Whether something is scheduled for the object.
    bool holds(const Object* object) const;
    /// Pauses everything that runs and answers those targets, for resumeTargets().
    Array* pauseAllTargets();
    void resumeTargets(const Array* targets);

    /// Runs `work` at the start of the next frame. The one operation that any thread may call.
    void performOnMainThread(std::function<void()> work);

    /// One frame: runs what has become due.
    void update(float elapsed) override;

private:
    struct Target;
    struct Timer;
    struct Timers;

    std::unique_ptr<Timers> timers;
};

}  // namespace engine
