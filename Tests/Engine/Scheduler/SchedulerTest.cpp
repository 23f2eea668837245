/*
 * Runs a Scheduler frame by frame and compares what ran, and in which order, with short strings.
 * Two Recorders append their name and a letter for the method to a common log; frame() clears the
 * log, updates the scheduler once and returns what was written. frames() reduces several such
 * frames to a pattern. The tests cover intervals, priorities, changes from within a timer,
 * pausing, ownership and work handed in from elsewhere.
 */
#include "Engine/Scheduler/Scheduler.h"

#include <gtest/gtest.h>

#include <functional>
#include <memory>
#include <thread>

#include "Engine/Actions/InstantActions.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/String.h"
#include "Engine/Scheduler/BackgroundWork.h"
#include "Engine/Scheduler/FrameTime.h"

using namespace engine;

namespace {

/// Writes down what runs, and does something more when told so.
class Recorder : public Object {
public:
    Recorder(std::string& log, std::string name) : log(log), name(std::move(name)) {}

    void tick(float elapsed) { run("a", elapsed); }
    void tock(float elapsed) { run("b", elapsed); }
    void take(Object* object) {
        log += name;
        // The cast is unchecked, so the object passed along has to be a String.
        log += static_cast<String*>(object)->getText();
    }
    void update(float elapsed) override { run("u", elapsed); }

    std::function<void()> onRun;
    float lastElapsed = 0;

private:
    void run(const char* what, float elapsed) {
        log += name + what;
        lastElapsed = elapsed;
        // Runs a copy, as the function may replace onRun and would otherwise destroy itself while
        // running.
        if (const auto more = onRun)
            more();
    }

    // The fixture's log is destroyed before its scheduler and pool let go of the recorders, so a
    // destructor here must not write to it.
    std::string& log;
    std::string name;
};

struct SchedulerTest : testing::Test {
    AutoreleasePool pool;
    Retained<Scheduler> scheduler = Retained<Scheduler>::adopt(new Scheduler);
    std::string log;
    Recorder* one = autoreleased(new Recorder(log, "1"));
    Recorder* two = autoreleased(new Recorder(log, "2"));

    /// What ran in this frame.
    std::string frame(float elapsed = 1 / 60.0f) {
        log.clear();
        scheduler->update(elapsed);
        return log;
    }
    /// A letter for each frame in which something ran, a dot for the others.
    std::string frames(int count, float elapsed) {
        std::string all;
        for (int i = 0; i < count; ++i)
            all += frame(elapsed).empty() ? '.' : '!';
        return all;
    }
};

const TimerSelector tick = &Recorder::tick;
const TimerSelector tock = &Recorder::tock;

}  // namespace

TEST_F(SchedulerTest, runsWithIntervalRepeatsAndDelay) {
    struct {
        float interval;
        unsigned repeat;
        double delay;
        // The repeat count comes on top of the first run: 2 gives three runs. A delay takes the
        // place of the first interval, so 0.3 s after 0.5 s runs in frames 5 and 8. Time left over
        // is kept: 0.25 s is due at 0.25, 0.5, 0.75 and 1 s, which are frames 3, 5, 8 and 10. An
        // interval shorter than a frame still gives one run per frame.
        const char* runs;  // in frames of 0.1 s
    } cases[] = {
        {0, Scheduler::forever, 0, "!!!!!!!!!!"},
        {0, 2, 0, "!!!......."},
        {0.3f, Scheduler::forever, 0, "..!..!..!."},
        {0.3f, 1, 0, "..!..!...."},
        {0.25f, Scheduler::forever, 0, "..!.!..!.!"},
        {0.3f, 1, 0.5, "....!..!.."},
        {0, 0, 0.5, "....!....."},
        {0, 0, 1.1920928955078125e-7, "!........."},
        {5, 0, 1e-8, "!........."},
        {0.01f, 2, 0, "!!!......."},
    };
    for (const auto& [interval, repeat, delay, runs] : cases) {
        scheduler->scheduleSelector(tick, one, interval, repeat, delay, false);
        EXPECT_EQ(log, "") << "nothing runs inside the call";
        EXPECT_EQ(frames(10, 0.1f), runs) << interval << " s, " << repeat << " times, after " << delay << " s";
        scheduler->unscheduleAll();
        log.clear();
    }
    scheduler->scheduleSelectorOnce(tick, one, 0.25, false);
    EXPECT_EQ(frames(5, 0.1f), "..!..");
    EXPECT_FALSE(scheduler->isScheduled(tick, one));
    EXPECT_FALSE(scheduler->holds(one));
    // The timer is told the time that really passed, three frames, and not the 0.25 s asked for.
    EXPECT_NEAR(one->lastElapsed, 0.3f, 1e-6f);
}

