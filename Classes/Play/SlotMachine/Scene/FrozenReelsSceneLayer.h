#pragma once

#include "Classes/Play/SlotMachine/Scene/StickyIconsSceneLayer.h"

/// Reels that stand still under copies of their symbols while the others spin again.
class FrozenReelsSceneLayer : public StickyIconsSceneLayer {
public:
    /// Those that are frozen already stay so.
    void freezeReels(const std::vector<int>& reels);
    void unfreezeReels();
    bool isFrozen(int reel) const;
    /// Those whose symbols are all sticky.
    std::vector<int> getStickyReels() const;
    virtual engine::Sprite* createFrozenSymbol(int reel, int row) { return getIcon(reel, row); }

    void slotMachinePrepareInitialContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel, int row) override;
    void slotMachinePrepareFinalContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel, int row) override;
    void slotMachinePrepareInterimContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel) override;
    float slotMachineGetReelStoppingGap(Machine* machine, int reel) override;
    engine::String* getSoundReelWillBounce(int reel) const override;

private:
    void freezeReel(int reel);

    std::vector<bool> frozenReels;
};
