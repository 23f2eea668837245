/*
 * Puts a small object between the scheduler and the target, so that the scheduler holds only the
 * former. Each start makes a new one, and stopping unschedules and drops it.
 */
#include "Classes/Utils/Time/WeakTimer.h"

#include "Engine/Director/Director.h"

class WeakTimer::Run : public engine::Object {
public:
    Run(engine::Object* target, engine::TimerSelector selector) : target(target), selector(selector) {}

    void tick(float elapsed) {
        // Holds the target during the call, since the selector may release its last other owner.
        const StrongPointer<engine::Object> kept = target;
        selector.call(kept, elapsed);
    }

private:
    WeakPointer<engine::Object> target;
    engine::TimerSelector selector;
};

void WeakTimer::start(float interval, unsigned repeat, double delay) {
    stop();
    run = engine::autoreleased(new Run(target, selector));
    engine::Director::sharedDirector()->getScheduler()->scheduleSelector(&Run::tick, run, interval, repeat, delay,
                                                                         false);
}

void WeakTimer::stop() {
    if (run)
        engine::Director::sharedDirector()->getScheduler()->unscheduleAllForTarget(run);
    run = nullptr;
}
