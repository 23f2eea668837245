#include <gtest/gtest.h>

#include <set>

#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Play/Popups/BaseMegaWinPopupLayer.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Audio/SimpleAudioEngine.h"
#include "Engine/Base/Log.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Nodes/Scene.h"
#include "Host/GameChoice.h"
#include "Host/PlayedZones.h"
#include "Host/Player.h"
#include "Host/Server/Casino.h"
#include "Host/Server/Catalogue.h"
#include "Host/Server/SlotMachine.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Host/LocalWorld.h"
#include "Tests/Host/Spectator.h"

namespace {

/// The games of the list, none known by name. Each is opened from the lobby and played until all its features have
/// come.
struct EveryGame : testing::TestWithParam<std::string>, SampleContent, LocalWorld {
    EveryGame() {
        locator->getDeviceTypeRulePolicy()->setDeviceFamily(DeviceFamily::Android);
        host::openCasino(server, "Content/Server", 7);
        SettingsManager::setLaunchesSinceLastFBConnectDialog(1);
        locator->getLobbyEngine()->setShouldDisplayDailyBonusPopup(false);
        locator->getApplicationBootstrapper()->bootstrap(nullptr, nullptr);
    }
    ~EveryGame() override { engine::setLogSink(sink); }

    GameZone* findZone() const {
        for (auto* zone : locator->getGamesModel()->getGamesBundle()->getSortedGamesZones()->all<GameZone>())
            if (zone->getName()->getText() == GetParam())
                return zone;
        return nullptr;
    }

    // ---- The player, who presses whatever waits for him

    /// Another one each time, until there is no other. False when there is none at all.
    bool press() {
        const float smallest = 50, playersBar = engine::Director::sharedDirector()->getWinSize().height * 0.85f;
        auto buttons = finger.getButtons();
        std::erase_if(buttons, [&](const auto& button) {
            return button.node->getContentSize().width < smallest || button.place.y > playersBar;
        });
        if (buttons.empty())
            return false;
        auto next = std::ranges::find_if(buttons, [this](const auto& one) { return !pressed.contains(one.node); });
        if (next == buttons.end()) {
            pressed.clear();
            next = buttons.begin();
        }
        pressed.insert(next->node);
        finger.tap(next->place);
        return true;
    }
    /// Popups go with the back key; the others want their button. Each third one vanishes, as if something else took
    /// the screen: the round goes on all the same.
    void pressWhatWaits(int turn) {
        const engine::AutoreleasePool frame;  // or closed popups would keep their music
        const auto* popups = engine::Director::sharedDirector()->getPopupsQueue();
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
        if (!director->getPopupsQueue()->isEmpty())
            return director->getPopupsQueue()->at<engine::Node>(0);
        return manager->isInGameBonus() ? director->getRunningScene() : nullptr;
    }
    /// Presses something every half second until it holds. A series of free rounds takes its time.
    template <class Condition>
    bool playUntil(Condition condition) {
        constexpr int frames = 2, patience = 4;
        int frame = 0;
        const auto play = [&] {
            if (condition())
                return true;
            if (auto* page = findPage(); page && !spectator.hasRead(page))
                return false;
            if (++frame % frames == 0)
                pressWhatWaits(frame / frames);
            return false;
        };
        for (int attempt = 0; attempt < patience; ++attempt)
            if (waitFor(play, 0.25f))
                return true;
        return false;
    }

    QuellarGameSceneLayer* findGame() const {
        auto* scene = engine::Director::sharedDirector()->getRunningScene();
        return static_cast<QuellarGameSceneLayer*>(NodeUtils::findRecursively(
            scene, [](engine::Node* node) { return dynamic_cast<QuellarGameSceneLayer*>(node) != nullptr; }));
    }
    bool isReady() const {
        const auto* game = manager->isInGame() ? findGame() : nullptr;
        return game && game->getGameplayEngine()->isUIEnabled() &&
               engine::Director::sharedDirector()->getPopupsQueue()->isEmpty();
    }
    bool open() {
        auto* launcher = locator->getControllers()->getGameZoneLauncher();
        return playUntil([&] {
            if (manager->isOnLobby() && !launcher->getLaunchingGameZone())
                launcher->launch(findZone(), false);  // the pack comes first
            return isReady();
        });
    }

    // ---- What the server knows

