#pragma once

#include <cstdint>
#include <nlohmann/json.hpp>
#include <optional>
#include <random>
#include <string>

namespace host {

/// Decides the bonus games of the sample games, all steps with the spin that wins one.
///
/// Each step of the catalogue has options, and a "Decision": the "Result" of the step, the one option to come up with a
/// "Pick", or a "Row" in which all options come up one after the other. "Repeat" says how many times it comes.
class BonusGames {
public:
    using Json = nlohmann::json;

    BonusGames(Json catalogue, std::uint32_t seed) : catalogue(std::move(catalogue)), random(seed) {}

    /// What the steps of a game can bring. None for a name that isn't in the catalogue.
    Json getOptions(const std::string& game) const;
    Json begin(const std::string& game);
    /// The player has come to this option. Answers how many times the bet that pays; nothing when it isn't its turn.
    static std::optional<double> play(Json& steps, std::size_t step, long long option);
    /// Whether it has come to an option that ends it, or to the last one. In a row of strikes the pick before has given
    /// the lives.
    static bool isOver(Json steps);

private:
    Json getSteps(const std::string& game) const;

    Json catalogue;
    std::mt19937 random;
};

}  // namespace host
