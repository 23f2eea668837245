/*
 * Plays the bonus of six masks by touching places on the screen, and compares what the server was
 * asked to settle with the state of the round. start() opens the scene with one step that holds
 * all the guests, and gets past the welcome popup unless an earlier game is recovered. touch()
 * then opens masks, and guests appear in the order of the list, not of the masks. Three guests of
 * one name end the round.
 */
#include "Classes/Games/ZivedozOzezi/ZivedozOzeziBonusSceneLayer.h"

#include "Tests/Classes/GUI/BonusStage.h"

using engine::Node;
using engine::Point;

namespace {

/// Six masks in a row, each 40 × 40, and no more of the game than it needs.
struct ZivedozOzeziBonus : BonusStage {
    struct Game : ZivedozOzeziBonusSceneLayer {
        // Lets a test cut the connection after the scene has been built.
        bool isOfflineAndNotSemiOfflineMode() const override { return isOffline; }
        bool isOffline = false;
    };

    ZivedozOzeziBonus() {
        std::string layout = "Node\n  size 1136 640\n  Node 1\n";
        // Mask 1 stands at x = 100, mask 6 at 600; touch() counts on this spacing and on the size
        // of 40.
        for (int mask = 0; mask < 6; ++mask)
            layout += "    Node\n      position " + std::to_string(100 * (mask + 1)) +
                      " 100\n      Node 500\n        size 40 40\n";
        writeLayout("bonus.ccbi", (layout + "  Node 2\n    Label 1\n      font Arial\n    SpriteMenuItem 3\n"
                                            "      size 40 20\nend\n")
                                      .c_str());
        writeSettings(R"({"InterfaceFileName": "bonus.ccbi", "TagPath": {"SelectionItemsContainer": "1",
            "SummaryPopupPage": "2", "SummaryWinLabel": "1", "ExitBonusGameBtn": "3"}})");
    }
    Game* start(const std::vector<Option>& guests) {
        auto* game = open<Game>({{guests}});
        // A recovered game goes on by itself; a new one waits for this call before masks can be
        // opened.
        if (!game->shouldRecoverState())
            game->didShowWelcomePopup();
        step(0.05f, 40);
        return game;
    }
    // Masks count from 1. The point lies 20 inside the mask both ways: for mask 3 it is (320,
    // 120), the middle of a square that begins at (300, 100). A swipe that ends where it began is
    // a tap.
    void touch(const Game* game, int mask) {
        const Point place =
            game->getMainBonusLayer()->convertToWorldSpace({100.0f * static_cast<float>(mask) + 20, 120});
        swipe(place, place);
        step(0.05f, 10);
    }
};

const char *lady = "ZivedozOzeziBonus1", *king = "ZivedozOzeziBonus6";

}  // namespace

TEST_F(ZivedozOzeziBonus, endsWithTheThirdOfAKind) {
    auto* game = start({{lady, 5}, {king, 20}, {lady, 5}, {lady, 5}, {king, 20}});
    // The second tap on mask 1 must not use up a guest, so these four taps bring lady, king and
    // lady.
    for (const int mask : {1, 1, 6, 3}) {
        EXPECT_TRUE(game->isNewRoundStarted()) << mask;
        touch(game, mask);
    }
    EXPECT_EQ(server->settled, (std::vector<std::pair<long, int>>{{0, 0}, {1, 0}, {2, 0}})) << "one mask was open";
    touch(game, 2);
    EXPECT_FALSE(game->isNewRoundStarted());
    // The third lady pays her 5 once, not three times, and the king's 20 is lost.
    EXPECT_EQ(game->getWinValue(), 5);
    // The round is over, so this tap must leave the four settled guests as they are.
    touch(game, 4);
    EXPECT_EQ(server->settled.size(), 4u);
}

TEST_F(ZivedozOzeziBonus, goesOnAfterARestart) {
    // The guests marked true were met before the restart. One lady and one king decide nothing
    // yet, so the round is open, and the win reads 20 rather than the sum of 25.
    auto* game = start({{lady, 5, true}, {king, 20, true}, {king, 20}, {lady, 5}});
    EXPECT_EQ(game->getWinValue(), 20);
    EXPECT_TRUE(game->isNewRoundStarted());
}

TEST_F(ZivedozOzeziBonus, showsItsEndAfterARestart) {
    auto* game = start({{lady, 5, true}, {lady, 5, true}, {lady, 5, true}, {king, 20}});
    EXPECT_FALSE(game->isNewRoundStarted());
    game->getExitBonusGameBtn()->activate();
    step(0.05f, 10);
    // The local game hides the fixture's member of that name, which counts the endings.
    EXPECT_EQ(this->game->endings, 1);
}

TEST_F(ZivedozOzeziBonus, keepsTheMaskClosedWithoutAConnection) {
    auto* game = start({{lady, 5}, {lady, 5}});
    game->isOffline = true;
    // The tap is refused before anything is settled, and the round stays open for another try.
    touch(game, 1);
    EXPECT_TRUE(server->settled.empty());
    EXPECT_TRUE(game->isNewRoundStarted());
}
