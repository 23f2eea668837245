/*
 * Drives a view whose rows of cells repeat endlessly along a path, with a data source and delegate
 * whose answers the tests set. Cells are described by lengths, and the view asks for nodes, fills
 * them and places them around its current offset. Tests scroll by code or by fingers, then compare
 * offsets, the cells in sight and the predictions given to the delegate. The source's fields have
 * to be set before show(), as the view is built from them. Scrolling by a positive amount lowers
 * the offset, which explains the opposite signs in the expected numbers.
 */
#include "Classes/GUI/Widgets/InfiniteScrollView.h"

#include <cmath>

#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Tests/Classes/GUI/GUIStage.h"

using namespace engine;
using InfiniteScrollView::Ranges;

namespace {

/// Rows of cells with these lengths, whose nodes carry the index of their cell as a tag.
struct Cells : Object, InfiniteScrollView::DataSource, InfiniteScrollView::Delegate {
    int getInfiniteScrollViewContentLayersCount(InfiniteScrollView::Layer*) override { return rows; }
    int getInfiniteScrollViewCellsCount(InfiniteScrollView::Layer*, int) override {
        return static_cast<int>(lengths.size());
    }
    // Cells 0 and 2 share a type, so the node of one can serve the other.
    std::string getInfiniteScrollViewCellType(InfiniteScrollView::Layer*, int, int cell) override {
        return cell % 2 ? "odd" : "even";
    }
    float getInfiniteScrollViewCellLength(InfiniteScrollView::Layer*, int, int cell) override { return lengths[cell]; }
    Range<float> getInfiniteScrollViewVisibleArea(InfiniteScrollView::Layer*, int) override { return {-2, 2}; }
    // Counts the nodes made, which tells whether old ones are used again.
    Node* createInfiniteScrollViewCell(InfiniteScrollView::Layer*, const std::string&) override {
        ++created;
        return Node::create();
    }
    // A node may have belonged to another cell, so the tag is set at each filling and not at
    // creation.
    void populateInfiniteScrollViewCell(InfiniteScrollView::Layer*, int, int cell, Node* node) override {
        node->setTag(cell);
    }
    InfiniteScrollView::ResizeTransformer::Interface* getInfiniteScrollViewResizeTransformer(InfiniteScrollView::Layer*,
                                                                                             int row) override {
        // A null here leaves the row without content.
        return row == emptyRow ? nullptr : InfiniteScrollView::ResizeTransformer::ScaleAspect::create();
    }
    InfiniteScrollView::TrajectoryDriver::Interface* getInfiniteScrollViewTrajectoryDriver(InfiniteScrollView::Layer*,
                                                                                           int) override {
        return InfiniteScrollView::TrajectoryDriver::Linear::create({1, 0});
    }
    InfiniteScrollView::Content::PathFunction* getInfiniteScrollViewScaleDriver(InfiniteScrollView::Layer*,
                                                                                int) override {
        return DELEGATE(this, scaleAt);
    }
    bool isInfiniteScrollViewLimitedToSinglePage() override { return limited; }
    // Makes the horizontal scale reveal the place on the path: 1.1 means place 1.
    Point scaleAt(float path) { return {1 + path / 10, 1}; }

    // Keeps the forecast made when the last finger lifts, to compare it with what then happens.
    void infiniteScrollViewWillScrollInertially(InfiniteScrollView::Layer*, int steps, const Ranges& ranges) override {
        predictedSteps = steps;
        predicted = ranges;
    }
    void infiniteScrollViewDidScrollInertially(InfiniteScrollView::Layer*, const Ranges&) override { ++coasted; }
    void infiniteScrollViewStoppedScrollInertially(InfiniteScrollView::Layer*) override { ++stops; }

