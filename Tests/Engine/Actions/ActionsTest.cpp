/*
 * Tests actions on their own, without a director or manager. A test attaches an action to the
 * fixture's node with started(), drives it either with step() in seconds or with update() as a
 * progress from 0 to 1, and compares the node's values or the number of calls on the counter.
 * run() does the whole way from start to stop and answers the time that the last step had left
 * over. Much of it is about time: what a group or a repeat doesn't use must reach the next action,
 * whatever the length of a frame.
 */
#include <gtest/gtest.h>

#include <cmath>
#include <limits>

#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/TurnCamera.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Nodes/ColorProtocol.h"
#include "Engine/Nodes/ProgressTimer.h"

using namespace engine;

namespace {

struct Counter : Object {
    void count() { ++calls; }
    int calls = 0;
};

/// Ends when it is told to, however long it takes.
struct Waiting : IntervalAction {
    // Replaces the question of elapsed time altogether, so a group that holds this can't finish by
    // looking at durations alone.
    bool isDone() const override { return over; }
    Object* copyWithZone() const override { return nullptr; }
    bool over = false;
};

struct ActionsTest : testing::Test {
    // Has to stay the first member: the node and the counter are made while it exists, and it is
    // destroyed after the other members.
    AutoreleasePool pool;
    ColoredNode* node = ColoredNode::create();
    Counter* counter = autoreleased(new Counter);

    // Makes a new action on each call, all raising the same counter, so one group can hold several
    // of them.
    Action* count() { return CallFunction::create(counter, &Counter::count); }

    template <class T>
    T* started(T* action) {
        action->startWithTarget(node);
        return action;
    }

    /// Steps to the end and answers the time left over.
    float run(Action* action, float frame = 1 / 60.0f) {
        started(action);
        // The limit turns an action that never ends into a failed expectation instead of a test
        // that hangs.
        for (int frames = 0; !action->isDone() && frames < 100000; ++frames)
            action->step(frame);
        EXPECT_TRUE(action->isDone());
        // Read before stop(), so the answer doesn't depend on what stopping resets.
        const float unused = action->getUnusedTime();
        action->stop();
        return unused;
    }
};

constexpr float noNumber = std::numeric_limits<float>::quiet_NaN();

}  // namespace

