/*
 * Plays whole rounds of a hosted game whose JSON settings name the actions to run, and checks when
 * they run and what they see. A test sets the action lists, hosts the game and then feeds it a
 * server result with one or two boards. The actions of Game write the shown win and symbols into
 * noted, which gives the test a record of the moments between the boards. Once the round is over,
 * the interface has to be enabled again.
 */
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"
#include "Tests/Classes/Play/HostedGame.h"

using engine::String;

namespace {

/// Results of two boards, of three reels and two rows.
struct ActionsOfARound : HostedGame {
    struct Game : ConfigurableSlotMachineBasedSceneLayer {
        bool shouldCreateTopInfoBarLayer() const override { return false; }
        std::string getWin() {
            const auto* field =
                NodeUtils::findRecursively(this, [](const engine::Node* node) { return node->getTag() == 12; });
            return engine::cast<const engine::Label>(field)->getString();
        }
        std::string getSymbols() const {
            std::string names;
            // Row 0 is the lowest, so counting down gives the upper row first, in the order in
            // which board() lists its symbols: "aaabbb" is aaa above bbb.
            for (int row = 1; row >= 0; --row)
                for (int reel = 0; reel < 3; ++reel)
                    names += getIconNameByTag(getContainerNode(reel, row)->getTag())->getText();
            return names;
        }
        // The sprite has no image. Its tag is all that getSymbols needs to find the name again.
        engine::Sprite* getIcon(const String* name, const String*, bool, float) override {
            auto* icon = engine::Sprite::create();
            icon->setTag(getIconTag(name));
            return icon;
        }
        ::RoundActions getRoundActions() override {
            // An action returns how many seconds it takes. With untilFinished the round waits
            // until finishRoundAction is called with the name of the action.
            return {{"Note",
                     [this] {
                         noted += getWin() + " " + getSymbols() + ", ";
                         return 0.1f;
                     }},
                    {"Burn",
                     [this] {
                         getSlotMachineLayer()->removeContainerNode(1, 0);
                         return 0.1f;
                     }},
                    {"Wait", [] { return 2.0f; }},
                    {"Open", [] { return untilFinished; }}};
        }
        std::string noted;
    };

    ActionsOfARound() {
        configure({"WinningAnimation", "ActivateUI"});
        set(R"({"game prefix": "", "Line drawer": {"amount of reels": "3", "amount of visible rows": "2"},
            "SlotMachine": {"SlotMachineSize": "{300, 200}", "IconSize": "{100, 100}", "IconNames": ["a", "b", "c"]}})");
    }
    // Replaces whole entries of the game's settings by their key and leaves the others. The tests
    // call it before host, so that the game starts with them.
    void set(const std::string& json) {
        for (const auto& entry : *CCJSONConverter::sharedConverter()->dictionaryFrom(json))
            settings->get<engine::Dictionary>("Game")->setObject(entry.value, entry.key);
    }
    static std::string board(const std::string& symbols, const std::string& lines) {
        std::string icons;
        for (const char symbol : symbols)
            icons += std::string(icons.empty() ? "" : ",") + R"({"Name": ")" + symbol + R"("})";
        return R"({"Icons": [)" + icons + R"(], "WinningLines": [)" + lines + "]}";
    }
    // The win is text that goes into the JSON as it is, which allows fractions such as 100.7.
    static std::string line(int number, const char* win) {
        return R"({"LineIndex": )" + std::to_string(number) + R"(, "SequenceCounter": 3, "WinValue": )" + win + "}";
    }
    void spin(Game* game, const std::string& boards) {
        ASSERT_TRUE(game->getGameplayEngine()->attemptNewRound(nullptr));
        // The reels turn for half a second before the answer arrives. Its own list of icons is
        // empty, as the symbols come from the boards.
        play(0.5f);
        result(R"({"WinValue": 400, "Icons": [], "MatrixStates": [)" + boards + "]}");
    }
};

}  // namespace

TEST_F(ActionsOfARound, countTheLinesOfEachBoardOnce) {
    set(R"({"MatrixStateCompletionActions": ["UpdateWinValue", "Wait", "UpdateWinValue", "Wait", "Note"],
            "MatrixStateTransitionActions": ["NextMatrixState"]})");
    auto* game = host<Game>();
    // The second round has to give the same numbers, so the sums of the first must not carry over.
    for (int round = 0; round < 2; ++round) {
        game->noted.clear();
        spin(game, board("aaabbb", line(1, "100.7") + "," + line(2, "20.9") + "," + line(-1, "250")) + "," +
                       board("aaabbb", line(1, "30")));
        play(16);
        // Fractions are cut line by line: 100 + 20 makes 120, while 100.7 + 20.9 would have given
        // 121. UpdateWinValue runs twice on each board, yet the second board adds its 30 only
        // once. The 250 of line -1 is missing until the end of the round shows 400.
        EXPECT_EQ(game->noted, "120 aaabbb, 150 aaabbb, ");
        EXPECT_EQ(game->getWin(), "400") << "that of the line with a negative number, too";
        EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled());
    }
}

TEST_F(ActionsOfARound, letTheNextBoardFallIntoTheGaps) {
    set(R"({"MatrixStateCompletionActions": ["Note"], "MatrixStateTransitionActions": ["Burn", "NextMatrixState", "Refill"]})");
    auto* game = host<Game>();
    // Burn removes the lower b of the middle reel. The a above it drops and c comes in on top, so
    // that column turns from a over b into c over a, while the outer reels stay the same.
    // NextMatrixState has to come before Refill, which takes its symbols from the new board.
    spin(game, board("aaabbb", "") + "," + board("acabab", ""));
    play(12);
    EXPECT_EQ(game->noted, "0 aaabbb, 0 acabab, ");
    EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled());
}

TEST_F(ActionsOfARound, waitForWhoeverFinishesThemHimself) {
    set(R"({"RoundPreCompletionActions": ["Open"]})");
    auto* game = host<Game>();
    spin(game, board("aaabbb", ""));
    play(5);
    EXPECT_FALSE(game->getGameplayEngine()->isUIEnabled());
    // These are new objects, so an action is found by the text of its name. A name that isn't
    // running changes nothing.
    const String other("Note"), open("Open");
    game->finishRoundAction(&other);
    EXPECT_TRUE(game->hasActionInProgress());
    game->finishRoundAction(&open);
    play(1);
    EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled());
}

TEST_F(ActionsOfARound, showKissesInsteadOfDrawingThem) {
    struct Kissing : Game {
        bool hasKisses() const override { return true; }
        float showKisses(const std::vector<WinningLine*>& kisses) override {
            for (const auto& [reel, row] : *getKissCells(kisses.at(0)))
                noted += std::to_string(reel) + "," + std::to_string(row) + " ";
            noted += std::to_string(getWinningLines()->count());
            return 1;
        }
    };
    set(R"({"MatrixStateCompletionActions": ["AnimateKiss"]})");
    auto* game = host<Kissing>();
    // Coordinates count the cells from the top left, three to a row: 0 is reel 0 in the upper row
    // 1, and 5 is reel 2 in the lower row 0. 17 and -2 are off the board and get skipped. The
    // final 1 in noted shows that the kiss isn't among the winning lines.
    const std::string kiss = R"({"LineIndex": -1, "WinValue": 50, "LineCoords": [0, 5, 17, -2]})";
    spin(game, board("aaabbb", line(1, "100") + "," + kiss));
    play(5);
    EXPECT_EQ(game->noted, "0,1 2,0 1");
    EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled());
}
