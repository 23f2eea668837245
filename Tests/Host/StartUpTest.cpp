/*
 * Runs the start of the whole application against a host phone and a host server, from the first
 * request to the lobby. StartUp opens the server and takes the bootstrapper from the container;
 * its recorder notes progress and endings, while the tests wait until the bootstrapper is idle or
 * has failed, or until a popup is seen. StartUpWithoutNetwork adds a cut of the network at a
 * chosen moment: phone messages and server requests pass through hear(), which counts them and may
 * call cut(), and mend() brings the network back. Further tests cover versions, the splash, a stay
 * in the background and a second login.
 */
#include "Classes/App/AppDelegate.h"
#include "Classes/App/StartUp/SplashSceneContentLayer.h"
#include "Classes/App/StartUp/SplashSceneLayer.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Lobby/LobbySceneLayer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Base/Clock.h"
#include "Engine/Nodes/Scene.h"
#include "Engine/Render/Renderer.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Engine/Render/Texture.h"
#include "Host/Phone/Answers.h"
#include "Tests/Host/Visit.h"

namespace {

/// The application on a fresh phone.
struct StartUp : Visit {
    // Records what the bootstrapper reports, so that a test can compare the order and number of
    // the calls afterwards. The percentage is cut to a whole number: 33.4 would be noted as 33.
    struct Application : engine::Object, ApplicationBootstrapperDelegate {
        std::vector<int> progress;
        std::vector<BootstrapCompleteCode> ends;
        void ended(BootstrapCompleteCode code) { ends.push_back(code); }
        void setLoadingProgress(float percent, float) override { progress.push_back(static_cast<int>(percent)); }
    };
    StrongPointer<Application> application = engine::autoreleased(new Application);
    ApplicationBootstrapper* bootstrapper = nullptr;

    StartUp() {
        host::openCasino(server, "Content/Server");
        locator()->getLocalizer()->initialize();
        bootstrapper = IocContainer::sharedInstance()->getApplicationBootstrapper();
    }
    /// Without a question to the player.
    void start() {
        // With these two settings the start doesn't stop for an answer. The test that wants to be
        // asked how to play calls bootstrap() directly instead.
        SettingsManager::setLaunchesSinceLastFBConnectDialog(1);
        IocContainer::sharedInstance()->getLobbyEngine()->setShouldDisplayDailyBonusPopup(false);
        bootstrapper->bootstrap(application, &Application::ended);
        bootstrapper->setDelegate(application.getObject());  // in place of the splash
    }
    bool isReady() const { return bootstrapper->getBootstrapState() == BootstrapState::Idle; }
    bool hasFailed() const { return bootstrapper->getBootstrapState() == BootstrapState::Failed; }
};

}  // namespace

// The popup is put up by hand while the start is under way and nobody taps it, so it has to go
// away through the successful start itself.
TEST_F(StartUp, leavesNoComplaintOnceTheServerHasAnswered) {
    start();
    locator()->getGUIManager()->presentConnectionIssuesPopup(nullptr);  // of who asked before
    ASSERT_TRUE(sees("Try again"));
    ASSERT_TRUE(waitFor([&] { return isReady(); }));
    EXPECT_FALSE(player.findText("Try again"));
}

TEST_F(StartUp, leadsToAPlayerAndHisGames) {
    start();
    ASSERT_TRUE(waitFor([&] { return isReady(); }));
    // The exact values in their order, so a step that reports twice or is left out fails here.
    EXPECT_EQ(application->progress, (std::vector{33, 63, 72, 97, 100}));
    EXPECT_EQ(application->ends, std::vector{BootstrapCompleteCode::Complete});
    EXPECT_EQ(IocContainer::sharedInstance()->getActivePlayerService()->getUserIdThreadSafe(), 60982);
    EXPECT_GT(IocContainer::sharedInstance()->getGamesModel()->getGamesBundle()->getSortedGamesZones()->count(), 3u);

    const auto* manager = IocContainer::sharedInstance()->getGUIManager();
    EXPECT_TRUE(manager->isOnLobby());
    EXPECT_TRUE(dynamic_cast<LobbySceneLayer*>(manager->getTopSceneLayer()));
    EXPECT_TRUE(engine::SpriteFrameCache::shared().getSheetTexture("Pictures/popups.plist")) << "ready for any popup";

    // Cleared so that the last entry checked below can only come from the second login.
    application->progress.clear();
    bootstrapper->reloginToFacebook(true);
    // Without this check the wait below could end at once on the idle state that the first login
    // left.
    ASSERT_FALSE(isReady());
    EXPECT_TRUE(dynamic_cast<SplashSceneLayer*>(manager->getTopSceneLayer()));
    ASSERT_TRUE(waitFor([&] { return isReady(); }));
    EXPECT_EQ(application->progress.back(), 100);
    EXPECT_EQ(application->ends.size(), 1u) << "a new login is nobody's start";
}