TEST_F(ActionsTest, changeValuesToTheirEndAndBack) {
    auto* timer = ProgressTimer::create(Sprite::create());
    const auto numbers = [&] {
        // The places in this list are what the cases below refer to: position from 0, anchor from
        // 2, scale from 4, rotation from 6, skew from 8, opacity at 10, red and blue at 11 and 12.
        // Green is not compared.
        return std::vector<float>{node->getPositionX(),
                                  node->getPositionY(),
                                  node->getAnchorPoint().x,
                                  node->getAnchorPoint().y,
                                  node->getScaleX(),
                                  node->getScaleY(),
                                  node->getRotationX(),
                                  node->getRotationY(),
                                  node->getSkewX(),
                                  node->getSkewY(),
                                  static_cast<float>(node->getOpacity()),
                                  static_cast<float>(node->getColor().red),
                                  static_cast<float>(node->getColor().blue)};
    };
    // Has to match what reset() sets, in the order of numbers().
    const std::vector<float> before{10, 20, 0.5f, 0, 2, 4, 30, 40, 1, 2, 100, 50, 60};
    const auto reset = [&] {
        node->setPosition(10, 20);
        node->setAnchorPoint(0.5f, 0);
        node->setScale(2, 4);
        node->setRotationX(30);
        node->setRotationY(40);
        node->setSkewX(1);
        node->setSkewY(2);
        node->setOpacity(100);
        node->setColor({50, 55, 60});
    };
    struct {
        Action* action;
        // The end values replace the numbers from here on and all others must stay as they were,
        // so a case also shows that an action touches nothing else. With 13, the length of the
        // list, and no end values nothing is replaced.
        std::size_t first;  // of the numbers that change
        // For the relative actions this is start plus change: a tint by -20 and 100 turns 50 and
        // 60 into 30 and 160. A scale multiplies instead, so 2 and 4 by {3, 0.5} give 6 and 2.
        std::vector<float> end;
        bool hasWayBack;
    } cases[] = {
        {MoveTo::create(0.3f, {0.1f, 0.7f}), 0, {0.1f, 0.7f}, false},
        {MoveBy::create(0.3f, {5, -5}), 0, {15, 15}, true},
        {JumpTo::create(0.3f, {30, 40}, 100, 3), 0, {30, 40}, false},
        {JumpBy::create(0.3f, {30, 40}, 100, 3), 0, {40, 60}, true},
        {BezierTo::create(0.3f, {{0, 100}, {50, 100}, {50, 0}}), 0, {50, 0}, false},
        {BezierBy::create(0.3f, {{0, 100}, {50, 100}, {50, 0}}), 0, {60, 20}, true},
        {AnchorPointTo::create(0.3f, {1, 1}), 2, {1, 1}, false},
        {AnchorPointBy::create(0.3f, {1, 1}), 2, {1.5f, 1}, true},
        {ScaleTo::create(0.3f, 3), 4, {3, 3}, false},
        {ScaleTo::create(0.3f, {3, 5}), 4, {3, 5}, false},
        {ScaleBy::create(0.3f, {3, 0.5f}), 4, {6, 2}, true},
        {RotateTo::create(0.3f, 350), 6, {350, 350}, false},
        {RotateBy::create(0.3f, {720, 90}), 6, {750, 130}, true},
        {SkewTo::create(0.3f, {-15, 0}), 8, {-15, 0}, false},
        {SkewBy::create(0.3f, {-15, 0}), 8, {-14, 2}, true},
        {FadeTo::create(0.3f, 200), 10, {200}, false},
        {FadeIn::create(0.3f), 10, {255}, false},
        {FadeOut::create(0.3f), 10, {0}, false},
        {TintTo::create(0.3f, {1, 2, 3}), 11, {1, 3}, false},
        {TintBy::create(0.3f, {-20, 0, 100}), 11, {30, 160}, true},
        {ProgressTo::create(0.3f, 70), 13, {}, false},  // the node has no percentage
    };
    for (const auto& [action, first, end, hasWayBack] : cases) {
        const auto index = &action - &cases[0].action;
        // The copy is made before the original runs, so it is the copy of an action that has not
        // started yet.
        for (Action* one : {action, action->copy()}) {
            reset();
            // 0.07 doesn't divide 0.3: the fifth step arrives at 0.35. The end must be met exactly
            // all the same, which is why the comparison below allows no tolerance.
            run(one, 0.07f);
            auto expected = before;
            std::copy(end.begin(), end.end(), expected.begin() + static_cast<std::ptrdiff_t>(first));
            EXPECT_EQ(numbers(), expected) << "case " << index;
        }
        if (!hasWayBack)
            continue;
        // There is no reset before this: the node still stands where the copy left it, and the way
        // back has to lead from there to the start. Taking a change away again may round, hence
        // the tolerance.
        run(action->reverse(), 0.07f);
        for (std::size_t i = 0; i < before.size(); ++i)
            EXPECT_NEAR(numbers()[i], before[i], 1e-4) << "case " << index;
    }

    auto* fill = ProgressFromTo::create(1, 20, 60);
    // The first value is set on starting, before any step. Half of the way from 20 to 60 is then
    // 40.
    fill->startWithTarget(timer);
    EXPECT_EQ(timer->getPercentage(), 20);
    fill->step(0.5f);
    EXPECT_EQ(timer->getPercentage(), 40);
}

TEST_F(ActionsTest, applyTheirEndAtOnceWhenTheyTakeNoTime) {
    // Nothing, next to nothing, less than nothing and no number at all. A step of zero seconds has
    // to be enough for each, though elapsed time divided by duration would be 0 / 0 in the first
    // case.
    for (const float duration : {0.0f, 1e-9f, -3.0f, noNumber}) {
        node->setPosition(0, 0);
        auto* action = started(MoveTo::create(duration, {7, 7}));
        action->step(0);
        EXPECT_EQ(node->getPositionX(), 7) << duration;
        EXPECT_TRUE(action->isDone()) << duration;
    }
}

