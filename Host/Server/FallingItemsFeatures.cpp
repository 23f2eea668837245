/*
 * Plays a round of falling items as a series of board states and adds up their wins. prepare
 * arranges the dealt board and the round's multiplier; answer then lets a Field play on that
 * board. The Field repeats one cycle: find the winning lines, mark the cells that leave, describe
 * the state, let the rest fall. It ends with the first state that nothing leaves. Exclusions,
 * their bet and the line multipliers lie in the spin's memory, which links one round to the next.
 */
#include "Host/Server/FallingItemsFeatures.h"

#include <algorithm>
#include <cstdlib>
#include <map>
#include <set>
#include <sstream>

#include "Host/Server/FeatureTools.h"

namespace host {

namespace {

using Json = SlotFeature::Json;

constexpr std::size_t shortestRun = 3;
// In the spin's memory this key holds the list of all excluded symbols, in the answer's data just
// the one newly excluded.
constexpr const char* exclusions = "ExclusionSymbols";

// Ordered by reel, then by row, so that it can be kept in sets and maps.
struct Cell {
    int reel;
    int row;  // from the top
    friend auto operator<=>(const Cell&, const Cell&) = default;
};
using Cells = std::set<Cell>;

/// Equal items side by side.
struct Run {
    std::string symbol = SlotMachine::wild;
    std::size_t start = 0;
    std::size_t length = 0;
    bool withWild = false;
};

// Serves one spin and changes its board in place, so a caller who still needs the dealt board must
// copy it first. The spin and the settings must outlive it.
class Field {
public:
    Field(SlotSpin& spin, const Json& settings) : spin(spin), settings(settings) {}

    /// Also of a spin that has won nothing.
    Json describeStates();

private:
    int reels() const { return static_cast<int>(spin.board.size()); }
    int rows() const { return static_cast<int>(spin.board[0].size()); }
    std::string& at(Cell cell) const {
        return spin.board[static_cast<std::size_t>(cell.reel)][static_cast<std::size_t>(cell.row)];
    }
    bool isHidden(Cell cell) const;
    std::vector<Cell> cellsOf(int line) const;
    Run findRun(const std::vector<Cell>& cells) const;
    void turnSomeWild();
    int multiplierOf(int line) const;
    Json takeLines();
    void sweep(Cell wild);
    void takeOffHand(const std::string& symbol);
    void exclude(std::size_t wins);
    int takeSpecialItems(const char* symbol, const char* feature, const char* needed);
    Json describe(const Json& lines) const;
    void fall();
    bool hasWins() const;

