/*
 * Runs countdowns against a frozen engine clock and checks what listeners hear, and in which
 * order. pass() moves the clock and then steps a single frame, in which the countdown notices the
 * new time. Ticks and the end go into one list, the end as a special mark, so one comparison
 * covers both. The fixture resets the director and lets the clock run again after each test.
 */
#include "Classes/Utils/Time/RealTimeClock.h"

#include <gmock/gmock.h>

#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Clock.h"
#include "Engine/Director/Director.h"

using testing::ElementsAre;

namespace {

// Negative, so it can't be mistaken for the time left in a tick.
constexpr double elapsedMark = -100;

struct Listener : engine::Object {
    // Rounded to hundredths, so that the lists can be compared exactly.
    void ticked(double left) { heard.push_back(std::round(left * 100) / 100); }
    void elapsed() { heard.push_back(elapsedMark); }
    std::vector<double> takeHeard() { return std::exchange(heard, {}); }
    std::vector<double> heard;
};

struct RealTimeClockTest : testing::Test {
    engine::AutoreleasePool pool;
    Listener listener;

    RealTimeClockTest() { engine::Clock::freeze(1000); }
    ~RealTimeClockTest() override {
        engine::Director::reset();
        engine::Clock::thaw();
    }

    StrongPointer<RealTimeClock> clockOf(double seconds, double precision, double threshold) {
        auto* clock = RealTimeClock::create(seconds, precision, threshold);
        clock->registerTimeTickedCallback(DELEGATE(&listener, ticked));
        clock->registerTimeElapsedCallback(DELEGATE(&listener, elapsed));
        return clock;
    }

    /// Lets the time pass in one frame.
    void pass(double seconds) {
        // The frame is 0.01 seconds long whatever the clock does, so a countdown that added up
        // frame times would fail here.
        engine::Clock::advance(seconds);
        engine::Director::sharedDirector()->stepFrame(0.01f);
    }
};

}  // namespace

TEST_F(RealTimeClockTest, ticksEachSecondAndElapsesOnce) {
    auto clock = clockOf(3, 1, -1);
    // The time left after the steps is 2.75, 2.5, 1.5, 0.5, -1.5 and -2.5. The 2.5 goes unheard,
    // coming only a quarter of a second after the last report; the fifth step ends the countdown,
    // and the sixth adds nothing.
    for (double step : {0.25, 0.25, 1.0, 1.0, 2.0, 1.0})
        pass(step);
    EXPECT_THAT(listener.takeHeard(), ElementsAre(2.75, 1.5, 0.5, elapsedMark));
    EXPECT_FALSE(clock->isTicking());
    // The flag stops the value at 0. Without it the overrun shows: 3 - 5.5 = -2.5.
    EXPECT_EQ(clock->getSecondsLeft(true), 0);
    EXPECT_EQ(clock->getSecondsLeft(false), -2.5);

    clock->setSecondsLeft(0);
    EXPECT_THAT(listener.takeHeard(), ElementsAre()) << "an idle clock";
    // A new time starts the clock again and is reported at once. The long gap then gives a single
    // tick at 0 and the end, not a tick for each lost second.
    clock->setSecondsLeft(5);
    pass(600);  // in the background
    EXPECT_THAT(listener.takeHeard(), ElementsAre(5, 0, elapsedMark));
}

TEST_F(RealTimeClockTest, smallDecreasesAddUpToTheThreshold) {
    // With a threshold of 5, the first report comes at 15. The 14 and 13 that follow are too close
    // to it to be heard.
    auto clock = clockOf(20, 1, 5);
    for (int i = 0; i < 7; ++i)
        pass(1);
    EXPECT_THAT(listener.takeHeard(), ElementsAre(15));
    clock->setSecondsLeft(16);
    EXPECT_THAT(listener.takeHeard(), ElementsAre(16)) << "increases are always reported";
    pass(2);
    // The fall from 16 to 14 was below the old threshold, but is enough for the new one, so it is
    // reported without waiting for a frame.
    clock->setThreshold(1);
    EXPECT_THAT(listener.takeHeard(), ElementsAre(14)) << "at once";
}

TEST_F(RealTimeClockTest, aListenerMaySetItAnewAtZero) {
    struct Restarter : engine::Object {
        void ticked(double left) {
            // Restarts the clock from within its own tick. The clock must notice that and not
            // announce the end afterwards, which is why the list has no mark.
            if (left == 0)
                clock->setSecondsLeft(10);
        }
        StrongPointer<RealTimeClock> clock;
    } restarter;
    restarter.clock = clockOf(1, 1, -1);
    // Adds a second listener without replacing the first, which hears 0 before the restart makes
    // it hear 10.
    restarter.clock->registerTimeTickedCallback(DELEGATE(&restarter, ticked));
    pass(1);
    EXPECT_TRUE(restarter.clock->isTicking());
    EXPECT_THAT(listener.takeHeard(), ElementsAre(0, 10));
}
