/*
 * Plays the timelines of small layouts read from text and checks where a node stands, what is
 * logged and who is told of the end. The fixture runs one layout inside another in a scene, and
 * time passes only when a test calls step. The tests cover starting, stopping and jumping, the
 * choice of a point in a timeline by the shape of the screen, and the notice at the end of a run.
 */
#include "Classes/Utils/Nodes/CCBUtils.h"

#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "Classes/Utils/Nodes/TimelineRun.h"
#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Base/Assertion.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/String.h"
#include "Engine/Director/Director.h"
#include "Engine/Layouts/AnimationManager.h"
#include "Engine/Layouts/LayoutReader.h"
#include "Engine/Nodes/Scene.h"

using namespace engine;

namespace {

/// A layout within a plain node of another one.
struct CCBUtilsTest : testing::Test, AnimationManagerDelegate {
    // The argument is spliced in after "timeline", so it can bring durations and further timelines
    // with it. In Open, node 1 moves from 0 to 200 in two seconds, which makes its x a hundred
    // times the seconds played: 0.5 s gives 50.
    static Node* layout(const char* timelines) {
        return LayoutReader::readText(std::string("Node\n  timeline ") + timelines + R"(
  Node 1
    in Open
      position
        0 0 0
        2 200 0
end
)",
                                      "layout");
    }

    // The body runs after the members are initialised, so both layouts exist by now. inner hangs
    // below node 1, a plain node, so a recursive call has to pass through a node without timelines
    // to reach it.
    CCBUtilsTest() {
        auto* scene = Scene::create();
        root->getChildByTag(1)->addChild(inner);
        scene->addChild(root);
        Director::sharedDirector()->runWithScene(scene);
        step(0);
    }
    ~CCBUtilsTest() override {
        setLogSink(previousSink);
        Director::reset();
    }

    // Names are appended without a gap, so one string shows both which timelines ended and in what
    // order.
    void completedAnimationSequence(AnimationManager*, std::string_view name) override { completed += name; }
    static void step(float seconds) { Director::sharedDirector()->stepFrame(seconds); }
    static float place(Node* layout) { return layout->getChildByTag(1)->getPositionX(); }

    std::vector<std::string> logged;
    LogSink previousSink = setLogSink([this](std::string_view line) { logged.emplace_back(line); });
    std::string completed;
    Node* root = layout("Open\n    duration 2\n  timeline Idle\n    duration 1");
    Node* inner = layout("Open\n    duration 2");
    // The names are held strongly because tests use them again after frames have passed.
    StrongPointer<String> open = String::create("Open");
    StrongPointer<String> idle = String::create("Idle");
};

}  // namespace

TEST_F(CCBUtilsTest, runsTimelinesByName) {
    EXPECT_EQ(CCBUtils::getRunningTimeline(root), nullptr);
    // The result is the duration of what was started. With true, a run of the same timeline is
    // left alone, which gives 0 and keeps the node at 50. With false it starts over, from 0.
    EXPECT_EQ(CCBUtils::runTimeline(root, open, true), 2);
    step(0.5f);
    EXPECT_EQ(CCBUtils::runTimeline(root, open, true), 0);
    EXPECT_EQ(place(root), 50);
    EXPECT_EQ(CCBUtils::runTimeline(root, open, false), 2);
    EXPECT_EQ(place(root), 0);
    EXPECT_TRUE(CCBUtils::getRunningTimeline(root)->isEqual(open));
    step(2);
    EXPECT_FALSE(CCBUtils::isRunningTimeline(root, open));
    EXPECT_TRUE(logged.empty());
}

TEST_F(CCBUtilsTest, keepsADelegateUntilItIsReplaced) {
    CCBUtils::runTimelineWithDelegate(root, idle, this, false, false);
    step(1);
    // A null delegate with false as the fourth argument leaves the earlier delegate in place, so
    // it still hears of Open. With true, further down, the null replaces it and the end of Idle
    // goes unheard.
    CCBUtils::runTimelineWithDelegate(root, open, nullptr, false, false);
    step(2);
    EXPECT_EQ(completed, "IdleOpen");
    CCBUtils::runTimelineWithDelegate(root, idle, nullptr, true, false);
    step(1);
    EXPECT_EQ(completed, "IdleOpen");
}

TEST_F(CCBUtilsTest, saysWhyNothingRuns) {
    EXPECT_EQ(CCBUtils::runTimeline(nullptr, open, false), 0);
    // The remaining arguments are null too, yet only the absent manager is logged: the checks stop
    // at the first failure.
    EXPECT_EQ(CCBUtils::runTimelineWithCallback(root->getChildByTag(1), nullptr, nullptr, nullptr), 0);
    EXPECT_EQ(CCBUtils::getTimelineDuration(root, nullptr), 0);
    CCBUtils::jumpTimeline(root, String::create("Close"), 1, false, true);
    EXPECT_EQ(logged, (std::vector<std::string>{"No node specified.", "AnimationManager not present.",
                                                "No timeline name specified.", "Timeline not present."}));
}

