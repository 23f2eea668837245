/*
 * Plays whole rounds of slot games in a hosted scene, with the tests themselves giving the
 * answers. A test puts its configuration, the player's zone or the reels' properties in place
 * before it hosts the scene. Then press starts a round, result or failSpin answers the waiting
 * request, and play lets some seconds pass. Scenes derived for the tests write calls down as text,
 * so whole sequences can be compared. Cells are pairs of reel and row, counted from zero, with row
 * 0 the lowest.
 */
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Games/Zavevir/ZavevirSceneLayer.h"
#include "Classes/Model/Games/PayTableItem.h"
#include "Classes/Model/Parsers/RoundPropertiesParser.h"
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Files/UserDefault.h"
#include "Tests/Classes/Play/HostedGame.h"

using engine::Array;
using engine::Dictionary;
using engine::String;

namespace {

using Cells = std::vector<Pairs::Pair>;

// A missing list gives no cells, just as an empty one does; where the difference matters, the
// pointer itself has to be checked.
Cells cellsOf(const Pairs* pairs) {
    Cells cells;
    for (int index = 0; pairs && index < pairs->count(); ++index)
        cells.push_back(pairs->at(index));
    return cells;
}

/// A slot game of 500 × 300 points whose symbols are the letters of its results.
struct SlotScenes : HostedGame {
    // The recording overrides write a call down before the real scene handles it, so the texts
    // keep the order in which calls began. The texts only grow, so tests with several rounds clear
    // them.
    struct Game : ConfigurableSlotMachineBasedSceneLayer {
        bool shouldCreateTopInfoBarLayer() const override { return false; }
        void handleGameEvent(const GameEvent* event) override {
            heard += event->getName()->getText() + " ";
            ConfigurableSlotMachineBasedSceneLayer::handleGameEvent(event);
        }
        void slotMachineReelStopped(::SlotMachineLayer* machine, int reel) override {
            stopped += std::to_string(reel);
            ConfigurableSlotMachineBasedSceneLayer::slotMachineReelStopped(machine, reel);
        }
        void executeRoundAction(const String* name) override {
            actions += name->getText() + " ";
            ConfigurableSlotMachineBasedSceneLayer::executeRoundAction(name);
        }
        std::string heard, stopped, actions;
    };

    SlotScenes() {
        set(R"({"game prefix": "", "mist opacity": "100", "Line coordinates": [["0,1", "1,1", "2,1", "3,1", "4,1"],
            ["0,0", "1,1", "2,2", "3,1", "4,0"]], "Line drawer": {"amount of lines": "2"}, "SlotMachine": {
            "IconNames": ["a", "b", "c", "Scatter"], "IconSize": "{100, 100}", "SlotMachineSize": "{500, 300}"}})");
        auto* table = Array::create();
        for (const int count : {3, 5}) {
            auto* item = PayTableItem::create();
            item->setName(String::create("Scatter"));
            item->setItem(String::create("Scatter"));
            item->setCount(count);
            table->addObject(item);
        }
        session->getGameplayData()->setPayTable(table);
    }
    /// Into the game's configuration.
    void set(const std::string& json) {
        // Every top-level key replaces its old value as a whole. A test that sets "SlotMachine"
        // again therefore drops the constructor's sizes and names unless it repeats them.
        auto* game = settings->get<Dictionary>("Game");
        for (const auto& entry : *CCJSONConverter::sharedConverter()->dictionaryFrom(json))
            game->setObject(entry.value, entry.key);
    }
    /// A result of rows from the top, "S" for a scatter.
    static std::string icons(const std::string& letters) {
        // There are no braces around the text, so tests can add further fields behind it. "aS"
        // becomes "Icons": [{"Name": "a"},{"Name": "Scatter"}]. Of the 15 letters of a full
        // result, the first five are the top row.
        std::string list;
        for (const char letter : letters)
            list += std::string(list.empty() ? "" : ",") + R"({"Name": ")" +
                    (letter == 'S' ? "Scatter" : std::string(1, letter)) + R"("})";
        return R"("Icons": [)" + list + "]";
    }
    // Half a second is allowed for the request to go out. The round then hangs until the test
    // answers it with result or failSpin.
    void press(QuellarGameSceneLayer* game) {
        game->play();
        play(0.5f);
        ASSERT_TRUE(spins->waiting);
    }
};

}  // namespace

