/*
 * Checks how a flat list of symbols, sent row by row from the top, is laid out in a grid whose
 * rows count from the lowest one.
 */
#include "Classes/Play/SlotMachine/SymbolGrid.h"

#include <gtest/gtest.h>

/// Two reels and three rows; the symbols' ids in the server's order, row by row from the top.
static SymbolGrid gridOf(const std::vector<int>& ids) {
    auto* sent = engine::Array::create();
    for (const int id : ids) {
        auto* symbol = GameLottery::create();
        symbol->setId(id);
        sent->addObject(symbol);
    }
    SymbolGrid grid(2, 3);
    grid.fill(sent);
    return grid;
}

// The ids lie as 1 2, 3 4, 5 6 from the top, so row 0 holds 5 and 6. The even ones fill reel 1 and
// are listed upwards.
TEST(SymbolGrid, countsRowsFromTheLowestOne) {
    const auto grid = gridOf({1, 2, 3, 4, 5, 6});
    EXPECT_EQ(grid.at(0, 0)->getId(), 5);
    EXPECT_EQ(grid.at(1, 2)->getId(), 2);
    const std::pair<int, int> outside[] = {{-1, 0}, {2, 0}, {0, -1}, {0, 3}};
    for (const auto& [reel, row] : outside)
        EXPECT_EQ(grid.at(reel, row), nullptr) << reel << ' ' << row;
    const auto* even = grid.select([](const GameLottery* symbol) { return symbol->getId() % 2 == 0; });
    EXPECT_EQ(std::vector(even->begin(), even->end()), (std::vector<Pairs::Pair>{{1, 0}, {1, 1}, {1, 2}}));
}

// Three ids for six cells lie as 1 2, 3 3, 3 3. Filling with null empties the grid.
TEST(SymbolGrid, repeatsTheLastSymbolOfAShortList) {
    auto grid = gridOf({1, 2, 3});
    EXPECT_EQ(grid.at(0, 0)->getId(), 3);
    EXPECT_EQ(grid.at(1, 2)->getId(), 2);
    grid.fill(nullptr);
    EXPECT_TRUE(grid.getSymbols()->isEmpty());
    EXPECT_EQ(grid.at(0, 0), nullptr);
}
