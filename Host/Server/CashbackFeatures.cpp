#include "Host/Server/CashbackFeatures.h"

#include <algorithm>

namespace host {

namespace {

using Json = SlotFeature::Json;

constexpr const char* symbol = "Cashback";

/// One on a reel at most, from the first one on.
void bringCashbackSymbols(SlotSpin& spin, const Json& settings, bool isWished) {
    for (std::size_t reel = 0; isWished && reel < settings["Symbols"]; ++reel) {
        auto& symbols = spin.board[reel];
        if (std::find(symbols.begin(), symbols.end(), symbol) == symbols.end())
            symbols[reel % symbols.size()] = symbol;
    }
}

/// The player sees what has been collected until it is settled.
void collectCashback(SlotSpin& spin, const Json& settings, bool) {
    Json& collected = spin.memory["CrossRoundWinValue"];
    const double before = collected.is_number() ? collected.get<double>() : 0;
    const double share = spin.round.isFree ? 0 : settings["Share"].get<double>() / 100;
    collected = before + spin.round.bet * spin.round.lines * share;
    const auto reelsWithIt = std::count_if(spin.board.begin(), spin.board.end(), [](const auto& reel) {
        return std::find(reel.begin(), reel.end(), symbol) != reel.end();
    });
    if (reelsWithIt < settings["Symbols"])
        return;
    spin.answer["CrossReward"] = collected;
    spin.note(settings);
}

}  // namespace

SlotFeature cashback() {
    return {.prepare = bringCashbackSymbols, .answer = collectCashback};
}

}  // namespace host
