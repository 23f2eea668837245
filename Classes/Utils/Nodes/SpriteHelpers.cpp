/*
 * Puts the picture of one sprite into another, as an instant action or directly on the two images
 * of a menu item, and works out the margins between two centred rectangles.
 */
#include "Classes/Utils/Nodes/SpriteHelpers.h"

#include "Engine/Controls/MenuItem.h"
#include "Engine/Nodes/Sprite.h"

CCSwapSpriteAction* CCSwapSpriteAction::create(engine::Sprite* source, engine::Sprite* destination,
                                               const engine::Size& size) {
    auto* action = new CCSwapSpriteAction;
    action->source = source;
    action->destination = destination;
    action->size = size;
    return engine::autoreleased(action);
}

void CCSwapSpriteAction::setSrcSprite(engine::Sprite* sprite) {
    source = sprite;
}

void CCSwapSpriteAction::setDstSprite(engine::Sprite* sprite) {
    destination = sprite;
}

void CCSwapSpriteAction::update(float) {
    if (!source || !destination)
        return;
    // The size is read before the new frame is set, since that may change it. A default size in
    // the action means that the destination keeps its own.
    const engine::Size newSize = size == engine::Size() ? destination->getContentSize() : size;
    destination->setDisplayFrame(source->getDisplayFrame());
    destination->setContentSize(newSize);
}

static engine::Sprite* copyOf(const engine::Sprite* picture) {
    auto* copy = engine::Sprite::createWithFrame(picture->getDisplayFrame());
    copy->setScale(picture->getScaleX(), picture->getScaleY());
    return copy;
}

void swapNormalWithSelectedStateSprites(engine::SpriteMenuItem* item) {
    const auto* normal = item ? engine::cast<engine::Sprite>(item->getNormalImage()) : nullptr;
    const auto* selected = item ? engine::cast<engine::Sprite>(item->getSelectedImage()) : nullptr;
    if (!normal || !selected)
        return;
    const engine::Rect touchArea = item->getTouchArea();
    // Both copies are made before either image is replaced, so each is drawn from the old pair.
    auto* newNormal = copyOf(selected);
    auto* newSelected = copyOf(normal);
    item->setNormalImage(newNormal);
    item->setSelectedImage(newSelected);
    item->setTouchArea(touchArea);
}

engine::Point getAnchorPointCenteredForTwoRects(const engine::Size& own, const engine::Size& other) {
    return {(other.width - own.width) * 0.5f / own.width, (other.height - own.height) * 0.5f / own.height};
}
