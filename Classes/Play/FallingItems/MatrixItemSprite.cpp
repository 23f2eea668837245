/*
 * Builds an item's sprite transparent and scaled to its cell, and answers what kind of item it is
 * by searching its name.
 */
#include "Classes/Play/FallingItems/MatrixItemSprite.h"

#include <algorithm>

#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Render/SpriteFrameCache.h"

bool MatrixItemSprite::initWithName(engine::String* itemName, const engine::Size& cellSize) {
    return itemName && initWithPicture(itemName->getText(), itemName, cellSize);
}

bool MatrixItemSprite::initWithPicture(const std::string& picture, engine::String* itemName,
                                       const engine::Size& cellSize) {
    auto* frame = engine::SpriteFrameCache::shared().getFrame(picture + ".png");
    if (!frame || !Sprite::init())
        return false;
    name = itemName;
    setDisplayFrame(frame);
    setAnchorPoint(0.5f, 0.5f);
    setOpacity(0);
    const engine::Size size = getContentSize();
    // The smaller ratio keeps the proportions: a 200 by 100 picture in a 100 by 100 cell gets 0.5
    // and covers 100 by 50.
    setScale(std::min(cellSize.width / size.width, cellSize.height / size.height));
    return true;
}

bool MatrixItemSprite::hasInName(std::string_view part) const {
    // An item without a name contains nothing, so by name it is no scatter, bonus or wild card.
    return name && name->getText().find(part) != std::string::npos;
}

void MatrixItemSprite::disappear(float delay, float duration) {
    runDelayedAction(engine::Spawn::create({engine::ScaleTo::create(duration, 0), engine::FadeTo::create(duration, 0)}),
                     delay);
}
