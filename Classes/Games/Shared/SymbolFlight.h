#pragma once

#include <functional>

#include "Engine/Forward.h"
#include "Engine/Math/Geometry.h"

/// Symbols that fly from the reels to their place in a bar.
namespace SymbolFlight {

/// Where the node is, for children of the layer. The middle of the screen without one.
engine::Point placeIn(const engine::Node* layer, const engine::Node* node);

/// In a curve to the target within so many seconds, once the delay is over. It isn't seen before, shrinks on the way to
/// `scale` times its size, and goes when it has arrived. Answers the seconds until then.
float start(engine::Sprite* symbol, engine::Node* layer, engine::Point from, const engine::Node* target, float seconds,
            float delay = 0, float scale = 1, std::function<void()> arrived = {});

}  // namespace SymbolFlight
