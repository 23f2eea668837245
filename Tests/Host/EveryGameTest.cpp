/*
 * Plays games in the real client against a local server and compares what the screen tells with
 * what the server answered. `playUntil` drives it all: each step tests a condition, lets the
 * spectator read whatever covers the game, and only then presses something. Meanwhile `watchRound`
 * collects the answers in `rounds`, also during the frames that a tap takes. After a feature has
 * been played, the numbers and symbols seen are checked against that list. Faults of the content
 * are gathered along the way and reported when the test ends.
 */
#include <gtest/gtest.h>

#include <atomic>
#include <filesystem>
#include <set>

#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/GUI/Popups/BaseMegaWinPopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Games/Shared/JackpotPopupLayer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Play/Bonus/BaseGameBonusSceneLayer.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Audio/SimpleAudioEngine.h"
#include "Engine/Base/String.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Nodes/Scene.h"
#include "Host/GameChoice.h"
#include "Host/PlayedZones.h"
#include "Host/Player.h"
#include "Host/Server/Casino.h"
#include "Host/Server/SlotMachine.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Host/ContentFaults.h"
#include "Tests/Host/LocalWorld.h"
#include "Tests/Host/ScreenEdges.h"
#include "Tests/Host/Spectator.h"

namespace {

/// The games of the list, none known by name. Each is opened from the lobby and played until all its features have
/// come.
struct EveryGame : testing::TestWithParam<std::string>, SampleContent, LocalWorld {
    EveryGame() {
        takeDevice(engine::Director::sharedDirector()->getFrameSize(), 326);
        locator->getLocalizer()->initialize();
        // The casino must be open before `startBooster` asks it for the player. Everything that
        // shapes the start, from the device to the popups, is set before `bootstrap` runs.
        host::openCasino(server, "Content/Server", 7);
        startBooster();
        SettingsManager::setLaunchesSinceLastFBConnectDialog(1);
        locator->getLobbyEngine()->setShouldDisplayDailyBonusPopup(false);
        locator->getApplicationBootstrapper()->bootstrap(nullptr, nullptr);
    }
    void takeDevice(engine::Size screen, int dpi) {
        engine::Director::sharedDirector()->setFrameSize(screen);
        auto* device = locator->getDeviceTypeRulePolicy();
        device->setDpi(dpi);
        device->setOriginalScreenSize(screen);
        device->initialize();
        // Set after `initialize`, so that this value has the last word.
        device->setIsDevicePowerfulEnoughToPerformLazyLoad(false);  // else it also loads other games' packs
    }
    // What is streamed to EXPECT_TRUE is only worked out on failure, so the slow search for files
    // costs nothing in a good run.
    void TearDown() override { EXPECT_TRUE(faults.isEmpty()) << faults.describe(); }

    // Null until the list of games has arrived, so the tests wait for it before they open
    // anything.
    GameZone* findZone() const {
        for (auto* zone : locator->getGamesModel()->getGamesBundle()->getSortedGamesZones()->all<GameZone>())
            if (zone->getName()->getText() == GetParam())
                return zone;
        return nullptr;
    }

    // ---- The player, who presses whatever waits for him

