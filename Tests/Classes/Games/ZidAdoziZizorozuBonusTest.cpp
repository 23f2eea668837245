/*
 * Plays a climb of five steps up a tower, resumed after three of them. The fixture writes the
 * stops and a menu of five items for each step, and the test presses them by tag while time runs.
 * It follows the hero's height, the win label and the sinking background up to the closing layer,
 * and checks what a press does while the hero is still moving.
 */
#include "Classes/Games/ZidAdoziZizorozu/ZidAdoziZizorozuBonusSceneLayer.h"

#include "Tests/Classes/GUI/BonusStage.h"

using namespace engine;

namespace {

struct ZidAdoziZizorozuBonus : BonusStage {
    ZidAdoziZizorozuBonus() {
        const std::string page = "  Node\n    size 1136 640\n";
        std::string tower = page, steps;
        // Each stop has its own tag as its height, so the hero's y tells directly which stop he is
        // at.
        for (int stop = 599; stop <= 605; ++stop)
            tower += "    Node " + std::to_string(stop) + "\n      position 100 " + std::to_string(stop) + "\n";
        for (int step = 0; step < 5; ++step) {
            steps += page + "    Menu 1\n";
            // The tags run on from step to step, five to each, so 215 is the first item of step 3
            // and 220 the first of step 4, counted from 0.
            for (int item = 0; item < 5; ++item)
                steps += "      SpriteMenuItem " + std::to_string(200 + item + 5 * step) + "\n        size 40 40\n";
        }
        writeLayout("tower.ccbi", "Node\n  size 1136 640\n" + page + "    Label 300\n      font Arial\n" + tower +
                                      page + page + "    Menu 1\n      SpriteMenuItem 100\n        size 40 40\n" +
                                      page + "    Menu 1\n      SpriteMenuItem 302\n        size 40 40\n" + steps +
                                      page + page + "end\n");
        writeSettings(R"({"InterfaceFileName": "tower.ccbi"})");
    }
    static void press(Node* page, int tag) {
        static_cast<MenuItem*>(NodeUtils::getChildByTagPath(page, 1, tag))->activate();
    }
};

}  // namespace

TEST_F(ZidAdoziZizorozuBonus, goesOnWhereTheHeroWasAndClimbsToThePrincess) {
    const std::vector<Option> items = {
        {"GameOver", 0}, {"Multiplier", 3, true}, {"Multiplier", 1}, {"Multiplier", 2}, {"Multiplier", 2}};
    // Three steps are decided and two are open, so the hero has to begin at stop 600 + 3 = 603.
    auto* bonus = open<ZidAdoziZizorozuBonusSceneLayer>({{items, 1}, {items, 1}, {items, 1}, {items}, {items}});
    ASSERT_TRUE(bonus);
    const float secondDragon = bonus->getBackgroundOverlayLayer()->getPositionY();
    press(bonus->getWelcomeLayer(), 100);
    step(0.1f, 8);
    press(bonus->getGameplayLayerForCurrentStep(), 215);  // while he is still on his way
    EXPECT_TRUE(server->settled.empty());
    step(0.1f, 10);
    EXPECT_EQ(bonus->getHero()->getPositionY(), 603);
    press(bonus->getGameplayLayerForCurrentStep(), 215);
    step(0.1f, 54);
    // Four steps at Multiplier 3 make 12. The item pressed is the first in its menu, yet it brings
    // the marked option and not the GameOver that is first in the list.
    EXPECT_EQ(text(bonus->getWinLabel()), "X12");
    EXPECT_LT(bonus->getBackgroundOverlayLayer()->getPositionY(), secondDragon) << "the tower comes down";
    // Unlike the press on the way from the welcome, this one is accepted during the climb: it puts
    // the hero on stop 604 straight away and plays the last step.
    press(bonus->getGameplayLayerForCurrentStep(), 220);  // he still climbs
    EXPECT_EQ(bonus->getHero()->getPositionY(), 604) << "and is there at once";
    step(0.1f, 62);
    EXPECT_TRUE(bonus->getGameOverlayLayer()->isVisible());
    EXPECT_FALSE(bonus->getCongratulationsLayer()->isVisible());
    step(0.1f, 40);
    EXPECT_TRUE(bonus->getCongratulationsLayer()->isVisible());
    press(bonus->getCongratulationsLayer(), 302);
    // Five steps of 3 make 15, paid at a bet of 2.
    EXPECT_EQ(game->win, 30);
}
