/*
 * Puts a game with settable answers into the real launcher: open() ties the engine to a controller
 * and the controller to the launcher, and the getters return the fields that a test fills in.
 */
#include "Tests/Classes/Features/OpeningGames/FakeGame.h"

FakeGame* FakeGame::open(GameZone* zone) {
    auto* game = engine::autoreleased(new FakeGame);
    game->setGameplay(Gameplay::create(zone, GameplayData::create()));
    auto* controller = engine::autoreleased(new GameController);
    controller->setGameZone(zone);
    controller->setGameplayEngine(game);
    // The launcher has to take the controller, as the game and the controller are both
    // autoreleased and the caller gets a bare pointer.
    IocContainer::sharedInstance()->getControllers()->getGameZoneLauncher()->setGameController(controller);
    return game;
}

void FakeGame::updateBetsRange() {}

double FakeGame::getMaxTotalBet() const {
    return 0;
}

PlayerZone* FakeGame::getPlayerZone() const {
    return zone;
}

PlayLotteryCallback* FakeGame::getActiveCallback() const {
    return callback;
}

bool FakeGame::isFreeRound() const {
    return freeRound;
}

bool FakeGame::isMaxBet() const {
    return maxBet;
}

bool FakeGame::isSuggestedBet() const {
    return suggestedBet;
}
