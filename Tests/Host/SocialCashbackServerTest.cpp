/*
 * Counts rounds for one user until the social cashback opens a table, three times over, and keeps
 * its own sum of the reported points to compare with the total after each settled round.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "Host/Server/SocialCashback.h"

using host::SocialCashback;

TEST(SocialCashbackServer, opensATableForTheLastPoint) {
    std::ifstream file("Content/Server/social_cashback.json");
    SocialCashback cashback(SocialCashback::Json::parse(file), 7);
    const SocialCashback::Json player = {{"UserId", 7}};
    double points = cashback.describe()["Instance"]["AccumulatedPoints"];
    for (int cycle = 0; cycle < 3; ++cycle) {
        // A hundred rounds at most, so that a table that never opens fails the assertion below
        // instead of hanging the test.
        for (int round = 0; round < 100 && !*cashback.getTable(); ++round) {
            cashback.countRound(player, 100);
            const auto state = cashback.settleRound();
            for (const auto& item : state["ReceivedPoints"])
                points += item["Points"].get<double>();
            ASSERT_DOUBLE_EQ(state["Instance"]["AccumulatedPoints"], points) << "it tells of each point once";
            ASSERT_EQ(state["Instance"].contains("MiniGame"), points == state["Instance"]["TotalPoints"]);
        }
        ASSERT_TRUE(*cashback.getTable());
        cashback.begin();
        points = 0;
    }
    EXPECT_TRUE(cashback.answerPoll(4).contains("KeepAlive"));
    EXPECT_FALSE(cashback.answerPoll(4).contains("SocialCashback"));
}