TEST_F(StartUp, messagesDressTheLobby) {
    // The width of seven pixels is the mark by which isDressed finds this picture again.
    engine::writePng(engine::Picture::blank(7, 7), folder.path("night.png"));
    server.setDocument("/web/lobby/night.png", [picture = folder.read("night.png")] { return picture; });
    server.setDocument("/mobile/music/night.mp3", [] { return "music"; });
    // Each of these ways to log in gets the same answer, so the messages arrive whichever of them
    // the start uses. The addresses in them are relative: lobby/night.png is served under /web/
    // and music/night.mp3 under /mobile/.
    for (const char* method : {"Login", "LoginDevice", "LoginQuick"})
        server.setMethod(method, [](const host::GameServer::Json&) -> host::GameServer::Json {
            return {{"Player",
                     {{"UserId", 7},
                      {"Rank", "1"},
                      {"Messages",
                       {{{"Id", 1}, {"Data", {{"Type", "DynamicLobby"}, {"BackgroundUrl", "lobby/night.png"}}}},
                        {{"Id", 2}, {"Data", {{"Type", "DynamicLobby"}, {"LobbyBGSound", "music/night.mp3"}}}}}}}},
                    {"SessionData", "session"}};
        });
    start();
    // The right texture isn't enough: the sprite must also be at least as wide as its parent, so
    // the small picture has to be stretched. There may be no running scene yet while the test
    // waits, hence the null check.
    const auto isDressed = [] {
        auto* scene = engine::Director::sharedDirector()->getRunningScene();
        return scene && NodeUtils::findRecursively(scene, [](engine::Node* node) {
                   const auto* sprite = dynamic_cast<engine::Sprite*>(node);
                   return sprite && sprite->getTexture() && sprite->getTexture()->getPixelsWide() == 7 &&
                          sprite->getSizeScaled().width >= sprite->getParent()->getContentSize().width;
               });
    };
    EXPECT_TRUE(waitFor(isDressed));
    EXPECT_TRUE(waitFor([] { return locator()->getAudioEngine()->getBackgroundMusicChannel(2)->isPlaying(); }));
}

TEST_F(StartUp, bringsAGiftToTheLobbyAndThenASale) {
    start();
    ASSERT_TRUE(sees("COLLECT"));
    // Read before the tap, which adds the gift. The 37500 expected below are 25000 and half of
    // that, 12500, on top.
    const double before = coins();
    EXPECT_TRUE(taps("COLLECT"));
    EXPECT_TRUE(endsWith(before + 37500)) << "a silver player gets half as much again";
    EXPECT_TRUE(sees("Star Sale")) << "what comes next";
}

// ---- Without a network

