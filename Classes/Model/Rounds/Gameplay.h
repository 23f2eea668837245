#pragma once

#include "Classes/Model/Games/GameZone.h"
#include "Classes/Model/Rounds/RoundCompletionAction.h"
#include "Classes/Model/Rounds/RoundProperties.h"
#include "Classes/Model/Rounds/SpinsQueue.h"

/// One round of a game with the steps that must run before it is over.
class Round : public GameEntity {
public:
    SIMPLE_CREATE(Round)
    bool init() override;

    void pushAction(engine::String* action);
    /// The next step, RoundCompletionAction::Unknown when there is none.
    engine::String* topAction() const;
    engine::String* popAction();
    void proceedToNextAction() { setCurrentAction(popAction()); }
    void cancelAll();
    bool hasPendingActions() const { return getPendingActions() && !getPendingActions()->isEmpty(); }
    /// That very constant, not just its text.
    bool hasPendingAction(const engine::String* action) const;

    ENTITY_OBJECT(engine::Array, PendingActions)
    ENTITY_OBJECT(engine::String, CurrentAction)
    ENTITY_VALUE(double, WinCount, 0)
    ENTITY_VALUE(bool, IsFree, false)
    ENTITY_VALUE(bool, IsScatter, false)
    ENTITY_VALUE(int, ScatterMultiplier, 0)
    ENTITY_VALUE(int, BonusMultiplier, 0)
    ENTITY_VALUE(double, BonusWinCount, 0)
    PLAIN_VALUE(std::int64_t, BonusRequest, 0)  // whose answer has paid it; 0 for none
    ENTITY_VALUE(bool, BonusCompleted, false)
};

class Bet : public GameEntity {
public:
    static Bet* create(double value = 0);

    bool raise();
    /// Stays above 0.
    bool reduce();

    ENTITY_VALUE(double, Value, 1)
};

/// What the server says when a game is opened.
class GameplayData : public GameEntity {
public:
    SIMPLE_CREATE(GameplayData)

    ENTITY_OBJECT(engine::Array, PayTable)
    ENTITY_VALUE(int, MaxBonusMultiplier, 0)
    ENTITY_VALUE(int, MinBonusMultiplier, 0)
    ENTITY_OBJECT(::SpinsQueue, SpinsQueue)
    ENTITY_OBJECT(::PlayerZone, PlayerZone)
    PLAIN_OBJECT(::TournamentInfo, TournamentInfo)
    ENTITY_OBJECT(engine::Array, BonusOptions)
    ENTITY_OBJECT(engine::Array, Jackpots)
    ENTITY_OBJECT(::GameLotteries, GameLotteries)
    ENTITY_OBJECT(::RoundProperties, RoundProperties)
    ENTITY_OBJECT(::SocialCashback, SocialCashback)
};

/// The bookkeeping of an opened game: its rounds, bet and lines.
class Gameplay : public GameEntity {
public:
    static Gameplay* create(GameZone* zone, GameplayData* data);
    bool initWithGame(GameZone* zone, GameplayData* data);

    // ---- Rounds

    void completeRound();
    void startNewRound();
    void startNewFreeRound(bool scatter = false);
    void startNewScatterRound() { startNewFreeRound(true); }
    /// The current round has failed: if it was a free one it isn't counted, since it will be played again.
    void takeBackFreeRound();
    int getRoundIndex() const { return roundIndex; }

    bool isPlayingFreeRounds() const { return !getFreeRounds()->isEmpty(); }
    bool isCurrentRoundFree() const { return getCurrentRound() && getCurrentRound()->getIsFree(); }
    bool isCurrentRoundScatter() const { return getCurrentRound() && getCurrentRound()->getIsScatter(); }
    bool isCurrentRoundFreeOrScatter() const { return isCurrentRoundFree() || isCurrentRoundScatter(); }
    bool isLastRoundFree() const { return getLastRound() && getLastRound()->getIsFree(); }
    bool isLastRoundScatter() const { return getLastRound() && getLastRound()->getIsScatter(); }
    void setWinValueForCurrentRound(double value);
    void setBonusWinValueForCurrentRound(double value);
    bool hasAutoPlayRounds() const { return getAutoPlayRoundsCount() > 0; }

    // ---- What the running free or scatter sequence has won

    double getFreeRoundsWinSum() const;
    double getFreeCreditsWinSum() const;
    double getScatterCreditsWinSum() const;
    void addExtraScatterReward(double value) { addExtraScatterReward(value, isPlayingFreeRounds()); }
    void addExtraScatterReward(double value, bool countsForFreeRounds);

    long long getCompletedFreeRoundsCount() const { return completedFreeRoundsCount; }
    long long getCompletedFreeCreditsCount() const { return completedFreeCreditsCount; }
    long long getCompletedScatterCreditsCount() const { return completedScatterCreditsCount; }
    void incrementCompletedFreeRoundsCount() { ++completedFreeRoundsCount; }
    void incrementCompletedFreeCreditsCount() { ++completedFreeCreditsCount; }
    void incrementCompletedScatterCreditsCount() { ++completedScatterCreditsCount; }
    /// Resets all three counters and the extra rewards.
    void resetCompletedFreeRoundsCount();
    void resetCompletedFreeCreditsCount();
    void resetCompletedScatterCreditsCount();

    // ---- Remembered bets and lines; reading the last one leaves it there

    void pushBet(double value);
    void pushLines(long long count);
    /// -1 when nothing was pushed.
    double popBet() const;
    long long popLines() const;

    GameZone* getStrongGameZone() const { return getGameZone(); }

    ENTITY_OBJECT(engine::Array, FreeRounds)
    ENTITY_OBJECT(engine::Array, BetsStack)
    ENTITY_OBJECT(engine::Array, LinesStack)
    ENTITY_OBJECT(::Bet, Bet)
    ENTITY_VALUE(long long, Lines, 1)
    ENTITY_VALUE(bool, LinesNumberFixed, false)
    ENTITY_VALUE(bool, UIEnabled, false)
    ENTITY_VALUE(bool, AutoplayEnabled, false)
    ENTITY_VALUE(bool, AutoplaySuspended, false)
    ENTITY_OBJECT(Round, LastRound)
    ENTITY_OBJECT(Round, CurrentRound)
    ENTITY_OBJECT(::GameZone, GameZone)
    ENTITY_OBJECT(::GameplayData, GameplayData)
    ENTITY_VALUE(long long, AutoPlayRoundsCount, 0)
    ENTITY_VALUE(bool, IsBonusSetteled, false)

private:
    enum class Rounds { All, WithoutScatter, ScatterOnly };
    double sumOf(Rounds wanted) const;

    int roundIndex = 0;
    long long completedFreeRoundsCount = 0;
    long long completedFreeCreditsCount = 0;
    long long completedScatterCreditsCount = 0;
    double scatterExtraSum = 0;
    double freeRoundsExtraSum = 0;
};
