#pragma once

#include <functional>
#include <map>
#include <vector>

#include "Classes/Model/Rounds/Pairs.h"

/// The wild cards of a result that shoot at other cells, and those that stay.
struct RudevOvUdazWilds {
    /// Reel and row.
    using Cell = Pairs::Pair;
    /// Of wild cards, from 1 on.
    using Kinds = std::map<Cell, int>;

    /// What is asked of each cell of the result.
    struct Source {
        /// -1 for a symbol that isn't wild.
        std::function<int(Cell)> getKind;
        /// Of the wild card that turns it wild, as the server counts; negative for none.
        std::function<int(Cell)> getOrigin;
        /// How many rounds it stays; negative for none.
        std::function<long long(Cell)> getRoundsLeft;
    };
    static RudevOvUdazWilds read(int reels, int rows, const Source& source);

    /// The server counts row by row from the top.
    static Cell convertLotteryOrderServerToReelRow(int number, int reels, int rows) {
        return {number % reels, rows - 1 - number / reels};
    }
    static int numberOf(Cell cell, int reels, int rows) { return cell.first + reels * (rows - 1 - cell.second); }

    /// Each cell with the kind that it has in the first of the lists.
    static Kinds unite(std::initializer_list<const Kinds*> lists);

    std::vector<std::pair<Cell, Cell>> expansionLinks;  // from a wild card to what it hits
    Kinds expandingWilds;                               // those that shoot
    Kinds expandedWilds;                                // those that are hit
    Kinds stickyWilds;
    Kinds expiringStickyWilds;  // this is their last round
};