namespace {

using Step = BootstrapStartedSubstate;
using Json = host::Phone::Json;

// One case: the moment at which the network goes, and the step at which the start then stands
// still. The answer can be a phone message, a server method or a path. If the login brings no
// games, the start fetches them separately, and only then can a cut hit the request for the
// bundle.
struct Cut {
    std::string answer;  // the last that arrives; empty when the network goes at the start, or with the step `after`
    bool phoneKnows;     // that it is offline; else requests fail although it has a connection
    Step step;           // the one that asks for a connection
    bool isGuest = true;
    bool loginHasGames = true;
    Step after = Step::None;  // the network goes while this one waits
};

// GoogleTest prints the parameter with this operator when it describes a case.
std::ostream& operator<<(std::ostream& out, const Cut& cut) {
    return out << (cut.answer.empty() ? "no answer" : cut.answer) << (cut.phoneKnows ? ", offline" : ", requests fail");
}

/// What the phone's threads use, until the phone is gone.
struct HeardByThePhone {
    // Written by whichever thread hears the chosen message and read in the answer to another,
    // therefore atomic. The counts are a map, which needs the mutex.
    std::atomic<bool> isCut = false;
    std::mutex mutex;
    std::map<std::string, int> answers;
};

// The order of the bases matters: HeardByThePhone is built before StartUp and destroyed after it,
// so the flag, the mutex and the counts still exist while the phone and its threads come to an
// end.
struct StartUpWithoutNetwork : HeardByThePhone, StartUp, testing::WithParamInterface<Cut> {
    struct Observer : engine::Object, DeviceManagerObserver {
        std::atomic<bool> isOffline = false;
        void deviceManagerInternetConnectionTypeChanged(InternetConnectionType type) override {
            isOffline = type == InternetConnectionTypeOffline;
        }
    };
    StrongPointer<Observer> observer = engine::autoreleased(new Observer);

    StartUpWithoutNetwork() {
        // Each standard answer is wrapped, so that hear() runs first and the answer is still
        // given, even if this very message cuts the network. Message and answer are captured by
        // value because the lambda outlives the loop.
        for (const auto& [message, standard] : host::standardAnswers())
            phone.setAnswer(message, [this, message, standard](const Json& parameters) {
                hear(message);
                return standard(parameters);
            });
        // Set after the loop, to take the place of a wrapped standard answer. It looks at isCut
        // only after hear(), so a cut that this message sets off already makes it fail: the reply
        // is then "no connection" instead of a token. A guest gets an error in either case.
        phone.setAnswer("updateFacebookToken", [this](const Json&) -> Json {
            hear("updateFacebookToken");
            if (isCut || GetParam().isGuest)
                return {{"error", isCut ? "no connection" : "none"}};
            return {{"data", {{"accessToken", "token"}, {"userId", "5"}}}};
        });
        // Server requests go into the same counts as phone messages, so a case can name either
        // kind.
        server.setListener([this](const std::string& name) { hear(name); });
        IocContainer::sharedInstance()->getDeviceManager()->addObserver(observer);
        if (!GetParam().loginHasGames)
            for (const char* method : {"Login", "LoginDevice", "LoginQuick"})
                server.setMethod(method, [](const Json&) -> Json {
                    return {{"Player", {{"UserId", 7}, {"Credits", 10}, {"Rank", "1"}}}, {"SessionData", "session"}};
                });
    }
    ~StartUpWithoutNetwork() override {
        // The listener calls hear(), which belongs to this class, so it is replaced before this
        // part of the object is gone.
        server.setListener([](const std::string&) {});
    }

    /// Of an answer, before it is given.
    void hear(const std::string& name) {
        {
            // The lock covers only the count and is released before cut(). The mutex isn't
            // recursive, so a cut that led back to hear() on the same thread would otherwise block
            // forever.
            const std::lock_guard lock(mutex);
            // Only the first time counts. With "LoginDevice" as the answer, the first request
            // raises the count to 1 and cuts; a repeat after mend() makes it 2 and returns here,
            // so the network stays up.
            if (++answers[name] != 1 || GetParam().answer != name)
                return;
        }
        cut();
    }
    // Requests fail with 503 in either case. What differs is whether the phone reports it: if not,
    // the game learns of the trouble only from a failed request.
    void cut() {
        isCut = true;
        server.setTrouble({.status = 503});
        if (GetParam().phoneKnows)
            phone.tell("getNetworkStatus", {{"status", "none"}});
    }
    // Has to come before the tap on "Try again", or the repeated step would meet the same trouble.
    // The phone reports wifi even where it never reported the loss.
    void mend() {
        isCut = false;
        server.setTrouble({});
        phone.tell("getNetworkStatus", {{"status", "wifi"}});
        engine::Director::sharedDirector()->stepFrame(0.01f);
    }
};

}  // namespace