// The rows from the top are "aaaaa", "bbbbb" and "ccccS". Reel 2 therefore reads c, b, a upwards,
// and the scatter lies in cell (4, 0).
TEST_F(SlotScenes, spinUntilTheReelsStandOnTheResult) {
    auto* game = host<Game>();
    press(game);
    EXPECT_TRUE(game->getSlotMachineLayer()->isSpinning());
    result("{" + icons("aaaaabbbbbccccS") + R"(, "WinValue": 0})");
    play(1.5f);
    EXPECT_FALSE(game->getSlotMachineLayer()->isSpinning());
    EXPECT_EQ(game->stopped, "01234");
    EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled());
    for (const auto& [row, name] : {std::pair(0, "c"), {1, "b"}, {2, "a"}})
        EXPECT_EQ(game->getLotteryFromTheLastLotteriesReceived(2, row)->getName()->getText(), name);
    EXPECT_EQ(cellsOf(game->getCoordinates(LotteryKind::Scatter)), Cells({{4, 0}}));
}

// A wish to stop that comes before the result is kept, but the reels have nothing to stop on yet.
// It takes effect once the result is there and is forgotten when all reels stand.
TEST_F(SlotScenes, hurryWhenThePlayerDoesNotWait) {
    auto* game = host<Game>();
    press(game);
    game->stop();
    play(0.3f);
    EXPECT_FALSE(game->isStopping()) << "there is no result yet";
    result("{" + icons("aaaaabbbbbccccc") + R"(, "WinValue": 0})");
    play(0.1f);
    EXPECT_TRUE(game->isStopping());
    play(0.5f);
    EXPECT_EQ(game->stopped.size(), 5u);
    EXPECT_FALSE(game->isStopping());
}

// The shortest spin is set to 3 seconds. Counted from the press, no reel stands after 0.5 + 2 =
// 2.5 seconds; after 3.3 some do only if the player called stop; after 5.3 all do.
TEST_F(SlotScenes, spinForAsLongAsTheyShouldUnlessThePlayerDoesNotWait) {
    set(R"({"SlotMachine": {"SlotMachineSize": "{500, 300}", "IconNames": ["a", "b", "c"],
        "DelayAfterSpinStartBeforeStopRoundAnimationMinimal": "3"}})");
    auto* game = host<Game>();
    for (const bool isHurried : {false, true}) {
        game->stopped.clear();
        press(game);
        result("{" + icons("aaaaabbbbbccccc") + R"(, "WinValue": 0})");
        play(2);
        EXPECT_EQ(game->stopped, "");
        if (isHurried)
            game->stop();
        play(0.8f);
        EXPECT_EQ(game->stopped.empty(), !isHurried);
        play(2);
        EXPECT_EQ(game->stopped, "01234");
        EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled());
    }
}

// The rows from the top are "abaaa", "aaaSa" and "aabab", so b lands on reel 1 in row 2 and on
// reels 2 and 4 in row 0. The entry without a name and the single scatter add nothing to the text.
TEST_F(SlotScenes, showWhatHasLandedByItsName) {
    struct Landing : Game {
        std::vector<LandedSymbol> getLandedSymbols() const override { return {{String::create("b"), nullptr}, {}}; }
        void showLandedSymbol(const String* name, int reel, int row) override {
            landed += name->getText() + std::to_string(reel) + std::to_string(row) + " ";
        }
        engine::Node* createScatterAppearedAnimation() override {
            landed += "scatter ";
            return nullptr;
        }
        std::string landed;
    };
    auto* game = host<Landing>();
    press(game);
    result("{" + icons("abaaaaaaSaaabab") + R"(, "WinValue": 0})");
    play(3);
    EXPECT_EQ(game->landed, "b12 b20 b40 ");
}

