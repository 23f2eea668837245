#pragma once

#include <algorithm>

#include "Classes/Play/SlotMachine/IconMask.h"

/// Symbols that are three rows tall. The result has their name in each of their cells; an edge of the reel may cut them
/// off.
class TallSymbols {
public:
    static constexpr int rows = 3;

    TallSymbols() = default;
    explicit TallSymbols(std::vector<IconMask::Run> found) : found(std::move(found)) {}

    auto begin() const { return found.begin(); }
    auto end() const { return found.end(); }
    /// Null where there is none.
    const IconMask::Run* at(int reel, int row) const {
        const auto symbol = std::ranges::find_if(found, [=](const IconMask::Run& run) {
            return run.first.x == reel && row >= run.first.y && row < run.first.y + run.length;
        });
        return symbol == found.end() ? nullptr : &*symbol;
    }
    /// Which row of the symbol the cell shows, from the lowest one up. Below the first cell lies what is cut off there.
    static int getPart(const IconMask::Run& symbol, int row) {
        const int hidden = symbol.first.y == 0 ? rows - symbol.length : 0;
        return std::clamp(row - symbol.first.y + hidden, 0, rows - 1);
    }

private:
    std::vector<IconMask::Run> found;
};
