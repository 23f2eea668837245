/*
 * Plays a bonus of two steps in which one of two items is picked, from the start and after a
 * restart. The tests follow the total on the label, the choices settled with the server and the
 * win that the game gets when the back button is pressed.
 */
#include "Classes/Games/VididUridad/VididUridadBonusSceneLayer.h"
#include "Tests/Classes/GUI/BonusStage.h"

using namespace engine;

namespace {

/// Two items; the labels of the total and of the level.
constexpr const char* pages = R"(Node
  size 1136 640
  Node
    size 1136 640
  Node
    size 1136 640
    SpriteMenuItem 1
      size 40 20
  Node
    size 1136 640
    Label 1
      font Arial
    Label 2
      font Arial
    Node 302
      Node
        Node 3
          Label 2
            font Arial
      Node
        Node 3
          Label 2
            font Arial
    Menu 303
      MenuItem
        size 40 20
      MenuItem
        size 40 20
  Node
    size 1136 640
    SpriteMenuItem 1
      size 40 20
end
)";

struct ItemPickBonus : BonusStage {
    ItemPickBonus() {
        writeLayout("bonus.ccbi", pages);
        writeSettings(R"({"InterfaceFileName": "bonus.ccbi", "TagPaths": {"StartButton": "1", "ItemsContainer": "302",
            "TotalWinLabel": "1", "LevelLabel": "2", "BackButton": "1"}})");
    }
    // Time runs in tenths of a second, so 0.5 makes five steps.
    void play(float seconds) { step(0.1f, static_cast<int>(seconds * 10)); }
};

}  // namespace

TEST_F(ItemPickBonus, addsWholeMultipliersOncePerStep) {
    auto* bonus = open<VididUridadBonusSceneLayer>(
        {{{{"Multiplier", 5, true}, {"GameOver", 0}}}, {{{"Multiplier", 30}, {"Multiplier", 2.5, true}}}});
    ASSERT_TRUE(bonus);
    bonus->getStartButton()->activate();
    play(0.5f);
    // Fractions are dropped as the multipliers are added: 5 and 2.5 give 7, and the game gets
    // twice that, 14.
    for (const char* total : {"X 5", "X 7"}) {
        for (int tap = 0; tap < 2; ++tap)  // a nervous finger
            bonus->getAllItemButtons()[0]->activate();
        play(3);
        EXPECT_EQ(text(bonus->getWinLabel()), total);
    }
    // Item 0 is tapped in both steps, yet the second one settles option 1, the decided one, as 11.
    // Two taps leave a single entry for each step.
    EXPECT_EQ(server->settled, (std::vector<std::pair<long, int>>{{0, 0}, {11, 1}}));
    play(4);
    bonus->getBackButton()->activate();
    play(0.5f);
    EXPECT_EQ(game->win, 14);
    EXPECT_EQ(game->endings, 1);
}

TEST_F(ItemPickBonus, goesOnWithWhatWasWonBeforeARestart) {
    // The first step is settled with option 0, so the bonus opens on level 2 with 5.5 cut to 5.
    // The game over adds nothing, and the game gets 10.
    auto* bonus = open<VididUridadBonusSceneLayer>(
        {{{{"Multiplier", 5.5, true}, {"GameOver", 0}}, 0}, {{{"Multiplier", 30}, {"GameOver", 0, true}}}});
    ASSERT_TRUE(bonus);
    EXPECT_EQ(text(bonus->getWinLabel()), "X 5");
    EXPECT_EQ(text(bonus->getLevelLabel()), "2/2");
    bonus->getAllItemButtons()[1]->activate();
    play(7);
    bonus->getBackButton()->activate();
    play(0.5f);
    EXPECT_EQ(game->win, 10);
}
