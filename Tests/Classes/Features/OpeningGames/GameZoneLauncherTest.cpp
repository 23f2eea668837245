/*
 * Runs the game launcher from the choice of a game to the return to the lobby, with noted screens,
 * a fake server and a download queue that stands still. One zone opens at once and the other waits
 * until a test reports its pack. The observer collects what the launcher tells and Screens
 * collects what is shown, and the tests compare both texts. Going back usually passes through a
 * question to the server, so tests answer it or let time run out in bounded loops.
 */
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"

#include <gtest/gtest.h>

#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Games/RecentGamesService.h"
#include "Classes/Model/Parsers/GamesBundleParser.h"
#include "Classes/Server/FavouriteGamesService.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Tests/Classes/App/Screens.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

namespace {

struct GameZoneLauncherTest : testing::Test, SampleContent, GameServer {
    struct Player : engine::Object, GameZoneLauncherObserver {
        std::string heard;
        // Notes ? for a started launch, + for an opened game and - for a closed one, each with the
        // zone's name. A return to the lobby adds "lobby ".
        void note(const char* what, const GameZone* zone) { heard += what + zone->getName()->getText() + " "; }
        void onLaunchStarted(GameZone* zone) override { note("?", zone); }
        void onGameZoneLaunched(GameZone* zone) override { note("+", zone); }
        void onGameZoneClosed(GameZone* zone) override { note("-", zone); }
        void isBack() { heard += "lobby "; }
        std::string take() { return std::exchange(heard, {}); }
    };
    // The members are set up in this order, so the screens are installed before the launcher is
    // fetched.
    Screens* screens = Screens::install();
    StrongPointer<Player> player = engine::autoreleased(new Player);
    IocContainer* locator = IocContainer::sharedInstance();
    GameZoneLauncher* launcher = locator->getControllers()->getGameZoneLauncher();

    /// The first game is built in, the others need a pack.
    GameZoneLauncherTest() {
        locator->getGamesModel()->updateGamesBundle(
            GamesBundleParser::parse(R"({"GameZones": [{"ZoneId": 1, "SubZones": [
            {"ZoneId": 2, "Name": "dazurevudu", "ZoneData": {}},
            {"ZoneId": 3, "Name": "ravaravo", "ZoneData": {"PremiumAccessType": "VerifiedEmail"}}]}]})"));
        // With the access granted, the missing pack is all that holds zone 3 back.
        zone(3)->getZoneData()->setPremiumAccessGranted(true);
        // Nothing is downloaded by itself; a pack arrives when a test calls onDownloadComplete.
        locator->getResourcesDownloadQueue()->setPaused(true);
        locator->getLobbyEngine()->setIsLoginSequence(false);
        launcher->addObsever(player);
    }
    GameZone* zone(int id) const { return locator->getGamesModel()->getGameZoneWithZoneId(id); }
    /// Past the loading screen.
    void play() const { launcher->getGameController()->onPreloadCompleted(); }
};

}  // namespace

TEST_F(GameZoneLauncherTest, opensAGameAndComesBack) {
    launcher->launch(zone(2), false);
    EXPECT_EQ(player->take(), "?dazurevudu +dazurevudu ");
    launcher->launch(zone(2), false);
    // A launch of the open game is reported as started, but there is no second + and no second
    // loading screen.
    EXPECT_EQ(player->take(), "?dazurevudu ") << "it is open";
    play();
    EXPECT_EQ(screens->shown, "p-g");

    launcher->goBackToLobby(player, &Player::isBack);
    // The game stays open behind the spinner until the server has answered the event. Only then is
    // it closed and the callback made, in that order.
    EXPECT_TRUE(locator->getGUIManager()->isOverlaySpinnerShown());
    EXPECT_EQ(call(java.requests.size() - 1).method, "DispatchGameEvent");
    answer(java.requests.size() - 1, "{}");
    // At most 5 seconds, so that a return that never ends fails and doesn't hang.
    for (int time = 0; time < 10 && launcher->getGameController(); ++time)
        frame(0.5f);
    EXPECT_EQ(player->take(), "-dazurevudu lobby ");
    EXPECT_EQ(screens->shown, "p-g-");
    EXPECT_FALSE(launcher->getGameController());
    EXPECT_FALSE(locator->getGUIManager()->isOverlaySpinnerShown());
    EXPECT_EQ(launcher->getLastLaunchedGameZone(), zone(2));
}

