#include "Host/Server/MultiplierFeatures.h"

namespace host {

namespace {

using Json = SlotFeature::Json;

void lineUpForMultiplier(SlotSpin& spin, const Json& settings, bool isWished) {
    if (isWished)
        for (auto& reel : spin.board)
            reel[reel.size() / 2] = settings["WishedSymbol"];
}

/// One is no multiplier: a developer's wish brings another one.
int drawMultiplier(SlotSpin& spin, const Json& chances) {
    std::vector<int> multipliers;
    std::vector<double> weights;
    for (const auto& [multiplier, weight] : chances.items())
        if (multiplier != "1" || spin.round.wish != "ExtraReel") {
            multipliers.push_back(std::stoi(multiplier));
            weights.push_back(weight);
        }
    return multipliers[std::discrete_distribution<std::size_t>(weights.begin(), weights.end())(spin.random)];
}

void multiplyWin(SlotSpin& spin, const Json& settings) {
    const int multiplier = drawMultiplier(spin, settings["Multipliers"]);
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

}  // namespace

SlotFeature extraReel() {
    return {lineUpForMultiplier, multiplyWin};
}

}  // namespace host
