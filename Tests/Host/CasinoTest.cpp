/*
 * Asks the casino's server what a client would ask and checks the answers: what is stored, what a
 * repeated call does, and when a prize is offered or paid. Each test opens its own casino, so
 * nothing carries over to another. The first one downloads over HTTP; the others call `server.ask`
 * directly. The tests that move the clock hold a `host::World` meanwhile.
 */
#include "Host/Server/Casino.h"

#include <gtest/gtest.h>

#include "Engine/Base/Clock.h"
#include "Host/Phone/HttpClient.h"
#include "Host/Server/GameServer.h"
#include "Host/World.h"

namespace {

std::string download(const host::GameServer& server, const std::string& url) {
    // The port is that of the test's own server, which is why a URL may name another host.
    return host::sendRequest({.url = url, .connectTimeout = 5, .readTimeout = 5}, server.getPort()).body;
}

}  // namespace

TEST(Casino, hasWhatTheStartNeeds) {
    host::GameServer server;
    openCasino(server, "Content/Server");
    const auto configuration =
        host::GameServer::Json::parse(download(server, "http://games.example/general_configuration.live?timestamp=1"));
    // The configured address has no scheme, so "http:" is put before it for the download.
    const std::string bundle = configuration.at("WebAssetsURL").get<std::string>() + "games_bundle.zip";
    // A ZIP archive begins with the letters PK, which tells the bundle from an error page.
    EXPECT_TRUE(download(server, "http:" + bundle + "?dataDictionaryVersion=1").starts_with("PK"));
}

TEST(Casino, keepsWhatAGameStores) {
    using Json = host::GameServer::Json;
    constexpr int zone = 106;
    host::GameServer server;
    openCasino(server, "Content/Server");
    server.ask("SetStateField", {zone, "Herd", 7});
    const Json first = server.ask("UpdateLotteryCardProperties", {zone, "ScatterSubIconChosen", {"Moon"}});
    EXPECT_EQ(first["PlayerZone"]["PlayerZoneData"]["ScatterSubIconChosen"], "Moon") << "before the first spin";
    const Json spin = server.ask("PlayLottery", {zone, 100, 20, nullptr});
    const Json again = server.ask("UpdateLotteryCardProperties", {zone, "ScatterSubIconChosen", {"Sun"}});
    // The same Guid means that storing a property has kept the current round and not begun
    // another.
    EXPECT_EQ(again["Guid"], spin["Guid"]);
    EXPECT_EQ(again["PlayerZone"]["PlayerZoneData"]["ScatterSubIconChosen"], "Sun");
    // Stored before the spin and both updates, it must have outlasted them all.
    EXPECT_EQ(again["PlayerZone"]["PlayerZoneData"]["Herd"], 7);
}

TEST(Casino, keepsThePlayersFavouriteGames) {
    using Json = host::GameServer::Json;
    host::GameServer server;
    openCasino(server, "Content/Server");
    // The list is sent as JSON text inside a parameter, but comes back as parsed JSON at the next
    // login.
    server.ask("UpdatePlayerFavoriteGames", {R"([{"ZoneId":106, "Order":2}])"});
    EXPECT_EQ(server.ask("LoginDevice", Json::array())["Player"]["FavoriteGames"],
              Json::parse(R"([{"ZoneId": 106, "Order": 2}])"));
}

TEST(Casino, givesRoundsThatFitTheGame) {
    using Json = host::GameServer::Json;
    constexpr int bet = 100;
    host::GameServer server;
    openCasino(server, "Content/Server");
    const Json bundle = server.ask("Login", Json::array())["DataDictionary"];
    const auto fewestLines = [](const Json& one, const Json& other) {
        return one["ZoneData"]["MaxCards"] < other["ZoneData"]["MaxCards"];
    };
    const Json& games = bundle["GameZones"][0]["SubZones"];
    // The game with the smallest `MaxCards` is the one most likely to be given more lines than it
    // has.
    const int zone = (*std::min_element(games.begin(), games.end(), fewestLines))["ZoneId"];
    EXPECT_FALSE(server.ask("AcceptGift", {"2", zone}).is_null());
    // The number of lines is taken from the game as it opens, so the bet below fits whichever game
    // was found.
    const int lines = server.ask("OpenZone", Json::array({zone}))["PlayerZone"]["PlayerZoneData"]["LastBetLines"];
    for (int round = 0; round < 8; ++round) {
        EXPECT_FALSE(server.ask("PlayLottery", {zone, bet, lines, nullptr}).is_null()) << round;
        // Settling makes the next call a new round; otherwise all eight would be the same one.
        server.ask("SettleGameLotteryReward", Json::array({zone}));
    }
}

