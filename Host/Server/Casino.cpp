#include "Host/Server/Casino.h"

#include <algorithm>
#include <filesystem>

#include "Classes/Utils/Configuration/BuildSettings.h"
#include "Host/Server/Archive.h"
#include "Host/Server/CasinoState.h"
#include "Host/Server/Catalogue.h"
#include "Host/Server/CoinShop.h"
#include "Host/Server/Friends.h"
#include "Host/Server/GamesBundle.h"
#include "Host/Server/Leaderboards.h"
#include "Host/Server/Ledger.h"

namespace host {

namespace {

using Json = GameServer::Json;

/// Another one for other games, or the phone keeps those that it knows.
std::string versionOf(const Json& dataDictionary) {
    return std::to_string(std::hash<Json>()(dataDictionary) % 1000000);
}

Json generalConfiguration(int port, const std::string& dataDictionaryVersion) {
    const std::string here = "//127.0.0.1:" + std::to_string(port);
    return {{"SCNAppUniqueKey", BuildSettings::appUniqueKey},
            {"WebServerURL", here + "/"},
            {"WebServicePath", "service/"},
            {"WebAssetsURL", here + "/web/"},
            {"MobieAssetsURL", here + "/mobile/"},
            {"DataDictionaryVersion", dataDictionaryVersion},
            {"CompressionType", 3},
            {"TournamentsDisabled", false},
            {"TournamentWebServicePath", "service/"},
            {"AndroidStoreLink", "https://casino.example/app"},
            {"FBFanPage", {{"Id", "casino"}, {"URL", "https://casino.example/fans"}}},
            {"TermsOfServiceURL", "https://casino.example/terms"},
            {"PrivacyPolicyURL", "https://casino.example/privacy"},
            {"QueryPriceFromStore", true},
            {"PaginationFloatingBarDistanceToTrigger", 50},  // per cent of a page
            {"PaginationFloatingBarIdleShowMS", 150},
            {"AppVersions", Json::array({{{"Platform", 2}, {"Latest", "9.0.0"}, {"Required", "9.0.0"}}})}};
}

/// Whoever has been here before has had his first coins.
void forgetWelcome(Json& messages) {
    messages.erase(std::remove_if(messages.begin(), messages.end(),
                                  [](const Json& message) { return message["Name"] == "NewPlayerBenefits"; }),
                   messages.end());
}

void addStartUp(GameServer& server, const SharedCasino& casino) {
    server.setDocument("/general_configuration.live",
                       [port = server.getPort(), version = versionOf(casino->dataDictionary)] {
                           return generalConfiguration(port, version).dump();
                       });
    server.setDocument("/web/games_bundle.zip", [casino] {
        return makeArchive({{"games_bundle.json", casino->dataDictionary.dump()}});
    });
    for (const char* method : {"Login", "LoginDevice", "LoginQuick"})
        server.setMethod(method, [casino](const Json&) -> Json {
            const int visits = casino->player["Visits"].get<int>() + 1;
            casino->player["Visits"] = visits;
            casino->player["IsNewUser"] = visits == 1;
            if (visits > 1)
                forgetWelcome(casino->player["Messages"]);
            Json player = playerOf(*casino);
            player["ChallengeProfilesFull"] = casino->missions->beginSession();
            tellNews(*casino, player);
            return {{"Player", player},
                    {"PendingRequest", player["PendingRequests"]},
                    {"SessionData", "session"},
                    {"SocialCashback", casino->cashback->describe()},
                    {"DeviceSettings", casino->deviceSettings.dump()},
                    {"DataDictionary", casino->dataDictionary}};
        });
    server.setMethod("UpdateDeviceSettings", [casino](const Json& parameters) {
        casino->deviceSettings.update(Json::parse(parameters.at(0).get<std::string>()));
        return true;
    });
    for (const char* method : {"PullGamePlayer", "DispatchEvent"})
        server.setMethod(method, [casino](const Json&) { return playerOf(*casino); });
    server.setMethod("GetPendingRequests", [casino](const Json&) { return casino->player["PendingRequests"]; });
    server.setMethod("UpdatePlayerFavoriteGames", [casino](const Json& parameters) -> Json {
        casino->player["FavoriteGames"] = Json::parse(parameters.at(0).get<std::string>());
        return true;
    });
}

/// The resource packs of the games that aren't part of the application.
void addPacks(GameServer& server, const std::string& folder) {
    for (const auto& game : std::filesystem::directory_iterator(folder)) {
        const std::string path = "/mobile/resource_packs/" + game.path().filename().string();
        const auto publish = [&](const std::string& name, const GameServer::Document& document) {
            server.setDocument(path + name, document);
        };
        publish("/bundle_versions.json", [] { return "[1]"; });
        for (const std::string device : {"phone", "tablet"}) {
            publish("/1/version_" + device, [] { return "1.0"; });
            for (const char* resolution : {"_1x.zip", "_2x.zip"})
                publish("/1/" + device + resolution, [files = game.path()] { return archiveOf(files); });
        }
    }
}

/// The looks of the messages: each pack has its template's address, and each of its files has one too.
void addPopups(GameServer& server, const std::string& folder) {
    for (const auto& popup : std::filesystem::directory_iterator(folder)) {
        const std::string name = popup.path().filename().string();
        const std::string path = "/mobile/popups/" + name + "/";
        server.setDocument(path + name + ".json.zip", [files = popup.path()] { return archiveOf(files); });
        for (const auto& file : std::filesystem::directory_iterator(popup))
            server.setDocument(path + file.path().filename().string(),
                               [file = file.path().string()] { return readFile(file); });
    }
}

/// What campaigns and collections of punch cards bring along: an archive for each folder.
void addLooks(GameServer& server, const std::string& path, const std::string& folder) {
    for (const auto& look : std::filesystem::directory_iterator(folder))
        server.setDocument(path + look.path().filename().string() + ".zip",
                           [files = look.path()] { return archiveOf(files); });
}

void addCashback(GameServer& server, const SharedCasino& casino) {
    server.setMethod("PollData",
                     [casino](const Json& parameters) { return casino->cashback->answerPoll(parameters.at(0)); });
    openCashbackTable(server, casino->cashback->getTable(), [casino](double coins) -> Json {
        pay(casino->player, coins);
        casino->cashback->begin();
        return {{"Player", playerOf(*casino)}};
    });
}

/// Who leaves the coin store without coins gets one more offer, once.
void addLastOffer(GameServer& server, const std::string& folder) {
    server.setMethod(
        "DispatchGameEvent",
        [offers = Json::parse(readFile(folder + "/event_messages.json"))](const Json& parameters) mutable -> Json {
            Json answer = Json::array();
            for (auto offer = offers.begin(); offer != offers.end();)
                if ((*offer)["Event"] == parameters.at(0)) {
                    answer.push_back(*offer);
                    offer = offers.erase(offer);
                } else {
                    ++offer;
                }
            return answer;
        });
}

/// Whoever has never played the game gets rounds at its smallest bet.
void grantFreeRounds(Casino& casino, int zoneId, int rounds) {
    constexpr double smallestBet = 1;
    Game& game = casino.games[zoneId];
    game.freeRounds += rounds;
    if (game.bet <= 0) {
        game.bet = smallestBet;
        game.lines = machineOf(casino, zoneId).getMaxLines();
    }
}

/// Challenges and booster missions.
void addMissions(GameServer& server, const SharedCasino& casino) {
    server.setMethod("InitializeChallenges", [casino](const Json&) { return playerOf(*casino); });
    server.setMethod("SettleChallengeReward", [casino](const Json& parameters) {
        pay(casino->player, casino->missions->claim(parameters.at(0), parameters.at(1)));
        return playerOf(*casino);
    });
    for (const char* method : {"GetBoosterMultiplierMission", "UpdateBoosterMultiplierMission"})
        server.setMethod(method, [casino](const Json& parameters) {
            const Json request = Json::parse(parameters.at(0).get<std::string>());
            return casino->missions->act(request.at("MissionId"), request.value("Action", "get"));
        });
}

/// The server's settings for the punch cards: how many of them win the combo's prize.
int cardsForCombo(const Casino& casino) {
    for (const auto& setting : casino.dataDictionary["GameConfigurations"])
        if (setting["Key"] == "PunchProgramConfigurations")
            return Json::parse(setting["Value"].get<std::string>()).at("XCardsCompletionBenefits");
    return 1;
}

void addPunchCards(GameServer& server, const SharedCasino& casino, const std::string& folder) {
    addLooks(server, "/mobile/punch_program/collections/", folder + "/../Punches");
    server.setDocument("/mobile/punch_program/new_collection.png",
                       [=] { return readFile(folder + "/../Pictures/new_collection.png"); });
    const auto answer = [&](const char* method, const std::function<void(const Json&)>& act) {
        server.setMethod(method, [=](const Json& parameters) {
            act(parameters);
            return playerOf(*casino);
        });
    };
    answer("GetCurrentPunchProgram", [](const Json&) {});
    answer("AcknowlageExpiration", [casino](const Json&) { casino->punchCards->acknowledgePeriod(); });
    answer("SetPunch", [casino](const Json&) { casino->punchCards->punch(); });
    answer("SetPendingPunchesForTest",
           [casino](const Json& parameters) { casino->punchCards->setPendingPunches(parameters.at(2)); });
    answer("DrawPunchCollectionAndCard",
           [casino](const Json& parameters) { casino->punchCards->draw(parameters.at(0)); });
    answer("SettlePunchProgramReward", [casino](const Json& parameters) {
        casino->punchCards->settle(parameters.at(0), casino->player, freeCoins(*casino, 1));
    });
}

}  // namespace

void openCasino(GameServer& server, const std::string& folder, std::uint32_t seed, const std::string& guest) {
    const auto casino = std::make_shared<Casino>(SlotMachines::in(folder + "/SlotMachines"), seed);
    casino->player = Json::parse(readFile(folder + "/player.json"));
    casino->player["Messages"] = Json::parse(readFile(folder + "/messages.json"));
    if (!guest.empty())
        casino->player.merge_patch(Json::parse(readFile(folder + "/Guests/" + guest + ".json")));
    Json later = casino->player;
    forgetWelcome(later["Messages"]);
    casino->calendar.emplace(later);
    casino->dataDictionary = readGamesBundle(folder, casino->machines);
    casino->spinConfiguration = Json::parse(readFile(folder + "/spin_configuration.json"));
    const Json playerNames = Json::parse(readFile(folder + "/player_names.json"));
    casino->jackpots.emplace(Json::parse(readFile(folder + "/jackpots.json")), playerNames["First"], seed);
    casino->timedBonuses.emplace(seed, Json::parse(readFile(folder + "/daily_bonus.json")));
    casino->bonusGames.emplace(readCatalogue(folder + "/BonusGames"), seed);
    casino->missions.emplace(Json::parse(readFile(folder + "/missions.json")));
    casino->punchCards.emplace(Json::parse(readFile(folder + "/punch_program.json")), cardsForCombo(*casino), seed);
    casino->cashback.emplace(Json::parse(readFile(folder + "/social_cashback.json")), seed);
    addStartUp(server, casino);
    server.setDocument("/mobile/music/lobby.ogg", [=] { return readFile(folder + "/../Music/lobby.ogg"); });
    addPacks(server, folder + "/../Games");
    addPopups(server, folder + "/../Popups");
    addLooks(server, "/mobile/campaigns/", folder + "/../Campaigns");
    server.setMethod("GetJackpotInfo", [casino](const Json&) { return casino->jackpots->answerPoll(); });
    openGames(server, casino);
    addMissions(server, casino);
    addPunchCards(server, casino, folder);
    addCashback(server, casino);
    openGifts(server, casino);
    openFriends(
        server, {casino, &casino->player}, Json::parse(readFile(folder + "/friends.json")),
        [casino](double coins) { return freeCoins(*casino, coins); },
        [casino](int zoneId, int rounds) { grantFreeRounds(*casino, zoneId, rounds); }, whoPlays(casino));
    openLeaderboards(server, {casino, &casino->player}, playerNames);
    addLastOffer(server, folder);
    keepLedger(server, {casino, &casino->player}, [casino] { return countOpenWins(*casino); });
    openCoinShop(server, {casino, &casino->player}, {casino, &casino->dataDictionary},
                 Json::parse(readFile(folder + "/purchase_thanks.json")), whoPlays(casino), [casino](double dollars) {
                     casino->punchCards->countPurchase(dollars);
                     playerOf(*casino);
                 });
}

}  // namespace host
