/*
 * Plays what reaches the application from the phone: coupon links, notifications, a shared story
 * and a verified address. The fixture sets up the casino's server, starts the application and
 * passes events through the phone, while the tests look at what the player sees and at the state
 * of the services. Windows are closed between steps, because many checks only wait until the
 * player is no longer free.
 */
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Lobby/LobbySceneLayer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Server/Social/SocialService.h"
#include "Tests/Host/Visit.h"

namespace {

/// Links and notifications that the player opens outside of the application.
struct FromOutside : Visit {
    // The casino has to be open before the application starts, and the greeting windows are closed
    // so that a test begins in a free lobby.
    void enterCasino(std::vector<std::string> occasions = {}) {
        host::openCasino(server, "Content/Server", 1, "greeted", occasions);
        start();
        EXPECT_TRUE(closesAll());
    }
    void open(const Json& event) { phone.tell("handleExternalPromotionEvent", event); }
    // Without an action the link only brings its coupon; the action is sent as an empty string
    // rather than left out.
    void openLink(const char* coupon, const char* action = "") {
        open({{"type", "2"}, {"couponGuid", coupon}, {"action", action}});
    }
    void openNotification(const char* type) { open({{"type", type}, {"onLaunch", "0"}, {"onNotificationClick", "1"}}); }
    static void goToAGame() {
        locator()->getControllers()->getGameZoneLauncher()->launchDefaultGameZone();
        EXPECT_TRUE(soon([] { return locator()->getGUIManager()->isInGame(); }));
    }
    static void goBack() {
        locator()->getGUIManager()->goBackToLobby();
        EXPECT_TRUE(soon([] { return locator()->getGUIManager()->isOnLobby(); }));
    }
};

}  // namespace

TEST_F(FromOutside, eachLinkHasItsCoupon) {
    enterCasino();
    const double before = serversCoins();
    openLink("welcome-back");
    EXPECT_TRUE(taps("Collect")) << testing::PrintToString(player.read());
    EXPECT_TRUE(endsWith(before + 22500)) << coins() - before;
    openLink("fans");
    EXPECT_TRUE(taps("Collect"));
    // Both sums count from the balance before the first link, so the second coupon adds 42500 -
    // 22500 = 20000.
    EXPECT_TRUE(endsWith(before + 42500)) << coins() - before;
    openLink("next-level");
    EXPECT_TRUE(taps("Collect"));
    EXPECT_TRUE(soon([] { return locator()->getActivePlayerService()->getActivePlayer()->getRankNumber() == 8; }));
    // Whatever the new rank has opened must go first, or it would pass for the message about the
    // invalid coupon below.
    EXPECT_TRUE(closesAll());
    openLink("of-last-year");
    EXPECT_TRUE(soon([] { return !isFree(); })) << "he is told that it is invalid";
    EXPECT_TRUE(closesAll());
    openLink("ten-rounds");
    EXPECT_TRUE(taps("Collect"));
    EXPECT_TRUE(soon([&] { return player.find<LobbySceneLayer>()->getIsFreeRoundsGameModeEnabled(); }));
    goToAGame();
    EXPECT_TRUE(sees("10")) << testing::PrintToString(player.read());
}

TEST_F(FromOutside, friendsReadAStoryWithACoupon) {
    enterCasino();
    // Stays null until the phone is asked to share, which is what the wait below looks for.
    Json story;
    phone.setAnswer("shareGameEvent", [&](const Json& told) -> Json {
        story = told;
        return {{"success", "1"}};
    });
    // The player is marked as connected before anything is shared.
    SettingsManager::setUserConnectedToFacebook(true, engine::String::create("60982"), engine::String::create("token"));
    locator()->getSocialService()->shareDailyBonus(3000);
    EXPECT_TRUE(soon([&] { return !story.is_null(); }));
    EXPECT_EQ(story.value("caption", ""), "Guest has come back for 3 days in a row and collected 3,000 coins!");
    EXPECT_NE(story.value("url", "").find("mvp_coupon_guid=story-1"), std::string::npos) << story;
}

TEST_F(FromOutside, notificationsInAGameWaitForTheLobby) {
    enterCasino();
    for (const char* type : {"3", "3", "4"}) {  // gifts, and once more, and the special bonus
        goToAGame();
        openNotification(type);
        // Gives the notification time to act, so that the next check shows it has not pulled the
        // player out of the game.
        player.wait(3);
        EXPECT_TRUE(locator()->getGUIManager()->isInGame());
        goBack();
        EXPECT_TRUE(soon([] { return !isFree(); })) << type;
        EXPECT_TRUE(sees(*type == '3' ? "Collect gifts" : "Your level"))
            << type << testing::PrintToString(player.read());
        player.pressBack();
        player.wait(2);
        // The gifts may leave more windows behind, which would keep the next pass from starting in
        // a free lobby. The bonus comes last, so nothing follows it.
        if (*type == '3')
            EXPECT_TRUE(closesAll());
    }
}

TEST_F(FromOutside, aVerifiedAddressOpensTheGameThatWasWanted) {
    // With two different games, launching one fixed game could not pass both times. Each pass
    // opens a casino of its own and ends the library, so that the next can start afresh.
    for (const char* game : {"zuvude", "vuzedeva"}) {
        enterCasino({"premium_games"});
        const auto* zones = locator()->getGamesModel()->getGamesBundle()->getSortedGamesZones();
        for (auto* zone : zones->all<GameZone>())
            if (zone->getName()->getText() == game)
                locator()->getLobbyEngine()->attemptOpenGame(zone->getZoneId(), {});
        // The wanted game does not open yet; a window comes up instead. A name that matches no
        // zone would fail here, as nothing would have been attempted.
        EXPECT_TRUE(soon([] { return !isFree(); }));
        EXPECT_TRUE(closesAll());
        // The wish for the game has to outlast this new login, since the link below names no game.
        locator()->getApplicationBootstrapper()->reloginToFacebook(true);  // the mail took hours
        EXPECT_TRUE(soon([] { return locator()->getGUIManager()->isOnLobby(); }));
        EXPECT_TRUE(closesAll());
        openLink("verified", "EmailVerificationCompleted");
        EXPECT_TRUE(soon([] { return !isFree(); }));
        player.wait(3);
        EXPECT_TRUE(tapsLargestButton());
        EXPECT_TRUE(soon([] { return locator()->getGUIManager()->isInGame(); }));
        // Being in some game is not enough: it must be the one attempted before the login.
        EXPECT_EQ(locator()->getControllers()->getGameZoneLauncher()->getLastLaunchedGameZone()->getName()->getText(),
                  game);
        host::endLibrary();
    }
}
