/*
 * Spins reels frame by frame and checks where their cells are and in which order the reels report
 * their stops. A test sets speed, gap or mode on reelScene, opens a machine, calls run(), steps
 * some frames, calls brake() and lets finish() step on until nothing spins. Results are read from
 * the cells by shown() and from the reports by heard(), which gives what is new since its last
 * call. A row is 100 points high in most tests, and speeds are points per step().
 */
#include "Tests/Classes/Play/SlotMachine/ReelScene.h"
#include "Tests/Classes/Utils/Nodes/ReportedAssertions.h"

using Mode = SlotMachineCollapsingMode;

class GeneralPurposeSlotMachineTest : public ReelStage {
protected:
    GeneralPurposeSlotMachineLayer* open(int reels = 1) {
        return ReelStage::open<GeneralPurposeSlotMachineLayer>(reels);
    }
    void finish(const GeneralPurposeSlotMachineLayer* machine) {
        // The bound lets a reel that doesn't stop fail the test rather than hang it.
        for (int frame = 0; machine->isSpinning() && frame < 1000; ++frame)
            step();
    }
};

TEST_F(GeneralPurposeSlotMachineTest, placesItsReelsSideBySide) {
    auto* machine = open(5);
    ReportedAssertions reported;
    for (int reel = 0; reel < 5; ++reel) {
        const auto* layer = machine->getContainerNode(reel, 0)->getParent();
        EXPECT_EQ(layer->getPosition(), engine::Point(100.0f * static_cast<float>(reel), 0));
        EXPECT_EQ(layer->getContentSize(), engine::Size(100, 300));
    }
    machine->setReelVisible(false, 4);
    EXPECT_FALSE(machine->isReelVisible(4));
    EXPECT_TRUE(machine->isReelVisible(3));
    // The numbers so far were valid and must report nothing. Reel 5 of five then does, and counts
    // as not visible.
    EXPECT_EQ(reported.take(), "");
    EXPECT_FALSE(machine->isReelVisible(5));
    EXPECT_EQ(reported.take(), "Index out of bounds");
}

TEST_F(GeneralPurposeSlotMachineTest, stopsOnTheResultFromAnySpeedAndPlace) {
    // Among them are speeds that pass several cells in one step, 500 being five cells, and
    // decelerations of nought or nearly so, which by themselves would hardly end a spin.
    struct {
        float speed, acceleration, deceleration;
        int extraCells;
    } cases[] = {{27, 3.6f, 6, 1}, {27, 0, 6, 1},    {100, 0, 7, 1},   {250, 40, 30, 2},    {3, 1, 0.1f, 0},
                 {27, 3.6f, 0, 1}, {500, 0, 100, 3}, {10.1f, 1, 3, 1}, {27, 3.6f, 1e-9f, 1}};
    for (const auto& [speed, acceleration, deceleration, extraCells] : cases) {
        reelScene->speed = speed;
        reelScene->acceleration = acceleration;
        reelScene->deceleration = deceleration;
        reelScene->extraCells = extraCells;
        auto* machine = open();
        // With 0 the brake comes before the first step, when the reel hasn't moved yet.
        for (const int frames : {0, 1, 2, 5, 20, 33, 61}) {
            machine->run();
            step(1.0f / 60, frames);
            machine->brake();
            finish(machine);
            EXPECT_EQ(shown(machine, 0), expected(0)) << speed << " after " << frames;
            // Compared without tolerance: the cells have to end exactly on their rows after the
            // bounce.
            for (int row = 0; row < 3; ++row)
                EXPECT_EQ(machine->getContainerNode(0, row)->getPositionY(), 100 * static_cast<float>(row));
        }
    }
}

/// Every symbol goes on by no more than the speed, and only the bounce leads back.
TEST_F(GeneralPurposeSlotMachineTest, movesWithoutJumps) {
    auto* machine = open();
    machine->run();
    std::map<const engine::Node*, float> before;
    for (int frame = 0; machine->isSpinning() && frame < 500; ++frame) {
        if (frame == 40)
            machine->brake();
        step();
        for (const auto* cell : cellsOf(machine, 0)) {
            const float height = cell->getPositionY();
            const auto known = before.find(cell);
            if (known != before.end() && height < known->second + 100) {  // it didn't return to the top
                // 27 points are the speed per step, and 0.01 is left for rounding. The upper bound
                // is for the bounce.
                EXPECT_GE(height, known->second - 27.01f) << frame;
                EXPECT_LE(height, known->second + 27.01f) << frame;
            }
            before[cell] = height;
        }
    }
}

TEST_F(GeneralPurposeSlotMachineTest, stopsOneReelAfterTheOther) {
    reelScene->gap = 0.2f;
    auto* machine = open(3);
    machine->brake();
    step(0.1f, 5);
    EXPECT_EQ(heard(), "");  // nothing to stop

    machine->run();
    step(1.0f / 60, 30);
    machine->brake();
    // Only reel 0 has had its turn by now. Reel 1 is told to stop while 0 still moves, so that
    // report comes before the bounce of 0.
    step(1.0f / 60, 13);
    EXPECT_EQ(heard(), "will stop 0, ");
    finish(machine);
    EXPECT_EQ(heard(),
              "will stop 1, bounces 0, stopped 0, will stop 2, bounces 1, stopped 1, bounces 2, stopped 2, "
              "all stopped");

    reelScene->gap = 0;
    // The held reel also keeps back reel 2 behind it, even without a gap. The second brake() goes
    // on from reel 1 and doesn't stop reel 0 again.
    reelScene->heldReel = 1;
    machine->run();
    step(1.0f / 60, 30);
    machine->brake();
    step(1.0f / 60, 120);
    EXPECT_EQ(heard(), "will stop 0, bounces 0, stopped 0, ");
    reelScene->heldReel = -1;
    machine->brake();
    finish(machine);
    EXPECT_EQ(heard(), "will stop 1, will stop 2, bounces 1, bounces 2, stopped 1, stopped 2, all stopped");
}