TEST_F(SlotScenes, explainThemselvesToNewPlayers) {
    // The path "1,1,2" in the configuration follows these tags downwards: node 1, menu 1, menu
    // item 2.
    folder.write("intro.ccbi", R"(Node
  size 960 640
  Node 1
    Menu 1
      MenuItem 2
        size 100 100
end
)");
    // Each digit of the last field is one of three visits, 1 where the page was shown. Two allowed
    // showings give "110"; a player with free rounds waiting sees none.
    const struct {
        const char* key;
        int showings;
        const char* zone;
        std::string shown;
    } cases[] = {{"once", 1, "{}", "100"}, {"twice", 2, "{}", "110"}, {"free", 1, R"({"ScatterCredits": 1})", "000"}};
    static int showings, shown;
    struct Explained : Game {
        int getWelcomePopupShowings() const override { return showings; }
        std::string getWelcomePopupSection() const override { return "Intro"; }
        LayoutPopupLayer* showWelcomePopup() override {
            auto* popup = Game::showWelcomePopup();
            shown += popup != nullptr;
            return popup;
        }
    };
    for (const auto& [key, most, zone, expected] : cases) {
        visitedBefore(zone);
        set(std::string(R"({"Popup": {"WelcomePopupInterfaceFile": "intro", "WelcomePopupKeyForUserDefault": ")") +
            key + R"(", "Intro": {"PlayButtonTagPath": "1,1,2"}}})");
        // What is remembered under this key outlives a scene, so it has to be removed before the
        // visits are counted.
        engine::UserDefault::sharedUserDefault()->removeValueForKey(key);
        showings = most;
        std::string visits;
        for (int visit = 0; visit < 3; ++visit) {
            shown = 0;
            auto* game = host<Explained>();
            visits += std::to_string(shown);
            game->closeWelcomePopup();
            engine::Director::sharedDirector()->replaceScene(engine::Scene::create());
            play(0.1f);
        }
        EXPECT_EQ(visits, expected) << key;
    }
}

// The news popup is there before the game arrives, so the game's page has to wait behind it. Once
// the news is dismissed, the page alone must be left, and its button must close it.
TEST_F(SlotScenes, explainThemselvesBehindAnotherPopup) {
    folder.write("intro.ccbi", "Node\n  size 960 640\n  Menu 1\n    MenuItem 2\n      size 100 100\nend\n");
    set(R"({"Popup": {"WelcomePopupInterfaceFile": "intro", "WelcomePopupKeyForUserDefault": "behind",
                      "IntroPopup": {"PlayButtonTagPath": "1,2"}}})");
    engine::UserDefault::sharedUserDefault()->removeValueForKey("behind");
    auto* manager = locator->getGUIManager();
    auto* news = BasePopupLayer::create();
    manager->presentPopupLayer(news, false);
    host<Game>();
    manager->dismissPopupLayer(news);
    play(1);
    ASSERT_EQ(manager->getPopupsInQueueNumber(), 1);
    auto* page = engine::Director::sharedDirector()->getPopupsQueue()->at<engine::Node>(0);
    const auto isButton = [](engine::Node* node) { return dynamic_cast<engine::MenuItem*>(node) != nullptr; };
    auto* button = dynamic_cast<engine::MenuItem*>(NodeUtils::findRecursively(page, isButton));
    ASSERT_TRUE(button);
    button->activate();
    play(1);
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 0);
}

// Each call adds the number of its background, so a repeated call would show as well: "10" is the
// one for scatter rounds once, then the usual one once.
TEST_F(SlotScenes, lookDifferentInScatterRounds) {
    struct Changing : Game {
        void showBackground(BackgroundType type) override { backgrounds += std::to_string(static_cast<int>(type)); }
        std::string backgrounds;
    };
    visitedBefore(R"({"ScatterCredits": 1})");
    auto* game = host<Changing>();
    ASSERT_TRUE(spins->waiting) << "free rounds begin by themselves";
    EXPECT_EQ(game->backgrounds, "1");
    result("{" + icons("aaaaabbbbbccccc") + R"(, "WinValue": 0, "PlayerZone": {"ScatterCredits": 0}})");
    play(3);
    press(game);
    EXPECT_EQ(game->backgrounds, "10");
}

