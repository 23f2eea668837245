/*
 * Plays both sides of the social service: a test calls it as the game would, answers in the place
 * of the Java layer or the game server, and compares what the caller noted with a short string.
 * Messages to the platform collect in java.messages and requests to the server in java.requests,
 * so a test can also check that nothing was sent. Caller joins its callbacks into one text, which
 * makes their order and number count as much as their content.
 */
#include "Classes/Server/Social/SocialService.h"

#include <gtest/gtest.h>

#include "Classes/Model/SmallEntities.h"
#include "Classes/Model/Social/GameUserShort.h"
#include "Classes/Server/Social/MailComposerUtils.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Engine/Scheduler/Scheduler.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

using engine::Array;
using engine::String;
using Code = SocialServiceCompleteCode;

namespace {

struct SocialServiceTest : testing::Test, SampleContent, GameServer {
    struct Caller : engine::Object {
        // Grows until take() empties it, so a callback that comes twice or at the wrong time shows
        // up in the next comparison.
        std::string answers;
        StrongPointer<Array> friends;
        void note(Code code) { answers += std::to_string(static_cast<int>(code)); }
        // A missing token is noted as "-", which tells a failure such as "3-" from a login such as
        // "1t".
        void connected(Code code, String* token, String*) {
            note(code);
            answers += token ? token->getText() : "-";
        }
        void gotFriends(Code code, Array* list) {
            note(code);
            friends = list;
        }
        // Reads id without a check and so relies on a text coming with failures too; there it is
        // the error message.
        void sent(Code code, String* id, Array*) {
            note(code);
            answers += id->getText();
        }
        void checked(bool ready) { answers += ready ? "ready" : "none"; }
        // Notes success and kind as two digits, then the placement, then "!" if an end value came.
        // A successful interstitial in Lobby without an end value gives "11Lobby".
        void watched(bool success, bool isInterstitial, String* placement, String*, String*, String*, String* end) {
            answers += engine::format("%d%d", success, isInterstitial);
            answers += placement->getText() + (end ? "!" : "");
        }
        void tick(float) { answers += "."; }
        std::string take() { return std::exchange(answers, {}); }
    };
    StrongPointer<Caller> caller = engine::autoreleased(new Caller);
    SocialService* social = IocContainer::sharedInstance()->getSocialService();

    // The parameters are pasted in unquoted and have to be valid JSON themselves. The frame
    // stepped afterwards lets scheduled work run before the test looks at the results.
    void reply(const std::string& message, const std::string& parameters) {
        JavaLayer::say(R"({"calling_method_name":")" + message + R"(","calling_method_params":)" + parameters + "}");
        frame();
    }
};

}  // namespace

TEST_F(SocialServiceTest, everyLoginIsAnswered) {
    // The error "cancelled" gives code 3, while another error or an answer without data gives 2.
    const struct {
        const char* answer;
        const char* expected;
    } cases[] = {
        {R"({"error":"cancelled"})", "3-"},
        {R"({"error":"x"})", "2-"},
        {R"({"other":"x"})", "2-"},
        {R"({"data":{"accessToken":"t","userId":"u"}})", "1t"},
    };
    // The login that succeeds comes last, because the checks after the loop read the settings it
    // leaves behind.
    for (const auto& [answer, expected] : cases) {
        social->connectToFacebook(caller, &Caller::connected);
        social->connectToFacebookRequested();
        reply("connectToNativeFacebook", answer);
        EXPECT_EQ(caller->take(), expected) << answer;
        EXPECT_FALSE(social->isConnecting());
    }
    EXPECT_TRUE(SettingsManager::isUserConnectedToFacebook());
    EXPECT_EQ(SettingsManager::getRestoredSCNMemberKey()->getText(), "u");
}

TEST_F(SocialServiceTest, friendsAreKnownByTheirPictures) {
    social->getFacebookFriends(caller, &Caller::gotFriends);
    // The first user id is taken from the picture's file name, 123456 out of "123456_abc.jpg", and
    // not from the "id" of 7. The second friend has no picture and gets 1, not 8. With no last
    // name sent, the full name keeps its trailing blank.
    reply("getFacebookFriends", R"({"success":"1","result":{"data":[
        {"first_name":"Ann","id":"7","picture":{"data":{"url":"http://p.example/a/123456_abc.jpg"}}},{"id":"8"}]}})");
    ASSERT_TRUE(caller->friends);
    EXPECT_EQ(caller->friends->at<GameUserShort>(0)->getUserId(), 123456);
    EXPECT_EQ(caller->friends->at<GameUserShort>(0)->getFullName()->getText(), "Ann ");
    EXPECT_EQ(caller->friends->at<GameUserShort>(1)->getUserId(), 1);
}

TEST_F(SocialServiceTest, giftsTellHowTheyWent) {
    social->sendGiftToFacebookFriends(Array::create(), Array::create(), caller, &Caller::sent);
    reply("sendGiftToFacebookFriends", R"({"requestId":"r1","friendIs":["5"]})");
    EXPECT_EQ(caller->take(), "1r1");
    social->sendGiftToFacebookFriends(Array::create(), Array::create(), caller, &Caller::sent);
    // An error outweighs the "cancelled" beside it: the code is 2, and the error text arrives
    // where the request id would be.
    reply("sendGiftToFacebookFriends", R"({"error":"no","cancelled":"1"})");
    EXPECT_EQ(caller->take(), "2no");
}

