#pragma once

#include <array>

#include "Classes/GUI/SlotMachine/SlotMachineLayer.h"
#include "Classes/Play/SlotMachine/MotionGraphBasedSlotMachineReelLayer.h"

class MotionGraphBasedSlotMachineDataSource;
class MotionGraphBasedSlotMachineDelegate;
class PostponedLogKeeper;

/// Reels that move as the round properties of the open game say.
class MotionGraphBasedSlotMachineLayer : public SlotMachineLayer,
                                         public MotionGraphBasedSlotMachineReelDataSource,
                                         public MotionGraphBasedSlotMachineReelDelegate {
public:
    /// How one reel stops.
    struct ReelStoppingInfo {
        bool goesCrazy = false;   // with an anticipation
        int dependencyCount = 0;  // anticipations that make it wait and run longer
    };

    CREATE_WITH_INIT_ARGUMENTS(MotionGraphBasedSlotMachineLayer)
    bool init(int count, MotionGraphBasedSlotMachineDelegate* newDelegate,
              MotionGraphBasedSlotMachineDataSource* source);
    ~MotionGraphBasedSlotMachineLayer() override;

    SlotMachineDataSource* getDataSource() const override;
    void setDataSource(MotionGraphBasedSlotMachineDataSource* source) { dataSource = source; }
    SlotMachineDelegate* getDelegate() const override;
    void setDelegate(MotionGraphBasedSlotMachineDelegate* newDelegate) { delegate = newDelegate; }

    void run() override;
    /// With the names of the spin's modes, the most specific one first.
    void run(const engine::Array* modes);
    void brake() override;
    /// The first time in a spin the reels stop as the data says, the second time those that still spin hurry.
    void brake(const engine::Array* modes, const std::vector<ReelStoppingInfo>& stoppingData);
    // This machine has no cascades.
    void collapse() override {}
    void refill() override {}
    bool isSpinning() const override;

    /// How long the reel runs at full speed; 0 for an unknown reel.
    float getProgressReelDuration(int reel) const;

    void update(float elapsed) override;
    void slotMachineReelStoppedSpinning(SlotMachineReelLayer* reel) override;
    void slotMachineReelStoppedCollapsing(SlotMachineReelLayer* reel) override;
    void slotMachineReelEnteredTaggedSection(SlotMachineReelLayer* reel, const std::string& tag, int oldCount,
                                             int newCount) override;

protected:
    SlotMachineReelLayer* createReel() override;
    /// Of each reel, in their order.
    virtual const engine::Array* getReelsRoundProperties() const;

private:
    MotionGraphBasedSlotMachineReelLayer* reelAt(int reel) const;

    WeakInterface<MotionGraphBasedSlotMachineDataSource> dataSource;
    WeakInterface<MotionGraphBasedSlotMachineDelegate> delegate;
    std::vector<bool> stoppedReels;
    bool brakeRequested = false;
    bool allStopped = true;
    std::array<StrongPointer<PostponedLogKeeper>, 3> logs;  // of a spin
};

class MotionGraphBasedSlotMachineDataSource : public virtual SlotMachineDataSource {
public:
    /// The names of the spin's modes, the most specific one first.
    virtual engine::Array* slotMachineGetSpinModes(SlotMachineLayer* machine) = 0;
    /// For each reel; reels without an entry just stop.
    virtual std::vector<MotionGraphBasedSlotMachineLayer::ReelStoppingInfo> slotMachineGetReelsStoppingData(
        SlotMachineLayer* machine) = 0;
};

class MotionGraphBasedSlotMachineDelegate : public virtual SlotMachineDelegate {
public:
    /// An anticipation has begun.
    virtual void slotMachineReelWentCrazy(SlotMachineLayer*, int /*reel*/) {}
};
