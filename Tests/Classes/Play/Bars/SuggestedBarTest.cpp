/*
 * Checks how the bar for suggested bets fills, when its coins vanish and how long it stays in
 * sight. BetsOfFour supplies the bets through a real GameController, and the bar reads them from
 * there, so a test sets the bet first and then tells the bar that it has changed.
 */
#include "Classes/Play/Bars/SuggestedBar.h"
#include "Tests/Classes/Features/OpeningGames/FakeGame.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Engine/Controls/Stage.h"

namespace {

/// A game with four bets, of which the second one is suggested.
struct BetsOfFour : FakeGame {
    double getCurrentBet() const override { return bet; }
    double suggestedBetForPlayer() const override { return 200; }
    double getMaxBetForPlayer() const override { return 1000; }
    // Gives the place of the first bet that is not below the value: 200 is at 1, 150 would be
    // there too, and anything above 1000 gives 4, one past the end.
    int getIndexForBet(double value) const override {
        const double bets[] = {100, 200, 500, 1000};
        return static_cast<int>(std::lower_bound(std::begin(bets), std::end(bets), value) - bets);
    }
    double bet = 100;
};

struct SuggestedBarStage : Stage {
    SuggestedBarStage() {
        controller->setGameplayEngine(game);
        bar->setGameController(controller);
        scene->addChild(bar);
        step();
    }
    // Members are destroyed only after this body, which would be after the container's reset. So
    // the nodes leave the scene and the pointers are let go first.
    ~SuggestedBarStage() override {
        scene->removeAllChildren();
        step();
        bar = nullptr;
        controller = nullptr;
        game = nullptr;
        IocContainer::reset();
    }
    void raiseTo(double bet) {
        game->bet = bet;
        bar->raiseBet();
    }
    // The clip layer is scaled sideways from 0, empty, to 1, full.
    float filling() const { return bar->getClipLayer()->getScaleX(); }
    std::pair<bool, bool> coins() const { return {bar->getCoinsOne()->isVisible(), bar->getCoinsTwo()->isVisible()}; }

    SampleContent content;
    StrongPointer<BetsOfFour> game = engine::autoreleased(new BetsOfFour);
    StrongPointer<GameController> controller = engine::autoreleased(new GameController);
    StrongPointer<SuggestedBar> bar = SuggestedBar::create();
};

using Coins = std::pair<bool, bool>;

}  // namespace

TEST_F(SuggestedBarStage, measuresBetsAndTakesTheCoinsOfThoseThatAreReached) {
    EXPECT_FALSE(bar->isVisible());
    EXPECT_FLOAT_EQ(bar->getAvarageLayer()->getPositionX(), bar->getInnerLayer()->getContentSize().width / 2);
    EXPECT_EQ(coins(), Coins(true, true));

    raiseTo(200);
    EXPECT_TRUE(bar->isVisible());
    step(0.35f, 2);
    // Filling goes by the place of a bet and not by its amount: 200 is at 1 of 3, which gives a
    // third rather than a fifth.
    EXPECT_NEAR(filling(), 1 / 3.0f, 0.01f);
    EXPECT_EQ(coins(), Coins(false, true));
    // Fills the bar without a step of time and although the game's bet still reads 200.
    bar->maxBet();
    EXPECT_EQ(filling(), 1);
    step(0.35f, 2);
    EXPECT_EQ(coins(), Coins(false, false));
    game->bet = 100;
    bar->lowerBet();
    step(0.35f, 2);
    EXPECT_EQ(coins(), Coins(true, true)) << "they can be had again";
}

TEST_F(SuggestedBarStage, staysAWhileAfterTheLastChange) {
    raiseTo(200);
    step(0.5f, 2);
    raiseTo(500);
    step(0.5f, 2);
    // One second after the second raise the bar must still be there; at 2.5 seconds it must be
    // gone.
    EXPECT_EQ(bar->getState(), SuggestedBar::State::Shown);
    step(0.5f, 3);
    EXPECT_FALSE(bar->isVisible());
}
