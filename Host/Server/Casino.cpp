#include "Host/Server/Casino.h"

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <map>

#include "Classes/Utils/Configuration/BuildSettings.h"
#include "Host/Server/Archive.h"
#include "Host/Server/Calendar.h"
#include "Host/Server/Catalogue.h"
#include "Host/Server/Claims.h"
#include "Host/Server/CoinShop.h"
#include "Host/Server/Friends.h"
#include "Host/Server/GameRounds.h"
#include "Host/Server/GameServer.h"
#include "Host/Server/GamesBundle.h"
#include "Host/Server/Jackpots.h"
#include "Host/Server/Leaderboards.h"
#include "Host/Server/Ledger.h"
#include "Host/Server/Missions.h"
#include "Host/Server/PunchCards.h"
#include "Host/Server/SlotMachine.h"
#include "Host/Server/SocialCashback.h"
#include "Host/Server/TimedBonuses.h"
#include "Host/Server/Tournament.h"

namespace host {

namespace {

using Json = GameServer::Json;

/// The player's state in one game.
struct Game : GameRounds {
    double freeWins = 0;  // since the first of his free rounds
    double unsettledWin = 0;
    Json unsettledCall;  // that has asked for the spin; null when the player is known to have its answer
    Json lastSpin;
    Json bonusSpin;  // that has won the last bonus
};

/// What the server remembers. Its methods share it; one of them runs at a time.
struct Casino {
    Casino(SlotMachines& machines, std::uint32_t seed) : machines(machines), random(seed) {}

