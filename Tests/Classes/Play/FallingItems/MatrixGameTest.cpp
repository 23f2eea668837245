/*
 * Plays rounds of a game on a field of three by three, where items that have won go away and
 * others fall into their places. A test writes each state of the field as nine letters, spin()
 * sends them as the server's result, and the time is moved on while Letters notes which animations
 * are asked for. board() then tells what really stands in its place. The checks depend on the time
 * between them, as each part of a win takes a second and the field turns for a while before the
 * result counts.
 */
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Play/FallingItems/MatrixWinsSceneLayer.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Tests/Classes/Play/HostedGame.h"

using engine::SpriteFrameCache;
using engine::String;

namespace {

struct Item : MatrixItemSprite {
    static Item* create(String* name, const engine::Size& size) { return make<Item>(name, size); }
};

/// Three columns and three rows of letters, which need a second for each part of a win.
struct Letters : MatrixWinsSceneLayer {
    bool shouldCreateTopInfoBarLayer() const override { return false; }
    MatrixItemSprite* createItemSpriteWithName(String* name, const engine::Size& size) override {
        return Item::create(name, size);
    }
    engine::Size getItemsCellSizeFromGameField(const engine::Sprite*) const override { return {10, 10}; }
    engine::Point getItemsStartPointFromGameField(const engine::Sprite*, const engine::Size&) const override {
        return {};
    }

    // The item is gone after 0.9 seconds, just before the second that is returned is over, so it
    // has left the field by the time the next part begins.
    float go(const char* step, engine::Node* item) {
        heard += step;
        removeLater(item, 0.9f);
        return 1;
    }
    // Updates the win that is shown, and takes no time itself, so the items of the line are noted
    // together with it.
    float showLineWin(WinningLine* line, int, const WonItem&) override {
        heard += " line" + std::to_string(line->getLineIndex());
        winUpdateStep(line);
        return 0;
    }
    float showItemWin(const WonItem& won) override { return go(" won", won.item); }
    float animateWildItem(MatrixItemSprite* item, int) override { return go(" wild", item); }
    float animateBonusItem(const SpecialItem& bonus) override { return go(" bonus", bonus.item); }
    float animateScatterItem(const SpecialItem& scatter) override { return go(" scatter", scatter.item); }

    /// What stands where it should, row by row.
    std::string board() const {
        // A dot stands for a cell whose item is missing, faded or still on its way. Otherwise it
        // is the first letter of the name, so a wild card is W and a letter stays small. The
        // lowest row comes last.
        std::string names;
        for (int cell = 0; cell < getCellsCount(); ++cell) {
            const auto* item = getItem(cell);
            const bool isThere = item && item->getOpacity() == 255 && item->getPosition() == getCellPosition(cell);
            names += isThere ? item->getName()->getText()[0] : '.';
            names += cell % 3 == 2 ? " " : "";
        }
        return names;
    }
    std::string heard;
};

/// Wild cards draw their neighbours in.
struct Whirls : Letters {
    const Suction* getWildCardSuction() const override {
        // Static, because the caller gets a pointer that has to outlive this call.
        static constexpr Suction suction{.delay = 0.2f, .duration = 0.3f};
        return &suction;
    }
    void willDrawIn(MatrixItemSprite*) override { heard += " drawn"; }
    // Counts the items that hang directly on the layer, where those being drawn in and the wild
    // cards are while they are animated.
    int countItemsAbove() const { return static_cast<int>(getChildren()->all<MatrixItemSprite>().size()); }
};

struct MatrixGame : HostedGame {
    MatrixGame() {
        folder.write("wheel.ccbi", R"(Node
  size 960 640
  Node
    size 960 640
    Sprite 566
      size 30 30
  Node
    size 960 640
    Menu 1
    Label 12
      font Arial
end
)");
        // Each item needs a frame under its name; the frames have no texture, so no image files
        // are needed.
        for (const char* name : {"a", "b", "c", "WildCard", "Scatter", "Bonus"})
            SpriteFrameCache::shared().addFrame(engine::SpriteFrame::create(nullptr, {0, 0, 10, 10}),
                                                std::string(name) + ".png");
        settings->get<engine::Dictionary>("Game")->setObject(CCJSONConverter::sharedConverter()->dictionaryFrom(R"({
            "number of rows on game field": "3", "number of columns on game field": "3",
            "item names for randomizing": ["a", "b", "c", "WildCard", "Scatter", "Bonus"]})"),
                                                             "Matrix");
    }
    // The cache is shared by the whole process, so the frames would otherwise stay there for other
    // tests.
    ~MatrixGame() override { SpriteFrameCache::shared().removeAllFrames(); }

    /// Letters in capitals go.
    static std::string state(const std::string& board, const std::string& lines) {
        std::string icons;
        // The letter w is a wild card, s a scatter and x a bonus, since b is already a plain
        // letter. "Aw" gives an "a" that goes and a wild card that stays.
        for (const char letter : board) {
            const char small = static_cast<char>(std::tolower(letter));
            const std::string name = small == 'w'   ? "WildCard"
                                     : small == 's' ? "Scatter"
                                     : small == 'x' ? "Bonus"
                                                    : std::string(1, small);
            icons += (icons.empty() ? "" : ",") + (R"({"Name": ")" + name + R"(", "ToDelete": )") +
                     (letter == small ? "false}" : "true}");
        }
        return R"({"Icons": [)" + icons + R"(], "WinningLines": [)" + lines + "]}";
    }
    // Starts at 0 and counts three, so the line covers a whole row or column of this field.
    static std::string line(int index, const std::string& rule, int win) {
        return R"({"LineIndex": )" + std::to_string(index) + R"(, "SequenceStartIndex": 0, "SequenceCounter": 3,
                  "PayRule": ")" +
               rule + R"(", "WinValue": )" + std::to_string(win) + "}";
    }
    // The short wait lies between the start of the round and its result. Each result has a win of
    // 80 and a multiplier of 2, which the checks of the shown win rely on.
    void spin(Letters* game, const std::string& states) const {
        game->getControlBar()->play();
        play(0.1f);
        result(R"({"WinValue": 80, "RoundMultiplier": 2, "MatrixStates": [)" + states + "]}");
    }
};

}  // namespace

