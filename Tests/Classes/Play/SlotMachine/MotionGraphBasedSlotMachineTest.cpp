/*
 * Spins reels whose movement comes from round properties and checks the order of the reported
 * stages, the smoothness of the movement and the symbols at rest. A test opens a machine, calls
 * run, lets frames pass, calls brake and steps on until the machine no longer spins. The scene of
 * the fixture supplies the symbols and logs the events, and reading that log empties it. Machines
 * are spun again within a test, so what is left of one spin must not disturb the next.
 */
#include "Tests/Classes/Play/SlotMachine/ReelScene.h"

/// Spins by properties that the test sets.
struct TestedMachine : MotionGraphBasedSlotMachineLayer {
    CREATE_WITH_INIT_ARGUMENTS(TestedMachine)
    const engine::Array* getReelsRoundProperties() const override { return properties; }
    /// The upper two rows, and one above the window, are one symbol of the result.
    void slotMachineReelPrepareFinalContainerNode(SlotMachineReelLayer* reel, engine::Node* node, int row,
                                                  SlotMachineContainerShape& shape) override {
        // The base call has to come first, as it gives the node its tag. The shape then stretches
        // this node from row 1 over rows 2 and 3, of which row 3 lies above a window of three
        // rows.
        SlotMachineLayer::slotMachineReelPrepareFinalContainerNode(reel, node, row);
        if (hasBigSymbol && row == 1)
            shape = {.rows = 3, .anchorRow = 0, .drawnRect = {0, 0, 100, 300}};
    }

    StrongPointer<engine::Array> properties = engine::Array::create();
    bool hasBigSymbol = false;
};

class MotionGraphBasedSlotMachineTest : public ReelStage {
protected:
    /// Lengths are heights of the reel.
    static ReelRoundProperties* properties() {
        auto* mode = RoundModeProperties::create();
        mode->setStartDelay(0.05f);
        mode->setRise({.action = 2, .height = 0.1, .rate = 2, .duration = 0.15});
        mode->setAccelerationDuration(0.2f);
        mode->setMax({.minimumDuration = 0.3, .speed = 6, .delayAfterResponse = 0.2});
        mode->setDecelerationDuration(0.25f);
        mode->setBounce({.action = 2, .height = 0.12, .rate = 2, .duration = 0.2});
        auto* reel = ReelRoundProperties::create();
        reel->setModes(engine::Dictionary::create());
        // "Normal" is the one mode that ReelScene names in slotMachineGetSpinModes.
        reel->getModes()->setObject(mode, "Normal");
        reel->setFastStop({.bounce = {.action = 2, .height = 0.05, .rate = 2, .duration = 0.1},
                           .delayAfterResponse = 0,
                           .decelerationDuration = 0.1});
        reel->setAnticipation({.speed = 9, .delayAfterResponse = -1, .transitionDuration = 0.2, .duration = 0.7});
        return reel;
    }
    // Properties are added in the order of the reels and have to be there before run. Each reel
    // gets an object of its own, so that a test can change one reel and leave the others as they
    // are.
    TestedMachine* open(int reels) {
        auto* machine = ReelStage::open<TestedMachine>(reels);
        for (int reel = 0; reel < reels; ++reel)
            machine->properties->addObject(properties());
        return machine;
    }
    // Returns the number of steps until rest. The limit of 1000 turns a machine that never stops
    // into a failed expectation instead of an endless loop.
    int finish(const TestedMachine* machine) {
        int frames = 0;
        for (; machine->isSpinning() && frames < 1000; ++frames)
            step();
        return frames;
    }
    void expectResult(const TestedMachine* machine, int reel = 0) {
        EXPECT_EQ(shown(machine, reel), expected(reel));
        for (int row = 0; row < reelScene->rows; ++row)
            EXPECT_NEAR(machine->getContainerNode(reel, row)->getPositionY(), 100 * static_cast<float>(row) + 50, 0.05);
    }
};

TEST_F(MotionGraphBasedSlotMachineTest, tellsTheStagesOfASpin) {
    auto* machine = open(1);
    // A brake before run must not count for the spin that follows: a second later the reel still
    // turns and has reported nothing but its acceleration.
    machine->brake();
    machine->run();
    step(1.0f / 60, 60);
    EXPECT_EQ(heard(), "accelerates 0, ");
    EXPECT_TRUE(machine->isSpinning());
    machine->brake();
    finish(machine);
    expectResult(machine);
    EXPECT_EQ(heard(), "will stop 0, bounces 0, stopped 0, all stopped");
}

TEST_F(MotionGraphBasedSlotMachineTest, stopsOnTheResultWheneverItIsToldTo) {
    auto* machine = open(1);
    for (const bool hurries : {false, true})
        for (const int frames : {0, 1, 5, 12, 20, 30, 47, 200}) {
            machine->run();
            step(1.0f / 60, frames);
            machine->brake();
            // The second brake is what makes a reel hurry. It comes 0 to 3 frames after the first:
            // 47 gives 3, while 12 gives 0, so that both fall between the same two frames.
            if (hurries) {
                step(1.0f / 60, frames % 4);
                machine->brake();
            }
            const int needed = finish(machine);
            expectResult(machine);
            // Kept in a variable because heard() empties the log, and the message below needs the
            // text as well.
            const std::string stages = heard();
            EXPECT_EQ(stages.find("hurries") != std::string::npos, hurries) << frames << stages;
            if (hurries)
                EXPECT_LT(needed, 60) << frames;
        }
}

