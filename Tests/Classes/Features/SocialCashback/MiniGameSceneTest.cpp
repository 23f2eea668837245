/*
 * Plays the mini game's scene with touches and buttons, on a frozen clock that wait() moves along
 * with the frames. open() builds a table from JSON and runs it as the director's scene. A pick
 * leaves as a server request, which picks() reads back and a test may answer; balances, popups and
 * the selected pot are then read from the scene.
 */
#include <gtest/gtest.h>

#include "Classes/Features/SocialCashback/PlayersController.h"
#include "Classes/Features/SocialCashback/SCMGVurivezuriVavurSceneLayer.h"
#include "Classes/Model/Parsers/SocialCashbackParser.h"
#include "Engine/Base/Clock.h"
#include "Engine/Input/TouchDispatcher.h"
#include "Engine/Nodes/Scene.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

using engine::Node;
using engine::Point;
using Table = SCMGVurivezuriVavurSceneLayer;

namespace {

constexpr int me = 7;
constexpr int others[] = {999900001, 999900002};

/// A table in the middle of the game: three players, each with one of three pots.
struct MiniGameScene : testing::Test, SampleContent, GameServer {
    struct Launcher : engine::Object, SocialCashbackMiniGameDelegate {
        void socialCashbackMiniGameFinished(SocialCashbackMiniGameWinMode mode, double amount) override {
            told = std::to_string(static_cast<int>(mode)) + ":" + std::to_string(static_cast<int>(amount));
        }
        std::string told;
    };

    MiniGameScene() {
        files->retainSearchPath(pack);
        engine::Clock::freeze(1'500'000'000);
    }
    ~MiniGameScene() override {
        files->releaseSearchPath(pack);
        engine::Clock::thaw();
    }
    // Pot ids follow the seats: pot 1 is player 7's, 2 and 3 are the others'. The extra fields
    // come right after a finished one, so they have to bring their own comma, and may be empty.
    void open(const std::string& more = "", std::array<int, 3> balances = {100, 100, 100}) {
        const int players[] = {me, others[0], others[1]};
        std::string seats, pots;
        for (std::size_t index = 0; index < 3; ++index) {
            const std::string id = std::to_string(players[index]);
            const std::string comma = index ? ", " : "";
            seats += comma + R"({"Id": )" + id + R"(, "Name": "Player )" + id + R"(", "Balance": )" +
                     std::to_string(balances[index]) + "}";
            pots += comma + R"({"Id": )" + std::to_string(index + 1) + R"(, "PlayerId": )" + id + "}";
        }
        const std::string json = R"({"Id": "table", "OpenedTime": "today", "LastRoundId": 1, "Players": [)" + seats +
                                 R"(], "Pots": [)" + pots + R"(], "NextRealTurnStrategicPlayerId": -1, "Settings": {
            "HumanAutoPlayAfterMS": 10000, "Rewards": [{"Place": 1, "Type": "Win", "Pool": "All"}]})" +
                                 more + "}";
        auto* configuration = QuellarGameConfiguration::create(
            engine::String::create("comingsoon"),
            engine::Array::create({engine::String::create("_miniGame_vurivezuriVavur_configuration.plist")}));
        scene = Table::create(SocialCashbackParser::parseMiniGame(json.c_str()), configuration,
                              static_cast<SocialCashbackMiniGameDelegate*>(launcher.getObject()),
                              static_cast<SocialCashbackMiniGameRestarter*>(nullptr));
        engine::Director::sharedDirector()->runWithScene(engine::Scene::createAround(scene));
        wait(0.5f);
    }
    static void wait(float seconds) {
        // Clock and frames advance by the same step, so what depends on either stays in time.
        // Rounding in the float sum may add a frame.
        for (float passed = 0; passed < seconds; passed += 0.05f) {
            engine::Clock::advance(0.05);
            frame(0.05f);
        }
    }
    Point placeOf(int pot) const {
        // Pot ids start at 1, the wrappers' indices at 0. The point lies inside the pot, in its
        // own coordinates.
        return scene->getPotWrappers()->at<SCMGVurivezuriVavur::PotWrapper>(pot - 1)->getPotCCB()->convertToWorldSpace(
            {42, 42});
    }
    /// The picks that the server has heard of.
    std::string picks() const {
        std::string found;
        for (std::size_t request = 0; request < java.requests.size(); ++request) {
            const std::string parameters = call(request).parameters;
            // The digit stands nine characters after the P: five letters, an escaped quote of two
            // characters, a colon and a space. This reads ids of one digit only.
            if (const auto at = parameters.find("PotId"); at != std::string::npos)
                found += parameters.substr(at + 9, 1) + (parameters.find("true") != std::string::npos ? "! " : " ");
        }
        return found;
    }
    long long coinsOf(int player) const { return scene->getPlayersController()->getPlayerBar(player)->getBalance(); }

    const char* pack = "Content/Games/_miniGame_vurivezuriVavur/";
    StrongPointer<Launcher> launcher = engine::autoreleased(new Launcher);
    StrongPointer<Table> scene;
    engine::TouchDispatcher* touches = engine::Director::sharedDirector()->getTouchDispatcher();
};

}  // namespace

