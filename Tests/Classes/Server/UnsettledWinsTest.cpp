/*
 * Checks how wins whose delivery was never confirmed are asked for again. Rounds are noted per
 * player and zone; settle() sends a request for one that is due and returns true as long as the
 * current player has something open. The tests answer or fail these requests by index and read the
 * traffic through asked().
 */
#include "Classes/Server/UnsettledWins.h"

#include <gtest/gtest.h>

#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Parsers/GamesBundleParser.h"
#include "Classes/Model/Parsers/PlayerParser.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/GameEngine.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

namespace {

/// A player in the lobby who has played two games.
struct UnsettledWinsTest : testing::Test, SampleContent, GameServer {
    static constexpr int alice = 4, bob = 5;
    static constexpr const char* settled = R"({"Player": {"UserId": 4}})";

    UnsettledWinsTest() {
        // Lets a single fail() end a request, so that the next one seen by asked() comes from
        // settle() and not from a retry.
        configuration->setRequestRetrySilentAttempts(1);
        locator()->getGamesModel()->updateGamesBundle(GamesBundleParser::parse(
            R"({"GameZones": [{"ZoneId": 7, "Name": "wheel"}, {"ZoneId": 8, "Name": "board"}]})"));
        logIn(alice);
    }
    static void logIn(int player) {
        auto* entity = ZuvPlayer::create();
        entity->setUserId(player);
        locator()->getActivePlayerService()->updateActivePlayer(entity, false);
    }
    /// What the server has been asked since the last call.
    std::string asked() {
        // Starts where the previous call stopped, so an empty result means that nothing was sent
        // in between.
        std::string calls;
        for (; heard < java.requests.size(); ++heard)
            calls += call(heard).method + call(heard).parameters + " ";
        return calls;
    }

    UnsettledWins* wins = locator()->getGameEngine()->getUnsettledWins();
    std::size_t heard = 0;
};

}  // namespace

TEST_F(UnsettledWinsTest, areSettledOneByOneUntilTheServerAnswers) {
    EXPECT_FALSE(wins->settle()) << "nothing is lost";
    wins->expectReward({alice, 7});
    EXPECT_TRUE(wins->settle());
    EXPECT_EQ(asked(), "SettleGameLotteryReward[7] ");
    EXPECT_TRUE(wins->settle()) << "the answer to who asks for the player now may lack the win";
    EXPECT_EQ(asked(), "");
    fail(0);
    EXPECT_TRUE(wins->settle());
    EXPECT_EQ(asked(), "SettleGameLotteryReward[7] ");
    answer(1, settled);
    EXPECT_FALSE(wins->settle());
}

TEST_F(UnsettledWinsTest, ofBonusGamesCountOnceThePlayerHasSeenThem) {
    const UnsettledWins::Round round{alice, 7};
    wins->sendPick(round);
    // The server's answer to the pick never came, but the round stays out of settle() until
    // endBonus() is called.
    wins->endPick(round, Outbox::Answer::Unheard, true);
    EXPECT_FALSE(wins->settle()) << "he may come back to it";
    wins->endBonus(round);
    EXPECT_TRUE(wins->settle());
    EXPECT_EQ(asked(), "ForcedFinishRound[7] ");
    fail(0);
    EXPECT_TRUE(wins->hasLostBonus(round));
    // Entering the round takes the lost bonus off the list, as it can be played on in the game.
    wins->enter(round);
    EXPECT_FALSE(wins->settle()) << "the game offers it again";
}

TEST_F(UnsettledWinsTest, waitForTheirPlayer) {
    wins->expectReward({alice, 7});
    logIn(bob);
    EXPECT_FALSE(wins->settle());
    logIn(alice);
    wins->enter({alice, 7});
    EXPECT_FALSE(wins->settle()) << "the open game sees to its own";
    wins->leave();
    EXPECT_TRUE(wins->settle());
    logIn(bob);
    // The answer arrives while bob is logged in and must not clear alice's win, which is therefore
    // still open when she returns.
    answer(0, settled);  // in his session
    EXPECT_FALSE(wins->settle());
    logIn(alice);
    EXPECT_TRUE(wins->settle());
}
