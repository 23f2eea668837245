/*
 * Checks how a board of five reels by three rows is numbered and how its wilds are sorted. Cells
 * and server numbers are converted both ways. Then three callbacks, backed by small maps, describe
 * a board from which read derives the links and the groups of wilds.
 */
#include "Classes/Games/RudevOvUdaz/RudevOvUdazWilds.h"

#include <gtest/gtest.h>

using Cell = RudevOvUdazWilds::Cell;

TEST(RudevOvUdazWilds, countsCellsAsTheServerDoes) {
    // Row 2 comes first in the server's count: 0 is its cell on reel 0, and 14 is row 0 of reel 4.
    const std::pair<int, Cell> cells[] = {{0, {0, 2}}, {7, {2, 1}}, {14, {4, 0}}};
    for (const auto& [number, cell] : cells) {
        EXPECT_EQ(RudevOvUdazWilds::convertLotteryOrderServerToReelRow(number, 5, 3), cell);
        EXPECT_EQ(RudevOvUdazWilds::numberOf(cell, 5, 3), number);
    }
}

/// Kind 2 in the middle, kind 1 in the corners, one of them for the last time.
TEST(RudevOvUdazWilds, readsWhoShootsAtWhomAndWhoStays) {
    const RudevOvUdazWilds::Kinds symbols = {{{2, 1}, 2}, {{0, 0}, 1}, {{4, 2}, 1}};
    // Origin 7 is the cell {2, 1}, so two cells point at the wild there. 99 lies outside the 15
    // cells and must yield no link.
    const std::map<Cell, int> origins = {{{1, 0}, 7}, {{3, 2}, 7}, {{1, 1}, 8}, {{1, 2}, 99}};  // 8 isn't wild
    const std::map<Cell, long long> rounds = {{{0, 0}, 2}, {{4, 2}, 0}, {{1, 0}, 2}};
    const auto find = [](const auto& values, Cell cell, int missing) {
        const auto found = values.find(cell);
        return found == values.end() ? missing : static_cast<int>(found->second);
    };
    const auto wilds = RudevOvUdazWilds::read(5, 3,
                                              {.getKind = [&](Cell cell) { return find(symbols, cell, -1); },
                                               .getOrigin = [&](Cell cell) { return find(origins, cell, -1); },
                                               .getRoundsLeft = [&](Cell cell) { return find(rounds, cell, -1); }});
    EXPECT_EQ(wilds.expansionLinks, (std::vector<std::pair<Cell, Cell>>{{{2, 1}, {1, 0}}, {{2, 1}, {3, 2}}}));
    EXPECT_EQ(wilds.expandingWilds, (RudevOvUdazWilds::Kinds{{{2, 1}, 2}}));
    EXPECT_EQ(wilds.expandedWilds, (RudevOvUdazWilds::Kinds{{{1, 0}, 2}, {{3, 2}, 2}}));
    // Rounds left decide here: 2 stays, 0 expires, and the wild at {2, 1}, answered with -1, is in
    // neither group.
    EXPECT_EQ(wilds.stickyWilds, (RudevOvUdazWilds::Kinds{{{0, 0}, 1}}));
    EXPECT_EQ(wilds.expiringStickyWilds, (RudevOvUdazWilds::Kinds{{{4, 2}, 1}}));
}
