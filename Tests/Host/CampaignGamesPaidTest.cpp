/*
 * Plays the first turn of four campaigns through their popups and checks the client's balance
 * against a fixed prize. `enterWith` has to come first, as it opens the casino, starts the client
 * and notes the coins; `playToTheEnd` then presses on until the player is free.
 */
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Tests/Host/Visit.h"

namespace {

/// The board games and puzzles of a campaign, as the casino brings them.
struct CampaignDays : Visit {
    void enterWith(const char* occasion) {
        host::openCasino(server, "Content/Server", 1, "greeted", {occasion});
        start();
        before = coins();
    }
    /// Presses whatever leads on, until the popup has gone.
    void playToTheEnd() {
        // The popup must have come before the loop looks, or `isFree` would end it at once.
        ASSERT_TRUE(soon([] { return !isFree(); }));
        const auto goesOn = [&] {
            // Asked before any tap, so that no button behind a closed popup is pressed.
            if (isFree())
                return true;
            constexpr float wide = 100;
            // One tap for each look: the popup may change with it, and the list of buttons would
            // no longer fit.
            for (const auto& button : player.getButtons())
                if (button.node->getContentSize().width > wide) {
                    player.tap(button.node);
                    break;
                }
            player.wait(2);
            return isFree();
        };
        EXPECT_TRUE(waitFor(goesOn, 0.1f, 200)) << testing::PrintToString(player.read());
    }
    /// He spins until the next turn is his.
    void winTurn() {
        for (int round = 0; round < 20; ++round) {
            server.ask("PlayLottery", {luckyDice, 1, 1, nullptr});
            server.ask("SettleGameLotteryReward", {luckyDice, nullptr});
        }
    }
    static constexpr int luckyDice = 101;
    double before = 0;
};

}  // namespace

TEST_F(CampaignDays, aTurnPaysWhatItShows) {
    enterWith("treasure_cruise");
    playToTheEnd();
    EXPECT_TRUE(endsWith(before + 5000)) << coins() - before;
}

TEST_F(CampaignDays, aTurnPaysWhatItShows2) {
    enterWith("treasure_map");
    playToTheEnd();
    EXPECT_TRUE(endsWith(before + 500)) << coins() - before;
}
TEST_F(CampaignDays, aTurnPaysWhatItShows3) {
    enterWith("island_voyage");
    playToTheEnd();
    EXPECT_TRUE(endsWith(before + 2600)) << coins() - before;
}
TEST_F(CampaignDays, aTurnPaysWhatItShows4) {
    enterWith("word_wheel");
    playToTheEnd();
    // The first turn of this one pays nothing, so the balance must stay as it was.
    EXPECT_TRUE(endsWith(before)) << coins() - before;
}
