/*
 * Declares a table view that reports its scrolling through a small interface, so that its listener
 * needs no table view subclass.
 */
#pragma once

#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Engine/Controls/TableView.h"

class LeaderboardTableViewDelegate {
public:
    virtual ~LeaderboardTableViewDelegate() = default;
    /// After every scroll.
    virtual void leaderboardDidMoved() = 0;
};

/// The list of a leaderboard.
class LeaderboardTableView : public engine::TableView {
public:
    static LeaderboardTableView* create(engine::TableViewDataSource* dataSource, const engine::Size& viewSize,
                                        engine::Node* container = nullptr);
    void setLeaderboardDelegate(LeaderboardTableViewDelegate* newDelegate) { leaderboardDelegate = newDelegate; }

protected:
    void didScroll() override;

private:
    // Held weakly: the list does not own its listener, and didScroll checks it before each use.
    WeakInterface<LeaderboardTableViewDelegate> leaderboardDelegate;
};
