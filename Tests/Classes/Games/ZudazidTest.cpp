/*
 * Plays whole rounds of a game on a three by three board and looks at which cells it reports and
 * which pictures it leaves. The fixture merges a small configuration into the settings and
 * registers sprite frames before a test hosts the game. A board written as a string becomes the
 * server's answer in JSON, which is handed over while the spin is waiting for it. Both tests keep
 * one hosted game for their whole table, so every row also checks that the round before left
 * nothing behind.
 */
#include "Classes/Games/Zudazid/ZudazidSceneLayer.h"

#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Tests/Classes/Play/HostedGame.h"

namespace {

/// Three reels of three rows. The chieftain fills the first one.
struct Zudazid : HostedGame {
    struct Game : ZudazidSceneLayer {
        bool shouldCreateTopInfoBarLayer() const override { return false; }
    };

    Zudazid() {
        const auto* game = CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"game prefix": "",
            "Line drawer": {"amount of reels": "3", "amount of visible rows": "3", "amount of lines": "1"},
            "RoundPreCompletionActions": ["RivivUzEdovedo"], "MatrixStateTransitionActions": ["NextMatrixState", "Respin"],
            "Features": {"FeatureTriggerIconNames": ["maiden", "chieftain", "warrior"]},
            "SlotMachine": {"IconNames": ["a", "b", "chieftain", "WildCard", "Bonus", "Scatter"], "IconSize": "{100, 100}",
                "SlotMachineSize": "{300, 300}", "IconBigNames": ["chieftain", "b"], "BigIconSizes": ["2", "3"],
                "BigIconsNameFormat": "%s_%d"}})");
        // The entries are added one by one to the "Game" dictionary that is already there, so its
        // other keys stay.
        for (const auto& entry : *game)
            settings->get<engine::Dictionary>("Game")->setObject(entry.value, entry.key);
        // There are frames for "b" with sizes 2 and 3, but none for a bigger "a".
        for (const char* name : {"a", "b", "b_2", "b_3"})
            engine::SpriteFrameCache::shared().addFrame(engine::SpriteFrame::create(nullptr, {0, 0, 20, 20}),
                                                        std::string(name) + ".png");
    }
    /// Row by row from the top; a "!" marks a symbol.
    static std::string icons(const char* board) {
        // For example "a! b" gives [{"Name": "a", "ToDelete": true}, {"Name": "b", "ToDelete":
        // false}]; the bool isMarked counts as 1 when the "!" is cut off.
        std::string text;
        std::istringstream names(board);
        for (std::string name; names >> name;) {
            const bool isMarked = name.back() == '!';
            text += (text.empty() ? "" : ", ") + (R"({"Name": ")" + name.substr(0, name.size() - isMarked)) +
                    R"(", "ToDelete": )" + (isMarked ? "true}" : "false}");
        }
        return "[" + text + "]";
    }
    // The result can only be given once the spin waits for it, hence the half second and the fatal
    // check. The extra text must start with a comma, as it follows the icons inside the same
    // object.
    void spin(Game* game, const char* board, const std::string& more) {
        game->play();
        play(0.5f);
        ASSERT_TRUE(spins->waiting);
        result(R"({"WinValue": 0, "WinningLines": [], "Icons": )" + icons(board) + more + "}");
        play(20);
        EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled());
    }
};

}  // namespace

TEST_F(Zudazid, cutsWhatTheServerHasMarkedOrAnySymbols) {
    constexpr const char* plain = "chieftain a b chieftain b a chieftain a b";
    constexpr const char* marked = "chieftain a! b chieftain b a! chieftain a b";
    const struct {
        const char *reward, *board, *symbol;
        // The number of cells expected for the symbol. The marked board has two "!", so "WildCard"
        // finds 2; "Bonus" finds 3 only where the chieftain fills a reel.
        int count;
    } cases[] = {{"WildCard", marked, "WildCard", 2}, {"WildCard", plain, "WildCard", 0},
                 {"Bonus", plain, "Bonus", 3},        {"Scatter", plain, "Scatter", 3},
                 {"Wheel", marked, "WildCard", 0},    {"Bonus", "a a b a b a a a b", "Bonus", 0}};
    auto* game = host<Game>();
    for (const auto& [reward, board, symbol, count] : cases) {
        spin(game, board, std::string(R"(, "Data": {"RivivUzEdovedoRewardType": ")") + reward + R"("})");
        const engine::String name(symbol);
        EXPECT_EQ(game->getCoordinates(&name)->count(), count) << reward << " on " << board;
        EXPECT_EQ(game->getCoordinates(LotteryKind::Any)->selectAllWhereFirstIs(0)->count(), 3);
    }
}

/// One picture takes the place of as many equal symbols as there are sizes for, but not of what is cut.
TEST_F(Zudazid, joinsEqualSymbolsOfAReel) {
    // Read the first, fourth and seventh names for the first reel. In the second case they are a,
    // b, b from the top, so the pair is one picture at row 0 and "a" stays at row 2.
    const struct {
        const char* board;
        std::vector<int> rows;  // from the lowest one, of the first reel's pictures
    } cases[] = {{"b a a b a a b a a", {0}},
                 {"a a a b a a b a a", {0, 2}},
                 {"b a a b a a a a a", {0, 1}},
                 {"b a a b! a a b a a", {0, 1, 2}},
                 {"a a a a a a a a a", {0, 1, 2}}};
    auto* game = host<Game>();
    for (const auto& [board, rows] : cases) {
        spin(game, board, "");
        std::vector<int> seen;
        // A cell covered by a bigger picture has no display frame of its own.
        for (int row = 0; row < 3; ++row)
            if (game->getIcon(0, row)->getDisplayFrame())
                seen.push_back(row);
        EXPECT_EQ(seen, rows) << board;
    }
}
