/*
 * Drives a wheel bonus through rounds decided beforehand and checks where the wheel stops, what it
 * adds up and what it reports to the server. The fixture's play turns pairs of sector and prize
 * into steps, names the winning options after their sectors and opens the layer last, when the
 * data is complete. The tests then advance time in steps of a twentieth of a second.
 */
#include "Classes/Games/DevorOvova/DevorOvovaBonusSceneLayer.h"

#include "Tests/Classes/GUI/BonusStage.h"

using engine::Node;

namespace {

/// The wheel without its looks. Each round has two sectors, and the server has chosen the one of its prize.
struct DevorOvovaBonus : BonusStage {
    DevorOvovaBonus() {
        writeLayout("bonus.ccbi", R"(Node
  size 1136 640
  Node
  Node
  Node
    Node 1
      size 400 400
      Node 1
    Label 2
      font Arial
    Label 3
      font Arial
    Node 4
      Node 1
        Label 1
          font Arial
        Label 2
          font Arial
  Node
  Node
end
)");
        writeSettings(R"({"InterfaceFileName": "bonus.ccbi", "TagPaths": {"WheelCCB": "1", "WheelFaceCCB": "1",
            "TotalWinLabel": "2", "RoundsCountdownLabel": "3", "RoundRewardLabelCCB": "4"},
            "RoundAnimationParameters": {"WheelMaxSpeed": 6, "FirstRoundStartDelay": 0}})");
    }
    /// The sector and the prize of each round.
    DevorOvovaBonusSceneLayer* play(const std::vector<std::pair<int, double>>& rounds, int played = 0) {
        std::vector<Step> steps;
        // The winning option comes first, and the 99 beside it would spoil the total if the wrong
        // one were taken. The size is read before the step is added, so it is the round's own
        // index: with played at 1, round 0 gets 0 as its choice and round 1 gets -1, still open.
        for (const auto& [sector, prize] : rounds)
            steps.push_back({.options = {{"Multiplier", prize, true}, {"Multiplier", 99}},
                             .selected = static_cast<int>(steps.size()) < played ? 0 : -1});
        // The steps must be decided before the loop, which reaches their options through the
        // callback to give them names such as "Sector-5".
        decide(steps);
        for (std::size_t round = 0; round < rounds.size(); ++round)
            this->rounds->callback->getSelectionBonus()
                ->at<BonusStep>(round)
                ->getOptions()
                ->at<GameLottery>(0)
                ->setName(engine::String::create("Sector-" + std::to_string(rounds[round].first)));
        return open<DevorOvovaBonusSceneLayer>();
    }
};

}  // namespace

TEST_F(DevorOvovaBonus, stopsAtTheSectorOfEachRoundAndAddsUpWhatTheyBring) {
    auto* wheel = play({{1, 2}, {5, 0}, {8, 5}});
    step(0.05f, 30);
    wheel->startGameplayClicked();
    // Sectors are 45 degrees apart and sector 1 stops at 180. Sector 5 is four further, 360, which
    // is 0 again, and sector 8 is seven further, 495, which is 135. The countdown still shows the
    // old number when the wheel has just stopped.
    const struct {
        double angle, win;
        const char* left;
    } rounds[] = {{180, 2, "3"}, {0, 2, "2"}, {135, 7, "1"}};
    for (const auto& [angle, win, left] : rounds) {
        step(0.05f, 24);  // the spin takes a second
        EXPECT_EQ(text(wheel->getRoundsCountdownLabel()), left);
        EXPECT_NEAR(std::fmod(wheel->getWheelFaceCCB()->getRotation(), 360), angle, 0.1);
        EXPECT_EQ(wheel->getWinValue(), win);
        // Waits for the next round to begin, at most 100 steps or five seconds. The last round has
        // no successor, so there the congratulations end the wait.
        for (int wait = 0; wait < 100 && text(wheel->getRoundsCountdownLabel()) == left &&
                           !wheel->getCongratulationsLayer()->isVisible();
             ++wait)
            step(0.05f, 1);
    }
    // The second number is the round, and the first is ten times the round plus the place of the
    // chosen option, which is 0 here.
    EXPECT_EQ(server->settled, (std::vector<std::pair<long, int>>{{0, 0}, {10, 1}, {20, 2}}));
}

TEST_F(DevorOvovaBonus, goesOnAfterARestart) {
    // The first round is already played, so its 2 counts from the start and just the second round
    // is settled. Its 10 then makes 12.
    auto* wheel = play({{1, 2}, {3, 10}}, 1);
    EXPECT_EQ(wheel->getWinValue(), 2);
    step(0.05f, 60);
    EXPECT_EQ(server->settled, (std::vector<std::pair<long, int>>{{10, 1}})) << "nobody has pressed anything";
    step(0.05f, 20);
    EXPECT_EQ(wheel->getWinValue(), 12);
}

TEST_F(DevorOvovaBonus, showsPrizesInTheMiddleOfNarrowScreensToo) {
    auto* director = engine::Director::sharedDirector();
    const engine::Size usual = director->getFrameSize();
    // The size has to change before play opens the layer, so that the layer is laid out for it.
    // The director is shared with other tests, and EXPECT, unlike ASSERT, goes on after a failure
    // to the line that restores the size.
    director->setFrameSize({1024, 768});
    auto* wheel = play({{1, 2}});
    step(0.05f, 30);
    wheel->startGameplayClicked();
    const auto* prize = wheel->getRoundRewardLabelCCB();
    for (int wait = 0; wait < 100 && !prize->isVisible(); ++wait)
        step(0.05f, 1);
    EXPECT_TRUE(prize->isVisible());
    EXPECT_NEAR(prize->convertToWorldSpace({0, 0}).x, director->getWinSize().width / 2, 1);
    director->setFrameSize(usual);
}
