/*
 * Adds a checked state to a button and shows one of two sprites for it. A press on the box, or on
 * the extra button that setReach makes, ends in checkBoxClicked, which flips the state first and
 * then tells the delegate. The setters of state and sprites go through showPicture, so the picture
 * follows them at once.
 */
#include "Classes/GUI/Widgets/CheckBoxControl.h"

using engine::Sprite;

CheckBoxControl* CheckBoxControl::create(Sprite* checked, Sprite* unchecked) {
    auto* box = new CheckBoxControl;
    return engine::created(box, box->init(checked, unchecked));
}

bool CheckBoxControl::init(Sprite* checked, Sprite* unchecked) {
    if (!ControlButton::init())
        return false;
    setCheckedSprite(checked);
    setUncheckedSprite(unchecked);
    addTarget(this, &CheckBoxControl::checkBoxClicked, engine::ControlEventTouchUpInside);
    return true;
}

void CheckBoxControl::checkBoxClicked(engine::Object*, unsigned) {
    setIsChecked(!getIsChecked());
    if (auto* listener = getDelegate())
        listener->checkBoxClicked(getIsChecked());
}

void CheckBoxControl::setReach(const engine::Rect& area) {
    auto* reach = ControlButton::create();
    reach->setPreferredSize(area.size);
    reach->setIgnoreAnchorPointForPosition(false);
    reach->setAnchorPoint(0, 0);
    reach->setPosition(area.origin);
    reach->setInterruptedByMoves(true);  // lists can be scrolled there
    reach->addTarget(this, &CheckBoxControl::reachClicked, engine::ControlEventTouchUpInside);
    // The extra button becomes a sibling one level below the box, so the box needs its parent
    // before setReach is called.
    getParent()->addChild(reach, getZOrder() - 1);
}

void CheckBoxControl::reachClicked(engine::Object* sender, unsigned event) {
    // The extra button has an enabled state of its own, so presses for a disabled box must be
    // turned away here.
    if (isEnabled())
        checkBoxClicked(sender, event);
}

void CheckBoxControl::setIsChecked(bool check) {
    isChecked = check;
    showPicture();
}

void CheckBoxControl::setCheckedSprite(Sprite* sprite) {
    checkedSprite = sprite;
    showPicture();
}

void CheckBoxControl::setUncheckedSprite(Sprite* sprite) {
    uncheckedSprite = sprite;
    showPicture();
}

void CheckBoxControl::showPicture() {
    setBackground(isChecked ? checkedSprite : uncheckedSprite, engine::ControlState::Normal);
}

void CheckBoxControl::setContentSize(const engine::Size& size) {
    ControlButton::setContentSize(size);
    // An equal size goes no further, so a setPreferredSize that sets the content size in turn
    // can't go round forever.
    if (size != getPreferredSize())
        setPreferredSize(size);
}
