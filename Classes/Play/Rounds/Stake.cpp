/*
 * Changes the player's bet and lines and checks what a round with them costs against his balance,
 * his rank and the game's cost cap. The amounts live in the Gameplay object. Changes here go
 * through setLines() and setCurrentBet(), which drop meaningless or equal values and tell
 * listeners and the extra experience service of real ones. Raising by hand asks the limits first
 * and switches automatic adjusting off, while adjusting to the balance switches it on. The limits
 * come from StakeLimits.cpp, so initialize() has to fill the list of possible bets before the
 * steps up and down can work.
 */
#include "Classes/Play/Rounds/Stake.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/EconomyProfileUtils.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/ExtraXpService.h"
#include "Classes/Play/Rounds/GameSession.h"
#include "Classes/Play/Rounds/GameplayEvents.h"
#include "Classes/Play/Rounds/UserActivatedFeatures.h"

/// The bet may give more experience now, or no longer.
static void updateExtraXp() {
    locator()->getExtraXpService()->updateXpMode();
}

bool Stake::isSecondGeneration() {
    return EconomyProfileUtils::isEconomyVersionGen2();
}

const ZoneData* Stake::zoneData() const {
    return GameSession::zoneData(getGameplay());
}

// ---- Lines

void Stake::setLines(long long lines) {
    lines = std::min(lines, getMaxLines());  // what the server remembers may come from a gift or another version
    if (lines <= 0 || lines == getLines())
        return;
    getGameplay()->setLines(lines);
    dispatchGameEvent(events()->NUM_LINES_UPDATED);
    dispatchGameEvent(events()->TOTAL_BET_UPDATED);
    updateExtraXp();
}

// At least 1, also without zone data, because bets per line are found by dividing by this number.
long long Stake::getMaxLines() const {
    return std::max(1, zoneData() ? zoneData()->getMaxCards() : 1);
}

long long Stake::getMinLines() const {
    // A fixed number makes the lower end equal to the upper one, so canLowerLines() finds nothing
    // to take away.
    if (getGameplay()->getLinesNumberFixed())
        return getMaxLines();
    return std::max(1, zoneData() ? zoneData()->getMinCards() : 1);
}

// The balance isn't asked here: the player may choose more lines than he can pay for.
// isPlayerMeetsConditionsToRaiseLines() is the stricter question.
bool Stake::canRaiseLines() const {
    return isBiggerLinesAvailable() && isBetMeetsPlayerRank(getCurrentBet(), getLines() + 1);
}

void Stake::incNumOfCards() {
    if (!canRaiseLines())
        return;
    setLines(getLines() + 1);
    // A choice by hand ends the following of the balance.
    setAutoAdjustEnabled(false);
}

void Stake::decNumOfCards() {
    if (!canLowerLines())
        return;
    setLines(getLines() - 1);
    setAutoAdjustEnabled(false);
}

void Stake::setMaxLines() {
    setLines(getMaxLines());
    // When all lines are too dear, this may lower the bet and then the lines again, and it leaves
    // automatic adjusting on.
    if (!isAffordable())
        autoAdjustBetAndLinesAccordingToPlayerBalance();
}

// ---- Bets

double Stake::getCurrentBet() const {
    const double bet = getGameplay()->getBet()->getValue();
    const bool isFree = game.isFreeRound() || (game.getPlayerZone() && game.getPlayerZone()->getFreeSpinsBet() > 0);
    // In the second generation a stored bet below the minimum is lifted on reading, but not
    // stored: 5 with a minimum of 10 reads as 10. Free rounds keep their 5, since their bet is
    // given and not chosen.
    return isSecondGeneration() && !isFree ? std::max(bet, getMinBet()) : bet;
}

void Stake::setCurrentBet(double bet) {
    // Compares with the stored value, not with getCurrentBet(), so a bet that was only lifted on
    // reading can still be stored.
    if (bet <= 0 || bet == getGameplay()->getBet()->getValue())
        return;
    getGameplay()->getBet()->setValue(bet);
    dispatchGameEvent(events()->BET_UPDATED);
    dispatchGameEvent(events()->TOTAL_BET_UPDATED);
    updateExtraXp();
}

