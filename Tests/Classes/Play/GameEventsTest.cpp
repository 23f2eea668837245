/*
 * Tests how the shared dispatcher brings game events to its subscribers, and what happens when
 * they come and go while an event is on its way. Listeners write down the messages they hear, so a
 * text shows how often each was reached. The dispatcher outlives a test, so each test has to take
 * its listeners out again.
 */
#include <gtest/gtest.h>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Rounds/GameEventsDispatcher.h"
#include "Classes/Model/Rounds/QuellarGameEventManager.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Director/Director.h"

using engine::Array;
using engine::String;

namespace {

struct GameEvents : testing::Test {
    struct Listener : engine::Object {
        void hear(const GameEvent* event) {
            messages += event->getMessage() ? event->getMessage()->getText() : "-";
            // An empty std::function would throw when called, and most listeners have no reaction.
            if (reaction)
                reaction();
        }
        std::string messages;
        std::function<void()> reaction;
    };
    static GameEventCallback* callback(Listener* listener) { return DELEGATE(listener, hear); }
    static StrongPointer<Listener> listener() { return engine::autoreleased(new Listener); }

    // Stands first, so the pool exists before the members below are set up.
    engine::AutoreleasePool pool;
    GameEventsDispatcher* dispatcher = GameEventsDispatcher::sharedInstance();
    QuellarGameEvent* event = QuellarGameEventManager::sharedManager()->ROUND_STARTED;
};

}  // namespace

TEST_F(GameEvents, knowASubscriberByItsFunction) {
    const auto one = listener();
    auto* other = QuellarGameEventManager::sharedManager()->ROUND_FINISHED;
    dispatcher->addCallbackForEvent(callback(one), event);
    // The array holds a string among the events, which must be passed over without harm.
    dispatcher->addCallbackForEvents(callback(one), Array::create({event, String::create("no event"), other}));
    dispatcher->dispatchGameEvent(event, String::create("a"));
    // Leaving the message out is not the same as passing null, which would have added a dash.
    dispatcher->dispatchGameEvent(event);
    dispatcher->dispatchGameEvent(other);
    EXPECT_EQ(one->messages, "aa");
    // The callback comes from a new call of callback(), so it has to be found by its listener and
    // function.
    dispatcher->removeCallbackForAllEvents(callback(one));
    dispatcher->dispatchGameEvent(event, nullptr);
    EXPECT_EQ(one->messages, "aa");
    EXPECT_FALSE(dispatcher->hasSubsriptionToEvent(callback(one), event));
    dispatcher->removeCallbackForAllEvents(callback(one));
}

TEST_F(GameEvents, reachThoseWhoComeMeanwhileAndNotThoseWhoGo) {
    const auto first = listener(), second = listener(), third = listener(), late = listener();
    for (const auto& each : {first, second, third})
        dispatcher->addCallbackForEvent(callback(each), event);
    // Runs in the middle of the first dispatch: second is removed before its turn and hears
    // nothing, while late still hears that same event. The next dispatch reaches third and late,
    // which makes two dashes for each.
    first->reaction = [&] {
        dispatcher->removeCallbackForAllEvents(callback(first));
        dispatcher->removeCallbackForAllEvents(callback(second));
        dispatcher->addCallbackForEvent(callback(late), event);
    };
    dispatcher->dispatchGameEvent(event, nullptr);
    dispatcher->dispatchGameEvent(event, nullptr);
    EXPECT_EQ(first->messages, "-");
    EXPECT_EQ(second->messages, "");
    EXPECT_EQ(third->messages, "--");
    EXPECT_EQ(late->messages, "--");
    for (const auto& each : {third, late})
        dispatcher->removeCallbackForAllEvents(callback(each));
}
