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

}  // namespace engine