/// The current bet when the next one is too low.
double Stake::getSmallerBetForPlayer() const {
    const double bet = possibleBets.getSmallerBet(getCurrentBet());
    const double lowest = isSecondGeneration() ? getMinBet() : getMinimumBetPerRank();
    return bet < lowest ? getCurrentBet() : bet;
}

bool Stake::isLowerBetAllowed(double bet) const {
    return !policy || policy->gameEnginePolicyIsLowerBetAllowed(bet);
}

bool Stake::isBiggerBetAvailable() const {
    const double bet = possibleBets.getBiggerBet(getCurrentBet());
    return bet != PossibleBets::none && (!policy || policy->gameEnginePolicyIsBiggerBetAllowed(bet));
}

bool Stake::isSmallerBetAvailable() const {
    const double bet = getSmallerBetForPlayer();
    // There are two signs of no step down: none, when the list has no smaller bet, and the current
    // bet itself, when the smaller one lies below the limit.
    return bet != PossibleBets::none && bet < getCurrentBet() && isLowerBetAllowed(bet);
}

bool Stake::canRaiseBet() const {
    if (!isBiggerBetAvailable())
        return false;
    const double bet = possibleBets.getBiggerBet(getCurrentBet());
    return isBetMeetsPlayerRank(bet, getLines(), nullptr, 0, Features::LeftOut) && isBetMeetsPlayerRank(bet) &&
           isBetMeetsMaxTotalCost(bet, getLines());
}

void Stake::raiseBet() {
    const double bet = possibleBets.getBiggerBet(getCurrentBet());
    if (canRaiseBet()) {
        setCurrentBet(bet);
        return setAutoAdjustEnabled(false);
    }
    // From here on nothing is raised; the player only learns which limit stopped him. When the
    // list or the policy has no bigger bet, no event is sent.
    if (!isBiggerBetAvailable())
        return;
    if (isBiggerLinesAvailable() && !isBetMeetsPlayerRank(bet))
        dispatchGameEvent(events()->REACHED_MAX_BET);
    else if (!isBetMeetsPlayerRank(bet, getLines(), nullptr, 0, Features::LeftOut))
        dispatchGameEvent(events()->REACHED_MAX_TOTAL_BET);
    else if (game.getUserActivatedFeatures() && game.getUserActivatedFeatures()->hasActiveFeatures())
        validateCost(nullptr, 0, bet);
}

void Stake::lowerBet() {
    if (!isSmallerBetAvailable())
        return;
    setCurrentBet(getSmallerBetForPlayer());
    setAutoAdjustEnabled(false);
}

void Stake::setMaxBet() {
    setMaxLines();
    // Each pass takes the very bet that canRaiseBet() has checked, so the loop climbs one step at
    // a time and ends at the first refusal. The balance doesn't stop it.
    while (canRaiseBet())
        raiseBet();
}

bool Stake::isPlayerMeetsConditionsToRaiseLines() const {
    return isBiggerLinesAvailable() && isBetMeetsPlayerConditions(getCurrentBet(), getLines() + 1);
}

bool Stake::isPlayerMeetsConditionsToRaiseBet() const {
    return isBiggerBetAvailable() && isBetMeetsPlayerRank(possibleBets.getBiggerBet(getCurrentBet()), getLines());
}

bool Stake::isMaxBet() const {
    if (isSecondGeneration())
        return getCurrentBet() == getMaxBetForPlayer();
    // The two questions differ: another line must also fit the balance and the cost cap, a bigger
    // bet only the list, the policy and the rank.
    return !isPlayerMeetsConditionsToRaiseLines() && !isPlayerMeetsConditionsToRaiseBet();
}

bool Stake::isSuggestedBet() const {
    const double suggested = std::trunc(suggestedBetForPlayer());
    // True from the suggested bet upwards, but not at the maximum. Fractions are dropped on both
    // sides, so 12.3 reaches a suggestion of 12.9; a suggestion below 1 counts as none.
    return !isMaxBet() && suggested >= 1 && std::trunc(getCurrentBet()) >= suggested;
}

// ---- Costs

long long Stake::getGameBetMultiplier() const {
    return std::max(1, zoneData() ? zoneData()->getGameBetMultiplier() : 1);
}

double Stake::calculateTotalBet(double bet, long long lines) const {
    const double total = static_cast<double>(lines) * bet;
    // Bet 10 on 20 lines with a game multiplier of 2 makes 400 in the first generation and 200 in
    // the second, which leaves the multiplier out. perLine() is the way back for the first.
    return isSecondGeneration() ? total : total * static_cast<double>(getGameBetMultiplier());
}

