#include "Host/Server/MultiplierFeatures.h"

#include <algorithm>

namespace host {

namespace {

using Json = SlotFeature::Json;

/// By its chances.
int draw(const Json& chances, SlotMachine::Random& random, int unwanted = 0) {
    std::vector<int> values;
    std::vector<double> weights;
    for (const auto& [value, weight] : chances.items())
        if (std::stoi(value) != unwanted) {
            values.push_back(std::stoi(value));
            weights.push_back(weight);
        }
    return values[std::discrete_distribution<std::size_t>(weights.begin(), weights.end())(random)];
}

// ---- The reel without symbols

void lineUpForMultiplier(SlotSpin& spin, const Json& settings, bool isWished) {
    if (isWished)
        for (auto& reel : spin.board)
            reel[reel.size() / 2] = settings["WishedSymbol"];
}

void multiplyWin(SlotSpin& spin, const Json& settings) {
    const std::string& wish = spin.round.wish;
    const int multiplier = wish.ends_with("Win") ? 1  // of the size that was asked for
                                                 : draw(settings["Multipliers"], spin.random, wish == "ExtraReel");
    const auto multiply = [&](Json& value) { value = value.get<double>() * multiplier; };
    multiply(spin.answer["WinValue"]);
    for (auto& line : spin.answer["WinningLines"])
        multiply(line["WinValue"]);
    spin.answer["RoundMultiplier"] = multiplier * spin.round.multiplier;

    Json icons = Json::array();
    for (const auto& icon : spin.answer["Icons"]) {
        icons.push_back(icon);
        if (icons.size() % (spin.board.size() + 1) == spin.board.size())
            icons.push_back({{"Name", spin.machine.getFullName(settings["Symbol"])}});
    }
    spin.answer["Icons"] = icons;
}

// ---- Bombs

void layBombs(SlotSpin& spin, const Json& settings, bool isWished) {
    if (isWished)
        for (std::size_t place = 0; place < settings["Needed"]; ++place)
            spin.board[2 * place][place] = settings["Symbol"];
}

void explode(SlotSpin& spin, const Json& settings) {
    const std::string name = spin.machine.getFullName(settings["Symbol"]);
    int count = 0, sum = 0;
    for (auto& icon : spin.answer["Icons"])
        if (icon["Name"] == name) {
            const int multiplier = draw(settings["Multipliers"], spin.random);
            icon.update({{"RewardType", "TotalBetMultiplier"},
                         {"RewardValue", multiplier},
                         {"Data", {{"IconType", "Bomb" + std::to_string(multiplier)}}}});
            ++count;
            sum += multiplier;
        }
    if (count < settings["Needed"])
        return;
    const double win = sum * spin.round.bet * std::max(spin.round.lines, 1) * spin.round.multiplier;
    spin.answer["WinValue"] = spin.answer["WinValue"].get<double>() + win;
    spin.answer["WinningLines"].push_back({{"LineIndex", -2},
                                           {"SequenceStartIndex", 0},
                                           {"SequenceCounter", 0},
                                           {"WinValue", win},
                                           {"WithWild", false},
                                           {"PayRule", "TotalBetMultiplier"}});
}

}  // namespace

SlotFeature bombs() {
    return {layBombs, explode};
}

SlotFeature extraReel() {
    return {lineUpForMultiplier, multiplyWin};
}

}  // namespace host
