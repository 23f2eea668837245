/*
 * Plays rounds with the real gameplay engine against the local casino, while answers are lost, cut
 * off or never come. The fixture loads games and player from the server's content, and open() asks
 * for the zone and sets up the engine with a scene that stands in for the graphics. A test then
 * attempts a round and waits, calling scene->goOn() on each look to carry it forward. At the end
 * the player in the program is compared with the one the server has.
 */
#include <gtest/gtest.h>

#include <fstream>
#include <set>

#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Parsers/GamesBundleParser.h"
#include "Classes/Model/Parsers/PlayerParser.h"
#include "Classes/Model/Social/SocialCashbackController.h"
#include "Classes/Play/Rounds/GameplayEngineImpl.h"
#include "Classes/Server/GameEngine.h"
#include "Host/Server/Casino.h"
#include "Host/Server/Catalogue.h"
#include "Host/Server/GamesBundle.h"
#include "Host/Server/SlotMachine.h"
#include "Tests/Classes/Play/ObligingScene.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Host/LocalWorld.h"

using engine::Array;
using engine::String;
using Json = host::GameServer::Json;

namespace {

struct PlayedRounds : testing::Test, SampleContent, LocalWorld {
    // Receives the answers of the services, which come some time after the call, and keeps them
    // alive once the callback has returned.
    struct Caller : engine::Object {
        void opened(OpenZoneResult* result) { game = result->getGameplayData(); }
        void bonusSettled(SettleBonusResult* result) { settled = result->getPlayer(); }
        StrongPointer<GameplayData> game;
        StrongPointer<ZuvPlayer> settled;
    };

    PlayedRounds() {
        host::openCasino(server, "Content/Server", 37);
        host::SlotMachines machines(host::readCatalogue("Content/Server/SlotMachines"));
        locator->getApplicationBootstrapper()->setGeneralConfiguration(GeneralConfiguration::createStub());
        locator->getGamesModel()->updateGamesBundle(
            GamesBundleParser::parse(host::readGamesBundle("Content/Server", machines).dump().c_str()));
        // The file holds only the player himself, while the parser expects him under the key
        // Player.
        locator->getActivePlayerService()->updateActivePlayer(
            PlayerParser::parse((R"({"Player": )" + read("player.json") + "}").c_str()), false);
        // Can be found only after the games were updated above. A test that wants another zone
        // sets it before open(), which asks the server for it.
        zone = locator->getGamesModel()->getGameZoneWithZoneId(101);
    }
    static std::string read(const std::string& name) {
        std::ifstream file("Content/Server/" + name);
        return {std::istreambuf_iterator<char>(file), {}};
    }
    ~PlayedRounds() override {
        // Uses the engine that open() creates, so each test must have called open() by now.
        engine->unsubscribeAllGameplayEvents();
        scene->stopListening();
    }

    GameplayData* askForGame() {
        // Cleared first, so that the wait ends with a fresh answer and not with the one before.
        // The result belongs to the caller and lasts only until the next question, unless it is
        // retained.
        caller->game = nullptr;
        locator->getRemoteEngineServices()->getOpenZoneService()->openZone(zone, DELEGATE(caller.getObject(), opened));
        EXPECT_TRUE(waitFor([&] { return caller->game; }));
        return caller->game;
    }
    void open() {
        // What follows a round, in this order. ActivateUI comes last, so the enabled controls that
        // the tests wait for mean that the other steps are done.
        auto* actions = Array::create();
        for (const char* action :
             {"SynchronizePlayer", "WinningAnimation", "SettleReward", "UpdatePlayer", "BigWin", "ScatterWelcome",
              "ScatterInScatter", "Scatter", "FreeRoundsSummary", "LevelCleared", "ActivateUI"})
            actions->addObject(String::create(action));
        auto *game = engine::Dictionary::create(), *settings = engine::Dictionary::create();
        game->setObject(actions, "RoundCompletionActionSequence");
        settings->setObject(game, "Game");
        // The only file named here doesn't exist, so this is an empty configuration on which the
        // settings above are laid.
        const auto* none =
            QuellarGameConfiguration::create(zone->getName(), Array::create({String::create("no such file")}));

        engine = GameplayEngineImpl::create(scene);
        engine->setGameplay(Gameplay::create(zone, askForGame()));
        engine->setConfiguration(QuellarGameConfiguration::create(none, Array::create({settings})));
        // Gameplay and configuration have to be set, and the scene has to listen, before
        // initialize(), or it could miss the first events.
        scene->listen();
        engine->initialize();
        GameEventsDispatcher::sharedInstance()->dispatchGameEvent(
            QuellarGameEventManager::sharedManager()->GAME_INITIALIZE_FINISHED);
    }

