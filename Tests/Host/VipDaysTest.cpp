/*
 * Checks what VIP time brings a player: open machines, coins for spinning, an extension and an
 * offer to buy more. Each test opens a casino with a player of a certain kind before start()
 * launches the application. Days pass by moving engine::Clock, not by waiting. Results are read
 * from the client's models, from the texts on the screen or straight from the server.
 */
#include "Classes/Features/OpeningGames/GameRulePolicy.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Engine/Base/Clock.h"
#include "Tests/Host/Visit.h"

namespace {

/// A new player, who is a VIP for a while.
struct VipDays : Visit {
    void enterAsNewPlayer() {
        host::openCasino(server, "Content/Server", 1, "new");
        start();
    }
    // Gives ComingSoon also when no zone has this name, so a misspelt name fails both the
    // Available and the Locked check.
    static GameZoneStatus statusOf(const char* game) {
        for (auto* zone : locator()->getGamesModel()->getGamesBundle()->getSortedGamesZones()->all<GameZone>())
            if (zone->getName()->getText() == game)
                return locator()->getGameRulePolicy()->getGameZoneStatus(zone);
        return GameZoneStatus::ComingSoon;
    }
    // Asks the server directly, without the screen. The returned player is the one in the spin's
    // answer, as he was before the reward was settled.
    Json play() {
        constexpr int luckyDice = 130;
        const Json spin = server.ask("PlayLottery", {luckyDice, 1, 1, nullptr});
        server.ask("SettleGameLotteryReward", {luckyDice, nullptr});
        return spin["PlayerZone"]["Player"];
    }
    // The benefit is itself a JSON text inside the JSON answer, so it is parsed a second time.
    // Without the benefit the result is 0.
    double secondsAsVip() {
        const Json player = server.ask("PullGamePlayer", Json::array());
        const Json benefits = player.value("ActiveBenefits", Json::object());
        return benefits.contains("VIPMembership")
                   ? Json::parse(benefits["VIPMembership"].get<std::string>())["SecondsLeft"].get<double>()
                   : 0;
    }
    /// With the next answers that tell of the player.
    bool hears(std::string_view text) const {
        // Asks for the player at most five times, with 5 seconds after each for a popup to appear.
        for (int answers = 0; answers < 5 && !player.findText(text); ++answers) {
            locator()->getLobbyEngine()->pullPlayer();
            player.wait(5);
        }
        return player.findText(text);
    }
};

}  // namespace

TEST_F(VipDays, allMachinesAreOpenWhileTheyLast) {
    enterAsNewPlayer();
    EXPECT_EQ(statusOf("wonderland"), GameZoneStatus::Available) << "which opens at level 6 otherwise";
    constexpr double twoDays = 2 * 86400;
    host::endLibrary();
    engine::Clock::advance(twoDays);
    // Starts again without openCasino, so the server isn't set up anew and the player is two days
    // older.
    start();
    EXPECT_EQ(statusOf("wonderland"), GameZoneStatus::Locked);
}

TEST_F(VipDays, coinsComeWithEveryFiftySpins) {
    enterAsNewPlayer();
    int gifts = 0;
    // Gifts may come only in rounds 50 and 100, which makes two.
    for (int round = 1; round <= 100; ++round) {
        const Json player = play();
        for (const Json& message : player["Messages"])
            if (message["Data"]["Type"] == "FreeCoinsPerSpin") {
                ++gifts;
                EXPECT_EQ(round % 50, 0);
                EXPECT_EQ(message["Data"]["Rewards"][0]["ActualRewardValue"], 20000);
            }
    }
    EXPECT_EQ(gifts, 2);
}

TEST_F(VipDays, theyAreExtendedOnce) {
    host::openCasino(server, "Content/Server", 1, "greeted", {"vip_trial"});
    start();
    EXPECT_TRUE(closesAll());
    engine::Clock::advance(400);
    EXPECT_TRUE(hears("You won")) << testing::PrintToString(player.read());
    EXPECT_TRUE(sees("1 hour"));
    EXPECT_GT(secondsAsVip(), 3600);
}

TEST_F(VipDays, thenMoreOfThemAreSold) {
    host::openCasino(server, "Content/Server", 1, "greeted", {"vip_last_minutes"});
    start();
    EXPECT_TRUE(closesAll());
    engine::Clock::advance(120);
    EXPECT_TRUE(hears("Stay a VIP")) << testing::PrintToString(player.read());
    EXPECT_TRUE(taps("Stay a VIP"));
    // A day has 86400 seconds; the bound leaves 400 for what passes meanwhile. The server is asked
    // again until the purchase shows.
    EXPECT_TRUE(soon([&] { return secondsAsVip() > 86000; })) << secondsAsVip();
    EXPECT_TRUE(closesAll());
    // 25 hours, an hour more than a day.
    engine::Clock::advance(90000);
    EXPECT_TRUE(hears("Your VIP time is over")) << testing::PrintToString(player.read());
}
