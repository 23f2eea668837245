/*
 * Checks the helpers that decide which campaign or challenge a counter or message belongs to, and
 * those that fill in mission labels, take the welcome bonus out of the balance and tint sprites.
 * The fixture registers a fake campaign and a fake set of two challenges as the services that the
 * helpers find. Each fake notes the reason it was asked to show its message for, so a test can see
 * which of them was reached. The last test draws real pixels and uses the screen fixture instead.
 */
#include "Classes/Features/BoosterMultiplier/BoosterMultiplierUtils.h"
#include "Classes/Features/BoosterMultiplier/MissionEntity.h"
#include "Classes/Features/Campaigns/CampaignUtils.h"
#include "Classes/Features/Challenges/CampaignAdapters.h"
#include "Classes/Features/Challenges/ChallengesDataControllerImpl.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/DynamicPopups/WelcomeBonusUtils.h"
#include "Classes/Model/Messages/CampaignData.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/ZuvPlayer.h"
#include "Classes/Utils/Nodes/SpriteUtils.h"
#include "Classes/Utils/Objects/LazyService.h"
#include "Engine/Base/Clock.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"
#include "Tests/Classes/GUI/GUIStage.h"
#include "Tests/Engine/Render/Screen.h"

using namespace engine;

namespace {

using Challenges::CampaignAdapters::ChallengeDataCache;
using Challenges::CampaignAdapters::PuppetCampaignController;
using Challenges::Model::ChallengeProfile;

/// A campaign, which has a counter once it was given one.
struct Campaign : PuppetCampaignController {
    Campaign() {
        // The challenge has to be in the cache before the controller is initialised with it.
        progress->setChallenge(ChallengeProfile::create());
        init(progress);
    }
    void showCounter() {
        progress->getChallenge()->setIndicatorEnabled(true);
        progress->getChallenge()->setIndicatorPath(String::create("counter"));
        // The reset comes last, so that the cache works out its counter from the new values.
        progress->reset();
    }
    void showInfoMessage(EventMessageShowReason reason) override { shownFor = static_cast<int>(reason); }
    // Available exactly while the cache has a counter, which makes showCounter() the switch for
    // both.
    bool isCampaignAvailable() override { return progress->getCampaignCounter(); }

    StrongPointer<ChallengeDataCache> progress = ChallengeDataCache::create();
    // Stays -1 until a message was shown, and then holds the last reason as a number.
    int shownFor = -1;
};

/// Challenge 1 is the offer of a new one, challenge 2 has the counter.
struct Challenges12 : Challenges::DataControllerImpl {
    Challenges12() {
        auto* offer = CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"MissionType": "NewChallenge"})");
        for (int id : {1, 2}) {
            auto* profile = ChallengeProfile::create();
            profile->setId(id);
            profile->setClientConfiguration(id == 1 ? offer : nullptr);
            all->addObject(profile);
        }
    }
    // The ids begin at 1 and the array at 0, so 1 and 2 are the valid ids.
    ChallengeProfile* getChallenge(long long id) override { return all->at<ChallengeProfile>(id - 1); }
    Array* getAllChallenges() override { return all; }
    long long getCounterChallengeID() override { return 2; }
    // Challenge 1 has no controller, nor has any unknown id.
    CampaignDataController* getCampaignController(long long id) override { return id == 2 ? second : nullptr; }

    StrongPointer<Array> all = Array::create();
    StrongPointer<Campaign> second = autoreleased(new Campaign);
};

struct FeatureUtils : GUIStage {
    FeatureUtils() {
        // The clock stands still, so that a mission's remaining time can be compared to the
        // second.
        Clock::freeze(1000);
        LazyService<CampaignDataController>::make([this] { return campaign; });
        LazyService<Challenges::DataController>::make([this] { return challenges; });
    }
    // The clock is shared, and a later test would find it frozen otherwise.
    ~FeatureUtils() override { Clock::thaw(); }

    Campaign* campaign = new Campaign;  // the service locator's
    Challenges12* challenges = new Challenges12;
};

}  // namespace

TEST_F(FeatureUtils, challengesHaveTheCounterWhileTheCampaignHasNone) {
    // The campaign has no counter yet, so the choice falls to the challenge named by
    // getCounterChallengeID().
    EXPECT_EQ(CampaignUtils::getCounterCampaignController(), challenges->second);
    EXPECT_EQ(CampaignUtils::getCounterDataCache(), challenges->second->progress);
    CampaignUtils::showInfoMessageForCounter();
    EXPECT_EQ(challenges->second->shownFor, 4);

    // From here on the campaign's own counter goes before that of the challenge.
    campaign->showCounter();
    EXPECT_EQ(CampaignUtils::getCounterCampaignController(), campaign);
    EXPECT_EQ(CampaignUtils::getActiveCounter(), campaign->progress->getCampaignCounter());
    EXPECT_EQ(CampaignUtils::getCounterDataCache(), campaign->progress);
}

