/*
 * Checks the slot icon, whose nodes come from a layout file and are found through tag paths in the
 * configuration. The fixture writes both before it builds an icon, because the icon needs them at
 * creation. Tests then vary status, download state, fill mode and remove mode, and compare the
 * names of the visible nodes and what the owner heard.
 */
#include "Classes/Lobby/GameSelector/GameSlotIconLayer.h"

#include "Tests/Classes/Lobby/GameSelector/GameIcons.h"

namespace {

struct GameSlotIcon : GameIcons {
    GameSlotIcon() {
        // The numbers are tags and the indentation gives the parent, so the path "5,2" in the
        // configuration below means the child with tag 2 inside the node with tag 5.
        writeLayout("icon.ccbi", R"(
Node
  size 100 60
  Node 1
  Node 2
  Node 3
  Node 4
    Label 1
  Node 5
    Label 1
    Label 2
  Node 6
    size 80 10
    Sprite 1
    Label 2
    Node 3
  Node 7
  Menu 8
    position 0 0
    MenuItem 1
      size 10 10
end
)");
        configure(
            R"({"Lobby": {"GameSlotIcon": {"InterfaceFileName": "icon.ccbi", "ContentNodeScale": "2", "TagPaths": {
            "EmptyBackgroundSprite": "1", "GameLogoContainer": "2", "AddOverlayNode": "3", "TickerOverlayNode": "4",
            "UnlockOverlayNode": "5", "UnlockTitleLabel": "5,1", "UnlockLevelLabel": "5,2",
            "DownloadOverlayNode": "6", "DownloadProgressSprite": "6,1", "DownloadPercentageLabel": "6,2",
            "DownloadProgressTip": "6,3", "RemoveOverlayNode": "7", "RedRemoveButton": "8,1"}}}})");
        // With games not built in, an available one shows its download overlay, which the download
        // test works on.
        policy->builtIn = false;
    }

    GameSlotIconLayer* show(GameZone* zone) {
        icon = GameSlotIconLayer::create(nullptr, zone, policy, owner);
        scene->addChild(icon);
        step();
        return icon;
    }
    std::string shown() const {
        std::string names;
        // Names come out in this fixed order, whatever the order in which nodes were shown. A node
        // counts by its own visibility flag.
        for (const auto& [name, node] :
             std::initializer_list<std::pair<const char*, engine::Node*>>{{"empty", icon->getEmptyBackgroundSprite()},
                                                                          {"logo", icon->getGameLogoContainer()},
                                                                          {"add", icon->getAddOverlayNode()},
                                                                          {"ticker", icon->getTickerOverlayNode()},
                                                                          {"lock", icon->getUnlockOverlayNode()},
                                                                          {"download", icon->getDownloadOverlayNode()},
                                                                          {"remove", icon->getRemoveOverlayNode()}})
            if (node->isVisible())
                names += (names.empty() ? "" : " ") + std::string(name);
        return names;
    }

    GameSlotIconLayer* icon = nullptr;
};

}  // namespace

TEST_F(GameSlotIcon, showsWhatStandsBetweenThePlayerAndTheGame) {
    using enum GameZoneStatus;
    // An available game that isn't built in shows the download in place of the ticker; a locked or
    // coming one keeps the ticker and adds the lock. The "12%" comes from the minimum rank of 12
    // set by makeZone.
    struct {
        GameZoneStatus status;
        bool isBuiltIn;
        const char* shown;
        const char* unlockText;
    } cases[] = {{Available, true, "logo ticker", "???"},
                 {Available, false, "logo download", "???"},
                 {Locked, true, "logo ticker lock", "12%"},
                 {ComingSoon, true, "logo ticker lock", "12%"}};
    for (const auto& [status, isBuiltIn, nodes, text] : cases) {
        // Status and built-in flag must be set before show, which builds a fresh icon from them.
        policy->statuses[7] = status;
        policy->builtIn = isBuiltIn;
        show(makeZone(7));
        EXPECT_EQ(shown(), nodes) << static_cast<int>(status);
        EXPECT_STREQ(icon->getUnlockLevelLabel()->getString(), text);
        EXPECT_EQ(icon->getUnlockTitleLabel()->isVisible(), status != ComingSoon);
    }
}

TEST_F(GameSlotIcon, followsTheDownload) {
    show(makeZone(7));
    icon->updateDownloadingBar(GameIconDisplay::DownloadingState::Downloading, 45, nullptr);
    EXPECT_STREQ(icon->getDownloadPercentageLabel()->getString(), "45%");
    // The tip moves along the overlay, which is 80 wide: 45 percent of 80 is 36.
    EXPECT_FLOAT_EQ(icon->getDownloadProgressTip()->getPositionX(), 36);
    // No percentage is passed here, so the paused bar takes over the 45 reached before. Going back
    // to NotDownloaded sets the bar to 0.
    icon->updateDownloadingBar(GameIconDisplay::DownloadingState::Paused);
    EXPECT_FLOAT_EQ(icon->getDownloadProgressTimer_OnPause()->getPercentage(), 45);
    icon->updateDownloadingBar(GameIconDisplay::DownloadingState::NotDownloaded);
    EXPECT_FLOAT_EQ(icon->getDownloadProgressTimer_Default()->getPercentage(), 0);
}

TEST_F(GameSlotIcon, takesGamesInAndAway) {
    // The layout of 100 by 60 is doubled by ContentNodeScale.
    EXPECT_EQ(show(nullptr)->getContentSize(), engine::Size(200, 120));
    EXPECT_EQ(shown(), "empty logo");
    tap({100, 60});
    // An empty slot still reports a tap, with no zone, which the owner notes as -1, and with
    // status 3.
    EXPECT_EQ(owner->take(), "selected -1:3 ");
    icon->setCanBeFilled(true, true);
    EXPECT_EQ(shown(), "empty add");

    icon->setCanBeFilled(false, false);
    icon->setGameZone(makeZone(7));
    icon->setInRemoveMode(true, true);
    // Remove mode hides the ticker and download overlays.
    EXPECT_EQ(shown(), "empty logo remove");
    // In remove mode a tap in the middle of the icon does nothing. The next one hits the small
    // button at the layout's origin and removes the game.
    tap({100, 60});
    EXPECT_EQ(owner->take(), "");
    tap({10, 10});
    EXPECT_EQ(owner->take(), "removed 7 ");
}
