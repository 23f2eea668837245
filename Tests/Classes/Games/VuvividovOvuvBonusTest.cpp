/*
 * Covers the bonus in which a player who has won nothing gets a consolation prize, both when the
 * last strike falls during play and when it had fallen before a restart. Each test opens the layer
 * with the options of two steps, the first already decided, and reads the layers that are shown.
 * The fixture sets 35 lines, on which the prize depends.
 */
#include "Classes/Games/VuvividovOvuv/VuvividovOvuvBonusSceneLayer.h"
#include "Tests/Classes/Games/OwnBonusStage.h"

namespace {

struct VuvividovOvuvBonus : OwnBonusStage {
    VuvividovOvuvBonus() : OwnBonusStage("vuvividovovuv") { gameplay->setLines(35); }
    static void touch(const VuvividovOvuvBonusSceneLayer* bonus, std::size_t bottle) {
        static_cast<engine::MenuItem*>(bonus->getItems()[bottle])->activate();
    }
};

}  // namespace

TEST_F(VuvividovOvuvBonus, paysTheBetToWhoHasWonNothing) {
    auto* bonus = open<VuvividovOvuvBonusSceneLayer>(
        {{{{"Selection", 2, true}}, 0}, {{{"Strike", 0, true}, {"Strike", 0}, {"Multiplier", 5}}}});
    ASSERT_TRUE(bonus);
    EXPECT_FALSE(bonus->getItems()[0]->isVisible()) << "it was poured before the restart";
    touch(bonus, 3);
    touch(bonus, 4);
    // Two touches in a row leave a single entry, and it is there before any time passes.
    EXPECT_EQ(server->settled, (std::vector<std::pair<long, int>>{{11, 1}}));
    play(6);
    EXPECT_TRUE(bonus->getConsolationPrizeLayer()->isVisible());
    EXPECT_FALSE(bonus->getCongratulationsLayer()->isVisible());
    bonus->backToGameClicked();
    // The prize is 2 for each of the 35 lines, 70 in all; the Multiplier 5 that was on offer adds
    // nothing.
    EXPECT_EQ(game->win, 2 * 35);
}

TEST_F(VuvividovOvuvBonus, showsTheConsolationAfterARestartToo) {
    auto* bonus =
        open<VuvividovOvuvBonusSceneLayer>({{{{"Selection", 1, true}}, 0}, {{{"Strike", 0, true}, {"Multiplier", 5}}}});
    ASSERT_TRUE(bonus);
    EXPECT_TRUE(bonus->getConsolationPrizeLayer()->isVisible());
}
