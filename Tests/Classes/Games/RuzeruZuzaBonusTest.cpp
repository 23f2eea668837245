/*
 * Lets a diver swim past 21 chests as far as the scrolls say, and pays the chest where it stops.
 * The first step of the decision holds what the chests are worth, and each later step belongs to
 * one scroll: a Skip moves the diver on, a Collect ends the game. One test plays from the start,
 * the other resumes after two scrolls.
 */
#include "Classes/Games/RuzeruZuza/RuzeruZuzaBonusSceneLayer.h"
#include "Tests/Classes/Games/OwnBonusStage.h"

namespace {

struct RuzeruZuzaBonus : OwnBonusStage {
    RuzeruZuzaBonus() : OwnBonusStage("ruzeruzuza") {}
    /// The chests are worth 1, 2, 3 and so on.
    static std::vector<Step> dive(const std::vector<Step>& scrolls) {
        std::vector<Step> steps(1);
        for (int chest = 1; chest <= 21; ++chest)
            steps[0].options.push_back({"Multiplier", static_cast<double>(chest)});
        steps.insert(steps.end(), scrolls.begin(), scrolls.end());
        return steps;
    }
    void pick(RuzeruZuzaBonusSceneLayer* bonus, std::size_t scroll) {
        bonus->pickItem(bonus->getRollsContainerNode()->getChildren()->at<engine::Node>(scroll));
        play(12);
    }
    static engine::Point placeOf(const RuzeruZuzaBonusSceneLayer* bonus, std::size_t chest) {
        const auto* chests = bonus->getChestsContainerNode()->getChildren();
        // The chests are listed from the last to the first: of 21 children, chest 0 is child 20.
        return chests->at<engine::Node>(chests->count() - 1 - chest)->getPosition();
    }
};

}  // namespace

TEST_F(RuzeruZuzaBonus, paysTheChestThatTheDiverHasReached) {
    // The 9 leads to the chest worth 9. Another 30 would make 39, beyond the chests, so the diver
    // stops at the last one, worth 21.
    const Step far{{{"Skip", 9}, {"Skip", 1}, {"Collect", 0}}}, farther{{{"Skip", 30}, {"Skip", 2}, {"Collect", 0}}};
    const Step end{{{"Collect", 0}, {"Skip", 1}, {"Skip", 2}}}, never{{{"Skip", 5}, {"Skip", 1}, {"Skip", 2}}};
    auto* bonus = open<RuzeruZuzaBonusSceneLayer>(dive({far, farther, end, never}));
    ASSERT_TRUE(bonus);
    play(2);
    bonus->startButtonClicked(nullptr);
    const auto* diver = bonus->getDiverCCB()->getParent();
    struct {
        double win;
        bool swimsBack, isOver;
    } picks[] = {{9, true, false}, {21, false, false}, {21, false, true}};
    for (const auto& [win, swimsBack, isOver] : picks) {
        pick(bonus, 1);
        EXPECT_EQ(bonus->getWinValue(), win);
        // A negative scale mirrors the diver, which shows that it faces back.
        EXPECT_EQ(diver->getScaleX() < 0, swimsBack);
        EXPECT_EQ(diver->getPosition(), placeOf(bonus, static_cast<std::size_t>(win) - 1));
        EXPECT_EQ(bonus->getCongratulationsLayer()->isVisible(), isOver);
    }
    // Scroll 1 is touched in all three picks, yet the first option of steps 1, 2 and 3 is settled:
    // the decision chooses, not the touch.
    EXPECT_EQ(server->settled, (std::vector<std::pair<long, int>>{{10, 1}, {20, 2}, {30, 3}}));
}

TEST_F(RuzeruZuzaBonus, goesOnAfterARestart) {
    const Step first{{{"Skip", 3, true}, {"Skip", 1}}, 0}, second{{{"Skip", 6, true}, {"Skip", 2}}, 0};
    constexpr std::size_t openPicture = 1;
    const Step collected{{{"Collect", 0, true}, {"Skip", 2}}, 0}, next{{{"Skip", 1}, {"Skip", 4}}};
    for (const bool isOver : {false, true}) {
        auto* bonus = open<RuzeruZuzaBonusSceneLayer>(dive({first, second, isOver ? collected : next, next}));
        ASSERT_TRUE(bonus);
        play(2);
        EXPECT_FALSE(bonus->getWelcomeLayer()->isVisible());
        // Skips of 3 and 6 lead to the chest worth 9. Only the chest reached last is paid, not 3 +
        // 9 for both stops.
        EXPECT_EQ(text(bonus->getTotalWinLabel()), "9");
        const auto* chests = bonus->getChestsContainerNode()->getChildren();
        for (const std::size_t reached : {2, 8})
            EXPECT_TRUE(chests->at<engine::Node>(chests->count() - 1 - reached)
                            ->getChildren()
                            ->at<engine::Node>(openPicture)
                            ->isVisible());
        EXPECT_EQ(bonus->getCongratulationsLayer()->isVisible(), isOver);
        if (!isOver)
            pick(bonus, 0);
        EXPECT_EQ(bonus->getWinValue(), isOver ? 9 : 10);
        // Closes this scene before the next pass opens another.
        bonus->exitGame();
        step();
    }
}
