/*
 * Plays twelve rounds and notes in which of them LogoHints brings or removes a hint.
 */
#include "Classes/Play/Scene/LogoHints.h"

#include <gtest/gtest.h>

TEST(LogoHints, takesTurnsWithTheLogo) {
    // In the first case hint 0 comes in round 0 and goes in 2, hint 1 comes one round later in 3
    // and goes in 5, and three rounds after that, in 8, hint 0 is back.
    const std::pair<int, const char*> cases[] = {{0, "0-01-1--0-01"}, {2, "--0-01-1--0-"}};
    for (const auto& [first, expected] : cases) {
        auto* logo = engine::Node::create();
        const std::vector<engine::Node*> hints{engine::Node::create(), engine::Node::create()};
        const LogoHintsData data{
            .roundsBeforeFirstHint = first, .roundsHintStays = 2, .roundsBetweenHints = 1, .roundsBetweenCycles = 3};
        LogoHints turns;
        std::string changes;  // for each round the hint that comes or goes
        for (int round = 0; round < 12; ++round) {
            std::string change = "-";
            turns.takeTurn(logo, hints, data);
            for (const std::size_t hint : {0u, 1u})
                if (hints[hint]->numberOfRunningActions() > 0)
                    change = std::to_string(hint);
            EXPECT_EQ(logo->numberOfRunningActions() > 0, change != "-") << "round " << round;
            changes += change;
            // Actions are stopped after each round, so any that are found in the next one are new.
            logo->stopAllActions();
            hints[0]->stopAllActions();
            hints[1]->stopAllActions();
        }
        EXPECT_EQ(changes, expected);
    }
}
