/*
 * Draws one item of the field, with a lit picture over the plain one where it is an ordinary
 * diamond. On a win the scene first calls highlightBeforeDestruction, which fades the lit picture
 * in and sets a timer for the sparkles, and later destroy, which shakes, bursts and hides the
 * diamond. Removing the node is left to the caller. Bonus and scatter have no lit picture, so the
 * methods test for it before use.
 */
#include "Classes/Games/DoroduveDizerode/DiamondSprite.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/NodeActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::FadeTo;
using engine::Sequence;

static constexpr AnimatedItemSprite::Motion motion{.landingHop = 0.02f};

DiamondSprite::DiamondSprite() : AnimatedItemSprite(motion) {}

DiamondSprite* DiamondSprite::createWithName(engine::String* name, const engine::Size& cellSize,
                                             QuellarGameConfiguration* configuration) {
    auto* diamond = new DiamondSprite;
    // Set before the init, so that settings read from then on find their configuration.
    diamond->setConfiguration(configuration);
    return engine::created(diamond, diamond->initWithName(name, cellSize));
}

bool DiamondSprite::initWithName(engine::String* name, const engine::Size& cellSize) {
    if (!AnimatedItemSprite::initWithName(name, cellSize))
        return false;
    if (!isBonus() && !isScatter()) {
        activeSprite = addOverlay("%s_active.png");
        activeSprite->setOpacity(0);
    }
    return true;
}

void DiamondSprite::performIdleAnimation() {
    // Up to 160 of 255 and back in 0.3 seconds, ending at 0 whatever the opacity was before.
    constexpr float half = 0.15f, bright = 160;
    if (activeSprite)
        activeSprite->runAction(Sequence::create({FadeTo::create(half, bright), FadeTo::create(half, 0)}));
}

void DiamondSprite::highlightBeforeDestruction(float delay, float duration) {
    constexpr float untilSparkles = 1;
    // Counted from this call, without the delay: a duration of 0.2 starts the sparkles after 1.2
    // seconds for early and late lines alike.
    scheduleOnce(&DiamondSprite::sparklesStart, duration + untilSparkles);
    if (activeSprite && activeSprite->getOpacity() == 0)
        activeSprite->runDelayedAction(FadeTo::create(duration, 255), delay);
}

void DiamondSprite::sparklesStart(float) {
    constexpr int framesTag = -5;
    auto* sparklesSprite =
        locator()->getResourceProvider()->createSpriteWithOptions(getLineSparkles(), {}, {}, 1, framesTag);
    // The tag given to the provider finds the frame animation again, whose length decides when the
    // sparkles remove themselves. Without such an action they stay for one second.
    const auto* frames = sparklesSprite->getActionByTag(framesTag);
    sparklesSprite->setAnchorPoint(0.5f, 0.5f);
    sparklesSprite->setPosition(getContentSize().width / 2, getContentSize().height / 2);
    sparklesSprite->runDelayedAction(engine::RemoveSelf::create(), frames ? frames->getDuration() : 1);
    addChild(sparklesSprite);
}

void DiamondSprite::destroy(float duration, float, float) {
    constexpr float strength = 2;
    constexpr int framesPerOffset = 2;
    // The steps run in this order, so the pieces are cut from the frame the diamond shows when the
    // shaking ends, not from the one at the call.
    runAction(Sequence::create(
        {Shake::create(duration, strength, framesPerOffset),
         engine::CallClosure::create([this] { explode({.pieces = 8, .speed = 2000}, getDisplayFrame()); }), hide()}));
    // The lit picture gets its own action, timed to vanish together with the diamond.
    if (activeSprite)
        activeSprite->runDelayedAction(hide(), duration);
}
