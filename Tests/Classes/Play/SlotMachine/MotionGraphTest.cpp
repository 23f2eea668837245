/*
 * Checks the graph that turns time into distance for a reel. Sections are appended one after
 * another, and displacement(start, duration) tells the way covered in a span of time, which may
 * cross sections or leave the graph at either end. Tags opened and closed between the appends mark
 * stretches of time, and a graph can be cut at a mark or at a time.
 */
#include "Classes/Play/SlotMachine/MotionGraph.h"

#include <gtest/gtest.h>

using Tags = MotionGraph::Tags;

TEST(MotionGraph, drawsTheCurvesThatTheServerNumbers) {
    struct {
        int action;
        float rate;
        const char* name;
        float half;
    } cases[] = {{0, 2, "Linear", 0.5f},          {1, 2, "EaseIn", 0.25f},        {2, 3, "EaseOut", 0.875f},
                 {3, 2, "EaseInOut", 0.5f},       {4, 1, "BounceIn", 0.234375f},  {5, 1, "BounceOut", 0.765625f},
                 {6, 1, "BounceInOut", 0.5f},     {7, 2.5f, "ElasticIn", 0},      {8, 2.5f, "ElasticOut", 1},
                 {9, 2.5f, "ElasticInOut", 0.5f}, {10, 1, "BackIn", -0.0876975f}, {11, 1, "BackOut", 1.0876975f},
                 {12, 1, "BackInOut", 0.5f},      {13, 0.5f, "Linear", 0.5f},     {-1, 1, "Linear", 0.5f}};
    for (const auto& [action, rate, name, half] : cases) {
        const auto curve = BounceFunction::Factory(action, rate);
        EXPECT_EQ(curve->description(), name);
        EXPECT_NEAR(curve->displacement(0, 1), 1, 1e-5) << name;
        if (action != 7 && action != 8)  // those swing
            EXPECT_NEAR(curve->displacement(0, 0.5f), half, 1e-5) << name;
    }
    // Anything to the power of 0 is 1, so this curve is at its end by half time.
    EXPECT_NEAR(BounceFunction::Factory(1, 0)->displacement(0, 0.5f), 1, 1e-5);
}

TEST(MotionGraph, addsUpItsSections) {
    MotionGraph graph;
    graph.append_Velocity(0, 100, 2);
    EXPECT_FLOAT_EQ(graph.displacement(0, 2), 100);
    // The speed grows by 50 a second, so the first second covers 25 of the 100 and the second one
    // 75.
    EXPECT_FLOAT_EQ(graph.displacement(1, 1), 75);
    EXPECT_FLOAT_EQ(graph.getFinalVelocity(), 100);
    EXPECT_NEAR(graph.velocity(1), 50, 0.1);
    EXPECT_FLOAT_EQ(graph.displacement(2, 1), 100);  // goes on
    EXPECT_FLOAT_EQ(graph.displacement(4, 1), 100);

    // A delay keeps the speed reached before it: one second at 100 raises the total from 100 to
    // 200.
    graph.append_Delay(1);
    EXPECT_FLOAT_EQ(graph.getTotalDisplacement(), 200);
    graph.append_Displacement(0, 1, 7, 0);  // a jump
    EXPECT_FLOAT_EQ(graph.displacement(0, 2.5f), 150);
    EXPECT_FLOAT_EQ(graph.displacement(0, 3), 207);
    // A span that starts exactly at the jump still includes it, and afterwards the graph has no
    // speed left.
    EXPECT_FLOAT_EQ(graph.displacement(3, 1), 7);
    graph.append_Displacement(2, 2, -20, 1);
    EXPECT_FLOAT_EQ(graph.displacement(0, 9), 187);  // stands still
    EXPECT_FLOAT_EQ(graph.displacement(-1, 2), graph.displacement(0, 1));

    MotionGraph outer;
    // The arguments after the graph are the time to start from, a distance to add and a factor.
    // From 1 on, the graph lasts 3 seconds and covers 187 - 25 = 162, here doubled. Starting at -1
    // puts a second of standstill before its 4 seconds, which makes 3 + 5 = 8 in all.
    outer.append_Subgraph(graph, 1, 0, 2);
    outer.append_Subgraph(graph, -1, 5, 1);
    EXPECT_FLOAT_EQ(outer.getDuration(), 8);
    EXPECT_FLOAT_EQ(outer.displacement(0, 1), 150);
    EXPECT_NEAR(outer.displacement(0, 9), 2 * 162 + 5 + 187, 0.01);
}

