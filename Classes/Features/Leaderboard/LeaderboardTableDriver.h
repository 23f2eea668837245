#pragma once

#include "Classes/Features/Leaderboard/LeaderboardTableView.h"
#include "Classes/Features/Leaderboard/LeaderboardTableViewCell.h"
#include "Classes/GUI/Base/LazyNode.h"

class LeaderboardTableDriver;
class ZuvPlayer;

class LeaderboardTableDriverDataSource {
public:
    virtual ~LeaderboardTableDriverDataSource() = default;
    virtual bool leaderboardTableShouldShowCellButtons(LeaderboardTableDriver* driver) = 0;
    virtual double leaderboardTableDisplayedPointsOfUser(LeaderboardTableDriver* driver, GameUserShort* user) = 0;
    virtual double leaderboardTableDisplayedPointsOfUser(LeaderboardTableDriver* driver, ZuvPlayer* player) = 0;
};

/// Shows a list of players in a node of a layout. The player's own row stays at its lower end as long as his place lies
/// farther below, or while he isn't on the list.
class LeaderboardTableDriver : public engine::Object,
                               public GUIConfigurable,
                               public LeaderboardTableViewDelegate,
                               public engine::TableViewDataSource {
public:
    CREATE_WITH_INIT_ARGUMENTS(LeaderboardTableDriver)
    LeaderboardTableDriver();
    ~LeaderboardTableDriver() override;
    virtual bool init(engine::Node* node, LeaderboardTableDriverDataSource* newDataSource,
                      LeaderboardTableViewCellDelegate* newCellDelegate);

    engine::Node* getTableContentNode() const { return tableContentNode; }
    LAZY_NODE_IN(TableContentNode, engine::Node, ScrollView)
    AppConfiguration* lazyConfiguration() const override;
    LeaderboardTableView* getTableView() const { return tableView; }
    LeaderboardTableViewCell* getCurrentUserCell() const { return currentUserCell; }

    /// GameUserShorts, the best one first; null for an empty table.
    void updatePlayersList(engine::Array* list);
    void scrollToTop();
    /// Moves the table onto another node's rectangle.
    void alignTable(const engine::Node* node);
    /// The active player; null before the login.
    static GameUserShort* getCurrentGameUserShort();

    void leaderboardDidMoved() override { updateCurrentUserCellVisibility(); }
    engine::Size cellSizeForTable(engine::TableView*) override;
    int numberOfCellsInTableView(engine::TableView*) override;
    engine::TableViewCell* tableCellAtIndex(engine::TableView* table, int index) override;

private:
    void addTableView();
    void addCurrentUserCell();
    void updatePlayerIndex();
    void updateCurrentUserCellVisibility();
    bool isCurrentUserInView() const;
    void fill(LeaderboardTableViewCell& cell, int place);

    StrongPointer<engine::Node> tableContentNode;
    WeakInterface<LeaderboardTableDriverDataSource> dataSource;
    WeakInterface<LeaderboardTableViewCellDelegate> cellDelegate;
    StrongPointer<engine::Array> players;
    StrongPointer<LeaderboardTableView> tableView;
    StrongPointer<LeaderboardTableViewCell> currentUserCell;
    int playerIndex = -1;  // from 0; -1 when he isn't on the list
};
