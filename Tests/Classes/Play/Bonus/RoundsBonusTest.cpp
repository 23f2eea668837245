/*
 * Tests the bonuses that go in rounds: rolls whose wins add up until a GameOver, and offers of
 * which the latest replaces those before. Both use one fixture and one layout, and Quick reports
 * the end of animations at once, so that three short steps are enough for a round. Where a test
 * runs through a table of cases, each case clears what the server has noted, opens a new bonus and
 * leaves it again, since the fixture lives on between them.
 */
#include "Classes/Play/Bonus/MultipleSingleSelectionBonusSceneLayer.h"
#include "Classes/Play/Bonus/MultipleUserSelectionBonusSceneLayer.h"
#include "Tests/Classes/GUI/BonusStage.h"

using namespace engine;

namespace {

// The second page holds the start button, the fourth the exit button and the win label. The
// settings name them by tags from the page down, so "1,1" is item 1 of menu 1.
constexpr const char* pages = R"(Node
  size 1136 640
  Node
    size 1136 640
  Node
    size 1136 640
    Menu 1
      SpriteMenuItem 1
        size 40 20
  Node
    size 1136 640
  Node
    size 1136 640
    Menu 1
      SpriteMenuItem 1
        size 40 20
    Label 2
      font Arial
end
)";

/// Notes whether the player can go on, and needs no time for its rounds.
template <class Mechanic>
struct Quick : Mechanic {
    void enableGameButtons(bool enabled) override { canGoOn = enabled; }
    // The call reports the end of an animation that has not run; without it, nothing here would
    // report one. The this-> is needed because the base class is a template parameter.
    void hideIntroAnimation() override { this->didHideIntroAnimation(); }
    void stopRoundAnimations() override { this->didStopRoundAnimations(); }
    bool canGoOn = false;
};

struct Rolls : Quick<MultipleSingleSelectionBonusSceneLayer> {
    void showRoundWinResult() override {
        // The result is put away in the same call that shows it, so a round needs no further step
        // to get past it.
        MultipleSingleSelectionBonusSceneLayer::showRoundWinResult();
        hideRoundWinResult();
    }
};
using Offers = Quick<MultipleUserSelectionBonusSceneLayer>;

struct RoundsBonus : BonusStage {
    RoundsBonus() {
        writeLayout("bonus.ccbi", pages);
        writeSettings(R"({"InterfaceFileName": "bonus.ccbi",
                          "WelcomeLayer": {"StartGameButton": "1,1"},
                          "SummaryLayer": {"ExitGameButton": "1,1", "SummaryBonusWinValueLabel": "2", "WinLabel": "2"}})");
    }
    void wait() { step(0.1f, 3); }
    /// The next round, when the player can have one.
    bool play(RoundsBonusSceneLayer* bonus) {
        bonus->playNextRoundClicked(nullptr);
        wait();
        return !bonus->getSummaryLayer()->isVisible();
    }
    using Settled = std::vector<std::pair<long, int>>;
};

}  // namespace

// ---- Wins that add up

TEST_F(RoundsBonus, goesOnWithMultipliersAndAddsThemUp) {
    // The third roll ends the bonus but its 2 still counts: (5 + 7 + 2) * 2 = 28. The 90 is never
    // reached.
    auto* bonus = open<Rolls>(
        {{{{"Multiplier", 5}}, 0}, {{{"Multiplier", 7}}, 0}, {{{"GameOver", 2}}, 0}, {{{"Multiplier", 90}}, 0}});
    ASSERT_TRUE(bonus);
    wait();
    EXPECT_TRUE(bonus->canGoOn);
    EXPECT_TRUE(play(bonus));
    EXPECT_EQ(bonus->getLeftRoundsCount(), 3);
    EXPECT_TRUE(play(bonus));
    EXPECT_FALSE(play(bonus));
    EXPECT_FALSE(bonus->canGoOn);
    EXPECT_EQ(server->settled, (Settled{{0, 0}, {10, 1}, {20, 2}}));
    EXPECT_EQ(text(bonus->getBonusWinLabel()), "28");
    bonus->getExitGameButton()->activate();
    EXPECT_EQ(game->win, 28);
}

