#pragma once

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/Play/Rounds/GameplayEngineImpl.h"

/// A game that the test has opened, and its rounds as the test wants them.
struct FakeGame : GameplayEngineImpl {
    /// In the launcher until the locator goes.
    static FakeGame* open(GameZone* zone);

    void updateBetsRange() override;
    double getMaxTotalBet() const override;
    PlayerZone* getPlayerZone() const override;
    PlayLotteryCallback* getActiveCallback() const override;
    bool isFreeRound() const override;
    bool isMaxBet() const override;
    bool isSuggestedBet() const override;

    StrongPointer<PlayLotteryCallback> callback;
    StrongPointer<PlayerZone> zone;
    bool freeRound = false;
    bool maxBet = false;
    bool suggestedBet = false;
};
