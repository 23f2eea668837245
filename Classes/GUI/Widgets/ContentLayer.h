#pragma once

#include <map>
#include <string>
#include <vector>

#include "Classes/GUI/Widgets/ResizeTransformer.h"
#include "Classes/GUI/Widgets/TrajectoryDriver.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Classes/Utils/Objects/Range.h"
#include "Engine/Actions/Action.h"
#include "Engine/Nodes/Node.h"

namespace InfiniteScrollView::Content {

class Layer;

/// Hands out the nodes of cells and takes them back.
class CellsPool {
public:
    virtual ~CellsPool() = default;
    virtual void recycleContentLayerCell(engine::Node* cell, const std::string& type) = 0;
    /// Null when there can't be one.
    virtual StrongPointer<engine::Node> getContentLayerCell(const std::string& type) = 0;
};

/// Knows the cells of a row. Lengths and places are units of the row's path.
class DataSource : public CellsPool {
public:
    virtual int getContentLayerCellsCount(Layer* content) = 0;
    virtual std::string getContentLayerCellType(Layer* content, int index) = 0;
    virtual float getContentLayerCellLength(Layer* content, int index) = 0;
    virtual void fillContentLayerCell(Layer* content, int index, engine::Node* cell) = 0;
    /// The part of the path that can be seen, as seen from the row's offset.
    virtual Range<float> getContentLayerVisibleArea(Layer* content) = 0;
    /// Whether the row ends after its last cell.
    virtual bool isContentLayerClamped(Layer* content) = 0;
};

class Delegate {
public:
    virtual ~Delegate() = default;
    virtual void contentLayerDidScroll(Layer* content, float delta) = 0;
};

/// What a place on the path does to the cell there: its scales, or its rotations, on both axes.
using PathFunction = AbstractDelegate1<engine::Point, float>;

struct CellInfo {
    float start = 0;
    float end = 0;
    std::string type;
};

/// An endless row of cells along a path. Only those in sight exist; they come from the data source's pool and return
/// there. The cells are read once: for others, make a new row.
class Layer : public engine::Node {
public:
    static Layer* create(ResizeTransformer::Interface* resizeTransformer, TrajectoryDriver::Interface* trajectoryDriver,
                         DataSource* dataSource, Delegate* delegate);

    DataSource* getDataSource() const { return dataSource.getInterface(); }
    void setDataSource(DataSource* source) { dataSource = source; }
    Delegate* getDelegate() const { return delegate.getInterface(); }
    void setDelegate(Delegate* newDelegate) { delegate = newDelegate; }
    virtual PathFunction* getScaleDriverFunc() const { return scaleDriverFunc; }
    virtual void setScaleDriverFunc(PathFunction* function) { scaleDriverFunc = function; }
    virtual PathFunction* getRotationDriverFunc() const { return rotationDriverFunc; }
    virtual void setRotationDriverFunc(PathFunction* function) { rotationDriverFunc = function; }

    /// Brings in the cells that are in sight, lets go of the others, and puts each in its place.
    void updateLocations();
    /// The cell at that place, counted from the offset; null when there are none.
    engine::Node* getCellInView(float path) const;

    /// The place on the path that lies in the origin. Setting it alone moves nothing.
    virtual float getOffset() const { return offset; }
    virtual void setOffset(float newOffset) { offset = newOffset; }
    /// The offset within the loop of cells, as a part of it: from 0 to below 1.
    float getRelativeOffset() const;
    void setRelativeOffset(float part);
    /// The same in units of the path.
    float getLoopedOffset() const { return getRelativeOffset() * totalLength; }

    /// How far a drag between two points of the row moves it.
    float evaluateDrag(engine::Point from, engine::Point to) const;
    void applyDrag(engine::Point from, engine::Point to) { scrollBy(evaluateDrag(from, to), 0); }
    /// Moves the cells along the path, at once or within `duration` seconds.
    void scrollBy(float delta, float duration);
    /// Brings the offset to `target`, or to the same cell of another loop when that is nearer. Answers the delta.
    float scrollTo(float target, float duration);

private:
    struct Place {
        int loop;
        int index;
        friend auto operator<=>(const Place&, const Place&) = default;
    };

    void readCells(DataSource& source);
    void limitOffset();
    /// In ascending order.
    std::vector<Place> findVisiblePlaces() const;
    void bringIn(const std::vector<Place>& visible, DataSource& source);
    void letGoOfOthers(const std::vector<Place>& visible, DataSource& source);
    void locate(engine::Node& cell, float path) const;
    /// On the path.
    float startOf(Place place) const;

    float offset = 0;
    StrongPointer<PathFunction> scaleDriverFunc;
    StrongPointer<PathFunction> rotationDriverFunc;
    WeakInterface<Delegate> delegate;
    WeakInterface<DataSource> dataSource;
    StrongPointer<ResizeTransformer::Interface> resizeTransformer;
    StrongPointer<TrajectoryDriver::Interface> trajectoryDriver;
    std::vector<CellInfo> cells;
    float totalLength = 0;  // of one loop
    Range<float> visibleArea;
    bool clamped = false;
    std::map<Place, StrongPointer<engine::Node>> liveCells;
};

/// Scrolls a row over time.
class ScrollBy : public engine::IntervalAction {
public:
    static ScrollBy* create(float offset, float duration);
    bool initWithOffset(float newOffset, float duration);

    void startWithTarget(engine::Object* newTarget) override;
    void update(float progress) override;
    engine::Object* copyWithZone() const override { return create(offset, getDuration()); }
    engine::Action* reverse() const override { return create(-offset, getDuration()); }

private:
    float offset = 0;
    float covered = 0;
};

}  // namespace InfiniteScrollView::Content
