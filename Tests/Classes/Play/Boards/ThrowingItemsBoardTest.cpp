/*
 * Throws items from one place to another and checks how many leave, where they are halfway and
 * when they vanish. Thrower sets a flight time of 2 seconds and counts the board's calls. The
 * fixture gives both areas no size, so that start and end are exact points.
 */
#include "Classes/Play/Boards/ThrowingItemsBoardLayer.h"
#include "Tests/Engine/Controls/Stage.h"

namespace {

struct Thrower : engine::Node, ThrowingItemsBoardLayerDataSource, ThrowingItemsBoardLayerDelegate {
    SIMPLE_CREATE(Thrower)

    float throwingItemsBoardLayerItemThrowingDuration(ThrowingItemsBoardLayer*) override { return 2; }
    float throwingItemsBoardLayerItemThrowingHeight(ThrowingItemsBoardLayer*) override { return height; }
    void throwingItemsBoardLayerItemJustThrown(ThrowingItemsBoardLayer*, engine::Node* holder, float) override {
        ++thrown;
        last = holder;
    }
    void throwingItemsBoardLayerAllItemsThrown(ThrowingItemsBoardLayer*) override { ++runs; }

    float height = 100;
    int thrown = 0;
    int runs = 0;
    engine::Node* last = nullptr;
};

struct ThrowingItemsBoard : Stage {
    ThrowingItemsBoard() {
        board->setDataSource(thrower);
        board->setDelegate(thrower);
        board->setDepartureAreaRect({100, 50, 0, 0});
        board->setArrivalAreaRect({400, 50, 0, 0});
        scene->addChild(board);
    }
    StrongPointer<Thrower> thrower = Thrower::create();
    StrongPointer<ThrowingItemsBoardLayer> board = ThrowingItemsBoardLayer::create();
};

}  // namespace

TEST_F(ThrowingItemsBoard, throwsAsManyAsAskedFor) {
    board->throwItems(3, 0.5f);
    // The first item leaves after one interval, not at once. The integer division gives 0 up to
    // the third throw and 1 from then on: a run is over with its last throw, not with the last
    // landing.
    for (const int thrown : {0, 1, 2, 3, 3, 3}) {
        EXPECT_EQ(thrower->thrown, thrown);
        EXPECT_EQ(thrower->runs, thrown / 3);
        step(0.5f);
    }
    board->throwItems(1, 0.5f);
    // At 3 s the third item, thrown at 1.5 s, would still be flying.
    EXPECT_EQ(board->getChildrenCount(), 0) << "the earlier ones vanish";
}

TEST_F(ThrowingItemsBoard, fliesInAnArcAndLandsInTime) {
    struct {
        float height;
        engine::Rect arrival;
        // Place after half the time: the arc is at x = 100 + 300 / 2 and y = 50 + 100, while the
        // flat flight has already covered 206.25 of its 300.
        engine::Point middle;
    } cases[] = {
        {100, {400, 50, 0, 0}, {250, 150}},
        {0, {400, 50, 0, 0}, {306.25f, 50}},  // flat: all of it is the way down
        {0, {100, 50, 0, 0}, {100, 50}},
    };
    board->setShouldScaleThrowingItems(true);
    for (const auto& [height, arrival, middle] : cases) {
        thrower->height = height;
        board->setArrivalAreaRect(arrival);
        board->throwItems(1, 0);
        step(0.01f);
        ASSERT_EQ(board->getChildrenCount(), 1);
        const auto* flight = board->getChildren()->at<engine::Node>(0);
        EXPECT_EQ(flight->getPosition(), engine::Point(100, 50));
        step(1);
        EXPECT_LT(flight->getPosition().distance(middle), 3) << height;
        EXPECT_NEAR(thrower->last->getScale(), 0.75f, 0.02f);
        step(0.9f);
        EXPECT_LT(flight->getPosition().distance(arrival.origin), 20) << height;
        // Takes the flight to 2.11 s, past its 2 seconds. The plain pointers to it do not keep it
        // alive, so neither is used after this.
        step(0.2f);
        EXPECT_EQ(board->getChildrenCount(), 0) << height;
    }
}
