/*
 * Declares the cell for one friend and the interface through which it reports clicks on its box.
 * The cell keeps the friend it shows, while its layout, picture and box belong to the node tree
 * and are held here by weak pointers. The friend may be set again and again on the same cell,
 * which is how a table's row reuses it.
 */
#pragma once

#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Classes/GUI/Widgets/CheckBoxControl.h"
#include "Classes/Model/Social/GameUserShort.h"
#include "Engine/Text/Label.h"

class CCBLayer;
class FriendTableCellLayer;

// Told when the player clicks a cell's box. A change made in code through setSelected doesn't come
// here.
class FriendTableCellLayerDelegate {
public:
    virtual ~FriendTableCellLayerDelegate() = default;
    virtual void selectFriendClicked(FriendTableCellLayer* cell) = 0;
};

/// A friend's picture and name, and a box to choose him with. Without a friend it is hidden.
class FriendTableCellLayer : public BaseLayer, public CheckBoxControlDelegate, public GUIConfigurable {
public:
    SIMPLE_CREATE(FriendTableCellLayer)
    FriendTableCellLayer();
    ~FriendTableCellLayer() override;

    void setDelegate(FriendTableCellLayerDelegate* newDelegate) { delegate = newDelegate; }
    GameUserShort* getFriendUser() const { return friendUser; }
    void setFriendUser(GameUserShort* user);
    bool isSelected() const { return checkBox && checkBox->getIsChecked(); }
    /// Doesn't tell the delegate.
    void setSelected(bool selected);

    engine::Node* getRootNode() const;
    // The nodes are nested: the icon and the name are looked up within FriendInfoNode, and that
    // one within DefaultCellNode, which has to be found first.
    LAZY_NODE(engine::Node, DefaultCellNode)
    LAZY_NODE_IN(DefaultCellNode, engine::Node, FriendInfoNode)
    LAZY_NODE_IN(FriendInfoNode, engine::Node, FriendIconNode)
    LAZY_NODE_IN(FriendInfoNode, engine::Label, FriendName)
    LAZY_NODE_IN(DefaultCellNode, engine::Node, SelectFriendCheckBoxModel)

    AppConfiguration* lazyConfiguration() const override;
    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromInit; }
    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override { removeAllChildren(); }
    void checkBoxClicked(bool isChecked) override;

private:
    void updateUserInfo();

    // Weak, because the row that listens is also the parent of the cell.
    WeakInterface<FriendTableCellLayerDelegate> delegate;
    // Strong, so that the friend outlives the list he was taken from. Null means an empty, hidden
    // cell.
    StrongPointer<GameUserShort> friendUser;
    WeakPointer<CCBLayer> layout;
    WeakPointer<engine::Sprite> avatar;
    WeakPointer<CheckBoxControl> checkBox;
};
