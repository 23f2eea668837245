/*
 * Keeps the shared player up to date and looks things up in the games bundle. playerOf lets the
 * calendar and the other parts write their state into the one player object before it is handed
 * out, so reading the player also changes him. The coin helpers work out an amount without paying
 * it; pay alone changes the balance.
 */
#include "Host/Server/CasinoState.h"

#include <algorithm>

namespace host {

using Json = GameServer::Json;

const Json& playerOf(Casino& casino) {
    casino.calendar->passTo(casino.player);
    casino.vip->update(casino.player);
    casino.missions->describe(casino.player);
    // A reward that is taken here lives on in the player's list of pending ones.
    for (auto& [zoneId, tournament] : casino.tournaments)
        if (const Json reward = tournament.takeReward(); !reward.is_null())
            casino.player["PendingTournamentRewards"].push_back(reward);
    casino.punchCards->describe(casino.player);
    if (const auto bets = casino.dayRules.find("BetsByLevel"); bets != casino.dayRules.end()) {
        const std::size_t level = std::stoul(casino.player["Rank"].get<std::string>());
        // Level 1 reads entry 0, and levels beyond the list use its last entry: with 10 entries,
        // level 12 reads entry 9. Ranks must start at 1.
        casino.player["BetOptions"] = bets->at(std::min(level, bets->size()) - 1);
    }
    return casino.player;
}

std::function<Json()> whoPlays(const SharedCasino& casino) {
    // Works out the player at the time of the call and returns a copy of him.
    return [casino] { return playerOf(*casino); };
}

void tellNews(Casino& casino, Json& player) {
    for (const Json& news : casino.missions->takeNews())
        player["Messages"].push_back(news);
}

// Negative coins take money away. The balance isn't checked here; takeBet does so before it
// charges.
void pay(Json& player, double coins) {
    player["Credits"] = player["Credits"].get<double>() + coins;
}

double freeCoins(const Casino& casino, double coins) {
    for (const auto& status : casino.dataDictionary["LoyaltyStatuses"])
        if (status["StatusId"] == casino.player["LoyaltyStatusId"])
            return coins * status["FreeCoinsMultiplier"].get<double>();
    // A player whose tier isn't listed gets the plain amount.
    return coins;
}

double worthOf(const Casino& casino, const Json& reward) {
    const std::string type = reward["RewardType"];
    const double value = reward["RewardValue"];
    if (type == "Credits")
        return freeCoins(casino, value);
    if (type == "CreditsByRank")
        for (const auto& rank : casino.player["GameRanks"])
            if (rank["Rank"] == casino.player["Rank"])
                return value * rank["RewardCreditsMultiplier"].get<double>();
    // Other types, and a rank that isn't listed, keep the plain value.
    return value;
}

Json findSetting(const Casino& casino, const std::string& key) {
    Json found;
    // Text is parsed, so "1.5" becomes the number 1.5; text that isn't JSON throws.
    for (const auto& setting : casino.dataDictionary["GameConfigurations"])  // the last one counts
        if (setting["Key"] == key)
            found = setting["Value"].is_string() ? Json::parse(setting["Value"].get<std::string>()) : setting["Value"];
    return found;
}

Json findZone(const Casino& casino, int zoneId) {
    for (const auto& group : casino.dataDictionary["GameZones"])
        for (const auto& zone : group["SubZones"])
            if (zone["ZoneId"] == zoneId)
                return zone;
    return nullptr;
}

const SlotMachine& machineOf(Casino& casino, int zoneId) {
    // Machines are found by the name of the zone, not by its number.
    const Json zone = findZone(casino, zoneId);
    return casino.machines[zone.is_null() ? "" : zone["Name"]];
}

}  // namespace host
