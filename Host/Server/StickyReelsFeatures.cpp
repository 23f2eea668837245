/*
 * Keeps a counter for each reel in the memory of the spin and turns reels wild by it. The first
 * hook, bringStickyReels(), shapes the board: it limits new wild cards and fills the reels whose
 * counter isn't 0. The second, giveStickyReels(), reads the wins in the answer, expands the reels
 * of winning wild cards and sets the counters that the first hook finds in the next round.
 */
#include "Host/Server/StickyReelsFeatures.h"

#include <algorithm>
#include <set>

namespace host {

namespace {

using Json = SlotFeature::Json;

constexpr int ofFreeRounds = -1;

/// By the reel's number.
Json& stickyReelsOf(SlotSpin& spin) {
    Json& reels = spin.memory["StickyWild"];
    // Without a map yet, each reel starts at 0, so that later lookups by its number find a value.
    if (reels.is_null())
        for (std::size_t reel = 0; reel < spin.board.size(); ++reel)
            reels[std::to_string(reel)] = 0;
    return reels;
}

std::vector<std::size_t> getOthers(SlotSpin& spin) {
    std::vector<std::size_t> others;
    for (std::size_t reel = 0; reel < spin.board.size(); ++reel)
        if (stickyReelsOf(spin)[std::to_string(reel)] == 0)
            others.push_back(reel);
    return others;
}

void fillWithWilds(SlotSpin& spin, std::size_t reel) {
    for (auto& symbol : spin.board[reel])
        if (symbol != "Scatter" || spin.round.wish != "FreeRounds")  // a wish comes true on any board
            symbol = SlotMachine::wild;
}

bool hasWildCard(const std::vector<std::string>& symbols) {
    return std::find(symbols.begin(), symbols.end(), SlotMachine::wild) != symbols.end();
}

void takeWildsAway(SlotSpin& spin, std::size_t reel) {
    // Draws again until something else comes, so the machine must have other symbols than the wild
    // card.
    for (auto& symbol : spin.board[reel])
        while (symbol == SlotMachine::wild)
            symbol = spin.machine.draw(spin.random);
}

/// In the middle row, where it wins.
void bringWildCard(SlotSpin& spin, std::size_t wildReel, const std::string& symbol) {
    constexpr std::size_t lastOfTheWin = 2;
    for (std::size_t reel = 0; reel <= std::max(wildReel, lastOfTheWin); ++reel)
        spin.board[reel][1] = reel == wildReel ? SlotMachine::wild : symbol;
}

/// Those of wild cards that have won.
std::set<std::size_t> findWinningWildReels(SlotSpin& spin) {
    std::set<std::size_t> found;
    // A win covers the reels from the first up to its counter: with 3 these are reels 0 to 2.
    // LineCoords gives the row on each.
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
    // The icons lie row by row: with 5 reels, row 2 of reel 3 is icon 13.
    for (std::size_t row = 0; row < spin.board[reel].size(); ++row)
        spin.answer["Icons"][row * spin.board.size() + reel]["ToDelete"] = true;
}

void bringStickyReels(SlotSpin& spin, const Json& settings, bool isWished) {
    const auto others = getOthers(spin);
    const Json& reels = stickyReelsOf(spin);
    // The reel of the free rounds has -1 and takes up no room.
    const auto wildReels = std::count_if(reels.begin(), reels.end(), [](const Json& left) { return left > 0; });
    auto room = settings["Most"].get<std::ptrdiff_t>() - wildReels;
    // With "Most" at 2 and one reel sticky there is room for 1: the first reel with a wild card
    // keeps it, a second one loses its own.
    for (const std::size_t reel : others)
        if (hasWildCard(spin.board[reel]) && --room < 0)
            takeWildsAway(spin, reel);
    // The wish comes after the limit, which could otherwise take its wild card away.
    if (isWished && !others.empty())
        bringWildCard(spin, others[others.size() > 1 ? 1 : 0], settings["Symbol"]);
    // This comes last because the wished line may have put its symbol on a sticky reel.
    for (std::size_t reel = 0; reel < spin.board.size(); ++reel)
        if (std::find(others.begin(), others.end(), reel) == others.end())
            fillWithWilds(spin, reel);
}

void giveStickyReels(SlotSpin& spin, const Json& settings, bool) {
    Json& reels = stickyReelsOf(spin);
    const bool areFreeRoundsLeft = spin.round.freeRoundsLeft + spin.answer["ScatterFreeGames"].get<int>() > 0;
    std::set<std::size_t> expanded;
    // An expanded reel can complete new lines with wild cards on other reels, so the search
    // repeats until it finds no more reels than are expanded. The counters must not change before
    // that, as the search skips reels whose counter isn't 0.
    for (auto winning = findWinningWildReels(spin); expanded.size() < winning.size();
         winning = findWinningWildReels(spin))
        for (const std::size_t reel : winning)
            if (expanded.insert(reel).second)
                expand(spin, reel);
    // The old counters go down before the new ones are set, so a reel given 3 here is still wild
    // for the next three rounds.
    for (auto& left : reels)
        if (left > 0)
            left = left.get<int>() - 1;
        else if (left == ofFreeRounds && !areFreeRoundsLeft)
            left = 0;
    for (const std::size_t reel : expanded)
        reels[std::to_string(reel)] = settings["Rounds"];
    if (!expanded.empty())
        spin.note(settings);
    // Read anew after the counters have changed: a reel that has just run out can be chosen, one
    // that has just expanded can't.
    const auto others = getOthers(spin);
    if (!spin.round.isFree && areFreeRoundsLeft && !others.empty())
        reels[std::to_string(others[spin.random() % others.size()])] = ofFreeRounds;
}

}  // namespace

SlotFeature stickyReels() {
    return {.prepare = bringStickyReels, .answer = giveStickyReels};
}

}  // namespace host
