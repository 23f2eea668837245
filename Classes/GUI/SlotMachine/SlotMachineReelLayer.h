#pragma once

#include "Classes/GUI/Base/BaseLayer.h"

class SlotMachineReelLayer;

/// What a reel asks its machine.
class SlotMachineReelDataSource {
public:
    virtual ~SlotMachineReelDataSource() = default;

    virtual int slotMachineReelGetNumberOfVisibleItems(SlotMachineReelLayer* reel) = 0;
    virtual void slotMachineReelPrepareInitialContainerNode(SlotMachineReelLayer* reel, engine::Node* node,
                                                            int row) = 0;
    virtual void slotMachineReelPrepareFinalContainerNode(SlotMachineReelLayer* reel, engine::Node* node, int row) = 0;
    virtual void slotMachineReelPrepareInterimContainerNode(SlotMachineReelLayer* reel, engine::Node* node) = 0;
    virtual void slotMachineReelPrepareRefillContainerNode(SlotMachineReelLayer* reel, engine::Node* node, int row) = 0;
};

/// What a reel tells its machine.
class SlotMachineReelDelegate {
public:
    virtual ~SlotMachineReelDelegate() = default;

    virtual void slotMachineReelStoppedSpinning(SlotMachineReelLayer* reel) = 0;
    virtual void slotMachineReelStoppedCollapsing(SlotMachineReelLayer* reel) = 0;
};

/// One strip of cells that moves down.
class SlotMachineReelLayer : public BaseLayer {
public:
    /// Fills all cells anew, with the result or with initial symbols.
    virtual void reloadItems(bool final) = 0;
    virtual bool isStill() const = 0;
    /// Null when no cell stands for the row.
    virtual engine::Node* getContainerNode(int row) = 0;
    virtual void removeContainerNode(int row) = 0;
};
