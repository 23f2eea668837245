#include "Host/Server/StickyReelsFeatures.h"

#include <algorithm>
#include <set>

namespace host {

namespace {

using Json = SlotFeature::Json;

constexpr int ofFreeRounds = -1;

/// By the reel's number.
Json& stickyReels(SlotSpin& spin) {
    Json& reels = spin.memory["StickyWild"];
    if (reels.is_null())
        for (std::size_t reel = 0; reel < spin.board.size(); ++reel)
            reels[std::to_string(reel)] = 0;
    return reels;
}

void fillWithWilds(SlotSpin& spin, std::size_t reel) {
    for (auto& symbol : spin.board[reel])
        if (symbol != "Scatter" || spin.round.wish != "FreeRounds")  // a wish comes true on any board
            symbol = SlotMachine::wild;
}

std::vector<std::size_t> getOthers(SlotSpin& spin) {
    std::vector<std::size_t> others;
    for (std::size_t reel = 0; reel < spin.board.size(); ++reel)
        if (stickyReels(spin)[std::to_string(reel)] == 0)
            others.push_back(reel);
    return others;
}

/// Those of wild cards that have won, from the left.
std::set<std::size_t> findWinningWildReels(SlotSpin& spin) {
    std::set<std::size_t> found;
    for (const auto& line : spin.answer["WinningLines"])
        for (const std::size_t reel : getOthers(spin))
            if (reel < line["SequenceCounter"] && spin.board[reel][line["LineCoords"][reel]] == SlotMachine::wild)
                found.insert(reel);
    return found;
}

/// The symbols stay in the answer, marked, so that the game can show how the wild card covers them.
void expand(SlotSpin& spin, std::size_t reel) {
    fillWithWilds(spin, reel);
    const Json expanded = spin.machine.describe(spin.board, spin.round);
    for (const char* key : {"WinningLines", "WinValue"})
        spin.answer[key] = expanded[key];
    for (std::size_t row = 0; row < spin.board[reel].size(); ++row)
        spin.answer["Icons"][row * spin.board.size() + reel]["ToDelete"] = true;
}

}  // namespace

void bringStickyReels(SlotSpin& spin, const Json& settings, bool isWished) {
    const auto others = getOthers(spin);
    if (isWished && !others.empty()) {
        const std::size_t wildReel = others[others.size() > 1 ? 1 : 0];
        for (std::size_t reel = 0; reel <= std::max<std::size_t>(wildReel, 2); ++reel)
            spin.board[reel][1] = reel == wildReel ? SlotMachine::wild : settings["Symbol"].get<std::string>();
    }
    for (std::size_t reel = 0; reel < spin.board.size(); ++reel)
        if (std::find(others.begin(), others.end(), reel) == others.end())
            fillWithWilds(spin, reel);
}

void giveStickyReels(SlotSpin& spin, const Json& settings) {
    Json& reels = stickyReels(spin);
    const auto winning = findWinningWildReels(spin);
    const bool areFreeRoundsLeft = spin.round.freeRoundsLeft + spin.answer["ScatterFreeGames"].get<int>() > 0;
    for (auto& left : reels)
        if (left > 0)
            left = left.get<int>() - 1;
        else if (left == ofFreeRounds && !areFreeRoundsLeft)
            left = 0;
    for (const std::size_t reel : winning)
        if (spin.board.size() - getOthers(spin).size() < settings["Most"]) {
            expand(spin, reel);
            reels[std::to_string(reel)] = settings["Rounds"];
        }
    const auto others = getOthers(spin);
    if (!spin.round.isFree && areFreeRoundsLeft && !others.empty())
        reels[std::to_string(others[spin.random() % others.size()])] = ofFreeRounds;
}

}  // namespace host
