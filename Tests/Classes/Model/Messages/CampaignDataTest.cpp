/*
 * Checks the campaign controller and its data cache: progress towards goals, the timer, the
 * notices to listeners and the reading of client configuration. A campaign needs two halves, the
 * definition that define puts into the games bundle and the player's progress that play sends as a
 * player update. They may come in either order. A listener writes down what it hears, and the
 * clock is frozen, so time moves only when a test sets it.
 */
#include <gtest/gtest.h>

#include "Classes/Features/Campaigns/CampaignDataCacheImpl.h"
#include "Classes/Features/Campaigns/CampaignDataControllerImpl.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Parsers/CampaignDataParser.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Time/RealTimeClock.h"
#include "Engine/Base/Clock.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

using engine::String;

namespace {

engine::Dictionary* json(const std::string& text) {
    return CCJSONConverter::sharedConverter()->dictionaryFrom(text);
}

struct CampaignDataTest : testing::Test, SampleContent, GameServer {
    // Writes the notices down in the order they come; seconds stays -1 until the timer first
    // ticks.
    struct Counter : engine::Object, CampaignDataControllerListener {
        void onCampaignDataUpdated(CampaignDataCache*) override { heard += "data "; }
        void onCampaignFinished() override { heard += "finished "; }
        void onCampaignTimerTicked(double left) override { seconds = left; }
        std::string heard;
        double seconds = -1;
    };

    CampaignDataTest() {
        // The clock is frozen before any campaign exists, so that timers count from 1000. It is
        // shared, which is why the destructor has to thaw it for the tests that follow.
        engine::Clock::freeze(1000);
        locator()->getDeviceTypeRulePolicy()->setDeviceFamily(DeviceFamily::Android);
        controller->addListener(counter);
    }
    ~CampaignDataTest() override { engine::Clock::thaw(); }

    // The extra fields have to begin with a comma since they are added to an open object. A key
    // given again, such as Goals, takes the place of the default one.
    void define(const std::string& fields) {
        locator()->getGamesModel()->getGamesBundle()->setCampaignDataManager(CampaignDataManagerParser::parse(
            json(R"({"IsActive": true, "PlatformBitmap": 4, "Goals": [100, 250, 500], "GoalType": "Spins")" + fields +
                 "}")));
        // The definition was put into the bundle directly, so the controller has to be reset to
        // take it up with the current player.
        controller->reset(locator()->getActivePlayerService()->getActivePlayer());
    }
    /// The server sends the player with this progress.
    void play(const std::string& progress) {
        // The user id is the same each time, so a later call is an update of the same player. The
        // progress goes in twice, as the raw dictionary and as parsed data.
        auto* player = ZuvPlayer::create();
        player->setUserId(5);
        player->setCampaignDataDict(json(progress));
        player->setCampaignData(CampaignDataParser::parse(json(progress)));
        locator()->getActivePlayerService()->updateActivePlayer(player, false);
    }
    CampaignDataCache* cache() { return controller->getCampaignDataCache(); }
    // Hands out the notes and clears them, so each check sees only what came since the last one.
    std::string heard() { return std::exchange(counter->heard, ""); }
    static engine::Array* messages(std::initializer_list<int> ids, int seconds) {
        auto* list = engine::Array::create();
        for (int id : ids) {
            auto* message = EventMessage::create();
            message->setIdValue(id);
            message->setSecondsLeft(seconds);
            message->setData(EventMessageData::create());
            // The messages are bound to the campaign, which lets their seconds count for its
            // timer.
            message->getData()->setBindToCampaign(true);
            list->addObject(message);
        }
        return list;
    }

    StrongPointer<Counter> counter = engine::autoreleased(new Counter);
    // The cast reaches members of the implementation that the tests need, such as reset and
    // getTimer.
    CampaignDataControllerImpl* controller =
        dynamic_cast<CampaignDataControllerImpl*>(locator()->getControllers()->getCampaignDataController());
};

}  // namespace

TEST_F(CampaignDataTest, countsWhatIsLeftToTheGoal) {
    define("");
    // The lowest set bit of the map is the current goal: 6 is binary 110, so the index is 1. Its
    // window is 250 - 100 = 150, and 250 - 160 = 90 are left, a ratio of 0.6.
    play(R"({"CampaignBitMap": 6, "Spins": 160})");
    EXPECT_EQ(cache()->getCurrentGoalIndex(), 1);
    EXPECT_EQ(cache()->getGoalWindow(1), 150);
    EXPECT_EQ(cache()->getActionsCountToReachGoal(), 90);
    EXPECT_FLOAT_EQ(cache()->getCurrentGoalRemainRatio(), 0.6f);
    // 6000000000 does not fit into 32 bits; cut short or wrapped it could seem to be below the
    // goal of 500.
    play(R"({"CampaignBitMap": 4, "Spins": 6000000000})");
    EXPECT_EQ(cache()->getActionsCountToReachGoal(), 0);
    // Without a set bit the index is 31, beyond the last goal, and that counts as passed.
    play(R"({"CampaignBitMap": 0})");
    EXPECT_EQ(cache()->getCurrentGoalIndex(), 31);
    EXPECT_TRUE(cache()->isCampaignPassed());
    for (int index : {-1, 3})
        EXPECT_EQ(cache()->getGoalValue(index), 0);
}

