/*
 * Checks features of slot machines on a sample game whose JSON each test writes: bought reels,
 * free rounds, and the choices, picks and bonuses that go with them. `open` has to come first, as
 * it builds a content folder with the sample in it and opens the casino there. `spin` and `settle`
 * then take turns, since a round stays current until it is settled, and `reopen` shows what a
 * returning player finds.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "Host/Server/Casino.h"
#include "Host/Server/GameServer.h"
#include "Tests/Engine/Files/TemporaryFolder.h"

using Json = host::GameServer::Json;

namespace {

constexpr int zone = 901, bet = 10, lines = 20;

/// A casino with one more game, whose entry a test writes.
struct CasinoWithASample : testing::Test {
    void open(const char* entry, const char* bonus = "[]") {
        // All but the server's part is only linked. The target is made absolute, as a relative one
        // would be looked up from the temporary folder.
        for (const auto& file : std::filesystem::directory_iterator("Content"))
            if (file.path().filename() != "Server")
                std::filesystem::create_directory_symlink(std::filesystem::absolute(file),
                                                          folder / file.path().filename());
        // A real copy, because the sample files are written into it and must not end up in the
        // shared content.
        std::filesystem::copy("Content/Server", folder / "Server", std::filesystem::copy_options::recursive);
        std::ofstream(folder / "Server/SlotMachines/sample.json") << entry;
        std::ofstream(folder / "Server/BonusGames/sample.json") << bonus;
        // The id has to equal `zone`, by which all calls of the fixture name the game.
        std::ofstream(folder / "Server/Zones/sample.json") << R"({"ZoneId": 901, "ZoneData": {}})";
        openCasino(server, (folder / "Server").string(), 5);
        server.ask("OpenZone", Json::array({zone}));
    }

    Json spin(const std::string& wish = "", Json options = Json::object()) {
        // The options are this method's own copy, so a caller can use his again without the wish
        // in them.
        options["DeveloperManipulation"] = wish;
        return server.ask("PlayLottery", {zone, bet, lines, options.dump()});
    }
    void settle() { server.ask("SettleGameLotteryReward", Json::array({zone})); }
    double getCoins() { return server.ask("PullGamePlayer", Json::array())["Credits"]; }
    Json reopen() { return server.ask("OpenZone", Json::array({zone}))["PlayerZone"]; }

    const TemporaryFolder temporary;
    // Declared after `temporary`, from which it is initialised. The server comes last and is
    // destroyed first, while the folder is still there.
    const std::filesystem::path folder = temporary.path("");
    host::GameServer server;
};

}  // namespace

TEST_F(CasinoWithASample, takesWhatThePlayerHasBoughtWithTheStake) {
    open(R"({"Features": {"BoughtWildReels": {"Item": "Reels"}, "ExtraReel": {"IsBought": true, "Symbol": "Icon1",
             "Multipliers": {"2": 1}, "Chance": 0}}, "PayTable": [{"Item": "Reels", "Name": "13", "Value": 40}]})");
    const double before = getCoins();
    const Json answer = spin("", {{"UserFeatures", "WildReels:13"}, {"UserFeatureActivation", true}});
    // Three things are paid at the bet of 10: the 20 lines, 40 for the reels named 13, and the
    // extra reel at the price of the lines again. That makes 10 × 80 = 800, and no win is in the
    // balance before the settlement.
    EXPECT_EQ(getCoins(), before - bet * (lines + 40 + lines));
    EXPECT_EQ(answer["Data"]["WildReels"], "13");
    EXPECT_EQ(answer["Data"]["PlayerActivatedFeature"], true);
    // The extra reel has a chance of 0 and 2 as its sole multiplier, so this shows that the bought
    // one was at work.
    EXPECT_EQ(answer["RoundMultiplier"], 2);
    settle();
    EXPECT_EQ(getCoins(), before - bet * (lines + 40 + lines) + answer["WinValue"].get<double>() +
                              answer["BoosterWinValue"].get<double>());
}

TEST_F(CasinoWithASample, keepsBoughtReelsInFreeRounds) {
    open(R"({"Features": {"BoughtWildReels": {"Item": "Reels"}}})");
    Json answer = spin("FreeRounds", {{"UserFeatures", "WildReels:1"}});
    settle();
    const Json others = {{"UserFeatures", "WildReels:0123"}};
    // Both free rounds must show reel 1, which the paid round bought, whether the options are
    // missing or name four reels.
    for (const Json& options : {Json::object(), others}) {  // the game was closed meanwhile, or wants more
        answer = spin("", options);
        EXPECT_EQ(answer["Data"]["WildReels"], "1");
        settle();
    }
}

TEST_F(CasinoWithASample, multipliesTheFreeRoundsOfABoughtReelByWhatItShowed) {
    open(R"({"Features": {"ExtraReel": {"IsBought": true, "Symbol": "Icon1", "LastsInFreeRounds": true,
             "Multipliers": {"2": 1, "3": 1, "5": 1}, "Chance": 0}}})");
    const Json options = {{"UserFeatureActivation", true}};
    // The second pass buys nothing, to show that the multiplier of the first doesn't stay with the
    // player.
    for (const bool isBought : {true, false}) {
        Json answer = spin("FreeRounds", isBought ? options : Json::object());
        // Kept before the loop overwrites `answer`. If the bought reel showed 5, each free round
        // is multiplied by 10; without it, by 2.
        const int expected = isBought ? answer["RoundMultiplier"].get<int>() : 1;
        while (answer["PlayerZone"]["ScatterCredits"] > 0) {
            settle();
            answer = spin();
            EXPECT_EQ(answer["RoundMultiplier"], 2 * expected) << "free rounds double all wins";
        }
        // Settles the last free round, so that the next pass begins with a round of its own.
        settle();
    }
}

TEST_F(CasinoWithASample, bringsTheFreeRoundsOfThePlayersChoiceOnce) {
    open(R"({"Features": {"FreeRounds": {"Choices": {"SampleIcon1": {"Rounds": 10, "Multiplier": 3},
                                                     "SampleIcon2": {"Rounds": 5, "Multiplier": 6}}}}})");
    const Json won = spin("FreeRounds");
    EXPECT_EQ(won["ScatterFreeGames"], 0);
    EXPECT_EQ(reopen()["State"]["Guid"], won["Guid"]) << "he has still to choose";
    // The choice is sent twice, as after a lost answer, and must leave 5 rounds both times and not
    // add up to 10.
    for (int attempt = 0; attempt < 2; ++attempt) {
        const Json chosen = server.ask("UpdateLotteryCardProperties", {zone, "ScatterSubIconChosen", {"SampleIcon2"}});
        EXPECT_EQ(chosen["PlayerZone"]["ScatterCredits"], 5);
        EXPECT_EQ(chosen["PlayerZone"]["PlayerZoneData"]["ScatterMultiplier"], 6);
    }
    EXPECT_FALSE(reopen().contains("State"));
    EXPECT_EQ(spin()["RoundMultiplier"], 6);
}

TEST_F(CasinoWithASample, keepsThePicksForFreeRoundsUntilTheyAreMade) {
    // The lists hold one value each, so the picks can only end in 7 rounds with a multiplier of 4.
    open(R"({"Features": {"FreeRounds": {"Picks": {"Rounds": [7], "Multipliers": [4], "LastStatus": 2}}}})");
    EXPECT_EQ(spin("FreeRounds")["Scatter"]["RoundChosenMultiplier"], 4);
    // The picks end with status 2, the `LastStatus` above. A 4 is stored but leaves them open, so
    // the statuses aren't compared by size.
    server.ask("SetStateField", {zone, "Scatter.ScatterStatus", 4});
    EXPECT_EQ(reopen()["State"]["Scatter"]["ScatterStatus"], 4);
    server.ask("SetStateField", {zone, "Scatter.ScatterStatus", 2});
    const Json opened = reopen();
    EXPECT_FALSE(opened.contains("State"));
    EXPECT_EQ(opened["ScatterCredits"], 7);
    EXPECT_EQ(spin()["RoundMultiplier"], 4);
}

TEST_F(CasinoWithASample, paysABonusOfFreeRoundsWithTheirMultiplier) {
    open(R"({"Features": {"FreeRounds": {"Multiplier": 3},
                          "Bonus": {"Symbols": 3, "Game": "sample", "GameInFreeRounds": "sample"}}})",
         R"([{"Decision": "Result", "Options": [{"Id": 1, "RewardType": "Multiplier", "RewardValue": 50}]}])");
    // In turn: a bonus in a paid round, 50 × 10 × 1 = 500; a round that wins free rounds and has
    // no bonus to pay; and a bonus within them, 50 × 10 × 3 = 1500.
    for (const auto& [wish, multiplier] : {std::pair("Bonus", 1), {"FreeRounds", 0}, {"Bonus", 3}}) {
        spin(wish);
        settle();
        // Read after the round is settled, so that only the bonus counts in the difference.
        const double before = getCoins();
        server.ask("SettleBonus", {zone, 1, 0});
        EXPECT_EQ(getCoins() - before, 50 * bet * multiplier) << wish;
    }
}
