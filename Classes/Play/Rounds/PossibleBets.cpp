/*
 * Keeps the bets in a sorted vector, so that look-ups are binary searches and a bet's neighbours
 * are found beside its place. Doubles are compared exactly.
 */
#include "Classes/Play/Rounds/PossibleBets.h"

#include <algorithm>

void PossibleBets::add(double bet) {
    if (bet > 0 && !contains(bet))
        bets.insert(std::lower_bound(bets.begin(), bets.end(), bet), bet);
}

void PossibleBets::add(const std::vector<double>& others) {
    for (const double bet : others)
        add(bet);
}

bool PossibleBets::contains(double bet) const {
    return std::binary_search(bets.begin(), bets.end(), bet);
}

double PossibleBets::getBiggerBet(double bet) const {
    const auto bigger = std::upper_bound(bets.begin(), bets.end(), bet);
    return bigger == bets.end() ? none : *bigger;
}

double PossibleBets::getSmallerBet(double bet) const {
    const auto sameOrBigger = std::lower_bound(bets.begin(), bets.end(), bet);
    return sameOrBigger == bets.begin() ? none : *(sameOrBigger - 1);
}

double PossibleBets::limitBetByPossibleBets(double bet) const {
    if (bet <= 0 || bets.empty() || contains(bet))
        return bet;
    const double smaller = getSmallerBet(bet);
    // With 1, 2 and 5 to choose from, 3 becomes 2, and 0.5 becomes 1 as nothing is smaller.
    return smaller == none ? bets.front() : smaller;
}

double PossibleBets::limitNearestBetByPossibleBets(double bet) const {
    const double smaller = getSmallerBet(bet), bigger = getBiggerBet(bet);
    if (bet <= 0 || contains(bet) || smaller == none || bigger == none)
        return limitBetByPossibleBets(bet);
    // A tie goes to the bigger bet: between 2 and 5, 3.5 is 1.5 away from both and becomes 5.
    return bigger - bet <= bet - smaller ? bigger : smaller;
}
