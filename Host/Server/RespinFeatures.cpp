/*
 * Plays the further boards that some symbols bring within one spin. In each feature a first step
 * readies the spin, for example by placing a wished symbol, and a second one goes on from the
 * answer. The second keeps the first board as JSON, changes spin.board, describes it again for
 * each next board, and at the end writes the boards and their summed wins back into spin.answer.
 * Since describeNext reads spin.board as it stands, a board has to be complete before it is
 * described, and the first one described before the answer is overwritten.
 */
#include "Host/Server/RespinFeatures.h"

#include <algorithm>
#include <limits>
#include <map>

#include "Host/Server/FeatureTools.h"

namespace host {

namespace {

using Json = SlotFeature::Json;
using Cell = SlotMachine::Cell;

// ---- The boards of a spin

/// The first one is the answer itself.
Json describeFirst(const SlotSpin& spin) {
    return {{"Icons", spin.answer["Icons"]},
            {"WinningLines", spin.answer["WinningLines"]},
            {"WinValue", spin.answer["WinValue"]},
            {"ScatterFreeGames", spin.answer["ScatterFreeGames"]},
            {"ScatterWon", spin.answer["ScatterFreeGames"] > 0 || spin.answer.contains("Scatter")},
            {"IsBonus", spin.answer["BonusCounter"] > 0}};
}

Json describeNext(const SlotSpin& spin) {
    // Later boards are told as bringing no bonus and no free games, so findLeaving takes only the
    // cells of winning lines from them.
    Json board = spin.machine.describe(spin.board, spin.round);
    board.update({{"ScatterFreeGames", 0}, {"ScatterWon", false}, {"IsBonus", false}});
    return board;
}

void tellBoards(SlotSpin& spin, const Json& boards) {
    // Wins of 10, 0 and 5 become a WinValue of 15, while the winning lines are those of the last
    // board alone. The first board already holds the answer's old win, so that counts once. There
    // must be at least one board.
    double win = 0;
    for (const auto& board : boards)
        win += board["WinValue"].get<double>();
    spin.answer.update({{"MatrixStates", boards}, {"WinningLines", boards.back()["WinningLines"]}, {"WinValue", win}});
}

void tellRespins(SlotSpin& spin, const Json& settings, std::size_t respins, const std::string& trigger) {
    spin.answer["Data"]["RespinParams"] = {{"Rounds", respins},
                                           {"AddRounds", true},
                                           {"TriggerIcon", spin.machine.getFullName(trigger)},
                                           {"StatsName", settings.value("Name", "")}};
}

// ---- Symbols that hold their reels

/// One symbol on a reel at most, and none on reels where it never comes.
void bringTriggers(SlotSpin& spin, const Json& settings, bool isWished) {
    const std::string trigger = settings["Symbol"];
    const Json& reels = settings["Reels"];
    for (std::size_t reel = 0; reel < spin.board.size(); ++reel) {
        // Starts as true on a reel that isn't in the list, so each trigger there is drawn again;
        // on the others the first one from the top sets it, and those below are replaced. The loop
        // ends only with a different symbol.
        bool isTaken = std::find(reels.begin(), reels.end(), reel) == reels.end();
        for (auto& symbol : spin.board[reel]) {
            while (isTaken && symbol == trigger)
                symbol = spin.machine.draw(spin.random, reel);
            isTaken = isTaken || symbol == trigger;
        }
    }
    if (isWished)
        for (std::size_t place = 0; place < settings["Needed"]; ++place) {
            auto& reel = spin.board[reels[place]];
            // Wished triggers stand on different rows: with three rows, places 0, 1 and 2 give
            // rows 1, 2 and 0. A trigger already elsewhere on the reel first gets the symbol of
            // the wanted cell, so the reel ends up with one.
            auto& wanted = reel[(reel.size() / 2 + place) % reel.size()];
            std::replace(reel.begin(), reel.end(), trigger, wanted);
            wanted = trigger;
        }
}

/// Only symbols that pay, and the trigger.
void spinAgain(SlotSpin& spin, const Json& settings) {
    const std::string trigger = settings["Symbol"];
    for (std::size_t reel = 0; reel < spin.board.size(); ++reel)
        if (auto& symbols = spin.board[reel]; std::find(symbols.begin(), symbols.end(), trigger) == symbols.end())
            for (auto& symbol : symbols) {
                // The first draw decides whether the trigger comes; whatever else it gave is
                // replaced by a plain symbol. Reels that hold a trigger already don't turn at all.
                symbol = spin.machine.draw(spin.random, reel);
                if (symbol != trigger)
                    symbol = spin.machine.drawPlain(spin.random, reel);
            }
    bringTriggers(spin, settings, false);
    spin.machine.alternateBlanks(spin.board, spin.round, spin.random);
}

/// Answers how many respins it adds: one, where there is a reel for it and luck has it.
int bringAddingWild(SlotSpin& spin, const Json& settings) {
    const Json adding = settings.value("Adding", Json::object());
    std::uniform_real_distribution<double> chance(0, 1);
    if (adding.empty() || chance(spin.random) >= adding["Chance"])
        return 0;
    auto& reel = spin.board.at(adding["Reel"]);
    // The wild stands in the middle, on row 1 of three. It outlasts this board only if a trigger
    // holds its reel.
    reel[reel.size() / 2] = SlotMachine::wild;
    return 1;
}

void giveRespins(SlotSpin& spin, const Json& settings, bool) {
    const std::string trigger = settings["Symbol"];
    if (countOn(spin.board, trigger) < settings["Needed"] || countOn(spin.board, settings.value("Without", "")) > 0)
        return;
    Json boards = Json::array({describeFirst(spin)});
    // The first board is counted in boards, too, so there are as many respins as triggers, and one
    // more for each wild added. Triggers are counted anew each time: with two there are two
    // respins, and a third that lands in between makes it three.
    for (int added = 0; static_cast<int>(boards.size()) <= countOn(spin.board, trigger) + added;) {
        spinAgain(spin, settings);
        added += bringAddingWild(spin, settings);
        boards.push_back(describeNext(spin));
    }
    tellBoards(spin, boards);
    tellRespins(spin, settings, boards.size() - 1, trigger);
    spin.note(settings);
}

// ---- Symbols that stay

class StickyRespins {
public:
    StickyRespins(SlotSpin& spin, const Json& settings)
        : spin(spin),
          settings(settings),
          names(listOf(settings["Symbols"])),
          holdsReels(settings.value("FillsReel", Json()) == true) {}

