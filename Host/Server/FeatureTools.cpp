/*
 * Counts and places symbols on a spin's board and draws from weighted lists in JSON settings.
 * bring and fillReel change the board, while the counting and finding functions leave it as it is.
 * What is drawn takes numbers from the random source it is given, so a draw more or less shifts
 * those that follow.
 */
#include "Host/Server/FeatureTools.h"

#include <algorithm>

namespace host {

using Json = SlotFeature::Json;

int countOn(const SlotMachine::Board& board, const std::string& symbol) {
    std::ptrdiff_t count = 0;
    for (const auto& reel : board)
        count += std::count(reel.begin(), reel.end(), symbol);
    return static_cast<int>(count);
}

int countSymbols(const SlotSpin& spin, const std::string& symbol) {
    // A tall symbol over three rows of one reel is 1 here, where countOn would say 3.
    if (!spin.machine.isTall(symbol))
        return countOn(spin.board, symbol);
    return static_cast<int>(std::ranges::count_if(
        spin.board, [&](const auto& reel) { return std::find(reel.begin(), reel.end(), symbol) != reel.end(); }));
}

std::vector<SlotMachine::Cell> findOn(const SlotSpin& spin, const std::string& symbol) {
    auto cells = spin.machine.getCells();
    std::erase_if(cells, [&](SlotMachine::Cell cell) { return spin.board[cell.reel][cell.row] != symbol; });
    return cells;
}

/// The first one is in the middle row, and the next ones as near to it as can be.
void bring(SlotSpin& spin, const std::string& symbol, std::size_t count) {
    std::vector<std::size_t> reels;
    for (std::size_t reel = 0; reel < spin.board.size(); ++reel)
        if (spin.machine.canStandOn(symbol, reel))
            reels.push_back(reel);
    for (std::size_t place = 0; place < count && !reels.empty(); ++place) {
        // Once every allowed reel has had one, a further round begins: with 5 reels and a count of
        // 7, places 5 and 6 are in round 1.
        const std::size_t round = place / reels.size(), here = place % reels.size();
        const std::size_t inRound = std::min(reels.size(), count - round * reels.size());
        // Spreads a round from the first allowed reel to the last: 3 symbols on 5 reels go to 0, 2
        // and 4. A single one goes to the first, where max keeps the divisor from being zero.
        const std::size_t reel = reels[here * (reels.size() - 1) / std::max<std::size_t>(1, inRound - 1)];
        const std::size_t rows = spin.machine.rowsOf(reel);
        // With 3 rows, round 0 takes row 1, round 1 row 2 and round 2 row 0.
        spin.board[reel][(rows / 2 + round) % rows] = symbol;
    }
}

void fillReel(SlotSpin& spin, const std::string& symbol, const Json& settings, bool isWished) {
    // The full reel is asked about first, so that it costs no draw.
    if (spin.fullReel || !happens(spin, settings, isWished))
        return;
    spin.fullReel = spin.random() % spin.board.size();
    std::fill_n(spin.board[*spin.fullReel].begin(), spin.machine.rowsOf(*spin.fullReel), symbol);
    spin.note(settings);
}

bool happens(SlotSpin& spin, const Json& settings, bool isWished) {
    const double chance = settings.value("Chance", 1.0);
    // A wish is met without a draw. Otherwise the number lies below 1, so a chance of 1 is sure.
    return isWished || std::uniform_real_distribution<double>(0, 1)(spin.random) < chance;
}

int drawNumber(const Json& chances, SlotMachine::Random& random, int unwanted) {
    std::vector<int> values;
    std::vector<double> weights;
    for (const auto& [value, weight] : chances.items())
        if (std::stoi(value) != unwanted) {
            values.push_back(std::stoi(value));
            weights.push_back(weight);
        }
    // With {"2": 60, "3": 25} a 2 comes in 60 of 85 draws; with 2 unwanted, 3 is left alone.
    return values[std::discrete_distribution<std::size_t>(weights.begin(), weights.end())(random)];
}

const Json& drawOne(const Json& list, SlotMachine::Random& random) {
    std::vector<double> weights;
    for (const auto& one : list)
        weights.push_back(one.is_object() ? one.value("Weight", 1.0) : 1);
    // The result refers into the list, which has to outlive it. An empty list makes at throw.
    return list.at(std::discrete_distribution<std::size_t>(weights.begin(), weights.end())(random));
}

std::size_t drawCount(const Json& range, SlotMachine::Random& random) {
    if (!range.is_array())
        return range;
    // Both ends can come: [2, 5] gives 2, 3, 4 or 5, equally often.
    return std::uniform_int_distribution<std::size_t>(range.at(0), range.at(1))(random);
}

std::vector<std::string> listOf(const Json& names) {
    return names.is_array() ? names.get<std::vector<std::string>>() : std::vector{names.get<std::string>()};
}

Json describeWin(int lineIndex, double win, const std::string& payRule) {
    return {{"LineIndex", lineIndex}, {"SequenceStartIndex", 0}, {"SequenceCounter", 0},
            {"WinValue", win},        {"WithWild", false},       {"PayRule", payRule}};
}

}  // namespace host