TEST_F(FeatureUtils, messagesLeadToTheirChallengeOrTheCampaign) {
    auto* data = EventMessageData::create();
    // A message bound to nothing isn't handled, and the caller learns it from the result.
    EXPECT_FALSE(CampaignUtils::attemptCampaignBannerClick(data));
    data->setBindToCampaign(true);
    // The message is bound to the campaign while that has no counter, so it counts as invalid, yet
    // a click still reaches the campaign.
    EXPECT_TRUE(CampaignUtils::isInvalidCampaignMessage(data));
    EXPECT_TRUE(CampaignUtils::attemptCampaignBannerClick(data));
    EXPECT_EQ(campaign->shownFor, 3);
    EXPECT_FALSE(CampaignUtils::getCampaignClientConfiguration(data));

    // The type and the profile's id now lead to challenge 2, although the message is still bound
    // to the campaign.
    data->setType(String::create("DynamicChallenge"));
    data->setProfileID(2);
    auto* goals = Array::create();
    for (int id : {7, 8}) {
        auto* goal = autoreleased(new Challenges::Model::ChallengeGoal);
        goal->setId(id);
        goals->addObject(goal);
    }
    challenges->getChallenge(2)->setChallengeGoals(goals);
    data->setTurnIndex(5);
    // Without completed goals the message's own index is used.
    EXPECT_EQ(CampaignUtils::getTurnIndex(data), 5);
    data->setCompletedGoals(Array::create({CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"Id": 8})")}));
    // Goal 8 is the second of the goals 7 and 8, so its position 1 takes the place of the 5.
    EXPECT_EQ(CampaignUtils::getTurnIndex(data), 1);
    EXPECT_TRUE(CampaignUtils::attemptCampaignBannerClick(data));
    EXPECT_EQ(challenges->second->shownFor, 4);
    EXPECT_EQ(CampaignUtils::getCampaignClientConfiguration(data)->getText(), "k");
}

TEST_F(FeatureUtils, missionsFillInTheLabelsOfTheirLayouts) {
    auto* model = BoosterMultiplier::Model::Mission::create();
    model->setId(String::create("m"));
    model->setMultiplier(1.25);
    model->setDurationSeconds(65);
    model->setSecondsLeft(65);
    const StrongPointer<BoosterMultiplier::Logic::MissionEntity> mission =
        BoosterMultiplier::Logic::MissionEntity::create(model, nullptr);
    mission->startTimer();
    // The multiplier 1.25 is shown as its whole part, 1, or as the percentage above one, (1.25 -
    // 1) * 100 = 25. The 65 seconds are 1 minute and 5 seconds, with the hours in front where the
    // marker has no format.
    struct {
        const char *written, *shown;
    } labels[] = {
        {"x{Booster_Multiplier}", "x1"},           {"{Booster_MultiplierInPerc} more", "25% more"},
        {"{Booster_Duration_MM_SS}", "01:05"},     {"{Booster_Timer_MM_SS} left", "01:05 left"},
        {"{Booster_Timer} left", "00:01:05 left"}, {"plain", "plain"},
    };
    auto* layout = Node::create();
    auto* inner = Node::create();
    // The labels lie one level deeper, so the markers must be looked for in the whole tree and not
    // just among the layout's children.
    layout->addChild(inner);
    for (const auto& label : labels)
        inner->addChild(Label::create(label.written, "DejaVu Sans", 20));
    BoosterMultiplier::Utils::replaceMarkers(layout, mission);
    for (unsigned index = 0; index < std::size(labels); ++index)
        EXPECT_STREQ(inner->getChildren()->at<Label>(index)->getString(), labels[index].shown);
}

TEST_F(FeatureUtils, theWelcomeBonusWaitsOutsideTheBalance) {
    auto* player = ZuvPlayer::create();
    player->setUserId(1);
    player->setCredits(5000);
    IocContainer::sharedInstance()->getActivePlayerService()->updateActivePlayer(player, false);
    // The call returns the whole balance and leaves the player with none.
    EXPECT_EQ(WelcomeBonusUtils::pushPlayerBalance(), 5000);
    EXPECT_EQ(IocContainer::sharedInstance()->getActivePlayerService()->getActivePlayer()->getCredits(), 0);
}

using Tints = ScreenTest;

TEST_F(Tints, colourTheShapeAlone) {
    Picture half = Picture::blank(4, 2);
    // Sets red and alpha in the two left columns; the right ones stay transparent.
    for (int y = 0; y < 2; ++y)
        for (int x = 0; x < 2; ++x)
            half.at(x, y)[0] = half.at(x, y)[3] = 255;  // the left half is red
    const StrongPointer<Sprite> sprite = Sprite::createWithTexture(Texture::create(half));
    // Four by two pixels become 32 by 16, so the point 4, 4 lies in the red half and 28, 4 in the
    // transparent one.
    sprite->setScale(8);
    // Over black, an alpha of 128 leaves about 128 of the full blue.
    for (const auto& [alpha, shown] : {std::pair(255, 255), {128, 128}}) {
        auto* tinted = SpriteUtils::tintSprite(sprite, Color4(0, 0, 255, static_cast<std::uint8_t>(alpha)));
        tinted->setAnchorPoint(0, 0);
        // The former tint would shine through the half transparent one.
        scene->removeAllChildren();
        scene->addChild(tinted);
        draw();
        EXPECT_NEAR(at(4, 4).blue, shown, 2);
        // The tint replaces the sprite's own colour instead of mixing with it.
        EXPECT_EQ(at(4, 4).red, 0);
        EXPECT_EQ(at(28, 4), black);
    }
}
