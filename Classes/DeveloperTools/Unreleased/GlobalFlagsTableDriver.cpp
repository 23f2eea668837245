/*
 * Fills a table with one checkbox row for each global debug flag. The names come from the debug
 * controller in init; a cell reads its flag's present value when it is built, and a click writes
 * the checkbox state back under the same name.
 */
#include "Classes/DeveloperTools/Unreleased/GlobalFlagsTableDriver.h"

#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/GUI/NodeControllers/CheckboxWrapper.h"
#include "Engine/Controls/MenuItem.h"

using engine::String;

bool GlobalFlagsTableDriver::init(engine::Node* container, engine::Node* sampleCell) {
    return list(container, sampleCell, debugController()->getGlobalFlags());
}

engine::TableViewCell* GlobalFlagsTableDriver::tableCellAtIndex(engine::TableView*, int row) {
    const auto* name = getEntry<String>(row);
    auto* cell = copySample(getSampleCell());
    write(cell, getGlobalFlagCellInfoLabelTagPath(), name->getText());
    addCheckbox(row, find<engine::SpriteMenuItem>(cell, getGlobalFlagCellCheckboxTagPath()),
                debugController()->getGlobalFlag(name->getCString()));
    return cell;
}

void GlobalFlagsTableDriver::rowClicked(int row, CheckboxWrapper* checkbox) {
    debugController()->setGlobalFlag(getEntry<String>(row)->getCString(), checkbox->isChecked());
}
