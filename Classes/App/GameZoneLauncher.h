#pragma once

#include "Classes/App/GameController.h"
#include "Classes/Model/PlayLotteryCallback.h"

/// Plays the rounds of the open game.
class GameplayEngine : public engine::Object {
public:
    /// After new bet options.
    void updateBetsRange();
    long long getMaxTotalBet() const;
    PlayerZone* getPlayerZone() const;
    int getLines() const;
};

/// Opens games.
class GameZoneLauncher : public engine::Object {
public:
    /// The one of the open game; null in the lobby.
    GameplayEngine* findGameplayEngine() const;
    GameZone* getLastLaunchedGameZone() const;

    PLAIN_OBJECT(::GameController, GameController)  // null in the lobby
};