    /// Another one each time, until there is no other. False when there is none at all.
    bool press() {
        // Leaves out small buttons and those in the top 15 percent of the screen: at a height of
        // 640, all above 544.
        const float smallest = 50, playersBar = engine::Director::sharedDirector()->getWinSize().height * 0.85f;
        auto buttons = finger.getButtons();
        std::erase_if(buttons, [&](const auto& button) {
            return button.node->getContentSize().width < smallest || button.place.y > playersBar;
        });
        if (buttons.empty())
            return false;
        auto next = std::ranges::find_if(buttons, [this](const auto& one) { return !pressed.contains(one.node); });
        // All have had their turn, so the memory is emptied and the first one comes again.
        if (next == buttons.end()) {
            pressed.clear();
            next = buttons.begin();
        }
        constexpr std::size_t many = 20;
        // Beyond 20 remembered buttons, each second press goes through the present ones in order
        // instead: with 5 buttons, the count 12 gives 6 % 5, the one at index 1.
        if (pressed.size() > many && ++laterPresses % 2 == 0)  // new ones keep coming: the oldest may lead nowhere
            next = buttons.begin() + static_cast<std::ptrdiff_t>(laterPresses / 2 % buttons.size());
        pressed.insert(next->node);
        const auto place = next->place;
        finger.tap(place);
        if (manager->isInGameBonus() && pressed.size() % 2 == 0)  // as nervous people do
            finger.tap(place);
        return true;
    }
    /// Popups go with the back key; the others want their button. Each third one vanishes, as if something else took
    /// the screen: the round goes on all the same.
    void pressWhatWaits(int turn) {
        const engine::AutoreleasePool frame;  // or closed popups would keep their music
        const auto* popups = engine::Director::sharedDirector()->getPopupsQueue();
        // The count moves only while a popup is open. Unless it is a third one, the back key comes
        // on turns that 3 doesn't divide, and a button on the others, so a popup that ignores one
        // way gets the other in time.
        if (!popups->isEmpty() && ++pressedPopups % 3 == 0)
            manager->dismissAllPopupLayers(0);
        else if (!popups->isEmpty() && turn % 3 != 0)
            finger.pressBack();
        else if (!popups->isEmpty())
            press();
        else if (manager->isInGameBonus() && press())
            return;
        else if (manager->isInGameBonus())
            finger.dragSomething(static_cast<unsigned>(turn));
        else
            finger.tap(host::findChoice(findGame()));
    }
    /// What covers the game. He reads it before he presses anything.
    engine::Node* findPage() const {
        const auto* director = engine::Director::sharedDirector();
        // Popups lie over a bonus game, so they come first. Null means that the game itself is
        // free to be tapped.
        if (!director->getPopupsQueue()->isEmpty())
            return director->getPopupsQueue()->at<engine::Node>(0);
        return manager->isInGameBonus() ? director->getRunningScene() : nullptr;
    }
    /// Popups of large wins may rest on the way to the whole sum.
    bool isCountingUp(const engine::Node* page) const {
        const auto* popup = dynamic_cast<const BaseMegaWinPopupLayer*>(page);
        // True until the spectator has seen the popup's full amount. `playUntil` presses nothing
        // before that, or the sum would never be shown.
        return popup && !spectator.wasTold(static_cast<double>(popup->getAmount()));
    }
    /// Presses something every half second until it holds. A series of free rounds takes its time.
    template <class Condition>
    bool playUntil(Condition condition) {
        // A step takes 0.25 seconds and each second one presses. The count of steps stands outside
        // the attempts, so the order of presses goes on from one attempt to the next.
        constexpr int frames = 2, patience = 4;
        int frame = 0;
        const auto play = [&] {
            // Tested before anything is pressed, so that a state which already holds isn't
            // disturbed.
            if (condition())
                return true;
            auto* page = findPage();
            // Steps spent reading don't count as turns.
            if (page && (!spectator.hasRead(page) || isCountingUp(page)))
                return false;
            if (page && locator->getDeviceTypeRulePolicy()->isTablet())
                edges.look(page);
            if (++frame % frames == 0)
                pressWhatWaits(frame / frames);
            return false;
        };
        // Each attempt is a full wait. Once a fault is known, further attempts would only cost
        // time.
        for (int attempt = 0; attempt < patience; ++attempt)
            if (waitFor(play, 0.25f))
                return true;
            else if (!faults.isEmpty())
                return false;
        return false;
    }

