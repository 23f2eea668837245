/*
 * Holds chosen reels still by covering their cells with sticky sprites and hiding the machine's
 * own nodes, while the other reels run. The flags in frozenReels steer the machine callbacks: for
 * a frozen reel they fill no cell, give no bounce sound and, except on reel 0, no stopping gap.
 * Freezing sets the flags before it reloads the machine and unfreezing clears them before it, so
 * callbacks during the reload see the new state.
 */
#include "Classes/Play/SlotMachine/Scene/FrozenReelsSceneLayer.h"

#include <algorithm>

#include "Engine/Base/Log.h"

using engine::Node;
using engine::String;
using Base = StickyIconsSceneLayer;
using Scene = FrozenReelsSceneLayer;

bool Scene::isFrozen(int reel) const {
    // A negative reel becomes a huge number and fails the range check. With an empty vector no
    // reel is frozen.
    const auto place = static_cast<std::size_t>(reel);
    return place < frozenReels.size() && frozenReels[place];
}

std::vector<int> Scene::getStickyReels() const {
    std::vector<int> reels;
    for (int reel = 0; reel < getReelsCount(); ++reel)
        if (getStickyCells()->selectAllWhereFirstIs(reel)->count() == getVisibleRowsCount())
            reels.push_back(reel);
    return reels;
}

void Scene::freezeReels(const std::vector<int>& reels) {
    // Flags that are already set survive this; new places start as false.
    frozenReels.resize(static_cast<std::size_t>(getReelsCount()));
    for (const int reel : reels)
        if (reel >= 0 && reel < getReelsCount() && !isFrozen(reel))
            freezeReel(reel);
    getSlotMachineLayer()->reloadReels(true);
}

void Scene::freezeReel(int reel) {
    engine::log("***** |*> Freezing reel %d", reel);
    frozenReels[static_cast<std::size_t>(reel)] = true;
    for (int row = 0; row < getVisibleRowsCount(); ++row) {
        // Cells count row by row from the last row: with 5 reels and 3 rows, reel 1 has cell 11 in
        // row 0 and cell 1 in row 2.
        const int cell = reel + (getVisibleRowsCount() - 1 - row) * getReelsCount();
        if (!getStickyIcon(cell, 0))
            setStickyIconWithoutCheck(cell, 0, createFrozenSymbol(reel, row));
        setContainerNodeVisible(reel, row, false);
    }
}

void Scene::unfreezeReels() {
    engine::log("***** |*> Unfreezeing reels");
    // With no frozen reel the sticky icons stay; otherwise all of them go, not just the frozen
    // copies.
    if (std::find(frozenReels.begin(), frozenReels.end(), true) == frozenReels.end())
        return;
    frozenReels.clear();
    getSlotMachineLayer()->reloadReels(true);
    setAllContainerNodesVisible(true);
    getStickyIconsLayer()->removeAllChildren();
}

// ---- The machine fills none of their cells, and doesn't wait for them

void Scene::slotMachinePrepareInitialContainerNode(::SlotMachineLayer* machine, Node* cell, int reel, int row) {
    if (!isFrozen(reel))
        Base::slotMachinePrepareInitialContainerNode(machine, cell, reel, row);
}

void Scene::slotMachinePrepareFinalContainerNode(::SlotMachineLayer* machine, Node* cell, int reel, int row) {
    if (!isFrozen(reel))
        Base::slotMachinePrepareFinalContainerNode(machine, cell, reel, row);
}

void Scene::slotMachinePrepareInterimContainerNode(::SlotMachineLayer* machine, Node* cell, int reel) {
    if (!isFrozen(reel))
        Base::slotMachinePrepareInterimContainerNode(machine, cell, reel);
}

float Scene::slotMachineGetReelStoppingGap(Machine* machine, int reel) {
    return reel != 0 && isFrozen(reel) ? 0 : Base::slotMachineGetReelStoppingGap(machine, reel);
}

String* Scene::getSoundReelWillBounce(int reel) const {
    return isFrozen(reel) ? nullptr : Base::getSoundReelWillBounce(reel);
}
