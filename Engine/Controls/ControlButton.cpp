/*
 * Runs a button that follows one finger, shows a background and a title for its state, and reports
 * events to its receivers. Changes of faces or sizes go through layout(), which ends in
 * showState(); changes of state go to showState() directly. A touch starts in ccTouchBegan() and
 * finishes through letGo(), which clears the finger, the timer and the highlight before receivers
 * hear of the end. Receivers may therefore change the button from within their callbacks.
 */
#include "Engine/Controls/ControlButton.h"

#include <algorithm>

#include "Engine/Controls/Menu.h"
#include "Engine/Controls/ScrollView.h"
#include "Engine/Nodes/NineSliceSprite.h"

namespace engine {

namespace {

constexpr float zoom = 1.1f;

void stretch(Node& background, const Size& size) {
    if (cast<NineSliceSprite>(&background))
        background.setContentSize(size);  // its corners keep their size
    else
        background.setSizeScaled(size);
}

}  // namespace

ControlButton* ControlButton::create(Node* background, Node* title) {
    auto* button = new ControlButton;
    if (!button->init())
        return created(button, false);
    button->setBackground(background, ControlState::Normal);
    button->setTitle(title, ControlState::Normal);
    return autoreleased(button);
}

bool ControlButton::init() {
    if (!WithColor<Layer>::init())
        return false;
    setIgnoreAnchorPointForPosition(false);
    setCascadeColorEnabled(true);
    setCascadeOpacityEnabled(true);
    setContentSize(0, 0);
    setTouchPriority(Menu::defaultTouchPriority);
    setTouchMode(TouchMode::OneByOne);
    setTouchEnabled(true);
    return true;
}

// ---- Looks

ControlState ControlButton::getState() const {
    return !enabled ? ControlState::Disabled : highlighted ? ControlState::Highlighted : ControlState::Normal;
}

void ControlButton::replaceFace(Faces& faces, Node* face, ControlState state, int order) {
    // The slot takes its reference before the face leaves its old parent, which may have been the
    // only other holder.
    auto& place = faces[static_cast<int>(state)];
    if (face == place)
        return;
    if (place)
        removeChild(place);
    place = face;
    if (face) {
        face->removeFromParent();
        addChild(face, order);
    }
    layout();
}

void ControlButton::setBackground(Node* background, ControlState state) {
    replaceFace(backgrounds, background, state, 0);
}

void ControlButton::setTitle(Node* title, ControlState state) {
    replaceFace(titles, title, state, 1);
}

void ControlButton::setPreferredSize(const Size& size) {
    preferredSize = size;
    layout();
}

void ControlButton::setAdjustsBackground(bool adjusts) {
    adjustsBackground = adjusts;
    layout();
}

void ControlButton::layout() {
    Size size = preferredSize;
    const auto include = [&size](const Node* face) {
        const Size own = face ? face->getSizeScaled() : Size{};
        size = {std::max(size.width, own.width), std::max(size.height, own.height)};
    };
    // Only the normal faces set the size. A background that will be stretched counts only if no
    // preferred size is given: with a 100x40 background and a 60x50 title the button becomes
    // 100x50, but a preferred 200x30 makes it 200x50.
    include(titles.front());
    if (!adjustsBackground || preferredSize == Size{})
        include(backgrounds.front());
    setContentSize(size);
    for (const auto* faces : {&backgrounds, &titles})
        for (const auto& face : *faces)
            if (face) {
                face->setAnchorPoint(0.5f, 0.5f);
                face->setPosition(size.width / 2, size.height / 2);
                if (adjustsBackground && faces == &backgrounds)
                    stretch(*face, size);
            }
    showState();
}

void ControlButton::showState() {
    for (const auto* faces : {&backgrounds, &titles}) {
        const auto& ofState = (*faces)[static_cast<int>(getState())];
        // An empty slot falls back to the normal face, separately for background and title.
        const Node* wanted = ofState ? ofState : faces->front();
        for (const auto& face : *faces)
            if (face)
                face->setVisible(face == wanted);
    }
}

void ControlButton::setHighlighted(bool newHighlighted) {
    if (newHighlighted == highlighted)
        return;
    highlighted = newHighlighted;
    // zoomed records whether this touch really enlarged the button, so switching zooming off
    // during a touch still undoes it. The factor multiplies the current scale: 2 becomes 2.2 and
    // then 2 again.
    if (highlighted ? zooms : zoomed) {
        zoomed = highlighted;
        const float factor = highlighted ? zoom : 1 / zoom;
        setScale(getScaleX() * factor, getScaleY() * factor);
    }
    showState();
}

void ControlButton::setEnabled(bool newEnabled) {
    enabled = newEnabled;
    // The flag is already cleared here, so receivers of the cancel event find the button disabled.
    if (!enabled)
        interruptTouch();
    showState();
}

// ---- Receivers

void ControlButton::addTarget(Object* target, ControlSelector action, unsigned events) {
    // A known pair of target and action gains event bits instead of a second entry: 1 and then 32
    // leaves one receiver with 33, called once per event.
    for (auto& receiver : receivers)
        if (receiver.target == target && receiver.action == action) {
            receiver.events |= events;
            return;
        }
    receivers.push_back({target, action, events});
}

void ControlButton::removeTarget(Object* target, ControlSelector action, unsigned events) {
    for (auto& receiver : receivers)
        if (receiver.target == target && receiver.action == action)
            receiver.events &= ~events;
    // Entries whose target has gone are swept out here too.
    std::erase_if(receivers, [](const Receiver& receiver) { return receiver.events == 0 || !receiver.target; });
}

void ControlButton::sendActions(unsigned events) {
    // A receiver may drop the last reference to the button or change the list, so the button is
    // held and a copy is walked. A receiver removed meanwhile is still called in this round,
    // unless its target is gone.
    const Retained<ControlButton> kept = this;
    const auto current = receivers;
    for (const auto& receiver : current)
        if (receiver.events & events)
            receiver.action.call(receiver.target, this, events);
}

// ---- Touches

bool ControlButton::ccTouchBegan(Touch* touch) {
    // One finger at a time: a second touch is refused while the first holds the button.
    if (finger || !enabled || !isTouchInside(touch) || !ScrollView::showsAt(this, touch))
        return false;
    finger = touch;
    setHighlighted(true);
    // The timer starts before TouchDown is sent, so a receiver that interrupts the touch stops it
    // as well.
    scheduleOnce(&ControlButton::longTouch, longTouchDuration);
    sendActions(ControlEventTouchDown);
    return true;
}

void ControlButton::ccTouchMoved(Touch* touch) {
    if (finger != touch)
        return;
    if (interruptedByMoves && ScrollView::isDrag(touch))
        interruptTouch();
    else
        setHighlighted(isTouchInside(touch));
}

void ControlButton::ccTouchEnded(Touch* touch) {
    if (finger != touch)
        return;
    // Tested before letGo() takes back the zoom, so the button still has the size it had under the
    // finger.
    const bool inside = isTouchInside(touch);
    letGo();
    sendActions(inside ? ControlEventTouchUpInside : ControlEventTouchUpOutside);
}

void ControlButton::ccTouchCancelled(Touch* touch) {
    if (finger == touch)
        interruptTouch();
}

void ControlButton::interruptTouch() {
    if (!finger)
        return;
    // With the finger cleared first, a receiver that interrupts again causes no second cancel
    // event.
    letGo();
    sendActions(ControlEventTouchCancel);
}

void ControlButton::letGo() {
    finger = nullptr;
    unschedule(&ControlButton::longTouch);
    setHighlighted(false);
}

void ControlButton::longTouch(float) {
    // The timer runs once per touch. If the finger is off the button at that moment, this touch
    // brings no long-touch event.
    if (highlighted)
        sendActions(ControlEventLongTouch);
}

void ControlButton::onExit() {
    // A button that leaves the stage during a touch still sends its cancel event.
    interruptTouch();
    WithColor<Layer>::onExit();
}

}  // namespace engine
