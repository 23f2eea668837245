#pragma once

#include <vector>

#include "Classes/Play/SlotMachine/GamePart.h"

/// Reels that stand still under copies of their symbols while the others spin again.
class FrozenReels : public GamePart {
public:
    using GamePart::GamePart;

    /// Those that are frozen already stay so.
    void freezeReels(const std::vector<int>& reels);
    void unfreezeReels();
    bool isFrozen(int reel) const;
    /// Those whose symbols are all sticky.
    std::vector<int> getStickyReels() const;

    bool holdsReel(int reel) const override { return isFrozen(reel); }

private:
    void freezeReel(int reel);

    std::vector<bool> frozenReels;
};
