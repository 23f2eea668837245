#pragma once

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/Play/Rounds/GameplayEngineImpl.h"

/// A game that the test has opened, and its rounds as the test wants them.
struct FakeGame : GameplayEngineImpl {
    /// In the launcher until the locator goes.
    static FakeGame* open(GameZone* zone) {
        auto* game = engine::autoreleased(new FakeGame);
        game->setGameplay(Gameplay::create(zone, GameplayData::create()));
        auto* controller = engine::autoreleased(new GameController);
        controller->setGameZone(zone);
        controller->setGameplayEngine(game);
        IocContainer::sharedInstance()->getControllers()->getGameZoneLauncher()->setGameController(controller);
        return game;
    }

    void updateBetsRange() override {}
    double getMaxTotalBet() const override { return 0; }
    PlayerZone* getPlayerZone() const override { return zone; }
    PlayLotteryCallback* getActiveCallback() const override { return callback; }
    bool isFreeRound() const override { return freeRound; }
    bool isMaxBet() const override { return maxBet; }
    bool isSuggestedBet() const override { return suggestedBet; }

    StrongPointer<PlayLotteryCallback> callback;
    StrongPointer<PlayerZone> zone;
    bool freeRound = false;
    bool maxBet = false;
    bool suggestedBet = false;
};
