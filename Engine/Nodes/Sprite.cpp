/*
 * Turns a sprite frame into four textured corners and hands them to the renderer. Whichever way a
 * picture arrives, by file, name, texture or part of one, it ends in setDisplayFrame, which keeps
 * the frame, takes over its size and lets placeCorners work out the corners. A flip places them
 * anew, a change of colour rewrites their colours alone, and draw sends them as they are.
 */
#include "Engine/Nodes/Sprite.h"

#include "Engine/Base/Log.h"
#include "Engine/Director/Director.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Engine/Render/TextureCache.h"

namespace engine {

Sprite* Sprite::create() {
    auto* sprite = new Sprite;
    return created(sprite, sprite->init());
}

Sprite* Sprite::createWithFile(const std::string& fileName) {
    return createWithTexture(TextureCache::shared().addFile(fileName));
}

Sprite* Sprite::createWithFrameName(const std::string& name) {
    auto* sprite = create();
    sprite->setDisplayFrameName(name);
    return sprite;
}

Sprite* Sprite::createWithFrame(SpriteFrame* frame) {
    auto* sprite = create();
    sprite->setDisplayFrame(frame);
    return sprite;
}

Sprite* Sprite::createWithTexture(Texture* texture) {
    auto* sprite = create();
    sprite->setTexture(texture);
    return sprite;
}

Sprite* Sprite::createWithTexture(Texture* texture, const Rect& rect) {
    return createWithFrame(texture ? SpriteFrame::create(texture, rect) : nullptr);
}

bool Sprite::init() {
    setAnchorPoint(0.5f, 0.5f);
    // The corners carry the colour themselves, so it has to be written into them once before the
    // first change.
    displayedColorChanged();
    return true;
}

void Sprite::setDisplayFrame(SpriteFrame* newFrame) {
    if (newFrame == frame)
        return;
    frame = newFrame;
    // The old corners stay behind, but draw looks at the frame first.
    if (!frame)
        return;
    if (frame->getOriginalSize() != getContentSize())
        setContentSize(frame->getOriginalSize());
    placeCorners();
}

bool Sprite::setDisplayFrameName(const std::string& name) {
    auto* named = SpriteFrameCache::shared().getFrame(name);
    if (named)
        setDisplayFrame(named);
    else
        log("No loaded sheet has the frame \"%s\"", name.c_str());
    return named;
}

void Sprite::setTexture(Texture* texture) {
    setDisplayFrame(texture ? SpriteFrame::createWithTexture(texture) : nullptr);
}

void Sprite::setTextureRect(const Rect& rect) {
    if (frame)
        setDisplayFrame(SpriteFrame::create(frame->getTexture(), rect));
}

void Sprite::setFlipX(bool flip) {
    flippedX = flip;
    placeCorners();
}

void Sprite::setFlipY(bool flip) {
    flippedY = flip;
    placeCorners();
}

// The offset lies between the middles of the whole and the cut picture, so a flip only turns its
// sign: 100 wide, cut to 60, with an offset of 5 starts at 20 + 5 = 25, flipped at 15. The frame
// must not be null.
Rect Sprite::getPictureRect() const {
    const Size& whole = frame->getOriginalSize();
    const Size& size = frame->getRect().size;
    const Point offset = frame->getOffset();
    return {{(whole.width - size.width) / 2 + (flippedX ? -offset.x : offset.x),
             (whole.height - size.height) / 2 + (flippedY ? -offset.y : offset.y)},
            size};
}

void Sprite::placeCorners() {
    if (!frame || !frame->getTexture())
        return;
    const Rect place = getPictureRect();
    corners[0].position = {place.minX(), place.minY()};
    corners[1].position = {place.maxX(), place.minY()};
    corners[2].position = {place.minX(), place.maxY()};
    corners[3].position = {place.maxX(), place.maxY()};

    // Corners run lower left, lower right, upper left, upper right. So bit 0 of an index means
    // right and bit 1 means up, and a flip is an exclusive or: with flippedX, corner 0 takes the
    // coordinates of corner 1.
    const auto places = frame->getTextureCoordinates();
    for (int i = 0; i < 4; ++i)
        corners[i].textureCoordinates = places[i ^ (flippedX ? 1 : 0) ^ (flippedY ? 2 : 0)];
}

Vertex Sprite::cornerAt(Point own) const {
    const Point origin = corners[0].position;
    const Point size = corners[3].position - origin;
    // A picture without width or height gives 0 here instead of a division by zero.
    const float right = size.x != 0 ? (own.x - origin.x) / size.x : 0;
    const float up = size.y != 0 ? (own.y - origin.y) / size.y : 0;
    const Point start = corners[0].textureCoordinates;
    return {own, start + (corners[1].textureCoordinates - start) * right + (corners[2].textureCoordinates - start) * up,
            corners[0].color};
}

bool Sprite::isOpaqueAt(Point own) const {
    if (!frame || !frame->getTexture() || !getPictureRect().containsPoint(own))
        return false;
    const Rect place = getPictureRect();
    const float right = flippedX ? place.maxX() - own.x : own.x - place.minX();
    const float down = flippedY ? own.y - place.minY() : place.maxY() - own.y;
    const Rect& rect = frame->getRect();
    // The sheet counts down from its top. A rotated frame lies on its side there: with a height of
    // 40, right 10 and down 5 become {35, 10}.
    const Point onSheet = frame->isRotated() ? Point{rect.size.height - down, right} : Point{right, down};
    return frame->getTexture()->isOpaqueAt(rect.origin + onSheet);
}

void Sprite::displayedColorChanged() {
    for (Vertex& corner : corners)
        corner.color = {getDisplayedColor(), getDisplayedOpacity()};
}

void Sprite::draw() {
    if (frame && frame->getTexture())
        Director::sharedDirector()->getRenderer()->drawQuads(frame->getTexture(), blendFunction, corners);
}

}  // namespace engine
