/*
 * Builds for each played game a walk that opens it from the lobby, reads the pay table, and then
 * asks for one feature after the other by cheat. gameWalk makes the list of moments from the
 * server's machine, and the function that it stores in the walk plays them later in that order.
 * Within a moment the spin comes first, then the wait that suits what is shown, the picture, and
 * the end of the round. Bonus games go through playBonus and playOn, which don't finish the round,
 * so they come last in a walk.
 */
#include <algorithm>
#include <cctype>
#include <cstdlib>
#include <iterator>
#include <set>

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/GUI/Popups/BaseMegaWinPopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Play/Bonus/BaseGameBonusSceneLayer.h"
#include "Classes/Play/GamePreloadSceneLayer.h"
#include "Classes/Play/PayTable/AbstractPayTableLayer.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Classes/Play/Scene/SoldMultiplier.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Random.h"
#include "Engine/Director/Director.h"
#include "Host/GameChoice.h"
#include "Host/Pictures/Tour.h"
#include "Host/Pictures/Walks.h"
#include "Host/PlayedZones.h"
#include "Host/Server/Catalogue.h"
#include "Host/Server/SlotMachine.h"

namespace host {

namespace {

/// When the picture of a feature is taken, and how long after the server's answer.
struct Moment {
    std::string wish;
    // Follows the game's name, so it begins with a hyphen.
    std::string picture;
    float seconds = 6;
    /// A popup comes then, and is seen for so long. One of large wins comes behind others, and some games have none.
    /// A notice is a part of the game.
    enum class Shows { Game, Notice, Popup, WinPopup } shows = Shows::Game;
    /// Counted from the answer of the first free round then.
    bool comesInFreeRound = false;
    /// The player opens the reel with multipliers first.
    bool isBought = false;
};
// What isn't listed gets its picture's name from its own, and the defaults of Moment: 6 seconds,
// in the game.
const Moment moments[] = {{"Win", "-win", 5},
                          {"Respins", "-respins", 9},
                          {"FreeRounds", "-free-rounds", 15},
                          {"Kisses", "-kisses", 5.6f},
                          {"Bombs", "-bombs", 4},
                          {"Melons", "-melons", 4.5f},
                          {"BoardWin", "-board-win", 3},
                          {"Collection", "-collection", 3},
                          {"IconPattern", "-icon-pattern", 2, Moment::Shows::Popup},
                          {"MysterySymbols", "-mystery-symbols", 5},
                          {"StickyReels", "-wild-reels", 8},
                          {"JoinedSymbols", "-joined-symbols", 9},
                          {"Cashback", "-jackpot", 2.5f, Moment::Shows::Popup},
                          {"WrongKey", "-wrong-key", 2.4f, Moment::Shows::Popup},
                          {"GenieWish", "-genie-wish", 2, Moment::Shows::Popup},
                          {"Brooms", "-brooms", 3},
                          {"ChangingSymbols", "-changing-symbols", 5},
                          {"TurnToWild", "-turn-to-wild", 6},
                          {"CutWilds", "-cut-wilds", 5},
                          {"CutBonus", "-cut-bonus", 5},
                          {"CutScatters", "-cut-scatters", 5},
                          {"Race", "-race", 3, Moment::Shows::Popup},
                          {"Call", "-call", 3, Moment::Shows::Notice},
                          {"MegaWin", "-mega-win", 3, Moment::Shows::WinPopup}};

/// "ExtraReel" is "game-extra-reel".
Moment momentOf(const std::string& feature) {
    const auto* known = std::ranges::find(moments, feature, &Moment::wish);
    if (known != std::end(moments))
        return *known;
    Moment moment{feature, ""};
    // A capital becomes a hyphen and its small letter, the first one too, which gives the hyphen
    // that parts it from the game's name.
    for (const char letter : feature)
        moment.picture +=
            std::isupper(letter) ? std::string{'-', static_cast<char>(std::tolower(letter))} : std::string{letter};
    return moment;
}

GameZone* findZone(const std::string& game) {
    for (auto* zone : locator()->getGamesModel()->getGamesBundle()->getSortedGamesZones()->all<GameZone>())
        if (zone->getName()->getText() == game)
            return zone;
    return nullptr;
}

/// From the lobby, wherever its icon is.
QuellarGameSceneLayer* openGame(const Tour& tour, const std::string& game) {
    auto* launcher = locator()->getControllers()->getGameZoneLauncher();
    tour.expect(findZone(game), "there is no game " + game);
    // The condition is asked repeatedly, and it launches, too. The check for a zone being launched
    // keeps it from starting a second launch on top of the first, and lets it launch again from
    // the lobby once the pack has come.
    tour.waitFor("the loading screen", [&] {
        if (gui()->isOnLobby() && !launcher->getLaunchingGameZone())
            launcher->launch(findZone(game), false);  // the pack comes first
        return tour.find<GamePreloadSceneLayer>();
    });
    constexpr float untilTheTitleIsThere = 0.5f;
    engine::seedRandom(1);  // the game looks the same wherever the player comes from
    tour.wait(untilTheTitleIsThere);
    tour.take(game + "-loading", tour.find<GamePreloadSceneLayer>());
    auto* scene = tour.waitForA<QuellarGameSceneLayer>(game);
    tour.finishRound(scene);
    constexpr int longestOpening = 10;  // of games that begin with a film
    for (int second = 0; second < longestOpening && !scene->isControlBarVisible(); ++second)
        tour.wait(1);
    return scene;
}

/// The second picture shows the rules, the last one the lines.
void readPayTable(const Tour& tour, QuellarGameSceneLayer* scene, const std::string& game) {
    constexpr float untilThePageIsThere = 1;
    const std::string pages[] = {game + "-pay-table", game + "-rules", game + "-lines"};
    // Saves the way through the pages when none of the three is wanted; a single wanted one still
    // needs the pages before it.
    if (std::ranges::none_of(pages, [&](const auto& page) { return tour.wants(page); }))
        return;
    scene->switchPayTableVisibility();
    auto* table = tour.waitForA<AbstractPayTableLayer>("the pay table");
    for (const auto& page : pages) {
        tour.wait(untilThePageIsThere);
        tour.take(page, table);
        table->actionPageNext(nullptr);
    }
    scene->switchPayTableVisibility();
    tour.wait(untilThePageIsThere);
}

/// Starts a round, and waits for the server's answer.
void spin(const Tour& tour, const QuellarGameSceneLayer* game, const std::string& wish) {
    engine::seedRandom(1);  // it depends on no earlier one
    auto* engine = game->getGameplayEngine();
    // Has to be read before the start, as the engine may still hold the answer of the round
    // before. Only one that is there and isn't this one counts as new.
    const StrongPointer<PlayLotteryCallback> last = engine->getActiveCallback();
    locator()->getControllers()->getDebugInfoController()->setActiveCheat(engine::String::create(wish));
    tour.expect(engine->attemptNewRound(nullptr), "the reels don't start");
    tour.waitFor("the answer", [&] { return engine->getActiveCallback() && engine->getActiveCallback() != last; });
}

/// The first that a finger reaches below the player's bar and hasn't pressed yet; null for none.
engine::Node* findButton(const Tour& tour, const std::set<const engine::Node*>& pressed = {}) {
    // Only the lower 85 percent count: of a height of 1000, a button at 840 is taken, one at 860
    // isn't. Those with a width of 50 or less are passed over as well.
    const float top = engine::Director::sharedDirector()->getWinSize().height * 0.85f;
    for (const auto& button : tour.getButtons())
        if (button.place.y < top && button.node->getContentSize().width > 50 && !pressed.contains(button.node))
            return button.node;
    return nullptr;
}

/// Some games want several picks before they go on. False when there is nothing to press.
bool pickItems(const Tour& tour) {
    constexpr float betweenPicks = 0.1f;
    std::set<const engine::Node*> pressed;
    // Sought anew after each press, as that may add or remove buttons. The set holds addresses
    // only to compare them, and is what ends the loop while pressed buttons stay where they are.
    while (const auto* item = findButton(tour, pressed)) {
        pressed.insert(item);
        tour.press(item, "item");
        tour.wait(betweenPicks);
    }
    return !pressed.empty();
}

/// In games whose items are taken somewhere, until that has won.
void dragItems(const Tour& tour, const BaseGameBonusSceneLayer* bonus) {
    constexpr unsigned mostAttempts = 300;
    const double before = bonus->getWinValue();
    // Three things end it: the win differs from what it was before, a button has come that can be
    // pressed instead, or 300 attempts are over.
    for (unsigned attempt = 0; attempt < mostAttempts && bonus->getWinValue() == before && !findButton(tour); ++attempt)
        tour.dragSomething(attempt);
}

/// Some games begin with a popup.
void takeBonus(const Tour& tour, const std::string& name, const engine::Node* bonus) {
    const auto* popups = engine::Director::sharedDirector()->getPopupsQueue();
    tour.take(name, popups->isEmpty() ? bonus : popups->at<engine::Node>(0));
}

constexpr float untilOthersOpen = 3.8f;

/// Some games prepare the next stage for a while.
void waitForItems(const Tour& tour) {
    constexpr int patience = 6;
    // Up to six seconds. Running out of them is no failure: playOn then finds nothing to press and
    // drags instead.
    for (int second = 0; second < patience && gui()->isInGameBonus() && !findButton(tour); ++second)
        tour.wait(1);
}

/// Further stages, and at last the summary, as long as there is something to pick.
void playOn(const Tour& tour, const std::string& name) {
    constexpr int mostPicks = 12;
    std::string picture = "-later";
    // Each turn is one stage: wait, pick or drag, wait, take. The bonus may close in either wait,
    // and is asked for after both, so a game that closes after its picks gets no further picture.
    // Three full turns take -later once and -end twice.
    for (int pick = 0; pick < mostPicks; ++pick) {
        waitForItems(tour);
        if (!gui()->isInGameBonus())
            return;
        if (!pickItems(tour))
            dragItems(tour, tour.find<BaseGameBonusSceneLayer>());
        tour.wait(untilOthersOpen);
        if (!gui()->isInGameBonus())
            return;
        takeBonus(tour, name + picture, tour.find<BaseGameBonusSceneLayer>());
        picture = "-end";  // the last one stays
    }
}

/// With FILM=1 a picture each half second, and a pick whenever one is due.
void filmBonus(const Tour& tour, const std::string& name) {
    constexpr int longest = 120;
    constexpr float untilTheNext = 0.5f;
    std::set<const engine::Node*> pressed;
    // At most 120 pictures, 60 seconds. Numbers from 1000 on have four digits each, so the names
    // sort in the order of time.
    for (int frame = 0; frame < longest && gui()->isInGameBonus(); ++frame) {
        tour.write(name + "-" + std::to_string(1000 + frame));
        tour.wait(untilTheNext);
        // Picks on even frames only, so at least a second lies between two. Without an item, on
        // odd frames too, something is dragged if there is no button at all, pressed or not.
        const auto* item = frame % 2 == 0 && gui()->isInGameBonus() ? findButton(tour, pressed) : nullptr;
        if (!item) {
            if (gui()->isInGameBonus() && !findButton(tour))
                tour.dragSomething(static_cast<unsigned>(frame));
            continue;
        }
        pressed.insert(item);
        tour.press(item, "item");
    }
}

/// The welcome, the items, and what lay in the other places after the first pick. Some games play by themselves.
void playBonus(const Tour& tour, const std::string& name) {
    constexpr float untilThePageIsThere = 3, untilTheWinIsSeen = 1.3f, untilItHasPlayed = 6;
    // Films the round that leads here, for 30 seconds at most. FILM only has to be set: its value
    // isn't read.
    for (int frame = 0; std::getenv("FILM") && frame < 60 && !gui()->isInGameBonus(); ++frame) {
        tour.write(name + "-round-" + std::to_string(1000 + frame));
        tour.wait(0.5f);
    }
    tour.waitForA<BaseGameBonusSceneLayer>("the bonus game");
    const auto findBonus = [&] { return tour.find<BaseGameBonusSceneLayer>(); };  // it may have several scenes
    tour.wait(untilThePageIsThere);
    takeBonus(tour, name, findBonus());
    // Without a button the game plays by itself or hasn't begun: it gets six more seconds and a
    // second picture. If there is still none, or the bonus is over, that was all.
    if (!findButton(tour)) {
        tour.wait(untilItHasPlayed);  // or begun
        if (gui()->isInGameBonus())
            takeBonus(tour, name + "-items", findBonus());
    }
    if (!findButton(tour) || !gui()->isInGameBonus())
        return;
    tour.press(findButton(tour), "button to start");
    if (std::getenv("FILM"))
        return filmBonus(tour, name);
    tour.wait(untilThePageIsThere);
    if (!gui()->isInGameBonus())
        return;  // that was the way back
    takeBonus(tour, name + "-items", findBonus());
    // Picks are tried first; dragging is for games in which nothing can be pressed. What follows a
    // pick gets longer to be seen, 3.8 seconds against 1.3.
    const bool isPressed = pickItems(tour);
    if (!isPressed)
        dragItems(tour, findBonus());
    tour.wait(isPressed ? untilOthersOpen : untilTheWinIsSeen);
    takeBonus(tour, name + "-pick", findBonus());
    tour.wait(untilThePageIsThere);
    playOn(tour, name);
}

/// On the stage.
BaseMegaWinPopupLayer* findWinPopup() {
    const auto* popups = engine::Director::sharedDirector()->getPopupsQueue();
    // Looks at the first in the queue only. Null as well when that is of another kind, even if a
    // win popup waits behind it.
    return popups->isEmpty() ? nullptr : dynamic_cast<BaseMegaWinPopupLayer*>(popups->at<engine::Node>(0));
}

bool waitForWinPopup(const Tour& tour, const QuellarGameSceneLayer* scene) {
    const auto* popups = engine::Director::sharedDirector()->getPopupsQueue();
    // Notices are closed only while no win popup is in front. Without such a popup the wait ends
    // when the queue is empty and the controls are enabled again, and the result is false.
    tour.waitFor("the popup of a large win, or the end of the round", [&] {
        if (!findWinPopup())
            tour.closeNotice(scene);
        return findWinPopup() || (popups->isEmpty() && scene->getGameplayEngine()->isUIEnabled());
    });
    return findWinPopup();
}

void waitForFreeRound(const Tour& tour, const QuellarGameSceneLayer* scene) {
    const auto* engine = scene->getGameplayEngine();
    // To be called after spin: what is active now is the answer of the round that won the free
    // ones, and the next to differ from it belongs to the first of them.
    const StrongPointer<PlayLotteryCallback> last = engine->getActiveCallback();
    const auto isThere = [&] { return engine->getActiveCallback() && engine->getActiveCallback() != last; };
    // A bonus game ends the inner wait without the answer, so it is played on, and then the wait
    // begins again.
    while (!isThere()) {
        tour.waitFor("the answer of the first free round", [&] {
            tour.closeNotice(scene);
            return isThere() || gui()->isInGameBonus();
        });
        if (gui()->isInGameBonus())  // by chance
            playOn(tour, "another-bonus");
    }
}

void buyMultiplier(const Tour& tour, QuellarGameSceneLayer* scene) {
    constexpr float untilItIsOpen = 1.5f;
    scene->getSoldMultiplier()->MF_Activate();
    tour.wait(untilItIsOpen);
}

/// With FILM=1 a picture each half second, from the spin on.
void filmRound(const Tour& tour, const QuellarGameSceneLayer* scene, const std::string& name) {
    constexpr int frames = 48;
    constexpr float untilTheNext = 0.5f;
    // 24 seconds, which pass before playMoment begins to count the time until its own picture.
    for (int frame = 0; frame < frames; ++frame) {
        tour.write(name + "-" + std::to_string(1000 + frame));
        tour.wait(untilTheNext);
        if (!findWinPopup())
            tour.closeNotice(scene);
    }
}

void playMoment(const Tour& tour, QuellarGameSceneLayer* scene, const std::string& game, const Moment& moment) {
    if (!tour.wants(game + moment.picture))
        return;
    if (moment.isBought)
        buyMultiplier(tour, scene);
    spin(tour, scene, moment.wish);
    if (std::getenv("FILM"))
        filmRound(tour, scene, game + moment.picture + "-round");
    if (moment.comesInFreeRound)
        waitForFreeRound(tour, scene);
    if (moment.shows == Moment::Shows::WinPopup) {
        if (waitForWinPopup(tour, scene)) {
            constexpr float partOfLife = 0.7f;
            const float life = findWinPopup()->getLifeDuration();
            // Taken before the popup's life is over: with a life of 4 seconds it waits 2.8 instead
            // of 3. A life of 0 or less sets no limit.
            tour.wait(life > 0 ? std::min(moment.seconds, partOfLife * life) : moment.seconds);
            tour.write(game + moment.picture);
        }
        return tour.finishRound(scene);
    }
    if (moment.shows == Moment::Shows::Notice) {
        tour.waitFor("the notice", [&] { return findChoice(scene); });
        tour.wait(moment.seconds);
        tour.write(game + moment.picture);
        return tour.finishRound(scene);
    }
    if (moment.shows == Moment::Shows::Popup) {
        tour.takePopup(game + moment.picture, moment.seconds);
        return tour.finishRound(scene);
    }
    // In steps of a second at most, so that notices are closed on the way: 5.6 seconds are five
    // whole steps and one of 0.6.
    for (float passed = 0; passed < moment.seconds; ++passed) {
        tour.closeNotice(scene);
        tour.wait(std::min(moment.seconds - passed, 1.0f));
    }
    tour.waitFor("a clear view of the reels", [&] {
        if (tour.isCovered(scene))
            tour.closeNotice(scene);
        return !tour.isCovered(scene);
    });
    tour.take(game + moment.picture, scene);
    tour.finishRound(scene);
}

/// Opens a bonus game.
bool isBonus(const SlotMachine& machine, const std::string& feature) {
    // Without a Kind the feature's name stands for it, so one named Bonus needs none.
    return machine.getFeature(feature).value("Kind", feature) == "Bonus";
}

// In the order in which playBonus and playOn take them. A short bonus leaves some of them out.
std::vector<std::string> bonusPictures(const std::string& name) {
    return {name, name + "-items", name + "-pick", name + "-later", name + "-end"};
}

/// Without sales, whose countdown is seen in the bar.
const std::string player = "undisturbed";

/// Of a further bonus game.
Walk bonusWalk(const std::string& game, const std::string& feature) {
    const std::string name = game + momentOf(feature).picture;
    const auto play = [=](Tour& tour) {
        spin(tour, openGame(tour, game), feature);
        playBonus(tour, name);
    };
    return {bonusPictures(name), play, Walk::From::Lobby, game, player};
}

Walk gameWalk(const std::string& game, const SlotMachine& machine) {
    Walk walk{{game, game + "-loading", game + "-pay-table", game + "-rules", game + "-lines"},
              nullptr,
              Walk::From::Lobby,
              game,
              player};
    std::vector<Moment> coming;
    const auto features = machine.getFeatures();
    for (const auto& feature : features)
        if (!isBonus(machine, feature) && feature != "BigWin" && feature != "EpicWin") {
            coming.push_back(momentOf(feature));
            coming.back().isBought = machine.getFeature(feature).value("IsBought", false);
            // The time from the table or the default is replaced, as it now runs from the free
            // round's answer.
            if (machine.comesInFreeRoundsOnly(feature)) {
                constexpr float untilItsLinesShow = 2;
                coming.back().comesInFreeRound = true;
                coming.back().seconds = untilItsLinesShow;
            }
        }
    // A moment of its own, with the same wish as FreeRounds but another picture: the popup after 1
    // second.
    if (machine.getFeature("FreeRounds").contains("Choices") || machine.getFeature("ChosenWilds").is_object())
        coming.push_back({"FreeRounds", "-choice", 1, Moment::Shows::Popup});
    for (const auto& moment : coming)
        walk.pictures.push_back(game + moment.picture);
    // Only the feature named Bonus is played in this walk; others of the kind get walks from
    // gameWalks.
    const auto ofBonus =
        std::ranges::count(features, "Bonus") > 0 ? bonusPictures(game + "-bonus") : std::vector<std::string>();
    walk.pictures.insert(walk.pictures.end(), ofBonus.begin(), ofBonus.end());
    // Captures the moments and names, not the machine, which need not outlive this function.
    walk.play = [=](Tour& tour) {
        auto* scene = openGame(tour, game);
        tour.wait(1);
        tour.take(game, scene);
        readPayTable(tour, scene, game);
        for (const auto& moment : coming) {
            tour.beginFilm(game + moment.picture + "-film");
            playMoment(tour, scene, game, moment);
        }
        // With no bonus the list is empty and none_of is true, so this returns then, too.
        if (std::ranges::none_of(ofBonus, [&](const auto& picture) { return tour.wants(picture); }))
            return;
        tour.beginFilm(game + "-bonus-film");
        spin(tour, scene, "Bonus");
        playBonus(tour, game + "-bonus");
    };
    return walk;
}

}  // namespace

/// Of every game.
Walks gameWalks() {
    SlotMachines machines(readCatalogue("Server/SlotMachines"));
    Walks walks;
    for (const auto& zone : getPlayedZones("Games")) {
        walks.push_back(gameWalk(zone, machines[zone]));
        // A game with the features Bonus, Respins and Wheel, the last of Kind Bonus, gets two
        // walks: its own and one for Wheel.
        for (const auto& feature : machines[zone].getFeatures())
            if (feature != "Bonus" && isBonus(machines[zone], feature))
                walks.push_back(bonusWalk(zone, feature));
    }
    return walks;
}

}  // namespace host
