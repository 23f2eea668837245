#pragma once

#include <set>
#include <string>

namespace engine {
class Node;
}

/// Finds buttons and texts that an edge of the screen cuts off, or that lie just behind it. What moves is on its way,
/// and what is far away waits for its entry.
class ScreenEdges {
public:
    /// Once a frame.
    void look(engine::Node* page);
    const std::set<std::string>& getCutOff() const { return cutOff; }

private:
    std::set<std::string> last, cutOff;
};
