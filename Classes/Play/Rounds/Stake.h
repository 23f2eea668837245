#pragma once

#include "Classes/Model/Rounds/GameplayEngine.h"
#include "Classes/Play/Rounds/GameplayEnginePolicyDelegate.h"
#include "Classes/Play/Rounds/PossibleBets.h"
#include "Classes/Play/Rounds/UserActivatedFeature.h"

/// What the player stakes: bets and lines, what a round costs with them, and how far he may go.
///
/// In the first generation of rules, bets and their limits come from the player's level and the game; in the second the
/// server gives the player a list of bets.
class Stake {
public:
    using Feature = UserActivatedFeature::Abstract;
    /// Whether a cost contains what the player pays for features.
    enum class Features { Included, LeftOut };

    /// Who has a say about bets; all are allowed without him.
    using Policy = WeakInterface<GameplayEnginePolicyDelegate>;

    /// The engine that owns it answers for the rounds.
    Stake(const GameplayEngine& game, const Policy& policy) : game(game), policy(policy) {}
    /// Bets and lines at the start of the game.
    void initialize();

    // ---- Lines

    long long getLines() const { return getGameplay()->getLines(); }
    /// Does nothing for 0 and less, which stand for a number that nobody knows.
    void setLines(long long lines);
    long long getMaxLines() const;
    void incNumOfCards();
    void decNumOfCards();

    // ---- Bets

    double getCurrentBet() const;
    /// Does nothing for 0 and less.
    void setCurrentBet(double bet);
    /// Ascending.
    const std::vector<double>& getPossibleBets() const { return possibleBets.getAll(); }
    int getIndexForBet(double bet) const;
    bool isSmallerBetAvailable() const;
    void raiseBet();
    void lowerBet();
    /// All lines, as far as the balance goes.
    void setMaxLines();
    /// On these, the highest bet that the player may choose.
    void setMaxBet();
    bool isMaxBet() const;
    bool isSuggestedBet() const;
    double suggestedBetForPlayer() const;

    double getMaxBetForPlayer() const;
    double calculateMaxBetForPlayerRank() const;
    /// A whole number that looks tidy, at least 1.
    static double calculateRoundedBet(double bet);
    /// After new bet options.
    void initBetsRange();

    // ---- Costs

    double calculateTotalBet(double bet, long long lines) const;
    double calculateRoundCost(double bet, long long lines, const Feature* feature = nullptr, double featureCost = 0,
                              Features features = Features::Included) const;
    /// What the multiplier costs that the player can add to his rounds, as a part of the total bet.
    float MF_getActivationMultiplier() const;
    double MF_calculateFeatureCost(double totalBet) const { return MF_getActivationMultiplier() * totalBet; }
    double getTotalBet() const { return calculateTotalBet(getCurrentBet(), getLines()); }
    double getMaxTotalBet() const { return calculateTotalBet(getMaxBetForPlayer(), getLines()); }
    double getRoundCost() const { return calculateRoundCost(getCurrentBet(), getLines()); }
    static double getBalance();

    bool isAffordable() const { return isBetMeetsPlayerBalance(getCurrentBet(), getLines()); }
    /// Also by the player's level, and for the game.
    bool isAllowed() const { return isBetMeetsPlayerConditions(getCurrentBet(), getLines()); }
    /// Whether the feature may cost that with this bet; says so when it may not.
    bool validateCost(const Feature* feature, double cost, double bet) const;
    static void notifyMaxTotalCostExceeded();
    /// Features have become dearer: lowers the bet as far as the game asks for.
    void lowerToMaxTotalCost();

    // ---- When the balance is low

    void autoAdjustBetAndLinesAccordingToPlayerBalance();
    void autoAdjustBetAccordingToPlayerRank();
    /// Whether any round can be paid.
    bool canAutoAdjustBetAndLinesAccordingToPlayerBalance() const;
    /// From now on the bet follows the balance.
    PLAIN_FLAG(AutoAdjustEnabled, false)

    // ---- Free rounds, and the bet of the last result

    void setBetAndLinesForFreeRound();
    double getBetFromLastCallback() const;
    void setBetAndLinesFromLastCallback();
    void pushBetAndLinesState();
    void popBetAndLinesState();
    /// Before a series of free rounds: remembers what to play after it, once.
    void pushStakeOfSeries();
    void popStakeOfSeries();

private:
    struct Amount {
        double bet;
        long long lines;
    };
    Gameplay* getGameplay() const { return game.getGameplay(); }
    const ZoneData* zoneData() const;
    static bool isSecondGeneration();
    long long getGameBetMultiplier() const;
    double perLine(double totalBet) const;

    long long getMinLines() const;
    bool isBiggerLinesAvailable() const { return getLines() < getMaxLines(); }
    bool isSmallerLinesAvailable() const { return getLines() > getMinLines(); }
    bool canRaiseLines() const;
    bool canLowerLines() const { return isSmallerLinesAvailable(); }

    double getMinBet() const;
    double getSmallerBetForPlayer() const;
    bool isBiggerBetAvailable() const;
    bool canRaiseBet() const;
    std::vector<double> getPossibleBetsForPlayer() const;
    double getMinimumBetPerRank() const;
    long long calculateMaxTotalBetFromPlayerRank() const;
    bool isLowerBetAllowed(double bet) const;
    Amount cheaper(Amount amount, double minBet) const;

    bool isBetMeetsPlayerBalance(double bet, long long lines) const;
    bool isBetMeetsPlayerRank(double bet) const { return bet <= calculateMaxBetForPlayerRank(); }
    bool isBetMeetsPlayerRank(double bet, long long lines) const;
    bool isBetMeetsPlayerRank(double bet, long long lines, const Feature* feature, double featureCost,
                              Features features) const;
    bool isBetMeetsMaxTotalCost(double bet, long long lines, const Feature* feature = nullptr,
                                double featureCost = 0) const;
    bool isBetMeetsPlayerConditions(double bet, long long lines) const;
    bool isPlayerMeetsConditionsToRaiseLines() const;
    bool isPlayerMeetsConditionsToRaiseBet() const;

    void noteBetsOfEarlierVisit();
    void initCurrentBet();
    double calculateInitialBet() const;
    double calculateCurrentBetFromMaxPlayerRank() const;
    double calculateDefaultBetOfPlayer() const;
    double calculateDefaultBetOfRank() const;
    double calculateCurrentDefaultBetBalancePercentage() const;
    double calculateLastBetFromLastTotalBet() const;
    double getBetForFreeRound() const;
    long long getLinesForFreeRound() const { return getMaxLines(); }
    void setBetForFreeRound() { setCurrentBet(getBetForFreeRound()); }
    void setLinesForFreeRound() { setLines(getLinesForFreeRound()); }
    long long getLinesFromLastCallback() const;
    void setBetFromLastCallback() { setCurrentBet(getBetFromLastCallback()); }
    void setLinesFromLastCallback() { setLines(getLinesFromLastCallback()); }

    const GameplayEngine& game;
    const Policy& policy;
    PossibleBets possibleBets;
    // From an earlier visit; 0 for none.
    long long betOfSavedState = 0;
    long long betOfScatterRounds = 0;
    // 0 while not computed.
    mutable double betFromRank = 0;
    mutable double lastBet = 0;
    bool isStakeOfSeriesPushed = false;
};