/// Between two frames no symbol goes further than the speed allows, and none shows up in the window. It comes to rest
/// smoothly.
TEST_F(MotionGraphBasedSlotMachineTest, movesWithoutJumps) {
    // With 0 the brakes come in frames 0 and 60, the second only if the reel still spins; with 65
    // they come in frames 60 and 65, which hurries a reel that is already stopping.
    for (const int hurry : {0, 65}) {
        auto* machine = open(1);
        machine->run();
        std::map<const engine::Node*, float> before;
        float lastWay = 0;
        const int told = std::max(60, hurry);
        for (int frame = 0; machine->isSpinning() && frame < 500; ++frame) {
            if (frame == 60 || frame == hurry)
                machine->brake();
            step();
            // Starts from the last value, so that a frame without any cell known from the frame
            // before doesn't look like a standstill.
            float way = lastWay;
            // Both start at the wrong end of the window, so the checks below fail if no cell is
            // visible. A cell reaches 50 up and down from its position.
            float top = 0;
            float bottom = 300;
            for (const auto* cell : cellsOf(machine, 0)) {
                const float height = cell->getPositionY();
                const auto known = before.find(cell);
                if (known != before.end()) {
                    way = height - known->second;
                    // The highest speed is 6 reel heights a second: 6 * 300 / 60 makes 30 in a
                    // frame.
                    EXPECT_NEAR(way, 0, 30.1f) << frame;
                    // Once the last brake has taken effect, the speed may change only bit by bit.
                    // Dropping from 30 a frame straight to 0 would fail.
                    if (frame > told + 2)
                        EXPECT_NEAR(way, lastWay, 18) << frame << " after " << hurry;
                }
                if (cell->isVisible()) {
                    EXPECT_NE(cell->getTag(), -1) << "an empty cell at " << height << " in frame " << frame;
                    top = std::max(top, height + 50);
                    bottom = std::min(bottom, height - 50);
                }
            }
            EXPECT_GE(top, 299.9f) << frame;
            EXPECT_LE(bottom, 0.1f) << frame;
            lastWay = way;
            before.clear();
            for (const auto* cell : cellsOf(machine, 0))
                before[cell] = cell->getPositionY();
        }
    }
}

TEST_F(MotionGraphBasedSlotMachineTest, anticipatesWhereTheDataSaysSo) {
    auto* machine = open(2);
    // One entry for each reel: reel 0 keeps the defaults, reel 1 goes crazy and depends on one
    // reel. In the log it therefore begins to stop only after reel 0 has stopped.
    reelScene->stoppingData = {{}, {.goesCrazy = true, .dependencyCount = 1}};
    machine->run();
    step(1.0f / 60, 60);
    machine->brake();
    heard();
    finish(machine);
    expectResult(machine, 0);
    expectResult(machine, 1);
    EXPECT_EQ(heard(),
              "went crazy 1, will stop 0, bounces 0, stopped 0, will stop 1, bounces 1, stopped 1, all stopped");
}

TEST_F(MotionGraphBasedSlotMachineTest, bringsSymbolsOfSeveralRows) {
    auto* machine = open(1);
    machine->hasBigSymbol = true;
    // The brake comes after 50, 51 and 52 frames, so the big symbol arrives at different offsets,
    // and from the second spin on an old one has to leave first.
    for (int spin = 0; spin < 3; ++spin) {
        machine->run();
        step(1.0f / 60, 50 + spin);
        machine->brake();
        finish(machine);
        // Row 2 would be 102 on its own. It shows 101 because it shares the node of row 1, whose
        // position stays at the centre of that row, 150.
        EXPECT_EQ(shown(machine, 0), std::vector({100, 101, 101}));
        EXPECT_EQ(machine->getContainerNode(0, 1), machine->getContainerNode(0, 2));
        EXPECT_NEAR(machine->getContainerNode(0, 1)->getPositionY(), 150, 0.05);
    }
}

TEST_F(MotionGraphBasedSlotMachineTest, showsTheResultWithoutPropertiesToo) {
    auto* machine = open(3);
    machine->properties->removeLastObject();
    // Now reel 0 is complete, reel 1 has an entry without modes and reel 2 has no entry. Reel 1
    // reports its stop as soon as run is called, reel 2 only after reel 0 has stopped, and neither
    // accelerates.
    machine->properties->at<ReelRoundProperties>(1)->setModes(nullptr);
    machine->run();
    EXPECT_EQ(heard(), "stopped 1, ");
    step(1.0f / 60, 60);
    machine->brake();
    finish(machine);
    for (const int reel : {0, 1, 2})
        expectResult(machine, reel);
    EXPECT_EQ(heard(), "accelerates 0, will stop 0, bounces 0, stopped 0, stopped 2, all stopped");
}
