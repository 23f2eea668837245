/*
 * Runs actions through whole frames of the director and reads the result as text. Actions made by
 * say() append a word to the log, and frame() empties the log, steps once and answers what was
 * added, so a comparison shows both which actions ran and in what order. The tests change the set
 * of actions and the scene from within running actions, and check what the manager still holds
 * afterwards.
 */
#include "Engine/Actions/ActionManager.h"

#include <gtest/gtest.h>

#include <functional>

#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Scene.h"

using namespace engine;

namespace {

/// Does what a test tells it, with the object that the action runs on.
class Do : public CallAction {
public:
    static Do* create(std::function<void()> what) {
        auto* action = new Do;
        action->what = std::move(what);
        return autoreleased(action);
    }
    void execute() override { what(); }
    // The copy gets its own function object, but whatever the function captured by reference is
    // shared and has to outlive both.
    Object* copyWithZone() const override { return create(what); }

private:
    std::function<void()> what;
};

struct ActionManagerTest : testing::Test {
    // The members below are initialised before this body. The frame of no length gets the scene
    // going without using up any time of the actions that a test adds later.
    ActionManagerTest() {
        director->runWithScene(scene);
        scene->addChild(node);
        director->stepFrame(0);
    }
    ~ActionManagerTest() override { Director::reset(); }

    Action* say(const char* word) {
        return Do::create([this, word] { log += word; });
    }
    std::string frame(float elapsed = 0.1f) {
        // Words that were added between two frames are lost here, so a test that cares about them
        // has to look at the log first.
        log.clear();
        director->stepFrame(elapsed);
        return log;
    }

    // The order matters: the manager is taken from the director, so the director has to be
    // declared before it.
    Director* director = Director::sharedDirector();
    ActionManager* manager = director->getActionManager();
    Retained<Scene> scene = Scene::create();
    Retained<Node> node = Node::create();
    std::string log;
};

}  // namespace

TEST_F(ActionManagerTest, startsWithTheNextFrameInOrderOfTheTargets) {
    const Retained<Node> other = Node::create();
    scene->addChild(other);
    other->runAction(say("other "));
    // The other node got its action first, so its word comes first although it joined the scene
    // later. What is added to it during the frame waits for the next one, as its turn is already
    // over.
    node->runAction(Sequence::create({Do::create([&] { other->runAction(say("later ")); }), say("one ")}));
    node->runAction(say("two "));
    EXPECT_EQ(log, "");
    EXPECT_EQ(frame(), "other one two ");
    EXPECT_EQ(frame(), "later ");
    EXPECT_EQ(node->numberOfRunningActions(), 0u);
    // A target without actions is dropped, not kept with an empty list.
    EXPECT_FALSE(manager->holds(node));
}

TEST_F(ActionManagerTest, findsCountsAndStopsByTag) {
    for (int tag = 1; tag <= 3; ++tag)
        node->runAction(DelayTime::create(1))->setTag(tag);
    // Held here so that the action can still be asked for its target after the manager has let it
    // go.
    const Retained<Action> second = node->getActionByTag(2);
    EXPECT_EQ(second->getTag(), 2);
    EXPECT_EQ(node->numberOfRunningActions(), 3u);
    node->stopActionByTag(2);
    EXPECT_EQ(second->getTarget(), nullptr);
    EXPECT_EQ(node->getActionByTag(2), nullptr);
    EXPECT_EQ(node->numberOfRunningActions(), 2u);
    node->stopAction(node->getActionByTag(1));
    EXPECT_EQ(node->getActionByTag(1), nullptr);
    node->stopAllActions();
    EXPECT_EQ(node->numberOfRunningActions(), 0u);
}

