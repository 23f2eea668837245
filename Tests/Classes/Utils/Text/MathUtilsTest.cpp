/*
 * Checks random picks, rectangle geometry and vector arithmetic with values that can be worked out
 * by hand. Calls without a sensible answer return an empty optional or a fallback value, and
 * impossible input is reported as an assertion, which the last test collects and compares.
 */
#include "Classes/Utils/Text/MathUtils.h"

#include <gtest/gtest.h>

#include <cmath>
#include <limits>
#include <set>
#include <string>

#include "Tests/Classes/Utils/Nodes/ReportedAssertions.h"

using namespace engine;

TEST(MathUtils, picksStepsBelowTheMaximum) {
    std::set<float> picked;
    for (int i = 0; i < 200; ++i) {
        // The maximum 1 is divided into 4 steps and is itself left out. With 200 draws it is next
        // to impossible to miss one of the four values.
        picked.insert(MathUtils::getRandomFloatNumber(1, 4));
        // The small surplus allows for rounding when the length is computed.
        EXPECT_LE(MathUtils::getRandomCirclePoint(3, 50).length(), 3.0001f);
        EXPECT_TRUE(Rect(1, 2, 3, 4).containsPoint(MathUtils::getRandomRectPoint(Rect(1, 2, 3, 4), 7)));
    }
    EXPECT_EQ(picked, (std::set<float>{0, 0.25f, 0.5f, 0.75f}));
    // No steps gives 0 instead of a division by zero.
    EXPECT_EQ(MathUtils::getRandomFloatNumber(1, 0), 0);
}

TEST(MathUtils, intersectsAndUnitesRectangles) {
    const Rect rect(0, 0, 10, 10);
    // Rectangles that only touch still share an edge, here at x = 10 with a width of 0. A gap of
    // 1, as in the next two lines, gives no value.
    EXPECT_EQ(MathUtils::getMaxRectContainedBy(rect, {10, 0, 5, 5}).value(), Rect(10, 0, 0, 5));
    EXPECT_FALSE(MathUtils::getMaxRectContainedBy(rect, {11, 0, 5, 5}).hasValue());
    EXPECT_FALSE(MathUtils::getMaxRectContainedBy(rect, {0, -6, 5, 5}).hasValue());
    // The union reaches from -5 to 10 across and from 0 to 15 upwards.
    EXPECT_EQ(MathUtils::getMinRectContaining(rect, {-5, 5, 10, 10}), Rect(-5, 0, 15, 15));
    EXPECT_EQ(MathUtils::getMinRectContaining(rect, {2, 2, 3, 3}), rect);
}

TEST(MathUtils, placesRectanglesSideBySide) {
    const Rect rect(0, 0, 100, 50);
    // On the right side, x is 100 and y is centred: (50 - 20) / 2 = 15.
    EXPECT_EQ(MathUtils::getRectAlignedBySideWith(rect, {20, 20}, {1, 0}), Rect(100, 15, 20, 20));
    EXPECT_EQ(MathUtils::getRectAlignedBySideWith(rect, {20, 20}, {0, -1}), Rect(40, -20, 20, 20));
    // Only the direction counts, not its length. From the centre (50, 25) the small rectangle
    // moves diagonally until the two touch, which takes 35 each way: its centre is (85, 60), its
    // origin (75, 50).
    EXPECT_EQ(MathUtils::getRectAlignedBySideWith(rect, {20, 20}, {2, 2}), Rect(75, 50, 20, 20));
}

TEST(MathUtils, testsTheSidesThatTheDirectionPointsTo) {
    // A zero direction tests all sides. With {1, 0} only the right side counts, so a rectangle
    // sticking out to the left passes; 95 + 10 exceeds 100, while a rectangle of equal size
    // doesn't.
    struct {
        Rect enclosed;
        Point direction;
        bool exceeds;
    } cases[] = {
        {{-1, 0, 10, 10}, {1, 0}, false}, {{-1, 0, 10, 10}, {-1, 0}, true},  {{-1, 0, 10, 10}, {0, 0}, true},
        {{95, 0, 10, 10}, {1, 0}, true},  {{0, 95, 10, 10}, {1, 1}, true},   {{0, 95, 10, 10}, {1, -1}, false},
        {{0, -1, 10, 10}, {0, -1}, true}, {{0, 0, 100, 100}, {0, 0}, false},
    };
    for (const auto& one : cases)
        EXPECT_EQ(MathUtils::checkRectExceedsRect(one.enclosed, {0, 0, 100, 100}, one.direction), one.exceeds)
            << &one - cases;
}

TEST(MathUtils, splitsVectors) {
    EXPECT_EQ(MathUtils::splitVectorUsingVectors({3, 4}, {1, 0}, {0, 1}).value(), (Point{3, 4}));
    // The result holds the factors of the two vectors: 3 * (1, 1) + 0.5 * (0, 2) = (3, 4).
    // Parallel vectors, as in the next line, have no such factors.
    EXPECT_EQ(MathUtils::splitVectorUsingVectors({3, 4}, {1, 1}, {0, 2}).value(), (Point{3, 0.5f}));
    EXPECT_FALSE(MathUtils::splitVectorUsingVectors({3, 4}, {1, 2}, {2, 4}).hasValue());
    // Measured in lengths of the axis: (3 * 2 + 4 * 0) / 4 = 1.5. A zero axis gives the vector's
    // own length instead.
    EXPECT_EQ(MathUtils::getProjectionOfVectorOnAxis({3, 4}, {2, 0}), 1.5f);
    EXPECT_EQ(MathUtils::getProjectionOfVectorOnAxis({3, 4}, {0, 0}), 5);
}

TEST(MathUtils, reportsWhatCantBe) {
    ReportedAssertions assertions;
    Rect broken(0, std::nanf(""), 1, 1);
    // Despite the NaN the width is still extended to 2.
    MathUtils::extendRectToContain(broken, {0, 0, 2, 2});
    EXPECT_EQ(broken.size.width, 2);
    EXPECT_EQ(MathUtils::getRectsAlignmentDistance({1, 1}, {1, -1}, {}), 0);
    // The messages come joined in the order of the calls. The NaN is reported twice by the one
    // call, and the second call reports both its negative size and its missing axis.
    EXPECT_EQ(assertions.take(),
              "rect1.y is NaN!rect1.y is NaN!size2 may not have negative dimension(s)!"
              "alignmentAxis may not be zero-length vector!");
}
