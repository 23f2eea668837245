/*
 * Checks that the reward for a watched advert is asked of the game server until an answer has
 * come, goes to nobody but the player who earned it, and outlasts the AdRewards object that asked
 * for it. A test logs a player in, watches an advert and then calls asked(), which both collects
 * and answers the outstanding requests. Between those calls wait() lets time pass in frames of one
 * second.
 */
#include "Classes/Server/AdRewards.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Engine/Base/Clock.h"
#include "Engine/Files/UserDefault.h"
#include "Tests/Classes/Server/GameServer.h"

using engine::String;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct AdRewardsTest : testing::Test, GameServer {
    // The tests count one request for one lost answer; a silent resend would land in the loop of
    // asked() and be counted too.
    AdRewardsTest() { configuration->setRequestRetrySilentAttempts(1); }
    ~AdRewardsTest() override {
        // The user defaults are shared and outlive the fixture, so what one test leaves under this
        // key must not reach the next.
        engine::UserDefault::sharedUserDefault()->setStringForKey("STORED_AD_REWARDS_KEY", "");
    }

    void login(int userId) {
        auto* player = ZuvPlayer::create();
        player->setUserId(userId);
        locator()->getActivePlayerService()->updateActivePlayer(player, false);
        // Comes after the player is made active, since kept rewards are asked for on behalf of
        // whoever is logged in.
        rewards->settleKept();
    }
    void watch(const char* token) {
        auto* advert = EventMessageData::create();
        advert->setAdChannelId(3);
        advert->setInternalToken(String::create(token));
        rewards->settle(advert);
    }
    static constexpr const char *paid = R"({"UserId": 1, "Credits": 5})", *refused = "null", *lost = nullptr;
    /// The requests for rewards since the last question; each is answered so.
    std::vector<std::string> asked(const char* reply) {
        std::vector<std::string> requests;
        // The size is read anew in each round, because an answer runs a frame in which a further
        // request may be sent. The position survives the call, so no request is answered twice.
        for (; seen < java.requests.size(); ++seen) {
            if (call(seen).method == "SettleAdReward")
                requests.push_back(call(seen).parameters);
            if (reply)
                answer(seen, reply);
            else
                fail(seen);
        }
        return requests;
    }
    static void wait(int seconds) {
        for (int second = 0; second < seconds; ++second)
            frame(1);
    }

    StrongPointer<AdRewards> rewards = engine::autoreleased(new AdRewards);
    std::size_t seen = 0;
};

}  // namespace

TEST_F(AdRewardsTest, asksUntilTheServerHasHeard) {
    login(1);
    watch("a");
    EXPECT_THAT(asked(lost), ElementsAre(R"([3,"a",""])"));
    wait(20);
    EXPECT_THAT(asked(paid), ElementsAre(R"([3,"a",""])"));
    EXPECT_EQ(locator()->getActivePlayerService()->getActivePlayer()->getCredits(), 5);
    wait(60);
    EXPECT_THAT(asked(paid), IsEmpty());
}

TEST_F(AdRewardsTest, givesARewardToNobodyElse) {
    login(1);
    watch("a");
    // The result is of no interest here, but the call has to fail the request so that the reward
    // stays kept.
    asked(lost);
    login(2);
    wait(60);
    EXPECT_THAT(asked(paid), IsEmpty());
    rewards = engine::autoreleased(new AdRewards);  // the program was ended meanwhile
    login(2);
    EXPECT_THAT(asked(paid), IsEmpty());
    login(1);
    EXPECT_THAT(asked(paid), ElementsAre(R"([3,"a",""])"));
}

TEST_F(AdRewardsTest, asksAgainInTheNextSessionWhenItIsRefused) {
    constexpr double month = 30 * 24 * 60 * 60;
    engine::Clock::freeze(1500000000);
    login(1);
    watch("a");
    EXPECT_THAT(asked(refused), ElementsAre(R"([3,"a",""])"));
    wait(60);
    EXPECT_THAT(asked(refused), IsEmpty());
    engine::Clock::advance(month + 1);
    // A month and a second later the first new session still asks once; after that refusal the
    // second one asks no more.
    for (const std::size_t requests : {1u, 0u}) {
        rewards = engine::autoreleased(new AdRewards);
        login(1);
        EXPECT_EQ(asked(refused).size(), requests) << "not for ever";
    }
    engine::Clock::thaw();
}
