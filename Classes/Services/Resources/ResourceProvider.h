#pragma once

#include "Engine/Base/Object.h"

namespace engine {
class Sprite;
class String;
}  // namespace engine

/// Makes sprites, wherever their pictures come from.
class ResourceProvider : public engine::Object {
public:
    /// Of a frame; an empty sprite when there is none.
    virtual engine::Sprite* createSprite(const char* frameName);

    /// The list of a resource pack's versions, below the packs' address.
    virtual engine::String* getGameZoneBundleVersionsFileName(const engine::String* packName);
};
