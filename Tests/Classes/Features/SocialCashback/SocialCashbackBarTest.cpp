/*
 * Drives the cashback bar through its states with a fake controller, a frozen clock and a scene
 * that writes down what it is told. setPoints() builds a new state and puts it into the
 * controller, show() creates the bar, and later states reach it through
 * gameSocialCashbackUpdated(). pass() moves the clock and the scene together, so timers and
 * animations agree on the time. openMiniGame() writes into the current state, so setPoints() has
 * to come first. The last test needs none of this and checks the path of EllipticMoveBy.
 */
#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/Features/SocialCashback/SocialCashbackBarActions.h"
#include "Classes/Features/SocialCashback/SocialCashbackBarImpl.h"
#include "Classes/Features/SocialCashback/SocialCashbackControllerImpl.h"
#include "Classes/GUI/Widgets/ProgressBar.h"
#include "Classes/Model/Rounds/GameEventsDispatcher.h"
#include "Classes/Model/Rounds/QuellarGameEventManager.h"
#include "Classes/Utils/Objects/LazyService.h"
#include "Engine/Base/Clock.h"
#include "Engine/Controls/MenuItem.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Engine/Controls/Stage.h"

using State = SocialCashbackBarImpl::SocialCashbackBarState;

namespace {

/// What the server says, as the test wants it.
struct Cashback : SocialCashbackControllerImpl {
    SocialCashbackConfiguration* getSocialCashbackConfiguration() const override { return settings; }
    SocialCashback* getGameSocialCashback() const override { return state; }
    // Calls the delegate before it returns, so a sender's icon is there without a wait.
    void getReceivedPointsIcon(IconDelegate* delegate) override {
        auto* icon = SocialCashbackIcon::create();
        icon->setName(engine::String::create("Ann"));
        delegate->execute(icon);
    }
    bool isMiniGameLoading() const override { return false; }
    void startMiniGame(SocialCashbackMiniGame*) override { told += "start "; }
    void cancelMiniGameStart() override { told += "cancel "; }
    void reset() override {}

    StrongPointer<SocialCashbackConfiguration> settings = SocialCashbackConfiguration::create();
    // Null until setPoints() fills it; a test may set it back to null to take the cashback away.
    StrongPointer<SocialCashback> state;
    std::string told;
};

struct SocialCashbackBarTest : SampleContent, Stage {
    struct Scene : engine::Object, SocialCashbackBarDelegate {
        void onGameSocialCashbackStarted() override { told += "started "; }
        void onGameSocialCashbackEnded() override { told += "ended "; }
        void onGameSocialCashbackMiniGameUnlocked() override { told += "unlocked "; }
        std::string told;
    };

