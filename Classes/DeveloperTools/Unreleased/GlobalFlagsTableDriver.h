#pragma once

#include "Classes/DeveloperTools/Unreleased/DebugCheckboxTableDriver.h"
#include "Classes/Utils/Objects/Properties.h"

/// The page with the switches of the whole application.
class GlobalFlagsTableDriver : public DebugCheckboxTableDriver {
public:
    CREATE_WITH_INIT_ARGUMENTS(GlobalFlagsTableDriver)
    /// False without one of them.
    virtual bool init(engine::Node* container, engine::Node* sampleCell);

    engine::TableViewCell* tableCellAtIndex(engine::TableView* table, int row) override;

    DEBUG_TAG_PATH(GlobalFlagCellCheckbox)
    DEBUG_TAG_PATH(GlobalFlagCellInfoLabel)

private:
    void rowClicked(int row, CheckboxWrapper* checkbox) override;
};