    IocContainer* locator = IocContainer::sharedInstance();
    StrongPointer<Caller> caller = engine::autoreleased(new Caller);
    StrongPointer<ObligingScene> scene = engine::autoreleased(new ObligingScene);
    StrongPointer<GameplayEngineImpl> engine;
    GameZone* zone = nullptr;
};

}  // namespace

TEST_F(PlayedRounds, leavePlayerAndServerWithTheSameCoins) {
    const auto* cashback = locator->getControllers()->getSocialCashbackController();
    open();
    // The number can only be raised step by step. It has to stop at exactly 50, the count of
    // started rounds expected below.
    while (engine->getAutoPlayRoundsCount() < 50)
        engine->raiseAutoPlayRoundsCount();
    engine->setAutoplayEnabled(true);
    // One attempt is enough: autoplay begins the others, and the controls come back after the
    // last.
    EXPECT_TRUE(engine->attemptNewRound(nullptr));
    ASSERT_TRUE(waitFor([&] {
        scene->goOn();
        return engine->isUIEnabled();
    }));
    // Asked from the server afresh, while the player below is what the program has worked out for
    // itself over fifty rounds.
    const auto* truth = askForGame()->getPlayerZone()->getPLayer();
    const auto* player = locator->getActivePlayerService()->getActivePlayer();
    EXPECT_EQ(player->getCredits(), truth->getCredits());
    EXPECT_EQ(player->getRankNumber(), truth->getRankNumber());
    EXPECT_EQ(player->getXP(), truth->getXP());
    EXPECT_EQ(scene->counts["ROUND_STARTED"], 50);
    EXPECT_EQ(scene->counts["ROUND_FAILED"], 0);
    ASSERT_TRUE(cashback->getGameSocialCashback());
    EXPECT_TRUE(cashback->getGameSocialCashback()->getInstance()->getMiniGame()) << "they fill the bar";
    for (const char* event :
         {"FREE_ROUND_STARTED", "SCATTER_WELCOME_HANDLE", "FREE_ROUNDS_SUMMARY", "LEVEL_CLEARED_HANDLE"})
        EXPECT_GT(scene->counts[event], 0) << event;
}

TEST_F(PlayedRounds, comeOnceThoughTheConnectionIsLostAfterTheirAnswer) {
    open();
    // Holding the answers keeps their addresses in use, so a new answer can't be mistaken for an
    // old one.
    std::set<StrongPointer<PlayLotteryCallback>> answers;
    std::set<std::string> rounds;
    const auto isOver = [&] {
        auto* spin = engine->getActiveCallback();
        // True only on the first look at a new answer. It has arrived by then, so the round can be
        // shown, but its settlement meets a lost connection.
        if (spin && answers.insert(spin).second)
            world.setConnection({.refused = 1});
        scene->goOn();
        return engine->isUIEnabled();
    };
    for (int round = 0; round < 2; ++round) {
        EXPECT_TRUE(engine->attemptNewRound(nullptr));
        ASSERT_TRUE(waitFor(isOver));
        waitFor([] { return false; }, 0.01f, 1);  // the settlement is given up
        // An id seen before would mean that the unsettled round was played a second time.
        EXPECT_TRUE(rounds.insert(engine->getActiveCallback()->getGuid()->getText()).second);
        world.setConnection({});
    }
}

TEST_F(PlayedRounds, whoseAnswerWasLostShowInTheBalance) {
    open();
    const auto balance = [&] { return locator->getActivePlayerService()->getActivePlayer()->getCredits(); };
    const double before = balance();
    EXPECT_TRUE(engine->attemptNewRound(nullptr));
    // Set once the round is under way: the server hears the request and takes the bet, but its
    // answer is lost.
    world.setConnection({.cut = 1});
    EXPECT_TRUE(waitFor([&] {
        scene->goOn();
        return scene->counts["ROUND_FAILED"] > 0;
    }));
    engine->giveUpRound();
    // Giving up returns the bet on the screen, though the server has kept it.
    EXPECT_EQ(balance(), before);
    world.setConnection({});
    // The program has to find out by itself, which may take a while; the server's lower balance
    // then replaces its own.
    EXPECT_TRUE(waitFor([&] { return balance() < before; }, 0.1f, 40)) << "the server has taken the bet";
    EXPECT_EQ(balance(), server.ask("PullGamePlayer", Json::array())["Credits"]);
}

