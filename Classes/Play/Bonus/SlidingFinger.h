#pragma once

#include <vector>

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Forward.h"

/// What a finger can slide over.
class SlidingFingerItems {
public:
    virtual ~SlidingFingerItems() = default;
    /// Below the touch, if it can be picked now; else null.
    virtual engine::Node* findItem(const engine::Touch* touch) const = 0;
    virtual void highlightItem(engine::Node* item, bool isTouched) = 0;
    /// The finger has left there.
    virtual void pickItem(engine::Node* item) = 0;
};

/// A finger that slides over a game's items and picks the one where it leaves. The scene passes its touches on.
class SlidingFinger {
public:
    explicit SlidingFinger(SlidingFingerItems& items) : items(items) {}

    void moveTo(const engine::Touch* touch);
    void leave();
    /// Nothing is picked.
    void cancel() { highlight(nullptr); }

    /// The uppermost item below the touch. Where items have a child with that tag, it is what can be touched of them.
    static engine::Node* find(const std::vector<engine::Node*>& items, const engine::Touch* touch, int areaTag);

private:
    void highlight(engine::Node* item);

    SlidingFingerItems& items;
    WeakPointer<engine::Node> touched;
};
