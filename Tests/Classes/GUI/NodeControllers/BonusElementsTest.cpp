/*
 * Puts the bonus controllers through their states: earned lights with a tiny wheel, a daily button
 * or its countdown, and the announcement of a special level. The fixture writes a file of
 * one-second timelines and a bonus interval before a controller exists; each test then sets the
 * player's data and creates its controller. Later changes of the player reach the controllers
 * through the update itself. Which timeline is running tells the tests what state a controller has
 * entered.
 */
#include "Classes/Features/DailyBonus/DailyBonusNodeController.h"
#include "Classes/Features/SpecialBonus/SpecialBonusNodeController.h"
#include "Classes/GUI/NodeControllers/LevelUpBlitzNodeController.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Classes/Model/Player/DynamicBonus.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Tests/Classes/GUI/BarStage.h"

using namespace engine;

namespace {

struct BonusElements : BarStage {
    BonusElements() {
        std::string timelines = "Node\n";
        for (const char* name : {"Active State Timeline", "Disabled State Timeline", "Animation Timeline", "On", "Off",
                                 "Show", "Default Timeline"})
            timelines += std::string("  timeline ") + name + "\n    duration 1\n";
        writeLayout("timelines.ccbi", timelines + "end\n");
        setConfigured("BonusMinutesInterval", "180");
    }
    // Replaces the whole game data on each call. dailyBonus decides between 0 and 3600 seconds for
    // the daily bonus, while secondsToNextBonus belongs to the special one, where 0 means ready.
    void setGameData(int earnedLights, bool dailyBonus, int secondsToNextBonus) const {
        update([&](ZuvPlayer& player) {
            auto* bonus = DynamicBonus::create();
            bonus->setKey(String::create("DailyBounsLoginClasicSlot"));
            bonus->setIsEligible(dailyBonus);
            bonus->setMessageCreationTime(Clock::seconds() * 1000);
            bonus->setSecondsLeftForNextCollection(dailyBonus ? 0 : 3600);
            player.setGameData(GameData::create());
            player.getGameData()->setDynamicBonuses(Array::create({bonus}));
            player.getGameData()->setSpecialBonusProgressCounter(earnedLights);
            player.setSecondsFromLastBonus(0);
            player.setSecondsToNextBonus(secondsToNextBonus);
        });
    }
};

/// Five lights, which go on a second apart.
struct SpecialBonus : BonusElements {
    SpecialBonusNodeController* create(int earnedLights) {
        // The player's data come first, because the controller may show the earned lights as soon
        // as it is created.
        setGameData(earnedLights, false, 0);
        bonus = SpecialBonusNodeController::create(
            show(R"(
Node
  MenuItem 1
    size 100 20
  Layout 2
    file timelines.ccbi
  Node 3
    size 200 40
    Node
      size 20 20
      Sprite 1
  Node 4
    Layout 1
      file timelines.ccbi
    Node 2
      Node 2
      Node 3
      Node 4
end
)"),
            section(
                R"({"TagPaths": {"ActiveBtn": "1", "SpecialBonusTinyWheelCCB": "2", "SpecialBonusCounterLightsNode": "3",
                "SpecialBonusCounterLightTagPath": "1", "TurboModeBadgeNode": "4", "TurboModeBadge_AnimatedBackCCB": "4,1",
                "TurboModeBadge_ValueCCB": "4,2"},
                "SpriteNames": {"ProgressBarSpriteNameFormat": "lamp_%d.png"},
                "TimelineNames": {"ActivateTinyWheelTimeline": "On", "DeactivateTinyWheelTimeline": "Off"},
                "EntryAnimation": {"LightsSpacing": "1", "LightsCount": "5", "LightFadeDuration": "0.5",
                                   "DelayBetweenLights": "1", "DelayBetweenIterations": "2", "AmountOfIterations": "2"}})"),
            nullptr, nullptr);
        return bonus;
    }
    // One sign for each light, in the order of the array: three of five lit give "+++--".
    std::string lit() const {
        std::string lit;
        for (const auto* light : bonus->getSpecialBonusCounterLights()->all<Node>())
            lit += light->isVisible() ? '+' : '-';
        return lit;
    }
    StrongPointer<SpecialBonusNodeController> bonus;
};

}  // namespace

TEST_F(SpecialBonus, lightsRunBeforeTheEarnedOnesStay) {
    create(3);
    // The first pass lights one more each second: three at 3.2 and all five at 5.2. After the
    // pause of 2 seconds the row is dark at 7.7. The second pass has two at 9.7 and five at 12.7,
    // and then the three earned lights remain.
    const struct {
        float time;
        const char* lit;
    } cases[] = {{0.5f, "-----"}, {1.2f, "+----"},  {3.2f, "+++--"},  {5.2f, "+++++"}, {7.7f, "-----"},
                 {9.7f, "++---"}, {12.7f, "+++++"}, {14.5f, "+++--"}, {30, "+++--"}};
    float now = 0;
    for (const auto& one : cases) {
        // The time runs on through the cases, so they must be in ascending order. Small steps keep
        // the overshoot under 0.05 seconds, well away from the next change.
        for (; now < one.time; now += 0.05f)
            step(0.05f);
        EXPECT_EQ(lit(), one.lit) << one.time;
    }
    // 200 points for 5 lights give 40 each, so the middle of the first is at x = 20; y is half of
    // the height of 40.
    const auto* first = bonus->getSpecialBonusCounterLights()->at<Node>(0)->getParent();
    EXPECT_EQ(first->getPosition(), Point(20, 20));
    EXPECT_EQ(first->getScale(), 1);  // 40 points for each light, half of them free
}

