#include <gtest/gtest.h>

#include "Classes/App/ActivePlayerService.h"
#include "Classes/App/AppDelegate.h"
#include "Classes/App/ApplicationBootstrapper.h"
#include "Classes/GUI/GUIManager.h"
#include "Classes/GUI/PopupLayers/Abstract/BasePopupLayer.h"
#include "Classes/GUI/SceneLayers/Lobby/LobbySceneLayer.h"
#include "Classes/GUI/SceneLayers/Splash/SplashSceneContentLayer.h"
#include "Classes/GUI/SceneLayers/Splash/SplashSceneLayer.h"
#include "Classes/Model/GamesBundle.h"
#include "Classes/Model/GamesModel.h"
#include "Classes/Utils/SettingsManager.h"
#include "Engine/Base/Clock.h"
#include "Engine/Input/KeypadDispatcher.h"
#include "Host/Server/Casino.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Host/LocalWorld.h"

namespace {

/// The application on a fresh phone.
struct StartUp : testing::Test, SampleContent, LocalWorld {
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
        bootstrapper = IocContainer::sharedInstance()->getApplicationBootstrapper();
    }
    /// Without a question to the player.
    void start() {
        SettingsManager::setLaunchesSinceLastFBConnectDialog(1);
        bootstrapper->bootstrap(application, &Application::ended);
        bootstrapper->setDelegate(application.getObject());  // in place of the splash
    }
    bool isReady() const { return bootstrapper->getBootstrapState() == BootstrapState::Idle; }
    bool hasFailed() const { return bootstrapper->getBootstrapState() == BootstrapState::Failed; }
};

}  // namespace

TEST_F(StartUp, leadsToAPlayerAndHisGames) {
    start();
    ASSERT_TRUE(waitFor([&] { return isReady(); }));
    EXPECT_EQ(application->progress, (std::vector{33, 63, 72, 97, 100}));
    EXPECT_EQ(application->ends, std::vector{BootstrapCompleteCode::Complete});
    EXPECT_EQ(IocContainer::sharedInstance()->getActivePlayerService()->getUserIdThreadSafe(), 60982);
    EXPECT_GT(IocContainer::sharedInstance()->getGamesModel()->getGamesBundle()->getSortedGamesZones()->count(), 3u);

    const auto* manager = IocContainer::sharedInstance()->getGUIManager();
    EXPECT_TRUE(manager->isOnLobby());
    EXPECT_TRUE(dynamic_cast<LobbySceneLayer*>(manager->getTopSceneLayer()));

    application->progress.clear();
    bootstrapper->reloginToFacebook(true);
    ASSERT_FALSE(isReady());
    EXPECT_TRUE(dynamic_cast<SplashSceneLayer*>(manager->getTopSceneLayer()));
    ASSERT_TRUE(waitFor([&] { return isReady(); }));
    EXPECT_EQ(application->progress.back(), 100);
    EXPECT_EQ(application->ends.size(), 1u) << "a new login is nobody's start";
}

TEST_F(StartUp, goesOnFromTheStepThatFailed) {
    server.setTrouble({.status = 503});
    start();
    ASSERT_TRUE(waitFor([&] { return hasFailed(); }));
    EXPECT_EQ(bootstrapper->getBootstrapStartedSubstate(), BootstrapStartedSubstate::GeneralConfiguration);
    server.setTrouble({});
    bootstrapper->onRetry();
    ASSERT_TRUE(waitFor([&] { return isReady(); }));
    EXPECT_EQ(application->ends, (std::vector{BootstrapCompleteCode::Failed, BootstrapCompleteCode::Complete}));
}

TEST(Versions, compareByTheirThreeNumbers) {
    using Machine = ApplicationBootstrapper;
    EXPECT_TRUE(Machine::mayLogIn("1.2", "2.0.0"));
    EXPECT_FALSE(Machine::mayLogIn("1.2.3", "1.2.4"));
    EXPECT_TRUE(Machine::mayLogIn("1.3.0", "1.2.9"));
    EXPECT_FALSE(Machine::isNewer("1.2.3", "1.2.3"));
    EXPECT_FALSE(Machine::isNewer("1.2.3", "1.2"));
    EXPECT_TRUE(Machine::isNewer("1.10.0", "1.9.9"));
}

TEST_F(StartUp, movesTheBarOfTheSplash) {
    start();
    auto* splash = dynamic_cast<SplashSceneLayer*>(IocContainer::sharedInstance()->getGUIManager()->getTopSceneLayer());
    ASSERT_TRUE(splash);
    engine::Director::sharedDirector()->stepFrame(0);
    auto* content = dynamic_cast<SplashSceneContentLayer*>(splash->getChildren()->objectAtIndex(0));
    ASSERT_TRUE(content);
    const auto play = [](float seconds) {
        for (int frame = 0; frame < 20; ++frame)
            engine::Director::sharedDirector()->stepFrame(seconds / 20);
    };
    splash->setLoadingProgress(33, 2);
    play(1.1f);
    EXPECT_NEAR(content->getProgressTimer()->getPercentage(), 17, 2);
    play(1.1f);
    EXPECT_STREQ(content->getProgressLabel()->getString(), "LOADING 33%");
    splash->setLoadingProgress(140, 0);
    play(1);
    EXPECT_EQ(content->getProgressTimer()->getPercentage(), 100);
    EXPECT_STREQ(content->getProgressLabel()->getString(), "LOADING 100%");
}

TEST_F(StartUp, asksANewPlayerHowToPlay) {
    bootstrapper->bootstrap(application, &Application::ended);
    ASSERT_TRUE(waitFor([] { return BasePopupLayer::isBasePopupLayerTypePresented(PopupLayerType::Welcome); }));
    EXPECT_EQ(bootstrapper->getBootstrapStartedSubstate(), BootstrapStartedSubstate::SocialLogin);
    engine::Director::sharedDirector()->getKeypadDispatcher()->backClicked();
    ASSERT_TRUE(waitFor([&] { return isReady(); }));
    EXPECT_EQ(SettingsManager::getLaunchesSinceLastFBConnectDialog(), 1);
}

TEST_F(StartUp, staysWhereOnlyANewVersionMayGoOn) {
    server.setDocument("/general_configuration.live",
                       [] { return R"({"AppVersions": [{"Platform": 2, "Latest": "9.9.0", "Required": "9.5.0"}]})"; });
    start();
    ASSERT_TRUE(waitFor([] { return BasePopupLayer::isBasePopupLayerTypePresented(PopupLayerType::NewVersion); }));
    engine::Director::sharedDirector()->getKeypadDispatcher()->backClicked();
    EXPECT_TRUE(BasePopupLayer::isBasePopupLayerTypePresented(PopupLayerType::NewVersion));
    EXPECT_EQ(bootstrapper->getBootstrapStartedSubstate(), BootstrapStartedSubstate::NewVersion);
}

TEST_F(StartUp, logsInAnewAfterALongAbsence) {
    start();
    ASSERT_TRUE(waitFor([&] { return isReady(); }));
    AppDelegate delegate;
    engine::Clock::freeze(engine::Clock::seconds());
    for (auto [seconds, logsIn] : {std::pair(1200, false), {1201, true}}) {
        delegate.applicationDidEnterBackground();
        engine::Clock::advance(seconds);
        delegate.applicationWillEnterForeground();
        engine::Director::sharedDirector()->stepFrame(0.01f);
        EXPECT_EQ(bootstrapper->getBootstrapState() == BootstrapState::Started, logsIn) << seconds;
    }
    engine::Clock::thaw();
    EXPECT_TRUE(waitFor([&] { return isReady(); }));
}
