/*
 * Drives the slot game and its bonus by hand: the fixtures write small layouts and settings, let
 * time pass in steps, and read back labels and the amount paid. Layouts and settings have to be in
 * place before host() or open() builds the scene, since the scene is built from them. The slot
 * test answers a spin that is already waiting and samples two labels until the round has stopped.
 * The bonus test presses menu items from the welcome page through two stages to the last popup,
 * which pays.
 */
#include "Classes/Games/ZidedUvazUduroz/ZidedUvazUdurozSceneLayer.h"

#include "Classes/Games/ZidedUvazUduroz/ZideduvazUdurozBonusSceneLayer.h"
#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Tests/Classes/GUI/BonusStage.h"
#include "Tests/Classes/Play/HostedGame.h"

namespace {

/// Five reels of one row, and Robin with both targets.
struct ZidedUvazUduroz : HostedGame {
    struct Game : ZidedUvazUdurozSceneLayer {
        bool shouldCreateTopInfoBarLayer() const override { return false; }
        // Raises the flag that ends the test's loop, then hands over to the game, whose own work
        // at the end of a round would otherwise be skipped.
        void didFinishStoppingRoundAnimation() override {
            isStopped = true;
            ZidedUvazUdurozSceneLayer::didFinishStoppingRoundAnimation();
        }
        bool isStopped = false;
    };

    // The tags written here are the ones that TagPaths names below, so both have to change
    // together. Indentation decides the parent: page opens a child of the root, text belongs to a
    // label one level deeper, and the last label needs two more spaces because it lies inside Node
    // 4.
    ZidedUvazUduroz() {
        const std::string page = "  Node\n    size 960 640\n", text = "      font Arial\n";
        folder.write("wheel.ccbi",
                     "Node\n  size 960 640\n" + page + page + page + "    Label 3\n" + text + page +
                         "    Node 1\n      Layout 1\n        file robin.ccbi\n    Node 2\n      position "
                         "100 500\n    Node 3\n      position 900 500\n    Node 4\n      Label 1\n  " +
                         text + "end\n");
        folder.write("robin.ccbi",
                     "Node\n  timeline Draw\n    duration 0.5\n  timeline Shoot\n    duration 0.6\n  Layer 5\nend\n");
        const auto* game = CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"game prefix": "RobinHood",
            "Line drawer": {"amount of reels": "5", "amount of visible rows": "1"},
            "SlotMachine": {"IconNames": ["RobinHoodIcon1"], "IconSize": "{100, 100}", "SlotMachineSize": "{500, 100}"},
            "Timelines": {"RobinPrepareShootTimeline": "Draw", "RobinShootTimeline": "Shoot"},
            "InfoLayer": {"TagPaths": {"RobinNode": "1", "RobinCCB": "1", "ArrowLayer": "5",
                "MultiplierTargetNode": "2", "RescatterTargetNode": "3", "RescatterLabelNode": "4",
                "RescatterWinLabel": "1"}}})");
        // The entries are set one by one, so that whatever else the Game dictionary holds stays
        // there.
        for (const auto& entry : *game)
            settings->get<engine::Dictionary>("Game")->setObject(entry.value, entry.key);
        // Two free rounds are left from an earlier visit; the test relies on them for a spin that
        // it does not start itself.
        visitedBefore(R"({"ScatterCredits": 2})");
    }
    // Ends with a comma, so something has to follow it in the Icons array; the test closes the
    // array with plain icons.
    static std::string special(const std::string& type, int value) {
        return R"({"Name": "RobinHoodSpecialIcon1", "RewardType": ")" + type + R"(", "RewardValue": )" +
               std::to_string(value) + "}, ";
    }
};

}  // namespace

