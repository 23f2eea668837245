#include "Host/Server/SlotMachine.h"

#include <algorithm>
#include <charconv>
#include <sstream>

#include "Host/Server/SlotFeatures.h"

namespace host {

using Json = SlotMachine::Json;

// ---- Symbols

bool SlotMachine::comes(const Json& symbol) const {
    return !symbol.contains("Feature") || rules["Features"].contains(symbol["Feature"]);
}

std::vector<std::string> SlotMachine::getSymbols() const {
    std::vector<std::string> names;
    for (const auto& [name, symbol] : rules["Symbols"].items())
        if (comes(symbol))
            names.push_back(name);
    return names;
}

std::string SlotMachine::draw(Random& random) const {
    const auto names = getSymbols();
    std::vector<double> weights;
    for (const auto& name : names)
        weights.push_back(rules["Symbols"][name]["Weight"]);
    return names[std::discrete_distribution<std::size_t>(weights.begin(), weights.end())(random)];
}

std::string SlotMachine::getFullName(const std::string& symbol) const {
    return rules["Symbols"][symbol].value("Name", rules.value("Prefix", "") + symbol);
}

std::string SlotMachine::payRuleOf(const std::string& symbol) const {
    return rules["Symbols"][symbol].value("PayRule", symbol);
}

double SlotMachine::payOf(const std::string& symbol, std::size_t count) const {
    const Json pays = rules["Symbols"][symbol].value("Pays", Json::array());
    return count > 0 && count <= pays.size() ? pays[count - 1].get<double>() : 0;
}

Json SlotMachine::getPayTable() const {
    Json items = Json::array();
    const auto add = [&](const std::string& symbol, std::size_t count, double value) {
        items.push_back({{"Id", items.size() + 1},
                         {"Item", getFullName(symbol)},
                         {"Name", payRuleOf(symbol)},
                         {"Count", count},
                         {"Value", value}});
    };
    for (const auto& [name, symbol] : rules["Symbols"].items()) {
        if (!comes(symbol))
            continue;
        if (symbol.contains("Needed"))
            add(name, symbol["Needed"], 0);
        for (std::size_t count = 1; count <= symbol.value("Pays", Json::array()).size(); ++count)
            if (const double value = payOf(name, count); value > 0)
                add(name, count, value);
    }
    return items;
}

// ---- Lines

struct SlotMachine::Sequence {
    std::string symbol = wild;
    std::size_t length = 0;
    bool withWild = false;
    bool isAnywhere = false;
};

/// From the first reel on.
SlotMachine::Sequence SlotMachine::sequenceOn(const Json& line, const Board& board) const {
    Sequence found;
    for (const auto& reel : board) {
        const std::string& symbol = reel[line[found.length]];
        const bool isWild = symbol == wild;
        if (!isWild && (!pays(symbol) || (found.symbol != wild && symbol != found.symbol)))
            break;
        if (isWild)
            found.withWild = true;
        else
            found.symbol = symbol;
        ++found.length;
    }
    return found;
}

/// Of the symbol that needn't stand in a row. Without one it pays nothing.
SlotMachine::Sequence SlotMachine::anywhereOn(const Json& line, const Board& board) const {
    Sequence found;
    if (!rules.contains("Anywhere"))
        return found;
    found.symbol = rules["Anywhere"];
    found.isAnywhere = true;
    for (std::size_t reel = 0; reel < board.size(); ++reel)
        found.length += board[reel][line[reel]] == found.symbol;
    return found;
}

Json SlotMachine::describe(const Board& board, const Round& round) const {
    Json icons = Json::array();
    for (std::size_t row = 0; row < board[0].size(); ++row)
        for (const auto& reel : board)
            icons.push_back({{"Name", getFullName(reel[row])}});

    double win = 0;
    Json winningLines = Json::array();
    const std::size_t lines = std::min<std::size_t>(std::max(round.lines, 1), rules["Lines"].size());
    for (std::size_t index = 0; index < lines; ++index) {
        const Json& line = rules["Lines"][index];
        Sequence sequence = sequenceOn(line, board);
        if (const Sequence other = anywhereOn(line, board);
            payOf(other.symbol, other.length) > payOf(sequence.symbol, sequence.length))
            sequence = other;
        const double pay = payOf(sequence.symbol, sequence.length) * round.bet * round.multiplier;
        if (pay == 0)
            continue;
        win += pay;
        winningLines.push_back({{"LineIndex", index + 1},
                                {"SequenceStartIndex", 0},
                                {"SequenceCounter", sequence.length},
                                {"WinValue", pay},
                                {"WithWild", sequence.withWild},
                                {"IsAnywhereSequence", sequence.isAnywhere},
                                {"PayRule", payRuleOf(sequence.symbol)},
                                {"LineCoords", line}});
    }
    return {{"Icons", icons}, {"WinningLines", winningLines}, {"WinValue", win}};
}

// ---- A spin

std::vector<std::string> SlotMachine::getFeatures() const {
    std::vector<std::string> names;
    for (const auto& [name, settings] : rules["Features"].items())
        names.push_back(name);
    return names;
}

std::optional<std::size_t> SlotMachine::findPlace(const std::vector<std::string>& symbols,
                                                  const std::string& asked) const {
    const auto named = std::find_if(symbols.begin(), symbols.end(), [&](const std::string& symbol) {
        return symbol == asked || getFullName(symbol) == asked;
    });
    if (named != symbols.end())
        return named - symbols.begin();
    std::size_t number = 0;
    const char* end = asked.data() + asked.size();
    const auto read = std::from_chars(asked.data(), end, number);
    const bool isNumber = read.ec == std::errc() && read.ptr == end;
    return isNumber ? std::optional(number % symbols.size()) : std::nullopt;
}

std::vector<std::string> SlotMachine::getOthers(const std::string& symbol) const {
    auto others = getSymbols();
    std::erase_if(others, [&](const std::string& other) { return other == symbol || !pays(other); });
    return others;
}

void SlotMachine::fillWithoutWin(Board& board, const std::string& symbol) const {
    const auto others = getOthers(symbol);
    for (std::size_t cell = 0; auto& reel : board)
        for (auto& place : reel)
            place = others[cell++ % others.size()];
}

SlotMachine::Board SlotMachine::deal(const std::string& wish, Random& random) const {
    const auto symbols = getSymbols();
    const std::size_t reels = rules["Reels"], rows = rules["Rows"];
    std::istringstream places(wish);
    Board board(reels);
    for (std::size_t cell = 0; auto& reel : board) {
        std::string asked;
        std::getline(places, asked, ',');
        const auto middle = findPlace(symbols, asked);
        const auto others = getOthers(middle ? symbols[*middle] : "");
        for (std::size_t row = 0; row < rows; ++row, ++cell)
            reel.push_back(!middle ? draw(random) : row == rows / 2 ? symbols[*middle] : others[cell % others.size()]);
    }
    return board;
}

void SlotMachine::alternateBlanks(Board& board, const Round& round, Random& random) const {
    const std::string blank = "Blank";
    if (!rules["Symbols"].contains(blank))
        return;
    for (auto& reel : board) {
        const bool showsMiddle = !round.wish.empty() || random() % 2 == 0;
        if (std::find(reel.begin(), reel.end(), blank) == reel.end())
            for (std::size_t row = (reel.size() / 2 + showsMiddle) % 2; row < reel.size(); row += 2)
                reel[row] = blank;
    }
}

Json SlotMachine::spin(const Round& round, Random& random) const {
    Json forgotten;
    SlotSpin spin{*this, round, random, deal(round.wish, random), {}, round.memory ? *round.memory : forgotten};
    const auto letFeatures = [&](auto act) {
        for (const auto& [name, settings] : rules["Features"].items())
            act(findSlotFeature(name), settings, name == round.wish);
    };
    letFeatures([&](const SlotFeature& feature, const Json& settings, bool isWished) {
        feature.prepare(spin, settings, isWished);
    });
    alternateBlanks(spin.board, round, random);
    spin.answer = describe(spin.board, round);
    spin.answer.update({{"RoundMultiplier", round.multiplier}, {"BonusCounter", 0}, {"ScatterFreeGames", 0}});
    letFeatures([&](const SlotFeature& feature, const Json& settings, bool) {
        if (feature.answer)
            feature.answer(spin, settings);
    });
    return spin.answer;
}

// ---- The catalogue

Json SlotMachines::rulesOf(const std::string& entry) const {
    constexpr const char* root = "every_game";
    const Json own = catalogue.value(entry, Json::object());
    Json rules = entry == root ? Json::object() : rulesOf(own.value("Base", root));
    rules.merge_patch(own);
    return rules;
}

const SlotMachine& SlotMachines::operator[](const std::string& game) {
    const auto found = machines.find(game);
    return found != machines.end() ? found->second : machines.try_emplace(game, rulesOf(game)).first->second;
}

}  // namespace host
