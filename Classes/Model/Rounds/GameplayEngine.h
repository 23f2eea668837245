#pragma once

#include "Classes/Model/Rounds/Gameplay.h"
#include "Classes/Model/Rounds/PlayLotteryCallback.h"
#include "Classes/Utils/Configuration/QuellarGameConfiguration.h"

class QuellarGameEvent;
class UserActivatedFeatures;

enum class RoundMode { None, Scatter, Free, Normal };

/// Plays the rounds of the open game. The scene asks it for rounds, bets and lines; it tells the scene by events what
/// to show, and goes on when the scene answers with the event that ends in _FINISHED.
class GameplayEngine : public engine::Object {
public:
    // ---- The life of the game; it needs its session and configuration first

    virtual void initialize() = 0;
    /// When the player leaves the game.
    virtual void unsubscribeAllGameplayEvents() = 0;

    PLAIN_OBJECT(::Gameplay, Gameplay)
    PLAIN_OBJECT(QuellarGameConfiguration, Configuration)

    // ---- Rounds

    virtual bool canStartNewRound() const = 0;
    /// The player has pressed spin. The options are for developers, mostly null. False when there is no new round.
    virtual bool attemptNewRound(const char* roundOptions) = 0;
    virtual void attemptAutoplayRound() = 0;
    /// The player doesn't try a failed round again: it is over without a result, and so are automatic rounds.
    virtual void giveUpRound() = 0;
    /// The player has pressed spin while the round before is still being shown; `event` is what will end that.
    virtual void handleFinishEventInterruption(QuellarGameEvent* event) = 0;
    /// The bonus is over: sends what analytics were waiting for.
    virtual void checkPendingLastLotteryCallback() = 0;
    virtual long long getCurrentSpinDurationMilliseconds() const = 0;
    virtual void onSpinTimeoutCallback(float = 0) = 0;

    /// The player wants the reels to stop at once.
    PLAIN_FLAG(RoundStoppingForced, false)
    /// The next round follows by itself.
    PLAIN_FLAG(NewRoundStartedBeforehand, false)
    PLAIN_FLAG(TournamentAvailable, false)
    PLAIN_FLAG(UserClosedTournamentBar, false)

    virtual bool isUIEnabled() const = 0;
    /// Whether pressing spin only hurries what is being shown.
    virtual bool isUIActivatedInRestrictedMode() const = 0;

    // ---- What the last result says

    /// The last result, or what an earlier visit has left; null when there is neither.
    virtual PlayLotteryCallback* getActiveCallback() const = 0;
    /// The player's state in the game.
    virtual PlayerZone* getPlayerZone() const = 0;
    /// Whether an earlier visit has left a round that isn't over.
    virtual bool hasIncompleteState() const = 0;
    /// The kind of that round.
    virtual RoundMode getCurrentRoundMode() const = 0;

    virtual double getWinValue() const = 0;
    virtual double getBonusWinValue() const = 0;
    virtual double getTotalWinValue() const = 0;
    virtual bool hasWon() const = 0;
    virtual bool hasWinningLines() const = 0;
    virtual bool hasGotBonus() const = 0;
    virtual bool isBonusSetteled() const = 0;
    virtual bool hasGotScatter() const = 0;
    /// At most one of these three.
    virtual bool hasGotEpicWin() const = 0;
    virtual bool hasGotMegaWin() const = 0;
    virtual bool hasGotBigWin() const = 0;

    // ---- The kind of the round in play, and of the next one

    virtual bool isNormalRound() const = 0;
    virtual bool isFreeRound() const = 0;
    virtual bool isScatterRound() const = 0;
    virtual bool isFreeRoundOfAnyKind() const = 0;
    virtual bool isLastFreeRoundOfAnyKind() const = 0;
    virtual bool isRespinRound() const = 0;
    /// Of a series of free rounds.
    virtual bool isFirstRound() const = 0;
    virtual long long getCompletedFreeRoundsCount() const = 0;
    virtual bool shouldNextRoundBeScatterRound() const = 0;
    virtual bool shouldNextRoundBeAnyKindOfFreeRound() const = 0;

