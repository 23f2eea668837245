/*
 * Lists booleans that live in objects, with one sample cell for read-only flags and another for
 * the rest. Size and contents of a row both go through getSample, so they can't disagree. A flag's
 * object may be gone, so the value is read or set after a check of getTarget.
 */
#include "Classes/DeveloperTools/Unreleased/LocalFlagsTableDriver.h"

#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/GUI/NodeControllers/CheckboxWrapper.h"
#include "Engine/Controls/MenuItem.h"

bool LocalFlagsTableDriver::init(engine::Node* container, engine::Node* readWriteCell, engine::Node* newReadOnlyCell) {
    if (!areThere(
            {{readWriteCell, "readWriteCell may not be NULL"}, {newReadOnlyCell, "readOnlyCell may not be NULL"}}))
        return false;
    readOnlyCell = newReadOnlyCell;
    // Both samples are patterns to copy; this one is hidden here because it doesn't go through
    // list.
    readOnlyCell->setVisible(false);
    return list(container, readWriteCell, debugController()->getLocalFlagsList());
}

engine::Node* LocalFlagsTableDriver::getSample(int row) const {
    return getEntry<LocalDebugFlagInfo>(row)->isReadOnly() ? readOnlyCell.getObject() : getSampleCell();
}

engine::Size LocalFlagsTableDriver::tableCellSizeForIndex(engine::TableView*, int row) {
    return getSample(row)->getContentSize();
}

engine::TableViewCell* LocalFlagsTableDriver::tableCellAtIndex(engine::TableView*, int row) {
    const auto* flag = getEntry<LocalDebugFlagInfo>(row);
    auto* cell = copySample(getSample(row));
    write(cell, getLocalFlagCellInfoLabelTagPath(), flag->getName()->getText());
    auto* item = find<engine::SpriteMenuItem>(cell, getLocalFlagCellCheckboxTagPath());
    // Without a target the box is drawn unchecked and the controller isn't asked.
    addCheckbox(row, item, flag->getTarget() && debugController()->getLocalFlag(flag));
    if (item)
        item->setTouchEnabled(!flag->isReadOnly());
    return cell;
}

void LocalFlagsTableDriver::rowClicked(int row, CheckboxWrapper* checkbox) {
    const auto* flag = getEntry<LocalDebugFlagInfo>(row);
    if (flag->getTarget())
        debugController()->setLocalFlag(flag, checkbox->isChecked());
    // Checked anew, since the call above may have cost the flag its target.
    if (flag->getTarget())
        setShown(checkbox, debugController()->getLocalFlag(flag));  // the object may have refused
    else if (auto* item = checkbox->getMenuItem())
        item->setEnabled(false);
}
