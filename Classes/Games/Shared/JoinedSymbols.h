#pragma once

#include <functional>
#include <vector>

/// Equal symbols of a win that fill a rectangle are shown as one. Wild cards count as any symbol.
namespace JoinedSymbols {

struct Size {
    int width = 0;
    int height = 0;
};

/// The symbols by number, row by row from the top; none for cells outside of the winning lines.
struct Board {
    static constexpr int none = -1;

    int reels = 0;
    int rows = 0;
    int wild = none;
    std::vector<int> symbols = std::vector<int>(static_cast<std::size_t>(reels * rows), none);

    int& at(int reel, int row) { return symbols[static_cast<std::size_t>(row * reels + reel)]; }
    int at(int reel, int row) const { return symbols[static_cast<std::size_t>(row * reels + reel)]; }
};

struct Rect {
    int reel = 0;  // of its upper left cell
    int row = 0;   // from the top one
    int width = 0;
    int height = 0;
    int symbol = Board::none;

    int getArea() const { return width * height; }
    int getLongSide() const { return width > height ? width : height; }
    friend bool operator==(const Rect&, const Rect&) = default;
};

/// Those of these sizes, by their last cell, and for each cell in the order of the sizes. They may overlap.
std::vector<Rect> find(const Board& board, const std::vector<Size>& sizes);

/// What is seen at the same time: the largest rectangle of each symbol when there are several and none overlaps
/// another; else one high symbol after the other, each with as many as fit.
using Turns = std::vector<std::vector<Rect>>;
Turns choose(const Board& board, const std::vector<Rect>& rects, const std::function<bool(int symbol)>& isHigh);

}  // namespace JoinedSymbols
