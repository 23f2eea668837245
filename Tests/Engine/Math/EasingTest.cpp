/*
 * Checks the easing curves in two ways: each listed name is looked up and its curve sampled with
 * the parameter stored beside it, and single functions are compared with values worked out by
 * hand.
 */
#include "Engine/Math/Easing.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

TEST(Easing, runsFromZeroToOneWithoutJumps) {
    const char* names[] = {"linear",           "in",          "out",       "inOut",         "softOut",
                           "sineIn",           "sineOut",     "sineInOut", "exponentialIn", "exponentialOut",
                           "exponentialInOut", "backIn",      "backOut",   "backInOut",     "bounceIn",
                           "bounceOut",        "bounceInOut", "elasticIn", "elasticOut",    "elasticInOut"};
    for (const char* name : names) {
        const auto* found = easing::find(name);
        ASSERT_TRUE(found) << name;
        EXPECT_NEAR(found->curve(0, found->parameter), 0, 1e-3) << name;
        EXPECT_NEAR(found->curve(1, found->parameter), 1, 1e-6) << name;
        // Samples 200 steps; a change of 0.08 within 0.005 allows a slope of up to 16, steep
        // enough for elastic curves but not for a break.
        for (float t = 0; t < 1; t += 0.005f) {
            const float step = found->curve(t + 0.005f, found->parameter) - found->curve(t, found->parameter);
            EXPECT_LT(std::abs(step), 0.08f) << name << " at " << t;
        }
    }
    // Names are matched with their case.
    EXPECT_EQ(easing::find("Linear"), nullptr);
}

TEST(Easing, bendsTheWayItsNameSays) {
    EXPECT_FLOAT_EQ(easing::in(0.5f, 2), 0.25f);
    EXPECT_FLOAT_EQ(easing::out(0.25f, 2), 0.5f);
    EXPECT_FLOAT_EQ(easing::softOut(0.5f, 2), 0.75f);
    // Each half is a scaled power curve: (2 * 0.25)^2 / 2 = 0.125, and its mirror image at 0.75
    // gives 1 - 0.125.
    EXPECT_FLOAT_EQ(easing::inOut(0.25f, 2), 0.125f);
    EXPECT_FLOAT_EQ(easing::inOut(0.75f, 2), 0.875f);
    // Just above 1 the base 1 - t is negative, and a negative number to the power 1.5 is NaN, so
    // the input must be limited.
    EXPECT_EQ(easing::softOut(std::nextafter(1.0f, 2.0f), 1.5f), 1);  // rounding
    EXPECT_LT(easing::backIn(0.3f), 0);
    EXPECT_GT(easing::backOut(0.7f), 1);
    // The first bounce touches the end here, as 2.75 squared is 7.5625, the factor of the usual
    // bounce curve.
    EXPECT_FLOAT_EQ(easing::bounceOut(1 / 2.75f), 1);
}

}  // namespace
