/*
 * Shows what happens to one sweet on the field: the burst when it has won, and the wild effect.
 * The animations run on the sprite itself and on four overlays which initWithName lays over it, so
 * the other methods need it to have succeeded. highlightBeforeDestruction keeps the speed in
 * speedFactor, which addExplodeAnimation reads when it runs later. animateWild takes one of two
 * ways: beams and fireworks for a wild card, a flicker for another sweet.
 */
#include "Classes/Games/ZodirIvez/ZodirIvezItemSprite.h"

#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::CallClosure;
using engine::DelayTime;
using engine::Sequence;
using engine::Sprite;

static constexpr AnimatedItemSprite::Motion motion{
    .stretchesWhileAppearing = true, .landingHop = -0.02f, .landingCurve = engine::easing::bounceOut};

ZodirIvezItemSprite::ZodirIvezItemSprite() : AnimatedItemSprite(motion) {}

bool ZodirIvezItemSprite::initWithName(engine::String* name, const engine::Size& cellSize) {
    if (!AnimatedItemSprite::initWithName(name, cellSize))
        return false;
    verticalBeamHolder = addScaledOverlay();
    horizontalBeamHolder = addScaledOverlay();
    // A special item has no wild picture to load, so its overlay starts without a frame.
    wildOverlay = addScaledOverlay(isSpecialItem() ? nullptr : "%s/%s_Wild_0001.png");
    wildOverlay->setOpacity(0);
    explosionHolder = addScaledOverlay();
    // addExplodeAnimation multiplies this scale by 1.3 again, so the first fireworks appear at 1.2
    // * 1.3 = 1.56 times the sweet's own scale.
    explosionHolder->setScale(1.2f * explosionHolder->getScaleX(), 1.2f * explosionHolder->getScaleY());
    return true;
}

Sprite* ZodirIvezItemSprite::addScaledOverlay(const char* frameFormat) {
    auto* overlay = addOverlay(frameFormat);
    overlay->setScale(getScaleX(), getScaleY());
    return overlay;
}

engine::Action* ZodirIvezItemSprite::getRandomizeAction(float duration) {
    return engine::Repeat::create(engine::RotateBy::create(duration, 180));
}

// The film is fitted into the duration, which must not be zero, as the frame rate is frames /
// duration. With a duration of 1 it runs at 34 frames a second and the fireworks start 15/34,
// about 0.44 seconds, after the delay.
void ZodirIvezItemSprite::highlightBeforeDestruction(float delay, float duration, float speed) {
    constexpr int frames = 34, framesUntilFireworks = 15;
    speedFactor = speed;
    playOnce(this, play({"%s/%s_%04d.png", frames, frames / duration}), delay);
    runDelayedAction(CallClosure::create([this] { addExplodeAnimation(); }),
                     delay + duration * framesUntilFireworks / frames);
}

void ZodirIvezItemSprite::addExplodeAnimation() {
    explosionHolder->setScale(1.3f * explosionHolder->getScaleX(), 1.3f * explosionHolder->getScaleY());
    // Takes 19 / 20 = 0.95 seconds at speed 1, and half of that at speed 2.
    playOnce(explosionHolder, play({"Salute/Salute_%04d.png", 19, 20 * speedFactor}));
}

void ZodirIvezItemSprite::animateWild() {
    setOpacity(0);
    if (isWildCard()) {
        // A beam takes 32 / 25 = 1.28 seconds for its film, then 0.15 to stretch, 0.4 to stay and
        // 0.17 to fade: 2 seconds, after which the scene removes the sweet.
        const auto shoot = [this](Sprite* beam, engine::Action* first) {
            beam->runAction(Sequence::create({play({"Wild/Wild_%04d.png", 32, 25}), first,
                                              engine::ScaleTo::create(0.15f, {0.4f * getScaleX(), 14 * getScaleY()}),
                                              DelayTime::create(0.4f), engine::FadeTo::create(0.17f, 0)}));
        };
        // Both beams stretch along their own height, so this one needs the quarter turn to lie
        // along the row. The turn comes after the film and just before the stretching.
        shoot(horizontalBeamHolder, engine::RotateTo::create(0, 90));
        return shoot(verticalBeamHolder, CallClosure::create([this] { addExplodeAnimation(); }));
    }
    constexpr float step = 0.03f;
    constexpr unsigned times = 5;
    // One pass is two pauses of 0.03 and two films of 0.09 seconds, 0.24 in all, so the five
    // passes end after 1.2 seconds.
    const auto flicker = [&](bool restores) {
        return play({.framePathFormat = "%s/%s_Wild_%04d.png",
                     .framesCount = 3,
                     .framesPerSecond = 1 / step,
                     .restoresPicture = restores});
    };
    wildOverlay->setOpacity(255);
    wildOverlay->runAction(engine::Repeat::create(
        Sequence::create({DelayTime::create(step), flicker(true), DelayTime::create(step), flicker(false)}), times));
}