TEST_F(SlotScenes, knowTheCellsOfEachLine) {
    auto* game = host<Game>();
    press(game);
    result("{" + icons("aaaaabbbbbccccc") + "}");
    play(0.1f);
    auto* line = WinningLine::create();
    line->setSequenceCounter(3);
    const struct {
        int number;
        Cells cells;
    } cases[] = {{2, {{0, 0}, {1, 1}, {2, 2}}}, {-2, {{2, 2}, {3, 1}, {4, 0}}}, {3, {}}, {0, {{0, 2}, {1, 1}, {2, 0}}}};
    for (const auto& [number, cells] : cases) {
        // The rows sent along matter only for number 0 and are counted from the top, so 0, 1, 2
        // become rows 2, 1, 0. The other numbers get them too, to show that they ignore them.
        line->setLineIndex(number);
        line->setLineCoords(
            CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"rows": [0, 1, 2, 1, 0]})")->get<Array>("rows"));
        EXPECT_EQ(cellsOf(game->getCoordinatesOfIconsToHighlight(line)), cells) << number;
    }
    // Number 0 without rows must give no list at all, which cellsOf could not tell from an empty
    // one.
    line->setLineIndex(0);
    line->setLineCoords(Array::create());
    EXPECT_FALSE(game->getCoordinatesOfIconsToHighlight(line));
}

// The win covers the first three cells of the middle row, whose symbols are hidden under their
// animations. Changing the number of lines ends these early, and the symbols must come back, or
// the reels would keep holes.
TEST_F(SlotScenes, missNoSymbolsWhenTheirAnimationsAreCutShort) {
    struct Covering : Game {
        bool shouldHideSymbolUnderAnimation(int, int) const override { return true; }
    };
    auto* game = host<Covering>();
    press(game);
    result("{" + icons("bbbbbaaaaaccccc") + R"(, "WinValue": 5, "WinningLines": [{"LineIndex": 1, "PayRule": "a",
        "SequenceStartIndex": 0, "SequenceCounter": 3, "WinValue": 5}]})");
    play(4);
    EXPECT_FALSE(game->getContainerNode(2, 1)->isVisible());
    game->decreaseLines();
    for (int reel = 0; reel < 5; ++reel)
        EXPECT_TRUE(game->getContainerNode(reel, 1)->isVisible()) << reel;
}

// Scatters land on reels 0 and 1. Only one lies before reel 1, so it stops as usual; from reel 2
// on, two are there and one is missing for the smallest prize of three. After 1.3 seconds just
// reels 0 and 1 stand.
TEST_F(SlotScenes, keepThePlayerInSuspenseForTheLastScatter) {
    auto* game = host<Game>();
    press(game);
    result("{" + icons("SaaaaaSaaaaaaaa") + "}");
    play(0.1f);
    EXPECT_FALSE(game->willReelGoCrazy(1));
    EXPECT_TRUE(game->willReelGoCrazy(2));
    play(1.2f);
    EXPECT_TRUE(game->isGoingCrazyModeEnabled());
    EXPECT_EQ(game->stopped, "01");
    play(5);
    EXPECT_EQ(game->stopped, "01234");
    EXPECT_FALSE(game->isGoingCrazyModeEnabled());
}

