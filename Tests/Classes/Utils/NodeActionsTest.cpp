/*
 * Checks the app's own actions by driving them by hand. The tests for easing and rotation call
 * update() with a progress from 0 to 1, while the others call step(), so no running director is
 * needed. The reward actions work through the GUI manager, which is replaced by one that notes the
 * amounts and hands its delegate to the test. The test then plays the arriving coins itself.
 */
#include "Classes/Utils/NodeActions.h"

#include <gtest/gtest.h>

#include <string>

#include "Classes/App/IocContainer.h"
#include "Classes/App/LazyService.h"
#include "Classes/GUI/GUIManager.h"
#include "Classes/Utils/FlyInActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Nodes/ColorProtocol.h"

using namespace engine;

namespace {

/// Notes the amounts that fly and who waits for them.
struct TestGUIManager : GUIManager {
    void presentOverlayBalanceAnimation(Node*, double amount, CollectedCoinsAnimationType,
                                        CollectedCoinsAnimationDelegate* delegate, int, bool, bool, bool) override {
        note('B', amount, delegate);
    }
    void presentOverlayLevelAnimation(Node*, double amount, double, CollectedCoinsAnimationType,
                                      CollectedCoinsAnimationDelegate* delegate, int, bool, bool) override {
        note('L', amount, delegate);
    }
    // The kind and the whole part of the amount become one word, so 5000 of balance reads "B5000
    // ". The delegate is kept, so that the test can report arriving coins to it.
    void note(char kind, double amount, CollectedCoinsAnimationDelegate* delegate) {
        presented += kind + std::to_string(static_cast<long long>(amount)) + " ";
        receiver = delegate;
    }
    std::string presented;
    CollectedCoinsAnimationDelegate* receiver = nullptr;
};

struct Coins : CollectedCoinsAnimationLayer {
    int getTotalCoinsCount() const override { return 10; }
};

}  // namespace

TEST(NodeActions, rotationEndsOnItsAngle) {
    AutoreleasePool pool;
    auto* node = Node::create();
    struct {
        float from, to, progress, angle;
    } cases[] = {{30, 90, 0, 150}, {30, 90, 1, 90}, {0, 720, 0, 0}, {0, 720, 0.5f, 0}, {400, 100, 0, -200}};
    for (const auto& one : cases) {
        auto* action = CCRotateFromTo::create(2, one.from, one.to);
        action->startWithTarget(node);
        action->update(one.progress);
        EXPECT_FLOAT_EQ(node->getRotationX(), one.angle) << one.from << " to " << one.to;
        EXPECT_EQ(node->getRotationX(), node->getRotationY());
    }
}

TEST(NodeActions, wheelsSlowDownToAStop) {
    AutoreleasePool pool;
    auto* colored = ColoredNode::create();
    colored->setOpacity(0);
    auto* ease = CCEaseWheelOut::create(FadeTo::create(2, 200));
    ease->startWithTarget(colored);
    // 0.943 * 200 is 188.6, which is rounded to 189. Most of the way is done at half time, and the
    // rest is the slowing down.
    for (auto [progress, opacity] : {std::pair(0.0f, 0), {0.5f, 189}, {1.0f, 200}}) {  // 0.943 of the way
        ease->update(progress);
        EXPECT_EQ(colored->getOpacity(), opacity);
    }
    EXPECT_EQ(CCEaseWheelOut::create(nullptr), nullptr);
}

namespace {

struct Hill : Object {
    float roll(float progress) { return progress * progress; }
};

}  // namespace

TEST(NodeActions, easesAsAnObjectSaysWhileItLives) {
    AutoreleasePool pool;
    auto* node = Node::create();
    StrongPointer<Hill> hill = new Hill;
    // The pointer holds a reference of its own, so giving back the one from new leaves it the sole
    // owner. Clearing it later then really destroys the object.
    hill->release();
    // Tests the copy, which must take over the object and the method along with the inner action.
    auto* ease = CCFunctionalEaseAction::create(MoveBy::create(1, {100, 0}), hill, &Hill::roll)->copy();
    ease->startWithTarget(node);
    // The object squares the progress: 0.5 * 0.5 = 0.25 of 100 is 25.
    ease->update(0.5f);
    EXPECT_EQ(node->getPositionX(), 25);
    hill = nullptr;
    // With the object gone, the progress is used as it is. 0.75 gives 75, where the square would
    // give 56.25.
    ease->update(0.75f);
    EXPECT_EQ(node->getPositionX(), 75);
    EXPECT_EQ(CCFunctionalEaseAction::create(nullptr, node, &Hill::roll), nullptr);
}

TEST(NodeActions, instantFadeMakesOpaqueWhatHasAnOpacity) {
    AutoreleasePool pool;
    auto* colored = ColoredNode::create();
    colored->setOpacity(10);
    // The plain node has no opacity, and the action must finish on it all the same.
    for (Node* node : {static_cast<Node*>(colored), Node::create()}) {
        auto* action = CCInstantFade::create();
        action->startWithTarget(node);
        action->step(0);
        EXPECT_TRUE(action->isDone());
    }
    EXPECT_EQ(colored->getOpacity(), 255);
}

TEST(NodeActions, rewardsFlyInOneAfterTheOther) {
    AutoreleasePool pool;
    auto* manager = new TestGUIManager;
    // The actions look up the GUI manager through the container, so the replacement has to be in
    // place before the sequence starts.
    LazyService<GUIManager>::make([&] { return manager; });
    Coins coins;
    auto* node = Node::create();
    auto* sequence = Sequence::create({BalanceAction::create(5000), LevelAction::create(2)->reverse()});
    sequence->startWithTarget(node);
    sequence->step(0);
    // Time alone does not end the action, since it waits for the coins. Number 8 of 10 is not the
    // last, so the level reward is still held back after the next step.
    sequence->step(10);
    manager->receiver->onCollectedCoinArrived(&coins, 8);
    sequence->step(1);
    EXPECT_EQ(manager->presented, "B5000 ");
    // Coins count from 0, so 9 is the last of 10. It ends the first reward, and the following step
    // presents the second, which also replaces the receiver.
    manager->receiver->onCollectedCoinArrived(&coins, 9);
    sequence->step(1);
    EXPECT_EQ(manager->presented, "B5000 L2 ");
    manager->receiver->onCollectedCoinArrived(&coins, 9);
    sequence->step(1);
    EXPECT_TRUE(sequence->isDone());
    // Takes the replaced manager out of the container, so that later tests do not meet it.
    IocContainer::reset();
}
