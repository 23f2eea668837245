/*
 * Pays for pairs, marked symbols, draws and pots, things that the plain count of lines doesn't
 * cover. Prepare stages may put symbols on the board; answer stages then read it, raise WinValue
 * and add lines, icon rewards, bonus games or free rounds. The lying symbol alone makes do with a
 * prepare stage. The stages share nothing but the spin: what must last until the next one, the
 * places of the pots and the lying symbol's key and bet, is kept in its memory. WinValue must be a
 * number before an answer stage adds to it.
 */
#include "Host/Server/RewardFeatures.h"

#include <algorithm>

#include "Host/Server/FeatureTools.h"

namespace host {

namespace {

using Json = SlotFeature::Json;
using Cell = SlotMachine::Cell;

constexpr const char* betMultiplier = "TotalBetMultiplier";
/// Of the draw, in the answer's data.
constexpr const char* rewardType = "RivivUzEdovedoRewardType";

void addFreeRounds(SlotSpin& spin, const Json& rounds) {
    // The count must be in the answer already, as zero if need be: get throws on a missing or null
    // field.
    spin.answer["ScatterFreeGames"] = spin.answer["ScatterFreeGames"].get<int>() + rounds.get<int>();
}

// ---- Kisses

void bringPair(SlotSpin& spin, const Json& settings, bool isWished) {
    // An entry of "Shows" is symbol, reel, row. A cell off the board throws, since at() checks
    // both indexes.
    if (isWished && settings.contains("Shows")) {
        for (const auto& cell : settings["Shows"])
            spin.board.at(cell[1]).at(cell[2]) = cell[0];
        return;
    }
    // The left one of the two middle reels: 2 of five reels as well as of six, so the pair lies on
    // reels 2 and 3, in the middle row of each. Takes a board of at least two reels.
    const std::size_t reel = (spin.board.size() - 1) / 2;
    for (std::size_t place = 0; isWished && place < 2; ++place)
        spin.board[reel + place][spin.board[reel + place].size() / 2] = settings["Pair"][place];
}

/// The line tells the left cell of each pair, and these what they are worth.
void kiss(SlotSpin& spin, const Json& settings, bool isWished) {
    const Json& pair = settings["Pair"];
    Json cells = Json::array();
    double bets = 0;
    if (!happens(spin, settings, isWished))
        return;
    // A cell of the last reel has no neighbour on its right, so it can't begin a pair.
    const auto kisses = [&](Cell cell) {
        if (cell.reel + 1 >= spin.board.size())
            return false;
        const std::string &left = spin.board[cell.reel][cell.row], &right = spin.board[cell.reel + 1][cell.row];
        return (pair[0] == left && pair[1] == right) ||
               (settings.value("EitherWay", false) && pair[1] == left && pair[0] == right);
    };
    // Pairs may share a cell: with "EitherWay", the row A B A has one pair from its first cell and
    // another from its second, and each draws its own multiplier.
    for (const Cell cell : spin.machine.getCells())
        if (kisses(cell)) {
            const int worth = drawNumber(settings["Multipliers"], spin.random);
            spin.iconAt(cell)["RewardValue"] = worth;
            cells.push_back(spin.machine.numberOf(cell));
            bets += worth;
        }
    if (cells.empty())
        return;
    // All pairs make one line together. Multipliers of 2 and 3 at a total bet of 1.5 are worth 5 *
    // 1.5 = 7.5.
    Json line = describeWin(-1, bets * spin.round.totalBet(), settings.value("PayRule", "Kiss"));
    line["LineCoords"] = cells;
    spin.answer["WinningLines"].push_back(line);
    spin.addWin(line["WinValue"]);
    // This is how a kiss can end a lying symbol: once its key is erased, layDown finds nothing in
    // the memory and leaves the next board alone.
    for (const auto& key : settings.value("Forgets", Json::array()))
        spin.memory.erase(key.get<std::string>());
    spin.note(settings);
}

// ---- A symbol that lies on two reels

/// As long as the memory has its key, which goes with a higher bet. Other wishes of a developer come without it.
void layDown(SlotSpin& spin, const Json& settings, bool isWished) {
    const std::string key = settings["Key"], bet = key + "Bet";
    if (!isWished && (!spin.memory.value(key, false) || !spin.round.wish.empty()))
        return;
    // The last bet is what counts, not the first. Kept at 2, a bet of 3 ends it; a bet of 1 goes
    // on and is stored below, so that a return to 2 ends it then.
    if (!isWished && spin.round.bet > spin.memory.value(bet, spin.round.bet)) {
        spin.memory.erase(key);
        spin.memory.erase(bet);
        return;
    }
    spin.memory.update({{key, true}, {bet, spin.round.bet}});
    const Json& places = settings["Places"];
    // One row serves all reels of the place. It is drawn from the height of the first reel, and
    // at() throws should another reel be shorter.
    const std::size_t row = spin.random() % spin.board[0].size();
    // "Places" is a list of lists of reels. The range of the loop is evaluated once, so one place
    // is drawn, not a new one for each reel.
    for (const std::size_t reel : places[spin.random() % places.size()])
        spin.board.at(reel).at(row) = settings["Symbol"];
    spin.note(settings);
}

// ---- Symbols with a reward

void bringSpecialSymbols(SlotSpin& spin, const Json& settings, bool isWished) {
    if (isWished)
        bring(spin, listOf(settings["Symbols"])[0], settings.value("Needed", 1U));
}

/// More free rounds come in free rounds alone.
Json drawReward(SlotSpin& spin, const Json& rewards) {
    // A copy, because the settings are shared by all spins and must keep their full list.
    Json possible = rewards;
    if (!spin.round.isFree)
        std::erase_if(possible.get_ref<Json::array_t&>(),
                      [](const Json& reward) { return reward["RewardType"] == "ExtraScatterRounds"; });
    Json reward = drawOne(possible, spin.random);
    // The reward is merged into the icon that the game gets, where the weight has no business.
    reward.erase("Weight");
    return reward;
}

// The symbols count together: with "Needed" at 3, two of one and one of another are enough. Then
// every cell found draws for itself, and a kind of reward that isn't handled below is shown on its
// icon without changing the win.
void giveRewards(SlotSpin& spin, const Json& settings, bool) {
    std::vector<Cell> cells;
    for (const auto& symbol : listOf(settings["Symbols"]))
        for (const Cell cell : findOn(spin, symbol))
            cells.push_back(cell);
    if (cells.size() < settings.value("Needed", 1U))
        return;
    for (const Cell cell : cells) {
        const Json reward = drawReward(spin, settings["Rewards"]);
        // Merges the reward into the icon, whose other fields stay.
        spin.iconAt(cell).update(reward);
        if (reward["RewardType"] == betMultiplier)
            spin.addWin(reward["RewardValue"].get<double>() * spin.round.totalBet());
        else if (reward["RewardType"] == "ExtraScatterRounds")
            addFreeRounds(spin, reward["RewardValue"]);
    }
    spin.note(settings);
}

// ---- A draw among rewards

void bringFortune(SlotSpin& spin, const Json& settings, bool isWished) {
    if (settings.contains("FillsReel"))
        fillReel(spin, settings["Symbol"], settings, isWished);
    else if (isWished && settings.contains("Symbol"))
        bring(spin, settings["Symbol"], settings.value("Needed", 1U));
}

// With "FillsReel" the matter was settled before the answer stage, so the features that have come
// are asked and nothing is drawn again. Otherwise the symbols must be there first, even for a
// wish, and only then does happens decide.
bool isFortuneDue(SlotSpin& spin, const Json& settings, bool isWished) {
    if (settings.contains("FillsReel"))
        return spin.come.contains(settings["Feature"]);
    if (settings.contains("Symbol") && countOn(spin.board, settings["Symbol"]) < settings.value("Needed", 1))
        return false;
    return happens(spin, settings, isWished);
}

/// The game reads what it is in the answer's data. What isn't known here is only told.
void drawFortune(SlotSpin& spin, const Json& settings, bool isWished) {
    if (!isFortuneDue(spin, settings, isWished))
        return;
    const Json& reward = drawOne(settings["Rewards"], spin.random);
    const std::string type = reward["Type"];
    // Kinds that need no value, such as a bonus game, are told with 0.
    const Json value = reward.value("Value", Json(0));
    spin.answer["Data"].update({{rewardType, type}, {"RivivUzEdovedoRewardValue", value}});
    if (type == betMultiplier) {
        spin.addWin(value.get<double>() * spin.round.totalBet());
    } else if (type == "RoundMultiplier") {
        // Lines and total grow by the same factor, so that they still agree: a win of 10 becomes
        // 30 with a value of 3. This takes in what earlier features have added; what later ones
        // add stays as it is.
        for (auto& line : spin.answer["WinningLines"])
            line["WinValue"] = line["WinValue"].get<double>() * value.get<double>();
        spin.answer["WinValue"] = spin.answer["WinValue"].get<double>() * value.get<double>();
        spin.answer["RoundMultiplier"] = spin.round.multiplier * value.get<int>();
    } else if (type == "Bonus") {
        spin.answer.update({{"BonusCounter", 1}, {"BonusGame", reward["Game"]}});
    } else if (type == "Scatter") {
        // Some games add the rounds to those of this answer by themselves.
        if (settings.value("IsCountedByGame", false))
            spin.answer["LateFreeRounds"] = value;
        else
            addFreeRounds(spin, value);
    }
    spin.note(settings);
}

// ---- Lines that win on all reels

void bringWholeLine(SlotSpin& spin, const Json&, bool isWished) {
    if (!isWished)
        return;
    // The filling has to come first, or it would overwrite the line.
    const std::string symbol = spin.machine.drawPlain(spin.random);
    spin.machine.fillWithoutWin(spin.board, symbol);
    for (const auto& [reel, row] : spin.machine.getFirstLine(spin.board))
        spin.board[reel][row] = symbol;
}

/// A spin has one such thing at most.
void tellWholeLines(SlotSpin& spin, const Json& settings, bool isWished) {
    Json lines = Json::array();
    for (const auto& line : spin.answer["WinningLines"])
        if (line["SequenceCounter"] == spin.board.size() && line["LineIndex"] > 0)
            lines.push_back(line["LineIndex"]);
    // The type in the data may have been set by drawFortune in this spin, and it isn't replaced
    // here. happens is asked last, so it isn't called for a spin without such a line.
    if (lines.empty() || spin.answer["Data"].contains(rewardType) || !happens(spin, settings, isWished))
        return;
    spin.answer["Data"].update({{rewardType, "BoardWin"}, {"Board Win", lines}});
    spin.note(settings);
}

// ---- Pots

constexpr const char* places = "ReelIndicatorLocations";

/// There are more of them in free rounds. A new one comes above the last reel.
void movePots(SlotSpin& spin, const Json& settings, bool isWished) {
    const std::size_t count = settings.value(spin.round.isFree ? "PotsInFreeRounds" : "Pots", 1U),
                      reels = spin.board.size();
    Json moved = Json::array();
    // One reel to the left, round the edge: of five reels, 0 goes to (0 + 5 - 1) % 5 = 4. When
    // free rounds end and fewer pots are due, those at the end of the list are dropped.
    for (const std::size_t reel : spin.memory.value(places, Json::array()))
        if (moved.size() < count)
            moved.push_back((reel + reels - 1) % reels);
    // The first pot starts at the last reel, further ones to the right of the one before: three
    // new pots over five reels stand at 4, 0 and 1.
    while (moved.size() < count)
        moved.push_back(moved.empty() ? reels - 1 : (moved.back().get<std::size_t>() + 1) % reels);
    spin.memory[places] = moved;
    if (isWished) {
        auto& reel = spin.board[moved[0]];
        reel[reel.size() / 2] = settings["Symbol"];
    }
}

// Reads the places that movePots has stored in the prepare stage of this same spin. A pot over a
// reel without the symbol adds nothing.
void spillPots(SlotSpin& spin, const Json& settings, bool) {
    Json cells = Json::array();
    double bets = 0;
    for (const std::size_t pot : spin.memory[places])
        for (const Cell cell : findOn(spin, settings["Symbol"]))
            if (cell.reel == pot) {
                cells.push_back(spin.machine.numberOf(cell));
                bets += drawNumber(settings["Multipliers"], spin.random);
                break;  // a pot spills once
            }
    if (cells.empty())
        return;
    Json line = describeWin(-2, bets * spin.round.totalBet(), settings.value("PayRule", betMultiplier));
    line["LineCoords"] = cells;
    spin.answer["WinningLines"].push_back(line);
    spin.addWin(line["WinValue"]);
    spin.note(settings);
}

}  // namespace

// hasCome keeps its default, so a wish for a kiss is fulfilled once kiss has noted it.
SlotFeature kisses() {
    return {.prepare = bringPair, .answer = kiss};
}

// layDown notes the feature itself while the board is prepared, so nothing is left for an answer
// stage.
SlotFeature lyingSymbol() {
    return {.prepare = layDown};
}

SlotFeature specialSymbols() {
    return {.prepare = bringSpecialSymbols, .answer = giveRewards};
}

SlotFeature fortune() {
    return {.prepare = bringFortune, .answer = drawFortune};
}

SlotFeature boardWin() {
    return {.prepare = bringWholeLine, .answer = tellWholeLines};
}

SlotFeature pots() {
    return {.prepare = movePots, .answer = spillPots};
}

}  // namespace host
