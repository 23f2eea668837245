#include "Classes/Utils/Time/ScheduleMethodWrapper.h"

#include "Engine/Base/Assertion.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Node.h"

ScheduleMethodWrapper::ScheduleMethodWrapper(engine::Object* target, engine::TimerSelector selector,
                                             std::function<bool()> isRunningGetter)
    : target(target), selector(selector), isRunning(std::move(isRunningGetter)) {
    auto* node = engine::cast<engine::Node>(target);
    if (auto* owner = dynamic_cast<IsRunningProtocol*>(target))
        isRunning = [owner] { return owner->isRunning(); };
    else if (node)
        isRunning = [node] { return node->isRunning(); };
    else if (!isRunning)
        isRunning = [] { return true; };  // nothing stops the time of other objects
    if (!target || !selector)
        REPORT_ASSERTION("All arguments are required to be non-NULL!");
    scheduler = node ? node->getScheduler() : engine::Director::sharedDirector()->getScheduler();
}

ScheduleMethodWrapper::~ScheduleMethodWrapper() {
    unschedule();
}

void ScheduleMethodWrapper::schedule(float interval, unsigned repeat, double delay) {
    if (!isReady())
        return;
    bool paused = !isRunning || !isRunning();
    scheduler->scheduleSelector(selector, target, interval, repeat, delay, paused);
    scheduled = true;
}

void ScheduleMethodWrapper::unschedule() {
    if (!scheduled || !isReady())
        return;
    scheduler->unscheduleSelector(selector, target);
    scheduled = false;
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
