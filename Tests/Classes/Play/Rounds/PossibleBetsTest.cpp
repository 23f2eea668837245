/*
 * Checks how a bet is fitted to a list of possible ones, including an empty list and bets outside
 * its range.
 */
#include "Classes/Play/Rounds/PossibleBets.h"

#include <gtest/gtest.h>

TEST(PossibleBets, takeThePlaceOfOthers) {
    PossibleBets bets;
    EXPECT_EQ(bets.limitNearestBetByPossibleBets(3), 3) << "there are none";
    // Zero and -1 do not become steps, which leaves 1, 2, 5 and 10. For 3.5 both neighbours are
    // 1.5 away, and the nearest is the higher, 5.
    bets.add({10, 2, 0, 5, 2, 1, -1});
    const struct {
        double bet, limited, nearest, smaller, bigger;
    } cases[] = {{0.5, 1, 1, PossibleBets::none, 1},
                 {3, 2, 2, 2, 5},
                 {3.5, 2, 5, 2, 5},
                 {5, 5, 5, 2, 10},
                 {99, 10, 10, 10, PossibleBets::none},
                 {-1, -1, -1, PossibleBets::none, 1}};
    for (const auto& [bet, limited, nearest, smaller, bigger] : cases) {
        EXPECT_EQ(bets.limitBetByPossibleBets(bet), limited) << bet;
        EXPECT_EQ(bets.limitNearestBetByPossibleBets(bet), nearest) << bet;
        EXPECT_EQ(bets.getSmallerBet(bet), smaller) << bet;
        EXPECT_EQ(bets.getBiggerBet(bet), bigger) << bet;
    }
}
