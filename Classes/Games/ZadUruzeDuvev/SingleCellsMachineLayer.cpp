/*
 * Runs a slot machine whose cells spin and stop singly, though the outside still sees whole reels.
 * Each reel is a column of one-row reels; it is their data source and delegate, and turns their
 * calls into calls on the machine with the proper row. run starts all cells at once. brake begins
 * a chain in which stopNextCell stops one cell and schedules the next, from the lowest cell of the
 * first reel upwards and then reel by reel. The cells' reports are gathered so that the machine's
 * delegate hears of reels, and at last of the machine.
 */
#include "Classes/Games/ZadUruzeDuvev/SingleCellsMachineLayer.h"

#include <algorithm>

using engine::Node;
using Cell = GeneralPurposeSlotMachineReelLayer;
using Machine = SingleCellsMachineLayer;

/// Each cell is a small reel of its own.
class SingleCellsReelLayer : public SlotMachineReelLayer,
                             public GeneralPurposeSlotMachineReelDataSource,
                             public GeneralPurposeSlotMachineReelDelegate {
public:
    SIMPLE_CREATE(SingleCellsReelLayer)
    void setMachine(Machine* newMachine) { machine = newMachine; }

    void reloadItems(bool final) override {
        // At least one row, so the height is never divided by zero. Cells are added when there are
        // too few and kept when there are more. With 3 rows in a height of 300 they lie at 0, 100
        // and 200.
        const auto rows = static_cast<std::size_t>(std::max(machine->slotMachineReelGetNumberOfVisibleItems(this), 1));
        while (cells.size() < rows)
            addCell();
        const engine::Size size{getContentSize().width, getContentSize().height / static_cast<float>(rows)};
        for (std::size_t row = 0; row < cells.size(); ++row) {
            cells[row]->setContentSize(size);
            cells[row]->setPosition(0, size.height * static_cast<float>(row));
            cells[row]->reloadItems(final);
        }
    }
    bool isStill() const override {
        // A cell that bounces still counts as moving. A reel without cells is still.
        return std::ranges::all_of(cells, [](const auto& cell) { return cell->isStill() && !cell->isBouncing(); });
    }
    // A cell has a single row, so the reel's row picks the cell and the node is the cell's row 0.
    Node* getContainerNode(int row) override { return cellAt(row) ? cellAt(row)->getContainerNode(0) : nullptr; }
    void removeContainerNode(int row) override {
        if (cellAt(row))
            cellAt(row)->removeContainerNode(0);
    }

    void start(float speed, float acceleration) {
        for (const auto& cell : cells)
            cell->startSpinning(speed, acceleration);
    }
    /// Null when all have been told to stop.
    Cell* findRunningCell() const {
        // Searches from the lowest cell up, which sets the order of stopping. Cells already told
        // to stop are passed over though they still turn.
        const auto running =
            std::ranges::find_if(cells, [](const auto& cell) { return !cell->isStill() && !cell->isStopping(); });
        return running == cells.end() ? nullptr : running->getObject();
    }
    // Never 0, as scheduleNextStop divides by it.
    int getCellsCount() const { return std::max(static_cast<int>(cells.size()), 1); }
    // Needs at least one cell; stopNextCell asks about a cell it has just found here.
    bool isLowest(const Cell* cell) const { return cells.front() == cell; }

    // ---- What the cells ask, and tell

    int slotMachineReelGetNumberOfVisibleItems(SlotMachineReelLayer*) override { return 1; }
    int slotMachineReelGetNumberOfExtraContainerNodes(SlotMachineReelLayer*) override { return 1; }
    float slotMachineReelGetBounceDuration(SlotMachineReelLayer*) override { return bounce; }
    float slotMachineReelGetCollapseBounceDuration(SlotMachineReelLayer*) override { return bounce; }
    // The row that the cell names is its own and says nothing about the reel, so it is replaced by
    // the cell's place in the column.
    void slotMachineReelPrepareInitialContainerNode(SlotMachineReelLayer* cell, Node* node, int) override {
        machine->slotMachineReelPrepareInitialContainerNode(this, node, rowOf(cell));
    }
    void slotMachineReelPrepareFinalContainerNode(SlotMachineReelLayer* cell, Node* node, int) override {
        machine->slotMachineReelPrepareFinalContainerNode(this, node, rowOf(cell));
    }
    void slotMachineReelPrepareInterimContainerNode(SlotMachineReelLayer*, Node* node) override {
        machine->slotMachineReelPrepareInterimContainerNode(this, node);
    }
    void slotMachineReelPrepareRefillContainerNode(SlotMachineReelLayer*, Node*, int) override {}
    void slotMachineReelWillStartBouncing(SlotMachineReelLayer* cell) override {
        // The top cell is the last one told to stop, so its bounce stands for the reel's, and the
        // machine hears of it once.
        if (cells.back() == cell)
            machine->reelWillBounce(this);
    }
    void slotMachineReelStoppedSpinning(SlotMachineReelLayer*) override {
        // Each cell reports its stop, but the reel counts as stopped when none of its cells moves
        // any more.
        if (isStill())
            machine->slotMachineReelStoppedSpinning(this);
    }
    void slotMachineReelStoppedCollapsing(SlotMachineReelLayer*) override {}

private:
    static constexpr float bounce = 0.1f;

    void addCell() {
        auto* cell = Cell::create();
        cell->setDataSource(this);
        cell->setDelegate(this);
        cell->setClipsToBounds(true);
        addChild(cell);
        cells.emplace_back(cell);
    }
    Cell* cellAt(int row) const {
        return row >= 0 && row < static_cast<int>(cells.size()) ? cells[static_cast<std::size_t>(row)].getObject()
                                                                : nullptr;
    }
    int rowOf(const SlotMachineReelLayer* cell) const {
        return static_cast<int>(std::ranges::find(cells, cell) - cells.begin());
    }

    // A plain pointer: a strong one would close a circle in which machine and reels keep each
    // other alive.
    Machine* machine = nullptr;              // it holds its reels
    std::vector<StrongPointer<Cell>> cells;  // from the lowest one up
};