    using Json = host::GameServer::Json;
    Json askForPlayer() { return server.ask("PullGamePlayer", Json::array()); }
    bool hasServersBalance() {
        return locator->getActivePlayerService()->getActivePlayer()->getCredits() == askForPlayer()["Credits"];
    }

    // ---- A round and what he sees of it

    struct Round {
        StrongPointer<PlayLotteryCallback> answer;
        double bonusWin = 0;
        bool isAnnounced = false;  // as a large win
        double win() const { return answer->getWinValue() + bonusWin; }
        double boostedWin() const {
            return win() + answer->getBoosterWinValue() + std::round(bonusWin * (answer->getBoosterMultiplier() - 1));
        }
    };

    void watchRound() {
        const auto* game = findGame();
        auto* answer = game ? game->getGameplayEngine()->getActiveCallback() : nullptr;
        if (!answer)
            return;
        if (rounds.empty() || rounds.back().answer != answer)
            rounds.push_back({answer});
        if (const auto* round = game->getGameplay()->getCurrentRound())
            rounds.back().bonusWin = std::max(rounds.back().bonusWin, round->getBonusWinCount());
        rounds.back().isAnnounced |= dynamic_cast<BaseMegaWinPopupLayer*>(findPage()) != nullptr;
    }

    /// With the free rounds that it brings.
    void play(const std::string& feature) {
        bool hasSeenBonus = false;
        auto* tools = locator->getControllers()->getDebugInfoController();
        tools->setActiveCheat(engine::String::create(feature));
        auto* engine = findGame()->getGameplayEngine();
        ASSERT_TRUE(engine->attemptNewRound(nullptr));
        const StrongPointer<PlayLotteryCallback> last = engine->getActiveCallback();
        ASSERT_TRUE(waitFor([&] { return engine->getActiveCallback() && engine->getActiveCallback() != last; }));
        tools->setActiveCheat(nullptr);
        rounds.clear();
        spectator.forget();
        EXPECT_TRUE(playUntil([&] {
            watchRound();
            hasSeenBonus = hasSeenBonus || manager->isInGameBonus();
            return isReady();
        }));
        EXPECT_TRUE(hasSeenBonus || feature != "Bonus");
        EXPECT_TRUE(engine::SimpleAudioEngine::sharedEngine()->isBackgroundMusicPlaying());
    }

    void checkWhatWasTold() {
        double seriesWin = 0;
        for (const auto& round : rounds) {
            if (round.answer->getIsScatterTurn())
                seriesWin += round.win();
            for (const double number : {round.isAnnounced ? round.boostedWin() : 0, round.bonusWin,
                                        static_cast<double>(round.answer->getScatterFreeGames())})
                EXPECT_TRUE(number <= 0 || spectator.wasTold(number)) << number;
        }
        EXPECT_TRUE(seriesWin == 0 || spectator.wasTold(seriesWin)) << "the sum of free rounds is " << seriesWin;
        EXPECT_EQ(rounds.back().answer->getPlayerZone()->getAllCredits(), 0) << "free rounds are left";
    }

    /// Once the player can go on.
    void checkResult(const host::SlotMachine& machine) {
        const auto& [answer, bonusWin, isAnnounced] = rounds.back();
        const auto* field = findGame()->getControlBar()->getWinAmountLabel();
        EXPECT_TRUE(waitFor(
            [&] { return Spectator::numbersIn(field->getString()).contains(std::llround(rounds.back().boostedWin())); },
            0.25f, 5))
            << field->getString() << " in place of " << rounds.back().boostedWin();
        EXPECT_TRUE(hasServersBalance());
        const auto* boards = answer->getMatrixStates();
        const auto* board = boards ? engine::cast<MatrixState>(boards->lastObject()) : nullptr;
        if (auto* reels = dynamic_cast<AbstractSlotMachineBasedGameSceneLayer*>(findGame()))
            EXPECT_EQ(Spectator::findWrongSymbols(reels, board ? board->getIcons() : answer->getIcons(), machine), "");
    }

    /// From now on the player wins more.
    void startBooster() {
        const auto player = askForPlayer();
        const Json request = {{"MissionId", player["GameData"]["BoosterMultiplierData"]["CurrentMission"]["Id"]},
                              {"Action", "start"}};
        EXPECT_EQ(server.ask("UpdateBoosterMultiplierMission", Json::array({request.dump()}))["Result"], "success");
    }

