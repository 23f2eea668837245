/*
 * Plays a bonus in which the player picks dancers round after round, with the server's choices
 * laid down beforehand. A win leads on to the next round and a loss brings the congratulations
 * layer, which keeps the sum won so far.
 */
#include "Classes/Games/ZuraraDevorUdeve/ZuraraDevorUdeveBonusSceneLayer.h"
#include "Tests/Classes/Games/OwnBonusStage.h"

namespace {

struct ZuraraDevorUdeveBonus : OwnBonusStage {
    ZuraraDevorUdeveBonus() : OwnBonusStage("zuraradevorudeve") {}

    static engine::MenuItem* getDancer(const ZuraraDevorUdeveBonusSceneLayer* bonus, std::size_t place) {
        return bonus->getLimboPlayersMenu()->getChildren()->at<engine::MenuItem>(place);
    }
    // The flag marks the option that the server has selected.
    static constexpr Option lost{"GameOver", 0}, won{"Multiplier", 10, true};
};

}  // namespace

TEST_F(ZuraraDevorUdeveBonus, dancersGoOneByOneUntilTheBarFalls) {
    // The second round is lost, so the third is never settled.
    auto* bonus = open<ZuraraDevorUdeveBonusSceneLayer>(
        {{{{"Multiplier", 20}, won, lost, lost}}, {{{"GameOver", 0, true}, {"Multiplier", 30}}}, {{won}}});
    ASSERT_TRUE(bonus);
    bonus->startGameplayClicked();
    play(1);
    for (const unsigned picks : {1u, 2u}) {
        bonus->limboPlayerClicked(getDancer(bonus, 2));
        // While the picked dancer is busy, the others cannot be touched.
        EXPECT_FALSE(getDancer(bonus, 1)->isTouchEnabled()) << "one dances";
        EXPECT_EQ(server->settled.size(), picks);
        play(12);
        EXPECT_EQ(bonus->getWinValue(), 10);
        EXPECT_EQ(bonus->getCongratulationsLayer()->isVisible(), picks == 2);
    }
    EXPECT_EQ(server->settled, (std::vector<std::pair<long, int>>{{1, 0}, {10, 1}}));
    // Only 30 was left unpicked in the last round, so the second place is empty.
    EXPECT_EQ(text(bonus->getUnselectedRewardsContainer()->getChildren()->at<engine::Node>(0)), "30");
    EXPECT_EQ(text(bonus->getUnselectedRewardsContainer()->getChildren()->at<engine::Node>(1)), "");
}
