#pragma once

#include "Classes/GUI/Popups/TabsPopupLayer.h"
#include "Classes/Lobby/FavouriteGamesTab.h"

class NumericBadgeCircleLayer;

/// Lists of games on tabs: the player's favourites, what others play, new games and those to come.
class FavouriteGamesPopupLayer : public TabsPopupLayer, public FavouriteGamesTab::Delegate {
public:
    SIMPLE_CREATE(FavouriteGamesPopupLayer)
    using TabsPopupLayer::init;
    bool init() override;

    LAZY_NODE(engine::Node, BadgesNode)
    LAZY_NODE(engine::Node, ContentNode)
    /// A badge for each tab, or a CCNull.
    engine::Array* getTabBadges() const {
        return lazyAssignmentFunc(tabBadges, this, &FavouriteGamesPopupLayer::lazyTabBadges);
    }
    virtual engine::Array* lazyTabBadges() const;
    NumericBadgeCircleLayer* getTabBadge(int index) const;

    void createGUI() override;
    void onTabSwitched(int index) override;
    void favouriteGamesTabSelectedGame(FavouriteGamesTab::Abstract* tab, GameZone* zone,
                                       GameZoneStatus status) override;
    void favouriteGamesTabAvailabilityChanged(FavouriteGamesTab::Abstract* tab) override;

private:
    /// Null without a node, and for an index that no tab has.
    FavouriteGamesTab::Abstract* createTab(engine::Node* node, int index);
    std::size_t indexOf(const FavouriteGamesTab::Abstract* tab) const;

    StrongPointer<engine::Array> tabs = engine::Array::create();
    LazyWrapper<StrongPointer<engine::Array>> tabBadges;
};
