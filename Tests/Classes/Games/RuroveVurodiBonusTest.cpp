/*
 * Plays a robbery bonus through its tellers, bricks and horses, resumed with one brick already
 * taken. The first bank ends with a horse that repeats the bonus, the second with one that ends
 * it. The test then compares the win, the count of banks and the options reported to the server.
 */
#include "Classes/Games/RuroveVurodi/RuroveVurodiBonusSceneLayer.h"
#include "Tests/Classes/Games/OwnBonusStage.h"

namespace {

struct RuroveVurodiBonus : OwnBonusStage {
    RuroveVurodiBonus() : OwnBonusStage("rurovevurodi") {}
    /// Of the stage that is shown: 400 are tellers, 500 bricks and 600 horses.
    static void pick(const RuroveVurodiBonusSceneLayer* bonus, int stage, std::size_t item) {
        const auto* container = bonus->getGameLayer()->getChildByTag(stage);
        // A failed ASSERT leaves only this helper; the test itself goes on.
        ASSERT_TRUE(container->isVisible()) << stage;
        const auto* found = container->getChildByTag(1)->getChildren()->at<engine::Node>(item);
        static_cast<engine::MenuItem*>(found->getChildByTag(1)->getChildByTag(1))->activate();
    }
};

}  // namespace

TEST_F(RuroveVurodiBonus, goesFromBankToBankAfterARestartAmongTheBricks) {
    auto* bonus = open<RuroveVurodiBonusSceneLayer>(
        {{{{"Selection", 5},
           {"Selection", 3, true},
           {"Multiplier", 2, true},
           {"Multiplier", 4},
           {"Multiplier", 8},
           {"Multiplier", 16},
           {"RepeatBonus", 0},
           {"GameOver", 0}}},
         {{{"Selection", 1}, {"Multiplier", 10}, {"Multiplier", 20}, {"GameOver", 0}}}});
    ASSERT_TRUE(bonus);
    EXPECT_EQ(bonus->getWinValue(), 2);
    // Of the three bricks the 2 is taken, so the 4 and the 8 are left; touching brick 5 again, or
    // brick 7 at the end, brings nothing.
    for (const std::size_t brick : {0, 5, 5, 6, 7})  // the first one was taken before, and three are all
        pick(bonus, 500, brick);
    EXPECT_EQ(bonus->getWinValue(), 2 + 4 + 8);
    play(7);
    pick(bonus, 600, 1);
    pick(bonus, 600, 2);
    play(10);
    pick(bonus, 400, 0);
    play(6);
    pick(bonus, 500, 0);
    pick(bonus, 500, 1);
    play(7);
    pick(bonus, 600, 0);
    play(10);
    EXPECT_TRUE(bonus->getCongratulationsLayer()->isVisible());
    EXPECT_EQ(bonus->getWinValue(), 24);
    EXPECT_EQ(text(static_cast<engine::Label*>(bonus->getCongratulationsLayer()->getChildByTag(5))),
              "AND ROBBED 2 BANKS!");
    // Options are numbered ten times the step plus their place. The 16 at 5 and the 20 at 12 were
    // not won, so they are missing.
    EXPECT_EQ(server->settled, (std::vector<std::pair<long, int>>{{3, 0}, {4, 0}, {6, 0}, {10, 1}, {11, 1}, {13, 1}}));
}
