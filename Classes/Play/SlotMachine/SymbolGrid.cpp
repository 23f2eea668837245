/*
 * Reorders the server's row-by-row list into reels with the lowest row first, the order in which
 * at() looks symbols up.
 */
#include "Classes/Play/SlotMachine/SymbolGrid.h"

#include <algorithm>

void SymbolGrid::fill(const engine::Array* sent) {
    symbols->removeAllObjects();
    if (!sent || sent->isEmpty())
        return;
    const auto last = static_cast<int>(sent->count()) - 1;
    for (int reel = 0; reel < reels; ++reel)
        for (int row = 0; row < rows; ++row) {
            // With 5 reels and 3 rows, reel 1, row 0 takes place 2 * 5 + 1 = 11; from a list of 10
            // it takes place 9.
            const int place = std::min((rows - 1 - row) * reels + reel, last);
            symbols->addObject(sent->objectAtIndex(static_cast<std::size_t>(place)));
        }
}

GameLottery* SymbolGrid::at(int reel, int row) const {
    const bool isInside = reel >= 0 && row >= 0 && row < rows;
    return isInside ? symbols->at<GameLottery>(static_cast<std::size_t>(row + reel * rows)) : nullptr;
}
