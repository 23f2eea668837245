/*
 * Supplies six slot features that change the board, most of them by making cells wild, and hands
 * each out as a SlotFeature whose hooks are functions of the unnamed namespace. The hooks work on
 * one shared SlotSpin: prepare hooks lay symbols on the board and make a wish come true, change
 * hooks replace cells and mark their icons, answer hooks read the result or leave data for later.
 * What must last from one round to the next, such as staying cells or the reel that comes next, is
 * kept in spin.memory, so the prepare hook of a round depends on what an earlier round stored
 * there.
 */
#include "Host/Server/WildFeatures.h"

#include <algorithm>
#include <cstdlib>
#include <numeric>

#include "Host/Server/FeatureTools.h"

namespace host {

namespace {

using Json = SlotFeature::Json;
using Cell = SlotMachine::Cell;
using Cells = std::vector<Cell>;

std::string& at(SlotSpin& spin, Cell cell) {
    return spin.board[cell.reel][cell.row];
}

// ---- What lets cells change

/// The left cell of each two symbols side by side.
Cells findPairs(const SlotSpin& spin, const Json& pair) {
    // Starts from all cells and strikes out those that fail, so the order of getCells is kept.
    Cells found = spin.machine.getCells();
    std::erase_if(found, [&](Cell cell) {
        // The last reel has no right neighbour; this test must come first, since the next line
        // reads reel + 1.
        if (cell.reel + 1 == spin.board.size())
            return true;
        const std::string &left = spin.board[cell.reel][cell.row], &right = spin.board[cell.reel + 1][cell.row];
        // The two symbols count in either order: for the pair A and B, both A B and B A are found.
        return !(pair[0] == left && pair[1] == right) && !(pair[1] == left && pair[0] == right);
    });
    return found;
}

// A Pair takes precedence over a Trigger. With neither setting the result is empty, which
// changeCells tells apart from "too few" by needsTrigger.
Cells findTriggers(const SlotSpin& spin, const Json& settings) {
    if (settings.contains("Pair"))
        return findPairs(spin, settings["Pair"]);
    Cells found;
    if (settings.contains("Trigger"))
        for (const auto& symbol : listOf(settings["Trigger"]))
            for (const Cell cell : findOn(spin, symbol))
                found.push_back(cell);
    return found;
}

// Without such a setting a feature needs no symbol on the board, and changeCells leaves the
// decision to happens alone.
bool needsTrigger(const Json& settings) {
    return settings.contains("Trigger") || settings.contains("Pair");
}

// ---- Cells that stay wild

constexpr const char *stayingRounds = "StickyWild", *stayingSymbols = "StickyWildSymbols";

// Puts the remembered symbols back on the freshly dealt board. Both objects in memory have the
// cell number as key, and a cell whose count has come to 0 is left as it was dealt.
void keepStayingCells(SlotSpin& spin) {
    for (const auto& [number, left] : spin.memory[stayingRounds].items())
        if (const auto place = std::stoul(number); left > 0)
            at(spin, {place % spin.board.size(), place / spin.board.size()}) = spin.memory[stayingSymbols][number];
}

/// The data of the zone tells of each cell the rounds that are left. Those that have come to 0 go with the next one.
void countStayingCells(SlotSpin& spin) {
    // A new object is built because the old one is being iterated. A cell stored with 2 goes to 1
    // and then 0 in the next two rounds, in both of which it was still put back, and is dropped in
    // the third.
    Json staying = Json::object();
    for (const auto& [number, left] : spin.memory[stayingRounds].items())
        if (left > 0)
            staying[number] = left.get<int>() - 1;
    spin.memory[stayingRounds] = staying;
}

// Remembers the symbol that is on the board now, so a cell has to be changed before this call. A
// second call for the same cell starts its count anew.
void letStay(SlotSpin& spin, Cell cell, const Json& rounds) {
    const std::string number = std::to_string(spin.machine.numberOf(cell));
    spin.memory[stayingRounds][number] = rounds;
    spin.memory[stayingSymbols][number] = at(spin, cell);
}

// ---- Cells that change

/// By its short name; empty before the first choice.
std::string findChosenSymbol(const SlotSpin& spin) {
    // The memory holds the full name, while the board uses the short one, so each symbol of the
    // machine is compared by its full name.
    for (const auto& symbol : spin.machine.getSymbols())
        if (spin.machine.getFullName(symbol) == spin.memory.value("ScatterSubIconChosen", ""))
            return symbol;
    return "";
}

// Runs before changeCells and makes sure that a wished feature finds what it needs. Staying cells
// and FillsReel are handled in rounds without a wish as well.
void bringTriggers(SlotSpin& spin, const Json& settings, bool isWished) {
    if (settings.contains("Stays")) {
        // A wish starts with no staying cells, so old ones can't hide the new triggers. The object
        // is also created on first use, since later steps read it by key.
        if (isWished || !spin.memory.contains(stayingRounds))
            spin.memory[stayingRounds] = Json::object();
        // Cells are restored before anything is wished onto the board, so the wish has the last
        // word.
        keepStayingCells(spin);
    }
    if (settings.contains("FillsReel"))
        return fillReel(spin, settings["Trigger"], settings, isWished);
    if (!isWished)
        return;
    if (settings.contains("Pair")) {
        // The pair goes to the middle: with 5 reels and 3 rows, to reels 2 and 3 of row 1. It
        // takes a board of two reels or more.
        const std::size_t reel = (spin.board.size() - 1) / 2, row = spin.board[0].size() / 2;
        at(spin, {reel, row}) = settings["Pair"][0];
        at(spin, {reel + 1, row}) = settings["Pair"][1];
    } else if (settings.contains("Trigger")) {
        const std::string symbol = listOf(settings["Trigger"])[0];
        // Symbols are brought only if the deal has too few. Needed must have the same default here
        // as in changeCells, or a wish could fall short.
        if (const auto there = findOn(spin, symbol).size(); there < settings.value("Needed", 1U))
            bring(spin, symbol, settings.value("Needed", 1U));
    } else if (settings.value("Symbols", Json()) == "Chosen") {
        constexpr std::size_t count = 3;  // they win
        const auto line = spin.machine.getFirstLine(spin.board);
        const std::string symbol = findChosenSymbol(spin);
        // Before the first choice the symbol is empty, and the board stays as it is.
        for (std::size_t place = 0; place < std::min(count, line.size()) && !symbol.empty(); ++place)
            at(spin, line[place]) = symbol;
    } else if (settings.contains("Symbols")) {
        bring(spin, listOf(settings["Symbols"])[0], 1);
    }
}

// Diagonal cells count, the cell itself does not: reel 1, row 1 touches reel 2, row 2, but not
// reel 3, row 1.
bool isNeighbour(Cell one, Cell other) {
    // The indices are unsigned, so the smaller one is taken from the larger; a plain difference
    // would wrap around.
    const auto distance = [](std::size_t a, std::size_t b) { return a > b ? a - b : b - a; };
    return one != other && distance(one.reel, other.reel) <= 1 && distance(one.row, other.row) <= 1;
}

/// So many cells of a line that is played come first, if they can change: all alike, they win.
void putLineFirst(const SlotSpin& spin, std::size_t count, Cells& cells) {
    // Line numbers begin with 1, and at least one line is tried even if the round has none.
    // Shuffling them keeps the win from falling on the same line each time.
    std::vector<int> lines(static_cast<std::size_t>(std::max(spin.round.lines, 1)));
    std::iota(lines.begin(), lines.end(), 1);
    std::shuffle(lines.begin(), lines.end(), spin.random);
    for (const int line : lines) {
        const Cells wanted =
            spin.machine.getWinningCells({{"LineIndex", line}, {"SequenceStartIndex", 0}, {"SequenceCounter", count}});
        const auto isWanted = [&](Cell cell) { return std::find(wanted.begin(), wanted.end(), cell) != wanted.end(); };
        // A line is taken only if every one of its wanted cells can change. If no line qualifies,
        // the cells keep their random order and no win is arranged.
        if (!wanted.empty() && std::count_if(cells.begin(), cells.end(), isWanted) == std::ssize(wanted)) {
            std::stable_partition(cells.begin(), cells.end(), isWanted);
            return;
        }
    }
}

/// Only those that pay change: bonus symbols and scatters keep what they bring.
Cells findChanging(SlotSpin& spin, const Json& settings, const Cells& triggers) {
    // The steps build on each other: filter, shuffle, move a winning line to the front, restrict
    // to some reels, and at last cut to Count. Cutting earlier could lose the cells of the line.
    Cells cells = spin.machine.getCells();
    std::vector<std::string> names;
    // Before a choice this is a list with one empty name, not an empty list. An empty list would
    // admit every symbol, while the empty name matches none.
    if (settings.value("Symbols", Json()) == "Chosen")
        names = {findChosenSymbol(spin)};
    else if (settings.contains("Symbols"))
        names = listOf(settings["Symbols"]);
    // A missing key allows every reel or row; an empty list allows none.
    const auto isAllowed = [&](const char* key, std::size_t place) {
        const Json places = settings.value(key, Json());
        return places.is_null() || std::find(places.begin(), places.end(), place) != places.end();
    };
    std::erase_if(cells, [&](Cell cell) {
        const std::string& symbol = at(spin, cell);
        // The settings may use short or full names of symbols.
        const bool isNamed = names.empty() || std::find(names.begin(), names.end(), symbol) != names.end() ||
                             std::find(names.begin(), names.end(), spin.machine.getFullName(symbol)) != names.end();
        const bool isNear =
            std::any_of(triggers.begin(), triggers.end(), [&](Cell trigger) { return isNeighbour(trigger, cell); });
        // Symbols that don't pay are ruled out only while Symbols is missing; naming them there
        // lets them change. Wild cards and the triggers themselves are left out in either case.
        return !isNamed || (!settings.contains("Symbols") && !spin.machine.pays(symbol)) ||
               spin.machine.isWild(symbol) || std::find(triggers.begin(), triggers.end(), cell) != triggers.end() ||
               (settings.value("Where", "") == "Neighbours" && !isNear) || !isAllowed("Reels", cell.reel) ||
               !isAllowed("Rows", cell.row) || (settings.value("Into", Json()) == "LeftNeighbour" && cell.reel == 0);
    });
    std::shuffle(cells.begin(), cells.end(), spin.random);
    if (settings.contains("Winning"))
        putLineFirst(spin, settings["Winning"], cells);
    if (settings.contains("WholeReels")) {
        const std::size_t count = drawCount(settings["WholeReels"], spin.random);
        std::vector<std::size_t> reels;
        // The cells are shuffled, so taking reels in order of appearance draws them at random. A
        // reel without a cell that may change can't be drawn. If fewer reels than count remain,
        // all of them are used.
        for (const Cell cell : cells)
            if (reels.size() < count && std::find(reels.begin(), reels.end(), cell.reel) == reels.end())
                reels.push_back(cell.reel);
        std::erase_if(cells,
                      [&](Cell cell) { return std::find(reels.begin(), reels.end(), cell.reel) == reels.end(); });
    }
    if (settings.contains("Count"))
        cells.resize(std::min(cells.size(), drawCount(settings["Count"], spin.random)));
    return cells;
}

/// A symbol by its name, or one that the board or a draw decides.
std::string findNewSymbol(const SlotSpin& before, const Json& into, Cell cell, const Cell* origin,
                          const std::string& drawn) {
    // An object maps old symbols to new ones; a symbol that it doesn't list stays the same.
    if (into.is_object())
        return into.value(before.board[cell.reel][cell.row], before.board[cell.reel][cell.row]);
    if (into == "Drawn")
        return drawn;
    // Reading the board from before the change keeps a symbol from running on: A B C becomes A A
    // B, not A A A.
    if (into == "LeftNeighbour")
        return before.board[cell.reel - 1][cell.row];
    if (into == "Trigger" && origin)
        return before.board[origin->reel][origin->row];
    return into;
}

// Takes the triggers from the stopped board, decides whether the feature is due, then changes the
// cells and describes each change in its icon. The board is left alone, and nothing is noted, if
// the feature is not due or no cell can change.
void changeCells(SlotSpin& spin, const Json& settings, bool isWished) {
    Cells triggers = findTriggers(spin, settings);
    if (settings.contains("Stays")) {  // what stays begins nothing new
        // Has to come before the countdown: a cell with 1 round left is still held in this round,
        // but would read 0 afterwards and pass for a new trigger.
        std::erase_if(triggers, [&](Cell cell) {
            return spin.memory[stayingRounds].value(std::to_string(spin.machine.numberOf(cell)), 0) > 0;
        });
        // Counts down in each round, also when nothing new begins below.
        countStayingCells(spin);
    }
    // With FillsReel the feature is due if its name is in spin.come, and happens is not asked.
    // Otherwise happens is asked only once there are enough triggers.
    const bool isDue = settings.contains("FillsReel")
                           ? spin.come.contains(settings["Feature"])
                           : !needsTrigger(settings) || triggers.size() >= settings.value("Needed", 1U);
    if (!isDue || (!settings.contains("FillsReel") && !happens(spin, settings, isWished)))
        return;
    const Cells cells = findChanging(spin, settings, triggers);
    if (cells.empty())
        return;
    // The copy keeps the old board for findNewSymbol while the loop overwrites the real one. The
    // symbol for "Drawn" is drawn once, so that all cells become the same.
    const SlotSpin before = spin;
    const std::string drawn = spin.machine.drawPlain(spin.random);
    const bool showsNew = settings.value("ShowsNew", false);
    for (std::size_t place = 0; place < cells.size(); ++place) {
        const Cell cell = cells[place];
        // Shares the cells out evenly among the triggers: with 6 cells and 2 triggers, places 0 to
        // 2 come from the first and 3 to 5 from the second. The index stays below triggers.size()
        // because place is below cells.size().
        const Cell* origin = triggers.empty() ? nullptr : &triggers[place * triggers.size() / cells.size()];
        // Taken before the cell is overwritten, since the default marks report it as
        // PreviousSymbol.
        const std::string old = spin.machine.getFullName(at(spin, cell));
        at(spin, cell) = findNewSymbol(before, settings.value("Into", Json(SlotMachine::wild)), cell, origin, drawn);
        Json& icon = spin.iconAt(cell);
        if (showsNew)
            icon["Name"] = spin.machine.getFullName(at(spin, cell));
        // Marks from the settings replace these defaults as a whole, while the icon itself keeps
        // its other keys. The number of the origin is added after the merge, so Marks can't
        // overwrite it.
        icon.merge_patch(settings.value("Marks", showsNew
                                                     ? Json{{"Data", {{"PreviousSymbol", old}}}}
                                                     : Json{{"ToDelete", true}, {"Data", {{"TurnToWild", true}}}}));
        if (settings.contains("OriginKey") && origin)
            icon["Data"][settings["OriginKey"].get<std::string>()] = spin.machine.numberOf(*origin);
        if (settings.contains("Stays"))
            letStay(spin, cell, settings["Stays"]);
    }
    // Triggers keep their own symbol and get marks of their own. If cells stay, the triggers stay
    // along with them for the same number of rounds.
    for (const Cell trigger : triggers) {
        spin.iconAt(trigger).merge_patch(settings.value("TriggerMarks", Json::object()));
        if (settings.contains("TriggerKey"))
            spin.iconAt(trigger)["Data"][settings["TriggerKey"].get<std::string>()] = spin.machine.numberOf(trigger);
        if (settings.contains("Stays"))
            letStay(spin, trigger, settings["Stays"]);
    }
    if (settings.contains("Data"))
        spin.answer["Data"].merge_patch(settings["Data"]);
    spin.note(settings);
}

// ---- Equal symbols in a block

/// It begins on the first reel, so that it wins.
void dealBlock(SlotSpin& spin, const Json& settings, bool isWished) {
    if (!happens(spin, settings, isWished))
        return;
    // Width and height are cut to the board, so rows - height can't go below 0. With 4 rows and a
    // height of 3, top is 0 or 1, and the block ends on the board either way.
    const std::size_t reels = spin.board.size(), rows = spin.board[0].size(),
                      width = std::min(reels, drawCount(settings["Width"], spin.random)),
                      height = std::min(rows, drawCount(settings["Height"], spin.random)),
                      top = spin.random() % (rows - height + 1);
    const auto wanted = listOf(settings.value("Symbols", Json::array()));
    const std::string symbol =
        wanted.empty() ? spin.machine.drawPlain(spin.random) : wanted[spin.random() % wanted.size()];
    for (std::size_t reel = 0; reel < width; ++reel)
        for (std::size_t row = top; row < top + height; ++row)
            at(spin, {reel, row}) = symbol;
    spin.note(settings);
}

// ---- Wild cards that fill their reels

bool hasWild(const SlotSpin& spin, std::size_t reel) {
    return std::any_of(spin.board[reel].begin(), spin.board[reel].end(),
                       [&](const std::string& symbol) { return spin.machine.isWild(symbol); });
}

// Lays a win with one wild card in it, which expandWilds then finds. By default the first line
// begins with symbol, wild, symbol, as WishedReel counts places from 0.
void bringWinningWild(SlotSpin& spin, const Json& settings, bool isWished) {
    if (!isWished)
        return;
    const std::string symbol = spin.machine.drawPlain(spin.random);
    const auto line = spin.machine.getFirstLine(spin.board);
    for (std::size_t place = 0; place < std::min<std::size_t>(3, line.size()); ++place)
        at(spin, line[place]) = place == settings.value("WishedReel", 1U) ? SlotMachine::wild : symbol;
}

/// Those of wild cards in a win, as long as there are new ones; or all that have a wild card.
std::vector<std::size_t> findExpanding(const SlotSpin& spin, const Json& settings,
                                       const std::vector<std::size_t>& done) {
    std::vector<std::size_t> found;
    // Skips reels of earlier passes as well as those already found, since several lines can run
    // through the same wild card.
    const auto add = [&](std::size_t reel) {
        if (std::count(done.begin(), done.end(), reel) + std::count(found.begin(), found.end(), reel) == 0)
            found.push_back(reel);
    };
    // The lines are worked out anew from the present board, so wins that came about through the
    // last expansion count too.
    const Json lines = spin.machine.describeLines(spin.board, spin.round);
    for (const auto& line : lines["WinningLines"])
        for (const Cell cell : spin.machine.getWinningCells(line))
            if (spin.machine.isWild(spin.board[cell.reel][cell.row]))
                add(cell.reel);
    const std::string which = settings.value("Reels", "Winning");
    // "All" adds every reel with a wild card once a win has yielded a new one; "Always" needs no
    // win.
    if (which == "Always" || (which == "All" && !found.empty()))
        for (std::size_t reel = 0; reel < spin.board.size(); ++reel)
            if (hasWild(spin, reel))
                add(reel);
    return found;
}

void expandWilds(SlotSpin& spin, const Json& settings, bool) {
    const Json marks = settings.value("Marks", Json{{"ToDelete", true}});
    std::vector<std::size_t> done;
    // Wild reels can make new wins with further wild cards, so the search is repeated. It ends
    // because each pass adds at least one reel to done, and reels in done are not found again.
    for (auto reels = findExpanding(spin, settings, done); !reels.empty(); reels = findExpanding(spin, settings, done))
        for (const std::size_t reel : reels) {
            done.push_back(reel);
            for (std::size_t row = 0; row < spin.board[reel].size(); ++row) {
                std::string& symbol = at(spin, {reel, row});
                // The marks must be chosen before the symbol is overwritten, or each cell would
                // pass for an original wild card.
                spin.iconAt({reel, row})
                    .merge_patch(spin.machine.isWild(symbol) ? settings.value("WildMarks", marks) : marks);
                symbol = SlotMachine::wild;
            }
        }
    if (!done.empty())
        spin.note(settings);
}

// ---- Wild reels

/// A wish comes true on any board.
void fillWithWilds(SlotSpin& spin, std::size_t reel, const Json& rows = Json()) {
    // Without rows the whole reel is filled. In a round with a wish only symbols that pay are
    // replaced, so bonus symbols or scatters that were wished for remain.
    for (std::size_t row = 0; row < spin.board[reel].size(); ++row)
        if (auto& symbol = at(spin, {reel, row});
            (rows.is_null() || std::find(rows.begin(), rows.end(), row) != rows.end()) &&
            (spin.round.wish.empty() || spin.machine.pays(symbol)))
            symbol = SlotMachine::wild;
}

void fillReelsOfFreeRounds(SlotSpin& spin, const Json& settings, bool) {
    if (!spin.round.isFree)
        return;
    Json reels = settings.value("Reels", Json::array());
    // The reel moves one to the left as the free rounds run out: with 5 reels, 7 rounds left give
    // reel 2, then 1, 0 and 4.
    if (settings.value("ByRoundsLeft", false))
        reels = {spin.round.freeRoundsLeft % static_cast<long long>(spin.board.size())};
    else if (settings.contains("Tells"))
        reels = {spin.memory.value(settings["Tells"].get<std::string>(), 0)};
    for (const std::size_t reel : reels)
        fillWithWilds(spin, reel, settings.value("Rows", Json()));
    spin.note(settings);
}

/// The game shows it before the reels of the next round spin.
void tellNextReel(SlotSpin& spin, const Json& settings, bool) {
    // Counts from 0, as fillReelsOfFreeRounds reads it back in the next free round.
    if (settings.contains("Tells"))
        spin.memory[settings["Tells"].get<std::string>()] = spin.random() % spin.board.size();
}

/// Who opens a game reads the number of the reel from 1 on, and 0 for the last one.
void countFromOne(Json& memory, const Json& settings, std::size_t reels) {
    if (settings.contains("Tells"))
        if (auto& reel = memory[settings["Tells"].get<std::string>()]; reel.is_number())
            reel = (reel.get<std::size_t>() + 1) % reels;
}

constexpr const char* expandingReels = "ExpandingWildReelLocations";

// Makes the reel wild that findReelAfterLine stored in the round before. A wish instead lays the
// line that has this effect on the round after.
void fillReelAfterLine(SlotSpin& spin, const Json& settings, bool isWished) {
    for (const std::size_t reel : spin.memory.value(expandingReels, Json::array()))
        fillWithWilds(spin, reel);
    if (!isWished)
        return;
    spin.machine.fillWithoutWin(spin.board, settings["After"]);
    const auto line = spin.machine.getFirstLine(spin.board);
    for (std::size_t place = 0; place < std::min<std::size_t>(3, line.size()); ++place)
        at(spin, line[place]) = settings["After"];
}

void findReelAfterLine(SlotSpin& spin, const Json& settings, bool) {
    // Emptied first, so a wild reel lasts for one round unless a new line earns another.
    spin.memory[expandingReels] = Json::array();
    std::size_t longest = 0;
    for (const auto& line : spin.answer["WinningLines"])
        if (const auto cells = spin.machine.getWinningCells(line);
            line["PayRule"] == spin.machine.payRuleOf(settings["After"]) && cells.size() > longest) {
            longest = cells.size();
            spin.memory[expandingReels] = {cells.back().reel};
        }
    if (longest > 0)
        spin.note(settings);
}

/// Equal symbols on the first line, and nothing that begins something else.
void bringPlainWin(SlotSpin& spin) {
    for (auto& reel : spin.board)
        for (auto& symbol : reel)
            if (!spin.machine.pays(symbol))
                symbol = spin.machine.drawPlain(spin.random);
    constexpr std::size_t enough = 3;
    const std::string winner = spin.machine.drawPlain(spin.random);
    const auto line = spin.machine.getFirstLine(spin.board);
    for (std::size_t place = 0; place < std::min(enough, line.size()); ++place)
        at(spin, line[place]) = winner;
}

/// A wish gives the player one of them.
void fillBoughtReels(SlotSpin& spin, const Json& settings, bool isWished) {
    // The plain win is laid before the reels are filled, so the wild cards go on top of it and can
    // take part in it.
    if (isWished)
        bringPlainWin(spin);
    if (isWished && spin.round.wildReels.empty())
        spin.round.wildReels = "1";
    // Each character is the number of a reel from 0 on: "13" fills the second and the fourth. A
    // character below '0' wraps to a huge number, so the same comparison drops it as one that is
    // too high.
    for (const char reel : spin.round.wildReels)
        if (const auto number = static_cast<std::size_t>(reel - '0'); number < spin.board.size())
            fillWithWilds(spin, number);
    if (!spin.round.wildReels.empty())
        spin.note(settings);
}

// Also reports the reel that fillBoughtReels sets for a wish, because that is written into the
// round itself.
void tellBoughtReels(SlotSpin& spin, const Json&, bool) {
    if (!spin.round.wildReels.empty())
        spin.answer["Data"]["WildReels"] = spin.round.wildReels;
}

}  // namespace

// The first hook prepares triggers and staying cells, the second acts on them; both have to read
// Stays, Needed and Trigger alike.
SlotFeature changingCells() {
    return {.prepare = bringTriggers, .change = changeCells};
}

SlotFeature blocks() {
    return {.prepare = dealBlock};
}

SlotFeature expandingWilds() {
    return {.prepare = bringWinningWild, .change = expandWilds};
}

// The answer of one free round tells the reel that prepare fills in the next, and open only
// recounts that number for the reader.
SlotFeature wildReels() {
    return {.prepare = fillReelsOfFreeRounds, .answer = tellNextReel, .isOfFreeRounds = true, .open = countFromOne};
}

// The two hooks meet through memory: answer stores a reel, and prepare of the following round
// fills it.
SlotFeature nextWildReel() {
    return {.prepare = fillReelAfterLine, .answer = findReelAfterLine};
}

SlotFeature boughtWildReels() {
    return {.prepare = fillBoughtReels, .answer = tellBoughtReels};
}

}  // namespace host