    QuellarGameSceneLayer* findGame() const {
        auto* scene = engine::Director::sharedDirector()->getRunningScene();
        // The predicate lets only this type through, so the static cast holds; null stays null
        // when no game is on the screen.
        return static_cast<QuellarGameSceneLayer*>(NodeUtils::findRecursively(
            scene, [](engine::Node* node) { return dynamic_cast<QuellarGameSceneLayer*>(node) != nullptr; }));
    }
    // The mark of a finished round as well as of an opened game: the controls are enabled and no
    // popup waits.
    bool isReady() const {
        const auto* game = manager->isInGame() ? findGame() : nullptr;
        return game && game->getGameplayEngine()->isUIEnabled() &&
               engine::Director::sharedDirector()->getPopupsQueue()->isEmpty();
    }
    bool open() {
        auto* launcher = locator->getControllers()->getGameZoneLauncher();
        return playUntil([&] {
            // Asked on each step, so a launch that is under way must not be started again. If the
            // game is already open, this only waits until it is ready.
            if (manager->isOnLobby() && !launcher->getLaunchingGameZone() &&
                !locator->getLobbyEngine()->getIsLoginSequence())
                launcher->launch(findZone(), false);  // the pack comes first
            return isReady();
        });
    }

    /// Before and in free rounds.
    void lookAround() {
        constexpr float moment = 0.4f;
        // First as the player finds the game, then with the info layer on. Afterwards the layer is
        // off, whatever it was before.
        for (const bool isInfoVisible : {findGame()->isInfoLayerVisible(), true}) {
            findGame()->setInfoLayerVisible(isInfoVisible);
            // Two looks, 0.4 seconds apart, so that something which moves is seen in more than one
            // place. The condition is never true; the wait only lets time pass.
            for (int look = 0; look < 2; ++look) {
                waitFor([] { return false; }, moment, moment);
                edges.lookAround(findGame());
            }
        }
        findGame()->setInfoLayerVisible(false);
    }

    // ---- What the server knows

    using Json = host::GameServer::Json;
    Json askForPlayer() { return server.ask("PullGamePlayer", Json::array()); }
    // The client may lag behind the server, so most callers poll this instead of asking once.
    bool hasServersBalance() {
        return locator->getActivePlayerService()->getActivePlayer()->getCredits() == askForPlayer()["Credits"];
    }

    // ---- A round and what he sees of it

    struct Round {
        // Held strongly, as the round is still checked after the game has moved on to another
        // answer.
        StrongPointer<PlayLotteryCallback> answer;
        double bonusWin = 0;
        double announced = 0;  // as a large win; the bonus may come later
        double win() const { return answer->getWinValue() + bonusWin; }
        // The answer brings the booster's share of its own win; the share of the bonus is worked
        // out here. With a win of 100, a booster win of 100, a bonus of 50 and a multiplier of 2
        // it is 150 + 100 + 50 = 300.
        double boostedWin() const {
            return win() + answer->getBoosterWinValue() + std::round(bonusWin * (answer->getBoosterMultiplier() - 1));
        }
    };

    // Runs many times for each round, so it must do no harm when repeated: a new entry is made
    // only when the active answer is another than the last one.
    void watchRound() {
        const auto* game = findGame();
        auto* answer = game ? game->getGameplayEngine()->getActiveCallback() : nullptr;
        if (!answer)
            return;
        if (rounds.empty() || rounds.back().answer != answer)
            rounds.push_back({answer});
        // The highest count is kept, so a later fall doesn't lose the win.
        if (const auto* round = game->getGameplay()->getCurrentRound())
            rounds.back().bonusWin = std::max(rounds.back().bonusWin, round->getBonusWinCount());
        // More free rounds won within a series. `checkWhatWasTold` wants to find their number, so
        // the spectator looks here while it shows.
        if (answer->getIsScatterTurn() && answer->getScatterFreeGames() > 0)
            spectator.glanceAt(game->getForegroundLayer());
        auto* page = findPage();  // a jackpot isn't the round's win
        // Taken only once, when the popup first appears. What the bonus adds later isn't part of
        // what this popup announced.
        if (dynamic_cast<BaseMegaWinPopupLayer*>(page) && !dynamic_cast<JackpotPopupLayer*>(page) &&
            rounds.back().announced == 0)
            rounds.back().announced = rounds.back().boostedWin();
    }