TEST_F(ActionsTest, movesAddUpWithOthersAndWithOutsideChanges) {
    auto* right = started(MoveBy::create(1, {100, 0}));
    // Though it names a goal, it adds its changes to where the node is. So x ends at the 100 of
    // the other move, and y at 50 plus the 1000 from outside.
    auto* up = started(MoveTo::create(2, {0, 50}));
    auto* anchor = started(AnchorPointBy::create(1, {1, 1}));
    // 120 steps of 1/60 make two seconds. The move to the right and the anchor are done after one,
    // hence the question before each step.
    for (int i = 0; i < 120; ++i) {
        if (i == 30) {
            node->setPosition(node->getPosition() + Point{0, 1000});
            // Comes on top of the 1 that the action adds, which gives the 6 below.
            node->setAnchorPoint(node->getAnchorPoint() + Point{0, 5});
        }
        for (Action* action : {static_cast<Action*>(right), static_cast<Action*>(up), static_cast<Action*>(anchor)})
            if (!action->isDone())
                action->step(1 / 60.0f);
    }
    EXPECT_NEAR(node->getPositionX(), 100, 1e-2);
    EXPECT_NEAR(node->getPositionY(), 1050, 1e-2);
    EXPECT_NEAR(node->getAnchorPoint().y, 6, 1e-4);
}

TEST_F(ActionsTest, turnTheShorterWayRound) {
    struct {
        // The start is shifted by whole turns until it is near the goal, and the goal stays as
        // given. From 350 to 10 it goes from -10, with 0 in the middle; from 10 to 350 it goes
        // from 370, with 360 in the middle; and -725 becomes -5, half of which is -2.5.
        float from, to, middle;
    } cases[] = {{350, 10, 0}, {10, 350, 360}, {-725, 0, -2.5f}, {30, 90, 60}};
    for (auto [from, to, middle] : cases) {
        node->setRotation(from);
        auto* action = started(RotateTo::create(1, to));
        action->step(0.5f);
        EXPECT_FLOAT_EQ(node->getRotation(), middle) << "from " << from << " to " << to;
    }
}

TEST_F(ActionsTest, fadeInStartsFromNothingUnlessHalfWay) {
    struct {
        // A fully visible node begins at 0, so half way is 127.5, rounded to 128. At 101 it goes
        // on from there: (101 + 255) / 2 = 178.
        std::uint8_t before, middle;
    } cases[] = {{255, 128}, {0, 128}, {101, 178}};
    for (auto [before, middle] : cases) {
        node->setOpacity(before);
        started(FadeIn::create(1))->step(0.5f);
        EXPECT_EQ(node->getOpacity(), middle) << int{before};
    }
}

TEST_F(ActionsTest, pathsLeadTheSameWayBack) {
    auto* way = BezierBy::create(1, {{0, 90}, {30, 60}, {60, 30}});
    started(way)->update(0.25f);
    const Point quarter = node->getPosition();
    // At a quarter the second control point weighs 3 * 0.25² * 0.75 = 0.140625 and the end 0.25³ =
    // 0.015625. The first control point has x = 0 and adds nothing.
    EXPECT_NEAR(quarter.x, 0.140625f * 30 + 0.015625f * 60, 1e-4);
    way->update(1);
    // Starts from the end of the way, so three quarters back is the same place as one quarter
    // forth.
    started(way->reverse())->update(0.75f);
    EXPECT_NEAR(node->getPosition().distance(quarter), 0, 1e-4);

    node->setPosition(0, 0);
    // A quarter of the whole is the middle of the first of two jumps, so the node is at the full
    // height of 40.
    started(JumpBy::create(1, {100, 0}, 40, 2))->update(0.25f);
    EXPECT_EQ(node->getPosition(), (Point{25, 40}));
}

