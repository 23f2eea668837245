/*
 * Reopens a bonus in the middle of its picks and plays it to the end, checking the time, the picks
 * left and the win on the way. The restored options set the starting state, and a pick of an
 * unused tool then takes the next open option.
 */
#include "Classes/Games/DevAdiro/DevAdiroBonusSceneLayer.h"
#include "Tests/Classes/Games/OwnBonusStage.h"

namespace {

struct DevAdiroBonus : OwnBonusStage {
    DevAdiroBonus() : OwnBonusStage("devadiro") {}
    void pick(const DevAdiroBonusSceneLayer* bonus, std::size_t tool) {
        static_cast<engine::MenuItem*>(bonus->getItems()[tool])->activate();
        play(3);
    }
};

}  // namespace

/// Nobody settles the number of picks, so the server doesn't mark it as chosen.
TEST_F(DevAdiroBonus, goesOnAfterARestart) {
    // Three picks and one extra make four, and the two options marked true have used up two, so
    // the label says 2.
    auto* bonus = open<DevAdiroBonusSceneLayer>({{{{"Selection", 3}}},
                                                 {{{"Multiplier", 50, true},
                                                   {"ExtraSelection", 1, true},
                                                   {"Multiplier", 25},
                                                   {"Multiplier", 10},
                                                   {"Multiplier", 5}}}});
    ASSERT_TRUE(bonus);
    EXPECT_EQ(text(bonus->getTimeLabel()), "00:50");
    EXPECT_EQ(text(bonus->getLivesLabel()), "2");
    pick(bonus, 0);
    EXPECT_EQ(bonus->getTime(), 50) << "the tool has been used before the restart";
    // Options come in their listed order, whatever the tool's number: tool 7 brings 25, so 75
    // seconds read 01:15, and tool 8 brings 10, which makes 85.
    pick(bonus, 7);
    EXPECT_EQ(text(bonus->getTimeLabel()), "01:15");
    pick(bonus, 8);
    EXPECT_EQ(text(bonus->getLivesLabel()), "0");
    EXPECT_FALSE(bonus->getCongratulationsLayer()->isVisible()) << "first comes the film";
    play(10);
    EXPECT_TRUE(bonus->getCongratulationsLayer()->isVisible());
    EXPECT_EQ(bonus->getWinValue(), 85);
}
