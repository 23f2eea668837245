/*
 * Checks when LineDrawer and WiningLineLedDrawer show winning lines, and what they put into the
 * layers they are given. WinScene and LampScene play the game for them: the drawers ask the scene
 * for lines, cells and sprites and fill its layers, while the tests change its fields and read
 * back what is visible. Time is moved by step(). By default a run shows all lines together and
 * then each one alone, and it ends when the scene says that a round is playing.
 */
#include "Classes/Play/SlotMachine/LineDrawer.h"

#include <map>

#include "Classes/Play/SlotMachine/WiningLineLedDrawer.h"
#include "Engine/Actions/IntervalActions.h"
#include "Tests/Engine/Controls/Stage.h"

using engine::Node;
using engine::Sprite;

/// A game of five reels and three rows, where a line's cells are those of its row.
struct WinScene : Node, LineDrawerDataSource, LineDrawerLayerContainer, LineDrawerDelegate {
    SIMPLE_CREATE(WinScene)

    int getLinesCount() const override { return 4; }
    int getReelsCount() const override { return 5; }
    int getVisibleRowsCount() const override { return 3; }
    bool lineDrawerIsRoundPlaying() const override { return playing; }
    engine::Array* getWinningLines() const override { return winningLines; }
    bool isSingleWinningLine() const override { return winningLines->count() == 1; }
    Pairs* getCoordinatesOfIconsToHighlight(const WinningLine* line) const override {
        auto* cells = Pairs::create(5, 3);
        for (int reel = 0; reel < 3; ++reel)
            cells->add(reel, std::abs(line->getLineIndex()) % 3);
        return cells;
    }
    Pairs* getCoordinates(int) const override { return nullptr; }
    Sprite* getLine(const WinningLine* line) override {
        // The drawer has to cope with a line that has no sprite. The default of 0 is the number of
        // no line in these tests.
        if (line->getLineIndex() == missingLine)
            return nullptr;
        // The sprite is kept under the number that was asked for, so shownLines() can tell -3 from
        // 3.
        return lines[line->getLineIndex()] = Sprite::create();
    }
    bool hasSeparateSpritesForNegativeLines() override { return separate; }
    Sprite* lineDrawerGetIcon(const Pairs*, bool) override { return Sprite::create(); }
    Sprite* getFrame(const WinningLine*) override { return Sprite::create(); }
    engine::Point getFramePosition(int reel, int row) override {
        return {100 * static_cast<float>(reel), 100 * static_cast<float>(row)};
    }
    bool showForegroundAnimationForLottery(int) override { return false; }
    engine::Action* lineDrawerGetBlink() override { return engine::DelayTime::create(1); }
    bool allowSkipBlinkingOnSingleWinningLineFeature() override { return staysAlone; }
    bool needToProceedAnimation(int) override { return true; }
    bool needToAnimateAllWinningLinesSimultaneously(int) override { return showsAllLines; }
    bool needToAnimateIconsDuringAllWinningLinesAnimation() override { return false; }
    bool isClearSubstratesEnabled() override { return true; }
    bool isHideMistEnabled() override { return true; }

    Node* lineDrawerGetLineLayer() override { return lineLayer; }
    Node* lineDrawerGetIconLayer() override { return iconLayer; }
    Node* lineDrawerGetFrameLayer() override { return frameLayer; }
    Node* lineDrawerGetMistLayer() override { return mistLayer; }

    void didFinishWinningLinesAnimation() override {}
    void willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) override {
        steps += "all " + std::to_string(iteration) + " (" + std::to_string(cells->count()) + "), ";
    }
    void willAnimateWinningLineWithFrames(int index, int iteration, Pairs*) override {
        steps += "line " + std::to_string(index) + " of " + std::to_string(iteration) + ", ";
    }

    void win(std::initializer_list<int> numbers) {
        winningLines->removeAllObjects();
        for (const int number : numbers) {
            auto* line = WinningLine::create();
            line->setLineIndex(number);
            winningLines->addObject(line);
        }
    }
    /// The numbers of the lines that can be seen.
    std::vector<int> shownLines() const {
        std::vector<int> shown;
        // The map goes by number, so the result is in rising order whatever the order of showing.
        for (const auto& [number, sprite] : lines)
            if (sprite->isVisible())
                shown.push_back(number);
        return shown;
    }

    bool playing = false;
    bool separate = false;
    bool staysAlone = false;
    bool showsAllLines = true;
    int missingLine = 0;
    std::string steps;
    std::map<int, StrongPointer<Sprite>> lines;
    StrongPointer<engine::Array> winningLines = engine::Array::create();
    StrongPointer<Node> lineLayer = Node::create();
    StrongPointer<Node> iconLayer = Node::create();
    StrongPointer<Node> frameLayer = Node::create();
    StrongPointer<Node> mistLayer = Node::create();
};

