/*
 * Tests who hears a touch or the back key, and in which order. The tests call the dispatchers
 * directly, without a window, and the listeners add their name and a sign to one shared string, so
 * a whole sequence is checked with a single comparison. Listeners are layers in a running scene,
 * which the fixture sets up anew for each test.
 */
#include "Engine/Input/TouchDispatcher.h"

#include <gtest/gtest.h>

#include <functional>
#include <limits>

#include "Engine/Director/Director.h"
#include "Engine/Input/KeypadDispatcher.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/Nodes/Scene.h"

using namespace engine;

namespace {

// The signs are + for began, ~ for moved, - for ended and x for cancelled, the same for both touch
// modes. "a+ b+ a~" thus means that a and b were asked and then a heard a move.
class Listener : public Layer {
public:
    Listener(std::string& log, std::string name) : log(log), name(std::move(name)) {}

    bool ccTouchBegan(Touch*) override {
        tell("+");
        return claims;
    }
    void ccTouchMoved(Touch*) override { tell("~"); }
    void ccTouchEnded(Touch*) override { tell("-"); }
    void ccTouchCancelled(Touch*) override { tell("x"); }
    void ccTouchesBegan(Touches) override { tell("+"); }
    void ccTouchesMoved(Touches) override { tell("~"); }
    void ccTouchesEnded(Touches) override { tell("-"); }
    bool keyBackClicked() override {
        tell("back");
        return claims;
    }

    // Answers both a touch that begins and the back key.
    bool claims = true;
    std::function<void()> onMove;

private:
    void tell(const char* what) {
        log += name + what + " ";
        // Runs after the entry is made, so a move that removes its own listener is still in the
        // log.
        if (*what == '~' && onMove)
            onMove();
    }

    std::string& log;
    std::string name;
};

struct TouchDispatcherTest : testing::Test {
    TouchDispatcherTest() {
        director->runWithScene(scene);
        director->stepFrame(0);
    }
    // Runs before the members are destroyed, while the scene and the log still exist.
    ~TouchDispatcherTest() override { Director::reset(); }

    Listener* listener(const char* name, int priority, TouchMode mode = TouchMode::OneByOne, Node* parent = nullptr) {
        auto* layer = autoreleased(new Listener(log, name));
        layer->setTouchPriority(priority);
        layer->setTouchMode(mode);
        layer->setTouchEnabled(true);
        (parent ? parent : scene)->addChild(layer);
        return layer;
    }
    std::string touch() {
        // Each result covers this one touch only.
        log.clear();
        touches->touchBegan(1, {5, 5});
        touches->touchMoved(1, {6, 5});
        touches->touchEnded(1, {7, 5});
        return log;
    }

    Director* director = Director::sharedDirector();
    TouchDispatcher* touches = director->getTouchDispatcher();
    Retained<Scene> scene = Scene::create();
    std::string log;
};

}  // namespace

TEST_F(TouchDispatcherTest, asksTheLowestPriorityFirstUntilATouchIsSwallowed) {
    listener("all", -500, TouchMode::AllAtOnce);
    listener("back", 5);
    auto* front = listener("front", 5);  // stands in front of its equal
    auto* first = listener("first", -1);
    // "all" hears nothing despite its -500: listeners for all touches at once come after the
    // one-by-one listeners, whatever their priority, and a swallowed touch does not reach them.
    EXPECT_EQ(touch(), "first+ first~ first- ");
    first->setSwallowsTouches(false);
    EXPECT_EQ(touch(), "first+ front+ first~ front~ first- front- ");
    first->claims = front->claims = false;
    // Whoever declines a touch is asked once and hears no more of it, and the question passes on
    // to the next.
    EXPECT_EQ(touch(), "first+ front+ back+ back~ back- ");
    scene->removeAllChildren();
    listener("all", 0, TouchMode::AllAtOnce);
    EXPECT_EQ(touch(), "all+ all~ all- ");
    touches->setDispatchEnabled(false);
    EXPECT_EQ(touch(), "");
}

