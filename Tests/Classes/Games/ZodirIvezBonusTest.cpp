/*
 * Fires the gun of the bonus and checks that results follow the server's decision, not the path of
 * the ball. Most tests use a small layout with one candy below the gun; the last loads the game's
 * own layout. A shot is taken with checkForShoot(), and time then runs in short frames until the
 * ball has landed and the step is settled. Shots count down from the number of steps, and one ball
 * has to be done before the next can go.
 */
#include <optional>

#include "Classes/Games/ZodirIvez/ZodirIvezBonusSceneLayer.h"
#include "Classes/Utils/Files/ContentFolders.h"
#include "Tests/Classes/GUI/BonusStage.h"

using namespace engine;

namespace {

/// A gun straight above a candy and above one of two baskets.
constexpr const char* pages = R"(Node
  size 1136 640
  Node
    size 1136 640
    Sprite 100
      position 0 600
    Sprite 101
      position 600 600
    Sprite 102
      position 0 0
    Sprite 120
      position 300 100
    Sprite 121
      position 500 100
  Node
    size 1136 640
    Menu 1
      SpriteMenuItem 200
        anchor 0.5 0.5
        position 300 300
        payload middle
  Node
    size 1136 640
  Node
    size 1136 640
    Sprite 300
      position 300 500
    Label 301
      font Arial
    Label 5000
      font Arial
  Node
    size 1136 640
  Node
    size 1136 640
    Node 1
      Label 5201
        font Arial
end
)";

struct Shooting : ZodirIvezBonusSceneLayer {
    // Tests change this while a ball is in the air, so the game meets the lost connection at the
    // end of a shot.
    bool isOfflineAndNotSemiOfflineMode() const override { return isOffline; }
    // Follows the tags of the layout above: menu 1 on the game page, then item 200.
    MenuItem* candy() const { return static_cast<MenuItem*>(getGameLayer()->getChildByTag(1)->getChildByTag(200)); }
    bool isOffline = false;
};

struct ZodirIvezBonus : BonusStage {
    ZodirIvezBonus() {
        writeLayout("bonus.ccbi", pages);
        writeSettings(R"({"InterfaceFileName": "bonus.ccbi"})");
    }
    // Frames of a sixtieth of a second keep the ball's moves small; play(0.05f) is three of them.
    void play(float seconds) { step(1 / 60.0f, static_cast<int>(seconds * 60)); }
    /// The ball is on its way for less than that.
    static constexpr float flight = 6;
};

}  // namespace

TEST_F(ZodirIvezBonus, eachShotBringsWhatTheServerHasDecided) {
    // The flag marks the decided option: the multiplier in the first step, the end of the game in
    // the second. Both balls take the same way down, yet they bring different results.
    auto* bonus = open<Shooting>({{{{"GameOver", 0}, {"Multiplier", 10, true}}}, {{{"GameOver", 0, true}}}});
    ASSERT_TRUE(bonus);
    bonus->checkForShoot({300, 0});  // below the welcome page
    play(1);
    EXPECT_EQ(text(bonus->getStrikesCountLabel()), "2");
    bonus->startGameplayClicked();
    play(0.1f);
    for (const char* shotsLeft : {"1", "0"}) {
        // The second tap comes while the ball is flying and must not cost another shot.
        for (int tap = 0; tap < 2; ++tap)  // a nervous finger
            bonus->checkForShoot({300, 0});
        EXPECT_EQ(text(bonus->getStrikesCountLabel()), shotsLeft);
        play(flight + 3);
    }
    // The first number is ten times the step plus the option's place, the second is the step:
    // option 1 of step 0, then option 0 of step 1.
    EXPECT_EQ(server->settled, (std::vector<std::pair<long, int>>{{1, 0}, {10, 1}}));
    EXPECT_TRUE(bonus->getCongratulationsLayer()->isVisible());
    EXPECT_EQ(text(bonus->getCongratulationsWinLabel()), "20");
}

TEST_F(ZodirIvezBonus, aMiddleCandyShrinksBeforeItBursts) {
    auto* bonus = open<Shooting>({{{{"Multiplier", 10, true}}}, {{{"GameOver", 0, true}}}});
    ASSERT_TRUE(bonus);
    bonus->startGameplayClicked();
    play(0.1f);
    // Holds the candy beyond its removal from the menu; otherwise the loop would ask a destroyed
    // object for its parent.
    const StrongPointer<MenuItem> candy = bonus->candy();
    candy->activate();  // shoots at it
    bool hasShrunk = false;
    // Ends as soon as the candy has left its menu, or after the longest flight.
    for (float passed = 0; candy->getParent() && passed < flight; passed += 0.05f) {
        play(0.05f);
        // Remembers a size that is there only for a while: the payload goes from "middle" to
        // "small" before the candy bursts.
        hasShrunk = hasShrunk || cast<String>(candy->getPayload())->getText() == "small";
    }
    EXPECT_TRUE(hasShrunk);
    EXPECT_FALSE(candy->getParent());
}

TEST_F(ZodirIvezBonus, aRestartGoesOnWithTheNextShot) {
    // The 0 after the first step's options says that this step was played with option 0, so one of
    // two shots is left. No welcome page has to be closed, and both steps pay in the end: (10 + 5)
    // x 2 = 30.
    auto* bonus = open<Shooting>({{{{"Multiplier", 10, true}}, 0}, {{{"Multiplier", 5, true}}}});
    ASSERT_TRUE(bonus);
    EXPECT_EQ(text(bonus->getStrikesCountLabel()), "1");
    bonus->checkForShoot({300, 0});
    play(flight + 3);
    EXPECT_EQ(text(bonus->getCongratulationsWinLabel()), "30");
}

TEST_F(ZodirIvezBonus, aLostConnectionGivesTheShotBack) {
    auto* bonus = open<Shooting>({{{{"Multiplier", 10, true}}}, {{{"GameOver", 0, true}}}});
    ASSERT_TRUE(bonus);
    bonus->startGameplayClicked();
    play(0.1f);
    bonus->checkForShoot({300, 0});
    // Comes after the shot, so the ball is already on its way and its shot already counted.
    // Nothing may be settled then, and the count has to go back to 2.
    bonus->isOffline = true;
    play(flight);
    EXPECT_TRUE(server->settled.empty());
    EXPECT_EQ(text(bonus->getStrikesCountLabel()), "2");
    bonus->isOffline = false;
    bonus->checkForShoot({300, 0});
    play(flight);
    EXPECT_EQ(server->settled.size(), 1u);
}

TEST_F(ZodirIvezBonus, noBallKeepsThePlayerWaiting) {
    constexpr float patience = 10;
    const float longFlights[] = {980, 320, 1100, 600, 1320};  // they lead from candy to candy, again and again
    // The real content is needed only while the scene loads; being optional, the folder can be
    // given up before the shots begin.
    std::optional<ContentFolders> content("Content/");
    writeSettings(R"({"InterfaceFileName": "Games/zodirivez/zodirivez_bonus.ccbi"})");
    auto* bonus = open<Shooting>(std::vector<Step>(std::size(longFlights), {{{"Multiplier", 10, true}}}));
    content.reset();
    ASSERT_TRUE(bonus);
    bonus->startGameplayClicked();
    play(0.1f);
    for (std::size_t shot = 0; shot < std::size(longFlights); ++shot) {
        bonus->checkForShoot({longFlights[shot], 645});
        play(patience);
        // Stops the test at the first ball that takes longer than ten seconds, since the later
        // shots depend on it.
        ASSERT_EQ(server->settled.size(), shot + 1);
        // Leaves the game time to get ready for another shot.
        play(3);
    }
}
