/*
 * Plays a bonus of two steps in which the player touches one of two buttons and gets the option
 * that the server has marked, not the one that stands at that button. Both tests start the
 * gameplay, touch a button, wait 3.5 seconds for the win label or the closing layer, and leave by
 * the button back. The win that reaches the game is the sum of the multipliers times the bet.
 */
#include "Classes/Games/VuzovuDirurur/VuzovuDirururBonusSceneLayer.h"
#include "Tests/Classes/GUI/BonusStage.h"

using namespace engine;

namespace {

/// Two buttons in each of two steps, the label of the win, and the button back.
constexpr const char* pages = R"(Node
  size 1136 640
  Node
    size 1136 640
  Node
    size 1136 640
  Node
    size 1136 640
    Label 300
      font Arial
  Node
    size 1136 640
    Menu 1
      SpriteMenuItem 500
        size 40 20
      SpriteMenuItem 501
        size 40 20
      SpriteMenuItem 520
        size 40 20
      SpriteMenuItem 521
        size 40 20
  Node
    size 1136 640
  Node
    size 1136 640
    Menu 1
      MenuItem 704
        size 40 20
end
)";

struct VuzovuDirururBonus : BonusStage {
    VuzovuDirururBonus() {
        writeLayout("bonus.ccbi", pages);
        writeSettings(R"({"InterfaceFileName": "bonus.ccbi"})");
    }
    // Advances in tenths of a second; what is left beyond a full tenth is dropped.
    void play(float seconds) { step(0.1f, static_cast<int>(seconds * 10)); }
    void leave(const VuzovuDirururBonusSceneLayer* bonus) {
        cast<MenuItem>(NodeUtils::getChildByTagPath(bonus->getCongratulationsLayer(), 1, 704, -1))->activate();
        play(0.5f);
    }
};

}  // namespace

TEST_F(VuzovuDirururBonus, bringsTheServersOptionWhateverIsTouched) {
    auto* bonus = open<VuzovuDirururBonusSceneLayer>(
        {{{{"Multiplier", 5, true}, {"Multiplier", 8}}}, {{{"Multiplier", 30}, {"GameOver", 0, true}}}});
    ASSERT_TRUE(bonus);
    bonus->startGameplayClicked(nullptr);
    // The second tap falls within the same step and must not settle anything more, which the list
    // of settled entries confirms further down.
    for (int tap = 0; tap < 2; ++tap)  // a nervous finger
        bonus->wonderPoofieClicked(bonus->getPoofieButton(1));
    // The marked option, 5, moves to the touched button 1, and the 8 that stood there goes to
    // button 0, so both buttons still show a true option.
    EXPECT_EQ(bonus->getLottery(bonus->getPoofieButton(1))->getRewardValue(), 5);
    EXPECT_EQ(bonus->getLottery(bonus->getPoofieButton(0))->getRewardValue(), 8) << "they have changed places";
    EXPECT_EQ(text(bonus->getWinLabel()), "0");
    play(3.5f);
    EXPECT_EQ(text(bonus->getWinLabel()), "5");
    // In the second step the GameOver is marked, so the 30 is not won and the win stays at 5 x 2 =
    // 10.
    bonus->wonderPoofieClicked(bonus->getPoofieButton(0));
    play(3.5f);
    EXPECT_TRUE(bonus->getCongratulationsLayer()->isVisible());
    EXPECT_EQ(server->settled, (std::vector<std::pair<long, int>>{{0, 0}, {11, 1}}));
    leave(bonus);
    EXPECT_EQ(game->win, 10);
}

TEST_F(VuzovuDirururBonus, goesOnAfterARestart) {
    auto* bonus = open<VuzovuDirururBonusSceneLayer>(
        {{{{"Multiplier", 5, true}, {"Multiplier", 8}}, 0}, {{{"Multiplier", 30, true}, {"GameOver", 0}}}});
    ASSERT_TRUE(bonus);
    EXPECT_EQ(text(bonus->getWinLabel()), "5");
    // With two arguments the button is named by its step as well, here the one played before the
    // restart. With one argument the call means the current step.
    EXPECT_FALSE(bonus->getPoofieButton(0, 0)->isVisible());
    bonus->startGameplayClicked(nullptr);
    bonus->wonderPoofieClicked(bonus->getPoofieButton(0));
    play(3.5f);
    EXPECT_TRUE(bonus->getCongratulationsLayer()->isVisible()) << "it was the last step";
    leave(bonus);
    // The 5 from before the restart and the 30 from now are added up before the bet is applied: 35
    // x 2 = 70.
    EXPECT_EQ(game->win, 70);
}
