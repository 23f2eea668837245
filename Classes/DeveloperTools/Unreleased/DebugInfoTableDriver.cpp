/*
 * Lists the registered debug information by key and shows the picked entry's key, value and owner
 * in three labels, with a button to mail the value. The picker turns a press on a row into
 * infoDataPicked(); the mail button later asks the same picker which row is current.
 */
#include "Classes/DeveloperTools/Unreleased/DebugInfoTableDriver.h"

#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/DeveloperTools/DebugPanelSinglePicker.h"
#include "Classes/Server/Social/MailComposerUtils.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Text/Label.h"

using engine::Label;
using engine::MenuItem;
using engine::Node;
using engine::String;

DebugInfoTableDriver::DebugInfoTableDriver() = default;
DebugInfoTableDriver::~DebugInfoTableDriver() = default;

bool DebugInfoTableDriver::init(Node* container, Node* newSampleCell, Label* newKeyLabel, Label* newValueLabel,
                                Label* newOwnerLabel, MenuItem* newEmailButton) {
    if (!areThere({{container, "container may not be NULL"}, {newSampleCell, "sampleCell may not be NULL"}}))
        return false;
    sampleCell = newSampleCell;
    sampleCell->setVisible(false);
    entries = debugController()->getDebugInfo();
    // Needs the entries above for its number of items, and must exist before the table loads,
    // since each cell registers its button with it.
    picker = DebugPanelSinglePicker::create(numberOfCellsInTableView(nullptr), DELEGATE(this, infoDataPicked), nullptr);
    keyLabel = newKeyLabel;
    valueLabel = newValueLabel;
    ownerLabel = newOwnerLabel;
    emailButton = newEmailButton;
    show("", "value", "");
    if (emailButton) {
        emailButton->setEnabled(false);
        emailButton->setTarget(this, &DebugInfoTableDriver::emailButtonClicked);
    }
    addTable(container, engine::ScrollDirection::Vertical)->reloadData();
    // Fills the labels with the first entry. It comes after the mail button was disabled, because
    // a successful pick enables it again.
    infoDataPicked(0);
    return true;
}

DebugInfoData* DebugInfoTableDriver::getEntry(int index) const {
    // A negative index means that nothing is picked.
    return index < 0 ? nullptr : entries->at<DebugInfoData>(static_cast<std::size_t>(index));
}

engine::TableViewCell* DebugInfoTableDriver::tableCellAtIndex(engine::TableView*, int row) {
    auto* cell = copySample(sampleCell);
    write(cell, getDebugInfoKeyNameLabelTagPath(), getEntry(row)->getKey()->getText());
    if (auto* button = find<engine::SpriteMenuItem>(cell, getDebugInfoUseKeyButtonTagPath()))
        picker->setMenuItem(button, row);
    return cell;
}

void DebugInfoTableDriver::show(const std::string& key, const std::string& value, const std::string& owner) const {
    // Each label is optional, so null is skipped.
    const auto write = [](Label* label, const std::string& text) {
        if (label)
            label->setString(text.c_str());
    };
    write(keyLabel, "Key\n" + key);
    write(valueLabel, value);
    write(ownerLabel, "Owned by\n" + owner);
}

/// No character is cut in two.
static std::string beginningOf(const std::string& text) {
    constexpr std::size_t most = 1024;
    std::size_t characters = 0;
    for (std::size_t place = 0; place < text.size(); ++place) {
        // In UTF-8, bytes of the form 10xxxxxx continue a character. Only the others are counted,
        // so the limit is 1024 characters, not bytes: 1024 two-byte characters are kept whole, and
        // a 1025th is cut off where it begins.
        const bool beginsCharacter = (text[place] & 0xC0) != 0x80;
        if (beginsCharacter && ++characters > most)
            return text.substr(0, place);
    }
    return text;
}

void DebugInfoTableDriver::infoDataPicked(int index) {
    const auto* entry = getEntry(index);
    if (!entry)
        return;
    // Only the display is shortened. The owner is printed as an address and not looked into.
    show(entry->getKey()->getText(), entry->getValue() ? beginningOf(entry->getValue()->getText()) : "(null)",
         engine::format("%p", static_cast<const void*>(entry->getOwner())));
    if (emailButton)
        emailButton->setEnabled(true);
}

void DebugInfoTableDriver::emailButtonClicked(engine::Object*) {
    const auto* entry = getEntry(picker->getCurrentItemIndex());
    // An entry without a value is displayed as "(null)" but can't be mailed.
    if (!entry || !entry->getKey() || !entry->getValue())
        return;
    const std::string subject =
        std::string("DebugInfo (") + TargetAppUtils::targetAppCode + "): " + entry->getKey()->getText();
    // Sends the full value, not the shortened text of the label.
    MailComposerUtils::openEmailComposer(String::create(""), String::create(subject), entry->getValue());
}
