#include <algorithm>
#include <iterator>
#include <set>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Play/Bonus/BaseGameBonusSceneLayer.h"
#include "Classes/Play/GamePreloadSceneLayer.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Engine/Base/Array.h"
#include "Engine/Director/Director.h"
#include "Host/Pictures/Tour.h"
#include "Host/Pictures/Walks.h"
#include "Host/PlayedZones.h"
#include "Host/Server/Catalogue.h"
#include "Host/Server/SlotMachine.h"

namespace host {

namespace {

/// A feature that has a picture, and how long after the server's answer it is taken.
struct Moment {
    std::string wish;
    std::string picture;
    float seconds;
    bool isPopup = false;  // which comes then, and is seen for so long
};
const Moment moments[] = {
    {"Win", "-win", 5},     {"Respins", "-respins", 9},        {"FreeRounds", "-free-rounds", 15},
    {"Bombs", "-bombs", 4}, {"StickyReels", "-wild-reels", 8}, {"Cashback", "-jackpot", 2.5f, true}};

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
    tour.waitFor("the loading screen", [&] {
        if (gui()->isOnLobby() && !launcher->getLaunchingGameZone())
            launcher->launch(findZone(game), false);  // the pack comes first
        return tour.find<GamePreloadSceneLayer>();
    });
    constexpr float untilTheTitleIsThere = 0.5f;
    tour.wait(untilTheTitleIsThere);
    tour.take(game + "-loading", tour.find<GamePreloadSceneLayer>());
    auto* scene = tour.waitForA<QuellarGameSceneLayer>(game);
    tour.finishRound(scene);
    return scene;
}

/// Starts a round, and waits for the server's answer.
void spin(const Tour& tour, const QuellarGameSceneLayer* game, const std::string& wish) {
    auto* engine = game->getGameplayEngine();
    const StrongPointer<PlayLotteryCallback> last = engine->getActiveCallback();
    PLAY_LOTTERY_CHEAT_ENABLED = true;
    PLAY_LOTTERY_CHEAT = wish.c_str();
    tour.expect(engine->attemptNewRound(nullptr), "the reels don't start");
    tour.waitFor("the answer", [&] { return engine->getActiveCallback() && engine->getActiveCallback() != last; });
    PLAY_LOTTERY_CHEAT = "";
    PLAY_LOTTERY_CHEAT_ENABLED = false;
}

/// The first that a finger reaches below the player's bar and hasn't pressed yet; null for none.
engine::Node* findButton(const Tour& tour, const std::set<const engine::Node*>& pressed = {}) {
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
    for (unsigned attempt = 0; attempt < mostAttempts && bonus->getWinValue() == before; ++attempt)
        tour.dragSomething(attempt);
}

/// Some games begin with a popup.
void takeBonus(const Tour& tour, const std::string& name, const engine::Node* bonus) {
    const auto* popups = engine::Director::sharedDirector()->getPopupsQueue();
    tour.take(name, popups->isEmpty() ? bonus : popups->at<engine::Node>(0));
}

/// The welcome, the items, and what lay in the other places after the first pick. Some games play by themselves.
void playBonus(const Tour& tour, const std::string& game) {
    constexpr float untilThePageIsThere = 3, untilOthersOpen = 3.8f, untilTheWinIsSeen = 1.3f;
    const auto* bonus = tour.waitForA<BaseGameBonusSceneLayer>("the bonus game");
    tour.wait(untilThePageIsThere);
    takeBonus(tour, game + "-bonus", bonus);
    if (!findButton(tour))
        return;
    tour.press(findButton(tour), "button to start");
    tour.wait(untilThePageIsThere);
    takeBonus(tour, game + "-bonus-items", bonus);
    const bool isPressed = pickItems(tour);
    if (!isPressed)
        dragItems(tour, bonus);
    tour.wait(isPressed ? untilOthersOpen : untilTheWinIsSeen);
    takeBonus(tour, game + "-bonus-pick", bonus);
}

void playMoment(const Tour& tour, const QuellarGameSceneLayer* scene, const std::string& game, const Moment& moment) {
    spin(tour, scene, moment.wish);
    if (moment.isPopup) {
        tour.takePopup(game + moment.picture, moment.seconds);
        return tour.finishRound(scene);
    }
    for (float passed = 0; passed < moment.seconds; ++passed) {
        tour.closeNotice(scene);
        tour.wait(1);
    }
    tour.waitFor("a clear view of the reels", [&] {
        if (tour.isCovered(scene))
            tour.closeNotice(scene);
        return !tour.isCovered(scene);
    });
    tour.take(game + moment.picture, scene);
    tour.finishRound(scene);
}

Walk gameWalk(const std::string& game, const std::vector<std::string>& features) {
    const auto has = [&](const std::string& feature) {
        return std::find(features.begin(), features.end(), feature) != features.end();
    };
    Walk walk{{game + "-loading", game}, nullptr};
    std::vector<Moment> coming;
    std::copy_if(std::begin(moments), std::end(moments), std::back_inserter(coming),
                 [&](const Moment& moment) { return has(moment.wish); });
    for (const auto& moment : coming)
        walk.pictures.push_back(game + moment.picture);
    const bool hasBonus = has("Bonus");
    if (hasBonus)
        for (const char* picture : {"-bonus", "-bonus-items", "-bonus-pick"})
            walk.pictures.push_back(game + picture);
    walk.play = [=](Tour& tour) {
        const auto* scene = openGame(tour, game);
        tour.wait(1);
        tour.take(game, scene);
        for (const auto& moment : coming)
            playMoment(tour, scene, game, moment);
        if (!hasBonus)
            return;
        spin(tour, scene, "Bonus");
        playBonus(tour, game);
    };
    return walk;
}

}  // namespace

/// Of every game.
Walks gameWalks() {
    SlotMachines machines(readCatalogue("Server/SlotMachines"));
    Walks walks;
    for (const auto& zone : getPlayedZones("Games"))
        walks.push_back(gameWalk(zone, machines[zone].getFeatures()));
    return walks;
}

}  // namespace host
