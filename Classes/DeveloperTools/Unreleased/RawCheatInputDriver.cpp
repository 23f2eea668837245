/*
 * Lets a developer type a cheat, apply it, and keep it under a name in the user defaults.
 * savedCheats is the copy in memory, oldest first, while savedCheat gives the table the newest as
 * row 0. Saving changes that copy, writes it out and reloads the table; refreshActiveCheat goes
 * the other way, from storage to the table. Picking a stored cheat fills the field, and
 * onApplyClicked must follow before the controller gets it.
 */
#include "Classes/DeveloperTools/Unreleased/RawCheatInputDriver.h"

#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/GUI/Widgets/EditableTextFieldTTF.h"
#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Classes/Utils/Text/JSONUtils.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Files/UserDefault.h"

using engine::Array;
using engine::Label;
using engine::MenuItem;
using engine::Node;
using engine::String;

static constexpr const char* storageKey = "Saved_Raw_Cheats";

RawCheatInputDriver::~RawCheatInputDriver() = default;

bool RawCheatInputDriver::init(Label* cheatLabel, Label* noCheatLabel, MenuItem* editBtn, MenuItem* applyBtn,
                               MenuItem* saveCheatButton, MenuItem* editCheatNameButton, Label* cheatNameLabel,
                               Label* noCheatNameLabel, Node* historyContainerNode, Node* newSavedRawCheatCell) {
    if (!areThere({{cheatLabel, "cheatLabel may not be NULL"},
                   {noCheatLabel, "noCheatLabel may not be NULL"},
                   {editBtn, "editBtn may not be NULL"},
                   {applyBtn, "applyBtn may not be NULL"},
                   {saveCheatButton, "saveCheatButton may not be NULL"},
                   {editCheatNameButton, "editCheatNameButton may not be NULL"},
                   {cheatNameLabel, "cheatNameLabel may not be NULL"},
                   {noCheatNameLabel, "noCheatNameLabel may not be NULL"},
                   {historyContainerNode, "historyContainerNode may not be NULL"},
                   {newSavedRawCheatCell, "savedRawCheatCell may not be NULL"}}))
        return false;
    // Both fields are held weakly, which is why the later methods check them before use.
    cheatNameField = NodeUtils::createTextField(cheatNameLabel, noCheatNameLabel, editCheatNameButton, nullptr);
    cheatField = NodeUtils::createTextField(cheatLabel, noCheatLabel, editBtn, nullptr);
    applyBtn->setTarget(this, &RawCheatInputDriver::onApplyClicked);
    saveCheatButton->setTarget(this, &RawCheatInputDriver::onSaveCheatClicked);
    savedRawCheatCell = newSavedRawCheatCell;
    savedRawCheatCell->setVisible(false);
    historyTable = addTable(historyContainerNode, engine::ScrollDirection::Vertical);
    return true;
}

engine::TableViewCell* RawCheatInputDriver::tableCellAtIndex(engine::TableView*, int row) {
    const auto& [name, cheat] = savedCheat(row);
    auto* cell = copySample(savedRawCheatCell);
    write(cell, getSavedRawCheatValueLabelTagPath(), name + ": " + cheat);
    connectRow(find<MenuItem>(cell, getSavedRawCheatUseButtonTagPath()), row, &RawCheatInputDriver::onUseCheatClicked);
    return cell;
}

void RawCheatInputDriver::refreshActiveCheat() {
    const auto* cheat = debugController()->getActiveCheat();
    if (cheatField)
        cheatField->setString(cheat ? cheat->getCString() : "");
    // Must come before reloadData, since the row count and the cells are taken from savedCheats.
    loadCheats();
    if (historyTable)
        historyTable->reloadData();
}

void RawCheatInputDriver::onApplyClicked(engine::Object*) {
    if (cheatField)
        debugController()->setActiveCheat(String::create(cheatField->getString()));
}

void RawCheatInputDriver::onSaveCheatClicked(engine::Object*) {
    if (!cheatField || !cheatNameField)
        return;
    addSavedCheat({cheatNameField->getString(), cheatField->getString()});
    saveCheats();
    if (historyTable)
        historyTable->reloadData();
}

void RawCheatInputDriver::onUseCheatClicked(engine::Object* sender) {
    const int row = static_cast<Node*>(sender)->getTag();
    // savedCheat checks no bounds, so a tag outside the present rows has to be stopped here.
    if (cheatField && row >= 0 && row < numberOfCellsInTableView(nullptr))
        cheatField->setString(savedCheat(row).second.c_str());
}

// ---- The stored cheats

const RawCheatInputDriver::SavedCheat& RawCheatInputDriver::savedCheat(int index) const {
    // Turns the order round: with three cheats, index 0 gives savedCheats[2] and index 2 gives
    // savedCheats[0]. The index must be from 0 to size - 1.
    return savedCheats[savedCheats.size() - 1 - static_cast<std::size_t>(index)];
}

void RawCheatInputDriver::addSavedCheat(SavedCheat cheat) {
    // The old entry is erased and not overwritten, so a cheat saved again moves to the end and
    // becomes row 0.
    std::erase_if(savedCheats, [&](const SavedCheat& other) { return other.first == cheat.first; });
    savedCheats.push_back(std::move(cheat));
}

void RawCheatInputDriver::saveCheats() const {
    if (savedCheats.empty())
        return;
    auto* texts = Array::create();
    // Names and cheats alternate in one flat array, so two cheats make four texts. loadCheats
    // relies on this order.
    for (const auto& [name, cheat] : savedCheats) {
        texts->addObject(String::create(name));
        texts->addObject(String::create(cheat));
    }
    auto* stored = engine::Dictionary::create();
    // Wrapped in a dictionary because loadCheats parses the text as one and looks under the same
    // key.
    stored->setObject(texts, storageKey);
    engine::UserDefault::sharedUserDefault()->setStringForKey(storageKey, JSONUtils::textOf(stored)->getText());
}

void RawCheatInputDriver::loadCheats() {
    // Cleared first, so that missing or unreadable text leaves an empty list and not the former
    // one.
    savedCheats.clear();
    const std::string text = engine::UserDefault::sharedUserDefault()->getStringForKey(storageKey);
    const auto* stored = text.empty() ? nullptr : CCJSONConverter::sharedConverter()->dictionaryFrom(text);
    const auto* texts = stored ? stored->get<Array>(storageKey) : nullptr;
    // An odd count can't be split into pairs, so nothing is loaded from it.
    if (!texts || texts->count() % 2 != 0)
        return;
    for (std::size_t place = 0; place < texts->count(); place += 2) {
        const auto* name = texts->at<String>(place);
        const auto* cheat = texts->at<String>(place + 1);
        if (name && cheat)
            savedCheats.emplace_back(name->getText(), cheat->getText());
    }
}
