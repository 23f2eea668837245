/*
 * Lays out an endless or clamped row of cells along a path and keeps nodes only for those near the
 * visible area. Each change of the offset leads to updateLocations(), which reads the cells on its
 * first successful run, works out which places are in sight, fetches and returns nodes through the
 * data source, and positions them relative to the offset. A place is a loop number plus a cell
 * index, so the same cell can be live several times in a short row. Timed scrolling goes through
 * ScrollBy, which feeds small steps back into Layer::scrollBy().
 */
#include "Classes/GUI/Widgets/ContentLayer.h"

#include <algorithm>
#include <cmath>

using engine::Node;
using engine::Point;

namespace InfiniteScrollView::Content {

namespace {

/// Floats don't tell cells apart any longer so far out.
constexpr double mostLoops = 1e6;

/// The part behind the point, also of negative numbers.
float fractionOf(float number) {
    const float fraction = number - std::floor(number);
    // For -1e-9 the floor is -1, and the difference rounds to exactly 1 as a float; 0 keeps the
    // result below 1.
    return fraction < 1 ? fraction : 0;  // a tiny negative number rounds up
}

}  // namespace

Layer* Layer::create(ResizeTransformer::Interface* resizeTransformer, TrajectoryDriver::Interface* trajectoryDriver,
                     DataSource* dataSource, Delegate* delegate) {
    auto* layer = new Layer;
    layer->resizeTransformer = resizeTransformer;
    layer->trajectoryDriver = trajectoryDriver;
    layer->dataSource = dataSource;
    layer->delegate = delegate;
    return engine::autoreleased(layer);
}

// ---- Layout

void Layer::updateLocations() {
    // Without a data source or one of the two path helpers nothing changes. The places must be
    // known before cells come and go, and the live cells are located last, so that new ones get
    // their position in the same pass.
    DataSource* source = getDataSource();
    if (!source || !resizeTransformer || !trajectoryDriver)
        return;
    if (cells.empty())
        readCells(*source);
    if (!(totalLength > 0))
        return;
    if (clamped)
        limitOffset();
    const std::vector<Place> visible = findVisiblePlaces();
    bringIn(visible, *source);
    letGoOfOthers(visible, *source);
    for (const auto& [place, cell] : liveCells)
        locate(*cell, startOf(place) - offset);
}

// With a count below 1 `cells` stays empty, and the next update asks again. Lengths of 100 and 50
// give the spans 0 to 100 and 100 to 150, and a negative length counts by its size.
void Layer::readCells(DataSource& source) {
    const int count = source.getContentLayerCellsCount(this);
    if (count < 1)
        return;
    totalLength = 0;
    for (int index = 0; index < count; ++index) {
        const float start = totalLength;
        totalLength += std::abs(source.getContentLayerCellLength(this, index));
        cells.push_back({start, totalLength, source.getContentLayerCellType(this, index)});
    }
    visibleArea = source.getContentLayerVisibleArea(this);
    clamped = source.isContentLayerClamped(this);
}

void Layer::limitOffset() {
    // The first cell's length is kept as additional room at the end. Ten cells of 100 with a
    // visible area from 0 to 300 let the offset run from 0 to 600; a row shorter than that room
    // stays at 0.
    const float seen = visibleArea.maximum - visibleArea.minimum + cells.front().end;
    offset = std::clamp(offset, 0.0f, std::max(0.0f, totalLength - seen));
}

std::vector<Layer::Place> Layer::findVisiblePlaces() const {
    const double total = totalLength;
    // The margin of one first cell on both sides brings cells in before they come into sight.
    const double margin = cells.front().end;
    double from = offset + visibleArea.minimum - margin;
    double to = offset + visibleArea.maximum + margin;
    if (clamped) {
        from = std::max(from, 0.0);
        to = std::min(to, total);
    }
    std::vector<Place> places;
    // Written as a negated "less than", so that NaN fails too. It also keeps the loop number
    // within the range of an int.
    if (!(std::abs(from) < mostLoops * total && std::abs(to) < mostLoops * total))
        return places;
    // Walks cell by cell from the start of the loop that holds `from`; floor() gives loop -1 for
    // an offset just below 0. Three cells of 100, offset 250 and a visible area from 0 to 200 make
    // the range 150 to 550: cell 0 of loop 0 ends too early, cells 1 and 2 are taken, then all
    // three of loop 1.
    Place place{static_cast<int>(std::floor(from / total)), 0};
    while (from < to) {
        if (place.index == static_cast<int>(cells.size()))
            place = {place.loop + 1, 0};
        const double end = place.loop * total + cells[place.index].end;
        if (end >= from) {
            places.push_back(place);
            from = end;
        }
        ++place.index;
    }
    return places;
}

void Layer::bringIn(const std::vector<Place>& visible, DataSource& source) {
    for (const Place place : visible) {
        if (liveCells.contains(place))
            continue;
        const StrongPointer<Node> cell = source.getContentLayerCell(cells[place.index].type);
        // A cell that could not be had is not remembered, so the next update asks for it again.
        if (!cell)
            continue;
        source.fillContentLayerCell(this, place.index, cell);
        addChild(cell);
        liveCells.emplace(place, cell);
    }
}

void Layer::letGoOfOthers(const std::vector<Place>& visible, DataSource& source) {
    std::erase_if(liveCells, [&](const auto& live) {
        const auto& [place, cell] = live;
        // Relies on the ascending order in which findVisiblePlaces() adds its places.
        if (std::binary_search(visible.begin(), visible.end(), place))
            return false;
        removeChild(cell);
        source.recycleContentLayerCell(cell, cells[place.index].type);
        return true;
    });
}

void Layer::locate(Node& cell, float path) const {
    cell.setPosition(
        resizeTransformer->transformModelToView(trajectoryDriver->trajectoryPathToCoords(path), getContentSize()));
    if (scaleDriverFunc)
        if (const auto scale = scaleDriverFunc->execute(path); scale.hasValue())
            cell.setScale(scale.value().x, scale.value().y);
    if (!rotationDriverFunc)
        return;
    if (const auto rotation = rotationDriverFunc->execute(path); rotation.hasValue()) {
        cell.setRotationX(rotation.value().x);
        cell.setRotationY(rotation.value().y);
    }
}

float Layer::startOf(Place place) const {
    // Multiplied as doubles, so that rounding happens once, at the end.
    return static_cast<float>(static_cast<double>(place.loop) * totalLength + cells[place.index].start);
}

Node* Layer::getCellInView(float path) const {
    if (liveCells.empty())
        return nullptr;
    // Half a cell is added to find the nearest start among equally long cells. With cells of 100,
    // offset 260 and path 0, 310 is wanted and the cell at 300 answers; with offset 240 it is the
    // one at 200.
    const float wanted = offset + path + cells.front().end / 2;
    for (auto cell = liveCells.begin(), next = std::next(cell); next != liveCells.end(); ++cell, ++next)
        if (startOf(cell->first) <= wanted && wanted <= startOf(next->first))
            return cell->second;
    return liveCells.rbegin()->second;
}

// ---- Offsets and scrolling

float Layer::getRelativeOffset() const {
    return totalLength > 0 ? fractionOf(offset / totalLength) : 0;
}

// Whole loops drop out: 1.25 means the same as 0.25. The delegate isn't told.
void Layer::setRelativeOffset(float part) {
    offset = fractionOf(part) * totalLength;
    updateLocations();
}

float Layer::evaluateDrag(Point from, Point to) const {
    if (!resizeTransformer || !trajectoryDriver)
        return 0;
    return trajectoryDriver->trajectoryOffsetToPath(resizeTransformer->transformViewToModel(from, getContentSize()),
                                                    resizeTransformer->transformViewToModel(to, getContentSize()));
}

void Layer::scrollBy(float delta, float duration) {
    if (delta == 0)
        return;
    // The action calls back with a duration of 0 for each step, so both ways end in the lines
    // below.
    if (duration > 0) {
        runAction(ScrollBy::create(delta, duration));
        return;
    }
    // A positive delta lowers the offset, which moves the cells forward on the path. The listener
    // gets the delta that was asked for, even where a clamped row stopped earlier.
    offset -= delta;
    updateLocations();
    if (auto* listener = getDelegate())
        listener->contentLayerDidScroll(this, delta);
}

float Layer::scrollTo(float target, float duration) {
    if (!(totalLength > 0))
        return 0;
    float delta = offset - target;
    // In a loop of 300, going from offset 290 to 10 gives a delta of 280, which becomes -20: the
    // offset ends at 310, the same cell one loop on.
    if (!clamped)  // a row with ends has only one way
        delta = std::remainder(delta, totalLength);
    scrollBy(delta, duration);
    return delta;
}

// ---- ScrollBy

ScrollBy* ScrollBy::create(float offset, float duration) {
    auto* action = new ScrollBy;
    return engine::created(action, action->initWithOffset(offset, duration));
}

bool ScrollBy::initWithOffset(float newOffset, float duration) {
    offset = newOffset;
    return initWithDuration(duration);
}

void ScrollBy::startWithTarget(engine::Object* newTarget) {
    IntervalAction::startWithTarget(newTarget);
    // Starts from nothing again, so that the action can be run more than once.
    covered = 0;
}

void ScrollBy::update(float progress) {
    auto* content = engine::cast<Layer>(getTarget());
    if (!content)
        return;
    // Passes on only what is new since the last step, so other scrolling in the meantime isn't
    // undone. For an offset of 100, progress 0.25 and then 0.4 give steps of 25 and 15.
    const float delta = offset * progress - covered;
    covered = offset * progress;
    content->scrollBy(delta, 0);
}

}  // namespace InfiniteScrollView::Content
