/*
 * Spins the sticky_reels machine with wished symbols and follows what it remembers between spins.
 * The fixture hands the same memory to each spin, so the order of the spins within a test matters;
 * left() reads the count for a reel from it.
 */
#include <gtest/gtest.h>

#include "Host/Server/Catalogue.h"
#include "Host/Server/SlotMachine.h"

using host::SlotMachine;
using Json = SlotMachine::Json;

namespace {

struct StickyReelsFeatures : testing::Test {
    Json spin(const std::string& wish, long long freeRoundsLeft = 0, bool isFree = false) {
        return machine.spin({.bet = 1,
                             .lines = machine.getMaxLines(),
                             .isFree = isFree,
                             .freeRoundsLeft = freeRoundsLeft,
                             .wish = wish,
                             .memory = &memory},
                            random);
    }
    int left(int reel) const { return memory["StickyWild"][std::to_string(reel)]; }
    static bool isWild(const Json& spin, std::size_t reel) {
        // The icons lie row by row, five to a row, so reel 1 has the cells 1, 6 and 11.
        for (std::size_t row = 0; row < 3; ++row)
            if (spin["Icons"][row * 5 + reel]["Name"] != "WildCard")
                return false;
        return true;
    }

    host::SlotMachines machines{host::readCatalogue("Content/Server/SlotMachines")};
    // Refers into machines, which therefore has to be declared first.
    const SlotMachine& machine = machines["sticky_reels"];
    SlotMachine::Random random{1};
    Json memory;
};

}  // namespace

TEST_F(StickyReelsFeatures, makeTheReelOfAWinningWildCardWildForThreeMoreRounds) {
    const char* nothingWins = "Icon1,Icon2,Icon3,Icon4,Icon5";
    const char* wins = "Icon1,WildCard,Icon1,Icon2,Icon3";
    Json result = spin(wins);
    EXPECT_EQ(left(1), 3);
    EXPECT_FALSE(isWild(result, 1)) << "the game shows how it spreads";
    for (const std::size_t cell : {1u, 6u, 11u})
        EXPECT_TRUE(result["Icons"][cell].value("ToDelete", false));
    EXPECT_GT(result["WinningLines"].size(), 1u) << "it counts as wild at once";
    // The winning spin sets the count to 3 but isn't wild itself; the next three are and leave 2,
    // 1 and 0, and the fourth is ordinary again.
    for (const int then : {2, 1, 0}) {
        EXPECT_TRUE(isWild(spin(nothingWins), 1));
        EXPECT_EQ(left(1), then);
    }
    EXPECT_FALSE(isWild(spin(nothingWins), 1));
}

TEST_F(StickyReelsFeatures, chooseAReelThatIsWildAsLongAsThereAreFreeRounds) {
    spin("FreeRounds");
    int chosen = 0;
    // Stops at the last reel without looking at it, which the assertion then does.
    while (chosen < 4 && left(chosen) != -1)
        ++chosen;
    ASSERT_EQ(left(chosen), -1);
    for (long long roundsLeft = 2; roundsLeft >= 0; --roundsLeft) {
        EXPECT_TRUE(isWild(spin("Icon9,Icon8,Icon7,Icon6,Icon5", roundsLeft, true), static_cast<std::size_t>(chosen)));
        // During the free rounds the count is -1 instead of a number of spins; the round that
        // leaves none is still wild and sets it to 0.
        EXPECT_EQ(left(chosen), roundsLeft > 0 ? -1 : 0);
    }
}
