/*
 * Lets the robot play evenings and checks that the same seed gives the same acts and duration, and
 * that three short ones find nothing.
 */
#include "Host/Robot.h"

#include <gtest/gtest.h>

#include "Tests/Classes/SampleContent.h"

TEST(Robot, playsTheSameEveningTwice) {
    const SampleContent content;
    const auto first = host::playEvening(7, 20, "Content/Server"), second = host::playEvening(7, 20, "Content/Server");
    EXPECT_EQ(first.acts, second.acts);
    EXPECT_NEAR(first.seconds, second.seconds, 0.001);
}

TEST(Robot, findsNothingInShortEvenings) {
    const SampleContent content;
    for (const std::uint32_t seed : {1, 2, 3}) {
        const auto evening = host::playEvening(seed, 40, "Content/Server");
        // The text after the check is built only if it fails, so `find` is read only when it holds
        // something.
        EXPECT_FALSE(evening.find) << "evening " << seed << ", second " << evening.seconds << ": " << *evening.find;
    }
}
