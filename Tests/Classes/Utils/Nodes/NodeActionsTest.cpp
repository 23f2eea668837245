/*
 * Drives actions by hand through startWithTarget, step and update, without a scene, and reads the
 * result from the target node or label. The argument of update is progress from 0 to 1, while step
 * takes seconds that add up over the calls. An autorelease pool opens every test, because the
 * create functions hand out objects that nobody here releases. The reward test also registers a
 * fake GUI manager, which keeps the waiting delegate so that the test can report arriving coins
 * itself.
 */
#include "Classes/Utils/Nodes/NodeActions.h"

#include <gtest/gtest.h>

#include <string>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Widgets/FlyInActions.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Objects/DecoratableObject.h"
#include "Classes/Utils/Objects/LazyService.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Nodes/ColorProtocol.h"
#include "Engine/Text/Label.h"

using namespace engine;

namespace {

/// Notes the amounts that fly and who waits for them.
struct TestGUIManager : GUIManager {
    void presentOverlayBalanceAnimation(Node*, double amount, const RewardFlight& flight) override {
        note('B', amount, flight.delegate);
    }
    void presentOverlayLevelAnimation(Node*, double amount, double, const RewardFlight& flight) override {
        note('L', amount, flight.delegate);
    }
    // The cast drops the fraction, so 5000.0 is noted as "B5000 ". The delegate replaces the one
    // before, so receiver is whoever started the latest flight.
    void note(char kind, double amount, CollectedCoinsAnimationDelegate* delegate) {
        presented += kind + std::to_string(static_cast<long long>(amount)) + " ";
        receiver = delegate;
    }
    std::string presented;
    CollectedCoinsAnimationDelegate* receiver = nullptr;
};

// Ten coins have the indexes 0 to 9, so index 9 is the last to arrive.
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
    // 0.943 x 200 is 188.6, which is stored as 189.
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
    // Gives up the reference that came from new, so clearing the pointer further down really
    // destroys the object.
    hill->release();
    // The copy is what runs, so it has to carry the object and the method along. roll(0.5) is
    // 0.25, a quarter of the 100 to move.
    auto* ease = CCFunctionalEaseAction::create(MoveBy::create(1, {100, 0}), hill, &Hill::roll)->copy();
    ease->startWithTarget(node);
    ease->update(0.5f);
    EXPECT_EQ(node->getPositionX(), 25);
    hill = nullptr;
    // With the object gone, progress passes through unchanged: 0.75 gives 75, where roll would
    // have given 56.25.
    ease->update(0.75f);
    EXPECT_EQ(node->getPositionX(), 75);
    EXPECT_EQ(CCFunctionalEaseAction::create(nullptr, node, &Hill::roll), nullptr);
}

TEST(NodeActions, instantFadeMakesOpaqueWhatHasAnOpacity) {
    AutoreleasePool pool;
    auto* colored = ColoredNode::create();
    colored->setOpacity(10);
    for (Node* node : {static_cast<Node*>(colored), Node::create()}) {
        auto* action = CCInstantFade::create();
        action->startWithTarget(node);
        // A step of no time must be enough to finish the action.
        action->step(0);
        EXPECT_TRUE(action->isDone());
    }
    EXPECT_EQ(colored->getOpacity(), 255);
}

TEST(NodeActions, shakesFollowTheirNodeAndLeaveItWhereItIs) {
    AutoreleasePool pool;
    auto* node = Node::create();
    auto* shake = Shake::create(1, 8, 3);
    shake->startWithTarget(node);
    std::string moves;
    // The third argument of create, 3, lets the node jump on steps 0, 3 and 6 and rest on the two
    // between. The 8 bounds the offset from where the node stands.
    for (int step = 0; step < 7; ++step) {
        const Point before = node->getPosition();
        shake->step(0.01f);
        moves += node->getPosition() == before ? '-' : 'x';
        EXPECT_LE(std::abs(node->getPositionX()), 8);
    }
    EXPECT_EQ(moves, "x--x--x");
    // Something else moves the node during the shake. Stopping takes back just the shake's own
    // offset, so these 100 remain; the tolerance covers float rounding.
    node->setPosition(node->getPosition() + Point{100, 0});
    shake->stop();
    EXPECT_NEAR(node->getPositionX(), 100, 1e-4);
    EXPECT_NEAR(node->getPositionY(), 0, 1e-4);
    EXPECT_FALSE(Shake::create(1, 8, 0));
}

TEST(NodeActions, quakesEndWhereTheyBegan) {
    AutoreleasePool pool;
    auto* node = Node::create();
    node->setPosition(30, 40);
    auto* quake = Quake::create(1, 8, 1);
    quake->startWithTarget(node);
    quake->step(0.1f);
    EXPECT_NE(node->getPosition(), Point(30, 40));
    // Unlike a shake, a quake returns to the position it noted at the start, so this move is lost
    // when it stops.
    node->setPosition(500, 500);
    quake->stop();
    EXPECT_EQ(node->getPosition(), Point(30, 40));
}

