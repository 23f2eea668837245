/*
 * Turns touches into a handle position between 0 and 1 and lays out the handle from it. Touch
 * events run through followTouch, which starts, moves and ends a drag and tells the delegate; the
 * stored finger is what marks a drag as running. The setters lay out the bars and then end a
 * running drag, as do hiding the bar and leaving the stage.
 */
#include "Classes/GUI/Widgets/ScrollBar.h"

#include <algorithm>

using engine::Node;
using engine::Point;
using engine::Touch;

ScrollBar* ScrollBar::create(AbstractStretchableBar* background, AbstractStretchableBar* handle,
                             ScrollBarDelegate* delegate) {
    auto* bar = new ScrollBar;
    return engine::created(bar, bar->init(background, handle, delegate));
}

bool ScrollBar::init(AbstractStretchableBar* newBackground, AbstractStretchableBar* newHandle,
                     ScrollBarDelegate* newDelegate) {
    if (!BaseLayer::init())
        return false;
    const auto* backgroundNode = dynamic_cast<Node*>(newBackground);
    const auto* handleNode = dynamic_cast<Node*>(newHandle);
    if (!backgroundNode)
        return REPORT_ASSERTION("backgroundBar may not be NULL"), false;
    if (!handleNode)
        return REPORT_ASSERTION("handleBar may not be NULL"), false;
    if (backgroundNode->getParent())
        return REPORT_ASSERTION("backgroundBarNode may not have parent!"), false;
    if (handleNode->getParent())
        return REPORT_ASSERTION("handleBarNode may not have parent!"), false;
    background = newBackground;
    handle = newHandle;
    delegate = newDelegate;
    setTouchMode(engine::TouchMode::OneByOne);  // else a popup below it would take them first
    setTouchEnabled(true);
    setIgnoreAnchorPointForPosition(false);
    setAnchorPoint(0.5f, 0.5f);
    setCascadeColorEnabled(true);
    setCascadeOpacityEnabled(true);
    stack({newBackground, newHandle});
    updateBars();
    return true;
}

// ---- Looks

void ScrollBar::updateBars() {
    setContentSize(getWholeLength(), getWidth());
    if (background)
        background->setLength(getLength());
    if (!handle)
        return;
    handle->setLength(handleSize * getLength());
    // Lines up the handle's middle part, not its cap, with the track. With a track prefix of 10, a
    // handle prefix of 4, a length of 100, size 0.25 and position 0.5 this is 10 - 4 + 0.5 * 100 *
    // 0.75 = 43.5. A handle of size 1 has no way to go, so its position has no effect here.
    dynamic_cast<Node*>(handle.getInterface())
        ->setPositionX(getPrefixLength() - handle->getPrefixLength() + handlePosition * getLength() * (1 - handleSize));
}

void ScrollBar::setHandleSize(float size) {
    handleSize = std::clamp(size, 0.0f, 1.0f);
    updateBars();
    endDrag();
}

void ScrollBar::setHandlePosition(float position) {
    handlePosition = std::clamp(position, 0.0f, 1.0f);
    updateBars();
    endDrag();
}

void ScrollBar::setLength(float newLength) {
    AbstractStretchableBar::setLength(std::max(newLength, 0.0f));
    updateBars();
    endDrag();
}

void ScrollBar::setSizeScaled(const engine::Size& size) {
    if (!cover(size))
        BaseLayer::setSizeScaled(size);
}

void ScrollBar::setVisible(bool visible) {
    BaseLayer::setVisible(visible);
    setTouchEnabled(visible);
    if (!visible)
        endDrag();  // the finger's end won't be heard
}

void ScrollBar::onExit() {
    BaseLayer::onExit();
    // The delegate hears of the end even if the bar leaves in the middle of a drag.
    endDrag();
}

// ---- Touches

bool ScrollBar::ccTouchBegan(Touch* touch) {
    followTouch(touch, Phase::Moving);
    return BaseLayer::ccTouchBegan(touch);
}

void ScrollBar::ccTouchMoved(Touch* touch) {
    followTouch(touch, Phase::Moving);
    BaseLayer::ccTouchMoved(touch);
}

void ScrollBar::followTouch(Touch* touch, Phase phase) {
    // While one finger drags, the others are ignored.
    if (!touch || !handle || (finger && finger != touch))
        return;
    const StrongPointer<ScrollBar> kept = this;  // whoever hears of it may close the screen
    if (!finger) {
        // Moves can start a drag as well: when a setter has ended one, the next move of a finger
        // that began on the bar starts another, with a new positionBeforeDrag.
        if (phase != Phase::Moving || !startsOnBar(touch))
            return;
        finger = touch;
        positionBeforeDrag = handlePosition;
        tell(&ScrollBarDelegate::scrollBarDragStarted);
    }
    // A cancelled touch puts the handle back, and the delegate hears of that as one more drag step
    // before the end.
    if (phase == Phase::Cancelled)
        handlePosition = positionBeforeDrag;
    else
        moveHandleUnder(touch);
    updateBars();
    tell(&ScrollBarDelegate::scrollBarDragged);
    if (phase != Phase::Moving)
        endDrag();
}

bool ScrollBar::startsOnBar(const Touch* touch) const {
    return engine::Rect({0, 0}, getContentSize()).containsPoint(convertToNodeSpace(touch->getStartLocation()));
}

void ScrollBar::moveHandleUnder(const Touch* touch) {
    const float way = (1 - handleSize) * getLength();
    // A handle as long as the track, or a track without length, would lead to a division by zero,
    // so the position stays.
    if (way <= 0)
        return;
    const float middle = convertTouchToNodeSpace(touch).x - getPrefixLength();
    // The reverse of the layout in updateBars, with the handle's centre under the finger. For a
    // length of 100 and size 0.25 the way is 75, and a touch 50 along the track gives (50 - 12.5)
    // / 75 = 0.5.
    handlePosition = std::clamp((middle - handleSize * getLength() / 2) / way, 0.0f, 1.0f);
}

void ScrollBar::endDrag() {
    if (!finger)
        return;
    // Cleared before the call, so a delegate that uses a setter in answer doesn't set off a second
    // end.
    finger = nullptr;
    tell(&ScrollBarDelegate::scrollBarDragEnded);
}

void ScrollBar::tell(void (ScrollBarDelegate::*what)(ScrollBar*)) {
    if (auto* listener = delegate.getInterface())
        (listener->*what)(this);
}
