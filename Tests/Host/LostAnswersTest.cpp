/*
 * Breaks the connection at chosen moments of a round and checks that the coins on the phone end up
 * where they should. A round goes out as a spin, its answer becomes the engine's active callback,
 * and the settlement follows later; the tests lose one or the other and then leave, stay, log in
 * anew or open another game. They note the coins shown at the critical moment and compare them
 * with the final ones once the connection is back. One fixture opens games by name and forces
 * features, and the one derived from it starts in a fixed game with plain wins.
 */
#include <set>

#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Tests/Classes/Utils/Nodes/ReportedAssertions.h"
#include "Tests/Host/Visit.h"

namespace {

/// A player whose connection comes and goes, in games of his choice, with features that come when he wants them.
struct LostFeatures : Visit {
    LostFeatures() { enterQuietLobby(); }

    // Null while no game scene is on the screen, as in the lobby or during loading, so waiting
    // conditions check it before use.
    GameplayEngine* engine() const {
        const auto* game = player.find<QuellarGameSceneLayer>();
        return game ? game->getGameplayEngine() : nullptr;
    }
    bool isReady() const { return engine() && engine()->isUIEnabled() && isFree(); }

    /// He presses whatever waits for him, until it holds.
    template <class Condition>
    bool playsUntil(Condition condition) {
        constexpr int looksBetweenPresses = 5;
        int look = 0;
        return soon([&] {
            const engine::AutoreleasePool frame;
            if (condition())
                return true;
            // Acts at every fifth look, which leaves the game some frames to react to the last
            // press. The counter is raised in the first test alone, and the second reads the same
            // value. Whatever covers the game is closed first; the bonus gets a press only when
            // nothing does.
            if (++look % looksBetweenPresses == 0 && !isFree())
                player.pressBack();
            else if (look % looksBetweenPresses == 0 && manager->isInGameBonus())
                pressSomethingNew();
            return false;
        });
    }
    void pressSomethingNew() {
        const float playersBar = engine::Director::sharedDirector()->getWinSize().height * 0.85f;
        // Presses one button per call and remembers it, so successive calls work through the bonus
        // instead of hitting the same button again. Once all eligible buttons have had their turn,
        // the memory is cleared and the next call starts over. Places from 85 % of the height
        // upwards are left alone. The remembered nodes are only compared, so it does no harm if
        // one is gone.
        for (const auto& [node, place] : player.getButtons())
            if (place.y < playersBar && pressed.insert(node).second)
                return player.tap(place);
        pressed.clear();
    }

    // The name must be that of a zone in the bundle. The launch is tried again whenever the lobby
    // is free and nothing is being launched, so a popup that gets in the way merely delays it.
    void open(const std::string& name) {
        auto* launcher = locator()->getControllers()->getGameZoneLauncher();
        const auto zones = locator()->getGamesModel()->getGamesBundle()->getSortedGamesZones()->all<GameZone>();
        const auto zone = std::ranges::find_if(zones, [&](auto* one) { return one->getName()->getText() == name; });
        ASSERT_TRUE(playsUntil([&] {
            if (isFree() && manager->isOnLobby() && !launcher->getLaunchingGameZone())
                launcher->launch(*zone, false);
            return isReady();
        }));
    }
    // The cheat is set before the round is asked for. Null clears the one from an earlier spin,
    // which would otherwise still be active.
    void spin(const char* feature) const {
        const engine::AutoreleasePool frame;
        auto* tools = locator()->getControllers()->getDebugInfoController();
        tools->setActiveCheat(feature ? engine::String::create(feature) : nullptr);
        EXPECT_TRUE(engine()->attemptNewRound(nullptr));
    }
    void goToLobby() const {
        {
            // The pool ends before the waiting starts, so what leaving the game has autoreleased
            // isn't kept alive through it.
            const engine::AutoreleasePool frame;
            manager->goBackToLobby();
        }
        EXPECT_TRUE(soon([this] { return manager->isOnLobby(); }));
    }

    GUIManager* manager = locator()->getGUIManager();
    std::set<engine::Node*> pressed;
};

/// The same in a game with plain wins.
struct LostAnswers : LostFeatures {
    static constexpr int dragonNest = 101;

    LostAnswers() {
        locator()->getControllers()->getGameZoneLauncher()->launch(
            locator()->getGamesModel()->getGameZoneWithZoneId(dragonNest), false);
        EXPECT_TRUE(soon([&] { return engine() && engine()->isUIEnabled(); }));
    }
};

}  // namespace

TEST_F(LostAnswers, takeNoWinFromWhoGoesBackToTheLobby) {
    const auto* last = engine()->getActiveCallback();
    EXPECT_TRUE(engine()->attemptNewRound(nullptr));
    // A changed callback is the sign that the spin's answer has arrived. The old pointer serves
    // for comparison alone.
    ASSERT_TRUE(soon([&] { return engine()->getActiveCallback() != last; }));
    ASSERT_GT(engine()->getActiveCallback()->getWinValue(), 0);
    // The answer with the win is already here, so it is the settlement that gets lost from now on.
    world.setConnection({.refused = 1});
    ASSERT_TRUE(soon([&] { return engine()->isUIEnabled(); }));
    // Taken once the player may spin again, when the win is already among the coins he sees. Going
    // back to the lobby mustn't lower them.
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
    // The login begins while the connection is still refused, and gets through after the next line
    // restores it.
    locator()->getApplicationBootstrapper()->reloginToFacebook(false);
    world.setConnection({});
    EXPECT_TRUE(soon([] { return locator()->getGUIManager()->isOnLobby(); }));
    closesAll();
    EXPECT_TRUE(endsWith(shown));
}

