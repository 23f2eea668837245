/*
 * Ties one selector's schedule to the lifetime of its wrapper, holding target and scheduler
 * weakly. If the target isn't running, the schedule is made paused. For a target that is no node,
 * a helper then polls each frame and resumes it once it runs.
 */
#include "Classes/Utils/Time/ScheduleMethodWrapper.h"

#include "Engine/Base/Assertion.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Node.h"

static bool isRunning(engine::Object* target) {
    // The protocol is asked first, so its answer also decides for a node that implements it.
    if (const auto* owner = dynamic_cast<IsRunningProtocol*>(target))
        return owner->isRunning();
    const auto* node = engine::cast<engine::Node>(target);
    return !node || node->isRunning();
}

/// Looks in each frame whether the target runs, and starts its time then. Nobody else would.
class ScheduleMethodWrapper::Start : public engine::Object {
public:
    Start(engine::Scheduler* scheduler, engine::Object* target) : scheduler(scheduler), target(target) {
        // Scheduled unpaused under the helper itself, so it gets its frames while the target's own
        // schedule is paused.
        scheduler->scheduleSelector(&Start::look, this, 0, false);
    }
    void cancel() {
        if (scheduler)
            scheduler->unscheduleAllForTarget(this);
    }

private:
    void look(float) {
        // A target that is gone doesn't return here, so the polling ends with it too.
        if (target && !isRunning(target))
            return;
        scheduler->resumeTarget(target);
        cancel();
    }

    WeakPointer<engine::Scheduler> scheduler;
    WeakPointer<engine::Object> target;
};

ScheduleMethodWrapper::ScheduleMethodWrapper(engine::Object* target, engine::TimerSelector selector)
    : target(target), selector(selector) {
    if (!target || !selector)
        REPORT_ASSERTION("All arguments are required to be non-NULL!");
    const auto* node = engine::cast<engine::Node>(target);
    scheduler = node ? node->getScheduler() : engine::Director::sharedDirector()->getScheduler();
}

ScheduleMethodWrapper::~ScheduleMethodWrapper() {
    unschedule();
}

void ScheduleMethodWrapper::schedule(float interval, unsigned repeat, double delay) {
    if (!isReady())
        return;
    const bool paused = !isRunning(target);
    scheduler->scheduleSelector(selector, target, interval, repeat, delay, paused);
    scheduled = true;
    // Drops the helper of an earlier call, so that at most one polls for this wrapper.
    forgetStart();
    if (paused && !engine::cast<engine::Node>(target.getObject()))
        start = engine::autoreleased(new Start(scheduler, target));
}

void ScheduleMethodWrapper::unschedule() {
    // Comes before the checks, so the polling ends even when the target has died.
    forgetStart();
    // The flag is tested first: a wrapper without a schedule ends without isReady() reporting an
    // assertion.
    if (!scheduled || !isReady())
        return;
    scheduler->unscheduleSelector(selector, target);
    scheduled = false;
}

void ScheduleMethodWrapper::forgetStart() {
    if (start)
        start->cancel();
    start = nullptr;
}

bool ScheduleMethodWrapper::isReady() const {
    if (!scheduler)
        REPORT_ASSERTION("Scheduler no longer available!");
    else if (!target)
        REPORT_ASSERTION("Attempting to schedule selector on dead object!");
    else
        return true;
    return false;
}
