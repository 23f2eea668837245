#pragma once

#include <vector>

/// The bets per line that a player can choose from: ascending, each once.
class PossibleBets {
public:
    static constexpr double none = -1;

    /// Does nothing for 0 and less.
    void add(double bet);
    void add(const std::vector<double>& others);

    const std::vector<double>& getAll() const { return bets; }
    bool contains(double bet) const;
    // The next one, or none.
    double getBiggerBet(double bet) const;
    double getSmallerBet(double bet) const;

    // A possible bet in place of this one: the next below (above when there is none), and the nearest one. Where there
    // are none, and for 0 and less, it stays as it is.
    double limitBetByPossibleBets(double bet) const;
    double limitNearestBetByPossibleBets(double bet) const;

private:
    std::vector<double> bets;
};
