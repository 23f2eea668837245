/*
 * Lays out a fixed number of friend cells in one row of a table and finds them again by their
 * friend. init makes the cells and places them once; after that setFriendsArr just changes whom
 * they show, so the row can be reused. A click on a cell's box goes on to the row's delegate with
 * the friend.
 */
#include "Classes/Features/Gifts/FriendsTableRowCell.h"

bool FriendsTableRowCell::init(const engine::Size& size, int newColumns) {
    if (!TableViewCell::init())
        return false;
    setContentSize(size);
    // The number of columns has to be known before createGUI, and the size before updateGUI.
    columns = newColumns;
    createGUI();
    updateGUI();
    return true;
}

void FriendsTableRowCell::createGUI() {
    for (int column = 0; column < columns; ++column) {
        auto* cell = FriendTableCellLayer::create();
        if (!cell)
            continue;
        cell->setDelegate(this);
        addChild(cell);
        cells.push_back(cell);
    }
}

void FriendsTableRowCell::updateGUI() {
    if (cells.empty())
        return;
    const float width = cells.front()->getContentSize().width;
    // The gaps between the cells and at both ends are equal. A row 420 wide with two cells of 180
    // leaves 60 for three gaps of 20, so the cells start at 20 and 220.
    const float gap = (getContentSize().width - width * static_cast<float>(columns)) / static_cast<float>(columns + 1);
    float left = gap;
    for (auto* cell : cells) {
        cell->setAnchorPoint(0, 0);
        cell->setPosition(left, 0);
        left += width + gap;
    }
}

void FriendsTableRowCell::deleteGUI() {
    // The list holds plain pointers, so it is emptied before the children go.
    cells.clear();
    removeAllChildren();
}

void FriendsTableRowCell::setFriendsArr(const engine::Array* friends) {
    for (std::size_t column = 0; column < cells.size(); ++column)
        cells[column]->setFriendUser(friends ? friends->at<GameUserShort>(column) : nullptr);
}

void FriendsTableRowCell::setFriendSelected(const GameUserShort* user, bool selected) {
    if (auto* cell = getLayerForFriendUser(user))
        cell->setSelected(selected);
}

bool FriendsTableRowCell::isFriendSelected(const GameUserShort* user) const {
    const auto* cell = getLayerForFriendUser(user);
    return cell && cell->isSelected();
}

FriendTableCellLayer* FriendsTableRowCell::getLayerForFriendUser(const GameUserShort* user) const {
    for (auto* cell : cells)
        if (user && cell->getFriendUser() && cell->getFriendUser()->getUserId() == user->getUserId())
            return cell;
    return nullptr;
}

void FriendsTableRowCell::selectFriendClicked(FriendTableCellLayer* cell) {
    if (delegate)
        delegate->friendsTableRowCellFriendSelected(cell->getFriendUser());
}