TEST_F(RoundsBonus, comesBackToTheRollAfterTheLast) {
    // A marked option has been played before: it counts again but is not sent again. In the first
    // case the 7 is new, so going on settles {10, 1} and makes 5 + 7 = 12. This value comes
    // without the factor of 2 that the game's win has.
    const Step first = {{{"Multiplier", 5, true}}, 0}, second = {{{"Multiplier", 7}}, 0},
               end = {{{"GameOver", 2, true}}, 0};
    struct {
        std::vector<Step> steps;
        bool isSettled;
        Settled settled;  // by the player who goes on
        double win;
    } cases[] = {{{first, second}, false, {{10, 1}}, 12},
                 {{first, first}, false, {}, 10},
                 {{first, end, second}, false, {}, 7},
                 {{first, end, second}, true, {}, 7}};
    for (const auto& [steps, isSettled, settled, win] : cases) {
        server->settled.clear();
        // Has to be set before the bonus opens, because a settled one starts with its summary and
        // has no round to ask for.
        gameplay->setIsBonusSetteled(isSettled);
        auto* bonus = open<Rolls>(steps);
        ASSERT_TRUE(bonus);
        wait();
        EXPECT_EQ(bonus->getSummaryLayer()->isVisible(), isSettled);
        if (!isSettled)
            play(bonus);
        EXPECT_EQ(server->settled, settled);
        EXPECT_EQ(bonus->getWinValue(), win);
        bonus->exitGame();
        step();
    }
}

// ---- Offers

TEST_F(RoundsBonus, takesTheOfferInPlaceOfTheOnesBefore) {
    const std::vector<Step> steps = {{{{"Multiplier", 1}, {"Multiplier", 20, true}}},
                                     {{{"Multiplier", 50, true}}},
                                     {{{"Multiplier", 30, true}}},
                                     {{{"Multiplier", 10, true}}}};
    // Taking an offer is sent as -1 with the step that would have come next, so one refusal gives
    // {-1, 2}. The last offer has no next step, and nothing more is sent for it. The win is the
    // offer in force times 2: 50 gives 100.
    struct {
        int refused;  // offers
        Settled settled;
        double win;
    } cases[] = {{0, {{1, 0}, {-1, 1}}, 40},
                 {1, {{1, 0}, {10, 1}, {-1, 2}}, 100},
                 {2, {{1, 0}, {10, 1}, {20, 2}}, 60},
                 {3, {{1, 0}, {10, 1}, {20, 2}, {30, 3}}, 20},
                 {4, {{1, 0}, {10, 1}, {20, 2}, {30, 3}}, 20}};  // there are no more
    for (const auto& [refused, settled, win] : cases) {
        server->settled.clear();
        auto* bonus = open<Offers>(steps);
        ASSERT_TRUE(bonus);
        bonus->getStartGameButton()->activate();
        wait();
        // The fourth refusal finds no further offer, yet play() returns true, since the summary
        // stays away. The 10 remains, which is worth 20.
        for (int offer = 0; offer < refused; ++offer)
            EXPECT_TRUE(play(bonus));
        EXPECT_TRUE(bonus->canGoOn);
        bonus->takePrizeClicked(nullptr);
        EXPECT_FALSE(bonus->canGoOn);
        wait();
        EXPECT_EQ(server->settled, settled) << refused;
        EXPECT_EQ(text(bonus->getWinLabel()), std::to_string(static_cast<int>(win)));
        bonus->getExitGameButton()->activate();
        EXPECT_EQ(game->win, win);
        step();
    }
}

TEST_F(RoundsBonus, makesTheNextOfferAfterARestart) {
    // The 0 marks a step as answered. {second.options} leaves it out, so that offer is still to be
    // made and is settled as {10, 1} without a tap; with the 0 there is nothing to send.
    const Step first = {{{"Multiplier", 20, true}}, 0}, second = {{{"Multiplier", 50, true}}, 0};
    struct {
        std::vector<Step> steps;
        bool isSettled;
        Settled settled;
        double win;
    } cases[] = {{{first, {second.options}}, false, {{10, 1}}, 50},
                 {{first, second}, false, {}, 50},
                 {{first, second, {second.options}}, true, {}, 50}};
    for (const auto& [steps, isSettled, settled, win] : cases) {
        server->settled.clear();
        gameplay->setIsBonusSetteled(isSettled);
        auto* bonus = open<Offers>(steps);
        ASSERT_TRUE(bonus);
        wait();
        EXPECT_EQ(bonus->getSummaryLayer()->isVisible(), isSettled);
        EXPECT_EQ(server->settled, settled);
        EXPECT_EQ(bonus->getWinValue(), win);
        bonus->exitGame();
        step();
    }
}
