/*
 * Finds rectangles of equal symbols on a board and chooses which of them are shown, and when. The
 * search first measures, for each cell, the run of matching cells that ends there, then widens
 * such runs to the left and cuts the allowed sizes out of the result. The choice groups these
 * rectangles by symbol and tries to show the largest of each at once. If that fails, high symbols
 * take turns, in the order of their numbers. Nothing is kept between calls; the board and the
 * rectangles are the whole input.
 */
#include "Classes/Games/Shared/JoinedSymbols.h"

#include <algorithm>
#include <map>

namespace JoinedSymbols {

/// Cells that end with this one, counted upwards, with its symbol or wild cards; and how many of the last ones are
/// wild.
struct Column {
    // Stays wild while the run has nothing but wild cards.
    int symbol = Board::none;
    int height = 0;
    int wilds = 0;
};

// Goes down the rows, so that the cell above is measured already. A column A, wild, wild, B gives
// the heights 1, 2, 3 and 3: the wild cards prolong the run of A, then B starts its own and takes
// over the two wild cards above it.
static std::vector<Column> measureColumns(const Board& board) {
    std::vector<Column> columns;
    for (int row = 0; row < board.rows; ++row)
        for (int reel = 0; reel < board.reels; ++reel) {
            // A copy, since adding to the vector may move its elements. The index is that of the
            // cell above, as the vector holds just the cells before this one.
            const Column above = row > 0 ? columns[columns.size() - static_cast<std::size_t>(board.reels)] : Column();
            const int symbol = board.at(reel, row);
            if (symbol == Board::none)
                columns.emplace_back();
            else if (symbol == board.wild)
                columns.push_back(
                    {above.symbol == Board::none ? symbol : above.symbol, above.height + 1, above.wilds + 1});
            else
                columns.push_back({symbol, (symbol == above.symbol ? above.height : above.wilds) + 1, 0});
        }
    return columns;
}

/// The widest one of this height that ends with the cell at `last`; `reach` cells are to its left.
static Rect widen(const Column* last, int reach, int height, int wild) {
    Rect rect{.width = 1, .height = height, .symbol = height <= last->wilds ? wild : last->symbol};
    for (; rect.width <= reach; ++rect.width) {
        // Steps to the left in the same row; `reach` keeps it from running into the row before.
        const Column& next = last[-rect.width];
        if (next.height < height)
            break;
        // All cells of this height are wild here, so the column fits and leaves the symbol open.
        if (next.wilds >= height)
            continue;
        if (rect.symbol != wild && rect.symbol != next.symbol)
            break;
        // The first real symbol settles what a wild start stands for. In the row B, A, wild, seen
        // from the wild card, the symbol becomes A and the width ends at 2.
        rect.symbol = next.symbol;
    }
    return rect;
}

std::vector<Rect> find(const Board& board, const std::vector<Size>& sizes) {
    std::vector<Rect> found;
    const auto columns = measureColumns(board);
    for (int row = 0; row < board.rows; ++row)
        for (int reel = 0; reel < board.reels; ++reel) {
            const Column* last = &columns[static_cast<std::size_t>(row * board.reels + reel)];
            std::vector<Rect> widest;
            // Tallest first, as the search below takes the first that is large enough. Under an A,
            // two wild cards of the size 1x2 so count as A, from the rectangle of height 3, and
            // not as wild.
            for (int height = last->height; height > 0; --height)
                widest.push_back(widen(last, reel, height, board.wild));
            for (const auto& [width, height] : sizes) {
                const auto around = std::find_if(widest.begin(), widest.end(), [&](const Rect& rect) {
                    return rect.width >= width && rect.height >= height;
                });
                // A single cell is not a joined symbol. From the last cell at reel 2 and row 1, a
                // 2x2 starts at reel 1 and row 0.
                if (around != widest.end() && width * height > 1)
                    found.push_back({reel + 1 - width, row + 1 - height, width, height, around->symbol});
            }
        }
    return found;
}

// ---- Which of them are seen

/// The cells that are covered already.
class Cover {
public:
    explicit Cover(const Board& board) : board(board), used(board.symbols.size()) {}

    bool overlaps(const Rect& rect) {
        return std::ranges::any_of(cellsOf(rect), [&](auto cell) { return used[cell]; });
    }
    void add(const Rect& rect) {
        for (const auto cell : cellsOf(rect))
            used[cell] = true;
    }
    /// They serve the next symbol, too.
    void freeWilds() {
        for (std::size_t cell = 0; cell < used.size(); ++cell)
            if (board.symbols[cell] == board.wild)
                used[cell] = false;
    }

private:
    std::vector<std::size_t> cellsOf(const Rect& rect) const {
        std::vector<std::size_t> cells;
        for (int row = rect.row; row < rect.row + rect.height; ++row)
            for (int reel = rect.reel; reel < rect.reel + rect.width; ++reel)
                cells.push_back(static_cast<std::size_t>(row * board.reels + reel));
        return cells;
    }

    const Board& board;
    std::vector<bool> used;
};

using BySymbol = std::map<int, std::vector<Rect>>;

/// Empty when they overlap, or there is but one symbol.
static std::vector<Rect> chooseTogether(const Board& board, const BySymbol& groups) {
    std::vector<Rect> chosen;
    Cover cover(board);
    for (const auto& [symbol, rects] : groups) {
        // A group exists only once it has a rectangle, so there is always a largest one; among
        // equals it is the first.
        const Rect largest = *std::ranges::max_element(rects, {}, &Rect::getArea);
        // Wild cards are not freed here: two symbols that need the same one can't be shown
        // together.
        if (cover.overlaps(largest))
            return {};
        cover.add(largest);
        chosen.push_back(largest);
    }
    return chosen.size() > 1 ? chosen : std::vector<Rect>();
}

static bool isBetter(const Rect& rect, const Rect& than) {
    const bool endsEarlier = std::pair(rect.row + rect.height, rect.reel + rect.width) <
                             std::pair(than.row + than.height, than.reel + than.width);
    return rect.width > than.width || (rect.height > than.height && endsEarlier);
}

static std::vector<Rect> fill(Cover& cover, std::vector<Rect> rects) {
    std::vector<Rect> chosen;
    for (;;) {
        // This also removes the rectangle chosen last, which overlaps itself, so the loop comes to
        // an end.
        std::erase_if(rects, [&](const Rect& rect) { return cover.overlaps(rect); });
        if (rects.empty())
            return chosen;
        // A wider rectangle replaces the best one. In the order of find(), the first of equally
        // wide ones stays.
        Rect best = rects.front();
        for (const Rect& rect : rects)
            if (isBetter(rect, best))
                best = rect;
        cover.add(best);
        chosen.push_back(best);
    }
}

Turns choose(const Board& board, const std::vector<Rect>& rects, const std::function<bool(int)>& isHigh) {
    BySymbol groups;
    // Rectangles of nothing but wild cards are never shown.
    for (const Rect& rect : rects)
        if (rect.symbol != board.wild)
            groups[rect.symbol].push_back(rect);
    if (const auto together = chooseTogether(board, groups); !together.empty())
        return {together};
    Turns turns;
    Cover cover(board);
    for (const auto& [symbol, group] : groups) {
        // Low symbols are left out of the turns, though they count when all are shown together.
        if (!isHigh(symbol))
            continue;
        if (const auto chosen = fill(cover, group); !chosen.empty())
            turns.push_back(chosen);
        // Rectangles of different symbols can share nothing but wild cards, so this turn doesn't
        // hold back the next.
        cover.freeWilds();
    }
    return turns;
}

}  // namespace JoinedSymbols
