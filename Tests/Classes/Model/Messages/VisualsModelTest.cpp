/*
 * Checks how the balance on screen follows the player's credits. A test hands a player to the
 * active player service, moves the frozen clock on and steps a frame, then reads the state or what
 * its subscribers were told. Increases are counted up over two seconds, can be held back, and
 * start from the value then shown.
 */
#include "Classes/Model/Messages/VisualsModel.h"

#include <gtest/gtest.h>

#include "Classes/App/IocContainer.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Clock.h"
#include "Engine/Director/Director.h"

namespace {

struct VisualsModelTest : testing::Test {
    engine::AutoreleasePool pool;
    engine::Object label;
    int increases = 0;

    // This body runs after the member initialisers below, so the controller and its state are
    // fetched before the clock is frozen.
    VisualsModelTest() { engine::Clock::freeze(1000); }
    ~VisualsModelTest() override {
        IocContainer::reset();
        engine::Director::reset();
        engine::Clock::thaw();
    }

    VisualsModel::Controller* controller =
        IocContainer::sharedInstance()->getControllers()->getVisualsModelController();
    VisualsModel::State* state = controller->getState();

    static void receive(double credits) {
        auto* player = ZuvPlayer::create();
        player->setUserId(1);
        player->setCredits(credits);
        IocContainer::sharedInstance()->getActivePlayerService()->updateActivePlayer(player, false);
    }
    // The clock moves by the whole time but the frame by a hundredth of a second, so the expected
    // balances follow from the clock and not from the frame's length.
    static void pass(double seconds) {
        engine::Clock::advance(seconds);
        engine::Director::sharedDirector()->stepFrame(0.01f);
    }
};

}  // namespace

TEST_F(VisualsModelTest, theBalanceCountsToEachNewOne) {
    receive(1000);
    controller->tryInit();
    pass(3);
    state->subscribeForBalanceIncreaseStarted(&label, [this] { ++increases; });
    double shown = 0;
    state->subscribeForBalanceUpdate(&label, [&](double balance) { shown = balance; });

    receive(3000);
    pass(1);
    // Halfway through two seconds from 1000 to 3000.
    EXPECT_DOUBLE_EQ(state->getBalance(), 2000);
    EXPECT_EQ(shown, state->getBalance());
    receive(5000);
    pass(1);
    // The new count starts at 2000, not at 3000, so half of the way to 5000 is 3500.
    EXPECT_DOUBLE_EQ(state->getBalance(), 3500) << "goes on from what is on screen";
    pass(1);
    EXPECT_EQ(shown, 5000);
    receive(1000);
    // The fall from 5000 to 1000 is not an increase and leaves the counter alone.
    EXPECT_EQ(increases, 2) << "once for each";
    controller->tryInit();
    pass(2);
    EXPECT_EQ(state->getBalance(), 1000);
}

TEST_F(VisualsModelTest, theBalanceWaitsForCoinsThatAreOnTheirWay) {
    receive(1000);
    controller->tryInit();
    pass(3);
    receive(3000);
    auto coins = controller->holdBalance();  // they set off when the player has them already
    auto more = controller->holdBalance();
    pass(1);
    receive(4000);
    pass(1);
    EXPECT_EQ(state->getBalance(), 1000);
    // A balance below the shown one gets through although both holds are still there.
    receive(500);
    pass(2);
    EXPECT_EQ(state->getBalance(), 500) << "a bet shows at once";
    receive(4000);
    // One of two holds remains, so the balance stays. Dropping the last one starts the count:
    // halfway from 500 to 4000 is 2250.
    coins = nullptr;
    pass(2);
    EXPECT_EQ(state->getBalance(), 500);
    more = nullptr;
    pass(1);
    EXPECT_DOUBLE_EQ(state->getBalance(), 2250);
    pass(1);
    EXPECT_EQ(state->getBalance(), 4000);
}

TEST_F(VisualsModelTest, callbacksEndWithTheirOwners) {
    auto* other = new engine::Object;
    std::string heard;
    state->subscribeForBalanceUpdate(&label, [&](double) {
        heard += "label ";
        // The exchange makes sure that a second notification does not release the object again. It
        // dies while the balance is being announced, and its own callback must then stay silent.
        if (auto* destroyed = std::exchange(other, nullptr))
            destroyed->release();
    });
    state->subscribeForBalanceUpdate(other, [&](double) { heard += "other "; });
    receive(5);
    controller->tryInit();
    EXPECT_FALSE(heard.empty());
    EXPECT_EQ(heard.find("other"), std::string::npos);
    state->unsubscribeFromBalanceUpdate(&label);
    heard.clear();
    receive(9);
    pass(3);
    EXPECT_EQ(heard, "");
}
