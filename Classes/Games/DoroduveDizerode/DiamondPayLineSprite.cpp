/*
 * Lays a second, lit picture over a pay line and controls it by opacity alone. The picture is
 * chosen once, from the shape of the line's own sprite, and stays a transparent child until
 * highlightLine fades it in. hideLine takes both the line and the light away again.
 */
#include "Classes/Games/DoroduveDizerode/DiamondPayLineSprite.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Engine/Actions/ValueActions.h"

DiamondPayLineSprite* DiamondPayLineSprite::createWithLineSprite(engine::Sprite* line) {
    auto* sprite = new DiamondPayLineSprite;
    return engine::created(sprite, sprite->initWithLineSprite(line));
}

bool DiamondPayLineSprite::initWithLineSprite(engine::Sprite* line) {
    if (!MatrixPayLineSprite::initWithLineSprite(line))
        return false;
    // A line of 300 by 20 gets the horizontal picture; a square one counts as vertical.
    const bool isRow = line->getContentSize().width > line->getContentSize().height;
    activeLineSprite = locator()->getResourceProvider()->createSprite(isRow ? "DiamondTreasureLine_activeH.png"
                                                                            : "DiamondTreasureLine_activeV.png");
    activeLineSprite->setAnchorPoint(0, 0);
    activeLineSprite->setOpacity(0);
    addChild(activeLineSprite);
    return true;
}

void DiamondPayLineSprite::highlightLine(float delay, float duration) {
    showLine(delay, duration);
    // A light that is already visible is left as it is, while the line itself is shown in any
    // case.
    if (activeLineSprite->getOpacity() == 0)
        activeLineSprite->runDelayedAction(engine::FadeTo::create(duration, 255), delay);
}

void DiamondPayLineSprite::hideLine(float delay, float duration) {
    MatrixPayLineSprite::hideLine(delay, duration);
    // A fade-in that is still waiting or running would otherwise work against the fade-out and
    // could leave the line lit.
    activeLineSprite->stopAllActions();
    activeLineSprite->runDelayedAction(engine::FadeTo::create(duration, 0), delay);
}
