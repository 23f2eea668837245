/*
 * Plays timelines from a small text layout and checks what the animated node shows and what
 * listeners hear. The fixture reads the layout, puts its root on the stage and takes the
 * AnimationManager from the root's user object. Tests start a timeline by name, push the director
 * forward by exact amounts of time, then compare the lamp's properties and the text gathered in
 * the listener. That text keeps order as well as number, so one string shows which calls and
 * endings came and in what sequence.
 */
#include <gtest/gtest.h>

#include "Engine/Actions/IntervalActions.h"
#include "Engine/Audio/SimpleAudioEngine.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Log.h"
#include "Engine/Director/Director.h"
#include "Engine/Layouts/AnimationManager.h"
#include "Engine/Layouts/LayoutReader.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/Nodes/Scene.h"

using namespace engine;

namespace {

constexpr const char* lamps = R"(
Node
  timeline Rest
  timeline Blink
    duration 1
    next Blink
  timeline Move
    duration 2
    call 0.5 lit
    call 2 lit
  ColorLayer 1
    size 10 10
    opacity 100
    position 5 5
    in Blink
      opacity
        0 0
        0.5 200
    in Move
      position
        0 10 0
        1 20 0 in 2
        2 20 10
      visible
        0 no
        1.5 yes
end
)";

// Adds a timeline's name when it ends, "!" for a call from the layout and "." for a completion
// callback.
struct Listener : Object, AnimationManagerDelegate, SelectorResolver {
    void completedAnimationSequence(AnimationManager*, std::string_view name) override { heard += name; }
    ObjectSelector resolveSelector(std::string_view name) override {
        return name == "lit" ? ObjectSelector(&Listener::lit) : nullptr;
    }
    void lit(Object*) { heard += "!"; }
    void called() { heard += "."; }
    std::string heard;
};

class TimelineTest : public ::testing::Test {
protected:
    TimelineTest() {
        scene->addChild(root);
        Director::sharedDirector()->runWithScene(scene);
        // A frame of no length lets the scene settle without using up any animation time.
        step(0);
        manager->setDelegate(&listener);
    }
    ~TimelineTest() override { Director::reset(); }

    void step(float seconds, int frames = 1) {
        for (int i = 0; i < frames; ++i)
            Director::sharedDirector()->stepFrame(seconds);
    }
    // Empties the record as it reads it, so each check sees just what came since the last one.
    std::string heard() { return std::exchange(listener.heard, {}); }

    // Members are initialised in this order: the reader needs the listener's address, and manager
    // and lamp are looked up in root.
    Listener listener;
    Scene* scene = Scene::create();
    Node* root = LayoutReader::readText(lamps, "lamps", &listener);
    AnimationManager* manager = cast<AnimationManager>(root->getUserObject());
    ColorLayer* lamp = cast<ColorLayer>(root->getChildByTag(1));
};

TEST_F(TimelineTest, reachesEachKeyframeInTimeAndEndsWithTheExactFrame) {
    manager->run("Move");
    EXPECT_EQ(manager->getRunningTimelineName(), "Move");
    EXPECT_EQ(lamp->getPosition(), (Point{10, 0}));
    EXPECT_FALSE(lamp->isVisible());
    step(1.0f / 60, 30);
    // Halfway to the key at 1 s, "in 2" gives 0.5 * 0.5 = 0.25, so x is 10 + 0.25 * 10 = 12.5.
    EXPECT_NEAR(lamp->getPositionX(), 12.5f, 1e-3);  // eased
    EXPECT_EQ(heard(), "!");
    step(1.0f / 60, 60);
    EXPECT_TRUE(lamp->isVisible());
    EXPECT_NEAR(lamp->getPositionY(), 5, 1e-3);
    // Frame 119 of 120 is just short of 2 s, so neither the last call nor the ending may be heard
    // yet.
    step(1.0f / 60, 29);
    EXPECT_EQ(heard(), "");
    EXPECT_TRUE(manager->getCompletionAction());
    step(1.0f / 60);
    EXPECT_EQ(heard(), "!Move");
    EXPECT_FALSE(manager->getCompletionAction());
    EXPECT_EQ(lamp->getPosition(), (Point{20, 10}));
}

TEST_F(TimelineTest, restoresWhatOnlyOthersAnimate) {
    manager->run("Move");
    step(1.5f);
    manager->run("Rest");
    EXPECT_EQ(lamp->getPosition(), (Point{5, 5}));
    EXPECT_EQ(lamp->getOpacity(), 100);
    step(0);
    // The "!" is Move's call at 0.5. Move was cut off at 1.5 s, so its name is missing.
    EXPECT_EQ(heard(), "!Rest");
}

TEST_F(TimelineTest, chainsWithoutLosingTime) {
    manager->run("Blink");
    // Ten steps of 0.3 s make three runs of 1 s. The ends fall inside steps, so the rest of each
    // step must go to the next run.
    step(0.3f, 10);
    EXPECT_EQ(heard(), "BlinkBlinkBlink");
    step(0.3f);
    // The fourth run is at 0.3 s: 200 * 0.3 / 0.5 = 120. Time lost at any of the three joins would
    // give less.
    EXPECT_EQ(lamp->getOpacity(), 120);
    step(0.3f, 330);
    EXPECT_EQ(heard().size(), std::string("Blink").size() * 99);
}

