/*
 * Lets a developer put together a cheat for the open game and apply it. The game's format is split
 * at its %d places, and each place gets a picker cell with a GameCheatValueDriver, whose changes
 * flow through cheatValueChanged into currentCheat and the label. Applying sends the text to the
 * debug controller, puts the cheat at the head of the saved ones and stores them under a key for
 * the game zone. Picking a saved cheat goes the other way, from the list into currentCheat and
 * then into the drivers. Both tables share this object as their source, and isPicker tells them
 * apart.
 */
#include "Classes/DeveloperTools/Unreleased/GameCheatsTablesDriver.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/DeveloperTools/Unreleased/GameCheatValueDriver.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/Model/Games/GameZone.h"
#include "Classes/Utils/Objects/DecoratableObject.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Files/UserDefault.h"
#include "Engine/Text/Label.h"

using engine::Array;
using engine::Node;
using engine::String;
using engine::TableView;

GameCheatsTablesDriver::~GameCheatsTablesDriver() = default;

bool GameCheatsTablesDriver::init(Node* leftContainer, Node* leftSampleCell, Node* rightContainer,
                                  Node* rightSampleCell, engine::Label* newCheatLabel, engine::MenuItem* applyButton) {
    if (!areThere({{leftContainer, "leftContainer may not be NULL"},
                   {leftSampleCell, "leftSampleCell may not be NULL"},
                   {rightContainer, "rightContainer may not be NULL"},
                   {rightSampleCell, "rightSampleCell may not be NULL"},
                   {newCheatLabel, "cheatLabel may not be NULL"},
                   {applyButton, "applyButton may not be NULL"}}))
        return false;
    // saveDecorator at the end ties this driver to the button, so nothing else may be attached to
    // it yet.
    if (applyButton->getUserObject())
        return REPORT_ASSERTION("applyButton must have no userObject"), false;
    const auto* format = debugController()->getCheatsFormat();
    if (!format)
        return false;
    pickerSampleCell = leftSampleCell;
    savedCheatSampleCell = rightSampleCell;
    pickerSampleCell->setVisible(false);
    savedCheatSampleCell->setVisible(false);
    cheatLabel = newCheatLabel;

    formatParts = StringUtils::splitString(format, String::create("%d"));
    allowedItems = debugController()->getAllowedItems();
    itemDescriptions = debugController()->getItemDescriptions();
    // The sizes come before loadSavedCheats, because take uses the length of valueDrivers. With
    // nothing stored, currentCheat keeps the zeros given here.
    const auto numbers = static_cast<std::size_t>(getCheatNumbersCount());
    valueDrivers.resize(numbers);
    currentCheat.resize(numbers);
    loadSavedCheats();

    savedCheatsTable = addTable(rightContainer, engine::ScrollDirection::Vertical);
    savedCheatsTable->reloadData();
    // Has to be assigned before its reload: isPicker compares with pickerTable, and until then a
    // table counts as the list of saved cheats.
    pickerTable = addTable(leftContainer, engine::ScrollDirection::Horizontal);
    pickerTable->reloadData();
    showCheat();
    applyButton->setTarget(this, &GameCheatsTablesDriver::applyCurrentCheat);
    return DecoratableObject::saveDecorator(applyButton, this);
}

// ---- Texts

int GameCheatsTablesDriver::getCheatNumbersCount() const {
    // The numbers stand between the parts, so three parts mean two numbers.
    return formatParts && !formatParts->isEmpty() ? static_cast<int>(formatParts->count()) - 1 : 0;
}

String* GameCheatsTablesDriver::formatCheat(const Cheat& values, Reader reader) {
    const std::size_t parts = formatParts ? formatParts->count() : 0;
    // A format without places is itself the cheat and is returned with its spaces.
    if (parts <= 1)
        return parts == 0 ? nullptr : formatParts->at<String>(0);
    std::string text;
    for (std::size_t part = 0; part < parts; ++part) {
        text += formatParts->at<String>(part)->getText();
        // A cheat with fewer numbers than the format leaves the remaining places blank, and
        // surplus numbers are ignored.
        if (part + 1 < parts && part < values.size())
            text += (reader == Reader::Server ? formatCheatPart(values[part]) : formatValue(values[part]))->getText();
    }
    // Spaces go from the names as well as from the format: "a %db%dc" with 3 and 12, which have no
    // names here, gives "a3b12c".
    std::erase(text, ' ');
    return String::create(text);
}

