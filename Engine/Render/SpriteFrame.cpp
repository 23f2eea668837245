/*
 * Makes frames, which are rectangles on a texture, and works out where their corners lie on it.
 * The simpler ways to create one all lead to the create() with five parameters. Drawing code gets
 * fractions of the texture, so the content scale cancels out.
 */
#include "Engine/Render/SpriteFrame.h"

namespace engine {

SpriteFrame* SpriteFrame::create(Texture* texture, const Rect& rect) {
    return create(texture, rect, false, {}, rect.size);
}

SpriteFrame* SpriteFrame::create(Texture* texture, const Rect& rect, bool rotated, Point offset,
                                 const Size& originalSize) {
    auto* frame = new SpriteFrame;
    frame->texture = texture;
    frame->rect = rect;
    frame->rotated = rotated;
    frame->offset = offset;
    frame->originalSize = originalSize;
    return autoreleased(frame);
}

SpriteFrame* SpriteFrame::createWithTexture(Texture* texture) {
    return create(texture, texture ? Rect({0, 0}, texture->getContentSize()) : Rect());
}

std::array<Point, 4> SpriteFrame::getTextureCoordinates() const {
    if (!texture)
        return {};
    const Size whole = texture->getContentSize();
    const float left = rect.minX() / whole.width;
    // `rect.size` is that of the upright picture, so a turned one swaps its sides on the sheet.
    // With `rect` at 10,20 and a size of 30 by 40 on a texture of 100 by 100, it reaches to (10 +
    // 40) / 100 = 0.5 across and (20 + 30) / 100 = 0.5 down.
    const float right = (rect.minX() + (rotated ? rect.size.height : rect.size.width)) / whole.width;
    const float top = rect.minY() / whole.height;
    const float bottom = (rect.minY() + (rotated ? rect.size.width : rect.size.height)) / whole.height;
    if (rotated)  // the lower left corner lies at the upper left
        return {Point{left, top}, {left, bottom}, {right, top}, {right, bottom}};
    return {Point{left, bottom}, {right, bottom}, {left, top}, {right, top}};
}

}  // namespace engine