    void play() {
        takeNewOnes();
        // Set before the first board is marked, since mark shows symbols as sticky only in a
        // series.
        isSeries = sticky.size() >= settings["Needed"] && isItsReelFull();
        Json boards = Json::array({mark(describeFirst(spin))});
        if (isSeries)
            spinAgain(boards);
        // Without a series the answer only gets what its icons would be worth, and its win stays.
        // With the Always setting it goes on and tells its single board as a list.
        if (!isSeries && !settings.value("Always", false)) {
            spin.answer["Icons"] = boards[0]["Icons"];
            return;
        }
        // With the wins taken off the earlier boards, tellBoards counts only the last one.
        // payCoins comes afterwards and adds to that same board.
        if (isSeries && settings.value("Pays", "") == "Last")
            for (std::size_t board = 0; board + 1 < boards.size(); ++board)
                boards[board].update({{"WinValue", 0}, {"WinningLines", Json::array()}});
        if (isSeries)
            payCoins(boards);
        else
            sticky.clear();
        spin.answer["Icons"] = boards[0]["Icons"];
        tellBoards(spin, boards);
        tellRespins(spin, settings, boards.size() - 1, names[0]);
        Json& told = spin.answer["Data"]["RespinParams"]["StickyIconNames"] = Json::array();
        for (const auto& name : names)
            told.push_back(spin.machine.getFullName(name));
        if (isSeries)
            spin.note(settings);
    }

private:
    bool isSticky(const std::string& symbol) const {
        return std::find(names.begin(), names.end(), symbol) != names.end();
    }

    bool isFull(std::size_t reel) const {
        return std::ranges::all_of(spin.board[reel], [this](const auto& symbol) { return isSticky(symbol); });
    }

    /// Where one has to be.
    bool isItsReelFull() const {
        if (holdsReels)
            return spin.come.contains(settings["Feature"]);
        const auto cells = spin.machine.getCells();
        // Without the setting the reel number is the size of the board, which no cell has, so the
        // condition holds for all cells.
        return std::ranges::all_of(cells, [this](Cell cell) {
            return cell.reel != settings.value("FillsReel", spin.board.size()) || sticky.contains(cell);
        });
    }