    // The negative length counts by its size, so one round is 1 + 2 + 3 = 6 long.
    std::vector<float> lengths{1, -2, 3};
    int rows = 1;
    // No row has the index -1, so by default none is empty.
    int emptyRow = -1;
    bool limited = false;
    int created = 0;
    // Stays -1 as long as no coasting has been announced.
    int predictedSteps = -1;
    Ranges predicted;
    int coasted = 0;
    int stops = 0;
};

struct InfiniteScrollViews : GUIStage {
    /// 200 points high: a unit of the path is 100 points.
    InfiniteScrollView::Layer* show() {
        auto* view = InfiniteScrollView::Layer::create(cells, cells);
        view->setContentSize(400, 200);
        screen->addChild(view);
        return view;
    }
    /// "tag@place on the path" of each cell in sight, from left to right.
    static std::string cellsOf(InfiniteScrollView::Layer* view) {
        // The key is the rounded distance from the view's middle at 200 points, in units of 100.
        // The map sorts by it, so the order of the children doesn't matter.
        std::map<int, int> places;
        for (auto* cell : view->getContentLayerAtIndex(0)->getChildren()->all<Node>())
            places[static_cast<int>(std::lround((cell->getPositionX() - 200) / 100))] = cell->getTag();
        std::string text;
        for (auto [place, tag] : places)
            text += std::to_string(tag) + "@" + std::to_string(place) + " ";
        return text;
    }

    engine::Layer* screen = openScreen();
    StrongPointer<Cells> cells = autoreleased(new Cells);
};

}  // namespace

TEST_F(InfiniteScrollViews, showTheCellsInSightAndUseTheirNodesAgain) {
    auto* view = show();
    // Cell 0 starts at 0 and cell 1 at 1. Cell 2 would start at 3 and shows up one round of 6
    // earlier, at -3, and so does cell 1 at 1 - 6 = -5.
    EXPECT_EQ(cellsOf(view), "1@-5 2@-3 0@0 1@1 ");
    // A scale of 1.1 belongs to place 1, so 0.6 finds cell 1 and not the one placed at 0.
    EXPECT_FLOAT_EQ(view->getCellInView(0, 0.6f)->getScaleX(), 1.1f);
    view->scrollContentLayerBy(0, 1, 0);
    EXPECT_EQ(cellsOf(view), "1@-4 2@-2 0@1 1@2 ");
    const auto* content = view->getContentLayerAtIndex(0);
    // The offset is now -1, which is 5 within a round of 6.
    EXPECT_FLOAT_EQ(content->getRelativeOffset(), 5.0f / 6);
    for (int i = 0; i < 100; ++i)
        view->scrollContentLayerBy(0, 0.7f, 0);
    // A hundred scrolls go round more than eleven times. Without reuse, far more nodes would be
    // made.
    EXPECT_LE(cells->created, 7);

    view->scrollContentLayerTo(0, 1.5f, 0);
    // Reloading one row keeps its place, while reloading the whole view starts again at 0.
    view->reloadContentLayer(0);
    EXPECT_NEAR(view->getContentLayerAtIndex(0)->getLoopedOffset(), 1.5f, 1e-4);
    view->reload();
    EXPECT_EQ(view->getContentLayerAtIndex(0)->getOffset(), 0);
}

// Delta is what the call returns. With a round of 6, going from 0.5 to 5.5 takes one unit back
// instead of five forward, so the offset ends at -0.5, and 66 is eleven full rounds and needs no
// move. A limited row has a length of 10 and no way round: from 1 to 9 the call returns -8
// although 2 the other way would be shorter, and the offset stops at 5, where the last cell
// starts.
TEST_F(InfiniteScrollViews, goTheShorterWayRoundUnlessTheyEnd) {
    struct {
        bool limited;
        float from, to, delta, offset;
    } cases[] = {
        {false, 0.5f, 5.5f, 1, -0.5f}, {false, 1, 3, -2, 3}, {false, 0, 66, 0, 0},
        {true, 0, 4, -4, 4},           {true, 1, 9, -8, 5},
    };
    for (const auto& one : cases) {
        cells->limited = one.limited;
        cells->lengths = one.limited ? std::vector<float>{1, 4, 5} : std::vector<float>{1, 2, 3};
        auto* view = show();
        auto* content = view->getContentLayerAtIndex(0);
        content->setOffset(one.from);
        EXPECT_FLOAT_EQ(view->scrollContentLayerTo(0, one.to, 0), one.delta) << one.from << " to " << one.to;
        EXPECT_FLOAT_EQ(content->getOffset(), one.offset) << one.from << " to " << one.to;
    }
}

