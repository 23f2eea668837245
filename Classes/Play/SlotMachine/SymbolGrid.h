#pragma once

#include "Classes/Model/Rounds/GameLottery.h"
#include "Classes/Model/Rounds/Pairs.h"
#include "Engine/Base/Array.h"

/// The symbols of a result by reel and row. Rows count from the lowest one up.
class SymbolGrid {
public:
    SymbolGrid(int reels, int rows) : reels(reels), rows(rows) {}

    /// As the server sends them, row by row from the top; the last one stands for those that are missing. Null empties
    /// the grid.
    void fill(const engine::Array* sent);
    /// Reel by reel; empty before the first result.
    const engine::Array* getSymbols() const { return symbols; }
    /// Null where there is none.
    GameLottery* at(int reel, int row) const;

    /// The cells whose symbol the function wants.
    template <class Wanted>
    Pairs* select(const Wanted& isWanted) const {
        auto* cells = Pairs::create(reels, rows);
        for (int reel = 0; reel < reels; ++reel)
            for (int row = 0; row < rows; ++row)
                if (const auto* symbol = at(reel, row); symbol && isWanted(symbol))
                    cells->add(reel, row);
        return cells;
    }

private:
    int reels;
    int rows;
    StrongPointer<engine::Array> symbols = engine::Array::create();
};