    SlotMachines& machines;
    std::mt19937 random;        // for the spins
    std::map<int, Game> games;  // by zone
    Json player;
    Json dataDictionary;     // the games bundle
    Json spinConfiguration;  // how the reels move
    Json deviceSettings = {{"AllowNotifications", true}};
    std::optional<Calendar> calendar;
    std::optional<Jackpots> jackpots;
    std::optional<BonusGames> bonusGames;
    std::optional<Missions> missions;
    std::optional<TimedBonuses> timedBonuses;
    std::optional<PunchCards> punchCards;
    std::optional<SocialCashback> cashback;
    std::map<int, Tournament> tournaments;  // by game
};
using SharedCasino = std::shared_ptr<Casino>;

/// The player as he is now.
const Json& playerOf(Casino& casino) {
    casino.calendar->passTo(casino.player);
    casino.missions->describe(casino.player);
    for (auto& [zoneId, tournament] : casino.tournaments)
        if (const Json reward = tournament.takeReward(); !reward.is_null())
            casino.player["PendingTournamentRewards"].push_back(reward);
    casino.punchCards->describe(casino.player);
    return casino.player;
}

/// For claims.
std::function<Json()> whoPlays(const SharedCasino& casino) {
    return [casino] { return playerOf(*casino); };
}

/// The prizes of goals that he has reached.
void tellNews(Casino& casino, Json& player) {
    if (const Json news = casino.missions->takeNews(); !news.is_null())
        player["Messages"].push_back(news);
}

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
            {"PaginationFloatingBarIdleShowMS", 1500},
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

// ---- Games

/// Null for a game that there isn't.
Json findZone(const Casino& casino, int zoneId) {
    for (const auto& group : casino.dataDictionary["GameZones"])
        for (const auto& zone : group["SubZones"])
            if (zone["ZoneId"] == zoneId)
                return zone;
    return nullptr;
}

const SlotMachine& machineOf(Casino& casino, int zoneId) {
    const Json zone = findZone(casino, zoneId);
    return casino.machines[zone.is_null() ? "" : zone["Name"]];
}

/// The name of its bonus game; empty for none.
std::string bonusGameOf(const SlotMachine& machine) {
    const Json bonus = machine.getFeature("Bonus");
    return bonus.is_null() ? "" : bonus["Game"];
}

Json playerZone(Casino& casino, int zoneId) {
    const Game& game = casino.games.at(zoneId);
    Json zone = {{"ZoneId", zoneId},
                 {"UserId", casino.player["UserId"]},
                 {"Credits", 0},
                 {"ScatterCredits", game.freeRounds},
                 {"TotalRounds", game.rounds},
                 {"FreeSpinsBet", 0},
                 {"PlayerZoneData",
                  {{"LastBet", game.bet},
                   {"LastBetLines", game.lines},
                   {"ScatterMultiplier", game.freeMultiplier},
                   {"ScatterWinsSum", game.freeWins}}},
                 {"Player", playerOf(casino)}};
    zone["PlayerZoneData"].update(game.memory);
    return zone;
}

/// With a round whose bonus, or whose picks for free rounds, the player has left.
Json reopenedZone(Casino& casino, int zoneId) {
    const Game& game = casino.games.at(zoneId);
    Json zone = playerZone(casino, zoneId);
    machineOf(casino, zoneId).openFor(zone["PlayerZoneData"]);
    if (!BonusGames::isOver(game.bonus)) {
        zone["State"] = game.bonusSpin;
        zone["State"].update({{"SelectionBonus", game.bonus}, {"IsRewardSetteled", true}});
    } else if (!game.openScatter.is_null()) {
        zone["State"] = game.lastSpin;
        zone["State"].erase("SelectionBonus");
        zone["State"]["IsRewardSetteled"] = true;
    }
    return zone;
}

void pay(Json& player, double coins) {
    player["Credits"] = player["Credits"].get<double>() + coins;
}

/// A level for so much experience; its reward comes at once.
void gainExperience(Json& player, double points) {
    for (const char* key : {"XP", "Points", "PointsDaily"})  // the last two count on the leaderboards
        player[key] = player[key].get<double>() + points;
    const int level = std::stoi(player["Rank"].get<std::string>());
    for (const auto& rank : player["GameRanks"])
        if (rank["Rank"] == std::to_string(level + 1) && player["XP"] >= rank["DeltaPoints"]) {
            player["XP"] = 0;
            player["Rank"] = rank["Rank"];
            return pay(player, rank["Bonus"]);
        }
}

void settle(Casino& casino, Game& game) {
    game.unsettledCall = nullptr;
    pay(casino.player, std::exchange(game.unsettledWin, 0));
    game.settle();
}

/// For the ledger.
double countOpenWins(const Casino& casino) {
    double wins = 0;
    for (const auto& [zoneId, game] : casino.games) {
        wins += game.unsettledWin + game.bonusWin;
        if (game.bonus.empty())
            continue;
        if (BonusGames::hasOffers(game.bonus))
            return std::nan("");
        Json rest = game.bonus;
        wins += game.finishBonus(rest);
    }
    return wins;
}

/// A bonus pays when it is over, so that a player who comes back to it gets all of it then.
void endBonus(Casino& casino, Game& game) {
    pay(casino.player, game.endBonus());
}

/// What a spin's call says besides bet and lines.
struct RoundOptions {
    std::string wish;  // a developer's
    std::string wildReels;
    bool hasMultiplierReel = false;
};

/// A text that holds JSON, or a wish alone.
RoundOptions readOptions(const Json& text) {
    RoundOptions options;
    if (!text.is_string())
        return options;
    const Json all = Json::parse(text.get<std::string>(), nullptr, false);
    if (!all.is_object()) {
        options.wish = text;
        return options;
    }
    const auto textOf = [&](const char* key) {
        return all.contains(key) && all[key].is_string() ? all[key].get<std::string>() : "";
    };
    options.wish = textOf("DeveloperManipulation");
    options.hasMultiplierReel = all.value("UserFeatureActivation", false);
    const std::string features = textOf("UserFeatures"), wildReels = "WildReels:";
    if (const auto start = features.find(wildReels); start != features.npos) {
        const auto first = start + wildReels.size();
        options.wildReels = features.substr(first, features.find(',', first) - first);
    }
    return options;
}

/// What the player has bought costs so many times his bet, and the reel with multipliers as much as the zone says.
double costOf(const Casino& casino, const SlotMachine& machine, int zoneId, const SlotMachine::Round& round) {
    double cost = round.bet * round.lines + machine.getPriceOf(round.wildReels) * round.bet;
    if (round.hasMultiplierReel) {
        const Json zone = findZone(casino, zoneId);
        const double times = zone["ZoneData"].value("PlayerActivatedFeatureGameBetMultiplier", 2.0) - 1;
        cost += std::max(1.0, times) * round.bet * round.lines;
    }
    return cost;
}

/// Answers whether the player can pay it.
bool takeBet(Casino& casino, Game& game, const SlotMachine::Round& round, int mostLines, double cost) {
    if (round.bet <= 0 || round.lines < 1 || round.lines > mostLines || cost > casino.player["Credits"])
        return false;
    game.bet = round.bet;
    game.lines = round.lines;
    pay(casino.player, -cost);
    gainExperience(casino.player, cost / 100);
    casino.cashback->countRound(casino.player, cost);
    return true;
}

/// Everywhere that wins count. Answers what the player's booster adds.
double countWin(Casino& casino, int zoneId, const Json& spin, double boost) {
    Game& game = casino.games.at(zoneId);
    const double win = spin["WinValue"], cashback = spin.value("CrossReward", 0.0);
    const double addition = casino.missions->countRound(zoneId, game.bet * game.lines, win, boost);
    if (const auto tournament = casino.tournaments.find(zoneId); tournament != casino.tournaments.end())
        tournament->second.addPoints(win + addition);
    game.unsettledWin = win + addition + cashback;
    return addition;
}

/// It is a part of the round's win, but counts neither for missions nor for tournaments.
void payJackpot(Casino& casino, int zoneId, Json& spin) {
    Game& game = casino.games.at(zoneId);
    const Json zone = findZone(casino, zoneId);
    const Json jackpot = casino.jackpots->win(zone["ZoneData"].value("Jackpots", Json::array()), game.bet * game.lines);
    if (jackpot.is_null())
        return;
    const double win = jackpot["WinValue"];
    spin["Jackpots"] = Json::array({jackpot});
    spin["WinValue"] = spin["WinValue"].get<double>() + win;
    game.unsettledWin += win;
}

/// No answer for a spin that the player can't pay.
Json play(Casino& casino, int zoneId, double bet, int lines, const RoundOptions& options) {
    Game& game = casino.games[zoneId];
    settle(casino, game);
    endBonus(casino, game);
    const SlotMachine& machine = machineOf(casino, zoneId);
    const bool isFree = game.freeRounds > 0;
    const SlotMachine::Round round{.bet = bet,
                                   .lines = lines,
                                   .wish = options.wish,
                                   .wildReels = options.wildReels,
                                   .hasMultiplierReel = options.hasMultiplierReel};
    if (!isFree && !takeBet(casino, game, round, machine.getMaxLines(), costOf(casino, machine, zoneId, round)))
        return nullptr;
    const double boost = casino.missions->getMultiplier();  // of all that this round wins, though it may end meanwhile
    Json spin = game.play(machine, *casino.bonusGames, round, boost, casino.random);
    const double addition = countWin(casino, zoneId, spin, boost);
    if (spin.value("WinsJackpot", false))
        payJackpot(casino, zoneId, spin);
    game.freeWins = isFree ? game.freeWins + spin["WinValue"].get<double>() : 0;
    spin.update({{"Guid", std::to_string(zoneId) + "-" + std::to_string(game.rounds)},
                 {"Bet", game.bet},
                 {"BetLines", game.lines},
                 {"IsScatterTurn", isFree},
                 {"BonusMultiplier", 1},
                 {"BoosterWinValue", addition},
                 {"BoosterMultiplier", boost},
                 {"PlayerZone", playerZone(casino, zoneId)}});
    game.addLateRounds();
    if (spin.contains("SelectionBonus"))
        game.bonusSpin = spin;
    tellNews(casino, spin["PlayerZone"]["Player"]);
    game.lastSpin = spin;
    return spin;
}

/// A call doesn't say which spin it asks for. But the player settles each one that he gets before he asks for the next:
/// if the same call comes before that, the answer was lost, and he gets it again. So does who asks for something else
/// when a bonus game waits for him that he hasn't seen.
Json answerSpin(Casino& casino, const Json& call) {
    const int zoneId = call.at(0);
    Game& game = casino.games[zoneId];
    if (!game.unsettledCall.is_null() && (game.unsettledCall == call || !game.bonus.empty())) {
        game.lastSpin["PlayerZone"]["Player"]["Credits"] = casino.player["Credits"];
        return game.lastSpin;
    }
    Json spin = play(casino, zoneId, call.at(1), call.at(2), readOptions(call.at(3)));
    if (!spin.is_null())
        game.unsettledCall = call;
    return spin;
}

Json tournamentInfo(Casino& casino, int zoneId) {
    const auto tournament = casino.tournaments.find(zoneId);
    return tournament == casino.tournaments.end() ? Json() : tournament->second.describe(casino.player);
}

Json openZone(Casino& casino, int zoneId) {
    const SlotMachine& machine = machineOf(casino, zoneId);
    Game& game = casino.games[zoneId];
    if (game.rounds == 0)
        game.memory = machine.getFirstMemory();
    settle(casino, game);
    if (BonusGames::hasTakenOffer(game.bonus))
        endBonus(casino, game);
    Json answer = {{"PayTable", machine.getPayTable()},
                   {"BonusOptions", casino.bonusGames->getOptions(bonusGameOf(machine))},
                   {"GameLotteries", machine.getLotteries()},
                   {"PlayerZone", reopenedZone(casino, zoneId)},
                   {"TournamentInfo", tournamentInfo(casino, zoneId)},
                   {"SocialCashback", casino.cashback->describe()}};
    if (const Json own = machine.getMotionGraphs(); !own.is_null()) {
        answer["SpinConfgiuration"]["Configuration"] = casino.spinConfiguration;
        answer["SpinConfgiuration"]["Configuration"].merge_patch(own);
    }
    return answer;
}

void addTournaments(GameServer& server, const SharedCasino& casino) {
    for (const auto& group : casino->dataDictionary["GameZones"])
        for (const auto& zone : group["SubZones"])
            if (zone.value("HasTournament", false))
                casino->tournaments.try_emplace(zone["ZoneId"], zone["ZoneId"]);
    server.setMethod("GetTournamentGameZoneInfo",
                     [casino](const Json& parameters) { return tournamentInfo(*casino, parameters.at(0)); });
    server.setMethod("GetTournamentsLobbyInfo", [casino](const Json&) -> Json {
        Json infos = Json::array();
        for (auto& [zoneId, tournament] : casino->tournaments)
            infos.push_back(tournament.announce());
        return {{"Winners", Json::array()}, {"TournamentsInfo", infos}};
    });
    setClaim(server, "SettleTournamentReward", whoPlays(casino), [casino](const Json& parameters) -> Json {
        auto& rewards = casino->player["PendingTournamentRewards"];
        const auto reward = std::find_if(rewards.begin(), rewards.end(),
                                         [&](const Json& one) { return one["Token"] == parameters.at(0); });
        if (reward == rewards.end())
            return nullptr;
        pay(casino->player, (*reward)["Prize"]);
        rewards.erase(reward);
        return playerOf(*casino);
    });
}

void addBonusGames(GameServer& server, const SharedCasino& casino) {
    server.setMethod("ForcedFinishRound", [casino](const Json& parameters) -> Json {
        Game& game = casino->games[parameters.at(0)];
        endBonus(*casino, game);
        return game.bonusSpin;
    });
    server.setMethod("SettleBonus", [casino](const Json& parameters) -> Json {
        Game& game = casino->games[parameters.at(0)];
        if (game.bonus.empty())  // the player has gone on before his last picks arrived
            return playerOf(*casino);
        const auto multiple = BonusGames::playUpTo(game.bonus, parameters.at(2), parameters.at(1));
        if (!multiple)
            return nullptr;
        game.countBonus(*multiple);
        if (BonusGames::isOver(game.bonus))
            endBonus(*casino, game);
        else if (BonusGames::hasTakenOffer(game.bonus))  // the last offer changes what has been paid
            pay(casino->player, std::exchange(game.bonusWin, 0));
        return playerOf(*casino);
    });
}

/// One field is a part of the last spin: how far the player's picks for his free rounds have come.
void keepField(Game& game, const std::string& field, const Json& value) {
    if (field != "Scatter.ScatterStatus" || !game.lastSpin.is_object() || !game.lastSpin.contains("Scatter")) {
        game.memory[field] = value;
        return;
    }
    const int status = value.is_string() ? std::stoi(value.get<std::string>()) : value.get<int>();
    game.lastSpin["Scatter"]["ScatterStatus"] = status;
    if (game.openScatter.is_object() && game.openScatter.value("LastStatus", -1) == status)
        game.openScatter = nullptr;
}

void addGames(GameServer& server, const SharedCasino& casino) {
    server.setMethod("OpenZone", [casino](const Json& parameters) { return openZone(*casino, parameters.at(0)); });
    server.setMethod("PlayLottery", [casino](const Json& parameters) { return answerSpin(*casino, parameters); });
    // What a game keeps with the server, and what the player picks on the reels: both come with the zone's data.
    server.setMethod("SetStateField", [casino](const Json& parameters) -> Json {
        keepField(casino->games[parameters.at(0)], parameters.at(1), parameters.at(2));
        return nullptr;
    });
    server.setMethod("UpdateLotteryCardProperties", [casino](const Json& parameters) -> Json {
        const int zoneId = parameters.at(0);
        Game& game = casino->games[zoneId];
        const std::string property = parameters.at(1);
        const Json choice = parameters.at(2).at(0);
        game.memory[property] = choice;
        machineOf(*casino, zoneId).choose(game.memory, property, choice);
        if (!game.openScatter.is_null())
            game.chooseFreeRounds(choice.is_string() ? choice.get<std::string>() : "");
        game.lastSpin["PlayerZone"] = playerZone(*casino, zoneId);
        return game.lastSpin;
    });
    server.setMethod("SettleGameLotteryReward", [casino](const Json& parameters) -> Json {
        settle(*casino, casino->games[parameters.at(0)]);
        return {{"Player", playerOf(*casino)},
                {"TournamentInfo", tournamentInfo(*casino, parameters.at(0))},
                {"SocialCashback", casino->cashback->settleRound()}};
    });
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

constexpr int secondsBetweenGifts = 86400;
constexpr double coinsOfGift = 50000;

/// Coins that are given are worth more to players of the higher tiers.
double freeCoins(const Casino& casino, double coins) {
    for (const auto& status : casino.dataDictionary["LoyaltyStatuses"])
        if (status["StatusId"] == casino.player["LoyaltyStatusId"])
            return coins * status["FreeCoinsMultiplier"].get<double>();
    return coins;
}

/// What a row of gifts is worth, once the player has opened them all. He asks for it with a flag of the row's name.
void payForRow(Casino& casino, const std::string& flag) {
    auto& gameData = casino.player["GameData"];
    auto& messages = casino.player["Messages"];
    const auto row = std::find_if(messages.begin(), messages.end(), [&](const Json& message) {
        return flag == "FbPromo_" + message["Data"].value("DynamicBonusKey", "");
    });
    if (row == messages.end())
        return;
    const Json data = (*row)["Data"];
    for (const auto& bonus : gameData["DynamicBonuses"])
        if (bonus["Key"] == data["DynamicBonusKey"] && bonus.value("TotalSpins", 0U) < data["RewardsOrder"].size())
            return;
    for (const auto& reward : data["Rewards"])
        pay(casino.player, freeCoins(casino, reward["RewardValue"]));
    gameData[flag] = true;
    messages.erase(row);
}

/// Gifts that come with a message, each once, and those of a row that the player opens one after the other.
void addGifts(GameServer& server, const SharedCasino& casino) {
    setClaim(server, "ClaimCouponByGuid", whoPlays(casino), [casino](const Json& parameters) -> Json {
        auto& messages = casino->player["Messages"];
        for (auto message = messages.begin(); message != messages.end(); ++message) {
            Json coupons = (*message)["Data"].value("Coupons", Json::array());
            const auto found =
                std::ranges::find_if(coupons, [&](const Json& coupon) { return coupon["GUID"] == parameters.at(0); });
            if (found == coupons.end())
                continue;
            Json coupon = *found;
            coupons.erase(found);
            coupon["ActualRewardValue"] = freeCoins(*casino, coupon["RewardValue"]);
            pay(casino->player, coupon["ActualRewardValue"]);
            if (coupons.empty())
                messages.erase(message);
            else
                (*message)["Data"]["Coupons"] = coupons;
            coupon["Status"] = "Accepted";
            coupon["Player"] = playerOf(*casino);
            return coupon;
        }
        return nullptr;
    });
    server.setMethod("GetPendingRequests", [casino](const Json&) { return casino->player["PendingRequests"]; });
    server.setMethod("UpdatePlayerFavoriteGames", [casino](const Json& parameters) -> Json {
        casino->player["FavoriteGames"] = Json::parse(parameters.at(0).get<std::string>());
        return true;
    });
    for (const char* method : {"PullGamePlayer", "DispatchEvent"})
        server.setMethod(method, [casino](const Json&) { return playerOf(*casino); });
    server.setMethod("UpdatePlayerData", [casino](const Json& parameters) {
        payForRow(*casino, parameters.at(0));
        return playerOf(*casino);
    });
    setClaim(server, "PlayDynamicBonus", whoPlays(casino), [casino](const Json& parameters) -> Json {
        Json answer;
        for (auto& bonus : casino->player["GameData"]["DynamicBonuses"]) {
            if (bonus["Key"] != parameters.at(0) || bonus["SecondsLeftForNextCollection"] != 0)
                continue;
            answer = Json::object();
            bonus["TotalSpins"] = bonus.value("TotalSpins", 0) + 1;
            if (bonus["Key"] == "DailyBounsLoginClasicSlot")
                answer = casino->timedBonuses->playDaily(bonus, casino->player, casino->dataDictionary);
            bonus["SecondsLeftForNextCollection"] = secondsBetweenGifts;
            pay(casino->player, answer.value("ActualRewardValue", coinsOfGift));
        }
        if (!answer.is_null())
            answer["Player"] = playerOf(*casino);
        return answer;
    });
    server.setMethod("SettleAdReward", [casino](const Json& parameters) {  // coins or one more turn of the wheel, once
        auto& messages = casino->player["Messages"];
        const auto offer = std::find_if(messages.begin(), messages.end(), [&](const Json& message) {
            return message["Data"].value("AdChannelId", 0) == parameters.at(0);
        });
        if (offer != messages.end()) {
            if ((*offer)["Data"].value("RewardType", "") == "Credits")
                pay(casino->player, freeCoins(*casino, (*offer)["Data"]["RewardValue"]));
            else
                casino->player["SecondsToNextBonus"] = 0;
            messages.erase(offer);
        }
        return playerOf(*casino);
    });
    setClaim(server, "PlayRouletteBonus", whoPlays(casino), [casino](const Json&) {
        Json answer = casino->timedBonuses->playSpecial(casino->player, casino->dataDictionary);
        if (!answer.is_null()) {
            pay(casino->player, answer["ActualRewardValue"]);
            answer["Player"] = playerOf(*casino);
        }
        return answer;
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
    addGames(server, casino);
    addBonusGames(server, casino);
    addTournaments(server, casino);
    addMissions(server, casino);
    addPunchCards(server, casino, folder);
    addCashback(server, casino);
    addGifts(server, casino);
    openFriends(
        server, {casino, &casino->player}, Json::parse(readFile(folder + "/friends.json")),
        [casino](double coins) { return freeCoins(*casino, coins); },
        [casino](int zoneId, int rounds) { grantFreeRounds(*casino, zoneId, rounds); });
    openLeaderboards(server, {casino, &casino->player}, playerNames);
    addLastOffer(server, folder);
    keepLedger(server, {casino, &casino->player}, [casino] { return countOpenWins(*casino); });
    openCoinShop(server, {casino, &casino->player}, {casino, &casino->dataDictionary},
                 Json::parse(readFile(folder + "/purchase_thanks.json")), [casino](double dollars) {
                     casino->punchCards->countPurchase(dollars);
                     playerOf(*casino);
                 });
}

}  // namespace host