TEST_F(CampaignDataTest, countsBetsInCoins) {
    define(R"(, "Goals": [1, 3], "GoalType": "CampaignTotalBet")");
    struct {
        long long coins;
        float left;
    } cases[] = {{1'500'000, 0.75f}, {1'000'000, 1}, {3'000'000, 0}, {3'000'001, 0}, {1'333'333, 0.83f}};
    // Goals are multiples of the required bet, so the second one runs from 1000000 to 3000000.
    // With 1500000 bet, 1500000 of 2000000 are left, which is 0.75. With 1333333 the share is
    // 0.8333, given with two decimals as 0.83, and beyond the goal it stays 0.
    for (auto [coins, left] : cases) {
        play(R"({"CampaignBitMap": 2, "CampaignRequiredTotalBet": 1000000, "CampaignTotalBet": )" +
             std::to_string(coins) + "}");
        EXPECT_FLOAT_EQ(cache()->getCurrentGoalRemainRatio(), left) << coins;
    }
}

TEST_F(CampaignDataTest, runsUntilItsTimeIsOver) {
    play(R"({"CampaignBitMap": 6, "SecondsSinceCampaignStartTime": 100})");
    // 100 of the 160 seconds have gone by, so 60 are left and the end is at 1060 on the frozen
    // clock.
    define(R"(, "SecondsLength": 160)");
    ASSERT_TRUE(controller->getTimer());
    EXPECT_EQ(controller->getTimer()->getSecondsLeft(true), 60);
    EXPECT_TRUE(controller->isCampaignAvailable());
    // This update does not say when the campaign started; the timer has to run on all the same.
    play(R"({"CampaignBitMap": 6})");
    EXPECT_EQ(heard(), "data data ") << "a player who was there before is reported twice";
    engine::Clock::freeze(1050);
    frame();
    EXPECT_EQ(counter->seconds, 10);
    engine::Clock::freeze(1060);
    frame();
    EXPECT_EQ(heard(), "finished ");
    EXPECT_FALSE(controller->isCampaignAvailable());
    // The campaign is over, so another update must neither report data nor start it again.
    play(R"({"CampaignBitMap": 6})");
    EXPECT_EQ(heard(), "") << "said once";
}

TEST_F(CampaignDataTest, theLatestMessageTimesIt) {
    play(R"({"CampaignBitMap": 6})");
    // A message alone starts no timer; it takes a defined campaign as well.
    controller->onEventMessagesArrived(nullptr, messages({1}, 30));
    EXPECT_FALSE(controller->getTimer()) << "there is no campaign";
    define("");
    controller->onEventMessagesArrived(nullptr, messages({1, 2}, 30));
    ASSERT_TRUE(controller->getTimer());
    EXPECT_EQ(controller->getTimer()->getSecondsLeft(true), 30);
    // The timer is already running, and the 90 seconds of this message leave it at 30.
    controller->onEventMessagesArrived(nullptr, messages({3}, 90));
    EXPECT_EQ(controller->getTimer()->getSecondsLeft(true), 30);
}

TEST_F(CampaignDataTest, turnsAreReadOnce) {
    using namespace DynamicTemplateControllers::Campaign::BaseModel;
    auto* configurations = GameConfigurationsBundle::create();
    configurations->setProperties(engine::Dictionary::create());
    const char* turns = R"({"Turns": [{"StartPosition": 2, "RewardType": "Credits", "RewardValue": 50}, 7, {}]})";
    // Only the first entry is usable: 7 is no object and {} has no fields. Both are left out
    // without spoiling the list.
    configurations->getProperties()->setObject(String::create(turns), "board");
    locator()->getGamesModel()->getGamesBundle()->setGameConfigurationsBundle(configurations);
    define("");
    const auto* flow = cache()->getCampaignClientConfiguration<TurnData, JsonReadable>("board");
    ASSERT_TRUE(flow);
    const auto& entries = flow->getValue().first;
    ASSERT_EQ(entries.size(), 1u);
    EXPECT_EQ(entries[0].data.StartPosition, 2);
    // The entry names no final position, so it keeps the default of -1.
    EXPECT_EQ(entries[0].data.FinalPosition, -1);
    EXPECT_EQ(entries[0].reward.getRewardValue(), 50);
    // The second call has to return the same object, not a new reading. The extra parentheses keep
    // the macro from splitting its arguments at the comma between the template types.
    EXPECT_EQ(flow, (cache()->getCampaignClientConfiguration<TurnData, JsonReadable>("board")));
    EXPECT_FALSE((cache()->getCampaignClientConfiguration<TurnData, JsonReadable>("missing")));
}
