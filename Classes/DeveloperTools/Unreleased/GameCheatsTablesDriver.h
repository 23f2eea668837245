#pragma once

#include <vector>

#include "Classes/DeveloperTools/Unreleased/BaseDebugPanelPageDriver.h"
#include "Classes/Utils/Objects/Properties.h"

class GameCheatValueDriver;

/// The page for the cheats of the open game: a number for each place in the game's format, and a list of the cheats
/// that were applied before in this game, which is stored.
class GameCheatsTablesDriver : public BaseDebugPanelPageDriver {
public:
    CREATE_WITH_INIT_ARGUMENTS(GameCheatsTablesDriver)
    ~GameCheatsTablesDriver() override;
    /// The picker of numbers stands on the left. False when one of them is missing, or no game accepts cheats.
    virtual bool init(engine::Node* leftContainer, engine::Node* leftSampleCell, engine::Node* rightContainer,
                      engine::Node* rightSampleCell, engine::Label* newCheatLabel, engine::MenuItem* applyButton);

    engine::TableViewCell* tableCellAtIndex(engine::TableView* table, int index) override;
    int numberOfCellsInTableView(engine::TableView* table) override;
    engine::Size cellSizeForTable(engine::TableView* table) override;

    DEBUG_TAG_PATH(CheatPickerIncreaseOneButton)
    DEBUG_TAG_PATH(CheatPickerIncreaseFiveButton)
    DEBUG_TAG_PATH(CheatPickerDecreaseOneButton)
    DEBUG_TAG_PATH(CheatPickerDecreaseFiveButton)
    DEBUG_TAG_PATH(CheatPickerIndexLabel)
    DEBUG_TAG_PATH(CheatPickerValueLabel)
    DEBUG_TAG_PATH(SavedCheatUseButton)
    DEBUG_TAG_PATH(SavedCheatValueLabel)

    using Cheat = std::vector<int>;
    enum class Reader { Server, Developer };

    int getCheatNumbersCount() const;
    /// Null without a format.
    engine::String* formatCheat(const Cheat& values, Reader reader);
    /// As the server knows it.
    engine::String* formatCheatPart(int value) const;
    engine::String* formatValue(int value);

    /// The next spin asks for it.
    void applyCurrentCheat(engine::Object* sender);
    void cheatValueChanged(GameCheatValueDriver* driver);
    void savedCheatPicked(engine::Object* button);

private:
    bool isPicker(const engine::TableView* table) const { return table == pickerTable; }
    engine::TableViewCell* createPickerCell(int index);
    engine::TableViewCell* createSavedCell(int index);
    void take(const Cheat& cheat);
    void showCheat();

    static std::string getSaveKey();
    void loadSavedCheats();
    void saveSavedCheats();
    void optimizeSavedCheats();

    WeakPointer<engine::TableView> pickerTable;
    WeakPointer<engine::TableView> savedCheatsTable;
    StrongPointer<engine::Node> pickerSampleCell;
    StrongPointer<engine::Node> savedCheatSampleCell;
    WeakPointer<engine::Label> cheatLabel;
    StrongPointer<engine::Array> formatParts;  // what stands around the numbers
    StrongPointer<engine::Array> allowedItems;
    StrongPointer<engine::Array> itemDescriptions;
    Cheat currentCheat;              // at least as many numbers as the format has
    std::vector<Cheat> savedCheats;  // the last one first
    std::vector<WeakPointer<GameCheatValueDriver>> valueDrivers;
};
