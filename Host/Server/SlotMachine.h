#pragma once

#include <cstdint>
#include <nlohmann/json.hpp>
#include <random>
#include <string>

namespace host {

/// Decides the spins of the sample games: five reels that show three symbols each. Equal symbols from the left on pay
/// on up to twenty lines, wild cards count as any of them, and three scatters anywhere bring free games. Some games
/// have a symbol that brings a bonus game in the same way.
///
/// The names of the symbols begin with that of their game.
class SlotMachine {
public:
    using Json = nlohmann::json;

    static constexpr int maxLines = 20;

    explicit SlotMachine(std::uint32_t seed) : random(seed) {}

    enum class BonusSymbols { None, Random, Enough };

    /// What pays how many times the bet on a line.
    static Json getPayTable(const std::string& game, bool hasBonus);
    /// The part of a spin's answer that the machine decides. One reel may be all wild; -1 for none.
    Json spin(const std::string& game, double bet, int lines, int multiplier, int wildReel, BonusSymbols bonusSymbols);
    static bool hasWonBonus(const Json& spin) { return spin.value("BonusCounter", 0) > 0; }

private:
    std::mt19937 random;
};

}  // namespace host
