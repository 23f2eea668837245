/*
 * Declares the popup that shows the player's status with the way to the next ones, and the
 * interface through which its owner learns of the closing. The delegate is handed over in init,
 * which also chooses the layout; createGUI then fills the nodes, and popupClosed makes the one
 * call back.
 */
#pragma once

#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Engine/Nodes/Sprite.h"

// Implemented by whoever opens the popup and has to go on once it has closed.
class StatusLevelPopupLayerDelegate {
public:
    virtual ~StatusLevelPopupLayerDelegate() = default;
    virtual void statusLevelPopupLayerDidClose() = 0;
};

/// The player's loyalty status, and his way to the next ones.
class LoyaltyStatusRoomPopupLayer : public GUIConfigurablePopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(LoyaltyStatusRoomPopupLayer)
    using GUIConfigurablePopupLayer::init;
    virtual bool init(StatusLevelPopupLayerDelegate* newDelegate);

    LAZY_NODE(engine::Node, ContentNode)
    LAZY_NODE(engine::Node, TitleNode)
    LAZY_NODE(engine::Node, StatusContentLayer)
    LAZY_NODE(engine::Node, StatusLayer)
    LAZY_NODE(engine::Sprite, CardBackgroundSprite)
    LAZY_NODE(engine::Sprite, CardSprite)
    LAZY_NODE(engine::Label, MultiplierLabel)
    LAZY_NODE(engine::Label, TextLabel)
    LAZY_NODE(engine::Node, ProgressLayer)
    LAZY_NODE(engine::Sprite, ProgressSprite)
    LAZY_NODE(engine::Label, ProgressPercentageShadowLabel)
    LAZY_NODE(engine::Label, ProgressPercentageLabel)
    LAZY_NODE(engine::Label, ProgressStarsLabel)
    LAZY_NODE(engine::Label, ProgressZuvStarsLabel)
    LAZY_NODE(engine::Node, NextStatusLayer)
    LAZY_NODE(engine::Node, NextStatusLayer1)
    LAZY_NODE(engine::Node, NextStatusLayer2)
    LAZY_NODE(engine::Node, NextStatusLayer3)
    LAZY_NODE(engine::Node, NextStatusLayer4)
    LAZY_NODE(engine::Node, NextStatusLayerCrop4)
    LAZY_NODE(engine::Menu, BenefitMenu)
    LAZY_NODE(engine::MenuItem, BenefitButton)
    LAZY_NODE(engine::MenuItem, CloseButton)

    void createGUI() override;
    // dismissClicked calls this too, which is where the close button gets its click sound.
    void onPopupClosedByAndroidHWBackButton() override { playClick(); }
    void popupClosed() override;
    void dismissClicked(engine::Object* sender);
    void benefitsButtonClicked(engine::Object* sender);

private:
    void populateUI();
    // These three read the progress anew and pass nothing to each other, so none relies on another
    // having run.
    void showCurrentStatus();
    void showProgress();
    void showNextStatuses();
    /// Brings what there is of the group into the middle, up to the node `last`.
    void center(const engine::Node* last);

    // May be null; popupClosed tests it before the call.
    WeakInterface<StatusLevelPopupLayerDelegate> delegate;
};
