#pragma once

#include <map>
#include <set>

#include "Classes/Features/CampaignGames/CrosswordPuzzle/Model.h"

namespace DynamicTemplateControllers::CrosswordPuzzle {

/// The letters of a puzzle, and which of them the player sees. Words that cross share a cell.
class CrosswordTable {
public:
    struct CellState {
        char letter = 0;  // 0 for a square without one
        bool locked = true;
        std::string style;  // of a multiplier
    };

    /// What lies in both grids stays. For a table without words.
    void resize(int newWidth, int newHeight);
    int getWidth() const { return width; }
    int getHeigth() const { return height; }

    /// Letters beyond the grid are left out.
    void addWord(const Model::WordData& word);
    /// Shows the cell. Gives the words that are complete with it.
    std::vector<Model::WordData> unlockCell(int x, int y);

    /// Also when all of them are shown.
    bool hasLetter(char letter) const { return letterCells.contains(letter); }
    /// Column and row, row by row.
    std::vector<std::pair<int, int>> getAllLockedCellsWithLetter(char letter) const;
    CellState getCellState(int x, int y) const;

private:
    struct WordInfo {
        Model::WordData word;
        std::set<int> lockedCells;
    };

    bool contains(int x, int y) const { return x >= 0 && y >= 0 && x < width && y < height; }
    void reportOutside(const char* what, int x, int y) const;

    int width = 0;
    int height = 0;
    std::vector<CellState> cells;  // row by row
    std::vector<WordInfo> words;
    std::map<char, std::set<int>> letterCells;
};

}  // namespace DynamicTemplateControllers::CrosswordPuzzle
