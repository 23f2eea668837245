/*
 * Checks on boards drawn as text which rectangles of joined symbols are found and in which turns
 * they are shown. boardOf() makes a board of the rows, find() lists the rectangles of the wanted
 * sizes, choose() divides them into turns, and textOf() writes them down for the comparison.
 */
#include "Classes/Games/Shared/JoinedSymbols.h"

#include <gtest/gtest.h>

using namespace JoinedSymbols;

/// Rows from the top; "*" is wild, "." in no line. Capitals are high symbols.
static Board boardOf(const std::vector<std::string>& rows) {
    // The first row gives the width, so there must be one, and the others must be at least as
    // long.
    Board board{.reels = static_cast<int>(rows.front().size()), .rows = static_cast<int>(rows.size()), .wild = '*'};
    for (int row = 0; row < board.rows; ++row)
        for (int reel = 0; reel < board.reels; ++reel) {
            const char symbol = rows[static_cast<std::size_t>(row)][static_cast<std::size_t>(reel)];
            board.at(reel, row) = symbol == '.' ? Board::none : symbol;
        }
    return board;
}

/// "A 0,1 2x3": the symbol, its upper left cell and its size.
static std::string textOf(const std::vector<Rect>& rects) {
    std::string text;
    for (const auto& [reel, row, width, height, symbol] : rects)
        text += std::string(text.empty() ? "" : "; ") + static_cast<char>(symbol) + " " + std::to_string(reel) + "," +
                std::to_string(row) + " " + std::to_string(width) + "x" + std::to_string(height);
    return text;
}

// Rectangles are listed from the top row down, then from the left, then the smaller first,
// whatever the order of the sizes: 2x2 comes before 3x2 at 0,0. A wild card may serve two symbols,
// as in "A*B", where A and B share the middle column. Single cells are not joined, so the size 1x1
// finds nothing.
TEST(JoinedSymbols, areTheRectanglesOfOneSymbolAndWildCards) {
    const struct {
        std::vector<std::string> rows;
        std::vector<Size> sizes;
        const char* found;
    } cases[] = {{{"AAA..", "AAA..", "AAA.."}, {{2, 2}}, "A 0,0 2x2; A 1,0 2x2; A 0,1 2x2; A 1,1 2x2"},
                 {{"AAA..", "AAA..", "....."}, {{3, 2}, {2, 2}}, "A 0,0 2x2; A 0,0 3x2; A 1,0 2x2"},
                 {{"A*B..", "A*B..", "....."}, {{2, 2}, {3, 2}}, "A 0,0 2x2; B 1,0 2x2"},
                 {{"**...", "**...", "....."}, {{2, 2}}, "* 0,0 2x2"},
                 {{"A.A..", "A.A..", "....."}, {{2, 2}, {1, 1}}, ""},
                 {{".*...", "AA...", "AB..."}, {{2, 2}, {1, 2}}, "A 1,0 1x2; A 0,1 1x2"},
                 {{"AB...", "A*...", "A*..."}, {{1, 3}, {2, 2}}, "A 0,0 1x3; B 1,0 1x3; A 0,1 2x2"}};
    for (const auto& [rows, sizes, found] : cases)
        EXPECT_EQ(textOf(find(boardOf(rows), sizes)), found) << rows[0] << " " << rows[1];
}

TEST(JoinedSymbols, areSeenTogetherWhereTheyHaveRoomElseOneSymbolAfterTheOther) {
    const struct {
        std::vector<std::string> rows;
        std::vector<Size> sizes;
        std::vector<std::string> turns;
    } cases[] = {{{"AA.bb", "AA.bb", "....."}, {{2, 2}}, {"A 0,0 2x2; b 3,0 2x2"}},
                 {{"A*B..", "A*B..", "....."}, {{2, 2}}, {"A 0,0 2x2", "B 1,0 2x2"}},
                 {{"A*b..", "A*b..", "....."}, {{2, 2}}, {"A 0,0 2x2"}},
                 {{"bb...", "bb...", "....."}, {{2, 2}}, {}},
                 {{"AAAAA", "AAAAA", "....."}, {{2, 2}}, {"A 0,0 2x2; A 2,0 2x2"}},
                 {{"AAA..", "AAA..", "AAA.."}, {{2, 2}, {3, 3}}, {"A 0,0 3x3"}}};
    for (const auto& [rows, sizes, expected] : cases) {
        const Board board = boardOf(rows);
        std::vector<std::string> turns;
        // Capitals and "*" lie below 'a' and count as high. Only high symbols earn a turn: "bb"
        // alone gets none, yet it joins the turn of "AA" where both have room. Of AAAAA the
        // rectangles at 0 and 2 are shown, and the overlapping ones at 1 and 3 get no turn.
        for (const auto& turn : choose(board, find(board, sizes), [](int symbol) { return symbol < 'a'; }))
            turns.push_back(textOf(turn));
        EXPECT_EQ(turns, expected) << rows[0];
    }
}
