#pragma once

#include <set>
#include <string>

#include "Host/Player.h"

class QuellarGameSceneLayer;

/// Finds what an edge of the screen cuts off, or a bar hides. What moves is on its way, and what is far away waits for
/// its entry.
class ScreenEdges {
public:
    /// Once a frame: buttons and texts of a popup or a bonus game, also those that lie just behind the edge.
    void look(engine::Node* page);
    /// Twice, a moment apart: pictures and texts around the reels.
    void lookAround(const QuellarGameSceneLayer* game);
    const std::set<std::string>& getCutOff() const { return cutOff; }

private:
    void keepWhatStays(std::set<std::string> found);

    std::set<std::string> last, cutOff;
};