TEST_F(PlayedRounds, areAllShownThoughNoAnswerComes) {
    double settledAt = 0;
    // The settlement has to come strictly before the next spin or question about the player.
    // Otherwise the server would answer with a balance that lacks the last win.
    server.setListener([&](const std::string& method) {
        if (method == "SettleGameLotteryReward")
            settledAt = engine::Clock::uptime();
        else if (method == "PlayLottery" || method == "PullGamePlayer")
            EXPECT_GT(engine::Clock::uptime(), settledAt) << method << " may overtake the settlement";
    });
    // Begins one round and carries it on until the condition holds.
    const auto playUntil = [&](const auto& condition) {
        EXPECT_TRUE(engine->attemptNewRound(nullptr));
        EXPECT_TRUE(waitFor([&] {
            scene->goOn();
            return condition();
        }));
    };
    open();
    // Each turn loses the answer to one spin and then tries again with a good connection. Odd
    // turns begin with one more round, whose answer arrives but whose settlement is cut off.
    for (int round = 0; round < 6; ++round) {
        if (round % 2 == 1)  // the last answer to come is that of the first spin: its settlement stays in doubt
            playUntil([&, last = engine->getActiveCallback()] {
                // Another active callback than before means that the answer has come; only from
                // then on is the connection cut.
                if (engine->getActiveCallback() != last)
                    world.setConnection({.cut = 1});
                return engine->isUIEnabled();
            });
        world.setConnection({.cut = 1});
        // The count is copied before the round begins, so earlier failures don't end the wait.
        playUntil([&, failures = scene->counts["ROUND_FAILED"]] { return scene->counts["ROUND_FAILED"] > failures; });
        world.setConnection({});
        playUntil([&] { return engine->isUIEnabled(); });
        // The server numbers its rounds, and the scene counts those it has stopped: after the
        // third, the id must be 101-3. A higher number would be a round played but never shown.
        EXPECT_EQ(engine->getActiveCallback()->getGuid()->getText(),
                  "101-" + std::to_string(scene->counts["STOP_ROUND_ANIMATION"]))
            << "the server has played, and taken the bet for, a round that the player hasn't seen";
    }
    // Never true, so this simply lets 40 seconds pass, in which settlements still in doubt can be
    // repeated.
    waitFor([] { return false; }, 0.1f, 40);
    EXPECT_EQ(locator->getActivePlayerService()->getActivePlayer()->getCredits(),
              server.ask("PullGamePlayer", Json::array())["Credits"]);
}

TEST_F(PlayedRounds, failInTimeThoughEarlierRequestsStillWait) {
    // The longest the new round may take to fail, in seconds; waiting for the earlier requests
    // must not add to it.
    constexpr double threeAttempts = 100;
    zone = locator->getGamesModel()->getGameZoneWithZoneId(106);
    open();
    locator->getControllers()->getDebugInfoController()->setActiveCheat(String::create("Bonus"));
    EXPECT_TRUE(engine->attemptNewRound(nullptr));
    ASSERT_TRUE(waitFor([&] {
        scene->goOn();
        return engine->isUIEnabled();
    }));
    world.setConnection({.unheard = 1});
    // Makes the program ask for the player again. With the connection set above, that request
    // stays without an answer.
    locator->getActivePlayerService()->missAnswer();

    waitFor([] { return false; }, 0.1f, 30);  // he is asked for, and the server about the bonus
    EXPECT_TRUE(engine->attemptNewRound(nullptr));
    EXPECT_TRUE(waitFor(
        [&] {
            scene->goOn();
            return scene->counts["ROUND_FAILED"] > 0;
        },
        0.1f, threeAttempts));
}

TEST_F(PlayedRounds, keepABonusUntilItIsPlayed) {
    zone = locator->getGamesModel()->getGameZoneWithZoneId(106);
    open();
    auto* tools = locator->getControllers()->getDebugInfoController();
    tools->setActiveCheat(String::create("Bonus"));
    EXPECT_TRUE(engine->attemptNewRound(nullptr));
    EXPECT_TRUE(waitFor([&] {
        scene->goOn();
        return engine->isUIEnabled();
    }));
    EXPECT_FALSE(tools->getActiveCheat()) << "it is for one spin";

    // The server still has the unplayed bonus as the zone's state. It is retained, since the next
    // askForGame() lets go of the data it came with.
    const StrongPointer<PlayLotteryCallback> left = askForGame()->getPlayerZone()->getState();
    ASSERT_TRUE(left);
    const auto* option = left->getSelectionBonus()->at<BonusStep>(0)->getSelected();
    // Read from the same answer as the bonus, so nothing else can lie between this balance and the
    // settled one.
    const double credits = caller->game->getPlayerZone()->getPLayer()->getCredits();
    locator->getGameEngine()->settleBonus(zone->getZoneId(), option->getId(), 0, false,
                                          DELEGATE(caller.getObject(), bonusSettled));
    ASSERT_TRUE(waitFor([&] { return caller->settled; }));
    // The reward is given for a bet of one: a value of 20 at a bet of 5 adds 100 coins.
    EXPECT_EQ(caller->settled->getCredits(), credits + option->getRewardValue() * left->getBet());
    // Once settled, the bonus must be gone, or it could be played again on the next visit.
    EXPECT_FALSE(askForGame()->getPlayerZone()->getState());
}