// With properties from the server the scene no longer counts as general purpose. Two scatters
// reach the threshold of 2, so reels 2 and 3 go crazy, while reel 4 stays calm because its
// CanHaveAnticipation is false.
TEST_F(SlotScenes, moveTheirReelsAsTheServerSays) {
    std::string reels, triggers;
    for (int reel = 0; reel < 5; ++reel) {
        reels += (reel ? "," : "") +
                 std::string(R"({"Mode": {"Normal": {"AccelerationDuration": 0.1, "Max": {"Speed": 4,
            "MinimumDuration": 0.2, "DelayAfterResponse": 0}, "DecelerationDuration": 0.1, "CanHaveAnticipation": )") +
                 (reel == 4 ? "false" : "true") + R"(}}, "Anticipation": {"Speed": 5, "Duration": 0.3,
            "DelayAfterResponse": -1, "TransitionDuration": 0.1, "Dependencies": {"TriggeredByReels": [)" +
                 triggers + "]}}}";
        // Added after the reel's own text is finished, so each reel is triggered only by those to
        // its left: reel 0 by none, reel 3 by 0, 1 and 2.
        triggers += (reel ? "," : "") + std::to_string(reel);
    }
    auto* properties = RoundPropertiesParser::parse(CCJSONConverter::sharedConverter()->dictionaryFrom(
        R"({"AnticipationPayrules": {"Scatter": {"AvailableOnReels": [0, 1, 2, 3, 4], "AnticipationThreshold": 2}},
            "Reels": [)" +
        reels + "]}"));
    properties->setDirty(false);
    session->getGameplayData()->setRoundProperties(properties);
    auto* game = host<Game>();
    EXPECT_FALSE(game->isSlotMachineGeneralPurpose());
    auto* launcher = locator->getControllers()->getGameZoneLauncher();
    // Taken back at the end of the test, so that the launcher keeps no pointer to this test's
    // controller.
    launcher->setGameController(controller);
    press(game);
    result("{" + icons("SaaaaaSaaaaaaaa") + "}");
    play(0.05f);
    std::string data;
    for (const auto& reel : game->slotMachineGetReelsStoppingData(nullptr))
        data += (reel.goesCrazy ? "crazy " : "calm ") + std::to_string(reel.dependencyCount) + ", ";
    // The number grows with the crazy reels further left: reel 3 has reel 2 before it, reel 4 has
    // both 2 and 3.
    EXPECT_EQ(data, "calm 0, calm 0, crazy 0, crazy 1, calm 2, ");
    play(4);
    EXPECT_EQ(game->stopped.size(), 5u);
    EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled());
    launcher->setGameController(nullptr);
}

// A speed of 0, below 0 or not given would never bring a reel to its place, and an empty list
// describes no reel at all. Such a round must still start, and end within 4 seconds of the result,
// just like the last case with its ordinary speed.
TEST_F(SlotScenes, alwaysEndTheRound) {
    const auto reels = [](const std::string& speed) {
        const std::string reel = R"({"Mode": {"Normal": {"AccelerationDuration": 0.1, "DecelerationDuration": 0.1,
            "Max": {"MinimumDuration": 0.2)" +
                                 speed + "}}}}";
        return reel + "," + reel + "," + reel + "," + reel + "," + reel;
    };
    const std::string cases[] = {reels(R"(, "Speed": 0)"), reels(R"(, "Speed": -1)"), reels(""), "",
                                 reels(R"(, "Speed": 4)")};
    auto* launcher = locator->getControllers()->getGameZoneLauncher();
    for (const auto& json : cases) {
        auto* properties = RoundPropertiesParser::parse(
            CCJSONConverter::sharedConverter()->dictionaryFrom((R"({"Reels": [)" + json + "]}").c_str()));
        properties->setDirty(false);
        session->getGameplayData()->setRoundProperties(properties);
        auto* game = host<Game>();
        launcher->setGameController(controller);
        press(game);
        EXPECT_TRUE(game->getSlotMachineLayer()->isSpinning()) << json;
        result("{" + icons("aaaaabbbbbccccc") + R"(, "WinValue": 0})");
        play(4);
        EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled()) << json;
        launcher->setGameController(nullptr);
        engine::Director::sharedDirector()->replaceScene(engine::Scene::create());
        play(0.1f);
    }
}

