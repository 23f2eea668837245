/*
 * Covers a slot game with bonus symbols several rows high, and the bonus game with a wheel and
 * stages that belongs to it. The first fixture hosts the slot game and turns a drawing of the
 * reels into a server's answer, from which the test reads the big pictures and the counted cells.
 * The second builds the bonus from three small layouts and plays it by pressing menu items and
 * letting time pass. There the wheel either gives free rounds, which ends the game, or leads on to
 * the stages where multipliers add up.
 */
#include <cmath>

#include "Classes/Games/DadurerIdadudode/DadurerIdadudodeBonusSceneLayer.h"
#include "Classes/Games/DadurerIdadudode/DadurerIdadudodeSceneLayer.h"
#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Tests/Classes/GUI/BonusStage.h"
#include "Tests/Classes/Play/HostedGame.h"

namespace {

/// Six reels of seven rows, whose bonus symbols are big.
struct DadurerIdadudode : HostedGame {
    struct Game : DadurerIdadudodeSceneLayer {
        bool shouldCreateTopInfoBarLayer() const override { return false; }
    };

    DadurerIdadudode() {
        const auto* game = CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"game prefix": "Santa",
            "Line drawer": {"amount of reels": "6", "amount of visible rows": "7"},
            "SlotMachine": {"IconNames": ["SantaIcon1", "SantaBonus"], "IconBigNames": ["SantaBonus"],
                "IconSize": "{50, 50}", "SlotMachineSize": "{600, 350}",
                "IconAnimationAssociation": {"SantaBonus": {"FramePathFormat": "%d.png", "FramesCount": "1",
                    "IsIgnored": "true"}},
                "IconBigAnimatedAnchorPoint": ["{0, -1}", "{0, 1}"]}})");
        // Goes in entry by entry, so that settings already there under other keys remain.
        for (const auto& entry : *game)
            settings->get<engine::Dictionary>("Game")->setObject(entry.value, entry.key);
        visitedBefore(R"({"ScatterCredits": 2})");  // they come at once
    }
    /// Each row from the top, with an "x" for each bonus symbol.
    static std::string answer(const std::string& rows) {
        // Cells are listed row by row, six to a row. Blanks are skipped and merely keep the rows
        // apart in the source.
        std::string icons;
        for (const char cell : rows)
            if (cell != ' ')
                icons += std::string(icons.empty() ? "" : ", ") + R"({"Name": "Santa)" +
                         (cell == 'x' ? "Bonus" : "Icon1") + R"("})";
        return R"({"WinValue": 0, "Icons": [)" + icons + "]}";
    }
};

}  // namespace

TEST_F(DadurerIdadudode, showsABigSymbolOnceAndCountsItFromTheFirstReelOn) {
    auto* game = host<Game>();
    // Nobody has called play(): the free rounds left from the earlier visit start the spin by
    // themselves.
    ASSERT_TRUE(spins->waiting);
    result(
        answer("xx--x- "
               "xx--x- "
               "x---x- "
               "------ "
               "--x--- "
               "--x--- "
               "------"));
    // Rows count from the bottom here, so the top line of the drawing is row 6. The three symbols
    // at the top of reel 0 fill rows 4 to 6 and give one picture, at 04 and growing upwards. The
    // pair in reel 2 fills rows 1 and 2 and hangs down from 22. An anchor below zero lifts the
    // picture, hence "^".
    std::string pictures;  // with the way that they grow
    for (int reel = 0; reel < 6; ++reel)
        for (int row = 0; row < 7; ++row)
            if (const auto* picture = game->createBonusAnimation(reel, row))
                pictures +=
                    std::to_string(reel) + std::to_string(row) + (picture->getAnchorPoint().y < 0 ? "^ " : "v ");
    EXPECT_EQ(pictures, "04^ 15^ 22v 44^ ");
    std::string counted;
    for (const auto& [reel, row] : *game->getCoordinates(LotteryKind::Bonus, false))
        counted += std::to_string(reel) + std::to_string(row) + " ";
    // Reel 3 has no bonus symbol and ends the count, so the three cells of reel 4 are left out
    // although they have a picture.
    EXPECT_EQ(counted, "04 05 06 15 16 21 22 ");
}

namespace {

struct DadurerIdadudodeBonus : BonusStage {
    using Type = MultiStrikeBonusLayerType;

