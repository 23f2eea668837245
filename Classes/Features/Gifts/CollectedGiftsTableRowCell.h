#pragma once

#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Classes/GUI/Base/GUIProtocol.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Classes/GUI/Widgets/CollectedCoinsAnimationLayer.h"
#include "Classes/Model/Social/PendingRequest.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Controls/TableView.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

class CCBLayer;
class CollectedGiftsTableRowCell;
class GamesBundle;

class CollectedGiftsTableRowCellDelegate {
public:
    virtual ~CollectedGiftsTableRowCellDelegate() = default;
    virtual void collectGiftClicked(CollectedGiftsTableRowCell* row, PendingRequest* request) = 0;
    virtual void collectAndGiftBackClicked(CollectedGiftsTableRowCell* row, PendingRequest* request) = 0;
    /// The coins that the row has shown are in the balance.
    virtual void freeCoinsCounted() {}
};

/// A gift that waits for the player: who sent it and what it holds, with the buttons to collect it. Collected coins
/// show on a scratch card in the same place, and fly from there into the balance.
class CollectedGiftsTableRowCell : public engine::TableViewCell,
                                   public GUIProtocol,
                                   public GUIConfigurable,
                                   public CollectedCoinsAnimationDelegate {
public:
    CREATE_WITH_INIT_ARGUMENTS(CollectedGiftsTableRowCell)
    CollectedGiftsTableRowCell();
    ~CollectedGiftsTableRowCell() override;
    using TableViewCell::init;
    bool init(const engine::Size& size);

    CollectedGiftsTableRowCellDelegate* getDelegate() const { return delegate.getInterface(); }
    void setDelegate(CollectedGiftsTableRowCellDelegate* newDelegate) { delegate = newDelegate; }
    PendingRequest* getGift() const { return gift; }
    /// The row shows it, and no longer a scratch card.
    void setGift(PendingRequest* request);
    bool getCanGiftBack() const { return canGiftBack; }
    void setCanGiftBack(bool can);
    bool getIsSystem() const { return system; }
    /// Nobody to send something back to.
    void setIsSystem(bool isSystem);

    /// The gift was accepted: its coins show. False when what they are worth isn't known.
    bool showCollectedFreeCoins();
    void onCollectedCoinArrived(CollectedCoinsAnimationLayer* layer, int index) override;

    engine::Node* getRootNode() const;
    LAZY_NODE(engine::Node, DefaultCellNode)
    LAZY_NODE(engine::Node, ScratchCellNode)
    LAZY_NODE_IN(DefaultCellNode, engine::Menu, DefaultCellMenu)
    LAZY_NODE_IN(DefaultCellMenu, engine::MenuItem, CollectGiftBtn)
    LAZY_NODE_IN(DefaultCellMenu, engine::MenuItem, CollectAndGiftBackBtn)
    LAZY_NODE_IN(DefaultCellNode, engine::Menu, DefaultCellSystemMenu)
    LAZY_NODE_IN(DefaultCellNode, engine::MenuItem, CollectSystemBtn)
    LAZY_NODE_IN(DefaultCellNode, engine::Node, FriendIconNode)
    LAZY_NODE_IN(DefaultCellNode, engine::Label, FriendNameLabel)
    LAZY_NODE_IN(DefaultCellNode, engine::Label, GiftInfoLabel)
    LAZY_NODE_IN(DefaultCellNode, engine::Label, CollectBntTitle)
    LAZY_NODE_IN(DefaultCellNode, engine::Label, CollectAndGiftBackBntTitle)
    LAZY_NODE_IN(DefaultCellNode, engine::Label, CollectGiftSystemBtnTitle)
    LAZY_NODE_IN(ScratchCellNode, engine::Label, FreeCoinsLabel)
    LAZY_NODE_IN(ScratchCellNode, engine::Label, FreeCoinsMultiplierLabel)
    LAZY_NODE_IN(ScratchCellNode, engine::Label, FreeCoinsResultLabel)
    LAZY_NODE_IN(ScratchCellNode, engine::Sprite, LoyaltyStatusIcon)
    LAZY_NODE_IN(ScratchCellNode, engine::Sprite, FreeCoinsMultiplierBackground)
    LAZY_NODE_IN(ScratchCellNode, engine::Node, StatusLevelNode)
    LAZY_NODE_IN(ScratchCellNode, engine::Node, NewEconomyStatusLevelNode)
    LAZY_NODE_IN(ScratchCellNode, engine::Sprite, NewEconomyLoyaltyStatusIcon)
    LAZY_NODE_IN(ScratchCellNode, engine::Label, NewEconomyFreeCoinsMultiplierLabel)

    AppConfiguration* lazyConfiguration() const override;
    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override;

protected:
    /// The layout file and the section below "Popups"/"Gifts".
    CollectedGiftsTableRowCell(const char* fileName, const char* section);

    /// Writes the coins on the card and keeps their sum for the balance. False when they aren't known.
    virtual bool fillScratchCard();
    /// The free coins of everybody at the player's rank; 0 when they aren't known.
    static long long getBaseCoins();
    static void write(engine::LabelProtocol* label, const std::string& text);
    static void show(engine::Node* node, bool visible);

    long long collectedCoins = 0;

private:
    void initClickListeners();
    void onCollectClicked(engine::Object* sender);
    void onCollectAndGiftBackClicked(engine::Object* sender);
    void showSender();
    std::string describeGift() const;
    std::string written(const std::string& text) const;
    void updateButtons();
    bool showNewCollectedFreeCoins();
    void fitMultiplierBackground();
    void playScratchSound(float);
    void showCollectedCoinsAnimation(float);

    const char* fileName;
    const char* section;
    WeakInterface<CollectedGiftsTableRowCellDelegate> delegate;
    StrongPointer<PendingRequest> gift;
    StrongPointer<engine::Object> balanceLock;  // until the coins set off
    bool system = false;
    bool canGiftBack = false;
    WeakPointer<CCBLayer> layout;
    WeakPointer<engine::Sprite> avatar;
    LazyWrapper<bool> uppercaseStrings;
    bool lazyShouldUseUppercaseStrings() const;
};
