/*
 * Drives the counter of a campaign from model data to what its icon and info panel show. A
 * campaign with a single goal of 1000 spins goes into the games bundle, a player brings the spins
 * already made, and the content controller built from the sample pack turns both into labels.
 * Tests call begin once, then play for later progress, and read the layers through the content
 * controller.
 */
#include <gtest/gtest.h>

#include "Classes/Features/Campaigns/CampaignCounterContent.h"
#include "Classes/GUI/Base/GUIControllableLayer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Messages/CampaignData.h"
#include "Classes/Model/Parsers/CampaignDataParser.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Resources/ResourcePackWrapper.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Files/ContentFolders.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Tests/Classes/GUI/GUIStage.h"

using CampaignCounterIcon::ContentController;
using engine::String;
namespace Layers = CampaignCounterIcon::LayerController;

namespace {

/// The counter of the sample campaign.
struct CampaignCounterTest : GUIStage {
    CampaignCounterTest() {
        // Agrees with the PlatformBitAndroid that begin gives the campaign; change one with the
        // other.
        locator()->getDeviceTypeRulePolicy()->setDeviceFamily(DeviceFamily::Android);
        // Created in the constructor's body, when folders has already been set up.
        pack = ResourcePackWrapper::create(String::create("Content/Campaigns/summer"), false);
    }
    // Gives up the pack before the members go; by their order alone content would be released
    // ahead of it.
    ~CampaignCounterTest() override { pack = nullptr; }

    // Campaign and player have to be in place before the content controller is created, as it
    // takes its first figures from them. The spins are those already made, so 988 leaves 12 of the
    // goal of 1000.
    void begin(const char* displayType, int spins) {
        auto* campaign = CampaignDataManager::create();
        campaign->setName(String::create("Summer"));
        campaign->setActive(true);
        campaign->setPlatformBitmap(PlatformBitAndroid);
        campaign->setGoals(engine::Array::create({engine::CCNumber::create(1000LL)}));
        campaign->setGoalType(String::create("Spins"));
        // The type goes through the real parser, so tests write it as the server's JSON does.
        campaign->setGoalDisplayType(CampaignDataManagerParser::parseGoalDisplayType(
            CCJSONConverter::sharedConverter()->dictionaryFrom(displayType), "Type"));
        campaign->setCounter(CampaignCounter::create());
        campaign->getCounter()->setCompletionText(String::create("Done!"));
        campaign->getCounter()->setLargeTickerDisplayMS(3000);
        locator()->getGamesModel()->getGamesBundle()->setCampaignDataManager(campaign);
        play(spins);

        auto* place = engine::Node::create();
        place->setContentSize(36, 36);
        scene->addChild(place);
        content = ContentController::create(pack->getConfiguration());
        place->addChild(GUIControllableLayer::create(pack->getConfiguration()->getSubConfiguration("Status"),
                                                     static_cast<GUIControllerProtocol*>(content.getObject())));
        step();
    }
    // The user id stays the same from call to call, so a second call is progress of the same
    // player and not a change of player. The progress is set both as the raw dictionary and in
    // parsed form.
    static void play(int spins) {
        auto* player = ZuvPlayer::create();
        player->setUserId(5);
        auto* progress = CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"CampaignBitMap": 1, "Spins": )" +
                                                                            std::to_string(spins) + "}");
        player->setCampaignDataDict(progress);
        player->setCampaignData(CampaignDataParser::parse(progress));
        locator()->getActivePlayerService()->updateActivePlayer(player, false);
    }
    template <class Layer>
    Layer* layer(ContentController::LayerType type) {
        // Gives null if the controller of that type is of another class.
        return dynamic_cast<Layer*>(content->getLayerController(type));
    }
    Layers::Icon* icon() { return layer<Layers::Icon>(ContentController::LayerType::Icon); }
    Layers::Info* info() { return layer<Layers::Info>(ContentController::LayerType::Info); }
    void wait(float seconds) {
        // Time passes in frames of a tenth of a second, because one long step would not show what
        // happens in between. The wait is rounded up to whole frames.
        for (float passed = 0; passed < seconds; passed += 0.1f)
            step(0.1f);
    }

    // Declared before pack and content, so it is set up before them and outlives them.
    const ContentFolders folders{"Content/"};
    StrongPointer<ResourcePackWrapper> pack;
    StrongPointer<ContentController> content;
};

}  // namespace

TEST_F(CampaignCounterTest, showsWhatIsLeft) {
    begin(R"({"Type": "Count"})", 988);
    ASSERT_TRUE(icon()->getSpinsCounterLabel());
    // 1000 - 988 = 12.
    EXPECT_STREQ(icon()->getSpinsCounterLabel()->getString(), "12");
    const float size = icon()->getSpinsCounterLabel()->getFontSize();
    EXPECT_TRUE(icon()->isShown());
    EXPECT_EQ(icon()->getRootNode()->getParent()->getSizeScaled().width, 72) << "it fills its place";
    play(0);
    EXPECT_STREQ(icon()->getSpinsCounterLabel()->getString(), "1000");
    // Four digits get three quarters of the font size that two digits had.
    EXPECT_FLOAT_EQ(icon()->getSpinsCounterLabel()->getFontSize(), size * 0.75f);
    // With nothing left the number gives way to the label for the reached goal.
    play(1000);
    EXPECT_FALSE(icon()->getSpinsCounterLabel()->isVisible());
    EXPECT_TRUE(info()->getGoalAchievedLabel()->isVisible());
    EXPECT_FALSE(info()->getSpinsLeftLabelNode()->isVisible());
}

TEST_F(CampaignCounterTest, showsHowFarThePlayerIs) {
    begin(R"({"Type": "Percentage"})", 376);
    // 376 of 1000 is 37.6 percent, which is rounded and not cut off.
    EXPECT_STREQ(icon()->getSpinsCounterLabel()->getString(), "38%");
    EXPECT_TRUE(info()->getProgressBarNode()->isVisible());
    EXPECT_FALSE(info()->getSpinsLeftLabelNode()->isVisible());
}

TEST_F(CampaignCounterTest, aClickOpensThePanelForAWhile) {
    begin(R"({"Type": "Count"})", 1);
    EXPECT_FALSE(info()->isShown());
    content->onLayerControllerClick(icon());
    EXPECT_TRUE(info()->isShown());
    // A click on the icon toggles the panel, so the second one closes it early.
    content->onLayerControllerClick(icon());
    EXPECT_FALSE(info()->isShown());
    content->onLayerControllerClick(icon());
    // The panel is still open after two seconds. Waiting its whole showing duration on top of them
    // must see it closed without a click.
    wait(2);
    EXPECT_TRUE(info()->isShown());
    wait(info()->getShowingDuration());
    EXPECT_FALSE(info()->isShown());
}
