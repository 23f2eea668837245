/*
 * Keeps the grid row by row in one vector, where the place of a cell is x + y * width. Each word
 * has the set of its cells that are still locked, and letterCells lists the places of each letter.
 * resize() comes first, since places depend on the width; addWord() then fills all three, and
 * unlockCell() empties the sets until a word has none left.
 */
#include "Classes/Features/CampaignGames/CrosswordPuzzle/CrosswordTable.h"

namespace DynamicTemplateControllers::CrosswordPuzzle {

void CrosswordTable::resize(int newWidth, int newHeight) {
    constexpr int largest = 255;  // a layout's mistake must not take all memory
    newWidth = std::clamp(newWidth, 0, largest);
    newHeight = std::clamp(newHeight, 0, largest);
    // Limited to 255 each way, the product is at most 65025.
    std::vector<CellState> resized(static_cast<std::size_t>(newWidth * newHeight));
    for (int y = 0; y < std::min(height, newHeight); ++y)
        for (int x = 0; x < std::min(width, newWidth); ++x)
            resized[x + y * newWidth] = cells[x + y * width];
    // A place changes its number with the width: 7 in a grid 5 wide is (2,1), which becomes 10 at
    // a width of 8. The old width is needed for this, so the fields are set last.
    for (auto& [letter, places] : letterCells) {
        std::set<int> moved;
        for (const int place : places)
            moved.insert(place % width + place / width * newWidth);
        places = std::move(moved);
    }
    cells = std::move(resized);
    width = newWidth;
    height = newHeight;
}

void CrosswordTable::reportOutside(const char* what, int x, int y) const {
    const std::string failure =
        engine::format("%s position out of grid size: (%d,%d)/[%d,%d]", what, x, y, width, height);
    REPORT_ASSERTION(failure.c_str());
}

void CrosswordTable::addWord(const Model::WordData& word) {
    WordInfo info{word, {}};
    for (int index = 0; index < static_cast<int>(word.Text.size()); ++index) {
        const auto [x, y] = word.getPlace(index);
        if (!contains(x, y)) {
            reportOutside("Word letter", x, y);
            continue;
        }
        const char letter = word.Text[index];
        const int place = x + y * width;
        CellState& cell = cells[place];
        if (cell.letter != 0 && cell.letter != letter) {
            const std::string failure =
                engine::format("New letter conflicts with the previous one: %c/%c", letter, cell.letter);
            REPORT_ASSERTION(failure.c_str());
        }
        cell.letter = letter;
        // A value of 1 or less leaves the style alone, as does a crossing word without a
        // multiplier here.
        if (index == word.multiplier.MultPos && word.multiplier.MultValue > 1)
            cell.style = word.multiplier.MultStyle;
        if (!cell.locked)
            continue;
        info.lockedCells.insert(place);
        letterCells[letter].insert(place);
    }
    words.push_back(std::move(info));
}

std::vector<Model::WordData> CrosswordTable::unlockCell(int x, int y) {
    std::vector<Model::WordData> completed;
    if (!contains(x, y)) {
        reportOutside("Letter", x, y);
        return completed;
    }
    const int place = x + y * width;
    if (!cells[place].locked)
        return completed;
    // A word counts as complete only if this very cell was missing. Without the test of erase(),
    // words completed earlier, whose sets are empty too, would be reported again.
    for (auto& [word, lockedCells] : words)
        if (lockedCells.erase(place) > 0 && lockedCells.empty())
            completed.push_back(word);
    cells[place].locked = false;
    return completed;
}

std::vector<std::pair<int, int>> CrosswordTable::getAllLockedCellsWithLetter(char letter) const {
    std::vector<std::pair<int, int>> found;
    if (const auto places = letterCells.find(letter); places != letterCells.end())
        for (const int place : places->second)
            if (cells[place].locked)
                found.emplace_back(place % width, place / width);
    return found;
}

CrosswordTable::CellState CrosswordTable::getCellState(int x, int y) const {
    if (contains(x, y))
        return cells[x + y * width];
    reportOutside("Letter", x, y);
    return {};
}

}  // namespace DynamicTemplateControllers::CrosswordPuzzle
