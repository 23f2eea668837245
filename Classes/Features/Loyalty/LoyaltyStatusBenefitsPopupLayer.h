#pragma once

#include "Classes/Features/DynamicPopups/PendingMessagesLocker.h"
#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"

class LoyaltyStatusBenefitsBarLayer;

class LoyaltyStatusBenefitsPopupLayerDelegate {
public:
    virtual ~LoyaltyStatusBenefitsPopupLayerDelegate() = default;
    virtual void loyaltyStatusBenefitsPopupLayerDidClose() = 0;
};

/// Compares the player's loyalty status with the higher ones, which lie behind each other in a row that he turns.
/// Meanwhile no messages of the server come.
class LoyaltyStatusBenefitsPopupLayer : public GUIConfigurablePopupLayer, public PendingMessagesLocker {
public:
    CREATE_WITH_INIT_ARGUMENTS(LoyaltyStatusBenefitsPopupLayer)
    LoyaltyStatusBenefitsPopupLayer();
    ~LoyaltyStatusBenefitsPopupLayer() override;
    using GUIConfigurablePopupLayer::init;
    virtual bool init(LoyaltyStatusBenefitsPopupLayerDelegate* newDelegate);

    LAZY_NODE(engine::Node, ContentNode)
    LAZY_NODE(engine::Node, CenterLayer)
    LAZY_NODE(engine::Node, BenefitsLayer)
    LAZY_NODE(engine::Label, CoinLabel)
    LAZY_NODE(engine::Label, FreeCoinsLabel)
    LAZY_NODE(engine::Label, FreeSpinBetLabel)
    LAZY_NODE(engine::Label, DailyBonusLabel)
    LAZY_NODE(engine::Label, StoreBonusLabel)
    LAZY_NODE(engine::Node, YourStatusLayer)
    LAZY_NODE(engine::Node, StatusesLayer)
    LAZY_NODE(engine::MenuItem, CloseButton)
    LAZY_NODE(engine::Menu, BackMenu)
    LAZY_NODE(engine::MenuItem, BackButton)
    LAZY_NODE(engine::Menu, ScrollMenu)
    LAZY_NODE(engine::MenuItem, ScrollLeftButton)
    LAZY_NODE(engine::MenuItem, ScrollRightButton)

    void createGUI() override;
    void layerWasSwiped(Direction direction, engine::Touch* touch) override;
    void onPopupClosedByAndroidHWBackButton() override { playClick(); }
    void popupClosed() override;
    void closeClicked(engine::Object* sender) override;
    void scrollLeftClicked(engine::Object*) { moveItems(-1); }
    void scrollRightClicked(engine::Object*) { moveItems(1); }

    // Where a bar of that width and height lies among `count` of them; the front one has index 0.

    int getPositionX(int index, int count, int width) const;
    float getScale(int index, int count, int height) const;
    /// How far the next bar looks out behind the one before it.
    int getCellOffset(int count) const;
    static int getZOrder(int index, int count) { return count - index + 10; }

    /// The higher statuses, the front one first.
    const std::vector<LoyaltyStatusBenefitsBarLayer*>& getRow() const { return row; }
    /// Turns the row by a place: the last bar comes to the front with 1, the front one goes to the back with -1.
    void moveItems(int direction);

private:
    void populateUI();
    void writeCaptions();
    void addRow();
    void center();
    void moveItem(LoyaltyStatusBenefitsBarLayer* bar, int place);
    /// The bar leaves to the side and comes back at the other end of the row.
    void moveItemAround(LoyaltyStatusBenefitsBarLayer* bar, int place);
    void placeItem(LoyaltyStatusBenefitsBarLayer* bar, int index) const;
    void animationLeftEnded();
    void animationRightEnded();

    WeakInterface<LoyaltyStatusBenefitsPopupLayerDelegate> delegate;
    std::vector<LoyaltyStatusBenefitsBarLayer*> row;  // children of the layout
    int turning = 0;                                  // the direction of the turn that runs
};