double Stake::calculateRoundCost(double bet, long long lines, const Feature* feature, double featureCost,
                                 Features features) const {
    const double total = calculateTotalBet(bet, lines);
    double cost = total;
    if (features == Features::Included && game.getUserActivatedFeatures())
        cost += game.getUserActivatedFeatures()->calculateFeaturesCost(bet, lines, feature, featureCost);
    // Reckoned from the plain total, not from the cost with features. LeftOut doesn't remove this
    // part. With an activation multiplier of 2, a total of 100 costs 300.
    if (game.MF_isIncludedInGame() && game.MF_isActivatedByPlayer() && !game.isFreeRoundOfAnyKind())
        cost += MF_calculateFeatureCost(total);
    return cost;
}

float Stake::MF_getActivationMultiplier() const {
    // The zone's number contains the normal bet, so 1 is taken off to get the surcharge: 3 gives
    // 2. The result is never below 1, so the surcharge is at least one more total bet.
    const double multiplier = zoneData() ? zoneData()->getPlayerActivatedFeatureGameBetMultiplier() - 1 : 1;
    return std::max(1.0f, static_cast<float>(multiplier));
}

double Stake::getBalance() {
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    return player ? player->getCredits() : 0;
}

bool Stake::isBetMeetsPlayerBalance(double bet, long long lines) const {
    return calculateRoundCost(bet, lines) <= getBalance();
}

bool Stake::isBetMeetsPlayerRank(double bet, long long lines) const {
    // The second generation must answer here without computing a limit: getMaxBetForPlayer() asks
    // this method, and the limit below asks getMaxBetForPlayer(), so the two would call each other
    // without end.
    return isSecondGeneration() || isBetMeetsPlayerRank(bet, lines, nullptr, 0, Features::Included);
}

bool Stake::isBetMeetsPlayerRank(double bet, long long lines, const Feature* feature, double featureCost,
                                 Features features) const {
    // The second generation has no total from the rank, so the cost of the player's highest bet on
    // the same lines takes its place. In the first, a player without a rank has a limit of 0.
    const double limit = isSecondGeneration() ? calculateRoundCost(getMaxBetForPlayer(), lines)
                                              : static_cast<double>(calculateMaxTotalBetFromPlayerRank());
    return calculateRoundCost(bet, lines, feature, featureCost, features) <= limit;
}

bool Stake::isBetMeetsMaxTotalCost(double bet, long long lines, const Feature* feature, double featureCost) const {
    // The cap concerns rounds with features only: one that is being asked about, or those already
    // active. A cap of 0 or less, or no zone data, means no cap.
    if (!feature && !(game.getUserActivatedFeatures() && game.getUserActivatedFeatures()->hasActiveFeatures()))
        return true;
    const double highest = zoneData() ? zoneData()->getMaxTotalCost() : 0;
    return highest <= 0 || calculateRoundCost(bet, lines, feature, featureCost) <= highest;
}

bool Stake::isBetMeetsPlayerConditions(double bet, long long lines) const {
    return isBetMeetsPlayerBalance(bet, lines) && isBetMeetsPlayerRank(bet, lines) &&
           isBetMeetsMaxTotalCost(bet, lines);
}

bool Stake::validateCost(const Feature* feature, double cost, double bet) const {
    // With a null feature this checks the bet with the features that are already active. Both
    // refusals send the same event.
    if (isBetMeetsMaxTotalCost(bet, getLines(), feature, cost) &&
        isBetMeetsPlayerRank(bet, getLines(), feature, cost, Features::Included))
        return true;
    notifyMaxTotalCostExceeded();
    return false;
}

void Stake::notifyMaxTotalCostExceeded() {
    dispatchGameEvent(events()->REACHED_MAX_TOTAL_COST);
}

void Stake::lowerToMaxTotalCost() {
    // Stops above the cap when there is no smaller bet to go to. Each step through lowerBet() also
    // switches automatic adjusting off.
    while (!isBetMeetsMaxTotalCost(getCurrentBet(), getLines()) && isSmallerBetAvailable())
        lowerBet();
    // Needed even when the bet stayed, since setCurrentBet() updates the experience only on a
    // change.
    updateExtraXp();
}

