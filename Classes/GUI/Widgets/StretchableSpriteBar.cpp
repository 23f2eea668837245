/*
 * Builds a bar from a left end, a middle and a right end, of which the middle alone is stretched,
 * and sets copies of an optional decoration on that middle. init checks the frames, measures the
 * ends and creates the three pieces. setLength then does the layout and can run again whenever the
 * length changes. Pieces of different heights are centred on the tallest one.
 */
#include "Classes/GUI/Widgets/StretchableSpriteBar.h"

#include <algorithm>
#include <cmath>

#include "Engine/Nodes/Sprite.h"
#include "Engine/Render/SpriteFrameCache.h"

using engine::Size;
using engine::Sprite;
using engine::SpriteFrame;

namespace {

enum Edges { Left = 1, Right = 2 };

/// Without half a pixel on these sides, where what lies beside the picture on its sheet would show between two pieces.
SpriteFrame* trimmed(SpriteFrame* frame, int edges) {
    const auto* texture = frame->getTexture();
    // Half a pixel is 0.5 units at content scale 1 and 0.25 at scale 2, where a middle 10 wide,
    // cut on both sides, keeps 9.5.
    const float half = 0.5f / (texture ? texture->getContentScale() : 1);
    const float left = edges & Left ? half : 0;
    const float both = left + (edges & Right ? half : 0);
    // In a rotated frame the picture's width runs along the sheet's y axis, so the left cut moves
    // origin.y there.
    engine::Rect rect = frame->getRect();
    if (rect.size.width <= both)
        return frame;
    (frame->isRotated() ? rect.origin.y : rect.origin.x) += left;
    rect.size.width -= both;
    const Size size = frame->getOriginalSize();
    return SpriteFrame::create(frame->getTexture(), rect, frame->isRotated(), frame->getOffset(),
                               {size.width - both, size.height});
}

}  // namespace

StretchableSpriteBar* StretchableSpriteBar::create(TextView left, TextView middle, TextView right,
                                                   TextView decoration) {
    // An empty name gives null, which init accepts for the decoration alone.
    const auto frame = [](TextView name) {
        return name.empty() ? nullptr : engine::SpriteFrameCache::shared().getFrame(std::string(name));
    };
    return create(frame(left), frame(middle), frame(right), frame(decoration));
}

StretchableSpriteBar* StretchableSpriteBar::create(SpriteFrame* left, SpriteFrame* middle, SpriteFrame* right,
                                                   SpriteFrame* decoration) {
    auto* bar = new StretchableSpriteBar;
    return engine::created(bar, bar->init(left, middle, right, decoration));
}

bool StretchableSpriteBar::init(SpriteFrame* left, SpriteFrame* middle, SpriteFrame* right,
                                SpriteFrame* newDecoration) {
    if (!left)
        return REPORT_ASSERTION("leftSpriteFrame may not be NULL"), false;
    if (!middle)
        return REPORT_ASSERTION("middleSpriteFrame may not be NULL"), false;
    if (!right)
        return REPORT_ASSERTION("rightSpriteFrame may not be NULL"), false;
    const auto measure = [](float length) { return length == 0 ? 1 : length; };
    const Size leftSize = left->getOriginalSize();
    const Size rightSize = right->getOriginalSize();
    // Has to come before the first addPiece, which centres on getWidth(). An end without width
    // counts as 1.
    setMeasures(measure(leftSize.width), measure(rightSize.width),
                std::max({leftSize.height, middle->getOriginalSize().height, rightSize.height, 1.0f}));
    setCascadeColorEnabled(true);
    setCascadeOpacityEnabled(true);
    // Scaling back to the original size makes up for the trimmed half pixel, so the end fills its
    // measured length.
    addPiece(trimmed(left, Right))->setSizeScaled(leftSize);
    middlePiece = addPiece(trimmed(middle, Left | Right));
    middlePiece->setPositionX(getPrefixLength());
    rightPiece = addPiece(trimmed(right, Left));
    rightPiece->setSizeScaled(rightSize);
    decoration = newDecoration;
    setLength(0);
    return true;
}

Sprite* StretchableSpriteBar::addPiece(SpriteFrame* frame) {
    auto* piece = Sprite::createWithFrame(frame);
    piece->setAnchorPoint(0, 0);
    piece->setPositionY((getWidth() - piece->getContentSize().height) / 2);
    addChild(piece);
    return piece;
}

void StretchableSpriteBar::setLength(float newLength) {
    AbstractStretchableBar::setLength(std::max(newLength, 0.0f));
    const float own = middlePiece->getContentSize().width;
    // A middle 9.5 wide gets scale 10 for a length of 95.
    middlePiece->setScaleX(getLength() / (own == 0 ? 1 : own));
    rightPiece->setPositionX(getPrefixLength() + getLength());
    decorate();
    setContentSize(getWholeLength(), getWidth());
}

void StretchableSpriteBar::decorate() {
    const float own = decoration ? decoration->getOriginalSize().width : 0;
    if (own <= 0)
        return;
    const auto count = static_cast<std::size_t>(getLength() / own);
    // Copies are kept between calls. Each leaves the bar before its weak pointer goes, or nothing
    // could reach it any more.
    for (; decorations.size() > count; decorations.pop_back())
        decorations.back()->removeFromParent();
    while (decorations.size() < count)
        decorations.emplace_back(addPiece(decoration));
    // A length of 100 and a decoration 30 wide give 3 copies; the 10 left over is halved, so the
    // first starts 5 after the left end.
    float place = getPrefixLength() + (getLength() - own * static_cast<float>(count)) / 2;
    for (const auto& copy : decorations) {
        copy->setPositionX(place);
        place += own;
    }
}
