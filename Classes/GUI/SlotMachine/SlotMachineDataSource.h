#pragma once

#include "Engine/Math/Geometry.h"
#include "Engine/Nodes/Node.h"

class SlotMachineLayer;

// A scene and its reel machine. Reels are counted from the left, rows from the lowest visible one.

/// Says how the machine looks, and fills its cells. A cell's node is as large as the cell.
class SlotMachineDataSource {
public:
    virtual ~SlotMachineDataSource() = default;

    /// For the still machine before any spin.
    virtual void slotMachinePrepareInitialContainerNode(SlotMachineLayer* machine, engine::Node* node, int reel,
                                                        int row) = 0;
    /// With the result.
    virtual void slotMachinePrepareFinalContainerNode(SlotMachineLayer* machine, engine::Node* node, int reel,
                                                      int row) = 0;
    /// For a cell that only passes by.
    virtual void slotMachinePrepareInterimContainerNode(SlotMachineLayer* machine, engine::Node* node, int reel) = 0;
    /// For a cell that drops in after others were removed.
    virtual void slotMachinePrepareRefillContainerNode(SlotMachineLayer* machine, engine::Node* node, int reel,
                                                       int row) {
        slotMachinePrepareFinalContainerNode(machine, node, reel, row);
    }
    virtual int slotMachineGetVisibleItemsNumber(SlotMachineLayer* machine, int reel) = 0;
    /// Where the reel stands in the machine; of no size to let the machine choose.
    virtual engine::Rect slotMachineGetReelRect(SlotMachineLayer*, int /*reel*/) { return {}; }
    /// Whether each reel shows nothing beyond its own rectangle.
    virtual bool slotMachineShouldReelsClipToBounds(SlotMachineLayer*) { return false; }
};

/// Hears how a spin goes on.
class SlotMachineDelegate {
public:
    virtual ~SlotMachineDelegate() = default;

    virtual void slotMachineReelWillStop(SlotMachineLayer*, int /*reel*/) {}
    virtual void slotMachineReelWillStartBouncing(SlotMachineLayer*, int /*reel*/) {}
    /// At rest after a spin or a collapse.
    virtual void slotMachineReelStopped(SlotMachineLayer*, int /*reel*/) {}
    // These three only from a machine that moves by motion graphs.
    virtual void slotMachineReelStartAccelerating(SlotMachineLayer*, int /*reel*/) {}
    virtual void slotMachineReelStartDecelerating(SlotMachineLayer*, int /*reel*/) {}
    virtual void slotMachineReelStartFastStop(SlotMachineLayer*, int /*reel*/) {}
    /// After the last reel of a spin.
    virtual void slotMachineStopped(SlotMachineLayer*) {}
    /// After the last reel of a collapse.
    virtual void slotMachineCollapsed(SlotMachineLayer*) {}
};