// The round fails on a fresh scene and again after a complete round with two scatters. Giving up
// must bring the reels to rest, start no new round and leave the balance as it was before the
// press.
TEST_F(SlotScenes, standStillWhenThePlayerGivesAFailedRoundUp) {
    auto* game = host<Game>();
    for (const bool isFirst : {true, false}) {
        const double before = balance();
        press(game);
        failSpin();
        play(0.1f);
        locator->getGUIManager()->dismissAllPopupLayers(0);
        game->onCancel();
        play(2);
        EXPECT_FALSE(spins->waiting) << "nobody asked for another round";
        EXPECT_FALSE(game->getSlotMachineLayer()->isSpinning());
        EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled());
        EXPECT_EQ(balance(), before);
        if (isFirst) {
            press(game);
            result("{" + icons("SaaaaaSaaaaaaaa") + R"(, "WinValue": 0})");
            play(8);
        }
    }
}

// A single state runs "pre", "completion" and "post"; "first" and "last" need several states.
// Three states complete three times, with NextMatrixState in the two gaps between them. Without
// states, only the actions at the end of the round run.
TEST_F(SlotScenes, showTheirOwnStepsBeforeTheEngineGoesOn) {
    set(R"({"PreMatrixStatesActions": ["pre"], "FirstOfManyMatrixStatesActions": ["first"],
        "MatrixStateCompletionActions": ["completion"], "MatrixStateTransitionActions": ["NextMatrixState"],
        "PostLastOfManyMatrixStatesActions": ["last"], "PostMatrixStatesActions": ["post"],
        "RoundPreCompletionActions": ["Respin", "end"]})");
    auto* game = host<Game>();
    const struct {
        const char* states;
        const char* actions;
    } cases[] = {{"", "Respin end "},
                 {"{}", "pre completion post Respin end "},
                 {"{},{},{}",
                  "pre first completion NextMatrixState completion NextMatrixState completion last post Respin end "}};
    for (const auto& [states, actions] : cases) {
        game->actions.clear();
        game->stopped.clear();
        press(game);
        result("{" + icons("aaaaabbbbbccccc") + R"(, "MatrixStates": [)" + states + "]}");
        play(1.2f);
        // Respin turns the reels a second time within the same round, so each reel is in stopped
        // twice and the player has to wait for both.
        EXPECT_FALSE(game->getGameplayEngine()->isUIEnabled()) << "the reels spin again";
        play(2.5f);
        EXPECT_EQ(game->actions, actions);
        EXPECT_EQ(game->stopped, "0123401234");
        EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled());
    }
}

// Sprite 1 is the logo, 2 and 3 are the hints. A hint stays for 2 rounds, the logo for 3 between
// hints and for 5 after the last one. A cycle takes 2 + 3 + 2 + 5 = 12 rounds, so round 13 shows
// hint 2 again.
TEST_F(SlotScenes, turnFromTheLogoToTheHints) {
    folder.write("wheel.ccbi", R"(Node
  size 960 640
  Node
    size 960 640
    Node 9
      Sprite 1
      Sprite 2
      Sprite 3
end
)");
    set(R"({"SlotMachine": {"LogoHintContainer": {"LogoHintsPanelTagPath": "9", "LogoContainerTag": "1",
        "RoundsHintStays": "2", "RoundsBetweenHints": "3", "RoundsBetweenCycles": "5"}}})");
    auto* game = host<Game>();
    std::string shown;
    for (int round = 1; round <= 13; ++round) {
        game->updateLogoHintsPanel();
        play(0.1f);
        for (const auto* node : game->getLogoHintsContainerNode()->getChildren()->all<engine::Sprite>())
            if (node->isVisible() &&
                (round > 5 || node->getTag() != 3))  // all hints are seen until they had their turn
                shown += std::to_string(node->getTag());
        shown += " ";
    }
    EXPECT_EQ(shown, "2 2 1 1 1 3 3 1 1 1 1 1 2 ");
}

