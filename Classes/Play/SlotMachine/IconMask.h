#pragma once

#include <compare>
#include <functional>
#include <map>
#include <vector>

/// Finds the symbols that are several rows high. The server names a symbol for each cell; equal ones in a column are
/// one big symbol.
namespace IconMask {

/// A column and a row.
struct XY {
    int x = 0;
    int y = 0;

    friend auto operator<=>(const XY&, const XY&) = default;
};

/// Equal symbols that stand next to each other.
struct Run {
    XY first;
    int length = 0;
    int id = 0;
    XY step;  // from one cell to the next

    XY at(int place) const { return {first.x + place * step.x, first.y + place * step.y}; }
};
enum class Along { Columns, Rows };
/// Symbols have ids from 1 on; other cells are in no run. They come column by column, or row by row.
std::vector<Run> findRuns(XY size, const std::function<int(XY)>& idAt, Along along = Along::Columns);

struct IconMaskInfo {
    int iconType = 0;  // 1 for a symbol
    XY xyTopLeft;      // where the whole symbol begins, in front of the first row if it is cut off there
    XY xyImagePlaced;  // its first cell in the grid
    int height = 0;    // rows in the grid
    int iconId = 0;
};

struct IconMaskDesc {
    bool found = false;
    int index = 0;  // among all symbols
    IconMaskInfo info;
};

/// Takes a symbol for each cell, then initFinalize(), then questions.
class IconMaskBig {
public:
    IconMaskBig() = default;
    IconMaskBig(XY size, unsigned maxIconHeight) { IconMaskBig::setup(size, maxIconHeight); }
    virtual ~IconMaskBig();

    /// Clears it too.
    virtual void setup(XY size, unsigned maxIconHeight);
    virtual void clear();
    /// Symbols have ids from 1 on.
    virtual void initPushIconId(XY xy, int id);
    virtual void initFinalize();

    virtual IconMaskDesc get(XY xy) const;
    virtual const std::vector<IconMaskInfo>& getAll() const { return infos; }
    /// Which row of its symbol a cell shows.
    virtual int getOffsetOnlyIfWeKnowSpecialIconsExistsHere(XY xy) const { return xy.y - get(xy).info.xyTopLeft.y; }
    /// To the standard output, for developers.
    virtual void print() const;

protected:
    bool XyValid(XY xy) const { return xy.x >= 0 && xy.x < size.x && xy.y >= 0 && xy.y < size.y; }
    /// The first cell of a symbol keeps its id, the others get -1.
    int& cellAt(XY xy) { return cells[static_cast<std::size_t>(xy.y + xy.x * size.y)]; }
    int cellAt(XY xy) const { return cells[static_cast<std::size_t>(xy.y + xy.x * size.y)]; }

private:
    void takeSymbol(XY first, int height);

    std::map<XY, int> cellToInfo;
    std::vector<IconMaskInfo> infos;
    std::vector<int> cells;
    XY size;
    int maxIconHeight = 0;
    bool finalized = false;
};

}  // namespace IconMask
