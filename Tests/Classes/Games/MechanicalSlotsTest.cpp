/*
 * Hosts a slot machine with printed reel strips and checks the strips, the hiding of a symbol, the
 * cells lit on a winning line and the mood of a figure. The fixture writes settings and layouts,
 * and a test may change the number of cells in a container before it hosts a game. spin() then
 * plays a whole round, from the start to the end of its animations, so that the next one can
 * follow on the same game.
 */
#include "Classes/Games/MechanicalSlots/MechanicalSlotMachineBasedGameSceneLayer.h"
#include "Tests/Classes/Play/HostedGame.h"

using engine::Dictionary;
using engine::Node;
using engine::String;

namespace {

/// Three reels of 100 × 350 points, whose windows show three cells and a half. The figure beside them tells by the name
/// of its timeline what it does.
struct MechanicalSlots : HostedGame {
    struct Game : MechanicalSlotMachineBasedGameSceneLayer {
        bool shouldCreateTopInfoBarLayer() const override { return false; }
        /// Of a reel from the lowest cell up.
        std::string strip(int reel) const {
            // The list holds one reel after the other, so cell 2 of reel 1 with five cells on each
            // reel is at 5 * 1 + 2 = 7.
            std::string names;
            const std::size_t cells = getLotteriesToShowOnReels().size() / static_cast<std::size_t>(getReelsCount());
            for (std::size_t cell = 0; cell < cells; ++cell)
                names +=
                    getLotteriesToShowOnReels()[cells * static_cast<std::size_t>(reel) + cell]->getName()->getText();
            return names;
        }
        std::string figure() const {
            // The tag 4 is that of the layout added to the wheel and of
            // "CustomForegroundAnimationsCCB"; the three must agree.
            const auto* timeline = CCBUtils::getRunningTimeline(getTopAnimationsLayer()->getChildByTag(4));
            return timeline ? timeline->getText() : "";
        }
    };

