#pragma once

#include <map>
#include <optional>

#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/GUI/Screens/GUIManagerListener.h"
#include "Classes/GUI/Widgets/ContentLayer.h"

namespace InfiniteScrollView {

class Layer;

namespace Debug {
/// Shows what lies beyond the bounds of the views, for developers.
inline bool testClipping = false;
}  // namespace Debug

/// Supplies the rows of a view and their cells. Lengths are units of the row's path.
class DataSource {
public:
    virtual ~DataSource() = default;

    virtual int getInfiniteScrollViewContentLayersCount(Layer* view) = 0;
    virtual int getInfiniteScrollViewCellsCount(Layer* view, int row) = 0;
    /// Nodes are used again for cells of the same type.
    virtual std::string getInfiniteScrollViewCellType(Layer* view, int row, int cell) = 0;
    virtual float getInfiniteScrollViewCellLength(Layer* view, int row, int cell) = 0;
    /// The part of the path that can be seen, as seen from the row's offset.
    virtual Range<float> getInfiniteScrollViewVisibleArea(Layer* view, int row) = 0;
    virtual engine::Node* createInfiniteScrollViewCell(Layer* view, const std::string& type) = 0;
    /// Makes a node, new or used, show the cell.
    virtual void populateInfiniteScrollViewCell(Layer* view, int row, int cell, engine::Node* node) = 0;
    /// A row without transformer or driver stays empty.
    virtual ResizeTransformer::Interface* getInfiniteScrollViewResizeTransformer(Layer* view, int row) = 0;
    virtual TrajectoryDriver::Interface* getInfiniteScrollViewTrajectoryDriver(Layer* view, int row) = 0;
    virtual Content::PathFunction* getInfiniteScrollViewScaleDriver(Layer*, int /*row*/) { return nullptr; }
    virtual Content::PathFunction* getInfiniteScrollViewRotationDriver(Layer*, int /*row*/) { return nullptr; }
    /// Whether the rows end after their last cells.
    virtual bool isInfiniteScrollViewLimitedToSinglePage() { return false; }
};

/// One for each row: from where to where it moves.
using Ranges = std::vector<Range<float>>;

/// Hears how a view is scrolled. Offsets are parts of a row's loop of cells, unless they are looped ones.
class Delegate {
public:
    virtual ~Delegate() = default;
    virtual void infiniteScrollViewDidScroll(Layer*, int /*row*/, float /*relativeOffset*/) {}
    /// The last finger has left. The rows will coast for so many frames, from one looped offset to the other, which may
    /// lie in another loop.
    virtual void infiniteScrollViewWillScrollInertially(Layer*, int /*steps*/, const Ranges&) {}
    /// After each of those frames.
    virtual void infiniteScrollViewDidScrollInertially(Layer*, const Ranges&) {}
    virtual void infiniteScrollViewStoppedScrollInertially(Layer*) {}
    virtual void infiniteScrollViewTouched(Layer*) {}
};

/// Endless rows of cells. Fingers drag all rows at once, and they coast when let go; code scrolls each by itself.
class Layer : public BaseLayer, public Content::DataSource, public Content::Delegate, public GUIManagerListener {
public:
    static Layer* create(InfiniteScrollView::DataSource* dataSource, InfiniteScrollView::Delegate* delegate);
    using BaseLayer::init;
    virtual bool init(InfiniteScrollView::DataSource* newDataSource, InfiniteScrollView::Delegate* newDelegate);

    InfiniteScrollView::DataSource* getDataSource() const { return dataSource.getInterface(); }
    void setDataSource(InfiniteScrollView::DataSource* source) { dataSource = source; }
    InfiniteScrollView::Delegate* getDelegate() const { return delegate.getInterface(); }
    void setDelegate(InfiniteScrollView::Delegate* newDelegate) { delegate = newDelegate; }

    // ---- Rows

    /// Null for an empty row, and out of range.
    Content::Layer* getContentLayerAtIndex(int row) const;
    engine::Node* getCellInView(int row, float path) const;
    /// What holds the rows.
    engine::Node* getStaticContentNode() const { return container; }

    /// Reads the number of rows and all cells anew, and starts from offset 0.
    void reload();
    // These read the cells anew and keep the place within them.
    void reloadAllLayers();
    void reloadContentLayer(int row);

    // ---- Scrolling by code

    void scrollContentLayerBy(int row, float delta, float duration);
    /// The shortest way to that offset. Answers how far the row moves.
    float scrollContentLayerTo(int row, float target, float duration);
    void stopInertialScrolling();

    // ---- Touches

    bool isScrollEnabled() const { return scrollEnabled; }
    /// Switching it off lets go of the fingers on the view; new ones scroll all the same.
    void setScrollEnabled(bool enabled);
    void dropAllTouches() { touches.clear(); }
    /// Whether drags count as if they began in the view's centre, for trajectories that aren't the same everywhere.
    virtual bool isApplyingTouchesAtCenter() const { return applyingTouchesAtCenter; }
    virtual void setApplyingTouchesAtCenter(bool apply) { applyingTouchesAtCenter = apply; }

    // ---- What the rows ask

    int getContentLayerCellsCount(Content::Layer* content) override;
    std::string getContentLayerCellType(Content::Layer* content, int index) override;
    float getContentLayerCellLength(Content::Layer* content, int index) override;
    void fillContentLayerCell(Content::Layer* content, int index, engine::Node* cell) override;
    Range<float> getContentLayerVisibleArea(Content::Layer* content) override;
    bool isContentLayerClamped(Content::Layer* content) override;
    void recycleContentLayerCell(engine::Node* cell, const std::string& type) override;
    StrongPointer<engine::Node> getContentLayerCell(const std::string& type) override;
    void contentLayerDidScroll(Content::Layer* content, float delta) override;

    // ---- What the engine and the GUI manager call

    /// A popup that another one covers goes on where it was.
    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromFirstEnter; }
    void createGUI() override;
    void deleteGUI() override;
    void onExit() override;
    using BaseLayer::setContentSize;
    void setContentSize(const engine::Size& size) override;
    void update(float elapsed) override;
    void popupPushedToScreen() override;
    bool ccTouchBegan(engine::Touch* touch) override;
    void ccTouchMoved(engine::Touch* touch) override;
    void ccTouchEnded(engine::Touch* touch) override { processTouchEnded(touch); }
    void ccTouchCancelled(engine::Touch* touch) override { processTouchEnded(touch); }

private:
    using Rows = std::vector<StrongPointer<Content::Layer>>;  // null where a row is empty

    void fitContainer();
    void createContentLayers();
    void createContentLayer(int row);
    std::optional<int> findRow(const Content::Layer* content) const;

    bool isCoveredByPopup() const;
    void processTouch(engine::Touch* touch);
    void processTouchEnded(engine::Touch* touch);
    void dragRows(engine::Point from, engine::Point to);
    void applyDrag(Content::Layer& row, engine::Point from, engine::Point to) const;
    void announceInertia();

    WeakInterface<InfiniteScrollView::DataSource> dataSource;
    WeakInterface<InfiniteScrollView::Delegate> delegate;
    WeakPointer<engine::Node> container;
    Rows rows;
    std::map<std::string, std::vector<StrongPointer<engine::Node>>> cellPool;      // by type
    std::map<StrongPointer<engine::Touch>, std::optional<engine::Point>> touches;  // no place while outside
    engine::Point referencePoint;                                                  // where the last drag ended
    engine::Point velocity;                                                        // points in a frame
    bool applyingTouchesAtCenter = false;
    bool scrollEnabled = true;
};

}  // namespace InfiniteScrollView
