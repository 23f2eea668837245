/*
 * Wraps a pay line's picture in a sprite that takes over its place in the layout, while the
 * picture inside only fades.
 */
#include "Classes/Play/FallingItems/MatrixPayLineSprite.h"

#include "Engine/Actions/ValueActions.h"

MatrixPayLineSprite* MatrixPayLineSprite::createWithLineSprite(engine::Sprite* line) {
    auto* sprite = new MatrixPayLineSprite;
    return engine::created(sprite, sprite->initWithLineSprite(line));
}

bool MatrixPayLineSprite::initWithLineSprite(engine::Sprite* line) {
    if (!line || !Sprite::init())
        return false;
    lineSprite = line;
    // Copied before the picture is reset below, or the wrapper would land at the origin with scale
    // 1.
    setContentSize(line->getContentSize());
    setAnchorPoint(line->getAnchorPoint());
    setPosition(line->getPosition());
    setScale(line->getScaleX(), line->getScaleY());
    line->setAnchorPoint(0, 0);
    line->setPosition(0, 0);
    line->setScale(1);
    line->setOpacity(0);
    addChild(line);
    return true;
}

void MatrixPayLineSprite::fadeLine(float delay, float duration, float opacity) {
    // A fade still under way would otherwise work against the new one.
    lineSprite->stopAllActions();
    lineSprite->runDelayedAction(engine::FadeTo::create(duration, opacity), delay);
}
