/*
 * Tracks one item under a finger: moving shifts the highlight, leaving picks the item last
 * touched, and the weak reference lets items vanish meanwhile.
 */
#include "Classes/Play/Bonus/SlidingFinger.h"

#include <ranges>

#include "Engine/Nodes/Node.h"

using engine::Node;

void SlidingFinger::highlight(Node* item) {
    const StrongPointer<Node> before = touched.getObject();
    if (before == item)
        return;
    touched = item;
    if (before)
        items.highlightItem(before, false);
    if (item)
        items.highlightItem(item, true);
}

void SlidingFinger::moveTo(const engine::Touch* touch) {
    highlight(items.findItem(touch));
}

void SlidingFinger::leave() {
    const StrongPointer<Node> item = touched.getObject();
    // Forgotten before the pick, so whatever pickItem() sets off finds the finger free.
    touched = nullptr;
    if (item)
        items.pickItem(item);
}

Node* SlidingFinger::find(const std::vector<Node*>& items, const engine::Touch* touch, int areaTag) {
    for (Node* item : std::views::reverse(items)) {
        const Node* area = item->getChildByTag(areaTag);
        const Node* space = area ? item : item->getParent();
        // A child's box is measured in the item's space, the item's own in its parent's.
        if (space && (area ? area : item)->getBoundingBox().containsPoint(space->convertTouchToNodeSpace(touch)))
            return item;
    }
    return nullptr;
}
