/*
 * Steps the director by hand and counts how often a method wrapped in a ScheduleMethodWrapper
 * runs. The service answers isRunning() from a plain flag, so a test can change its state between
 * two frames and see when the timer begins to count. The fixture works on the shared director and
 * resets it afterwards, which keeps timers of one test out of the next.
 */
#include "Classes/Utils/Time/ScheduleMethodWrapper.h"

#include <gtest/gtest.h>

#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Director/Director.h"

namespace {

struct Service : engine::Object, IsRunningProtocol {
    bool isRunning() const override { return running; }
    void work(float) { ++runs; }

    bool running = true;
    int runs = 0;
    ScheduleMethodWrapper schedule{this, &Service::work};
};

struct ScheduleMethodWrapperTest : testing::Test {
    engine::AutoreleasePool pool;
    engine::Director* director = engine::Director::sharedDirector();
    StrongPointer<Service> service = engine::autoreleased(new Service);
    // This body runs before the members are destroyed, so the director is reset while the service
    // and the pool still exist.
    ~ScheduleMethodWrapperTest() override { engine::Director::reset(); }
};

}  // namespace

TEST_F(ScheduleMethodWrapperTest, runsOnceAndStaysMarked) {
    service->schedule.scheduleOnce(0.5);
    director->stepFrame(1);
    director->stepFrame(1);
    EXPECT_EQ(service->runs, 1);
    EXPECT_TRUE(service->schedule.isScheduled());
    // Running out doesn't clear the mark by itself; it stays until somebody takes it away.
    service->schedule.markUnscheduled();
    EXPECT_FALSE(service->schedule.isScheduled());
}

TEST_F(ScheduleMethodWrapperTest, startsPausedUnlessTheOwnerRuns) {
    service->running = false;
    service->schedule.schedule(0, engine::Scheduler::forever, 0);
    director->stepFrame(1);
    EXPECT_EQ(service->runs, 0);
    // The flag is still false here, so it is the resumed target alone that lets the timer run.
    director->getScheduler()->resumeTarget(service);
    director->stepFrame(1);
    EXPECT_EQ(service->runs, 1);
    service->schedule.unschedule();
    director->stepFrame(1);
    EXPECT_EQ(service->runs, 1);
}

TEST_F(ScheduleMethodWrapperTest, beginsWhenTheOwnerRuns) {
    service->running = false;
    service->schedule.scheduleOnce(0.5);
    director->stepFrame(1);
    service->running = true;
    director->stepFrame(0.4f);  // now he is seen
    director->stepFrame(0.4f);
    EXPECT_EQ(service->runs, 0) << "the time before doesn't count";
    // Only 0.4 + 0.2 = 0.6 counts against the delay of 0.5. If the frame that first saw the owner
    // running counted too, 0.4 + 0.4 would have been enough before.
    director->stepFrame(0.2f);
    EXPECT_EQ(service->runs, 1);
}

TEST_F(ScheduleMethodWrapperTest, runsForPlainObjectsToo) {
    // Has no isRunning() to ask, and its timer has to start all the same.
    struct Plain : engine::Object {
        void work(float) { ++runs; }
        int runs = 0;
        ScheduleMethodWrapper schedule{this, &Plain::work};
    };
    const StrongPointer<Plain> plain = engine::autoreleased(new Plain);
    plain->schedule.scheduleOnce(0.5);
    director->stepFrame(1);
    EXPECT_EQ(plain->runs, 1);
}

TEST_F(ScheduleMethodWrapperTest, endsWithTheWrapper) {
    {
        // A second wrapper for the same object and method; its end must take the timer along
        // although the service lives on.
        ScheduleMethodWrapper schedule(service, &Service::work);
        schedule.schedule(0, engine::Scheduler::forever, 0);
    }
    director->stepFrame(1);
    EXPECT_EQ(service->runs, 0);
}