    /// The bonus game has a configuration of its own.
    void checkBonus() {
        const auto* bonus = NodeUtils::findRecursively(
            engine::Director::sharedDirector()->getRunningScene(),
            [](engine::Node* node) { return dynamic_cast<BaseGameBonusSceneLayer*>(node) != nullptr; });
        if (bonus)
            faults.checkConfiguration(dynamic_cast<const BaseGameBonusSceneLayer*>(bonus)->getConfiguration());
    }

    /// Without a connection: nothing of the game may count on the result of a round before.
    void failFirstRound() {
        const testing::ScopedTrace trace(__FILE__, __LINE__, "the first round fails");
        const auto* popups = engine::Director::sharedDirector()->getPopupsQueue();
        // The connection stays refused until the game is ready again, so the game has to recover
        // from the failure itself, not through a second try that works.
        world.setConnection({.refused = 1});
        ASSERT_TRUE(findGame()->getGameplayEngine()->attemptNewRound(nullptr));
        EXPECT_TRUE(waitFor([&] { return !popups->isEmpty(); }, 0.1f, 60)) << "nobody tells of it";
        finger.pressBack();
        EXPECT_TRUE(waitFor([&] { return isReady(); }, 0.1f, 10)) << "the player can't go on";
        world.setConnection({});
        EXPECT_TRUE(waitFor([&] { return hasServersBalance(); }, 0.25f, 30));
    }

    /// Starts a round, and waits for the server's answer.
    void spin(const std::string& feature) {
        auto* tools = locator->getControllers()->getDebugInfoController();
        tools->setActiveCheat(engine::String::create(feature));
        auto* engine = findGame()->getGameplayEngine();
        ASSERT_TRUE(engine->attemptNewRound(nullptr));
        // The answer of the round before. Holding it keeps its address in use, so a new answer
        // can't come to lie there and be taken for the old one.
        const StrongPointer<PlayLotteryCallback> last = engine->getActiveCallback();
        ASSERT_TRUE(waitFor([&] { return engine->getActiveCallback() && engine->getActiveCallback() != last; }));
        // Taken off as soon as the answer is here, so that it doesn't go along with the rounds
        // that follow.
        tools->setActiveCheat(nullptr);
    }

    /// With the free rounds that it brings.
    void play(const std::string& feature) {
        constexpr double secondsToFadeAway = 2;
        bool hasSeenBonus = false;
        int framesInBonus = 0;
        ASSERT_NO_FATAL_FAILURE(spin(feature));
        // Forgets what was seen up to now. The new answer is already the active one, so the first
        // step below records it, and `rounds.front()` is the round that was asked for.
        rounds.clear();
        spectator.forget();
        const bool hasEnded = playUntil([&] {
            watchRound();
            // Reels are read only while nothing covers them.
            if (auto* reels = dynamic_cast<AbstractSlotMachineBasedGameSceneLayer*>(findGame()); reels && !findPage())
                spectator.readReels(reels);
            // `exchange` gives the old value, so this holds just on the first step in a bonus, and
            // the configuration is checked once per call.
            if (!std::exchange(hasSeenBonus, hasSeenBonus || manager->isInGameBonus()) && hasSeenBonus)
                checkBonus();
            framesInBonus += manager->isInGameBonus();
            // Counted in steps of 0.25 seconds: 31 to 41 are 11 steps, or 2.75 seconds, once the
            // bonus has run for more than seven.
            const bool isInATunnel = framesInBonus > 30 && framesInBonus < 42;  // for three seconds
            world.setConnection({.refused = isInATunnel ? 1.0 : 0});
            return isReady();
        });
        ASSERT_TRUE(hasEnded) << "the player can't go on";
        // Other features may bring a bonus or not, but this one must.
        EXPECT_TRUE(hasSeenBonus || feature != "Bonus");
        for (const auto& sound : engine::SimpleAudioEngine::sharedEngine()->getEffectsBeyond(secondsToFadeAway))
            ADD_FAILURE() << sound << " still sounds";
        EXPECT_TRUE(engine::SimpleAudioEngine::sharedEngine()->isBackgroundMusicPlaying());
    }

