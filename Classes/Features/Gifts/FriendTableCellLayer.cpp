/*
 * Shows one friend in a cell loaded from a layout: his name, his picture and a check box.
 * createGUI loads the layout and builds the box in place of its model node, setFriendUser fills
 * the cell through updateGUI, and a click goes on to the delegate with the cell itself.
 */
#include "Classes/Features/Gifts/FriendTableCellLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Gifts/GiftsPopupParts.h"
#include "Classes/GUI/Widgets/CCBLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Text/TextFields.h"

FriendTableCellLayer::FriendTableCellLayer() = default;
FriendTableCellLayer::~FriendTableCellLayer() = default;

AppConfiguration* FriendTableCellLayer::lazyConfiguration() const {
    return GUIConfigurable::lazyConfiguration()->getSubConfiguration("Popups", "Gifts", "FriendTableCellLayer");
}

engine::Node* FriendTableCellLayer::getRootNode() const {
    return layout ? layout->getCCBContentNode() : nullptr;
}

void FriendTableCellLayer::createGUI() {
    layout = CCBLayer::create(getConfiguration()->getString("InterfaceFileName"), nullptr, true);
    // Without a root there is nothing to show: no check box is made, setSelected does nothing and
    // isSelected stays false.
    if (!getRootNode())
        return;
    addChild(layout);
    setContentSize(getRootNode()->getContentSize());
    // The anchor point has to count, since the row places its cells by their lower left corner.
    setIgnoreAnchorPointForPosition(false);
    checkBox =
        GiftsPopupParts::createCheckBox(textOf(getConfiguration()->getString("SpriteNames", "CheckBoxOnSpriteName")),
                                        textOf(getConfiguration()->getString("SpriteNames", "CheckBoxOffSpriteName")),
                                        getSelectFriendCheckBoxModel(), getDefaultCellNode());
    if (!checkBox)
        return;
    checkBox->setDelegate(this);
    // The reach is the rectangle of the whole cell and not just the box, so the content size must
    // be set before this.
    checkBox->setReach({{0, 0}, getContentSize()});
}

void FriendTableCellLayer::setFriendUser(GameUserShort* user) {
    friendUser = user;
    updateGUI();
}

void FriendTableCellLayer::updateGUI() {
    updateUserInfo();
    // An emptied cell also loses its check, so that a friend put into it later doesn't appear
    // chosen.
    setVisible(friendUser);
    if (!friendUser)
        setSelected(false);
}

void FriendTableCellLayer::updateUserInfo() {
    if (!friendUser)
        return;
    // The first name is preferred; the full name stands in when there is none.
    const auto* name = friendUser->getFirstName() ? friendUser->getFirstName() : friendUser->getFullName();
    if (auto* label = getFriendName(); label && name) {
        label->setFontName("Arial Bold.ttf");
        label->setString(name->getText());
    }
    if (auto* frame = getFriendIconNode())
        GiftsPopupParts::showAvatar(
            frame,
            locator()->getResourceProvider()->createAvatarSpriteGameUserShort(
                friendUser, getConfiguration()->getString("SpriteNames", "DefaultUserIconName")),
            avatar);
}

void FriendTableCellLayer::setSelected(bool selected) {
    if (checkBox)
        checkBox->setIsChecked(selected);
}

// The new state isn't passed on; whoever gets the cell can ask it with isSelected.
void FriendTableCellLayer::checkBoxClicked(bool) {
    if (delegate)
        delegate->selectFriendClicked(this);
}
