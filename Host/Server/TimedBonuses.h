#pragma once

#include <nlohmann/json.hpp>
#include <random>

namespace host {

/// Draws the prizes of the bonuses that cost nothing. The answers lack the player; "ActualRewardValue" is what he gets.
class TimedBonuses {
public:
    using Json = nlohmann::json;

    /// `dailyPrizes` is what the reels can show, each with its weight. The games bundle has the wheel.
    TimedBonuses(std::uint32_t seed, Json dailyPrizes) : random(seed), dailyPrizes(std::move(dailyPrizes)) {}

    /// What the player's rank and status make of coins in the second economy.
    static double multiply(double coins, const Json& player, const Json& gamesBundle);

    /// Counts the day.
    Json playDaily(Json& bonus, const Json& player, const Json& gamesBundle);
    /// Null until the player has waited long enough, or has bought a multiplier. Each fifth time something else
    /// multiplies the prize.
    Json playSpecial(Json& player, const Json& gamesBundle);

private:
    std::size_t draw(const Json& prizes);

    std::mt19937 random;
    Json dailyPrizes;
};

}  // namespace host
