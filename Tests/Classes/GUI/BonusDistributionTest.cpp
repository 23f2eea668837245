/*
 * Opens the bonus distribution popup through the GUI manager and checks its reward list, its arrow
 * buttons and its settlement. The fixture makes player 1 active with 100 credits; present() wraps
 * the given amounts in a message, shows the popup and runs one second of frames. A test then calls
 * the popup's actions directly, runs more frames with play(), and reads the buttons, the recorded
 * server request or the player's credits.
 */
#include <gtest/gtest.h>

#include "Classes/Features/BonusDistribution/BonusDistributionPopupLayers.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/PunchReward.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Engine/Input/KeypadDispatcher.h"
#include "Engine/Nodes/Scene.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

using engine::String;

namespace {

struct BonusDistribution : testing::Test, SampleContent, GameServer {
    engine::Director* director = engine::Director::sharedDirector();

    BonusDistribution() {
        locator()->getLocalizer()->initialize();
        director->runWithScene(engine::Scene::create());
        auto* player = ZuvPlayer::create();
        player->setUserId(1);
        player->setCredits(100);
        locator()->getActivePlayerService()->updateActivePlayer(player, false);
    }
    // Runs before the bases are destroyed, so the popups go while the content and the server still
    // exist.
    ~BonusDistribution() override { director->popAllPopups(0); }

    /// With rewards of so many punches each, which don't fly.
    AbstractBonusDistributionPopupLayer* present(const char* type, std::initializer_list<double> amounts) const {
        constexpr int punches = 8;
        auto* message = EventMessage::create();
        message->setData(EventMessageData::create());
        message->getData()->setType(String::create("BonusDistribution"));
        message->getData()->setDistributionType(String::create(type));
        message->getData()->setDistributionKey(String::create("key"));
        // Six lines whatever the number of rewards; the "Support" popup with four rewards is
        // expected to show the first four.
        message->getData()->setMessageBody(String::create("1\n2\n3\n4\n5\n6"));
        auto* rewards = engine::Array::create();
        for (const double amount : amounts) {
            auto* reward = PunchReward::create();
            reward->setRewardTypeID(punches);
            reward->setRewardTypeString(String::create("Punches"));
            reward->setRewardType(RewardType::Punches);
            reward->setAmount(amount);
            rewards->addObject(reward);
        }
        message->getData()->setRewards(rewards);
        locator()->getGUIManager()->presentBonusDistributionPopupLayer(message, nullptr);
        play(1);
        // The cast gives null when the popup is of another type, so a test can assert on the
        // result.
        return dynamic_cast<AbstractBonusDistributionPopupLayer*>(director->getPopupsQueue()->objectAtIndex(0));
    }
    static void play(float seconds) {
        // Twenty frames whatever the time: play(1) makes steps of 0.05 seconds, play(8) steps of
        // 0.4.
        for (int i = 0; i < 20; ++i)
            frame(seconds / 20);
    }
    static std::string arrows(const AbstractBonusDistributionPopupLayer* popup) {
        // Both enabled gives "lessmore", neither gives an empty string.
        return std::string(popup->getLessArrowButton()->isEnabled() ? "less" : "") +
               (popup->getMoreArrowButton()->isEnabled() ? "more" : "");
    }
    int popups() const { return static_cast<int>(director->getPopupsNumber()); }
};

}  // namespace

TEST_F(BonusDistribution, beginsAtTheTopOfALongList) {
    // The zero amount is dropped, so six amounts leave five rewards.
    auto* popup = present("Distribution", {1, 2, 0, 3, 4, 5});
    ASSERT_TRUE(popup);
    EXPECT_EQ(popup->getRewards()->count(), 5u);
    EXPECT_EQ(arrows(popup), "more");
    popup->moreAction(nullptr);
    play(0.3f);
    EXPECT_EQ(arrows(popup), "lessmore");
    popup->moreAction(nullptr);
    play(0.3f);
    popup->moreAction(nullptr);
    play(0.3f);
    EXPECT_EQ(arrows(popup), "less");
}

TEST_F(BonusDistribution, showsThreeCellsOfTheStrip) {
    // This type opens at the other end: less is enabled first, and with four rewards a single step
    // leaves just more.
    auto* popup = present("Support", {1, 2, 3, 4});
    ASSERT_TRUE(popup);
    EXPECT_STREQ(popup->getMessageBodyLabel()->getString(), "1\n2\n3\n4");
    EXPECT_EQ(arrows(popup), "less");
    popup->lessAction(nullptr);
    play(0.3f);
    EXPECT_EQ(arrows(popup), "more");
    EXPECT_FALSE(present("Support", {1, 2})->getLessArrowButton()->isVisible());
}

TEST_F(BonusDistribution, endsWithItsSettlementAlone) {
    // A reply of null changes no credits, yet the popup must close all the same.
    struct {
        const char* answer;
        double credits;
    } cases[] = {{R"({"UserId":1,"Credits":700,"Rank":"3"})", 700}, {"null", 100}};
    for (const auto& [reply, credits] : cases) {
        // The first case ends with 700 credits, so the second needs its 100 back.
        locator()->getActivePlayerService()->getActivePlayer()->setCredits(100);
        auto* popup = present("Distribution", {2});
        // The back key must not close the popup while the reward is unsettled.
        director->getKeypadDispatcher()->backClicked();
        ASSERT_EQ(popups(), 1);
        popup->rollAction(nullptr);
        // Requests pile up over the cases, so the one sent by rollAction is the last.
        const auto last = java.requests.size() - 1;
        EXPECT_EQ(call(last).method, "SettleBonusDistributionList");
        EXPECT_EQ(call(last).parameters, R"(["key"])");
        answer(last, reply);
        play(8);
        EXPECT_EQ(popups(), 0) << reply;
        EXPECT_EQ(locator()->getActivePlayerService()->getActivePlayer()->getCredits(), credits) << reply;
    }
}