TEST(Casino, greetsANewPlayerWithHisFirstCoinsOnce) {
    using Json = host::GameServer::Json;
    constexpr double day = 86400;
    const host::World world;
    host::GameServer server;
    openCasino(server, "Content/Server", 1, "new");
    const auto greets = [](const Json& player) {
        return std::ranges::any_of(player["Messages"],
                                   [](const Json& message) { return message["Name"] == "NewPlayerBenefits"; });
    };
    const auto logIn = [&] { return server.ask("LoginDevice", Json::array())["Player"]; };
    EXPECT_TRUE(greets(logIn()));
    EXPECT_FALSE(greets(logIn()));
    // Even a day later a mere pull must not bring the greeting back, as it may come while a game
    // is open.
    engine::Clock::advance(day);
    EXPECT_FALSE(greets(server.ask("PullGamePlayer", Json::array()))) << "in the middle of a game";
}

TEST(Casino, doesOnceWhatIsAskedAgainWhenTheAnswerWasLost) {
    using Json = host::GameServer::Json;
    const host::World world;
    host::GameServer server;
    openCasino(server, "Content/Server", 1);
    // Each call is sent twice with the same parameters, and the whole second answer must equal the
    // first. A round played anew would differ in its Guid.
    const std::pair<const char*, Json> calls[] = {
        {"PlayLottery", {106, 100, 20, nullptr}},
        {"PlayDynamicBonus", Json::array({"DailyBounsLoginClasicSlot"})},
        {"PlayRouletteBonus", {1, 1}},
        {"AcceptGift", {"1", 101}},
        {"ClaimCouponByGuid", Json::array({"lucky-gift"})},
    };
    for (const auto& [method, parameters] : calls) {
        const Json first = server.ask(method, parameters);
        EXPECT_FALSE(first.is_null()) << method;
        EXPECT_EQ(server.ask(method, parameters), first) << method;
    }
    // Nothing has settled the round of the table yet, so this call gives it once more. Only after
    // the settlement may the same call start another.
    const Json first = server.ask("PlayLottery", calls[0].second);
    server.ask("SettleGameLotteryReward", Json::array({106}));
    EXPECT_NE(server.ask("PlayLottery", calls[0].second)["Guid"], first["Guid"]) << "the player has got the last one";
}

TEST(Casino, offersThePrizeOfAReachedGoalUntilThePlayerHasIt) {
    using Json = host::GameServer::Json;
    constexpr int dragonNest = 101, challenge = 501, goal = 12, roundsLeft = 16;
    host::GameServer server;
    openCasino(server, "Content/Server");
    // Gathers the ids of reached goals from all messages; one without `CompletedGoals` counts as
    // having none.
    const auto offered = [](const Json& player) {
        Json goals = Json::array();
        for (const auto& message : player["Messages"])
            for (const auto& reached : message["Data"].value("CompletedGoals", Json::array()))
                goals.push_back(reached["Id"]);
        return goals;
    };
    const auto logIn = [&] { return server.ask("Login", Json::array())["Player"]; };
    EXPECT_EQ(offered(logIn()), Json::array());
    // The body sees `left` from 15 down to 0, which makes sixteen rounds, and the goal may appear
    // only in the last.
    for (int left = roundsLeft; left-- > 0;) {
        const Json spin = server.ask("PlayLottery", {dragonNest, 1, 1, nullptr});
        // `Json{goal}` is an array with one element, [12], and so can be compared with the list
        // from `offered`.
        EXPECT_EQ(offered(spin["PlayerZone"]["Player"]), left == 0 ? Json{goal} : Json::array()) << left;
        server.ask("SettleGameLotteryReward", Json::array({dragonNest}));
    }
    const Json player = logIn();
    EXPECT_EQ(offered(player), Json{goal}) << "he may have missed it";
    const Json paid = server.ask("SettleChallengeReward", {challenge, goal});
    EXPECT_EQ(paid["Credits"].get<double>() - player["Credits"].get<double>(), 40000);
    // Settling again must leave the credits as they are: the 40000 are paid once.
    EXPECT_EQ(server.ask("SettleChallengeReward", {challenge, goal})["Credits"], paid["Credits"]);
    EXPECT_EQ(offered(logIn()), Json::array());
}