    /// Some popups tell what the game itself has paid; the booster shows its share.
    template <class Round>
    static double withoutBooster(const Round& round, double number) {
        // A multiplier below 1 leaves the number as it is and can't lead to a division by zero.
        // 300 with a multiplier of 3 gives 100.
        return number / std::max(1.0, static_cast<double>(round.answer->getBoosterMultiplier()));
    }

    void checkWhatWasTold() {
        double seriesWin = 0;
        for (const auto& round : rounds) {
            // Only free rounds go into the sum, and without the booster; the round that brought
            // them isn't one of them unless it was free itself.
            if (round.answer->getIsScatterTurn())
                seriesWin += round.win();
            // Zero means that the round had no such number, and nothing needs to be shown.
            for (const double number :
                 {round.announced, round.bonusWin, static_cast<double>(round.answer->getScatterFreeGames())})
                EXPECT_TRUE(number <= 0 || spectator.wasTold(number) ||
                            spectator.wasTold(withoutBooster(round, number)))
                    << "Nothing has shown " << number;
        }
        EXPECT_TRUE(seriesWin == 0 || spectator.wasTold(seriesWin)) << "the sum of free rounds is " << seriesWin;
        EXPECT_EQ(rounds.back().answer->getPlayerZone()->getAllCredits(), 0) << "free rounds are left";
    }

    /// As a machine shows them that stands on its head after free rounds.
    static engine::Array* turnedRound(const engine::Array* symbols) {
        auto* turned = engine::Array::create();
        // Each symbol goes in at the front, so a, b, c becomes c, b, a.
        for (auto* symbol : symbols->all<GameLottery>())
            turned->insertObject(symbol, 0);
        return turned;
    }
    /// Once the player can go on.
    void checkResult(const host::SlotMachine& machine) {
        const auto& [answer, bonusWin, announced] = rounds.back();
        const auto* field = findGame()->getControlBar()->getWinAmountLabel();
        const auto isShown = [&](double win) {
            return Spectator::numbersIn(field->getString()).contains(std::llround(win));
        };
        const double cashback = std::max(0.0, answer->getCrossReward());  // some games add it
        // The label may still be counting, so it gets five seconds. Either sum will do, with or
        // without the cashback.
        EXPECT_TRUE(waitFor(
            [&] { return isShown(rounds.back().boostedWin()) || isShown(rounds.back().boostedWin() + cashback); },
            0.25f, 5))
            << field->getString() << " in place of " << rounds.back().boostedWin();
        EXPECT_TRUE(waitFor([&] { return hasServersBalance(); }, 0.25f, 10));
        const auto* boards = answer->getMatrixStates();
        // When a round went over several boards, the last one is what remains on the reels.
        // Otherwise the answer's own symbols count.
        const auto* board = boards ? engine::cast<MatrixState>(boards->lastObject()) : nullptr;
        const auto* symbols = board ? board->getIcons() : answer->getIcons();
        // Symbols that match upside down are fine. Only if they don't is the upright order tested,
        // and its differences are what a failure shows.
        if (auto* reels = dynamic_cast<AbstractSlotMachineBasedGameSceneLayer*>(findGame());
            reels && !Spectator::findWrongSymbols(reels, turnedRound(symbols), machine).empty())
            EXPECT_EQ(Spectator::findWrongSymbols(reels, symbols, machine), "")
                << "see SlotMachines/" << GetParam() << ".json";
    }

