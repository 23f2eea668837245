#pragma once

#include "Classes/Play/Rounds/GameplayEnginePolicyDelegate.h"
#include "Classes/Play/Rounds/GameplayEngineRounds.h"
#include "Classes/Play/Rounds/UserActivatedFeature.h"

class GameRank;

/// What the player stakes: bets, lines and automatic rounds, and how far he may go.
///
/// In the first generation of rules, bets and their limits come from the player's level and the game; in the second the
/// server gives the player a list of bets.
class GameplayEngineBets : public GameplayEngineRounds {
public:
    using Feature = UserActivatedFeature::Abstract;
    /// Whether a cost contains what the player pays for features.
    enum class Features { Included, LeftOut };

    // ---- Lines

    long long getLines() const override { return getGameplay()->getLines(); }
    /// Does nothing for 0 and less, which stand for a number that nobody knows.
    void setLines(long long lines);
    long long getMaxLines() const;
    long long getMinLines() const;
    bool canRaiseLines() const;
    bool canLowerLines() const { return isSmallerLinesAvailable(); }
    bool isBiggerLinesAvailable() const { return getLines() < getMaxLines(); }
    bool isSmallerLinesAvailable() const { return getLines() > getMinLines(); }
    void incNumOfCards() override;
    void decNumOfCards() override;
    void fixNumOfCards() override { getGameplay()->setLinesNumberFixed(true); }
    void attemptMaxCards() override;

    // ---- Bets

    double getCurrentBet() const override;
    /// Does nothing for 0 and less.
    void setCurrentBet(double bet);
    /// Ascending numbers.
    engine::Array* getPossibleBets() const;
    engine::Array* getPossibleBetsForPlayer() const;
    int getIndexForBet(double bet) const override;
    /// -1 when there is none.
    double getBiggerBet(double bet) const;
    double getSmallerBet(double bet) const;
    bool isBiggerBetAvailable() const;
    bool isSmallerBetAvailable() const;
    bool canRaiseBet() const;
    void raiseBet() override;
    void lowerBet() override;
    bool isLowestBet() const override { return !isSmallerBetAvailable(); }
    bool isMaxBet() const override;
    void attemptMaxBet() override;
    double suggestedBetForPlayer() const override;
    bool isSuggestedBet() const override;

    double getMinBet() const;
    double getMaxBetForPlayer() const override;
    double calculateMaxBetForPlayerRank() const override;
    long long calculateMaxTotalBetFromPlayerRank() const;
    /// A whole number that looks tidy, at least 1.
    static double calculateRoundedBet(double bet);
    // The next possible bet below (above when there is none), and the nearest one.
    double limitBetByPossibleBets(double bet) const;
    double limitNearestBetByPossibleBets(double bet) const;

    void updateBetsRange() override { initBetsRange(); }
    void executeMaxBetEventIfNeedTo() override;
    bool isRoundWithMaxBetExtraXp() const override;
    bool isRoundWithSuggestedBetExtraXp() const override;
    bool isRoundWithDoubleXp() const override;

    // ---- Costs

    long long getGameBetMultiplier() const;
    double calculateTotalBet(double bet, long long lines) const;
    double calculateRoundCost(double bet, long long lines, const Feature* feature = nullptr, double featureCost = 0,
                              Features features = Features::Included) const;
    double getTotalBet() const override { return calculateTotalBet(getCurrentBet(), getLines()); }
    double getMaxTotalBet() const override { return calculateTotalBet(getMaxBetForPlayer(), getLines()); }
    double getRoundCost() const override { return calculateRoundCost(getCurrentBet(), getLines()); }
    double getBalance() const override;

    bool isBetMeetsPlayerBalance(double bet, long long lines) const;
    bool isBetMeetsPlayerRank(double bet) const { return bet <= calculateMaxBetForPlayerRank(); }
    bool isBetMeetsPlayerRank(double bet, long long lines) const;
    bool isBetMeetsPlayerRank(double bet, long long lines, const Feature* feature, double featureCost,
                              Features features) const;
    bool isBetMeetsMaxTotalCost(double bet, long long lines, const Feature* feature = nullptr,
                                double featureCost = 0) const;
    bool isBetMeetsPlayerConditions(double bet, long long lines) const;

    // ---- When the balance is low

    void autoAdjustBetAndLinesAccordingToPlayerBalance() override;
    void autoAdjustBetAccordingToPlayerRank();
    /// Whether any round can be paid.
    bool canAutoAdjustBetAndLinesAccordingToPlayerBalance() const;
    /// From now on the bet follows the balance.
    PLAIN_FLAG(AutoAdjustEnabled, false)
    bool shouldPromptPlayerToBuyCoinsOrDecreaseTheTotalBet() const override;
    bool shouldPromptPlayerToCollectSpecialBonus() const;
    bool shouldPromptPlayerToCollectDailyBonus() const override;
    bool shouldPromptPlayerToBuyCoinsOrCollectSpecialBonus() const;
    bool shouldPromptPlayerToBuyCoins() const override;

