/*
 * Plays a server to the jackpot manager and reads back what it tells its observers. Time passes
 * through frame(), which lets the manager send its questions into java.requests; a test answers
 * one and then takes the text that the observer has collected. The manager comes from the shared
 * locator that the GameServer base works with. A test that reads an answer's effect must therefore
 * let a frame pass first, as there is nothing to answer before.
 */
#include "Classes/Features/Jackpots/JackpotManager.h"

#include "Classes/Model/Games/GameZone.h"
#include "Classes/Model/Games/JackpotWinner.h"
#include "Classes/Model/Rounds/PlayLotteryCallback.h"
#include "Tests/Classes/Server/GameServer.h"

namespace {

// Writes an update as key:old>new with 0 where there is no previous jackpot, so a first payout of
// 100 for key a reads "a:0>100 ". Winners read "Ann! ".
struct Observer : engine::Object, JackpotObserver {
    void onJackpotUpdated(Jackpot* previous, Jackpot* current) override {
        heard += current->getKey()->getText() + ":" + std::to_string(previous ? previous->getPayout() : 0) + ">" +
                 std::to_string(current->getPayout()) + " ";
    }
    void onSomeoneWonJackpot(JackpotWinner* winner) override { heard += winner->getFirstName()->getText() + "! "; }

    // Empties the text as it hands it out, so that an expectation covers just the calls since the
    // last take().
    std::string take() { return std::exchange(heard, ""); }
    std::string heard;
};

struct JackpotManagerTest : ::testing::Test, GameServer {
    JackpotManagerTest() { manager->addObserver(observer); }

    /// Answers the latest question.
    void reply(const char* jackpots, const char* winners = "") {
        // The answer goes to the newest request; with no request yet, size() - 1 would wrap round.
        answer(java.requests.size() - 1,
               std::string(R"({"JackpotsState":[)") + jackpots + R"(],"JackpotWinners":[)" + winners + "]}");
    }

    // Members are initialised before the constructor's body runs, so the manager and the observer
    // both exist when one is added to the other.
    JackpotManager* manager = IocContainer::sharedInstance()->getJackpotManager();
    StrongPointer<Observer> observer = engine::autoreleased(new Observer);
};

}  // namespace

TEST_F(JackpotManagerTest, tellsWhatHasChangedAndAsksForNewCycles) {
    manager->startJackpotsPollingForLobby();
    frame();
    ASSERT_EQ(java.requests.size(), 1);
    reply(R"({"Key":"a","CycleId":"1","Payout":100},{"Key":"b","CycleId":"1","Payout":5})");
    EXPECT_EQ(observer->take(), "a:0>100 b:0>5 ");
    // Without an earlier payout the start value lies just below the current one, 99 for 100. After
    // the second answer it is the earlier payout, 100, while the current one is 130.
    EXPECT_EQ(JackpotManager::startPayoutValue(manager->getJackpot("a")), 99);

    // 59 seconds are too few for the next question and 59 + 2 = 61 are enough.
    frame(59);
    EXPECT_EQ(java.requests.size(), 1);
    frame(2);
    ASSERT_EQ(java.requests.size(), 2);
    reply(R"({"Key":"a","CycleId":"1","Payout":130},{"Key":"b","CycleId":"1","Payout":5})");
    // The payout of b is still 5, so the observer hears nothing about it.
    EXPECT_EQ(observer->take(), "a:100>130 ");
    EXPECT_EQ(JackpotManager::startPayoutValue(manager->getJackpot("a")), 100);
    ASSERT_EQ(java.requests.size(), 2);

    frame(60);
    reply(R"({"Key":"a","CycleId":"2","Payout":10})");
    // The third answer gives a the cycle 2 instead of 1, and the manager sends a fourth request at
    // once, without another frame. call(3) is that one.
    ASSERT_EQ(java.requests.size(), 4) << "somebody won it";
    EXPECT_NE(call(3).parameters.find("a"), std::string::npos);
}

TEST_F(JackpotManagerTest, asksForTheJackpotsOfTheOpenGame) {
    const StrongPointer<GameZone> zone = GameZone::create();
    zone->setZoneData(ZoneData::create());
    manager->startJackpotsPollingForLobby();
    manager->startJackpotsPollingForGame(zone);
    // The polling for the game takes the place of the lobby's: even after 61 seconds no question
    // goes out for either.
    frame(61);
    EXPECT_TRUE(java.requests.empty()) << "it has none";

    zone->getZoneData()->setJackpots(engine::Array::create({engine::String::create("gold")}));
    manager->startJackpotsPollingForGame(zone);
    frame(1);
    EXPECT_TRUE(java.requests.empty());
    // The pause comes before the first question. 100 paused seconds bring none, and the first
    // frame after resuming does.
    manager->pauseJackpotsPolling();
    frame(100);
    EXPECT_TRUE(java.requests.empty());
    manager->resumeJackpotsPolling();
    frame();
    ASSERT_EQ(java.requests.size(), 1);
    EXPECT_NE(call(0).parameters.find("gold"), std::string::npos);
}

TEST_F(JackpotManagerTest, announcesWinnersOneAfterTheOther) {
    manager->startJackpotsPollingForLobby();
    frame();
    reply("", R"({"FirstName":"Ann"},{"FirstName":"Bob"},{"FirstName":"Cid"})");
    // The first winner is told with the answer itself. The others wait their turn: nothing after 4
    // seconds, Bob after 4 + 0.6.
    EXPECT_EQ(observer->take(), "Ann! ");
    frame(4);
    EXPECT_EQ(observer->take(), "");
    frame(0.6f);
    EXPECT_EQ(observer->take(), "Bob! ");
    frame(4.6f);
    EXPECT_EQ(observer->take(), "Cid! ");
    frame(4.6f);
    EXPECT_EQ(observer->take(), "");
}

TEST_F(JackpotManagerTest, findsTheJackpotThatTheSpinWon) {
    auto* lost = Jackpot::create();
    lost->setPayout(100);
    auto* won = Jackpot::create();
    won->setPayout(200);
    // The win value marks the jackpot as won; the other one has a payout but no win value. A spin
    // without jackpots, or no spin at all, counts as not won.
    won->setWinValue(200);
    auto* spin = PlayLotteryCallback::create();
    EXPECT_FALSE(manager->hasUserWonAnyOfJackpotsFromPlayLotteryCallback(spin));
    spin->setJackpots(engine::Array::create({lost, won}));
    EXPECT_EQ(manager->getWinningJackpot(spin), won);
    EXPECT_TRUE(manager->hasUserWonAnyOfJackpotsFromPlayLotteryCallback(spin));
    EXPECT_FALSE(manager->hasUserWonAnyOfJackpotsFromPlayLotteryCallback(nullptr));
}

TEST(JackpotManagerStub, standsWhereJackpotsAreOff) {
    GameServer server;
    // The fixture above fetches its manager while it is being built. Here the feature is switched
    // off first and the manager is fetched afterwards, so this test stands without that fixture.
    server.configuration->setJackpotsFeatureDisabled(true);
    auto* manager = IocContainer::sharedInstance()->getJackpotManager();
    manager->startJackpotsPollingForLobby();
    GameServer::frame();
    EXPECT_TRUE(server.java.requests.empty());
}
