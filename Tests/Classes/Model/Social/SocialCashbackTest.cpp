/*
 * Plays logins, rounds and passing time to the social cashback controller and checks what it
 * keeps, tells its listeners and asks of the server. logIn() and spin() call the listeners of the
 * server's services directly, while polls appear in java.requests and are answered or failed by
 * the tests. Time stands still except in wait(), which moves the clock and then runs a frame so
 * that the controller notices. The tests at the end follow the pictures of players through the
 * same requests.
 */
#include <gtest/gtest.h>

#include "Classes/Features/SocialCashback/SocialCashbackControllerImpl.h"
#include "Classes/Features/SocialCashback/SocialCashbackIconsLoadingQueue.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Server/AuthorizationService.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Server/SpinServices.h"
#include "Classes/Utils/Device/LocalNotificationScheduler.h"
#include "Classes/Utils/Objects/LazyService.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Base/Clock.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

using engine::Array;

namespace {

// Progress is the share of points in the total, so with the usual total of 100 a state with 30
// points stands at 0.3.
SocialCashback* cashback(double points, double total = 100) {
    auto* result = SocialCashback::create();
    result->setGoalResetGraceReminderSeconds(1200);
    result->setInstance(SocialCashbackInstance::create());
    result->getInstance()->setAccumulatedPoints(points);
    result->getInstance()->setTotalPoints(total);
    return result;
}

struct SocialCashbackState : testing::Test, SampleContent, GameServer {
    struct Bar : engine::Object, SocialCashbackControllerListener {
        void gameSocialCashbackUpdated(SocialCashback* state) override { note("game", state); }
        void lobbySocialCashbackUpdated(SocialCashback* state) override { note("lobby", state); }
        void socialCashbackMiniGameFinished(SocialCashbackMiniGameWinMode, double) override { told += "end "; }
        // Writes a word such as "game30 " for each message, so that one string shows kind, points
        // and order. Null is written as "-", but a state that is not null must have an instance.
        void note(const char* place, const SocialCashback* state) {
            told += place +
                    (state ? std::to_string(static_cast<int>(state->getInstance()->getAccumulatedPoints())) : "-") +
                    " ";
        }
        std::string told;
    };
    // Keeps the delay for the tests to read; -1 means that nothing was scheduled.
    struct Reminders : LocalNotificationScheduler {
        void schedule(const LocalNotificationInfo* info) override { delay = info->getDelay(); }
        double delay = -1;
    };

