/*
 * Carries a player's state in one game from spin to spin. play decides whether a round is free,
 * lets the machine spin and takes over what the answer says of bonus games and free rounds. Rounds
 * reported as late wait for addLateRounds, which has to come before the next play overwrites them.
 * A bonus game's win is gathered by countBonus and paid out by endBonus.
 */
#include "Host/Server/GameRounds.h"

#include <cmath>
#include <utility>

namespace host {

using Json = GameRounds::Json;

/// What free rounds multiply by, where nothing says more.
static int freeMultiplierOf(const SlotMachine& machine) {
    constexpr int usual = 2;
    const Json freeRounds = machine.getFeature("FreeRounds");
    return freeRounds.is_null() ? usual : freeRounds.value("Multiplier", usual);
}

/// A number that the machine tells the server alone.
static int takeOut(Json& spin, const char* key) {
    // A missing key counts as 0.
    const int number = spin.value(key, 0);
    spin.erase(key);
    return number;
}

Json GameRounds::play(const SlotMachine& machine, BonusGames& bonusGames, SlotMachine::Round round, double boost,
                      SlotMachine::Random& random) {
    // Asked before the count goes down: with 1 left this round is still free, and the machine is
    // told that 0 are left.
    const bool isFree = freeRounds > 0;
    if (isFree)
        --freeRounds;
    else
        freeMultiplier = freeMultiplierOf(machine);
    // The kept wish is emptied in any case, so it reaches no further than the next round, and
    // there a wish of the round's own goes first.
    if (const std::string kept = std::exchange(wishForFreeRounds, ""); isFree && round.wish.empty())
        round.wish = kept;
    if (!isFree && machine.comesInFreeRoundsOnly(round.wish))
        wishForFreeRounds = round.wish;
    ++rounds;
    // A free round takes the reels of the paid one before it; a paid round leaves its own for
    // those that follow.
    if (isFree)
        round.wildReels = wildReels;
    wildReels = round.wildReels;
    round.bet = bet;
    round.lines = lines;
    round.isFree = isFree;
    round.multiplier = isFree ? freeMultiplier : 1;
    round.freeRoundsLeft = freeRounds;
    round.memory = &memory;
    Json spin = machine.spin(round, random);
    // Has to come before beginFreeRounds, which may change freeMultiplier: a bonus game is paid by
    // the multiplier of the round that won it.
    beginBonus(bonusGames, spin, isFree, boost);
    beginFreeRounds(spin);
    lateRounds = takeOut(spin, "LateFreeRounds");
    hasWonCashback = spin.value("CrossReward", 0.0) > 0;
    return spin;
}

void GameRounds::addLateRounds() {
    freeRounds += std::exchange(lateRounds, 0);
}

void GameRounds::settle() {
    // Exchanged, so that a second call doesn't empty the collection again.
    if (std::exchange(hasWonCashback, false))
        SlotMachine::emptyCollection(memory);
}

// ---- The bonus game

void GameRounds::beginBonus(BonusGames& bonusGames, Json& spin, bool isFree, double boost) {
    const std::string name = spin.value("BonusGame", "");
    // Erased before the return below, so that the name doesn't stay in the answer either way.
    spin.erase("BonusGame");
    if (spin["BonusCounter"] == 0)
        return;
    spin["SelectionBonus"] = bonus = bonusGames.begin(name);
    bonusBoost = boost;
    const bool ignoresMultiplier = spin.value("IsBonusPlain", false);
    // A multiplier that grows over the series goes before the fixed one. Paid rounds and plain
    // bonus games count once.
    bonusMultiplier = isFree && !ignoresMultiplier ? memory.value("ScatterMultiplier", freeMultiplier) : 1;
    bonusPaysABet = spin.value("BonusConsolation", false);
}

double GameRounds::bonusWinOf(double multiple) const {
    const double win = multiple * bet * bonusMultiplier;
    // Only the boost's share is rounded: 5 times a bet of 2 with multiplier 3 is 30, and a boost
    // of 1.25 adds 7.5, rounded to 8, which makes 38.
    return win + std::round(win * (bonusBoost - 1));
}

void GameRounds::countBonus(double multiple) {
    bonusWin += bonusWinOf(multiple);
}

double GameRounds::finishBonus(Json& steps) const {
    const double multiple = BonusGames::finish(steps);
    const bool isConsoled = !steps.empty() && bonusPaysABet && BonusGames::getWin(steps) == 0;
    // The consolation is the bet once for each line: with 20 lines and a bet of 2 it is 40, before
    // multiplier and boost.
    return bonusWinOf(isConsoled ? lines : multiple);
}

double GameRounds::endBonus() {
    // Finishes the steps in place, so the memory and free rounds read below are those of the
    // finished game.
    bonusWin += finishBonus(bonus);
    memory.merge_patch(BonusGames::getMemory(bonus));
    const auto won = BonusGames::getFreeRounds(std::exchange(bonus, Json::array()));
    freeRounds += won.count;
    if (won.multiplier > 0)
        freeMultiplier = won.multiplier;
    return std::exchange(bonusWin, 0);
}

// ---- Free rounds

void GameRounds::chooseFreeRounds(const std::string& choice) {
    // The offer is taken away before anything is added, so it can't count twice.
    const Json choices = std::exchange(openScatter, nullptr).value("Choices", Json::object());
    if (choices.empty())
        return;
    // An unknown choice, such as the empty one from beginFreeRounds, gets the first entry in the
    // order of the keys.
    const Json& chosen = choices.contains(choice) ? choices[choice] : choices.begin().value();
    freeRounds += chosen["Rounds"].get<int>();
    freeMultiplier = chosen.value("Multiplier", freeMultiplier);
}

/// What the spin says of those to come.
void GameRounds::beginFreeRounds(Json& spin) {
    freeRounds += spin["ScatterFreeGames"].get<int>() + takeOut(spin, "ExtraFreeRounds");
    if (spin.contains("Scatter"))
        freeMultiplier = spin["Scatter"].value("RoundChosenMultiplier", freeMultiplier);
    const Json open = std::exchange(spin["OpenScatter"], nullptr);
    spin.erase("OpenScatter");
    // An offer still open from an earlier spin is settled by its first choice before the new one
    // takes its place. One without "Choices" adds nothing.
    if (!openScatter.is_null())
        chooseFreeRounds("");
    openScatter = open;
}

}  // namespace host