TEST_P(StartUpWithoutNetwork, asksForItAndGoesOnFromThere) {
    if (!GetParam().isGuest)
        SettingsManager::setUserConnectedToFacebook(true, engine::String::create("5"), engine::String::create("old"));
    // With neither an answer nor a step to wait for, the cut comes before the start. The
    // connection type must be known by then, so that the loss comes as a change and isn't
    // overtaken by the phone's first report.
    if (GetParam().answer.empty() && GetParam().after == Step::None) {
        const auto* device = IocContainer::sharedInstance()->getDeviceManager();
        ASSERT_TRUE(waitFor([&] { return device->getInternetConnectionType() != InternetConnectionTypeUnknown; }));
        cut();
        engine::Director::sharedDirector()->stepFrame(0.01f);
    }
    start();
    // These cases don't hang on a message: the test itself watches for the step and cuts while the
    // bootstrapper is in it.
    if (GetParam().after != Step::None) {
        ASSERT_TRUE(waitFor([&] { return bootstrapper->getBootstrapStartedSubstate() == GetParam().after; }));
        cut();
    }
    ASSERT_TRUE(sees("Try again"));
    EXPECT_EQ(bootstrapper->getBootstrapStartedSubstate(), GetParam().step);
    // The same popup stands for two states. A phone that knows it is offline makes the
    // bootstrapper wait at the step without failing; a request that fails in spite of a connection
    // ends in the failed state.
    EXPECT_EQ(hasFailed(), !GetParam().phoneKnows);

    mend();
    EXPECT_TRUE(taps("Try again"));
    ASSERT_TRUE(waitFor([&] { return isReady(); }));
    EXPECT_FALSE(player.findText("Try again"));
    EXPECT_EQ(application->ends.back(), BootstrapCompleteCode::Complete);
    EXPECT_EQ(SettingsManager::isUserConnectedToFacebook(), !GetParam().isGuest);
    // What was answered before the cut must not be asked for again, which shows that the retry
    // goes on from the step and doesn't begin anew. A name that was never heard counts as 0 and
    // passes.
    for (const char* once : {"requestDeviceTokens", "/general_configuration.live", "LoginDevice", "Login"})
        EXPECT_LE(answers[once], 1) << once;
}

// The same answer can lead to different steps. After the general configuration, a phone that knows
// it is offline stops at the very next check, AgeGate; one that doesn't know gets as far as
// ServerLogin, where a request fails. Likewise updateFacebookToken stops a Facebook player at
// SocialLogin but a guest only at SocialToken.
INSTANTIATE_TEST_SUITE_P(AnyStep, StartUpWithoutNetwork,
                         testing::Values(Cut{"", true, Step::OnDemandResources},
                                         Cut{"", false, Step::GeneralConfiguration},
                                         Cut{"requestDeviceTokens", true, Step::GeneralConfiguration},
                                         Cut{"/general_configuration.live", true, Step::AgeGate},
                                         Cut{"/general_configuration.live", false, Step::ServerLogin},
                                         Cut{"executeAgeGateCheck", true, Step::NewVersion},
                                         Cut{"updateFacebookToken", true, Step::SocialLogin, false},
                                         Cut{"registerForNotifications", true, Step::SocialToken},
                                         Cut{"updateFacebookToken", true, Step::SocialToken},
                                         Cut{"LoginDevice", true, Step::Reserved},  // the games have come too
                                         Cut{"LoginDevice", false, Step::GamesBundle, true, false},
                                         Cut{"/web/games_bundle.zip", true, Step::LobbyIcons, true, false},
                                         Cut{"", true, Step::Completed, true, true, Step::WelcomeBonus}));

TEST(Versions, compareByTheirThreeNumbers) {
    using Machine = ApplicationBootstrapper;
    // A version with two numbers instead of three isn't compared: it keeps nobody from logging in,
    // and below, nothing counts as newer than it.
    EXPECT_TRUE(Machine::mayLogIn("1.2", "2.0.0"));
    EXPECT_FALSE(Machine::mayLogIn("1.2.3", "1.2.4"));
    EXPECT_TRUE(Machine::mayLogIn("1.3.0", "1.2.9"));
    EXPECT_FALSE(Machine::isNewer("1.2.3", "1.2.3"));
    EXPECT_FALSE(Machine::isNewer("1.2.3", "1.2"));
    // The parts compare as numbers: 10 is more than 9, although as text "10" would sort before
    // "9".
    EXPECT_TRUE(Machine::isNewer("1.10.0", "1.9.9"));
}

