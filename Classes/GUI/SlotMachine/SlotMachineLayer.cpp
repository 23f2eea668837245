/*
 * Builds a row of reels, lays them out and stands between them and the scene's data source.
 * Subclasses supply the reels, the data source and the movement. createGUI makes the reels,
 * updateGUI gives them their places, and reloadReels fills them, in that order, since a reel may
 * derive its cells from its size. Questions from a reel come back here, where its pointer is
 * turned into an index before they go on to the data source.
 */
#include "Classes/GUI/SlotMachine/SlotMachineLayer.h"

#include <algorithm>

using engine::Node;
using engine::Rect;

bool SlotMachineLayer::init(int count) {
    // A negative count becomes 0, which leaves the loops over the reels with nothing to do.
    reelsCount = std::max(count, 0);
    if (!BaseLayer::init())
        return false;
    setClipsToBounds(true);
    return true;
}

// ---- The reels

void SlotMachineLayer::createGUI() {
    // Undoes the pause that deleteGUI leaves behind, so the layer can be built again after its
    // reels were removed.
    resumeSchedulerAndActions();
    for (int i = 0; i < reelsCount; ++i) {
        SlotMachineReelLayer* reel = createReel();
        addChild(reel);
        reels.emplace_back(reel);
    }
}

void SlotMachineLayer::updateGUI() {
    SlotMachineDataSource* source = getDataSource();
    // Without a data source nothing is laid out. The reels must exist by now, as getReel's result
    // is used unchecked.
    for (int i = 0; source && i < reelsCount; ++i) {
        Rect place = source->slotMachineGetReelRect(this, i);
        if (place.size.width <= 0 || place.size.height <= 0)
            place = constructReelRect(i);
        SlotMachineReelLayer* reel = getReel(i);
        reel->setContentSize(place.size);
        reel->setPosition(place.origin);
        if (source->slotMachineShouldReelsClipToBounds(this))
            reel->setClipsToBounds(true);
    }
}

void SlotMachineLayer::deleteGUI() {
    removeAllChildren();
    reels.clear();
    pauseSchedulerAndActions();
}

Rect SlotMachineLayer::constructReelRect(int reel) const {
    // With a width of 500 and 5 reels, reel 2 starts at 200 and is 100 wide. updateGUI asks only
    // for reels that exist, so the count isn't 0 there.
    const engine::Size& size = getContentSize();
    const float width = size.width / static_cast<float>(reelsCount);
    return {static_cast<float>(reel) * width, 0, width, size.height};
}

// An index out of range is reported and gives null, which the accessors below check for.
SlotMachineReelLayer* SlotMachineLayer::getReel(int reel) const {
    if (reel >= 0 && reel < static_cast<int>(reels.size()))
        return reels[static_cast<std::size_t>(reel)];
    REPORT_ASSERTION("Index out of bounds");
    return nullptr;
}

// An unknown reel gives the number of reels, not -1. For a reel that createGUI has added as a
// child but not yet stored, that is already its right index.
int SlotMachineLayer::indexOf(const SlotMachineReelLayer* reel) const {
    return static_cast<int>(std::find(reels.begin(), reels.end(), reel) - reels.begin());
}

void SlotMachineLayer::reloadReels(bool final) {
    for (const auto& reel : reels)
        reel->reloadItems(final);
}

void SlotMachineLayer::setReelVisible(bool visible, int index) {
    if (SlotMachineReelLayer* reel = getReel(index))
        reel->setVisible(visible);
}

bool SlotMachineLayer::isReelVisible(int index) const {
    const SlotMachineReelLayer* reel = getReel(index);
    return reel && reel->isVisible();
}

Node* SlotMachineLayer::getContainerNode(int index, int row) const {
    SlotMachineReelLayer* reel = getReel(index);
    return reel ? reel->getContainerNode(row) : nullptr;
}

// Leaves a gap in the reel; the cells above don't move down by this call.
void SlotMachineLayer::removeContainerNode(int index, int row) {
    if (SlotMachineReelLayer* reel = getReel(index))
        reel->removeContainerNode(row);
}

// ---- The reels' questions go on to the data source

int SlotMachineLayer::slotMachineReelGetNumberOfVisibleItems(SlotMachineReelLayer* reel) {
    auto* source = getDataSource();
    return source ? source->slotMachineGetVisibleItemsNumber(this, indexOf(reel)) : 0;
}

void SlotMachineLayer::slotMachineReelPrepareInitialContainerNode(SlotMachineReelLayer* reel, Node* node, int row) {
    if (auto* source = getDataSource())
        source->slotMachinePrepareInitialContainerNode(this, node, indexOf(reel), row);
}

void SlotMachineLayer::slotMachineReelPrepareFinalContainerNode(SlotMachineReelLayer* reel, Node* node, int row) {
    if (auto* source = getDataSource())
        source->slotMachinePrepareFinalContainerNode(this, node, indexOf(reel), row);
}

void SlotMachineLayer::slotMachineReelPrepareInterimContainerNode(SlotMachineReelLayer* reel, Node* node) {
    if (auto* source = getDataSource())
        source->slotMachinePrepareInterimContainerNode(this, node, indexOf(reel));
}

// A data source without a refill method of its own gets this as a request for a final cell.
void SlotMachineLayer::slotMachineReelPrepareRefillContainerNode(SlotMachineReelLayer* reel, Node* node, int row) {
    if (auto* source = getDataSource())
        source->slotMachinePrepareRefillContainerNode(this, node, indexOf(reel), row);
}
