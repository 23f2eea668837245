/*
 * Checks the basic behaviour of nodes: life on the stage, drawing order, coordinates, timers,
 * delayed calls and inherited opacity. Watched nodes append each event to a log shared through the
 * fixture, and tests compare the whole string, so a missing, extra or misplaced event fails. Time
 * passes only through frame(), which steps the director once and returns what that step logged.
 */
#include "Engine/Nodes/Node.h"

#include <gtest/gtest.h>

#include <limits>

#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/String.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/ColorProtocol.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/Nodes/Scene.h"
#include "Engine/Scheduler/Scheduler.h"

using namespace engine;

namespace {

/// Writes down what happens to it.
class Watched : public Node {
public:
    Watched(std::string& log, std::string name) : log(log), name(std::move(name)) {}

    // These write before calling the base class, which passes the event on to the children. A
    // parent therefore stands before its child in the log.
    void onEnter() override { tell("enter"), Node::onEnter(); }
    void onEnterTransitionDidFinish() override { tell("entered"), Node::onEnterTransitionDidFinish(); }
    void onExitTransitionDidStart() override { tell("leave"), Node::onExitTransitionDidStart(); }
    void onExit() override { tell("exit"), Node::onExit(); }
    void cleanup() override { tell("cleanup"), Node::cleanup(); }
    void draw() override { log += name + " "; }
    void tick(float) { log += "tick "; }
    void take(Object* object) { log += static_cast<String*>(object)->getText(); }

private:
    void tell(const char* what) { log += name + ":" + what + " "; }

    // Belongs to the fixture and must outlive the node.
    std::string& log;
    std::string name;
};

struct NodeTest : testing::Test {
    NodeTest() {
        director->runWithScene(scene);
        director->stepFrame(0);
    }
    // The body runs before the members are destroyed, so nodes leaving the stage here can still
    // write to the log.
    ~NodeTest() override { Director::reset(); }

    Watched* watched(const char* name) { return autoreleased(new Watched(log, name)); }
    // Hands out the log and leaves it empty for the next check.
    std::string taken() { return std::exchange(log, ""); }
    std::string frame(float elapsed = 0.1f) {
        log.clear();
        director->stepFrame(elapsed);
        return taken();
    }

    Director* director = Director::sharedDirector();
    Retained<Scene> scene = Scene::create();
    std::string log;
};

void expectNear(Point point, Point expected) {
    EXPECT_NEAR(point.distance(expected), 0, 1e-3) << point.x << ", " << point.y;
}

}  // namespace

TEST_F(NodeTest, hearsOfItsLifeOnTheStage) {
    // Retained because the test removes the node from its parent and then goes on using it.
    const Retained<Node> parent = watched("p");
    parent->addChild(watched("c"));
    EXPECT_EQ(taken(), "");
    scene->addChild(parent);
    EXPECT_EQ(taken(), "p:enter c:enter p:entered c:entered ");
    // Removed without cleanup, so timers and actions are kept; removeFromParent below does clean
    // up, after the exit.
    scene->removeChild(parent, false);
    EXPECT_EQ(taken(), "p:leave c:leave p:exit c:exit ");
    scene->addChild(parent);
    taken();
    parent->removeFromParent();
    EXPECT_EQ(taken(), "p:leave c:leave p:exit c:exit p:cleanup c:cleanup ");
    EXPECT_EQ(parent->getParent(), nullptr);
}

TEST_F(NodeTest, drawsByOrderThenArrivalAndFindsTheFirstMatch) {
    struct {
        const char* name;
        int order, tag;
    } children[] = {
        {"top", std::numeric_limits<int>::max(), 7}, {"a", 0, 7}, {"below", -1, -1}, {"b", 0, 8}, {"c", 0, 7}};
    const Retained<Node> parent = watched("parent");
    for (const auto& [name, order, tag] : children)
        parent->addChild(watched(name), order, tag);
    scene->addChild(parent);
    // Orders below 0 come before the parent itself, the rest after it. a, b and c share order 0
    // and keep the order they were added in.
    EXPECT_EQ(frame(), "below parent a b c top ");
    // "top" was added first with the same tag, but the search follows the sorted children, so it
    // finds "a".
    EXPECT_EQ(parent->getChildByTag(7)->getZOrder(), 0);
    parent->getChildByTag(7)->setZOrder(1);
    parent->getChildByTag(8)->setVisible(false);
    EXPECT_EQ(frame(), "below parent c a top ");
    EXPECT_EQ(parent->getChildByTag(9), nullptr);
    parent->reorderChild(parent->getChildByTag(8), -5);
    // Sorts at once instead of waiting for the next frame to do it.
    parent->sortAllChildren();
    EXPECT_EQ(parent->getChildren()->firstObject(), parent->getChildByTag(8));
}

