/*
 * Draws a picture as a grid of nine quads. The same cuts() runs over the picture and over the
 * node's size, and draw() pairs the two results, so that the edges keep their width while the
 * middle takes up the difference.
 */
#include "Engine/Nodes/NineSliceSprite.h"

#include <algorithm>

#include "Engine/Director/Director.h"

namespace engine {

namespace {

/// Where the cuts lie along one axis: both ends and what is between the edges.
std::array<float, 4> cuts(float length, float start, float end) {
    // Edges of 20 and 40 in a length of 30 shrink by half, which puts both inner cuts at 10; in a
    // length of 100 they lie at 20 and 60. The lower bound avoids dividing by zero when there are
    // no edges.
    const float shrink = std::min(1.0f, length / std::max(start + end, 1e-6f));  // too small for both edges
    return {0, start * shrink, length - end * shrink, length};
}

}  // namespace

NineSliceSprite* NineSliceSprite::create(SpriteFrame* frame) {
    auto* sprite = new NineSliceSprite;
    sprite->setDisplayFrame(frame);
    return created(sprite, sprite->init());
}

void NineSliceSprite::setCapInsets(const Insets& newInsets) {
    insets = newInsets;
    hasOwnInsets = true;
}

void NineSliceSprite::setDisplayFrame(SpriteFrame* newFrame) {
    // Read before the base call and put back after it, so that a later picture fills the size
    // already there.
    const Size size = getContentSize();
    Sprite::setDisplayFrame(newFrame);
    if (size != Size())
        setContentSize(size);
    if (!hasOwnInsets && newFrame) {
        const Size third = newFrame->getOriginalSize() * (1.0f / 3);
        insets = {third.width, third.height, third.width, third.height};
    }
}

void NineSliceSprite::draw() {
    if (!getTexture())
        return;
    const Rect picture = getPictureRect();
    const Size& size = getContentSize();
    const auto fromX = cuts(picture.size.width, insets.left, insets.right);
    const auto fromY = cuts(picture.size.height, insets.bottom, insets.top);
    const auto toX = cuts(size.width, insets.left, insets.right);
    const auto toY = cuts(size.height, insets.bottom, insets.top);
    std::array<Vertex, 36> corners;
    Vertex* next = corners.data();
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 3; ++column)
            for (const auto& [x, y] :
                 {std::pair(column, row), {column + 1, row}, {column, row + 1}, {column + 1, row + 1}}) {
                *next = cornerAt(picture.origin + Point{fromX[x], fromY[y]});
                next++->position = {toX[x], toY[y]};
            }
    Director::sharedDirector()->getRenderer()->drawQuads(getTexture(), getBlendFunction(), corners);
}

}  // namespace engine
