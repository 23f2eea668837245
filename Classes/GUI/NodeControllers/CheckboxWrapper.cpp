/*
 * Turns presses on a menu item into a checked state with a picture to match. A press arrives at
 * menuItemClicked(), which asks setChecked() for the opposite state, and that tells the target.
 */
#include "Classes/GUI/NodeControllers/CheckboxWrapper.h"

#include "Classes/Utils/Nodes/SpriteHelpers.h"
#include "Engine/Controls/MenuItem.h"

CheckboxWrapper* CheckboxWrapper::create(engine::SpriteMenuItem* item, bool checked, engine::Object* target,
                                         engine::ObjectSelector selector) {
    auto* wrapper = new CheckboxWrapper;
    return engine::created(wrapper, wrapper->init(item, checked, target, selector));
}

bool CheckboxWrapper::init(engine::SpriteMenuItem* item, bool isChecked, engine::Object* newTarget,
                           engine::ObjectSelector newSelector) {
    if (!item)
        return REPORT_ASSERTION("CheckboxWrapper may not be initialized without a sprite menu item!"), false;
    menuItem = item;
    // The wrapper takes the item's own target; outsiders get their news through setTarget()
    // instead.
    item->setTarget(this, &CheckboxWrapper::menuItemClicked);
    checked = isChecked;
    setTarget(newTarget, newSelector);
    return true;
}

void CheckboxWrapper::setTarget(engine::Object* newTarget, engine::ObjectSelector newSelector) {
    target = newTarget;
    selector = newSelector;
}

void CheckboxWrapper::menuItemClicked(engine::Object* item) {
    if (item && item == menuItem)
        setChecked(!isChecked());
}

void CheckboxWrapper::setChecked(bool check) {
    // Setting the same state again must not exchange the pictures, or they would show the
    // opposite.
    if (check == isChecked())
        return;
    swapNormalWithSelectedStateSprites(menuItem);
    // The state changes before the call, so the listener already reads the new one.
    _setChecked(check);
    notifyStateChanged();
}

void CheckboxWrapper::notifyStateChanged() {
    selector.call(target, this);
}
