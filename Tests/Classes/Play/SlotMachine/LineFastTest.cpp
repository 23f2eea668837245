/*
 * Checks where the edges of a thick line meet at a bend, first as plain vectors and then as pixels
 * of a drawn line. The drawing tests put one node on the test screen and sample single points
 * around the line.
 */
#include "Classes/Play/SlotMachine/LineFast.h"

#include <gtest/gtest.h>

#include "Classes/Play/SlotMachine/LineFastNode.h"
#include "Tests/Engine/Render/Screen.h"

using namespace LineFastPoint;

TEST(LineFast, keepsItsEdgesAtAnEvenDistance) {
    // The left edges run at distance 1 from the line. Turning from (1, 0) to (0, 2), the normals
    // (0, 1) and (-1, 0) add up to (-1, 1). The inputs differ in length because only their
    // direction may count.
    struct {
        Vector incoming, outgoing, left;
    } cases[] = {
        {{5, 0}, {2, 0}, {0, 1}}, {{0, 3}, {0, 1}, {-1, 0}}, {{1, 0}, {0, 2}, {-1, 1}}, {{1, 0}, {0, -2}, {1, 1}}};
    for (const auto& [incoming, outgoing, left] : cases) {
        for (const Vector found :
             {getEPointConjunction3(incoming, outgoing), getEPointConjunction(incoming, outgoing)}) {
            EXPECT_NEAR(found.x, left.x, 1e-5f);
            EXPECT_NEAR(found.y, left.y, 1e-5f);
        }
    }
}

class LineFastNodeTest : public ScreenTest {
protected:
    /// Draws the line over the whole screen.
    void drawLine(const std::vector<engine::Point>& points) {
        scene->removeAllChildren();
        scene->addChild(LineFastNodeSmoothWidth::create({255, 0, 0}, {}, width, height, 6, 3, points.data(),
                                                        static_cast<int>(points.size())));
        draw();
    }
};

TEST_F(LineFastNodeTest, drawsACoreThatFadesAtItsEdgesAndRoundsOuterCorners) {
    drawLine({{12, 12}, {44, 12}, {44, 40}});
    for (const auto& [x, y] : std::initializer_list<std::pair<int, int>>{
             {12, 12}, {30, 17}, {30, 7}, {44, 30}, {49, 30}, {44, 12}, {7, 12}, {44, 45}})
        EXPECT_EQ(at(x, y), red) << x << ", " << y;
    EXPECT_GT(at(30, 19).red, 0);  // the feather
    EXPECT_LT(at(30, 19).red, 255);
    // (52, 4) is about 11.3 away from the bend at (44, 12): a pointed corner would cover it, a
    // round one with a reach of 6 + 3 doesn't.
    for (const auto& [x, y] :
         std::initializer_list<std::pair<int, int>>{{2, 12}, {5, 5}, {52, 4}, {30, 22}, {30, 2}, {34, 30}})
        EXPECT_EQ(at(x, y), black) << x << ", " << y;
}

TEST_F(LineFastNodeTest, drawsNothingWithoutALineAndStaysWithSharpTurns) {
    for (const auto& points : {std::vector<engine::Point>{}, {{20, 20}}, {{20, 20}, {20, 20}}}) {
        drawLine(points);
        EXPECT_EQ(at(20, 20), black) << points.size();
    }
    // The edges of a line that turns straight back are parallel and never meet, so this bend has
    // no corner point to compute.
    drawLine({{10, 20}, {40, 20}, {10, 20}});
    EXPECT_EQ(at(30, 20), red);
    EXPECT_EQ(at(60, 40), black);
}
