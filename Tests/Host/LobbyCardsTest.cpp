/*
 * Taps the lobby's cards one after another and checks that each tap leads somewhere. Offers are
 * followed on the banner until as many have opened as the controller holds; games are followed
 * page by page until no untapped card is left and the right arrow is disabled. After a tap the
 * test closes popups, cancels a launch or comes back from the game, so that the next card is
 * tapped in a free lobby. The last test lets an offer run out while its popup is open.
 */
#include "Classes/Features/DynamicPopups/DynamicBannersController.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Lobby/GameSelector/GameSelectorBanner.h"
#include "Classes/Lobby/GameSelector/GameSelectorItemLayer.h"
#include "Classes/Lobby/GameSelector/GameSelectorLayer.h"
#include "Classes/Model/Games/GameZone.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Engine/Controls/MenuItem.h"
#include "Tests/Host/Visit.h"

namespace {

struct LobbyCards : Visit {
    LobbyCards() { enterQuietLobby(); }

    /// On the present page, one that he hasn't tapped yet. Those of games to come open nothing.
    const GameSelectorItemLayer* findNewCard() const {
        return player.find<GameSelectorItemLayer>([&](const auto* card) {
            return card->getGameZone() && card->getGameZone()->getZoneId() > 0 && player.reach(card) &&
                   !tapped.contains(nameOf(card));
        });
    }
    static std::string nameOf(const GameSelectorItemLayer* card) { return card->getGameZone()->getName()->getText(); }

    // Names and not cards, because coming back from a game brings a new lobby with new nodes.
    std::set<std::string> tapped;
};

}  // namespace

TEST_F(LobbyCards, ofOffersOpenThem) {
    const auto* offers = locator()->getControllers()->getDynamicBannersController()->getActiveMessages();
    EXPECT_GE(offers->count(), 2u);
    std::set<std::string> opened;
    // One look handles at most one offer. While the banner shows none, or one already opened, the
    // look merely checks whether the count is reached, and the frames in between let the banner
    // move on.
    EXPECT_TRUE(soon([&] {
        const auto* card = player.find<GameSelectorBanner>();
        const auto* offer = card ? card->getActiveEventMessage() : nullptr;
        const std::string name = offer ? offer->getName()->getText() : "";
        if (name.empty() || opened.contains(name) || !player.tap(card))
            return opened.size() >= offers->count();
        EXPECT_TRUE(waitFor([] { return !isFree(); }, 0.1f, 5)) << name << " opens nothing";
        EXPECT_TRUE(closesAll());
        opened.insert(name);
        return false;
    }));
    EXPECT_EQ(opened.size(), offers->count());
}

/// Or ask for their packs, and open them then.
TEST_F(LobbyCards, ofGamesOpenThem) {
    auto* launcher = locator()->getControllers()->getGameZoneLauncher();
    auto* manager = locator()->getGUIManager();
    const auto* arrow = player.find<GameSelectorLayer>()->getRightArrowButton();
    while (true) {
        const auto* card = findNewCard();
        if (!card && !arrow->isEnabled())
            break;
        if (!card) {
            ASSERT_TRUE(soon([&] { return player.tap(arrow); }));
            player.wait(1);
            continue;
        }
        const std::string name = nameOf(card);
        // Held on its own, since the card may go away with the lobby while the zone is still
        // compared below.
        const StrongPointer<GameZone> zone = card->getGameZone();
        tapped.insert(name);
        EXPECT_TRUE(player.tap(card));
        // Three outcomes count as opening: this zone is being launched, the lobby has been left,
        // or something covers it.
        EXPECT_TRUE(waitFor(
            [&] { return launcher->getLaunchingGameZone() == zone || !manager->isOnLobby() || !isFree(); }, 0.1f, 3))
            << name << " opens nothing";
        // Spares the test the wait for a pack. Where the lobby has already been left, the game has
        // to be entered first and then left.
        launcher->cancelLaunching();
        if (!manager->isOnLobby()) {
            ASSERT_TRUE(soon([&] { return manager->isInGame(); })) << name;
            manager->goBackToLobby();
            ASSERT_TRUE(soon([&] { return manager->isOnLobby() && player.find<GameSelectorLayer>(); })) << name;
            // The old arrow belonged to the lobby that was left, so it is looked up again before
            // the loop reads it.
            arrow = player.find<GameSelectorLayer>()->getRightArrowButton();
        }
        ASSERT_TRUE(isFree() || closesAll());
    }
    EXPECT_GT(tapped.size(), 80u);
}

TEST_F(LobbyCards, offersGoWhenTheirTimeIsOver) {
    auto* messages = locator()->getControllers()->getDynamicPopupsController();
    const engine::String name("Star Sale");
    const StrongPointer<EventMessage> sale = messages->searchMessageWithName(&name);
    ASSERT_TRUE(sale);
    messages->showMessage(sale);
    ASSERT_TRUE(soon([] { return !isFree(); }));
    // Shows that the popup stays by itself for three seconds, so that its going later is due to
    // the time set below.
    player.wait(3);
    EXPECT_FALSE(isFree());
    sale->setSecondsLeftToExpiration(1);
    player.wait(3);
    EXPECT_TRUE(isFree());
}
