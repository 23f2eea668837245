/*
 * Drags, flicks and pages a ScrollView frame by frame and checks its content offset and the page
 * messages it sends. The fixture is the view's delegate as well as its stage: it writes each
 * "will" and "did" into one string, which heard() returns and empties. Tests that depend on the
 * speed of a finger freeze the Clock and advance it by hand. Negative offsets move the content
 * left or down, so later columns have smaller x offsets.
 */
#include "Engine/Controls/ScrollView.h"

#include "Engine/Base/Clock.h"
#include "Engine/Base/String.h"
#include "Tests/Engine/Controls/Stage.h"

using namespace engine;

namespace {

/// Reaches fewer pages than there are.
struct ShortView : ScrollView {
    // The result is a number of rows and not an index: with five rows it is 3, and the last row
    // within reach is 2.
    int getLastShownPageRows() const override { return getPageRows() - 2; }
};

class ScrollViewTest : public Stage, public ScrollViewDelegate {
protected:
    // A test may leave the clock frozen, which would reach into the tests after it.
    ~ScrollViewTest() override { Clock::thaw(); }

    ScrollView* add(ScrollView* view, const Size& content) {
        view->setContentSize(content);
        view->setDelegate(this);
        scene->addChild(view);
        return view;
    }
    ScrollView* pages(int count) {
        // Pages are 200 wide in a view of 300, so a page at rest has neighbours showing on both
        // sides and the first one doesn't rest at 0.
        auto* view = add(ScrollView::create({300, 100}), {200.0f * static_cast<float>(count), 100});
        view->setPageSize({200, 100});
        view->setPagingEnabled(true);
        view->setDirection(ScrollDirection::Horizontal);
        return view;
    }
    void scrollViewWillPage(ScrollView*, int row, int column) override { note("will", row, column); }
    void scrollViewDidPage(ScrollView*, int row, int column) override { note("did", row, column); }
    void note(const char* what, int row, int column) { told += format("%s %d,%d;", what, row, column); }
    std::string heard() { return std::exchange(told, {}); }

