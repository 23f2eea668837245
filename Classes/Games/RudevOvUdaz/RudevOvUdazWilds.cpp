/*
 * Asks a Source about each cell in one pass over the grid and sorts the wild cards into links and
 * lists; a cell can land in several of them.
 */
#include "Classes/Games/RudevOvUdaz/RudevOvUdazWilds.h"

#include <algorithm>

RudevOvUdazWilds RudevOvUdazWilds::read(int reels, int rows, const Source& source) {
    RudevOvUdazWilds wilds;
    for (int reel = 0; reel < reels; ++reel)
        for (int row = 0; row < rows; ++row) {
            const Cell cell{reel, row};
            // With 5 reels and 3 rows, 7 becomes reel 2, row 1, while 15 is out of range and
            // dropped.
            if (const int number = source.getOrigin(cell); number >= 0 && number < reels * rows) {
                const Cell origin = convertLotteryOrderServerToReelRow(number, reels, rows);
                const int kind = source.getKind(origin);
                if (kind >= 1) {
                    wilds.expansionLinks.emplace_back(origin, cell);
                    wilds.expandedWilds.emplace(cell, kind);
                    wilds.expandingWilds.emplace(origin, kind);
                }
            }
            const long long left = source.getRoundsLeft(cell);
            if (const int kind = source.getKind(cell); kind >= 1 && left >= 0)
                (left > 0 ? wilds.stickyWilds : wilds.expiringStickyWilds).emplace(cell, kind);
        }
    // Links were collected by hit cell; this groups them by shooter and keeps the hits of each in
    // order of reel, then row.
    std::ranges::stable_sort(wilds.expansionLinks, {}, &std::pair<Cell, Cell>::first);
    return wilds;
}

RudevOvUdazWilds::Kinds RudevOvUdazWilds::unite(std::initializer_list<const Kinds*> lists) {
    Kinds all;
    for (const auto* kinds : lists)
        all.insert(kinds->begin(), kinds->end());
    return all;
}