TEST_F(StartUp, movesTheBarOfTheSplash) {
    // No answer comes within the test, so the splash remains on top. As start() has made the
    // recorder the delegate, the test moves the bar itself.
    server.setTrouble({.delay = std::chrono::hours(1)});  // it stays
    start();
    auto* splash = dynamic_cast<SplashSceneLayer*>(IocContainer::sharedInstance()->getGUIManager()->getTopSceneLayer());
    ASSERT_TRUE(splash);
    engine::Director::sharedDirector()->stepFrame(0);
    auto* content = dynamic_cast<SplashSceneContentLayer*>(splash->getChildren()->objectAtIndex(0));
    ASSERT_TRUE(content);
    // Splits the time into twenty frames, so that the animation runs in small steps as on a
    // screen.
    const auto play = [](float seconds) {
        for (int frame = 0; frame < 20; ++frame)
            engine::Director::sharedDirector()->stepFrame(seconds / 20);
    };
    splash->setLoadingProgress(33, 2);
    play(1.1f);
    // 33 percent in 2 seconds gives about 18 after 1.1 seconds, which lies within the tolerance.
    // The next 1.1 seconds go past the end, and the bar has to rest at 33.
    EXPECT_NEAR(content->getProgressTimer()->getPercentage(), 17, 2);
    play(1.1f);
    EXPECT_STREQ(content->getProgressLabel()->getString(), "LOADING 33%");
    // More than 100 must end at 100, in the bar as well as in the label.
    splash->setLoadingProgress(140, 0);
    play(1);
    EXPECT_EQ(content->getProgressTimer()->getPercentage(), 100);
    EXPECT_STREQ(content->getProgressLabel()->getString(), "LOADING 100%");
}

TEST_F(StartUp, asksANewPlayerHowToPlay) {
    // Not through start(), whose settings would suppress the question. Once it is answered, the
    // count of launches is 1, the value that start() sets beforehand.
    bootstrapper->bootstrap(application, &Application::ended);
    ASSERT_TRUE(sees("How would you like to play?"));
    EXPECT_EQ(bootstrapper->getBootstrapStartedSubstate(), BootstrapStartedSubstate::SocialLogin);
    EXPECT_TRUE(taps("As a guest"));
    ASSERT_TRUE(waitFor([&] { return isReady(); }));
    EXPECT_EQ(SettingsManager::getLaunchesSinceLastFBConnectDialog(), 1);
}

TEST_F(StartUp, staysWhereOnlyANewVersionMayGoOn) {
    server.setDocument("/general_configuration.live",
                       [] { return R"({"AppVersions": [{"Platform": 2, "Latest": "9.9.0", "Required": "9.5.0"}]})"; });
    start();
    ASSERT_TRUE(sees("Update"));
    // The back key must not get round a required version: the popup is still there a second later
    // and the bootstrapper hasn't left the step.
    player.pressBack();
    player.wait(1);
    EXPECT_TRUE(player.findText("Update"));
    EXPECT_EQ(bootstrapper->getBootstrapStartedSubstate(), BootstrapStartedSubstate::NewVersion);
}

TEST_F(StartUp, logsInAnewAfterALongAbsence) {
    start();
    ASSERT_TRUE(waitFor([&] { return isReady(); }));
    // The server fails from here on, so a new login can't finish before the test has looked at it.
    server.setTrouble({.status = 503});
    AppDelegate delegate;
    // The limit is twenty minutes: 1200 seconds away change nothing, 1201 start a login. The short
    // absence has to come first, as the long one leaves the bootstrapper in another state.
    for (auto [seconds, logsIn] : {std::pair(1200, false), {1201, true}}) {
        delegate.applicationDidEnterBackground();
        engine::Clock::advance(seconds);
        delegate.applicationWillEnterForeground();
        engine::Director::sharedDirector()->stepFrame(0.01f);
        EXPECT_EQ(bootstrapper->getBootstrapState() == BootstrapState::Started, logsIn) << seconds;
    }
    EXPECT_TRUE(waitFor([&] { return hasFailed(); }));
    server.setTrouble({});
    bootstrapper->onRetry();
    EXPECT_TRUE(waitFor([&] { return isReady(); }));
}

