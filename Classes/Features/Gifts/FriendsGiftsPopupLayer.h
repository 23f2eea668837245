#pragma once

#include "Classes/Features/BoosterMultiplier/PopupsLocker.h"
#include "Classes/Features/DynamicPopups/PendingMessagesLocker.h"
#include "Classes/Features/Gifts/FriendsGiftsTab.h"
#include "Classes/GUI/Popups/TabsPopupLayer.h"

class NumericBadgeCircleLayer;

/// The popup of gifts in another look, with a page for each tab. No other popup comes above it by itself.
class FriendsGiftsPopupLayer : public TabsPopupLayer,
                               public FriendsGiftsTab::Delegate,
                               public SendCollectGiftDelegate,
                               public GiftsSendingPopupInterface,
                               public PendingMessagesLocker,
                               public BoosterMultiplier::Logic::PopupsLocker {
public:
    enum class TabType { SendGifts, CollectGifts };
    static constexpr long long nobody = -1;

    /// The player with that id gets the gift as soon as its kind is chosen.
    CREATE_WITH_INIT_ARGUMENTS(FriendsGiftsPopupLayer)
    FriendsGiftsPopupLayer();
    ~FriendsGiftsPopupLayer() override;
    using TabsPopupLayer::init;
    bool init(GiftsPopupDelegate* delegate, TabType tab, long long playerId);

    LAZY_NODE(engine::Node, BadgesNode)
    LAZY_NODE(engine::Node, TitlesNode)

    FriendsGiftsTab::SendGift* getSendTab() const;
    FriendsGiftsTab::CollectGift* getCollectTab() const;

    void createGUI() override;
    void onTabSwitched(int index) override;
    void switchToSendGiftTab() override;
    void willBeRemovedFropPopupQueue() override;

    void showConnectToFacebook() override;
    void setInviteMoreFriendsNodeVisible(bool visible) override;
    void showFriendsTable(GiftType type) override;
    void setSendGiftBtnEnable(bool enabled) override;
    float getFriendsTableVisibleCellsAmount() const override { return 2.7f; }
    int getFriendsTableColumnsAmount() const override { return 2; }
    void setNoMoreGiftsLeftNodeVisible(bool visible) override;
    void updateReceivedGiftsCounter(int count) override;
    /// 0 without the tab.
    float getReceivedGiftsTableVisibleCellsAmount() const override;

    void disableCollectGiftsTab() override;
    void setSelectedGift(GiftType type) override { engine->onGiftTypeSelected(type); }

private:
    FriendsGiftsTab::Abstract* createTab(engine::Node* node, int index);
    void lockCollectGiftsTab();
    void selectGiftForSending(GiftType type);

    StrongPointer<GiftsPopupEngine> engine;
    std::vector<StrongPointer<FriendsGiftsTab::Abstract>> tabs;  // in the layout's order; null for those without a page
    WeakPointer<NumericBadgeCircleLayer> collectBadge;
    TabType firstTab = TabType::SendGifts;
    bool collectTabDisabled = false;
    GiftType pendingGift = GiftType::Unknown;  // chosen before there is a GUI
};