    /// Answers whether there are any.
    bool takeNewOnes() {
        const std::size_t before = sticky.size();
        // A worth is drawn once, when the cell joins, and kept through the respins, since known
        // cells are skipped. With held reels a symbol counts only when its whole reel is full.
        for (const Cell cell : spin.machine.getCells())
            if (isSticky(spin.board[cell.reel][cell.row]) && !sticky.contains(cell) &&
                (!holdsReels || isFull(cell.reel)))
                sticky[cell] = settings.contains("Multipliers") ? drawNumber(settings["Multipliers"], spin.random) : 0;
        return sticky.size() > before;
    }

    void spinAgain(Json& boards) {
        const std::size_t rounds = drawCount(settings["Rounds"], spin.random), most = settings.value("Most", 12U);
        std::size_t room = 0;
        // Counts the cells where the first symbol can stand. Once as many are sticky, the series
        // ends, even with rounds left.
        for (const Cell cell : spin.machine.getCells())
            room += spin.machine.canStandOn(names[0], cell.reel);
        // The first board is counted, too, so a most of 12 allows 12 respins. A renewal sets left
        // one too high, because the loop takes one off at once: with 3 rounds it becomes 4 and
        // then 3 again.
        for (std::size_t left = rounds; left > 0 && sticky.size() < room && boards.size() <= most; --left) {
            const bool areNew = drawNext(boards);
            if (areNew && settings.value("Renews", false))
                left = rounds + 1;
        }
    }

    /// Adds a board, and answers whether more symbols stay. One that pays beyond all bounds is drawn again.
    bool drawNext(Json& boards) {
        constexpr int attempts = 20;
        // Both are kept, because a rejected board must also take back the symbols and worths that
        // it added.
        const auto boardBefore = spin.board;
        const auto stickyBefore = sticky;
        const double most = settings.value("MostBets", std::numeric_limits<double>::infinity()) * spin.round.totalBet();
        for (int attempt = 1;; ++attempt) {
            drawOthers();
            const bool areNew = takeNewOnes();
            Json board = describeNext(spin);
            // The limit is for the wins of this one board, before payCoins adds any worth. The
            // twentieth attempt is taken whatever it wins.
            if (attempt == attempts || board["WinValue"] <= most) {
                boards.push_back(mark(std::move(board)));
                return areNew;
            }
            spin.board = boardBefore;
            sticky = stickyBefore;
        }
    }

    void drawOthers() {
        std::uniform_real_distribution<double> chance(0, 1);
        const auto comes = [&] { return chance(spin.random) < settings.value("NewOnes", 0.06); };
        // With held reels the chance is drawn once a reel, so a new one gets sticky symbols in all
        // its cells; otherwise it is drawn for each cell where one can stand.
        std::vector<bool> isNewReel(spin.board.size());
        if (holdsReels)
            std::generate(isNewReel.begin(), isNewReel.end(), comes);
        for (const Cell cell : spin.machine.getCells())
            if (!sticky.contains(cell)) {
                const bool isNew =
                    spin.machine.canStandOn(names[0], cell.reel) && (holdsReels ? isNewReel[cell.reel] : comes());
                spin.board[cell.reel][cell.row] =
                    isNew ? names[spin.random() % names.size()]
                          : settings.value("Others", spin.machine.drawPlain(spin.random, cell.reel));
            }
    }

    /// Too few tell what they would be worth, but don't stay.
    Json mark(Json board) const {
        for (const auto& [cell, worth] : sticky) {
            Json& icon = board["Icons"][spin.machine.numberOf(cell)];
            if (isSeries)
                icon["IsSticky"] = true;
            if (isSeries && spin.machine.isWild(spin.board[cell.reel][cell.row]))
                icon["RewardType"] = "WildCard";
            // Comes last, so that a wild with a worth shows as TotalBetMultiplier and not as
            // WildCard.
            if (worth > 0)
                icon.update({{"RewardType", "TotalBetMultiplier"}, {"RewardValue", worth}});
        }
        return board;
    }

    /// With the last board.
    void payCoins(Json& boards) const {
        // Coins worth 2, 5 and 1 at a total bet of 100 add 800. Without Multipliers each worth is
        // 0, and nothing is added.
        double bets = 0;
        for (const auto& [cell, worth] : sticky)
            bets += worth;
        boards.back()["WinValue"] = boards.back()["WinValue"].get<double>() + bets * spin.round.totalBet();
    }

