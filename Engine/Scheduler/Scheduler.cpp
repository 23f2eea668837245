#include "Engine/Scheduler/Scheduler.h"

#include <algorithm>
#include <mutex>
#include <unordered_map>
#include <utility>
#include <vector>

#include "Engine/Actions/InstantActions.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Assertion.h"
#include "Engine/Base/Clock.h"

namespace engine {

/// One selector, one call or one update() of a target.
struct Scheduler::Timer {
    Retained<Object> target;
    TimerSelector selector;
    Retained<CallWithObject> call;
    bool updates = false;
    int priority = 0;  // of an update

    float interval = 0;
    unsigned runsLeft = forever;
    double untilNextRun = 0;
    double sinceLastRun = 0;
    bool paused = false;
    bool ended = false;

    void run() {
        const auto elapsed = static_cast<float>(std::exchange(sinceLastRun, 0));
        if (call)
            call->execute();
        else if (updates)
            target->update(elapsed);
        else
            selector.call(target, elapsed);
    }

    void pass(double elapsed) {
        if (ended || paused)
            return;
        sinceLastRun += elapsed;
        untilNextRun -= elapsed;
        if (untilNextRun > Clock::rounding)
            return;
        untilNextRun = std::max(untilNextRun + interval, 0.0);  // a late run doesn't move the next one
        if (runsLeft != forever && runsLeft-- == 0)
            ended = true;
        run();
    }
};

/// The timers in running order, and per target for quick look-up.
struct Scheduler::Timers {
    using List = std::vector<std::shared_ptr<Timer>>;

    List updates;  // by priority
    List steps;    // in the order scheduled
    std::unordered_map<const Object*, List> byTarget;
    bool hasEnded = false;
    bool passing = false;

    std::mutex mutex;
    std::vector<std::function<void()>> work;

    template <class Matches>
    Timer* find(const Object* target, Matches matches) const {
        const auto known = byTarget.find(target);
        if (known == byTarget.end())
            return nullptr;
        for (const auto& timer : known->second)
            if (!timer->ended && matches(*timer))
                return timer.get();
        return nullptr;
    }

    void add(std::shared_ptr<Timer> timer) {
        byTarget[timer->target].push_back(timer);
        if (!timer->updates)
            return steps.push_back(std::move(timer));
        const auto place =
            std::upper_bound(updates.begin(), updates.end(), timer,
                             [](const auto& one, const auto& two) { return one->priority < two->priority; });
        updates.insert(place, std::move(timer));
    }

    void end(Timer* timer) {
        if (timer)
            timer->ended = hasEnded = true;
    }

    void forget(List& list) {
        List ended;  // destroyed last: letting go of targets may come back here
        const auto isEnded = [&](const std::shared_ptr<Timer>& timer) {
            if (timer->ended)
                ended.push_back(timer);
            return timer->ended;
        };
        std::erase_if(list, isEnded);
        for (const auto& timer : ended) {
            const auto known = byTarget.find(timer->target);
            if (known == byTarget.end())
                continue;
            std::erase(known->second, timer);
            if (known->second.empty())
                byTarget.erase(known);
        }
    }

    /// Lets go of what has ended, unless the lists are being walked.
    void sweep() {
        if (passing || !std::exchange(hasEnded, false))
            return;
        forget(updates);
        forget(steps);
    }

