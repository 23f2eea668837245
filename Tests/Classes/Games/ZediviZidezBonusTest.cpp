/*
 * Checks a closing screen that counts a win up and lets the player leave only when the count is
 * done. The start helper writes the settings, with or without an exit button, and opens the bonus
 * with a single option that is already decided. The tests then wait through the counting and see
 * that the game is told of the end once, by the button or, without one, by itself.
 */
#include "Classes/Games/Shared/ZediviZidezBonusSceneLayer.h"

#include "Tests/Classes/GUI/BonusStage.h"

using namespace engine;

namespace {

struct ZediviZidezBonus : BonusStage {
    ZediviZidezBonus() {
        writeLayout("bonus.ccbi", R"(Node
  size 1136 640
  Node
    size 1136 640
  Node
    size 1136 640
    Node 1
      Label 1
        font Arial
      Menu 2
        SpriteMenuItem 1
          size 40 20
end
)");
    }
    // The text for the button goes inside the TagPaths object after another entry, so it must be
    // empty or begin with a comma.
    ZediviZidezBonusSceneLayer* start(const std::string& button, double reward) {
        writeSettings(R"({"InterfaceFileName": "bonus.ccbi",
                          "TagPaths": {"PopupLayer": "1", "SummaryWinLabel": "1,1")" +
                      button + R"(}, "Delays": {"MultiplyDuration": "1", "MinDuration": "2", "MaxDuration": "4"}})");
        return open<ZediviZidezBonusSceneLayer>({{{{"Multiplier", reward}}, 0}});
    }
    void wait(float seconds) { step(0.1f, static_cast<int>(seconds * 10)); }
};

}  // namespace

TEST_F(ZediviZidezBonus, countsTheWinUpBeforeThePlayerCanLeave) {
    struct {
        double bet, reward;
        const char* win;
        float seconds;  // of counting
    } cases[] = {{2.5, 3, "6", 2}, {2, 60, "120", 3}, {1000, 10, "10,000", 4}};
    // The counting times agree with one second for each digit of the win, kept between MinDuration
    // 2 and MaxDuration 4: 6 takes 2, 120 takes 3 and 10,000 takes 4. The bet of 2.5 counts as 2,
    // hence 2 x 3 = 6.
    for (const auto& [bet, reward, win, seconds] : cases) {
        server->settled.clear();
        gameplay->getBet()->setValue(bet);
        auto* bonus = start(R"(, "ExitBonusGameBtn": "1,2,1")", reward);
        ASSERT_TRUE(bonus);
        EXPECT_EQ(server->settled, (std::vector<std::pair<long, int>>{{0, 0}}));
        const float untilItCounts = 1.7f;
        // Stops 0.3 seconds before the count should end and looks again 0.4 after it. For the
        // first row that is at 3.4 and 4.1 seconds, around 1.7 + 2 = 3.7.
        wait(untilItCounts + seconds - 0.3f);
        EXPECT_FALSE(bonus->getExitBonusGameBtn()->isEnabled());
        EXPECT_EQ(bonus->getCongratulationsLayer()->getPositionY(), 0);
        wait(0.7f);
        EXPECT_TRUE(bonus->getExitBonusGameBtn()->isEnabled());
        EXPECT_EQ(text(bonus->getSummaryWinLabel()), win);
        // The fixture's game goes on counting over all the rows, so the number is compared with
        // the one before the taps. Two taps must add a single ending.
        const int endings = game->endings;
        for (int tap = 0; tap < 2; ++tap)
            bonus->getExitBonusGameBtn()->activate();
        wait(1.3f);
        EXPECT_EQ(game->endings, endings + 1);
    }
}

TEST_F(ZediviZidezBonus, endsByItselfWithoutAButton) {
    ASSERT_TRUE(start("", 5));
    wait(5);
    EXPECT_EQ(game->win, 10);
}