// The point (250, 150) is the centre of the middle cell, 2 × 100 + 50 across and 1 × 100 + 50 up.
// A place holds one icon: a second one takes the first off the scene.
TEST_F(SlotScenes, keepSymbolsInTheirPlaces) {
    auto* game = host<Game>();
    auto* icon = engine::Sprite::create();
    game->setStickyIcon(7, 2, icon);
    EXPECT_EQ(icon->getTag(), 71);
    EXPECT_EQ(icon->getPosition(), engine::Point(250, 150));
    EXPECT_EQ(game->getStickyIcon(7, 2), icon);
    game->setStickyIcon(7, 2, engine::Sprite::create());
    EXPECT_FALSE(icon->getParent());
}

TEST_F(SlotScenes, letABuffaloStandOnAReelAsLongAsRoundsAreFree) {
    struct Buffalo : ZavevirSceneLayer {
        bool shouldCreateTopInfoBarLayer() const override { return false; }
    };
    visitedBefore(R"({"ScatterCredits": 1})");
    auto* game = host<Buffalo>();
    const auto isThere = [&] { return game->getRunningZavevirLayer()->getChildByTag(2) != nullptr; };
    ASSERT_TRUE(spins->waiting) << "free rounds begin by themselves";
    EXPECT_TRUE(isThere());
    result("{" + icons("aaaaabbbbbccccc") + R"(, "WinValue": 0, "PlayerZone": {"ScatterCredits": 0}})");
    play(3);
    EXPECT_TRUE(isThere()) << "until the reels spin again";
    press(game);
    EXPECT_FALSE(isThere());
}

// Two actions change the lowest row, "cccca", one after the other. The c on reel 0 turns into b,
// picture and name together. The a on reel 4 has its true name from the start but is seen as c
// until it is revealed.
TEST_F(SlotScenes, changeSymbolsInOneStep) {
    struct Changing : Game {
        RoundActions getRoundActions() override {
            return {{"Wilds",
                     [this] {
                         changeSymbolsLater(getCellsToTurnWild(), String::create("b"), 0.5f);
                         return 1.0f;
                     }},
                    {"Mystery", [this] {
                         revealSymbolsLater(getDisguisedCells(), 9);
                         return 0.5f;
                     }}};
        }
        /// What is seen of the lowest row: pictures without frames have the number of their names.
        std::string shown() const {
            std::string names;
            for (int reel = 0; reel < 5; ++reel)
                names += getIconNameByTag(getContainerNode(reel, 0)->getTag())->getText();
            return names;
        }
        std::string named() const {
            std::string names;
            for (int reel = 0; reel < 5; ++reel)
                names += getLotteryFromTheLastLotteriesReceived(reel, 0)->getName()->getText();
            return names;
        }
        // The sprite has no picture but carries the number of its name as its tag, which shown()
        // turns back into the letter.
        engine::Sprite* getIcon(const String* name, const String*, bool, float) override {
            auto* icon = engine::Sprite::create();
            icon->setTag(getIconTag(name));
            return icon;
        }
    };
    set(R"({"RoundPreCompletionActions": ["Wilds", "Mystery"]})");
    auto* game = host<Changing>();
    press(game);
    std::string symbols = icons("aaaaaaaaaacccca");
    symbols.replace(symbols.rfind(R"("a"})"), 4, R"("a", "Data": {"PreviousSymbol": "c"}})");
    // find takes the first c, on reel 0 in the lowest row. The "c"} added just above lies further
    // back and is not touched.
    symbols.replace(symbols.find(R"("c"})"), 4, R"("c", "Data": {"TurnToWild": true, "PreviousSymbol": "a"}})");
    result("{" + symbols + R"(, "WinValue": 0})");
    // After 1.4 seconds neither change has happened. After 2.1 reel 0 is b in both texts, while
    // reel 4 still shows its disguise, since the second action has not finished.
    play(1.4f);
    EXPECT_EQ(game->shown(), "ccccc") << game->actions;
    EXPECT_EQ(game->named(), "cccca");
    play(0.7f);
    EXPECT_EQ(game->shown(), "bcccc");
    EXPECT_EQ(game->named(), "bccca");
    play(2);
    EXPECT_EQ(game->shown(), "bccca") << "the round has gone on";
    EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled());
}
