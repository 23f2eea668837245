/*
 * Decides when a spin brings free rounds and what changes while they run. The prepare functions
 * alter the drawn board, mostly to meet a wish; the answer and change functions then count what
 * stands there. New rounds go into the spin's answer, from where GameRounds adds them to its own
 * count. What has to last from one round to the next, such as collected scatters, a multiplier or
 * a mode, is kept in spin.memory.
 */
#include "Host/Server/FreeRoundsFeatures.h"

#include <algorithm>
#include <cmath>

#include "Host/Server/FeatureTools.h"

namespace host {

namespace {

using Json = SlotFeature::Json;

bool areRoundsLeft(const SlotSpin& spin) {
    // A paid round counts only by what it has just brought, so whatever gives rounds has to have
    // written them into the answer before this is asked.
    return (spin.round.isFree && spin.round.freeRoundsLeft > 0) || spin.answer["ScatterFreeGames"] > 0;
}

void addFreeRounds(SlotSpin& spin, int rounds) {
    spin.answer["ScatterFreeGames"] = spin.answer["ScatterFreeGames"].get<int>() + rounds;
}

// ---- Scatters

/// One symbol on a reel at most, and none on reels where it never comes.
void keepToReels(SlotSpin& spin, const std::string& symbol, const Json& reels) {
    for (std::size_t reel = 0; reel < spin.board.size(); ++reel) {
        // A reel that isn't listed starts as taken, so all its scatters are redrawn. On a listed
        // one the first from the top of the vector stays: with scatters in rows 0 and 2, row 2 is
        // redrawn.
        bool isTaken = std::find(reels.begin(), reels.end(), reel) == reels.end();
        for (auto& drawn : spin.board[reel]) {
            if (isTaken && drawn == symbol)
                drawn = spin.machine.drawPlain(spin.random, reel);
            isTaken = isTaken || drawn == symbol;
        }
    }
}

std::string scatterOf(const Json& settings) {
    return settings.value("Symbol", "Scatter");
}

void bringScatters(SlotSpin& spin, const Json& settings, bool isWished) {
    if (spin.round.isFree && settings.contains("WildReel")) {
        auto& reel = spin.board[settings["WildReel"]];
        std::fill(reel.begin(), reel.end(), SlotMachine::wild);
    }
    if (settings.contains("Reels"))
        keepToReels(spin, scatterOf(settings), settings["Reels"]);
    // Comes after keepToReels, which could otherwise take the wished scatters away again.
    if (isWished)
        bring(spin, scatterOf(settings), settings["Scatters"]);
}

/// By the number of scatters, where more of them bring more.
int countRounds(const SlotSpin& spin, const Json& settings, int scatters) {
    const bool isAgain = spin.round.isFree && settings.contains("RoundsAgain");
    const Json& rounds = settings[isAgain ? "RoundsAgain" : "Rounds"];
    // A plain number holds for any number of scatters.
    if (!rounds.is_object())
        return rounds;
    // With {"3": 10, "4": 15}, 3 scatters bring 10 and 5 bring 15. Below the lowest step it stays
    // 0.
    int most = 0;
    for (const auto& [needed, count] : rounds.items())
        if (scatters >= std::stoi(needed))
            most = std::max(most, count.get<int>());
    return most;
}

/// The player's picks show what is decided: the number of rounds and what they multiply by. In free rounds that stays.
int describePicks(SlotSpin& spin, const Json& picks) {
    Json scatter = {{"ScatterStatus", picks.value("Status", 1)}, {"RoundsAmountValues", picks["Rounds"]}};
    // GameRounds takes RoundChosenMultiplier over as its multiplier, so in free rounds the current
    // one is written back instead of a new draw.
    if (picks.contains("Multipliers"))
        scatter.update({{"RoundMultiplierValues", picks["Multipliers"]},
                        {"RoundChosenMultiplier", spin.round.isFree ? Json(spin.round.multiplier)
                                                                    : drawOne(picks["Multipliers"], spin.random)}});
    spin.answer["Scatter"] = scatter;
    if (picks.contains("LastStatus"))
        spin.answer["OpenScatter"] = {{"LastStatus", picks["LastStatus"]}};
    // The same list is shown to the player in RoundsAmountValues, so what is drawn is one of the
    // numbers he sees.
    return drawOne(picks["Rounds"], spin.random);
}

void giveFreeRounds(SlotSpin& spin, const Json& settings, bool) {
    const int scatters = countSymbols(spin, scatterOf(settings));
    if (scatters >= settings["Scatters"]) {
        spin.note(settings);
        // No rounds are added in this case; GameRounds keeps the offer and adds them in
        // chooseFreeRounds.
        if (settings.contains("Choices"))  // the player's choice brings them
            spin.answer.update(
                {{"Scatter", {{"ScatterStatus", 1}}}, {"OpenScatter", {{"Choices", settings["Choices"]}}}});
        else if (settings.contains("Picks"))
            addFreeRounds(spin, describePicks(spin, settings["Picks"]));
        else
            addFreeRounds(spin, countRounds(spin, settings, scatters));
    }
    if (settings.contains("Flag")) {  // as long as rounds of this kind last
        Json& flag = spin.memory[settings["Flag"].get<std::string>()];
        // Has to follow the adding of rounds, which areRoundsLeft looks at: a last free round that
        // brings new ones keeps the flag, and one that brings none clears it.
        flag = spin.come.contains(settings["Feature"]) || (flag == true && areRoundsLeft(spin));
    }
}

// ---- Scatters of many rounds

/// The game reads the numbers after and before the round.
Json& countsOf(SlotSpin& spin) {
    // Each rounded total bet has its own pair, so a total bet of 50 is found under "50". Index 0
    // is the count after the round, index 1 the one before it.
    Json& counts = spin.memory["ScatterIconsCollectedPerTotalBet"][std::to_string(std::llround(spin.round.totalBet()))];
    if (counts.is_null())
        counts = {0, 0};
    return counts;
}

void keepScattersForPaidRounds(SlotSpin& spin, const Json& settings, bool isWished) {
    const std::string symbol = scatterOf(settings);
    constexpr int brought = 2;
    // Scatters are replaced in free rounds, so that collectScatters, which doesn't ask what kind
    // of round it is, finds none of them to count.
    if (spin.round.isFree)
        for (const auto& [reel, row] : findOn(spin, symbol))
            spin.board[reel][row] = spin.machine.drawPlain(spin.random, reel);
    else if (isWished) {
        bring(spin, symbol, brought);
        // Lifts the count just far enough for the two on the board to fill it: with 20 needed it
        // becomes 18. A higher count, such as 19, stays.
        countsOf(spin)[0] = std::max(countsOf(spin)[0].get<int>(), settings["Needed"].get<int>() - brought);
    }
}

void collectScatters(SlotSpin& spin, const Json& settings, bool) {
    // Fetched before the loop, so that a bet played for the first time already has its pair there.
    Json& own = countsOf(spin);
    // Done for all bets and before own changes, so that index 1 still tells the state before this
    // round.
    for (auto& counts : spin.memory["ScatterIconsCollectedPerTotalBet"])
        counts[1] = counts[0];
    const int count = own[0].get<int>() + countOn(spin.board, scatterOf(settings));
    const bool isFull = count >= settings["Needed"];
    // With 18 collected, 3 on the board and 20 needed, the count is 21: the rounds come and it
    // begins again at 0, without carrying the 1 over.
    own[0] = isFull ? 0 : count;
    if (isFull) {
        addFreeRounds(spin, settings["Rounds"]);
        spin.note(settings);
    }
}

// ---- In free rounds

void bringOne(SlotSpin& spin, const Json& settings, bool isWished) {
    if (isWished && spin.round.isFree)
        bring(spin, settings["Symbol"], 1);
}

// Takes three parameters, which tells it from the countSymbols of the tools; the member it is
// assigned to picks the right one.
void countSymbols(SlotSpin& spin, const Json& settings, bool) {
    Json& counted = spin.memory["RoundScatterAggregateCount"];
    const int count = spin.round.isFree ? countOn(spin.board, settings["Symbol"]) : 0;
    // A paid round sets the sum back to 0, so each series counts for itself.
    const int sum = spin.round.isFree && counted.is_number() ? counted.get<int>() + count : count;
    const int needed = settings["Needed"];
    counted = sum % needed;
    // With 2 counted, 2 more on the board, 3 needed and 5 rounds, the sum is 4: 5 extra rounds
    // come and 1 stays counted.
    spin.answer["ExtraFreeRounds"] = sum / needed * settings["Rounds"].get<int>();
    if (count > 0)
        spin.note(settings);
}

void growMultiplier(SlotSpin& spin, const Json& settings, bool) {
    Json& multiplier = spin.memory["ScatterMultiplier"];
    // A paid round leaves 1 behind, from which the next series starts.
    if (!spin.round.isFree || !multiplier.is_number())
        multiplier = 1;
    if (!spin.round.isFree)
        return;
    const int count = countOn(spin.board, settings["Symbol"]);
    // Replaces the multiplier the round came with: from 3, two symbols lead to 5, or to 4 if that
    // is the most. GameRounds reads the remembered value for a bonus game won in free rounds.
    spin.round.multiplier = std::min(settings["Most"].get<int>(), multiplier.get<int>() + count);
    multiplier = spin.round.multiplier;
    if (count > 0)
        spin.note(settings);
}

void bringToItsReel(SlotSpin& spin, const Json& settings, bool isWished) {
    auto& reel = spin.board[settings["Reel"]];
    // Uses the same reel and default symbol as alternateModes, so that the wished symbol is the
    // one it looks for.
    if (isWished && spin.round.isFree)
        reel[reel.size() / 2] = settings.value("Symbol", SlotMachine::wild);
}

void alternateModes(SlotSpin& spin, const Json& settings, bool) {
    const std::string key = settings.value("Key", "ScatterSelectedSubstitueIcon");
    const Json& modes = settings["Modes"];
    // The mode is forgotten with the last round, and a paid round that brings a series starts it
    // with the first mode.
    if (!areRoundsLeft(spin)) {
        spin.memory.erase(key);
    } else if (!spin.round.isFree) {
        spin.memory[key] = modes[0];
    }
    const auto& reel = spin.board[settings["Reel"]];
    if (!spin.round.isFree ||
        std::find(reel.begin(), reel.end(), settings.value("Symbol", SlotMachine::wild)) == reel.end())
        return;
    spin.note(settings);
    // In the last round of a series the key is already erased, and writing a mode would bring it
    // back.
    if (spin.memory.contains(key)) {
        const auto mode = std::find(modes.begin(), modes.end(), spin.memory[key]) - modes.begin();
        // After the last mode comes the first: of three, index 2 leads to 3 % 3 = 0.
        spin.memory[key] = modes[static_cast<std::size_t>(mode + 1) % modes.size()];
    }
}

}  // namespace

SlotFeature freeRounds() {
    return {.prepare = bringScatters, .answer = giveFreeRounds, .bringsFreeRounds = true};
}

SlotFeature collectedScatters() {
    return {.prepare = keepScattersForPaidRounds, .answer = collectScatters, .bringsFreeRounds = true};
}

SlotFeature countedSymbols() {
    return {.prepare = bringOne, .answer = countSymbols, .isOfFreeRounds = true};
}

SlotFeature growingMultiplier() {
    return {.prepare = bringOne, .change = growMultiplier, .isOfFreeRounds = true};
}

SlotFeature alternatingModes() {
    return {.prepare = bringToItsReel, .answer = alternateModes, .isOfFreeRounds = true};
}

}  // namespace host
