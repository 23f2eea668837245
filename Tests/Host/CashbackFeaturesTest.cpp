/*
 * Spins one slot machine directly, without a server, and checks its cashback and the wild cards
 * that multiply a win. The fixture hands the same `memory` and random source to each spin, so what
 * one round puts aside is there for the next.
 */
#include "Host/Server/CashbackFeatures.h"

#include <gtest/gtest.h>

#include "Host/Server/Catalogue.h"
using Json = host::SlotMachine::Json;

namespace {

struct Sevens : testing::Test {
    Json spin(const char* wish, bool isFree = false, int lines = 5) {
        return machines["sevens"].spin({.bet = 20, .lines = lines, .isFree = isFree, .wish = wish, .memory = &memory},
                                       random);
    }
    host::SlotMachines machines{host::readCatalogue("Content/Server/SlotMachines")};
    host::SlotMachine::Random random{1};
    Json memory = Json::object();
};

}  // namespace

TEST_F(Sevens, collectAShareOfEachBetUntilTheSymbolsPayItOut) {
    constexpr const char* nothing = "Icon1,Icon2,Icon3";
    EXPECT_FALSE(spin(nothing).contains("CrossReward"));
    spin(nothing, true);  // which costs nothing
    // The stake is 20 × 5 = 100, of which the paid round puts 3 aside. The free one must add
    // nothing.
    EXPECT_EQ(memory["CrossRoundWinValue"], 3);
    EXPECT_EQ(spin("Cashback")["CrossReward"], 1003) << "ten bets, and a share of this one";
    memory = Json::object();
    int payouts = 0;
    // The random source has a fixed seed, so the demand for at least one payout doesn't depend on
    // luck from run to run.
    for (int round = 0; round < 3000; ++round)
        if (const Json answer = spin(""); answer.contains("CrossReward")) {
            EXPECT_GE(answer["CrossReward"], 1000);
            ++payouts;
        }
    EXPECT_GT(payouts, 0);
}

TEST_F(Sevens, multiplyTheWinsOfWildCards) {
    for (int round = 0; round < 20; ++round) {
        const Json answer = spin("Icon5,WildCard,Icon5", false, 1), line = answer["WinningLines"].at(0);
        const double multiplier = answer["Icons"].at(4)["RewardValue"];
        EXPECT_TRUE(multiplier == 2 || multiplier == 3);
        // One line is played, so it makes up the whole win: 15 × 20 × 2 = 600, or 900 with a
        // factor of 3.
        EXPECT_EQ(line["WinValue"], 15 * 20 * multiplier);
        EXPECT_EQ(answer["WinValue"], line["WinValue"]);
    }
}
