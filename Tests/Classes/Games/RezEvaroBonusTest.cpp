/*
 * Resumes an egg bonus whose first step is already settled and plays its second step to the end.
 * The layout is put together in the constructor, with one page of five eggs for each step, and the
 * buttons are pressed by page and tag. The test follows the win from the welcome page through the
 * last pick to the summary and the amount handed to the game.
 */
#include "Classes/Games/RezEvaro/RezEvaroBonusSceneLayer.h"

#include "Tests/Classes/GUI/BonusStage.h"

using namespace engine;

namespace {

struct RezEvaroBonus : BonusStage {
    RezEvaroBonus() {
        std::string steps;
        for (int step = 0; step < 2; ++step) {
            steps += "  Node\n    size 1136 640\n    Menu 1\n";
            // Tags run on from step to step: 200 to 204 belong to the first page and 205 to 209 to
            // the second.
            for (int egg = 0; egg < 5; ++egg)
                steps += "      SpriteMenuItem " + std::to_string(200 + egg + 5 * step) + "\n        size 40 40\n";
        }
        writeLayout("eggs.ccbi", R"(Node
  size 1136 640
  Node
    size 1136 640
  Node
    size 1136 640
  Node
    size 1136 640
    Label 400
      font Arial
  Node
    size 1136 640
    Menu 1
      SpriteMenuItem 100
        size 40 40
  Node
    size 1136 640
    Menu 1
      SpriteMenuItem 302
        size 40 40
    Label 300
      font Arial
)" + steps + "end\n");
        writeSettings(R"({"InterfaceFileName": "eggs.ccbi"})");
    }
    // The page must have its menu under the tag 1 and the button directly in it, as the pages with
    // buttons in the layout above do.
    static void press(Node* page, int tag) {
        static_cast<MenuItem*>(NodeUtils::getChildByTagPath(page, 1, tag))->activate();
    }
};

}  // namespace

TEST_F(RezEvaroBonus, goesOnAfterARestartUntilAnEggHoldsNothing) {
    const std::vector<Option> eggs = {
        {"Multiplier", 3}, {"Multiplier", 1}, {"GameOver", 0, true}, {"Multiplier", 2}, {"Multiplier", 2}};
    // The first step comes settled on egg 0, whose multiplier of 3 gives $6. The second is still
    // open.
    auto* bonus = open<RezEvaroBonusSceneLayer>({{eggs, 0}, {eggs}});
    ASSERT_TRUE(bonus);
    step(0.1f, 8);
    EXPECT_TRUE(bonus->getWelcomeLayer()->isVisible());
    press(bonus->getWelcomeLayer(), 100);
    step(0.1f, 6);
    EXPECT_EQ(text(bonus->getWinLabel()), "$6") << "of the first egg";
    auto* page = bonus->getGameplayLayerForCurrentStep();
    EXPECT_EQ(page, bonus->searchGameplayLayerForStep(1));
    // This is the fifth egg, yet option 12 is settled, the third of step 1 and the one marked as
    // chosen. The egg that is pressed doesn't decide what it holds.
    press(page, 209);
    press(page, 205);
    EXPECT_EQ(server->settled, (std::vector<std::pair<long, int>>{{12, 1}}))
        << "one pick, and what the server has decided";
    EXPECT_FALSE(NodeUtils::getChildByTagPath(page, 1, 209)->isVisible()) << "the egg has gone off";
    // The summary has to wait for the egg's animation: it is still hidden after 4.5 seconds and
    // visible after 5.2.
    step(0.1f, 45);
    EXPECT_FALSE(bonus->getCongratulationsLayer()->isVisible());
    step(0.1f, 7);
    EXPECT_TRUE(bonus->getCongratulationsLayer()->isVisible());
    EXPECT_EQ(text(bonus->getCongratulationsLayer()->getChildByTag(300)), "$6");
    press(bonus->getCongratulationsLayer(), 302);
    EXPECT_EQ(game->win, 6);
}