bool Machine::init(int count, SlotMachineDelegate* newDelegate, GeneralPurposeSlotMachineDataSource* source) {
    // Set before the base's init, so that whatever it calls can already reach them.
    delegate = newDelegate;
    dataSource = source;
    return SlotMachineLayer::init(count);
}

SlotMachineReelLayer* Machine::createReel() {
    auto* reel = SingleCellsReelLayer::create();
    // The reel uses its machine without a check, so it must have it before its items are loaded.
    reel->setMachine(this);
    return reel;
}

SingleCellsReelLayer* Machine::reelAt(int reel) const {
    // The cast holds because createReel makes no other kind of reel.
    return static_cast<SingleCellsReelLayer*>(getReel(reel));
}

void Machine::run() {
    auto* source = getDataSource();
    if (!source)
        return;
    spinning = true;
    // A stop left over from the last round would otherwise brake the new one.
    unschedule(&Machine::stopNextCell);
    for (int reel = 0; reel < getReelsCount(); ++reel)
        reelAt(reel)->start(source->slotMachineGetMaxReelSpeed(nullptr, reel),
                            source->slotMachineGetReelAcceleration(nullptr, reel));
}

void Machine::brake() {
    if (spinning)
        scheduleNextStop();
}

int Machine::findReelToStop() const {
    // Gives the number of reels when no cell is left to stop; callers compare with that before
    // they use it.
    int reel = 0;
    while (reel < getReelsCount() && !reelAt(reel)->findRunningCell())
        ++reel;
    return reel;
}

void Machine::scheduleNextStop() {
    // A second call of brake must not start a second chain beside the first.
    unschedule(&Machine::stopNextCell);
    auto* source = getDataSource();
    // The reel's gap is shared among its cells: 0.6 seconds for 3 cells means a stop every 0.2
    // seconds, so a reel takes as long as it would in one piece.
    if (const int reel = findReelToStop(); source && reel < getReelsCount())
        scheduleOnce(&Machine::stopNextCell, source->slotMachineGetReelStoppingGap(nullptr, reel) /
                                                 static_cast<float>(reelAt(reel)->getCellsCount()));
}

void Machine::stopNextCell(float) {
    auto* source = getDataSource();
    // Looked up afresh, as cells may have stopped since this call was scheduled.
    const int reel = findReelToStop();
    if (!source || reel == getReelsCount())
        return;
    auto* cell = reelAt(reel)->findRunningCell();
    // A cell that still gains speed is not braked; the same step is tried again without delay
    // until it has finished.
    if (cell->isGatheringSpeed())
        return scheduleOnce(&Machine::stopNextCell, 0);
    cell->stopSpinning(source->slotMachineGetReelDeceleration(nullptr, reel));
    // The lowest cell is the first of its reel to stop, so the delegate hears once per reel that
    // it will stop.
    if (reelAt(reel)->isLowest(cell))
        tell(&SlotMachineDelegate::slotMachineReelWillStop, reel);
    scheduleNextStop();
}

void Machine::reelWillBounce(const SlotMachineReelLayer* reel) {
    tell(&SlotMachineDelegate::slotMachineReelWillStartBouncing, indexOf(reel));
}

void Machine::slotMachineReelStoppedSpinning(SlotMachineReelLayer* reel) {
    tell(&SlotMachineDelegate::slotMachineReelStopped, indexOf(reel));
    const bool isOver = std::ranges::all_of(getReels(), [](const auto& one) { return one->isStill(); });
    // The flag is cleared just when all reels are still, because the exchange is not reached
    // before. That makes the report below come once per spin, after the last reel's own.
    if (!isOver || !std::exchange(spinning, false))
        return;
    tell(&SlotMachineDelegate::slotMachineStopped);
}