TEST_F(CCBUtilsTest, runsAndStopsWholeTrees) {
    CCBUtils::runRecursive(root, open);
    EXPECT_TRUE(logged.empty()) << "most nodes have no timelines";
    step(1);
    // The root's own timeline is not started; only inner, further down, has moved. Stopping at the
    // root does reach inner, which stays at 100 for another second.
    EXPECT_EQ(place(root), 0);
    EXPECT_EQ(place(inner), 100);
    CCBUtils::stopTimeline(root);
    step(1);
    EXPECT_EQ(place(inner), 100);
    CCBUtils::stopTimeline(nullptr);
}

TEST_F(CCBUtilsTest, showsThePointThatFitsTheScreen) {
    struct {
        // The width divided by the height is placed between the two limits, and that share of the
        // timeline is shown. For 1024 by 768 it is (1.3333 - 1.33) / 0.45, or 0.0074, which puts
        // the node at 1.48. Wider or narrower screens stay at the end or the start.
        Size frame;
        float place;
    } cases[] = {{{1024, 768}, 1.48f}, {{1920, 1080}, 99.5f * 2}, {{2400, 1080}, 200}, {{1000, 1000}, 0}};
    for (const auto& one : cases) {
        Director::sharedDirector()->setFrameSize(one.frame);
        CCBUtils::adjustToAspectRatio(root, open, 1.33f, 1.78f, false, false);
        EXPECT_NEAR(place(root), one.place, 0.5f) << one.frame.width;
    }
    Director::sharedDirector()->setFrameSize({1000, 1000});
    // Equal limits leave no range to divide by; the start is shown.
    CCBUtils::adjustToAspectRatio(root, open, 1, 1, false, false);
    EXPECT_EQ(place(root), 0);

    // A description carries the name and both limits in one string. A ratio of 1 lies halfway
    // between 0.5 and 1.5, so the node stands at 100.
    CCBUtils::adjustToAspectRatio(root, String::create("Open@{0.5,1.5}"), false, false);
    EXPECT_EQ(place(root), 100);
}

TEST_F(CCBUtilsTest, saysWhatIsWrongWithADescription) {
    struct : CCFailedAssertionLoggerProtocol {
        void logAssertionFailure(const char* message, const char*, int) override { reported += message; }
        std::string reported;
    } logger;
    Director::sharedDirector()->setAssertLogger(&logger);
    std::pair<String*, const char*> cases[] = {
        {nullptr, "timelineDescription may not be NULL"},
        {String::create("Open"), "timelineDescription must have exactly one '@' symbol"},
        {String::create("Open@1,2@"), "timelineDescription must have exactly one '@' symbol"},
        {String::create("@1,2"), "timelineName may not be empty"},
        {String::create("Open@"), "Edge limits may not be empty"},
    };
    for (const auto& [description, message] : cases) {
        CCBUtils::adjustToAspectRatio(root, description, false, false);
        // The text is emptied after each row, so a row fails if its description reports more than
        // the one message.
        EXPECT_EQ(std::exchange(logger.reported, {}), message);
    }
    // The logger lives on the stack of this test, so the director has to let go of it before it
    // ends.
    Director::sharedDirector()->setAssertLogger(nullptr);
}

TEST_F(CCBUtilsTest, tellsTheEndOfARunOnce) {
    struct Caller : Object {
        void ended() { ++calls; }
        int calls = 0;
    };
    const StrongPointer<Caller> caller = autoreleased(new Caller);
    // The callback must not come from within start, not even for a timeline that does not exist.
    // Callers can finish their own work first.
    const auto play = [&](Node* node, const char* name) {
        caller->calls = 0;
        TimelineRun::start(node, name, caller, &Caller::ended);
        EXPECT_EQ(caller->calls, 0);
    };
    play(root, "Open");
    step(1.9f);
    EXPECT_EQ(caller->calls, 0);
    step(0.2f);
    EXPECT_EQ(caller->calls, 1);
    // The caller was told once and is then forgotten, so a later run of the same node does not
    // reach it.
    CCBUtils::runTimeline(root, idle, false);
    step(2);
    EXPECT_EQ(caller->calls, 1) << "it waited for another run";

    play(root, "Missing");
    // With no timeline of that name the end is told in the next frame, even one in which no time
    // passes.
    step(0);
    EXPECT_EQ(caller->calls, 1);

    play(root, "Open");
    CCBUtils::runTimeline(root, idle, false);
    step(0.1f);
    EXPECT_EQ(caller->calls, 1) << "another timeline took its place";

    play(root, "Open");
    // The same caller starts twice. The replaced first run is not reported to it; only the end of
    // Idle is, after 1.1 seconds in all.
    play(root, "Idle");
    step(0.1f);
    EXPECT_EQ(caller->calls, 0) << "he waits for his own second run";
    step(1);
    EXPECT_EQ(caller->calls, 1);

    play(inner, "Open");
    // Without cleanup the run is only suspended: three seconds pass, more than its whole two, and
    // nothing is told. Back in the tree it goes on, until the removal with cleanup ends it and the
    // caller hears of it within two frames.
    inner->removeFromParentAndCleanup(false);
    step(3);
    EXPECT_EQ(caller->calls, 0) << "it pauses with its node";
    root->addChild(inner);
    step(1);
    inner->removeFromParent();
    step(0);
    step(0);
    EXPECT_EQ(caller->calls, 1) << "its node has left";
}
