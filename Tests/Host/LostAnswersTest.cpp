#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Tests/Classes/Utils/Nodes/ReportedAssertions.h"
#include "Tests/Host/Visit.h"

namespace {

/// A player in a game whose connection comes and goes.
struct LostAnswers : Visit {
    static constexpr int dragonNest = 101;

    LostAnswers() {
        enterQuietLobby();
        locator()->getControllers()->getGameZoneLauncher()->launch(
            locator()->getGamesModel()->getGameZoneWithZoneId(dragonNest), false);
        EXPECT_TRUE(soon([&] { return engine() && engine()->isUIEnabled(); }));
    }
    GameplayEngine* engine() const {
        const auto* game = player.find<QuellarGameSceneLayer>();
        return game ? game->getGameplayEngine() : nullptr;
    }
};

}  // namespace

TEST_F(LostAnswers, takeNoWinFromWhoGoesBackToTheLobby) {
    const auto* last = engine()->getActiveCallback();
    EXPECT_TRUE(engine()->attemptNewRound(nullptr));
    ASSERT_TRUE(soon([&] { return engine()->getActiveCallback() != last; }));
    ASSERT_GT(engine()->getActiveCallback()->getWinValue(), 0);
    world.setConnection({.refused = 1});
    ASSERT_TRUE(soon([&] { return engine()->isUIEnabled(); }));
    const double shown = coins();
    player.wait(4);  // the settlement is given up
    player.pressBack();
    EXPECT_TRUE(soon([] { return locator()->getGUIManager()->isOnLobby(); }));
    world.setConnection({});
    closesAll();
    EXPECT_TRUE(endsWith(shown));
}

TEST_F(LostAnswers, takeNoWinFromWhoLogsInAnew) {
    const auto* last = engine()->getActiveCallback();
    EXPECT_TRUE(engine()->attemptNewRound(nullptr));
    ASSERT_TRUE(soon([&] { return engine()->getActiveCallback() != last; }));
    ASSERT_GT(engine()->getActiveCallback()->getWinValue(), 0);
    world.setConnection({.refused = 1});
    ASSERT_TRUE(soon([&] { return engine()->isUIEnabled(); }));
    const double shown = coins();
    player.wait(4);  // the settlement is given up
    locator()->getApplicationBootstrapper()->reloginToFacebook(false);
    world.setConnection({});
    EXPECT_TRUE(soon([] { return locator()->getGUIManager()->isOnLobby(); }));
    closesAll();
    EXPECT_TRUE(endsWith(shown));
}

TEST_F(Visit, aLoginOnALoadingScreenWithoutAConnectionIsNoFault) {
    constexpr int dragonNest = 101;
    enterQuietLobby();
    server.setMethod("OpenZone", [](const Json&) { return Json(); });
    locator()->getControllers()->getGameZoneLauncher()->launch(
        locator()->getGamesModel()->getGameZoneWithZoneId(dragonNest), false);
    ASSERT_TRUE(sees("Connection lost"));
    ReportedAssertions reported;
    locator()->getApplicationBootstrapper()->reloginToFacebook(false);
    EXPECT_TRUE(soon([] { return locator()->getGUIManager()->isOnLobby(); }));
    EXPECT_EQ(reported.take(), "");
}

TEST_F(LostAnswers, ofSpinsKeepNoWinFromWhoGoesBackToTheLobby) {
    const double before = coins();
    world.setConnection({.cut = 1});
    EXPECT_TRUE(engine()->attemptNewRound(nullptr));
    EXPECT_TRUE(sees("Connection lost"));
    world.setConnection({});
    EXPECT_TRUE(closesAll());
    player.pressBack();
    EXPECT_TRUE(soon([] { return locator()->getGUIManager()->isOnLobby(); }));
    closesAll();
    player.wait(10);
    const double after = coins();
    EXPECT_NE(after, before) << "the server has taken the bet";
    server.ask("OpenZone", Json::array({dragonNest}));  // pays what is left
    EXPECT_TRUE(endsWith(after));
}

TEST_F(LostAnswers, costNothingWhenTheServerRefusesTheSpin) {
    const double before = coins();
    server.setMethod("PlayLottery", [](const Json&) { return Json(); });
    EXPECT_TRUE(engine()->attemptNewRound(nullptr));
    EXPECT_TRUE(sees("Connection lost"));
    EXPECT_TRUE(closesAll());
    EXPECT_TRUE(endsWith(before));
}

TEST_F(LostAnswers, takeNoWinFromWhoStays) {
    const auto* last = engine()->getActiveCallback();
    EXPECT_TRUE(engine()->attemptNewRound(nullptr));
    ASSERT_TRUE(soon([&] { return engine()->getActiveCallback() != last; }));
    ASSERT_GT(engine()->getActiveCallback()->getWinValue(), 0);
    world.setConnection({.refused = 1});
    ASSERT_TRUE(soon([&] { return engine()->isUIEnabled(); }));
    const double shown = coins();
    player.wait(4);  // the settlement is given up
    world.setConnection({});
    locator()->getLobbyEngine()->pullPlayer();  // another answer comes first, without the win
    EXPECT_TRUE(endsWith(shown));
}

TEST_F(LostAnswers, takeNoWinFromWhoGoesOnToAnotherGame) {
    constexpr int anotherGame = 102;
    const auto* last = engine()->getActiveCallback();
    EXPECT_TRUE(engine()->attemptNewRound(nullptr));
    ASSERT_TRUE(soon([&] { return engine()->getActiveCallback() != last; }));
    ASSERT_GT(engine()->getActiveCallback()->getWinValue(), 0);
    world.setConnection({.refused = 1});
    ASSERT_TRUE(soon([&] { return engine()->isUIEnabled(); }));
    const double shown = coins();
    player.wait(4);  // the settlement is given up
    player.pressBack();
    EXPECT_TRUE(soon([] { return locator()->getGUIManager()->isOnLobby(); }));
    world.setConnection({});
    auto* launcher = locator()->getControllers()->getGameZoneLauncher();
    EXPECT_TRUE(soon([&] {
        if (!isFree())
            player.pressBack();
        else if (!launcher->getGameController())
            launcher->launch(locator()->getGamesModel()->getGameZoneWithZoneId(anotherGame), false);
        return engine() && engine()->isUIEnabled();
    }));
    EXPECT_TRUE(endsWith(shown));
}