TEST_F(GameZoneLauncherTest, comesBackWithoutTheServersAnswer) {
    launcher->launch(zone(2), false);
    play();
    // No target and no callback are allowed. Nobody answers the server here, and the game must
    // close within 15 seconds all the same.
    launcher->goBackToLobby(nullptr, nullptr);
    for (int time = 0; time < 30 && launcher->getGameController(); ++time)
        frame(0.5f);
    EXPECT_EQ(screens->shown, "p-g-");
    EXPECT_FALSE(locator->getGUIManager()->isOverlaySpinnerShown());
}

TEST_F(GameZoneLauncherTest, neverLeavesAGameBehindInItsBonus) {
    launcher->launch(zone(2), false);
    play();
    const StrongPointer<GameController> controller = launcher->getGameController();
    launcher->goBackToLobby(nullptr, nullptr);
    // The return has begun but waits for the server. If the bonus opened now, the game below it
    // would be closed and the bonus left over.
    controller->onGameEncounteredBonus(nullptr);
    EXPECT_FALSE(controller->isInBonus()) << "the player is on his way out";
    for (int time = 0; time < 30 && launcher->getGameController(); ++time)
        frame(0.5f);
    EXPECT_EQ(screens->shown, "p-g-");

    launcher->launch(zone(2), false);
    play();
    // Here the bonus came first, so the return must not close the game. The loop has no early end:
    // after the full 15 seconds the controller still has to be there.
    launcher->getGameController()->onGameEncounteredBonus(nullptr);
    ASSERT_TRUE(launcher->getGameController()->isInBonus());
    launcher->goBackToLobby(nullptr, nullptr);
    for (int time = 0; time < 30; ++time)
        frame(0.5f);
    EXPECT_TRUE(launcher->getGameController()) << "who else would bring him back?";
}

TEST_F(GameZoneLauncherTest, letsGoOfAGameThatANewLoginHasEnded) {
    launcher->launch(zone(2), false);
    play();
    const StrongPointer<GameController> controller = launcher->getGameController();
    const StrongPointer<engine::Object> game = engine::autoreleased(new engine::Object);
    // The launcher holds the target while the return waits for the server. The controller is then
    // taken away from outside, and the late answer must still make the launcher release the
    // target. The count of 1 is the test's own pointer.
    launcher->goBackToLobby(game, nullptr);
    launcher->setGameController(nullptr);
    answer(java.requests.size() - 1, "{}");
    for (int time = 0; time < 10; ++time)
        frame(0.5f);
    EXPECT_EQ(game->retainCount(), 1U) << "nobody else holds it";
}

TEST_F(GameZoneLauncherTest, waitsForThePackOfTheLastChoice) {
    launcher->launch(zone(3), false);
    launcher->launch(zone(3), false);
    EXPECT_EQ(launcher->getLaunchingGameZone(), zone(3));
    EXPECT_TRUE(locator->getResourcesDownloadQueue()->containWaiting(zone(3)));
    // The pack of a game that isn't the last choice opens nothing. The two launches of zone 3 give
    // two ? but, once its own pack arrives, a single +.
    launcher->onDownloadComplete(zone(2));
    EXPECT_EQ(player->take(), "?ravaravo ?ravaravo ");
    launcher->onDownloadComplete(zone(3));
    EXPECT_EQ(player->take(), "+ravaravo ");
}

TEST_F(GameZoneLauncherTest, opensNothingThatIsNotWantedAnyMore) {
    launcher->launch(zone(3), false);
    // A cancelled launch doesn't stop the pack from arriving; its arrival just must not open the
    // game. A failed download forgets the choice too.
    launcher->cancelLaunching();
    launcher->onDownloadComplete(zone(3));
    EXPECT_FALSE(launcher->getGameController());

    launcher->launch(zone(3), false);
    launcher->onDownloadFailed(zone(3), GamePackDownloadCompleteCode::Network, 0, nullptr, 0);
    EXPECT_FALSE(launcher->getLaunchingGameZone());

    launcher->launch(zone(3), false);
    launcher->launch(zone(2), false);
    play();
    // The player is in zone 2 while the pack of zone 3 arrives. He isn't pulled out of his game,
    // and the choice is dropped, so nothing opens later by surprise.
    launcher->launch(zone(3), false);
    launcher->onDownloadComplete(zone(3));
    EXPECT_EQ(launcher->getLastLaunchedGameZone(), zone(2)) << "the player is in another game";
    EXPECT_FALSE(launcher->getLaunchingGameZone()) << "he can try again later";
}

