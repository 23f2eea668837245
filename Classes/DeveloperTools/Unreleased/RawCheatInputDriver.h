#pragma once

#include <utility>
#include <vector>

#include "Classes/DeveloperTools/Unreleased/BaseDebugPanelPageDriver.h"
#include "Classes/Utils/Objects/Properties.h"

class EditableTextFieldTTF;

/// The page where any text can be typed as the next spin's cheat, and stored under a name for all games.
class RawCheatInputDriver : public BaseDebugPanelPageDriver {
public:
    CREATE_WITH_INIT_ARGUMENTS(RawCheatInputDriver)
    ~RawCheatInputDriver() override;
    /// False without one of them.
    virtual bool init(engine::Label* cheatLabel, engine::Label* noCheatLabel, engine::MenuItem* editBtn,
                      engine::MenuItem* applyBtn, engine::MenuItem* saveCheatButton,
                      engine::MenuItem* editCheatNameButton, engine::Label* cheatNameLabel,
                      engine::Label* noCheatNameLabel, engine::Node* historyContainerNode,
                      engine::Node* newSavedRawCheatCell);

    engine::TableViewCell* tableCellAtIndex(engine::TableView* table, int row) override;
    int numberOfCellsInTableView(engine::TableView*) override { return static_cast<int>(savedCheats.size()); }
    engine::Size cellSizeForTable(engine::TableView*) override { return savedRawCheatCell->getContentSize(); }

    DEBUG_TAG_PATH(SavedRawCheatUseButton)
    DEBUG_TAG_PATH(SavedRawCheatValueLabel)

    /// Shows what the next spin asks for, and the stored cheats.
    void refreshActiveCheat();
    void onApplyClicked(engine::Object* sender);
    void onSaveCheatClicked(engine::Object* sender);
    /// Only fills the field.
    void onUseCheatClicked(engine::Object* sender);

private:
    using SavedCheat = std::pair<std::string, std::string>;  // the name and the cheat

    void loadCheats();
    void saveCheats() const;
    /// In place of one with the same name.
    void addSavedCheat(SavedCheat cheat);
    /// The last one has index 0.
    const SavedCheat& savedCheat(int index) const;

    WeakPointer<EditableTextFieldTTF> cheatField;
    WeakPointer<EditableTextFieldTTF> cheatNameField;
    StrongPointer<engine::Node> savedRawCheatCell;
    WeakPointer<engine::TableView> historyTable;
    std::vector<SavedCheat> savedCheats;
};
