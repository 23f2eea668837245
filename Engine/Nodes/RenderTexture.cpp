/*
 * Makes an offscreen picture as dense as the screen's pixels and shows it through a child sprite.
 * begin() and end() switch the shared renderer's target, so each begin() needs its end() before
 * other drawing goes on.
 */
#include "Engine/Nodes/RenderTexture.h"

#include <algorithm>
#include <cmath>

#include "Engine/Director/Director.h"

namespace engine {

RenderTexture* RenderTexture::create(const Size& size) {
    auto* node = new RenderTexture;
    return created(node, node->init(size));
}

bool RenderTexture::init(const Size& size) {
    const float pixelsPerPoint = std::max(1.0f, Director::sharedDirector()->getPixelsPerPoint());
    const auto inPixels = [pixelsPerPoint](float points) {
        // Rounds up, but the small deduction keeps float noise just above a whole number from
        // adding a pixel. The clamp keeps the cast within int.
        return static_cast<int>(std::ceil(std::clamp(points * pixelsPerPoint - 0.01f, -1.0f, 1e6f)));
    };
    texture = Texture::createTarget(inPixels(size.width), inPixels(size.height));
    if (!texture)
        return false;
    texture->setContentScale(pixelsPerPoint);
    // Halves of pixels are left over at the top and on the right.
    const float top = texture->getContentSize().height - size.height;
    // At 2 pixels a point, a height of 10.25 needs 20.5 pixels and gets 21, which is 10.5 points;
    // the sprite skips the upper 0.25.
    sprite = Sprite::createWithTexture(texture, {0, top, size.width, size.height});
    sprite->setPosition(size.width / 2, size.height / 2);
    setContentSize(size);
    addChild(sprite);
    return true;
}

void RenderTexture::begin() {
    // Needs an init() that succeeded, since the texture is dereferenced unchecked.
    Director::sharedDirector()->getRenderer()->beginTarget(*texture);
}

void RenderTexture::beginWithClear(float red, float green, float blue, float alpha) {
    begin();
    Director::sharedDirector()->getRenderer()->clear(red, green, blue, alpha);
}

void RenderTexture::end() {
    Director::sharedDirector()->getRenderer()->endTarget();
}

}  // namespace engine