    std::string told;
};

TEST_F(ScrollViewTest, followsTheFingerAndGlidesOn) {
    Clock::freeze(0);
    auto* view = add(ScrollView::create({100, 100}), {100, 1000});
    down({50, 80});
    move({50, 82});  // no drag yet
    EXPECT_EQ(view->getContentOffset(), (Point{0, 0}));
    // The small move before this one isn't made up for: the content moves by 50 - 82 = -32, and
    // not by the 30 from where the finger came down.
    move({50, 50});
    EXPECT_EQ(view->getContentOffset(), (Point{0, -32}));
    move({90, 40});  // nothing to scroll sideways
    EXPECT_EQ(view->getContentOffset(), (Point{0, -42}));
    up({90, 40});
    step(1.0f / 60, 30);
    const float gone = view->getContentOffset().y;
    // Half a second of gliding carries the content more than 100 beyond the place where the finger
    // left it.
    EXPECT_LT(gone, -42 - 100);
    step(1.0f / 60, 120);
    // The glide is dying down: two more seconds add only 20 to 60.
    EXPECT_NEAR(view->getContentOffset().y, gone - 40, 20);

    down({50, 50});
    move({50, 20});
    Clock::advance(0.5);  // the finger rests before it leaves
    up({50, 20});
    const Point still = view->getContentOffset();
    step(1);
    EXPECT_EQ(view->getContentOffset(), still);
}

TEST_F(ScrollViewTest, scrollsOnALayerThatTakesAllTouches) {
    auto* popup = Layer::create();
    popup->setTouchMode(TouchMode::OneByOne);
    popup->setTouchEnabled(true);
    scene->addChild(popup);
    auto* view = ScrollView::create({100, 100});
    view->setContentSize(Size{100, 300});
    popup->addChild(view);
    // The priority changes when the view has already joined the layer, so the sorting has to give
    // the touch to the view even then.
    popup->setTouchPriority(-1200);
    director->getTouchDispatcher()->resortHandlers();
    swipe({50, 90}, {50, 50});
    EXPECT_EQ(view->getContentOffset().y, -40);
}

TEST_F(ScrollViewTest, springsBackFromItsEnds) {
    Clock::freeze(0);
    auto* view = add(ScrollView::create({100, 100}), {100, 150});
    // The content is 50 higher than the view, so its offsets run from -50 to 0. This drag pulls it
    // past 0, and within a second it has to be back at exactly 0.
    swipe({50, 20}, {50, 90});
    EXPECT_GT(view->getContentOffset().y, 0);
    step(1.0f / 60, 60);
    EXPECT_EQ(view->getContentOffset().y, 0);
    view->setBounceable(false);
    // A drag by 80 with bouncing off stops at the end, 100 - 150 = -50.
    swipe({50, 90}, {50, 10});
    EXPECT_EQ(view->getContentOffset().y, -50);

    view->setContentSize(Size{100, 50});
    view->setContentOffset({0, 0});
    swipe({50, 20}, {50, 90});
    EXPECT_EQ(view->getContentOffset().y, 0);  // all of it is in view
}

TEST_F(ScrollViewTest, knowsItsPages) {
    auto* view = pages(3);
    EXPECT_EQ(view->getPageColumns(), 3);
    EXPECT_EQ(view->getPageRows(), 1);
    // The page is centred: (300 - 200) / 2 = 50.
    EXPECT_EQ(view->getViewPageOffset(), (Point{50, 0}));
    // Page n rests at 50 - 200 * n. The nearest page is the current one: -40 is 90 away from page
    // 0, while -60 is 110 away and belongs to page 1. Offsets far outside stay with the first or
    // last page. Being off by 1 still counts as resting, being off by 10 as turning.
    const struct {
        float offset;
        int column;
        bool turning;
    } cases[] = {{50, 0, false}, {51, 0, false},   {40, 0, true},    {-40, 0, true},
                 {-60, 1, true}, {-150, 1, false}, {-2000, 2, true}, {500, 0, true}};
    for (const auto& [offset, column, turning] : cases) {
        view->setContentOffset({offset, 0});
        EXPECT_EQ(view->getCurrentPageColumn(), column) << offset;
        EXPECT_EQ(view->isPageTurning(), turning) << offset;
    }
    view->setPagingEnabled(false);
    EXPECT_FALSE(view->isPageTurning());
    // An empty page size makes the view's own size the page: 600 / 300 = 2 columns.
    view->setPageSize({});
    EXPECT_EQ(view->getPageColumns(), 2);
}

TEST_F(ScrollViewTest, goesToPagesAndTellsOfIt) {
    auto* view = pages(3);
    // Without animation both messages come before the call returns.
    view->scrollToPage(0, 1, false);
    EXPECT_EQ(heard(), "will 0,1;did 0,1;");
    EXPECT_EQ(view->getContentOffset(), (Point{-150, 0}));

    // Row and column are limited to the pages there are, here to 0 and 2.
    view->scrollToPage(4, 9, true);
    EXPECT_EQ(heard(), "will 0,2;");
    step(0.1f);
    EXPECT_TRUE(view->isPageTurning());
    EXPECT_EQ(heard(), "");
    // The turn is still going on after 0.1 seconds and done after 0.15, and only then does "did"
    // follow.
    step(0.05f);
    EXPECT_EQ(heard(), "did 0,2;");
    EXPECT_EQ(view->getContentOffset(), (Point{-350, 0}));

    // The shift is added to the centring: page 0 rests at 50 + 70 = 120 and page 2 at 120 - 400 =
    // -280.
    view->setFirstPageOffsetX(70);
    view->scrollToPage(0, 0, false);
    EXPECT_EQ(view->getContentOffset(), (Point{120, 0}));
    view->scrollToPage(0, 2, false);
    EXPECT_EQ(view->getContentOffset(), (Point{-280, 0}));
    EXPECT_FALSE(view->isPageTurning());
}

TEST_F(ScrollViewTest, finishesItsTurnWhenItsSceneComesBack) {
    auto* view = pages(3);
    view->scrollToPage(0, 1, true);
    step(0.1f);
    director->pushScene(Scene::create());
    // The pushed scene takes over with this frame, so the view leaves the stage in the middle of
    // its turn.
    step();
    director->popScene();
    step(0.1f, 3);
    EXPECT_EQ(heard(), "will 0,1;did 0,1;");
    EXPECT_FALSE(view->isPageTurning());
}

TEST_F(ScrollViewTest, turnsThePageWithAFlick) {
    auto* view = pages(3);
    view->scrollToPage(0, 0, false);
    // The rows build on each other, beginning at page 0, and each column is the page after that
    // row's swipe. The last row swipes upwards, which a horizontal view doesn't follow; it settles
    // on the same page and still sends both messages.
    const struct {
        Point from, to;
        int column;
    } cases[] = {{{200, 50}, {150, 50}, 1},  // a short flick is enough
                 {{250, 50}, {100, 50}, 2},  // and a long one turns one page as well
                 {{200, 50}, {150, 50}, 2},  // there is no next one
                 {{150, 50}, {200, 50}, 1},
                 {{150, 50}, {150, 90}, 1}};
    for (const auto& [from, to, column] : cases) {
        // Throws away earlier messages, in the first round those of the jump to page 0.
        heard();
        swipe(from, to);
        EXPECT_EQ(heard(), format("will 0,%d;", column));
        step(0.2f);
        EXPECT_EQ(heard(), format("did 0,%d;", column));
        EXPECT_FALSE(view->isPageTurning());
    }
}

TEST_F(ScrollViewTest, reachesOnlyTheShownPages) {
    auto* view = new ShortView;
    // ScrollView::create would make a plain ScrollView, so the subclass is built with new and
    // initialized by hand.
    created<ScrollView>(view, view->init({100, 90}, nullptr));
    add(view, {100, 5 * 30});
    view->setPageSize({100, 30});
    view->setPagingEnabled(true);
    // Replaces the centred resting place, so row 0 rests at 0 and row 2 at -60.
    view->setViewPageOffset({0, 0});
    // A row far too large ends at the last one within reach, 2, and not at row 4, the last that
    // exists.
    view->scrollToPage(65534, 0, false);
    EXPECT_EQ(heard(), "will 2,0;did 2,0;");
    EXPECT_EQ(view->getContentOffset(), (Point{0, -60}));
    view->scrollToPage(0, 0, false);
    EXPECT_EQ(view->getContentOffset(), (Point{0, 0}));
}

TEST_F(ScrollViewTest, takesTouchesAllAtOnceToo) {
    auto* view = pages(3);
    view->setTouchMode(TouchMode::AllAtOnce);
    swipe({200, 50}, {150, 50});
    EXPECT_EQ(heard(), "will 0,1;");
    // Lets the turn finish, so that its "did" is thrown away by the next line and can't mix with
    // the messages checked below.
    step(1);
    heard();
    view->setScrollEnabled(false);
    swipe({200, 50}, {100, 50});
    EXPECT_EQ(view->getCurrentPageColumn(), 1);
    EXPECT_EQ(heard(), "");
    view->setScrollEnabled(true);

    down({200, 50}, 1);
    down({100, 50}, 2);  // a second finger changes nothing
    move({150, 50}, 1);
    // The second finger leaves first, and this must not end the drag of finger 1. One "will" in
    // all shows that one turn was started.
    up({100, 50}, 2);
    up({150, 50}, 1);
    EXPECT_EQ(heard(), "will 0,2;");
}

}  // namespace
