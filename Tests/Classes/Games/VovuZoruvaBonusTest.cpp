/*
 * Plays a bonus of two levels with three hens, where a click uncovers the marked option and then
 * the rest. The fixture writes a layout with cages, buttons and labels, and a helper turns the
 * visible eggs into one letter per hen. The test reads that string at set times, so it depends on
 * the length of the animations.
 */
#include "Classes/Games/VovuZoruva/VovuZoruvaBonusSceneLayer.h"
#include "Tests/Classes/GUI/BonusStage.h"

namespace {

struct VovuZoruvaBonus : BonusStage {
    /// Three hens, and what the code looks for in their house.
    VovuZoruvaBonus() {
        std::string cages, buttons;
        // Cages and buttons are written in the same loop, since hen and button are matched by
        // their index.
        for (int hen = 0; hen < 3; ++hen) {
            cages += R"(
      Node
        Node 1
          Node 1
            visible no
            Sprite
            Sprite
        Node 2
        Node 3
          Label 2
            font Arial)";
            buttons += R"(
      SpriteMenuItem
        size 40 20)";
        }
        const std::string hud = R"(
    Node 300
      Node 31
        Label 1
          font Arial
      Node 32
        Label 1
          font Arial)";
        writeLayout("bonus.ccbi",
                    ("Node\n  size 1136 640\n  Node\n    size 1136 640\n  Node\n    size 1136 640\n  Node\n"
                     "    size 1136 640" +
                     hud + "\n    Node 302" + cages + "\n    Menu 303" + buttons + "\n  Node\n    size 1136 640\nend\n")
                        .c_str());
        writeSettings(R"({"InterfaceFileName": "bonus.ccbi"})");
    }
    void play(float seconds) { step(0.1f, static_cast<int>(seconds * 10)); }
    /// "g" for gold, "w" for white and "-" for none.
    static std::string eggs(VovuZoruvaBonusSceneLayer* bonus) {
        std::string shown;
        for (int hen = 0; hen < bonus->getItemsCount(); ++hen) {
            const auto* eggs = bonus->getItemPart(hen, 1)->getChildByTag(1);
            // The second sprite is the golden one. It may be visible inside a hidden parent, so
            // the parent is asked first.
            const bool isGold = eggs->getChildren()->at<engine::Node>(1)->isVisible();
            shown += !eggs->isVisible() ? "-" : isGold ? "g" : "w";
        }
        return shown;
    }
};

}  // namespace

TEST_F(VovuZoruvaBonus, showsTheBestEggsInGold) {
    auto* bonus = open<VovuZoruvaBonusSceneLayer>({{{{"Multiplier", 20}, {"Multiplier", 5, true}, {"Multiplier", 20}}},
                                                   {{{"GameOver", 0, true}, {"Multiplier", 8}}}});
    ASSERT_TRUE(bonus);
    bonus->startGameplayClicked();
    play(0.2f);
    // Hen 1 gets the marked 5, which is white as it is less than 20. Half a second later both 20s
    // appear in gold at the others.
    bonus->getAllItemButtons()[1]->activate();
    play(0.3f);
    EXPECT_EQ(eggs(bonus), "-w-");
    play(0.5f);
    EXPECT_EQ(eggs(bonus), "gwg");
    play(2.4f);
    // The next level has begun, and the eggs of the first must be gone.
    EXPECT_EQ(text(bonus->getLevelLabel()), "2/2");
    EXPECT_EQ(eggs(bonus), "---");

    // This level has two options for three hens, so a hen without an option must not be looked up.
    // GameOver is marked, and the win stays at 5.
    bonus->getAllItemButtons()[0]->activate();
    play(1);
    EXPECT_EQ(eggs(bonus), "w--") << "there are more hens than eggs";
    EXPECT_EQ(text(bonus->getWinLabel()), "X 5");
    EXPECT_FALSE(bonus->getCongratulationsLayer()->isVisible());
    play(2.5f);
    EXPECT_TRUE(bonus->getCongratulationsLayer()->isVisible());
}