TEST_F(SocialServiceTest, feedActionsFollowEachOther) {
    auto* actions = Array::create();
    for (const char* url : {"first", "second"}) {
        auto* action = SCNAction::create();
        action->setUrl(String::create(url));
        actions->addObject(action);
    }
    // Keeps the array alive over the frames that reply() steps. The service takes the actions out
    // of this very array, which is why it is empty at the end.
    const StrongPointer<Array> held = actions;
    social->sendSCNGraphActions(actions);
    EXPECT_NE(java.messages.back().find("first"), std::string::npos);
    reply("sendSCNGraphAction", "{}");
    // The second action goes out only after the first has been answered, even if that answer is
    // empty.
    EXPECT_NE(java.messages.back().find("second"), std::string::npos);
    reply("sendSCNGraphAction", "{}");
    EXPECT_TRUE(held->isEmpty());
}

TEST_F(SocialServiceTest, sharedPostsNeedNoPermission) {
    configuration->setFBShareDisabled(true);
    const std::size_t before = java.messages.size();
    // With sharing disabled the caller gets code 1 at once, without a frame and without a message
    // to Java.
    social->checkForPublishPermissions(caller, &Caller::note);
    EXPECT_EQ(caller->take(), "1");
    EXPECT_EQ(java.messages.size(), before);
}

TEST_F(SocialServiceTest, theSupportLearnsOfTheDevice) {
    MailComposerUtils::createEmailToCustomerSupport(nullptr, String::create("Help"));
    EXPECT_NE(java.messages.back().find("openNativeMailComposer"), std::string::npos);
    EXPECT_NE(java.messages.back().find("Help<br"), std::string::npos);
    EXPECT_NE(java.messages.back().find("Android Phone not available"), std::string::npos);
}

TEST_F(SocialServiceTest, onlyTheLatestStoryIsPublished) {
    IocContainer::sharedInstance()->getLocalizer()->initialize();
    SettingsManager::setUserConnectedToFacebook(true, nullptr, nullptr);
    social->shareGameCoupon("unknownStory", 5);
    EXPECT_TRUE(java.requests.empty());
    // This is request 0 and the next story is request 1. Starting the second story reports the
    // first as "Feed-Cancel", and the late answer to request 0 then publishes nothing.
    social->shareSpecialBonus(1500);
    social->shareCoupon("bingoInGameJackpotPublish", "Bingo!", "/bingo.jpg");
    EXPECT_NE(java.messages.back().find("Feed-Cancel"), std::string::npos);
    // Cleared so that the count of one further down covers just what the answers set off.
    java.messages.clear();
    answer(0, R"({"CouponId": 1, "Guid": "g1", "Coupon": {"Name": "SpecialBonusCollectedPublish"}})");
    EXPECT_TRUE(java.messages.empty());
    // The server is asked for the coupon without the "bingo" prefix, whereas the link and the feed
    // report keep the full story name.
    EXPECT_EQ(call(1).parameters, R"(["InGameJackpotPublish"])");
    answer(1, R"({"CouponId": 2, "UserId": 3, "Guid": "g2", "Coupon": {
                  "Name": "InGameJackpotPublish", "RepetitionsLimit": 10, "RewardType": "Credits",
                  "RewardValue": 2000}})");
    ASSERT_EQ(java.messages.size(), 1u);
    for (const char* part :
         {"shareGameEvent", "Bingo!", "/bingo.jpg", "_Story_bingoInGameJackpotPublish&mvp_coupon_id=2",
          "The first 10 friends get 2,000 coins"})
        EXPECT_NE(java.messages.back().find(part), std::string::npos) << part << " in " << java.messages.back();
    reply("shareGameEvent", R"({"success":"1"})");
    EXPECT_NE(java.messages.back().find("Feed-Success"), std::string::npos);
    EXPECT_NE(java.messages.back().find("bingoInGameJackpotPublish"), std::string::npos);
}

TEST_F(SocialServiceTest, theGameStandsStillDuringAnAdvertisement) {
    // An interval of 0 means a tick in each frame, so every "." stands for a frame in which the
    // game ran.
    engine::Director::sharedDirector()->getScheduler()->scheduleSelector(&Caller::tick, caller, 0, false);
    social->checkVideoAds(true, caller, &Caller::checked);
    reply("checkVideoAd", R"({"result":"success"})");
    EXPECT_EQ(caller->take(), "ready.");
    social->loadVideoAds(true, nullptr, caller, &Caller::watched);
    // The repeated call must neither add a second callback nor hold the game longer: one reply
    // gives a single "11Lobby" and the ticks resume in the same frame.
    social->loadVideoAds(true, nullptr, caller, &Caller::watched);
    frame();
    EXPECT_EQ(caller->take(), "");
    reply("showAd", R"({"result":"success","placementName":"Lobby"})");
    EXPECT_EQ(caller->take(), "11Lobby.");
}