// Uses the plain visit, because the other fixture waits in its constructor for the game to open,
// which it can't do here.
TEST_F(Visit, aLoginOnALoadingScreenWithoutAConnectionIsNoFault) {
    constexpr int dragonNest = 101;
    enterQuietLobby();
    server.setMethod("OpenZone", [](const Json&) { return Json(); });
    locator()->getControllers()->getGameZoneLauncher()->launch(
        locator()->getGamesModel()->getGameZoneWithZoneId(dragonNest), false);
    ASSERT_TRUE(sees("Connection lost"));
    // Set up after the lost connection has shown itself, so that what it collects stems from the
    // login.
    ReportedAssertions reported;
    locator()->getApplicationBootstrapper()->reloginToFacebook(false);
    EXPECT_TRUE(soon([] { return locator()->getGUIManager()->isOnLobby(); }));
    EXPECT_EQ(reported.take(), "");
}

TEST_F(LostAnswers, ofSpinsKeepNoWinFromWhoGoesBackToTheLobby) {
    const double before = coins();
    // Here the spin reaches the server and its answer is lost, unlike a refused connection: the
    // bet is taken although the phone hears nothing.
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
    // Asks the server directly, past the phone. If a win were still open there, it would be paid
    // now and the coins would no longer match.
    server.ask("OpenZone", Json::array({dragonNest}));  // pays what is left
    EXPECT_TRUE(endsWith(after));
}

TEST_F(LostAnswers, costNothingWhenTheServerRefusesTheSpin) {
    const double before = coins();
    // The empty answer stands for a refused spin. The server takes no bet, so the phone has to
    // give back what it took off.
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
    // Clears popups away one at a time and launches the other game when nothing is open. Checking
    // for a game controller keeps it from launching a second time while the first launch is under
    // way.
    EXPECT_TRUE(soon([&] {
        if (!isFree())
            player.pressBack();
        else if (!launcher->getGameController())
            launcher->launch(locator()->getGamesModel()->getGameZoneWithZoneId(anotherGame), false);
        return engine() && engine()->isUIEnabled();
    }));
    EXPECT_TRUE(endsWith(shown));
}

TEST_F(LostFeatures, ofABonusGameArePaidWhereverItsPlayerIs) {
    open("bankheist");
    spin("Bonus");
    EXPECT_TRUE(playsUntil([&] { return manager->isInGameBonus(); }));
    const double before = coins();
    // Refused once the bonus is on the screen, so it is played to its end without the server, and
    // its win still has to show.
    world.setConnection({.refused = 1});
    EXPECT_TRUE(playsUntil([&] { return isReady(); }));
    const double shown = coins();
    EXPECT_GT(shown, before);
    goToLobby();
    world.setConnection({});
    // Looks once a second, as a drop that is later made good would escape a single check at the
    // end.
    for (int second = 0; second < 20; ++second) {
        player.wait(1);
        EXPECT_EQ(coins(), shown);
    }
    EXPECT_TRUE(endsWith(shown));
}

TEST_F(LostFeatures, ofARoundThatIsLeftArePaidInTheLobby) {
    constexpr float untilTheReelsStand = 3;
    open("zuzizozedur");
    const double before = coins();
    spin("Cashback");
    // Leaves once the reels have stopped but before the feature has been played out, so its win
    // has to arrive in the lobby.
    player.wait(untilTheReelsStand);
    goToLobby();
    player.wait(5);
    const double after = coins();
    EXPECT_GT(after, before);
    EXPECT_TRUE(endsWith(after));
}

TEST_F(LostFeatures, waitForTheNextSpinWhateverItIs) {
    open("bankheist");
    world.setConnection({.cut = 1});
    spin("Bonus");
    EXPECT_TRUE(sees("Connection lost"));
    world.setConnection({});
    EXPECT_TRUE(closesAll());
    const double bet = engine()->getCurrentBet();
    // The bet is changed on purpose: the feature has to bring back the one it was won with, and
    // with an unchanged bet that couldn't be seen.
    engine()->lowerBet();
    EXPECT_LT(engine()->getCurrentBet(), bet);
    // Without a cheat, so the bonus isn't asked for again and comes from the spin whose answer was
    // lost.
    spin(nullptr);
    EXPECT_TRUE(playsUntil([&] { return manager->isInGameBonus(); })) << "he has won it";
    EXPECT_TRUE(playsUntil([&] { return isReady(); }));
    EXPECT_EQ(engine()->getCurrentBet(), bet) << "which it was won with";
    EXPECT_TRUE(endsWith(coins()));
}

TEST_F(LostFeatures, areNotPaidTwiceWhenSomethingStillHoldsTheGameBefore) {
    constexpr float untilThePopup = 4;
    open("zuzizozedur");
    spin("WrongKey");
    player.wait(untilThePopup);
    // Keeps the old scene alive through the login. If it still reacted to answers, the next win
    // would be counted by it as well as by the new scene.
    const StrongPointer<QuellarGameSceneLayer> held = player.find<QuellarGameSceneLayer>();
    locator()->getApplicationBootstrapper()->reloginToFacebook(false);
    EXPECT_TRUE(soon([&] { return manager->isOnLobby(); }));
    open("zuzizozedur");
    spin("Win");
    EXPECT_TRUE(playsUntil([&] { return isReady(); }));
    // Compared with the server's own count, since coins paid twice on the phone would agree with
    // themselves.
    EXPECT_TRUE(endsWith(serversCoins()));
}
