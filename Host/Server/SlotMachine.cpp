/*
 * Builds a slot game's machine from a JSON entry and plays its rounds: it deals a board, lets the
 * entry's features act on it in stages, and adds up what the lines pay. The constructor turns the
 * entry into lines, features, symbols and weighted lots; afterwards spin() leaves the machine as
 * it is and keeps what lasts in the round's memory. Rules that differ in free rounds live in a
 * second machine, to which spin() hands such rounds. SlotMachines resolves each entry against its
 * bases and keeps one machine for each name.
 */
#include "Host/Server/SlotMachine.h"

#include <algorithm>
#include <charconv>
#include <sstream>
#include <stdexcept>

#include "Engine/Base/Log.h"
#include "Host/Server/Catalogue.h"
#include "Host/Server/SlotFeatures.h"

namespace host {

using Json = SlotMachine::Json;
using Cell = SlotMachine::Cell;

// ---- The entry

SlotMachine::SlotMachine(const Entry& entry) : rules(entry) {
    reels = rules["Reels"];
    for (std::size_t reel = 0; reel < reels; ++reel)
        rows = std::max(rows, rowsOf(reel));
    // Lines are checked against the reels and rows, and the pay table asks for the symbols' pays
    // and names, so this order has to stay.
    readLines();
    readFeatures(entry);
    readSymbols();
    payTable = makePayTable();
    if (entry.contains("InFreeRounds")) {
        // The patch is taken out of the copy before it is merged in, or the inner machine would
        // build another one inside itself without end. A null in the patch takes its key away, so
        // free rounds can also lose a feature.
        Entry own = entry;
        own.erase("InFreeRounds");
        own.merge_patch(entry["InFreeRounds"]);
        SlotMachine machine(own);
        // With lines of their own, free rounds play all of them, whatever number of lines the
        // round names.
        machine.playsAllLines = entry["InFreeRounds"].contains("Lines") || entry["InFreeRounds"].contains("LineCells");
        inFreeRounds = std::make_shared<const SlotMachine>(std::move(machine));
    }
}

std::size_t SlotMachine::rowsOf(std::size_t reel) const {
    // "Rows" is one number for all reels or a list with one for each. A list that is too short
    // throws.
    const Json& all = rules["Rows"];
    return all.is_array() ? all.at(reel) : all;
}

void SlotMachine::readLines() {
    for (const auto& numbers : rules.value("LineCells", Json::array())) {
        Line line{{}, numbers};
        // Cells are numbered row by row: with 5 reels, 7 is reel 2 in row 1, as 7 % 5 = 2 and 7 /
        // 5 = 1.
        for (const std::size_t number : numbers)
            line.cells.push_back({number % reels, number / reels});
        lines.push_back(line);
    }
    // getMaxLines() counts rules["Lines"], so it has to hold the lines that are played.
    if (!lines.empty())
        rules["Lines"] = rules["LineCells"];
    else
        for (const auto& places : rules["Lines"]) {
            // Here the place in the list is the reel and the value is the row. Without "Lines" the
            // loop meets a null and adds no line, but leaves the key behind for the const readers.
            Line line{{}, places};
            for (std::size_t reel = 0; reel < places.size(); ++reel)
                line.cells.push_back({reel, places[reel]});
            lines.push_back(line);
        }
    // A cell below the rows of its own reel is refused even if another reel is higher.
    // sequenceOn() and anywhereOn() index the board without a check and rely on this.
    for (const auto& line : lines)
        for (const Cell cell : line.cells)
            if (cell.reel >= reels || cell.row >= rowsOf(cell.reel))
                throw std::invalid_argument("the machine has no such line: " + line.coordinates.dump());
}

void SlotMachine::readFeatures(const Entry& entry) {
    // Walks the ordered entry and not rules, whose keys are sorted by name, or the features would
    // act in another order. "Kind" lets several features share functions under names of their own.
    for (const auto& [name, own] : entry["Features"].items()) {
        Json settings = own;
        settings["Feature"] = name;
        features.push_back({name, &findSlotFeature(settings.value("Kind", name)), settings});
    }
}

bool SlotMachine::acts(const Feature& feature, bool isFree) {
    const std::string rounds = feature.settings.value("In", "");
    // Nothing in "In" means both kinds of round, "FreeRounds" the free ones alone, and any other
    // text the others alone.
    return rounds.empty() || (rounds == "FreeRounds") == isFree;
}

const SlotMachine::Feature* SlotMachine::findFeature(const std::string& name) const {
    const auto found =
        std::find_if(features.begin(), features.end(), [&](const Feature& feature) { return feature.name == name; });
    return found == features.end() ? nullptr : &*found;
}

std::vector<std::string> SlotMachine::getFeatures() const {
    std::vector<std::string> names;
    for (const auto& feature : features)
        names.push_back(feature.name);
    if (inFreeRounds)
        for (const auto& name : inFreeRounds->getFeatures())
            if (!findFeature(name))
                names.push_back(name);
    return names;
}

std::string SlotMachine::findFreeRounds() const {
    // Asks for a feature that acts outside free rounds, as spin() puts it in the place of a wish
    // that has to wait for them.
    for (const auto& [name, functions, settings] : features)
        if (functions->bringsFreeRounds && acts({name, functions, settings}, false))
            return name;
    return "";
}

bool SlotMachine::comesInFreeRoundsOnly(const std::string& name) const {
    const Feature* own = findFeature(name);
    // A name that this machine doesn't know counts only if the inner machine has it. A wish for
    // symbols names no feature, so it gives false.
    return own ? own->functions->isOfFreeRounds || !acts(*own, false) : inFreeRounds && inFreeRounds->findFeature(name);
}

// ---- What lasts

void SlotMachine::openFor(Json& memory) const {
    for (const auto& feature : features)
        if (feature.functions->open)
            feature.functions->open(memory, feature.settings, reels);
}

void SlotMachine::choose(Json& memory, const std::string& property, const Json& choice) const {
    for (const auto& feature : features)
        if (feature.functions->choose)
            feature.functions->choose(memory, feature.settings, property, choice);
}

void SlotMachine::emptyCollection(Json& memory) {
    memory["CrossRoundWinValue"] = 0;
    memory.erase("CrossRoundMultiplier");
    memory.erase("ExclusionSymbols");
    // Zeroes each count in place, so that the lists keep their length, and adds no list to a
    // memory that has none.
    for (const char* counts : {"CrossRoundAccumulator", "ReelIndicatorsProgression"})
        if (memory.contains(counts))
            for (auto& count : memory[counts])
                count = 0;
    if (memory.contains("PlayerReelIndicator"))
        memory.update({{"PlayerReelIndicator", -1}, {"PlayerProgressionEndStatus", 0}});
}

double SlotMachine::getPriceOf(const std::string& wildReels) const {
    const Json bought = getFeature("BoughtWildReels");
    // The price is a row of the entry's own "PayTable". "Name" has to match the reels as written,
    // so "024" and "420" differ. Without reels, the feature or such a row the price is 0.
    for (const auto& item : rules.value("PayTable", Json::array()))
        if (!wildReels.empty() && bought.is_object() && item["Item"] == bought["Item"] && item["Name"] == wildReels)
            return item["Value"];
    return 0;
}

Json SlotMachine::getLotteries() const {
    const Json collection = getFeature("Collection");
    Json multipliers = Json::array();
    // Each key is a multiplier written as text, and its weight isn't told. The keys come sorted as
    // text, "10" before "2", and one that doesn't begin with a number throws.
    if (collection.is_object() && collection.contains("Multipliers"))
        for (const auto& [multiplier, weight] : collection["Multipliers"].items())
            multipliers.push_back(
                {{"Name", multiplier}, {"RewardType", "Multiplier"}, {"RewardValue", std::stoi(multiplier)}});
    return {{"CrossRewardMultipliers", multipliers}};
}

// ---- Symbols

bool SlotMachine::comes(const Json& symbol) const {
    return !symbol.contains("Feature") || rules["Features"].contains(symbol["Feature"]);
}

void SlotMachine::readSymbols() {
    // Every symbol goes into symbols, but only those that come go into names. The keys are sorted
    // as text, "Icon10" before "Icon2", and a wish given as a number counts in that order.
    for (const auto& [name, own] : rules["Symbols"].items()) {
        Symbol& symbol = symbols[name];
        symbol.fullName = own.value("Name", rules.value("Prefix", "") + name);
        symbol.payRule = own.value("PayRule", name);
        symbol.weight = own.value("Weight", 0.0);
        symbol.pays = own.value("Pays", std::vector<double>());
        if (own.contains("Reels"))
            symbol.reels = own["Reels"].get<std::vector<std::size_t>>();
        symbol.height = own.value("Tall", 0);
        // The key alone decides: a symbol with an empty list still counts on a line, though it
        // wins nothing.
        symbol.paysInLine = own.contains("Pays");
        symbol.isWild = own.value("IsWild", false);
        if (comes(own))
            names.push_back(name);
    }
    for (std::size_t reel = 0; reel < reels; ++reel) {
        // Made after all symbols are read, since lotsOf() walks names. Keeping two lots for each
        // reel saves weighing the symbols anew on each draw.
        lots.push_back(lotsOf(reel, [](const std::string&) { return true; }));
        plainLots.push_back(
            lotsOf(reel, [this](const std::string& name) { return pays(name) && !isWild(name) && !isTall(name); }));
    }
}

const SlotMachine::Symbol& SlotMachine::symbolOf(const std::string& name) const {
    // One shared empty symbol, with no weight, no pays and no limit on reels, so that questions
    // about an unknown name need no check of their own.
    static const Symbol nothing;
    const auto found = symbols.find(name);
    return found == symbols.end() ? nothing : found->second;
}

bool SlotMachine::isWild(const std::string& symbol) const {
    return symbol == wild || symbolOf(symbol).isWild;
}

bool SlotMachine::canStandOn(const std::string& symbol, std::size_t reel) const {
    const auto& places = symbolOf(symbol).reels;
    return !places || std::find(places->begin(), places->end(), reel) != places->end();
}

template <class IsWanted>
SlotMachine::Lots SlotMachine::lotsOf(std::size_t reel, const IsWanted& isWanted) const {
    Lots found;
    std::vector<double> weights;
    // Names and weights grow side by side, so the number drawn is the place of the name. Weights 3
    // and 1 become chances of 0.75 and 0.25.
    for (const auto& name : names)
        if (canStandOn(name, reel) && isWanted(name)) {
            found.names.push_back(name);
            weights.push_back(symbolOf(name).weight);
        }
    found.chances = decltype(found.chances)(weights.begin(), weights.end());
    return found;
}

std::string SlotMachine::drawAmong(const Lots& lots, Random& random) {
    // The distribution gets the lot's chances with the call and keeps nothing, so the machine
    // stays unchanged. A lot without symbols throws in at().
    return lots.names.at(std::discrete_distribution<std::size_t>()(random, lots.chances));
}

std::string SlotMachine::draw(Random& random, std::size_t reel) const {
    return drawAmong(lots[reel], random);
}

std::string SlotMachine::drawPlain(Random& random, std::size_t reel) const {
    return drawAmong(plainLots[reel], random);
}

std::string SlotMachine::getFullName(const std::string& symbol) const {
    const auto found = symbols.find(symbol);
    return found == symbols.end() ? rules.value("Prefix", "") + symbol : found->second.fullName;
}

std::string SlotMachine::payRuleOf(const std::string& symbol) const {
    const auto found = symbols.find(symbol);
    return found == symbols.end() ? symbol : found->second.payRule;
}

double SlotMachine::payOf(const std::string& symbol, std::size_t count) const {
    const auto& pays = symbolOf(symbol).pays;
    // With [0, 0, 5], three pay 5 and two pay 0. A count beyond the list pays 0 too, not the last
    // value.
    return count > 0 && count <= pays.size() ? pays[count - 1] : 0;
}

Json SlotMachine::makePayTable() const {
    Json items = Json::array();
    const auto add = [&](Json item) {
        // The item is a copy, so the caller can go on changing its own. Ids run from 1 through the
        // symbols' rows and on into those of the entry's "PayTable".
        item["Id"] = items.size() + 1;
        items.push_back(item);
    };
    for (const auto& [name, symbol] : rules["Symbols"].items()) {
        if (!comes(symbol))
            continue;
        Json item = {{"Item", getFullName(name)}, {"Name", payRuleOf(name)}};
        item.update(symbol.value("Item", Json::object()));
        const auto addCount = [&](std::size_t count, double value) {
            item.update({{"Count", count}, {"Value", value}});
            add(item);
        };
        // "Needed" gives a row with the value 0, ahead of those that pay. A count that pays 0 gets
        // no row: [0, 0, 5, 20] gives two, for 3 and for 4.
        if (symbol.contains("Needed"))
            addCount(symbol["Needed"], 0);
        for (std::size_t count = 1; count <= symbol.value("Pays", Json::array()).size(); ++count)
            if (const double value = payOf(name, count); value > 0)
                addCount(count, value);
    }
    for (const auto& item : rules.value("PayTable", Json::array()))
        add(item);
    return items;
}

// ---- Lines

struct SlotMachine::Sequence {
    // Stands for "not settled yet" until a symbol that isn't wild is met.
    std::string symbol = wild;
    std::size_t length = 0;
    bool withWild = false;
    bool isAnywhere = false;
};

/// From the first reel on, or from the last one back. Wild cards alone count as the best symbol, unless they pay.
SlotMachine::Sequence SlotMachine::sequenceOn(const Line& line, const Board& board, bool fromRight) const {
    Sequence found;
    // The first symbol that isn't wild settles what is counted. If both icons pay, WildCard,
    // Icon3, WildCard, Icon3, Icon5 gives four Icon3 from the left and one Icon5 from the right.
    for (const std::size_t last = line.cells.size() - 1; found.length <= last;) {
        const Cell cell = line.cells[fromRight ? last - found.length : found.length];
        const std::string& symbol = board[cell.reel][cell.row];
        const bool counts = isWild(symbol);
        if (!counts && (!pays(symbol) || (found.symbol != wild && symbol != found.symbol)))
            break;
        if (counts)
            found.withWild = true;
        else
            found.symbol = symbol;
        ++found.length;
    }
    // The best is judged at this length alone, and the first of equals stays. If nothing pays for
    // so many, the symbol is still the wild card, and describeLines() drops the sequence for its
    // pay of 0.
    if (found.length > 0 && found.symbol == wild && payOf(wild, found.length) == 0)
        for (const auto& symbol : getOthers(wild))
            if (payOf(symbol, found.length) > payOf(found.symbol, found.length))
                found.symbol = symbol;
    return found;
}

/// Of the symbol that needn't stand in a row. Without one it pays nothing.
SlotMachine::Sequence SlotMachine::anywhereOn(const Line& line, const Board& board) const {
    Sequence found;
    if (!rules.contains("Anywhere"))
        return found;
    found.symbol = rules["Anywhere"];
    found.isAnywhere = true;
    // Each match adds 1, wherever it stands; wild cards don't help here.
    for (const Cell cell : line.cells)
        found.length += board[cell.reel][cell.row] == found.symbol;
    return found;
}

Json SlotMachine::describeIcons(const Board& board) const {
    Json icons = Json::array();
    const Json usual = rules.value("Icon", Json::object());
    // Row by row over all reels, the order that numberOf() reckons with. emplace() keeps a "Name"
    // that the usual icon already has.
    for (std::size_t row = 0; row < rows; ++row)
        for (const auto& reel : board) {
            icons.push_back(usual);
            icons.back().emplace("Name", getFullName(reel[row]));
        }
    return icons;
}

Json SlotMachine::describeLines(const Board& board, const Round& round) const {
    double win = 0;
    Json winningLines = Json::array();
    const std::size_t played = playsAllLines ? lines.size() : static_cast<std::size_t>(std::max(round.lines, 1));
    const auto count = [&](std::size_t index, const Sequence& sequence, bool fromRight) {
        // A pay of 5 with a bet of 2 and a multiplier of 3 wins 30, so the multiplier is already
        // in the line's win and in the total.
        const double pay = payOf(sequence.symbol, sequence.length) * round.bet * round.multiplier;
        if (pay == 0)
            return;
        win += pay;
        // Lines count from 1 so that the sign can tell the side: -3 is the third line read from
        // the right. Three of five cells from the right begin at 5 - 3 = 2.
        const int number = static_cast<int>(index) + 1;
        winningLines.push_back(
            {{"LineIndex", fromRight ? -number : number},
             {"SequenceStartIndex", fromRight ? lines[index].cells.size() - sequence.length : std::size_t{0}},
             {"SequenceCounter", sequence.length},
             {"WinValue", pay},
             {"WithWild", sequence.withWild},
             {"IsAnywhereSequence", sequence.isAnywhere},
             {"PayRule", payRuleOf(sequence.symbol)},
             {"LineCoords", lines[index].coordinates}});
    };
    for (std::size_t index = 0; index < std::min(played, lines.size()); ++index) {
        const Line& line = lines[index];
        Sequence sequence = sequenceOn(line, board, false);
        // The symbol that may stand anywhere takes the line only if it pays more; at equal pay the
        // row stays.
        if (const Sequence other = anywhereOn(line, board);
            payOf(other.symbol, other.length) > payOf(sequence.symbol, sequence.length))
            sequence = other;
        count(index, sequence, false);
        // A row over the whole line would be found again from the right and be paid twice.
        if (rules.value("BothWays", false) && sequence.length < line.cells.size())
            count(index, sequenceOn(line, board, true), true);
    }
    return {{"WinningLines", winningLines}, {"WinValue", win}};
}

Json SlotMachine::describe(const Board& board, const Round& round) const {
    Json described = describeLines(board, round);
    described["Icons"] = describeIcons(board);
    return described;
}

Json SlotMachine::getZoneData() const {
    return {{"MaxCards", getMaxLines()},
            {"NumOfReels", reels},
            {"NumOfStopLines", rows},
            {"HasBonus", rules["Features"].contains("Bonus")}};
}

std::vector<Cell> SlotMachine::getWinningCells(const Json& winningLine) const {
    // Reads back what describeLines() wrote: -3 with a start of 2 and a counter of 3 gives the
    // last three cells of the third line, if it has five. A number outside the lines gives none.
    const auto number = static_cast<std::size_t>(std::abs(winningLine["LineIndex"].get<int>()));
    if (number == 0 || number > lines.size() || winningLine["SequenceCounter"] == 0)
        return {};
    const auto& cells = lines[number - 1].cells;
    const auto first = cells.begin() + winningLine["SequenceStartIndex"].get<std::ptrdiff_t>();
    return {first, std::min(cells.end(), first + winningLine["SequenceCounter"].get<std::ptrdiff_t>())};
}

std::vector<Cell> SlotMachine::getFirstLine(const Board& board) const {
    if (!lines.empty())
        return lines[0].cells;
    std::vector<Cell> middle;
    for (std::size_t reel = 0; reel < board.size(); ++reel)
        middle.push_back({reel, board[reel].size() / 2});
    return middle;
}

std::vector<Cell> SlotMachine::getCells() const {
    std::vector<Cell> cells;
    for (std::size_t row = 0; row < rows; ++row)
        for (std::size_t reel = 0; reel < reels; ++reel)
            if (row < rowsOf(reel))
                cells.push_back({reel, row});
    return cells;
}

// ---- The board

std::optional<std::size_t> SlotMachine::findPlace(const std::vector<std::string>& symbols,
                                                  const std::string& asked) const {
    const auto named = std::find_if(symbols.begin(), symbols.end(), [&](const std::string& symbol) {
        return symbol == asked || getFullName(symbol) == asked;
    });
    if (named != symbols.end())
        return named - symbols.begin();
    // Only a text that is a number as a whole counts: "3x", an empty text or a number too large
    // gives nothing. Numbers past the end go round, so 13 among 10 symbols is 3.
    std::size_t number = 0;
    const char* end = asked.data() + asked.size();
    const auto read = std::from_chars(asked.data(), end, number);
    const bool isNumber = read.ec == std::errc() && read.ptr == end;
    return isNumber ? std::optional(number % symbols.size()) : std::nullopt;
}

std::vector<std::string> SlotMachine::getOthers(const std::string& symbol) const {
    auto others = getSymbols();
    // Wild cards stay in when they pay; fillWithoutWin() takes them out itself.
    std::erase_if(others, [&](const std::string& other) { return other == symbol || !pays(other) || isTall(other); });
    return others;
}

void SlotMachine::fillWithoutWin(Board& board, const std::string& symbol) const {
    auto others = getOthers(symbol);
    std::erase_if(others, [&](const std::string& other) { return isWild(other); });
    // The count runs on from reel to reel: with 4 symbols and 3 rows the top row gets numbers 0,
    // 3, 2, 1, 0. Places are only overwritten, so the board must already have its size.
    for (std::size_t cell = 0; auto& reel : board)
        for (auto& place : reel)
            place = others[cell++ % others.size()];
}

/// What stands below the rows that a reel shows begins nothing.
SlotMachine::Board SlotMachine::deal(const std::string& wish, Random& random) const {
    const auto& symbols = getSymbols();
    std::istringstream places(wish);
    Board board(reels);
    for (std::size_t cell = 0, reel = 0; reel < reels; ++reel) {
        // New for each reel, so a wish with fewer parts than reels leaves the rest empty, and
        // those are drawn. A wish that names a feature and no symbol leaves the whole board to
        // chance.
        std::string asked;
        std::getline(places, asked, ',');
        auto middle = asked.empty() ? std::nullopt : findPlace(symbols, asked);
        if (middle && !canStandOn(symbols[*middle], reel))
            middle.reset();
        const auto others = middle ? getOthers(symbols[*middle]) : std::vector<std::string>();
        // Each reel gets as many places as the highest one, since describeIcons() reads them all.
        // Of 3 shown rows, 3 / 2 = 1 is the middle.
        for (std::size_t row = 0; row < rows; ++row, ++cell)
            board[reel].push_back(row >= rowsOf(reel)       ? drawPlain(random, reel)
                                  : !middle                 ? draw(random, reel)
                                  : row == rowsOf(reel) / 2 ? symbols[*middle]
                                                            : others[cell % others.size()]);
    }
    return board;
}

void SlotMachine::alternateBlanks(Board& board, const Round& round, Random& random) const {
    const std::string blank = "Blank";
    if (!rules["Symbols"].contains(blank))
        return;
    for (auto& reel : board) {
        const bool showsMiddle = !round.wish.empty() || random() % 2 == 0;
        // With 3 rows, a reel that shows its middle starts at (1 + 1) % 2 = 0 and blanks rows 0
        // and 2; otherwise it starts at 1 and blanks the middle alone.
        if (std::find(reel.begin(), reel.end(), blank) == reel.end())
            for (std::size_t row = (reel.size() / 2 + showsMiddle) % 2; row < reel.size(); row += 2)
                reel[row] = blank;
    }
}

bool SlotMachine::isTall(const std::string& symbol) const {
    return symbolOf(symbol).height > 0;
}

/// Where something else is in its way another symbol comes.
void SlotMachine::letTallSymbolsGrow(SlotSpin& spin) const {
    Random& random = spin.random;
    for (std::size_t reel = 0; reel < spin.board.size(); ++reel)
        for (const auto& name : getSymbols()) {
            auto& cells = spin.board[reel];
            const auto found = std::find(cells.begin(), cells.end(), name);
            if (!isTall(name) || found == cells.end() || reel == spin.fullReel)
                continue;
            const int height = symbolOf(name).height, rows = static_cast<int>(rowsOf(reel));
            // The cell found may be any part of the tall symbol. With height 3, found in row 1,
            // the top is row 1, 0 or -1; at -1 only the lower two parts show, in rows 0 and 1.
            const int top = static_cast<int>(found - cells.begin()) - static_cast<int>(random() % height);
            const auto covers = [=](int row) { return row >= top && row < top + height; };
            bool fits = true;
            // Only symbols that pay and aren't wild may be covered. If anything else is in the
            // way, the loop below replaces the symbol itself. It also replaces others of that name
            // outside the covered rows, so they never stand as loose parts.
            for (int row = 0; row < rows; ++row)
                fits = fits && (!covers(row) || cells[row] == name || (pays(cells[row]) && !isWild(cells[row])));
            for (int row = 0; row < rows; ++row)
                if (fits && covers(row))
                    cells[row] = name;
                else if (cells[row] == name)
                    cells[row] = drawPlain(random, reel);
        }
}

// ---- A spin

/// What else is on the board may take away what a developer wishes for, and features together may pay beyond all
/// bounds. Then all begins anew.
Json SlotMachine::spin(const Round& asked, Random& random) const {
    constexpr int mostAttempts = 400;
    constexpr double mostBets = 500;
    if (asked.isFree && inFreeRounds)
        return inFreeRounds->spin(asked, random);
    Round round = asked;
    // If nothing brings free rounds, the wish becomes empty and the spin is an ordinary one.
    if (!round.isFree && comesInFreeRoundsOnly(round.wish))
        round.wish = findFreeRounds();
    const Feature* wished = findFeature(round.wish);
    std::optional<SlotSpin> first;
    for (int attempt = 0; attempt < mostAttempts; ++attempt) {
        SlotSpin spin{*this, round, random, deal(round.wish, random)};
        spin.attempt = attempt;
        // Each attempt starts from the same memory, and only that of the kept one is written back,
        // so what a dropped attempt collected or unlocked is gone with it. Only random moves on.
        if (round.memory && round.memory->is_object())
            spin.memory = *round.memory;
        play(spin, wished);
        const bool isBounded = round.wish.empty() && round.wildReels.empty();  // bought reels cost what they bring
        // A bet of 2 on 10 lines bounds the win at 500 * 20 = 10000. The last attempt is taken
        // whatever it wins, so first holds a spin after the loop.
        if (isBounded && spin.answer["WinValue"] > mostBets * round.totalBet() && attempt + 1 < mostAttempts)
            continue;
        const bool isRight = !wished || wished->functions->hasCome(spin, wished->settings);
        if (!isRight)
            spin.answer["FailedWish"] = round.wish;
        // The first failure is kept in case no attempt succeeds; a success takes its place.
        if (isRight || !first)
            first.emplace(std::move(spin));
        if (isRight)
            break;
    }
    if (first->answer.contains("FailedWish"))
        engine::log("The game's entry doesn't bring the feature %s that was wished for", round.wish.c_str());
    if (round.memory)
        *round.memory = std::move(first->memory);
    return std::move(first->answer);
}

void SlotMachine::play(SlotSpin& spin, const Feature* wished) const {
    const auto isLocked = [&](const Feature& feature) {
        const int needed = feature.settings.value("Needs", 0);
        if (needed == 0)
            return false;
        // A wish raises the count in the memory itself, which spin() writes back: with "Needs" 3
        // and a count of 1, it becomes 3. emplace() leaves a count that is already there.
        Json& unlocked = spin.memory.emplace("UnLockItems", 0).first.value();
        if (&feature == wished)
            unlocked = std::max(needed, unlocked.get<int>());
        return unlocked < needed;
    };
    // A feature without a function for the stage is passed over. The lock is looked at anew in
    // each stage, so a count raised in one can open features in the next.
    const auto letFeatures = [&](auto stage) {
        for (const auto& feature : features)
            if (const auto act = feature.functions->*stage;
                act && acts(feature, spin.round.isFree) && !isLocked(feature))
                act(spin, feature.settings, &feature == wished);
    };
    letFeatures(&SlotFeature::prepare);
    alternateBlanks(spin.board, spin.round, spin.random);
    letTallSymbolsGrow(spin);
    // Icons are described before the features change the board and lines after it, so the win is
    // that of the changed board, while "Icons" keeps the earlier one unless a feature writes it
    // anew.
    spin.answer = {{"Icons", describeIcons(spin.board)}, {"BonusCounter", 0}, {"ScatterFreeGames", 0}};
    letFeatures(&SlotFeature::change);
    spin.answer.update(describeLines(spin.board, spin.round));
    spin.answer["RoundMultiplier"] = spin.round.multiplier;
    letFeatures(&SlotFeature::answer);
}

// ---- The catalogue

SlotMachines::SlotMachines(SlotMachine::Entry entries) : catalogue(std::move(entries)) {
    // Builds all machines at once, so that a wrong entry throws here and not at a later spin. An
    // entry that only serves as a base has to make a whole machine too.
    for (const auto& [name, entry] : catalogue.items())
        (*this)[name];
    (*this)[""];  // of a game that there isn't
}

SlotMachines& SlotMachines::in(const std::string& folder) {
    static std::map<std::string, SlotMachines> read;
    // Looked up first, because the argument of try_emplace() would read the folder even when the
    // key is taken. A std::map doesn't move its values, so the references handed out stay good.
    const auto found = read.find(folder);
    return found != read.end() ? found->second : read.try_emplace(folder, readCatalogue(folder)).first->second;
}

/// Joins two patches. A null stays: it takes away what the patch meets later.
static void stack(SlotMachine::Entry& patch, const SlotMachine::Entry& upper) {
    // {"Bonus": null} over {"Bonus": {}} leaves the null, which the machine's constructor then
    // applies to the game's own rules.
    for (const auto& [key, value] : upper.items())
        if (value.is_object() && patch.contains(key) && patch[key].is_object())
            stack(patch[key], value);
        else
            patch[key] = value;
}

SlotMachine::Entry SlotMachines::rulesOf(const std::string& entry) const {
    const std::string root = "every_game";
    const SlotMachine::Entry own = catalogue.value(entry, SlotMachine::Entry::object());
    // Bases go first and the entry over them, so the nearest one wins. The chain of bases has to
    // end at "every_game"; a name that the catalogue hasn't got follows that alone.
    SlotMachine::Entry rules = entry == root ? SlotMachine::Entry::object() : rulesOf(own.value("Base", root));
    // Taken before the merge, which would use up the nulls of the entry's patch on the base's
    // patch and lose them.
    SlotMachine::Entry inFreeRounds = rules.value("InFreeRounds", SlotMachine::Entry::object());
    rules.merge_patch(own);
    if (own.contains("InFreeRounds")) {
        stack(inFreeRounds, own["InFreeRounds"]);
        rules["InFreeRounds"] = inFreeRounds;
    }
    return rules;
}

const SlotMachine& SlotMachines::operator[](const std::string& game) {
    const auto found = machines.find(game);
    if (found != machines.end())
        return found->second;
    try {
        // If this throws, nothing is stored under the name.
        return machines.try_emplace(game, rulesOf(game)).first->second;
    } catch (const std::exception& fault) {
        throw std::invalid_argument(game + ".json: " + fault.what());
    }
}

}  // namespace host