TEST_F(ActionsTest, blinkEndsAsItBegan) {
    auto* blink = started(Blink::create(1, 2));
    std::string shown;
    for (int i = 0; i < 8; ++i) {
        // Each blink takes 0.5 seconds, hidden in its first half and shown in the second. 0.125 is
        // hidden, 0.25 and 0.375 are shown, and 0.5 already belongs to the next blink. At the end
        // the node is shown again rather than beginning a third one.
        blink->step(0.125f);
        shown += node->isVisible() ? '+' : '-';
    }
    EXPECT_EQ(shown, "-++--+++");
    EXPECT_TRUE(blink->isDone());
    blink = started(Blink::create(1, 2));
    blink->step(0.1f);
    EXPECT_FALSE(node->isVisible());
    // Stopped while hidden, it has to give back the visibility that it found.
    blink->stop();
    EXPECT_TRUE(node->isVisible());
}

TEST_F(ActionsTest, sequencesDontDriftWithTheFrameRate) {
    // The last of these is longer than the whole sequence, so a single step has to run all 300
    // parts.
    for (const float frame : {1 / 60.0f, 1 / 7.0f, 0.011f, 3.0f}) {
        counter->calls = 0;
        auto* all = Array::create();
        for (int i = 0; i < 100; ++i) {
            all->addObject(DelayTime::create(0.013f));
            all->addObject(count());
            // A group in parallel lasts as long as its longest member, here 0.007. With the delay
            // of 0.013 that is 0.02 for each round and 2 seconds for 100.
            all->addObject(Spawn::create({MoveBy::create(0.007f, {1, 0}), DelayTime::create(0.002f)}));
        }
        auto* sequence = Sequence::create(all);
        EXPECT_NEAR(sequence->getDuration(), 2, 1e-4);
        // The small amount taken off keeps a quotient that rounding put just above a whole number
        // from asking for one frame more. It gives 120, 14, 182 and 1 frames.
        const int needed = static_cast<int>(std::ceil(2 / frame - 1e-3));
        started(sequence);
        for (int i = 0; i < needed; ++i) {
            // Also asked before the last frame, so being done too early fails just like being done
            // too late.
            EXPECT_FALSE(sequence->isDone());
            sequence->step(frame);
        }
        EXPECT_TRUE(sequence->isDone()) << frame;
        EXPECT_EQ(counter->calls, 100);
        // With frames of 3 seconds one is left over, with 0.011 it is 182 * 0.011 - 2 = 0.002.
        EXPECT_NEAR(sequence->getUnusedTime(), static_cast<float>(needed) * frame - 2, 1e-3);
    }
    // The position isn't reset between the four frame lengths, so 4 * 100 moves by 1 add up.
    EXPECT_NEAR(node->getPositionX(), 400, 1e-2);
}

TEST_F(ActionsTest, aStepIsOverWhenItSaysSo) {
    auto* waiting = autoreleased(new Waiting);
    auto* sequence = started(Sequence::create({waiting, count()}));
    // Here the call doesn't have to wait for its neighbour, while in the sequence it comes after
    // it. That is why there is one call before the end of waiting and two afterwards.
    auto* together = started(Spawn::create({count(), DelayTime::create(0.1f), waiting}));
    for (int i = 0; i < 5; ++i) {
        sequence->step(1);
        together->step(1);
    }
    EXPECT_EQ(counter->calls, 1);
    EXPECT_FALSE(together->isDone());
    waiting->over = true;
    sequence->step(1);
    together->step(1);
    EXPECT_EQ(counter->calls, 2);
    EXPECT_TRUE(sequence->isDone());
    EXPECT_TRUE(together->isDone());
}