TEST_F(GeneralPurposeSlotMachineTest, keepsTheOrderWhenTheResultIsThereAtOnce) {
    reelScene->gap = 0.1f;
    auto* machine = open(3);
    machine->run();
    machine->brake();
    finish(machine);
    const std::string course = heard();
    EXPECT_LT(course.find("stopped 0"), course.find("stopped 1")) << course;
    EXPECT_LT(course.find("stopped 1"), course.find("stopped 2")) << course;
}

TEST_F(GeneralPurposeSlotMachineTest, movesTheSameWithSlowFrames) {
    float heights[3];
    float* height = heights;
    for (const float frame : {1.0f / 30, 1.0f / 60, 1.0f / 120}) {
        auto* machine = open();
        machine->run();
        // The same 0.2 seconds take 6, 12 or 24 steps. The quotient is rounded since it may lie
        // just below the whole number.
        step(frame, static_cast<int>(std::lround(0.2f / frame)));
        *height++ = cellsOf(machine, 0).front()->getPositionY();
    }
    EXPECT_EQ(heights[0], heights[1]);
    EXPECT_EQ(heights[2], heights[1]);
}

TEST_F(GeneralPurposeSlotMachineTest, takesANewSpeedInTheMiddleOfASpin) {
    reelScene->acceleration = 0;
    auto* machine = open();
    machine->run();
    for (const float speed : {27.0f, 9.0f}) {
        reelScene->speed = speed;
        // Takes the new speed without a new run. There is no acceleration, so after two steps one
        // more moves a cell by the full speed.
        machine->updateSpinningReels();
        step(1.0f / 60, 2);
        const auto* cell = cellsOf(machine, 0).back();
        const float height = cell->getPositionY();
        step();
        EXPECT_FLOAT_EQ(height - cell->getPositionY(), speed);
    }
}

TEST_F(GeneralPurposeSlotMachineTest, endsASpinEvenWithoutRoomForCells) {
    auto* machine = open();
    // Without height the cells have no distance to travel, yet the spin must still come to an end.
    machine->setContentSize(0, 0);
    machine->updateGUI();
    machine->reloadReels(false);
    machine->run();
    step(1.0f / 60, 10);
    machine->brake();
    finish(machine);
    EXPECT_FALSE(machine->isSpinning());
}

TEST_F(GeneralPurposeSlotMachineTest, letsReelsShareAMovement) {
    reelScene->follower = 2;
    for (const int leader : {0, 1}) {
        reelScene->leader = leader;
        auto* machine = open(3);
        machine->run();
        step(1.0f / 60, 30);
        // With this gap reel 2 would stop after the others; as a follower it keeps to its leader
        // in each frame and still shows its own result.
        reelScene->gap = 0.3f;
        machine->brake();
        for (int frame = 0; machine->isSpinning() && frame < 300; ++frame) {
            step();
            EXPECT_EQ(cellsOf(machine, 2)[0]->getPosition(), cellsOf(machine, leader)[0]->getPosition());
        }
        EXPECT_EQ(shown(machine, 2), expected(2));
    }
}

TEST_F(GeneralPurposeSlotMachineTest, closesTheGapsOfRemovedCells) {
    reelScene->rows = 4;
    reelScene->speed = 20;
    struct {
        Mode mode;
        bool refill;
        // Tags from the lowest row up, before 10 is added for reel 1; -1 marks an empty cell. 101
        // and 103 stay when rows 0 and 2 are removed, and 602 and 603 are new.
        std::vector<int> left;
    } cases[] = {{Mode::FromTheTop, true, {101, 103, 602, 603}},
                 {Mode::Together, true, {101, 103, 602, 603}},
                 {Mode::Together, false, {101, 103, -1, -1}}};
    for (const auto& [mode, refill, left] : cases) {
        reelScene->collapsingMode = mode;
        auto* machine = open(2);
        machine->reloadReels(true);
        machine->removeContainerNode(1, 0);
        machine->removeContainerNode(1, 2);
        const auto* falling = machine->getContainerNode(1, 3);
        refill ? machine->refill() : machine->collapse();
        EXPECT_EQ(heard(), "stopped 0, ");  // without gaps
        float height = 300;
        for (int frame = 0; frame < 120; ++frame) {
            step();
            EXPECT_GE(falling->getPositionY(), height - 20.01f);
            height = falling->getPositionY();
        }
        // The cell from row 3 had two gaps below it, so it falls by 200, from 300 to 100.
        EXPECT_EQ(height, 100);
        std::vector<int> expectedTags = left;
        for (int& tag : expectedTags)
            tag += tag > 0 ? 10 : 0;
        EXPECT_EQ(shown(machine, 1), expectedTags);
        EXPECT_EQ(heard(), "bounces 1, stopped 1, collapsed");
    }
}
