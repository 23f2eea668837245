/*
 * Leads the mini game's flow through its steps without showing anything. The scene double writes
 * each step it is asked for into one string and keeps the callback, so the flow stands still until
 * a test calls finish() or pick(). Server requests are answered by index when the test chooses, so
 * either the animation or the answer can come first. told() empties the string, so an expectation
 * covers just the steps since the last call.
 */
#include "Classes/Features/SocialCashback/FlowController.h"

#include <gtest/gtest.h>

#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Parsers/SocialCashbackParser.h"
#include "Classes/Model/Social/SocialCashbackController.h"
#include "Engine/Files/NotificationCenter.h"
#include "Tests/Classes/App/Screens.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

using namespace SCMGVurivezuriVavur::Flow;

namespace {

/// Tells the steps by their first letters, and whom or what they are about.
struct Scene : engine::Object, Controller::Delegate, SocialCashbackMiniGameRestarter {
    using Player = SocialCashbackMiniGamePlayer;
    using Pot = SocialCashbackMiniGamePot;

    // A step without a callback also clears the one kept before, so finish() may only follow a
    // step that passed one.
    void tell(const std::string& step, AbstractVoidDelegate0* callback = nullptr) {
        told += step + " ";
        done = callback;
    }
    void waitForPlayerToJoin(AbstractVoidDelegate0* callback) override { tell("join", callback); }
    void giveCrownToPlayer(Player* player, AbstractVoidDelegate0* callback, bool initial) override {
        tell((initial ? "first-crown" : "crown") + nameOf(player), callback);
    }
    void clearPlayerBalances(AbstractVoidDelegate0* callback) override { tell("clear", callback); }
    void showPlayerZeroBalances() override { tell("zero"); }
    void placeInitialPots(engine::Array*, AbstractVoidDelegate0*) override { tell("?"); }
    void recoverGameState(SocialCashbackMiniGame*, int round, Player* player,
                          AbstractVoidDelegate0* callback) override {
        tell("recover" + std::to_string(round) + nameOf(player), callback);
    }
    // A duration marks a turn that plays by itself, its absence one that waits for the player. The
    // callback needs a pot and a flag, so it goes to input; done has just been cleared, and pick()
    // has to follow, not finish().
    void waitForPlayerToPickAPot(Player* player, engine::Array*, Optional<float> duration, float, Optional<long long>,
                                 AbstractVoidDelegate2<Optional<int>, bool>* callback) override {
        tell((duration.hasValue() ? "bot" : "wait") + nameOf(player));
        input = callback;
    }
    void showPotPickingAnimation(Player*, Pot* pot, AbstractVoidDelegate0* callback) override {
        tell("pick" + std::to_string(pot->getId()), callback);
    }
    void showPlayerReward(Player*, Pot* pot, AbstractVoidDelegate0* callback) override {
        tell("reward" + std::to_string(pot->getId()), callback);
    }
    void synchronizePlayers(engine::Array*, AbstractVoidDelegate0* callback) override { tell("balances", callback); }
    void showSummaryPopup(engine::Array*, AbstractVoidDelegate0* callback) override { tell("summary", callback); }
    void miniGameFlowEnded(SocialCashbackMiniGame*) override { tell("end"); }
    void socialCashbackMiniGameResumeRequired() override { tell("resume"); }
    void socialCashbackMiniGameResumeInitialized(SocialCashbackMiniGame*) override { tell("resumed"); }
    static std::string nameOf(const Player* player) { return player ? std::to_string(player->getId() % 10) : "-"; }

    std::string told;
    StrongPointer<AbstractVoidDelegate0> done;
    StrongPointer<AbstractVoidDelegate2<Optional<int>, bool>> input;
};

struct MiniGameFlow : testing::Test, SampleContent, GameServer {
    // The new fields land behind a comma, so there must be at least one, without a comma in front.
    // The flow starts at once: its first step is told before this returns.
    void open(const std::string& more) {
        const std::string json = R"({"Id": "table", "Pots": [{"Id": 3}, {"Id": 4}, {"Id": 5}], "Players": [
            {"Id": 7, "BalanceOnGameStart": 50}, {"Id": 999900001, "BalanceOnGameStart": 90}], )" +
                                 more + "}";
        controller = Controller::create(SocialCashbackParser::parseMiniGame(json.c_str()),
                                        static_cast<Controller::Delegate*>(scene.getObject()),
                                        static_cast<SocialCashbackMiniGameRestarter*>(scene.getObject()));
        controller->startFlow();
    }
    static std::string round(int id, long long player, int pot) {
        return R"({"Id": )" + std::to_string(id) + R"(, "PlayerId": )" + std::to_string(player) +
               R"(, "Pot": {"Id": )" + std::to_string(pot) +
               R"(}, "BalancesOnFinish": [{"PlayerId": 7, "Balance": 20}, {"PlayerId": 999900001, "Balance": 10}]})";
    }
    /// The scene has shown its step, so many times.
    void finish(int steps = 1) {
        // A temporary pointer holds the callback while it runs, because it can lead straight to
        // the next tell(), which replaces done.
        for (; steps > 0; --steps)
            StrongPointer(scene->done)->execute();
    }
    void pick(Optional<int> pot) { StrongPointer(scene->input)->execute(pot, false); }
    std::string told() { return std::exchange(scene->told, ""); }

    StrongPointer<Scene> scene = engine::autoreleased(new Scene);
    StrongPointer<Controller> controller;
    Screens* screens = Screens::install();
};