using Numbers = std::vector<int>;

class LineDrawerTest : public Stage {
protected:
    LineDrawerTest() {
        scene->addChild(game);
        for (Node* layer : {game->lineLayer, game->iconLayer, game->frameLayer, game->mistLayer})
            game->addChild(layer);
    }
    template <class Drawer = LineDrawer>
    StrongPointer<Drawer> open() {
        auto* drawer = Drawer::create();
        drawer->setDataSource(game);
        drawer->setLayerContainer(game);
        drawer->setDelegate(game);
        return drawer;
    }
    StrongPointer<WinScene> game = WinScene::create();
};

TEST_F(LineDrawerTest, showsTheLinesOfTheBetForAMoment) {
    game->missingLine = 2;
    const auto drawer = open();
    EXPECT_EQ(game->shownLines(), Numbers());
    drawer->showLines(3);
    step(1.5f);
    // Asking again starts the time anew: three seconds after the first call the lines are still
    // there, and 2.1 seconds after the second they are gone.
    drawer->showLines(4);
    step(1.5f);
    EXPECT_EQ(game->shownLines(), Numbers({1, 3, 4}));
    step(0.6f);
    EXPECT_EQ(game->shownLines(), Numbers());
}

TEST_F(LineDrawerTest, findsTheSpritesOfLinesThatAreReadFromTheRight) {
    for (const bool separate : {false, true}) {
        game->separate = separate;
        // The second drawer asks for its sprites anew, and those of the first must not count.
        game->lines.clear();
        const auto drawer = open();
        drawer->showLine(-3);
        EXPECT_EQ(game->shownLines(), Numbers({separate ? -3 : 3}));
        // Showing -3 works either way, with the sprite of 3 if need be, but animating it takes a
        // sprite of its own. 5 is beyond the four lines, and 0 is no line.
        EXPECT_EQ(drawer->canAnimateLine(-3), separate);
        EXPECT_FALSE(drawer->canAnimateLine(5));
        EXPECT_FALSE(drawer->canAnimateLine(0));
    }
}

TEST_F(LineDrawerTest, showsAllLinesAndThenEachOneAgainAndAgain) {
    const auto drawer = open();
    game->win({1, 3});
    drawer->runWinningLinesAnimation();
    step(0.1f, 2);
    EXPECT_EQ(game->shownLines(), Numbers({1, 3}));
    // The scene wants no icons while all lines are shown together, so they come with the single
    // lines.
    EXPECT_EQ(game->iconLayer->getChildrenCount(), 0u);
    step(0.1f, 11);
    EXPECT_EQ(game->shownLines(), Numbers({1}));
    EXPECT_EQ(game->iconLayer->getChildrenCount(), 3u);
    EXPECT_EQ(game->frameLayer->getChildrenCount(), 3u);
    // The last of the three frames is for reel 2 and row 1 % 3 = 1, hence 200, 100.
    EXPECT_EQ(game->frameLayer->getChildren()->at<Sprite>(2)->getPosition(), engine::Point(200, 100));
    EXPECT_TRUE(game->mistLayer->isVisible());
    // After 3.8 seconds in all, each of the two lines has had its turn and the second pass has
    // begun, at a little over a second a stage.
    step(0.1f, 25);
    EXPECT_EQ(game->steps, "all 0 (6), line 0 of 0, line 1 of 0, all 1 (6), ");

    // The drawer finds out by itself that a round is playing: it notes no further stage and clears
    // what it has shown.
    game->playing = true;
    step(0.1f, 30);
    EXPECT_EQ(game->steps, "all 0 (6), line 0 of 0, line 1 of 0, all 1 (6), ");
    EXPECT_EQ(game->shownLines(), Numbers());
    EXPECT_EQ(game->frameLayer->getChildrenCount(), 0u);
    EXPECT_FALSE(game->mistLayer->isVisible());
}

TEST_F(LineDrawerTest, canLeaveTheOnlyLineInPlace) {
    game->staysAlone = true;
    const auto drawer = open();
    game->win({2});
    drawer->runWinningLinesAnimation();
    for (int frame = 0; frame < 50; ++frame) {
        step(0.1f);
        // The only line stays in sight from the second frame on and its icons from the fifteenth,
        // without the gaps of blinking.
        if (frame > 0)
            EXPECT_EQ(game->shownLines(), Numbers({2})) << frame;
        if (frame > 13)
            EXPECT_EQ(game->iconLayer->getChildrenCount(), 3u) << frame;
    }
    drawer->stopWinningLineAnimation();
    step(0.1f, 30);
    EXPECT_EQ(game->shownLines(), Numbers());
    EXPECT_EQ(game->iconLayer->getChildrenCount(), 0u);
}

