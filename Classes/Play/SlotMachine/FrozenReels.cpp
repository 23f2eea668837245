/*
 * Keeps a flag per reel and covers frozen reels with sticky icons while their own nodes are
 * hidden. The flags are changed before the machine reloads its reels, so that holdsReel already
 * gives the new answer by then.
 */
#include "Classes/Play/SlotMachine/FrozenReels.h"

#include <algorithm>

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"
#include "Engine/Base/Log.h"

bool FrozenReels::isFrozen(int reel) const {
    // A negative reel becomes a huge index here and so counts as not frozen, like any reel before
    // the first freeze.
    const auto place = static_cast<std::size_t>(reel);
    return place < frozenReels.size() && frozenReels[place];
}

std::vector<int> FrozenReels::getStickyReels() const {
    std::vector<int> reels;
    for (int reel = 0; reel < scene->getReelsCount(); ++reel)
        if (scene->getStickyCells()->selectAllWhereFirstIs(reel)->count() == scene->getVisibleRowsCount())
            reels.push_back(reel);
    return reels;
}

void FrozenReels::freezeReels(const std::vector<int>& reels) {
    // Keeps the flags already set; added ones are false.
    frozenReels.resize(static_cast<std::size_t>(scene->getReelsCount()));
    for (const int reel : reels)
        if (reel >= 0 && reel < scene->getReelsCount() && !isFrozen(reel))
            freezeReel(reel);
    scene->getSlotMachineLayer()->reloadReels(true);
}

void FrozenReels::freezeReel(int reel) {
    engine::log("***** |*> Freezing reel %d", reel);
    frozenReels[static_cast<std::size_t>(reel)] = true;
    const int rows = scene->getVisibleRowsCount();
    for (int row = 0; row < rows; ++row) {
        // Cells are numbered along the rows, starting from the highest row number: with 5 reels
        // and 3 rows, reel 2 has cell 12 for row 0 and cell 2 for row 2.
        const int cell = reel + (rows - 1 - row) * scene->getReelsCount();
        if (!scene->getStickyIcon(cell, 0))
            scene->setStickyIconWithoutCheck(cell, 0, scene->getIcon(reel, row));
        scene->setContainerNodeVisible(reel, row, false);
    }
}

void FrozenReels::unfreezeReels() {
    engine::log("***** |*> Unfreezeing reels");
    // With nothing frozen, the sticky icons must stay, as the end of this method empties their
    // whole layer.
    if (std::find(frozenReels.begin(), frozenReels.end(), true) == frozenReels.end())
        return;
    frozenReels.clear();
    scene->getSlotMachineLayer()->reloadReels(true);
    scene->setAllContainerNodesVisible(true);
    scene->getStickyIconsLayer()->removeAllChildren();
}