TEST_F(TouchDispatcherTest, aTouchStaysWithWhoeverClaimedIt) {
    auto* owner = listener("a", 0);
    touches->touchBegan(1, {});
    listener("b", -1);             // comes too late for this one
    owner->setTouchPriority(100);  // goes on all the same
    touches->touchBegan(2, {});
    touches->touchMoved(1, {});
    touches->touchCancelled(2);
    touches->touchEnded(1, {});
    // The second touch goes to b, which has the lower priority and swallows it. The first stays
    // with a until its end, although a now stands at 100.
    EXPECT_EQ(log, "a+ b+ a~ bx a- ");
}

TEST_F(TouchDispatcherTest, listenersMayLeaveDuringATouch) {
    auto* below = listener("below", 1);
    auto* above = listener("above", 0);
    above->setSwallowsTouches(false);
    above->onMove = [&] { scene->removeAllChildren(); };
    // "below" had claimed the touch as well, but it is removed during the move of "above" and
    // hears neither that move nor the end.
    EXPECT_EQ(touch(), "above+ below+ above~ ");
    EXPECT_EQ(below->getParent(), nullptr);
    {
        const Retained<Listener> outside = Retained<Listener>::adopt(new Listener(log, "outside"));
        outside->setTouchEnabled(true);
        // Called by hand, as this listener has no parent to do it. The end of the block lets go of
        // it, and the next touch must not reach it.
        outside->onEnter();
    }
    EXPECT_EQ(touch(), "");
}

TEST_F(TouchDispatcherTest, knowsThePlacesOfATouch) {
    struct Finger : TouchDelegate {
        bool ccTouchBegan(Touch*) override { return true; }
        void ccTouchEnded(Touch* touch) override {
            EXPECT_EQ(touch->getStartLocation(), (Point{1, 1}));
            EXPECT_EQ(touch->getPreviousLocation(), (Point{5, 1}));
            // The delta is counted from the previous place, not from the start: {9, 3} minus {5,
            // 1}.
            EXPECT_EQ(touch->getDelta(), (Point{4, 2}));
            ended = true;
        }
        bool ended = false;
    } finger;
    touches->addTargetedDelegate(&finger, 0, true);
    touches->touchBegan(3, {1, 1});
    touches->touchMoved(3, {5, 1});
    touches->touchEnded(3, {9, 3});
    EXPECT_TRUE(finger.ended);
    // The finger lives on the stack, so the dispatcher must forget it before the test returns.
    touches->removeDelegate(&finger);
}

TEST_F(TouchDispatcherTest, prioritiesAddUpOverLayersAndSortOnRequest) {
    auto* parent = listener("parent", 0);
    auto* between = Node::create();
    parent->addChild(between);
    auto* child = listener("child", -10, TouchMode::OneByOne, between);
    listener("other", -5);
    // The sum for the child is 0 - 10 = -10, which comes before -5. The plain node between the
    // layers adds nothing.
    EXPECT_EQ(touch(), "child+ child~ child- ");
    parent->setTouchPriority(20);
    // A new priority of the parent changes the child's sum to 20 - 10 = 10, and the handlers are
    // sorted by it on this call.
    touches->resortHandlers();
    EXPECT_EQ(touch(), "other+ other~ other- ");
    EXPECT_EQ(child->getSummedTouchPriority(), 10);
    child->setTouchPriority(std::numeric_limits<int>::max());
    // Adding the parent's 20 would overflow, so the sum stops at the largest int.
    EXPECT_EQ(child->getSummedTouchPriority(), std::numeric_limits<int>::max());
}

TEST_F(TouchDispatcherTest, theBackKeyGoesToTheTopPopupElseToWhoUsesIt) {
    auto* keypad = director->getKeypadDispatcher();
    for (const char* name : {"scene", "panel", "hint"})
        listener(name, 0)->setKeypadEnabled(true);
    // The last child is "hint", which is asked first. It declines, "panel" uses the key, and
    // "scene" is not asked.
    static_cast<Listener*>(scene->getChildren()->lastObject())->claims = false;
    keypad->backClicked();
    EXPECT_EQ(std::exchange(log, ""), "hintback panelback ");

    auto* popup = autoreleased(new Listener(log, "popup"));
    popup->claims = false;
    director->pushPopup(popup, true);
    keypad->backClicked();
    // The popup declines too, yet the key does not go on to the layers under it.
    EXPECT_EQ(log, "popupback ");
}
