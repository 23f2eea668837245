#pragma once

#include <cstdint>
#include <nlohmann/json.hpp>
#include <optional>
#include <random>
#include <string>

namespace host {

/// Decides the bonus games of the sample games, all steps with the spin that wins one.
///
/// Each step of the catalogue has options, and a "Decision" that says how they come up. Content/Server/README.md has
/// all of them, and what else a step can say.
class BonusGames {
public:
    using Json = nlohmann::json;

    BonusGames(Json catalogue, std::uint32_t seed) : catalogue(std::move(catalogue)), random(seed) {}

    /// What the steps of a game can bring. None for a name that isn't in the catalogue.
    Json getOptions(const std::string& game) const;
    Json begin(const std::string& game);
    /// How many times the bet the options that have come up pay, all together.
    static double getWin(const Json& steps);
    /// Comes in place of the next offer when the player has taken one.
    static constexpr long long takenOffer = -1;
    /// The player has come to this option. Answers how many times the bet that pays, as a change to what the steps
    /// before have paid; nothing when it isn't its turn.
    static std::optional<double> play(Json& steps, std::size_t step, long long option);
    /// The same when answers and picks are lost on their way: an option that has come already changes nothing, and
    /// those that should have come before this one come now.
    static std::optional<double> playUpTo(Json& steps, std::size_t step, long long option);
    /// All that is still to come, for a player whose picks haven't arrived; he has taken the offer that he had. Answers
    /// as play() does.
    static double finish(Json& steps);
    struct FreeRounds {
        int count = 0;
        int multiplier = 0;  // 0 for the usual one
    };
    /// What the options have won so far.
    static FreeRounds getFreeRounds(const Json& steps);
    /// Whether the player decides how much he wins.
    static bool hasOffers(const Json& steps);
    /// What the game remembers of them: the "Memory" of those that have come up.
    static Json getMemory(const Json& steps);
    /// Whether it has come to an option that ends it, or to the last one. In a row of strikes the pick before has given
    /// the lives.
    static bool isOver(Json steps);
    /// The game doesn't tell whether the player takes the last offer but one: it counts unless he settles the last one.
    static bool hasTakenOffer(const Json& steps);

private:
    using Random = std::mt19937;
    /// All that there can be without one.
    Json getSteps(const std::string& game, Random* random) const;

    Json catalogue;
    Random random;
};

}  // namespace host