    void playWithAllItBrings(const std::string& feature, const host::SlotMachine& machine) {
        const testing::ScopedTrace trace(__FILE__, __LINE__, feature);
        bool hasSeveralBoards = false;
        do {
            ASSERT_NO_FATAL_FAILURE(play(feature));
            checkWhatWasTold();
            checkResult(machine);
            const auto* boards = rounds.front().answer->getMatrixStates();
            // Makes at most two passes: after the first the flag is true if there were several
            // boards; in the second `!hasSeveralBoards` turns it false again.
            hasSeveralBoards = !hasSeveralBoards && boards && boards->count() > 1;
        } while (hasSeveralBoards);  // once more, from another board on than the first time
    }

    /// The player wins more for his first five minutes.
    void startBooster() {
        const Json player = askForPlayer(), mission = player["GameData"]["BoosterMultiplierData"]["CurrentMission"];
        // The request travels as text within the list of arguments, hence the `dump`.
        const Json request = {{"MissionId", mission["Id"]}, {"Action", "start"}};
        EXPECT_EQ(server.ask("UpdateBoosterMultiplierMission", Json::array({request.dump()}))["Result"], "success");
    }

    /// Something else takes the popup of a large win from the screen as it begins to count.
    void interruptCounting() {
        const testing::ScopedTrace trace(__FILE__, __LINE__, "a large win that counts up");
        constexpr double noise = 0.1;
        const auto* sounds = engine::SimpleAudioEngine::sharedEngine();
        // What sounded in the last frame before the popup came. These sounds belong to the game
        // and may go on; any that came later is blamed on the popup.
        std::vector<std::string> ofGame;
        Spectator::Numbers atFirst;
        ASSERT_NO_FATAL_FAILURE(spin("MegaWin"));
        EXPECT_TRUE(waitFor(
            [&] {
                auto* page = findPage();
                auto* popup = dynamic_cast<BaseMegaWinPopupLayer*>(page);
                if (!popup)
                    ofGame = sounds->getEffectsBeyond(noise);
                // The first numbers read from the popup become `atFirst`, and the wait ends when
                // they change, which is when the counting has begun. While there is no popup both
                // sides are equal, so this can't end the wait.
                const auto numbers = popup ? Spectator::readNumbers(popup) : atFirst;
                if (atFirst.empty())
                    atFirst = numbers;
                return numbers != atFirst || (page && !popup) || isReady();  // some games have another popup, or none
            },
            0.02f, 60));
        manager->dismissAllPopupLayers(0);
        for (const auto& sound : sounds->getEffectsBeyond(noise))
            if (std::ranges::find(ofGame, sound) == ofGame.end())
                faults.add("The popup of a large win has gone, and still sounds \"" + sound + "\"");
        EXPECT_TRUE(playUntil([&] { return isReady(); })) << "the player can't go on";
    }

    /// The lobby shows the server's balance, though the game had still to show some of it.
    void leaveInTheMiddle(const char* feature) {
        constexpr float settled = 2;
        locator->getControllers()->getDebugInfoController()->setActiveCheat(engine::String::create(feature));
        ASSERT_TRUE(findGame()->getGameplayEngine()->attemptNewRound(nullptr));
        float passed = 0;
        // Each call adds the 0.05 seconds of its step, so this ends after about two seconds,
        // whatever state the round is in.
        waitFor([&] { return (passed += 0.05f) > settled; }, 0.05f);
        manager->goBackToLobby();
        EXPECT_TRUE(playUntil([&] { return manager->isOnLobby(); }));
        EXPECT_TRUE(waitFor([&] { return hasServersBalance(); }, 0.25f, 10));
        finger.wait(0.1f);  // until the game has really gone
    }

