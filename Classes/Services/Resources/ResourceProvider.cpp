#include "Classes/Services/Resources/ResourceProvider.h"

#include "Engine/Nodes/Sprite.h"

engine::Sprite* ResourceProvider::createSprite(const char* frameName) {
    return engine::Sprite::createWithFrameName(frameName);
}