TEST(MotionGraph, canBeCut) {
    const auto fresh = [] {
        MotionGraph graph;
        graph.append_Velocity(10, 0, 1);
        graph.markCutoff();
        graph.append_Velocity(10, 0, 2);
        graph.append_Velocity(10, -10, 1);
        return graph;
    };
    struct {
        float at, duration;
    } cases[] = {{0, 4}, {0.5f, 0.5f}, {1, 4}, {2, 2}, {3, 4}, {3.5f, 3.5f}, {5, 4}};
    // The sections end at 1, 3 and 4. Only a time inside a section shortens the graph; one on a
    // border or past the end leaves all 4 seconds.
    for (const auto& [at, duration] : cases) {
        MotionGraph graph = fresh();
        graph.trimAt(at);
        EXPECT_FLOAT_EQ(graph.getDuration(), duration) << at;
    }
    MotionGraph copy = fresh();
    copy.performCutoff();
    EXPECT_EQ(copy.getSections().size(), 1u);
    copy.markCutoff();
    copy.performCutoff();  // nothing came since
    EXPECT_EQ(copy.getSections().size(), 1u);
}

TEST(MotionGraph, knowsWhereItStandsByItsTags) {
    MotionGraph graph;
    graph.startTag("Starting");
    graph.startTag("Accelerating");
    graph.append_Velocity(0, 10, 1);
    graph.closeTag("Accelerating");
    graph.closeTag("Unknown");
    graph.startTag("MaxSpeed");
    graph.append_Velocity(10, 0, 2);
    // Starting a tag that is still open begins its run number 2, and durationForTag adds up both
    // runs.
    graph.startTag("MaxSpeed");
    graph.append_Velocity(10, -10, 0.001f);
    graph.closeAllTags();
    graph.append_Delay(1);

    EXPECT_EQ(graph.tagsAt(0.5f), (Tags{{"Accelerating", 1}, {"Starting", 1}}));
    // A border belongs to both of its sections, so the tags of either side appear.
    EXPECT_EQ(graph.tagsAt(1), (Tags{{"Accelerating", 1}, {"MaxSpeed", 1}, {"Starting", 1}}));
    EXPECT_TRUE(graph.tagsAt(9).empty());
    EXPECT_FLOAT_EQ(graph.durationForTag("MaxSpeed"), 2.001f);
    // A step from 2.9 to 3.1 jumps over the section of 0.001 seconds. Comparing only the tags at
    // both ends would miss run 2 of MaxSpeed.
    const auto passed = graph.tagsPassed(2.9f, 0.2f);  // over the short one
    ASSERT_EQ(passed.size(), 3u);
    EXPECT_EQ(passed[0].at("MaxSpeed"), 2);
    EXPECT_TRUE(passed[2].empty());

    EXPECT_EQ(MotionGraph::compareTagsMaps({{"A", 1}}, {{"A", 1}, {"B", 1}}), (Tags{{"B", 1}}));
    // The result is the second map minus the first. Equal counts drop out, and a tag that has gone
    // comes back negative.
    EXPECT_EQ(MotionGraph::compareTagsMaps({{"A", 2}}, {}), (Tags{{"A", -2}}));
    EXPECT_EQ(graph.getSections()[2].description(),
              "LinearVelocity, timeScale = 1000.000, valueScale = 0.001, dur = 0.001, "
              "tags:['MaxSpeed'(2), 'Starting']");
}
