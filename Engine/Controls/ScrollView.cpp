/*
 * Moves a container node behind a view that can cut off what lies outside it: by finger, by a
 * timed move, by gliding on after a drag, or from page to page. The touch handlers record the last
 * step of the finger, and when the last finger leaves, the content turns to a page, glides, or
 * settles between its ends. Timed moves and glides share update and are both ended by stopMoving,
 * so starting one ends the other. Once init has placed the container, the moves here pass through
 * moveTo, which moves first and then calls didScroll. getLimits gives the range that dragging,
 * gliding and settling respect.
 */
#include "Engine/Controls/ScrollView.h"

#include <algorithm>
#include <cmath>

#include "Engine/Base/Clock.h"
#include "Engine/Director/Director.h"
#include "Engine/Render/ScissorScope.h"

namespace engine {

namespace {

constexpr float inchesOfDrag = 7.0f / 160;  // a finger that wants to press doesn't keep still
constexpr double secondsOfRest = 0.1;       // a finger that rested before it left doesn't throw the content
constexpr float framesPerSecond = 60;       // drags come once a frame
constexpr float glideLossPerFrame = 0.95f;
constexpr float slowestGlide = 30;      // points a second
constexpr float pullBeyondEnds = 0.5f;  // how much the content gives way there
constexpr float pageFlick = 2;          // points of the last move that turn the page
constexpr float pageRounding = 0.01f;

/// How many pages a length holds.
int countPages(float length, float page) {
    // The rounding makes up for lengths that fall just short: 959.9 by pages of 320 is 2.9997 and
    // counts as 3. A real remainder doesn't count, so 800 gives 2. A page without length gives 0
    // instead of a division by zero.
    return page > 0 ? static_cast<int>(length / page + pageRounding) : 0;
}

int lastReachable(int count) {
    return std::max(count - 1, 0);
}

int nearestPage(float offset, float page, int count) {
    // Offsets fall as the page number rises, hence the minus. With pages of 320, an offset of -500
    // gives 1.56 + 0.5 + 0.01, so page 2. lastReachable is never below 0, which keeps the range of
    // the clamp valid without pages.
    return page > 0 ? std::clamp(static_cast<int>(-offset / page + 0.5f + pageRounding), 0, lastReachable(count)) : 0;
}

}  // namespace

ScrollView* ScrollView::create(const Size& viewSize, Node* container) {
    auto* view = new ScrollView;
    return created(view, view->init(viewSize, container));
}

bool ScrollView::init(const Size& viewSize, Node* content) {
    if (!init())
        return false;
    container = content ? content : Node::create();
    container->setIgnoreAnchorPointForPosition(false);
    container->setAnchorPoint(0, 0);
    container->setPosition(0, 0);
    // The base's addChild, since the override would put the container into itself.
    Layer::addChild(container, container->getZOrder(), container->getTag());
    // Needs the container in place, as the page offset is computed from the content size.
    setViewSize(viewSize);
    setTouchPriority(-1);  // before a popup below it, which takes all touches
    setTouchMode(TouchMode::OneByOne);
    setSwallowsTouches(false);  // the buttons on the content get them too
    setTouchEnabled(true);
    return true;
}

bool ScrollView::showsAt(const Node* node, const Touch* touch) {
    // The world transform includes those of all parents, so it is tested once and not at each step
    // of the loop.
    if (node->getNodeToWorldTransform().flattens())
        return false;
    for (const Node* above = node; above; above = above->getParent()) {
        const auto* layer = dynamic_cast<const Layer*>(above);
        if (!above->isVisible() || (layer && layer->isArriving()))
            return false;
        const auto* view = dynamic_cast<const ScrollView*>(above);
        if (view && view->clips && !view->isTouchInside(touch))
            return false;
    }
    return true;
}

bool ScrollView::isDrag(const Touch* touch) {
    const auto* director = Director::sharedDirector();
    const float pointsPerPixel = director->getWinSize().height / director->getFrameSize().height;
    const Point way = touch->getLocation() - touch->getStartLocation();
    // The threshold grows with the density of the screen and is then brought from pixels to
    // points. At 320 dpi it is 14 pixels; with half a point to a pixel that makes 7 points.
    return std::hypot(way.x, way.y) >= inchesOfDrag * static_cast<float>(director->getDeviceDPI()) * pointsPerPixel;
}

void ScrollView::addChild(Node* child, int zOrder, int tag) {
    container->addChild(child, zOrder, tag);
}

void ScrollView::setViewSize(const Size& size) {
    // The layer's own size serves as the view size. The override of setContentSize would resize
    // the container instead.
    Layer::setContentSize(size);
    updateViewPageOffset();
}

void ScrollView::setContentSize(const Size& size) {
    if (!container)  // the layer is still being made
        return Layer::setContentSize(size);
    container->setContentSize(size);
    updateViewPageOffset();
}

void ScrollView::visit() {
    if (!isVisible())
        return;
    if (!clips)
        return Layer::visit();
    Renderer& renderer = *Director::sharedDirector()->getRenderer();
    const Rect view = getNodeToParentTransform().apply(Rect({0, 0}, getViewSize()));
    // Has to be a named object, so that it lives on through the drawing of the children below.
    const ScissorScope cut(renderer, renderer.boundsOf(view));
    Layer::visit();
}

// ---- Moves

void ScrollView::setContentOffset(Point offset, bool animated) {
    if (animated)
        return setContentOffsetInDuration(offset, moveDuration);
    // Otherwise the next update of a running move would overwrite the offset.
    stopMoving();
    moveTo(offset);
}

void ScrollView::setContentOffsetInDuration(Point offset, float seconds) {
    // Also clears movingToPage, so a caller that wants the arrival at a page reported sets that
    // flag afterwards. A duration of zero lands on the end with the first update.
    stopMoving();
    moveStart = getContentOffset();
    moveEnd = offset;
    moveSeconds = seconds;
    moveTime = 0;
    moving = true;
    scheduleUpdate();
}

void ScrollView::shiftContent(Point way) {
    // Both ends shift along with the content, so the next step of a running move doesn't jump
    // back. Halfway from 0 to -100, a shift by -320 leads from -370 on to -420.
    moveStart += way;
    moveEnd += way;
    moveTo(getContentOffset() + way);
}

void ScrollView::moveTo(Point offset) {
    container->setPosition(offset);
    didScroll();
}

void ScrollView::didScroll() {
    if (delegate)
        delegate->scrollViewDidScroll(this);
}

void ScrollView::stopMoving() {
    moving = movingToPage = false;
    glideSpeed = {};
    unscheduleUpdate();
}

void ScrollView::update(float elapsed) {
    if (!moving)
        return glide(elapsed);
    moveTime += elapsed;
    if (moveTime < moveSeconds)
        return moveTo(moveStart + (moveEnd - moveStart) * (moveTime / moveSeconds));
    // Read before stopMoving clears it. Stopping comes before the last step, so that a new move
    // started by a listener during that step isn't cancelled.
    const bool reachedPage = movingToPage;
    stopMoving();
    moveTo(moveEnd);
    if (reachedPage && delegate)
        delegate->scrollViewDidPage(this, getCurrentPageRow(), getCurrentPageColumn());
}

void ScrollView::glide(float elapsed) {
    // The power makes the loss depend on time and not on the frame rate: one step of 1/30 s slows
    // as much as two of 1/60 s. From 600 points a second it takes about one second to fall below
    // the slowest glide.
    glideSpeed = glideSpeed * std::pow(glideLossPerFrame, elapsed * framesPerSecond);
    const Point offset = getContentOffset() + glideSpeed * elapsed;
    moveTo(offset);
    if (std::hypot(glideSpeed.x, glideSpeed.y) < slowestGlide || offset != getLimits().held(offset))
        settle();
}

void ScrollView::settle() {
    // Starting the timed move also ends a glide, even where the content already lies within its
    // limits and stays in place.
    setContentOffset(getLimits().held(getContentOffset()), true);
}

Point ScrollView::Limits::held(Point offset) const {
    return {std::min(std::max(offset.x, lowest.x), highest.x), std::min(std::max(offset.y, lowest.y), highest.y)};
}

ScrollView::Limits ScrollView::getLimits() const {
    if (paging)
        return {offsetOfPage(lastReachable(getLastShownPageRows()), lastReachable(getLastShownPageColumns())),
                offsetOfPage(0, 0)};
    // Content that fits into the view stays where it was put.
    const Point offset = getContentOffset();
    // Content 1000 wide in a view of 400 hides 600, so x runs from -600 to 0. On an axis where
    // nothing is hidden both limits equal the present offset, which movable takes as a sign that
    // the axis is locked.
    const Point hidden{getContentSize().width - getViewSize().width, getContentSize().height - getViewSize().height};
    return {{hidden.x > 0 ? -hidden.x : offset.x, hidden.y > 0 ? -hidden.y : offset.y},
            {hidden.x > 0 ? 0 : offset.x, hidden.y > 0 ? 0 : offset.y}};
}

// ---- Pages

void ScrollView::setPagingEnabled(bool enabled) {
    paging = enabled;
    updateViewPageOffset();
}

Size ScrollView::getPageSize() const {
    // An empty size is kept as such, so the page goes on following later changes of the view size.
    return pageSize == Size{} ? getViewSize() : pageSize;
}

void ScrollView::setPageSize(const Size& size) {
    pageSize = size;
    updateViewPageOffset();
}

void ScrollView::updateViewPageOffset() {
    const Size page = getPageSize();
    const Size& view = getViewSize();
    // A page of 320 in a view of 480 is shifted by 80 to stand in the middle. An axis with a
    // single page or none gets no shift.
    viewPageOffset = {getPageColumns() > 1 ? (view.width - page.width) / 2 : 0,
                      getPageRows() > 1 ? (view.height - page.height) / 2 : 0};
}

int ScrollView::getPageRows() const {
    return countPages(getContentSize().height, getPageSize().height);
}

int ScrollView::getPageColumns() const {
    return countPages(getContentSize().width, getPageSize().width);
}

int ScrollView::getCurrentPageRow() const {
    return nearestPage(getContentOffset().y - viewPageOffset.y, getPageSize().height, getPageRows());
}

int ScrollView::getCurrentPageColumn() const {
    // Undoes the shifts that offsetOfPage adds; the two have to stay each other's inverse.
    const float offset = getContentOffset().x - viewPageOffset.x - firstPageOffsetX;
    return nearestPage(offset, getPageSize().width, getPageColumns());
}

Point ScrollView::offsetOfPage(int row, int column) const {
    const Size page = getPageSize();
    const Point place{firstPageOffsetX - static_cast<float>(column) * page.width,
                      -static_cast<float>(row) * page.height};
    return place + viewPageOffset;
}

void ScrollView::scrollToPage(int row, int column, bool animated) {
    row = std::clamp(row, 0, lastReachable(getLastShownPageRows()));
    column = std::clamp(column, 0, lastReachable(getLastShownPageColumns()));
    // Keeps the view alive to the end of the method, even if the delegate lets go of it during a
    // callback.
    const Retained<ScrollView> kept = this;
    if (delegate)
        delegate->scrollViewWillPage(this, row, column);
    setContentOffset(offsetOfPage(row, column), animated);
    // Set only after the move has started, because starting it clears the flag. update then
    // reports the arrival.
    if (animated)
        movingToPage = true;
    else if (delegate)
        delegate->scrollViewDidPage(this, row, column);
}

void ScrollView::scrollToNearestPage(bool animated) {
    scrollToPage(getCurrentPageRow(), getCurrentPageColumn(), animated);
}

bool ScrollView::isPageTurning() const {
    const Point way = getContentOffset() - offsetOfPage(getCurrentPageRow(), getCurrentPageColumn());
    return paging && (std::abs(way.x) > 1 || std::abs(way.y) > 1);
}

// ---- Touches

bool ScrollView::isTracking(const Touch* touch) const {
    return std::any_of(touches.begin(), touches.end(), [touch](const auto& known) { return known == touch; });
}

void ScrollView::forgetTouch(const Touch* touch) {
    std::erase_if(touches, [touch](const auto& known) { return known == touch; });
    if (touches.empty())
        dragging = touchMoved = false;
}

bool ScrollView::ccTouchBegan(Touch* touch) {
    if (!isTouchInside(touch) || !showsAt(this, touch))
        return false;
    touches.emplace_back(touch);
    // Only the first finger takes hold of the content and stops a running move. Others are tracked
    // too, as is a finger on a view that doesn't scroll, but they start no drag.
    if (touches.size() == 1 && scrollEnabled) {
        dragging = true;
        lastDrag = {};
        stopMoving();
    }
    return true;
}

Point ScrollView::movable(Point way) const {
    const Limits limits = getLimits();
    const bool movesX = direction != ScrollDirection::Vertical && limits.lowest.x != limits.highest.x;
    const bool movesY = direction != ScrollDirection::Horizontal && limits.lowest.y != limits.highest.y;
    return {movesX ? way.x : 0, movesY ? way.y : 0};
}

void ScrollView::ccTouchMoved(Touch* touch) {
    // dragging implies that a touch is held, so it must be tested before front is called. If the
    // first finger leaves while another stays, that one becomes the front and carries on the drag.
    // Once touchMoved is set, small steps count too.
    if (!dragging || touch != touches.front() || !(touchMoved || isDrag(touch)))
        return;
    touchMoved = true;
    lastDrag = convertTouchToNodeSpace(touch) - convertToNodeSpace(touch->getPreviousLocation());
    lastDragTime = Clock::uptime();
    const Point drag = movable(lastDrag);
    const Point offset = getContentOffset() + drag;
    const Point held = getLimits().held(offset);
    // Past an end the content follows at half the distance: at offset 0, a pull of 10 to the right
    // moves it by 5. Without bouncing it stops at the end.
    moveTo(!bounces || held == offset ? held : getContentOffset() + drag * pullBeyondEnds);
}

void ScrollView::ccTouchEnded(Touch* touch) {
    if (!isTracking(touch))
        return;
    // Both answers are needed before forgetTouch, which removes the touch and may reset the flags
    // they rest on.
    const bool letGo = dragging && touches.size() == 1;
    const bool thrown = touchMoved && Clock::uptime() - lastDragTime < secondsOfRest;
    forgetTouch(touch);
    if (letGo && paging) {
        turnPage(lastDrag.x);
    } else if (letGo && thrown) {
        // Turns the step of one frame into a speed: 5 points become 300 a second.
        glideSpeed = movable(lastDrag) * framesPerSecond;
        scheduleUpdate();
    } else if (letGo) {
        settle();
    }
}

void ScrollView::turnPage(float flick) {
    const int row = getCurrentPageRow();
    int column = getCurrentPageColumn();
    // After a long drag the nearest page is the next one already.
    const float way = offsetOfPage(row, column).x - getContentOffset().x;
    // With pages of 320 and a flick to the left, an offset of -100 is still nearest to page 0, so
    // the column goes up to 1. At -200 page 1 is nearest already and way is -120, so it stays. A
    // column out of range is clamped by scrollToPage; rows just go to the nearest.
    if (flick < -pageFlick && way >= 0)
        ++column;
    else if (flick > pageFlick && way <= 0)
        --column;
    scrollToPage(row, column, true);
}

void ScrollView::ccTouchCancelled(Touch* touch) {
    // Without a last step, the end of the touch neither throws the content nor flicks to another
    // page.
    lastDrag = {};
    lastDragTime = 0;
    ccTouchEnded(touch);
}

void ScrollView::ccTouchesBegan(Touches all) {
    // Touches that come together run through the single handlers. The answer of ccTouchBegan isn't
    // needed: a refused touch isn't tracked, and the later handlers ignore it.
    for (Touch* touch : all)
        ccTouchBegan(touch);
}

void ScrollView::ccTouchesMoved(Touches all) {
    for (Touch* touch : all)
        ccTouchMoved(touch);
}

void ScrollView::ccTouchesEnded(Touches all) {
    for (Touch* touch : all)
        ccTouchEnded(touch);
}

void ScrollView::ccTouchesCancelled(Touches all) {
    for (Touch* touch : all)
        ccTouchCancelled(touch);
}

void ScrollView::onEnter() {
    Layer::onEnter();
    if (moving || glideSpeed != Point{})
        scheduleUpdate();  // leaving the stage may have broken off the move
}

void ScrollView::onExit() {
    // The touches are dropped without the handling of an end, so nothing settles here. The state
    // of a move is left alone for onEnter to resume.
    touches.clear();
    dragging = touchMoved = false;
    Layer::onExit();
}

}  // namespace engine
