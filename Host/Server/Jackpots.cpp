/*
 * Keeps the jackpots as JSON records that grow with each poll and are won either by a made-up
 * player during a poll or by the real one through win. Both ways read the Payout first and then
 * begin the jackpot anew.
 */
#include "Host/Server/Jackpots.h"

#include <algorithm>

namespace host {

using Json = Jackpots::Json;

Jackpots::Jackpots(Json newJackpots, Json newNames, std::uint32_t seed)
    : jackpots(std::move(newJackpots)), names(std::move(newNames)), random(seed) {}

void Jackpots::beginAnew(Json& jackpot) {
    jackpot["CycleId"] = std::to_string(std::stoi(jackpot["CycleId"].get<std::string>()) + 1);
    jackpot["Payout"] = jackpot["Start"];
}

Json Jackpots::answerPoll() {
    constexpr unsigned pollsForAWinner = 12, firstOtherPlayer = 1000;
    Json winners = Json::array();
    // Whole numbers, rounded down: 1000 becomes 1003, and a sum below 334 stays as it is.
    for (auto& jackpot : jackpots)
        jackpot["Payout"] = jackpot["Payout"].get<long long>() * 1003 / 1000;
    if (random() % pollsForAWinner == 0) {
        auto& jackpot = jackpots[random() % jackpots.size()];
        const std::size_t player = random() % names.size();
        winners.push_back({{"UserId", firstOtherPlayer + player},
                           {"FirstName", names[player]},
                           {"JackpotKey", jackpot["Key"]},
                           {"JackpotName", jackpot["Name"]},
                           {"CycleId", jackpot["CycleId"]},
                           {"ZoneId", jackpot["ZoneId"]},
                           {"WinValue", jackpot["Payout"]}});
        // Only after the winner's record has copied Payout and CycleId, which this changes. The
        // state answered below shows the jackpot at its start again.
        beginAnew(jackpot);
    }
    return {{"JackpotsState", jackpots}, {"JackpotWinners", winners}};
}

Json Jackpots::win(const Json& keys, double bet) {
    const auto takesPart = [&](const Json& jackpot) {
        // A MaxBet of 0 sets no upper limit. Where several jackpots fit, their own order decides,
        // not that of the keys.
        return std::find(keys.begin(), keys.end(), jackpot["Key"]) != keys.end() && bet >= jackpot["MinBet"] &&
               (jackpot["MaxBet"] == 0 || bet <= jackpot["MaxBet"]);
    };
    const auto found = std::find_if(jackpots.begin(), jackpots.end(), takesPart);
    if (found == jackpots.end())
        return nullptr;
    Json won = *found;
    won["WinValue"] = won["Payout"];
    beginAnew(*found);
    return won;
}

}  // namespace host
