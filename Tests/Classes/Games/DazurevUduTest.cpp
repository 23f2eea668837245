/*
 * Sends one slot game of four reels and one row through rounds with handwritten results and reads
 * back its labels and cells. The fixture puts layout and settings in place before a test hosts the
 * game. After that, spinFor presses spin, answers the waiting request and lets time run until the
 * reels stand. The spins of a test share one game, so what a round leaves on the screen is part of
 * what the next one is checked against.
 */
#include "Classes/Games/DazurevUdu/DazurevUduSceneLayer.h"

#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Tests/Classes/Play/HostedGame.h"

using engine::Node;

namespace {

/// Three reels of one row, and the egg with its two labels.
struct DazurevUdu : HostedGame {
    struct Game : DazurevUduSceneLayer {
        bool shouldCreateTopInfoBarLayer() const override { return false; }
    };

    DazurevUdu() {
        writeForeground(R"(    Node 1
      Label 1
        font Arial
      Label 2
        font Arial
)");
        const auto* game = CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"game prefix": "DazurevUdu",
            "Line drawer": {"amount of reels": "4", "amount of visible rows": "1"},
            "RoundPreCompletionActions": ["ExplodingWildAndScatterIconsAnimation"],
            "SlotMachine": {"IconNames": ["DazurevUduIcon1", "DazurevUduIconEgg"], "IconSize": "{100, 100}",
                "SlotMachineSize": "{400, 100}", "ExtraReelMultiplierCCB": "1",
                "ExtraReelMultiplierLabelTagPath": "1", "ExtraReelWinMultiplierLabelTagPath": "2"}})");
        // Entries go one by one into the dictionary that the base fixture already holds, so its
        // other keys stay. A key that both have is replaced whole.
        for (const auto& entry : *game)
            settings->get<engine::Dictionary>("Game")->setObject(entry.value, entry.key);
    }
    /// From the press of spin until the reels stand.
    void spinFor(Game* game, const std::string& middleSymbol, const std::string& more) {
        // A failed ASSERT below leaves just this helper, and the test that called it goes on.
        game->play();
        play(0.5f);
        ASSERT_TRUE(spins->waiting);
        // One name per reel from the left, so middleSymbol lands on reel 1. The text in more
        // stands between a comma and the closing brace, so it has to be bare JSON members, at
        // least one.
        result(R"({"Icons": [{"Name": "DazurevUduIcon1"}, {"Name": ")" + middleSymbol +
               R"("}, {"Name": "DazurevUduIcon1"}, {"Name": "DazurevUduIconEgg"}], )" + more + "}");
        play(6);
    }
    /// Whether the player sees what is in the cell.
    static bool isShown(const Game* game, int reel) {
        // The last child of the cell decides, and an empty cell counts as not shown.
        const auto symbols = game->getContainerNode(reel, 0)->getChildren()->all<Node>();
        return !symbols.empty() && symbols.back()->isVisible();
    }
    static std::string labels(const Game* game) {
        return std::string(game->getExtraReelMultiplierLabel()->getString()) + "|" +
               game->getExtraReelWinMultiplierLabel()->getString();
    }
};

}  // namespace

TEST_F(DazurevUdu, hatchesAMultiplierForAWinOrForNothing) {
    auto* game = host<Game>();
    struct {
        const char *result, *labels;
    } cases[] = {{R"("RoundMultiplier": 1, "WinValue": 20)", "|"},
                 {R"("RoundMultiplier": 3, "WinValue": 0)", "X3|"},
                 {R"("RoundMultiplier": 5, "WinValue": 20)", "X3|X5"}};
    // The first label outlasts its round: the second case sets X3, and the third, with 5 and a
    // win, writes X5 into the second label beside the old X3.
    for (const auto& [result, expected] : cases) {
        spinFor(game, "DazurevUduIcon1", result);
        EXPECT_EQ(labels(game), expected) << result;
    }
    // Emptied by hand, so that an X5 brought back by the cancelled round would show.
    game->getExtraReelWinMultiplierLabel()->setString("");
    game->play();
    play(0.5f);
    game->onCancel();
    play(3);
    EXPECT_EQ(labels(game), "X3|") << "a round without a result brings nothing of the one before";
}

TEST_F(DazurevUdu, hidesWildAndScatterSymbolsInEggs) {
    auto* game = host<Game>();
    const auto* opened = game->getLotteryAppearedAnimationLayer();
    for (const char* symbol : {"DazurevUduWildCard", "DazurevUduScatter"}) {
        spinFor(game, symbol, R"("RoundMultiplier": 1, "WinValue": 0)");
        EXPECT_TRUE(isShown(game, 0));
        EXPECT_FALSE(isShown(game, 1)) << "the symbol lies over its egg";
        EXPECT_EQ(opened->getChildrenCount(), 2) << symbol;
    }
    // The same game must recover with a plain symbol: the cell is visible again and the layer has
    // let go of its two children.
    spinFor(game, "DazurevUduIcon1", R"("RoundMultiplier": 1, "WinValue": 0)");
    EXPECT_TRUE(isShown(game, 1));
    EXPECT_EQ(opened->getChildrenCount(), 0);
}
