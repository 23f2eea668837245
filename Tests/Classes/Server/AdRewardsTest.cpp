#include "Classes/Server/AdRewards.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Engine/Files/UserDefault.h"
#include "Tests/Classes/Server/GameServer.h"

using engine::String;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct AdRewardsTest : testing::Test, GameServer {
    AdRewardsTest() { configuration->setRequestRetrySilentAttempts(1); }
    ~AdRewardsTest() override {
        engine::UserDefault::sharedUserDefault()->setStringForKey("STORED_AD_REWARDS_KEY", "");
    }

    void login(int userId) {
        auto* player = ZuvPlayer::create();
        player->setUserId(userId);
        locator()->getActivePlayerService()->updateActivePlayer(player, false);
        rewards->settleKept();
    }
    void watch(const char* token) {
        auto* advert = EventMessageData::create();
        advert->setAdChannelId(3);
        advert->setInternalToken(String::create(token));
        rewards->settle(advert);
    }
    /// The requests for rewards since the last question; each is answered.
    std::vector<std::string> asked(bool isConnected) {
        std::vector<std::string> requests;
        for (; seen < java.requests.size(); ++seen) {
            if (call(seen).method == "SettleAdReward")
                requests.push_back(call(seen).parameters);
            if (isConnected)
                answer(seen, R"({"UserId": 1, "Credits": 5})");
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
    EXPECT_THAT(asked(false), ElementsAre(R"([3,"a",""])"));
    wait(20);
    EXPECT_THAT(asked(true), ElementsAre(R"([3,"a",""])"));
    EXPECT_EQ(locator()->getActivePlayerService()->getActivePlayer()->getCredits(), 5);
    wait(60);
    EXPECT_THAT(asked(true), IsEmpty());
}

TEST_F(AdRewardsTest, givesARewardToNobodyElse) {
    login(1);
    watch("a");
    asked(false);
    login(2);
    wait(60);
    EXPECT_THAT(asked(true), IsEmpty());
    rewards = engine::autoreleased(new AdRewards);  // the program was ended meanwhile
    login(2);
    EXPECT_THAT(asked(true), IsEmpty());
    login(1);
    EXPECT_THAT(asked(true), ElementsAre(R"([3,"a",""])"));
}
