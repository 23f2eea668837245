#pragma once

#include "Classes/DeveloperTools/Unreleased/BaseDebugPanelPageDriver.h"
#include "Classes/Utils/Objects/Properties.h"

class DebugInfoData;
class DebugPanelSinglePicker;

/// The page with published texts: a list of their keys, and beside it the chosen one, which can be sent by mail.
class DebugInfoTableDriver : public BaseDebugPanelPageDriver {
public:
    CREATE_WITH_INIT_ARGUMENTS(DebugInfoTableDriver)
    DebugInfoTableDriver();
    ~DebugInfoTableDriver() override;
    /// False without the list; what shows the chosen text may be missing.
    virtual bool init(engine::Node* container, engine::Node* newSampleCell, engine::Label* newKeyLabel,
                      engine::Label* newValueLabel, engine::Label* newOwnerLabel, engine::MenuItem* newEmailButton);

    engine::TableViewCell* tableCellAtIndex(engine::TableView* table, int row) override;
    int numberOfCellsInTableView(engine::TableView*) override { return static_cast<int>(entries->count()); }
    engine::Size cellSizeForTable(engine::TableView*) override { return sampleCell->getContentSize(); }

    DEBUG_TAG_PATH(DebugInfoUseKeyButton)
    DEBUG_TAG_PATH(DebugInfoKeyNameLabel)

    void infoDataPicked(int index);
    void emailButtonClicked(engine::Object* sender);

private:
    /// Null beyond the list.
    DebugInfoData* getEntry(int index) const;
    void show(const std::string& key, const std::string& value, const std::string& owner) const;

    StrongPointer<engine::Node> sampleCell;
    StrongPointer<engine::Array> entries;
    StrongPointer<DebugPanelSinglePicker> picker;
    WeakPointer<engine::Label> keyLabel;
    WeakPointer<engine::Label> valueLabel;
    WeakPointer<engine::Label> ownerLabel;
    WeakPointer<engine::MenuItem> emailButton;
};
