/*
 * Slot features that collect something over many spins: items, unlocks, symbols that turn into
 * better ones, and a race between the reels. Their progress is kept in the spin's memory, and what
 * the player should see goes into its board or answer. Items and the race also save up a share of
 * each paid bet and report it, multiplied, as CrossReward when they are done. A wish forces the
 * feature to happen with this spin.
 */
#include "Host/Server/CollectingFeatures.h"

#include <algorithm>

#include "Host/Server/FeatureTools.h"

namespace host {

namespace {

using Json = SlotFeature::Json;

// Missing and null values count as 0, so a fresh memory needs no preparation.
double numberIn(const Json& memory, const char* key) {
    return memory.contains(key) && memory[key].is_number() ? memory[key].get<double>() : 0;
}

// ---- Items

/// Of all boards that the spin has.
int countItems(const SlotSpin& spin, const Json& settings, const Json& item) {
    // Items are counted either by winning lines, compared by pay rule, or by icons, compared by
    // full name.
    const bool byLines = settings.value("By", "Lines") == "Lines";
    const std::string symbol = item.value("Symbol", "");
    const std::string name = byLines ? spin.machine.payRuleOf(symbol) : spin.machine.getFullName(symbol);
    int count = 0;
    // A spin with a single board has no MatrixStates, so the answer itself serves as the only
    // board.
    for (const auto& board : spin.answer.value("MatrixStates", Json::array({spin.answer})))
        for (const auto& one : board[byLines ? "WinningLines" : "Icons"])
            count += symbol.empty() || one[byLines ? "PayRule" : "Name"] == name;
    return count;
}

/// The answer that completes them still tells all; the game begins anew once the reward is settled.
void collectItems(SlotSpin& spin, const Json& settings, bool isWished) {
    Json& collected = spin.memory["CrossRoundAccumulator"];
    Json won = Json::array();
    bool isFull = true;
    for (const auto& [name, item] : settings["Items"].items()) {
        const int before = static_cast<int>(numberIn(collected, name.c_str())), most = item["Count"];
        // With 5 needed, 4 collected and 3 on the board, this gives 5 and one new entry in won.
        const int now = isWished ? most : std::min(most, before + countItems(spin, settings, item));
        // The floor of 0 keeps a lowered Count from turning into a huge size.
        won.insert(won.end(), static_cast<std::size_t>(std::max(0, now - before)), {{"Name", name}});
        collected[name] = now;
        isFull = isFull && now == most;
    }
    // In percent of the total bet: by default a bet of 100 adds 3. Free rounds add nothing.
    const double share = spin.round.isFree ? 0 : settings.value("Share", 3.0) / 100;
    const double win = numberIn(spin.memory, "CrossRoundWinValue") + spin.round.totalBet() * share;
    spin.memory["CrossRoundWinValue"] = win;
    spin.answer["CrossRoundItems"] = won;
    if (!isFull)
        return;
    const int multiplier = settings.contains("Multipliers") ? drawNumber(settings["Multipliers"], spin.random) : 1;
    // The memory keeps the multiplied win too, so that it agrees with the reward in the answer.
    spin.memory.update({{"CrossRoundMultiplier", multiplier}, {"CrossRoundWinValue", win * multiplier}});
    spin.answer["CrossReward"] = win * multiplier;
    spin.note(settings);
}

// ---- Unlocks

void bringSymbol(SlotSpin& spin, const Json& settings, bool isWished) {
    if (isWished)
        bring(spin, settings["Symbol"], 1);
}

/// Once all is open none comes any more.
void bringUnlock(SlotSpin& spin, const Json& settings, bool isWished) {
    // The reset comes first: with the count still full, the symbol brought for the wish would be
    // replaced again below.
    if (isWished && numberIn(spin.memory, "UnLockItems") >= settings["Most"])
        spin.memory["UnLockItems"] = 0;
    bringSymbol(spin, settings, isWished);
    if (numberIn(spin.memory, "UnLockItems") >= settings["Most"])
        for (const auto& [reel, row] : findOn(spin, settings["Symbol"]))
            spin.board[reel][row] = spin.machine.drawPlain(spin.random, reel);
}

void countUnlocks(SlotSpin& spin, const Json& settings, bool) {
    const int count = countOn(spin.board, settings["Symbol"]);
    // Never goes beyond Most: with 3 of 4 open, two more symbols make 4.
    spin.memory["UnLockItems"] =
        std::min(settings["Most"].get<int>(), static_cast<int>(numberIn(spin.memory, "UnLockItems")) + count);
    if (count > 0)
        spin.note(settings);
}

// ---- Symbols that become better ones

constexpr const char* changing = "ChangingSymbols";

/// The next one of them; after the last one there are none again, nor when the bet is raised.
void collectChangingSymbol(SlotSpin& spin, const Json& settings) {
    const Json& into = settings["Into"];
    Json& list = spin.memory[changing];
    // Compared with the last bet, not the highest: going from 10 to 5 keeps the list, and going
    // back to 10 clears it.
    const bool isRaised = spin.round.bet > numberIn(spin.memory, "ChangingSymbolsBet");
    if (!list.is_array() || isRaised)
        list = Json::array();
    spin.memory["ChangingSymbolsBet"] = spin.round.bet;
    if (countOn(spin.board, settings["Symbol"]) == 0)
        return;
    // A full list is emptied by the next symbol, which adds nothing itself.
    if (list.size() == into.size())
        list = Json::array();
    else
        for (const auto& [symbol, better] : into.items())
            if (const std::string name = spin.machine.getFullName(symbol);
                std::find(list.begin(), list.end(), name) == list.end()) {
                list.push_back(name);
                // One step a spin, however many of the symbols are on the board.
                break;
            }
    spin.note(settings);
}

void changeCollectedSymbols(SlotSpin& spin, const Json& settings, bool) {
    const Json& into = settings["Into"];
    // Copied before collecting, so that a symbol collected now changes only from the next spin on.
    const Json before = spin.memory.value(changing, Json::array());
    collectChangingSymbol(spin, settings);
    for (const auto cell : spin.machine.getCells()) {
        std::string& symbol = spin.board[cell.reel][cell.row];
        // A copy, as the board's symbol is overwritten below while the icon still has to name the
        // old one. The list holds full names, while Into is keyed by the board's own.
        const std::string old = spin.machine.getFullName(symbol);
        if (!into.contains(symbol) || std::find(before.begin(), before.end(), old) == before.end())
            continue;
        symbol = into[symbol];
        spin.iconAt(cell).merge_patch(
            {{"Name", spin.machine.getFullName(symbol)}, {"Data", {{"PreviousSymbol", old}}}});
    }
    // Free rounds go on collecting in the same list; this keeps the state of the last paid round
    // apart from theirs.
    if (!spin.round.isFree)
        spin.memory["MainGameChangingSymbols"] = spin.memory[changing];
}

// ---- A race

constexpr const char *progress = "ReelIndicatorsProgression", *backed = "PlayerReelIndicator";
// Takes the place of a position, which runs from 0 to Length - 1 while a rider is on his way.
constexpr int finished = -1;

void startRace(Json& memory, const Json& settings, int rider) {
    memory.update({{progress, std::vector<int>(settings["Riders"].get<std::size_t>(), 0)},
                   {backed, rider},
                   {"PlayerProgressionEndStatus", 0},
                   {"CrossRoundWinValue", 0},
                   {"CrossRoundMultiplier", 1}});
}

/// Also another one in the middle of the race, which begins anew with what was collected.
void backRider(Json& memory, const Json& settings, const std::string& property, const Json& choice) {
    if (property != "InitReelIndicators" || !choice.is_number())
        return;
    // Read before the start, which sets it to 0.
    const double win = numberIn(memory, "CrossRoundWinValue");
    // With 5 riders a choice of 7 becomes 4, so the number always fits a reel.
    startRace(memory, settings, std::clamp(choice.get<int>(), 0, settings["Riders"].get<int>() - 1));
    memory["CrossRoundWinValue"] = win;
}

/// How far the reel's symbols take its rider. A hurdle on a higher row stops them, and some stand on one themselves.
int ride(SlotSpin& spin, const Json& settings, std::size_t reel, bool isWished) {
    const std::string hurdle = settings.value("Hurdle", "");
    // A wish rules out stumbling, which could otherwise cost the rider the step he needs.
    std::bernoulli_distribution stumbles(isWished ? 0 : settings.value("OnHurdles", 0.0));
    bool isStopped = false;
    int steps = 0;
    for (std::size_t row = 0; row < spin.board[reel].size(); ++row) {
        const bool isRider = settings["Symbol"] == spin.board[reel][row];
        const bool isOnHurdle = !hurdle.empty() && (isRider ? stumbles(spin.random) : spin.board[reel][row] == hurdle);
        if (isOnHurdle)
            spin.iconAt({reel, row})["RewardType"] = spin.machine.getFullName(hurdle);
        // Only a hurdle symbol stops the rows below it; a rider who stands on one merely loses his
        // own step. Rider, hurdle, rider with a Step of 2 gives 2 when the first doesn't stumble.
        isStopped = isStopped || (isOnHurdle && !isRider);
        steps += isRider && !isOnHurdle && !isStopped;
    }
    return steps * settings.value("Step", 1);
}

/// A wish lets the rider win with this spin.
void prepareRace(SlotSpin& spin, const Json& settings, bool isWished) {
    // Minus one means that no rider is backed yet, and runRace waits until one is.
    if (!spin.memory.contains(progress))
        startRace(spin.memory, settings, -1);
    if (!isWished)
        return;
    if (spin.memory[backed] < 0)
        startRace(spin.memory, settings, 0);
    // Each rider has the reel of his own number.
    const std::size_t rider = spin.memory[backed];
    auto& reel = spin.board[rider];
    // One step short of the end, with his symbol in the first row, where no hurdle can be above
    // it.
    spin.memory[progress][rider] = settings["Length"].get<int>() - 1;
    reel.front() = settings["Symbol"];
}

/// All that is collected meanwhile is worth as much more as the place says.
void runRace(SlotSpin& spin, const Json& settings, bool isWished) {
    if (spin.memory[backed] < 0)
        return;
    const double share = spin.round.isFree ? 0 : settings.value("Share", 3.0) / 100;
    double win = numberIn(spin.memory, "CrossRoundWinValue") + spin.round.totalBet() * share;
    Json& riders = spin.memory[progress];
    // Riders who are in already hold the first places. Of those who arrive with the same spin, the
    // one on the lower reel is placed first.
    auto place = std::count(riders.begin(), riders.end(), finished);
    for (std::size_t rider = 0; rider < riders.size(); ++rider) {
        // Also called for riders who are in, as it marks the hurdles on their reels.
        const int way = ride(spin, settings, rider, isWished);
        if (riders[rider] == finished)
            continue;
        riders[rider] = riders[rider].get<int>() + way;
        if (riders[rider] < settings["Length"])
            continue;
        riders[rider] = finished;
        ++place;
        if (rider != spin.memory[backed])
            continue;
        const Json& places = settings["Places"];
        // Places beyond the list get its last entry: with 5, 3, 2 the fourth place is worth 2.
        const int multiplier = places[std::min(static_cast<std::size_t>(place), places.size()) - 1];
        win *= multiplier;
        spin.memory.update({{"PlayerProgressionEndStatus", place}, {"CrossRoundMultiplier", multiplier}});
        spin.answer["CrossReward"] = win;
        spin.note(settings);
    }
    // Kept after each spin, so that the sum grows until the backed rider arrives.
    spin.memory["CrossRoundWinValue"] = win;
}

}  // namespace

SlotFeature collection() {
    return {.answer = collectItems};
}

// The symbols are placed or taken away before the answer counts them.
SlotFeature unlocks() {
    return {.prepare = bringUnlock, .answer = countUnlocks};
}

SlotFeature changingSymbols() {
    return {.prepare = bringSymbol, .change = changeCollectedSymbols};
}

// The player's choice of a rider comes in through choose, apart from the spins.
SlotFeature race() {
    return {.prepare = prepareRace, .answer = runRace, .choose = backRider};
}

}  // namespace host
