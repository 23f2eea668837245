/*
 * Drives a level controller built on a small text layout and reads back its labels, percentage and
 * tip position as the player's experience changes. The fixture sets the level table and the player
 * before it creates the controller, so the first values stand there without animation. Later
 * changes go through one helper whose last argument chooses between a jump and a count over time,
 * and step lets that time pass.
 */
#include "Classes/GUI/NodeControllers/LevelNodeController.h"

#include "Classes/Utils/Configuration/Localizer.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"
#include "Tests/Classes/GUI/BarStage.h"

using namespace engine;

namespace {

// The tip's position is relative to Node 3, so zero lies at the marker's x less that node's: 60 -
// 50 = 10. The full bar ends at the node's width, 210, which leaves 200 units for 100%.
const char* layout = R"(
Node
  Menu 1
    MenuItem 1
      size 300 60
  Node 2
    Label 1
  Node 3
    size 210 20
    position 50 20
    Sprite 1
    Node 2
      Label 1
    Node 3
      Label 1
    Node 4
  Node 4
    position 60 20
end
)";

const char* configuration = R"({"TagPaths": {
    "ActiveBtn": "1,1", "LevelNode": "2", "LevelLabel": "1", "XPBarClippingNode": "3", "XpBarOriginMarker": "4",
    "XpProgressShutter": "1", "XPProgressLabelNode": "2", "XPProgressLabel": "2,1", "XPDescrLabelNode": "3",
    "XPDescrLabel": "1", "XPProgressTipNode": "4"}})";

/// The bar goes from 10 to 210; the second level takes 400 points.
struct LevelNode : BarStage {
    LevelNode() {
        setLevels({100, 400, 1000});
        setPlayer("1", 100, true);
        localize(R"({"topBarLevelProgressFormat": "%d%%", "topBarXp_Double": "DOUBLE XP"})");
        level = LevelNodeController::create(show(layout), section(configuration), nullptr, nullptr);
    }
    ~LevelNode() override { level->cleanUpController(); }

    void setPlayer(const char* rank, double experience, bool immediate) const {
        update(
            [&](ZuvPlayer& player) {
                player.setRank(String::create(rank));
                player.setXP(experience);
            },
            immediate);
    }
    float tip() const { return level->getXPProgressTipNode()->getPositionX(); }
    std::string percentage() const { return level->getXPProgressLabel()->getString(); }

    StrongPointer<LevelNodeController> level;
};

}  // namespace

TEST_F(LevelNode, showsThePlayerAtOnceThenMoves) {
    EXPECT_STREQ(level->getLevelLabel()->getString(), "1");
    // 100 of 400 points make 25%, and the tip stands at 10 + 0.25 * 200 = 60.
    EXPECT_EQ(percentage(), "25%");
    EXPECT_FLOAT_EQ(tip(), 60);

    setPlayer("1", 300, false);
    // The shutter is at its goal, 10 + 0.75 * 200, before any time passes; the text and the tip
    // follow and are halfway after 0.2 seconds.
    EXPECT_FLOAT_EQ(level->getXpProgressShutter()->getPositionX(), 160);
    step(0.2f, 1);
    EXPECT_EQ(percentage(), "50%");
    EXPECT_FLOAT_EQ(tip(), 110);
    step(0.2f, 2);
    EXPECT_EQ(percentage(), "75%");
    EXPECT_FLOAT_EQ(tip(), 160);
}

TEST_F(LevelNode, beginsAgainWithANewLevel) {
    setPlayer("2", 200, false);
    // With no time passed the bar is empty: a new level counts up from zero, not from the 25% of
    // the old one.
    step(0);
    EXPECT_STREQ(level->getLevelLabel()->getString(), "2");
    EXPECT_EQ(percentage(), "0%");
    EXPECT_FLOAT_EQ(tip(), 10);
    // 2000 points exceed the 1000 this level takes, so both text and tip are held at the full bar.
    setPlayer("2", 2000, true);
    EXPECT_EQ(percentage(), "100%");
    EXPECT_FLOAT_EQ(tip(), 210);
    EXPECT_EQ(level->getXPProgressTipNode()->numberOfRunningActions(), 0u);
}

TEST_F(LevelNode, knowsNoProgressWithoutTheNextLevel) {
    // Rank 3 would need a fourth entry in the level table, which has three.
    setPlayer("3", 500, true);
    EXPECT_EQ(percentage(), "0%");
}

TEST_F(LevelNode, tellsOfMoreExperienceInTurn) {
    setConfigured("RoundXPRatio", "2");
    level->onExtraXpModeUpdated();
    EXPECT_FALSE(level->getXPDescrLabelNode()->isVisible());
    step(0.1f, 12);  // the animation begins after half a second, and opens the text within 0.6 more
    EXPECT_STREQ(level->getXPDescrLabel()->getString(), "DOUBLE XP");
    // A text that is still unfolding is visible too, so its height has to be nearly full before it
    // counts as open.
    const auto open = [](const Node* node) { return node->isVisible() && node->getScaleY() > 0.9f; };
    for (int turn = 0; turn < 4; ++turn) {
        EXPECT_EQ(open(level->getXPDescrLabelNode()), turn % 2 == 0) << turn;
        EXPECT_EQ(open(level->getXPProgressLabelNode()), turn % 2 == 1) << turn;
        step(0.1f, 37);
    }
    setConfigured("RoundXPRatio", "1");
    level->onExtraXpModeUpdated();
    EXPECT_FALSE(level->getXPDescrLabelNode()->isVisible());
    EXPECT_TRUE(open(level->getXPProgressLabelNode()));
}

TEST_F(LevelNode, whatIsShownAtOnceEndsTheCounting) {
    setPlayer("1", 300, false);
    step(0.1f, 2);
    // A count still running towards 75% would overwrite the 50% in the next step.
    setPlayer("1", 200, true);
    step(0.1f);
    EXPECT_EQ(percentage(), "50%");
}
