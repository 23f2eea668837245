/*
 * Shows rows of cells and moves them by fingers, by inertia and by code. The view stands between
 * its data source and the content layers: a row asks the view for its cells, and the view finds
 * the row's index and passes the question on. Touch moves become drags of the rows and leave
 * behind a velocity and a reference point; update goes on from these once the last finger is gone.
 * Calls out to rows and delegate may change the rows, so the loops that drag them run over a copy
 * of the list. The GUI must have been created before rows exist.
 */
#include "Classes/GUI/Widgets/InfiniteScrollView.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Engine/Base/Array.h"
#include "Engine/Director/Director.h"
#include "Engine/Input/Touch.h"

using engine::Node;
using engine::Point;
using engine::Touch;

namespace InfiniteScrollView {

namespace {

// Applied once a frame whatever the frame takes, so about half the speed is left after 23 frames.
constexpr float inertia = 0.97f;  // of the velocity stays with each frame

// Compares the squared length and so saves the root: the limit is a speed of about 0.032 points a
// frame. From 10 points a frame it takes 189 steps of inertia to get there.
bool isAtRest(Point velocity) {
    return velocity.x * velocity.x + velocity.y * velocity.y <= 0.001f;
}

GUIManager* guiManager() {
    return locator()->getGUIManager();
}

}  // namespace

Layer* Layer::create(InfiniteScrollView::DataSource* dataSource, InfiniteScrollView::Delegate* delegate) {
    auto* view = new Layer;
    return engine::created(view, view->init(dataSource, delegate));
}

bool Layer::init(InfiniteScrollView::DataSource* newDataSource, InfiniteScrollView::Delegate* newDelegate) {
    if (!BaseLayer::init())
        return false;
    dataSource = newDataSource;
    delegate = newDelegate;
    setTouchMode(engine::TouchMode::OneByOne);  // else the scene would take them first
    setTouchEnabled(true);
    // The debug flag is read once, here; views that exist already don't follow a later change.
    setClipsToBounds(!Debug::testClipping);
    return true;
}

// ---- Building

void Layer::createGUI() {
    // A second call would otherwise add another container and register the listener again.
    if (container)
        return;
    auto* node = Node::create();
    node->setAnchorPoint(0.5f, 0.5f);
    addChild(node);
    // Must be set before the calls below, which size the container and add the rows to it. The
    // pointer is weak, as the child list owns the node.
    container = node;
    fitContainer();
    createContentLayers();
    guiManager()->addListener(this);
    scheduleUpdate();
}

// The view keeps its rows while it is off the stage, but neither fingers nor speed, so it doesn't
// coast on when it comes back.
void Layer::onExit() {
    dropAllTouches();
    velocity = {};
    BaseLayer::onExit();
}

// Undoes createGUI. The container has to end up null, or createGUI would take the GUI for built
// and return at once. The pool of spare cells is kept for the next build.
void Layer::deleteGUI() {
    guiManager()->removeListener(this);
    unscheduleUpdate();
    rows.clear();
    if (container)
        container->removeFromParent();
    container = nullptr;
}

void Layer::fitContainer() {
    const engine::Size& size = getContentSize();
    container->setContentSize(size);
    container->setPosition(size.width / 2, size.height / 2);
}

// The new size must reach the base class first, because fitContainer and the new rows read it from
// there. Before the GUI exists there is nothing to adapt; the rows take the size when they are
// made.
void Layer::setContentSize(const engine::Size& size) {
    BaseLayer::setContentSize(size);
    if (!container)
        return;
    fitContainer();
    reloadAllLayers();
}

void Layer::createContentLayers() {
    auto* source = getDataSource();
    // The list gets its full length, filled with null, before the first row is made, since
    // createContentLayer writes to its slot by index. A negative count is taken as 0.
    rows.assign(source ? std::max(0, source->getInfiniteScrollViewContentLayersCount(this)) : 0, nullptr);
    for (int row = 0; row < static_cast<int>(rows.size()); ++row)
        createContentLayer(row);
}

// Leaves the slot null if the source, the transformer or the driver is missing; the other methods
// therefore check each row before use.
void Layer::createContentLayer(int row) {
    auto* source = getDataSource();
    auto* transformer = source ? source->getInfiniteScrollViewResizeTransformer(this, row) : nullptr;
    auto* driver = source ? source->getInfiniteScrollViewTrajectoryDriver(this, row) : nullptr;
    if (!transformer || !driver)
        return;
    auto* content = Content::Layer::create(transformer, driver, this, this);
    rows[row] = content;  // first, since it asks for its cells by its place here
    content->setContentSize(getContentSize());
    content->setScaleDriverFunc(source->getInfiniteScrollViewScaleDriver(this, row));
    content->setRotationDriverFunc(source->getInfiniteScrollViewRotationDriver(this, row));
    // The index serves as z-order too, so later rows lie above earlier ones.
    container->addChild(content, row);
    content->updateLocations();
}

void Layer::reload() {
    if (!container)
        return;
    // The member list is empty before the first row is removed, so whatever a row asks during its
    // removal finds no index and gets the fallback answers.
    for (const auto& row : std::exchange(rows, {}))
        if (row)
            row->removeFromParent();
    createContentLayers();
}

void Layer::reloadAllLayers() {
    for (int row = 0; row < static_cast<int>(rows.size()); ++row)
        reloadContentLayer(row);
}

// Swaps a row for a new one at the same place. The offset is a part of the loop, so it fits a
// changed number of cells: 0.25 means cell 2 of 8, and cell 3 of 12 if they are equally long.
void Layer::reloadContentLayer(int row) {
    if (row < 0 || row >= static_cast<int>(rows.size()))
        return;
    // This strong pointer keeps the old row alive after its removal, as its offset is still read
    // at the end.
    const StrongPointer<Content::Layer> old = std::exchange(rows[row], nullptr);
    if (old)
        old->removeFromParent();
    createContentLayer(row);
    if (old && rows[row])
        rows[row]->setRelativeOffset(old->getRelativeOffset());
}

// ---- Rows

Content::Layer* Layer::getContentLayerAtIndex(int row) const {
    return row >= 0 && row < static_cast<int>(rows.size()) ? rows[row].getObject() : nullptr;
}

std::optional<int> Layer::findRow(const Content::Layer* content) const {
    const auto found = std::find(rows.begin(), rows.end(), content);
    // Null has to be refused by itself: empty rows are null in the list, and the search would
    // answer with the first of them.
    return content && found != rows.end() ? std::optional(static_cast<int>(found - rows.begin())) : std::nullopt;
}

Node* Layer::getCellInView(int row, float path) const {
    const auto* content = getContentLayerAtIndex(row);
    return content ? content->getCellInView(path) : nullptr;
}

int Layer::getContentLayerCellsCount(Content::Layer* content) {
    auto* source = getDataSource();
    const auto row = findRow(content);
    return source && row ? source->getInfiniteScrollViewCellsCount(this, *row) : 0;
}

std::string Layer::getContentLayerCellType(Content::Layer* content, int index) {
    auto* source = getDataSource();
    const auto row = findRow(content);
    return source && row ? source->getInfiniteScrollViewCellType(this, *row, index) : std::string();
}

float Layer::getContentLayerCellLength(Content::Layer* content, int index) {
    auto* source = getDataSource();
    const auto row = findRow(content);
    return source && row ? source->getInfiniteScrollViewCellLength(this, *row, index) : 1;
}

void Layer::fillContentLayerCell(Content::Layer* content, int index, Node* cell) {
    auto* source = getDataSource();
    if (const auto row = findRow(content); source && row)
        source->populateInfiniteScrollViewCell(this, *row, index, cell);
}

Range<float> Layer::getContentLayerVisibleArea(Content::Layer* content) {
    auto* source = getDataSource();
    const auto row = findRow(content);
    return source && row ? source->getInfiniteScrollViewVisibleArea(this, *row) : Range<float>{-2, 2};
}

bool Layer::isContentLayerClamped(Content::Layer*) {
    auto* source = getDataSource();
    return source && source->isInfiniteScrollViewLimitedToSinglePage();
}

// Spare cells wait here under their type until getContentLayerCell hands them out again. They
// still show their old content; fillContentLayerCell has the source renew it.
void Layer::recycleContentLayerCell(Node* cell, const std::string& type) {
    cellPool[type].emplace_back(cell);
}

StrongPointer<Node> Layer::getContentLayerCell(const std::string& type) {
    const auto spare = cellPool.find(type);
    if (spare == cellPool.end() || spare->second.empty()) {
        auto* source = getDataSource();
        return source ? source->createInfiniteScrollViewCell(this, type) : nullptr;
    }
    // Copied before the pop, since the pool may hold the last reference to the node.
    const StrongPointer<Node> cell = spare->second.back();
    spare->second.pop_back();
    return cell;
}

void Layer::contentLayerDidScroll(Content::Layer* content, float) {
    const auto row = findRow(content);
    if (auto* listener = getDelegate(); listener && row)
        listener->infiniteScrollViewDidScroll(this, *row, content->getRelativeOffset());
}

// ---- Scrolling by code

void Layer::scrollContentLayerBy(int row, float delta, float duration) {
    if (auto* content = getContentLayerAtIndex(row))
        content->scrollBy(delta, duration);
    // All rows share one velocity, so this ends the coasting of the other rows as well.
    velocity = {};
}

float Layer::scrollContentLayerTo(int row, float target, float duration) {
    auto* content = getContentLayerAtIndex(row);
    return content ? content->scrollTo(target, duration) : 0;
}

// Does nothing while a finger is down or the view stands still, so the delegate hears of an end
// only when there was a coast to end.
void Layer::stopInertialScrolling() {
    if (!touches.empty() || velocity == Point())
        return;
    velocity = {};
    if (auto* listener = getDelegate())
        listener->infiniteScrollViewStoppedScrollInertially(this);
}

// ---- Touches

void Layer::setScrollEnabled(bool enabled) {
    scrollEnabled = enabled;
    if (!enabled)
        dropAllTouches();
}

/// By the one on the stage, unless it lies in there itself.
bool Layer::isCoveredByPopup() const {
    // Climbs from this view towards the root and stops at the popup. Running out of parents means
    // that the view lies outside it, and so is covered. Without a popup the answer is false.
    const auto* popup = engine::Director::sharedDirector()->getPopupsQueue()->at<Node>(0);
    const Node* node = this;
    while (node && node != popup)
        node = node->getParent();
    return popup && !node;
}

void Layer::popupPushedToScreen() {
    if (isCoveredByPopup())
        dropAllTouches();
}

bool Layer::ccTouchBegan(Touch* touch) {
    if (!BaseLayer::ccTouchBegan(touch))
        return false;
    // The touch is claimed but not tracked, so its later moves and its end find no entry and drag
    // nothing.
    if (isCoveredByPopup())
        return true;
    velocity = {};
    touches[touch] = convertTouchToNodeSpace(touch);
    // A finger takes over from scrolls started by code, which run as actions on the rows.
    for (const auto& row : Rows(rows))
        if (row)
            row->stopAllActions();
    if (auto* listener = getDelegate())
        listener->infiniteScrollViewTouched(this);
    return true;
}

void Layer::ccTouchMoved(Touch* touch) {
    processTouch(touch);
    BaseLayer::ccTouchMoved(touch);
}

void Layer::processTouch(Touch* touch) {
    const auto tracked = touches.find(touch);
    if (tracked == touches.end())
        return;
    const Point place = convertTouchToNodeSpace(touch);
    // The place is forgotten unless the finger is still inside. In a view that begins at x = 0, a
    // move from 10 to -5 still drags by -15; the next one, back in at 30, is merely noted, and
    // going on to 40 drags by 10. Without this the rows would jump by the way made outside.
    const auto last = std::exchange(tracked->second, std::nullopt);
    if (isTouchInside(touch))
        tracked->second = place;
    if (!last)
        return;
    dragRows(*last, place);
    velocity = place - *last;
    referencePoint = place;
}

// The entry is erased before the last drag, as callbacks from the rows may clear the touches and
// make the iterator invalid. The velocity stays that of the last move, and coasting is announced
// when no other finger is left.
void Layer::processTouchEnded(Touch* touch) {
    const auto tracked = touches.find(touch);
    if (tracked == touches.end())
        return;
    const auto last = tracked->second;
    touches.erase(tracked);
    if (last)
        dragRows(*last, convertTouchToNodeSpace(touch));
    if (touches.empty())
        announceInertia();
}

void Layer::dragRows(Point from, Point to) {
    for (const auto& row : Rows(rows))
        if (row)
            applyDrag(*row, from, to);
}

void Layer::applyDrag(Content::Layer& row, Point from, Point to) const {
    if (!applyingTouchesAtCenter)
        return row.applyDrag(from, to);
    // Keeps the difference and moves the start: in a view of 200 by 100, a drag from (10, 10) to
    // (15, 10) becomes one from (100, 50) to (105, 50).
    const Point centre{getContentSize().width / 2, getContentSize().height / 2};
    row.applyDrag(centre, centre + (to - from));
}

// Plays the coming coast through in advance without moving a row, so that the delegate knows its
// length and where it leads. Each row adds up its way until the speed is at rest; an empty row
// gets 0 steps, hence the maximum over the rows.
void Layer::announceInertia() {
    auto* listener = getDelegate();
    if (!listener || rows.empty())
        return;
    int steps = 0;
    Ranges ranges;
    for (const auto& row : rows) {
        float way = 0;
        int count = 0;
        for (Point step = velocity; row && !isAtRest(step); step = step * inertia, ++count)
            way += row->evaluateDrag(referencePoint, referencePoint + step);
        const float start = row ? row->getLoopedOffset() : 0;
        // The way is taken off the offset: a start of 3 and a way of 1.25 give a range from 3 to
        // 1.75.
        ranges.push_back({start, start - way});
        steps = std::max(steps, count);
    }
    listener->infiniteScrollViewWillScrollInertially(this, steps, ranges);
    // With no speed at all, update returns early and would not report an end, so it is reported
    // here.
    if (velocity == Point())
        listener->infiniteScrollViewStoppedScrollInertially(this);
}

void Layer::update(float) {
    if (!touches.empty() || velocity == Point())
        return;
    if (isAtRest(velocity))
        return stopInertialScrolling();
    velocity = velocity * inertia;
    Ranges ranges;
    for (const auto& row : Rows(rows)) {
        const float before = row ? row->getRelativeOffset() : 0;
        // The start stays at the finger's last place in every frame; just the length of the drag
        // shrinks. On trajectories that differ from place to place, the rows thus go on as they
        // moved under the finger.
        if (row)
            applyDrag(*row, referencePoint, referencePoint + velocity);
        // Empty rows add a range too, so that an index in the list is the index of the row.
        ranges.push_back({before, row ? row->getRelativeOffset() : 0});
    }
    if (auto* listener = getDelegate())
        listener->infiniteScrollViewDidScrollInertially(this, ranges);
}

}  // namespace InfiniteScrollView
