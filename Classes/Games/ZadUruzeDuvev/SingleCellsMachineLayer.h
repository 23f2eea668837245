#pragma once

#include "Classes/GUI/SlotMachine/GeneralPurposeSlotMachineDataSource.h"
#include "Classes/GUI/SlotMachine/GeneralPurposeSlotMachineReelLayer.h"
#include "Classes/GUI/SlotMachine/SlotMachineLayer.h"

class SingleCellsReelLayer;

/// A machine whose cells spin each by itself, and stop one after the other: from the lowest one of the first reel up.
/// To its scene it is a machine with reels.
class SingleCellsMachineLayer : public SlotMachineLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(SingleCellsMachineLayer)
    bool init(int count, SlotMachineDelegate* newDelegate, GeneralPurposeSlotMachineDataSource* source);

    GeneralPurposeSlotMachineDataSource* getDataSource() const override { return dataSource.getInterface(); }
    SlotMachineDelegate* getDelegate() const override { return delegate.getInterface(); }

    void run() override;
    /// A reel's gap is shared by its cells.
    void brake() override;
    bool isSpinning() const override { return spinning; }
    // Its cells never fall.
    void collapse() override {}
    void refill() override {}
    void slotMachineReelStoppedCollapsing(SlotMachineReelLayer*) override {}

    void slotMachineReelStoppedSpinning(SlotMachineReelLayer* reel) override;
    /// With its last cell.
    void reelWillBounce(const SlotMachineReelLayer* reel);

protected:
    SlotMachineReelLayer* createReel() override;

private:
    SingleCellsReelLayer* reelAt(int reel) const;
    /// Of the next cell to stop; the number of reels when there is none.
    int findReelToStop() const;
    void scheduleNextStop();
    void stopNextCell(float);

    WeakInterface<GeneralPurposeSlotMachineDataSource> dataSource;
    WeakInterface<SlotMachineDelegate> delegate;
    bool spinning = false;
};
