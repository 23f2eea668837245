#pragma once

#include <string_view>

#include "Engine/Base/Selector.h"

namespace engine {

class Node;

/// What the owner of a layout offers to it: functions that its buttons and timelines call by name.
class SelectorResolver {
public:
    virtual ~SelectorResolver() = default;
    /// Gets the pressed item or the layout's root. Null for an unknown name.
    virtual ObjectSelector resolveSelector(std::string_view name) = 0;
};

/// Reads layouts (`.ccbi`, see FORMAT.md) into nodes.
///
/// The root's user object is the AnimationManager of the layout's timelines, and the one that plays by itself
/// has started. A fault is a line in the log, and what it concerns is left out; a layout that is missing, cut
/// off or holds itself reads as null.
class LayoutReader {
public:
    static Node* read(std::string_view fileName, Object* owner = nullptr);
    /// The same from a text; `fileName` is for the log.
    static Node* readText(std::string_view text, std::string_view fileName, Object* owner = nullptr);
};

}  // namespace engine
