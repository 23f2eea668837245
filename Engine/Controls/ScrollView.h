#pragma once

#include <vector>

#include "Engine/Base/Weak.h"
#include "Engine/Nodes/Layer.h"

namespace engine {

class ScrollView;

/// Hears of a scroll view's moves. Pages are told as row and column.
class ScrollViewDelegate {
public:
    virtual ~ScrollViewDelegate() = default;
    virtual void scrollViewDidScroll(ScrollView*) {}
    virtual void scrollViewWillPage(ScrollView*, int /*row*/, int /*column*/) {}
    virtual void scrollViewDidPage(ScrollView*, int /*row*/, int /*column*/) {}
};

enum class ScrollDirection { Horizontal, Vertical, Both };

/// A window onto a larger container, which is moved with a finger.
///
/// The content size is that of the container; the view size is what the player sees of it. The content
/// offset is the position of the container: zero shows its lower left corner, other parts have negative
/// ones. What is added to the view goes into the container.
///
/// With paging the view rests only where a page stands in its middle. Page rows count from below.
class ScrollView : public Layer {
public:
    /// Seconds of an animated move.
    static constexpr float moveDuration = 0.15f;

    static ScrollView* create(const Size& viewSize, Node* container = nullptr);
    virtual bool init(const Size& viewSize, Node* container);
    using Layer::init;

    /// Whether neither `node` nor a layer above it is hidden, arriving or scaled to nothing, and no scroll view cuts it
    /// off where the touch is.
    static bool showsAt(const Node* node, const Touch* touch);
    /// Whether the finger has moved farther than one that presses a button does.
    static bool isDrag(const Touch* touch);

    ScrollViewDelegate* getDelegate() const { return delegate; }
    void setDelegate(ScrollViewDelegate* newDelegate) { delegate = newDelegate; }

    Node* getContainer() const { return container; }
    const Size& getViewSize() const { return Node::getContentSize(); }
    virtual void setViewSize(const Size& size);
    const Size& getContentSize() const { return container->getContentSize(); }
    void setContentSize(const Size& size) override;
    using Layer::setContentSize;
    ScrollDirection getDirection() const { return direction; }
    virtual void setDirection(ScrollDirection newDirection) { direction = newDirection; }

    Point getContentOffset() const { return container->getPosition(); }
    void setContentOffset(Point offset, bool animated = false);
    void setContentOffsetInDuration(Point offset, float seconds);
    /// Moves the content by so much. A running move goes on from there, and ends as much farther.
    void shiftContent(Point way);

    /// Whether fingers move the content.
    bool isScrollEnabled() const { return scrollEnabled; }
    void setScrollEnabled(bool enabled) { scrollEnabled = enabled; }
    /// Whether the content can be pulled beyond its ends, to spring back. On at first.
    void setBounceable(bool newBounces) { bounces = newBounces; }
    /// Whether what lies outside the view is cut off. On at first.
    bool isClippingToBounds() const { return clips; }
    void setClippingToBounds(bool newClips) { clips = newClips; }

    // ---- Pages

    bool isPagingEnabled() const { return paging; }
    void setPagingEnabled(bool enabled);
    /// The view size until set.
    Size getPageSize() const;
    void setPageSize(const Size& size);
    /// What is added to the places of all pages, to have them in the middle of the view. Every change of a size
    /// and of the paging computes it anew.
    Point getViewPageOffset() const { return viewPageOffset; }
    void setViewPageOffset(Point offset) { viewPageOffset = offset; }
    void updateViewPageOffset();
    /// A shift to the right of all pages.
    void setFirstPageOffsetX(float x) { firstPageOffsetX = x; }

    int getPageRows() const;
    int getPageColumns() const;
    /// How many of them can be reached.
    virtual int getLastShownPageRows() const { return getPageRows(); }
    virtual int getLastShownPageColumns() const { return getPageColumns(); }
    int getCurrentPageRow() const;
    int getCurrentPageColumn() const;
    /// Goes to the nearest page that can be reached.
    void scrollToPage(int row, int column, bool animated);
    void scrollToNearestPage(bool animated);
    /// Whether the view stands between two pages.
    bool isPageTurning() const;

    // ---- For subclasses and the engine

    using Layer::addChild;
    void addChild(Node* child, int zOrder, int tag) override;
    void visit() override;
    void update(float elapsed) override;
    void onEnter() override;
    void onExit() override;

    bool ccTouchBegan(Touch* touch) override;
    void ccTouchMoved(Touch* touch) override;
    void ccTouchEnded(Touch* touch) override;
    void ccTouchCancelled(Touch* touch) override;
    void ccTouchesBegan(Touches touches) override;
    void ccTouchesMoved(Touches touches) override;
    void ccTouchesEnded(Touches touches) override;
    void ccTouchesCancelled(Touches touches) override;

protected:
    /// Runs after each move of the content; overriders call the base, which tells the delegate.
    virtual void didScroll();

    bool isTracking(const Touch* touch) const;
    std::size_t getTouchesCount() const { return touches.size(); }
    /// Lets go of a touch, and with the last one of the drag.
    void forgetTouch(const Touch* touch);
    /// Whether one finger holds the content.
    bool isDragging() const { return dragging; }
    /// Whether it has moved the content.
    bool isTouchMoved() const { return touchMoved; }
    /// How far the last move of the finger went, in the view's space.
    Point getLastDrag() const { return lastDrag; }

private:
    struct Limits {
        Point lowest, highest;
        Point held(Point offset) const;
    };

    Limits getLimits() const;
    Point offsetOfPage(int row, int column) const;
    /// The part of a drag that can move the content.
    Point movable(Point way) const;
    void turnPage(float flick);
    void moveTo(Point offset);
    void stopMoving();
    void glide(float elapsed);
    /// Brings the content back between its ends.
    void settle();

    Retained<Node> container;
    Weak<ScrollViewDelegate> delegate;
    std::vector<Retained<Touch>> touches;
    Point lastDrag;
    double lastDragTime = 0;

    // A move under way: to a place in a time, or gliding on after a drag.
    Point moveStart;
    Point moveEnd;
    float moveSeconds = 0;
    float moveTime = 0;
    bool moving = false;
    bool movingToPage = false;
    Point glideSpeed;  // points a second

    Size pageSize;
    Point viewPageOffset;
    float firstPageOffsetX = 0;
    ScrollDirection direction = ScrollDirection::Both;
    bool paging = false;
    bool scrollEnabled = true;
    bool bounces = true;
    bool clips = true;
    bool dragging = false;
    bool touchMoved = false;
};

}  // namespace engine
