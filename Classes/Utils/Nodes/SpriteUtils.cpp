/*
 * Draws one-coloured copies of sprites through a render texture, and scales nodes to the room that
 * their parent has.
 */
#include "Classes/Utils/Nodes/SpriteUtils.h"

#include <algorithm>

#include "Engine/Nodes/Layer.h"
#include "Engine/Nodes/RenderTexture.h"

using engine::BlendFunction;

engine::Sprite* SpriteUtils::tintSprite(const engine::Sprite* sprite, engine::Color4 color) {
    auto* shape = sprite ? engine::Sprite::createWithFrame(sprite->getDisplayFrame()) : nullptr;
    auto* picture = shape ? engine::RenderTexture::create(sprite->getContentSize()) : nullptr;
    if (!picture)
        return nullptr;
    shape->setAnchorPoint(0, 0);

    auto* paint = engine::ColorLayer::create(color, sprite->getContentSize());
    // The paint is multiplied by the alpha already in the texture and replaces what was there, so
    // the shape has to be drawn first. Where its alpha is one half, a red of 200 becomes 100.
    paint->setBlendFunction({BlendFunction::DestinationAlpha, BlendFunction::Zero});  // only where the shape is

    picture->beginWithClear(0, 0, 0, 0);
    shape->visit();
    paint->visit();
    picture->end();

    auto* tinted = picture->getSprite();
    // The render texture may hold the last reference, so the sprite is retained before it leaves;
    // autoreleased() gives that reference back later.
    tinted->retain();
    tinted->removeFromParent();
    tinted->setScaleX(sprite->getScaleX());
    tinted->setScaleY(sprite->getScaleY());
    return engine::autoreleased(tinted);
}

engine::Sprite* SpriteUtils::tintSprite(const engine::Sprite* sprite, engine::Color3 color) {
    return tintSprite(sprite, engine::Color4(color.red, color.green, color.blue, 255));
}

void SpriteUtils::fitToParent(engine::Node* node) {
    const engine::Size size = node->getContentSize();
    if (!node->getParent() || size.width <= 0 || size.height <= 0)
        return;
    const engine::Size room = node->getParent()->getContentSize();
    // The smaller ratio keeps the proportions and lets both sides fit: 200 x 100 in a room of 100
    // x 100 gives min(0.5, 1) = 0.5.
    node->setScale(std::min(room.width / size.width, room.height / size.height));
}

void SpriteUtils::showInParent(engine::Sprite* place, const engine::Sprite* picture) {
    if (!place || !picture)
        return;
    place->setDisplayFrame(picture->getDisplayFrame());
    fitToParent(place);
}
