#pragma once

#include <cstdint>
#include <nlohmann/json.hpp>
#include <random>

namespace host {

/// Decides the spins of the sample games: five reels that show three symbols each. Equal symbols from the left on pay
/// on up to twenty lines, "Wild" counts as any of them, and three stars anywhere bring free games.
class SlotMachine {
public:
    using Json = nlohmann::json;

    static constexpr int maxLines = 20;

    explicit SlotMachine(std::uint32_t seed) : random(seed) {}

    /// What pays how many times the bet on a line.
    static Json getPayTable();
    /// The part of a spin's answer that the machine decides.
    Json spin(double bet, int lines, int multiplier);

private:
    std::mt19937 random;
};

}  // namespace host
