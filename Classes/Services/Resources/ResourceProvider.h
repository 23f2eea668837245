#pragma once

#include "Engine/Base/Object.h"

namespace engine {
class Sprite;
}

/// Makes sprites, wherever their pictures come from.
class ResourceProvider : public engine::Object {
public:
    /// Of a frame; an empty sprite when there is none.
    virtual engine::Sprite* createSprite(const char* frameName);
};
