/*
 * Checks a chain of balls that rolls along a curved track, first through its geometry and then
 * through the controller. The path tests turn positions into points and back off at the ends, and
 * the circle test finds when two moving balls meet. The chain tests place balls, let time pass in
 * small steps and read the positions back, while the fixture, as the controller's callback, counts
 * what it is told. Positions fall from the front of the chain to its tail, so index 0 is the ball
 * nearest the end.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <map>

#include "Classes/Games/RurirozozIzidi/ZumaController.h"

using namespace Zuma;

namespace {

// At this speed a ball covers its own distance of 20 in 0.2 seconds, and one frame moves it by 1.
constexpr float distance = 20, speed = 100, frame = 0.01f;

/// A straight track to the right, 1000 long at least, whose last part of 200 is the blind zone.
const Points straight = {{-50, 100}, {0, 100}, {500, 100}, {1000, 100}, {1200, 100}, {1250, 100}};

struct Chain : testing::Test, ZumaControllerCallback {
    Chain() {
        controller.setCallback(this);
        controller.assignBallsClearDistance(distance);
        controller.assignBallsSpeed(speed);
    }
    // The curve of the straight track starts at x = 0, so the position of a ball on the line is
    // also its x. The shots below rely on that when they aim at {linePos, 100}.
    void place(int balls) {
        controller.assignNewLines({straight}, balls);
        controller.setCannon({500, 400});
    }
    // Adding up floats may give one frame more than expected, which is why the checks after it
    // leave some tolerance.
    void step(float seconds) {
        for (float passed = 0; passed < seconds; passed += frame)
            controller.step(frame);
    }
    // A copy, so it keeps showing the chain as it was when later steps change it.
    Balls chain() const { return controller.getBalls()[0]; }
    std::vector<float> places() const {
        std::vector<float> found;
        for (const Ball& ball : chain())
            found.push_back(ball.linePos);
        return found;
    }
    unsigned numberOf(std::size_t place) const { return chain()[place].number; }

    // Insertions and removals share one counter per event; only an insertion is remembered in
    // last.
    void ballInserted(int, unsigned number, Event event) override {
        ++events[event];
        last = number;
    }
    void ballRemoved(int, unsigned, Event event) override { ++events[event]; }
    void collapsed(int) override { ++collapses; }
    void fireCancelled() override { ++misses; }
    void speedBoostEnded() override { ++boosts; }

    ZumaController controller;
    std::map<Event, int> events;
    unsigned last = 0;
    int collapses = 0, misses = 0, boosts = 0;
};

}  // namespace

TEST(ZumaPath, needsFourPointsForACurve) {
    // The outer two points only shape the curve, so the length is 100, from x = 0 to x = 100. With
    // three points there is no piece at all, and the path answers with length 0 and a default
    // point.
    const Points points = {{-50, 0}, {0, 0}, {100, 0}, {150, 0}};
    Path path;
    path.assign(Path::CreateMethod::InPieces, curvesThrough({points[0], points[1], points[2]}));
    EXPECT_EQ(path.getLength(), 0);
    EXPECT_EQ(path.getPointForLinePos(30), Point<float>());
    path.assign(Path::CreateMethod::InPieces, curvesThrough(points));
    EXPECT_NEAR(path.getLength(), 100, 0.01f);
    // A place beyond the end, such as 500, gives the last point.
    for (const auto& [linePos, x] : std::map<float, float>{{0, 0}, {50, 50}, {100, 100}, {500, 100}})
        EXPECT_NEAR(path.getPointForLinePos(linePos).x, x, 0.1f);
}

TEST(ZumaPath, leadsOnAndBackOverItsPieces) {
    Path path;
    path.assign(Path::CreateMethod::InPieces, curvesThrough({{-50, 0}, {0, 0}, {100, 0}, {150, 0}}));
    struct {
        // Each way starts where the one before ended: 62, then 62 - 30 = 32, then -100 stops at 0.
        // What goes beyond an end is not remembered, so 300 stops at 100 and -5 leads to 95.
        float way, x;
    } ways[] = {{62, 62}, {-30, 32}, {-100, 0}, {40, 40}, {300, 100}, {-5, 95}};
    SplinesPos pos;
    for (const auto& [way, x] : ways) {
        pos = path.getSplinesPosAndDistanceWithOffset(pos, way);
        EXPECT_NEAR(path.getPointWithSplinePos(pos).x, x, 1);
    }
}

TEST(ZumaPath, circlesTouchOnTheirWay) {
    // Both radii are 5, so the circles touch when their centres are 10 apart. From 0 to 100 the
    // first shot gets to x = 40 after 0.4 of its way. Circles that overlap at the start give 0,
    // even if they are moving apart.
    struct {
        Point<float> from, to;
        float time;  // below 0 for never
    } shots[] = {{{0, 0}, {100, 0}, 0.4f}, {{0, 0}, {30, 0}, -1},  {{0, 0}, {-100, 0}, -1}, {{0, 30}, {100, 30}, -1},
                 {{45, 0}, {45, 0}, 0},    {{45, 0}, {145, 0}, 0}, {{52, 0}, {-48, 0}, 0}};
    for (const auto& [from, to, expected] : shots) {
        float time = 1;
        const bool isHit = TextIntersectionCircles(movingCircle(from, to, 5), movingCircle({50, 0}, {50, 0}, 5), time);
        EXPECT_EQ(isHit, expected >= 0) << from.x << " to " << to.x;
        EXPECT_NEAR(isHit ? time : -1, expected, 0.001f);
    }
}

TEST_F(Chain, rollsOnWhileBallsFollowAndLeave) {
    place(5);
    EXPECT_EQ(places(), (std::vector<float>{80, 60, 40, 20, 0}));
    // 19 of the 20 needed for another ball; the next 2 let it in at 21 - 20 = 1.
    controller.step(0.19f);
    EXPECT_EQ(places().size(), 5);
    controller.step(0.02f);
    ASSERT_EQ(places().size(), 6);
    EXPECT_NEAR(places().back(), 1, 0.01f);
    controller.step(1);  // a long frame
    // One long step has to let in several balls. The front is at 80 + 121 = 201, and the places
    // from 201 down to 1 in steps of 20 make 11.
    EXPECT_EQ(places().size(), 11);
    step(11);
    EXPECT_GT(events[Event::atEnd], 5);
    EXPECT_LE(places().front(), 1200);
}

TEST_F(Chain, hurriesForSomeTime) {
    place(5);
    controller.commandSetBoosSpeedXForTime(0.5f, 10);
    step(0.25f);
    // A quarter of a second at ten times the speed of 100 is 250; the tolerance covers one extra
    // frame of 10.
    EXPECT_NEAR(places().front(), 80 + 250, 12);
    ASSERT_TRUE(controller.commandFireAtPos({places().front(), 100}));  // a shot ends the hurry, and not its time
    const float before = places().front();
    step(0.1f);
    EXPECT_NEAR(places().front(), before + 10, 2);
    EXPECT_EQ(boosts, 0);
    step(0.5f);
    EXPECT_EQ(boosts, 1);
}

TEST_F(Chain, takesABallBehindTheOneThatItHits) {
    place(30);
    const unsigned target = numberOf(4);
    ASSERT_EQ(controller.commandFireAtPos({places()[4], 100}), target);
    EXPECT_FALSE(controller.commandFireAtPos({places()[4], 100})) << "one at a time";
    // The limit of 200 frames, two seconds, makes a shot that never lands fail the test instead of
    // hanging it.
    for (int frames = 0; frames < 200 && events[Event::byCommand] == 0; ++frames)
        controller.step(frame);
    ASSERT_EQ(events[Event::byCommand], 1);
    EXPECT_FALSE(controller.isFireSeen());
    const auto balls = chain();
    // The new ball shifts the indexes of those behind it, so it is looked up by its number.
    const auto found = std::ranges::find(balls, last, &Ball::number);
    ASSERT_TRUE(found != balls.end() && found != balls.begin());
    EXPECT_NEAR((found - 1)->linePos - found->linePos, distance, 2);
    EXPECT_NEAR(found->linePos - (found + 1)->linePos, distance, 2);
}

TEST_F(Chain, closesGaps) {
    place(10);
    // The balls at 120, 100 and 80 go, and 100 is the middle of the hole between 140 and 60.
    const float gap = (places()[3] + places()[5]) / 2;
    controller.commandRemoveBallsWithNumbers(0, {numberOf(3), numberOf(4), numberOf(5)});
    controller.commandCollapse(0, gap);
    // A pause holds the closing back but does not drop it: it is done once the chain goes on.
    controller.commandPause(0, true);
    step(1);
    EXPECT_EQ(collapses, 0);
    controller.commandPause(0, false);
    step(1);
    EXPECT_EQ(collapses, 1);
    EXPECT_NEAR(places()[2] - places()[3], distance, 2);
    for (const float outside : {0.0f, 1100.0f}) {  // nothing to close
        // Each round takes the one report of the collapse before it and starts again from 0. With
        // no gap at the place, the controller still reports a collapse after the next step.
        const int before = std::exchange(collapses, 0);
        EXPECT_EQ(before, 1);
        controller.commandCollapse(0, outside);
        controller.step(frame);
        EXPECT_EQ(collapses, 1);
    }
}

TEST_F(Chain, isNotHitWhereItRunsIntoTheEnd) {
    // The curve runs from 1000 to 1200 only, so its whole length of 200 is the blind zone.
    controller.assignNewLines({{{950, 100}, {1000, 100}, {1200, 100}, {1250, 100}}}, 5);  // all of it
    controller.setCannon({1050, 400});
    EXPECT_FALSE(controller.commandFireAtPos({1050, 100}));
    EXPECT_FALSE(controller.getPointItself({1050, 100}));
}

TEST_F(Chain, letsAShotReturnWhenItsTargetHasGone) {
    place(5);
    ASSERT_TRUE(controller.commandFireAtPos({40, 100}));
    std::vector<unsigned> all;
    for (const Ball& ball : chain())
        all.push_back(ball.number);
    // The shot is still on its way when the chain is emptied, so it ends as one cancelled shot.
    controller.commandRemoveBallsWithNumbers(0, all);
    step(1);
    EXPECT_EQ(misses, 1);
    EXPECT_TRUE(places().empty()) << "an empty chain stays empty";
    EXPECT_TRUE(controller.getPointItself({40, 100}) == std::nullopt);
}
