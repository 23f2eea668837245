/*
 * Plays a bonus of several stages against small layouts written by the fixture, and drives by hand
 * the action that updates a win label. The layouts and settings are in place before a test opens
 * the scene with the options of each step, activates menu items and advances time in tenths of a
 * second. The action needs no clock here, since the test hands it progress values directly.
 */
#include "Classes/Games/VozevuvAzudo/VozevuvAzudoBonusSceneLayer.h"
#include "Classes/Games/VozevuvAzudo/VozevuvAzudoBonusWinUpdaterAction.h"
#include "Tests/Classes/GUI/BonusStage.h"

using namespace engine;

namespace {

struct VozevuvAzudoBonus : BonusStage {
    VozevuvAzudoBonus() {
        std::string places = "Node\n  size 1136 640\n";
        // Each place holds its own Node 1, so the paths "1,1" to "5,1" in the settings lead the
        // HUD, the two popups and the two stages to five different parents.
        for (const int tag : {1, 2, 3, 4, 5})
            places += "  Node " + std::to_string(tag) + "\n    Node 1\n";
        writeLayout("places.ccbi", places + "  Sprite 180\n    position 900 40\n  Sprite 190\nend\n");
        writeLayout("hud.ccbi", "Node\n  Label 1\n    font Arial\n  Label 2\n    font Arial\nend\n");
        writeLayout("reward.ccbi", "Node\n  timeline Scroll\n    duration 0.4\n  Sprite 130\nend\n");
        const std::string reward = "    Layout\n      file reward.ccbi\n", chest = "    Node\n      visible no\n";
        // Only the first menu item has a position and the hidden nodes under 104 have none, so a
        // test can tell that an opened chest was moved to the item it replaces.
        writeLayout("items.ccbi", "Node\n  Menu 1\n    MenuItem\n      position 70 30\n    MenuItem\n  Node 2\n" +
                                      reward + reward + "  Node 104\n" + chest + chest + "end\n");
        writeSettings(R"({"CCBFileNamesForLayers": {"TransitionController": "places.ccbi",
                "PermanentHUD": "hud.ccbi", "WelcomePopup": "items.ccbi", "CongratulationsPopup": "items.ccbi",
                "Stages": "items.ccbi"},
            "TagPathsForLayerContainers": {"PermanentHUD": "1,1", "WelcomePopup": "2,1",
                "CongratulationsPopup": "3,1", "Stages": ["4,1", "5,1"]},
            "TagPathsForMenusInLayers": {"WelcomePopup": "1", "CongratulationsPopup": "1", "Stages": "1"},
            "TagPathsForRewardsContainersInLayers": {"Stages": "2"}, "TimelineNamesForSelectedRewardTypes":
                {"LevelUp": "Scroll"}, "WinLabelTagPath": "1", "LivesLabelTagPath": "2", "MaxStagesNumber": "2",
            "StageIndicesForBonusSteps": ["0", "0", "1", "1"]})");
    }
    using Type = MultiStrikeBonusLayerType;
    // Picks by order among the children, counted from 0, because the menu items and the nodes
    // under 104 carry no tags.
    static Node* childOf(Node* parent, unsigned place) { return parent->getChildren()->at<Node>(place); }
};

}  // namespace

TEST_F(VozevuvAzudoBonus, opensTheNextChamberWhenTheScrollHasArrived) {
    auto* bonus = open<VozevuvAzudoBonusSceneLayer>(
        {{{{"Selection", 1}}}, {{{"LevelUp", 0}, {"Multiplier", 5}}}, {{{"Selection", 3}}}, {{{"Multiplier", 9}}}});
    ASSERT_TRUE(bonus);
    static_cast<MenuItem*>(childOf(bonus->getSpecificMenu(Type::WelcomePopup, 0), 0))->activate();
    auto* chest = static_cast<MenuItem*>(childOf(bonus->getSpecificMenu(Type::Stages, 0), 0));
    chest->activate();
    const Node* open = childOf(bonus->getCurrentStageNode()->getChildByTag(104), 0);
    EXPECT_TRUE(open->isVisible() && !chest->isVisible());
    EXPECT_EQ(open->getPosition(), Point(70, 30));
    const Node* scroll = bonus->getTransitionControllerLayer()->getChildByTag(190);
    EXPECT_FALSE(scroll->isVisible());
    // The Scroll timeline lasts 0.4 seconds, so after 0.6 the scroll is seen while the stage is
    // still 0. Another 0.8 bring it to its own place in the layout, 900 40, and the stage is then
    // 1.
    step(0.1f, 6);  // it is found, and sets out
    EXPECT_TRUE(scroll->isVisible());
    EXPECT_EQ(bonus->getCurrentStageIndex(), 0);
    step(0.1f, 8);
    EXPECT_EQ(scroll->getPosition(), Point(900, 40));
    EXPECT_EQ(bonus->getCurrentStageIndex(), 1);
    EXPECT_EQ(text(bonus->getLivesLabel()), "3");
}

TEST_F(VozevuvAzudoBonus, swellsTwiceWhileTheWinChanges) {
    auto* label = Label::create("5", "Arial", 20);
    auto* action = VozevuvAzudoBonusWinUpdaterAction::create(1, String::create("30"));
    action->startWithTarget(label);
    struct {
        float progress, scale;
        const char* text;
        int stroke;
    } moments[] = {
        {0, 0.5f, "5", 0}, {0.25f, 1, "5", 255}, {0.5f, 0.5f, "5", 255}, {0.75f, 1, "30", 255}, {1, 0.5f, "30", 0}};
    // One label and one action go through all the rows in order of progress. The scale is 1 at a
    // quarter and at three quarters and 0.5 at the start, middle and end; the text is still 5 at
    // the middle and 30 by three quarters.
    for (const auto& [progress, scale, text, stroke] : moments) {
        action->update(progress);
        EXPECT_NEAR(label->getScale(), scale, 1e-4) << "at " << progress;
        EXPECT_STREQ(label->getString(), text) << "at " << progress;
        if (progress > 0)
            EXPECT_EQ(label->getStrokeColor().red, stroke) << "at " << progress;
    }
    EXPECT_EQ(VozevuvAzudoBonusWinUpdaterAction::create(1, nullptr), nullptr);
}
