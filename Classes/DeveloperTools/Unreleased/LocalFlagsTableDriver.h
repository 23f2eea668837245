#pragma once

#include "Classes/DeveloperTools/Unreleased/DebugCheckboxTableDriver.h"
#include "Classes/Utils/Objects/Properties.h"

/// The page with the booleans that live in objects; those that can't be changed have rows of another look.
class LocalFlagsTableDriver : public DebugCheckboxTableDriver {
public:
    CREATE_WITH_INIT_ARGUMENTS(LocalFlagsTableDriver)
    /// False without one of them.
    virtual bool init(engine::Node* container, engine::Node* readWriteCell, engine::Node* newReadOnlyCell);

    engine::TableViewCell* tableCellAtIndex(engine::TableView* table, int row) override;
    engine::Size tableCellSizeForIndex(engine::TableView* table, int row) override;

    DEBUG_TAG_PATH(LocalFlagCellCheckbox)
    DEBUG_TAG_PATH(LocalFlagCellInfoLabel)

private:
    engine::Node* getSample(int row) const;
    void rowClicked(int row, CheckboxWrapper* checkbox) override;

    StrongPointer<engine::Node> readOnlyCell;
};