    // ---- Free rounds, and the bet of the last result

    double getBetForFreeRound() const;
    long long getLinesForFreeRound() const { return getMaxLines(); }
    void setBetForFreeRound() { setCurrentBet(getBetForFreeRound()); }
    void setLinesForFreeRound() { setLines(getLinesForFreeRound()); }
    void setBetAndLinesForFreeRound();
    double getBetFromLastCallback() const override;
    long long getLinesFromLastCallback() const;
    void setBetFromLastCallback() { setCurrentBet(getBetFromLastCallback()); }
    void setLinesFromLastCallback() { setLines(getLinesFromLastCallback()); }
    void setBetAndLinesFromLastCallback() override;
    void pushBetAndLinesState();
    void popBetAndLinesState();

    // ---- Autoplay and fast play

    bool isAutoplayEnabled() const override { return getGameplay()->getAutoplayEnabled(); }
    void setAutoplayEnabled(bool enabled) override;
    bool isAutoplaySuspended() const { return getGameplay()->getAutoplaySuspended(); }
    void setAutoplaySuspended(bool suspended) override;
    long long getAutoPlayRoundsCount() const override { return getGameplay()->getAutoPlayRoundsCount(); }
    bool hasAutoPlayRounds() const override { return getAutoPlayRoundsCount() > 0; }
    bool isAutoPlayRoundsCountTooLow() const { return !hasAutoPlayRounds(); }
    void resetAutoPlayToInitialValue() { setAutoPlayRoundsCount(initialAutoPlayRounds); }
    void reduceAutoPlayRounds();
    // -1 when there is none.
    long long getBiggerAutoPlayRoundsCount() const;
    long long getSmallerAutoPlayRoundsCount() const;
    bool canRaiseAutoPlayRoundsCount() const { return getBiggerAutoPlayRoundsCount() >= 0; }
    bool canLowerAutoPlayRoundsCount() const { return getSmallerAutoPlayRoundsCount() >= 0; }
    void raiseAutoPlayRoundsCount() override;
    void lowerAutoPlayRoundsCount() override;
    bool shouldStartDueToAutoPlayRounds() const override;
    bool isFastplayEnabled() const override;
    void switchFastPlayMode() override;
    PLAIN_OBJECT(engine::Array, PossibleAutoPlayRoundsCounts)

protected:
    /// The scene, or whoever decides about bets.
    GameplayEnginePolicyDelegate* getPolicy() const { return policy.getInterface(); }
    void setPolicy(GameplayEnginePolicyDelegate* delegate) { policy = delegate; }

    virtual double MF_calculateFeatureCost(double totalBet) const = 0;
    /// Whether the current stake, with `bet` in place of its bet, stays within what features may cost.
    virtual bool validateStake(const Feature* feature, double cost, double bet) = 0;

    /// Bets, lines and counts at the start of the game.
    void initStake();
    /// Before a series of free rounds: remembers what to play after it, once.
    void pushStakeOfSeries();
    void popStakeOfSeries();

private:
    static constexpr long long initialAutoPlayRounds = 10;

    struct Stake {
        double bet;
        long long lines;
    };
    const GameRank* playerRank() const;
    double perLine(double totalBet) const;
    double getSmallerBetForPlayer() const;
    double getMinimumBetPerRank() const;
    bool isLowerBetAllowed(double bet) const;
    Stake cheaper(Stake stake, double minBet) const;
    bool isPlayerMeetsConditionsToRaiseLines() const;
    bool isPlayerMeetsConditionsToRaiseBet() const;

    void initBetsRange();
    void initCurrentBet();
    double calculateInitialBet() const;
    double calculateCurrentBetFromMaxPlayerRank() const;
    double calculateDefaultBetOfPlayer() const;
    double calculateDefaultBetOfRank() const;
    double calculateCurrentDefaultBetBalancePercentage() const;
    double calculateLastBetFromLastTotalBet() const;
    void setAutoPlayRoundsCount(long long count);

    WeakInterface<GameplayEnginePolicyDelegate> policy;
    StrongPointer<engine::Array> possibleBets;
    // From an earlier visit; 0 for none.
    long long betOfSavedState = 0;
    long long betOfScatterRounds = 0;
    // 0 while not computed.
    mutable double betFromRank = 0;
    mutable double lastBet = 0;
    bool isStakeOfSeriesPushed = false;
};
