#pragma once

#include "Classes/Model/Gameplay.h"
#include "Classes/Model/PlayLotteryCallback.h"

/// Plays the rounds of the open game.
class GameplayEngine : public engine::Object {
public:
    /// After new bet options.
    virtual void updateBetsRange() = 0;
    virtual long long getMaxTotalBet() const = 0;
    virtual int getLines() const = 0;
    /// The player's state in the game.
    virtual PlayerZone* getPlayerZone() const = 0;
    /// The result of the round in progress; null when there is none.
    virtual PlayLotteryCallback* getActiveCallback() const = 0;

    // The round in preparation:
    virtual bool isFreeRound() const = 0;
    virtual bool isMaxBet() const = 0;
    virtual bool isSuggestedBet() const = 0;

    PLAIN_OBJECT(::Gameplay, Gameplay)
};