TEST_F(ActionsTest, repeatsHandOnTheTimeTheyLeave) {
    auto* repeat = started(Repeat::create(Sequence::create({DelayTime::create(0.4f), count()}), 3));
    EXPECT_FLOAT_EQ(repeat->getDuration(), 1.2f);
    // 0.9 holds two rounds of 0.4 and leaves 0.1 for the third. The next 0.5 makes 1.4 in all,
    // which is 0.2 more than the three rounds need.
    repeat->step(0.9f);
    EXPECT_EQ(counter->calls, 2);
    EXPECT_FALSE(repeat->isDone());
    repeat->step(0.5f);
    EXPECT_EQ(counter->calls, 3);
    EXPECT_TRUE(repeat->isDone());
    EXPECT_NEAR(repeat->getUnusedTime(), 0.2f, 1e-5f);
}

TEST_F(ActionsTest, repeatsForEver) {
    // Counts so large that a total duration or a number of rounds must not be trusted to fit a
    // smaller type; each has to behave as if it had no end.
    for (const unsigned times : {Repeat::forever, Repeat::forever - 1, 2147483647u}) {
        counter->calls = 0;
        auto* timed = started(Repeat::create(Sequence::create({count(), DelayTime::create(1)}), times));
        for (int i = 0; i < 100; ++i)
            timed->step(0.5f);
        // 100 steps of 0.5 are 50 seconds, which complete 50 rounds. The call stands at the
        // beginning of a round, so the 51st has been made too.
        EXPECT_EQ(counter->calls, 51);
        auto* timeless = started(Repeat::create(count(), times));
        // A round without duration uses up no time, so there has to be one round for each step;
        // going on until the time is used would never end.
        timeless->step(1);
        timeless->step(1);
        EXPECT_EQ(counter->calls, 53);
        EXPECT_FALSE(timeless->isDone());
    }
    EXPECT_EQ(Repeat::create(nullptr), nullptr);
}

TEST_F(ActionsTest, easesBendProgressAndTheWayBack) {
    node->setOpacity(0);
    auto* repeat = Repeat::create(FadeTo::create(1, 200), 2);
    // The repeat lasts two seconds, so one second is a progress of 0.5, and the curve with the
    // power of 2 makes 0.25 of it.
    auto* ease = started(Ease::create(repeat, easing::in, 2));
    ease->step(1);
    EXPECT_EQ(node->getOpacity(), 100);  // a quarter of both, half of the first
    ease->step(1);
    EXPECT_EQ(node->getOpacity(), 200);
    EXPECT_TRUE(ease->isDone());

    auto* back = started(Ease::create(MoveBy::create(1, {100, 0}), easing::in, 2)->reverse());
    back->update(0.5f);
    // The curve is turned round together with the move: 1 - (1 - 0.5)² = 0.75 of -100. With the
    // curve left as it was, it would be -25.
    EXPECT_FLOAT_EQ(node->getPositionX(), -75);
    auto* overshooting = started(Ease::create(FadeTo::create(1, 255), easing::backOut, 2));
    // This curve swings past its end before it settles, so the opacity asked for is above 255. It
    // has to stop at the limit instead of wrapping round to a dark value.
    overshooting->update(0.8f);
    EXPECT_EQ(node->getOpacity(), 255);
}

TEST_F(ActionsTest, groupsInEasesCallOnceAndSwingBeyondTheEnd) {
    // Both helpers build new actions each time, so no action is shared between two places of a
    // group.
    const auto move = [](float x) { return MoveBy::create(1, {x, 0}); };
    const auto inner = [&] { return Sequence::create({count(), move(50), count()}); };
    Action* cases[] = {
        Sequence::create({count(), move(50), count(), move(50), count()}),
        Sequence::create({inner(), Spawn::create({count(), move(50), DelayTime::create(0.5f)})}),
        Spawn::create({Repeat::create(inner(), 2), Repeat::create(DelayTime::create(0.1f), 3), count()}),
    };
    // The second case has two calls in the inner sequence and one beside the last move. The third
    // repeats the inner one twice, which makes four, and adds its own.
    const int calls[] = {3, 3, 5};
    for (std::size_t i = 0; i < std::size(cases); ++i)
        for (const auto curve : {easing::backInOut, easing::out, easing::linear}) {
            node->setPosition(0, 0);
            counter->calls = 0;
            // Each case runs once for each curve, so it is the copy that is started and the
            // original stays unused.
            auto* ease = started(Ease::create(cases[i]->copy(), curve, 2));
            float farthest = 0;
            while (!ease->isDone()) {
                ease->step(0.05f);
                farthest = std::max(farthest, node->getPositionX());
            }
            EXPECT_NEAR(node->getPositionX(), 100, 1e-3) << i;
            // backInOut goes below 0 and beyond 1, so progress passes the place of a call more
            // than once. The call must not be repeated for that.
            EXPECT_EQ(counter->calls, calls[i]) << i;
            if (curve == easing::backInOut && i < 2)
                EXPECT_GT(farthest, 105) << i;
        }
}

