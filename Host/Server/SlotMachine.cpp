#include "Host/Server/SlotMachine.h"

#include <algorithm>
#include <array>

namespace host {

namespace {

constexpr int reels = 5, rows = 3;
constexpr int freeGames = 8;

struct Symbol {
    const char* name;
    int weight;                       // how often it comes
    std::array<int, reels + 1> pays;  // by the number of reels it stands on
};
constexpr Symbol symbols[] = {
    {"Wild", 2, {}},
    {"Star", 2, {}},
    {"Seven", 4, {0, 0, 0, 40, 150, 1000}},
    {"Bell", 6, {0, 0, 0, 20, 70, 300}},
    {"Melon", 8, {0, 0, 0, 10, 35, 140}},
    {"Plum", 9, {0, 0, 0, 8, 25, 90}},
    {"Lemon", 11, {0, 0, 0, 5, 14, 50}},
    {"Cherry", 12, {0, 0, 0, 5, 12, 40}},
};
constexpr int wild = 0, star = 1;

/// The row on each reel, from the top.
constexpr std::array<int, reels> payLines[SlotMachine::maxLines] = {
    {1, 1, 1, 1, 1}, {0, 0, 0, 0, 0}, {2, 2, 2, 2, 2}, {0, 1, 2, 1, 0}, {2, 1, 0, 1, 2},
    {0, 0, 1, 0, 0}, {2, 2, 1, 2, 2}, {1, 2, 2, 2, 1}, {1, 0, 0, 0, 1}, {1, 0, 1, 0, 1},
    {1, 2, 1, 2, 1}, {0, 1, 0, 1, 0}, {2, 1, 2, 1, 2}, {1, 1, 0, 1, 1}, {1, 1, 2, 1, 1},
    {0, 1, 1, 1, 0}, {2, 1, 1, 1, 2}, {0, 0, 1, 2, 2}, {2, 2, 1, 0, 0}, {0, 2, 0, 2, 0},
};

using Matrix = std::array<std::array<int, reels>, rows>;

struct Sequence {
    int symbol;
    int length;
    bool withWild;
};

/// From the first reel on.
Sequence sequenceOn(const std::array<int, reels>& line, const Matrix& matrix) {
    Sequence found{wild, 0, false};
    for (int reel = 0; reel < reels; ++reel) {
        const int symbol =
            matrix[static_cast<std::size_t>(line[static_cast<std::size_t>(reel)])][static_cast<std::size_t>(reel)];
        if (symbol == star || (symbol != wild && found.symbol != wild && symbol != found.symbol))
            break;
        if (symbol == wild)
            found.withWild = true;
        else
            found.symbol = symbol;
        ++found.length;
    }
    return found;
}

}  // namespace

SlotMachine::Json SlotMachine::getPayTable() {
    Json items = Json::array();
    for (const auto& symbol : symbols)
        for (int count = 1; count <= reels; ++count)
            if (const int value = symbol.pays[static_cast<std::size_t>(count)])
                items.push_back({{"Id", items.size() + 1},
                                 {"Item", symbol.name},
                                 {"Name", symbol.name},
                                 {"Count", count},
                                 {"Value", value}});
    return items;
}

SlotMachine::Json SlotMachine::spin(double bet, int lines, int multiplier) {
    std::vector<int> weights;
    for (const auto& symbol : symbols)
        weights.push_back(symbol.weight);
    std::discrete_distribution<int> draw(weights.begin(), weights.end());

    Matrix matrix{};
    int stars = 0;
    Json icons = Json::array();
    for (auto& row : matrix)
        for (int& symbol : row) {
            symbol = draw(random);
            stars += symbol == star;
            icons.push_back({{"Id", symbol}, {"Name", symbols[symbol].name}});
        }

    double win = 0;
    Json winningLines = Json::array();
    for (int line = 0; line < std::clamp(lines, 1, maxLines); ++line) {
        const auto sequence = sequenceOn(payLines[line], matrix);
        const double pay = symbols[sequence.symbol].pays[static_cast<std::size_t>(sequence.length)] * bet * multiplier;
        if (pay == 0)
            continue;
        win += pay;
        winningLines.push_back({{"LineIndex", line + 1},
                                {"SequenceStartIndex", 0},
                                {"SequenceCounter", sequence.length},
                                {"WinValue", pay},
                                {"WithWild", sequence.withWild},
                                {"PayRule", symbols[sequence.symbol].name},
                                {"LineCoords", payLines[line]}});
    }
    return {{"Icons", icons},
            {"WinningLines", winningLines},
            {"WinValue", win},
            {"RoundMultiplier", multiplier},
            {"ScatterFreeGames", stars >= 3 ? freeGames : 0}};
}

}  // namespace host
