/*
 * Plays rounds with chosen winning lines and scatters on a board of nine cells and checks which
 * sounds the game picks for them. The fixture supplies a format for the line sounds, a sound for
 * lines with a wild card and the list of good symbols. Each case is turned into a server result,
 * played to its end and then compared with what the game reports about its lines, its scatters and
 * the size of the win.
 */
#include "Classes/Games/RavevU3Xmass/RavevU3XmassSceneLayer.h"

#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Tests/Classes/Play/HostedGame.h"

namespace {

/// Nine cells. "high" is a good symbol, and "w" before a line's rule says that a wild card is in it.
struct ChristmasSevens : HostedGame {
    struct Game : RavevU3XmassSceneLayer {
        bool shouldCreateTopInfoBarLayer() const override { return false; }
    };
    ChristmasSevens() {
        const auto* game = CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"game prefix": "777Zivav",
            "Line drawer": {"amount of reels": "3", "amount of lines": "0"},
            "Audio": {"sound for icon win": "%d", "sound for ine with wild icon": "w"},
            "SlotMachine": {"IconNames": ["a"], "HighIconPayRules": ["high"], "SlotMachineSize": "{300, 300}"}})");
        for (const auto& entry : *game)
            settings->get<engine::Dictionary>("Game")->setObject(entry.value, entry.key);
    }
};

}  // namespace

TEST_F(ChristmasSevens, areHeardByWhatTheyHaveWon) {
    // The line format is a bare "%d", so "12" stands for the sounds 1 and 2 of two lines, and a
    // line with a wild card gives "w" instead of a number. Two scatters are silent, while 3, 5 and
    // 8 of them reach the three scatter sounds. The large wins are the cases that contain a "high"
    // line.
    const struct {
        std::vector<std::string> lines;
        int scatters;
        const char* sounds;
        const char* scatterSound;
        bool isLarge;
    } cases[] = {{{"low", "low"}, 2, "12", "", false},
                 {{"low"}, 3, "1", "ravevu3Xmass_sfx_game_iconWin_Scatter_1.wav", false},
                 {{"low", "high", "low"}, 5, "113", "ravevu3Xmass_sfx_game_iconWin_Scatter_2.wav", true},
                 {{"whigh", "high"}, 8, "w2", "ravevu3Xmass_sfx_game_iconWin_Scatter_3.wav", true}};
    auto* game = host<Game>();
    for (const auto& [rules, scatters, sounds, scatterSound, isLarge] : cases) {
        std::string lines, icons;
        for (const std::string& rule : rules) {
            // The flag also counts as 0 or 1 in substr below: "whigh" is sent as "high" with a
            // wild card, and "low" is sent whole. A rule must therefore not begin with a "w" of
            // its own.
            const bool hasWild = rule[0] == 'w';
            lines += std::string(lines.empty() ? "" : ",") + R"({"LineIndex": 1, "SequenceCounter": 3, "WithWild": )" +
                     (hasWild ? "true" : "false") + R"(, "PayRule": ")" + rule.substr(hasWild) + R"("})";
        }
        // Scatters fill the board from its first cell: with 5 of them, cells 0 to 4 are scatters
        // and 5 to 8 are "a".
        for (int icon = 0; icon < 9; ++icon)
            icons += std::string(icon > 0 ? "," : "") + R"({"Name": ")" + (icon < scatters ? "777ZivavScatter" : "a") +
                     R"("})";
        game->play();
        play(0.5f);
        ASSERT_TRUE(spins->waiting);
        result(R"({"WinValue": 0, "Icons": [)" + icons + R"(], "WinningLines": [)" + lines + "]}");
        play(6);
        std::string heard;
        for (const auto* line : game->getWinningLines()->all<WinningLine>())
            heard += game->getSoundOfLine(line)->getText();
        EXPECT_EQ(heard, sounds);
        EXPECT_EQ(game->getSoundScatterAnimation()->getText(), scatterSound);
        EXPECT_EQ(game->hasMultipleInARowWin(), isLarge);
    }
}
