/*
 * Lists the registered debug actions and runs the one whose row is pressed. The check boxes serve
 * as mere buttons and start unchecked.
 */
#include "Classes/DeveloperTools/Unreleased/DebugActionsTableDriver.h"

#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Engine/Controls/MenuItem.h"

bool DebugActionsTableDriver::init(engine::Node* container, engine::Node* sampleCell) {
    return list(container, sampleCell, debugController()->getDebugActions());
}

engine::TableViewCell* DebugActionsTableDriver::tableCellAtIndex(engine::TableView*, int row) {
    auto* cell = copySample(getSampleCell());
    write(cell, getDebugActionCellInfoLabelTagPath(), getEntry<DebugActionData>(row)->getDescription()->getText());
    addCheckbox(row, find<engine::SpriteMenuItem>(cell, getDebugActionCellCheckboxTagPath()), false);
    return cell;
}

void DebugActionsTableDriver::rowClicked(int row, CheckboxWrapper*) {
    // Held here because hiding the panel may let go of this page and its entries. After that call
    // nothing but this local may be used.
    const StrongPointer<DebugActionData> action = getEntry<DebugActionData>(row);
    debugController()->hideDebugPanel();
    action->getAction()();
}