TEST_F(ZidedUvazUduroz, shootsForEachSymbolAndCountsItsFreeRoundsOnce) {
    auto* game = host<Game>();
    ASSERT_TRUE(spins->waiting);
    const std::string icon = R"({"Name": "RobinHoodIcon1"})";
    // The sum has to agree with the rounds from before: 2 less the one being played is 1, and 1 +
    // 3 + 2 gives the 6 in the player zone. Counting the symbols on top of that 6 would show 11.
    result(R"({"WinValue": 0, "IsScatterTurn": true, "Icons": [)" + special("ExtraScatterRounds", 3) +
           special("ExtraScatterRounds", 2) + special("TotalBetMultiplier", 5) + icon + ", " + icon +
           R"(], "PlayerZone": {"ScatterCredits": 6}})");
    const auto* told = game->getRescatterWinLabel();
    const auto read = [&] {
        return std::string(static_cast<const engine::Label*>(told)->getString()) + ", " + text(game->getInfoLayer(), 3);
    };
    std::string seen;
    // Notes a reading only when it differs from the one noted last, so the string lists the
    // changes in order, however long each text stays. Nine seconds is the limit if the round does
    // not stop.
    for (float passed = 0; passed < 9 && !game->isStopped; passed += 0.1f) {
        play(0.1f);
        if (!seen.ends_with(read() + "; "))
            seen += read() + "; ";
    }
    // The bet is taken from the game, so the expected text follows it: a bet of 20 would read "20
    // x 5 = 100".
    const auto bet = static_cast<int>(game->getGameplayEngine()->getTotalBet());
    const std::string coins = std::to_string(bet) + " x 5 = " + std::to_string(5 * bet);
    // The counter moves on with the next text: it still shows 1 beside the first award, 4 beside
    // the second and 6 beside the coins.
    EXPECT_EQ(seen, ", 1; 3 x Free Spins, 1; 2 x Free Spins, 4; " + coins + ", 6; ");
    EXPECT_TRUE(game->isStopped);
}

namespace {

struct ZideduvazUdurozBonus : BonusStage {
    ZideduvazUdurozBonus() {
        writeLayout("controller.ccbi",
                    "Node\n  size 1136 640\n  Node 1\n  Node 2\n  Node 3\n  Node 4\n  Node 5\nend\n");
        writeLayout("hud.ccbi", "Node\n  Label 1\n    font Arial\n  Label 2\n    font Arial\nend\n");
        // One layout serves the welcome page, the last popup and both stages, which is why the
        // same menu path "1" fits them all.
        writeLayout("items.ccbi", "Node\n  Menu 1\n    MenuItem 1\n    MenuItem 2\n    MenuItem 3\nend\n");
        // Containers 4 and 5 are the two stages, and step 0 of the decided bonus is played on the
        // first, step 1 on the second.
        writeSettings(R"({"CCBFileNamesForLayers": {"TransitionController": "controller.ccbi",
                "PermanentHUD": "hud.ccbi", "WelcomePopup": "items.ccbi", "CongratulationsPopup": "items.ccbi",
                "Stages": "items.ccbi"},
            "TagPathsForLayerContainers": {"PermanentHUD": "1", "WelcomePopup": "2", "CongratulationsPopup": "3",
                "Stages": ["4", "5"]},
            "TagPathsForMenusInLayers": {"WelcomePopup": "1", "CongratulationsPopup": "1", "Stages": "1"},
            "WinLabelTagPath": "1", "LivesLabelTagPath": "2", "MaxStagesNumber": "2",
            "StageIndicesForBonusSteps": ["0", "1"]})");
    }
    // Takes the item by its place among the menu's children, counted from 0, not by its tag; then
    // 0.4 seconds pass for the game to react.
    void press(ZideduvazUdurozBonusSceneLayer* bonus, MultiStrikeBonusLayerType type, int stage, unsigned item) {
        bonus->getSpecificMenu(type, stage)->getChildren()->at<engine::MenuItem>(item)->activate();
        step(0.1f, 4);
    }
    using Type = MultiStrikeBonusLayerType;
};

}  // namespace

TEST_F(ZideduvazUdurozBonus, takesItsArrowsToTheTargetsAndPaysTheBetForEachHit) {
    // Options are dealt in their listed order, whichever item is pressed: the second item of the
    // first stage still brings the 2, not the 7. Those 2 arrows are used up by the 5 and the bonus
    // multiplier, so the 9 is not reached.
    auto* bonus = open<ZideduvazUdurozBonusSceneLayer>(
        {{{{"Selection", 2}, {"Selection", 7}}}, {{{"Multiplier", 5}, {"BonusMultiplier", 3}, {"Multiplier", 9}}}});
    ASSERT_TRUE(bonus);
    press(bonus, Type::WelcomePopup, 0, 0);
    press(bonus, Type::Stages, 0, 1);
    EXPECT_EQ(text(bonus->getLivesLabel()), "2");
    press(bonus, Type::Stages, 1, 2);
    EXPECT_FALSE(bonus->getSpecificMenu(Type::Stages, 1)->getChildren()->at<engine::Node>(2)->isVisible());
    EXPECT_EQ(text(bonus->getWinLabel()), "5");
    press(bonus, Type::Stages, 1, 0);
    EXPECT_EQ(bonus->getAccumulatedMultiplier(), 3);
    press(bonus, Type::CongratulationsPopup, 0, 0);
    // The bet of 2 is paid five times; the bonus multiplier of 3 is kept apart and does not raise
    // this amount.
    EXPECT_EQ(game->win, 5 * 2);
}
