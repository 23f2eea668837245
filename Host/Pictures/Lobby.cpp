/*
 * Shows the lobby in its many states: pages of games, sales and wins, the choice for free rounds,
 * the widgets, a new player's view and some popups. A walk changes the live game through
 * locator(), gui() or the lobby itself, waits a set time for the animation to reach the wanted
 * moment, and takes its picture. makeNews serves both showNews and showWidgets. lobbyWalks ties
 * these functions to the names of the pictures that they take.
 */
#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Lobby/GameSelector/GameSelectorLayer.h"
#include "Classes/Lobby/GameSelector/InfiniteGameSelector.h"
#include "Classes/Lobby/LobbySceneLayer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Scene.h"
#include "Host/Pictures/Tour.h"
#include "Host/Pictures/Walks.h"
#include "Host/WidgetShow.h"

namespace host {

namespace {

/// With an icon on the top bar.
void startSale(const char* icon, int duration, int secondsLeft) {
    auto* popups = locator()->getControllers()->getDynamicPopupsController();
    auto* sale = EventMessage::create();
    sale->setData(EventMessageData::create());
    // The sale sits inside the data and the data inside the message, so they are created from the
    // outside in before the icon can be set.
    sale->getData()->setSale(EventMessageSale::create());
    sale->getData()->getSale()->setIconVisual(engine::String::create(icon));
    sale->setHasTimer(1);
    // The first number is the whole length and the second what is left: 7200 and 5400 make a sale
    // of two hours with a quarter of it gone.
    sale->setSecondsLeft(duration);
    sale->setSecondsLeftToExpiration(secondsLeft);
    sale->startTickTimer();
    // The message is in the cache before anyone is notified, so that whoever reacts can find it
    // there.
    popups->getCachedMessages()->addObject(sale);
    popups->notifyMessageCached(sale);
}

/// Sales begin, and the player wins a lot.
void makeNews() {
    startSale("Star", 7200, 5400);
    startSale("OOCStar", 1800, 1100);
    auto* player = locator()->getActivePlayerService();
    player->updatePlayerSecondsLeftToSpecialBonusActivation(1800, 5400, 86400, 120);
    player->increasePlayerBalance(750000);
    player->increasePlayerExperience(1100);
}

void showNews(Tour& tour) {
    tour.wait(7);  // the left place of the lower bar turns to its second element
    makeNews();
    tour.wait(1.5f);
    tour.take("lobby-news", tour.getLobby());
}

/// Coins fly from the middle of the screen to the balance.
void winCoins(Tour& tour) {
    const auto* director = engine::Director::sharedDirector();
    // A node with a size and no picture of its own marks the place where the coins start.
    auto* prize = engine::Node::create();
    prize->setContentSize(120, 60);
    // Half of the width of 120 is taken off, as for a node placed by its left edge: on a screen
    // 1000 wide it would span 440 to 560.
    prize->setPosition(director->getWinSize().width / 2 - 60, director->getWinSize().height / 2);
    director->getRunningScene()->addChild(prize);
    gui()->presentOverlayBalanceAnimation(prize, 250000, {.count = 24});
    tour.wait(1.8f);
    tour.take("coins", tour.getLobby());
}

void turnPages(Tour& tour) {
    const auto* games = tour.find<GameSelectorLayer>();
    tour.take("lobby", games);
    for (const char* page : {"lobby-2", "lobby-3"}) {
        tour.press(games->getRightArrowButton(), "arrow to the next page");
        tour.wait(1);
        tour.take(page, games);
    }
    // The number of pages depends on the games, so the arrow itself tells where they end. With
    // five pages, two are still to turn after lobby-3; with three, the loop does nothing and
    // lobby-last shows the same page as lobby-3.
    while (games->getRightArrowButton()->isEnabled()) {
        tour.press(games->getRightArrowButton(), "arrow to the next page");
        tour.wait(1);
    }
    tour.take("lobby-last", games);
}

/// All games on one row.
struct RowOfGames : engine::Object, GameIconsCollectionDataSource, GameIconsSpaceableCollectionDataSource {
    float getCollectionIconDistanceFactor(GameIconsCollection*) override {
        return locator()->getGUIConfiguration()->getFloat("Lobby", "InfiniteGameSelector", "IconsSpacingFactor");
    }
    engine::Array* gameZonesForCollection(GameIconsCollection*) override {
        return locator()->getGamesModel()->getGamesBundle()->getSortedGamesZones();
    }
};

void showRowOfGames(Tour& tour) {
    auto* games = tour.find<GameSelectorLayer>();
    // The selector reads its games and spacing from this object, which is autoreleased. The strong
    // pointer keeps it alive through the frames that pass during the wait, until the selector has
    // left the scene.
    const StrongPointer<RowOfGames> row = engine::autoreleased(new RowOfGames);
    auto* selector = InfiniteGameSelector::create(1, true, row, nullptr);
    selector->setContentSize(engine::Director::sharedDirector()->getWinSize().width, 390);
    selector->setPosition(0, 150);
    games->getParent()->addChild(selector, 100);
    // The pages lie in the same parent as the row and would show around it.
    games->setVisible(false);
    tour.wait(2);
    tour.take("row-of-games", selector);
    selector->removeFromParent();
}

void glow(Tour& tour) {
    auto* games = tour.find<GameSelectorLayer>();
    // Two effects meet in one picture: the glow has run for 0.8 + 0.2 = 1 second by then, the
    // offer of free coins for 0.2.
    games->startGlowingAnimation(0);
    tour.wait(0.8f);
    offerFreeCoins(games->getParent(), true);
    tour.wait(0.2f);
    tour.take("lobby-glow", games);
}

/// One game is in the light, others wait for his next levels.
void welcomeNewPlayer(Tour& tour) {
    tour.take("new-player", tour.getLobby());
    // The first picture comes before this call, which ends the state that it shows.
    tour.getLobby()->dissmissTopThreeAction();
    tour.wait(1);
    tour.take("locked-games", tour.find<GameSelectorLayer>());
}

void chooseGameForFreeRounds(Tour& tour) {
    tour.getLobby()->enableChooseFreeRoundsGameMode(true);
    tour.wait(1.5f);
    tour.take("free-rounds-choice", tour.find<GameSelectorLayer>());
}

void showWidgets(Tour& tour) {
    // Sales and wins are there before the widgets are made, so that these have something to show.
    makeNews();
    auto* widgets = WidgetShow::create();
    tour.getLobby()->addChild(widgets, 1000);
    tour.wait(3.4f);
    tour.take("widgets", widgets);
}

}  // namespace

// A popup that a single call brings up needs no function of its own: popup makes the walk from a
// name and that call. The new player's walk also names its start and passes "new", where the other
// walks here keep the defaults.
Walks lobbyWalks() {
    return {
        {{"lobby", "lobby-2", "lobby-3", "lobby-last"}, turnPages},
        {{"lobby-news"}, showNews},
        {{"coins"}, winCoins},
        {{"lobby-glow"}, glow},
        {{"row-of-games"}, showRowOfGames},
        {{"free-rounds-choice"}, chooseGameForFreeRounds},
        {{"widgets"}, showWidgets},
        {{"new-player", "locked-games"}, welcomeNewPlayer, Walk::From::Lobby, "", "new"},
        popup(
            "new-level", [] { gui()->presentLevelClearedPopup(7, nullptr, false); }, 2),
        popup("connection", [] { gui()->presentConnectionIssuesPopup(nullptr); }),
        popup("recent-games", [] { gui()->presentRecentGamesPopupLayer(); }),
        popup("favourite-games", [] { gui()->presentFavouriteGamesPopupLayer(); }),
        popup("small-lobby", [] { gui()->presentMiniLobbyPopupLayer(nullptr); }),
    };
}

}  // namespace host
