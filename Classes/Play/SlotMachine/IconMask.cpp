/*
 * Groups equal ids in a grid into symbols of several rows and tells which symbol covers a cell.
 * initPushIconId() fills the cells, initFinalize() has findRuns() collect the vertical runs, and
 * takeSymbol() cuts them into entries of infos, with cellToInfo leading from a covered cell to its
 * entry. Finalizing overwrites ids with marks, so clear() and a new filling have to come before it
 * runs again.
 */
#include "Classes/Play/SlotMachine/IconMask.h"

#include <algorithm>
#include <iomanip>
#include <iostream>

namespace IconMask {

std::vector<Run> findRuns(XY size, const std::function<int(XY)>& idAt, Along along) {
    std::vector<Run> runs;
    const bool isColumn = along == Along::Columns;
    const XY step{!isColumn, isColumn};
    for (int track = 0; track < (isColumn ? size.x : size.y); ++track)
        for (int place = 0; place < (isColumn ? size.y : size.x); ++place) {
            const XY cell = isColumn ? XY{track, place} : XY{place, track};
            const int id = idAt(cell);
            if (id < 1)
                continue;
            // at(length) is the cell just behind the run, so a gap or a new track ends it: a
            // column run from (2, 0) to (2, 3) could only go on at (2, 4), not at (3, 0).
            const bool goesOn = !runs.empty() && runs.back().id == id && runs.back().at(runs.back().length) == cell;
            if (!goesOn)
                runs.push_back({.first = cell, .length = 0, .id = id, .step = step});
            ++runs.back().length;
        }
    return runs;
}

IconMaskBig::~IconMaskBig() = default;

void IconMaskBig::setup(XY newSize, unsigned newMaxIconHeight) {
    size = {std::max(newSize.x, 0), std::max(newSize.y, 0)};
    // At least 1, because initFinalize() advances by this height and would not end with 0.
    maxIconHeight = std::max(static_cast<int>(newMaxIconHeight), 1);
    IconMaskBig::clear();
}

void IconMaskBig::clear() {
    finalized = false;
    infos.clear();
    cellToInfo.clear();
    cells.assign(static_cast<std::size_t>(size.x) * static_cast<std::size_t>(size.y), 0);
}

void IconMaskBig::initPushIconId(XY xy, int id) {
    if (XyValid(xy))
        cellAt(xy) = id;
    else
        std::cout << "invalid xy(" << xy.x << ", " << xy.y << ")" << std::endl;
}

void IconMaskBig::initFinalize() {
    // Set before the loop, since takeSymbol() prints and print() refuses until then.
    finalized = true;
    // The runs are complete before the first cell is overwritten. With a maximum of 3, a run of 6
    // becomes two symbols, from places 0 and 3.
    for (const Run& run : findRuns(size, [this](XY xy) { return cellAt(xy); }))
        for (int taken = 0; taken < run.length; taken += maxIconHeight)
            takeSymbol(run.at(taken), std::min(maxIconHeight, run.length - taken));
}

/// Only a symbol at the first row can have begun before it.
void IconMaskBig::takeSymbol(XY first, int height) {
    // With a maximum of 3, a symbol seen in rows 0 and 1 has one hidden row and begins at row -1.
    const int hidden = first.y == 0 ? maxIconHeight - height : 0;
    for (int row = 0; row < height; ++row)
        cellToInfo[{first.x, first.y + row}] = static_cast<int>(infos.size());
    infos.push_back({1, {first.x, first.y - hidden}, first, height, cellAt(first)});
    for (int row = 1; row < height; ++row)
        cellAt({first.x, first.y + row}) = -1;
    print();
}

// Where no symbol is known, found is false and the index 0 has no meaning.
IconMaskDesc IconMaskBig::get(XY xy) const {
    const auto known = cellToInfo.find(xy);
    if (known == cellToInfo.end())
        return {};
    return {true, known->second, infos[static_cast<std::size_t>(known->second)]};
}

void IconMaskBig::print() const {
    if (!finalized) {
        std::cout << "not finalized" << std::endl;
        return;
    }
    std::cout << "Mask: " << std::endl;
    for (int y = size.y - 1; y >= 0; --y) {
        for (int x = 0; x < size.x; ++x)
            std::cout << std::setw(3) << cellAt({x, y}) << (x == 0 && y == 0 ? "x" : "");
        std::cout << std::endl;
    }
    std::cout << "Big icons detected: " << std::endl;
    for (std::size_t i = 0; i < infos.size(); ++i) {
        const auto& [type, top, placed, height, id] = infos[i];
        std::cout << i << ": iconType: " << type << " xyTopLeft: (" << top.x << ", " << top.y << ") xyImagePlaced: ("
                  << placed.x << ", " << placed.y << ")" << std::endl;
    }
    std::cout << "$" << std::endl;
}

}  // namespace IconMask
