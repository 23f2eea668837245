/*
 * Breaks rocks in a bonus whose first step is won and whose second ends the game, once for each
 * row of a table. The row fixes the server's options, and the test follows the win from the tap
 * through the label to the final layer. Each game is left before the next one opens.
 */
#include "Classes/Games/ZuveVuva/ZuveVuvaBonusSceneLayer.h"
#include "Tests/Classes/Games/OwnBonusStage.h"

namespace {

struct ZuveVuvaBonus : OwnBonusStage {
    ZuveVuvaBonus() : OwnBonusStage("zuvevuva") {}
    // Rows are found by tag, from 100 upwards; the first child of a row is not a rock, hence place
    // + 1.
    static engine::MenuItem* rock(const ZuveVuvaBonusSceneLayer* bonus, int row, std::size_t place) {
        constexpr int firstRow = 100;
        const auto* rocks = bonus->getGameLayer()->getChildByTag(firstRow + row)->getChildren();
        return static_cast<engine::MenuItem*>(
            NodeUtils::getChildByTagPath(rocks->at<engine::Node>(place + 1), 1, 1, -1));
    }
};

}  // namespace

TEST_F(ZuveVuvaBonus, ofARockThatIsWorthAllOthersCollectsThemAndGoesOnOnce) {
    using Status = ZuveVuvaBonusSceneLayer::LotteryStatus;
    const Step next{{{"GameOver", 0, true}, {"Multiplier", 8}}};
    struct {
        Step step;
        Status status;
        // 2 + 3 + 5 equals the selected 10, which makes a MegaWin, as does 0 against 0. Two
        // options of 1.5 also match a selected 2, but a single 3 does not.
        double win;
    } cases[] = {
        {{{{"Multiplier", 2}, {"Multiplier", 3}, {"Multiplier", 5}, {"Multiplier", 10, true}}}, Status::MegaWin, 10},
        {{{{"Multiplier", 1.5}, {"Multiplier", 1.5}, {"Multiplier", 2, true}}}, Status::MegaWin, 2},
        {{{{"Multiplier", 0, true}, {"GameOver", 0}}}, Status::MegaWin, 0},
        {{{{"Multiplier", 2, true}, {"Multiplier", 3}, {"GameOver", 0}}}, Status::Win, 2}};
    for (const auto& [first, status, win] : cases) {
        auto* bonus = open<ZuveVuvaBonusSceneLayer>({first, next});
        ASSERT_TRUE(bonus);
        bonus->startGameplayClicked();
        play(0.5f);
        EXPECT_EQ(bonus->getLotteryStatus(bonus->searchSelectedByServerGameLottery(bonus->getBonusStep())), status);
        // Forgets earlier settlements, so that the count covers these two taps only.
        server->settled.clear();
        rock(bonus, 0, 1)->activate();
        rock(bonus, 0, 0)->activate();
        EXPECT_EQ(server->settled.size(), 1u) << "the second tap comes too late";
        EXPECT_EQ(bonus->getWinValue(), win) << "before the rock breaks";
        play(8);
        EXPECT_EQ(text(bonus->getWinLabel()), "x" + std::to_string(static_cast<int>(win)));
        rock(bonus, 1, 0)->activate();
        play(7);
        EXPECT_TRUE(bonus->getCongratulationsLayer()->isVisible());
        EXPECT_EQ(bonus->getWinValue(), win);
        bonus->exitGame();
        step();
    }
}