TEST_F(SpecialBonus, showsItsLightsAtOnceAfterAGame) {
    // Has to precede create(): after the player has left the lobby once, the run is skipped and
    // the earned lights show without a step.
    IocContainer::sharedInstance()->getCurrentSessionDataService()->incrementTimesUserLeftLobby();
    create(2);
    EXPECT_EQ(lit(), "++---");
}

TEST_F(SpecialBonus, turnsTheTinyWheelWhenAllAreLitAndItIsReady) {
    create(5);
    auto* wheel = bonus->getSpecialBonusTinyWheelCCB();
    EXPECT_TRUE(CCBUtils::isRunningTimeline(wheel, String::create("On")));
    // Three seconds let the one-second timeline end. An update in an unchanged state must not
    // start it again.
    step(1.5f, 2);
    bonus->updateState();
    EXPECT_FALSE(CCBUtils::isRunningTimeline(wheel, String::create("On")));
    EXPECT_TRUE(bonus->isEnabled());
    setGameData(5, false, 3600);
    EXPECT_TRUE(CCBUtils::isRunningTimeline(wheel, String::create("Off")));
    EXPECT_FALSE(bonus->isEnabled());
}

TEST_F(SpecialBonus, wearsABadgeWhileItComesBackSooner) {
    setConfigured("BonusMinutesInterval", "150");
    create(0);
    EXPECT_TRUE(bonus->getTurboModeBadgeNode()->isVisible());
    for (const int tag : {2, 3, 4})
        EXPECT_EQ(bonus->getTurboModeBadge_ValueCCB()->getChildByTag(tag)->isVisible(), tag == 2) << tag;
    setConfigured("BonusMinutesInterval", "240");
    bonus->updateState();
    EXPECT_FALSE(bonus->getTurboModeBadgeNode()->isVisible());
}

TEST_F(BonusElements, dailyBonusIsAButtonOrACountdown) {
    setGameData(0, false, 0);
    const StrongPointer<DailyBonusNodeController> daily = DailyBonusNodeController::create(
        show("Node\n  MenuItem 1\n  Label 2\n    text in {TIMER}\n  Sprite 3\nend"),
        section(R"({"TagPaths": {"ActiveBtn": "1", "TimerLabel": "2", "InactiveSprite": "3"}})"), nullptr, nullptr);
    EXPECT_FALSE(daily->getActiveBtn()->isVisible());
    // The countdown shows five seconds more than the 3600 that were set.
    EXPECT_STREQ(daily->getTimerLabel()->getString(), "in 01:00:05");
    setGameData(0, true, 0);
    // A bonus that can be collected keeps the element enabled despite this call.
    daily->setEnabled(false);
    EXPECT_TRUE(daily->getActiveBtn()->isVisible() && daily->isEnabled());
    EXPECT_FALSE(daily->getTimerLabel()->isVisible() || daily->getInactiveSprite()->isVisible());
}

TEST_F(BonusElements, theNextSpecialLevelIsAnnouncedOnceOnEach) {
    setLevels({1, 1, 1, 1000, 1000, 1000});
    localize(R"({"LevelUp_Blitz_LevelFormat": "Level %d!"})");
    setConfigured("Every", "5");
    const StrongPointer<LevelUpBlitzNodeController> blitz = LevelUpBlitzNodeController::create(
        show("Node\n  Layout 1\n    file timelines.ccbi\n    MenuItem 1\n    Label 2\n      dimensions 100 20\nend")
            ->getChildByTag(1),
        section(R"({"TagPaths": {"ActiveBtn": "1", "NextBlitzLevelValueLabel": "2"},
            "Constants": {"LevelUpBlitzTickerXPProgress": "50", "LevelUpBlitzTickerDelay": "1"},
            "TimelineNames": {"DefaultTimelineName": "Default Timeline", "ShowTimelineName": "Show"},
            "ParamNames": {"LevelUpBlitzModeParamName": "Every", "LevelUpBlitzMultiplierParamName": "Multiplier"}})"),
        nullptr, nullptr);
    blitz->enableListeningForActivePlayerUpdate();
    const struct {
        const char* multiplier;
        const char* level;
        double experience;
        bool shown;
    } cases[] = {{"1", "3", 600, false}, {"2", "4", 400, false}, {"2", "4", 600, true}, {"2", "4", 700, false}};
    // With 1000 points for level 4, 400 is below the 50 percent asked for and 600 is above. 700
    // stays silent because this level has been announced already; the first case, with the
    // multiplier 1, announces nothing.
    for (const auto& one : cases) {
        setConfigured("Multiplier", one.multiplier);
        update([&](ZuvPlayer& player) {
            player.setRank(String::create(one.level));
            player.setXP(one.experience);
        });
        // 1.5 seconds fall into the middle of the timeline that starts after a delay of 1 second.
        // The two seconds below let it end before the next case.
        step(0.5f, 3);
        EXPECT_EQ(CCBUtils::isRunningTimeline(blitz->getRootNode(), String::create("Show")), one.shown)
            << one.level << ' ' << one.experience;
        step(1, 2);
    }
    EXPECT_STREQ(blitz->getNextBlitzLevelValueLabel()->getString(), "Level 5!");
}
