/*
 * Opens the popups that list games (recent, favourite and small lobby) and checks what they show,
 * open and report. The fixture writes two layouts and the configuration whose tag paths lead into
 * them, and sets itself up as listener of the lobby engine. A test first names the games that the
 * server offers, then presents a popup and calls its handlers directly, as taps would. Results are
 * read from the games opened, the owner's record, the analytics data and the number of popups left
 * in the queue.
 */
#include "Classes/GUI/NodeControllers/TabsContentController.h"
#include "Classes/Lobby/FavouriteGamesPopupLayer.h"
#include "Classes/Lobby/GameSelector/GameSelectorItemLayer.h"
#include "Classes/Lobby/MiniLobbyPopupLayer.h"
#include "Classes/Lobby/RecentGamesPopupLayer.h"
#include "Classes/Model/Games/RecentGamesService.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/FavouriteGamesService.h"
#include "Classes/Server/LobbyEngine.h"
#include "Tests/Classes/Lobby/GameSelector/GameIcons.h"

using engine::Array;
using engine::String;

namespace {

/// Notes which games are to be opened.
struct Lobby : engine::Object, LobbyEngineDelegate {
    // The requests that play no part here are left empty; only the opening of a game is recorded.
    void attemptCollectGiftsPopupShowing() override {}
    void attemptFirstTimeLevelStatusShowing() override {}
    void attemptSpecialBonusPopupShowing() override {}
    bool shouldShowClaimCouponPopup() override { return false; }
    void attemptClaimCouponPopupShowing() override {}
    void attemptOpenGame(long zoneId, Optional<GameZoneStatus>) override { opened.push_back(zoneId); }
    std::vector<long> opened;
};

struct GameListPopups : GameIcons {
    GameListPopups() {
        // The number after a node type is its tag, and the tag paths in the configuration follow
        // these: "1,2" is the Node 2 inside Node 1. The five menu items stand for tabs and the
        // five children of Node 2 for their pages, so their order matters. Two popups share the
        // layout, which is why it also has the overlays and counts that only the small lobby uses.
        const char* tabs = R"(
Node
  size 900 600
  Node 1
    size 900 600
    Menu 1
      MenuItem
      MenuItem
      MenuItem
      MenuItem
      MenuItem
    Node 2
      size 800 400
      Node
      Node
      Node
        Node 1
          size 100 100
        Node 2
          Label
          Label
          Label
        Menu 3
          MenuItem 1
      Node
      Node
    Node 3
      Node
      Node
        Label 1
      Node
      Node
    Node 4
      Label
      Label
end
)";
        writeLayout("tabs.ccbi", tabs);
        writeLayout("RecentGames_Popup.ccbi", R"(
Node
  size 900 600
  Node 1
    size 900 600
    Menu 1
      MenuItem 1
    Node 2
      size 600 300
    Node 3
end
)");
        // The paths for NewGamesTab start at that tab's own page, not at the root: "3,1" is the
        // button in Menu 3 of the third page.
        configure(R"({"Popups": {
            "RecentGames": {"TagPaths": {"MainContainer": "1", "CloseBtn": "1,1", "RecentGamesContainer": "2",
                                         "HintLabelContainer": "3"}},
            "FavouriteGamesPopup": {"InterfaceFileName": "tabs.ccbi", "TagPaths": {"TabsMenu": "1,1", "PagedNode": "1,2",
                "NewGamesTab": {"GameIconNode": "1", "TextLabelsNode": "2", "PlayNowButton": "3,1"}}},
            "MiniLobbyPopup": {"InterfaceFileName": "tabs.ccbi", "FreeSpinsCountFormat": "%d spins",
                "GamesCountFormat": "%d games", "TagPaths": {"TabsMenu": "1,1", "PagedNode": "1,2",
                "LocksOverlayNode": "1,3", "GameCountsNode": "1,4", "FreeSpinsCountLabel": "1"}}}})");
        IocContainer::sharedInstance()->getLobbyEngine()->setDelegate(lobby);
    }

    // Hands the popup to the manager without animation and then lets time pass, so that it is on
    // screen when the caller gets it.
    template <class Popup>
    Popup* present(Popup* popup) {
        manager->presentPopupLayer(popup, false);
        step(0.5f, 2);
        return popup;
    }
    // Gives an empty string when no source has been set, so that a check fails instead of
    // crashing.
    std::string source() const {
        const auto* text =
            IocContainer::sharedInstance()->getVizidTracker()->getEventData("opengame")->get<String>("Source");
        return text ? text->getText() : "";
    }

    StrongPointer<Lobby> lobby = engine::autoreleased(new Lobby);
};