    SocialCashbackState() {
        // Members are initialized before this body runs, so the controller already exists when the
        // clock stops.
        engine::Clock::freeze(1'500'000'000);
        controller->addListener(bar);
    }
    // The clock is shared by the whole process, and a frozen one would hold up later tests.
    ~SocialCashbackState() { engine::Clock::thaw(); }

    // Replaces all game configurations, so a second call drops the key of the first. tryInit()
    // comes last because the controller can find the key only then.
    void configure(const char* key, const char* json) {
        auto* bundle = locator()->getGamesModel()->getGamesBundle();
        bundle->setGameConfigurationsBundle(GameConfigurationsBundle::create());
        bundle->getGameConfigurationsBundle()->getProperties()->setObject(engine::String::create(json), key);
        controller->tryInit();
    }
    void logIn(SocialCashback* state = nullptr) {
        auto* result = AuthorizationResult::create(nullptr);
        result->setSocialCashback(state);
        locator()->getRemoteEngineServices()->getAuthorizationService()->getListenersMultiCallback()->execute(result);
    }
    // Only the settlement carries the state. The play before it matters for time: the reminder is
    // counted from the last play.
    void spin(SocialCashback* state) {
        auto* services = locator()->getRemoteEngineServices();
        services->getPlayLotteryService()->getListenersMultiCallback()->execute(nullptr);
        auto* result = SettleGameLotteryRewardResult::create(nullptr);
        result->setSocialCashback(state);
        services->getSettleGameLotteryRewardService()->getListenersMultiCallback()->execute(result);
    }
    void wait(double seconds) {
        engine::Clock::advance(seconds);
        frame();
    }
    // Hands over the messages and clears them, so each check starts with an empty string.
    std::string told() { return std::exchange(bar->told, ""); }

    StrongPointer<Bar> bar = engine::autoreleased(new Bar);
    SocialCashbackController* controller = locator()->getControllers()->getSocialCashbackController();
};

}  // namespace

TEST_F(SocialCashbackState, followsLoginsAndGames) {
    EXPECT_EQ(controller->getMaxSocialPointsProgress(), 0);
    logIn(cashback(20));
    spin(cashback(30));
    EXPECT_EQ(told(), "lobby20 game30 ");
    // Held strongly because the test compares the object itself: a state with the same 30 points
    // must still replace the one before.
    const StrongPointer<SocialCashback> same = cashback(30);
    spin(same);
    EXPECT_EQ(controller->getGameSocialCashback(), same.getObject());
    spin(nullptr);
    auto* withoutInstance = SocialCashback::create();
    withoutInstance->setProfile(SocialCashbackProfile::create());
    spin(withoutInstance);
    // Three rounds give two messages, both with 30 points, as neither a null state nor one with
    // only a profile may erase the instance.
    EXPECT_EQ(told(), "game30 game30 ") << "what is missing stays";
    EXPECT_FLOAT_EQ(controller->getMaxSocialPointsProgress(), 0.3f);
    // A total of 0 allows no division. The 5 points of this login leave the progress at 30 / 100 =
    // 0.3.
    logIn(cashback(5, 0));
    EXPECT_FLOAT_EQ(controller->getMaxSocialPointsProgress(), 0.3f);
}

TEST_F(SocialCashbackState, tellsOfReceivedPointsOnce) {
    auto* withPoints = cashback(40);
    withPoints->setReceivedPoints(Array::create({SocialCashbackReceiveItem::create()}));
    spin(cashback(30));
    spin(withPoints);
    EXPECT_TRUE(controller->getGameSocialCashback()->getReceivedPoints());
    // The points fall from 40 to 0. What is missing in an answer otherwise stays, but received
    // points must not outlive their cycle.
    spin(cashback(0));
    EXPECT_FALSE(controller->getGameSocialCashback()->getReceivedPoints()) << "a new cycle";
}

TEST_F(SocialCashbackState, keepsAnIdlePlayerIn) {
    configure("KeepAliveConfiguration",
              R"({"KeepAliveEnabled": true, "StartWhenIdleSeconds": 15, "FrequencySeconds": 30})");
    wait(100);
    EXPECT_TRUE(java.requests.empty()) << "nobody is logged in";
    logIn();
    spin(nullptr);
    wait(15);
    // The player must be idle for longer than StartWhenIdleSeconds: nothing is sent at 15 seconds,
    // and the poll goes out at 16.
    EXPECT_TRUE(java.requests.empty());
    wait(1);
    ASSERT_EQ(java.requests.size(), 1u);
    EXPECT_EQ(call(0).method, "PollData");
    EXPECT_NE(call(0).parameters.find("ProvideSocialCashbackGraceReminderPeriod"), std::string::npos);
    // 40 seconds are more than the frequency of 30, but the open request holds the next one back.
    wait(40);
    EXPECT_EQ(java.requests.size(), 1u) << "one at a time";
    answer(0, R"({"KeepAlive": {"GoalResetGraceReminderSeconds": 700}})");
    // The frequency is counted from the answer, not from the request, which is already 40 seconds
    // old. The limit is strict again: nothing at 30 seconds, a poll at 31.
    wait(30);
    EXPECT_EQ(java.requests.size(), 1u);
    wait(1);
    EXPECT_EQ(java.requests.size(), 2u);
    locator()->getLobbyEngine()->setAuthorizationTimestamp(engine::Clock::seconds() + 1);
    wait(100);
    EXPECT_EQ(java.requests.size(), 2u) << "a new login is under way";
}

TEST_F(SocialCashbackState, remindsAPlayerWhoLeaves) {
    auto* reminders = new Reminders;
    // Set before the first notification, so that the delay lands in the object to which the test
    // holds a pointer.
    LazyService<LocalNotificationScheduler>::make([=] { return reminders; });
    configure("LocalNotificationsSettings", R"({"SocialCashback": {"IsEnable": true}})");
    controller->showSocialCashbackNotification();
    // Without a login there is no state to remind of, and nothing is scheduled.
    EXPECT_EQ(reminders->delay, -1);
    logIn(cashback(20));
    spin(cashback(30));
    spin(cashback(40));
    wait(60);
    locator()->getRemoteEngineServices()->getPlayLotteryService()->getListenersMultiCallback()->execute(nullptr);
    wait(40);
    controller->showSocialCashbackNotification();
    // The grace of 1200 seconds less the 40 since the last play. Counted from the settlement, 100
    // seconds ago, it would be 1100.
    EXPECT_EQ(reminders->delay, 1160);
}

TEST_F(SocialCashbackState, beginsAnewAfterAMiniGame) {
    logIn(cashback(20));
    // Throws away the message of the login, so that only those of the mini-game are left to
    // compare.
    told();
    // The mini-game reports through another interface of the same object, which the controller's
    // own type does not show, hence the cast.
    dynamic_cast<SocialCashbackMiniGameDownloadDelegate*>(controller)
        ->socialCashbackMiniGameFinished(SocialCashbackMiniGameWinMode::Save, 5);
    // The lobby state is dropped without a message of its own; listeners hear only of the end.
    EXPECT_EQ(told(), "end ");
    EXPECT_FALSE(controller->getLobbySocialCashback());
}

// ---- The pictures of players

namespace {

// Receives icons through its delegate and strings their names together; a null icon adds "-".
struct Token : engine::Object {
    void show(SocialCashbackIcon* icon) { shown += icon ? textOf(icon->getName()) : "-"; }
    AbstractVoidDelegate1<SocialCashbackIcon*>* getDelegate() {
        return makeDelegate(this, &Token::show, DELEGATE_DESCRIPTION(show));
    }
    std::string shown;
};

}  // namespace

TEST_F(SocialCashbackState, showsSomebodyUntilRealPlayersAreHere) {
    auto* result = AuthorizationResult::create(nullptr);
    result->setSocialCashbackIcons(Array::create({SocialCashbackIcon::create()}));
    locator()->getRemoteEngineServices()->getAuthorizationService()->getListenersMultiCallback()->execute(result);
    configure("SocialCashbackConfiguration",
              R"({"SocialCashbackEnabled": true, "PlayerIconsPollingIntervalInSeconds": 100,
                  "PlayerIconsDownloadingQueueSize": 3, "PlayerIconsDownloadedQueueSize": 3,
                  "PlayerIconsDownloadBulkIntervalInSeconds": 5, "PlayerIconsDownloadBulkSize": 2})");
    const StrongPointer<Token> token = engine::autoreleased(new Token);
    controller->getReceivedPointsIcon(token->getDelegate());
    // A null icon would leave a single "-". More than one character means that an icon with a name
    // came, although the one from the login was given none.
    EXPECT_GT(token->shown.size(), 1u);
    std::vector<std::size_t> polls;  // beside the reports of failures
    // Collects the polls anew each time, because every failure may add requests of either kind;
    // polls.back() is then the latest poll.
    const auto countPolls = [&] {
        polls.clear();
        for (std::size_t request = 0; request < java.requests.size(); ++request)
            if (call(request).method == "PollData")
                polls.push_back(request);
        return polls.size();
    };
    ASSERT_EQ(countPolls(), 1u) << "it asks for real ones";
    constexpr std::size_t patience = 10;
    // Each turn fails the latest poll and goes on only if another has followed, so after one
    // failure there must be two polls. The limit of 10 ends the loop even if the polling never
    // stops, and the check below then fails.
    for (std::size_t failures = 0; countPolls() > failures && failures < patience; ++failures)
        fail(polls.back());
    EXPECT_LT(polls.size(), patience) << "and leaves a server alone that fails again and again";
}

