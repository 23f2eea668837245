#pragma once

#include "Classes/GUI/SlotMachine/SlotMachineDataSource.h"

class GeneralPurposeSlotMachineLayer;

/// How cells fall once others were removed.
enum class SlotMachineCollapsingMode {
    Together = 0,    // each one straight to its new place
    FromTheTop = 1,  // one that has gaps above it waits until those have closed
};

/// The figures of a speed-driven machine. Speeds are points per tick, accelerations points per tick and tick, and a
/// tick is a 60th of a second.
class GeneralPurposeSlotMachineDataSource : public virtual SlotMachineDataSource {
public:
    using Machine = GeneralPurposeSlotMachineLayer;

    virtual float slotMachineGetMaxReelSpeed(Machine* machine, int reel) = 0;
    /// 0 to start at full speed.
    virtual float slotMachineGetReelAcceleration(Machine* machine, int reel) = 0;
    /// Above 0; otherwise the reel stops within a tick.
    virtual float slotMachineGetReelDeceleration(Machine* machine, int reel) = 0;
    /// Seconds from the stop of the reel before.
    virtual float slotMachineGetReelStoppingGap(Machine* machine, int reel) = 0;
    /// False halts the machine's stop before this reel, until the next brake().
    virtual bool slotMachineIsStoppageAllowed(Machine*, int /*reel*/) { return true; }
    /// Seconds in which the cells return to their places after a stop.
    virtual float slotMachineGetReelBounceDuration(Machine*, int /*reel*/) { return 0.1f; }
    /// The reel whose movement this one shares, an earlier one; -1 for none.
    virtual int slotMachineGetReelToFollowForReel(Machine*, int /*reel*/) { return -1; }
    /// Cells above the visible ones.
    virtual int slotMachineGetExtraContainerNodesNumber(Machine*, int /*reel*/) { return 1; }

    // ---- Places that the machine chooses

    /// 0 for the machine's own height.
    virtual float slotMachineGetReelOperationalHeight(Machine*, int /*reel*/) { return 0; }
    virtual engine::Point slotMachineGetReelPositionOffset(Machine*, int /*reel*/) { return {}; }

    // ---- Collapses

    virtual SlotMachineCollapsingMode slotMachineGetCollapsingMode(Machine*) {
        return SlotMachineCollapsingMode::FromTheTop;
    }
    virtual float slotMachineGetMaxReelCollapseSpeed(Machine* machine, int reel) {
        return slotMachineGetMaxReelSpeed(machine, reel);
    }
    virtual float slotMachineGetReelCollapseAcceleration(Machine* machine, int reel) {
        return slotMachineGetReelAcceleration(machine, reel);
    }
    /// How far the cells fall beyond their places; a third of a cell.
    virtual float slotMachineGetReelCollapseDecelerationPath(Machine* machine, int reel);
    virtual float slotMachineGetReelCollapseBounceDuration(Machine*, int /*reel*/) { return 0.5f; }
    virtual float slotMachineGetReelCollapsingGap(Machine* machine, int reel) {
        return slotMachineGetReelStoppingGap(machine, reel);
    }
};
