/*
 * Plays a game until its cashback bar reaches the wanted states, then the mini game that the bar
 * unlocks. The waits drive the play: the condition passed to waitFor also makes the next move, so
 * play goes on for as long as the tour waits. playUntil does so for the game, and playOnUntil,
 * with playTable, for the table. watchBar and playMiniGame each open the game themselves and play
 * from there.
 */
#include "Classes/App/IocContainer.h"
#include "Classes/Features/SocialCashback/SCMGVurivezuriVavurPreloadSceneLayer.h"
#include "Classes/Features/SocialCashback/SCMGVurivezuriVavurSceneLayer.h"
#include "Classes/Features/SocialCashback/SocialCashbackBarImpl.h"
#include "Classes/Features/SocialCashback/SocialCashbackWarningPopupLayerSettings.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Classes/Play/Scene/PlayerBars.h"
#include "Engine/Base/Array.h"
#include "Host/Pictures/Tour.h"
#include "Host/Pictures/Walks.h"

namespace host {

namespace {

using Table = SCMGVurivezuriVavurSceneLayer;

/// Plays rounds in Dragon Nest until the bar shows that. Other players send points, and each round the bar fills a bit.
void playUntil(const Tour& tour, const QuellarGameSceneLayer* game,
               SocialCashbackBarImpl::SocialCashbackBarState state) {
    // The cast gives null if the game has no bar or one of another class.
    const auto* bar = dynamic_cast<SocialCashbackBarImpl*>(game->bars->getSocialCashbackBar());
    Tour::expect(bar, "the game has no bar");
    tour.waitFor(
        "the bar's next state",
        [&] {
            // Notices can come up at any round, so they are closed on each try before the next
            // play.
            tour.closeNotice();
            // A new round starts once the controls are enabled again; tries during a round just
            // look at the bar.
            if (game->getGameplayEngine()->isUIEnabled())
                game->getControlBar()->play();
            // The state is compared for equality, so a state that has already passed doesn't
            // count. The callers therefore ask for them in the order in which the bar shows them.
            return bar->getState() == state;
        },
        600);
}

void watchBar(Tour& tour) {
    using enum SocialCashbackBarImpl::SocialCashbackBarState;
    const auto* game = tour.openGame("dazurevudu");
    playUntil(tour, game, AnimatingTokens);
    tour.wait(1.3f);
    tour.take("cashback-tokens", game);
    playUntil(tour, game, SlidingBar);
    tour.wait(0.3f);
    tour.take("cashback-sender", game);
    playUntil(tour, game, MiniGameUnlocked);
    tour.wait(1);
    tour.take("cashback-table", game);
}

/// Picks a pot when it is the player's turn, and closes the results.
void playTable(const Tour& tour, const Table* table) {
    // One call makes at most one move. Open results come first; otherwise the first available pot
    // that takes the tap ends the search, and one that can't be tapped gives way to the next.
    if (table->getSummaryPopupNode()->isVisible())
        tour.tap(table->getSummaryPopupBtn());
    else if (const auto* pots = table->getPotWrappers())
        for (const auto* pot : pots->all<SCMGVurivezuriVavur::PotWrapper>())
            if (pot->isAvailable() && tour.tap(pot->getPotCCB()))
                return;
}

bool isCardShown(const Table* table) {
    // A card counts as shown by its size: a visible one at scale 2 does, one at 1.5 does not.
    const auto cards = table->getCardCCBsContainer()->getChildren()->all<engine::Node>();
    return std::any_of(cards.begin(), cards.end(),
                       [](const auto* card) { return card->isVisible() && card->getScaleX() > 1.9f; });
}

void readRules(const Tour& tour, const Table* table) {
    tour.press(table->getGameRulesBtn(), "button of the rules");
    for (const char* page : {"mini-game-rules", "mini-game-cards", "mini-game-places"}) {
        tour.wait(0.8f);
        tour.take(page, table);
        // The result of the tap is ignored, so a missing button doesn't stop the loop.
        tour.tap(table->getGameRulesPopupBtnNext());  // the last page has none
    }
    tour.press(table->getGameRulesPopupBtn(), "button that closes the rules");
}

/// From its download to the end.
void playMiniGame(Tour& tour) {
    const auto* game = tour.openGame("dazurevudu");
    playUntil(tour, game, SocialCashbackBarImpl::SocialCashbackBarState::MiniGameUnlocked);
    // playUntil may start a round in the very try that finds the bar unlocked, so that round has
    // to end before the button is pressed.
    tour.finishRound(game);
    // playUntil has checked this same cast, so the bar is used directly.
    tour.press(dynamic_cast<SocialCashbackBarImpl*>(game->bars->getSocialCashbackBar())->getPlayMiniGameButton(),
               "button of the mini game");
    const auto* loading = tour.waitForA<SCMGVurivezuriVavurPreloadSceneLayer>("the download");
    tour.wait(0.5f);
    tour.take("mini-game-loading", loading);
    // The last wait asks the table whether it still runs, when it may have left the scene; the
    // strong pointer keeps it alive until then.
    const StrongPointer<Table> table = tour.waitForA<Table>("the table");
    // The condition is checked before a move is made, unlike in playUntil. Otherwise playTable
    // could pick a pot or close the results before their picture is taken.
    const auto playOnUntil = [&](const std::string& what, const auto& holds) {
        tour.waitFor(
            what,
            [&] {
                if (holds())
                    return true;
                playTable(tour, table);
                return false;
            },
            180);
    };
    tour.wait(0.8f);
    tour.take("mini-game-joining", table);
    playOnUntil("the welcome", [&] { return table->getWelcomePopupCCB()->isVisible(); });
    tour.wait(1);
    tour.take("mini-game-welcome", table);
    // The pots are null until the table has them.
    playOnUntil("the pots", [&] { return table->getPotWrappers(); });
    tour.wait(0.7f);
    tour.take("mini-game-pots", table);
    // Nobody plays while the rules are open, since moves are made just inside playOnUntil.
    readRules(tour, table);
    playOnUntil("a card", [&] { return isCardShown(table); });
    tour.take("mini-game-card", table);
    playOnUntil("the results", [&] { return table->getSummaryPopupNode()->isVisible(); });
    tour.wait(1);
    tour.take("mini-game-results", table);
    // playTable closes the results during this wait, and the table stops running when it leaves
    // the scene.
    playOnUntil("the end", [&] { return !table->isRunning(); });
    tour.takePopup("mini-game-win", 3);
}

}  // namespace

Walks socialCashbackWalks() {
    return {
        {{"cashback-tokens", "cashback-sender", "cashback-table"}, watchBar},
        {{"mini-game-loading", "mini-game-joining", "mini-game-welcome", "mini-game-pots", "mini-game-rules",
          "mini-game-cards", "mini-game-places", "mini-game-card", "mini-game-results", "mini-game-win"},
         playMiniGame},
        popup("cashback-info", [] { gui()->presentSocialCashbackInfoPopup(); }),
        popup("cashback-warning",
              [] {
                  gui()->presentSocialCashbackWarningPopupLayer(
                      SocialCashbackWarningPopupLayerSettings::create(SocialCashbackWarningPopupLayerType::CloseApp));
              }),
    };
}

}  // namespace host