TEST_F(ActionsTest, copiesStartAnew) {
    // The empty entry is left out and doesn't end the list: the call behind it is still made.
    auto* action = Sequence::create({count(), DelayTime::create(1), nullptr, count()});
    action->setTag(7);
    started(action)->step(0.5f);
    Action* copy = action->copy();
    EXPECT_EQ(copy->getTag(), 7);
    EXPECT_EQ(copy->getTarget(), nullptr);
    EXPECT_EQ(copy->getDuration(), 1);
    run(copy);
    // One call came from the original before it was copied, two from the copy, which runs from its
    // beginning.
    EXPECT_EQ(counter->calls, 3);
}

TEST_F(ActionsTest, stoppedActionsLeaveTheTargetAlone) {
    auto* move = started(MoveTo::create(1, {10, 0}));
    move->stop();
    // Without a target there is nothing to move, even if somebody still holds the action and goes
    // on updating it.
    move->update(1);
    EXPECT_EQ(node->getPositionX(), 0);
}

TEST_F(ActionsTest, showHideAndPlace) {
    run(SetVisible::create(false));
    EXPECT_FALSE(node->isVisible());
    run(SetVisible::create(false)->reverse());
    EXPECT_TRUE(node->isVisible());
    run(ToggleVisible::create());
    EXPECT_FALSE(node->isVisible());
    run(Place::create({3, 4}));
    EXPECT_EQ(node->getPosition(), (Point{3, 4}));

    auto* parent = Node::create();
    parent->addChild(node);
    run(RemoveSelf::create());
    EXPECT_EQ(node->getParent(), nullptr);
}

TEST_F(ActionsTest, aTurningCameraSeesTheNodeFromAllSides) {
    // The eye's place is given in multiples of the resting height, at a distance of 2. Round the
    // vertical axis a quarter turn leads to the side and a half turn behind the node, with the
    // camera upright throughout. Round the horizontal axis the camera passes over the top, where
    // its up direction has no y, and is upside down behind the node.
    const struct {
        TurnCamera::Axis axis;
        float progress, x, y, z, up;
    } cases[] = {{TurnCamera::Axis::Vertical, 0.25f, 2, 0, 0, 1},
                 {TurnCamera::Axis::Vertical, 0.5f, 0, 0, -2, 1},
                 {TurnCamera::Axis::Horizontal, 0.25f, 0, 2, 0, 0},
                 {TurnCamera::Axis::Horizontal, 0.5f, 0, 0, -2, -1},
                 {TurnCamera::Axis::Horizontal, 1, 0, 0, 2, 1}};
    for (const auto& [axis, progress, x, y, z, up] : cases) {
        started(TurnCamera::create(1, axis, 0, 360, 2))->update(progress);
        const auto eye = node->getCamera()->getEye();
        EXPECT_NEAR(eye.x / Camera::restingHeight, x, 0.01f);
        EXPECT_NEAR(eye.y / Camera::restingHeight, y, 0.01f);
        EXPECT_NEAR(eye.z / Camera::restingHeight, z, 0.01f);
        EXPECT_NEAR(node->getCamera()->getUp().y, up, 0.01f);
    }
}
