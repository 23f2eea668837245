/*
 * Counts timers for selectors, calls and update()s down by the length of each frame. A timer is in
 * two lists: `updates` or `steps` gives the running order, and its target's list serves look-up
 * and pausing. Unscheduling marks a timer as ended, and sweep() removes the marked ones, though
 * not while update() walks the lists; so a callback may end any timer, its own too. Functions for
 * the main thread come through a queue under a mutex and run before the timers.
 */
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
#include "Engine/Director/Director.h"
#include "Engine/Scheduler/BackgroundWork.h"

namespace engine {

/// What is scheduled for one object. Its time passes or stands still as a whole.
struct Scheduler::Target {
    Retained<Object> object;
    std::vector<std::shared_ptr<Timer>> timers;
    bool paused = false;
};

/// One selector, one call or one update() of a target.
struct Scheduler::Timer {
    Target* target;  // outlives its timers
    TimerSelector selector;
    Retained<CallWithObject> call;
    bool updates = false;
    int priority = 0;  // of an update

    float interval = 0;
    // Counts the runs after the next one: 0 still runs once, 2 runs three times. `forever` is
    // never counted down.
    unsigned runsLeft = forever;
    double untilNextRun = 0;
    double sinceLastRun = 0;
    bool delayed = false;  // the first run waits for a delay, not for the interval
    // find() and pass() skip such a timer from the moment it is marked, long before sweep() drops
    // it.
    bool ended = false;

    // Time that has passed still counts: with 0.4 of 1 second left, a new interval of 3 leaves
    // 2.4. A first run that waits for its delay isn't moved.
    void setInterval(float seconds) {
        if (!delayed)
            untilNextRun += static_cast<double>(seconds) - interval;
        interval = seconds;
    }

    void run() {
        // Set back before the call, so that time counts anew from this run. The callback gets all
        // the time since the last one, which may be more than the interval.
        const auto elapsed = static_cast<float>(std::exchange(sinceLastRun, 0));
        if (call)
            call->execute();
        else if (updates)
            target->object->update(elapsed);
        else
            selector.call(target->object, elapsed);
    }

