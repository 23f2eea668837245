/*
 * Resumes a bonus in which one multiplier has already been won and catches ghosts until no life is
 * left. After each catch it compares lives, win and the ghosts on offer with the expected course,
 * and at the end it checks the summary page and what was settled with the server.
 */
#include "Classes/Games/RazadArOvez/RazadArOvezBonusSceneLayer.h"
#include "Tests/Classes/Games/OwnBonusStage.h"

namespace {

struct RazadArOvezBonus : OwnBonusStage {
    RazadArOvezBonus() : OwnBonusStage("razadarovez") {}
    /// Those that can be caught now.
    static std::vector<engine::MenuItem*> findGhosts(const RazadArOvezBonusSceneLayer* bonus) {
        std::vector<engine::MenuItem*> found;
        for (const auto* grave :
             bonus->getGameplayOverlayLayer()->getChildByTag(1)->getChildren()->all<engine::Node>()) {
            // The ghost sits two levels below its grave, under the tag 1 each time. The casts are
            // unchecked, so the layout must keep that path for each grave.
            auto* ghost = static_cast<engine::MenuItem*>(grave->getChildByTag(1)->getChildByTag(1));
            if (grave->isVisible() && ghost->isVisible() && ghost->isTouchEnabled())
                found.push_back(ghost);
        }
        return found;
    }
};

}  // namespace

/// Nobody settles the number of lives, so the server doesn't mark it as chosen.
TEST_F(RazadArOvezBonus, goesOnAfterARestartUntilTheLastLife) {
    constexpr std::size_t atOnce = 8;
    auto* bonus = open<RazadArOvezBonusSceneLayer>(
        {{{{"Selection", 2}}},
         {{{"Multiplier", 5, true}, {"Strike", 0}, {"Multiplier", 10}, {"Strike", 0}, {"Multiplier", 9}}}});
    ASSERT_TRUE(bonus);
    // The game resumes with 2 lives and a win of 5. The first strike leaves 1 life, the multiplier
    // of 10 makes the win 15, and the second strike takes the last life, so the 9 is not reached.
    const struct {
        long long lives;
        double win;
    } picks[] = {{1, 5}, {1, 15}, {0, 15}};
    for (const auto& [lives, win] : picks) {
        const auto ghosts = findGhosts(bonus);
        ASSERT_FALSE(ghosts.empty());
        ghosts[0]->activate();
        EXPECT_TRUE(findGhosts(bonus).empty()) << "one at a time";
        step(0.5f, 6);  // a slow phone
        EXPECT_EQ(bonus->getLives(), lives);
        EXPECT_EQ(bonus->getWinValue(), win);
        EXPECT_EQ(findGhosts(bonus).size(), lives > 0 ? atOnce : 0);
    }
    EXPECT_TRUE(bonus->getCongratulationsLayer()->isVisible());
    // The options 11 to 13 are the second to the fourth of step 1, in the order of the picks.
    EXPECT_EQ(server->settled, (std::vector<std::pair<long, int>>{{11, 1}, {12, 1}, {13, 1}}));
}
