#pragma once

#include "Engine/Controls/ScrollView.h"

namespace engine {

class TableView;

/// A row or column of a table, at the index that it was made for.
class TableViewCell : public Node {
public:
    static TableViewCell* create();
    int getIndex() const { return index; }

private:
    friend class TableView;
    int index = -1;
};

/// Answers what a table shows.
class TableViewDataSource {
public:
    virtual ~TableViewDataSource() = default;
    /// The size of each cell, unless it depends on the index.
    virtual Size cellSizeForTable(TableView*) { return {}; }
    virtual Size tableCellSizeForIndex(TableView* table, int /*index*/) { return cellSizeForTable(table); }
    /// A cell from dequeueCell(), or a new one, filled for the index.
    virtual TableViewCell* tableCellAtIndex(TableView* table, int index) = 0;
    virtual int numberOfCellsInTableView(TableView* table) = 0;
};

/// What a table tells beyond a scroll view: for its delegate.
class TableViewDelegate : public ScrollViewDelegate {
public:
    /// A finger pressed the cell without moving on.
    virtual void tableCellTouched(TableView*, TableViewCell*) {}
};

enum class VerticalFillOrder { BottomUp, TopDown };

/// A scroll view with one row or column of cells, of which only those in view exist.
class TableView : public ScrollView {
public:
    /// Lays out the cells at once.
    static TableView* create(TableViewDataSource* dataSource, const Size& viewSize, Node* container = nullptr);
    virtual bool init(TableViewDataSource* dataSource, const Size& viewSize, Node* container);
    using ScrollView::init;

    void setDataSource(TableViewDataSource* source) { dataSource = source; }

    /// Where the cell of index 0 lies in a vertical table; at the bottom until set. Reloads.
    void setVerticalFillOrder(VerticalFillOrder order);
    void setDirection(ScrollDirection direction) override;

    /// Asks the data source for everything again. A vertical table keeps its distance from the top, where it
    /// starts.
    virtual void reloadData();
    /// A cell that left the view, to be filled anew; null when there is none.
    TableViewCell* dequeueCell();
    /// The cell when it is in view, else null.
    TableViewCell* cellAtIndex(int index) const;
    /// All cells in view.
    const std::vector<TableViewCell*>& getCells() const { return cells; }

    void ccTouchEnded(Touch* touch) override;

protected:
    void didScroll() override;

private:
    float lengthOf(const Size& size) const { return isVertical() ? size.height : size.width; }
    bool isVertical() const { return getDirection() == ScrollDirection::Vertical; }
    /// Where the cell begins on the container.
    Point placeOf(int index) const;
    /// The way from where the table begins to a place on the container.
    float along(Point place) const;
    int indexAt(float distance) const;
    void layoutCells();
    void addCell(int index);
    void updateCells();
    void recycle(TableViewCell* cell);

    Weak<TableViewDataSource> dataSource;
    std::vector<float> starts;          // of the cells along the table, and the end of the last one
    std::vector<TableViewCell*> cells;  // children of the container
    std::vector<Retained<TableViewCell>> freeCells;
    VerticalFillOrder fillOrder = VerticalFillOrder::BottomUp;
    float top = 0;  // the content offset that showed the top when the cells were laid out
};

}  // namespace engine
