/*
 * Turns an array of entries into a table with a check box in each row, and passes a press on to
 * rowClicked() with the row's number. Subclasses call list() once, then addCheckbox() for each
 * cell they build.
 */
#include "Classes/DeveloperTools/Unreleased/DebugCheckboxTableDriver.h"

#include <algorithm>

#include "Classes/GUI/NodeControllers/CheckboxWrapper.h"
#include "Engine/Controls/MenuItem.h"

DebugCheckboxTableDriver::~DebugCheckboxTableDriver() = default;

bool DebugCheckboxTableDriver::list(engine::Node* container, engine::Node* newSampleCell, engine::Array* newEntries) {
    if (!areThere({{container, "container may not be NULL"}, {newSampleCell, "sampleCell may not be NULL"}}))
        return false;
    sampleCell = newSampleCell;
    sampleCell->setVisible(false);
    entries = newEntries;
    // Sets the number of rows, so it must precede reloadData().
    checkboxes.resize(entries->count());
    addTable(container, engine::ScrollDirection::Vertical)->reloadData();
    return true;
}

void DebugCheckboxTableDriver::addCheckbox(int row, engine::SpriteMenuItem* item, bool checked) {
    if (!item)
        return;
    auto* checkbox = CheckboxWrapper::create(item, false);
    // The menu item keeps the wrapper; the vector below has only weak pointers, which don't
    // outlive the cell.
    item->setUserObject(checkbox);
    checkboxes[static_cast<std::size_t>(row)] = checkbox;
    setShown(checkbox, checked);
}

void DebugCheckboxTableDriver::setShown(CheckboxWrapper* checkbox, bool checked) {
    // Without a target, setChecked() can't be mistaken for a press.
    checkbox->setTarget(nullptr, nullptr);
    checkbox->setChecked(checked);
    checkbox->setTarget(this, &DebugCheckboxTableDriver::checkboxClicked);
}

void DebugCheckboxTableDriver::checkboxClicked(engine::Object* wrapper) {
    const auto found = std::find(checkboxes.begin(), checkboxes.end(), wrapper);
    if (!wrapper || found == checkboxes.end())
        return;
    // Both are held because rowClicked() may close the panel and release them.
    const StrongPointer<DebugCheckboxTableDriver> kept = this;
    const StrongPointer<CheckboxWrapper> checkbox = *found;
    rowClicked(static_cast<int>(found - checkboxes.begin()), checkbox);
}
