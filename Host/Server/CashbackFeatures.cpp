#include "Host/Server/CashbackFeatures.h"

#include <algorithm>

namespace host {

using Json = SlotFeature::Json;

// ---- Cashback

static constexpr const char* cashback = "Cashback";

/// One on a reel at most, from the first one on.
void bringCashbackSymbols(SlotSpin& spin, const Json& settings, bool isWished) {
    for (std::size_t reel = 0; isWished && reel < settings["Symbols"]; ++reel) {
        auto& symbols = spin.board[reel];
        if (std::find(symbols.begin(), symbols.end(), cashback) == symbols.end())
            symbols[reel % symbols.size()] = cashback;
    }
}

/// The player sees what has been collected until it is settled.
void collectCashback(SlotSpin& spin, const Json& settings) {
    Json& collected = spin.memory["CrossRoundWinValue"];
    const double before = collected.is_number() ? collected.get<double>() : 0;
    const double share = spin.round.isFree ? 0 : settings["Share"].get<double>() / 100;
    collected = before + spin.round.bet * spin.round.lines * share;
    const auto reelsWithIt = std::count_if(spin.board.begin(), spin.board.end(), [](const auto& reel) {
        return std::find(reel.begin(), reel.end(), cashback) != reel.end();
    });
    if (reelsWithIt >= settings["Symbols"])
        spin.answer["CrossReward"] = collected;
}

// ---- Wild cards that multiply

void bringWildCard(SlotSpin& spin, const Json& settings, bool isWished) {
    if (!isWished)
        return;
    for (std::size_t reel = 0; reel < spin.board.size(); ++reel)
        spin.board[reel][spin.board[reel].size() / 2] =
            reel == 1 ? SlotMachine::wild : settings["Symbol"].get<std::string>();
}

void multiplyWins(SlotSpin& spin, const Json& settings) {
    const Json& multipliers = settings[spin.round.isFree ? "FreeMultipliers" : "Multipliers"];
    const std::string wild = spin.machine.getFullName(SlotMachine::wild);
    auto& icons = spin.answer["Icons"];
    for (auto& icon : icons)
        if (icon["Name"] == wild)
            icon["RewardValue"] =
                multipliers[std::uniform_int_distribution<std::size_t>(0, multipliers.size() - 1)(spin.random)];

    const std::size_t reels = spin.board.size();
    double win = spin.answer["WinValue"];
    for (auto& line : spin.answer["WinningLines"]) {
        const double plain = line["WinValue"];
        double multiplied = plain;
        for (std::size_t reel = 0; reel < line["SequenceCounter"]; ++reel)
            multiplied *= icons[line["LineCoords"][reel].get<std::size_t>() * reels + reel].value("RewardValue", 1.0);
        line["WinValue"] = multiplied;
        win += multiplied - plain;
    }
    spin.answer["WinValue"] = win;
}

}  // namespace host