    void pass(double elapsed) {
        if (ended || target->paused)
            return;
        sinceLastRun += elapsed;
        untilNextRun -= elapsed;
        if (untilNextRun > Clock::rounding)
            return;
        // With an interval of 1, a run that is 0.25 late leaves 0.75 until the next. Runs that
        // were missed aren't made up for: an interval of 0.1 in a frame of 0.5 gives 0.1 - 0.5 +
        // 0.1 = -0.3, which becomes 0, so there is one run now and one in the next frame.
        untilNextRun = std::max(untilNextRun + interval, 0.0);  // a late run doesn't move the next one
        delayed = false;
        // Marked before run(), so that the callback can schedule the same selector again: find()
        // passes over this timer and a new one is added.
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
    std::unordered_map<const Object*, std::unique_ptr<Target>> targets;
    bool hasEnded = false;
    bool passing = false;

    // Guards `work` alone. The lists and targets have no lock and belong to the main thread.
    std::mutex mutex;
    std::vector<std::function<void()>> work;

    Target* findTarget(const Object* object) const {
        const auto known = targets.find(object);
        return known == targets.end() ? nullptr : known->second.get();
    }

    template <class Matches>
    Timer* find(const Object* object, Matches matches) const {
        if (const Target* target = findTarget(object))
            for (const auto& timer : target->timers)
                if (!timer->ended && matches(*timer))
                    return timer.get();
        return nullptr;
    }

    /// A timer of a target that has others pauses with them, whatever `paused` says.
    void add(Timer settings, Object* object, bool paused) {
        // Timers that have ended don't count, even if they aren't swept yet. A target left with
        // only those takes `paused` afresh.
        const bool isFirst = !find(object, [](const Timer&) { return true; });
        auto& target = targets[object];
        if (!target)
            target = std::make_unique<Target>();
        target->object = object;
        if (isFirst)
            target->paused = paused;

        auto timer = std::make_shared<Timer>(std::move(settings));
        timer->target = target.get();
        target->timers.push_back(timer);
        if (!timer->updates)
            return steps.push_back(std::move(timer));
        // Goes behind those of the same priority, so that equals run in the order they came: a new
        // 2 among 1, 2, 2, 5 lands before the 5.
        const auto place =
            std::upper_bound(updates.begin(), updates.end(), timer,
                             [](const auto& one, const auto& two) { return one->priority < two->priority; });
        updates.insert(place, std::move(timer));
    }

    void end(Timer* timer) {
        if (timer)
            timer->ended = hasEnded = true;
    }

    void endAll(const Target& target) {
        for (const auto& timer : target.timers)
            end(timer.get());
    }

    /// Lets go of what has ended, unless the lists are being walked.
    void sweep() {
        // The order of the two tests matters: while the lists are walked, hasEnded stays set, and
        // the sweep at the end of update() still finds its work.
        if (passing || !std::exchange(hasEnded, false))
            return;
        const auto isEnded = [](const std::shared_ptr<Timer>& timer) { return timer->ended; };
        List ended;  // both destroyed last: letting go of objects may come back here
        std::vector<std::unique_ptr<Target>> left;
        for (List* list : {&updates, &steps}) {
            std::copy_if(list->begin(), list->end(), std::back_inserter(ended), isEnded);
            std::erase_if(*list, isEnded);
        }
        for (const auto& timer : ended) {
            Target* target = timer->target;
            std::erase(target->timers, timer);
            // Several timers of one target may end together; the target leaves the map with the
            // last of them. `left` keeps it alive until the loop is over, because releasing its
            // object can run other code.
            if (target->timers.empty())
                left.push_back(std::move(targets.extract(target->object).mapped()));
        }
    }

    void pass(const List& list, double elapsed) {
        const List current = list;  // what is scheduled from here on waits for the next frame
        for (const auto& timer : current) {
            timer->pass(elapsed);
            // A timer that has used up its runs marks itself without end(), so the flag for
            // sweep() is set here.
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
    if (auto* known = timers->find(target, [&](const Timer& timer) { return timer.selector == selector; }))
        return known->setInterval(interval);
    // An interval of 2 with a delay of 0.5 runs at 0.5, 2.5, 4.5 and so on.
    timers->add({.selector = selector,
                 .interval = interval,
                 .runsLeft = repeat,
                 .untilNextRun = delay > 0 ? delay : interval,
                 .delayed = delay > 0},
                target, paused);
}

void Scheduler::unscheduleSelector(TimerSelector selector, Object* target) {
    // An empty selector ends nothing. Timers of calls and updates have no selector set either and
    // must not be taken for a match.
    timers->end(timers->find(target, [&](const Timer& timer) { return selector && timer.selector == selector; }));
    timers->sweep();
}

bool Scheduler::isScheduled(TimerSelector selector, const Object* target) const {
    return timers->find(target, [&](const Timer& timer) { return selector && timer.selector == selector; });
}

void Scheduler::scheduleCall(CallWithObject* call, Object* owner, double delay, bool paused) {
    // There is no look-up here: the same call scheduled twice is executed twice. A negative delay
    // counts as 0.
    timers->add({.call = call, .runsLeft = 0, .untilNextRun = std::max(delay, 0.0)}, owner, paused);
}

void Scheduler::unscheduleCall(CallWithObject* call) {
    // Without an owner to look under, the whole list is walked. end() only marks, so the list
    // stays as it is until the sweep after the loop.
    for (const auto& timer : timers->steps)
        if (timer->call == call)
            timers->end(timer.get());
    timers->sweep();
}

void Scheduler::scheduleUpdateForTarget(Object* target, int priority, bool paused) {
    // The earlier update ends first, since `updates` is put in order only on insertion: a new
    // priority needs a new place.
    unscheduleUpdateForTarget(target);
    timers->add({.updates = true, .priority = priority}, target, paused);
}

void Scheduler::unscheduleUpdateForTarget(Object* target) {
    timers->end(timers->find(target, [](const Timer& timer) { return timer.updates; }));
    timers->sweep();
}

void Scheduler::unscheduleAllForTarget(Object* object) {
    if (const Target* target = timers->findTarget(object))
        timers->endAll(*target);
    timers->sweep();
}

void Scheduler::unscheduleAll() {
    for (const auto& [object, target] : timers->targets)
        timers->endAll(*target);
    timers->sweep();
}

void Scheduler::pauseTarget(Object* object) {
    if (Target* target = timers->findTarget(object))
        target->paused = true;
}

void Scheduler::resumeTarget(Object* object) {
    if (Target* target = timers->findTarget(object))
        target->paused = false;
}

bool Scheduler::isTargetPaused(const Object* object) const {
    const Target* target = timers->findTarget(object);
    return target && target->paused;
}

bool Scheduler::holds(const Object* object) const {
    return timers->findTarget(object);
}

Array* Scheduler::pauseAllTargets() {
    auto* paused = Array::create();
    // exchange() tells the former state. A target that was paused before isn't in the answer, so
    // resumeTargets() leaves it paused.
    for (const auto& [object, target] : timers->targets)
        if (!std::exchange(target->paused, true))
            paused->addObject(target->object);
    return paused;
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
    // Comes before the queue is emptied, so that functions which threads add while the frame waits
    // for them still run in this frame.
    BackgroundWork::keepToFrames();
    std::vector<std::function<void()>> work;
    {
        // The queue is taken under the lock but run without it: a function may call
        // performOnMainThread() itself, which locks the same mutex. What it adds waits for the
        // next frame.
        std::lock_guard lock(timers->mutex);
        work.swap(timers->work);
    }
    for (const auto& function : work)
        function();

    // A callback may let go of the last reference to the scheduler; this one lasts until the sweep
    // is done.
    const Retained<Scheduler> kept = this;
    for (const auto& [object, target] : timers->targets)
        if (target->paused && Director::isForgotten(target->object))
            timers->endAll(*target);
    // From here on sweep() does nothing, so the targets that the copied lists' timers point to
    // stay alive during both walks.
    timers->passing = true;
    timers->pass(timers->updates, elapsed);
    timers->pass(timers->steps, elapsed);
    timers->passing = false;
    timers->sweep();
}

}  // namespace engine