TEST_F(InfiniteScrollViews, scrollOverTimeAndStopForAFinger) {
    auto* view = show();
    auto* content = view->getContentLayerAtIndex(0);
    view->scrollContentLayerBy(0, -4, 1);
    step(0.5f);
    // Half of the second has passed, so half of the 4 units are done.
    EXPECT_FLOAT_EQ(content->getOffset(), 2);
    // Touching the view ends the timed scroll on the spot. The rest is dropped, not postponed.
    down({100, 100});
    step(0.5f);
    EXPECT_FLOAT_EQ(content->getOffset(), 2);
}

TEST_F(InfiniteScrollViews, goOnWhenTheyComeBackToTheStage) {
    // Held strongly, because the view has to survive being removed from its parent.
    const StrongPointer<InfiniteScrollView::Layer> view = show();
    view->scrollContentLayerBy(0, 1, 1);
    step(0.5f);
    // The removal skips the cleanup, so the running scroll is kept. The second off stage doesn't
    // count, and the remaining half is done after the return.
    screen->removeChild(view, false);
    step(1);
    screen->addChild(view);
    step(0.6f);
    EXPECT_EQ(cellsOf(view), "1@-4 2@-2 0@1 1@2 ");
}

TEST_F(InfiniteScrollViews, coastAsPredicted) {
    auto* view = show();
    auto* content = view->getContentLayerAtIndex(0);
    down({100, 100});
    move({90, 100});
    move({80, 100});
    // 20 points to the left are 0.2 units, at 100 points per unit.
    EXPECT_NEAR(content->getOffset(), 0.2f, 1e-5);
    up({80, 100});
    ASSERT_EQ(cells->predicted.size(), 1u);
    EXPECT_NEAR(cells->predicted[0].minimum, 0.2f, 1e-5);
    EXPECT_EQ(cells->predictedSteps, 189);                          // until 10 * 0.97^n is too little
    EXPECT_NEAR(cells->predicted[0].maximum, 0.2f + 3.32f, 0.01f);  // 0.1 / (1 - 0.97), less the rest
    // The first frame already slows down: 10 * 0.97 = 9.7 points.
    step();
    EXPECT_NEAR(content->getOffset(), 0.2f + 0.097f, 1e-5);
    // More frames than predicted, to show that the coasting ends by itself and reports its stop
    // once.
    step(1.0f / 60, 300);
    EXPECT_EQ(cells->coasted, 189);
    EXPECT_EQ(cells->stops, 1);
    // The forecast counts a first step of 0.1 while the real movement starts with 0.097, so it
    // ends about 0.1 short. The tolerance allows for that.
    EXPECT_NEAR(content->getOffset(), cells->predicted[0].maximum, 0.11f);
}

TEST_F(InfiniteScrollViews, followFingersOnlyInside) {
    auto* view = show();
    auto* content = view->getContentLayerAtIndex(0);
    down({100, 100});
    // The view is 200 high. The 200 points travelled outside must not turn into a jump when the
    // finger returns.
    move({100, 250});  // out
    move({300, 250});
    move({300, 100});  // and in again
    EXPECT_NEAR(content->getOffset(), 0, 1e-5);
    // The second number is the finger's id. Coasting begins when the last finger lifts, so the
    // first one going up announces nothing.
    down({50, 50}, 1);
    move({310, 100});
    up({310, 100});
    step();
    EXPECT_EQ(cells->predictedSteps, -1) << "a finger is left";
    up({50, 50}, 1);
    EXPECT_GT(cells->predictedSteps, 0);
    // Stopping by hand reports the stop as well, like running out of speed does.
    view->stopInertialScrolling();
    EXPECT_EQ(cells->stops, 1);
}