// ---- When the balance is low

/// One step down, first with the bet, then with the lines; the same amount when there is no step left.
Stake::Amount Stake::cheaper(Amount amount, double minBet) const {
    // The bet goes down to minBet before the first line is given up. With bets 10 and 20, a
    // minimum of 10 and 3 lines, 20 x 3 becomes 10 x 3, then 10 x 2, then 10 x 1.
    if (const double bet = possibleBets.getSmallerBet(amount.bet); bet > 0 && amount.bet > minBet)
        amount.bet = std::max(bet, minBet);
    else if (!getGameplay()->getLinesNumberFixed() && amount.lines > getMinLines())
        --amount.lines;
    return amount;
}

void Stake::autoAdjustBetAndLinesAccordingToPlayerBalance() {
    if (getBalance() > 0) {
        const double minBet = getMinBet();
        Amount amount{getCurrentBet(), getLines()};
        while (!isBetMeetsPlayerBalance(amount.bet, amount.lines)) {
            const Amount next = cheaper(amount, minBet);
            // An unchanged amount means the bottom is reached. The loop must end there, though the
            // balance still doesn't suffice; the cheapest amount is then taken.
            if (next.bet == amount.bet && next.lines == amount.lines)
                break;
            amount = next;
        }
        // Bet and lines belong together: if the policy refuses the bet, the lines stay as well.
        if (isLowerBetAllowed(amount.bet)) {
            setCurrentBet(amount.bet);
            setLines(amount.lines);
        }
    }
    setAutoAdjustEnabled(true);
}

void Stake::autoAdjustBetAccordingToPlayerRank() {
    const double minBet = getMinBet();
    double bet = getCurrentBet();
    // Only the bet gives way, not the lines. In the second generation the rank check passes at
    // once, so there is no search.
    while (!isBetMeetsPlayerRank(bet, getLines()) && bet > minBet && possibleBets.getSmallerBet(bet) > 0)
        bet = possibleBets.getSmallerBet(bet);
    if (isLowerBetAllowed(bet))
        setCurrentBet(bet);
}

bool Stake::canAutoAdjustBetAndLinesAccordingToPlayerBalance() const {
    // Asks for the cheapest round there is, the lowest bet on the fewest lines.
    return getBalance() > 0 && isBetMeetsPlayerBalance(getMinBet(), getMinLines());
}

// ---- Free rounds, and the bet of the last result

void Stake::setBetAndLinesForFreeRound() {
    setBetForFreeRound();
    setLinesForFreeRound();
}

double Stake::getBetFromLastCallback() const {
    const auto* zone = game.getPlayerZone();
    // The state of an unfinished round goes before the last bet in the zone data. Without either
    // the result is none, which setCurrentBet() ignores; the -1 for the lines is ignored by
    // setLines() in the same way.
    if (zone && zone->getState())
        return zone->getState()->getBet();
    return zone && zone->getPlayerZoneData() ? zone->getPlayerZoneData()->getLastBet() : PossibleBets::none;
}

long long Stake::getLinesFromLastCallback() const {
    const auto* zone = game.getPlayerZone();
    if (zone && zone->getState())
        return zone->getState()->getBetLines();
    return zone && zone->getPlayerZoneData() ? zone->getPlayerZoneData()->getLastBetLines() : -1;
}

void Stake::setBetAndLinesFromLastCallback() {
    setBetFromLastCallback();
    setLinesFromLastCallback();
}

void Stake::pushBetAndLinesState() {
    getGameplay()->pushBet(getCurrentBet());
    getGameplay()->pushLines(getLines());
}

void Stake::popBetAndLinesState() {
    // The setters tell the listeners, so the display follows the restored stake.
    setCurrentBet(getGameplay()->popBet());
    setLines(getGameplay()->popLines());
}

void Stake::pushStakeOfSeries() {
    // The flag lets one push through until the next pop. A second push within the series would
    // remember the stake of the free rounds instead of the player's own.
    if (!std::exchange(isStakeOfSeriesPushed, true))
        pushBetAndLinesState();
}

void Stake::popStakeOfSeries() {
    // Without an earlier push nothing is taken, so calling this after any round leaves the stake
    // alone.
    if (std::exchange(isStakeOfSeriesPushed, false))
        popBetAndLinesState();
}