TEST_F(SchedulerTest, doesNotDriftFromItsInterval) {
    scheduler->scheduleSelector(tick, one, 1, false);
    int runs = 0;
    // 36000 frames of 1/60 s are 600 s. Small errors in each interval would add up to a missing or
    // additional run.
    for (int i = 0; i < 60 * 600; ++i)
        runs += frame() != "";
    EXPECT_EQ(runs, 600);
}

TEST_F(SchedulerTest, schedulingAgainOnlyChangesTheInterval) {
    scheduler->scheduleSelector(tick, one, 10, false);
    frames(2, 0.1f);
    // The 0.2 s already passed still count, so 0.4 s is reached in the second frame. The repeat
    // count, delay and pause given here have no effect.
    scheduler->scheduleSelector(tick, one, 0.4f, 0, 7, true);
    EXPECT_EQ(frames(7, 0.1f), ".!...!.");
    scheduler->unscheduleSelector(tick, one);
    scheduler->scheduleSelector(tick, one, 10, 1, 0.3, false);
    // The earlier delay of 0.3 s and the single repeat stay in force: runs in frames 3 and 5, then
    // none.
    scheduler->scheduleSelector(tick, one, 0.2f, false);
    EXPECT_EQ(frames(7, 0.1f), "..!.!..");
}

TEST_F(SchedulerTest, runsUpdatesByPriorityThenTimersInOrder) {
    scheduler->scheduleSelector(tock, two, 0, false);
    scheduler->scheduleSelector(tick, one, 0.01f, false);
    scheduler->scheduleSelector(tick, two, 0, false);
    scheduler->scheduleUpdateForTarget(two, 5, false);
    scheduler->scheduleUpdateForTarget(one, -5, false);
    EXPECT_EQ(frame(), "1u2u2b1a2a");
    // Moves the existing update behind the other one instead of adding a second.
    scheduler->scheduleUpdateForTarget(one, 6, false);
    EXPECT_EQ(frame(), "2u1u2b1a2a");
}

TEST_F(SchedulerTest, timersMayChangeAnythingWhileTheyRun) {
    for (auto* each : {one, two}) {
        scheduler->scheduleSelector(tick, each, 0, false);
        scheduler->scheduleSelector(tock, each, 0, false);
    }
    // Timers of the second target are still to come in this frame and must not run any more.
    one->onRun = [&] { scheduler->unscheduleAllForTarget(two); };
    EXPECT_EQ(frame(), "1a1b");

    one->onRun = [&] {  // itself, from now on after the other one
        // Cleared first, or the tock of the same frame would do all this again.
        one->onRun = nullptr;
        scheduler->unscheduleSelector(tick, one);
        scheduler->scheduleSelector(tick, one, 0, false);
    };
    // The timer scheduled anew waits for the next frame, where it comes after tock.
    EXPECT_EQ(frame(), "1a1b");
    EXPECT_EQ(frame(), "1b1a");

    scheduler->unscheduleAll();
    int left = 3;
    one->onRun = [&] {
        // Each run schedules the next, which has to wait for a later frame: three runs in three
        // frames, not all in one.
        if (--left > 0)
            scheduler->scheduleSelectorOnce(tick, one, 1e-8, false);
    };
    scheduler->scheduleSelectorOnce(tick, one, 1e-8, false);
    EXPECT_EQ(frames(5, 0.1f), "!!!..");
}

