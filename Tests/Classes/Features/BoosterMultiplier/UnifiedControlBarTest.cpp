/*
 * Tries the control bar on a stage, with touches on its buttons and with the calls a game makes.
 * One game object serves as data source and as delegate, and it notes each order as a letter in a
 * string. The tests cover the spin and stop buttons, the limits of the bet and the ways a win is
 * shown, with counting, delay or the face of a mission. The bar has to be connected to the game,
 * put into the scene and stepped once before it is used.
 */
#include "Classes/App/IocContainer.h"
#include "Classes/Features/BoosterMultiplier/MissionEntity.h"
#include "Classes/Model/DisplayPolicy.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Play/Bars/GameControlBarLayer_Unified.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Tests/Classes/Play/Bars/ControlledGame.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Engine/Controls/Stage.h"

using State = GameControlBarWinState;

namespace {

/// The sample's own bar.
struct UnifiedControlBar : Stage {
    UnifiedControlBar() {
        bar->setDataSource(game);
        bar->setDelegate(game);
        scene->addChild(bar);
        step();
    }
    ~UnifiedControlBar() override {
        // The bar leaves the scene and is let go before the game it reports to. The container is
        // reset last, when neither needs its services any more.
        scene->removeAllChildren();
        step();
        bar = nullptr;
        game = nullptr;
        IocContainer::reset();
    }
    // The middle of the spin button in world coordinates, where touches are given. It can be asked
    // for while the button is hidden, too.
    engine::Point spin() const {
        const auto* button = bar->getSpinButton();
        return button->convertToWorldSpace({button->getContentSize().width / 2, button->getContentSize().height / 2});
    }
    void win(double amount, double delay = 0) { bar->animateWin(IncreaseNumberBy::create(amount, 1, 0), delay); }
    std::string shown() const { return bar->getWinAmountLabel()->getString(); }

    // Stands before the game and the bar, so that the content is there when they are created.
    SampleContent content;
    StrongPointer<ControlledGame> game = engine::autoreleased(new ControlledGame);
    StrongPointer<GameControlBarLayer_Unified> bar = GameControlBarLayer_Unified::create("no such skin");
};

}  // namespace

TEST_F(UnifiedControlBar, playsARoundForATapAndGoesOnByItselfAfterALongOne) {
    tap(spin());
    EXPECT_EQ(game->told, "p");
    step(0.5f);
    // Held for 1.2 seconds in two frames, which starts the autoplay ("a") before the finger is
    // lifted. Lifting it must not add another "p".
    down(spin());
    step(0.6f, 2);
    up(spin());
    EXPECT_EQ(game->told, "pa") << "its end is no tap";
}

TEST_F(UnifiedControlBar, hasOnlyTheStopButtonWhileTheGamePlaysByItself) {
    bar->setAutoplayEnabled(true);
    bar->setPlayButtonVisible(false);
    bar->setStopButtonVisible(true);
    // Autoplay outweighs these calls: asking for the play button and against the stop button
    // changes nothing while it is on.
    bar->setPlayButtonVisible(true);
    bar->setStopButtonVisible(false);
    EXPECT_FALSE(bar->getSpinButton()->isVisible());
    EXPECT_TRUE(bar->getStopButton()->isVisible());
    // The spin button is hidden, so the touch at its place reaches the stop button.
    tap(spin());
    EXPECT_EQ(game->told, "sx") << "the round and the autoplay end";
    bar->setAutoplayEnabled(false);
    bar->activateUI();
    EXPECT_TRUE(bar->getSpinButton()->isVisible());
    EXPECT_FALSE(bar->getStopButton()->isVisible());
}

TEST_F(UnifiedControlBar, keepsTheLimitsOfTheBet) {
    const auto enabled = [&] {
        return std::pair(bar->getDecreaseBetBtn()->isEnabled(), bar->getIncreaseBetBtn()->isEnabled());
    };
    using Buttons = std::pair<bool, bool>;
    bar->setIncreaseBetEnabled(false);
    EXPECT_EQ(enabled(), Buttons(true, false));
    bar->deactivateUI();
    // Comes while the bar is inactive, so it is remembered but not shown. After activateUI() each
    // button has its own last setting again: decreasing allowed, increasing not.
    bar->setDecreaseBetEnabled(true);
    EXPECT_EQ(enabled(), Buttons(false, false)) << "a round is under way";
    bar->activateUI();
    EXPECT_EQ(enabled(), Buttons(true, false));
}

TEST_F(UnifiedControlBar, showsWinsByTheirSizeAndTime) {
    bar->updateWinState(State::Spin, true);
    win(0);
    EXPECT_EQ(bar->getWinState(), State::Spin) << "nothing was won";
    win(300);
    EXPECT_EQ(shown(), "300") << "the game wants no counting";
    EXPECT_EQ(bar->getWinState(), State::Win);

    game->animatesWins = true;
    bar->updateWinState(State::Spin, true);
    win(1000);
    // Halfway the number is still counting. After 1.1 seconds in all it has reached its end.
    step(0.5f);
    EXPECT_NE(shown(), "1,000");
    step(0.6f);
    EXPECT_EQ(shown(), "1,000");

    bar->updateWinState(State::Spin, true);
    // The amount can be read at once, but the state waits for the delay of 0.4 seconds, which the
    // two steps of 0.25 go past.
    win(4000, 0.4);
    EXPECT_EQ(shown(), "4,000");
    EXPECT_EQ(bar->getWinState(), State::Spin);
    step(0.25f, 2);
    EXPECT_EQ(bar->getWinState(), State::Win);
}

TEST_F(UnifiedControlBar, tellsHowMuchAMissionMultipliesWins) {
    using namespace BoosterMultiplier;
    auto* model = Model::Mission::create();
    model->setId(engine::String::create("m1"));
    model->setMultiplier(1.5);
    model->setSecondsLeft(90);
    auto* field = bar->getWinFieldUpdateController();
    field->updateBoosterData(Logic::MissionEntity::create(model, nullptr));
    field->setMode(field->ModeTypeBooster);
    // Only what comes on top of the plain win is told: 1.5 - 1 = 0.5, which is 50%.
    EXPECT_STREQ(field->getBooster_MultiplierLabel()->getString(), "+50%");
    EXPECT_FALSE(field->getModeNode(field->ModeTypeWin)->isVisible());
    const engine::String win("700"), shortWin("0.7K");
    game->animatesWins = true;
    // The string named win hides the fixture's method, hence this->.
    this->win(900);
    step(0.2f);
    bar->updateWin(&win);
    EXPECT_EQ(shown(), "700");
    // Another 1.2 seconds, in which the count towards 900 would have reached its end and written
    // over the 700.
    step(0.2f, 6);
    EXPECT_EQ(shown(), "700") << "the win before has stopped counting";
    field->setMode(field->ModeTypeWin);
    EXPECT_EQ(shown(), "700") << "on both faces";
    bar->updateShortWin(&shortWin);
    EXPECT_STREQ(field->getWinShortLabel()->getString(), "( 0.7K )");
}