/// Null where there is no text.
static String* textAt(const Array* texts, int index) {
    // The cheat's number is the index. A negative one is caught here, since the cast would make it
    // a huge index.
    auto* text = texts && index >= 0 ? texts->at<String>(static_cast<std::size_t>(index)) : nullptr;
    return StringUtils::isStringEmpty(text) ? nullptr : text;
}

String* GameCheatsTablesDriver::formatCheatPart(int value) const {
    auto* name = textAt(allowedItems, value);
    return name ? name : String::create(std::to_string(value));
}

String* GameCheatsTablesDriver::formatValue(int value) {
    auto* description = textAt(itemDescriptions, value);
    // Prefers the description, then the name that the server gets, then the formatted number. The
    // pickers show this text too, as it is their format delegate.
    auto* name = description ? description : textAt(allowedItems, value);
    return name ? name : StringUtils::formatAmount(value);
}

// ---- The lists

int GameCheatsTablesDriver::numberOfCellsInTableView(TableView* table) {
    return isPicker(table) ? getCheatNumbersCount() : static_cast<int>(savedCheats.size());
}

engine::Size GameCheatsTablesDriver::cellSizeForTable(TableView* table) {
    return (isPicker(table) ? pickerSampleCell : savedCheatSampleCell)->getContentSize();
}

engine::TableViewCell* GameCheatsTablesDriver::tableCellAtIndex(TableView* table, int index) {
    return isPicker(table) ? createPickerCell(index) : createSavedCell(index);
}

/// Names are longer than numbers.
static void makeRoomForName(engine::Label* label) {
    label->setDimensions({});
    label->setRotation(-17);
    label->setFontSize(0.7f * label->getFontSize());
}

engine::TableViewCell* GameCheatsTablesDriver::createPickerCell(int index) {
    const auto place = static_cast<std::size_t>(index);
    auto* cell = copySample(pickerSampleCell);
    write(cell, getCheatPickerIndexLabelTagPath(), std::to_string(index + 1));
    auto* label = find<engine::Label>(cell, getCheatPickerValueLabelTagPath());
    auto* driver = GameCheatValueDriver::create(label, DELEGATE(this, cheatValueChanged), DELEGATE(this, formatValue));
    // The cell is still returned, so the table gets its row, but the buttons stay unconnected.
    if (!driver)
        return cell;
    for (const auto& [path, step] : {std::pair(getCheatPickerIncreaseOneButtonTagPath(), 1),
                                     {getCheatPickerIncreaseFiveButtonTagPath(), 5},
                                     {getCheatPickerDecreaseOneButtonTagPath(), -1},
                                     {getCheatPickerDecreaseFiveButtonTagPath(), -5}})
        driver->registerButton(find<engine::SpriteMenuItem>(cell, path), step);
    // Entered before the value is set, because cheatValueChanged looks the driver up here to learn
    // its place.
    valueDrivers[place] = driver;
    if (allowedItems) {
        makeRoomForName(label);
        // Three items give the range 0 to 2, so that the number stays an index into the list.
        driver->setAllowedRange({0, static_cast<int>(allowedItems->count()) - 1});
    }
    // A new driver starts at 0, so a rebuilt cell takes its number from currentCheat.
    driver->setValue(currentCheat[place]);
    return cell;
}

engine::TableViewCell* GameCheatsTablesDriver::createSavedCell(int index) {
    auto* cell = copySample(savedCheatSampleCell);
    const auto* text = formatCheat(savedCheats[static_cast<std::size_t>(index)], Reader::Developer);
    write(cell, getSavedCheatValueLabelTagPath(), text ? text->getText() : "(formatting failed)");
    connectRow(find<engine::MenuItem>(cell, getSavedCheatUseButtonTagPath()), index,
               &GameCheatsTablesDriver::savedCheatPicked);
    return cell;
}

// ---- The cheat

void GameCheatsTablesDriver::showCheat() {
    const auto* text = formatCheat(currentCheat, Reader::Server);
    if (cheatLabel)
        cheatLabel->setString(text ? text->getCString() : "(formatting failed)");
}

