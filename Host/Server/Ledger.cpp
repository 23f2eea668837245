/*
 * Wraps the server's methods in a review that compares the player's coins before and after a call
 * with what the answer says he got. For a round it adds up wins, bonus, rewards and stake from the
 * answer; for gifts it reads the sum from a known place. A difference of a coin or more is logged
 * unless the call is one of the excused kinds, and the answer goes back unchanged.
 */
#include "Host/Server/Ledger.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <set>
#include <string>

#include "Engine/Base/Log.h"
#include "Host/Server/BonusGames.h"
#include "Host/Server/GameServer.h"

namespace host {

namespace {

using Json = GameServer::Json;

/// What the step to the next level gives.
double levelReward(const Json& player, const Json& rankBefore) {
    // Without a new Rank there was no step. Otherwise the list's bonus for the rank reached
    // counts, and a rank that isn't listed gives 0.
    if (player["Rank"] == rankBefore)
        return 0;
    for (const auto& rank : player["GameRanks"])
        if (rank["Rank"] == player["Rank"])
            return rank["Bonus"];
    return 0;
}

double bonusWinOf(const Json& spin) {
    // A copy, so that finishing the bonus game here leaves the answer itself alone.
    Json steps = spin.value("SelectionBonus", Json::array());
    const bool isMultiplied = spin["IsScatterTurn"] && !spin.value("IsBonusPlain", false);
    const double multiplier =
        isMultiplied ? spin["PlayerZone"]["PlayerZoneData"]["ScatterMultiplier"].get<double>() : 1;
    double multiple = BonusGames::finish(steps);
    // The consolation for a bonus without a win is the total bet: at 10 a line on 20 lines the
    // multiple is 20 and the win 200. A BoosterMultiplier of 2 then adds another 200.
    if (!steps.empty() && spin.value("BonusConsolation", false) && BonusGames::getWin(steps) == 0)
        multiple = spin["BetLines"];
    const double win = multiple * spin["Bet"].get<double>() * multiplier;
    return win + std::round(win * (spin["BoosterMultiplier"].get<double>() - 1));
}

/// What the player has bought for the round: only the game knows its price.
bool hasBoughtFeatures(const Json& call) {
    // Looks for the word in the text without parsing it. The call must have at least four
    // parameters, or at() throws.
    return call.at(3).is_string() && call.at(3).get<std::string>().find("UserFeature") != std::string::npos;
}

/// What he gets for so many rounds as a VIP.
double coinsPerSpin(const Json& spin) {
    double coins = 0;
    for (const auto& message : spin["PlayerZone"]["Player"]["Messages"])
        if (message["Data"].value("Type", "") == "FreeCoinsPerSpin")
            for (const auto& reward : message["Data"]["Rewards"])
                coins += reward["ActualRewardValue"].get<double>();
    return coins;
}

/// Nothing for the stake of a free round.
double changeBySpin(const Json& spin) {
    const double stake =
        spin["IsScatterTurn"] || spin["IsFreeTurn"] ? 0 : spin["Bet"].get<double>() * spin["BetLines"].get<double>();
    return spin["WinValue"].get<double>() + spin["BoosterWinValue"].get<double>() + spin.value("CrossReward", 0.0) +
           bonusWinOf(spin) - stake;
}

/// Gifts whose answers tell how many coins they are.
const std::map<std::string, Json::json_pointer> toldGifts = {
    {"AcceptGift", "/Product/ProductData/Credits"_json_pointer},
    {"PlayDynamicBonus", "/ActualRewardValue"_json_pointer},
    {"PlayRouletteBonus", "/ActualRewardValue"_json_pointer},
    {"UpdateDeviceCreditsOrderJSON", "/GrantedCoins"_json_pointer},
};
/// Those that have told it before.
const std::set<std::string> otherGifts = {
    "ClaimCouponByGuid",           "ClaimEntitlementHiddenGift",   "SettleAdReward",
    "SettleBonusDistributionList", "SettleChallengeReward",        "SettlePunchProgramReward",
    "SettleTournamentReward",      "SettleSocialCashbackMiniGame", "UpdatePlayerData",
};

}  // namespace

void keepLedger(GameServer& server, std::shared_ptr<const Json> player, std::function<double()> countOpenWins) {
    // Open wins belong to the sum, so a win that moves from there to the Credits is no change. If
    // they are no number, neither is the difference, and the comparison below is false: nothing is
    // logged.
    const auto count = [=] { return player->at("Credits").get<double>() + countOpenWins(); };
    server.setReview([=, spins = std::set<std::string>()](const std::string& name, const Json& parameters,
                                                          const GameServer::Method& method) mutable {
        const double before = count();
        // A copy, since the call may change the player's Rank and levelReward needs the old one.
        const Json rank = player->at("Rank");
        const Json answer = method(parameters);
        const double change = count() - before;
        double told = 0;
        // A round tells its coins only once: the same Guid answered again adds 0. A gift whose
        // answer lacks the sum is taken to tell whatever was gained, so that only a loss stands
        // out.
        if (name == "PlayLottery" && !answer.is_null() && spins.insert(answer["Guid"]).second)
            told = changeBySpin(answer) + coinsPerSpin(answer) + levelReward(*player, rank);
        else if (const auto gift = toldGifts.find(name); gift != toldGifts.end())
            told = answer.contains(gift->second) ? answer[gift->second].get<double>() : std::max(0.0, change);
        if (name == "SettleSpins")  // which looks at each card itself
            return answer;
        // A gift asked for again may name its sum a second time without paying it.
        const bool isRepeated = change == 0 && toldGifts.contains(name);
        // Differences below one coin are let pass. The other gifts excuse only a gain, never a
        // loss.
        if (std::abs(change - told) >= 1 && !isRepeated && !(change > 0 && otherGifts.contains(name)) &&
            !(name == "PlayLottery" && hasBoughtFeatures(parameters)))
            engine::log("The coins don't add up: %s%s tells %+.0f and changes %+.0f", name.c_str(),
                        parameters.dump().c_str(), told, change);
        return answer;
    });
}

}  // namespace host
