#include <gtest/gtest.h>

#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/FadeTo.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Nodes/ColorProtocol.h"

using namespace engine;

namespace {

struct Counter : Object {
    void count() { ++calls; }
    int calls = 0;
};

struct ActionsTest : testing::Test {
    AutoreleasePool pool;
    ColoredNode* node = ColoredNode::create();
    Counter* counter = autoreleased(new Counter);

    Action* count() { return CallFunction::create(counter, &Counter::count); }

    template <class T>
    T* started(T* action) {
        action->startWithTarget(node);
        return action;
    }
};

}  // namespace

TEST_F(ActionsTest, repeatsHandOnTheTimeTheyLeave) {
    auto* repeat = started(Repeat::create(Sequence::create({DelayTime::create(0.4f), count()}), 3));
    EXPECT_FLOAT_EQ(repeat->getDuration(), 1.2f);
    repeat->step(0.9f);
    EXPECT_EQ(counter->calls, 2);
    EXPECT_FALSE(repeat->isDone());
    repeat->step(0.5f);
    EXPECT_EQ(counter->calls, 3);
    EXPECT_TRUE(repeat->isDone());
    EXPECT_NEAR(repeat->getUnusedTime(), 0.2f, 1e-5f);
}

TEST_F(ActionsTest, repeatsForEver) {
    auto* timed = started(Repeat::create(Sequence::create({count(), DelayTime::create(1)})));
    for (int i = 0; i < 100; ++i)
        timed->step(0.5f);
    EXPECT_EQ(counter->calls, 51);
    auto* timeless = started(Repeat::create(count()));
    timeless->step(1);
    timeless->step(1);
    EXPECT_EQ(counter->calls, 53);
    EXPECT_FALSE(timeless->isDone());
    EXPECT_EQ(Repeat::create(nullptr), nullptr);
}

TEST_F(ActionsTest, easesBendProgressAndTheWayBack) {
    node->setOpacity(0);
    auto* repeat = Repeat::create(FadeTo::create(1, 200), 2);
    auto* ease = started(Ease::create(repeat, easing::in, 2));
    ease->step(1);
    EXPECT_EQ(node->getOpacity(), 100);  // a quarter of both, half of the first
    ease->step(1);
    EXPECT_EQ(node->getOpacity(), 200);
    EXPECT_TRUE(ease->isDone());

    auto* back = started(Ease::create(DelayTime::create(1), easing::backOut, 2)->reverse());
    EXPECT_EQ(back->getDuration(), 1);
    auto* overshooting = started(Ease::create(FadeTo::create(1, 255), easing::backOut, 2));
    overshooting->update(0.8f);
    EXPECT_EQ(node->getOpacity(), 255);
}

TEST_F(ActionsTest, showsAndHides) {
    started(SetVisible::create(false))->step(0);
    EXPECT_FALSE(node->isVisible());
    started(SetVisible::create(false)->reverse())->step(0);
    EXPECT_TRUE(node->isVisible());
}