TEST_F(MatrixGame, letsItemsFallIntoTheGapsOfThoseThatHaveWon) {
    auto* game = host<Letters>();
    spin(game, state("AAAbcbBCB", line(10, "a", 30)) + "," + state("cbcabcbCb", "") + "," + state("cacabcbbb", ""));
    play(1);
    EXPECT_EQ(game->heard, "") << "the field waits for two seconds, though the result is there";
    play(1.8f);
    EXPECT_EQ(game->board(), "aaa bcb bcb ");
    EXPECT_EQ(game->heard, " line10 won won won");
    play(1);
    EXPECT_EQ(game->heard, " line10 won won won wild wild wild") << "the rest of what has to go";
    // The line's 30 times the multiplier of 2; the whole 80 appears only at the end.
    EXPECT_EQ(text(game->getControlBar(), 12), "60");
    play(2);
    EXPECT_EQ(game->board(), "cbc abc bcb ") << "two rows are new";
    play(3);
    EXPECT_EQ(game->board(), "cac abc bbb ") << "one column has fallen";
    play(3);
    EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled());
    EXPECT_EQ(text(game->getControlBar(), 12), "80") << "with what no line has told";
}

TEST_F(MatrixGame, showsWinsInTheirOrder) {
    auto* game = host<Letters>();
    spin(game, state("AAWBBBSXw", line(9, "b", 5) + "," + line(10, "a", 5)) + "," + state("abcabcabw", ""));
    play(9);
    EXPECT_EQ(game->heard, " line9 won won won line10 won won wild bonus scatter");
    EXPECT_EQ(game->board(), "abc abc abW ");
    EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled());
}

TEST_F(MatrixGame, letsWildCardsDrawInWhatGoesAroundThem) {
    auto* game = host<Whirls>();
    // The wild cards are in the last column, in the two upper rows. The B in the middle is next to
    // them and is drawn in, while the B and the C in the first column are two columns away.
    spin(game, state("BaWbBWCSc", "") + "," + state("abcbbbbac", ""));
    // Small steps stop close to the moment when the win begins, so the times below count from
    // there. The limit of 100 ends the loop after 5 seconds if nothing is heard.
    for (int i = 0; i < 100 && game->heard.empty(); ++i)
        play(0.05f);
    EXPECT_EQ(game->heard, " drawn wild wild wild wild") << "one neighbour, two wild cards, and two items out of reach";
    EXPECT_EQ(game->countItemsAbove(), 3);
    // The delay of 0.2 and the duration of 0.3 seconds are over by now, but the wild cards stay
    // for 0.9.
    play(0.6f);
    EXPECT_EQ(game->countItemsAbove(), 2) << "the neighbour is gone";
    play(6);
    EXPECT_EQ(game->heard, " drawn wild wild wild wild scatter");
    EXPECT_EQ(game->countItemsAbove(), 0);
    EXPECT_EQ(game->board(), "abc bbb bac ");
    EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled());
}

TEST_F(MatrixGame, leavesOutLinesThatTheFieldHasNotGot) {
    auto* game = host<Letters>();
    const auto cells = [&](int index, int start, int count) {
        auto* line = WinningLine::create();
        line->setLineIndex(index);
        line->setSequenceStartIndex(start);
        line->setSequenceCounter(count);
        return game->getCells(line);
    };
    using Cells = std::vector<int>;
    EXPECT_EQ(cells(2, 1, 2), Cells({4, 7}));
    EXPECT_EQ(cells(8, 0, 2), Cells({6, 7})) << "the lowest row is the first one";
    // A count that goes past the end is cut: five are asked for from cell 1 on, but the row ends
    // with cell 2.
    EXPECT_EQ(cells(10, 1, 5), Cells({1, 2}));
    for (const int index : {-1, 0, 4, 7, 11})
        EXPECT_EQ(cells(index, 0, 3), Cells()) << index;
}

TEST_F(MatrixGame, playsOnAfterARoundThatHasFailed) {
    auto* game = host<Letters>();
    const auto playAnother = [&] {
        game->onCancel();
        play(1);
        // The letters are random after a failed round, so the check is just that no cell is empty.
        EXPECT_EQ(game->board().find('.'), std::string::npos) << game->board();
        spin(game, state("abcabcabc", ""));
        play(4);
        EXPECT_EQ(game->board(), "abc abc abc ");
        EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled());
    };
    game->getControlBar()->play();
    play(3);
    failSpin();
    playAnother();
    // Three icons for nine cells make the round fail although the server has answered, unlike the
    // first one, where the request itself fails.
    spin(game, state("abc", ""));  // not enough for the field
    play(3);
    EXPECT_FALSE(engine::Director::sharedDirector()->getPopupsQueue()->isEmpty()) << "tells that it has failed";
    playAnother();
}