    // Members are made in this order, and `manager` is taken from `locator`, so it has to follow
    // it.
    IocContainer* locator = IocContainer::sharedInstance();
    GUIManager* manager = locator->getGUIManager();
    // The addresses are only compared, never followed, so the nodes may be long gone.
    std::set<const engine::Node*> pressed;
    int pressedPopups = 0;
    std::size_t laterPresses = 0;
    // The finger makes frames pass by itself. Rounds are watched in them too, or an answer that
    // comes during a tap could be missed.
    host::Player finger{[this](float seconds) {
        const engine::AutoreleasePool frame;
        engine::Director::sharedDirector()->stepFrame(seconds);
        watchRound();
    }};
    Spectator spectator;
    ScreenEdges edges;
    std::vector<Round> rounds;
    // Made before the constructor's body runs, so it already hears what the start of the program
    // logs.
    ContentFaults faults{GetParam()};
};

bool opensBonus(const host::SlotMachine& machine, const std::string& feature) {
    // A feature without a kind is taken by its own name, so "Bonus" needs no entry for it, while
    // one of another name needs "Kind": "Bonus". One that the machine doesn't have gives false.
    const auto settings = machine.getFeature(feature);
    return settings.is_object() && settings.value("Kind", feature) == "Bonus";
}

// ASSERT_PRED1 needs a plain function of one argument, and prints the file's name when it fails.
bool exists(const std::string& file) {
    return std::filesystem::exists(file);
}

/// One of each kind of bars.
struct GameBars : EveryGame {};

/// One of them, for what is the same in all. Its bonus game has popups, too. Behind a new login bars may lack pictures.
struct AnyGame : EveryGame {
    void TearDown() override {}
};

}  // namespace

TEST_P(EveryGame, isPlayedWithAllItsFeatures) {
    for (const char* folder : {"SlotMachines", "Zones"})
        ASSERT_PRED1(exists, "Content/Server/" + std::string(folder) + "/" + GetParam() + ".json");
    ASSERT_TRUE(playUntil([&] { return manager->isOnLobby() && findZone(); }));
    ASSERT_TRUE(open());
    lookAround();
    faults.checkConfiguration(findGame()->getConfiguration());
    faults.checkTexts();
    // The faults make the test fail in `TearDown`, so there is no need to play all features first.
    if (!faults.isEmpty())
        return;
    ASSERT_NO_FATAL_FAILURE(failFirstRound());
    const auto& machine = host::SlotMachines::in("Content/Server/SlotMachines")[GetParam()];
    // Features that open a bonus game are kept for the tablet further down, where `playUntil` also
    // looks at the edges of each page; the others are played here.
    std::vector<std::string> bonusGames;
    for (const auto& feature : machine.getFeatures())
        if (opensBonus(machine, feature))
            bonusGames.push_back(feature);
        else
            ASSERT_NO_FATAL_FAILURE(playWithAllItBrings(feature, machine));
    if (machine.getFeature("MegaWin").is_object())
        ASSERT_NO_FATAL_FAILURE(interruptCounting());
    leaveInTheMiddle("Cashback");
    // The game is left before the screen changes and opened again after it, so that it is built
    // anew for each device.
    takeDevice({960, 640}, 326);
    ASSERT_TRUE(open());
    lookAround();
    manager->goBackToLobby();
    EXPECT_TRUE(playUntil([&] { return manager->isOnLobby(); }));
    takeDevice({1024, 768}, 132);  // which shows less of the sides
    std::atomic<int> downloads = 0;
    // Counts the packs asked for while the game opens another time; they came with the first
    // opening, so there should be none.
    server.setListener([&](const std::string& name) { downloads += name.ends_with(".zip"); });
    ASSERT_TRUE(open());
    server.setListener([](const std::string&) {});
    EXPECT_EQ(downloads, 0) << "it was here already";
    lookAround();
    for (const auto& feature : bonusGames)
        ASSERT_NO_FATAL_FAILURE(playWithAllItBrings(feature, machine));
    for (const auto& one : edges.getCutOff())
        ADD_FAILURE() << one;
}

