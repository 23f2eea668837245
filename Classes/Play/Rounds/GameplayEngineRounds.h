#pragma once

#include "Classes/Model/Rounds/GameplayEngine.h"
#include "Classes/Model/Rounds/QuellarGameEventManager.h"

/// What the last result and the session say of the rounds.
class GameplayEngineRounds : public GameplayEngine {
public:
    /// The engine's way to raise an event.
    void dispatchGameEvent(QuellarGameEvent* event);

    // ---- The last result

    PlayLotteryCallback* getActiveCallback() const override;
    PlayerZone* getPlayerZone() const override;
    bool hasIncompleteState() const override;
    bool isUIEnabled() const override { return getGameplay() && getGameplay()->getUIEnabled(); }

    double getWinValue() const override;
    double getBonusWinValue() const override;
    double getTotalWinValue() const override { return getWinValue() + getBonusWinValue(); }
    bool hasWon() const override;
    bool hasWinningLines() const override;
    bool hasGotBonus() const override;
    bool isBonusSetteled() const override;
    bool hasGotScatter() const override;
    bool hasGotWildCard() const;
    bool hasMatches() const;
    bool hasWonJackpot() const;
    bool shouldSettleCashBack() const;
    /// Of the player, compared with what the result says of him.
    bool hasClearedLevel() const;
    bool hasChangedLoayltyStatus() const;
    bool isPlayerSynchronizationNeeded() const;

    PLAIN_OBJECT(PlayLotteryCallback, LastCallback)
    PLAIN_OBJECT(PlayLotteryCallback, PrevCallback)

    // ---- Kinds of rounds

    bool isNormalRound() const override;
    bool isFreeRound() const override { return getGameplay() && getGameplay()->isCurrentRoundFree(); }
    bool isScatterRound() const override { return getGameplay() && getGameplay()->isCurrentRoundScatter(); }
    bool isFreeRoundOfAnyKind() const override { return isFreeRound() || isScatterRound(); }
    bool isLastFreeRoundOfAnyKind() const override;
    bool isLastRoundFreeRoundOfAnyKind() const;
    bool isRespinRound() const override;
    bool isFirstRound() const override { return getCompletedFreeRoundsCount() == 1; }
    long long getCompletedFreeRoundsCount() const override;

    bool hasFreeRounds() const;
    bool hasScatterRounds() const;
    bool hasAnyKindOfFreeRounds() const { return hasFreeRounds() || hasScatterRounds(); }
    bool shouldNextRoundBeScatterRound() const override { return hasScatterRounds(); }
    bool shouldNextRoundBeFreeRound() const { return hasFreeRounds() && !shouldNextRoundBeScatterRound(); }
    bool shouldNextRoundBeAnyKindOfFreeRound() const override { return hasAnyKindOfFreeRounds(); }

    // Whether a series has just ended.
    bool hasCompleteFreeRounds() const { return !hasAnyKindOfFreeRounds() && isFreeRoundOfAnyKind(); }
    bool hasCompleteFreeCredits() const { return !hasFreeRounds() && isFreeRound(); }
    bool hasCompleteScatterCredits() const { return !hasScatterRounds() && isScatterRound(); }

    int getScatterMultiplier() const override;
    int getScatterAggregateCount() const override;
    int getScatterMultiplierForCurrentRound() const override;
    int getScatterAggregateCountForCurrentRound() const override;

protected:
    static QuellarGameEventManager* events() { return QuellarGameEventManager::sharedManager(); }
    /// What this game's zone is like; null without a session.
    const ZoneData* zoneData() const;
    Round* currentRound() const { return getGameplay() ? getGameplay()->getCurrentRound() : nullptr; }
    /// The player's state when the game was opened.
    PlayerZone* openedZone() const;
    /// The player as the last result has him.
    ZuvPlayer* playerOfResult() const;

private:
    int scatterValueForNextRound(const int& (PlayerZoneData::*own)() const, const int& (ZoneData::*general)() const,
                                 int missing) const;
};