/// Notes what was chosen.
struct Chooser : engine::Object, GameIconsCollectionDelegate {
    void gameSelectorLayerSelectedGameZone(GameZone* zone, GameZoneStatus, int) override {
        // A missing game is written as -1, which tells a closed popup from a chosen game.
        heard += std::to_string(zone ? zone->getZoneId() : -1) + " ";
    }
    std::string heard;
};

}  // namespace

TEST_F(GameListPopups, recentGamesStandInARowAndOpen) {
    auto* recent = IocContainer::sharedInstance()->getRecentGamesService();
    auto *first = makeZone(5), *second = makeZone(6);
    setGames({first, second});
    // The latest game comes first: 5, 77, 6 gives 6 and then 5. The unknown 77 is left out and
    // leaves no hole in the row.
    recent->addRecentGameId(5);
    recent->addRecentGameId(77);  // the server has taken it away
    recent->addRecentGameId(6);
    auto* popup = present(RecentGamesPopupLayer::create());
    const auto icons = popup->getGameZoneLayers()->all<GameSelectorItemLayer>();
    ASSERT_EQ(icons.size(), 2u);
    EXPECT_EQ(icons[0]->getGameZone(), second);
    // The row fills from the left in steps of 200. Two icons spread evenly over the container's
    // 600 would stand at 150 and 450.
    EXPECT_FLOAT_EQ(icons[0]->getPositionX(), 100);
    EXPECT_FLOAT_EQ(icons[1]->getPositionX(), 300);
    EXPECT_FALSE(popup->getHintLabelContainer()->isVisible());

    // A locked game opens nothing and leaves the popup open; an available one is opened and closes
    // it.
    popup->gameIconSelected(first, GameZoneStatus::Locked, nullptr);
    EXPECT_TRUE(lobby->opened.empty());
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 1);
    popup->gameIconSelected(first, GameZoneStatus::Available, nullptr);
    EXPECT_EQ(lobby->opened, std::vector{5L});
    EXPECT_EQ(source(), "Recent");
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 0);
}

TEST_F(GameListPopups, thePlayerWhoHasPlayedNothingIsTold) {
    // With no recent games the hint takes the place of the icons.
    setGames({});
    EXPECT_TRUE(present(RecentGamesPopupLayer::create())->getHintLabelContainer()->isVisible());
}

TEST_F(GameListPopups, theSmallLobbyTellsItsOwnerOnce) {
    setGames({makeZone(5)});
    // One round chooses a game and the other closes the popup, and each has a new owner with an
    // empty record.
    for (const bool chooses : {true, false}) {
        const StrongPointer<Chooser> owner = engine::autoreleased(new Chooser);
        GameIconsCollectionDelegate* delegate = owner;
        auto* popup = present(MiniLobbyPopupLayer::create(delegate));
        popup->onTabSwitched(2);
        if (chooses)
            popup->gameSelectorLayerSelectedGameZone(makeZone(5), GameZoneStatus::Available, 0);
        else
            popup->dismissSelf();
        // Comes after the popup has already answered, so game 6 must not show up in what the owner
        // heard.
        popup->gameSelectorLayerSelectedGameZone(makeZone(6), GameZoneStatus::Available, 0);
        EXPECT_EQ(owner->heard, chooses ? "5 " : "-1 ");
        EXPECT_EQ(source(), "ClassicSlots");
        EXPECT_EQ(manager->getPopupsInQueueNumber(), 0);
    }
}

TEST_F(GameListPopups, freeSpinsHaveToBePlaced) {
    setGames({makeZone(5), makeZone(6)});
    const StrongPointer<Chooser> owner = engine::autoreleased(new Chooser);
    GameIconsCollectionDelegate* delegate = owner;
    // The 5 is the number of free spins. With spins to place, the back button may not close the
    // popup.
    auto* popup = present(MiniLobbyPopupLayer::create(MiniLobbyPopupMode::Plain, 5, delegate));
    EXPECT_FALSE(popup->isAllowedToDismissByAndroidHWBackButton());
    EXPECT_STREQ(popup->getFreeSpinsCountLabel()->getString(), "5 spins");
    const auto* overlays = popup->getLocksOverlayNode()->getChildren();
    // Only the second tab is closed off: its overlay is shown, and below the tab itself counts as
    // hidden.
    for (unsigned i = 0; i < overlays->count(); ++i)
        EXPECT_EQ(overlays->at<engine::Node>(i)->isVisible(), i == 1) << i;
    EXPECT_TRUE(popup->getTabsContentController()->isTabHidden(1));
    // Closed from code while its owner still exists, although the back button was refused.
    popup->dismissSelf();
}