TEST_F(TimelineTest, startsFromTheCurrentStateWhenAsked) {
    const TimelineStart keep{.keepState = true};
    manager->run("Move", keep);  // nothing ran before
    EXPECT_EQ(lamp->getPositionX(), 10);
    step(2);
    manager->run("Move", keep);
    EXPECT_EQ(lamp->getPosition(), (Point{20, 10}));
    step(1);
    // Only the first key was replaced by the kept state; the key at 1 s still leads to (20, 0).
    EXPECT_EQ(lamp->getPosition(), (Point{20, 0}));

    manager->run("Rest");
    manager->run("Move", {.tweenDuration = 1});
    step(0.5f);
    // Halfway through the lead-in from Rest's (5, 5) to Move's first key (10, 0).
    EXPECT_EQ(lamp->getPosition(), (Point{7.5f, 2.5f}));
    step(2);
    // Of the 2.5 s gone, 1 s was lead-in, so Move itself stands at 1.5 s.
    EXPECT_EQ(lamp->getPosition(), (Point{20, 5}));
}

TEST_F(TimelineTest, stopsOtherActionsOnlyWhenAsked) {
    auto* action = DelayTime::create(10);
    action->setTag(7);
    lamp->runAction(action);
    manager->run("Move", {.stopActions = false});
    EXPECT_TRUE(lamp->getActionByTag(7));
    manager->run("Blink", {.stopActions = false});
    step(5);
    EXPECT_EQ(heard().find("Move"), std::string::npos);  // the run before ended unheard
    EXPECT_TRUE(lamp->getActionByTag(7));
    manager->run("Move");
    EXPECT_FALSE(lamp->getActionByTag(7));
}

TEST_F(TimelineTest, jumpsWithoutPlaying) {
    struct {
        float time;
        Point position;
    } cases[] = {{0, {10, 0}}, {0.5f, {12.5f, 0}}, {1.5f, {20, 5}}, {9, {20, 10}}, {-1, {10, 0}}};
    // Times outside the timeline are held to its ends: 9 shows the key at 2 s and -1 the one at 0.
    for (const auto& [time, position] : cases) {
        manager->jump("Move", time);
        EXPECT_EQ(lamp->getPosition(), position) << time;
    }
    step(1);
    EXPECT_EQ(lamp->getPosition(), (Point{10, 0}));
    EXPECT_EQ(manager->getRunningTimelineName(), "");
    EXPECT_EQ(heard(), "");
}

TEST_F(TimelineTest, tellsListenersUntilTheyAreReplacedOrGone) {
    auto* other = new Listener;
    manager->setCompletionCallback(other, &Listener::called);
    for (int i = 0; i < 2; ++i) {
        manager->run("Rest");
        step(0);
    }
    EXPECT_EQ(heard(), "RestRest");
    EXPECT_EQ(other->heard, "..");
    // Gives back the reference that came with new, while the callback stays set for the last run.
    other->release();
    manager->setDelegate(nullptr);
    manager->run("Rest");
    step(0);
    EXPECT_EQ(heard(), "");
}

TEST_F(TimelineTest, goesOnUnderANewRoot) {
    manager->run("Move");
    step(1);
    auto* other = Node::create();
    scene->addChild(other);
    manager->setRootNode(other);
    // Keeps the lamp alive while it has no parent. Removing it without cleanup leaves its running
    // actions in place.
    const Retained<Node> moved = lamp;
    root->removeChild(lamp, false);
    other->addChild(lamp);
    root->removeFromParent();
    step(0.5f);
    EXPECT_EQ(lamp->getPosition(), (Point{20, 5}));
    step(0.5f);
    // One "!" is from 0.5 s, before the move; the other and the name come at 2 s under the new
    // root.
    EXPECT_EQ(heard(), "!!Move");
}

TEST_F(TimelineTest, playsItsSoundsInTime) {
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    std::string logged;
    // The sink writes to a local string, so the earlier sink has to be put back before the test
    // returns.
    const LogSink sink = setLogSink([&](std::string_view line) { logged.append(line) += '\n'; });
    Node* bell = LayoutReader::readText(
        "Node\n  timeline Ring\n    autoplay\n    duration 1\n    sound 0.5 none.wav 0.8 2\n"
        "    sound 0.2\n    sound 0.2 bell.wav loud\nend",
        "bell");
    scene->addChild(bell);
    EXPECT_EQ(std::exchange(logged, {}),
              "&&&>>> Layout 'bell' line 6, 'sound' names no file\n"
              "&&&>>> Layout 'bell' line 7, 'sound' needs a number, not 'loud'\n");
    // Both rejected lines name 0.2 s, yet nothing is logged when that time passes.
    step(0.4f);
    EXPECT_EQ(logged, "");
    step(0.2f);
    EXPECT_EQ(logged, "The sound none.wav is missing\n");
    setLogSink(sink);
    SimpleAudioEngine::sharedEngine()->end();
}

TEST_F(TimelineTest, endWithALayoutThatNeverCameOnStage) {
    Node* unseen = LayoutReader::readText(
        "Node\n  timeline A\n    autoplay\n    duration 1\n  Node\n    in A\n"
        "      position\n        0 0 0\n        1 1 1\nend",
        "unseen");
    const Weak<Node> child = unseen->getChildren()->at<Node>(0);
    EXPECT_EQ(child->numberOfRunningActions(), 1u);
    step(0.1f, 3);
    // A running action alone doesn't keep the node alive: the weak reference is empty once the
    // unowned tree is released.
    EXPECT_FALSE(child);
}

TEST_F(TimelineTest, runsNothingForAnUnknownName) {
    manager->run("Nothing");
    // The layout has three timelines, so 17 is no valid id.
    manager->run(17);
    EXPECT_EQ(manager->getRunningTimeline(), AnimationManager::noTimeline);
    EXPECT_EQ(manager->getTimelineId("Nothing"), AnimationManager::noTimeline);
    EXPECT_EQ(manager->getTimelineDuration("Nothing"), 0);
    EXPECT_EQ(manager->getTimelineDuration("Move"), 2);
}

}  // namespace
