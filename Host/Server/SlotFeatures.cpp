/*
 * Finds the stages of a feature by its name in the catalogue, and has the simpler features itself:
 * wins of a certain size, filled first reels, bonus games and the jackpot. The table is made at
 * the first lookup, from the functions here and those of the other feature headers. For a wished
 * win, lineUp lays out a board and hasSize judges the answer that came of it; the spin's count of
 * failed attempts moves lineUp on to other symbols and lengths.
 */
#include "Host/Server/SlotFeatures.h"

#include <algorithm>
#include <map>
#include <stdexcept>

#include "Host/Server/BoardFeatures.h"
#include "Host/Server/CashbackFeatures.h"
#include "Host/Server/CollectingFeatures.h"
#include "Host/Server/DialFeatures.h"
#include "Host/Server/FallingItemsFeatures.h"
#include "Host/Server/FeatureTools.h"
#include "Host/Server/FreeRoundsFeatures.h"
#include "Host/Server/MultiplierFeatures.h"
#include "Host/Server/RespinFeatures.h"
#include "Host/Server/RewardFeatures.h"
#include "Host/Server/StickyReelsFeatures.h"
#include "Host/Server/WildFeatures.h"

namespace host {

namespace {

using Json = SlotFeature::Json;

// ---- A win that a developer wants to see, and no other beside it

struct LinedUp {
    std::string symbol;
    std::size_t count = 0;
    bool fillsReels = false;
};

/// The one that the entry names. When that doesn't bring a win of the right size, one after the other of all that pay.
LinedUp chooseWin(const SlotSpin& spin, const Json& settings) {
    constexpr int patience = 8;  // something drawn may multiply it
    LinedUp win{settings["Symbol"], settings.value("Count", std::size_t{0}), settings.value("FillsReels", false)};
    // Attempts 0 to 7 use the win of the entry.
    if (spin.attempt < patience)
        return win;
    auto symbols = spin.machine.getSymbols();
    std::erase_if(symbols, [&](const std::string& symbol) { return !spin.machine.pays(symbol); });
    // Symbols change fastest, then whether reels are filled, then the length, from all reels
    // downwards. With three paying symbols and five reels, attempt 8 tries the first symbol on
    // five reels, attempt 11 the same with filled reels, attempt 14 four cells of it; after 3 * 2
    // * 5 = 30 choices it starts over. At least one symbol must pay, as their number is the
    // divisor.
    const std::size_t choice = static_cast<std::size_t>(spin.attempt - patience), ways = choice / symbols.size();
    return {symbols[choice % symbols.size()], spin.board.size() - ways / 2 % spin.board.size(), ways % 2 == 1};
}

void lineUp(SlotSpin& spin, const Json& settings, bool isWished) {
    if (!isWished)
        return;
    const LinedUp win = chooseWin(spin, settings);
    // The whole board is filled before the line is written, so that the wished win stands alone. A
    // count of 0 leaves it at that, and one longer than the line is cut to its length.
    spin.machine.fillWithoutWin(spin.board, win.symbol);
    const auto line = spin.machine.getFirstLine(spin.board);
    for (std::size_t place = 0; place < std::min(win.count, line.size()); ++place) {
        auto& reel = spin.board[line[place].reel];
        if (win.fillsReels)
            std::fill(reel.begin(), reel.end(), win.symbol);
        else
            reel[line[place].row] = win.symbol;
    }
}

/// Between the "Bets" on all lines, the second of which is the next size's.
bool hasSize(const SlotSpin& spin, const Json& settings) {
    // The lower limit belongs to this size, the upper one to the next: with [10, 25] and a total
    // bet of 2, a win of 20 counts and one of 50 doesn't. With a single limit there is no upper
    // end. A spin without a win has no size, even when the limit is 0.
    const Json limits = settings.value("Bets", Json::array({0}));
    const double bets = spin.answer["WinValue"].get<double>() / spin.round.totalBet();
    return bets > 0 && bets >= limits.at(0) && (limits.size() < 2 || bets < limits.at(1));
}

// Neither function notes the feature, so the default hasCome would find nothing; the size of the
// finished win decides instead.
const SlotFeature winOfItsSize = {.prepare = lineUp, .hasCome = hasSize};

// ---- One symbol fills some rows of the first reels

void fillFirstReels(SlotSpin& spin, const Json& settings, bool isWished) {
    if (!happens(spin, settings, isWished))
        return;
    const auto symbols = listOf(settings["Symbols"]);
    const std::string& symbol = symbols[spin.random() % symbols.size()];
    // Both counts may be larger than the board: six reels drawn for a board of five fill five, and
    // the rows are cut to the height of each reel.
    const std::size_t reels = std::min(drawCount(settings["Reels"], spin.random), spin.board.size());
    const std::size_t rows = drawCount(settings["Rows"], spin.random);
    for (std::size_t reel = 0; reel < reels; ++reel)
        for (std::size_t row = 0; row < std::min(rows, spin.board[reel].size()); ++row)
            spin.board[reel][row] = symbol;
    spin.note(settings);
}

// ---- A bonus game; in free rounds only where there is one for them

std::string bonusSymbolOf(const Json& settings) {
    return settings.value("Symbol", "Bonus");
}

void bringBonusSymbols(SlotSpin& spin, const Json& settings, bool isWished) {
    const std::string symbol = bonusSymbolOf(settings);
    if (isWished)
        bring(spin, symbol, settings["Symbols"]);
    // Comes after the wish on purpose: where free rounds have no game of their own, wished symbols
    // are exchanged too. giveBonus relies on this, as it looks up "GameInFreeRounds" without
    // asking whether it is there.
    if (spin.round.isFree && !settings.contains("GameInFreeRounds"))
        for (const auto& [reel, row] : findOn(spin, symbol))
            spin.board[reel][row] = spin.machine.drawPlain(spin.random, reel);
}

void giveBonus(SlotSpin& spin, const Json& settings, bool) {
    if (countSymbols(spin, bonusSymbolOf(settings)) < settings["Symbols"])
        return;
    // One game, however many symbols there are beyond the number needed.
    spin.answer["BonusCounter"] = 1;
    spin.answer.update({{"BonusGame", settings[spin.round.isFree ? "GameInFreeRounds" : "Game"]},
                        {"IsBonusPlain", settings.value("IgnoresMultiplier", false)},
                        {"BonusConsolation", settings.value("PaysAtLeastABet", false)}});
    spin.note(settings);
}

// ---- A jackpot comes with any symbols, to small bets as rarely as they are small

void drawJackpot(SlotSpin& spin, const Json& settings, bool isWished) {
    // With 1000 coins, a total bet of 5 has a chance of 0.005. The cap is needed because
    // bernoulli_distribution takes no probability above 1.
    const double chance = std::min(1.0, spin.round.totalBet() / settings["Coins"].get<double>());
    // Written for a loss as well, as false. A wish skips the draw.
    spin.answer["WinsJackpot"] = isWished || std::bernoulli_distribution(chance)(spin.random);
    if (spin.answer["WinsJackpot"])
        spin.note(settings);
}

// Several names may share the same stages; their settings tell them apart. "ChosenDials" counts as
// come with any board, since its hasCome returns true without looking.
const std::map<std::string, SlotFeature, std::less<>>& allFeatures() {
    static const std::map<std::string, SlotFeature, std::less<>> features = {
        {"Win", winOfItsSize},
        {"BigWin", winOfItsSize},
        {"MegaWin", winOfItsSize},
        {"EpicWin", winOfItsSize},
        {"JoinedSymbols", {.prepare = fillFirstReels}},
        {"Bonus", {.prepare = bringBonusSymbols, .answer = giveBonus}},
        {"Jackpot", {.answer = drawJackpot}},

        {"FreeRounds", freeRounds()},
        {"CollectedScatters", collectedScatters()},
        {"CountedSymbols", countedSymbols()},
        {"GrowingMultiplier", growingMultiplier()},
        {"AlternatingModes", alternatingModes()},

        {"ChangingCells", changingCells()},
        {"Blocks", blocks()},
        {"ExpandingWilds", expandingWilds()},
        {"WildReels", wildReels()},
        {"NextWildReel", nextWildReel()},
        {"BoughtWildReels", boughtWildReels()},
        {"StickyReels", stickyReels()},

        {"Respins", respins()},
        {"StickyRespins", stickyRespins()},
        {"WalkingWild", walkingWild()},
        {"Cascade", cascade()},
        {"Melons", melons()},
        {"SymbolShifts", symbolShifts()},

        {"MultiplierWilds", multiplierWilds()},
        {"ExtraReel", extraReel()},
        {"SplitSymbols", splitSymbols()},
        {"Bombs", bombs()},
        {"Kisses", kisses()},
        {"LyingSymbol", lyingSymbol()},
        {"SpecialSymbols", specialSymbols()},
        {"Fortune", fortune()},
        {"BoardWin", boardWin()},
        {"Pots", pots()},

        {"Cashback", cashback()},
        {"Collection", collection()},
        {"Unlocks", unlocks()},
        {"ChangingSymbols", changingSymbols()},
        {"Race", race()},

        {"Bingo", {.answer = playBingo}},
        {"Cards", {.prepare = dealCards, .answer = playCards}},
        {"ChosenDials",
         {.prepare = clearForDials, .hasCome = [](const SlotSpin&, const SlotFeature::Json&) { return true; }}},
        {"Dials", {.answer = playDials}},
        {"FallingItems", fallingItems()},
        {"Steps", {.prepare = lineUp, .answer = playSteps, .hasCome = hasSize}},
    };
    return features;
}

}  // namespace

// The name must match exactly, capitals included. The reference stays valid until the program
// ends, because the table is static and isn't changed once made.
const SlotFeature& findSlotFeature(const std::string& name) {
    const auto found = allFeatures().find(name);
    if (found == allFeatures().end())
        throw std::invalid_argument("there is no feature \"" + name + "\"");
    return found->second;
}

}  // namespace host