TEST_F(StartUp, savesWhatOnlyTheGpuHasBeforeItGoesToTheBackground) {
    struct Recorder : engine::Renderer {
        void prepareForLostContext() override { ++saved; }
        int saved = 0;
    };
    auto renderer = std::make_unique<Recorder>();
    // The renderer moves to the director, but the object keeps its address, so the reference stays
    // valid as long as the director holds it.
    const int& saved = renderer->saved;
    engine::Director::sharedDirector()->setRenderer(std::move(renderer));
    AppDelegate delegate;
    delegate.applicationDidEnterBackground();
    EXPECT_EQ(saved, 1);
    delegate.applicationWillEnterForeground();
}

TEST_F(StartUp, greetsWhoWasOnHisWayToANewGameBeforeANewLogin) {
    start();
    ASSERT_TRUE(waitFor([&] { return isReady(); }));
    auto* launcher = locator()->getControllers()->getGameZoneLauncher();
    locator()->getGUIManager()->gameUnlockedWithGameZone(locator()->getGamesModel()->getDefaultGameZone());
    // The second start must forget the unlocked game and ask for the lobby's popups at once; the
    // checks below don't wait for the login.
    start();
    EXPECT_TRUE(locator()->getLobbyEngine()->getShouldDisplayPopupsInLobbyOnNextEnter());
    EXPECT_FALSE(launcher->getUnlockedGameZone());
}

TEST_F(StartUp, canAskForTheInsetOfTheScreen) {
    auto* device = locator()->getDeviceManager();
    const float width = engine::Director::sharedDirector()->getWinSize().width;
    // The insets arrive as text and add up to 60, which is taken from the full width: on a screen
    // 600 wide the scale would be 1 - 60 / 600 = 0.9.
    phone.setAnswer("safeInsetArea", [](const auto&) { return host::Phone::Json{{"left", "40"}, {"right", "20"}}; });
    bootstrapper->executeInsetDeviceCheck();
    ASSERT_TRUE(waitFor([&] { return device->getDeviceInset(); }));
    EXPECT_NEAR(device->getDeviceGlobalScale(), 1 - 60 / width, 1e-4f);
}

TEST_F(StartUp, theTutorialEndsInTheFirstGame) {
    start();
    ASSERT_TRUE(waitFor([&] { return isReady(); }));
    bootstrapper->tournamentsLobbyRecieved(nullptr);
    EXPECT_EQ(locator()->getControllers()->getGameZoneLauncher()->getLastLaunchedGameZone(),
              locator()->getGamesModel()->getDefaultGameZone());
}

TEST_F(StartUp, givesUpAGameThatIsLoadingForANewLogin) {
    start();
    ASSERT_TRUE(waitFor([&] { return isReady(); }));
    auto* director = engine::Director::sharedDirector();
    auto* launcher = locator()->getControllers()->getGameZoneLauncher();
    for (const int zone : {101, 106}) {  // the second one needs its pack first
        launcher->launch(locator()->getGamesModel()->getGameZoneWithZoneId(zone), false);
        // One frame lets the launch begin but not end, so the new login comes in the middle of it.
        director->stepFrame(0.01f);
        bootstrapper->reloginToFacebook(true);
        ASSERT_TRUE(waitFor([&] { return isReady(); }));
        EXPECT_TRUE(dynamic_cast<LobbySceneLayer*>(locator()->getGUIManager()->getTopSceneLayer())) << zone;
        // A third scene would be a remnant of the game that was given up.
        EXPECT_EQ(director->getSceneStackSize(), 2u) << "the splash and the lobby";
        EXPECT_FALSE(launcher->getLaunchingGameZone());
    }
}
