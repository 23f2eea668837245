/*
 * Plays the popups of several campaigns turn after turn and checks that each prize reaches the
 * server's coins and then the client's. `openCasino` sets up the server for one occasion, `start`
 * brings the player in and `playPopup` presses the popup through, while `playRounds` earns
 * progress by asking the server directly. `endLibrary` ends a pass before the next `start`.
 */
#include "Tests/Host/Visit.h"

namespace {

/// Days with a campaign: its board games, hunts and puzzles are played as they come.
struct CampaignDays : Visit {
    void openCasino(const char* occasion) { host::openCasino(server, "Content/Server", 1, "greeted", {occasion}); }
    /// In another game.
    void playRounds(int rounds, int bet) {
        constexpr int luckyDice = 130, lines = 5;
        for (int round = 0; round < rounds; ++round) {
            server.ask("PlayLottery", {luckyDice, bet, lines, nullptr});
            // Until a round is settled, the server answers the same call with the same round, so
            // the loop would not get on.
            server.ask("SettleGameLotteryReward", {luckyDice, nullptr});
        }
    }
    /// Presses whatever leads on in the popup, and the back key when nothing else does.
    void playPopup() {
        // Without this wait `goOn` could find the player free before the popup has come, and end
        // at once.
        ASSERT_TRUE(soon([] { return !isFree(); }));
        int looksInVain = 0;
        const auto goOn = [&] {
            constexpr float widestCross = 60;
            const auto buttons = player.getButtons();
            // Narrow buttons, such as a cross, are passed over, so that the popup is played and
            // not closed.
            const auto button = std::ranges::find_if(
                buttons, [](const auto& one) { return one.node->getContentSize().width > widestCross; });
            // Counts looks in a row without a wide button. The fourth one presses the back key, so
            // a short animation between two buttons doesn't close the popup.
            looksInVain = button == buttons.end() ? looksInVain + 1 : 0;
            if (button != buttons.end())
                player.tap(button->node);
            else if (looksInVain > 3)
                player.pressBack();
            player.wait(3);
            return isFree();
        };
        EXPECT_TRUE(waitFor(goOn, 0.1f, 30)) << testing::PrintToString(player.read());
    }
};

}  // namespace

TEST_F(CampaignDays, everyTurnPaysItsPrizes) {
    const struct {
        const char* occasion;
        std::vector<double> prizes;  // of the turns
    } games[] = {{"treasure_cruise", {5000, 10000}},
                 {"treasure_map", {500, 0, 800, 5000}},
                 {"island_voyage", {2600, 10000, 20400}},  // by level
                 {"word_wheel", {0, 0, 4000, 132500}}};
    for (const auto& [occasion, prizes] : games) {
        // Opened once for all turns of an occasion, so that the progress on the server lasts from
        // one start to the next.
        openCasino(occasion);
        for (const double prize : prizes) {
            start();
            const double before = serversCoins();
            playPopup();
            EXPECT_TRUE(soon([&] { return serversCoins() == before + prize; }))
                << occasion << ": " << serversCoins() - before << " in place of " << prize;
            EXPECT_TRUE(soon([&] { return coins() == serversCoins(); })) << occasion << ": " << coins();
            // Earns the next turn. It comes after the checks, because stakes and wins would change
            // the coins they compare.
            playRounds(15, 1);
            host::endLibrary();
        }
    }
}

TEST_F(CampaignDays, aGoalIsPaidOnTheBoardToo) {
    for (const char* occasion : {"cruise_race", "treasure_race"}) {
        openCasino(occasion);
        // The rounds come before the start here, so the goal has been worked for by the time the
        // popup opens.
        playRounds(11, 400);
        start();
        const double before = serversCoins();
        playPopup();
        // The amount is left open: the server must have paid something, and the client must show
        // the same balance.
        EXPECT_TRUE(soon([&] { return serversCoins() > before && coins() == serversCoins(); }))
            << occasion << ": " << serversCoins() - before << ", " << coins();
        host::endLibrary();
    }
}