TEST_F(InfiniteScrollViews, standStillBehindAPopupButNotInside) {
    auto* behind = show();
    down({100, 100});
    auto* popup = BasePopupLayer::create();
    // The popup opens while a finger is down, and the drag that began before must not go on behind
    // it.
    manager->presentPopupLayer(popup, true);
    step(0.1f, 6);
    move({120, 100});
    up({120, 100});
    EXPECT_EQ(behind->getContentLayerAtIndex(0)->getOffset(), 0);

    // show() adds to this member, so the next view is created inside the popup.
    screen = popup;
    auto* inside = show();
    step();
    swipe({100, 100}, {120, 100});
    EXPECT_NE(inside->getContentLayerAtIndex(0)->getOffset(), 0);
}

TEST_F(InfiniteScrollViews, leaveRowsWithoutAWayEmpty) {
    cells->rows = 3;
    cells->emptyRow = 1;
    auto* view = show();
    // The empty row keeps its index and yields null, as does an index past the end. Callers have
    // to check.
    EXPECT_TRUE(view->getContentLayerAtIndex(0));
    EXPECT_FALSE(view->getContentLayerAtIndex(1));
    EXPECT_TRUE(view->getContentLayerAtIndex(2));
    EXPECT_FALSE(view->getContentLayerAtIndex(3));
    swipe({100, 100}, {200, 100});
    // The ranges still have one entry per row, so an index means the same row in both.
    EXPECT_EQ(cells->predicted.size(), 3u);
    EXPECT_EQ(view->scrollContentLayerTo(1, 2, 0), 0);
}

TEST_F(InfiniteScrollViews, surviveBrokenLengths) {
    // Filling the visible area by adding up such lengths would never get there, or never compare
    // as done. The view has to stop at one cell or none.
    for (float length : {0.0f, std::numeric_limits<float>::infinity(), std::numeric_limits<float>::quiet_NaN()}) {
        cells->lengths = {length};
        auto* view = show();
        view->scrollContentLayerBy(0, 3, 0);
        EXPECT_LE(view->getContentLayerAtIndex(0)->getChildrenCount(), 1u);
    }
}

TEST_F(InfiniteScrollViews, turnDragsIntoWays) {
    using namespace InfiniteScrollView;
    // The drag from {1, 1} to {4, 9} goes 3 across and 8 up. Neither the sign nor the length of
    // the direction changes the result, and an upright direction gives 0.
    struct {
        Point direction;
        float way;
    } lines[] = {{{1, 0}, 3}, {{-2, 0}, 3}, {{0, 1}, 0}};
    for (auto [direction, way] : lines)
        EXPECT_FLOAT_EQ(TrajectoryDriver::Linear::create(direction)->trajectoryOffsetToPath({1, 1}, {4, 9}), way);
    const Size size{400, 200};
    // Fitting maps -1 to 1 onto each side by itself, so x = 100 is (100 - 200) / 200 = -0.5. The
    // aspect variant divides both axes by half the height, which gives (100 - 200) / 100 = -1.
    EXPECT_EQ(ResizeTransformer::ScaleToFit::create()->transformModelToView({1, -1}, size), Point(400, 0));
    EXPECT_EQ(ResizeTransformer::ScaleToFit::create()->transformViewToModel({100, 100}, size), Point(-0.5f, 0));
    EXPECT_EQ(ResizeTransformer::ScaleAspect::create()->transformViewToModel({100, 200}, size), Point(-1, 1));
}