TEST_F(SocialCashbackState, showsPlayersInTurn) {
    const StrongPointer<Token> token = engine::autoreleased(new Token);
    const auto icons = [](const char* names) {
        auto* list = Array::create();
        for (; *names; ++names) {
            auto* icon = SocialCashbackIcon::create();
            icon->setName(engine::String::create(std::string(1, *names)));
            // The addresses have no scheme; the queue has to put https before them.
            icon->setIcon(engine::String::create("//media/" + icon->getName()->getText()));
            list->addObject(icon);
        }
        return list;
    };
    const StrongPointer<SocialCashbackIconsLoadingQueue> queue =
        SocialCashbackIconsLoadingQueue::create(100.0f, 3, 1, 5.0f, 2);
    // Nothing is loaded yet, so this sends a poll, and the token waits until the queue has an icon
    // for it.
    queue->getNewIcon(token->getDelegate());
    ASSERT_EQ(call(0).method, "PollData");
    answer(0, "{}");
    queue->acceptNewIconsList(icons("a"));
    EXPECT_EQ(java.requests.size(), 1u) << "too few to begin, and too early to ask again";
    queue->acceptNewIconsList(icons("bcdefg"));
    // The size is read again in each turn, because an answered download can start further ones.
    for (std::size_t next = 1; next < java.requests.size(); ++next) {
        EXPECT_EQ(java.requests[next].url.substr(0, 14), "https://media/");
        answerRaw(next, "", false, 404);
    }
    // Each download ended in a 404, yet the waiting token still got an icon, and just one.
    EXPECT_EQ(token->shown, "c") << "the oldest have gone";
    EXPECT_TRUE(queue->hasAvailableIcons());
}