    SlotSpin& spin;
    const Json& settings;
    // The marks of the current state: takeLines and the other steps add to them, describe shows
    // them, and fall removes those cells and clears the set.
    Cells leaving;
    std::string excluded;                // it comes no more in this round
    // The value is the symbol from before, which describe reports in place of the wild card.
    std::map<Cell, std::string> turned;  // what has become wild
};

bool Field::isHidden(Cell cell) const {
    const Json hidden = settings.value("Hidden", Json::array());
    // Cells are numbered row by row: with 5 reels, reel 1 in row 2 is number 11.
    return std::find(hidden.begin(), hidden.end(), cell.row * reels() + cell.reel) != hidden.end();
}

/// The columns from the left are the first lines, the rows from the lowest one up follow.
std::vector<Cell> Field::cellsOf(int line) const {
    std::vector<Cell> cells;
    if (line <= reels())
        for (int row = 0; row < rows(); ++row)
            cells.push_back({line - 1, row});
    else
        for (int reel = 0; reel < reels(); ++reel)
            cells.push_back({reel, reels() + rows() - line});
    return cells;
}

/// The one that pays most; of no length when none does.
Run Field::findRun(const std::vector<Cell>& cells) const {
    // Tries every start and extends each run as far as it goes, so a wild card can belong to
    // either side. In A A wild B B, both A A wild and wild B B have three items, and the better
    // paid one is taken. At equal pay the first stays. A line thus gives one run at most.
    Run best;
    double most = 0;
    for (std::size_t start = 0; start < cells.size(); ++start) {
        Run run{.start = start};
        for (std::size_t place = start; place < cells.size() && !isHidden(cells[place]); ++place) {
            const std::string& symbol = at(cells[place]);
            const bool isWild = symbol == SlotMachine::wild;
            // A run stops at a symbol that doesn't pay by itself, or at a second kind. Until the
            // first other symbol comes, the run counts as one of wild cards.
            if (!isWild && (!spin.machine.pays(symbol) || (run.symbol != SlotMachine::wild && run.symbol != symbol)))
                break;
            run.withWild = run.withWild || isWild;
            if (!isWild)
                run.symbol = symbol;
            ++run.length;
        }
        const double pay = run.length < shortestRun ? 0 : spin.machine.payOf(run.symbol, run.length);
        if (pay > most) {
            most = pay;
            best = run;
        }
    }
    return best;
}

bool Field::hasWins() const {
    for (int line = 1; line <= spin.round.lines; ++line)
        if (findRun(cellsOf(line)).length > 0)
            return true;
    return false;
}

/// The zone's data has those of the lines 1 to 5, then 10 down to 6, as the game's table shows them.
int Field::multiplierOf(int line) const {
    constexpr int half = 5, last = 10;
    const Json told = spin.memory.value("ScatterBetLinesMultipliers", Json::array());
    const auto place = static_cast<std::size_t>(line <= half ? line - 1 : half + last - line);
    return spin.round.isFree && line <= last && place < told.size() ? told[place].get<int>() : 1;
}

void Field::turnSomeWild() {
    const std::string& wish = spin.round.wish;
    if (!settings.contains("TurnsWild") || !happens(spin, settings, settings["Feature"] == wish))
        return;
    for (std::size_t count = drawCount(settings["TurnsWild"], spin.random); count > 0; --count) {
        const Cell cell{static_cast<int>(spin.random() % spin.board.size()),
                        static_cast<int>(spin.random() % spin.board[0].size())};
        // A draw that hits such a cell is lost, not repeated, so fewer items than drawn may turn.
        if (isHidden(cell) || !spin.machine.pays(at(cell)))
            continue;
        // The old symbol has to be saved before the next line overwrites it.
        turned[cell] = at(cell);
        at(cell) = SlotMachine::wild;
    }
}

/// Their wins are those of a round whose multiplier is 1: the game multiplies them.
Json Field::takeLines() {
    Json lines = Json::array();
    // Cells are only marked here and the board stays as it is, so an item where a column and a row
    // cross can win in both and still leaves once. The sweeps come after all lines, and a wild
    // card shared by two lines sweeps once.
    Cells wilds;
    for (int line = 1; line <= spin.round.lines; ++line) {
        const auto cells = cellsOf(line);
        const Run run = findRun(cells);
        if (run.length == 0)
            continue;
        lines.push_back({{"LineIndex", line},
                         {"SequenceStartIndex", run.start},
                         {"SequenceCounter", run.length},
                         {"WinValue", spin.machine.payOf(run.symbol, run.length) * spin.round.bet * multiplierOf(line)},
                         {"WithWild", run.withWild},
                         {"PayRule", spin.machine.payRuleOf(run.symbol)}});
        for (std::size_t place = run.start; place < run.start + run.length; ++place) {
            leaving.insert(cells[place]);
            if (at(cells[place]) == SlotMachine::wild)
                wilds.insert(cells[place]);
        }
    }
    for (const Cell wild : wilds)
        sweep(wild);
    return lines;
}

void Field::sweep(Cell wild) {
    const std::string reach = settings.value("Sweep", "");
    for (int reel = 0; reel < reels(); ++reel)
        for (int row = 0; row < rows(); ++row) {
            // The neighbours include the diagonal ones, so up to nine cells with the wild card's
            // own. Symbols that don't pay stay where they are.
            const bool isReached = reach == "Cross" ? reel == wild.reel || row == wild.row
                                   : reach == "Neighbours"
                                       ? std::abs(reel - wild.reel) <= 1 && std::abs(row - wild.row) <= 1
                                       : false;
            if (const Cell cell{reel, row}; isReached && !isHidden(cell) && spin.machine.pays(at(cell)))
                leaving.insert(cell);
        }
}

void Field::takeOffHand(const std::string& symbol) {
    for (int reel = 0; reel < reels(); ++reel)
        for (int row = 0; row < rows(); ++row)
            if (at({reel, row}) == symbol && !isHidden({reel, row}))
                leaving.insert({reel, row});
}

/// The next symbol whose level the first board's wins reach goes as a whole.
void Field::exclude(std::size_t wins) {
    // Adds the wins collected in earlier rounds to those of this board: 3 from before and 2 now
    // make 5, which reaches a level of 4 but not one of 6.
    const Json counts = spin.memory.value("CrossRoundAccumulator", Json::object());
    for (const auto& [name, count] : counts.items())
        wins += count.get<std::size_t>();
    Json& list = spin.memory[exclusions];
    for (const Json& one : settings.value("Excludes", Json::array())) {
        const std::string name = spin.machine.getFullName(one["Symbol"]);
        // Levels already used are passed over, and the function returns after the first new one,
        // so a round excludes one symbol at most.
        if (wins < one["Level"] || std::find(list.begin(), list.end(), name) != list.end())
            continue;
        takeOffHand(one["Symbol"]);
        // The set also holds the cells of winning lines here, so after a win the symbol is
        // excluded even if it isn't on the board.
        if (leaving.empty())
            return;  // in a later round
        // Kept by its short name, since fall compares it with the board's symbols; the list has
        // full names.
        excluded = one["Symbol"];
        list.push_back(name);
        spin.answer["Data"][exclusions] = name;
        return;
    }
}

/// Of a feature that the spin has won with them; answers what it gives.
int Field::takeSpecialItems(const char* symbol, const char* feature, const char* needed) {
    const Json rules = spin.machine.getFeature(feature);
    Cells found;
    for (int reel = 0; reel < reels(); ++reel)
        for (int row = 0; row < rows(); ++row)
            if (at({reel, row}) == symbol && !isHidden({reel, row}))
                found.insert({reel, row});
    // With too few items nothing is marked, and they stay on the board. The test for null comes
    // first because there is no count to look up without rules.
    if (rules.is_null() || found.size() < rules[needed])
        return 0;
    leaving.merge(found);
    return rules.value("Rounds", 1);
}

Json Field::describe(const Json& lines) const {
    Json icons = Json::array();
    double win = 0;
    for (int row = 0; row < rows(); ++row)
        for (int reel = 0; reel < reels(); ++reel) {
            const auto before = turned.find({reel, row});
            // This must run before fall, which clears both the marks and the turned cells. For
            // that reason only the first state can show items turning wild.
            const std::string& symbol = before == turned.end() ? at({reel, row}) : before->second;
            icons.push_back({{"Name", spin.machine.getFullName(symbol)}, {"ToDelete", leaving.contains({reel, row})}});
            if (before != turned.end())
                icons.back()["Data"] = {{"TurnToWild", true}};
        }
    for (const auto& line : lines)
        win += line["WinValue"].get<double>();
    // The lines' wins take the round's multiplier here, once: wins of 10 and 5 at a multiplier of
    // 2 give 30. The bonus and scatter entries are defaults, which describeStates replaces in the
    // first state.
    return {{"Icons", icons},   {"WinningLines", lines}, {"WinValue", win * spin.round.multiplier},
            {"IsBonus", false}, {"ScatterFreeGames", 0}, {"ScatterWon", false}};
}

/// What stays stands as low as it can; new items that pay take the places above.
void Field::fall() {
    for (int reel = 0; reel < reels(); ++reel) {
        std::vector<std::string> staying;
        std::vector<Cell> places;
        // Collects from the lowest row upwards. If B and D leave a column of A B C D, what stays
        // is C, A: C takes the lowest place, A the one above, and two new items come on top.
        // Hidden cells are skipped and keep their symbol, so items fall past them.
        for (int row = rows() - 1; row >= 0; --row) {
            const Cell cell{reel, row};
            if (isHidden(cell))
                continue;
            places.push_back(cell);
            if (!leaving.contains(cell))
                staying.push_back(at(cell));
        }
        // New items are drawn again until one is wild or pays and isn't excluded, so bonus and
        // scatter items that don't pay can't fall in. The machine must have a symbol that passes,
        // or the drawing wouldn't end.
        for (std::size_t place = 0; place < places.size(); ++place) {
            std::string& symbol = at(places[place]);
            if (place < staying.size())
                symbol = staying[place];
            else
                do
                    symbol = spin.machine.draw(spin.random);
                while (symbol == excluded || (symbol != SlotMachine::wild && !spin.machine.pays(symbol)));
        }
    }
    leaving.clear();
    turned.clear();
}

Json Field::describeStates() {
    constexpr std::size_t longest = 6;  // then new items bring no win, if they can
    constexpr int attempts = 50;
    Json states = Json::array();
    // Both are counted on the first board alone, before anything falls, and the result goes into
    // the first state.
    const int bonus = takeSpecialItems("Bonus", "Bonus", "Symbols");
    const int freeRounds = takeSpecialItems("Scatter", "FreeRounds", "Scatters");
    for (const auto& symbol : settings.value("Leave", std::vector<std::string>()))
        takeOffHand(symbol);
    turnSomeWild();
    for (;;) {
        const Json lines = takeLines();
        // Runs before describe, so that the excluded symbol's cells are already marked as leaving
        // in the first state.
        if (states.empty() && settings.contains("Excludes"))
            exclude(lines.size());
        states.push_back(describe(lines));
        if (states.size() == 1)
            states[0].update(
                {{"IsBonus", bonus > 0}, {"ScatterFreeGames", freeRounds}, {"ScatterWon", freeRounds > 0}});
        // The state without leaving items has been added already, so the list is never empty and
        // ends with the board at rest.
        if (leaving.empty())
            return states;
        // fall overwrites the board and clears the marks, so repeating it needs copies of both.
        const auto board = spin.board;
        const Cells gone = leaving;
        fall();
        // Once six states are described, a fall that would win again is taken back and drawn anew,
        // up to 50 times. If the last attempt still wins, the round simply goes on with it.
        for (int attempt = 0; states.size() >= longest && hasWins() && attempt < attempts; ++attempt) {
            spin.board = board;
            leaving = gone;
            fall();
        }
    }
}

// An empty text gives no parts, and a comma at the end adds none.
std::vector<std::string> split(const std::string& list) {
    std::istringstream rest(list);
    std::vector<std::string> parts;
    for (std::string part; std::getline(rest, part, ',');)
        parts.push_back(part);
    return parts;
}

/// The whole board, where a developer has named as many items as it has cells.
void dealWishedBoard(SlotSpin& spin) {
    auto& board = spin.board;
    const auto names = split(spin.round.wish);
    // A wish with another number of parts, such as a single feature's name, leaves the dealt board
    // alone.
    if (names.size() != board.size() * board[0].size())
        return;
    // Names go row by row: with 5 reels, number 7 is reel 2 in row 1. A name that no symbol has
    // leaves its cell as dealt.
    for (std::size_t cell = 0; cell < names.size(); ++cell)
        for (const auto& symbol : spin.machine.getSymbols())
            if (names[cell] == symbol || names[cell] == spin.machine.getFullName(symbol))
                board[cell % board.size()][cell / board.size()] = symbol;
}

/// The highest of the excluded symbols multiplies all wins. A higher bet begins anew.
void multiplyByExcluded(SlotSpin& spin, const Json& settings) {
    Json& list = spin.memory[exclusions];
    Json& bet = spin.memory["ExclusionBet"];
    // In the first round there is no list yet, and the bet is still null, hence the test for a
    // number. Going from 10 to 20 starts anew. Going down to 10 keeps the list but stores 10, so a
    // return to 20 clears it.
    if (!list.is_array() || (bet.is_number() && spin.round.bet > bet)) {
        list = Json::array();
        spin.memory["CrossRoundAccumulator"] = Json::object();
    }
    bet = spin.round.bet;
    int multiplier = 1;
    // The last match wins, not the product: with symbols of 2 and 3 excluded, the multiplier is 3.
    // The settings therefore have to list them from the lowest level up.
    for (const Json& one : settings["Excludes"])
        if (std::find(list.begin(), list.end(), spin.machine.getFullName(one["Symbol"])) != list.end())
            multiplier = one["Multiplier"];
    spin.round.multiplier *= multiplier;
}

/// A wish is a win with a wild card in it.
void prepare(SlotSpin& spin, const Json& settings, bool isWished) {
    auto& board = spin.board;
    const auto symbols = spin.machine.getSymbols();
    // The machine must have at least one paying symbol, since the search result is used directly.
    const auto paying = *std::find_if(symbols.begin(), symbols.end(),
                                      [&](const std::string& symbol) { return spin.machine.pays(symbol); });
    dealWishedBoard(spin);
    if (settings.contains("Excludes"))
        multiplyByExcluded(spin, settings);
    // Comes after the wished board, so that a wished item in a hidden cell is overwritten too.
    for (const std::size_t cell : settings.value("Hidden", std::vector<std::size_t>()))
        board[cell % board.size()][cell / board.size()] = paying;  // what nobody sees brings no feature
    // Puts a paying symbol, a wild card and the same symbol in the middle of the second to fourth
    // reels, which makes a row of three. The board needs at least four reels for it.
    if (isWished)
        for (std::size_t reel = 1; reel <= 3; ++reel)
            board[reel][board[reel].size() / 2] = reel == 2 ? SlotMachine::wild : paying;
}

void answer(SlotSpin& spin, const Json& settings, bool) {
    const auto dealt = spin.board;
    const Json states = Field(spin, settings).describeStates();
    // A paid round draws the multipliers that multiplierOf reads in later free rounds. Free rounds
    // leave them alone, so a whole series shares one table.
    if (settings.contains("LineMultipliers") && !spin.round.isFree) {
        Json& told = spin.memory["ScatterBetLinesMultipliers"] = Json::array();
        for (int line = 0; line < spin.machine.getMaxLines(); ++line)
            told.push_back(drawOne(settings["LineMultipliers"], spin.random));
    }
    spin.board = dealt;  // for the features that follow
    double win = 0;
    // Each state's win already includes the round's multiplier, so the sum isn't multiplied again.
    for (const auto& state : states)
        win += state["WinValue"].get<double>();
    spin.answer.update({{"MatrixStates", states}, {"WinningLines", states[0]["WinningLines"]}, {"WinValue", win}});
    if (win > 0 && settings.contains("Excludes") && spin.round.multiplier > 1)
        spin.answer["Data"]["Booster"] = spin.round.multiplier;
    if (win > 0)
        spin.note(settings);
}

}  // namespace

// prepare has to come first: answer plays the board it leaves and pays by the multiplier it sets.
SlotFeature fallingItems() {
    return {.prepare = prepare, .answer = answer};
}

}  // namespace host
