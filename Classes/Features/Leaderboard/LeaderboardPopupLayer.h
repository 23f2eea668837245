/*
 * Declares the popup that owns the leaderboard controller and carries out its request to close.
 */
#pragma once

#include "Classes/Features/Leaderboard/LeaderboardPopupController.h"
#include "Classes/GUI/Popups/ScalePopupLayer.h"

/// The leaderboards, with a button for each.
class LeaderboardPopupLayer : public ScalePopupLayer, public LeaderboardPopupUI {
public:
    SIMPLE_CREATE(LeaderboardPopupLayer)
    bool init() override;

    engine::Node* getContentLayer() const { return contentLayer; }
    LeaderboardPopupController* getController() const { return controller; }

    engine::Array* getAtlasDescriptorTags() const override;
    void onEnter() override;
    bool keyBackClicked() override;
    // Reached through the controller's closeSelf(), after the close button or a failed answer.
    void closeLeaderboardPopupUI() override { dismissSelf(); }
    /// The buttons show it themselves.
    void switchToLeaderboardTab(SelectedLeaderboard) override {}

protected:
    engine::Sprite* getFirstSpriteForMeasurements() const override;
    engine::Size designedSizeOfBackground() const override { return {924, 617}; }

private:
    WeakPointer<engine::Node> contentLayer;
    // Held strongly, while the controller refers to the popup and its layout only weakly, so the
    // two don't keep each other alive.
    StrongPointer<LeaderboardPopupController> controller;
};
