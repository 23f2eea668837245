#pragma once

#include "Engine/Render/Picture.h"

namespace engine {

/// Each square of so many RGBA pixels becomes one; what is left at the edges is cut off.
Picture makeThumbnail(const Picture& picture, int factor);

}  // namespace engine
