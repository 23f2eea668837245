/*
 * Checks how a board of three by three pairs its melon cells into melons two cells high, and what
 * a falling melon squashes. show() spins once, answers with a board drawn as text and waits until
 * the reels rest; then the tests read the marks of a reel or let the melon fall. Text runs from
 * the top row down, while the game counts rows from the bottom, so results look upside down beside
 * the drawings.
 */
#include "Classes/Games/ZivovAdoviva/ZivovAdovivaSceneLayer.h"

#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Tests/Classes/Play/HostedGame.h"

namespace {

/// Three reels of three rows.
struct ZivovAdoviva : HostedGame {
    struct Game : ZivovAdovivaSceneLayer {
        bool shouldCreateTopInfoBarLayer() const override { return false; }
        // Row 0 comes first, which is the lowest row of the board.
        std::vector<int> marksOf(int reel) const {
            return {getIconMask(reel, 0), getIconMask(reel, 1), getIconMask(reel, 2)};
        }
    };

    ZivovAdoviva() {
        const auto* game = CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"game prefix": "",
            "Line drawer": {"amount of reels": "3", "amount of visible rows": "3", "amount of lines": "5"},
            "SlotMachine": {"IconNames": ["a", "melon"], "HighIconNames": ["melon"], "HighIconName": "melon",
                "IconSize": "{100, 100}", "SlotMachineSize": "{300, 300}"}})");
        for (const auto& entry : *game)
            settings->get<engine::Dictionary>("Game")->setObject(entry.value, entry.key);
    }

    /// Each letter is a symbol, row by row from the top: m is a melon, and M one that is told more of.
    Game* show(const std::string& symbols, const std::string& melon = "") {
        // The spin has to be asked for before it can be answered; the 12 seconds after the answer
        // let the reels come to rest.
        auto* game = host<Game>();
        game->play();
        play(0.5f);
        std::string icons;
        // The extra text goes right behind the name inside the same object, so it has to begin
        // with a comma. Any letter but a becomes a melon.
        for (const char symbol : symbols)
            icons += std::string(icons.empty() ? "" : ", ") + R"({"Name": ")" + (symbol == 'a' ? "a" : "melon") + '"' +
                     (symbol == 'M' ? melon : "") + "}";
        result(R"({"WinValue": 0, "WinningLines": [], "Icons": [)" + icons + "]}");
        play(12);
        return game;
    }
    /// What a melon that falls to the right squashes in the lowest row.
    std::vector<bool> getSquashed(const std::string& symbols) {
        auto* game =
            show(symbols, R"(, "ToDelete": true, "Data": {"IconFalled": true, "FallingIconOrientation": "Right"})");
        game->checkWatermelonAnimation();
        // Looks just after the delay has run out, when the squashed icons have been hidden.
        play(game->getClearIconDelay() + 0.1f);
        std::vector<bool> squashed;
        // Hidden means squashed; the first entry is the left reel.
        for (int reel = 0; reel < 3; ++reel)
            squashed.push_back(!game->getContainerNode(reel, 0)->isVisible());
        return squashed;
    }
};

}  // namespace

TEST_F(ZivovAdoviva, findsTheFootOfEachMelon) {
    using Marks = std::vector<int>;
    const auto* game = show(
        "amm"
        "mam"
        "mam");
    constexpr int below = Game::HiddenByLower;
    // Pairs are made from the bottom: a 1 marks the foot of a melon and the cell above it is
    // hidden by that foot. The outer parentheses keep the macro from splitting the list at its
    // commas.
    EXPECT_EQ(game->marksOf(0), (Marks{1, below, Game::Nothing}));
    EXPECT_EQ(game->marksOf(1), (Marks{Game::Nothing, Game::Nothing, 1}));
    // Three melon cells make one whole melon in the two lower rows and the foot of another, whose
    // upper half is beyond the board.
    EXPECT_EQ(game->marksOf(2), (Marks{1, below, 1}));
}

TEST_F(ZivovAdoviva, hasTheUpperMelonWholeWhenThatGoes) {
    const auto* game = show(
        "aaM"
        "aam"
        "aam",
        R"(, "ToDelete": true)");
    // Counting from the bottom would give 1, hidden, 1. The top cell is to be deleted, so its
    // melon has to be whole: it takes the two upper rows, and the lowest cell belongs to a melon
    // of its own.
    EXPECT_EQ(game->marksOf(2), (std::vector<int>{1, 1, Game::HiddenByLower}));
}

TEST_F(ZivovAdoviva, squashesWhatAMelonFallsUpon) {
    // The melon covers the two upper rows of the middle reel. Falling to the right, it lies across
    // the middle and right reels of the lowest row.
    const auto squashed = getSquashed(
        "ama"
        "aMa"
        "aaa");
    EXPECT_EQ(squashed, (std::vector{false, true, true}));
}

TEST_F(ZivovAdoviva, squashesNothingWhenAMelonLeavesTheBoard) {
    // The same fall from the right reel ends outside, so even the icon right under the melon
    // stays.
    const auto squashed = getSquashed(
        "aam"
        "aaM"
        "aaa");
    EXPECT_EQ(squashed, (std::vector{false, false, false}));
}