    // For the next round, and for the one in play.
    virtual int getScatterMultiplier() const = 0;
    virtual int getScatterAggregateCount() const = 0;
    virtual int getScatterMultiplierForCurrentRound() const = 0;
    virtual int getScatterAggregateCountForCurrentRound() const = 0;

    // ---- Lines

    virtual long long getLines() const = 0;
    virtual void incNumOfCards() = 0;
    virtual void decNumOfCards() = 0;
    virtual void fixNumOfCards() = 0;
    /// Spins on all lines.
    virtual void attemptMaxCards() = 0;

    // ---- Bets, per line

    virtual double getCurrentBet() const = 0;
    virtual void raiseBet() = 0;
    virtual void lowerBet() = 0;
    virtual bool isLowestBet() const = 0;
    virtual bool isMaxBet() const = 0;
    virtual bool isSuggestedBet() const = 0;
    /// Spins with the highest bet.
    virtual void attemptMaxBet() = 0;
    virtual double getMaxBetForPlayer() const = 0;
    virtual double calculateMaxBetForPlayerRank() const = 0;
    virtual double suggestedBetForPlayer() const = 0;
    /// Among the bets that the player may choose.
    virtual int getIndexForBet(double bet) const = 0;
    virtual double getBetFromLastCallback() const = 0;
    virtual void setBetAndLinesFromLastCallback() = 0;
    /// After new bet options.
    virtual void updateBetsRange() = 0;
    /// The bet may give more experience now, or no longer.
    virtual void executeMaxBetEventIfNeedTo() = 0;
    virtual bool isRoundWithMaxBetExtraXp() const = 0;
    virtual bool isRoundWithSuggestedBetExtraXp() const = 0;
    virtual bool isRoundWithDoubleXp() const = 0;

    // ---- What a round costs, and what to do about it

    virtual double getTotalBet() const = 0;
    virtual double getMaxTotalBet() const = 0;
    /// With the features that the player pays for.
    virtual double getRoundCost() const = 0;
    virtual double getBalance() const = 0;
    virtual void autoAdjustBetAndLinesAccordingToPlayerBalance() = 0;
    virtual bool shouldPromptPlayerToBuyCoinsOrDecreaseTheTotalBet() const = 0;
    virtual bool shouldPromptPlayerToCollectDailyBonus() const = 0;
    virtual bool shouldPromptPlayerToBuyCoins() const = 0;

    // ---- Autoplay and fast play

    virtual bool isAutoplayEnabled() const = 0;
    virtual void setAutoplayEnabled(bool enabled) = 0;
    virtual void setAutoplaySuspended(bool suspended) = 0;
    virtual long long getAutoPlayRoundsCount() const = 0;
    virtual bool hasAutoPlayRounds() const = 0;
    virtual void raiseAutoPlayRoundsCount() = 0;
    virtual void lowerAutoPlayRoundsCount() = 0;
    virtual bool shouldStartDueToAutoPlayRounds() const = 0;
    PLAIN_FLAG(AllowToReduceAutoPlayRounds, true)
    virtual bool isFastplayEnabled() const = 0;
    virtual void switchFastPlayMode() = 0;

    // ---- Features that the player can add for a price

    /// Null before initialize().
    virtual UserActivatedFeatures* getUserActivatedFeatures() const = 0;

    // The multiplier feature of some games.
    enum class MF_State { Deactivated, ActivatedByPlayer, ActivatedRandomly };
    virtual bool MF_isIncludedInGame() const = 0;
    virtual void initMultiplierFeatureIfNeedTo() = 0;
    virtual MF_State MF_getCurrentState() const = 0;
    virtual void MF_setCurrentState(MF_State state) = 0;
    virtual bool MF_isActivated() const = 0;
    virtual bool MF_isActivatedByPlayer() const = 0;
    virtual double MF_getFeatureCost() const = 0;
    virtual int MF_getMultiplier() const = 0;
    virtual int MF_getConditionalMultiplier() const = 0;
};