    void pass(const List& list, double elapsed) {
        const List current = list;  // what is scheduled from here on waits for the next frame
        for (const auto& timer : current) {
            timer->pass(elapsed);
            hasEnded = hasEnded || timer->ended;
        }
    }
};

Scheduler::Scheduler() : timers(std::make_unique<Timers>()) {}

Scheduler::~Scheduler() = default;

void Scheduler::scheduleSelector(TimerSelector selector, Object* target, float interval, unsigned repeat, double delay,
                                 bool paused) {
    if (!target || !selector)
        return REPORT_ASSERTION("Argument must be non-nil");
    const auto isSame = [&](const Timer& timer) { return timer.selector == selector && !timer.call && !timer.updates; };
    if (auto* known = timers->find(target, isSame)) {
        known->interval = interval;
        return;
    }
    auto timer = std::make_shared<Timer>();
    timer->target = target;
    timer->selector = selector;
    timer->interval = interval;
    timer->runsLeft = repeat;
    timer->untilNextRun = delay > 0 ? delay : interval;
    timer->paused = paused;
    timers->add(std::move(timer));
}

void Scheduler::unscheduleSelector(TimerSelector selector, Object* target) {
    timers->end(timers->find(target, [&](const Timer& timer) { return selector && timer.selector == selector; }));
    timers->sweep();
}

bool Scheduler::isScheduled(TimerSelector selector, const Object* target) const {
    return timers->find(target, [&](const Timer& timer) { return selector && timer.selector == selector; });
}

void Scheduler::scheduleCall(CallWithObject* call, Object* owner, double delay, bool paused) {
    auto timer = std::make_shared<Timer>();
    timer->target = owner;
    timer->call = call;
    timer->runsLeft = 0;
    timer->untilNextRun = std::max(delay, 0.0);
    timer->paused = paused;
    timers->add(std::move(timer));
}

void Scheduler::unscheduleCall(CallWithObject* call) {
    for (const auto& timer : timers->steps)
        if (timer->call == call)
            timers->end(timer.get());
    timers->sweep();
}

void Scheduler::scheduleUpdateForTarget(Object* target, int priority, bool paused) {
    unscheduleUpdateForTarget(target);
    auto timer = std::make_shared<Timer>();
    timer->target = target;
    timer->updates = true;
    timer->priority = priority;
    timer->paused = paused;
    timers->add(std::move(timer));
}

void Scheduler::unscheduleUpdateForTarget(Object* target) {
    timers->end(timers->find(target, [](const Timer& timer) { return timer.updates; }));
    timers->sweep();
}

void Scheduler::unscheduleAllForTarget(Object* target) {
    const auto known = timers->byTarget.find(target);
    if (known == timers->byTarget.end())
        return;
    for (const auto& timer : known->second)
        timers->end(timer.get());
    timers->sweep();
}

void Scheduler::unscheduleAll() {
    for (const auto& [target, list] : timers->byTarget)
        for (const auto& timer : list)
            timers->end(timer.get());
    timers->sweep();
}

void Scheduler::pauseTarget(Object* target) {
    const auto known = timers->byTarget.find(target);
    if (known != timers->byTarget.end())
        for (const auto& timer : known->second)
            timer->paused = true;
}

void Scheduler::resumeTarget(Object* target) {
    const auto known = timers->byTarget.find(target);
    if (known != timers->byTarget.end())
        for (const auto& timer : known->second)
            timer->paused = false;
}

bool Scheduler::isTargetPaused(const Object* target) const {
    return timers->find(target, [](const Timer&) { return true; }) &&
           !timers->find(target, [](const Timer& timer) { return !timer.paused; });
}

Array* Scheduler::pauseAllTargets() {
    auto* targets = Array::create();
    for (const auto& [target, list] : timers->byTarget) {
        if (isTargetPaused(target) || list.empty())
            continue;
        targets->addObject(list.front()->target);
        for (const auto& timer : list)
            timer->paused = true;
    }
    return targets;
}

void Scheduler::resumeTargets(const Array* targets) {
    if (targets)
        for (Object* target : *targets)
            resumeTarget(target);
}

void Scheduler::performOnMainThread(std::function<void()> work) {
    std::lock_guard lock(timers->mutex);
    timers->work.push_back(std::move(work));
}

void Scheduler::update(float elapsed) {
    std::vector<std::function<void()>> work;
    {
        std::lock_guard lock(timers->mutex);
        work.swap(timers->work);
    }
    for (const auto& function : work)
        function();

    const Retained<Scheduler> kept = this;
    const double scaled = static_cast<double>(elapsed) * timeScale;
    timers->passing = true;
    timers->pass(timers->updates, scaled);
    timers->pass(timers->steps, scaled);
    timers->passing = false;
    timers->sweep();
}

}  // namespace engine
