#pragma once

#include "Classes/Features/Gifts/FriendTableCellLayer.h"
#include "Engine/Controls/TableView.h"

class FriendsTableRowCellDelegate {
public:
    virtual ~FriendsTableRowCellDelegate() = default;
    /// The player has pressed the friend's box.
    virtual void friendsTableRowCellFriendSelected(GameUserShort* user) = 0;
};

/// Some friends side by side.
class FriendsTableRowCell : public engine::TableViewCell, public GUIProtocol, public FriendTableCellLayerDelegate {
public:
    CREATE_WITH_INIT_ARGUMENTS(FriendsTableRowCell)
    using TableViewCell::init;
    bool init(const engine::Size& size, int newColumns);

    FriendsTableRowCellDelegate* getDelegate() const { return delegate.getInterface(); }
    void setDelegate(FriendsTableRowCellDelegate* newDelegate) { delegate = newDelegate; }

    /// One for each column, from the left; places without one stay empty.
    void setFriendsArr(const engine::Array* friends);
    // For a friend who isn't in the row they do nothing.
    void setFriendSelected(const GameUserShort* user, bool selected);
    bool isFriendSelected(const GameUserShort* user) const;
    /// Null for a friend who isn't in the row.
    FriendTableCellLayer* getLayerForFriendUser(const GameUserShort* user) const;
    const std::vector<FriendTableCellLayer*>& getFriendLayers() const { return cells; }

    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override;
    void selectFriendClicked(FriendTableCellLayer* cell) override;

private:
    WeakInterface<FriendsTableRowCellDelegate> delegate;
    std::vector<FriendTableCellLayer*> cells;  // children
    int columns = 0;
};
