/*
 * Gives reel tests a stage, a data source and a delegate in one place. ReelStage::open builds a
 * machine that asks ReelScene for its symbols and settings and reports its events to it. Symbols
 * are nothing but tags on the cells, so shown can compare them with expected without any images.
 * Tests change the public fields of the scene to vary the behaviour and read the events as one
 * string.
 */
#pragma once

#include <string>
#include <vector>

#include "Classes/GUI/SlotMachine/GeneralPurposeSlotMachineLayer.h"
#include "Classes/Play/SlotMachine/MotionGraphBasedSlotMachineLayer.h"
#include "Tests/Engine/Controls/Stage.h"

/// Stands in for a game's scene: fills the cells with numbers and notes what it hears.
struct ReelScene : engine::Node,
                   GeneralPurposeSlotMachineDataSource,
                   MotionGraphBasedSlotMachineDataSource,
                   MotionGraphBasedSlotMachineDelegate {
    SIMPLE_CREATE(ReelScene)

    static constexpr int initial = 1;
    // Results start at 100, so they can't be mistaken for initial or passing symbols, nor for the
    // 0 that shown gives for a missing cell. With ten rows or more the numbers of neighbouring
    // reels would overlap: reel 0, row 10 and reel 1, row 0 are both 110.
    static constexpr int passing = 2;
    /// What the result has in a cell.
    static int result(int reel, int row) { return 100 + reel * 10 + row; }

    void slotMachinePrepareInitialContainerNode(SlotMachineLayer*, Node* node, int, int) override {
        node->setTag(initial);
    }
    void slotMachinePrepareFinalContainerNode(SlotMachineLayer*, Node* node, int reel, int row) override {
        node->setTag(result(reel, row));
    }
    void slotMachinePrepareInterimContainerNode(SlotMachineLayer*, Node* node, int) override { node->setTag(passing); }
    // The added 500 tells a refilled cell from one of the first result: reel 1, row 2 has 112 at
    // first and 612 after a refill.
    void slotMachinePrepareRefillContainerNode(SlotMachineLayer*, Node* node, int reel, int row) override {
        node->setTag(result(reel, row) + 500);
    }
    int slotMachineGetVisibleItemsNumber(SlotMachineLayer*, int) override { return rows; }

    float slotMachineGetMaxReelSpeed(Machine*, int) override { return speed; }
    float slotMachineGetReelAcceleration(Machine*, int) override { return acceleration; }
    float slotMachineGetReelDeceleration(Machine*, int) override { return deceleration; }
    float slotMachineGetReelStoppingGap(Machine*, int) override { return gap; }
    // Reels count from 0, so the default of -1 holds none back; follower uses -1 in the same way.
    bool slotMachineIsStoppageAllowed(Machine*, int reel) override { return reel != heldReel; }
    int slotMachineGetReelToFollowForReel(Machine*, int reel) override { return reel == follower ? leader : -1; }
    int slotMachineGetExtraContainerNodesNumber(Machine*, int) override { return extraCells; }
    SlotMachineCollapsingMode slotMachineGetCollapsingMode(Machine*) override { return collapsingMode; }

    engine::Array* slotMachineGetSpinModes(SlotMachineLayer*) override {
        return engine::Array::create({engine::String::create("Normal")});
    }
    std::vector<MotionGraphBasedSlotMachineLayer::ReelStoppingInfo> slotMachineGetReelsStoppingData(
        SlotMachineLayer*) override {
        return stoppingData;
    }

    void slotMachineReelWillStop(SlotMachineLayer*, int reel) override { hear("will stop", reel); }
    void slotMachineReelWillStartBouncing(SlotMachineLayer*, int reel) override { hear("bounces", reel); }
    void slotMachineReelStopped(SlotMachineLayer*, int reel) override { hear("stopped", reel); }
    void slotMachineReelStartAccelerating(SlotMachineLayer*, int reel) override { hear("accelerates", reel); }
    void slotMachineReelStartFastStop(SlotMachineLayer*, int reel) override { hear("hurries", reel); }
    void slotMachineReelWentCrazy(SlotMachineLayer*, int reel) override { hear("went crazy", reel); }
    // Unlike the events of a reel, this one has no number and no comma after it, so it closes the
    // text that tests compare.
    void slotMachineStopped(SlotMachineLayer*) override { heard += "all stopped"; }
    void slotMachineCollapsed(SlotMachineLayer*) override { heard += "collapsed"; }
    void hear(const char* event, int reel) { heard += std::string(event) + " " + std::to_string(reel) + ", "; }

    // Set this before ReelStage::open, which derives the height of the machine from it. The same
    // value also bounds the rows that shown and expected go through, so changing it later would
    // make them disagree with the machine.
    int rows = 3;
    float speed = 27;
    float acceleration = 3.6f;
    float deceleration = 6;
    float gap = 0;
    int heldReel = -1;
    int follower = -1;
    int leader = -1;
    int extraCells = 1;
    SlotMachineCollapsingMode collapsingMode = SlotMachineCollapsingMode::FromTheTop;
    std::vector<MotionGraphBasedSlotMachineLayer::ReelStoppingInfo> stoppingData;
    std::string heard;
};

/// A machine on the stage, of cells that are 100 high.
class ReelStage : public Stage {
protected:
    // The scene serves as both data source and delegate. The size gives every cell 100 by 100,
    // which the positions in the tests rely on: row 0 is centred at 50, row 1 at 150. The machine
    // becomes a child of the stage's scene, so callers don't have to keep it alive.
    template <class Machine>
    Machine* open(int reels) {
        auto* machine = Machine::create(reels, reelScene.getObject(), reelScene.getObject());
        machine->setContentSize(100.0f * static_cast<float>(reels), 100.0f * static_cast<float>(reelScene->rows));
        machine->reloadReels(false);
        scene->addChild(machine);
        return machine;
    }
    /// What the cells of a reel show, from the lowest one up.
    std::vector<int> shown(const SlotMachineLayer* machine, int reel) const {
        std::vector<int> tags;
        for (int row = 0; row < reelScene->rows; ++row) {
            const auto* cell = machine->getContainerNode(reel, row);
            tags.push_back(cell ? cell->getTag() : 0);
        }
        return tags;
    }
    // Counts on the reels being the first children of the machine, in their order. Unlike shown,
    // it also returns the cells outside the window.
    static std::vector<engine::Node*> cellsOf(const SlotMachineLayer* machine, int reel) {
        const auto* layer = machine->getChildren()->at<engine::Node>(static_cast<std::size_t>(reel));
        return layer->getChildren()->all<engine::Node>();
    }
    std::vector<int> expected(int reel) const {
        std::vector<int> tags;
        for (int row = 0; row < reelScene->rows; ++row)
            tags.push_back(ReelScene::result(reel, row));
        return tags;
    }
    // Hands out the log and leaves it empty, so a call returns only what has happened since the
    // last one. Tests also call it just to drop earlier events.
    std::string heard() const { return std::exchange(reelScene->heard, {}); }

    StrongPointer<ReelScene> reelScene = ReelScene::create();
};
