/*
 * Checks how IconMaskBig joins equal ids of a column into symbols of up to three cells. Ids are
 * pushed cell by cell, and initFinalize() comes before the symbols are asked for.
 */
#include "Classes/Play/SlotMachine/IconMask.h"

#include <gtest/gtest.h>

using namespace IconMask;

TEST(IconMask, joinsEqualSymbolsOfAColumn) {
    struct Symbol {
        // The top is where the whole symbol would begin: the two 7s at the start of a column lack
        // their first cell, so it is -1 while they are placed at 0. Ids 0 and -3 make no symbol.
        int id, top, placed, height;
        bool operator==(const Symbol&) const = default;
    };
    struct {
        std::vector<int> column;
        std::vector<Symbol> symbols;
    } cases[] = {{{5, 5, 5, 2}, {{5, 0, 0, 3}, {2, 3, 3, 1}}},
                 {{7, 7, 3, 3, 3}, {{7, -1, 0, 2}, {3, 2, 2, 3}}},
                 {{4, 4, 4, 4, 4}, {{4, 0, 0, 3}, {4, 3, 3, 2}}},
                 {{0, 6, -3, 6}, {{6, 1, 1, 1}, {6, 3, 3, 1}}}};
    testing::internal::CaptureStdout();
    for (const auto& [column, symbols] : cases) {
        IconMaskBig mask({2, static_cast<int>(column.size())}, 3);
        for (int y = 0; y < static_cast<int>(column.size()); ++y)
            mask.initPushIconId({1, y}, column[static_cast<std::size_t>(y)]);
        mask.initFinalize();
        std::vector<Symbol> found;
        for (const IconMaskInfo& info : mask.getAll())
            found.push_back({info.iconId, info.xyTopLeft.y, info.xyImagePlaced.y, info.height});
        EXPECT_EQ(found, symbols);
        EXPECT_FALSE(mask.get({0, 0}).found);
    }
    testing::internal::GetCapturedStdout();
}

TEST(IconMask, knowsWhichPartOfASymbolACellShows) {
    testing::internal::CaptureStdout();
    IconMaskBig mask({1, 5}, 3);
    mask.initPushIconId({1, 0}, 9);  // beside the grid
    for (const int y : {0, 1})
        mask.initPushIconId({0, y}, 7);
    mask.initFinalize();
    // The 7s begin one cell before the grid, so cell 0 shows part 1 and cell 1 part 2, counted
    // from 0.
    EXPECT_EQ(mask.getOffsetOnlyIfWeKnowSpecialIconsExistsHere({0, 0}), 1);
    EXPECT_EQ(mask.getOffsetOnlyIfWeKnowSpecialIconsExistsHere({0, 1}), 2);
    EXPECT_EQ(mask.getOffsetOnlyIfWeKnowSpecialIconsExistsHere({0, 4}), 4);
    EXPECT_EQ(testing::internal::GetCapturedStdout().find("invalid xy(1, 0)\n"), 0u);
}