TEST_F(MiniGameScene, letsThePlayerPickWithAFinger) {
    open();
    // The finger starts beside the pots, slides over pot 2 and is lifted elsewhere: sliding
    // selects, but only lifting over a pot picks it.
    touches->touchBegan(0, {1, 1});
    touches->touchMoved(0, placeOf(2));
    EXPECT_TRUE(scene->getSelectedPot());
    touches->touchMoved(0, {1, 1});
    touches->touchEnded(0, {1, 1});
    EXPECT_EQ(picks(), "");
    const auto press = [this](int pot) {
        touches->touchBegan(0, placeOf(pot));
        touches->touchEnded(0, placeOf(pot));
    };
    scene->getGameRulesBtn()->activate();
    press(1);
    EXPECT_EQ(picks(), "") << "the rules lie over the table";
    scene->getGameRulesPopupBtn()->activate();
    press(3);
    press(1);
    EXPECT_EQ(picks(), "3 ") << "one at a time";
}

TEST_F(MiniGameScene, picksForAPlayerWhoIsTooSlow) {
    open();
    // The limit is 10000 ms. With the half second from open() this makes about 9.5 seconds, and
    // the next wait about 11.5, one on each side of it.
    wait(9);
    EXPECT_EQ(picks(), "");
    wait(2);
    EXPECT_NE(picks().find('!'), std::string::npos);
}

TEST_F(MiniGameScene, cardsChangeWhatThePlayersHave) {
    // Player 7 picks, and his balance comes first. Type 2 triples the 1000 to 3000; type 5 with 50
    // leaves him half. Type 6 with 10 takes a tenth from each of the others: 55 would keep 49.5
    // and shows 49, while he would get 105.5 and shows 105, as both sides round down. Type 99 is
    // unknown, so just the prize counts.
    struct {
        const char* pot;
        std::array<int, 3> before, after;
    } cases[] = {
        {R"("Prize": 1000)", {5, 10, 10}, {1005, 10, 10}},
        {R"("Prize": 1000, "WildCard": {"Type": 2, "Value": 3})", {0, 10, 10}, {3000, 10, 10}},
        {R"("Prize": 1, "WildCard": {"Type": 5, "Value": 50})", {1000, 10, 10}, {500, 10, 10}},
        {R"("Prize": 0, "WildCard": {"Type": 6, "Value": 10})", {0, 1000, 55}, {105, 900, 49}},
        {R"("Prize": 1, "WildCard": {"Type": 99, "Value": 10})", {0, 10, 10}, {1, 10, 10}},
    };
    for (const auto& [pot, before, after] : cases) {
        open("", before);
        touches->touchBegan(0, placeOf(1));
        touches->touchEnded(0, placeOf(1));
        // Requests from earlier passes may still be listed, so the pick just made is addressed as
        // the last one.
        answer(
            java.requests.size() - 1,
            std::string(
                R"({"LastRoundId": 2, "Players": [{"Id": 7}], "Rounds": [{"Id": 2, "PlayerId": 7, "Pot": {"Id": 1, )") +
                pot + "}}]}");
        wait(14);
        EXPECT_EQ((std::array{coinsOf(me), coinsOf(others[0]), coinsOf(others[1])}),
                  (std::array<long long, 3>{after[0], after[1], after[2]}))
            << pot;
        EXPECT_FALSE(scene->getSelectedPot()) << "the next turn has begun";
    }
}

TEST_F(MiniGameScene, showsTheResultsAndTellsThem) {
    open(R"(, "Results": [{"PlayerId": 999900002, "Place": 1, "Reward": 900, "RewardType": "Win"},
                          {"PlayerId": 7, "Place": 2, "Reward": 500, "RewardType": "Loose"}])");
    wait(1);
    const auto nameIn = [this](std::size_t row) {
        const auto* node = scene->getSummaryPopupTable()->getChildren()->at<Node>(row);
        return std::string(engine::cast<engine::Label>(node->getChildByTag(3))->getString());
    };
    // Names appear in capitals: "PLAYER " takes seven characters and leaves five of 999900002. Two
    // results for three seats leave the last row empty.
    EXPECT_EQ(nameIn(0), "PLAYER 99990") << "the first twelve characters";
    EXPECT_EQ(nameIn(1), "PLAYER 7");
    EXPECT_EQ(nameIn(2), "");
    const auto shown = [this] {
        wait(1);
        return std::string(scene->getSummaryPopupNode()->isVisible() ? "results " : "") +
               (scene->getGameRulesPopupNode()->isVisible() ? "rules" : "");
    };
    scene->getSummaryPopupInfoBtn()->activate();
    EXPECT_EQ(shown(), "rules");
    // No frame runs between these presses, so the second and third fall into the change of popups
    // and must not bring the rules back.
    for (auto* button : {scene->getGameRulesPopupBtn(), scene->getGameRulesPopupBtn(), scene->getGameRulesBtn()})
        button->activate();  // a nervous finger
    EXPECT_EQ(shown(), "results ");
    EXPECT_EQ(launcher->told, "");
    scene->getSummaryPopupBtn()->activate();
    EXPECT_EQ(launcher->told, "2:0") << "who loses gets nothing, whatever the result says";
}

TEST(MiniGameTable, fillsInTheTimeItHas) {
    // The moments are random, so the test checks what has to hold for any draw: four of them, in
    // order, ending at the 10 passed in. The count is asserted first because back() needs a filled
    // vector.
    const auto moments = getRandomTimestampsForPlayerConnections(1, 33, 10, 4);
    ASSERT_EQ(moments.size(), 4u);
    EXPECT_TRUE(std::is_sorted(moments.begin(), moments.end()));
    EXPECT_FLOAT_EQ(moments.back(), 10);
}