TEST_P(AnyGame, endsWithANewLoginWhateverItsPopupsWaitFor) {
    ASSERT_TRUE(playUntil([&] { return manager->isOnLobby() && findZone(); }));
    auto* bootstrapper = locator->getApplicationBootstrapper();
    for (const char* feature : {"MegaWin", "FreeRounds", "Bonus"}) {
        const testing::ScopedTrace trace(__FILE__, __LINE__, feature);
        ASSERT_TRUE(open());
        locator->getControllers()->getDebugInfoController()->setActiveCheat(engine::String::create(feature));
        // With autoplay on, the game wants to go on by itself while popups still wait, so the
        // login comes in the midst of it.
        findGame()->getGameplayEngine()->setAutoplayEnabled(true);
        findGame()->getGameplayEngine()->attemptNewRound(nullptr);
        EXPECT_TRUE(waitFor([&] { return manager->getPopupsInQueueNumber() > 0; }, 0.1f, 30));
        locator->getControllers()->getDebugInfoController()->setActiveCheat(nullptr);
        // The queue must be empty as soon as this returns, without a frame in between. After that
        // the player has to arrive in the lobby, with the bootstrapper idle and the balance right.
        bootstrapper->reloginToFacebook(false);
        EXPECT_EQ(manager->getPopupsInQueueNumber(), 0);
        ASSERT_TRUE(playUntil(
            [&] { return manager->isOnLobby() && bootstrapper->getBootstrapState() == BootstrapState::Idle; }));
        EXPECT_TRUE(waitFor([&] { return hasServersBalance(); }, 0.25f, 10));
    }
}

TEST_P(GameBars, takeTwoTapsOnAnyButton) {
    constexpr float untilItHasOpened = 2;
    const auto wait = [](float seconds) { waitFor([] { return false; }, 0.1f, seconds); };
    ASSERT_TRUE(playUntil([&] { return manager->isOnLobby() && findZone(); }));
    ASSERT_TRUE(open());
    wait(untilItHasOpened);
    // Taken once, and their places are used for the whole test, so each turn must bring the game
    // back to how it looked here.
    const auto buttons = finger.getButtons();
    // Guards the loops below, which would pass without a word if there were hardly any buttons.
    EXPECT_GT(buttons.size(), 12u);
    for (const bool isInATunnel : {false, true})
        for (const auto& [node, place] : buttons) {
            const testing::ScopedTrace trace(__FILE__, __LINE__, engine::format("at %.0f, %.0f", place.x, place.y));
            world.setConnection({.refused = isInATunnel ? 1.0 : 0});
            finger.tap(place);
            finger.tap(place);
            wait(untilItHasOpened);
            // The connection returns before the game is opened again, as a button may have led to
            // the lobby.
            world.setConnection({});
            ASSERT_TRUE(open()) << "the player can't go on";
            int presses = 0;
            ASSERT_TRUE(waitFor(
                [&] {
                    // Fewer than half of the buttons means that something lies over the game: with
                    // 14 at first, that is 6 or less.
                    const bool isCovered = finger.getButtons().size() < buttons.size() / 2;  // by the pay table
                    if (isCovered && ++presses % 2 == 0 && manager->getPopupsInQueueNumber() > 0)
                        pressWhatWaits(presses / 2);  // a popup that the back key doesn't close
                    else if (isCovered)
                        finger.pressBack();
                    return !isCovered && hasServersBalance() && !manager->isOverlaySpinnerShown();
                },
                0.5f, 30));
        }
}

INSTANTIATE_TEST_SUITE_P(OfTheList, GameBars, testing::Values("zavevir", "cardroom", "vintagesevens"),
                         [](const auto& game) { return game.param; });
INSTANTIATE_TEST_SUITE_P(OfTheList, AnyGame, testing::Values("zavevir"), [](const auto& game) { return game.param; });
// One test for each game in the folder, so a new one is played without a change here. The games'
// names become test names, which may have only letters, digits and underscores.
INSTANTIATE_TEST_SUITE_P(OfTheList, EveryGame, testing::ValuesIn(host::getPlayedZones("Content/Games")),
                         [](const auto& game) { return game.param; });