TEST_F(NodeTest, convertsPlacesThroughAllAncestors) {
    auto* outer = Node::create();
    auto* inner = Node::create();
    outer->setPosition(100, 50);
    outer->setScale(2, 4);
    outer->addChild(inner);
    inner->setContentSize(20, 10);
    inner->setAnchorPoint(0.5f, 0.5f);
    inner->setPosition(10, 10);
    // With its anchor in the middle, inner's corner is at (0, 5) in outer: 100 + 0 * 2 = 100 and
    // 50 + 5 * 4 = 70.
    expectNear(inner->convertToWorldSpace({0, 0}), {100, 70});
    expectNear(inner->convertToWorldSpaceAR({0, 0}), {120, 90});
    inner->setRotation(90);
    // Rotation is clockwise, so (5, 0) from the anchor turns into (0, -5), which outer's scale
    // makes 20 lower.
    expectNear(inner->convertToWorldSpaceAR({5, 0}), {120, 70});
    expectNear(inner->convertToNodeSpace({120, 90}), {10, 5});
    inner->setRotation(0);
    inner->setIgnoreAnchorPointForPosition(true);
    // The corner itself now sits at the position (10, 10), whatever the anchor is.
    expectNear(inner->convertToWorldSpace({0, 0}), {120, 90});

    // Reaches a shown size through the scale: 10 / 20 = 0.5 and 40 / 10 = 4.
    inner->setSizeScaled(10, 40);
    EXPECT_EQ(inner->getScaleX(), 0.5f);
    EXPECT_EQ(inner->getScaleY(), 4);
    EXPECT_EQ(inner->getSizeScaled(), (Size{10, 40}));
    outer->setSizeScaled(10, 40);  // without content there is nothing to scale
    EXPECT_EQ(outer->getScaleX(), 2);
}

TEST_F(NodeTest, timersRestOffTheStage) {
    const Retained<Watched> node = watched("n");
    const TimerSelector tick = &Watched::tick;
    node->schedule(tick, 0.25f);
    EXPECT_EQ(frame(), "");
    scene->addChild(node);
    // Two frames make 0.2 s, still short of the interval of 0.25 s.
    EXPECT_EQ(frame() + frame(), "n n ");
    scene->removeChild(node, false);
    EXPECT_EQ(frame() + frame(), "");
    scene->addChild(node);
    taken();
    // The 0.2 s from before the removal still count, while the frames spent off the stage don't.
    // Ticks come before drawing.
    EXPECT_EQ(frame(), "tick n ");
    // Cleanup drops the timer, so even a frame of 0.5 s brings no tick.
    scene->removeChild(node, true);
    scene->addChild(node);
    EXPECT_EQ(frame(0.5f), "n ");
}

TEST_F(NodeTest, callsOnceWithAnObject) {
    struct Logger : CCFailedAssertionLoggerProtocol {
        void logAssertionFailure(const char* message, const char*, int) override { told += message; }
        std::string told;
    } logger;
    director->setAssertLogger(&logger);
    const Retained<Watched> node = watched("n");
    scene->addChild(node);
    // Hidden, so that its drawing doesn't mix with the texts in the log.
    node->setVisible(false);
    taken();
    const ObjectSelector take = &Watched::take;
    node->scheduleOnce(take, String::create("now"), 0);
    // Cancelled before its first frame, so "never" must not appear. Passing null is allowed.
    node->unscheduleO(node->scheduleOnceWithReturn(take, String::create("never"), 0));
    node->unscheduleO(nullptr);
    // Even a delay of 0 waits for the next frame.
    EXPECT_EQ(taken(), "");
    EXPECT_EQ(frame(), "now");
    EXPECT_EQ(frame(), "");
    EXPECT_EQ(logger.told, "");

    node->scheduleOnce(take, String::create("late"), -1);
    EXPECT_EQ(std::exchange(logger.told, ""), "Argument must be positive");
    // The negative delay is reported, but the call is still made on the next frame.
    EXPECT_EQ(frame(), "late");
    node->scheduleOnce(ObjectSelector(), nullptr, 0);
    EXPECT_EQ(logger.told, "Argument must be non-nil");
    // One more frame shows that the missing selector does no harm later.
    frame();
}

TEST_F(NodeTest, opacityCascadesOnlyWhereSwitchedOn) {
    auto* parent = ColoredNode::create();
    auto* child = ColoredNode::create();
    parent->addChild(child);
    parent->setOpacity(128);
    parent->setColor({255, 0, 128});
    EXPECT_EQ(child->getDisplayedOpacity(), 255);
    parent->setCascadeOpacityEnabled(true);
    parent->setCascadeColorEnabled(true);
    child->setOpacity(128);
    // 128 * 128 / 255 is 64; the opacity set on the child itself stays 128.
    EXPECT_EQ(child->getDisplayedOpacity(), 64);
    EXPECT_EQ(child->getOpacity(), 128);
    EXPECT_EQ(child->getDisplayedColor(), (Color3{255, 0, 128}));
    child->removeFromParent();
    // Away from its parent, only its own opacity counts.
    EXPECT_EQ(child->getDisplayedOpacity(), 128);

    Node* plain = Node::create();  // always fades as a whole
    Node* layer = Layer::create();
    scene->addChild(parent);
    parent->addChild(plain);
    plain->addChild(layer);
    layer->addChild(child);
    // The parent's opacity passes through plain and layer, which have no switch turned on here.
    EXPECT_EQ(child->getDisplayedOpacity(), 64);
    // A fade without duration is finished within the first frame and reaches the child through the
    // layer.
    layer->runAction(FadeOut::create(0));
    frame();
    EXPECT_EQ(child->getDisplayedOpacity(), 0);
}
