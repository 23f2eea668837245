/*
 * Checks in which order the messenger speaks to the server: whatever is still owed for the last
 * round goes out before a new spin. Game stands in for the sender and writes the answers down as
 * words, while asked() lists the methods called since it was last used. The tests answer or fail
 * the latest request by hand and move the time on with frame().
 */
#include "Classes/Play/Rounds/SpinMessenger.h"

#include <gtest/gtest.h>

#include "Classes/Model/Games/GameZone.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/GameEngine.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

namespace {

/// A game of which only the way to the server counts.
struct SpinMessengerTest : testing::Test, SampleContent, GameServer {
    struct Game : engine::Object, SpinMessenger::Sender {
        LotteryMessage* describeSpin() override { return LotteryMessage::create(zone, 10, 5, nullptr); }
        void spinAnswered(PlayLotteryResult* result, engine::Dictionary*) override {
            news += result->isSuccess() ? "spin " : "failure ";
        }
        void settlementAnswered(SettleGameLotteryRewardResult*) override {}
        bool isResting() const override { return rests; }
        void balanceCorrected() override { news += "balance "; }

        StrongPointer<GameZone> zone = GameZone::create();
        std::string news;
        bool rests = false;
    };

    SpinMessengerTest() {
        configuration->setRequestRetrySilentAttempts(1);
        auto* player = ZuvPlayer::create();
        player->setUserId(4);
        locator()->getActivePlayerService()->updateActivePlayer(player, false);
        game->zone->setZoneId(7);
        messenger->enterGame();
    }
    /// What the server has been asked since the last call.
    std::string asked() {
        std::string methods;
        for (; heard < java.requests.size(); ++heard)
            methods += call(heard).method + " ";
        return methods;
    }
    std::string news() const { return std::exchange(game->news, ""); }
    void answerLast(const std::string& text) { answer(java.requests.size() - 1, text); }
    void failLast() { fail(java.requests.size() - 1); }

    static constexpr const char* player = R"({"Player": {"UserId": 4, "Credits": 90}})";
    StrongPointer<Game> game = engine::autoreleased(new Game);
    // Declared after game, because members are initialised in this order and the messenger needs
    // both the game and its zone.
    StrongPointer<SpinMessenger> messenger = SpinMessenger::create(game->zone, game);
    std::size_t heard = 0;
};

}  // namespace

TEST_F(SpinMessengerTest, sendsNoSpinBeforeTheServerKnowsOfTheLastOne) {
    messenger->playSpin();
    EXPECT_EQ(asked(), "PlayLottery ");
    answerLast(R"({"WinValue": 5})");
    EXPECT_EQ(news(), "spin ");

    messenger->settleSpin();
    messenger->playSpin();
    EXPECT_EQ(asked(), "SettleGameLotteryReward ");
    failLast();
    EXPECT_EQ(asked(), "");
    EXPECT_EQ(news(), "failure ") << "the player can try again";

    // The settlement that failed is sent once more, and the spin follows only when it has been
    // answered.
    messenger->playSpin();
    EXPECT_EQ(asked(), "SettleGameLotteryReward ");
    answerLast(player);
    EXPECT_EQ(asked(), "PlayLottery ");
}

// The failed pick leaves the bonus open on the server, so ForcedFinishRound must be answered
// before PlayLottery goes out.
TEST_F(SpinMessengerTest, endsABonusGameWhosePicksAreLostBeforeTheNextSpin) {
    locator()->getGameEngine()->settleBonus(7, 1, 0, false, nullptr);
    failLast();
    messenger->endBonus();
    asked();
    messenger->playSpin();
    EXPECT_EQ(asked(), "ForcedFinishRound ");
    answerLast("{}");
    EXPECT_EQ(asked(), "PlayLottery ");
}

// Two things must hold before PullGamePlayer is sent: the game rests and no settlement is open.
// Rest alone first brings the failed settlement again, and after the player has been fetched once
// no further request follows.
TEST_F(SpinMessengerTest, asksForThePlayerOnceHeRestsAndTheServerKnowsAll) {
    constexpr float untilItLooks = 5.1f, untilItTriesAgain = 20.1f;
    messenger->settleSpin();
    failLast();
    asked();
    frame(untilItTriesAgain);
    EXPECT_EQ(asked(), "") << "he has still to see some of his coins";
    game->rests = true;
    frame(untilItLooks);
    EXPECT_EQ(asked(), "SettleGameLotteryReward ");
    frame(untilItLooks);
    EXPECT_EQ(asked(), "") << "the answer would lack the win";
    answerLast(player);
    frame(untilItLooks);
    EXPECT_EQ(asked(), "PullGamePlayer ");
    answerLast(R"({"UserId": 4, "Credits": 90})");
    EXPECT_EQ(news(), "balance ");
    frame(untilItLooks);
    EXPECT_EQ(asked(), "");
}