void GameCheatsTablesDriver::cheatValueChanged(GameCheatValueDriver* driver) {
    // A driver whose place has since gone to a newer cell is not found, and its changes are
    // ignored. A null driver is refused as well, since it could match a place whose driver is
    // gone.
    const auto found = std::find(valueDrivers.begin(), valueDrivers.end(), driver);
    if (!driver || found == valueDrivers.end())
        return;
    currentCheat[static_cast<std::size_t>(found - valueDrivers.begin())] = driver->getValue();
    showCheat();
}

void GameCheatsTablesDriver::take(const Cheat& cheat) {
    currentCheat = cheat;
    // Fills a short cheat with zeros, so that there is a number for each driver: 4,5 with three
    // places becomes 4,5,0. A longer one keeps its surplus numbers.
    currentCheat.resize(std::max(cheat.size(), valueDrivers.size()));
}

void GameCheatsTablesDriver::savedCheatPicked(engine::Object* button) {
    const auto row = static_cast<std::size_t>(static_cast<Node*>(button)->getTag());
    // A negative tag turns into a huge row in the cast, so this check covers it too.
    if (row >= savedCheats.size())
        return;
    take(savedCheats[row]);
    const Cheat picked = currentCheat;  // the numbers tell of their changes
    for (std::size_t place = 0; place < valueDrivers.size(); ++place)
        if (auto* driver = valueDrivers[place].getObject())
            driver->setValue(picked[place]);
    // Drivers whose values stay the same report nothing, so the label is refreshed here in any
    // case.
    showCheat();
}

void GameCheatsTablesDriver::applyCurrentCheat(engine::Object*) {
    debugController()->setActiveCheat(formatCheat(currentCheat, Reader::Server));
    // Saving drops repeated cheats and keeps the first of them, so a cheat applied again moves to
    // the head: with A, B, C stored, applying B gives B, A, C.
    savedCheats.insert(savedCheats.begin(), currentCheat);
    saveSavedCheats();
    loadSavedCheats();
    if (savedCheatsTable)
        savedCheatsTable->reloadData();
}

// ---- What is stored

std::string GameCheatsTablesDriver::getSaveKey() {
    const auto* launcher = locator()->getControllers()->getGameZoneLauncher();
    // The zone being launched goes before the last launched one. The key is made anew for each
    // load and save, so both follow the zone of that moment.
    const auto* zone =
        launcher->getLaunchingGameZone() ? launcher->getLaunchingGameZone() : launcher->getLastLaunchedGameZone();
    return engine::format("CheatCodesFor_%s", zone && zone->getName() ? zone->getName()->getCString() : "(null)");
}

void GameCheatsTablesDriver::optimizeSavedCheats() {
    std::vector<Cheat> distinct;
    // Compares each cheat with those kept so far, which preserves the order that puts the latest
    // cheat first.
    for (const auto& cheat : savedCheats)
        if (std::find(distinct.begin(), distinct.end(), cheat) == distinct.end())
            distinct.push_back(cheat);
    savedCheats = std::move(distinct);
}

void GameCheatsTablesDriver::saveSavedCheats() {
    if (savedCheats.empty())
        return;
    optimizeSavedCheats();
    std::string text;
    for (const auto& cheat : savedCheats)
        for (std::size_t place = 0; place < cheat.size(); ++place)
            text += (place > 0 ? "," : text.empty() ? "" : ";") + std::to_string(cheat[place]);
    engine::UserDefault::sharedUserDefault()->setStringForKey(getSaveKey(), text);
}

void GameCheatsTablesDriver::loadSavedCheats() {
    savedCheats.clear();
    const String stored(engine::UserDefault::sharedUserDefault()->getStringForKey(getSaveKey()));
    if (stored.isEmpty())
        return;
    for (const auto* text : StringUtils::splitString(&stored, ';')->all<String>()) {
        auto& cheat = savedCheats.emplace_back();
        for (const auto* number : StringUtils::splitString(text, ',')->all<String>())
            cheat.push_back(number->intValue());
    }
    optimizeSavedCheats();
    // The latest cheat becomes the current one, so the page opens with what was applied last in
    // this game.
    if (!savedCheats.empty())
        take(savedCheats.front());
}