TEST_F(ActionManagerTest, actionsMayStopAnythingWhileTheyRun) {
    const Retained<Action> last = node->runAction(Repeat::create(say("last ")));
    // The first action has had its turn in this frame, so its word appears once. The stop then
    // cuts off the rest of this very sequence as well as the action after it.
    node->runAction(Sequence::create({Do::create([&] { node->stopAllActions(); }), say("never ")}));
    node->runAction(say("never "));
    EXPECT_EQ(frame(), "last ");
    EXPECT_EQ(last->getTarget(), nullptr);
    EXPECT_EQ(frame(), "");

    // The same action again, out of its own last step.
    Retained<Action> again;
    int rounds = 0;
    // The function captures the pointer by reference, so it finds the sequence that is assigned
    // only after the function was made. That pointer also keeps the sequence alive when
    // stopAllActions() drops it in the middle of its own step.
    again = Sequence::create({say("a"), DelayTime::create(0.1f), Do::create([&] {
                                  if (++rounds < 3) {
                                      node->stopAllActions();
                                      node->runAction(again);
                                  }
                              })});
    node->runAction(again);
    std::string all;
    // Nine frames leave more than enough time for three rounds; a fourth "a" would show that it
    // started once too often.
    for (int i = 0; i < 9; ++i)
        all += frame();
    EXPECT_EQ(all, "aaa");
    EXPECT_EQ(rounds, 3);
    EXPECT_EQ(node->numberOfRunningActions(), 0u);

    // Leaving the parent in the middle of a frame ends the actions too, both the rest of this
    // sequence and the one after it.
    node->runAction(Sequence::create({RemoveSelf::create(), say("never ")}));
    node->runAction(say("never "));
    EXPECT_EQ(frame(), "");
    EXPECT_EQ(node->getParent(), nullptr);
}

TEST_F(ActionManagerTest, whatGoesWithAnActionMayStopTheOthersToo) {
    struct Last {
        explicit Last(Node* node) : node(node) {}
        // Calls back into the manager while that is still busy destroying the action which held
        // this object.
        ~Last() { node->stopAllActions(); }
        Node* node;
    };
    {
        // Once this pool ends, the manager alone holds the actions, so removing them really
        // destroys them and runs ~Last(). The shared pointer makes that happen once, however often
        // the function is copied.
        const AutoreleasePool pool;
        node->runAction(Do::create([last = std::make_shared<Last>(node)] {}));
        node->runAction(DelayTime::create(1));
    }
    manager->removeAllActions();
    EXPECT_FALSE(manager->holds(node));
}

TEST_F(ActionManagerTest, waitsWhileTheTargetIsOffTheStage) {
    // One frame gives 0.1, the five frames off the stage give nothing, and two more make 0.3,
    // which passes 0.25.
    node->runAction(Sequence::create({DelayTime::create(0.25f), say("done")}));
    EXPECT_EQ(frame(), "");
    scene->removeChild(node, false);
    for (int i = 0; i < 5; ++i)
        EXPECT_EQ(frame(), "");
    scene->addChild(node);
    EXPECT_EQ(frame(), "");
    EXPECT_EQ(frame(), "done");

    Node* leaving = node;
    // The node leaves during the frame, so its second action must not run in it but has to be kept
    // for the return.
    node->runAction(Do::create([&] { scene->removeChild(leaving, false); }));
    node->runAction(say("after the return"));
    EXPECT_EQ(frame(), "");
    scene->addChild(node);
    EXPECT_EQ(frame(), "after the return");
}

TEST_F(ActionManagerTest, letsGoOfPausedTargetsThatNobodyElseHolds) {
    Retained<CCReferenceObject> forgotten;
    {
        AutoreleasePool pool;
        auto* unseen = Node::create();
        unseen->runAction(DelayTime::create(1));
        unseen->scheduleUpdate();
        // Outlives the node and answers null once the node is gone, so the test can ask without
        // keeping the node alive.
        forgotten = unseen->getSelfReference();
        node->runAction(DelayTime::create(1));
        scene->removeChild(node, false);
    }
    frame();
    frame();
    EXPECT_EQ(forgotten->getReferredObject(), nullptr);
    // This node is paused as well, but the fixture still holds it, so its action stays.
    EXPECT_EQ(node->numberOfRunningActions(), 1u);
}

TEST_F(ActionManagerTest, servesWhatIsNoNodeAndWhatIsOutsideOfAnyScene) {
    const Retained<Object> plain = Retained<Object>::adopt(new Object);
    manager->addAction(Sequence::create({DelayTime::create(0.05f), say("plain ")}), plain, false);
    const Retained<Node> service = Node::create();
    // Entered by hand, as there is no scene to do it; from here on the node counts as running.
    service->onEnter();
    // 0.15 lies between the first frame at 0.1 and the second at 0.2.
    service->runDelayedAction(say("service "), 0.15f);
    EXPECT_EQ(frame(), "plain ");
    EXPECT_EQ(frame(), "service ");
}
