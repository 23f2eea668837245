/*
 * Plays fifty tables with different seeds to their end, checking that rounds are numbered without
 * gaps, no pot is opened twice and the reward is paid once. A table is described, set to opened
 * and picked from until its state has results; then it is settled.
 */
#include "Host/Server/CashbackTable.h"

#include <gtest/gtest.h>

#include <set>

using Json = host::CashbackTable::Json;

TEST(CashbackTable, isPlayedToTheLastPot) {
    for (std::uint32_t seed = 1; seed <= 50; ++seed) {
        host::CashbackTable table({{"UserId", 7}}, 1000, seed);
        Json state = table.describe();
        for (const Json& pot : state["Pots"])
            EXPECT_FALSE(pot["IsEmpty"]) << "a new table looks new";
        table.setStatus("opened");
        std::set<int> opened;
        int lastRound = 0;
        while (!state.contains("Results")) {
            for (const Json& round : state["Rounds"]) {
                EXPECT_EQ(round["Id"], ++lastRound);
                EXPECT_TRUE(opened.insert(round["Pot"]["Id"].get<int>()).second);
            }
            ASSERT_EQ(state["LastRoundId"], lastRound);
            // Takes the lowest pot still closed: with 1, 2 and 4 opened it is 3.
            int pot = 1;
            while (opened.contains(pot))
                ++pot;
            state = table.pick(pot, lastRound);
            ASSERT_FALSE(state["Rounds"].empty());
            EXPECT_EQ(state["Rounds"][0]["PlayerId"], 7);
            // A repeated call must give the stored answer and open nothing more, or the numbering
            // above would break.
            EXPECT_EQ(table.pick(pot, lastRound), state) << "the same call again";
        }
        ASSERT_EQ(state["Results"].size(), 4u);
        for (const Json& result : state["Results"])
            if (result["PlayerId"] == 7)
                EXPECT_EQ(table.settle(), result["Reward"]);
        // The reward has been handed out, so a second settlement brings nothing.
        EXPECT_EQ(table.settle(), 0);
    }
}
