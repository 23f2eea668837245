#pragma once

#include "Classes/GUI/SlotMachine/GeneralPurposeSlotMachineReelLayer.h"
#include "Classes/GUI/SlotMachine/SlotMachineLayer.h"

/// Reels that run at the speeds that the data source names and stop one after the other. Reels can share one movement,
/// and cells can fall into the places of removed ones.
class GeneralPurposeSlotMachineLayer : public SlotMachineLayer,
                                       public GeneralPurposeSlotMachineReelDataSource,
                                       public GeneralPurposeSlotMachineReelDelegate {
public:
    CREATE_WITH_INIT_ARGUMENTS(GeneralPurposeSlotMachineLayer)
    bool init(int count, SlotMachineDelegate* newDelegate, GeneralPurposeSlotMachineDataSource* source);

    GeneralPurposeSlotMachineDataSource* getDataSource() const override { return dataSource.getInterface(); }
    void setDataSource(GeneralPurposeSlotMachineDataSource* source) { dataSource = source; }
    SlotMachineDelegate* getDelegate() const override { return delegate.getInterface(); }
    void setDelegate(SlotMachineDelegate* newDelegate) { delegate = newDelegate; }

    void run() override;
    /// Nothing while the machine isn't spinning.
    void brake() override;
    void collapse() override { startCollapse(false); }
    void refill() override { startCollapse(true); }
    bool isSpinning() const override { return spinning; }

    /// Asks for the speeds again, in the middle of a spin.
    void updateSpinningReels();
    /// Asks again which reel follows which.
    void reloadReelFollowRule();
    /// For each reel the tags of its visible cells, from the lowest row up.
    std::vector<std::vector<int>> getVisibleIconTags() const;

    void createGUI() override;

    int slotMachineReelGetNumberOfExtraContainerNodes(SlotMachineReelLayer* reel) override;
    float slotMachineReelGetCollapseBounceDuration(SlotMachineReelLayer* reel) override;
    float slotMachineReelGetBounceDuration(SlotMachineReelLayer* reel) override;
    void slotMachineReelStoppedSpinning(SlotMachineReelLayer* reel) override;
    void slotMachineReelStoppedCollapsing(SlotMachineReelLayer* reel) override;
    void slotMachineReelWillStartBouncing(SlotMachineReelLayer* reel) override;

protected:
    SlotMachineReelLayer* createReel() override;
    engine::Rect constructReelRect(int reel) const override;
    GeneralPurposeSlotMachineReelLayer* reelAt(int reel) const;
    /// Stops the first reel that still runs, and comes again for the next one. A game may have an order of its own.
    virtual void stopNextReelCallback(float = 0);

private:
    /// Whether no reel moves, not even back from its bounce.
    bool areAllAtRest() const;

    /// -1 when all have been told to stop.
    int findReelToStop() const;
    void scheduleNextStop();

    void startCollapse(bool withRefill);
    void collapseNextReelCallback(float = 0);

    WeakInterface<GeneralPurposeSlotMachineDataSource> dataSource;
    WeakInterface<SlotMachineDelegate> delegate;
    bool spinning = false;

    bool refilling = false;
    int nextToCollapse = 0;
    bool collapsed = false;  // the delegate knows
};
