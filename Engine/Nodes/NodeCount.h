#pragma once

namespace engine {

/// All nodes that live, on the stage or off it.
int countNodes();

}  // namespace engine