TEST(Casino, paysTheWholeBonusWhenItsFirstPickIsLost) {
    using Json = host::GameServer::Json;
    // Gives the player's credits after a bonus whose picks are sent from step `first` on. World
    // and server are made anew with the same arguments, so both runs play the same round and their
    // credits can be compared.
    const auto playFrom = [](std::size_t first) {
        constexpr int zone = 116;
        const host::World world;
        host::GameServer server;
        openCasino(server, "Content/Server", 1);
        const Json steps = server.ask("PlayLottery", {zone, 100, 20, "Bonus"})["SelectionBonus"];
        // Starting at 1 leaves out the first pick, as if its call had never arrived.
        for (std::size_t step = first; step < steps.size(); ++step)
            for (const auto& option : steps[step]["Options"])
                if (option.value("IsSelected", false))
                    EXPECT_FALSE(server.ask("SettleBonus", {zone, option["Id"], step}).is_null()) << step;
        return server.ask("PullGamePlayer", Json::array())["Credits"].get<double>();
    };
    EXPECT_EQ(playFrom(0), playFrom(1));
}

TEST(Casino, multipliesABonusAsItsAnswerSaysWhenTheBoosterHasJustEnded) {
    using Json = host::GameServer::Json;
    constexpr int zone = 116;
    const host::World world;
    host::GameServer server;
    openCasino(server, "Content/Server", 1);
    const auto player = [&] { return server.ask("PullGamePlayer", Json::array()); };
    const Json mission = player()["GameData"]["BoosterMultiplierData"]["CurrentMission"];
    // Starts the mission, so its multiplier holds for the first pass of the loop.
    server.ask("UpdateBoosterMultiplierMission",
               Json::array({Json{{"MissionId", mission["Id"]}, {"Action", "start"}}.dump()}));
    // The first pass plays within the mission. At its end the clock moves on by the whole
    // duration, so the second expects a multiplier of 1.
    for (const Json& multiplier : {mission["Multiplier"], Json(1)}) {
        const Json spin = server.ask("PlayLottery", {zone, 100, 20, "Bonus"});  // the ledger compares what it is worth
        EXPECT_EQ(spin["BoosterMultiplier"], multiplier);
        server.ask("SettleGameLotteryReward", Json::array({zone}));
        // The bonus is never picked, so the round is ended by force before the next pass plays
        // another.
        server.ask("ForcedFinishRound", Json::array({zone}));
        engine::Clock::advance(mission["DurationSeconds"]);
    }
}

TEST(Casino, paysTheLastOfferButOneUntilTheLastOneComes) {
    using Json = host::GameServer::Json;
    constexpr int zone = 131, bet = 100;
    const host::World world;
    host::GameServer server;
    openCasino(server, "Content/Server", 1);
    const Json steps = server.ask("PlayLottery", {zone, bet, 20, "Bonus"})["SelectionBonus"];
    // The round's own win is settled before `before` is read, so that the differences below come
    // from the bonus alone.
    server.ask("SettleGameLotteryReward", Json::array({zone}));
    const auto coins = [&] { return server.ask("PullGamePlayer", Json::array())["Credits"].get<double>(); };
    const double before = coins();
    for (std::size_t step = 0; step < steps.size(); ++step)
        for (const auto& option : steps[step]["Options"])
            if (option.value("IsSelected", false)) {
                server.ask("SettleBonus", {zone, option["Id"], step});
                // With four steps, 0 and 1 expect nothing, 2 expects its own offer, and 3 expects
                // the last offer in its place, not added to it. Adding 2 to the step avoids an
                // unsigned subtraction that would wrap for a list of one.
                const double offer = step + 2 < steps.size() ? 0 : option["RewardValue"].get<double>();
                EXPECT_EQ(coins() - before, offer * bet) << step;
            }
}