    /// The lobby shows the server's balance, though the game had still to show some of it.
    void leaveInTheMiddle(const char* feature) {
        constexpr float settled = 2;
        locator->getControllers()->getDebugInfoController()->setActiveCheat(engine::String::create(feature));
        ASSERT_TRUE(findGame()->getGameplayEngine()->attemptNewRound(nullptr));
        float passed = 0;
        waitFor([&] { return (passed += 0.05f) > settled; }, 0.05f);
        manager->goBackToLobby();
        EXPECT_TRUE(playUntil([&] { return manager->isOnLobby(); }));
        EXPECT_TRUE(waitFor([&] { return hasServersBalance(); }, 0.25f, 10));
    }

    IocContainer* locator = IocContainer::sharedInstance();
    GUIManager* manager = locator->getGUIManager();
    std::set<const engine::Node*> pressed;
    int pressedPopups = 0;
    host::Player finger{[this](float seconds) {
        const engine::AutoreleasePool frame;
        engine::Director::sharedDirector()->stepFrame(seconds);
        watchRound();
    }};
    Spectator spectator;
    std::vector<Round> rounds;
    std::string faults;
    engine::LogSink sink = engine::setLogSink([this](std::string_view line) {
        for (const char* fault :
             {"&&&>>> Layout", "Can't find handler for action", "Wrong line numbers", "(start) isPlaying=false"})
            if (line.find(fault) != std::string_view::npos)
                faults.append(line) += '\n';
    });
};

/// One of them, for what is the same in all. Its bonus game has popups, too.
struct AnyGame : EveryGame {};

}  // namespace

TEST_P(EveryGame, isPlayedWithAllItsFeatures) {
    ASSERT_TRUE(playUntil([&] { return manager->isOnLobby() && findZone(); }));
    ASSERT_TRUE(open());
    host::SlotMachines machines(host::readCatalogue("Content/Server/SlotMachines"));
    const auto& machine = machines[GetParam()];
    for (const auto& feature : machine.getFeatures()) {
        if (feature.size() > 3 && feature.ends_with("Win"))
            continue;  // the popups of large wins are every game's
        const testing::ScopedTrace trace(__FILE__, __LINE__, feature);
        bool hasSeveralBoards = false;
        do {
            ASSERT_NO_FATAL_FAILURE(play(feature));
            checkWhatWasTold();
            checkResult(machine);
            const auto* boards = rounds.front().answer->getMatrixStates();
            hasSeveralBoards = !hasSeveralBoards && boards && boards->count() > 1;
            if (hasSeveralBoards)
                startBooster();
        } while (hasSeveralBoards);  // once more, from another board on than the first time, and with a booster
    }
    leaveInTheMiddle("Cashback");
    EXPECT_EQ(faults, "");
}

TEST_P(AnyGame, endsWithANewLoginWhateverItsPopupsWaitFor) {
    ASSERT_TRUE(playUntil([&] { return manager->isOnLobby() && findZone(); }));
    auto* bootstrapper = locator->getApplicationBootstrapper();
    for (const char* feature : {"MegaWin", "FreeRounds", "Bonus"}) {
        const testing::ScopedTrace trace(__FILE__, __LINE__, feature);
        ASSERT_TRUE(open());
        locator->getControllers()->getDebugInfoController()->setActiveCheat(engine::String::create(feature));
        findGame()->getGameplayEngine()->setAutoplayEnabled(true);
        findGame()->getGameplayEngine()->attemptNewRound(nullptr);
        EXPECT_TRUE(waitFor([&] { return manager->getPopupsInQueueNumber() > 0; }, 0.1f, 30));
        locator->getControllers()->getDebugInfoController()->setActiveCheat(nullptr);
        bootstrapper->reloginToFacebook(false);
        EXPECT_EQ(manager->getPopupsInQueueNumber(), 0);
        ASSERT_TRUE(playUntil(
            [&] { return manager->isOnLobby() && bootstrapper->getBootstrapState() == BootstrapState::Idle; }));
        EXPECT_TRUE(waitFor([&] { return hasServersBalance(); }, 0.25f, 10));
    }
}

INSTANTIATE_TEST_SUITE_P(OfTheList, AnyGame, testing::Values("zavevir"), [](const auto& game) { return game.param; });
INSTANTIATE_TEST_SUITE_P(OfTheList, EveryGame, testing::ValuesIn(host::getPlayedZones("Content/Games")),
                         [](const auto& game) { return game.param; });