constexpr long long bot = 999900001;

}  // namespace

TEST_F(MiniGameFlow, playsANewTableToItsEnd) {
    open(R"("LastRoundId": 1, "Rounds": [)" + round(1, bot, 3) + "]");
    finish(2);
    EXPECT_EQ(told(), "join first-crown1 clear ");
    EXPECT_NE(call(0).parameters.find("opened"), std::string::npos);
    finish();
    // No pot is named, so the flow shows that of round 1, pot 3. Four callbacks then lead through
    // reward3, balances and crown7 to wait7.
    pick({});
    finish(4);
    EXPECT_EQ(told(), "zero bot1 pick3 reward3 balances crown7 wait7 ");

    answer(0, "{}");
    answer(1, "{}");
    pick(4);
    ASSERT_EQ(java.requests.size(), 3u);
    // The backslashes are real characters: the pick travels as JSON inside a JSON string.
    EXPECT_NE(call(2).parameters.find(R"(\"PotId\": 4, \"LastRoundId\": 1)"), std::string::npos);
    finish();
    EXPECT_EQ(told(), "pick4 ") << "the server hasn't decided yet";
    // The animation is already over, so the answer itself sets the flow going. The three callbacks
    // end reward5, balances and crown7; as the answer also holds results, the summary follows
    // instead of another turn.
    answer(2, R"({"LastRoundId": 2, "Results": [{"PlayerId": 7}], "Rounds": [)" + round(2, 7, 5) + "]}");
    finish(3);
    EXPECT_EQ(told(), "reward5 balances crown7 summary ") << "the server's pot counts";
    finish();
    EXPECT_EQ(told(), "end ");
    EXPECT_EQ(call(3).method, "SettleSocialCashbackMiniGame");
}

TEST_F(MiniGameFlow, goesOnWithATableUnderWay) {
    // SeatedTime leads to a recovery instead of the opening steps. Round 4 was the bot's, so
    // player 7 is next: 4 and 7 make "recover47".
    open(R"("LastRoundId": 4, "SeatedTime": "today", "Rounds": [)" + round(4, bot, 3) + "]");
    finish();
    EXPECT_EQ(told(), "recover47 wait7 ");
}

TEST_F(MiniGameFlow, endsWhenTheServerHasEndedTheTable) {
    open(R"("LastRoundId": 1, "OpenedTime": "today")");
    finish();
    pick(3);
    // The answer arrives during the pick animation and holds no round, so there is no reward: one
    // callback leads from pick3 to the summary, the next to the end.
    answer(0, R"({"IsExpired": true, "Results": [{"PlayerId": 7}]})");
    EXPECT_EQ(told(), "recover17 wait7 pick3 ") << "the player sees his pick first";
    finish(2);
    EXPECT_EQ(told(), "summary end ");
}

TEST_F(MiniGameFlow, asksAgainForAPickThatGotNoAnswer) {
    open(R"("LastRoundId": 1, "OpenedTime": "today")");
    finish();
    pick(3);
    finish();
    told();
    // Neither answer holds a round, so the pick stays open. Cancelling sends exactly one more
    // request with the same parameters, and the next pass answers that one.
    for (const char* useless : {"{}", R"({"Id": "table", "Rounds": []})"}) {
        const auto last = java.requests.size() - 1;
        answer(last, useless);
        EXPECT_EQ(std::exchange(screens->shown, ""), "!") << useless;
        controller->onCancel();
        ASSERT_EQ(java.requests.size(), last + 2);
        EXPECT_EQ(call(last + 1).parameters, call(last).parameters);
    }
    answer(java.requests.size() - 1, R"({"Rounds": [)" + round(2, 7, 3) + "]}");
    EXPECT_EQ(told(), "reward3 ");
}

TEST_F(MiniGameFlow, asksForTheTableAfterALongAbsence) {
    auto* bundle = locator()->getGamesModel()->getGamesBundle();
    bundle->setGameConfigurationsBundle(GameConfigurationsBundle::create());
    bundle->getGameConfigurationsBundle()->getProperties()->setObject(
        engine::String::create(R"({"MiniGameLightResumeIntervalSeconds": 10})"), "SocialCashbackConfiguration");
    locator()->getControllers()->getSocialCashbackController()->tryInit();
    open(R"("LastRoundId": 1, "OpenedTime": "today")");
    told();
    const auto comeBackAfter = [](const char* seconds) {
        engine::NotificationCenter::sharedNotificationCenter()->postNotification("applicationBecomeActiveNotification",
                                                                                 engine::String::create(seconds));
    };
    // This first return is silent although it reaches the limit of 10 seconds, because the UI
    // state is not yet the mini game's. After that 9 is too short, and 10 itself is enough.
    comeBackAfter("10");
    screens->setUIState(UIState::SocialCashbackGame);
    comeBackAfter("9");
    EXPECT_EQ(told(), "");
    comeBackAfter("10");
    EXPECT_EQ(told(), "resume ");
    // The answer comes after the fixture has let go of the controller, and the restarter must
    // still hear of it.
    controller = nullptr;                                                     // its scene has gone
    for (std::size_t request = 0; request < java.requests.size(); ++request)  // others came back too
        if (call(request).method == "PlaySocialCashbackMiniGameRound")
            answer(request, R"({"Id": "table"})");
    EXPECT_EQ(told(), "resumed ");
}