TEST_F(GameListPopups, favouritesAreAddedToTheChosenSlot) {
    setGames({makeZone(5), makeZone(6)});
    auto* service = IocContainer::sharedInstance()->getRemoteEngineServices()->getFavouriteGamesService();
    // Game 5 is the one favourite at the start.
    service->init(FavouriteGamesList::create(Array::create({String::create("5")}), 3));
    auto* popup = present(FavouriteGamesPopupLayer::create());
    // The test makes a tab of its own on the popup's first page, with the popup as its delegate,
    // so that it can call the tab's handlers directly.
    auto* page = TabsContentController::getTabSpecificNode(popup->getPagedNode(), 0);
    FavouriteGamesTab::Delegate* delegate = popup;
    const StrongPointer<FavouriteGamesTab::Favourites> tab =
        FavouriteGamesTab::Favourites::create(page, popup->getConfiguration(), delegate);

    // No game at place 2 means an empty slot was tapped. The tab keeps that place until a game has
    // been chosen.
    tab->gameSelectorLayerSelectedGameZone(nullptr, GameZoneStatus::ComingSoon, 2);
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 2) << "the player chooses a game";
    // With the choice still open, a long touch does not start the removal of a game.
    tab->gameSelectorLayerLayerLongTouch(makeZone(5));
    EXPECT_FALSE(tab->isGameZoneInRemoveMode(makeZone(5)));
    // The place given here is -1, yet the game lands at 2, the slot tapped before.
    tab->gameSelectorLayerSelectedGameZone(makeZone(6), GameZoneStatus::Locked, -1);
    EXPECT_EQ(service->getGameZoneIndex(6), 2);
    // The tab's policy lets a favourite be played, even though it was passed in as locked.
    EXPECT_EQ(tab->gameRulePolicyForCollection(nullptr)->getGameZoneStatus(makeZone(6)), GameZoneStatus::Available);

    // With the choice made, a long touch does start the removal mode. A tap on the game then opens
    // nothing, and removing the game ends the mode.
    tab->gameSelectorLayerLayerLongTouch(makeZone(6));
    EXPECT_TRUE(tab->isGameZoneInRemoveMode(makeZone(6)));
    tab->gameSelectorLayerSelectedGameZone(makeZone(6), GameZoneStatus::Available, 2);
    EXPECT_TRUE(lobby->opened.empty());
    tab->gameSelectorLayerRemovedGameZone(makeZone(6), 2);
    EXPECT_FALSE(service->contains(6));
    EXPECT_FALSE(tab->isGameZoneInRemoveMode(makeZone(6)));
}

TEST_F(GameListPopups, theNewestGameIsDescribed) {
    auto* zone = makeZone(5);
    zone->getZoneData()->setFeatured(-1);
    setGames({zone});
    // Set before the popup is created, which fills the page of the new game from it.
    setConfigured("NewGameText", R"({"ZoneId": 5, "Text": ["Ride!", 7]})");
    auto* popup = present(FavouriteGamesPopupLayer::create());
    const auto* tabs = popup->getTabsContentController();
    EXPECT_FALSE(tabs->isTabLocked(0));
    EXPECT_FALSE(tabs->isTabLocked(2));
    EXPECT_TRUE(tabs->isTabLocked(3)) << "no game is featured";
    const auto* labels =
        NodeUtils::getChildByTagPath(TabsContentController::getTabSpecificNode(popup->getPagedNode(), 2), 2, -1);
    std::string texts;
    for (auto* label : labels->getChildren()->all<engine::Label>())
        texts += std::string(label->getString()) + "|";
    // There are three labels for two entries. The 7 is not a string and gives the placeholder, and
    // the label without an entry is left empty, hence the two bars at the end.
    EXPECT_EQ(texts, "Ride!|--not-a-string--||");
}
