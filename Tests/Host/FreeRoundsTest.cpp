/*
 * Starts free rounds with a cheat, leaves them halfway by logging in again, and checks that the
 * game sums them up when it is reopened. The fixture's helper brings the player from the lobby
 * into the game and hands out the engine, which the test uses to follow the rounds and their win.
 */
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Tests/Host/Visit.h"

namespace {

struct FreeRounds : Visit {
    static constexpr int dragonNest = 101;

    GameplayEngine* open() const {
        auto* launcher = locator()->getControllers()->getGameZoneLauncher();
        const auto* found = player.find<QuellarGameSceneLayer>();
        // The condition is asked repeatedly, so it launches only from a free lobby with no launch
        // under way; otherwise each check could start another one.
        EXPECT_TRUE(soon([&] {
            found = player.find<QuellarGameSceneLayer>();
            if (!found && isFree() && locator()->getGUIManager()->isOnLobby() && !launcher->getLaunchingGameZone())
                launcher->launch(locator()->getGamesModel()->getGameZoneWithZoneId(dragonNest), false);
            return found && found->getGameplayEngine();
        }));
        return found ? found->getGameplayEngine() : nullptr;
    }
};

}  // namespace

TEST_F(FreeRounds, areSummedUpForWhoWasAwayMeanwhile) {
    enterQuietLobby();
    auto* engine = open();
    ASSERT_TRUE(soon([&] { return engine->isUIEnabled(); }));
    // The cheat has to be set before the round that it is meant to turn into free rounds.
    locator()->getControllers()->getDebugInfoController()->setActiveCheat(engine::String::create("FreeRounds"));
    ASSERT_TRUE(engine->attemptNewRound(nullptr));
    EXPECT_TRUE(soon([&] {
        if (!isFree())
            player.pressBack();
        // Stops at exactly 4 of the 8 rounds, so that some are left to raise the sum after the new
        // login.
        return engine->getCompletedFreeRoundsCount() == 4;
    }));
    const double before = engine->getGameplay()->getFreeRoundsWinSum();
    EXPECT_GT(before, 0);

    locator()->getApplicationBootstrapper()->reloginToFacebook(false);
    EXPECT_TRUE(soon([] { return locator()->getGUIManager()->isOnLobby(); }));
    closesAll();
    // The engine is fetched anew, since the login led back to the lobby and the game is launched a
    // second time.
    engine = open();
    EXPECT_TRUE(sees("won with 8 free spins"));
    EXPECT_GT(engine->getGameplay()->getFreeRoundsWinSum(), before);
}
