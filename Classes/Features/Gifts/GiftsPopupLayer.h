/*
 * Puts a popup with two tabs, one for sending gifts and one for collecting them, on top of a
 * GiftsPopupEngine. The engine's news comes in through the SendCollectGiftDelegate callbacks, and
 * the popup turns it into visible nodes, buttons and counters. GiftsSendingPopupInterface lets
 * other code open the popup for one kind of gift. The nodes come from a layout and are reached
 * through getters; those called models mark where tables and the check box belong.
 */
#pragma once

#include "Classes/Features/BoosterMultiplier/PopupsLocker.h"
#include "Classes/Features/DynamicPopups/PendingMessagesLocker.h"
#include "Classes/Features/Gifts/SendCollectGiftDelegate.h"
#include "Classes/GUI/Popups/FixedLayoutPopupLayer.h"

class GiftsPopupDelegate;
class GiftsPopupEngine;

/// Gifts to friends and from them, on a tab each. No other popup comes above it by itself.
class GiftsPopupLayer : public FixedLayoutPopupLayer,
                        public SendCollectGiftDelegate,
                        public GiftsSendingPopupInterface,
                        public PendingMessagesLocker,
                        public BoosterMultiplier::Logic::PopupsLocker {
public:
    enum class TabType { SendGifts, CollectGifts };
    // Stands in for a player id when the gift has no fixed receiver.
    static constexpr long long nobody = -1;

    /// The player with that id gets the gift as soon as its kind is chosen.
    CREATE_WITH_INIT_ARGUMENTS(GiftsPopupLayer)
    GiftsPopupLayer();
    // GiftsPopupEngine is just declared above, so the destructor needs a source file that sees the
    // whole class to release the engine.
    ~GiftsPopupLayer() override;
    using FixedLayoutPopupLayer::init;
    // This overload would hide the inherited ones of the same name; the using line before it keeps
    // them callable.
    bool init(GiftsPopupDelegate* delegate, TabType tab, long long playerId);

    // The rows form a tree: MainNode lies in ContentLayer, SendGiftsNode in MainNode,
    // FriendSelectionNode in SendGiftsNode. SendGiftsNode and CollectGiftsNode are siblings, so
    // each tab's content hangs on a node of its own.
    LAZY_NODE_IN(ContentLayer, engine::Node, MainNode)
    LAZY_NODE_IN(MainNode, engine::Node, BoardNode)
    LAZY_NODE_IN(BoardNode, engine::MenuItem, SendGiftsTabBtn)
    LAZY_NODE_IN(BoardNode, engine::MenuItem, CollectGiftsTabBtn)
    LAZY_NODE_IN(BoardNode, engine::MenuItem, CloseBtn)
    LAZY_NODE_IN(BoardNode, engine::Node, CollectedGiftsAmountNode)
    LAZY_NODE_IN(BoardNode, engine::Label, SendGiftsLabel)
    LAZY_NODE_IN(BoardNode, engine::Label, CollectGiftsLabel)
    LAZY_NODE_IN(CollectedGiftsAmountNode, engine::Label, CollectedGiftsAmountLabel)
    LAZY_NODE_IN(MainNode, engine::Node, SendGiftsNode)
    LAZY_NODE_IN(SendGiftsNode, engine::Node, GiftSelectionNode)
    LAZY_NODE_IN(GiftSelectionNode, engine::MenuItem, SendFreeCoinsBtn)
    LAZY_NODE_IN(GiftSelectionNode, engine::MenuItem, SendFreeSpinsBtn)
    LAZY_NODE_IN(SendGiftsNode, engine::Node, FriendSelectionNode)
    LAZY_NODE_IN(FriendSelectionNode, engine::Node, FriendsTableModel)
    LAZY_NODE_IN(FriendSelectionNode, engine::Node, SelectAllFriendsCheckBoxModel)
    LAZY_NODE_IN(FriendSelectionNode, engine::MenuItem, SendGiftToSelectedFriendsBtn)
    LAZY_NODE_IN(FriendSelectionNode, engine::Label, RemainingFriendsToSend)
    LAZY_NODE_IN(FriendSelectionNode, engine::Label, InviteFriendsLabel)
    LAZY_NODE_IN(MainNode, engine::Node, CollectGiftsNode)
    LAZY_NODE_IN(CollectGiftsNode, engine::Node, GiftsTableModel)
    LAZY_NODE_IN(CollectGiftsNode, engine::Label, NoMoreGiftsLabel)

    GiftsPopupEngine* getEngine() const;
    void switchToTab(TabType tab);

    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromInit; }
    engine::Array* getAtlasDescriptorTags() const override { return copyAtlasDescriptorTags(); }
    void createGUI() override;
    void updateGUI() override;
    void onEnterTransitionDidFinish() override;
    bool keyBackClicked() override;
    void willBeRemovedFropPopupQueue() override;

    // The callbacks from here to the collecting table have defaults in the base classes that do
    // nothing or return 1, so one that loses its override falls silent without an error.
    void showConnectToFacebook() override;
    void setInviteMoreFriendsNodeVisible(bool visible) override;
    void showFriendsTable(GiftType type) override;
    void onFriendsTableUpdated() override { updateSelectedFriendsCounter(); }
    void setSendGiftBtnEnable(bool enabled) override;
    // With two columns, 5 rows show 10 friends at once.
    float getFriendsTableVisibleCellsAmount() const override { return 5; }
    int getFriendsTableColumnsAmount() const override { return 2; }
    void setNoMoreGiftsLeftNodeVisible(bool visible) override { show(getNoMoreGiftsLabel(), visible); }
    void updateReceivedGiftsCounter(int count) override;
    // The number of columns keeps its default of 1, so 5 gifts are seen at once.
    float getReceivedGiftsTableVisibleCellsAmount() const override { return 5; }

    // This and setSelectedGift are pure in the interface; without both the popup can't be created.
    void disableCollectGiftsTab() override;
    void setSelectedGift(GiftType type) override;

private:
    void createTables();
    void buttonClicked(engine::Object* sender);
    void setFriendsTableVisible(bool visible);
    void updateSelectedFriendsCounter();

    // Keeps the engine alive as long as the popup.
    StrongPointer<GiftsPopupEngine> engine;
    TabType firstTab = TabType::SendGifts;
    bool collectTabDisabled = false;
};
