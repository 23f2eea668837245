#include "Host/Server/BoardFeatures.h"

#include <algorithm>

namespace host {

namespace {

using Json = SlotFeature::Json;
using Cells = std::vector<std::string>;

struct Match {
    std::string symbol;  // empty for none
    int count = 0;
    double pay = 0;
};

/// The one that pays most.
Match findMatch(const SlotMachine& machine, const Cells& cells) {
    const auto countOf = [&](const std::string& symbol) { return std::count(cells.begin(), cells.end(), symbol); };
    Match best;
    for (const auto& symbol : machine.getSymbols()) {
        const auto count = countOf(symbol) + countOf(SlotMachine::wild);
        const double pay = machine.payOf(symbol, static_cast<std::size_t>(count));
        if (symbol != SlotMachine::wild && pay > best.pay)
            best = {symbol, static_cast<int>(count), pay};
    }
    return best;
}

double drawPrize(const SlotSpin& spin, const Json& settings) {
    const Json& prizes = settings["Prizes"];
    const double drawn = prizes[std::uniform_int_distribution<std::size_t>(0, prizes.size() - 1)(spin.random)];
    const Json wished = spin.machine.getFeature(spin.round.wish.c_str());
    return wished.is_object() ? wished.value("Prize", drawn) : drawn;
}

/// Features begin with the first step only.
std::string drawNewSymbol(const SlotSpin& spin) {
    for (;;)
        if (const std::string symbol = spin.machine.draw(spin.random);
            symbol == SlotMachine::wild || spin.machine.pays(symbol))
            return symbol;
}

/// Bonus and scatter symbols have had their effect, and go along with those that win.
Json playStep(SlotSpin& spin, const Json& settings, Cells& cells) {
    const Match match = findMatch(spin.machine, cells);
    const double prize = drawPrize(spin, settings), bet = spin.round.bet;
    Json shown = Json::array();
    for (auto& cell : cells) {
        const bool stays = match.symbol.empty() || (cell != match.symbol && spin.machine.pays(cell));
        shown.push_back({{"Name", spin.machine.getFullName(cell)}, {"ToDelete", !stays}});
        if (!stays)
            cell = drawNewSymbol(spin);
    }
    return {{"Cells", shown},
            {"MatchType", match.symbol.empty() ? Json() : Json(spin.machine.getFullName(match.symbol))},
            {"Matches", match.count},
            {"Multiplier", settings.value("PrizeIsInBets", false) ? prize : prize * bet},
            {"WinValue", match.pay * prize * bet * spin.round.multiplier},
            {"ScatterFreeGames", 0}};
}

}  // namespace

void playSteps(SlotSpin& spin, const Json& settings) {
    Cells cells;
    for (const auto& reel : spin.board)
        cells.push_back(reel[reel.size() / 2]);
    Json steps = Json::array();
    double win = 0;
    do {
        steps.push_back(playStep(spin, settings, cells));
        win += steps.back()["WinValue"].get<double>();
    } while (steps.size() < settings["Steps"] && steps.back()["Matches"] > 0);
    steps[0]["ScatterFreeGames"] = spin.answer["ScatterFreeGames"];
    spin.answer.update({{"Steps", steps}, {"WinningLines", Json::array()}, {"WinValue", win}});
}

}  // namespace host
