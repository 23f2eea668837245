/*
 * Plays three kinds of games without winning lines: cells that win and are replaced, scratch
 * cards, and bingo. playSteps, playCards and playBingo read the drawn board from the SlotSpin,
 * draw the rest with its random numbers, and write the result into its answer, with an empty
 * WinningLines and the sum of the wins as WinValue. dealCards only rearranges the board, one row
 * to a card, and has to come before playCards, which takes each row for a card. A wish in the
 * round can fix prizes, signs or cells.
 */
#include "Host/Server/BoardFeatures.h"

#include <algorithm>
#include <cstdlib>
#include <numeric>
#include <sstream>

#include "Host/Server/FeatureTools.h"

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
        // Wild cells count for every symbol: two equal cells and a wild one pay as three.
        const auto count = countOf(symbol) + countOf(SlotMachine::wild);
        const double pay = machine.payOf(symbol, static_cast<std::size_t>(count));
        // Wild itself is never the match, and of equal pays the symbol listed first stays.
        if (symbol != SlotMachine::wild && pay > best.pay)
            best = {symbol, static_cast<int>(count), pay};
    }
    return best;
}

double drawPrize(const SlotSpin& spin, const Json& settings) {
    const Json& prizes = settings["Prizes"];
    const double drawn = prizes[std::uniform_int_distribution<std::size_t>(0, prizes.size() - 1)(spin.random)];
    const Json wished = spin.machine.getFeature(spin.round.wish);
    return wished.is_object() ? wished.value("Prize", drawn) : drawn;
}

/// Features begin with the first step only.
std::string drawNewSymbol(const SlotSpin& spin) {
    // Draws again until the symbol is wild or pays, so the machine must have such a symbol to
    // draw, or this never ends.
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
        // Without a match nothing goes. With one, only cells of other symbols that pay stay.
        const bool stays = match.symbol.empty() || (cell != match.symbol && spin.machine.pays(cell));
        // Noted before the cell is replaced: a step shows the board it was played on, and the next
        // one shows the new cells.
        shown.push_back({{"Name", spin.machine.getFullName(cell)}, {"ToDelete", !stays}});
        if (!stays)
            cell = drawNewSymbol(spin);
    }
    // With a symbol that pays 2, a prize of 5, a bet of 10 and a round multiplier of 1, the win is
    // 100, and the prize is told as 5 in bets or 50 in coins.
    return {{"Cells", shown},
            {"MatchType", match.symbol.empty() ? Json() : Json(spin.machine.getFullName(match.symbol))},
            {"Matches", match.count},
            {"Multiplier", settings.value("PrizeIsInBets", false) ? prize : prize * bet},
            {"WinValue", match.pay * prize * bet * spin.round.multiplier},
            {"ScatterFreeGames", 0}};
}

// ---- Scratch cards

/// As the pay table numbers them; 0 for those that aren't there.
int idOf(const SlotMachine& machine, const std::string& symbol) {
    for (const auto& item : machine.getPayTable())
        if (item["Item"] == machine.getFullName(symbol))
            return item["Id"];
    return 0;
}

Json describeSign(const SlotMachine& machine, const std::string& symbol) {
    return {{"Id", idOf(machine, symbol)}, {"Name", machine.getFullName(symbol)}};
}

/// Those that the pointers show, with the one that is wished for.
Cells drawSigns(SlotSpin& spin, std::size_t count) {
    Cells signs = spin.machine.getSymbols();
    std::erase_if(signs, [&](const std::string& symbol) { return !spin.machine.pays(symbol); });
    std::shuffle(signs.begin(), signs.end(), spin.random);
    const Json wished = spin.machine.getFeature(spin.round.wish);
    // Swapped to the front, where cutting the list to `count` can't drop it. It must be a symbol
    // that pays, as the others have left the list.
    if (wished.is_object() && wished.contains("Symbol"))
        std::iter_swap(signs.begin(), std::find(signs.begin(), signs.end(), wished["Symbol"].get<std::string>()));
    signs.resize(count);
    return signs;
}

Json playCard(const SlotSpin& spin, const Json& settings, const Cells& signs, std::size_t row) {
    int matches = 0;
    Json cells = Json::array();
    for (const auto& column : spin.board) {
        const std::string& symbol = column[row];
        cells.push_back(describeSign(spin.machine, symbol));
        if (symbol == SlotMachine::wild || std::find(signs.begin(), signs.end(), symbol) != signs.end())
            ++matches;
    }
    // Too few matches count as none. Otherwise each one pays: 3 matches with a prize of 2, a bet
    // of 10 and a round multiplier of 1 win 60.
    if (matches < settings["Needed"])
        matches = 0;
    const double prize = drawPrize(spin, settings);
    return {{"Cells", cells},
            {"Matches", matches},
            {"Multiplier", prize},
            {"WinValue", matches * prize * spin.round.bet * spin.round.multiplier}};
}

// ---- Bingo

constexpr int bingoSide = 5, numbersInColumn = 15;

bool isFull(const Json& row, const std::vector<int>& drawn) {
    return std::all_of(row.begin(), row.end(),
                       [&](const Json& number) { return std::ranges::count(drawn, number.get<int>()) > 0; });
}