TEST_F(LineDrawerTest, keepsTheMistBetweenItsSteps) {
    // The lines take turns without the stage of all together, and the mist must not flicker in
    // between.
    game->showsAllLines = false;
    const auto drawer = open();
    game->win({1, 3});
    drawer->runWinningLinesAnimation();
    for (int frame = 0; frame < 50; ++frame) {
        step(0.1f);
        EXPECT_TRUE(game->mistLayer->isVisible()) << frame;
    }
}

TEST_F(LineDrawerTest, canLeaveTheLinesOut) {
    const auto drawer = open<LineDrawerNoLinesShown>();
    game->win({1});
    drawer->runWinningLinesAnimation();
    for (int frame = 0; frame < 20; ++frame) {
        step(0.1f);
        EXPECT_EQ(game->shownLines(), Numbers());
    }
    // The frames still come, though the lines don't.
    EXPECT_EQ(game->frameLayer->getChildrenCount(), 3u);
}

// ---- Lamps

struct LampScene : Node, WiningLineLedDrawerDataSource, WiningLineLedDrawerLayerContainer {
    SIMPLE_CREATE(LampScene)

    int getLineLedDrawerReelsCount() override { return 5; }
    int getLineLedDrawerVisibleRowsCount() override { return 3; }
    /// A line's number says which reels it highlights: 14 stands for the reels 1 and 4.
    Pairs* getLineLedDrawerCoordinatesOfIconsToHighlight(const WinningLine* line) override {
        // Both cells are in row 1. A number below ten stands for reel 0 as well: 2 gives the reels
        // 0 and 2.
        auto* cells = Pairs::create(5, 3);
        cells->add(line->getLineIndex() / 10, 1);
        cells->add(line->getLineIndex() % 10, 1);
        return cells;
    }
    float getLineLedDrawerRowPositionY(int row) override { return 10 * static_cast<float>(row); }
    // The position is the column itself, so litColumns() can read it back.
    float getLineLedDrawerColumnPositionX(int column) override { return static_cast<float>(column); }
    bool lineLedDrawerIsRoundPlaying() override { return playing; }
    engine::Array* getLineLedDrawerWinningLines() override { return lines; }
    Node* lineLedDrawerGetStaticLed() override { return Node::create(); }
    Node* lineLedDrawerGetAnimatedLed(Pairs::Pair) override { return Node::create(); }
    float lineLedDrawerGetAnimationDuration() override { return 1; }
    Node* winingLineLedDrawerGetStaticLayer() override { return staticLayer; }
    Node* winingLineLedDrawerGetAnimationLayer() override { return litLayer; }

    Numbers litColumns() const {
        Numbers columns;
        // The columns come in the order of the children, unsorted, so the test also fixes the
        // order of the lamps.
        for (const Node* lamp : litLayer->getChildren()->all<Node>())
            columns.push_back(static_cast<int>(lamp->getPositionX()));
        return columns;
    }

    bool playing = false;
    StrongPointer<engine::Array> lines = engine::Array::create();
    StrongPointer<Node> staticLayer = Node::create();
    StrongPointer<Node> litLayer = Node::create();
};

class WiningLineLedDrawerTest : public Stage {};

TEST_F(WiningLineLedDrawerTest, lightsTheBordersBesideTheWinningCells) {
    const StrongPointer<LampScene> game = LampScene::create();
    const StrongPointer<WiningLineLedDrawer> drawer = WiningLineLedDrawer::create();
    drawer->setDataSource(game);
    drawer->setLayerContainer(game);
    // Five reels have six borders, with a lamp in each of the three rows: 18.
    EXPECT_EQ(game->staticLayer->getChildrenCount(), 18u);

    for (const int number : {2, 24}) {
        auto* line = WinningLine::create();
        line->setLineIndex(number);
        game->lines->addObject(line);
    }
    drawer->runWinningLinesAnimation();
    // Reel 0 lights border 0, reel 4 border 5, and reel 2 both 2 and 3. The two lines share reel
    // 2, whose lamps are there only once.
    EXPECT_EQ(game->litColumns(), Numbers({0, 2, 3, 5}));
    for (int round = 0; round < 2; ++round) {  // all lines together only once
        step(0.1f, round == 0 ? 12 : 11);
        EXPECT_EQ(game->litColumns(), Numbers({0, 2, 3}));
        step(0.1f, 11);
        EXPECT_EQ(game->litColumns(), Numbers({2, 3, 5}));
    }
    game->playing = true;
    step(0.1f, 15);
    EXPECT_EQ(game->litColumns(), Numbers());
}
