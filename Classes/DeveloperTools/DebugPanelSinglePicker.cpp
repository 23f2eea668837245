/*
 * Keeps one of several checkbox items checked, as a group of radio buttons does. A press arrives
 * in checkboxChangedState and a choice by code in switchToItem; both ask the validator first and
 * end in pick, which stores the index, redraws the checks and then tells the callback. Slots hold
 * their wrappers weakly, so one may be empty before setMenuItem fills it or after its wrapper has
 * gone.
 */
#include "Classes/DeveloperTools/DebugPanelSinglePicker.h"

#include "Classes/GUI/NodeControllers/CheckboxWrapper.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Engine/Controls/MenuItem.h"

DebugPanelSinglePicker* DebugPanelSinglePicker::create(int itemsCount, IntValueChangedCallback* onValueChanged,
                                                       IntConversionFunc* pickValidator) {
    if (itemsCount < 0)
        return REPORT_ASSERTION("itemsIndex may not be negative"), nullptr;
    auto* picker = new DebugPanelSinglePicker;
    picker->items.resize(itemsCount);
    picker->onValueChanged = onValueChanged;
    picker->pickValidator = pickValidator;
    return engine::autoreleased(picker);
}

DebugPanelSinglePicker::~DebugPanelSinglePicker() = default;

void DebugPanelSinglePicker::setPickValidator(IntConversionFunc* validator) {
    pickValidator = validator;
}

void DebugPanelSinglePicker::setMenuItem(engine::SpriteMenuItem* menuItem, int index) {
    if (!menuItem)
        return REPORT_ASSERTION("menuItem must not be NULL");
    if (index < 0 || index >= getItemsCount())
        return REPORT_ASSERTION("itemsIndex must be non-negative and less than _itemsCount");
    if (menuItem->getUserObject())
        REPORT_ASSERTION("menuItem must have no userObject");
    auto* wrapper = CheckboxWrapper::create(menuItem, false, this, &DebugPanelSinglePicker::checkboxChangedState);
    menuItem->setUserObject(wrapper);
    items[index] = wrapper;
    // The current index starts at 0, so item 0 gets its check as soon as it is set, without a call
    // of the callback.
    if (index == currentItemIndex)
        showCurrentItem();
}

bool DebugPanelSinglePicker::isAllowed(int index) const {
    if (!pickValidator)
        return true;
    const auto answer = pickValidator->execute(index);
    // A delegate that gives no answer refuses the index, just as 0 does.
    return answer.hasValue() && answer.value() != 0;
}

void DebugPanelSinglePicker::switchToItem(int index) {
    if (index < 0)
        return REPORT_ASSERTION("itemIndex may not be negative");
    // With 3 items, index 3 is dropped silently, while -1 is reported above.
    if (index < getItemsCount() && isAllowed(index))
        pick(index);
}

std::optional<int> DebugPanelSinglePicker::findItem(const engine::Object* wrapper) const {
    for (int index = 0; index < getItemsCount(); ++index)
        if (wrapper && items[index] == wrapper)
            return index;
    return std::nullopt;
}

void DebugPanelSinglePicker::checkboxChangedState(engine::Object* wrapper) {
    const auto index = findItem(wrapper);
    // While showCurrentItem sets the checks, changes reported back here are the picker's own and
    // must not count as presses.
    if (updating || !index)
        return;
    // A press on the current item unchecks it: this is then false, and showCurrentItem checks it
    // again, so the choice can't be cleared and the callback isn't told.
    const bool pickedAnew = items[*index]->isChecked();
    if (isAllowed(*index) && pickedAnew)
        pick(*index);
    else
        showCurrentItem();  // the press has changed the item already
}

void DebugPanelSinglePicker::pick(int index) {
    // The index is stored and shown before the callback runs, so getCurrentItemIndex already gives
    // the new one there.
    currentItemIndex = index;
    showCurrentItem();
    if (onValueChanged)
        onValueChanged->execute(currentItemIndex);
}

void DebugPanelSinglePicker::showCurrentItem() {
    updating = true;
    for (int index = 0; index < getItemsCount(); ++index)
        if (auto* item = items[index].getObject())
            item->setChecked(index == currentItemIndex);
    updating = false;
}
