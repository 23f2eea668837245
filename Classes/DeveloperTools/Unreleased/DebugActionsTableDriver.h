#pragma once

#include "Classes/DeveloperTools/Unreleased/DebugCheckboxTableDriver.h"
#include "Classes/Utils/Objects/Properties.h"

/// The page with commands. The panel closes before one runs.
class DebugActionsTableDriver : public DebugCheckboxTableDriver {
public:
    CREATE_WITH_INIT_ARGUMENTS(DebugActionsTableDriver)
    /// False without one of them.
    virtual bool init(engine::Node* container, engine::Node* sampleCell);

    engine::TableViewCell* tableCellAtIndex(engine::TableView* table, int row) override;

    DEBUG_TAG_PATH(DebugActionCellCheckbox)
    DEBUG_TAG_PATH(DebugActionCellInfoLabel)

private:
    void rowClicked(int row, CheckboxWrapper* checkbox) override;
};
