/*
 * Drives a board of three stripes through waiting items, final items and their landing, with time
 * moved on by step(). Game is both data source and delegate: it answers the board's questions with
 * fixed numbers and counts the calls it gets back. The tests compare those counters with what the
 * board says about its own items.
 */
#include "Classes/Play/Boards/FallingItemsBoardLayer.h"
#include "Engine/Base/Array.h"
#include "Tests/Engine/Controls/Stage.h"

namespace {

struct Game : engine::Node, FallingItemsBoardLayerDataSource, FallingItemsBoardLayerDelegate {
    SIMPLE_CREATE(Game)

    bool fallingItemsBoardShouldDropItem(int stripe, bool isStatic) override { return !isStatic || drops[stripe]; }
    float fallingItemsBoardGetItemFallingSpeed(int, bool) override { return 10; }
    float fallingItemsBoardGetItemLandingHeight(int stripe) override { return stripe == 1 ? 80 : 20; }
    void fallingItemsBoardItemStartedFalling(int, engine::Node*, float duration, bool isStatic) override {
        ++(isStatic ? finals : waiting);
        longest = std::max(longest, duration);
    }
    // One digit for each landing, so the length counts them and the text keeps their order.
    void fallingItemsBoardStaticItemFellDown(int stripe, engine::Node*) override { landed += std::to_string(stripe); }
    void fallingItemsBoardAllStaticItemsFellDown(FallingItemsBoardLayer*) override { ++steps; }

    // Looked up for static items only; waiting ones drop in every stripe.
    bool drops[3] = {true, true, true};
    int waiting = 0, finals = 0, steps = 0;
    float longest = 0;
    std::string landed;
};

struct FallingItemsBoard : Stage {
    FallingItemsBoard() {
        board->setContentSize(300, 600);
        board->setDataSource(game);
        board->setDelegate(game);
        scene->addChild(board);
    }
    StrongPointer<Game> game = Game::create();
    StrongPointer<FallingItemsBoardLayer> board = FallingItemsBoardLayer::create(3);
};

}  // namespace

TEST_F(FallingItemsBoard, dropsItemsUntilTheResultIsKnown) {
    board->startDropping(1);
    EXPECT_EQ(game->waiting, 3) << "the first ones come at once";
    // Three came at once, and an interval of 1 adds three more at 1 s and at 2 s, which makes 9.
    step(0.1f, 25);
    EXPECT_EQ(game->waiting, 9);
    EXPECT_TRUE(board->stopDropping());
    EXPECT_EQ(game->finals, 0);
    // Stopping drops nothing by itself: the final items come when the running interval ends, at 3
    // s.
    step(0.1f, 6);
    EXPECT_EQ(game->finals, 3);
    EXPECT_EQ(game->steps, 0);
    step(0.1f, 14);
    EXPECT_EQ(game->landed.size(), 3);
    EXPECT_EQ(game->steps, 1);
    EXPECT_LE(game->longest, 750.0f / 600) << "from 150 above the board at most";
    EXPECT_EQ(game->waiting, 9);
    const auto items = board->getStaticItems();
    EXPECT_EQ(items.at(1)->getPosition(), engine::Point(50, 80));
    EXPECT_EQ(items.at(2)->convertToWorldSpace({0, 0}), engine::Point(250, 20));
    // Stripe 1 lands at 80 and the others at 20, so its layer comes first and is drawn behind
    // them.
    EXPECT_EQ(board->getChildren()->at<engine::Node>(0), board->getStripeLayers()->at<engine::Node>(1))
        << "lower ones stand in front";
}

TEST_F(FallingItemsBoard, replacesTheItemsOfSomeStripes) {
    board->dropOnce();
    step(0.1f, 14);
    const auto before = board->getStaticItems();
    game->drops[0] = game->drops[2] = false;
    board->dropOnce();
    // Too short for a landing: a new item is listed as static while it still falls.
    step(0.01f);
    const auto after = board->getStaticItems();
    EXPECT_EQ(after[0], before[0]);
    EXPECT_NE(after[1], before[1]);
    step(0.1f, 14);
    EXPECT_EQ(game->landed.substr(3), "1");
    EXPECT_EQ(game->steps, 2);
    game->drops[1] = false;
    board->dropOnce();
    EXPECT_EQ(game->steps, 3) << "nothing has to land";
}

TEST_F(FallingItemsBoard, forgetsItemsThatAreClearedBeforeTheyLand) {
    board->dropOnce();
    step(0.1f, 2);
    board->startDropping(5);
    // Long enough for the first items to land, had startDropping not removed them. The waiting
    // ones have left by then too, and the next are due only at 5 s.
    step(0.1f, 20);
    EXPECT_EQ(game->landed, "");
    EXPECT_EQ(game->steps, 0);
    EXPECT_EQ(board->getStaticItems()[0], nullptr);
    EXPECT_EQ(board->getStripeLayers()->at<engine::Node>(0)->getChildrenCount(), 0);
}
