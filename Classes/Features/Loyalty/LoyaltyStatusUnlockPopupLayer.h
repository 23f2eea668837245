#pragma once

#include "Classes/Features/DynamicPopups/PendingMessagesLocker.h"
#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"
#include "Classes/GUI/Popups/GamePopupDelegates.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Engine/Nodes/Sprite.h"

class LoyaltyStatus;

/// The player has reached a new loyalty status. He slides its card away to open a door, behind which lies what the
/// status brings. Meanwhile no messages of the server come.
class LoyaltyStatusUnlockPopupLayer : public GUIConfigurablePopupLayer, public PendingMessagesLocker {
public:
    static constexpr int currentStatus = -1;

    CREATE_WITH_INIT_ARGUMENTS(LoyaltyStatusUnlockPopupLayer)
    LoyaltyStatusUnlockPopupLayer() : PendingMessagesLocker(true, true) {}
    using GUIConfigurablePopupLayer::init;
    /// A status that isn't known stands for the player's own.
    virtual bool init(int newStatusId, StatusUpgradePopupLayerDelegate* newDelegate);

    LAZY_NODE(engine::Node, ContentNode)
    // The first page
    LAZY_NODE(engine::Node, BackgrounNode)
    LAZY_NODE(engine::Node, DoorCCBFile)
    LAZY_NODE(engine::Sprite, BronzeTitleSprite)
    LAZY_NODE(engine::Sprite, SilverTitleSprite)
    LAZY_NODE(engine::Node, Content)
    LAZY_NODE(engine::Node, ContentSlideLayer)
    LAZY_NODE(engine::Node, SlideLayer)
    LAZY_NODE(engine::Node, CardLayer)
    LAZY_NODE(engine::Sprite, CardSprite)
    LAZY_NODE(engine::Node, CloseLayer)
    LAZY_NODE(engine::MenuItem, CloseButton)
    // The page behind the door
    LAZY_NODE(engine::Node, WelcomeContentNode)
    LAZY_NODE(engine::Node, WelcomeContent)
    LAZY_NODE(engine::Node, WelcomeBackground)
    LAZY_NODE(engine::Sprite, WelcomeBackgroundSprite)
    LAZY_NODE(engine::Sprite, WelcomeBronzeTitleSprite)
    LAZY_NODE(engine::Sprite, WelcomeSilverTitleSprite)
    LAZY_NODE(engine::Node, WelcomeCardLayer)
    LAZY_NODE(engine::Sprite, WelcomeCardSprite)
    LAZY_NODE(engine::Node, WelcomeBenefitsLayer)
    LAZY_NODE(engine::Node, WelcomeBenefitsFreeCoinsNode)
    LAZY_NODE(engine::Node, WelcomeBenefitsFreeSpinsNode)
    LAZY_NODE(engine::Node, WelcomeBenefitsPowerBonusNode)
    LAZY_NODE(engine::Node, WelcomeBenefitsStoreBonusNode)
    LAZY_NODE(engine::Node, WelcomeBenefitsCoinPackageNode)
    LAZY_NODE(engine::Label, WelcomeBenefitsFreeCoinsLabel)
    LAZY_NODE(engine::Label, WelcomeBenefitsFreeSpinsLabel)
    LAZY_NODE(engine::Label, WelcomeBenefitsPowerBonusLabel)
    LAZY_NODE(engine::Label, WelcomeBenefitsStoreBonusLabel)
    LAZY_NODE(engine::Label, WelcomeBenefitsCoinPackageLabel)
    LAZY_NODE(engine::Node, WelcomeNextTiersLayer)
    LAZY_NODE(engine::Node, WelcomeTiersTitleLayer)
    LAZY_NODE(engine::Node, WelcomeTiersContentLayer)
    LAZY_NODE(engine::Node, WelcomeTiersCardLayer)   // the model of a card
    LAZY_NODE(engine::Node, WelcomeTiersArrowLayer)  // and of an arrow between two
    LAZY_NODE(engine::Node, WelcomeCloseNode)

    void createGUI() override;
    void layerWasSwiped(Direction direction, engine::Touch* touch) override;
    void onPopupClosedByAndroidHWBackButton() override { playClick(); }
    void popupClosed() override;
    void closeClicked(engine::Object* sender) override;

private:
    void populateUI();
    void leaveStoreBonusOut();
    void showStatus(const LoyaltyStatus* status);
    void writeBenefits(const LoyaltyStatus& status);
    void addNextStatuses(const LoyaltyStatus* status);
    void fitNextStatuses(float width);

    // One after the other

    void slideFinished();
    void slideFadeFinished();
    void openDoor();
    void doorOpened();

    /// In the order in which they fly in.
    std::vector<engine::Node*> getBenefitNodes() const;

    int statusId = currentStatus;
    WeakInterface<StatusUpgradePopupLayerDelegate> delegate;
};
