/*
 * Walks through three chambers, the first already played before a restart, and picks one idol in
 * each of the others. The test checks that treasures add up across chambers, and that a double tap
 * counts once.
 */
#include "Classes/Games/VoriraVuzadi/VoriraVuzadiBonusSceneLayer.h"
#include "Tests/Classes/GUI/BonusStage.h"

namespace {

/// One idol in each chamber.
struct VoriraVuzadiBonus : BonusStage {
    VoriraVuzadiBonus() {
        writeLayout("bonus.ccbi", R"(Node
  size 1136 640
  Node
    size 1136 640
  Node
    size 1136 640
  Node
    size 1136 640
    Menu 1
      SpriteMenuItem 521
        size 40 20
  Node
    size 1136 640
    Label 5000
      font Arial
  Node
    size 1136 640
end
)");
        writeSettings(R"({"InterfaceFileName": "bonus.ccbi"})");
    }
    // Time passes in steps of a tenth of a second, so that timed actions run in turn rather than
    // in one leap.
    void play(float seconds) { step(0.1f, static_cast<int>(seconds * 10)); }
};

}  // namespace

TEST_F(VoriraVuzadiBonus, countsTheTreasuresOfAllChambers) {
    auto* bonus =
        open<VoriraVuzadiBonusSceneLayer>({{{{"Multiplier", 5, true}, {"GameOver", 0}}, 0},  // before a restart
                                           {{{"Multiplier", 3}, {"Multiplier", 7, true}}},
                                           {{{"GameOver", 0, true}, {"Multiplier", 30}}}});
    ASSERT_TRUE(bonus);
    EXPECT_EQ(bonus->countTreasures(), 1);
    for (int chamber = 1; chamber <= 2; ++chamber) {
        play(3);
        for (int tap = 0; tap < 2; ++tap)  // a nervous finger
            bonus->getAllItemButtons()[0]->activate();
        // Chamber 1 adds its 7 to the earlier 5. Chamber 2 has GameOver marked, which is no
        // treasure, so the count stays at 2 both times.
        EXPECT_EQ(bonus->countTreasures(), 2) << chamber;
        play(6);
    }
    // 5 + 7 = 12; the 3 and the 30 weren't marked and aren't won.
    EXPECT_EQ(text(bonus->getWinLabel()), "12");
    EXPECT_EQ(server->settled.size(), 2u);
}
