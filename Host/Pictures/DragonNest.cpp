/*
 * Takes pictures of one game and of what can lie over it. Each walk opens the game anew, brings
 * about one situation by calls to the scene, its control bar or the GUI manager, lets a set time
 * pass, and takes its pictures. Longer ways have functions of their own; popups that need one call
 * and one picture are made by inGame, which wraps a callable that receives the opened game.
 */
#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Features/Jackpots/JackpotWinPopupLayer.h"
#include "Classes/Features/VIPStatus/HiddenTreasureLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Widgets/TickerEvent.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Play/Popups/DadadoInGamePopupLayer.h"
#include "Classes/Play/Popups/RespinPopupLayers.h"
#include "Classes/Play/Popups/SpriteGameEventPopupLayer.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Classes/Play/Scene/OutOfCoins.h"
#include "Host/Pictures/Tour.h"
#include "Host/Pictures/Walks.h"

namespace host {

namespace {

constexpr const char* name = "dazurevudu";
// A typed null, for popups that report to no delegate here.
GameEventPopupLayerDelegate* const nobody = nullptr;

/// What the shared control bar shows of a game, and what lies over it.
void visit(Tour& tour) {
    auto* game = tour.openGame(name);
    offerFreeCoins(game, false);
    tour.wait(1);
    tour.take("dragon-nest", game);
    game->onChallengesBtnClicked(nullptr);
    tour.takePopup("dragon-nest-challenge");
    // Leaves the popup of the challenge before the reels are set going, so that it doesn't lie
    // over the next picture.
    tour.pressBack();
    tour.wait(1);
    game->getControlBar()->play();
    tour.wait(0.6f);
    tour.take("dragon-nest-spins", game);
}

void raiseBet(Tour& tour) {
    auto* game = tour.openGame(name);
    const auto* engine = game->getGameplayEngine();
    // Down to the lowest bet first, so that the rise has the same start whatever bet the game
    // opened with.
    while (!engine->isLowestBet())
        game->decreaseBet();
    tour.wait(2.5f);
    // Ends at the highest bet, or at the first that reaches what is suggested for the player: with
    // bets of 10, 20 and 50 and a suggestion of 30, it stops at 50.
    while (!engine->isMaxBet() && engine->getCurrentBet() < engine->suggestedBetForPlayer())
        game->increaseBet();
    tour.wait(0.9f);
    tour.take("dragon-nest-bet", game);
    // The same rise a second time, 2.1 seconds after the last step.
    tour.wait(1.2f);
    tour.take("dragon-nest-more-xp", game);
}

void findTreasure(Tour& tour) {
    const auto* game = tour.openGame(name);
    gui()->presentHiddenGiftLayer(1250000, game->getControlBar()->getMaxTotalBetPositionNode(), {0.35f, -0.2f});
    tour.wait(1);
    tour.take("dragon-nest-treasure", tour.find<HiddenTreasureLayer>());
}

/// What a mega win leaves below the top bar.
void shareWin(Tour& tour) {
    auto* game = tour.openGame(name);
    auto* coupon = engine::String::create("DazurevUduMegaWinPublish");
    game->showTicker(TickerEvent::custom(coupon, 125000), coupon, nullptr);
    tour.wait(1.5f);
    tour.take("dragon-nest-share", game);
}

/// From the last coin on the way to the button that collects them.
void winJackpot(Tour& tour) {
    constexpr float untilTheReelsStand = 5, untilAllIsCounted = 8;
    auto* game = tour.openGame(name);
    auto* tools = locator()->getControllers()->getDebugInfoController();
    tools->setActiveCheat(engine::String::create("Jackpot"));
    game->play();
    tour.wait(1);
    // Cleared a second after the start, so that the wish isn't left for another round.
    tools->setActiveCheat(nullptr);
    auto* popup = tour.waitForA<JackpotWinPopupLayer>("the jackpot");
    tour.wait(untilTheReelsStand);
    tour.take("jackpot-reels", popup);
    // Counted from the first picture, so this one comes 13 seconds after the popup was found.
    tour.wait(untilAllIsCounted);
    tour.take("jackpot", popup);
}

/// A popup over the game.
template <class Show>
Walk inGame(const std::string& picture, const Show& show, float seconds = 1) {
    // Copies picture, show and seconds, as the walk is played after inGame has returned.
    return {{picture}, [=](Tour& tour) {
                show(tour.openGame(name));
                tour.takePopup(picture, seconds);
            }};
}

void showCrown(QuellarGameSceneLayer*) {
    auto* crown = SpriteGameEventPopupLayer::create(engine::String::create("crown.png"),
                                                    engine::String::create("general"), 3.0f, nobody);
    crown->setSpriteScreenHeightRelativeScale(0.5f);
    crown->setGlows(true);
    crown->setStars(true);
    gui()->presentPopupLayer(crown, false);
}

}  // namespace

// Each list has to name what its function takes. Here that is kept equal by hand; inGame uses one
// string for both.
Walks dragonNestWalks() {
    return {
        {{"dragon-nest", "dragon-nest-challenge", "dragon-nest-spins"}, visit},
        {{"dragon-nest-bet", "dragon-nest-more-xp"}, raiseBet},
        {{"dragon-nest-treasure"}, findTreasure},
        {{"dragon-nest-share"}, shareWin},
        {{"jackpot-reels", "jackpot"}, winJackpot},
        inGame("respins",
               [](const auto* game) {
                   gui()->presentPopupLayer(RespinBeginPopupLayer::create(game->getConfiguration(), nobody, 5000.0, 3),
                                            false);
               }),
        inGame("bet-too-high", [](auto* game) { game->coins->handleMaxTotalCostExceeded(); }),
        inGame("crown", showCrown),
        inGame(
            "tournament-ended",
            [](auto*) { gui()->presentTournamentHasEndedPopupLayer(engine::String::create("Gold Rush 4"), nullptr); }),
        inGame("zodiac-mega-win",
               [](auto*) { gui()->presentDadadoInGamePopup(nullptr, DadadoInGamePopupTypeMegaWin); }),
        inGame("zodiac-bonus", [](auto*) { gui()->presentDadadoInGamePopup(nullptr, DadadoInGamePopupTypeBonus); }),
    };
}

}  // namespace host