/// With a full row or without one; null for either. Each column has numbers of its own.
Json dealBingoRows(const std::vector<int>& drawn, const Json& wins, SlotMachine::Random& random) {
    constexpr int patience = 5000;
    Json rows;
    // Deals whole cards until one is as wanted, 5000 at most; after that the last one is returned
    // as it is. Null takes the first.
    for (int attempt = 0; attempt < patience; ++attempt) {
        rows = Json::array();
        for (int row = 0; row < bingoSide; ++row)
            rows.push_back(Json::array());
        for (int column = 0; column < bingoSide; ++column) {
            std::vector<int> numbers(numbersInColumn);
            // The first column gets 1 to 15, the second 16 to 30, the fifth 61 to 75.
            std::iota(numbers.begin(), numbers.end(), column * numbersInColumn + 1);
            std::shuffle(numbers.begin(), numbers.end(), random);
            for (int row = 0; row < bingoSide; ++row)
                rows[row].push_back(numbers[row]);
        }
        if (wins.is_null() ||
            wins == std::any_of(rows.begin(), rows.end(), [&](const Json& row) { return isFull(row, drawn); }))
            break;
    }
    return rows;
}

}  // namespace

void playBingo(SlotSpin& spin, const Json& settings, bool) {
    constexpr int bonus = -1, scatter = -2;
    std::vector<int> drawn(bingoSide * numbersInColumn);
    std::iota(drawn.begin(), drawn.end(), 1);
    std::shuffle(drawn.begin(), drawn.end(), spin.random);
    drawn.resize(settings["Balls"]);

    const Json wished = spin.machine.getFeature(spin.round.wish);
    const Json prize = wished.is_object() ? wished.value("Prize", Json()) : Json();
    Json cards = Json::array();
    double all = 0;
    for (int card = 0; card < std::min(spin.round.lines, spin.machine.getMaxLines()); ++card) {
        const bool isChosen = card == 0 && !prize.is_null();
        // With a wished prize the first card has to win and the others must not; else chance
        // decides.
        const Json wins = isChosen ? Json(true) : prize.is_null() ? Json() : Json(false);
        const Json rows = dealBingoRows(drawn, wins, spin.random);
        const int multiplier = isChosen ? prize.get<int>() : drawNumber(settings["Multipliers"], spin.random);
        // Looked up in the rows again, since dealBingoRows can give up and return a card that
        // isn't as wanted.
        const bool isWon = std::any_of(rows.begin(), rows.end(), [&](const Json& row) { return isFull(row, drawn); });
        const double win = isWon ? multiplier * spin.round.bet * spin.round.multiplier : 0;
        cards.push_back({{"Rows", rows}, {"Multiplier", multiplier}, {"WinValue", win}});
        all += win;
    }
    // Put in after the cards are judged. Places run from 1 to the one before the last ball, so
    // these balls come neither first nor last, and at least two numbers must have been drawn.
    for (const auto& [symbol, ball] : {std::pair("Bonus", bonus), {"Scatter", scatter}})
        for (int count = countOn(spin.board, symbol); count > 0; --count)
            drawn.insert(
                drawn.begin() + std::uniform_int_distribution<std::ptrdiff_t>(1, std::ssize(drawn) - 1)(spin.random),
                ball);
    spin.answer.update({{"WinningBalls", drawn}, {"Cards", cards}, {"WinningLines", Json::array()}, {"WinValue", all}});
    spin.note(settings);
}

void playSteps(SlotSpin& spin, const Json& settings, bool) {
    Cells cells;
    for (const auto& reel : spin.board)
        cells.push_back(reel[reel.size() / 2]);
    Json steps = Json::array();
    double win = 0;
    // The first step is played in any case. One without matches ends the game and is shown too;
    // one with matches has already put new cells in place for the next.
    do {
        steps.push_back(playStep(spin, settings, cells));
        win += steps.back()["WinValue"].get<double>();
    } while (steps.size() < settings["Steps"] && steps.back()["Matches"] > 0);
    // The free games that the answer already holds are told with the first step; playStep has put
    // 0 in each.
    steps[0]["ScatterFreeGames"] = spin.answer["ScatterFreeGames"];
    spin.answer.update({{"Steps", steps}, {"WinningLines", Json::array()}, {"WinValue", win}});
}

void dealCards(SlotSpin& spin, const Json&, bool) {
    const auto symbols = spin.machine.getSymbols();
    const auto lines = std::min(static_cast<std::size_t>(spin.round.lines), spin.board[0].size());
    for (auto& column : spin.board) {  // the first card is the middle row, where other features put their symbols
        // Of three rows a, b, c this makes b, c, a.
        std::rotate(column.begin(), column.begin() + static_cast<std::ptrdiff_t>(column.size() / 2), column.end());
        column.resize(lines);
    }
    // Reading stops at the first card without a '|', so a wish of another kind leaves the board as
    // drawn, and cells that aren't given keep their symbols. Numbers wrap around: with 9 symbols,
    // 12 means number 3.
    std::istringstream cards(spin.round.wish);
    std::string card, cell;
    for (std::size_t row = 0; row < lines && std::getline(cards, card, ',') && card.find('|') != card.npos; ++row) {
        std::istringstream cells(card);
        for (std::size_t column = 0; column < spin.board.size() && std::getline(cells, cell, '|'); ++column)
            spin.board[column][row] = symbols[std::strtoul(cell.c_str(), nullptr, 10) % symbols.size()];
    }
}

void playCards(SlotSpin& spin, const Json& settings, bool) {
    // One set of signs serves all cards, while playCard draws a prize for each.
    const Cells signs = drawSigns(spin, settings["Pointers"]);
    Json options = Json::array(), cards = Json::array();
    for (const auto& sign : signs)
        options.push_back(describeSign(spin.machine, sign));
    double win = 0;
    for (std::size_t row = 0; row < spin.board[0].size(); ++row) {
        cards.push_back(playCard(spin, settings, signs, row));
        win += cards.back()["WinValue"].get<double>();
    }
    spin.answer.update({{"Wheels", {{{"Options", options}}}},
                        {"Cards", cards},
                        {"GameBetMultiplier", 1},
                        {"WinningLines", Json::array()},
                        {"WinValue", win}});
    spin.note(settings);
}

}  // namespace host