TEST_F(GameZoneLauncherTest, switchesToAnUnlockedGame) {
    launcher->launch(zone(2), false);
    play();
    player->take();
    // Going back with an unlocked game means switching to it. If it is the game already open, the
    // mark is cleared and nothing closes.
    launcher->setUnlockedGameZone(zone(2));
    launcher->goBackToLobby(nullptr, nullptr);
    EXPECT_EQ(player->take(), "") << "the player is in that very game";
    EXPECT_FALSE(launcher->getUnlockedGameZone());
    launcher->setUnlockedGameZone(zone(3));
    launcher->goBackToLobby(nullptr, nullptr);
    // The old game closes and the launch of the new one starts within the call, with no answer
    // from the server needed.
    EXPECT_EQ(player->take(), "-dazurevudu ?ravaravo ");
    EXPECT_EQ(launcher->getLaunchingGameZone(), zone(3));
    EXPECT_FALSE(launcher->getUnlockedGameZone());
}

TEST_F(GameZoneLauncherTest, switchesWhileAGameLoads) {
    launcher->launch(zone(2), false);
    // Held so that its state can still be read after the launcher has dropped it. The game is
    // still loading, so "p-" has no g.
    const StrongPointer<GameController> left = launcher->getGameController();
    launcher->setUnlockedGameZone(zone(3));
    launcher->goBackToLobby(nullptr, nullptr);
    frame();
    EXPECT_EQ(screens->shown, "p-");
    EXPECT_EQ(left->getState(), GameController::State::Dismissed);
    EXPECT_EQ(launcher->getLaunchingGameZone(), zone(3));
}

TEST_F(GameZoneLauncherTest, opensAGameAfterOneThatCouldNotStart) {
    launcher->launch(zone(2), false);
    // A start that fails must free the launcher after one frame, or the same zone would count as
    // open and no second loading screen would follow.
    launcher->getGameController()->onGameStartingCanceled();
    frame();
    launcher->launch(zone(2), false);
    EXPECT_EQ(screens->shown, "p-p");
}

TEST_F(GameZoneLauncherTest, theScreenFollows) {
    auto* favourites = locator->getRemoteEngineServices()->getFavouriteGamesService();
    favourites->init(FavouriteGamesList::create(nullptr, 3));
    // The screens listen to the launcher from here on, so the launch also reaches the favourites
    // and the recent games.
    launcher->addObsever(screens);
    launcher->launch(zone(2), false);
    play();
    screens->setUIState(UIState::Game);
    EXPECT_TRUE(favourites->contains(2)) << "the first game of a new player";
    EXPECT_EQ(locator->getRecentGamesService()->getRecentGameZones()->count(), 1u);
    // During a game, an unlocked one is launched right away. In the lobby it is just remembered in
    // the launcher, and the launch is left to the player.
    screens->gameUnlockedWithGameZone(zone(3));
    EXPECT_EQ(launcher->getLaunchingGameZone(), zone(3));

    screens->setUIState(UIState::Lobby);
    screens->gameUnlockedWithGameZone(zone(2));
    EXPECT_EQ(launcher->getUnlockedGameZone(), zone(2)) << "it waits for the player";
}

TEST_F(GameZoneLauncherTest, needsTheNetwork) {
    // The Java side has to report the lost network before the device manager passes the change on;
    // the launch then shows the notice "!" and creates no controller.
    JavaLayer::say(R"({"calling_method_name":"getNetworkStatus","calling_method_params":{"status":"offline"}})");
    locator->getDeviceManager()->notifyObserversInternetConnectionTypeChanged(InternetConnectionTypeOffline);
    frame();
    launcher->launch(zone(2), false);
    EXPECT_EQ(screens->shown, "!");
    EXPECT_FALSE(launcher->getGameController());
}

TEST_F(GameZoneLauncherTest, theLobbyNeedsTheIconsOfAllRooms) {
    // Two fixed tags come first, then one made of the name and _icon for each game of the bundle,
    // in the bundle's order. Zone 3 is among them although its pack is missing.
    EXPECT_EQ(StringUtils::joinString(GameZoneLauncher::getLobbyAtlasDescriptorTags(), " ")->getText(),
              "lobby comingsoon_icon dazurevudu_icon ravaravo_icon");
}
