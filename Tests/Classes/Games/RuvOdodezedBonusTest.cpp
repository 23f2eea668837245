/*
 * Checks the place a swimmer takes for the value that was drawn, and the win. The scene is opened
 * once with the first case, and each decision is then handed to it by setSelectionBonus.
 */
#include "Classes/Games/RuvOdodezed/RuvOdodezedBonusSceneLayer.h"
#include "Tests/Classes/GUI/BonusStage.h"

namespace {

struct RuvOdodezedBonus : BonusStage {
    RuvOdodezedBonus() { writeSettings("{}"); }
};

}  // namespace

/// Whole numbers decide, and the last place is 0.
TEST_F(RuvOdodezedBonus, placesTheSwimmerByTheValueOfTheResult) {
    struct {
        std::vector<Option> options;
        int result, place;
    } cases[] = {
        {{{"Multiplier", 20}, {"Multiplier", 2}, {"Multiplier", 5}, {"Multiplier", 3}, {"Multiplier", 10}}, 0, 4},
        {{{"Multiplier", 20}, {"Multiplier", 2}, {"Multiplier", 5}, {"Multiplier", 3}, {"Multiplier", 10}}, 1, 0},
        {{{"Multiplier", 2.9}, {"Multiplier", 2.1}, {"Multiplier", 7}}, 1, 1}};
    auto* bonus = open<RuvOdodezedBonusSceneLayer>({{cases[0].options, cases[0].result}});
    ASSERT_TRUE(bonus);
    for (const auto& [options, result, place] : cases) {
        decide({{options, result}});
        bonus->setSelectionBonus(rounds->callback->getSelectionBonus());
        // 2.9 and 2.1 both count as 2, which puts the chosen 2.1 at place 1; by fractions it would
        // be last, at 0. The win keeps the fraction: 2 * 2.1 = 4.2.
        EXPECT_EQ(bonus->getSelectSwimmerPlace(), place);
        EXPECT_EQ(bonus->calculateWinSum(), 2 * options[static_cast<std::size_t>(result)].value);
    }
}