    SocialCashbackBarTest() {
        // While the clock is frozen, time moves through advance(), so the periods below don't
        // depend on how fast the test runs.
        engine::Clock::freeze(1'500'000'000);
        LazyService<SocialCashbackController>::make([this] { return cashback; });
        cashback->settings->setSocialCashbackEnabled(true);
        cashback->settings->setMiniGameToopTipDuraionSeconds(2);
    }
    ~SocialCashbackBarTest() override {
        // The bar goes first, from the scene and from the fixture, while the services and the
        // frozen clock are still there.
        scene->removeAllChildren();
        bar = nullptr;
        IocContainer::reset();
        engine::Clock::thaw();
    }

    /// The player has so many points of 1000, and others have sent some of them.
    SocialCashback* setPoints(double points, std::initializer_list<double> received = {}) {
        auto* profile = SocialCashbackProfile::create();
        // fallsAsleepWithoutRounds counts on this: 29 seconds after a round the bar is still idle,
        // after 31 it is inactive.
        profile->setInactiveAfterPeriodSeconds(30);
        // Both ends of a range are equal, so there is no chance in it: receipts come after 2
        // seconds of sleep, and points are sent in every second round.
        profile->setInactiveReceivePointsPeriodSecondsRange({{2, 2}});
        profile->setSendPointsRoundsRange({{2, 2}});
        auto* instance = SocialCashbackInstance::create();
        instance->setAccumulatedPoints(points);
        instance->setAccumulatedPrize(5000);
        instance->setTotalPoints(1000);
        auto* items = engine::Array::create();
        for (const double sent : received) {
            auto* item = SocialCashbackReceiveItem::create();
            item->setPoints(sent);
            items->addObject(item);
        }
        // A fresh object for each call, so the bar gets a new state to compare with what it shows,
        // not the old one changed under its hands.
        cashback->state = SocialCashback::create();
        cashback->state->setProfile(profile);
        cashback->state->setInstance(instance);
        cashback->state->setReceivedPoints(items);
        return cashback->state;
    }
    void openMiniGame() const { cashback->state->getInstance()->setMiniGame(SocialCashbackMiniGame::create()); }

    void show() {
        bar = SocialCashbackBarImpl::create(engine::autoreleased(new GameController), game.getObject());
        scene->addChild(bar);
        // Two frames of 0.05 seconds, enough for the bar to settle in the scene before a test
        // looks at it.
        pass(0.1f);
    }
    // Cuts the time into small frames so that short states are seen, and notes the receipt label
    // when a player's frame begins to rise.
    void pass(float seconds) {
        constexpr float frame = 0.05f;
        for (float time = 0; time < seconds; time += frame) {
            engine::Clock::advance(frame);
            step(frame);
            // The state lasts for several frames, so only the step into it counts. The previous
            // state is a member because tests also call pass() for one frame at a time, and a
            // local would forget it between the calls.
            if (bar->getState() == State::RisingPlayerFrame && last != State::RisingPlayerFrame)
                shown += std::string(bar->getReceivedPointsLabel()->getString()) + " ";
            last = bar->getState();
        }
    }
    static void raise(QuellarGameEvent* event) { GameEventsDispatcher::sharedInstance()->dispatchGameEvent(event); }
    float getProgress() const { return bar->getReceivedPointsProgressBar()->getProgress(); }

    Cashback* cashback = new Cashback;
    QuellarGameEventManager* events = QuellarGameEventManager::sharedManager();
    StrongPointer<Scene> game = engine::autoreleased(new Scene);
    StrongPointer<SocialCashbackBarImpl> bar;
    State last = State::Idle;
    std::string shown;  // the receipts whose sender has come
};

}  // namespace

TEST_F(SocialCashbackBarTest, showsOneSenderAfterTheOther) {
    setPoints(100);
    show();
    EXPECT_EQ(game->told, "started ");
    EXPECT_FALSE(bar->isOpened());
    bar->open();
    EXPECT_TRUE(bar->isSliding());
    pass(0.4f);
    EXPECT_FALSE(bar->isSliding());
    EXPECT_FLOAT_EQ(getProgress(), 0.1f);

    // 130 points with receipts of 10 and 20 leave 100 that came before them. The bar therefore
    // stays at 0.1 and grows to 0.13 as the senders come.
    bar->gameSocialCashbackUpdated(setPoints(130, {10, 20}));
    EXPECT_EQ(bar->getState(), State::AnimatingTokens);
    EXPECT_FLOAT_EQ(getProgress(), 0.1f);
    pass(10);
    EXPECT_EQ(shown, "10 20 ");
    EXPECT_EQ(bar->getState(), State::Idle);
    EXPECT_NEAR(getProgress(), 0.13f, 0.0001f);
    bar->gameSocialCashbackUpdated(cashback->state);
    EXPECT_EQ(bar->getState(), State::Idle) << "nothing new";

    shown = "";
    // 540 less the receipt of 40 is 500, so the bar jumps to 0.5 at once and leaves the last 0.04
    // to the sender.
    bar->gameSocialCashbackUpdated(setPoints(540, {40}));
    EXPECT_FLOAT_EQ(getProgress(), 0.5f) << "the rest came otherwise";
    pass(10);
    EXPECT_EQ(shown, "40 ");
    EXPECT_NEAR(getProgress(), 0.54f, 0.0001f);
}

TEST_F(SocialCashbackBarTest, waitsWhileAnotherSceneIsShown) {
    setPoints(100);
    show();
    bar->gameSocialCashbackUpdated(setPoints(110, {10}));
    // Frame by frame, to stop right where the state begins and leave the rest of its animation for
    // later.
    while (bar->getState() != State::RisingPlayerFrame)
        pass(0.05f);
    // The fixture's pointer keeps the bar alive while it is out of the scene.
    scene->removeChild(bar, false);
    // As long as the whole period of inactivity. The bar gets no frames meanwhile, and must go on
    // from the same state when it is back.
    engine::Clock::advance(30);
    step();
    scene->addChild(bar);
    pass(0.1f);
    EXPECT_EQ(bar->getState(), State::RisingPlayerFrame);
    pass(10);
    EXPECT_NEAR(getProgress(), 0.11f, 0.0001f);
}

TEST_F(SocialCashbackBarTest, fallsAsleepWithoutRounds) {
    setPoints(100);
    show();
    raise(events->ROUND_STARTED);
    // Longer than the 30 seconds of inactivity, but they don't count while a round is running.
    pass(40);
    EXPECT_EQ(bar->getState(), State::Idle) << "a long round";
    raise(events->ROUND_FINISHED);
    pass(29);
    EXPECT_EQ(bar->getState(), State::Idle);
    pass(2);
    EXPECT_EQ(bar->getState(), State::Inactive);
    pass(2);
    EXPECT_EQ(bar->getState(), State::AnimatingInactiveTokens);
    while (bar->getState() != State::MissedPlayerFrame)
        pass(0.05f);
    // A new round doesn't cut the missed player's frame short; the bar wakes up after it has
    // ended.
    raise(events->ROUND_STARTED);
    EXPECT_EQ(bar->getState(), State::MissedPlayerFrame);
    while (bar->getState() == State::MissedPlayerFrame)
        pass(0.05f);
    EXPECT_EQ(bar->getState(), State::BarActivation);
    // Without receipts there is no sender to wait for, so the new total must show as soon as the
    // bar is idle again.
    bar->gameSocialCashbackUpdated(setPoints(540));
    pass(1);
    EXPECT_EQ(bar->getState(), State::Idle);
    EXPECT_FLOAT_EQ(getProgress(), 0.54f) << "they came while the bar woke up";
}

TEST_F(SocialCashbackBarTest, sendsPointsNowAndThen) {
    setPoints(100);
    show();
    const StrongPointer<engine::Node> layer = engine::Node::create();
    scene->addChild(layer);
    bar->setFlyingTokensLayer(layer);
    std::string sent;
    for (int round = 0; round < 5; ++round) {
        raise(events->ROUND_STARTED);
        const auto* batch = layer->getChildren()->at<engine::Node>(0);
        // Looked at right after the round starts, when tokens have just been put on the layer.
        // There may be no batch yet, which counts as nothing sent.
        sent += batch && batch->getChildrenCount() > 0 ? 's' : '-';
        // Time for the tokens to leave the layer, or the next round would find the old ones and
        // count them as sent.
        pass(4);
    }
    EXPECT_EQ(sent, "s-s-s");
}

TEST_F(SocialCashbackBarTest, offersTheMiniGameWhenItIsFull) {
    setPoints(990);
    show();
    EXPECT_FALSE(bar->getMiniGameBarNode()->isVisible());
    setPoints(1000, {10});
    // Both the points and the mini game must be in the state before the bar is told of it.
    openMiniGame();
    bar->gameSocialCashbackUpdated(cashback->state);
    while (bar->getState() != State::MiniGameUnlocked)
        pass(0.05f);
    EXPECT_TRUE(bar->getMiniGameBarNode()->isVisible());
    EXPECT_EQ(game->told, "started started unlocked ");
    pass(0.5f);
    EXPECT_TRUE(bar->getUnlockedLayer()->isVisible());
    EXPECT_EQ(bar->getUnlockedLayer()->getPositionY(), 30);
    // Three seconds after unlocking, the tooltip with its duration of 2 seconds has gone.
    pass(2.5f);
    EXPECT_FALSE(bar->getUnlockedLayer()->isVisible());

    bar->getPlayMiniGameButton()->activate();
    EXPECT_EQ(bar->getState(), State::MiniGameInProgress);
    // A round takes precedence over a mini game that is being started: the bar goes back to the
    // unlocked state, and the button waits for the end of the round.
    raise(events->ROUND_STARTED);
    EXPECT_EQ(bar->getState(), State::MiniGameUnlocked);
    EXPECT_FALSE(bar->getPlayMiniGameButton()->isEnabled());
    raise(events->ROUND_FINISHED);
    EXPECT_TRUE(bar->getPlayMiniGameButton()->isEnabled());
    // An incomplete round blocks the button as well, until the player skips it.
    raise(events->INCOMPLETE_ROUND_HANDLE);
    EXPECT_FALSE(bar->getPlayMiniGameButton()->isEnabled());
    raise(events->INCOMPLETE_ROUND_HANDLE_SKIPPED);
    EXPECT_TRUE(bar->getPlayMiniGameButton()->isEnabled());
    EXPECT_EQ(cashback->told, "start cancel ");

    // The download comes in percent and the bar takes a share of one: 42.5 becomes 0.425.
    bar->socialCashbackMiniGameDownloadUpdated(42.5f);
    EXPECT_FLOAT_EQ(bar->getMiniGameDownloadBar()->getProgress(), 0.425f);
    cashback->state = nullptr;
    game->told = "";
    // Saving shows the prize of 700 and keeps the cashback going, even though the controller has
    // no state now; winning sets the prize to 0 and ends it.
    bar->socialCashbackMiniGameFinished(SocialCashbackMiniGameWinMode::Save, 700);
    EXPECT_STREQ(bar->getAccumulatedPrizeLabel()->getString(), "700");
    EXPECT_EQ(game->told, "");
    bar->socialCashbackMiniGameFinished(SocialCashbackMiniGameWinMode::Win, 700);
    EXPECT_STREQ(bar->getAccumulatedPrizeLabel()->getString(), "0");
    EXPECT_EQ(game->told, "ended ");
    EXPECT_FALSE(bar->getMiniGameBarNode()->isVisible());
}

TEST_F(SocialCashbackBarTest, existsOnlyWithTheFeature) {
    // Switched off after the fixture has switched it on, and before create(), which then returns
    // null.
    cashback->settings->setSocialCashbackEnabled(false);
    EXPECT_FALSE(SocialCashbackBarImpl::create(engine::autoreleased(new GameController), game.getObject()));
}

// Compares the shares of width and height covered at half time. For {10, 20}, a middle of {3, 14}
// would give 0.3 < 0.7, so it rises first. Dividing by the signed height lets the same comparison
// serve the downward moves.
TEST(EllipticMoveBy, leadsAroundTheCorner) {
    using SocialCashbackBarActions::EllipticMoveBy;
    const struct {
        engine::Size delta;
        bool clockwise, risesFirst;
    } cases[] = {{{10, 20}, true, true}, {{10, 20}, false, false}, {{10, -20}, true, false}, {{10, -20}, false, true}};
    // Takes the moves created below; there is no fixture here to do it.
    const engine::AutoreleasePool pool;
    for (const auto& [delta, clockwise, risesFirst] : cases) {
        const auto* move = EllipticMoveBy::create(1, delta, clockwise);
        const engine::Point middle = move->evaluateOffset(0.5f), end = move->evaluateOffset(1);
        EXPECT_EQ(middle.x / delta.width < middle.y / delta.height, risesFirst);
        EXPECT_NEAR(end.x, delta.width, 0.001f);
        EXPECT_NEAR(end.y, delta.height, 0.001f);
        // Reversed twice, the move must bend the same way again. The middle tells, since both
        // bends share their ends.
        const auto* there = static_cast<EllipticMoveBy*>(move->reverse()->reverse());
        EXPECT_NEAR(there->evaluateOffset(0.5f).x, middle.x, 0.001f);
    }
}
