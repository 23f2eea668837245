/*
 * Tests how the Director runs scenes, popups and time. Popups come and go at once, while scene
 * changes wait for the next stepFrame(), so the scene tests run a frame before they look. Scenes
 * and nodes that a test reads after such frames are held in Retained. The Director is shared by
 * the whole program, so the fixture resets it after each test.
 */
#include <gtest/gtest.h>

#include "Engine/Actions/IntervalActions.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Clock.h"
#include "Engine/Base/Retained.h"
#include "Engine/Base/Weak.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Scene.h"

using namespace engine;

namespace {

class Popup : public Node, public CCPersistentPopupProtocol {
public:
    explicit Popup(bool persists) : persists(persists) {}
    // Gives the same answer whatever the argument is; the tests set it when the popup is made.
    bool shouldPersistOnMassDismiss(int) override { return persists; }

private:
    bool persists;
};

class DirectorTest : public ::testing::Test {
protected:
    ~DirectorTest() override { Director::reset(); }
    Node* popup(bool persists = false) { return autoreleased<Node>(new Popup(persists)); }
    Director* director = Director::sharedDirector();
};

TEST_F(DirectorTest, keepsNothingThatNodesStartWhenTheyGo) {
    struct Leaver : Node {
        explicit Leaver(Node* child) : child(child) {}
        // Starts an action during the teardown itself, at a time when the director may already
        // have cleared its actions. The action and the child would then keep each other's memory
        // from being freed.
        void uninitialize() override { child->runAction(DelayTime::create(1)); }
        Retained<Node> child;
    };
    auto* child = Node::create();
    // Watches the child without holding it, so it turns empty once the last reference is gone.
    const Weak<Node> survivor(child);
    director->getRootNode()->addChild(autoreleased<Node>(new Leaver(child)));
    Director::reset();
    EXPECT_FALSE(survivor) << "its action holds it, and it the actions";
}

TEST_F(DirectorTest, showsOnlyTheHeadOfThePopupQueue) {
    auto *a = popup(), *b = popup(), *c = popup();
    director->pushPopup(a, false);
    director->pushPopup(b, false);
    // True puts the popup at the head of the queue, so it replaces the one on show, and the order
    // becomes c, a, b.
    director->pushPopup(c, true);
    EXPECT_TRUE(director->getPopupsQueue()->isEqualToArray(Array::create({c, a, b})));
    EXPECT_FALSE(a->isRunning());
    EXPECT_TRUE(c->isRunning());

    director->popPopup(c);
    EXPECT_TRUE(a->isRunning());
    // This one is still waiting, so taking it out leaves the popup on show alone.
    director->popPopup(b);
    EXPECT_TRUE(a->isRunning());
    EXPECT_EQ(director->getPopupsNumber(), 1u);
}

TEST_F(DirectorTest, holdsPopupsBackFromAnEmptyStage) {
    auto *first = popup(), *second = popup(), *urgent = popup();
    director->setPopupsHeld(true);
    director->pushPopup(first, false);
    director->pushPopup(second, true);
    EXPECT_FALSE(first->isRunning() || second->isRunning());
    director->setPopupsHeld(false);
    EXPECT_TRUE(second->isRunning());

    // Holding back applies to an empty stage only. A popup is on show here, so the urgent one may
    // take its place at once.
    director->setPopupsHeld(true);
    director->pushPopup(urgent, true);
    EXPECT_TRUE(urgent->isRunning()) << "the player reads one already";
    director->popPopup(urgent);
    // With the urgent popup gone the stage is empty and popups are still held, so the next in the
    // queue has to wait.
    EXPECT_FALSE(second->isRunning());
    director->setPopupsHeld(false);
    EXPECT_TRUE(second->isRunning());
}

TEST_F(DirectorTest, massDismissalKeepsThePersistentPopups) {
    auto *head = popup(), *second = popup(), *persistent = popup(true);
    for (auto* each : {head, second, persistent})
        director->pushPopup(each, false);
    // Returns the dismissed popups in the order of the queue. The persistent one stays and moves
    // up to the head.
    EXPECT_TRUE(director->popAllPopups(1)->isEqualToArray(Array::create({head, second})));
    EXPECT_TRUE(persistent->isRunning());
    // There is a popup but none to dismiss, which gives an empty array; a queue without popups
    // gives null, as the last line checks.
    EXPECT_TRUE(director->popAllPopups(1)->isEmpty());
    EXPECT_TRUE(persistent->isRunning());
    EXPECT_EQ(director->popAllPopups(0)->count(), 1u);
    EXPECT_FALSE(persistent->isRunning());
    EXPECT_EQ(director->popAllPopups(0), nullptr);
}

TEST_F(DirectorTest, changesScenesWithTheNextFrameBelowThePopup) {
    const Retained<Scene> first = Scene::create(), second = Scene::create();
    auto* shown = popup();
    director->runWithScene(first);
    director->pushPopup(shown, false);
    director->stepFrame(0);
    director->pushScene(second);
    EXPECT_EQ(director->getRunningScene(), first);
    director->stepFrame(0);
    EXPECT_EQ(director->getRunningScene(), second);
    EXPECT_FALSE(first->isRunning());
    EXPECT_TRUE(shown->isRunning());
    // The last child is drawn on top, so the new scene has to go in below the popup.
    EXPECT_EQ(director->getRootNode()->getChildren()->lastObject(), shown);
}

TEST_F(DirectorTest, keepsTheStackOfScenes) {
    const Retained<Scene> root = Scene::create(), middle = Scene::create(), top = Scene::create();
    const auto running = [&] {
        // Scene changes take effect here, and no time passes for the scenes.
        director->stepFrame(0);
        return director->getRunningScene();
    };
    director->runWithScene(root);
    director->pushScene(middle);
    // Both pushes come before the next frame, so the director goes straight to the top scene.
    director->pushScene(top);
    EXPECT_EQ(running(), top);
    EXPECT_FALSE(middle->isRunning());
    director->popScene();
    EXPECT_EQ(running(), middle);
    // Takes the place of the middle scene and doesn't add to the stack, so the size stays 2.
    director->replaceScene(top);
    EXPECT_EQ(running(), top);
    EXPECT_EQ(director->getSceneStackSize(), 2u);
    director->popToRootScene();
    EXPECT_EQ(running(), root);
    // Taking away the last scene ends the director.
    director->popScene();
    EXPECT_EQ(running(), nullptr);
    EXPECT_TRUE(director->isEnded());
}

TEST_F(DirectorTest, letsAScenesTimersGoOnWhenTheOneAboveHasLeft) {
    struct Waiting : Scene {
        void ring(float) { ++rings; }
        int rings = 0;
    };
    const Retained<Waiting> scene = autoreleased(new Waiting);
    scene->scheduleOnce(static_cast<TimerSelector>(&Waiting::ring), 0.5);
    director->runWithScene(scene);
    director->stepFrame(0);
    director->pushScene(Scene::create());
    // The first frame only changes the scene. Then two seconds pass, four times the timer's delay,
    // while the waiting scene is covered.
    for (const float frame : {0.0f, 1.0f, 1.0f})
        director->stepFrame(frame);
    EXPECT_EQ(scene->rings, 0);
    director->popScene();
    // Two seconds are more than enough for the timer to ring, and it must do so once only.
    for (int frame = 0; frame < 4; ++frame)
        director->stepFrame(0.5f);
    EXPECT_EQ(scene->rings, 1);
}

TEST_F(DirectorTest, pausesTimeButNotThePicture) {
    struct Drawn : Node {
        void draw() override { ++frames; }
        void update(float elapsed) override { time += elapsed; }
        int frames = 0;
        float time = 0;
    };
    const Retained<Scene> scene = Scene::create();
    auto* node = autoreleased(new Drawn);
    node->scheduleUpdate();
    scene->addChild(node);
    director->runWithScene(scene);
    director->stepFrame(1);
    director->stepFrame(1);
    director->pause();
    for (int i = 0; i < 5; ++i)
        director->stepFrame(1);
    // Of the two frames before the pause, the first brings the scene on stage and adds no time, so
    // the sum is 1 and not 2. All seven frames draw the node, including the five paused ones.
    EXPECT_EQ(node->time, 1);
    EXPECT_EQ(node->frames, 7);
    EXPECT_EQ(director->getPausedFrames(), 5u);
    // Starts the count of paused frames again, so the next one is number 1 and not 6.
    director->forceRedraw();
    director->stepFrame(1);
    EXPECT_EQ(director->getPausedFrames(), 1u);
    director->resume();
    director->stepFrame(0.5f);
    // Time spent in the pause isn't made up for; only the 0.5 of this frame is added.
    EXPECT_EQ(node->time, 1.5f);
}

TEST_F(DirectorTest, drawsTheNotificationNodeWithoutAScene) {
    struct Drawn : Node {
        void draw() override { ++frames; }
        int frames = 0;
    };
    const Retained<Drawn> node = autoreleased(new Drawn);
    director->setNotificationNode(node);
    // The node runs as soon as it is set, without waiting for a frame.
    EXPECT_TRUE(node->isRunning());
    director->stepFrame(0);
    EXPECT_EQ(node->frames, 1);
    director->setNotificationNode(nullptr);
    EXPECT_FALSE(node->isRunning());
    director->stepFrame(0);
    EXPECT_EQ(node->frames, 1);
}

TEST_F(DirectorTest, measuresFramesWithTheClock) {
    struct Timed : Node {
        void update(float elapsed) override { last = elapsed; }
        float last = 0;
    };
    auto* node = autoreleased(new Timed);
    node->scheduleUpdate();
    director->addRootNodeChild(node, RootNodeLevelOverlays);
    // Near 1e9 neighbouring float values are 64 apart, so the frame's length comes out right only
    // if the times are subtracted as doubles.
    Clock::freeze(1e9);
    director->mainLoop();
    Clock::advance(0.125);
    director->mainLoop();
    EXPECT_FLOAT_EQ(node->last, 0.125f);
    Clock::advance(100);  // something was loading
    director->mainLoop();
    // A long gap is cut down, so that nodes don't leap ahead by 100 seconds in one update.
    EXPECT_LT(node->last, 1);
    // The clock isn't part of what the fixture resets, so the test lets it run again itself.
    Clock::thaw();
}

TEST_F(DirectorTest, popupsMayFollowOneAnotherWhileTheyLeave) {
    struct Chained : Popup {
        using Popup::Popup;
        // Pushes the next popup while the director is still taking this one away. The exchange
        // empties next before the call, so another exit can't push it again.
        void onExit() override {
            Popup::onExit();
            if (next)
                Director::sharedDirector()->pushPopup(std::exchange(next, nullptr), false);
        }
        Retained<Node> next;
    };
    auto* last = popup();
    auto* first = autoreleased(new Chained(false));
    first->next = last;
    director->pushPopup(first, false);
    director->popPopup(first);
    EXPECT_TRUE(last->isRunning());
    EXPECT_EQ(director->getPopupsNumber(), 1u);
}

}  // namespace
