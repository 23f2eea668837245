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
    {"WildCard", 3, {}},
    {"Scatter", 3, {}},
    {"Icon9", 4, {0, 0, 0, 60, 250, 1500}},
    {"Icon8", 5, {0, 0, 0, 40, 150, 800}},
    {"Icon7", 6, {0, 0, 0, 30, 100, 400}},
    {"Icon6", 7, {0, 0, 0, 25, 80, 250}},
    {"Icon5", 8, {0, 0, 0, 20, 50, 150}},
    {"Icon4", 9, {0, 0, 0, 12, 30, 100}},
    {"Icon3", 9, {0, 0, 0, 12, 30, 100}},
    {"Icon2", 10, {0, 0, 0, 8, 25, 80}},
    {"Icon1", 10, {0, 0, 0, 8, 25, 80}},
    {"Bonus", 3, {}},
};
constexpr int wild = 0, scatter = 1, bonus = std::size(symbols) - 1;
constexpr int scattersForFreeGames = 3, symbolsForBonus = 3;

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
        if (symbol == scatter || symbol == bonus || (symbol != wild && found.symbol != wild && symbol != found.symbol))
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

SlotMachine::Json SlotMachine::getPayTable(const std::string& game, bool hasBonus) {
    Json items = Json::array();
    const auto add = [&](const Symbol& symbol, int count, int value) {
        items.push_back({{"Id", items.size() + 1},
                         {"Item", game + symbol.name},
                         {"Name", symbol.name},
                         {"Count", count},
                         {"Value", value}});
    };
    add(symbols[wild], reels, 0);
    add(symbols[scatter], scattersForFreeGames, 0);
    if (hasBonus)
        add(symbols[bonus], symbolsForBonus, 0);
    for (const auto& symbol : symbols)
        for (int count = 1; count <= reels; ++count)
            if (const int value = symbol.pays[static_cast<std::size_t>(count)])
                add(symbol, count, value);
    return items;
}

SlotMachine::Json SlotMachine::spin(const std::string& game, double bet, int lines, int multiplier, int wildReel,
                                    BonusSymbols bonusSymbols) {
    std::vector<int> weights;
    for (const auto& symbol : symbols)
        weights.push_back(symbol.weight);
    if (bonusSymbols == BonusSymbols::None)
        weights[bonus] = 0;
    std::discrete_distribution<int> draw(weights.begin(), weights.end());

    Matrix matrix{};
    int scatters = 0, bonuses = 0;
    Json icons = Json::array();
    for (auto& row : matrix)
        for (int reel = 0; reel < reels; ++reel) {
            int& symbol = row[static_cast<std::size_t>(reel)];
            symbol = reel == wildReel ? wild : draw(random);
            if (bonusSymbols == BonusSymbols::Enough && &row == &matrix[1] && reel % 2 == 0)
                symbol = bonus;
            scatters += symbol == scatter;
            bonuses += symbol == bonus;
            icons.push_back({{"Id", symbol}, {"Name", game + symbols[symbol].name}});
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
            {"BonusCounter", bonuses >= symbolsForBonus ? 1 : 0},
            {"ScatterFreeGames", scatters >= scattersForFreeGames ? freeGames : 0}};
}

}  // namespace host