    DadurerIdadudodeBonus() {
        // The zone receives the free rounds that the wheel gives.
        rounds->zone = PlayerZone::create();
        std::string places, sectors;
        // One place for each container named in the settings below: 1 for the labels, 2 and 3 for
        // the popups, 4 to 6 for the three stages.
        for (int tag = 1; tag <= 6; ++tag)
            places += "  Node " + std::to_string(tag) + "\n";
        for (int sector = 0; sector < 5; ++sector)
            sectors += "      Node\n        Label 1\n          font Arial\n";
        writeLayout("controller.ccbi", "Node\n  size 1136 640\n" + places + "end\n");
        writeLayout("hud.ccbi", "Node\n  Label 1\n    font Arial\n  Label 2\n    font Arial\nend\n");
        // Serves both popups and the stages alike: a menu of three items, and a rotor with two
        // halves of five sectors, which makes ten.
        writeLayout("items.ccbi",
                    "Node\n  Menu 1\n    MenuItem 1\n    MenuItem 2\n    MenuItem 3\n  Node 4\n"
                    "    Node 1\n" +
                        sectors + "    Node 2\n" + sectors + "end\n");
        // The last list maps steps to stages. The welcome and the wheel, steps 0 and 1, share
        // stage 0; the lives are picked in stage 1 and the multipliers in stage 2.
        writeSettings(R"({"CCBFileNamesForLayers": {"TransitionController": "controller.ccbi",
                "PermanentHUD": "hud.ccbi", "WelcomePopup": "items.ccbi", "CongratulationsPopup": "items.ccbi",
                "Stages": "items.ccbi"},
            "TagPathsForLayerContainers": {"PermanentHUD": "1", "WelcomePopup": "2", "CongratulationsPopup": "3",
                "Stages": ["4", "5", "6"]},
            "TagPathsForMenusInLayers": {"WelcomePopup": "1", "CongratulationsPopup": "1", "Stages": "1"},
            "WheelRotorNodeTagPath": "4", "WheelTopSectorsTagPath": "4,1", "WheelBottomSectorsTagPath": "4,2",
            "FreeRoundsLabelTagPath": "1", "WinLabelTagPath": "1", "LivesLabelTagPath": "2", "MaxStagesNumber": "3",
            "StageIndicesForBonusSteps": ["0", "0", "1", "2"]})");
    }
    static Step makeWheel(const char* result) {
        // The result comes first, and nine more options follow to fill the ten sectors.
        Step wheel{{{result, 9}}};
        for (int value = 1; value < 10; ++value)
            wheel.options.push_back({"Scatter", static_cast<double>(value)});
        return wheel;
    }
    void press(DadurerIdadudodeBonusSceneLayer* bonus, Type type, int stage, unsigned item) {
        // Items count from 0 in the order of the menu. The 0.4 seconds after the tap let the game
        // react before the next one.
        bonus->getSpecificMenu(type, stage)->getChildren()->at<engine::MenuItem>(item)->activate();
        step(0.1f, 4);
    }
};

}  // namespace

TEST_F(DadurerIdadudodeBonus, stopsItsWheelAtTheResultAndGivesTheFreeRoundsOnce) {
    auto* bonus = open<DadurerIdadudodeBonusSceneLayer>({{{{"Selection", 1}}}, makeWheel("Scatter")});
    ASSERT_TRUE(bonus);
    press(bonus, Type::WelcomePopup, 0, 0);
    // 7.5 seconds, enough for the wheel to come to rest.
    step(0.1f, 75);
    const int sector = bonus->getWheelWinSector();
    // Rounded first, since a rotation slightly under a multiple of 36 would otherwise fall into
    // the sector before.
    const int turned = static_cast<int>(std::lround(bonus->getWheelRotorNode()->getRotation())) % 360;
    // A sector takes 36 degrees. A turn of 108 passes three of them and ends at 3 + 2 = 5; one of
    // 324 gives 9 + 2 = 11, which wraps to 1.
    EXPECT_EQ((turned / 36 + 2) % 10, sector);  // the third one lies at the pointer before it turns
    EXPECT_EQ(text(bonus->getWheelSector(sector)->getChildByTag(1)), "9");
    EXPECT_EQ(bonus->constructWinValue()->getText(), "9 FREE ROUNDS");
    press(bonus, Type::CongratulationsPopup, 0, 0);
    // The zone started without credits, so giving them twice would show as 18.
    EXPECT_EQ(rounds->zone->getScatterCredits(), 9);
}

TEST_F(DadurerIdadudodeBonus, addsUpWhatIsInTheStockings) {
    // The steps in order: the welcome, a wheel that leads on, the lives, and the multipliers.
    auto* bonus = open<DadurerIdadudodeBonusSceneLayer>({{{{"Selection", 1}}},
                                                         makeWheel("LevelUp"),
                                                         {{{"Selection", 2}, {"Selection", 5}}},
                                                         {{{"Multiplier", 2}, {"Multiplier", 3}, {"Multiplier", 4}}}});
    ASSERT_TRUE(bonus);
    press(bonus, Type::WelcomePopup, 0, 0);
    step(0.1f, 75);
    press(bonus, Type::Stages, 1, 1);
    // The second item was pressed, but the first option counts: 2 lives, not 5.
    EXPECT_EQ(text(bonus->getLivesLabel()), "2");
    press(bonus, Type::Stages, 2, 2);
    press(bonus, Type::Stages, 2, 0);
    // Two lives allow two picks, which bring the first two options whatever items are pressed: 2 +
    // 3 = 5. The 4 stays unused.
    EXPECT_EQ(bonus->getAccumulatedMultiplier(), 5);
    press(bonus, Type::CongratulationsPopup, 0, 0);
    EXPECT_EQ(game->win, 5 * 2);
}
