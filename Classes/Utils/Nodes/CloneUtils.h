#pragma once

namespace engine {
class Node;
}

/// Copies parts of layouts: kinds, places, tags and texts, without actions, user objects and payloads.
class CloneUtils {
public:
    /// Null for null, and for what can't be copied, which is reported: particles, clipping nodes, render textures and
    /// labels in bitmap fonts.
    static engine::Node* cloneTree(engine::Node* node);
    /// Adds copies of the children of `source` to `target`; those of a menu item come with the item.
    static void cloneChildren(engine::Node* source, engine::Node* target);
};
