/*
 * Lines up cells of varying length along one axis and keeps only those in sight as children of the
 * container. The running sums in starts place the cells and also find the cell at a given
 * distance. reloadData rebuilds these sums; after that, each scroll step reaches updateCells
 * through didScroll, which recycles cells that went out of sight and asks the data source for new
 * ones. Recycled cells wait in freeCells until the data source dequeues them.
 */
#include "Engine/Controls/TableView.h"

#include <algorithm>

namespace engine {

namespace {

constexpr std::size_t mostFreeCells = 64;

}  // namespace

TableViewCell* TableViewCell::create() {
    auto* cell = new TableViewCell;
    return created(cell, cell->init());
}

TableView* TableView::create(TableViewDataSource* dataSource, const Size& viewSize, Node* container) {
    auto* table = new TableView;
    return created(table, table->init(dataSource, viewSize, container));
}

bool TableView::init(TableViewDataSource* source, const Size& viewSize, Node* container) {
    if (!init(viewSize, container))
        return false;
    dataSource = source;
    // The base's version, because the override would reload as well and reloadData follows anyway.
    ScrollView::setDirection(ScrollDirection::Vertical);
    reloadData();
    return true;
}

void TableView::setVerticalFillOrder(VerticalFillOrder order) {
    if (order == fillOrder)
        return;
    fillOrder = order;
    reloadData();
}

void TableView::setDirection(ScrollDirection direction) {
    if (direction == getDirection())
        return;
    ScrollView::setDirection(direction);
    // layoutCells measures the scrolled distance from top, so an old value would be taken for
    // scrolling.
    top = 0;
    getContainer()->setPosition({});  // where it stood was on the other axis
    reloadData();
}

// ---- Cells

void TableView::reloadData() {
    // A copy, since recycle erases from cells during the loop.
    const auto shown = cells;
    for (auto* cell : shown)
        recycle(cell);
    layoutCells();
    didScroll();
}

void TableView::layoutCells() {
    const int count = dataSource ? dataSource->numberOfCellsInTableView(this) : 0;
    // Holds one entry more than there are cells: lengths 40, 60 and 40 give 0, 40, 100, 140.
    // Without a data source only the 0 remains.
    starts.assign(1, 0);
    for (int index = 0; index < count; ++index)
        starts.push_back(starts.back() + lengthOf(dataSource->tableCellSizeForIndex(this, index)));

    const Size& view = getViewSize();
    Point offset = getContentOffset();
    if (isVertical()) {
        setContentSize(Size{view.width, starts.back()});
        // Keeps the distance from the upper end over a reload. In a view of 300 with 1000 of
        // content, top is -700 and an offset of -600 means 100 scrolled; if the content grows to
        // 1200, top is -900 and the offset becomes -800.
        const float scrolled = offset.y - top;
        top = view.height - starts.back();
        offset.y = std::min(top + scrolled, std::max(top, 0.0f));
    } else {
        setContentSize(Size{starts.back(), view.height});
        offset.x = std::clamp(offset.x, std::min(view.width - starts.back(), 0.0f), 0.0f);
    }
    // Set directly, which neither stops a running move nor reports a scroll before the cells
    // exist; reloadData calls didScroll afterwards.
    if (!isPagingEnabled())
        getContainer()->setPosition(offset);
}

Point TableView::placeOf(int index) const {
    if (!isVertical())
        return {starts[index], 0};
    // From the top down a cell's lower edge counts: with starts 0, 40, 100, 140, cell 0 stands at
    // 100 and cell 2 at 0.
    return {0, fillOrder == VerticalFillOrder::BottomUp ? starts[index] : starts.back() - starts[index + 1]};
}

void TableView::didScroll() {
    updateCells();
    ScrollView::didScroll();
}

float TableView::along(Point place) const {
    if (!isVertical())
        return place.x;
    return fillOrder == VerticalFillOrder::BottomUp ? place.y : starts.back() - place.y;
}

int TableView::indexAt(float distance) const {
    // A distance on a border belongs to the later cell. Before the first cell the result is -1,
    // and from the end of the last one on it is the number of cells, so callers must expect both.
    return static_cast<int>(std::upper_bound(starts.begin(), starts.end(), distance) - starts.begin()) - 1;
}

void TableView::updateCells() {
    const Size& view = getViewSize();
    const Point lowerLeft = getContentOffset() * -1;
    // Filling from the top reverses the two distances, hence the sorting. The braces matter: they
    // make minmax return copies, not references to temporaries.
    const auto [from, to] = std::minmax({along(lowerLeft), along(lowerLeft + Point{view.width, view.height})});
    const auto shows = [&](int index) { return starts[index] < to && starts[index + 1] > from; };

    // Recycling comes before adding, so the data source can reuse cells that have just left.
    const auto shown = cells;
    for (auto* cell : shown)
        if (!shows(cell->index))
            recycle(cell);
    const int count = static_cast<int>(starts.size()) - 1;
    for (int index = std::max(indexAt(from), 0); index < count && shows(index); ++index)
        if (!cellAtIndex(index))
            addCell(index);
}

void TableView::addCell(int index) {
    TableViewCell* cell = dataSource ? dataSource->tableCellAtIndex(this, index) : nullptr;
    // The place stays empty, and the data source is asked again at the next update while it is in
    // sight.
    if (!cell)
        return;
    cell->index = index;
    cell->setIgnoreAnchorPointForPosition(false);
    cell->setAnchorPoint(0, 0);
    cell->setPosition(placeOf(index));
    cells.push_back(cell);
    getContainer()->addChild(cell);
}

void TableView::recycle(TableViewCell* cell) {
    std::erase(cells, cell);
    // Comes before removeChild, which may give up the last other hold on the cell.
    freeCells.emplace_back(cell);
    getContainer()->removeChild(cell);
    if (freeCells.size() > mostFreeCells)  // the data source makes new ones each time
        freeCells.erase(freeCells.begin());
}

TableViewCell* TableView::dequeueCell() {
    if (freeCells.empty())
        return nullptr;
    TableViewCell* cell = freeCells.back();
    // Keeps the cell alive past pop_back, until the caller has taken it over.
    cell->retain();
    cell->autorelease();
    freeCells.pop_back();
    return cell;
}

TableViewCell* TableView::cellAtIndex(int index) const {
    const auto found = std::find_if(cells.begin(), cells.end(), [&](auto* cell) { return cell->index == index; });
    return found == cells.end() ? nullptr : *found;
}

void TableView::ccTouchEnded(Touch* touch) {
    // Worked out before the base handles the end, which forgets the touch and resets the moved
    // flag.
    const bool tapped = isTracking(touch) && getTouchesCount() == 1 && !isTouchMoved() && isTouchInside(touch);
    ScrollView::ccTouchEnded(touch);
    auto* listener = dynamic_cast<TableViewDelegate*>(getDelegate());
    if (!tapped || !listener)
        return;
    const float distance = along(getContainer()->convertTouchToNodeSpace(touch));
    // Beyond the ends indexAt gives an index that no cell has, so nothing is reported.
    if (auto* cell = cellAtIndex(indexAt(distance)))
        listener->tableCellTouched(this, cell);
}

}  // namespace engine
