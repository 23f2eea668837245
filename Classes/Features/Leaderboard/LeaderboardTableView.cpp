/*
 * Hands every scroll of the table on to a delegate, if one is set, after the base class has done
 * its own work for the scroll.
 */
#include "Classes/Features/Leaderboard/LeaderboardTableView.h"

LeaderboardTableView* LeaderboardTableView::create(engine::TableViewDataSource* dataSource,
                                                   const engine::Size& viewSize, engine::Node* container) {
    auto* view = new LeaderboardTableView;
    return engine::created(view, view->init(dataSource, viewSize, container));
}

void LeaderboardTableView::didScroll() {
    TableView::didScroll();
    if (leaderboardDelegate)
        leaderboardDelegate->leaderboardDidMoved();
}
