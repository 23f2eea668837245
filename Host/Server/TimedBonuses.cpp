/*
 * Draws weighted prizes and scales them by what the player has reached. Both play methods multiply
 * the drawn reward by a counter or a bought multiplier and by factorOf(). They also move the
 * counters in the Json they are given, which the caller has to keep, since the next call goes on
 * from them. The coins are only told in the answer and not added to the player here.
 */
#include "Host/Server/TimedBonuses.h"

#include <algorithm>
#include <cmath>
#include <string>

namespace host {

using Json = TimedBonuses::Json;

constexpr int secondsBetweenSpecialBonuses = 3 * 3600;

/// The entry of a list with such a value, or an empty one.
static Json find(const Json& list, const char* key, const Json& value) {
    const auto found = std::find_if(list.begin(), list.end(), [&](const Json& entry) { return entry[key] == value; });
    // The empty object lets callers fall back on the defaults they pass to value().
    return found == list.end() ? Json::object() : *found;
}

/// What the player's level and tier make of a prize: the factors that the summaries show beside it. `oldFactor` is the
/// one of the old economy.
static double factorOf(const Json& player, const Json& gamesBundle, double oldFactor) {
    // A bundle without a profile or a version counts as version 1.
    if (gamesBundle.value("EconomyProfile", Json::object()).value("EconomyVersion", 1) != 2)
        return oldFactor;
    const Json level = find(gamesBundle["RankStatuses"], "Id", player["RankStatusId"]);
    const Json tier = find(gamesBundle["LoyaltyStatuses"], "StatusId", player["LoyaltyStatusId"]);
    // A level with 1.5 and a tier with 20 percent make 1.5 * 1.2 = 1.8.
    return level.value("DepositMultiplier", 1.0) * (1 + tier.value("FreeBonusesPercentage", 0.0) / 100);
}

double TimedBonuses::multiply(double coins, const Json& player, const Json& gamesBundle) {
    return std::floor(coins * factorOf(player, gamesBundle, 1));
}

std::size_t TimedBonuses::draw(const Json& prizes) {
    std::vector<double> weights;
    // A prize without a weight counts as 1, so weights of 1, 1 and 2 give the last one half of the
    // draws. The list must not be empty, because the result would still be index 0.
    for (const auto& prize : prizes)
        weights.push_back(prize.value("Weight", 1.0));
    return std::discrete_distribution<std::size_t>(weights.begin(), weights.end())(random);
}

Json TimedBonuses::playDaily(Json& bonus, const Json& player, const Json& gamesBundle) {
    constexpr int largestMultiplier = 7;
    const Json winner = dailyPrizes[draw(dailyPrizes)];
    const Json tier = find(gamesBundle["LoyaltyStatuses"], "StatusId", player["LoyaltyStatusId"]);
    const int day = bonus.value("Multiplyer", 1);
    // Today's prize uses the value read before this step: on day 3 a reward of 1000 becomes 3000
    // before the factor, and 4 is stored. From 7 on it stays at 7.
    bonus["Multiplyer"] = std::min(day + 1, largestMultiplier);
    bonus["SequenceCounter"] = bonus.value("SequenceCounter", 0) + 1;
    bonus["IsEligible"] = false;
    return {{"LotteryOptions", dailyPrizes},
            {"WinningLotteryId", winner["Id"]},
            {"WinningOption", winner},
            {"ActualRewardValue", winner["RewardValue"].get<double>() * day *
                                      factorOf(player, gamesBundle, tier.value("DailyBonusMultiplier", 1))}};
}

Json TimedBonuses::playSpecial(Json& player, const Json& gamesBundle) {
    constexpr int stepsToMega = 4;
    auto& gameData = player["GameData"];
    const int bought = std::max(gameData.value("BonusMultiplier", 1), 1);
    const bool isDue = player["SecondsToNextBonus"] <= 0;
    // A bought multiplier lets him play before the time is up.
    if (!isDue && bought == 1)
        return nullptr;
    gameData["BonusMultiplier"] = 1;
    // A bonus played early counts as step 0 and leaves the timer and the progress alone, so it
    // never gets the extra multiplier.
    const int steps = isDue ? gameData["SpecialBonusProgressCounter"].get<int>() : 0;
    if (isDue) {
        player["SecondsToNextBonus"] = secondsBetweenSpecialBonuses;
        player["SecondsFromLastBonus"] = 0;
        // The counter runs from 0 to 4 and back to 0. The due bonus that finds it at 4, the fifth,
        // draws the extra multiplier below.
        gameData["SpecialBonusProgressCounter"] = steps < stepsToMega ? steps + 1 : 0;
    }

    const Json& wheel = gamesBundle["RouletteBonus"];
    const Json winner = wheel[draw(wheel)];
    const Json rank = find(player["GameRanks"], "Rank", player["Rank"]);
    double coins =
        winner["RewardValue"].get<double>() * bought * factorOf(player, gamesBundle, rank.value("BonusMultiplier", 1));
    Json answer{{"WinningLotteryId", winner["Id"]}, {"WinningOption", winner}};
    if (steps == stepsToMega) {
        const Json& multipliers = gamesBundle["RouletteBonusMultipliers"];
        answer["WinningMultiplierOption"] = multipliers[draw(multipliers)];
        coins *= answer["WinningMultiplierOption"]["RewardValue"].get<double>();
    }
    answer["ActualRewardValue"] = coins;
    return answer;
}

}  // namespace host
