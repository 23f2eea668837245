#pragma once

#include <gmock/gmock.h>

#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Parsers/GamesBundleParser.h"
#include "Classes/Model/Parsers/PlayLotteryParser.h"
#include "Classes/Model/Parsers/PlayerParser.h"
#include "Classes/Model/Parsers/PlayerZoneParser.h"
#include "Classes/Model/Rounds/GameEventsDispatcher.h"
#include "Classes/Model/Rounds/QuellarGameEventManager.h"
#include "Classes/Play/Rounds/GameplayEngineImpl.h"
#include "Classes/Server/GameEngine.h"
#include "Classes/Utils/Objects/LazyService.h"
#include "Tests/Classes/Server/GameServer.h"

/// A game with its engine. The test plays the scene, which answers every request of the engine when told to, and the
/// server.
struct PlayedGame : testing::Test, GameServer {
    using Events = QuellarGameEventManager;

    // ---- The server

    struct Spins : GameEngine {
        void playLottery(LotteryMessage* message, SpinDelegate* delegate) override;
        void settleGameLotteryReward(int, SettleGameLotteryRewardService::Delegate* delegate) override;
        void settleQueuedGameLotteryReward(int, PlayLotteryResult* spin, int, int, int,
                                           SettleQueuedGameLotteryRewardService::Delegate*) override;

        StrongPointer<LotteryMessage> request;
        StrongPointer<SpinDelegate> waiting;
        int settled = 0;
        std::vector<std::string> settledCards;
    };
    static Spins* makeSpins();
    /// Answers the spin that was asked for.
    void result(const std::string& json) const;

    /// The server can't be reached.
    void failSpin() const;

    // ---- The scene

    struct Scene : engine::Object, GameplayEnginePolicyDelegate {
        int gameEnginePolicyGetMegaWinMinMultiplier() override;
        bool gameEnginePolicyIsLowerBetAllowed(double bet) override;
        void hear(const GameEvent* event) { heard.push_back(event->getName()->getText()); }

        std::vector<std::string> heard;
        double lowestBet = 0;
    };

    /// What the engine has raised since the last call, but for news of the stake and the controls.
    std::string heard() const;
    /// The scene has shown it.
    static void answer(QuellarGameEvent* event) { GameEventsDispatcher::sharedInstance()->dispatchGameEvent(event); }

    // ---- The game

    /// With a player who may bet 1000 in all and begins with 200, ten lines, and the actions of a round in this order.
    PlayedGame();
    void configure(std::initializer_list<const char*> sequence);
    /// The player's state in the game, as JSON.
    void visitedBefore(const std::string& zone) const;
    GameplayEngineImpl* open();
    ~PlayedGame() override;

    /// From the press of spin to reels that stand on this result.
    void spin(const std::string& json);
    void finishSpin(const std::string& json);
    double balance() const { return locator->getActivePlayerService()->getActivePlayer()->getCredits(); }

    IocContainer* locator = IocContainer::sharedInstance();
    Spins* spins = makeSpins();
    StrongPointer<Scene> scene = engine::autoreleased(new Scene);
    StrongPointer<Gameplay> session;
    StrongPointer<engine::Dictionary> settings = engine::Dictionary::create();
    StrongPointer<GameplayEngineImpl> engine;
};
