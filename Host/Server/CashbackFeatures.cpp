#include "Host/Server/CashbackFeatures.h"

#include <algorithm>

namespace host {

namespace {

using Json = SlotFeature::Json;

constexpr const char* symbol = "Cashback";

bool hasIt(const std::vector<std::string>& reel) {
    return std::find(reel.begin(), reel.end(), symbol) != reel.end();
}

/// One on a reel at most, from the first one on.
void bringCashbackSymbols(SlotSpin& spin, const Json& settings) {
    for (std::size_t reel = 0; reel < settings["Symbols"]; ++reel)
        if (auto& symbols = spin.board[reel]; !hasIt(symbols))
            symbols[reel % symbols.size()] = symbol;
}

/// The last one that is needed doesn't come.
void holdCashbackBack(SlotSpin& spin, const Json& settings) {
    int reelsWithIt = 0;
    for (std::size_t reel = 0; reel < spin.board.size(); ++reel)
        if (hasIt(spin.board[reel]) && ++reelsWithIt >= settings["Symbols"])
            for (auto& drawn : spin.board[reel])
                if (drawn == symbol)
                    drawn = spin.machine.drawPlain(spin.random, reel);
}

/// What is paid with a fanfare has to be worth it.
void drawCashbackSymbols(SlotSpin& spin, const Json& settings, bool isWished) {
    constexpr double leastBets = 10;
    const double least = leastBets * spin.round.totalBet();
    Json& collected = spin.memory["CrossRoundWinValue"];
    const double sum = collected.is_number() ? collected.get<double>() : 0;
    if (isWished) {
        collected = std::max(sum, least);
        bringCashbackSymbols(spin, settings);
    } else if (sum < least) {
        holdCashbackBack(spin, settings);
    }
}

/// The player sees what has been collected until it is settled.
void collectCashback(SlotSpin& spin, const Json& settings, bool) {
    Json& collected = spin.memory["CrossRoundWinValue"];
    const double before = collected.is_number() ? collected.get<double>() : 0;
    const double share = spin.round.isFree ? 0 : settings["Share"].get<double>() / 100;
    collected = before + spin.round.bet * spin.round.lines * share;
    if (std::count_if(spin.board.begin(), spin.board.end(), hasIt) < settings["Symbols"])
        return;
    spin.answer["CrossReward"] = collected;
    spin.note(settings);
}

}  // namespace

SlotFeature cashback() {
    return {.prepare = drawCashbackSymbols, .answer = collectCashback};
}

}  // namespace host