TEST(NodeActions, changeTheOrderAmongSiblings) {
    AutoreleasePool pool;
    auto* node = Node::create();
    node->setZOrder(5);
    const auto run = [node](Action* action) {
        action->startWithTarget(node);
        action->step(0);
        return node->getZOrder();
    };
    // The runs share one node, so their order matters: 5 becomes 7, the copy makes it 9, the
    // reverse brings it back to 7, and the designated order sets 3 whatever came before.
    auto* raise = ChangeZOrder::createWithDelta(2);
    run(raise);
    EXPECT_EQ(run(raise->copy()), 9);
    EXPECT_EQ(run(raise->reverse()), 7);
    EXPECT_EQ(run(ChangeZOrder::createWithDesignated(3)->copy()), 3);
}

namespace {

struct Till : Object {
    // Null from 1000 upwards stands for "no text", which lets the test see that the label then
    // keeps what it shows.
    String* dollars(double value) { return value < 1000 ? String::create("$" + std::to_string(int(value))) : nullptr; }
};

/// A decorator that is a label, around one that can carry the next.
struct Frame : Object, LabelProtocol, DecoratableObject {
    void setString(const char* newText) override { text = newText; }
    const char* getString() const override { return text.c_str(); }
    std::string text;
};

}  // namespace

TEST(NodeActions, countLabelsUp) {
    AutoreleasePool pool;
    auto* label = Label::create();
    StrongPointer<Till> till = new Till;
    till->release();
    auto* action = IncreaseNumberBy::create(1000, 2, 500);
    auto* formatted = IncreaseNumberBy::create(1000, 2, 500, till, &Till::dollars);
    // Both actions count from 500 up by 1000 within 2 seconds, so 0.5 seconds add 250. At 1000 the
    // formatter returns null, and the formatted text stays at "$750".
    struct {
        float elapsed;
        const char* plain;
        const char* dollars;
    } cases[] = {{0, "500", "$500"}, {0.5f, "750", "$750"}, {0.5f, "1000", "$750"}, {1, "1500", "$750"}};
    std::string shown;
    action->startWithTarget(label);
    formatted->startWithTarget(label);
    for (const auto& one : cases) {
        // Both actions write to the same label. Putting back the last formatted text shows whether
        // the formatted action left it alone.
        label->setString(shown);
        formatted->step(one.elapsed);
        shown = label->getString();
        EXPECT_EQ(shown, one.dollars);
        action->step(one.elapsed);
        EXPECT_STREQ(label->getString(), one.plain);
    }
    EXPECT_EQ(action->getLastRaise(), 1000);
    till = nullptr;
    // Without its formatter the action writes nothing, so the "1500" of the plain action stays.
    formatted->update(0);
    EXPECT_STREQ(label->getString(), "1500");

    auto* inner = autoreleased(new Frame);
    auto* outer = autoreleased(new Frame);
    label->setUserObject(inner);
    inner->setDecorator(outer);
    // The chain runs from label to inner to outer to a string. The string is no label, so outer is
    // the last one that counts.
    outer->setDecorator(String::create("no label"));
    EXPECT_EQ(DecoratorUtils::getFinalDecorator(label), outer);
    EXPECT_FALSE(DecoratorUtils::getFinalDecorator(Node::create()));
    EXPECT_FALSE(DecoratorUtils::getFinalDecorator(nullptr));
}

TEST(NodeActions, rewardsFlyInOneAfterTheOther) {
    AutoreleasePool pool;
    auto* manager = new TestGUIManager;
    LazyService<GUIManager>::make([&] { return manager; });
    Coins coins;
    auto* node = Node::create();
    auto* sequence = Sequence::create({BalanceAction::create(5000), LevelAction::create(2)->reverse()});
    sequence->startWithTarget(node);
    sequence->step(0);
    // Ten seconds do not end the first action, since it waits for coins and not for time.
    sequence->step(10);
    // Index 8 is not the last of ten, so the level flight must not start yet.
    manager->receiver->onCollectedCoinArrived(&coins, 8);
    sequence->step(1);
    EXPECT_EQ(manager->presented, "B5000 ");
    manager->receiver->onCollectedCoinArrived(&coins, 9);
    sequence->step(1);
    EXPECT_EQ(manager->presented, "B5000 L2 ");
    manager->receiver->onCollectedCoinArrived(&coins, 9);
    sequence->step(1);
    EXPECT_TRUE(sequence->isDone());
    // Drops the registered manager, so that later tests do not find it in the container.
    IocContainer::reset();
}
