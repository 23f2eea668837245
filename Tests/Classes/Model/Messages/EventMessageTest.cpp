/*
 * Checks the countdown of an event message: what its observer hears as seconds pass, how a jump in
 * time is made up for, and how long the message lives. The fixture hands out messages with a
 * running timer, and stepping the director stands in for waiting. Ticks, reminders and the end
 * land in one list, so an expectation covers their order too.
 */
#include "Classes/Model/Messages/EventMessage.h"

#include <gmock/gmock.h>

#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Director/Director.h"

using testing::ElementsAre;

namespace {

// Negative, so that neither can be mistaken for the seconds of a tick in the same list.
constexpr int reminder = -1, end = -2;

struct Observer : engine::Object, EventMessageObserver {
    void onTimerTicked(EventMessage*, int secondsLeft) override { heard.push_back(secondsLeft); }
    void onTimerRetriggered(EventMessage*) override { heard.push_back(reminder); }
    void onTimerReachedEnd(EventMessage*) override { heard.push_back(end); }
    std::vector<int> takeHeard() { return std::exchange(heard, {}); }
    std::vector<int> heard;
};

struct EventMessageTest : testing::Test {
    engine::AutoreleasePool pool;
    Observer observer;
    // Runs before the members are destroyed, so the director is reset while the observer and the
    // pool still exist.
    ~EventMessageTest() override { engine::Director::reset(); }

    StrongPointer<EventMessage> messageWith(int secondsLeft, int reminderAt) {
        auto* message = EventMessage::create();
        message->setData(EventMessageData::create());
        message->getData()->setSpecialBehavior(engine::autoreleased(new EventMessageData_::SpecialBehavior));
        message->getData()->getSpecialBehavior()->setPopupSecondsBeforeExpire(reminderAt);
        message->setSecondsLeftToExpiration(secondsLeft);
        message->addObsever(&observer);
        message->startTickTimer();
        return message;
    }

    static void pass(int seconds) {
        for (int second = 0; second < seconds; ++second)
            engine::Director::sharedDirector()->stepFrame(1);
    }
};

}  // namespace

TEST_F(EventMessageTest, countsToItsEndWithAReminder) {
    auto message = messageWith(3, 2);
    // The first second reaches 2, where the reminder comes ahead of the tick. The end replaces a
    // tick of 0, and the two spare seconds add nothing.
    pass(5);
    EXPECT_THAT(observer.takeHeard(), ElementsAre(reminder, 2, 1, end));
    EXPECT_FALSE(message->getIsTimerStarted());
}

TEST_F(EventMessageTest, catchesUpWithTheBackground) {
    struct {
        int passed, reminderAt;
        std::vector<int> heard;
    } cases[] = {{30, 15, {reminder, 10}}, {30, 5, {10}}, {50, 15, {reminder, end}}, {50, 40, {end}}};
    // Of 40 seconds 30 pass: the 10 left are under a reminder at 15 but not under one at 5. After
    // 50 the end is heard without a last tick.
    for (const auto& [passed, reminderAt, heard] : cases) {
        messageWith(40, reminderAt)->timerSecondsPassed(passed);
        EXPECT_EQ(observer.takeHeard(), heard) << passed << " s, reminder at " << reminderAt;
    }
}

TEST_F(EventMessageTest, endsUnheardWhenNobodyHoldsIt) {
    WeakPointer<EventMessage> message;
    {
        engine::AutoreleasePool frame;
        // Leaves just a weak pointer once the inner pool is gone.
        message = messageWith(3, 0).getObject();
    }
    ASSERT_TRUE(message) << "the clock still runs";
    pass(5);
    EXPECT_FALSE(message);
    EXPECT_THAT(observer.takeHeard(), ElementsAre());
}
