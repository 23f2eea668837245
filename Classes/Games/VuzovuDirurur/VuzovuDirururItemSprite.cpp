/*
 * Adds a soft squash, a light, a flash and a lightning to an animated item. initWithName makes the
 * overlays that the effects need, so it must succeed before any of them is started. The effects
 * only change how the item looks; taking it out of the scene is left to the caller.
 */
#include "Classes/Games/VuzovuDirurur/VuzovuDirururItemSprite.h"

#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::DelayTime;
using engine::FadeTo;
using engine::Sequence;

// 36 frames of 0.03 s each, about 1.1 s.
static constexpr AnimatedItemSprite::Motion motion{.stretchesWhileAppearing = true,
                                                   .idle = {"%s/%s_%04d.png", 36, 1 / 0.03f}};
static constexpr float squashSeconds = 0.4f;

VuzovuDirururItemSprite::VuzovuDirururItemSprite() : AnimatedItemSprite(motion) {}

bool VuzovuDirururItemSprite::initWithName(engine::String* name, const engine::Size& cellSize) {
    if (!AnimatedItemSprite::initWithName(name, cellSize))
        return false;
    flashHolder = addOverlay();
    lightningHolder = addOverlay();
    lightSprite = addOverlay("wp_light.png");
    lightSprite->setScale(getScaleX(), getScaleY());
    // Stays unseen until highlightBeforeDestruction fades it in.
    lightSprite->setOpacity(0);
    return true;
}

engine::Action* VuzovuDirururItemSprite::getPostFallingAction(bool, float duration) {
    // Read when the action is made, not when it runs, so the item should have its resting scale at
    // this moment. A height scale of 0.5 goes to 0.425 and back.
    const float width = getScaleX(), height = getScaleY();
    // The anchor moves to the bottom before the scaling, or the item would shrink towards its
    // middle and lift off the ground.
    return Sequence::create({engine::CallClosure::create([this] { setNeededAnchorPointForBouncing(); }),
                             engine::ScaleTo::create(duration / 2, {width, 0.85f * height}),
                             engine::ScaleTo::create(duration / 2, {width, height})});
}

void VuzovuDirururItemSprite::performIdleAnimation() {
    // Special items neither play the idle frames nor squash.
    if (isSpecialItem())
        return;
    AnimatedItemSprite::performIdleAnimation();
    runAction(getPostFallingAction(false, squashSeconds));
}

void VuzovuDirururItemSprite::highlightBeforeDestruction(float delay, float duration) {
    // The light takes 1.25 times the duration: with 0.2 s it grows for 0.15, stays for 0.05 and
    // fades for 0.05.
    lightSprite->runDelayedAction(
        Sequence::create({FadeTo::create(0.75f * duration, 255), DelayTime::create(0.25f * duration),
                          FadeTo::create(0.25f * duration, 0)}),
        delay);
    performIdleAnimation(delay, 1, true);
    runDelayedAction(getPostFallingAction(false, squashSeconds), delay);
}

void VuzovuDirururItemSprite::animateWild() {
    constexpr float untilHidden = 0.8f;
    // 62 frames at 50 a second take 1.24 s; the item is hidden under the lightning after 0.8 s.
    playOnce(lightningHolder, play({"Lighting/Lighting_%04d.png", 62, 50}));
    runDelayedAction(hide(), untilHidden);
    destroy();
}

void VuzovuDirururItemSprite::destroy() {
    // 20 frames at 100 a second, so 0.2 s.
    playOnce(flashHolder, play({"Light/Light_%04d.png", 20, 100}));
}