TEST_F(SchedulerTest, pausesTargetsWithTheTimeTheyHadLeft) {
    scheduler->scheduleSelector(tick, one, 0.5f, false);
    frames(3, 0.1f);
    scheduler->pauseTarget(one);
    scheduler->scheduleSelector(tock, one, 0, false);  // pauses with the others
    EXPECT_TRUE(scheduler->isTargetPaused(one));
    // None of this time counts: 0.3 s had passed before the pause, so 0.2 s remain and the timer
    // runs in the second frame after it.
    EXPECT_EQ(frames(9, 0.1f), ".........");
    scheduler->unscheduleSelector(tock, one);
    scheduler->resumeTarget(one);
    EXPECT_EQ(frames(3, 0.1f), ".!.");

    scheduler->scheduleSelector(tick, two, 0, true);
    const Retained<Array> paused = scheduler->pauseAllTargets();
    // The list names just the target paused by this call. The other one was paused before and
    // therefore stays so after resumeTargets().
    EXPECT_EQ(paused->count(), 1u);
    EXPECT_EQ(frames(5, 0.1f), ".....");
    scheduler->resumeTargets(paused);
    EXPECT_FALSE(scheduler->isTargetPaused(one));
    EXPECT_TRUE(scheduler->isTargetPaused(two));
}

TEST_F(SchedulerTest, holdsItsTargetsAndWhatTheyCarry) {
    const Retained<CCReferenceObject> target = one->getSelfReference();
    Retained<CCReferenceObject> carried;
    {
        AutoreleasePool inner;
        auto* object = String::create("!");
        // Tells whether the string still exists without keeping it alive.
        carried = object->getSelfReference();
        auto* held = autoreleased(new Recorder(log, "3"));
        scheduler->scheduleCall(CallWithObject::create(held, &Recorder::take, object), held, 0.15, false);
        auto* cancelled = CallWithObject::create(held, &Recorder::take, object);
        scheduler->scheduleCall(cancelled, held, 0.15, false);
        // Had this call stayed, "3!" would be written twice.
        scheduler->unscheduleCall(cancelled);
    }
    EXPECT_EQ(frame(0.1f), "");
    // The inner pool is gone, so the waiting call alone keeps the string and its receiver. Once it
    // has run, the string has to go.
    EXPECT_TRUE(carried->getReferredObject());
    EXPECT_EQ(frame(0.1f), "3!");
    EXPECT_EQ(carried->getReferredObject(), nullptr);
}

TEST_F(SchedulerTest, takesWorkFromOtherThreads) {
    scheduler->scheduleSelector(tick, one, 0.2f, false);
    scheduler->performOnMainThread([this] { log += "work "; });
    // Work that ran inside performOnMainThread() would be missing here, since frame() clears the
    // log first.
    EXPECT_EQ(frame(0.1f), "work ");
    EXPECT_EQ(frame(0.1f), "1a");
}

TEST_F(SchedulerTest, waitsForWorkOfTheSameFrameWhereTimeFollowsTheFrames) {
    FrameTime::follow(0, [] {});
    auto work = std::make_unique<BackgroundWork>();
    std::thread other([&] {
        std::this_thread::sleep_for(std::chrono::milliseconds(20));
        scheduler->performOnMainThread([this] { log += "work "; });
        // Comes after the work is handed over: the update waits as long as this object exists, and
        // without it could finish too early.
        work = nullptr;
    });
    EXPECT_EQ(frame(0.1f), "work ");
    // The thread uses local variables by reference, so it has to end before they do.
    other.join();
    FrameTime::leave();
}
