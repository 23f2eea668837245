#include <gtest/gtest.h>

#include <set>

#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Server/SpinServices.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Audio/SimpleAudioEngine.h"
#include "Engine/Base/Log.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Input/KeypadDispatcher.h"
#include "Engine/Nodes/Scene.h"
#include "Host/GameChoice.h"
#include "Host/PlayedZones.h"
#include "Host/Player.h"
#include "Host/Server/Casino.h"
#include "Host/Server/Catalogue.h"
#include "Host/Server/SlotMachine.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Host/LocalWorld.h"

namespace {

/// The games of the list, none known by name. Each is opened from the lobby and played until all its features have
/// come.
struct EveryGame : testing::TestWithParam<std::string>, SampleContent, LocalWorld {
    struct Caller : engine::Object {
        void opened(OpenZoneResult* result) { game = result->getGameplayData(); }
        StrongPointer<GameplayData> game;
    };

    EveryGame() {
        locator->getDeviceTypeRulePolicy()->setDeviceFamily(DeviceFamily::Android);
        host::openCasino(server, "Content/Server", 7);
        SettingsManager::setLaunchesSinceLastFBConnectDialog(1);
        locator->getLobbyEngine()->setShouldDisplayDailyBonusPopup(false);
        locator->getApplicationBootstrapper()->bootstrap(caller, nullptr);
    }
    ~EveryGame() override { engine::setLogSink(sink); }

    GameZone* findZone() const {
        for (auto* zone : locator->getGamesModel()->getGamesBundle()->getSortedGamesZones()->all<GameZone>())
            if (zone->getName()->getText() == GetParam())
                return zone;
        return nullptr;
    }

    // ---- The player, who presses whatever waits for him

    static bool isPressable(engine::Node* node) {
        const auto* item = dynamic_cast<engine::MenuItem*>(node);
        const auto* director = engine::Director::sharedDirector();
        if (!item || !item->isEnabled() || !item->isTouchEnabled() || node->getContentSize().width < 50)
            return false;
        for (const engine::Node* one = node; one; one = one->getParent())
            if (!one->isVisible())
                return false;
        return node->convertToWorldSpace({0, 0}).y < director->getWinSize().height * 0.85f;  // below the player's bar
    }
    /// Another one each time, until there is no other. False when there is none at all.
    bool press(engine::Node* root) {
        const auto isNew = [this](engine::Node* node) { return isPressable(node) && !pressed.contains(node); };
        auto* button = NodeUtils::findRecursively(root, isNew);
        if (!button) {
            pressed.clear();
            button = NodeUtils::findRecursively(root, isPressable);
        }
        pressed.insert(button);
        if (button)
            static_cast<engine::MenuItem*>(button)->activate();
        return button;
    }
    /// Popups go with the back key; the others want their button.
    void pressWhatWaits(int turn) {
        const auto* popups = engine::Director::sharedDirector()->getPopupsQueue();
        if (!popups->isEmpty() && turn % 3 != 0)
            engine::Director::sharedDirector()->getKeypadDispatcher()->backClicked();
        else if (!popups->isEmpty())
            press(popups->at<engine::Node>(0));
        else if (manager->isInGameBonus() && press(engine::Director::sharedDirector()->getRunningScene()))
            return;
        else if (manager->isInGameBonus())
            finger.dragSomething(static_cast<unsigned>(turn));
        else if (auto* choice = host::findChoice(findGame()))
            choice->activate();
    }
    /// Presses something every half second until it holds. A series of free rounds takes its time.
    template <class Condition>
    bool playUntil(Condition condition) {
        constexpr int frames = 2, patience = 4;
        int frame = 0;
        const auto play = [&] {
            if (condition())
                return true;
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

    /// The lobby shows the server's balance, though the game had still to show some of it.
    void leaveInTheMiddle(const char* feature) {
        constexpr float settled = 2;
        locator->getControllers()->getDebugInfoController()->setActiveCheat(engine::String::create(feature));
        ASSERT_TRUE(findGame()->getGameplayEngine()->attemptNewRound(nullptr));
        float passed = 0;
        waitFor([&] { return (passed += 0.05f) > settled; }, 0.05f);
        manager->goBackToLobby();
        EXPECT_TRUE(playUntil([&] { return manager->isOnLobby(); }));
        EXPECT_TRUE(waitFor(
            [&] {
                return locator->getActivePlayerService()->getActivePlayer()->getCredits() ==
                       server.ask("PullGamePlayer", host::GameServer::Json::array())["Credits"];
            },
            0.25f, 10));
    }

    IocContainer* locator = IocContainer::sharedInstance();
    GUIManager* manager = locator->getGUIManager();
    StrongPointer<Caller> caller = engine::autoreleased(new Caller);
    std::set<const engine::Node*> pressed;
    host::Player finger{[](float seconds) {
        engine::AutoreleasePool frame;
        engine::Director::sharedDirector()->stepFrame(seconds);
    }};
    std::string faults;
    engine::LogSink sink = engine::setLogSink([this](std::string_view line) {
        for (const char* fault :
             {"&&&>>> Layout", "Can't find handler for action", "Wrong line numbers", "(start) isPlaying=false"})
            if (line.find(fault) != std::string_view::npos)
                faults.append(line) += '\n';
    });
};

}  // namespace

TEST_P(EveryGame, isPlayedWithAllItsFeatures) {
    ASSERT_TRUE(playUntil([&] { return manager->isOnLobby() && findZone(); }));
    ASSERT_TRUE(open());
    host::SlotMachines machines(host::readCatalogue("Content/Server/SlotMachines"));
    auto* tools = locator->getControllers()->getDebugInfoController();
    for (const auto& feature : machines[GetParam()].getFeatures()) {
        if (feature.size() > 3 && feature.ends_with("Win"))
            continue;  // the popups of large wins are every game's
        bool hasSeenBonus = false;
        tools->setActiveCheat(engine::String::create(feature));
        ASSERT_TRUE(findGame()->getGameplayEngine()->attemptNewRound(nullptr)) << feature;
        const auto* engine = findGame()->getGameplayEngine();
        const StrongPointer<PlayLotteryCallback> last = engine->getActiveCallback();
        ASSERT_TRUE(waitFor([&] { return engine->getActiveCallback() && engine->getActiveCallback() != last; }));
        tools->setActiveCheat(nullptr);
        EXPECT_TRUE(playUntil([&] {
            hasSeenBonus = hasSeenBonus || manager->isInGameBonus();
            return isReady();
        })) << feature;
        EXPECT_TRUE(hasSeenBonus || feature != "Bonus");
        EXPECT_TRUE(engine::SimpleAudioEngine::sharedEngine()->isBackgroundMusicPlaying()) << "after " << feature;
    }
    locator->getRemoteEngineServices()->getOpenZoneService()->openZone(findZone(),
                                                                       DELEGATE(caller.getObject(), opened));
    ASSERT_TRUE(waitFor([&] { return caller->game; }));
    EXPECT_EQ(locator->getActivePlayerService()->getActivePlayer()->getCredits(),
              caller->game->getPlayerZone()->getPLayer()->getCredits());
    leaveInTheMiddle("Cashback");
    EXPECT_EQ(faults, "");
}

INSTANTIATE_TEST_SUITE_P(OfTheList, EveryGame, testing::ValuesIn(host::getPlayedZones("Content/Games")),
                         [](const auto& game) { return game.param; });