    // Rows of a line count from the lowest up, so the first line is the middle row and the second
    // rises from the lower left to the upper right.
    MechanicalSlots() {
        set(R"({"game prefix": "", "Line drawer": {"amount of lines": "2", "amount of reels": "3"},
            "Line coordinates": [["0,1", "1,1", "2,1"], ["0,0", "1,1", "2,2"]],
            "SlotMachine": {"IconNames": ["a"], "IconSize": "{90, 90}", "SlotMachineSize": "{300, 350}",
                "Mods": {"Mechanical": {"BlankIconName": "_"}},
                "MechanicalConfiguration": {"AnyWhereSequencePayRuleName": "c",
                    "BuildWinlineWithoutAllIconsInLinePayrules": {"any a": ["a", "A"]},
                    "ForegroundAnimations": {"CustomForegroundAnimationsCCB": "4", "Timelines":
                        {"DefaultTimeline": "rest", "Animation1": "cheer", "Animation3": "nod", "Animation4": "droop"}}}}})");
        auto layout = folder.read("wheel.ccbi");
        // The nodes go in before the closing "end", whose four characters are replaced and written
        // again. Without an "end" in the layout, replace() would throw.
        folder.write("wheel.ccbi", layout.replace(layout.rfind("end\n"), 4, R"(  Node
    size 960 640
  Node
    size 960 640
    Layout 4
      file figure.ccbi
end
)"));
        std::string timelines;
        // The duration is long, so that a timeline is still running when figure() asks for its
        // name.
        for (const char* name : {"rest", "cheer", "nod", "droop"})
            timelines += std::string("  timeline ") + name + "\n    duration 30\n";
        folder.write("figure.ccbi", "Node\n" + timelines + "end\n");
    }
    void set(const std::string& json) {
        auto* game = settings->get<Dictionary>("Game");
        // A top-level entry is replaced as a whole: a new "SlotMachine" must bring its inner
        // settings again.
        for (const auto& entry : *CCJSONConverter::sharedConverter()->dictionaryFrom(json))
            game->setObject(entry.value, entry.key);
    }
    // Changes the dictionary that the constructor has set, and has to come before host() for the
    // game that shall use it.
    void setCells(int ofContainer) {
        auto* machine = settings->get<Dictionary>("Game")->get<Dictionary>("SlotMachine");
        machine->get<Dictionary>("Mods")
            ->get<Dictionary>("Mechanical")
            ->setObject(String::create(std::to_string(ofContainer)), "CellDivisibility");
    }
    /// The symbols row by row from the top.
    void spin(Game* game, const std::string& symbols, double win = 0) {
        // A failed assertion leaves only this helper, and the test goes on after it.
        ASSERT_TRUE(game->getGameplayEngine()->attemptNewRound(nullptr));
        play(0.5f);
        std::string icons;
        for (const char symbol : symbols)
            icons += (icons.empty() ? "" : ",") + std::string(R"({"Name": ")") + symbol + R"("})";
        result(R"({"Icons": [)" + icons + R"(], "WinValue": )" + std::to_string(win) + "}");
        play(4);
    }
};

}  // namespace

// The rows "a_a", "_a_" and "a__" give the first reel a_a, read from below. One cell to a
// container adds one cell at either end: _ a_a _. Two add two below and one above, which makes
// three containers of two; three add a whole container at either end, which makes nine cells.
TEST_F(MechanicalSlots, printBlanksBetweenTheSymbols) {
    const struct {
        int cellsOfContainer;
        std::string strips[3];
        int places[3];  // of the symbol in its container
    } cases[] = {
        {1, {"_a_a_", "a_a_a", "a__a_"}, {0, 0, 0}},
        {2, {"__a_a_", "_a_a_a", "_a__a_"}, {0, 1, 0}},
        {3, {"___a_a___", "__a_a_a__", "__a__a___"}, {0, 1, 0}},
    };
    for (const auto& [cells, strips, places] : cases) {
        setCells(cells);
        auto* game = host<Game>();
        for (int reel = 0; reel < 3; ++reel) {
            // The strips must keep their symbols apart even before a round has been played.
            const std::string strip = game->strip(reel);
            EXPECT_EQ(strip.find("aa"), std::string::npos) << strip << " before the first result";
        }
        spin(game, "a_a_a_a__");
        for (int reel = 0; reel < 3; ++reel) {
            EXPECT_EQ(game->strip(reel), strips[reel]) << cells << ", " << reel;
            EXPECT_EQ(game->getReelDisplacement(reel), places[reel]) << cells << ", " << reel;
        }
        // The second reel spans 100 to 200 and the window is 350 high, so its middle is 150, 175.
        EXPECT_EQ(game->getIconPosition(1, 1), engine::Point(150, 175)) << "the middle of the window";
    }
}

TEST_F(MechanicalSlots, hideTheSymbolOfACell) {
    for (const auto& [cells, expected] : {std::pair(1, "+++-+"), {2, "++-"}, {3, "+-+"}}) {
        setCells(cells);
        auto* game = host<Game>();
        spin(game, "_a_a_a_a_");
        // The upper row is cell 2 of the window. With one cell to a container it lies behind one
        // extra cell, at 1 + 2 = 3; with two, in container (2 + 2) / 2 = 2; with three, in
        // container (3 + 2) / 3 = 1. The whole container is hidden.
        game->setContainerNodeVisible(1, 2, false);
        std::string seen;  // of the middle reel
        for (int row = 0; row < game->getRowsCount(); ++row)
            seen += game->getContainerNode(1, row)->isVisible() ? "+" : "-";
        EXPECT_EQ(seen, expected) << cells;
    }
}

TEST_F(MechanicalSlots, showWhatWinsOnALine) {
    auto* game = host<Game>();
    // From the top the rows are "__A", "ac_" and "c_b". The rising line thus meets c, c and A: "c"
    // lights its two cells, "any a" only the A, and "b", which has no entry of its own in the
    // settings, the whole line.
    spin(game, "__Aac_c_b");
    const struct {
        const char* payRule;
        int line;
        std::vector<Pairs::Pair> cells;
    } cases[] = {
        {"c", 2, {{0, 0}, {1, 1}}}, {"any a", 1, {{0, 1}}}, {"any a", 2, {{2, 2}}}, {"b", 2, {{0, 0}, {1, 1}, {2, 2}}}};
    for (const auto& [payRule, number, cells] : cases) {
        auto* line = WinningLine::create();
        line->setLineIndex(number);
        line->setSequenceCounter(3);
        line->setPayRule(String::create(payRule));
        const auto* shown = game->getCoordinatesOfIconsToHighlight(line);
        EXPECT_EQ(std::vector(shown->begin(), shown->end()), cells) << payRule << " on " << number;
    }
}

TEST_F(MechanicalSlots, haveAFigureThatFeelsWithThePlayer) {
    auto* game = host<Game>();
    const double cost = game->getGameplayEngine()->getRoundCost();
    const struct {
        double win;  // in costs of a round
        std::string reaction;
    } rounds[] = {{0, "rest"},  {0, "rest"},  {0, "droop"}, {0, "droop"}, {2.99, "nod"}, {0, "nod"},   {0, "nod"},
                  {3, "cheer"}, {0, "cheer"}, {1, "nod"},   {5, "cheer"}, {1, "nod"},    {5.01, "nod"}};
    for (int round = 0; const auto& [win, reaction] : rounds) {
        // The result carries coins, so the win in costs is multiplied by what a round costs.
        spin(game, "a_a_a_a_a", win * cost);
        EXPECT_EQ(game->figure(), reaction) << "round " << ++round;
    }
}
