#pragma once

#include <cstdint>
#include <nlohmann/json.hpp>
#include <random>
#include <string>

namespace host {

/// Decides the spins of the sample games: five reels that show three symbols each. Equal symbols from the left on pay
/// on up to twenty lines, wild cards count as any of them, and three scatters anywhere bring free games.
///
/// The names of the symbols begin with that of their game.
class SlotMachine {
public:
    using Json = nlohmann::json;

    static constexpr int maxLines = 20;

    explicit SlotMachine(std::uint32_t seed) : random(seed) {}

    /// What pays how many times the bet on a line.
    static Json getPayTable(const std::string& game);
    /// The part of a spin's answer that the machine decides. One reel may be all wild; -1 for none.
    Json spin(const std::string& game, double bet, int lines, int multiplier, int wildReel);

private:
    std::mt19937 random;
};

}  // namespace host
