/*
 * Shows what a player meets before his first game: the splash screen with the welcome in between,
 * and the popups after the login. watchSplash holds the start-up still by letting the server delay
 * its answers, and lifts the delay to reach the next step. meetGreetings closes one popup to let
 * the next come, so its order follows theirs.
 */
#include "Classes/App/IocContainer.h"
#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/App/StartUp/SplashSceneLayer.h"
#include "Classes/GUI/Popups/GUIControllablePopupLayer.h"
#include "Classes/Lobby/LobbySceneLayer.h"
#include "Host/Pictures/Tour.h"
#include "Host/Pictures/Walks.h"
#include "Host/Server/GameServer.h"

namespace host {

namespace {

using namespace std::chrono_literals;
using Step = BootstrapStartedSubstate;

/// The server keeps the player waiting there.
void stopAt(const Tour& tour, Step step) {
    // A step may pass between two checks, so a later one ends the wait too.
    tour.waitFor("the next step",
                 [=] { return locator()->getApplicationBootstrapper()->getBootstrapStartedSubstate() >= step; });
    tour.getServer().setTrouble({.delay = 1h});
}

void watchSplash(Tour& tour) {
    // The delay is there before the first step is awaited, so the start-up can't run past it.
    tour.getServer().setTrouble({.delay = 1h});
    stopAt(tour, Step::GeneralConfiguration);
    tour.wait(6);
    tour.take("splash-33", tour.find<SplashSceneLayer>());
    // Without this the start-up would stay behind the hour's delay and not come to the age gate.
    tour.getServer().setTrouble({});
    stopAt(tour, Step::AgeGate);
    tour.takePopup("welcome");
    tour.pressBack();
    stopAt(tour, Step::ServerLogin);
    tour.wait(25);
    tour.take("splash-97", tour.find<SplashSceneLayer>());
}

/// What stands between a login and the first game.
void meetGreetings(Tour& tour) {
    tour.takePopup("gift");
    tour.closePopup();
    tour.takePopup("sale");
    tour.closePopup();
    tour.askForPrizes();
    tour.takePopup("tournament-prize");
    tour.closePopup();
    // The offer is awaited by its class, so that the large button pressed below belongs to it.
    tour.waitForA<GUIControllablePopupLayer>("the offer of larger wins");
    tour.takePopup("booster-offer");
    tour.pressLargeButton();
    tour.wait(2.5f);
    tour.take("larger-wins", tour.getLobby());
}

}  // namespace

Walks startUpWalks() {
    using From = Walk::From;
    return {
        {{"splash-33", "welcome", "splash-97"}, watchSplash, From::Start},
        {{"gift", "sale", "tournament-prize", "booster-offer", "larger-wins"}, meetGreetings, From::Login},
    };
}

}  // namespace host
