/*
 * Lets a test drive a gameplay engine through whole rounds, one event at a time. The constructor
 * fills the models and the session, and open() builds the engine on them and subscribes a
 * listener. From then on answer() hands the engine the events that a scene would send back, while
 * result() or failSpin() completes the request held in Spins. What the engine raises collects in a
 * list until heard() takes it. Settings and the session are to be prepared before open(), which
 * hands them over.
 */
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
        // Keeps the request open instead of answering it: a set waiting means that a spin was
        // asked for and has no answer yet. A second request before the answer would replace the
        // first.
        void playLottery(LotteryMessage* message, SpinDelegate* delegate) override {
            request = message;
            waiting = delegate;
        }
        // Answers within the call, so settling a reward needs no step of its own in a test.
        void settleGameLotteryReward(int, SettleGameLotteryRewardService::Delegate* delegate) override {
            ++settled;
            delegate->execute(SettleGameLotteryRewardResult::create(ServerAPIResultInfo::create()));
        }
        // Leaves the delegate unanswered and notes the GUID, so a test can tell which queued
        // results were sent for settling and in what order.
        void settleQueuedGameLotteryReward(int, PlayLotteryResult* spin, int, int, int,
                                           SettleQueuedGameLotteryRewardService::Delegate*) override {
            settledCards.push_back(spin->getPlayLotteryCallback()->getGuid()->getText());
        }

        StrongPointer<LotteryMessage> request;
        StrongPointer<SpinDelegate> waiting;
        int settled = 0;
        std::vector<std::string> settledCards;
    };
    static Spins* makeSpins() {
        auto* spins = new Spins;
        // The factory gives out this same object, so the pointer kept in the fixture sees the
        // calls that the engine makes.
        LazyService<GameEngine>::make([=] { return spins; });
        return spins;
    }
    /// Answers the spin that was asked for.
    void result(const std::string& json) const {
        auto* result = PlayLotteryResult::create(ServerAPIResultInfo::create());
        result->setPlayLotteryCallback(PlayLotteryParser::create()->parse(json.c_str()));
        // JSON without a "PlayerZone" gives a result with no player set.
        if (const auto* zone = result->getPlayLotteryCallback()->getPlayerZone())
            result->setPlayer(zone->getPLayer());
        // The pointer is emptied before the call, since execute may ask for the next spin at once,
        // and that new delegate must not be wiped afterwards. The value returned by exchange keeps
        // the old delegate alive during the call. A spin has to be waiting, or there is nothing to
        // call.
        std::exchange(spins->waiting, nullptr)->execute(result, nullptr);
    }

    /// The server can't be reached.
    void failSpin() const {
        auto* info = ServerAPIResultInfo::create();
        info->setResultCode(ServerAPIResultCode::ServerNotReached);
        std::exchange(spins->waiting, nullptr)->execute(PlayLotteryResult::create(info), nullptr);
    }

    // ---- The scene

    struct Scene : engine::Object, GameplayEnginePolicyDelegate {
        int gameEnginePolicyGetMegaWinMinMultiplier() override { return 0; }
        bool gameEnginePolicyIsLowerBetAllowed(double bet) override { return bet >= lowestBet; }
        void hear(const GameEvent* event) { heard.push_back(event->getName()->getText()); }

        std::vector<std::string> heard;
        // Raise this to have smaller bets refused; at 0 no bet from 0 up is turned down.
        double lowestBet = 0;
    };

    /// What the engine has raised since the last call, but for news of the stake and the controls.
    std::string heard() const {
        // Taking the list leaves an empty one behind, so the next call starts afresh. The search
        // for ACTIVATE drops DEACTIVATE names as well. With the names ROUND_STARTED, BET_UPDATED
        // and BIGWIN in the list, the answer is "ROUND_STARTED BIGWIN".
        std::string names;
        for (const auto& name : std::exchange(scene->heard, {}))
            if (name.find("UPDATED") == std::string::npos && name.find("ACTIVATE") == std::string::npos &&
                !name.starts_with("BOOSTER"))
                names += (names.empty() ? "" : " ") + name;
        return names;
    }
    /// The scene has shown it.
    static void answer(QuellarGameEvent* event) { GameEventsDispatcher::sharedInstance()->dispatchGameEvent(event); }

    // ---- The game

    /// With a player who may bet 1000 in all and begins with 200, ten lines, and the actions of a round in this order.
    PlayedGame() {
        locator->getGamesModel()->updateGamesBundle(GamesBundleParser::parse(R"({"EconomyProfile": {}})"));
        locator->getActivePlayerService()->updateActivePlayer(
            PlayerParser::parse(R"({"Player": {"UserId": 4, "Rank": "2", "Credits": 10000, "XP": 5,
                "BetOptions": [1, 5, 10, 20, 50, 100, 200],
                "GameRanks": [{"Rank": "2", "MaxBet": 1000, "DefaultBet": 200, "Bonus": 70},
                              {"Rank": "3", "MaxBet": 2000, "DefaultBet": 200, "Bonus": 500}]}})"),
            false);
        auto* zone = GameZone::create();
        zone->setZoneId(42);
        zone->setName(engine::String::create("wheel"));
        // Just the zone data is taken from the parsed bundle; the zone that is played keeps the id
        // 42.
        zone->setZoneData(GamesBundleParser::parse(R"({"GameZones": [{"ZoneId": 1, "ZoneData": {"MaxCards": 10,
            "MinCards": 1, "BigWinMult": 10, "BigWinMin": 1000, "MegaWinMult": -1, "MegaWinMin": -1,
            "EpicWinMult": -1, "EpicWinMin": -1}}]})")
                              ->getGameZones()
                              ->at<GameZone>(0)
                              ->getZoneData());
        session = Gameplay::create(zone, GameplayData::create());
        configure({"SynchronizePlayer", "WinningAnimation", "BigWin", "SettleReward", "UpdatePlayer", "BonusAnimation",
                   "Bonus", "FreeRoundsSummary", "ScatterWelcome", "Scatter", "LevelCleared", "WildCard",
                   "ActivateUI"});
    }
    // Puts a new dictionary under "Game", so whatever a test added there before is lost: call this
    // first, then add popups or bars.
    void configure(std::initializer_list<const char*> sequence) {
        auto* actions = engine::Array::create();
        for (const char* action : sequence)
            actions->addObject(engine::String::create(action));
        auto* game = engine::Dictionary::create();
        game->setObject(actions, "RoundCompletionActionSequence");
        settings->setObject(game, "Game");
    }
    /// The player's state in the game, as JSON.
    void visitedBefore(const std::string& zone) const {
        // The argument is the inner object alone: {"ScatterCredits": 2} becomes {"PlayerZone":
        // {"ScatterCredits": 2}}.
        session->getGameplayData()->setPlayerZone(PlayerZoneParser::parse(
            CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"PlayerZone": )" + zone + "}")));
    }
    GameplayEngineImpl* open() {
        engine = GameplayEngineImpl::create(scene);
        engine->setGameplay(session);
        // The base configuration names a file that does not exist, so the values come from the
        // settings laid over it.
        const StrongPointer<QuellarGameConfiguration> none = QuellarGameConfiguration::create(
            engine::String::create("wheel"), engine::Array::create({engine::String::create("no such file")}));
        engine->setConfiguration(QuellarGameConfiguration::create(none, engine::Array::create({settings})));
        const auto& all = *Events::sharedManager();
        // Subscribed before initialize(), so that events raised during it are heard as well. An
        // event that is missing from this list does not show up in heard(), even if the engine
        // raises it.
        GameEventsDispatcher::sharedInstance()->addCallbackForEvents(
            DELEGATE(scene.getObject(), hear),
            engine::Array::create({all.ROUND_STARTED,
                                   all.FREE_ROUND_STARTED,
                                   all.STOP_ROUND_ANIMATION,
                                   all.ROUND_FAILED,
                                   all.ROUND_FINISHED,
                                   all.WINNING_LINES_ANIMATION,
                                   all.BIGWIN,
                                   all.BONUS_ANIMATION,
                                   all.BONUS_HANDLE,
                                   all.FREE_ROUNDS_SUMMARY,
                                   all.SCATTER_WELCOME_HANDLE,
                                   all.SCATTER_HANDLE,
                                   all.LEVEL_CLEARED_HANDLE,
                                   all.INCOMPLETE_ROUND_HANDLE,
                                   all.BEFORE_FIRST_COMPLETE_FREE_ROUND_OF_ANY_KIND_HANDLE,
                                   all.REACHED_LOW_BALANCE,
                                   all.REACHED_MAX_BET,
                                   all.REACHED_MAX_TOTAL_BET,
                                   all.REACHED_MAX_TOTAL_COST,
                                   all.BET_UPDATED,
                                   all.NUM_LINES_UPDATED,
                                   all.TOTAL_BET_UPDATED,
                                   all.BALANCE_UPDATED,
                                   all.AUTOPLAY_UPDATED,
                                   all.ACTIVATE_UI,
                                   all.DEACTIVATE_UI,
                                   all.ACTIVATE_UI_RESTRICTEDLY,
                                   all.WIN_UPDATED}));
        engine->initialize();
        answer(all.GAME_INITIALIZE_FINISHED);
        return engine;
    }
    ~PlayedGame() override {
        // The dispatcher is shared and outlives the test, so callbacks left in it would reach
        // objects that are gone. The engine is null in a test that never called open().
        if (engine)
            engine->unsubscribeAllGameplayEvents();
        GameEventsDispatcher::sharedInstance()->removeCallbackForAllEvents(DELEGATE(scene.getObject(), hear));
    }

    /// From the press of spin to reels that stand on this result.
    void spin(const std::string& json) {
        EXPECT_TRUE(engine->attemptNewRound(nullptr));
        finishSpin(json);
    }
    // Also serves a round that began without spin(), such as a free or an automatic one. The order
    // is that of a real round: the start has been shown, the result arrives, the reels have
    // stopped.
    void finishSpin(const std::string& json) {
        answer(Events::sharedManager()->ROUND_STARTED_FINISHED);
        result(json);
        answer(Events::sharedManager()->STOP_ROUND_ANIMATION_FINISHED);
    }
    double balance() const { return locator->getActivePlayerService()->getActivePlayer()->getCredits(); }

    IocContainer* locator = IocContainer::sharedInstance();
    // Registered by this initializer, before the constructor body runs and before open() creates
    // an engine that could ask for the service.
    Spins* spins = makeSpins();
    StrongPointer<Scene> scene = engine::autoreleased(new Scene);
    StrongPointer<Gameplay> session;
    StrongPointer<engine::Dictionary> settings = engine::Dictionary::create();
    StrongPointer<GameplayEngineImpl> engine;
};
