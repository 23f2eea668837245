#pragma once

#include "Classes/Model/Rounds/GameplayEngine.h"

/// Rounds that follow by themselves: whether they do, and how many are left.
class Autoplay {
public:
    /// The engine that owns it knows the session, which keeps the count.
    explicit Autoplay(const GameplayEngine& game) : game(game) {}
    void initialize();

    bool isEnabled() const { return session()->getAutoplayEnabled(); }
    /// Whoever switches it off finds the usual count the next time.
    void setEnabled(bool enabled);
    /// While something else decides on the next round.
    bool isSuspended() const { return session()->getAutoplaySuspended(); }
    void setSuspended(bool suspended);
    bool startsNextRound() const { return isEnabled() && !isSuspended() && hasRounds(); }

    long long getRoundsCount() const { return session()->getAutoPlayRoundsCount(); }
    bool hasRounds() const { return getRoundsCount() > 0; }
    void resetToInitialValue() { setRoundsCount(initialRounds); }
    /// A round begins; with the last one it is over.
    void reduceRounds();
    /// What a player can choose from, ascending.
    const std::vector<long long>& getPossibleRoundsCounts() const { return possibleCounts; }
    void setPossibleRoundsCounts(std::vector<long long> counts) { possibleCounts = std::move(counts); }
    // The next one; -1 when there is none.
    long long getBiggerRoundsCount() const;
    long long getSmallerRoundsCount() const;
    void raiseRoundsCount();
    void lowerRoundsCount();

private:
    static constexpr long long initialRounds = 10;

    Gameplay* session() const { return game.getGameplay(); }
    void setRoundsCount(long long count);

    const GameplayEngine& game;
    std::vector<long long> possibleCounts;
};
