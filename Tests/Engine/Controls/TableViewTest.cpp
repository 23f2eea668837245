/*
 * Checks which cells a TableView keeps, where it places them and what it does when its data
 * changes. The fixture is both data source and delegate: the table asks it for count, sizes and
 * cells, and it records the index of a touched cell. Tests change count or tallCell and reload the
 * table to see it adapt. shown() lists the indices that have a cell at the moment.
 */
#include "Engine/Controls/TableView.h"

#include "Tests/Engine/Controls/Stage.h"

using namespace engine;

namespace {

class TableViewTest : public Stage, public TableViewDataSource, public TableViewDelegate {
protected:
    Size cellSizeForTable(TableView*) override { return {100, 30}; }
    Size tableCellSizeForIndex(TableView* asked, int index) override {
        return index == tallCell ? Size{100, 60} : TableViewDataSource::tableCellSizeForIndex(asked, index);
    }
    int numberOfCellsInTableView(TableView*) override { return count; }
    TableViewCell* tableCellAtIndex(TableView* asked, int) override {
        // Used cells are taken first, so made counts only the cells that reuse couldn't provide.
        if (auto* used = asked->dequeueCell())
            return used;
        ++made;
        return TableViewCell::create();
    }
    void tableCellTouched(TableView*, TableViewCell* cell) override { touched = cell->getIndex(); }

    TableView* create(int cells, VerticalFillOrder order = VerticalFillOrder::TopDown) {
        count = cells;
        table = TableView::create(this, {100, 100});
        table->setVerticalFillOrder(order);
        table->setDelegate(this);
        scene->addChild(table);
        return table;
    }
    std::string shown() {
        std::string indices;
        for (int index = 0; index < count; ++index)
            if (table->cellAtIndex(index))
                indices += std::to_string(index) + " ";
        return indices;
    }

    TableView* table = nullptr;
    int count = 0;
    int made = 0;
    int tallCell = -1;
    int touched = -1;
};

TEST_F(TableViewTest, hasOnlyTheCellsInView) {
    create(50);
    EXPECT_EQ(table->getContentSize(), (Size{100, 1500}));
    EXPECT_EQ(shown(), "0 1 2 3 ");
    // 50 rows of 30 make 1500. Filled from the top, row 0 sits at 1500 - 30 = 1470.
    EXPECT_EQ(table->cellAtIndex(0)->getPosition(), (Point{0, 1470}));
    // 40 steps of 30 move the table on by exactly 40 rows.
    for (int i = 0; i < 40; ++i)
        table->setContentOffset(table->getContentOffset() + Point{0, 30});
    EXPECT_EQ(shown(), "40 41 42 43 ");
    EXPECT_LE(made, 6);
    EXPECT_EQ(table->getCells().size(), 4u);
}

TEST_F(TableViewTest, startsAtItsTopAndKeepsItsPlace) {
    create(10, VerticalFillOrder::BottomUp);
    // Row 0 is at the bottom here, but the table still starts at its top: the view shows 200 to
    // 300 of the content, which touches rows 6 to 9.
    EXPECT_EQ(shown(), "6 7 8 9 ");
    EXPECT_EQ(table->cellAtIndex(9)->getPositionY(), 270);

    create(2);
    // Two rows are only 60 high, so an offset of 100 - 60 = 40 brings them to the top of the view.
    EXPECT_EQ(table->getContentOffset(), (Point{0, 40}));
    count = 20;
    table->reloadData();
    EXPECT_EQ(shown(), "0 1 2 3 ");
    // Scrolls two rows down. That distance of 60 from the top is what the smaller view and the
    // longer list must keep: the view then covers 60 to 130, which is rows 2 to 4.
    table->setContentOffset(table->getContentOffset() + Point{0, 60});
    table->setViewSize({100, 70});
    count = 30;
    table->reloadData();
    EXPECT_EQ(shown(), "2 3 4 ");
    // Three rows are 90 high and the view is 70, so at most 20 can be scrolled away; the table
    // moves back to its end at offset 0.
    count = 3;
    table->reloadData();
    EXPECT_EQ(shown(), "0 1 2 ");
    EXPECT_EQ(table->getContentOffset().y, 0);
}

TEST_F(TableViewTest, placesCellsOfDifferentSizes) {
    tallCell = 1;
    create(4);
    EXPECT_EQ(shown(), "0 1 2 ");
    // The heights are 30, 60, 30 and 30, together 150, so row 1 begins at 150 - 30 - 60 = 60.
    EXPECT_EQ(table->cellAtIndex(1)->getPositionY(), 60);
    table->setDirection(ScrollDirection::Horizontal);
    EXPECT_EQ(table->getContentSize(), (Size{400, 100}));
    // Cell 1 begins exactly at the view's edge, at 100, and doesn't count as in view.
    EXPECT_EQ(shown(), "0 ");
    table->setContentOffset({-150, 0});
    EXPECT_EQ(shown(), "1 2 ");
    EXPECT_EQ(table->cellAtIndex(2)->getPosition(), (Point{200, 0}));
}

TEST_F(TableViewTest, tellsWhichCellWasPressed) {
    create(10);
    tap({50, 95});
    EXPECT_EQ(touched, 0);
    // 45 is 55 below the top of the view, and with rows of 30 that is row 1.
    tap({50, 45});
    EXPECT_EQ(touched, 1);
    touched = -1;
    swipe({50, 20}, {50, 80});
    EXPECT_EQ(touched, -1);
}

TEST_F(TableViewTest, livesWithoutCellsOrDataSource) {
    create(0);
    tap({50, 50});
    EXPECT_TRUE(table->getCells().empty());
    table->setDataSource(nullptr);
    table->reloadData();
    // Without a data source the new count must have no effect when the table is scrolled.
    count = 3;
    table->setContentOffset({0, -10});
    EXPECT_EQ(touched, -1);
}

}  // namespace

TEST_F(TableViewTest, startsAnewOnTheOtherAxis) {
    // Five rows are 150 high, so the table starts at offset 100 - 150 = -50, which would be wrong
    // for the other direction.
    create(5);
    table->setDirection(ScrollDirection::Horizontal);
    EXPECT_EQ(table->getContentOffset(), Point());
    EXPECT_EQ(shown(), "0 ");
}
