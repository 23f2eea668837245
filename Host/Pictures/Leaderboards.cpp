/*
 * Opens the leaderboard of friends from the lobby and reaches the other lists by the labels of
 * their tabs, with a picture of each.
 */
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Lobby/LobbySceneLayer.h"
#include "Host/Pictures/Tour.h"
#include "Host/Pictures/Walks.h"

namespace host {

namespace {

void compare(Tour& tour) {
    // Lists load behind the overlay spinner, so the picture waits until that has gone.
    const auto take = [&](const char* picture) {
        tour.waitFor("the list", [] { return !gui()->isOverlaySpinnerShown(); });
        tour.takePopup(picture);
    };
    tour.getLobby()->onFriendsBtnClicked(nullptr);
    take("leaderboard-friends");
    tour.press("Today");
    take("leaderboard-today");
    tour.press("Hall of fame");
    take("leaderboard-hall-of-fame");
}

}  // namespace

Walks leaderboardWalks() {
    return {{{"leaderboard-friends", "leaderboard-today", "leaderboard-hall-of-fame"}, compare}};
}

}  // namespace host
