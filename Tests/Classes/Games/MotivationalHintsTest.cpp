/*
 * Checks that drawn texts do not repeat too early, that a win sounds like its best line and that
 * scatters sound with rising numbers. DrawnTexts is tried on its own. The other two tests host a
 * game whose subclass takes the tier from the first letter of the pay rule and records the word
 * chosen for the sound.
 */
#include "Classes/Games/Shared/MotivationalHintsSceneLayer.h"

#include <set>

#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Tests/Classes/Play/HostedGame.h"

TEST(DrawnTexts, comeOnceBeforeAnyComesAgain) {
    for (int game = 0; game < 20; ++game) {
        DrawnTexts hints({"a", "b", "c", "d"});
        std::string last;
        for (int pass = 0; pass < 3; ++pass) {
            std::set<std::string> seen;
            // The first pass draws all four texts, the later ones three, which lets the text that
            // came last sit out.
            for (int draw = pass == 0 ? 0 : 1; draw < 4; ++draw) {
                const auto hint = hints.draw();
                EXPECT_NE(hint, last);
                EXPECT_TRUE(seen.insert(hint).second) << hint;
                last = hint;
            }
        }
    }
    // A single text has to repeat itself, and without texts the draw is empty.
    DrawnTexts single({"a"});
    EXPECT_EQ(single.draw() + single.draw(), "aa");
    EXPECT_EQ(DrawnTexts().draw(), "");
}

namespace {

/// Pay rules begin with their tier.
struct HintingGame : HostedGame {
    struct Game : MotivationalHintsSceneLayer {
        bool shouldCreateTopInfoBarLayer() const override { return false; }
        Tier getTier(const WinningLine* line) const override {
            const char tier = line->getPayRule()->getText()[0];
            // Any other letter counts as low, so "L1" needs no case of its own.
            return tier == 'B' ? Tier::Best : tier == 'H' ? Tier::High : tier == 'M' ? Tier::Medium : Tier::Low;
        }
        std::string getWinSoundWord(const WinningLine* highest) const override {
            // Keeps the line that was picked together with the word of the base class, as in "M2
            // Medium".
            word = highest->getPayRule()->getText() + " " + MotivationalHintsSceneLayer::getWinSoundWord(highest);
            return word;
        }
        mutable std::string word;
    };
    HintingGame() {
        const auto* game = CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"game prefix": "",
            "Audio": {"sound for icon win": "%s.wav"}, "SlotMachine": {"IconNames": ["a", "b"],
                "IconSize": "{100, 100}", "SlotMachineSize": "{500, 300}", "DefaultShouldAnimateAllLines": "true"}})");
        for (const auto& entry : *game)
            settings->get<engine::Dictionary>("Game")->setObject(entry.value, entry.key);
    }
};

}  // namespace

// Among equal lines the last is taken, M2 or L2, but among the best ones the first, B1, whose word
// is the pay rule itself and not the name of a tier. All lines win the same 5, so only the tier
// can decide.
TEST_F(HintingGame, soundsLikeItsBestLine) {
    const std::pair<std::vector<const char*>, const char*> cases[] = {
        {{"L1", "M1", "M2", "L2"}, "M2 Medium"}, {{"H1", "B1", "B2"}, "B1 B1"}, {{"L1", "L2"}, "L2 Low"}};
    auto* game = host<Game>();
    for (const auto& [rules, expected] : cases) {
        std::string lines;
        for (const char* rule : rules)
            lines += std::string(lines.empty() ? "" : ",") + R"({"LineIndex": 1, "SequenceCounter": 3, "WinValue": 5,
                "PayRule": ")" +
                     rule + R"("})";
        game->play();
        play(0.5f);
        ASSERT_TRUE(spins->waiting);
        std::string icons = R"({"Name": "a"})";
        // Five reels of three cells need 15 icons; the first stands before the loop, so that the
        // commas fit.
        for (int icon = 1; icon < 15; ++icon)
            icons += R"(,{"Name": "a"})";
        result(R"({"WinValue": 5, "Icons": [)" + icons + R"(], "WinningLines": [)" + lines + "]}");
        play(4);
        EXPECT_EQ(game->word, expected);
    }
}

TEST_F(HintingGame, letsScattersSoundHigherAndHigher) {
    // Numbers stop at 3. A first scatter on reel 3, with one reel to come, gets 0, and so does the
    // next; one that begins on reel 1 goes on counting, even if the second lands on reel 4.
    const std::pair<std::vector<int>, const char*> cases[] = {
        {{0, 1, 2, 3, 4}, "12333"}, {{2, 3, 4}, "123"}, {{3, 4}, "00"}, {{1, 4}, "12"}};
    auto* game = host<Game>();
    for (const auto& [reels, expected] : cases) {
        // Begins the count again; otherwise a case would go on from the one before.
        game->willStartNewRound();
        std::string numbers;
        for (const int reel : reels)
            numbers += std::to_string(game->takeScatterSoundNumber(reel));
        EXPECT_EQ(numbers, expected);
    }
}
