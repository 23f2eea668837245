#pragma once

#include <nlohmann/json.hpp>
#include <optional>
#include <random>

namespace host {

/// Sums that all players of some games feed, and one of them wins. Then they begin anew.
class Jackpots {
public:
    using Json = nlohmann::json;

    /// The names are those of the other players.
    Jackpots(Json jackpots, Json names, std::uint32_t seed);

    /// Since the last question others have played for them, and one may have won.
    Json answerPoll();
    /// The player wins the first of these that takes part with such a bet; null for none.
    Json win(const Json& keys, double bet);

private:
    static void beginAnew(Json& jackpot);

    Json jackpots;
    const Json names;
    std::mt19937 random;
};

}  // namespace host