    SlotSpin& spin;
    const Json& settings;
    const std::vector<std::string> names;
    const bool holdsReels;       // whole ones
    std::map<Cell, int> sticky;  // with what they are worth
    bool isSeries = false;
};

void bringStickySymbols(SlotSpin& spin, const Json& settings, bool isWished) {
    const std::string symbol = listOf(settings["Symbols"])[0];
    // FillsReel may be true, for whole reels wherever they come, or the number of one reel, which
    // is filled if happens agrees. Without it, only a wish adds symbols, when fewer than needed
    // are there.
    if (settings.value("FillsReel", Json()) == true) {
        fillReel(spin, symbol, settings, isWished);
    } else if (settings.contains("FillsReel")) {
        const std::size_t reel = settings["FillsReel"];
        if (happens(spin, settings, isWished))
            std::fill_n(spin.board[reel].begin(), spin.machine.rowsOf(reel), symbol);
    } else if (isWished && countOn(spin.board, symbol) < settings["Needed"])
        bring(spin, symbol, settings["Needed"]);
}

void playStickyRespins(SlotSpin& spin, const Json& settings, bool) {
    StickyRespins(spin, settings).play();
}

// ---- A wild reel that walks

void bringToLastReel(SlotSpin& spin, const Json& settings, bool isWished) {
    auto& reel = spin.board.back();
    if (isWished)
        reel[reel.size() / 2] = settings["Symbol"];
}

void letWildWalk(SlotSpin& spin, const Json& settings, bool isWished) {
    const std::string symbol = settings["Symbol"];
    const auto& last = spin.board.back();
    if (std::find(last.begin(), last.end(), symbol) == last.end() || !happens(spin, settings, isWished))
        return;
    // No more respins than reels, or the subtraction below would wrap around below zero and no
    // reel would be wild.
    const std::size_t respins = std::min(drawCount(settings["Rounds"], spin.random), spin.board.size());
    Json boards = Json::array({describeFirst(spin)});
    for (std::size_t respin = 1; respin <= respins; ++respin) {
        // The wild fills a whole reel: on five reels the first respin has it on reel 4, the last
        // one, and a fifth on reel 0. All other cells are drawn again.
        for (const auto& [reel, row] : spin.machine.getCells())
            spin.board[reel][row] =
                reel == spin.board.size() - respin ? SlotMachine::wild : spin.machine.drawPlain(spin.random, reel);
        boards.push_back(describeNext(spin));
    }
    tellBoards(spin, boards);
    tellRespins(spin, settings, respins, symbol);
    spin.note(settings);
}

// ---- Boards that collapse

void lineUpThree(SlotSpin& spin, const Json&, bool isWished) {
    if (!isWished)
        return;
    const std::string symbol = spin.machine.drawPlain(spin.random);
    const auto line = spin.machine.getFirstLine(spin.board);
    for (std::size_t place = 0; place < std::min<std::size_t>(3, line.size()); ++place)
        spin.board[line[place].reel][line[place].row] = symbol;
}

/// Those that have won, and with the first board also what has brought a bonus or free rounds.
std::vector<Cell> findLeaving(const SlotSpin& spin, const Json& board) {
    std::vector<Cell> leaving;
    for (const auto& line : board["WinningLines"])
        for (const Cell cell : spin.machine.getWinningCells(line))
            leaving.push_back(cell);
    for (const auto& [key, symbol] : {std::pair("IsBonus", "Bonus"), {"ScatterWon", "Scatter"}})
        if (board[key] == true)
            for (const Cell cell : findOn(spin, symbol))
                leaving.push_back(cell);
    // letFall searches this list by halves, so it must be sorted. A cell that two lines share is
    // left in it once.
    std::sort(leaving.begin(), leaving.end());
    leaving.erase(std::unique(leaving.begin(), leaving.end()), leaving.end());
    return leaving;
}

/// What stays stands as low as it can.
void letFall(SlotSpin& spin, const std::vector<Cell>& leaving) {
    for (std::size_t reel = 0; reel < spin.board.size(); ++reel) {
        auto& symbols = spin.board[reel];
        std::vector<std::string> staying;
        // On a reel with A, B, C and D from the top, where B and D leave, A and C keep their order
        // at the bottom, and two new symbols come above them.
        for (std::size_t row = 0; row < symbols.size(); ++row)
            if (!std::binary_search(leaving.begin(), leaving.end(), Cell{reel, row}))
                staying.push_back(symbols[row]);
        std::vector<std::string> fallen;
        while (fallen.size() + staying.size() < symbols.size())
            fallen.push_back(spin.machine.drawPlain(spin.random, reel));
        fallen.insert(fallen.end(), staying.begin(), staying.end());
        symbols = fallen;
    }
}

void letCollapse(SlotSpin& spin, const Json& settings, bool) {
    constexpr int attempts = 50;  // the last board wins nothing, if that can be
    Json boards = Json::array({describeFirst(spin)});
    // Each turn marks the leaving cells on the board that still shows them, then adds the board
    // after the fall. It ends with a board that nothing leaves.
    for (auto leaving = findLeaving(spin, boards[0]); !leaving.empty(); leaving = findLeaving(spin, boards.back())) {
        for (const Cell cell : leaving)
            boards.back()["Icons"][spin.machine.numberOf(cell)]["ToDelete"] = true;
        const auto before = spin.board;
        // With a most of 6 and five boards so far, the next should be the last, and is drawn up to
        // 50 times until no line wins. If all attempts win, the collapse goes on past that number.
        const bool isLast = boards.size() + 1 >= settings.value("Most", 6U);
        for (int attempt = 0; attempt < attempts; ++attempt) {
            spin.board = before;
            letFall(spin, leaving);
            if (!isLast || spin.machine.describeLines(spin.board, spin.round)["WinValue"] == 0)
                break;
        }
        boards.push_back(describeNext(spin));
    }
    tellBoards(spin, boards);
    if (boards.size() > 1)
        spin.note(settings);
}

// ---- Melons, two cells high

/// Those with the names of the settings stand on reels that aren't neighbours. A wish brings one of each kind: one that
/// stands on a symbol, and one on the ground.
void growMelons(SlotSpin& spin, const Json& settings, bool isWished) {
    const std::size_t rows = spin.board[0].size();
    for (std::size_t reel = 0; reel < spin.board.size(); ++reel) {
        const bool grows = isWished ? reel % 2 == 1 : spin.random() % 1000 < 1000 * settings["Chance"].get<double>();
        if (!grows)
            continue;
        // The top is never on the lowest row, so the lower half fits. With three rows, a wish puts
        // one on reel 1 from row 0, above a symbol, and one on reel 3 from row 1, down to the
        // ground.
        const std::size_t top = (isWished ? reel / 2 : spin.random()) % (rows - 1);
        spin.board[reel][top] = spin.board[reel][top + 1] = settings["Symbol"];
        // Together with the loop's own step this leaves out the next reel.
        ++reel;
    }
}

/// A melon that stands on a symbol topples: it squashes that one and its neighbour on the next reel, and lies there.
/// One on the ground rolls away.
void toppleMelons(SlotSpin& spin, const Json& settings, bool) {
    const std::size_t reels = spin.board.size(), ground = spin.board[0].size() - 1;
    // Melons are looked for on the board as it was, since each one changes its own reel and maybe
    // a neighbour's.
    const auto before = spin.board;
    Json first = describeFirst(spin);
    std::vector<bool> isTaken(reels);
    bool hasFallen = false;
    for (std::size_t reel = 0; reel < reels; ++reel) {
        const auto melon = std::find(before[reel].begin(), before[reel].end(), settings["Symbol"].get<std::string>());
        if (melon == before[reel].end())
            continue;
        const std::size_t foot = melon - before[reel].begin() + 1;
        // On the last reel it can only go left and on the first only right. Between them it is
        // chance, unless another melon has already fallen onto the left neighbour.
        const bool goesLeft = reel + 1 == reels || (reel > 0 && !isTaken[reel - 1] && spin.random() % 2 == 0);
        const std::size_t next = goesLeft ? reel - 1 : reel + 1;
        Json& icon = first["Icons"][spin.machine.numberOf({reel, foot})];
        // merge_patch keeps what else the icon's Data holds, where update would replace it whole.
        icon.merge_patch({{"ToDelete", true}, {"Data", {{"IconFalled", true}}}});
        auto& symbols = spin.board[reel];
        if (foot < ground) {
            icon["Data"]["FallingIconOrientation"] = goesLeft ? "Left" : "Right";
            symbols[ground] = spin.board[next][ground] = settings["Lying"];
            isTaken[next] = true;
        } else {
            // The old top symbol comes down to the ground, and the loop below draws the rows above
            // it anew.
            symbols[ground] = before[reel][0];
        }
        for (std::size_t row = 0; row < ground; ++row)
            symbols[row] = spin.machine.drawPlain(spin.random, reel);
        hasFallen = true;
    }
    if (!hasFallen)
        return;
    tellBoards(spin, Json::array({first, describeNext(spin)}));
    spin.note(settings);
}

// ---- A symbol of the last reels comes onto others of its row, too

constexpr const char* shiftingSymbols = "ShiftingSymbols";

// A paid round begins with an empty list; free rounds leave it alone, so that it grows from one to
// the next.
void forgetShiftingSymbols(SlotSpin& spin, const Json&, bool) {
    if (!spin.round.isFree)
        spin.memory[shiftingSymbols] = Json::array();
}

/// Cells of that row with a symbol that may go.
std::vector<Cell> findTargets(const SlotSpin& spin, Cell source, const Json& from) {
    std::vector<Cell> cells;
    // The reels in from give symbols and are no targets themselves. A symbol equal to the source
    // is left out, since shifting onto it would change nothing.
    for (std::size_t reel = 0; reel < spin.board.size(); ++reel) {
        const std::string& symbol = spin.board[reel][source.row];
        if (std::find(from.begin(), from.end(), reel) == from.end() && spin.machine.pays(symbol) &&
            !spin.machine.isWild(symbol) && symbol != spin.board[source.reel][source.row])
            cells.push_back({reel, source.row});
    }
    return cells;
}

/// What has shifted in free rounds shifts again whenever it can.
void shiftSymbols(SlotSpin& spin, const Json& settings, bool isWished) {
    const Json &from = settings["From"], &icons = spin.answer["Icons"];
    if (std::any_of(icons.begin(), icons.end(), [](const Json& icon) { return icon.value("ToDelete", false); }))
        return;  // others change already
    // Luck is asked once for the whole spin. If it fails, a cell can still be a source when its
    // symbol is on the list from earlier free rounds.
    const bool isDue = happens(spin, settings, isWished);
    std::vector<Cell> sources;
    for (const Cell cell : spin.machine.getCells()) {
        const std::string& symbol = spin.board[cell.reel][cell.row];
        const Json& known = spin.memory[shiftingSymbols];
        const bool isKnown = std::find(known.begin(), known.end(), spin.machine.getFullName(symbol)) != known.end();
        if (std::find(from.begin(), from.end(), cell.reel) != from.end() && spin.machine.pays(symbol) &&
            !spin.machine.isWild(symbol) && (isDue || isKnown) && !findTargets(spin, cell, from).empty())
            sources.push_back(cell);
    }
    if (sources.empty())
        return;
    const Cell source = sources[spin.random() % sources.size()];
    const std::string symbol = spin.board[source.reel][source.row];
    auto targets = findTargets(spin, source, from);
    std::shuffle(targets.begin(), targets.end(), spin.random);
    // There is at least one target, as cells without any were not taken as sources. The shuffle
    // decides which ones remain.
    targets.resize(std::min(targets.size(), drawCount(settings["Count"], spin.random)));
    Json boards = Json::array({describeFirst(spin)});
    for (const Cell target : targets)
        spin.board[target.reel][target.row] = symbol;
    boards.push_back(describeNext(spin));
    tellBoards(spin, boards);
    // Full names are kept, as the search above compares them, and each goes in once.
    if (Json& known = spin.memory[shiftingSymbols]; spin.round.isFree)
        if (const Json name = spin.machine.getFullName(symbol);
            std::find(known.begin(), known.end(), name) == known.end())
            known.push_back(name);
    spin.note(settings);
}

}  // namespace

SlotFeature respins() {
    return {.prepare = bringTriggers, .answer = giveRespins};
}

SlotFeature stickyRespins() {
    return {.prepare = bringStickySymbols, .answer = playStickyRespins};
}

SlotFeature walkingWild() {
    return {.prepare = bringToLastReel, .answer = letWildWalk};
}

SlotFeature melons() {
    return {.prepare = growMelons, .answer = toppleMelons};
}

SlotFeature cascade() {
    return {.prepare = lineUpThree, .answer = letCollapse};
}

// The first step places nothing on the board here, not even for a wish: it only resets the list
// that shiftSymbols reads and adds to.
SlotFeature symbolShifts() {
    return {.prepare = forgetShiftingSymbols, .answer = shiftSymbols};
}

}  // namespace host
