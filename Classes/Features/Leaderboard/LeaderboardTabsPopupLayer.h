#pragma once

#include "Classes/Features/Leaderboard/LeaderboardPopupController.h"
#include "Classes/GUI/Popups/TabsPopupLayer.h"

/// The leaderboards on tabs. Each page says where the table lies on it.
class LeaderboardTabsPopupLayer : public TabsPopupLayer, public LeaderboardPopupUI {
public:
    SIMPLE_CREATE(LeaderboardTabsPopupLayer)
    using TabsPopupLayer::init;
    bool init() override;

    LeaderboardPopupController* getController() const { return controller; }
    /// The board of each page, as a number; null for the boards in their own order.
    engine::Array* getPageTypes() const;
    engine::Array* getTableAlignmentNodeTagPath() const;
    SelectedLeaderboard getTypeOfPageIndex(int page) const;
    int getIndexOfPageType(SelectedLeaderboard board) const;

    void createGUI() override;
    void onEnter() override;
    bool keyBackClicked() override;
    void onTabSwitched(int page) override;
    void closeLeaderboardPopupUI() override { dismissSelf(); }
    void switchToLeaderboardTab(SelectedLeaderboard board) override;

private:
    int validateTabSwitch(int page);
    void updateTablesAfterTabSwitch();

    StrongPointer<LeaderboardPopupController> controller;
};
